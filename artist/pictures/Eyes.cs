namespace Artist.Pictures;

/// Eyes and brows. 'side' is -1 for the far one.
class Eyes(Build b, Turn turn, SKColor eye, SKColor hair, SKColor line)
{
    readonly SKColor lash = Mix(hair.Line().Shade(.8f), Rgb("24121c"), .6f);

    /// u runs from the nose (-1) to the temple (1), v from the upper lid (-1) to the lower (1).
    SKPoint E(int side, float u, float v) => turn.On(side * (b.Gap + u * b.EyeW / 2), 3 + v * b.EyeH / 2 - u * b.Slant * b.EyeW / 2);
    SKPath Lid(int side, bool closed, params float[] uv) =>
        Smooth(closed, Enumerable.Range(0, uv.Length / 2).Select(i => E(side, uv[2 * i], uv[2 * i + 1])).ToList());

    public void Eye(SKCanvas c, Mood m, int side)
    {
        if (m.Open < .1f) { Shut(c, side); return; }
        float low = 1 - m.Squint, a = b.Arch;
        float U(float v) => .6f + (v - .6f) * m.Open;                                     // the upper lid closes onto the lower
        float[] up = [-1, U(.36f), -.84f, U(-.22f - .2f * a), -.42f, U(-.82f - .12f * a), .12f, U(-1), .62f, U(-.66f - .2f * a), 1, U(-.06f)];
        float[] down = [.86f, .50f * low + .06f, .44f, .88f * low, -.16f, .98f * low, -.70f, .76f * low];
        using var white = Lid(side, true, [.. up, up[^2], up[^1], .. down, up[0], up[1]]);
        c.Fill(white, b.White);
        using var upper = Lid(side, false, up);
        c.Inside(white, () =>
        {
            Iris(c, m, side);
            c.Save();
            c.Translate(0, b.EyeH * .07f + 1);
            c.Stroke(upper, Rgb("4a3a78").Alpha(.38f), b.EyeH * .12f + 2);
            c.Restore();
            Shine(c, m, side);
        });
        Lashes(c, side, up, down, U);
        if (b.Rouge) { using var rouge = Lid(side, false, .5f, U(-1.0f) - .14f, .96f, U(-.5f) - .16f, 1.5f, U(-.8f) - .3f); c.Ink(rouge, Rgb("d8344a").Alpha(.75f), 4, .2f, 0, .5f); }
    }

    (SKPoint Middle, float X, float Y) Ball(Mood m, int side)
    {
        float squeeze = MathF.Abs(E(side, .5f, 0).X - E(side, -.5f, 0).X) / (b.EyeW / 2), y = MathF.Max(b.EyeH * .56f, 8.2f) * (.6f + .4f * m.Pupil) * b.Iris;
        var middle = E(side, -.06f - .05f * side * turn.Side, -.04f);
        return (middle, MathF.Min(y * .84f, b.EyeW * .37f) * squeeze, y);
    }

    void Iris(SKCanvas c, Mood m, int side)
    {
        var (p, rx, ry) = Ball(m, side);
        SKColor deep = Mix(eye.Line(), Rgb("1c1030"), .35f);
        using var iris = Oval(p.X, p.Y, rx, ry);
        c.Fill(iris, Fade(0, p.Y - ry, 0, p.Y + ry, deep, eye.Shade(.6f), eye, eye.Light(.35f)));
        c.Inside(iris, () =>
        {
            using var glow = Oval(p.X, p.Y + ry * .78f, rx * .80f, ry * .50f);
            c.Fill(glow, Mix(eye.Light(.55f), Rgb("ffffff"), .15f).Alpha(.9f));
            using var shade = Oval(p.X, p.Y - ry * .62f, rx * 1.3f, ry * .66f);
            c.Fill(shade, deep.Alpha(.72f));
            using var pupil = Oval(p.X, p.Y + ry * .05f, rx * .44f * m.Pupil, ry * .42f * m.Pupil);
            c.Fill(pupil, deep.Shade(.8f));
        });
        c.Stroke(iris, deep, 1.9f);
    }

