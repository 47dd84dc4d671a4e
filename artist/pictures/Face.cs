namespace Artist.Pictures;

/// How a face is built. Lengths are in head units: the chin is about 62 below the line of the eyes.
public record Build(float EyeW, float EyeH, float Slant, float Gap, float Jaw, float Chin, float Brow, float Lash, float Age = 0)
{
    public static readonly Dictionary<string, Build> All = new()
    {
        ["round"] = new(31, 30, .02f, 26.5f, 0, 60, 2.6f, 1),            // lively young woman
        ["gentle"] = new(31, 26, -.10f, 26.5f, 0, 61, 2.4f, 1),          // soft, outer corners low
        ["sharp"] = new(32, 23, .16f, 26.5f, 1, 63, 2.6f, 1.1f),         // cool, outer corners high
        ["child"] = new(33, 34, 0, 28, -1, 55, 2.4f, .9f),
        ["youth"] = new(29, 21, .08f, 26.5f, 4, 65, 3.6f, .6f),          // young man
        ["stern"] = new(28, 16, .14f, 26.5f, 8, 68, 5.2f, .5f, .35f),    // grown man
        ["fierce"] = new(27, 12.5f, .24f, 26.5f, 10, 70, 6.4f, .5f, .3f),
        ["elder"] = new(27, 13, -.06f, 27, 6, 68, 4.6f, .4f, 1),
        ["crone"] = new(26, 13, -.12f, 26, 2, 62, 2.4f, .5f, 1),
    };
}

/// A face pattern: lid opening, raised lower lid, brow height and tilt (inner end down is positive), mouth, blush, gaze.
public record Mood(float Open, float Squint, float Brow, float Tilt, string Mouth, float Blush = .5f, float Pupil = 1)
{
    public static readonly Dictionary<string, Mood> All = new()
    {
        ["normal"] = new(1, 0, 0, 0, "soft"),
        ["joy"] = new(.92f, .34f, -2.5f, -.05f, "laugh", 1),
        ["anger"] = new(.84f, .18f, 4.5f, .30f, "shout", .35f, .86f),
        ["sorrow"] = new(.74f, .05f, -1, -.30f, "down", .6f),
        ["surprise"] = new(1.16f, 0, -7, -.06f, "oh", .5f, .74f),
        ["close"] = new(0, 0, 1, 0, "soft"),
        ["half"] = new(.5f, .05f, .5f, 0, "soft"),
        ["lose"] = new(.42f, .25f, 1, -.24f, "grit", .8f),
    };
}

/// Turns head points to the side: x across, y down, z towards the viewer.
public readonly struct Turn(float degrees)
{
    readonly float s = MathF.Sin(degrees * MathF.PI / 180), k = MathF.Cos(degrees * MathF.PI / 180);
    public SKPoint At(float x, float y, float z) => new(x * k + z * s, y);
    /// A point on the front of the head.
    public SKPoint On(float x, float y) => At(x, y, 50 * MathF.Sqrt(MathF.Max(0, 1 - x * x / 3600)) - MathF.Max(0, y - 20) * .28f);
    public SKPath Shape(bool closed, params float[] xy)
    {
        var t = this;
        return Smooth(closed, Enumerable.Range(0, xy.Length / 2).Select(i => t.On(xy[2 * i], xy[2 * i + 1])).ToList());
    }
}

public class Face(Build b, Turn turn, SKColor skin, SKColor eye, SKColor hair)
{
    readonly SKColor line = Mix(skin.Line(), Rgb("6a2c2c"), .4f);
    readonly bool human = skin.Red > skin.Green && skin.Green > skin.Blue;                // others blush in their own colour

    /// The outline from temple to temple over the chin.
    public SKPath Outline()
    {
        float j = b.Jaw, c = b.Chin; var p = new List<SKPoint>();
        (float x, float y, float z)[] right = [(50, -50, 0), (53, -22, 2), (51.5f, 2, 6), (47 + j * .3f, c * .34f, 9), (37.5f + j, c * .62f, 14), (22 + j, c * .84f,
            22), (9.5f + j * .6f, c * .965f, 28)];
        foreach (var q in right) p.Add(turn.At(q.x, q.y, q.z));
        p.Add(turn.At(0, c + 1.2f, 30));
        foreach (var q in right.Reverse()) p.Add(turn.At(-q.x, q.y, q.z));
        p.Add(turn.At(-40, -74, 0)); p.Add(turn.At(0, -84, 0)); p.Add(turn.At(40, -74, 0));
        return Smooth(true, p);
    }

