namespace Artist.Pictures;

/// The buildings of the castle town. Each stands on its foot line 80 below the middle of a field of 260 by 220.
public static partial class Scenery
{
    static readonly SKColor Wood = Rgb("8a5a40"), Timber = Rgb("a8483a"), Wall = Rgb("f2e6d0"), Tiles = Rgb("4a5668"), Thatch = Rgb("b08a54"), Stone = Rgb("b4ac9e"), Dark = Rgb("3a2a34");

    public static readonly Dictionary<string, Action<SKCanvas>> Houses = new()
    {
        ["garden"] = c => House(c, () =>
        {
            // A garden house between flower beds, with a cherry tree behind it.
            Cherry(c, new Dice(4), -52, 2, 0.62f, Rgb("f0a0b8"), Rgb("fff0f4"), Rgb("6a4438"));
            Walls(c, -34, 62, 58, Wall, Wood);
            Windows(c, -24, 52, -44, 4, Rgb("fff0c4"));
            Roof(c, 14, -58, 78, 40, Thatch);
            Fence(c, -96, -40);
            Fence(c, 66, 98);
            for (int i = 0; i < 34; i++)
            {
                float x = -92 + i * 5.6f, y = 2 + MathF.Sin(i * 2.4f) * 4;
                Dot(c, x, y - 3, 4.2f, Rgb("5fa850").Shade(i % 3 * 0.2f));
                Dot(c, x + 1, y - 6, 2.6f, Rgb(i % 3 == 0 ? "f86a8c" : i % 3 == 1 ? "ffd860" : "b880f0"));
            }
        }),
        ["strategy"] = c => House(c, () =>
        {
            // A keep with banners.
            Box(c, -78, -22, 78, 0, Stone);
            for (int i = 0; i < 18; i++) Dot(c, -72 + i % 9 * 18, i < 9 ? -16 : -6, 7, Stone.Shade(i % 3 * 0.12f).Alpha(0.7f));
            Walls(c, -58, 58, 44, Wall, Tiles, foot: -22);
            Windows(c, -48, 48, -52, 5, Dark);
            Roof(c, 0, -64, 84, 30, Tiles);
            Walls(c, -34, 34, 30, Wall, Tiles, foot: -88);
            Windows(c, -26, 26, -106, 3, Dark);
            Roof(c, 0, -116, 56, 32, Tiles);
            Dot(c, -12, -150, 3, Rgb("f0c050"));
            Dot(c, 12, -150, 3, Rgb("f0c050"));
            foreach (int side in new[] { -1, 1 }) Banner(c, side * 92, Rgb(side < 0 ? "c23a26" : "2c4490"));
        }),
        ["smithy"] = c => House(c, () =>
        {
            // A forge with a glowing door and a chimney.
            Box(c, 34, -124, 58, -50, Rgb("8a7468"));
            Box(c, 30, -130, 62, -122, Rgb("6a5850"));
            Walls(c, -72, 72, 62, Rgb("c8a078"), Wood);
            using (var door = Shape(-26, 0, -26, 0, -26, -38, 0, -50, 26, -38, 26, 0, 26, 0)) c.Fill(door, Glow(0, -14, 44, Rgb("fff0a0"), Rgb("ff9030"), Rgb("a02c14")));
            Box(c, -10, -12, 12, -8, Rgb("4a4858"));
            Box(c, -4, -8, 6, 0, Rgb("38364a"));
            Roof(c, 0, -60, 96, 44, Rgb("5c4650"));
            Shine(c, 0, -18, 70, Rgb("ff9030"), 0.5f);
            for (int i = 0; i < 3; i++) c.Ink(Wood.Shade(0.3f), 7, -92 + i * 3, -i * 7 - 4, -70 + i * 3, -i * 7 - 4);
        }),
        ["worship"] = c => House(c, () =>
        {
            // A shrine with its red gate.
            Box(c, -88, -12, 88, 0, Stone);
            Walls(c, -62, 62, 50, Wall, Timber, foot: -12);
            Windows(c, -52, 52, -48, 5, Rgb("ffe0a0"));
            Roof(c, 0, -60, 98, 52, Rgb("3f7a72"));
            foreach (int side in new[] { -1, 1 }) c.Ink(Rgb("f0c050"), 4, side * 10, -108, side * 18, -122, side * 26, -134);
            foreach (int side in new[] { -1, 1 }) Box(c, side * 40 - 5, -52, side * 40 + 5, 12, Rgb("d8432c"));
            Box(c, -52, -42, 52, -35, Rgb("d8432c"));
            using var beam = Shape(-64, -62, -64, -62, 0, -55, 64, -62, 64, -62, 60, -50, 60, -50, 0, -46, -60, -50, -60, -50);
            c.Fill(beam, Fade(0, -62, 0, -46, Rgb("3a2430"), Rgb("d8432c")));
        }),
        ["pavilion"] = c => House(c, () =>
        {
            // A long bath house under a broad roof.
            Box(c, -100, -10, 100, 0, Rgb("cfc6b6"));
            Walls(c, -88, 88, 44, Wall, Wood, foot: -10);
            Windows(c, -78, -22, -42, 3, Rgb("fff0c4"));
            Windows(c, 22, 78, -42, 3, Rgb("fff0c4"));
            for (int i = 0; i < 3; i++) { using var cloth = Poly(-17 + i * 11.6f, -48, -6.4f + i * 11.6f, -48, -7 + i * 11.6f, -22, -16.4f + i * 11.6f, -22); c.Fill(cloth, Fade(0, -48, 0, -22, Rgb("3c5cb0"), Rgb("24387c"))); }
            Roof(c, 0, -52, 124, 46, Tiles);
            Walls(c, -30, 30, 16, Wall, Wood, foot: -92);
            Roof(c, 0, -104, 50, 26, Tiles);
        }),
        ["storage"] = c => House(c, () =>
        {
            // A white storehouse with a heavy door.
            Box(c, -66, -12, 66, 0, Stone);
            Walls(c, -56, 56, 74, Rgb("fbf7ee"), Tiles, foot: -12);
            for (int y = 0; y < 3; y++) for (int x = 0; x < 9; x++) { using var tile = Poly(-54 + x * 12, -18 - y * 8, -48 + x * 12, -24 - y * 8, -42 + x * 12, -18 - y * 8, -48 + x * 12, -12 - y * 8); c.Fill(tile, Tiles.Light((x + y) % 2 * 0.1f)); }
            Box(c, -18, -50, 18, -12, Dark);
            Box(c, -15, -47, -1, -12, Rgb("7a5240"));
            Box(c, 1, -47, 15, -12, Rgb("7a5240"));
            Windows(c, -14, 14, -76, 1, Dark);
            Roof(c, 0, -84, 80, 44, Tiles);
            foreach (var (x, y) in new[] { (-84f, 0f), (-70f, 0f), (-77f, -15f) })
            {
                using var barrel = Shape(x - 8, y, x - 8, y, x - 9, y - 8, x - 8, y - 16, x - 8, y - 16, x + 8, y - 16, x + 8, y - 16, x + 9, y - 8, x + 8, y, x + 8, y);
                c.Form(barrel, Rgb("c89a60"), 1.2f, 4);
            }
        }),
        ["history"] = c => House(c, () =>
        {
            // A tower of books and scrolls, three roofs high.
            Box(c, -60, -10, 60, 0, Stone);
            for (int floor = 0; floor < 3; floor++)
            {
                float half = 46 - floor * 10, foot = -10 - floor * 42;
                Walls(c, -half, half, 30, Wall, Timber, foot: foot);
                Windows(c, -half + 8, half - 8, foot - 25, 3, Rgb("ffe0a0"));
                Roof(c, 0, foot - 28, half + 28, 24, Rgb("5a4a78"));
            }
            c.Ink(Rgb("f0c050"), 4, 0, -142, 0, -156, 0, -172);
            foreach (float y in new[] { -150f, -157f, -164f }) Dot(c, 0, y, 4, Rgb("f0c050"));
        }),
        // Poles and boards around a building on which people are at work.
        ["scaffold"] = c => House(c, () =>
        {
            void Pole(float x0, float y0, float x1, float y1, float width)
            {
                using var line = Poly(x0, y0, x1, y1);
                c.Stroke(line, Rgb("8a5c30").Line(), width + 2.4f);
                c.Stroke(line, Rgb("d8aa68"), width);
            }
            for (int i = 0; i < 5; i++) Pole(-94 + i * 38, i % 2 == 0 ? -6 : -118, -58 + i * 38, i % 2 == 0 ? -118 : -6, 2);
            for (int i = 0; i < 6; i++) Pole(-100 + i * 40, 2, -100 + i * 40, -130, 4);
            for (int floor = 0; floor < 3; floor++) Pole(-106, -36 - floor * 40, 106, -36 - floor * 40, 5);
            using var cloth = Shape(-66, -114, -66, -114, 0, -110, 24, -114, 24, -114, 22, -90, 26, -64, 26, -64, -20, -68, -68, -62, -68, -62);
            c.Form(cloth, Rgb("dce8f4"), 1.4f, 8);
        }, shadow: false),
    };

