namespace Artist.Pictures;

/// Parts of the figures that walk about in rooms, each in a field that is no larger than it must be. They look to the left; a nape or a back is seen when they walk away.
public static class Walkers
{
    static readonly SKColor Fur = Rgb("fdf4e6"), Orange = Rgb("e8994c"), Dark = Rgb("4f4048"), Pink = Rgb("f08a9c"), Ink = Rgb("241c40"), Feathers = Rgb("fbfaf6"), Black = Rgb("3a3448"),
        Red = Rgb("d8352c"), Paper = Rgb("f8d48c"), Crow = Rgb("4b4478"), Cloth = Rgb("c8382c");

    static void Part(SKCanvas c, SKColor color, float depth, params float[] xy) { using var p = Shape(xy); c.Form(p, color, 2.6f, depth, 0.6f); }
    static void Dot(SKCanvas c, SKColor color, float x, float y, float rx, float ry, float blur = 0) { using var p = Oval(x, y, rx, ry); c.Fill(p, color, blur); }
    static void Patch(SKCanvas c, SKPath inside, SKColor color, params float[] xy) => c.Inside(inside, () => { using var p = Shape(xy); c.Fill(p, color, 1); });

    static void CatHead(SKCanvas c, bool isBack)
    {
        foreach (int side in new[] { -1, 1 })
        {
            Part(c, side < 0 ? Orange : Dark.Light(.1f), 5, side * 40, -12, side * 40, -12, side * 42, -52, side * 42, -52, side * 12, -36, side * 12, -36);
            if (!isBack) using (var ear = Shape(side * 34, -20, side * 36, -43, side * 36, -43, side * 19, -33)) c.Fill(ear, Pink.Light(.2f));
        }
        Part(c, Fur, 10, 0, -40, 34, -30, 50, 2, 40, 30, 0, 40, -40, 30, -50, 2, -34, -30);
        using var head = Shape(0, -40, 34, -30, 50, 2, 40, 30, 0, 40, -40, 30, -50, 2, -34, -30);
        Patch(c, head, Orange, -60, -50, -8, -50, -12, -20, -26, -2, -60, 2);
        Patch(c, head, Dark, 60, -50, 6, -50, 12, -20, 30, -8, 60, -4);
        if (isBack) { Patch(c, head, Orange, -20, -10, 14, -4, 10, 26, -16, 24); return; }
        // The face is turned a little to the left.
        c.Translate(-9, 0);
        foreach (int side in new[] { -1, 1 })
        {
            Dot(c, Ink, side * 19, 4, 7.6f, 10);
            Dot(c, Rgb("6fae5a"), side * 19, 5, 5.6f, 7.6f); Dot(c, Ink, side * 19, 5, 2.8f, 6.4f); Dot(c, SKColors.White, side * 19 - 2.4f, 0, 2.6f, 3);
            Dot(c, Pink.Alpha(.5f), side * 30, 18, 7, 4, 2);
            foreach (int i in new[] { 0, 1 }) c.Ink(Ink.Alpha(.6f), 1.8f, side * 26, 19 + i * 5, side * 48, 15 + i * 10);
        }
        Dot(c, Pink.Shade(.2f), 0, 15, 4, 3);
        c.Ink(Ink, 2.4f, -9, 20, -4, 24, 0, 19, 4, 24, 9, 20);
    }

    static void Lantern(SKCanvas c, Action face)
    {
        Dot(c, Rgb("ffc860").Alpha(.4f), 0, 0, 56, 62, 6);
        using var body = Shape(0, -58, 30, -56, 46, -30, 50, 0, 46, 30, 30, 54, 0, 58, -30, 54, -46, 30, -50, 0, -46, -30, -30, -56);
        c.Form(body, Paper, 2.6f, 12, .5f);
        c.Inside(body, () =>
        {
            using (var light = Oval(-6, 4, 40, 50)) c.Fill(light, Glow(-6, 4, 48, Rgb("fffbe0"), Rgb("ffe49a").Alpha(.8f), Paper.Alpha(0)));
            for (int y = -44; y <= 48; y += 13) c.Ink(Rgb("b87838").Alpha(.6f), 2, -52, y - 3, 0, y + 4, 52, y - 3);
            face();
        });
        foreach (int side in new[] { -1, 1 }) Part(c, Black, 4, -24, side * 62 - 6, 24, side * 62 - 6, 24, side * 62 + 6, -24, side * 62 + 6);
    }

