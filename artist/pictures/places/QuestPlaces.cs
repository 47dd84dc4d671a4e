namespace Artist.Pictures;

/// The places that quests lead to. Feet stand between y 275 and 445, so the ground is calm there; what is worth a look lies behind, and at the edges.
public static class QuestPlaces
{
    /// The last light lies on thatched roofs, and somebody has lit the lamps after all.
    internal static void Village(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("e88a6a"), earth = Rgb("9a6c5a");
        Sky(c, Rgb("2e2a5c"), Rgb("7a4a80"), Rgb("e8785c"), Rgb("ffcc88"));
        Shine(c, 700, 190, 380, Rgb("ffb060"), .6f);
        Clouds(c, d, 10, 40, 150, Rgb("ffb48c"), Rgb("5a3a6c"), 1.2f);
        Ridge(c, d, 206, 90, 120, Rgb("5c4474"), air);
        Mist(c, d, 204, 14, air, .4f);
        foreach (var (x, s) in new[] { (470f, .62f), (596f, .5f), (790f, .56f), (886f, .7f) }) Cottage(c, x, 228, s);
        Hedge(c, d, 232, .4f, Rgb("5a5040"), 90);
        Cottage(c, 268, 258, 1.12f);
        Cottage(c, 1026, 262, 1.2f);
        Ground(c, d, 236, earth, Mix(earth, air, .45f));
        Trodden(c, d, Rgb("d89a78"));
        Cottage(c, 268, 258, 1.12f);
        Cottage(c, 1026, 262, 1.2f);
        foreach (var (x, y) in new[] { (386f, 256f), (520f, 246f), (760f, 246f), (908f, 258f) }) Lantern(c, x, y, .58f, true);
        Well(c, 640, 266, .74f);
        Grass(c, d, 250, 590, 60, Rgb("6a5a40"));
        foreach (var (x, y, z) in new[] { (170f, 322f, .5f), (1130f, 336f, .6f) }) Rock(c, d, x, y, z, Rgb("8a7078"));
        Finish(c, .5f);
    }