    public void Skin(SKCanvas c)
    {
        foreach (int side in new[] { -1, 1 })
        {
            var e = turn.At(side * 52, 10, -8); using var ear = Oval(e.X + side * 1.5f, e.Y, 8, 14);
            c.Form(ear, skin.Shade(.08f), 1.4f, 4);
        }
        using var o = Outline();
        c.Stroke(o, line, 2.2f);
        c.Fill(o, Fade(-30, -60, 25, b.Chin, skin.Light(.35f), skin, Mix(skin, Rgb("e2907c"), human ? .22f : 0)));
        c.Inside(o, () =>
        {
            c.Save(); c.Translate(-3, -4); c.Stroke(o, Mix(skin.Shade(.5f), Rgb("d8705c"), human ? .3f : 0).Alpha(.5f), 9, 5); c.Restore();
            float s = turn.On(0, 0).X;
            foreach (int side in new[] { -1, 1 })
            {
                var q = turn.On(side * 33, 25);
                using var cheek = Oval(q.X, q.Y, 17, 10);
                c.Fill(cheek, Rgb("ff8a78").Alpha(.24f * (1 - b.Age * .6f)), 7);
            }
        });
    }

    public void Features(SKCanvas c, Mood m)
    {
        if (m.Blush > .5f)
        {
            using var o = Outline();
            c.Inside(o, () => { foreach (int side in new[] { -1, 1 })
            {
                var q = turn.On(side * 33, 24);
                using var cheek = Oval(q.X, q.Y, 15, 8);
                c.Fill(cheek, Rgb("ff6a60").Alpha(.34f * m.Blush), 6);
            } });
        }
        Nose(c); Mouth(c, m);
        foreach (int side in new[] { -1, 1 }) { Eye(c, m, side); Brow(c, m, side); }
        if (b.Age > .6f) Wrinkles(c);
    }

    /// Eye points: u runs from the nose (-1) to the temple (1), v from the upper lid (-1) to the lower (1).
    SKPoint E(int side, float u, float v) => turn.On(side * (b.Gap + u * b.EyeW / 2), 4 + v * b.EyeH / 2 - u * b.Slant * b.EyeW / 2);
    SKPath Lid(int side, bool closed, params float[] uv) => Smooth(closed, Enumerable.Range(0, uv.Length / 2).Select(i => E(side, uv[2 * i],
        uv[2 * i + 1])).ToList());

