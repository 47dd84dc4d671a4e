namespace Artist.Pictures;

/// White pieces in a field from -64 to 64; the client colours, turns and scales them. 'rays', 'glow', 'dot' and 'spark' are made for adding blends.
public static class Effects
{
    static readonly SKColor White = SKColors.White;
    static void Polar(SKCanvas c, float x, float y, float r, float a, float blur) { using var p = Oval(x, y, r, r); c.Fill(p, White.Alpha(a), blur); }

    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["dot"] = c => { using var p = Oval(0, 0, 62, 62); c.Fill(p, Glow(0, 0, 62, White, White.Alpha(.55f), White.Alpha(.15f), White.Alpha(0))); },
        ["glow"] = c => { using var p = Oval(0, 0, 63, 63); c.Fill(p, Glow(0, 0, 63, White.Alpha(.6f), White.Alpha(.22f), White.Alpha(.06f), White.Alpha(0))); },
        ["spark"] = c =>
        {
            using var s = Adorn.Star(62, 4.5f, 4);
            c.Fill(s, White.Alpha(.5f), 3);
            c.Fill(s, White);
            using var t = Adorn.Star(30, 4, 4);
            c.Save();
            c.RotateDegrees(45);
            c.Fill(t, White.Alpha(.8f));
            c.Restore();
            Polar(c, 0, 0, 9, .9f, 4);
        },
        ["ring"] = c => { using var p = Oval(0, 0, 52, 52); c.Stroke(p, White.Alpha(.35f), 15, 5); c.Stroke(p, White, 3.5f); },
        ["wave"] = c => { for (int i = 0; i < 3; i++)
        {
            using var p = Oval(0, 0, 58 - i * 15, 58 - i * 15);
            c.Stroke(p, White.Alpha(.9f - i * .28f), 5 - i, i * .5f);
        } },
        ["petal"] = c =>
        {
            using var p = Shape(0, 50, 0, 50, 38, -2, 20, -46, 0, -32, 0, -32, -20, -46, -38, -2);
            c.Fill(p, Fade(0, 50, 0, -46, White.Alpha(.7f), White));
            c.Ink(White.Alpha(.4f), 3, 0, 44, 2, 4, 0, -24);
        },
        ["leaf"] = c =>
        {
            using var p = Shape(0, 54, 0, 54, 30, 12, 16, -34, 0, -56, 0, -56, -18, -30, -30, 10);
            c.Fill(p, Fade(-30, 0, 30, 0, White, White.Alpha(.6f)));
            c.Ink(White, 3, 0, 62, 0, 0, 0, -46);
        },
        ["drop"] = c =>
        {
            using var p = Shape(0, -56, 0, -56, 14, -10, 26, 20, 0, 50, -26, 20, -14, -10);
            c.Fill(p, Fade(0, -56, 0, 50, White.Alpha(.25f), White.Alpha(.85f)));
            Polar(c, -8, 18, 6, 1, 1);
        },
        ["shard"] = c =>
        {
            using var p = Poly(-6, -60, 18, -10, 8, 58, -16, 14);
            c.Fill(p, Fade(-16, 0, 18, 0, White, White.Alpha(.45f)));
            using var q = Poly(-6, -60, 2, 4, 8, 58, -16, 14);
            c.Fill(q, White.Alpha(.8f));
        },
        ["streak"] = c =>
        {
            c.Save();
            c.Scale(1, .09f);
            using var p = Oval(0, 0, 63, 63);
            c.Fill(p, Glow(0, 0, 63, White, White.Alpha(.5f), White.Alpha(0)));
            c.Restore();
            c.Ink(White, 3.4f, -60, 0, 0, 0, 60, 0);
        },
        ["slash"] = c =>
        {
            using var a = Curve(-56, 36, -20, -24, 24, -40, 60, -34);
            c.Ink(a, White.Alpha(.35f), 24, 0, 0, .55f);
            c.Ink(a, White, 13, 0, 0, .55f);
            for (int i = 0; i < 5; i++)
            {
                using var b = Curve(-50 + i * 3, 42 + i, -14 + i * 2, -14 + i * 4, 26, -30 + i * 5, 50 - i * 4, -26 + i * 4);
                c.Ink(b, White.Alpha(.5f - i * .07f), 2.4f);
            }
        },
        ["stroke"] = c => Dry(c, new Dice(4)), ["ink1"] = c => Splash(c, new Dice(2)), ["ink2"] = c => Splash(c, new Dice(9)), ["ink3"] = c => Splash(c,
            new Dice(21)),
        ["rays"] = c =>
        {
            for (int i = 0; i < 16; i++)
            {
                float w = i % 3 == 0 ? .10f : .05f, a = i * .3927f, l = i % 2 == 0 ? 63 : 50;
                using var p = Poly(0, 0, MathF.Cos(a - w) * l, MathF.Sin(a - w) * l, MathF.Cos(a + w) * l, MathF.Sin(a + w) * l);
                c.Fill(p, Glow(0, 0, l, White.Alpha(.95f), White.Alpha(.4f), White.Alpha(0)));
            }
            Polar(c, 0, 0, 10, .8f, 5);
        },
        ["burst"] = c =>
        {
            var d = new Dice(6);
            var p = new float[72];
            for (int i = 0; i < 36; i++)
            {
                float r = i % 2 == 0 ? d.Next(38, 62) : d.Next(14, 22), a = i * .17453f;
                p[2 * i] = MathF.Cos(a) * r;
                p[2 * i + 1] = MathF.Sin(a) * r;
            }
            using var s = Poly(p);
            c.Fill(s, White.Alpha(.4f), 5);
            c.Fill(s, White);
        },
        ["bolt"] = c => { using var p = Poly(12, -62, -20, -4, -2, -8, -16, 62, 24, -18, 4, -14, 26, -62); c.Fill(p, White.Alpha(.45f), 6); c.Fill(p, White); },
        ["flame"] = c =>
        {
            using var p = Shape(4, -60, 4, -60, 14, -22, 34, 8, 20, 44, 0, 54, -22, 44, -34, 10, -16, -8, -16, -8, -10, 4, -2, -26);
            c.Fill(p, Fade(0, -60, 0, 54, White.Alpha(.2f), White.Alpha(.8f), White), SKBlendMode.SrcOver);
        },
        ["smoke"] = c =>
        {
            var d = new Dice(5);
            for (int i = 0; i < 26; i++) { float a = d.Next(0, 6.28f), r = d.Next(0, 32); Polar(c, MathF.Cos(a) * r, MathF.Sin(a) * r, d.Next(8, 20), .13f, 6); }
        },
        ["circle"] = c => Workrooms.Circle(c, 57, White, White),
        ["feather"] = c =>
        {
            using var p = Shape(0, -58, 0, -58, 17, -30, 16, 12, 4, 34, 0, 34, -6, 32, -18, 8, -14, -30);
            c.Fill(p, Fade(-18, 0, 18, 0, White, White.Alpha(.7f)));
            c.Ink(White, 2.6f, 0, 60, 0, 10, 0, -50);
        },
        ["snow"] = c =>
        {
            for (int i = 0; i < 6; i++)
            {
                c.Save();
                c.RotateDegrees(i * 60);
                c.Ink(White, 5, 0, 0, 0, -30, 0, -58);
                c.Ink(White, 3.6f, 0, -30, 9, -40, 15, -44);
                c.Ink(White, 3.6f, 0, -30, -9, -40, -15, -44);
                c.Restore();
            }
            Polar(c, 0, 0, 7, 1, 1);
        },
    };

    /// A splash of ink: a ragged blot, arms running out of it, drops beyond them.
    static void Splash(SKCanvas c, Dice d)
    {
        var rim = new List<SKPoint>();
        for (int i = 0; i < 30; i++) { float a = i * .2094f, r = i % 5 == 0 ? d.Next(30, 46) : d.Next(17, 25); rim.Add(new(MathF.Cos(a) * r, MathF.Sin(a) * r)); }
        using var blot = Smooth(true, rim); c.Fill(blot, White);
        for (int i = 0; i < 9; i++)
        {
            float a = d.Next(0, 6.28f), r = d.Next(38, 60);
            c.Ink(White, d.Next(3, 9), 0, 0, MathF.Cos(a) * r * .6f, MathF.Sin(a) * r * .6f, MathF.Cos(a + .05f) * r, MathF.Sin(a + .05f) * r);
            Polar(c, MathF.Cos(a + .05f) * r, MathF.Sin(a + .05f) * r, d.Next(1.5f, 4), 1, 0);
        }
        for (int i = 0; i < 34; i++) { float a = d.Next(0, 6.28f), r = d.Next(28, 62); Polar(c, MathF.Cos(a) * r, MathF.Sin(a) * r, d.Next(.6f, 3), 1, 0); }
    }
    /// A dry brush drawn across: many hairs that run out at different places.
    static void Dry(SKCanvas c, Dice d)
    {
        for (int i = 0; i < 70; i++)
        {
            float y = d.Next(-20, 20), from = -60 + d.Next(0, 10) + y * y * .02f, to = 60 - MathF.Pow(d.Next(), 2) * 70;
            c.Ink(White.Alpha(d.Next(.4f, 1)), d.Next(1, 4.5f), from, y + 4, (from + to) / 2, y - 4, to, y + 2);
        }
    }
}
