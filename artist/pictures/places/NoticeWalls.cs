namespace Artist.Pictures;

/// The board with the missions and the wall with the days. Their middle is as calm as paper.
public static class NoticeWalls
{
    internal static void MissionBoard(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("ffd9a8");
        Sky(c, Rgb("f09a5c"), Rgb("ffc890"), Rgb("ffe8b8"));
        Shine(c, 1080, 150, 420, Rgb("fff0b0"), .8f);
        Clouds(c, d, 8, 30, 170, Rgb("fff0d8"), Rgb("e08a78"), 1.1f);
        Ridge(c, d, 300, 130, 130, Rgb("c88a80"), air); Mist(c, d, 290, 26, air, .6f);
        foreach (var (x, y, s) in new[] { (80f, 372f, 1.3f), (214f, 356f, 1f), (1080f, 358f, 1.1f), (1212f, 376f, 1.4f) })
        { c.Save(); c.Translate(x, y); c.Scale(s * 1.7f); Cottage(c, Mix(Rgb("8a5a50"), air, .2f), x > 600, Towns["town"] with { Lit = true, Air = air }); c.Restore(); }
        Ground(c, d, 366, Rgb("d8a868"), Rgb("f0c890"));
        for (int i = 0; i < 130; i++)
        {
            float t = MathF.Sqrt(d.Next()), y = 372 + t * 200;
            using var stone = Oval(d.Next(0, W), y, 8 + t * 30, 2 + t * 7);
            c.Fill(stone, Mix(Rgb("fff0cc"), Rgb("b07a50"), d.Next()).Alpha(.4f));
        }
        Cherry(c, d, 70, 500, 1.06f, Rgb("f8a88c"), Rgb("fff0d8"), Rgb("6a3c34"), Rgb("c8985c")); Cherry(c, d, 1224, 506, 1.1f, Rgb("f8a88c"), Rgb("fff0d8"), Rgb("6a3c34"), Rgb("c8985c"));
        // The board under its own little roof.
        using (var shade = Oval(660, 540, 500, 22)) c.Fill(shade, Rgb("5a2c30").Alpha(.45f), 10);
        foreach (float x in new[] { 196f, 1058 }) { Box(c, x, 84, x + 26, 544, Rgb("7a4430")); Box(c, x - 8, 524, x + 34, 548, Rgb("8a8484")); }
        Area(c, 214, 104, 1066, 510, Fade(214, 104, 1066, 510, Rgb("d8a068"), Rgb("c08850"), Rgb("a06a40")));
        for (int i = 1; i < 7; i++)
        {
            Area(c, 214, 104 + i * 58, 1066, 105.6f + i * 58, Rgb("6a3c28").Alpha(.45f));
            for (int j = 0; j < 5; j++) { float y = 110 + i * 58 + d.Next(-48, -8), x = d.Next(220, 800); c.Ink(Rgb("7a4a30").Alpha(.2f), 2, x, y, x + 110, y + 3, x + 240, y); }
        }
        // Sheets hang around the edge.
        foreach (var (x, y, w, h, turn, i) in new[] { (262f, 150f, 66f, 84f, -5f, 0), (256f, 262f, 58f, 74f, 4f, 1), (268f, 372f, 70f, 88f, -3f, 2), (262f, 470f, 56f, 60f, 6f, 3), (1016f, 148f,
            64f, 82f, 5f, 4), (1024f, 256f, 60f, 78f, -4f, 5), (1014f, 366f, 68f, 86f, 3f, 6), (1020f, 466f, 58f, 62f, -6f, 7) })
        {
            c.Save(); c.Translate(x, y); c.RotateDegrees(turn);
            Area(c, -w / 2 + 4, -h / 2 + 5, w / 2 + 4, h / 2 + 5, Rgb("4a2420").Alpha(.35f));
            Area(c, -w / 2, -h / 2, w / 2, h / 2, Fade(-w / 2, -h / 2, w / 2, h / 2, Rgb("fffaf0"), Rgb(i % 3 == 1 ? "f4d8d0" : "f4e4bc")));
            for (int j = 0; j < 3; j++) Sign(c, new(i * 3 + j), -w / 4 + j * w / 4, -6, h * .2f, Rgb("5a3a38").Alpha(.8f), 1.4f);
            Dot(c, w * .3f, h * .32f, 7, Rgb("d04434").Alpha(.85f)); Dot(c, 0, -h / 2 + 5, 3.4f, Gold);
            c.Restore();
        }
        Area(c, 316, 124, 964, 492, Rgb("fff0d0").Alpha(.34f));
        using (var frame = Poly(214, 104, 1066, 104, 1066, 510, 214, 510)) c.Stroke(frame, Rgb("7a4430"), 12);
        Roof(c, 640, 104, 510, 70, Rgb("5a5a86"));
        foreach (float x in new[] { 170f, 1110 }) Lamp(c, x, 190, .9f, Rgb("ffb458"));
        Rays(c, 1120, -160, Rgb("ffe8b0"), .12f);
        Finish(c, .34f);
    }

