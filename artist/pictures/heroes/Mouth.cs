namespace Artist.Pictures;

/// The mouth by expression.
class Mouth(Build b, Turn turn, SKColor skin, SKColor line)
{
    readonly float y = b.Chin * .70f, w = 8.5f + MathF.Max(0, b.Jaw) * .35f;
    readonly SKColor lip = Mix(line, Rgb("7a1c30"), .5f);

    SKPoint P(float x, float dy) => turn.At(x, y + dy, 36 - x * x * .03f);
    SKPath Line(params float[] xy) => Smooth(false, Enumerable.Range(0, xy.Length / 2).Select(i => P(xy[2 * i] * w, xy[2 * i + 1])).ToList());

    public void Draw(SKCanvas c, string kind)
    {
        if (b.Rouge && kind is "soft" or "smirk" or "down" or "flat")
        {
            float rise = kind == "smirk" ? 2 : 0;
            using var red = Smooth(true, [P(-w * .86f, .8f + rise * .4f), P(-w * .86f, .8f + rise * .4f), P(-w * .26f, -2), P(0, -1.1f), P(w * .26f, -2.2f), P(w * .9f, .2f - rise),
                P(w * .9f, .2f - rise), P(w * .36f, 3.6f - rise * .3f), P(0, 4.8f), P(-w * .36f, 4)]);
            var q = P(0, 0);
            c.Fill(red, Fade(0, q.Y - 2, 0, q.Y + 5, Rgb("b8243e"), Rgb("e2506a")));
            c.Ink(SKColors.White.Alpha(.6f), 1.2f, q.X - 2.4f, q.Y + 2.9f, q.X, q.Y + 3.3f, q.X + 1.8f, q.Y + 3);
        }
        switch (kind)
        {
            case "soft":
                float up = b.Smile * 2.2f, sly = b.Smile > 1.2f ? 2.6f : 0;
                using (var p = Line(-1, -up + sly, -.5f, .5f, 0, .9f, .5f, .3f, 1 + sly * .06f, -up - sly * .4f)) c.Ink(p, lip, 2.1f, .75f, .75f);
                if (b.Tusks) foreach (int s in new[] { -1, 1 }) { using var tusk = Smooth(true, [P(s * w * .86f, 1.5f), P(s * w * .86f, 1.5f), P(s * w * .80f, -6),
                    P(s * w * .80f, -6), P(s * w * .46f, 2), P(s * w * .46f, 2)]); c.Stroke(tusk, lip, 1.6f); c.Fill(tusk, Rgb("fffcf0")); }
                Under(c);
                break;
            case "purr":
                using (var p = Line(-1, -2.4f, -.72f, 1, -.3f, 1.6f, 0, -1, .3f, 1.6f, .72f, 1, 1, -2.4f)) c.Ink(p, lip, 2.1f, .75f, .75f);
                break;
            case "smile": Open(c, w * .84f, -2.2f, .6f, 6, 1.6f); break;
            case "fang":
                Open(c, w * 1.05f, -3.2f, .2f, 7.4f, 2);
                using (var fang = Smooth(true, [P(w * .3f, .4f), P(w * .3f, .4f), P(w * .72f, -.6f), P(w * .72f, -.6f), P(w * .5f, 4.6f), P(w * .5f, 4.6f)])) c.Fill(fang, Rgb("fffdf8"));
                break;
            case "flat":
                using (var p = Line(-.9f, .6f, 0, .2f, .9f, .7f)) c.Ink(p, lip, 2.2f, .7f, .7f);
                Under(c);
                break;
            case "smirk":
                using (var p = Line(-.9f, 1, -.3f, 1.4f, .4f, .6f, 1.1f, -2.8f)) c.Ink(p, lip, 2, .4f, .5f, .6f);
                Under(c);
                break;
            case "pout":
                using (var p = Line(-.62f, 1.8f, -.2f, -.6f, .2f, -.6f, .62f, 1.8f)) c.Ink(p, lip, 2.4f, .6f, .6f);
                Under(c);
                break;
            case "laugh":
                // The reserved laugh with less of their mouth.
                float free = Math.Clamp(b.Smile, 0, 1);
                Open(c, w * (1 + .3f * free), -2.4f - free, 1, 8 + 4.5f * free, 2.6f);
                break;
            case "shout": Open(c, w * 1.34f, .8f, -3.4f, 10.2f, 3.4f); break;
            case "oh": Open(c, w * .55f, 2.5f, -2.6f, 8, 0); break;
            case "grit":
                using (var p = Line(-1, 1.4f, -.5f, -1.4f, 0, 1, .5f, -1.2f, 1, 1.8f)) c.Ink(p, lip, 2.5f, .6f, .6f);
                break;
            default:
                using (var p = Line(-.8f, 3, -.3f, .4f, .3f, .2f, .85f, 3.2f)) c.Ink(p, lip, 2.2f, .6f, .6f);
                Under(c);
                break;
        }
    }

    void Under(SKCanvas c)
    {
        using var p = Line(-.35f, 5.4f, 0, 6, .35f, 5.4f);
        if (!b.Rouge) c.Ink(p, Face.Tone(skin).Shade(.1f), 2);
    }

    /// Corners at 'corner', the middle of the upper lip at 'top', of the lower at 'deep'; 'teeth' is how far they come down.
    void Open(SKCanvas c, float wide, float corner, float top, float deep, float teeth)
    {
        using var o = Smooth(true, [P(-wide, corner), P(-wide, corner), P(-wide * .5f, corner + (top - corner) * .8f), P(0, top), P(wide * .5f, corner + (top - corner) * .8f), P(wide, corner), P(wide, corner),
            P(wide * .74f, deep * .62f), P(wide * .36f, deep * .95f), P(-wide * .36f, deep * .95f), P(-wide * .74f, deep * .62f)]);
        var q = P(0, deep);
        c.Fill(o, Fade(0, q.Y - deep + corner, 0, q.Y, Rgb("5e1430"), Rgb("9a2c40")));
        c.Inside(o, () =>
        {
            using var tongue = Oval(q.X, q.Y + 1, wide * .60f, deep * .46f);
            c.Fill(tongue, Rgb("f28e86"));
            if (teeth <= 0) return;
            using var row = Smooth(true, [P(-wide, corner - 4), P(wide, corner - 4), P(wide * .8f, corner + teeth * .7f), P(0, top + teeth), P(-wide * .8f, corner + teeth * .7f)]);
            c.Fill(row, Rgb("fffcf6"));
        });
        if (b.Tusks && teeth > 0) foreach (int s in new[] { -1, 1 })
        {
            SKPoint a = P(s * wide * .72f, corner * .6f + top * .4f), z = P(s * wide * .3f, top);
            using var fang = Poly(a.X, a.Y, z.X, z.Y, (a.X + z.X) / 2, MathF.Max(a.Y, z.Y) + 5);
            c.Fill(fang, Rgb("fffcf6"));
        }
        // The upper lip is a line, the lower one only closes the shape.
        c.Stroke(o, lip.Alpha(.7f), .9f);
        using var upper = Smooth(false, [P(-wide * 1.08f, corner - .2f), P(-wide * .5f, corner + (top - corner) * .8f), P(0, top), P(wide * .5f, corner + (top - corner) * .8f), P(wide * 1.08f, corner - .2f)]);
        c.Ink(upper, lip, 2, .35f, .35f);
    }
}
