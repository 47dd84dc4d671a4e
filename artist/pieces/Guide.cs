namespace Artist.Pictures;

/// The crow that shows players around, in parts that a movie puts together. All lie in fields of 160.
public static class Guide
{
    static readonly SKColor Feathers = Rgb("4b4478"), Belly = Rgb("8f88c4"), Beak = Rgb("f2a83c"), Cloth = Rgb("c8382c"), Gold = Rgb("f0c050"), White = SKColors.White, Ink = Rgb("241c40");

    static void Part(SKCanvas c, SKColor color, float depth, params float[] xy) { using var p = Shape(xy); c.Form(p, color, 2.6f, depth, 0.6f); }
    static void Dot(SKCanvas c, SKColor color, float x, float y, float rx, float ry, float blur = 0) { using var p = Oval(x, y, rx, ry); c.Fill(p, color, blur); }

    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        ["body"] = c =>
        {
            foreach (int side in new[] { -1, 1 })
            {
                c.Stroke(Curve(side * 14, 40, side * 15, 58), Beak.Line(), 7);
                c.Stroke(Curve(side * 14, 40, side * 15, 58), Beak, 4);
                foreach (int toe in new[] { -1, 0, 1 })
                {
                    using var line = Curve(side * 15, 58, side * 15 + toe * 9, 64);
                    c.Stroke(line, Beak.Line(), 7);
                    c.Stroke(line, Beak, 4);
                }
            }
            Part(c, Feathers, 14, 0, -46, 30, -36, 44, 0, 36, 36, 0, 48, -36, 36, -44, 0, -30, -36);
            using (var belly = Shape(0, -26, 22, -14, 27, 14, 16, 38, 0, 44, -16, 38, -27, 14, -22, -14))
            {
                c.Fill(belly, Fade(0, -26, 0, 44, Belly.Light(0.35f), Belly));
                c.Inside(belly, () =>
                {
                    for (int y = -8; y < 44; y += 12)
                        for (int x = -2; x <= 2; x++) c.Ink(Feathers.Alpha(0.35f), 2.4f, x * 12 + (y % 24 == 4 ? 6 : 0) - 5, y, x * 12 + (y % 24 == 4 ? 6 : 0), y + 5, x * 12 + (y % 24 == 4 ? 6 : 0) + 5, y);
                });
            }
        },
        ["scarf"] = c =>
        {
            Part(c, Cloth.Shade(0.2f), 6, 14, 2, 14, 2, 28, 16, 24, 44, 24, 44, 14, 38, 6, 46, 6, 46, 8, 18);
            Part(c, Cloth, 7, -36, -12, 0, -4, 36, -12, 40, 2, 0, 16, -40, 2);
            Part(c, Gold, 4, 6, 0, 16, -4, 23, 4, 18, 13, 8, 12);
        },
        ["wing"] = c =>
        {
            Part(c, Feathers.Shade(0.12f), 10, 0, -34, 0, -34, 22, -20, 26, 8, 18, 34, 18, 34, 10, 24, 4, 38, 4, 38, -4, 24, -12, 32, -12, 32, -14, 0);
            c.Ink(Belly.Alpha(0.8f), 3, 6, -20, 14, 0, 12, 20);
            c.Ink(Belly.Alpha(0.6f), 2.6f, -2, -16, 4, 2, 2, 20);
        },
        ["tail"] = c => { for (int i = -1; i <= 1; i++) { c.Save(); c.RotateDegrees(i * 18); Part(c, Feathers.Shade(0.25f), 7, -8, -24, 8, -24, 11, 26, 0, 38, -11, 26); c.Restore(); } },
        ["head"] = c =>
        {
            foreach (int i in new[] { -1, 0, 1 }) c.Ink(Feathers.Line(), 9, i * 5, -40, i * 10, -56, i * 18 + 4, -68 + i * i * 6);
            foreach (int i in new[] { -1, 0, 1 }) c.Ink(Feathers.Light(0.12f), 5.5f, i * 5, -40, i * 10, -56, i * 18 + 4, -66 + i * i * 6);
            Part(c, Feathers, 16, 0, -48, 38, -36, 54, 0, 42, 34, 0, 44, -42, 34, -54, 0, -38, -36);
            using (var mask = Shape(0, -10, 20, -26, 42, -16, 44, 10, 28, 32, 0, 36, -28, 32, -44, 10, -42, -16, -20, -26))
                c.Fill(mask, Fade(0, -26, 0, 36, Belly.Light(0.62f), Belly.Light(0.3f)));
            Dot(c, Rgb("f08a9c").Alpha(0.6f), -33, 16, 9, 5.5f, 2.5f);
            Dot(c, Rgb("f08a9c").Alpha(0.6f), 33, 16, 9, 5.5f, 2.5f);
        },
        ["hat"] = c =>
        {
            Part(c, Ink.Light(0.12f), 5, -15, 8, -15, 8, -12, -12, 0, -18, 12, -12, 15, 8, 15, 8, 0, 12);
            c.Stroke(Curve(-17, 6, 0, 12, 17, 6), Gold.Line(), 5);
            c.Stroke(Curve(-17, 6, 0, 12, 17, 6), Gold, 3);
            Dot(c, Cloth, 0, -3, 4.5f, 4.5f);
        },
        ["beak"] = c =>
        {
            Part(c, Beak, 7, -15, -6, 0, -12, 15, -6, 15, -6, 6, 10, 0, 17, -6, 10, -15, -6);
            c.Ink(Beak.Shade(0.8f), 2, -11, -1, 0, 4, 11, -1);
        },
        ["beak_open"] = c =>
        {
            Part(c, Beak.Shade(0.25f), 5, -12, 2, 12, 2, 7, 18, 0, 22, -7, 18);
            using (var mouth = Shape(-9, 1, 9, 1, 5, 13, 0, 16, -5, 13)) c.Fill(mouth, Rgb("8c2838"));
            Dot(c, Rgb("f08a9c"), 0, 13, 4, 3);
            Part(c, Beak, 6, -15, -6, 0, -13, 15, -6, 15, -6, 6, 3, 0, 7, -6, 3, -15, -6);
        },
        ["eyes_normal"] = c => Eyes(c, 13, 0), ["eyes_surprise"] = c => Eyes(c, 16, -3), ["eyes_sorrow"] = c => { Eyes(c, 12, 0); Brows(c, 7, -21, -26); Dot(c, Rgb("9ad8ff"), -36, 12, 4, 6); },
        ["eyes_anger"] = c => { Eyes(c, 12, 0); Brows(c, -9, -12, -22); },
        ["eyes_closed"] = c => Arcs(c, 6), ["eyes_happy"] = c => Arcs(c, -8),
        ["eyes_special"] = c => { foreach (int side in new[] { -1, 1 }) { c.Save(); c.Translate(side * 22, 0); using var star = Adorn.Star(15, 7, 5); c.Form(star, Gold, 2, 4); c.Restore(); } },
    };

    static void Eyes(SKCanvas c, float high, float y)
    {
        foreach (int side in new[] { -1, 1 })
        {
            Dot(c, Ink, side * 22, y, 9.6f, high + 0.6f);
            using (var iris = Oval(side * 22, y + 1, 7.8f, high - 1.6f)) c.Fill(iris, Fade(0, y - high, 0, y + high, Ink, Rgb("5a4ad0"), Rgb("a8b8ff")));
            Dot(c, White, side * 22 - 3, y - high * 0.4f, 3.6f, 4.4f);
            Dot(c, White.Alpha(0.9f), side * 22 + 3.4f, y + high * 0.45f, 1.8f, 1.8f);
        }
    }

    // How the arcs of closed eyes are bent: upwards when they laugh.
    static void Arcs(SKCanvas c, float bend)
    {
        foreach (int side in new[] { -1, 1 }) c.Ink(Ink, 5.5f, side * 22 - 10, bend < 0 ? 4 : -1, side * 22, bend < 0 ? bend : bend + 1, side * 22 + 10, bend < 0 ? 4 : -1);
    }

    static void Brows(SKCanvas c, float tilt, float inner, float outer)
    {
        foreach (int side in new[] { -1, 1 }) c.Ink(Ink, 4.5f, side * 12, inner - tilt / 2, side * 22, (inner + outer) / 2, side * 33, outer + tilt * 1.4f);
    }
}
