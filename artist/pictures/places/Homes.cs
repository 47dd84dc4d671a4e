namespace Artist.Pictures;

/// Where somebody is at home, or has been.
public static class Homes
{
    /// The tea house whose road is only there in the rain. Somebody's umbrella stands at its door.
    internal static void Teahouse(SKCanvas c, string weather)
    {
        var d = new Dice(19); SKColor wood = Rgb("8a5a44"), wall = Rgb("d8b48c");
        bool rain = weather == "rain", night = weather == "night";
        Rect(c, Fade(0, 0, 0, 330, wall.Shade(.5f), wall), y1: 330);
        // The road outside.
        const float Left = 372, Right = 908, Top = 66, Foot = 306;
        using (var view = Poly(Left, Top, Right, Top, Right, Foot, Left, Foot)) c.Inside(view, () =>
        {
            if (night) { Night(c, new(4), Rgb("5a6aa4")); Moon(c, 720, 132, 24); }
            else Area(c, Left, Top, Right, Foot, rain ? Fade(0, Top, 0, Foot, Rgb("8494a8"), Rgb("b4c0c8"), Rgb("ccd4d0")) : Fade(0, Top, 0, Foot, Rgb("7cc0ec"), Rgb("d4f0f4"), Rgb("fff4d4")));
            SKColor land = Rgb(rain ? "7c9484" : night ? "34486c" : "9cc470"), tree = Rgb(rain ? "5a7c74" : night ? "26385c" : "5f9a5c");
            Hill(c, 560, 214, 1.4f, land.Light(.2f), land.Light(.4f)); Hill(c, 770, 222, 1.3f, land.Light(.1f), land.Light(.4f));
            Area(c, Left, 250, Right, Foot, Fade(0, 250, 0, Foot, land.Light(.2f), land));
            using (var way = Shape(620, 250, 620, 250, 640, 250, 640, 250, 690, 280, 760, 320, 760, 320, 520, 320, 520, 320, 600, 280)) c.Fill(way, Rgb(rain ? "a8a498" : night ? "5c6488" : "ecd8ac"));
            foreach (var (x, s) in new[] { (420f, .74f), (520f, .4f), (800f, .5f), (872f, .8f) }) Pine(c, d, x, 284, s, tree, Rgb(night ? "2c3050" : "6a5048"));
            if (rain) for (int i = 0; i < 210; i++) { float x = d.Next(Left, Right + 30), y = d.Next(Top - 20, Foot), l = d.Next(16, 44); c.Ink(Rgb("f0f8ff").Alpha(.5f), 1.8f, x, y, x - l * .1f, y + l / 2, x - l * .2f, y + l); }
            if (weather == "clear")
            {
                Shine(c, 500, 80, 260, Rgb("fff4c0"), .5f);
                foreach (var (i, k) in new[] { "f08a8a", "f4c07a", "f4ec9c", "9cdca4", "94c4f0", "c0a4e4" }.Index()) { using var bow = Oval(680, 290, 190 - i * 6, 176 - i * 6); c.Stroke(bow, Rgb(k).Alpha(.4f), 6, 2); }
            }
        });
        foreach (float x in new[] { Left - 16, Right }) Box(c, x, 40, x + 16, Foot + 8, wood);
        Box(c, 0, 36, W, 56, wood.Shade(.3f)); Box(c, 0, 0, W, 12, wood.Shade(.5f));
        Curtain(c, Left, Right, Top - 4, Top + 46, Rgb("2f5a70"), "雨宿り茶屋");
        // Jars and cups on the left, the kettle on the right.
        string[] goods = ["tea", "candy", "potion", "dumplings", "tea", "herb"];
        for (int row = 0; row < 2; row++)
        {
            float foot = 150 + row * 74;
            for (int i = 0; i < 4; i++) Goods(c, goods[(i + row * 3) % goods.Length], 178 + i * 46, foot, 42);
            Box(c, 146, foot, 350, foot + 8, wood.Light(.12f));
        }
        Rect(c, Fade(0, Foot, 0, H, Rgb("b07c58"), Rgb("7a4c44")), y0: Foot);
        for (int i = -20; i <= 20; i++) c.Ink(Rgb("4a2c30").Alpha(.4f), 2.4f, 640 + i * 42, Foot, 640 + i * 118, H);
        using (var mat = Poly(440, 332, 840, 332, 880, 374, 400, 374)) c.Fill(mat, Fade(0, 332, 0, 374, Rgb("d04a40"), Rgb("94303c")));
        foreach (float x in new[] { 560f, 700 }) Goods(c, "tea", x, 360, 46);
        Box(c, 950, 226, 1122, 318, Rgb("7c7078")); Box(c, 940, 216, 1132, 230, Rgb("98888c"));
        Shine(c, 1036, 276, 90, Rgb("ff9a40"), .7f); Area(c, 1000, 254, 1072, 300, Glow(1036, 292, 50, Rgb("fff0a0"), Rgb("ff9a40"), Rgb("5a2024")));
        using (var pot = Shape(994, 214, 990, 190, 1008, 172, 1036, 168, 1064, 172, 1082, 190, 1078, 214, 1036, 220)) c.Fill(pot, Fade(990, 168, 1082, 220, Rgb("7a7c90"), Rgb("3c3a50")));
        using (var handle = Curve(1000, 176, 1010, 146, 1036, 138, 1062, 146, 1072, 176)) c.Stroke(handle, Rgb("3c3a50"), 5);
        for (int i = 0; i < 4; i++)
        {
            using var steam = Strip(t => 8 + 20 * t, 1036 + i * 8 - 12, 160, 1026 + i * 12, 130, 1046 + i * 6, 100, 1030 + i * 14, 62);
            using var p = new SKPaint { Shader = Fade(0, 166, 0, 62, SKColors.White.Alpha(.4f), SKColors.White.Alpha(0)), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 7) };
            c.DrawPath(steam, p);
        }
        // The umbrella at the post.
        using (var umbrella = Shape(930, 318, 930, 318, 920, 250, 932, 196, 932, 196, 946, 250, 940, 318, 940, 318)) c.Fill(umbrella, Fade(918, 0, 948, 0, Rgb("e06a58"), Rgb("b03a44"), Rgb("7a2438")));
        c.Ink(Rgb("e8d0a0"), 4, 932, 198, 931, 180, 930, 160);
        foreach (float x in new[] { 330f, 950 }) Lamp(c, x, 104, .8f, Rgb("ffc46a"), "茶", night ? .8f : .5f);
        if (night) Rect(c, Fade(0, 0, 0, H, Rgb("2c1c50").Alpha(.34f), Rgb("4a2438").Alpha(.3f)));
        Finish(c, .44f);
    }

    /// From the boards behind the house one looks into the garden.
    internal static void Veranda(SKCanvas c, bool rice = false)
    {
        using (var garden = Paint("dusk")) c.DrawImage(garden, new SKRect(60, 60, 1180, 500), new SKRect(0, 0, W, 340), new SKSamplingOptions(SKFilterMode.Linear), null);
        SKColor wood = Rgb("7a4c50");
        Rect(c, Fade(0, 318, 0, H, Rgb("c07c64"), Rgb("7a4858"), Rgb("4a2c48")), y0: 318);
        Area(c, 0, 314, W, 324, Fade(0, 314, 0, 324, Rgb("ffc8a0"), Rgb("8a4c50")));
        for (int i = 1; i < 8; i++) { float y = 324 + i * i * 4.4f; c.Ink(Rgb("3c2038").Alpha(.5f), 2 + i * .3f, 0, y, 640, y, W, y); }
        foreach (float x in new[] { 176f, 1082 }) Box(c, x, 0, x + 24, 330, wood.Shade(.2f));
        Box(c, 0, 0, W, 30, wood.Shade(.5f)); Box(c, 0, 30, W, 40, wood);
        for (int i = 0; i < 26; i++) Box(c, i * 50, 0, i * 50 + 9, 22, wood.Shade(.8f));
        // A plate for whoever comes by.
        using (var plate = Oval(640, 356, 46, 9)) { c.Fill(plate, Fade(594, 0, 686, 0, Rgb("fff4ec"), Rgb("c0a4b8"))); c.Stroke(plate, Rgb("6a88b8"), 2); }
        if (rice)
        {
            using var ball = Shape(616, 352, 614, 344, 630, 318, 640, 313, 650, 318, 666, 344, 664, 352, 640, 355);
            c.Fill(ball, Fade(616, 314, 664, 354, SKColors.White, Rgb("fff8f0"), Rgb("d8c4d0")));
            Area(c, 628, 335, 652, 354, Rgb("2c3a3a"));
        }
        c.Ink(Rgb("2a2030"), 1.6f, 640, 40, 640, 62);
        using (var bell = Shape(626, 84, 626, 84, 628, 68, 640, 62, 652, 68, 654, 84, 654, 84)) c.Fill(bell, Fade(626, 0, 654, 0, Rgb("d8f0f4"), Rgb("7aa8c4")));
        Area(c, 635, 92, 645, 122, Rgb("ffe8d0"));
        Finish(c, .4f);
    }

    /// Twelve white cloths in the wind.
    internal static void Laundry(SKCanvas c)
    {
        using (var garden = Paint("garden")) c.DrawImage(garden, 0, 0, SKSamplingOptions.Default, null);
        foreach (var (n, y, s, x0) in new[] { (6, 186f, .82f, 166f), (6, 208f, 1f, 690f) })
        {
            float step = 122 * s, end = x0 + n * step;
            foreach (float x in new[] { x0 - 18, end + 8 }) Box(c, x, y - 24 * s, x + 7, y + 176 * s, Rgb("b08a5c"));
            c.Ink(Rgb("7a5a44"), 2.4f, x0 - 14, y - 10, (x0 + end) / 2, y + 2, end + 12, y - 10);
            for (int i = 0; i < n; i++)
            {
                float x = x0 + i * step, w = 92 * s, h = 118 * s, blow = (i % 3 - .4f) * 12 * s;
                using var cloth = Shape(x, y - 4, x, y - 4, x + w, y - 3, x + w, y - 3, x + w + blow * .5f, y + h * .5f, x + w + blow, y + h, x + w + blow, y + h, x + w * .5f + blow, y + h + 7 * s, x + blow, y + h - 3, x + blow, y + h - 3,
                    x + blow * .4f, y + h * .5f);
                c.Fill(cloth, Fade(x, y, x + w, y + h, SKColors.White, Rgb("f4f4fa"), Rgb("c8d4e8")));
                c.Inside(cloth, () => { for (int j = 1; j < 4; j++) c.Ink(Rgb("a8b8d8").Alpha(.4f), 9 * s, x + j * w / 4, y, x + j * w / 4 + blow * .6f, y + h / 2, x + j * w / 4 + blow, y + h + 8); });
            }
        }
        Finish(c, .1f);
    }
}