    void Shine(SKCanvas c, Mood m, int side)
    {
        var (p, rx, ry) = Ball(m, side);
        float lit = MathF.Sign(Sun(c).X), top = MathF.Max(p.Y - ry * .42f, E(side, 0, .6f - 1.36f * m.Open).Y + ry * .1f);
        using var big = Oval(p.X + lit * rx * .40f, top, rx * .34f, ry * .25f);
        c.Fill(big, SKColors.White);
        using var small = Oval(p.X - lit * rx * .42f, p.Y + ry * .46f, rx * .17f, ry * .12f);
        c.Fill(small, SKColors.White.Alpha(.95f));
    }

    void Lashes(SKCanvas c, int side, float[] up, float[] down, Func<float, float> U)
    {
        using var upper = Lid(side, false, [up[0] - .03f, up[1] + .04f, .. up[2..], 1.14f, U(.02f)]);
        c.Ink(upper, lash, 2.4f + 3.1f * b.Lash, .3f, .2f, .72f);
        // The side that turns away shows no outer lashes.
        if (b.Lash > .7f && (side > 0 || turn.Side < .5f))
        {
            using var wing = Lid(side, false, .66f, U(-.66f), 1.02f, U(-.34f), 1.38f, U(-.66f));
            c.Ink(wing, lash, 3.6f * b.Lash, .8f, 0, .25f);
            using var below = Lid(side, false, .86f, U(-.30f), 1.12f, U(-.04f), 1.40f, U(-.14f));
            c.Ink(below, lash, 3 * b.Lash, .8f, 0, .25f);
        }
        using var lower = Lid(side, false, 1.06f, U(.02f) * .5f + .14f, down[0], down[1], down[2], down[3], -.05f, down[5]);
        c.Ink(lower, lash.Alpha(.85f), 1.8f, .7f, 0, .25f);
        using var crease = Lid(side, false, -.66f, U(-.90f) - 2.2f / b.EyeH, -.1f, U(-1.28f) - 2.6f / b.EyeH, .46f, U(-1.20f) - 2.8f / b.EyeH, .94f, U(-.66f) - 3.2f / b.EyeH);
        c.Ink(crease, line.Alpha(.75f), 1.3f, 0, .3f, .6f);
    }

    void Shut(SKCanvas c, int side)
    {
        using var shut = Lid(side, false, -1, .20f, -.5f, .60f, .1f, .74f, .66f, .54f, 1.12f, .08f);
        c.Ink(shut, lash, 3 + 2 * b.Lash, .25f, .3f, .7f);
        if (b.Lash > .7f) for (int i = 0; i < 2; i++)
        {
            using var hair = Lid(side, false, .72f + i * .24f, .5f - i * .24f, 1 + i * .26f, .8f - i * .3f);
            c.Ink(hair, lash, 2.4f * b.Lash, 1, 0, 0);
        }
        using var fold = Lid(side, false, -.6f, .05f, .1f, .2f, .8f, -.02f);
        c.Ink(fold, line.Alpha(.5f), 1.2f);
    }

    public void Brow(SKCanvas c, Mood m, int side)
    {
        float y = 3 - b.EyeH / 2 - 8.5f - b.Brow * .35f + m.Brow, t = (m.Tilt + b.Slant * .6f) * 22;
        SKPoint P(float x, float dy) => turn.On(side * x, y + dy);
        using var p = Smooth(false, [P(b.Gap - 14.5f, 2 + t * .66f), P(b.Gap - 3, -1.4f + t * .1f), P(b.Gap + 8, -2.4f - t * .35f), P(b.Gap + 17.5f, 2.6f - t * .55f)]);
        c.Ink(p, Mix(hair.Shade(.8f), lash, .3f), b.Brow * 1.35f, .6f, 0, .28f);
        // They hang down at the outside.
        if (b.Bushy) for (int i = 0; i < 5; i++)
        {
            using var tuft = Smooth(false, [P(b.Gap - 8 + i * 6, -1 - t * .06f * i), P(b.Gap - 4 + i * 7, 1 + i), P(b.Gap - 2 + i * 7.5f, 6 + i * 2.6f)]);
            c.Ink(tuft, hair.Shade(.5f), 6.5f, .7f, 0, .3f);
            c.Ink(tuft, hair.Light(.1f), 4, .7f, 0, .3f);
        }
    }
}