    internal static void CalendarWall(SKCanvas c, Dice d)
    {
        SKColor frame = Rgb("b4545c");
        Rect(c, Fade(0, 0, W, H, Rgb("fff4ec"), Rgb("fde4e4"), Rgb("f4d4e4")));
        for (int i = 0; i < 90; i++) Patterned(c, i % 15 * 92 + i / 15 % 2 * 46, i / 15 * 84 + 30, SKColors.White.Alpha(.6f));
        Box(c, 0, 0, W, 30, frame); Box(c, 0, 66, W, 78, frame);
        for (int i = 0; i < 41; i++) Box(c, i * 32, 30, i * 32 + 5, 66, frame.Light(.2f));
        // Round windows to a spring morning, left and right.
        foreach (int q in new[] { 0, 1 })
        {
            float x = q == 0 ? 136 : 1144;
            Dot(c, x, 250, 122, frame.Shade(.2f)); Dot(c, x, 250, 112, Gold.Light(.2f));
            using var window = Oval(x, 250, 106, 106);
            c.Fill(window, Fade(0, 144, 0, 356, Rgb("7cc4ec"), Rgb("d4eef4"), Rgb("fff0dc")));
            c.Inside(window, () =>
            {
                Hill(c, x + (q == 0 ? 20 : -20), 304, 1.1f, Rgb("7fa8d0"), Rgb("d8e8d8"));
                Cherry(c, d, x + (q == 0 ? -60 : 60), 372, .74f, Rgb("f4a4bc"), Rgb("fff4f6"), Rgb("6a4a44"));
            });
        }
        // Wooden tablets on strings, one for each day.
        Area(c, 284, 96, 996, 508, Fade(284, 96, 996, 508, Rgb("e8c08c"), Rgb("d8a870"), Rgb("c08e60")));
        using (var board = Poly(284, 96, 996, 96, 996, 508, 284, 508)) c.Stroke(board, frame, 11);
        for (int i = 0; i < 28; i++)
        {
            float x = 338 + i % 7 * 100.6f, y = 164 + i / 7 * 98;
            c.Ink(Rgb("d04a4c"), 2, x - 14, y - 34, x, y - 46, x + 14, y - 34);
            using var tablet = Poly(x - 40, y - 22, x, y - 40, x + 40, y - 22, x + 40, y + 36, x - 40, y + 36);
            c.Save(); c.Translate(3, 5); c.Fill(tablet, Rgb("6a3a30").Alpha(.35f), 3); c.Restore();
            c.Fill(tablet, Fade(x - 40, y - 40, x + 40, y + 36, Rgb("fff0d0"), Rgb("f4d8a8"), Rgb("e4bc88")));
            c.Stroke(tablet, Rgb("b07a50").Alpha(.8f), 1.6f);
            Patterned(c, x, y + 6, Rgb(i % 7 == 6 ? "e8706c" : i % 7 == 5 ? "6a9ad8" : "f0b0b4").Alpha(.55f));
        }
        // Sun and moon over the middle.
        using (var disc = Oval(640, 72, 52, 52))
        {
            c.Stroke(disc, frame, 12);
            c.Fill(disc, Glow(624, 54, 80, Rgb("fffbe0"), Gold, Rgb("e88a4c")));
            c.Inside(disc, () => { Dot(c, 676, 72, 46, Rgb("5a6ab8")); Dot(c, 664, 56, 2, SKColors.White); Dot(c, 676, 80, 2.4f, SKColors.White); });
        }
        foreach (float x in new[] { 560f, 720 })
        {
            c.Ink(Rgb("d04a4c"), 4, x, 70, x + 2, 100, x, 122);
            using var tassel = Shape(x - 7, 122, x - 7, 122, x + 7, 122, x + 7, 122, x + 9, 160, x + 9, 160, x - 9, 160, x - 9, 160);
            c.Fill(tassel, Fade(0, 122, 0, 160, Rgb("d04a4c"), Rgb("f0a08c")));
        }
        Rect(c, Fade(0, 508, 0, H, Rgb("c88a74"), Rgb("8a5058")), y0: 528); Box(c, 0, 520, W, 532, frame);
        foreach (float x in new[] { 150f, 1130 }) { Box(c, x - 46, 500, x + 46, 522, Rgb("7a3c44")); c.Save(); c.Translate(x, 502); Blossoms(c, x > 600 ? 5 : 8, .34f); c.Restore(); }
        Petals(c, d, 36, Rgb("f8b8c8")); Rays(c, 60, -160, Rgb("fff4d8"), .16f);
        Finish(c, .24f);
    }
}
