namespace Artist.Pictures;

/// The mouth by expression.
class Mouth(Build b, Turn turn, SKColor skin, SKColor line)
{
    readonly float y = b.Chin * .70f, w = 8.5f + MathF.Max(0, b.Jaw) * .35f;
    readonly SKColor lip = Mix(line, Rgb("7a1c30"), .5f);

    SKPoint P(float x, float dy) => turn.At(x, y + dy, 42 - x * x * .03f);
    SKPath Line(params float[] xy) => Smooth(false, Enumerable.Range(0, xy.Length / 2).Select(i => P(xy[2 * i] * w, xy[2 * i + 1])).ToList());

    public void Draw(SKCanvas c, string kind)
    {
        if (b.Rouge && kind is "soft" or "smirk" or "down" or "flat")
        {
            using var red = Smooth(true, [P(-w * .62f, 0), P(-w * .24f, -2.6f), P(0, -1.6f), P(w * .24f, -2.6f), P(w * .66f, -.4f), P(w * .3f, 3.8f), P(0, 4.6f), P(-w * .3f, 3.8f)]);
            c.Fill(red, Rgb("d2354c").Alpha(.85f));
        }
        switch (kind)
        {
            case "soft":
                float up = b.Smile * 2.2f, sly = b.Smile > 1.2f ? 2.6f : 0;
                using (var p = Line(-1, -up + sly, -.5f, .5f, 0, .9f, .5f, .3f, 1 + sly * .06f, -up - sly * .4f)) c.Ink(p, lip, 2.1f, .75f, .75f);
                if (b.Jaw > 7) foreach (int s in new[] { -1, 1 }) { using var tusk = Smooth(true, [P(s * w * .86f, 1.5f), P(s * w * .86f, 1.5f), P(s * w * .80f, -6),
                    P(s * w * .80f, -6), P(s * w * .46f, 2), P(s * w * .46f, 2)]); c.Stroke(tusk, lip, 1.6f); c.Fill(tusk, Rgb("fffcf0")); }
                Under(c);
                break;
            case "purr":
                using (var p = Line(-1, -2.4f, -.72f, 1, -.3f, 1.6f, 0, -1, .3f, 1.6f, .72f, 1, 1, -2.4f)) c.Ink(p, lip, 2.1f, .75f, .75f);
                break;
            case "smile": Open(c, w * .8f, -2.6f, .4f, 5.6f, 1.8f); break;
            case "fang":
                Open(c, w * 1.05f, -3.2f, .2f, 7.4f, 2);
                using (var fang = Smooth(true, [P(w * .3f, .4f), P(w * .3f, .4f), P(w * .72f, -.6f), P(w * .72f, -.6f), P(w * .5f, 4.6f), P(w * .5f, 4.6f)])) c.Fill(fang, Rgb("fffdf8"));
                break;
            case "flat":
                using (var p = Line(-.9f, .6f, 0, .2f, .9f, .7f)) c.Ink(p, lip, 2.2f, .7f, .7f);
                Under(c);
                break;
            case "smirk":
                using (var p = Line(-.9f, 1.6f, -.2f, 1.8f, .6f, -.4f, 1.25f, -4.4f)) c.Ink(p, lip, 2.3f, .6f, .8f, .6f);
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
            case "shout": Open(c, w * 1.15f, 2, -4, 10.5f, 3); break;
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
        c.Ink(p, Face.Tone(skin).Shade(.2f), 2.2f);
    }

    /// Corners at 'corner', the middle of the upper lip at 'top', of the lower at 'deep'; 'teeth' is how far they come down.
    void Open(SKCanvas c, float wide, float corner, float top, float deep, float teeth)
    {
        using var o = Smooth(true, [P(-wide, corner), P(-wide, corner), P(-wide * .4f, top), P(wide * .4f, top), P(wide, corner), P(wide, corner), P(wide * .62f, deep * .8f),
            P(0, deep), P(-wide * .62f, deep * .8f)]);
        c.Fill(o, Rgb("7c1e34"));
        c.Inside(o, () =>
        {
            var q = P(0, deep + 1.5f);
            using var tongue = Oval(q.X, q.Y, wide * .62f, deep * .48f);
            c.Fill(tongue, Rgb("f08a80"));
            if (teeth <= 0) return;
            using var row = Smooth(true, [P(-wide, corner - 4), P(wide, corner - 4), P(wide * .86f, corner + teeth * .6f), P(0, top + teeth), P(-wide * .86f,
                corner + teeth * .6f)]);
            c.Fill(row, Rgb("fffcf6"));
        });
        if (b.Jaw > 8 && teeth > 0) foreach (int s in new[] { -1, 1 })
        {
            SKPoint a = P(s * wide * .72f, corner * .6f + top * .4f), z = P(s * wide * .3f, top);
            using var fang = Poly(a.X, a.Y, z.X, z.Y, (a.X + z.X) / 2, MathF.Max(a.Y, z.Y) + 5);
            c.Fill(fang, Rgb("fffcf6"));
        }
        c.Stroke(o, lip, 1.7f);
    }
}
