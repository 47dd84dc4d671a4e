namespace Artist.Pictures;

/// Along the river, from the mountain pond in which it begins to the ferry.
public static class Rivers
{
    /// The river at the village's foot. On the far bank there are only hills.
    internal static void NightRiver(SKCanvas c, bool lamps = false, float mist = 0, bool floating = false, bool fireworks = false)
    {
        var d = new Dice(21); SKColor air = Rgb("5a6ca8"), grass = Rgb("2c4458"), glow = Rgb("ffc070");
        Night(c, d, Rgb("7c88bc"));
        Clouds(c, d, 6, 50, 140, Rgb("5c6aa4"), Rgb("1c2450"), 1.1f);
        if (!fireworks) Moon(c, 930, 92, 40);
        Ridge(c, d, 196, 100, 130, Rgb("2c3a70"), air);
        Mist(c, d, 190, 14, Rgb("8a98c8"), .35f);
        for (int i = 0; i < 22; i++) Pine(c, d, i * 62 + d.Next(-20, 20), 200, d.Next(.2f, .36f), Rgb("2a4660"), Rgb("24304c"));
        if (fireworks) Aloft(c, new(3), "fireworks", air, true);
        Water(c, d, 198, 276, Rgb("6474b0"), Rgb("1c2850"), Rgb("c8d4ff"));
        if (!fireworks) for (int i = 0; i < 26; i++) { float y = 202 + i * 2.8f, w = d.Next(14, 46); c.Ink(Rgb("f4f0e0").Alpha(.5f), 2, 930 - w, y, 930, y + .6f, 930 + w, y); }
        if (fireworks) foreach (var (x, k) in new[] { (300f, "ff9a60"), (660f, "ff7aa0"), (980f, "80d8ff") })
            for (int i = 0; i < 16; i++) { float y = 204 + i * 4.4f, w = d.Next(20, 80); c.Ink(Rgb(k).Alpha(.4f), 2.4f, x - w, y, x, y + .6f, x + w, y); }
        if (floating)
        {
            var light = new Dice(8);
            for (int i = 0; i < 34; i++)
            {
                float t = (i + light.Next()) / 34, y = 206 + t * 58, x = light.Next(300, 980), s = .4f + t * .62f;
                Shine(c, x, y - 6 * s, 34 * s, glow, .3f);
                Area(c, x - 7 * s, y - 15 * s, x + 7 * s, y, Fade(0, y - 15 * s, 0, y, Rgb("fff0c0"), Rgb("ff9a50")));
                Area(c, x - 10 * s, y, x + 10 * s, y + 2.4f * s, Rgb("4a2c38"));
                for (int j = 0; j < 3; j++) c.Ink(glow.Alpha(.5f), 1.6f * s, x - 8 * s, y + (5 + j * 4) * s, x, y + (5.4f + j * 4) * s, x + 8 * s, y + (5 + j * 4) * s);
            }
        }
        Ground(c, d, 272, grass, Mix(grass, air, .35f));
        Trodden(c, d, Rgb("6a7494"));
        Grass(c, d, 280, 590, 110, Rgb("30505c"));
        foreach (var (x, y, s) in new[] { (196f, 306f, 1.06f), (1092f, 312f, 1.14f) })
        {
            Cottage(c, x, y, s);
            Shine(c, x, y - 30 * s, 120 * s, glow, .4f);
        }
        for (int i = 0; i < 8; i++)
        {
            float x = 318 + i * 92, y = 288 + MathF.Abs(i - 3.5f) * 2.4f;
            if (lamps) for (int j = 0; j < 9; j++) c.Ink(glow.Alpha(.34f), 2, x - 9 - j % 3 * 4, 226 + j * 5, x, 226.5f + j * 5, x + 9 + j % 3 * 4, 226 + j * 5);
            Lantern(c, x, y, .72f, lamps);
            if (lamps) { c.Save(); c.Translate(x, y + 6); c.Scale(1, .3f); Shine(c, 0, 0, 70, glow, .45f); c.Restore(); }
        }
        if (mist > 0)
        {
            Veil(c, 196, Rgb("dce6ff"), mist);
            // The thicker it is, the nearer it has come.
            if (mist > .5f) foreach (var (x, y) in new[] { (420f, 292f), (640, 302), (880, 294), (1020, 330) }) Mist(c, new((int)x), y, 16, Rgb("e8eeff"), .3f, 3);
        }
        Finish(c, .46f);
    }