    public static readonly Dictionary<string, (int Wide, int High, Action<SKCanvas> Draw)> All = new()
    {
        ["cat_body"] = (124, 74, c =>
        {
            Part(c, Fur, 12, -52, -8, -36, -28, 0, -30, 40, -30, 58, -8, 52, 20, 20, 28, -30, 28, -52, 14);
            using var body = Shape(-52, -8, -36, -28, 0, -30, 40, -30, 58, -8, 52, 20, 20, 28, -30, 28, -52, 14);
            Patch(c, body, Orange, -24, -40, 12, -40, 14, -12, -4, 2, -24, -10);
            Patch(c, body, Dark, 26, -40, 64, -40, 64, 6, 44, 10, 28, -8);
        }),
        ["cat_leg"] = (36, 64, c => { Part(c, Fur, 5, -9, -26, 9, -26, 9, 12, 11, 24, -13, 24, -10, 12); c.Ink(Ink.Alpha(.4f), 1.6f, -5, 19, -5, 24); }),
        ["cat_tail"] = (72, 120, c =>
        {
            using var tail = Strip(t => 15 - t * 3, 0, 50, 22, 30, 22, 0, 8, -22, 18, -46);
            c.Form(tail, Orange, 2.6f, 5, .5f);
            using var tip = Strip(t => 13 - t * 2, 9, -24, 12, -36, 18, -47);
            c.Fill(tip, Dark);
        }),
        ["cat_head"] = (126, 112, c => CatHead(c, false)), ["cat_nape"] = (112, 112, c => CatHead(c, true)),

        ["crane_body"] = (156, 76, c =>
        {
            foreach (int i in new[] { 0, 1, 2 }) Part(c, Black, 5, 20, -16 + i * 8, 50, -14 + i * 9, 74, 10 + i * 12, 44, 16 + i * 5, 18, 8 + i * 4);
            Part(c, Feathers, 12, -54, -4, -34, -26, 6, -30, 44, -16, 56, 8, 24, 24, -20, 26, -48, 14);
            for (int i = 0; i < 4; i++) c.Ink(Rgb("b4b8cc").Alpha(.8f), 2.6f, -14 + i * 15, -12 + i * 2, -2 + i * 14, 4, -10 + i * 15, 16);
        }),
        ["crane_leg"] = (40, 104, c => { c.Ink(Black, 6, 0, -48, 3, -4, 0, 40); c.Ink(Black, 4.6f, -14, 42, 0, 38, 12, 43); Dot(c, Black, 2, -4, 4.4f, 5); }),
        ["crane_head"] = (128, 144, c => CraneHead(c, false)), ["crane_nape"] = (100, 144, c => CraneHead(c, true)),

        ["ghost"] = (136, 152, c => Lantern(c, () =>
        {
            c.Translate(-8, 0);
            Dot(c, Ink, 0, -18, 21, 19); Dot(c, SKColors.White, 0, -18, 18, 16); Dot(c, Rgb("c84a3a"), -4, -17, 9.6f, 10.6f); Dot(c, Ink, -4, -17, 5, 6); Dot(c, SKColors.White, -8, -22, 3.4f, 3.4f);
            c.Ink(Ink, 5, -20, -42, 0, -46, 22, -40);
            using (var mouth = Shape(-28, 12, -28, 12, 0, 18, 28, 12, 28, 12, 16, 34, 0, 38, -16, 34)) { c.Fill(mouth, Rgb("6a1c2c")); c.Stroke(mouth, Ink, 2.4f); }
        })),
        ["ghost_back"] = (136, 152, c => Lantern(c, () =>
        {
            c.Translate(6, 0);
            using var ring = Oval(0, 0, 24, 28);
            c.Stroke(ring, Red.Alpha(.85f), 6);
            for (int i = 0; i < 3; i++) { c.Save(); c.RotateDegrees(i * 120); using var comma = Shape(0, -16, 8, -16, 13, -5, 8, 2, 0, 0, 4, -6, 2, -12); c.Fill(comma, Red.Alpha(.85f)); c.Restore(); }
        })),
        ["ghost_tongue"] = (40, 72, c => { Part(c, Rgb("e8506a"), 6, -13, -28, 13, -28, 14, 8, 0, 30, -14, 8); c.Ink(Rgb("a02844"), 2.4f, 0, -24, 0, 10); }),

        ["crow_back"] = (104, 136, c =>
        {
            foreach (int side in new[] { -1, 1 })
            {
                using var leg = Curve(side * 14, 40, side * 15, 60);
                c.Stroke(leg, Rgb("f2a83c").Line(), 7); c.Stroke(leg, Rgb("f2a83c"), 4);
            }
            Part(c, Crow, 14, 0, -46, 30, -36, 44, 0, 36, 36, 0, 48, -36, 36, -44, 0, -30, -36);
            for (int row = 0; row < 4; row++) for (int i = -2; i <= 2; i++)
                c.Ink(Crow.Light(.25f).Alpha(.6f), 2.4f, i * 13 - 6 + row % 2 * 6, -18 + row * 14, i * 13 + row % 2 * 6, -12 + row * 14, i * 13 + 6 + row % 2 * 6, -18 + row * 14);
        }),
        ["crow_nape"] = (120, 152, c =>
        {
            foreach (int i in new[] { -1, 0, 1 }) { c.Ink(Crow.Line(), 9, i * 5, -40, i * 10, -56, i * 18 + 4, -68 + i * i * 6); c.Ink(Crow.Light(.12f), 5.5f, i * 5, -40, i * 10, -56, i * 18 + 4, -66 + i * i * 6); }
            Part(c, Crow, 16, 0, -48, 38, -36, 54, 0, 42, 34, 0, 44, -42, 34, -54, 0, -38, -36);
            // Just the tip of the beak is seen.
            c.Ink(Crow.Light(.3f).Alpha(.5f), 4, -30, -22, -10, -32, 12, -32);
        }),
        ["crow_knot"] = (96, 104, c =>
        {
            Part(c, Cloth, 7, -36, -10, 0, -4, 36, -10, 40, 4, 0, 14, -40, 4);
            Part(c, Cloth.Shade(.15f), 6, -4, 6, 8, 6, 20, 40, 8, 38, 2, 46); Part(c, Cloth, 6, -6, 6, 4, 8, -6, 44, -14, 36, -22, 38);
            Part(c, Cloth.Light(.1f), 5, -10, -4, 10, -4, 12, 12, -10, 12);
        }),
    };

    static void CraneHead(SKCanvas c, bool isBack)
    {
        using (var neck = Strip(t => 22 - t * 8, 30, 62, 6, 44, -4, 16, 6, -12, 0, -34)) c.Form(neck, isBack ? Black : Feathers, 2.6f, 6, .5f);
        if (!isBack) using (var throat = Strip(t => 9 + t * 2, 2, 30, -4, 12, 3, -12, -2, -26)) c.Fill(throat, Black);
        if (!isBack) Part(c, Rgb("c8a860"), 4, -12, -42, -12, -42, -56, -28, -56, -28, -14, -30);
        else Part(c, Rgb("c8a860"), 3, -12, -44, -12, -44, -32, -46, -32, -46, -12, -36);
        Part(c, Feathers, 7, 0, -54, 16, -48, 18, -34, 4, -24, -14, -28, -16, -44);
        using (var crown = Shape(-10, -50, 2, -57, 14, -50, 8, -45, -6, -45)) c.Fill(crown, Red);
        if (!isBack) { Dot(c, Ink, -5, -39, 3, 3.4f); Dot(c, SKColors.White, -6, -40, 1, 1); }
    }
}
