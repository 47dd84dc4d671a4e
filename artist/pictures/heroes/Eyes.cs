namespace Artist.Pictures;

/// Eyes and brows. Both eyes are one drawing, mirrored, and the far one is a little narrower: only so do they match.
class Eyes(Build b, Turn turn, SKColor eye, SKColor hair, SKColor line)
{
    readonly SKColor lash = Mix(hair.Line().Shade(.7f), Rgb("24121c"), .66f), deep = Mix(eye.Line(), Rgb("1c1030"), .4f);
    readonly float a = b.EyeW / 2, t = b.EyeH / 2;

    /// The middle of the eye lies at 0,0, the nose at the left, the temple at the right. 'side' is -1 for the far one.
    void At(SKCanvas c, int side, float narrow, Action draw)
    {
        c.Save();
        c.Translate(turn.On(side * b.Gap, 3).X, 3);
        c.Scale(side < 0 ? -1 + narrow * turn.Side : 1, 1);
        draw();
        c.Restore();
    }

    /// u runs from the nose (-1) to the temple (1), v from the upper lid (-1) to the lower (1).
    SKPath Lid(bool closed, params float[] uv) =>
        Smooth(closed, Enumerable.Range(0, uv.Length / 2).Select(i => new SKPoint(uv[2 * i] * a, uv[2 * i + 1] * t)).ToList());

    public void Eye(SKCanvas c, Mood m, int side) => At(c, side, .17f, () =>
    {
        c.Skew(0, -b.Slant);
        if (m.Open < .1f) { Shut(c); return; }
        float low = 1 - m.Squint, r = b.Arch;
        float U(float v) => .6f + (v - .6f) * m.Open;                                     // the upper lid closes onto the lower
        float[] up = [-1, U(.44f), -.80f, U(-.14f - .16f * r), -.44f, U(-.74f - .16f * r), .06f, U(-1.02f), .56f, U(-.78f - .14f * r), .90f, U(-.22f - .14f * r), 1, U(.08f)];
        float[] down = [.86f, .54f * low + .04f, .46f, .92f * low, -.10f, low, -.62f, .84f * low, -.90f, .58f * low];
        using var white = Lid(true, [.. up, .. down]);
        using var upper = Lid(false, up);
        c.Fill(white, Fade(0, -t, 0, t * .5f, Mix(b.White, Rgb("8a7cb8"), .5f), b.White));
        c.Inside(white, () => { c.Skew(0, b.Slant); Iris(c, m, side, U(-1) * t); });
        Lashes(c, side, up, down, upper, U);
    });

    /// Dark above, where the lid throws its shadow, and glowing below, where the light falls through.
    void Iris(SKCanvas c, Mood m, int side, float lid)
    {
        float ry = MathF.Max(t * 1.06f, b.Lash > .7f ? 11.8f : 9.4f) * (.72f + .28f * m.Pupil) * b.Iris, rx = MathF.Min(ry * .88f, a * .76f);
        float x = (side < 0 ? -.08f : .02f) * a * turn.Side, lit = MathF.Sign(Sun(c).X);
        // The upper lid always covers a little of it.
        c.Translate(0, -t * .05f - MathF.Max(0, t * 1.06f - ry) * .4f);
        using var iris = Oval(x, 0, rx, ry);
        c.Fill(iris, Fade(0, -ry, 0, ry, deep, Mix(deep, eye, .42f), eye, Mix(eye.Light(.5f), SKColors.White, .15f)));
        c.Inside(iris, () =>
        {
            using var glow = Oval(x, ry * .72f, rx * .86f, ry * .52f);
            c.Fill(glow, Glow(x, ry * .86f, ry * .62f, eye.Light(.8f), Mix(eye, eye.Light(.7f), .6f).Alpha(.7f), eye.Alpha(0)));
            using (var rays = new SKPathBuilder())
            {
                for (int i = 0; i < 7; i++)
                {
                    float w = (i - 3) * .40f, sin = MathF.Sin(w), cos = MathF.Cos(w);
                    rays.AddPoly([new(x + sin * rx * .40f, cos * ry * .36f), new(x + sin * rx * .88f - 1, cos * ry * .86f), new(x + sin * rx * .88f + 1, cos * ry * .86f)], true);
                }
                using var all = rays.Detach();
                c.Fill(all, eye.Light(.75f).Alpha(.45f));
            }
            using var pupil = Oval(x, -ry * .02f, rx * .42f * m.Pupil, ry * .40f * m.Pupil);
            c.Fill(pupil, deep.Shade(.85f));
        });
        c.Stroke(iris, deep, 1.5f);
        using var shade = Oval(0, lid - t * .12f, a * 1.2f, t * .62f);
        c.Fill(shade, Rgb("2c1a4c").Alpha(.34f));
        float top = MathF.Max(-ry * .42f, lid + ry * .34f);
        using var big = Oval(x + lit * rx * .36f, top, rx * .34f, ry * .27f);
        c.Fill(big, SKColors.White);
        using var small = Oval(x - lit * rx * .40f, ry * .42f, rx * .17f, ry * .13f);
        c.Fill(small, SKColors.White.Alpha(.92f));
    }