    static void House(SKCanvas c, Action draw, bool shadow = true)
    {
        c.Save();
        c.Translate(0, 80);
        if (shadow) { using var ground = Oval(6, 3, 112, 13); c.Fill(ground, Rgb("1c2030").Alpha(0.4f), 6); }
        draw();
        c.Restore();
    }

    static void Walls(SKCanvas c, float left, float right, float high, SKColor wall, SKColor frame, float foot = 0)
    {
        Box(c, left, foot - high, right, foot, wall);
        int posts = Math.Max(2, (int)((right - left) / 30));
        for (int i = 0; i <= posts; i++) { float x = left + (right - left) * i / posts; Box(c, x - 2.6f, foot - high, x + 2.6f, foot, frame); }
        Box(c, left - 3, foot - 6, right + 3, foot, frame.Shade(0.2f));
        using var shade = Poly(left, foot - high, right, foot - high, right, foot - high + 18, left, foot - high + 18);
        c.Fill(shade, Fade(0, foot - high, 0, foot - high + 18, Rgb("1a1020").Alpha(0.5f), Rgb("1a1020").Alpha(0)));
    }

    static void Windows(SKCanvas c, float left, float right, float top, int count, SKColor light)
    {
        float step = (right - left) / count;
        for (int i = 0; i < count; i++)
        {
            float x = left + (i + 0.5f) * step, half = MathF.Min(step * 0.34f, 9);
            Box(c, x - half - 1.6f, top - 1.6f, x + half + 1.6f, top + 17.6f, Rgb("5a3a34"));
            Box(c, x - half, top, x + half, top + 16, light);
            Box(c, x - 0.8f, top, x + 0.8f, top + 16, Rgb("5a3a34"));
            Box(c, x - half, top + 7.4f, x + half, top + 8.8f, Rgb("5a3a34"));
        }
    }

    static void Fence(SKCanvas c, float left, float right)
    {
        for (float x = left; x <= right; x += 9) Box(c, x - 1.8f, -20, x + 1.8f, 0, Rgb("b08a5c"));
        Box(c, left - 2, -16, right + 2, -13, Rgb("c89e6c"));
        Box(c, left - 2, -8, right + 2, -5, Rgb("c89e6c"));
    }

    static void Banner(SKCanvas c, float x, SKColor cloth)
    {
        Box(c, x - 1.6f, -120, x + 1.6f, 2, Rgb("5a4234"));
        using var flag = Shape(x + 1, -114, x + 1, -114, x + 18, -112, x + 18, -112, x + 20, -80, x + 17, -50, x + 17, -50, x + 1, -54, x + 1, -54);
        c.Fill(flag, Fade(x, 0, x + 20, 0, cloth.Light(0.15f), cloth.Shade(0.3f)));
        using var sign = Oval(x + 10, -88, 5.5f, 5.5f);
        c.Stroke(sign, SKColors.White.Alpha(0.9f), 2);
    }
}