    /// A small water on the top of the mountain. When the mist has gone one sees how near the gate has been.
    internal static void Pond(SKCanvas c, bool mist = false)
    {
        var d = new Dice(12); SKColor air = Rgb("ffe8cc"), grass = Rgb("7a9a58"), stone = Rgb("98948e");
        Sky(c, Rgb("6a9cd0"), Rgb("c4d8e4"), Rgb("ffe8c4")); Shine(c, 420, 120, 420, Rgb("ffe4a8"), .5f);
        Clouds(c, d, 8, 40, 150, SKColors.White, Rgb("c4c8dc"), 1.1f);
        Ridge(c, d, 232, 150, 170, Rgb("86a0c4"), air, .34f);
        Mist(c, d, 222, 20, air, .6f);
        Hedge(c, d, 236, .42f, Rgb("6f9460"), 100);
        if (!mist) { Gate(c, 640, 238, .74f, Rgb("d04a38")); Lantern(c, 580, 240, .44f, true); Lantern(c, 700, 240, .44f, true); }
        Ground(c, d, 234, grass, Mix(grass, air, .4f));
        Grass(c, d, 242, 590, 120, grass);
        foreach (var (x, y, s) in new[] { (246f, 268f, .84f), (1060f, 272f, .92f), (356f, 250f, .5f), (960f, 250f, .48f) }) Pine(c, d, x, y, s, Rgb("4a7a5c"), Rgb("6a4a3c"));
        using (var pond = Shape(356, 292, 430, 268, 560, 258, 700, 260, 850, 266, 930, 290, 860, 316, 720, 330, 540, 328, 410, 316))
        {
            c.Stroke(pond, Rgb("8a7c64"), 8, 2);
            c.Fill(pond, Fade(0, 258, 0, 330, Rgb("fff0d0"), Rgb("9cc4d8"), Rgb("4a84a8")));
            c.Inside(pond, () => { for (int i = 0; i < 44; i++) { float x = d.Next(360, 920), y = d.Next(262, 328), w = d.Next(14, 64); c.Ink(SKColors.White.Alpha(.4f), 1.8f, x, y, x + w / 2, y + 1, x + w, y); } });
            using var edge = new SKPathMeasure(pond);
            for (int i = 0; i < 34; i++) { var p = edge.GetPosition(edge.Length * (i + d.Next(-.3f, .3f)) / 34); Rock(c, d, p.X, p.Y + 5, d.Next(.16f, .36f) * (p.Y / 300), stone); }
        }
        for (int i = 0; i < 40; i++)
        {
            float x = i % 2 == 0 ? d.Next(366, 470) : d.Next(830, 920), y = d.Next(300, 322), high = d.Next(24, 52);
            c.Ink(Rgb("6a8a4c"), 2.4f, x, y, x + 2, y - high / 2, x + d.Next(-4, 10), y - high);
        }
        Trodden(c, d, Rgb("b8b080"));
        foreach (var (x, y, s) in new[] { (188f, 344f, 1f), (1108f, 352f, 1.1f) }) Rock(c, d, x, y, s, stone);
        if (!mist) Rays(c, 300, -160, Rgb("fff0c8"), .16f);
        else
        {
            Rect(c, Fade(0, 0, 0, H, Rgb("4a5484").Alpha(.62f), Rgb("4c5474").Alpha(.34f)));
            Veil(c, 186, Rgb("d4dcec"), .62f);
            // It rises from the water.
            var rising = new Dice(5);
            for (int i = 0; i < 9; i++)
            {
                float x = 420 + i * 55;
                using var wisp = Strip(t => 16 + 46 * t, x, 300, x + rising.Next(-30, 30), 220, x + rising.Next(-60, 60), 130, x + rising.Next(-90, 90), 50);
                using var p = new SKPaint { Shader = Fade(0, 300, 0, 50, Rgb("f4f8ff").Alpha(.5f), Rgb("f4f8ff").Alpha(0)), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 14) };
                c.DrawPath(wisp, p);
            }
        }
        Finish(c, .36f);
    }

    /// Stalls on both sides, and everybody who could come. At night the drum stands in the middle.
    internal static void FairByRiver(SKCanvas c, bool night = false)
    {
        var d = new Dice(17); SKColor air = Rgb(night ? "6a5a94" : "f4ead8"), earth = Rgb(night ? "5c4a6c" : "d8c096");
        if (night) { Night(c, d, Rgb("c87a90")); Moon(c, 930, 70, 26); }
        else { Sky(c, Rgb("5fa4dc"), Rgb("b0d8ec"), Rgb("fff4dc")); Clouds(c, d, 8, 30, 130, SKColors.White, Rgb("bcd0e0"), 1.1f); }
        var land = new Dice(6);
        Ridge(c, land, 200, 96, 130, Rgb(night ? "3c3c74" : "86a4c4"), air, night ? 0 : .2f);
        Water(c, land, 186, 216, Rgb(night ? "8a6a9c" : "8cc4dc"), Rgb(night ? "3a3468" : "5a9cc0"), night ? Rgb("ffd0a0") : SKColors.White);
        Ground(c, land, 212, earth, Mix(earth, air, .35f));
        void Stall(float x, float y, float s, string? cloth = null)
        {
            c.Save(); c.Translate(x, y); c.Scale(x > 640 ? -s : s, s);
            using (var shade = Oval(8, 2, 104, 12)) c.Fill(shade, earth.Shade().Shade(.4f).Alpha(.4f), 6);
            Things["stall"](c, new(3));
            if (cloth != null)
            {
                var k = Rgb(cloth);
                for (int i = 0; i < 7; i += 2) Area(c, -104 + i * 29.7f, -190, -75 + i * 29.7f, -146, Fade(0, -190, 0, -146, k.Light(.15f), k.Shade(.4f)));
                Area(c, -94, -58, 94, 0, Fade(0, -58, 0, 0, k, k.Shade(.7f)));
            }
            c.Restore();
            if (night) Shine(c, x, y - 90 * s, 190 * s, Rgb("ffb060"), .36f);
        }
        foreach (var (x, cloth) in new[] { (452f, "4a8a6c"), (546f, null), (734f, "d89a3c"), (828f, "3f6aa4") }) Stall(x, 234, .48f, cloth);
        var folk = new Dice(44);
        for (int i = 0; i < 26; i++) Somebody(c, folk, 400 + i * 19 + folk.Next(-8, 8), 236 + i % 4 * 5, .5f + i % 4 * .04f, air, .22f);
        Stall(330, 262, .78f, "3f6aa4"); Stall(950, 262, .78f, "4a8a6c");
        if (night) { c.Save(); c.Translate(640, 262); c.Scale(.74f); Things["drum"](c, new(3)); c.Restore(); Shine(c, 640, 180, 240, Rgb("ffb060"), .3f); }
        for (int i = 0; i < 16; i++)
        {
            float x = 420 + i * 29.5f + folk.Next(-9, 9);
            if (!night || MathF.Abs(x - 640) > 60) Somebody(c, folk, x, 268 + i % 3 * 7, .74f + i % 3 * .05f, air, .08f);
        }
        foreach (float x in new[] { 184f, 1096 }) Stall(x, 316, 1.16f);
        foreach (float x in new[] { 292f, 322, 968, 1004 }) Somebody(c, folk, x, 306, .98f, air, 0);
        Trodden(c, land, earth.Light(.4f));
        if (night)
        {
            Rect(c, Fade(0, 0, 0, H, Rgb("2a1c60").Alpha(.12f), Rgb("1c1448").Alpha(.42f)));
            Garland(c, "lantern");
            c.Save(); c.Translate(640, 330); c.Scale(1, .2f); Shine(c, 0, 0, 560, Rgb("ff9a58"), .4f); c.Restore();
        }
        else
        {
            for (int i = 0; i < 4; i++) Banner(c, land, 410 + i * 150, 222, .56f, Rgb(i % 2 == 0 ? "d84a3c" : "3f6aa4"));
            Rays(c, 220, -160, Rgb("fff4d0"), .1f);
        }
        Finish(c, night ? .44f : .3f);
    }

    /// The festival and its picture in the river.
    internal static void FairInWater(SKCanvas c)
    {
        const float Bank = 246;
        using var fair = Paint("fair_night");
        c.DrawImage(fair, 0, Bank - 330, SKSamplingOptions.Default, null);
        c.Save();
        c.ClipRect(new(0, Bank, W, H));
        c.Translate(0, Bank * 2 - (Bank - 330)); c.Scale(1, -1);
        using (var calm = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(5, 1.2f) }) c.DrawImage(fair, 0, 0, SKSamplingOptions.Default, calm);
        c.Restore();
        Rect(c, Fade(0, Bank, 0, H, Rgb("1c1c50").Alpha(.25f), Rgb("141438").Alpha(.8f)), y0: Bank);
        var d = new Dice(2);
        for (int i = 0; i < 160; i++) { float t = d.Next(), y = Bank + 4 + t * t * 300, x = d.Next(0, W), w = 14 + t * 80; c.Ink(Rgb("ffe0c0").Alpha(.2f), 1 + t * 2, x, y, x + w / 2, y + 1, x + w, y); }
        Rect(c, Fade(0, Bank - 8, 0, Bank + 6, Rgb("1c1434").Alpha(0), Rgb("1c1434").Alpha(.8f), Rgb("1c1434").Alpha(0)), y0: Bank - 8, y1: Bank + 6);
    }

    /// Morning, an old boat, and a far bank that nobody has seen.
    internal static void Ferry(SKCanvas c)
    {
        var d = new Dice(9); SKColor air = Rgb("f4e8ec"), sand = Rgb("b8a88c");
        Sky(c, Rgb("8cacd4"), Rgb("d8d4e4"), Rgb("ffe4d0")); Shine(c, 300, 150, 360, Rgb("ffe0b0"), .5f);
        Clouds(c, d, 7, 40, 130, SKColors.White, Rgb("c4c0d8"), 1.1f);
        Ridge(c, d, 196, 80, 130, Rgb("a4a8c8"), air);
        Water(c, d, 194, 306, Rgb("d4dce8"), Rgb("6a94b4"), SKColors.White);
        for (int i = 0; i < 24; i++) Pine(c, d, i * 56 + d.Next(-20, 20), 200, d.Next(.2f, .4f), Rgb("7a8cac"), Rgb("74789c"));
        Veil(c, 186, Rgb("f4f4fa"), .7f);
        Rect(c, Fade(0, 222, 0, 306, Rgb("8cacc8").Alpha(0), Rgb("5a88ac").Alpha(.8f)), y0: 222, y1: 306);
        for (int i = 0; i < 70; i++) { float t = d.Next(), y = 220 + t * 82, x = d.Next(0, W), w = 14 + t * 60; c.Ink(SKColors.White.Alpha(.34f), 1 + t, x, y, x + w / 2, y + .6f, x + w, y); }
        using (var bank = Shape(-20, 300, 240, 296, 520, 306, 760, 300, 1020, 308, 1300, 296, 1300, 620, -20, 620)) { c.Stroke(bank, SKColors.White.Alpha(.6f), 7, 2); c.Fill(bank, Fade(0, 296, 0, H, sand.Light(.3f), sand, sand.Shade(.45f))); }
        Trodden(c, d, sand.Light(.5f));
        // The landing, and the boat with its pole.
        foreach (float x in new[] { 470f, 508 }) Box(c, x, 250, x + 9, 318, Rgb("6a5048"));
        c.Ink(Rgb("8a7456"), 3, 512, 262, 560, 290, 606, 270);
        using (var inside = Shape(566, 268, 566, 268, 660, 278, 800, 276, 856, 254, 856, 254, 800, 266, 660, 268)) c.Fill(inside, Rgb("4a3438"));
        using (var hull = Shape(548, 258, 548, 258, 600, 274, 700, 282, 800, 276, 872, 248, 872, 248, 846, 294, 800, 312, 640, 314, 584, 300))
        {
            c.Fill(hull, Fade(0, 252, 0, 314, Rgb("b08a68"), Rgb("7a5644"), Rgb("4a3238")));
            c.Inside(hull, () => { foreach (float y in new[] { 10f, 20 }) c.Ink(Rgb("3a2430").Alpha(.5f), 2, 548, 258 + y, 600, 274 + y, 700, 282 + y, 800, 276 + y, 872, 248 + y); });
            c.Ink(Rgb("e0c4a0"), 3, 548, 258, 600, 274, 700, 282, 800, 276, 872, 248);
        }
        c.Ink(Rgb("8a6a4c"), 5, 640, 292, 740, 220, 840, 142);
        for (int i = 0; i < 10; i++) c.Ink(SKColors.White.Alpha(.5f), 2, 560 + i * 30, 314 + i % 2 * 3, 580 + i * 30, 315 + i % 2 * 3, 600 + i * 30, 314 + i % 2 * 3);
        for (int i = 0; i < 90; i++)
        {
            float x = i % 2 == 0 ? d.Next(130, 380) : d.Next(920, 1150), y = d.Next(300, 326), high = d.Next(40, 92);
            c.Ink(Mix(Rgb("8a9a64"), Rgb("c8b47c"), d.Next()), 2.6f, x, y, x + 3, y - high / 2, x + d.Next(-6, 16), y - high);
        }
        Finish(c, .34f);
    }
}