    void Lashes(SKCanvas c, int side, float[] up, float[] down, SKPath upper, Func<float, float> U)
    {
        float full = 1.5f + 2.6f * b.Lash;
        bool fine = b.Lash > .7f;
        // The lashes stand on the lid, thin at the nose and full towards the temple, and end in a flick.
        using var row = Lid(false, [up[0] - .04f, up[1] + .06f, .. up[2..^2], 1.06f, U(-.02f), fine ? 1.32f : 1.14f, U(fine ? -.34f : .06f)]);
        c.Save();
        c.Translate(0, -full * .22f);
        c.Ink(row, lash, full * 1.35f, .05f, 0, .70f);
        c.Restore();
        if (fine)
        {
            using var one = Lid(false, .62f, U(-.82f), .98f, U(-.74f), 1.22f, U(-1.04f));
            c.Ink(one, lash, 2.5f * b.Lash, .9f, 0, .2f);
            using var two = Lid(false, .84f, U(-.40f), 1.14f, U(-.42f), 1.40f, U(-.70f));
            c.Ink(two, lash, 2.8f * b.Lash, .9f, 0, .2f);
        }
        using var lower = Lid(false, 1.02f, U(.10f) * .6f + .18f, down[0], down[1], down[2], down[3], down[4], down[5]);
        c.Ink(lower, Mix(lash, line, .5f), 1.7f, .8f, 0, .2f);
        using var crease = Lid(false, -.56f, U(-1.02f) - 2.4f / t, -.02f, U(-1.30f) - 2.6f / t, .50f, U(-1.14f) - 2.8f / t, .92f, U(-.66f) - 3 / t);
        c.Ink(crease, line.Alpha(.62f), 1.2f, 0, .1f, .6f);
        if (b.Rouge) { using var rouge = Lid(false, .40f, U(-1.06f) - .2f, .94f, U(-.62f) - .2f, 1.46f, U(-.86f) - .1f); c.Ink(rouge, Rgb("d8344a").Alpha(.62f), 3.6f, 0, 0, .5f); }
    }

    void Shut(SKCanvas c)
    {
        using var shut = Lid(false, -1, .12f, -.56f, .54f, .06f, .72f, .64f, .52f, 1.10f, .04f);
        c.Ink(shut, lash, 2.2f + 1.8f * b.Lash, .2f, .1f, .66f);
        if (b.Lash > .7f) for (int i = 0; i < 2; i++)
        {
            using var hair = Lid(false, .66f + i * .24f, .54f - i * .24f, .98f + i * .24f, .74f - i * .28f, 1.16f + i * .2f, .72f - i * .4f);
            c.Ink(hair, lash, 2 * b.Lash, 1, 0, 0);
        }
        using var fold = Lid(false, -.5f, -.06f, .1f, .08f, .7f, -.12f);
        c.Ink(fold, line.Alpha(.45f), 1.2f);
    }

    public void Brow(SKCanvas c, Mood m, int side) => At(c, side, .34f, () =>
    {
        float y = -t - 8 - b.Brow * .35f + m.Brow, tilt = (m.Tilt + b.Slant * .6f) * 22;
        using var p = Curve(-13.5f, y + 1.6f + tilt * .66f, -4, y - 1.6f + tilt * .14f, 7, y - 2.6f - tilt * .34f, 17, y + 2.4f - tilt * .55f);
        c.Ink(p, Mix(hair.Shade(.7f), lash, .3f), b.Brow * 1.3f, .2f, 0, .34f);
        // They hang down at the outside.
        if (b.Bushy) for (int i = 0; i < 5; i++)
        {
            float x = i * 6.4f;
            using var tuft = Curve(-8 + x, y - 1 - tilt * .06f * i, -4 + x * 1.1f, y + 1 + i, -2 + x * 1.2f, y + 6 + i * 2.6f);
            c.Ink(tuft, hair.Shade(.5f), 6.5f, .7f, 0, .3f);
            c.Ink(tuft, hair.Light(.1f), 4, .7f, 0, .3f);
        }
    });
}