    void Eye(SKCanvas c, Mood m, int side)
    {
        float o = m.Open, low = 1 - m.Squint; SKColor lash = Mix(hair.Line().Shade(.7f), Rgb("2a1418"), .55f);
        float U(float v) => .62f + (v - .62f) * o;                                    // the upper lid closes onto the lower
        if (o < .1f)
        {
            using var shut = Lid(side, false, -1, .25f, -.5f, .58f, .1f, .72f, .65f, .52f, 1.1f, .12f);
            c.Ink(shut, lash, 4f * MathF.Max(.7f, b.Lash), .25f, .3f, .7f);
            for (int i = 0; i < 2; i++)
            {
                using var hairy = Lid(side, false, .72f + i * .22f, .48f - i * .2f, .95f + i * .22f, .72f - i * .22f);
                c.Ink(hairy, lash, 2 * b.Lash, 1, 0, 0);
            }
            using var fold = Lid(side, false, -.6f, .1f, .1f, .25f, .8f, .05f); c.Ink(fold, line.Alpha(.45f), 1.1f);
            return;
        }
        float[] up = [-1, U(.22f), -.78f, U(-.38f), -.30f, U(-.92f), .28f, U(-.98f), .78f, U(-.60f), 1.04f, U(-.02f)];
        float[] down = [.86f, .46f * low + .1f, .42f, .92f * low, -.15f, .98f * low, -.68f, .72f * low];
        using var white = Lid(side, true, [.. up, up[^2], up[^1], .. down, up[0], up[1]]);
        c.Fill(white, Fade(0, 4 - b.EyeH / 2, 0, 4 + b.EyeH / 2, Rgb("b9aebf"), Rgb("f3ecec"), Rgb("fffaf6")));
        c.Inside(white, () =>
        {
            var mid = E(side, -.04f, .02f); float squeeze = MathF.Abs(E(side, .5f, 0).X - E(side, -.5f, 0).X) / (b.EyeW / 2);
            float rx = MathF.Min(b.EyeW * .335f, b.EyeH * .46f + 2.2f) * squeeze * (.5f + .5f * m.Pupil), ry = MathF.Max(b.EyeH * .53f,
                rx * 1.08f) * (.5f + .5f * m.Pupil);
            using var iris = Oval(mid.X, mid.Y, rx, ry);
            c.Fill(iris, Fade(0, mid.Y - ry, 0, mid.Y + ry, eye.Line().Shade(.5f), eye.Shade(.75f), eye, eye.Light(.45f)));
            c.Inside(iris, () =>
            {
                using var shine = Oval(mid.X, mid.Y + ry * .72f, rx * .78f, ry * .42f); c.Fill(shine, eye.Light(.75f).Alpha(.75f), ry * .12f);
                using var pupil = Oval(mid.X, mid.Y + ry * .02f, rx * .42f * m.Pupil, ry * .44f * m.Pupil); c.Fill(pupil, eye.Line().Shade(.9f).Alpha(.92f), .7f);
                c.Stroke(iris, eye.Line().Shade(.5f), 2.2f);
            });
            using var under = Lid(side, false, up);
            c.Save();
            c.Translate(0, b.EyeH * .09f);
            c.Stroke(under, Rgb("2c1830").Alpha(.42f), b.EyeH * .2f, b.EyeH * .05f);
            c.Restore();
            float lit = MathF.Sign(Sun(c).X); using var big = Oval(mid.X + lit * rx * .38f, mid.Y - ry * .40f, rx * .36f, ry * .28f); c.Fill(big, SKColors.White);
            using var small = Oval(mid.X - lit * rx * .42f, mid.Y + ry * .42f, rx * .17f, ry * .13f); c.Fill(small, SKColors.White.Alpha(.9f));
        });
        using var upper = Lid(side, false, [up[0] - .04f, up[1] + .05f, .. up[2..], 1.16f, U(-.12f)]);
        c.Ink(upper, lash, 2.1f + 2.9f * b.Lash, .28f, 0, .74f);
        if (b.Lash > .7f && turn.At(0, 0, 10).X * side < 1.2f)                            // not on the side that turns away
        {
            using var wing = Lid(side, false, .70f, U(-.66f), 1.02f, U(-.42f), 1.34f, U(-.62f)); c.Ink(wing, lash, 3.2f * b.Lash, .8f, 0, .2f);
            using var wing2 = Lid(side, false, .88f, U(-.36f), 1.1f, U(-.14f), 1.36f, U(-.18f)); c.Ink(wing2, lash, 2.6f * b.Lash, .8f, 0, .2f);
        }
        using var lower = Lid(side, false, 1.0f, U(-.02f) * .4f + .12f, down[0], down[1], down[2], down[3], -.05f, .99f * low);
        c.Ink(lower, lash.Alpha(.8f), 1.7f, .6f, 0, .3f);
        using var crease = Lid(side, false, -.72f, U(-.86f) - .06f, -.2f, U(-1.24f) - .04f, .36f, U(-1.28f) - .04f, .92f, U(-.86f) - .06f);
        c.Ink(crease, line.Alpha(.62f), 1.2f);
    }

    void Brow(SKCanvas c, Mood m, int side)
    {
        float y = 4 - b.EyeH / 2 - 10.5f - b.Brow * .3f + m.Brow, t = (m.Tilt + b.Slant * .7f) * 22;
        SKPoint P(float x, float dy) => turn.On(side * x, y + dy);
        using var p = Smooth(false, [P(b.Gap - 13.5f, 2.5f + t * .62f), P(b.Gap - 2, -1.2f + t * .1f), P(b.Gap + 9, -2.2f - t * .35f), P(b.Gap + 19,
            3.4f - t * .55f)]);
        c.Ink(p, Mix(hair.Shade(.55f), line, .25f), b.Brow * 1.25f, .62f, 0, .25f);
    }