    static void Well(SKCanvas c, float x, float y, float s)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(s);
        using (var shade = Oval(8, 0, 50, 8)) c.Fill(shade, Rgb("2a1430").Alpha(.4f), 4);
        foreach (int q in new[] { -1, 1 }) Box(c, q * 34 - 3, -92, q * 34 + 3, -20, Rgb("6a443c"));
        c.Ink(Rgb("3a2430"), 2, 0, -84, 0, -44);
        Box(c, -8, -50, 8, -36, Rgb("b08058"));
        using (var mouth = Oval(0, -30, 36, 8)) c.Fill(mouth, Rgb("20162c"));
        using (var ring = Shape(-38, -30, -38, -30, -20, -23, 0, -22, 20, -23, 38, -30, 38, -30, 37, -2, 37, -2, 20, 4, 0, 5, -20, 4, -37, -2, -37, -2)) c.Fill(ring, Fade(-38, 0, 38, 0, Rgb("c8a8a0"), Rgb("94787c"), Rgb("5c4658")));
        for (int i = -3; i <= 3; i++) c.Ink(Rgb("4a3448").Alpha(.5f), 2, i * 11 + 4, -24, i * 11 + 4, -12);
        c.Ink(Rgb("4a3448").Alpha(.5f), 2, -37, -14, 0, -8, 37, -14);
        using (var thatch = Shape(-54, -84, -54, -84, -20, -112, 0, -116, 20, -112, 54, -84, 54, -84, 0, -88)) c.Fill(thatch, Fade(-50, -116, 50, -84, Rgb("b07c58"), Rgb("7a5044"), Rgb("4a2f3c")));
        c.Restore();
    }

    internal static void Cottage(SKCanvas c, float x, float y, float s)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(s);
        Box(c, -62, -58, 62, 0, Rgb("7a4e40"));
        foreach (float w in new[] { -40f, 10 })
        {
            Box(c, w, -46, w + 32, -14, Rgb("ffd27c"));
            for (int i = 1; i < 3; i++) Box(c, w + i * 10.6f - 1, -46, w + i * 10.6f + 1, -14, Rgb("5a3430"));
            Box(c, w, -31, w + 32, -29, Rgb("5a3430"));
            Shine(c, w + 16, -30, 60, Rgb("ffb050"), .4f);
        }
        using var thatch = Shape(-92, -46, -92, -46, -60, -84, -30, -128, -30, -128, 30, -128, 30, -128, 60, -84, 92, -46, 92, -46, 40, -52, -40, -52);
        c.Fill(thatch, Fade(-60, -128, 60, -46, Rgb("b07c58"), Rgb("7a5044"), Rgb("4a2f3c")));
        c.Inside(thatch, () => { for (int i = -9; i <= 9; i++) c.Ink(Rgb("3a2430").Alpha(.4f), 2.4f, i * 3.6f, -130, i * 6.6f, -90, i * 10.4f, -44); });
        Box(c, -36, -134, 36, -124, Rgb("5a3a34"));
        c.Restore();
    }

    /// Green light, and stalks so close that nobody sees who waits behind them.
    internal static void Bamboo(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("d4f0b0"), green = Rgb("5f9a4c"), moss = Rgb("6f9450");
        Rect(c, Fade(0, 0, 0, 240, Rgb("86c878"), Rgb("d0f0a8"), Rgb("f4ffd8")), y1: 250);
        Shine(c, 640, 130, 420, Rgb("fffbd0"), .5f);
        foreach (var (n, wide, far, foot) in new[] { (64, 7f, .72f, 226f), (40, 13f, .42f, 234f), (22, 22f, .08f, 250f) })
        {
            for (int i = 0; i < n; i++)
            {
                float x = (i + d.Next()) * W / n, lean = d.Next(-14, 14);
                // The middle stays open where it is nearest.
                if (far < .2f && MathF.Abs(x - W / 2) < 240) continue;
                Stalk(c, d, x, foot + d.Next(-4, 10), lean, wide * d.Next(.7f, 1.15f), Mix(green, air, far));
            }
            Mist(c, d, foot - 26, 26, air, .32f);
        }
        Ground(c, d, 234, moss, Mix(moss, air, .5f));
        Trodden(c, d, Rgb("b8bc78"));
        for (int i = 0; i < 120; i++)
        {
            float t = d.Next(), y = 246 + t * t * 320, s = 3 + t * 10;
            c.Save(); c.Translate(d.Next(0, W), y); c.RotateDegrees(d.Next(-40, 40));
            using var leaf = Shape(-s, 0, -s, 0, 0, -s * .2f, s, 0, s, 0, 0, s * .2f);
            c.Fill(leaf, Rgb(i % 3 == 0 ? "d8c870" : "8ab058").Alpha(.7f));
            c.Restore();
        }
        Grass(c, d, 244, 590, 90, green);
        foreach (var (x, y, z) in new[] { (196f, 300f, .6f), (1100f, 306f, .7f) }) Rock(c, d, x, y, z, Rgb("8a9a84"));
        Rays(c, 360, -160, Rgb("f4ffc0"), .2f);
        Finish(c, .42f);
    }

    static void Stalk(SKCanvas c, Dice d, float x, float y, float lean, float wide, SKColor k)
    {
        using var stem = Poly(x - wide / 2, y, x + wide / 2, y, x + lean + wide * .42f, -10, x + lean - wide * .42f, -10);
        c.Fill(stem, Fade(x - wide / 2, 0, x + wide / 2, 0, k.Light(.5f), k, k.Shade(.7f)));
        for (float at = y - d.Next(10, 40); at > 0; at -= wide * 2 + 26)
        {
            float cx = x + lean * (1 - at / y);
            c.Ink(k.Shade(.9f), wide * .16f + 1, cx - wide * .56f, at, cx, at + 1.6f, cx + wide * .56f, at);
            if (d.Next() < .5f) for (int i = 0; i < 4; i++)
            {
                float s = d.Next() < .5f ? -1 : 1, l = wide * d.Next(1.6f, 3);
                c.Ink((i % 2 == 0 ? k.Light(.3f) : k.Shade(.3f)).Alpha(.9f), wide * .3f + 1, cx, at, cx + s * l * .6f, at - l * .1f + i * 3, cx + s * l, at + l * .4f + i * 4);
            }
        }
    }

    /// On the bridge itself: whoever wants to cross has to come past.
    internal static void Bridge(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("e4f0f0");
        Sky(c, Rgb("4a90cc"), Rgb("a4d4ec"), Rgb("fff4dc"));
        Clouds(c, d, 8, 30, 120, SKColors.White, Rgb("b4cce0"), 1.2f);
        Ridge(c, d, 170, 96, 120, Rgb("7c9cbc"), air, .2f);
        Hedge(c, d, 168, .44f, Rgb("6f9460"), 100);
        Water(c, d, 172, 250, Rgb("8ccce0"), Rgb("3a7cac"), SKColors.White);
        Boards(c, d, Rgb("b07850"), 26);
        SKColor red = Rgb("cc4438");
        foreach (float y in new[] { 168f, 200 }) Box(c, 0, y, W, y + 8, red);
        for (int i = 0; i < 12; i++)
        {
            float x = 30 + i * 111;
            Box(c, x - 8, 154, x + 8, 242, red.Shade(.12f));
            using var cap = Shape(x - 12, 156, x - 12, 156, x - 9, 144, x, 130, x + 9, 144, x + 12, 156, x + 12, 156);
            c.Fill(cap, Fade(x - 10, 0, x + 10, 0, Rgb("ffe08c"), Rgb("c08830"), Rgb("70481c")));
        }
        Box(c, 0, 234, W, 246, red.Shade(.45f));
        using (var shade = Poly(0, 246, W, 246, W, 272, 0, 272)) c.Fill(shade, Fade(0, 246, 0, 272, Rgb("2a1430").Alpha(.45f), Rgb("2a1430").Alpha(0)));
        Rays(c, 240, -160, Rgb("fff4d0"), .1f);
        Finish(c, .36f);
    }

    /// The way over the mountains, above the last trees that dared to come along.
    internal static void Pass(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("dce8f8"), snow = Rgb("dfe8f6");
        Sky(c, Rgb("4a6494"), Rgb("8ca8cc"), Rgb("dce4f0"));
        Clouds(c, d, 9, 30, 130, Rgb("f4f8ff"), Rgb("7488ac"), 1.4f);
        Ridge(c, d, 232, 214, 210, Rgb("6c80a8"), air, .5f);
        Mist(c, d, 214, 26, air, .6f);
        Ridge(c, d, 240, 104, 120, Rgb("7c90b0"), air, .6f);
        Mist(c, d, 226, 20, air, .6f);
        foreach (var (x, y, s) in new[] { (176f, 262f, .86f), (262f, 246f, .54f), (352f, 238f, .36f), (930f, 238f, .4f), (1010f, 248f, .6f), (1100f, 266f, .96f) }) Fir(c, x, y, s);
        Ground(c, d, 234, snow, Mix(snow, air, .5f));
        foreach (var (x, y, s) in new[] { (176f, 262f, .86f), (262f, 246f, .54f), (1010f, 248f, .6f), (1100f, 266f, .96f) }) Fir(c, x, y, s);
        for (int i = 0; i < 60; i++)
        {
            float t = d.Next(), y = 248 + t * t * 310, w = 60 + t * 200, x = d.Next(0, W);
            using var drift = Shape(x - w, y, x - w, y, x - w * .3f, y - 5 - t * 14, x + w * .3f, y - 3 - t * 9, x + w, y, x + w, y);
            c.Fill(drift, Fade(0, y - 18, 0, y, SKColors.White.Alpha(.75f), Rgb("a8bcdc").Alpha(.08f)));
        }
        foreach (var (x, y, z) in new[] { (420f, 262f, .5f), (860f, 258f, .44f), (150f, 374f, 1f), (1140f, 386f, 1.1f) })
        {
            Rock(c, d, x, y, z, Rgb("6a7894"));
            using var cap = Shape(x - 36 * z, y - 20 * z, x - 18 * z, y - 42 * z, x + 8 * z, y - 46 * z, x + 32 * z, y - 27 * z, x + 12 * z, y - 31 * z, x - 10 * z, y - 25 * z);
            c.Fill(cap, SKColors.White);
        }
        Finish(c, .36f);
    }

    /// A fir under its load of snow.
    static void Fir(SKCanvas c, float x, float y, float s)
    {
        Box(c, x - 6 * s, y - 30 * s, x + 6 * s, y, Rgb("4a3a44"));
        for (int i = 0; i < 5; i++)
        {
            float w = (66 - i * 11) * s, at = y - (22 + i * 32) * s, top = at - 56 * s;
            using var bough = Shape(x - w, at, x - w, at, x - w * .4f, at - 26 * s, x, top, x, top, x + w * .4f, at - 26 * s, x + w, at, x + w, at, x + w * .5f, at + 5 * s, x, at - 2 * s, x - w * .5f, at + 5 * s);
            c.Fill(bough, Fade(x - w, 0, x + w, 0, Rgb("5a8088"), Rgb("38586c"), Rgb("263c58")));
            using var load = Shape(x - w * .86f, at - 5 * s, x - w * .4f, at - 27 * s, x, top, x, top, x + w * .3f, at - 30 * s, x + w * .5f, at - 16 * s, x + w * .1f, at - 20 * s, x - w * .3f, at - 10 * s);
            c.Fill(load, SKColors.White.Alpha(.93f));
        }
    }

    /// Below the great gate: stone, red lacquer, and a tree that has seen more fights than anybody.
    internal static void Precinct(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("ffe4d8"), stone = Rgb("b4b0b4");
        Sky(c, Rgb("7c9cd4"), Rgb("d4c4e0"), Rgb("ffe8d4"));
        Clouds(c, d, 8, 30, 130, SKColors.White, Rgb("c4b4d0"), 1.1f);
        Ridge(c, d, 210, 110, 130, Rgb("98a4c8"), air, .2f);
        Mist(c, d, 204, 18, air, .6f);
        Hedge(c, d, 222, .6f, Rgb("5f8a5c"), 90);
        Pavilion(c, 640, 240, .78f, false);
        foreach (var (x, s) in new[] { (210f, .74f), (1074f, .8f) }) Cherry(c, d, x, 246, s, Rgb("f0a0b8"), Rgb("fff0f4"), Rgb("6a4440"));
        Gate(c, 640, 250, 1.5f, Rgb("d04a38"));
        Ground(c, d, 236, stone, Mix(stone, air, .5f));
        float X(float at, float y) => W / 2 + (at - .5f) * 2400 * (y - VanishingY) / (H - VanishingY);
        var rows = new[] { 240f, 256, 278, 306, 342, 388, 446, 516, 590 };
        for (int i = 0; i + 1 < rows.Length; i++) for (int j = 0; j < 17; j++)
        {
            float a = (j + i % 2 * .5f) / 16, b = a + 1 / 16f;
            using var slab = Poly(X(a, rows[i]) + 2, rows[i] + 1, X(b, rows[i]) - 2, rows[i] + 1, X(b, rows[i + 1]) - 2, rows[i + 1] - 1, X(a, rows[i + 1]) + 2, rows[i + 1] - 1);
            c.Fill(slab, Mix(stone.Shade(.25f), stone.Light(.45f), d.Next()).Alpha(.6f));
        }
        Gate(c, 640, 250, 1.5f, Rgb("d04a38"));
        foreach (var (x, y, s) in new[] { (470f, 256f, .8f), (810f, 256f, .8f), (330f, 270f, 1f), (950f, 270f, 1f) }) Lantern(c, x, y, s, true);
        Petals(c, d, 40, Rgb("f8c0d0"));
        Rays(c, 300, -160, Rgb("fff0d8"), .12f);
        Finish(c, .36f);
    }
}