    void Nose(SKCanvas c)
    {
        var tip = turn.At(0, 25, 60); float d = turn.At(0, 0, 10).X >= 0 ? 1 : -1;
        using var shade = Shape(tip.X + d * 1, 17, tip.X + d * 4, 24, tip.X + d * 1.5f, 27.5f, tip.X - d * 1, 25); c.Fill(shade, skin.Shade(.6f).Alpha(.5f), 1.2f);
        c.Ink(line.Alpha(.8f), 1.6f + b.Jaw * .06f, tip.X - d * 1.6f, 26.6f, tip.X + d * .6f, 27.6f, tip.X + d * 2.6f, 26.0f);
        using var light = Oval(tip.X - d * 1.2f, 20.5f, 1.2f, 2.2f); c.Fill(light, SKColors.White.Alpha(.5f), .6f);
    }

    void Mouth(SKCanvas c, Mood m)
    {
        float y = b.Chin * .665f, w = 8.2f + b.Jaw * .45f; SKPoint P(float x, float dy) { var q = turn.On(x, y + dy); q.X += turn.At(0, 0, 4).X; return q; }
        SKColor lip = Mix(line, Rgb("8c2f38"), .5f), inner = Rgb("8e2f3c");
        SKPath Open(float wide, float top, float deep) => Smooth(true, [P(-wide, 0), P(-wide, 0), P(0, top), P(wide, 0), P(wide, 0), P(wide * .55f, deep * .8f), P(0,
            deep), P(-wide * .55f, deep * .8f)]);
        void Lips(SKPath o, float teeth, float tongue)
        {
            c.Fill(o, inner);
            c.Inside(o, () =>
            {
                var q = P(0, tongue);
                using var t = Oval(q.X, q.Y, w * .75f, 5);
                c.Fill(t, Rgb("e88a86"), .6f);
                var u = P(0, 0);
                using var z = Oval(u.X, u.Y - 3.4f + teeth, w * 1.2f, 4.4f);
                if (teeth > 0) c.Fill(z, Rgb("fffaf4"));
            });
            c.Stroke(o, lip, 1.5f);
        }
        switch (m.Mouth)
        {
            case "soft":
            {
                using var p = Smooth(false, [P(-w, -.8f), P(-w * .45f, 1.5f), P(0, .9f), P(w * .45f, 1.5f), P(w, -.8f)]);
                c.Ink(p, lip, 2f, .7f, .7f);
                break;
            }
            case "laugh": { using var o = Open(w * 1.25f, 1.6f, 12); Lips(o, 1.6f, 12.5f); break; }
            case "shout": { using var o = Open(w * .95f, -2.6f, 8); Lips(o, 1.2f, 10.5f); break; }
            case "oh": { var q = P(0, 2.5f); using var o = Oval(q.X, q.Y, w * .52f, 5.4f); Lips(o, 0, 8); break; }
            case "grit":
            {
                using var p = Smooth(false, [P(-w, 1), P(-w * .5f, -1.4f), P(0, 1.2f), P(w * .5f, -1.2f), P(w, 1.4f)]);
                c.Ink(p, lip, 2.4f, .6f, .6f);
                break;
            }
            default: { using var p = Smooth(false, [P(-w * .8f, 2.4f), P(0, -.6f), P(w * .8f, 2.4f)]); c.Ink(p, lip, 2f, .6f, .6f); break; }
        }
        var l = P(0, 6.5f); if (m.Mouth is "soft" or "down") { using var s = Oval(l.X, l.Y, w * .5f, 1.2f); c.Fill(s, skin.Shade(.6f).Alpha(.55f), 1f); }
    }

    void Wrinkles(SKCanvas c)
    {
        foreach (int s in new[] { -1, 1 })
        {
            SKPoint P(float x, float y) => turn.On(s * x, y);
            using var bag = Smooth(false, [P(b.Gap - 12, 14), P(b.Gap, 18), P(b.Gap + 12, 15)]); c.Ink(bag, line.Alpha(.4f), 1.4f);
            using var cheek = Smooth(false, [P(9, 27), P(16, 36), P(17, 46)]); c.Ink(cheek, line.Alpha(.45f), 1.6f);
            using var crow = Smooth(false, [P(b.Gap + 15, 8), P(b.Gap + 21, 12)]); c.Ink(crow, line.Alpha(.4f), 1.3f);
        }
        foreach (float y in new[] { -36f, -43 }) { using var f = turn.Shape(false, -18, y, 0, y - 1.5f, 18, y); c.Ink(f, line.Alpha(.3f), 1.3f); }
    }
}
