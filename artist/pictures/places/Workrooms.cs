namespace Artist.Pictures;

/// The smithy and the hall, with floors and signs for other places, too.
public static class Workrooms
{
    internal static void Planks(SKCanvas c, Dice d, float y0, float y1, SKColor k, int n) { for (int i = 0; i < n; i++)
    {
        float x = i * W / (float)n, w = W / (float)n;
        var q = Mix(k.Shade(.3f), k.Light(.12f), d.Next());
        using var p = Poly(x, y0, x + w + 1, y0, x + w + 1, y1, x, y1);
        c.Fill(p, Fade(x, 0, x + w, 0, q.Light(.12f), q, q.Shade(.35f)));
        for (int j = 0; j < 5; j++)
        {
            float g = x + d.Next(4, w - 4);
            c.Ink(q.Shade(.7f).Alpha(.35f), 2, g, y0, g + d.Next(-3, 3), (y0 + y1) / 2, g + d.Next(-3, 3), y1);
        }
        c.Ink(Rgb("160c12").Alpha(.7f), 2.4f, x, y0, x, y1);
    } }

    internal static void Smithy(SKCanvas c, Dice d)
    {
        SKColor wood = Rgb("6a4634"), fire = Rgb("ff9a3c"), stone = Rgb("6f6a70");
        Planks(c, d, 0, 400, wood, 26); Rect(c, Fade(0, 390, 0, H, Rgb("7a6250"), Rgb("463440")), y0: 396);
        for (int r = 0; r < 7; r++)
        {
            float y = 398 + r * r * 5.4f, h = 9 + r * 9;
            for (int i = 0; i < 20 - r; i++)
            {
                float w = W / (19.5f - r), x = i * w - (r % 2) * w / 2;
                using var p = Shape(x + 3, y + 2, x + w - 3, y + 2, x + w - 2, y + h - 2, x + 2, y + h - 2);
                var k = Mix(Rgb("8a7462"), Rgb("5e4c4c"), d.Next());
                c.Fill(p, Fade(0, y, 0, y + h, k.Light(.15f), k.Shade(.2f)));
            }
        }
        for (int i = 0; i < 5; i++) Box(c, i * 318 - 14, 0, i * 318 + 14, 404, wood.Shade(.35f));
        Box(c, 0, 66, W, 92, wood.Shade(.25f));
        Box(c, 0, 0, W, 22, wood.Shade(.5f));
        // window with evening light
        Box(c, 86, 128, 254, 252, Rgb("3a2622"));
        using (var win = Poly(96, 138, 244, 138, 244, 242, 96, 242)) c.Fill(win, Fade(0, 138, 0, 242, Rgb("a8c8e8"), Rgb("ffe4b8")));
        for (int i = 0; i < 5; i++) Box(c, 92 + i * 37, 138, 97 + i * 37, 242, Rgb("4a3028"));
        Box(c, 96, 186, 244, 192, Rgb("4a3028"));
        // blades on the wall, tools below
        Box(c, 348, 116, 356, 272, wood.Light(.1f)); Box(c, 540, 116, 548, 272, wood.Light(.1f));
        for (int i = 0; i < 4; i++)
        {
            c.Save();
            c.Translate(382 + (i % 2) * 12, 142 + i * 34);
            c.RotateDegrees(3);
            c.Scale(.74f);
            Gear.Draw(c, "katana", Rgb(i % 2 == 0 ? "8a3030" : "30507a"), Rgb("f0e0c0"));
            c.Restore();
        }
        for (int i = 0; i < 5; i++) { float x = 664 + i * 27; c.Ink(wood.Light(.3f), 5, x, 112, x, 170); Box(c, x - 9, 160, x + 9, 176 + i % 2 * 5, Rgb("7c808c")); }
        // hearth
        using (var hood = Poly(880, 0, 1060, 0, 1140, 190, 800, 190)) c.Fill(hood, Fade(800, 0, 1140, 0, stone.Light(.25f), stone, stone.Shade(.6f)));
        Box(c, 790, 190, 1150, 210, stone.Light(.12f));
        Box(c, 806, 210, 1134, 404, stone.Shade(.5f));
        for (int r = 0; r < 9; r++) for (int i = 0; i < 8; i++)
        {
            float x = 806 + i * 41 + r % 2 * 18, y = 212 + r * 21.4f;
            if (x > 1120 || (x > 842 && x < 1066 && y > 226 && y < 366)) continue;
            using var b = Shape(x + 1, y + 1, x + 38, y + 1, x + 38, y + 19, x + 1, y + 19);
            var k = Mix(stone, Rgb("8a6a5e"), d.Next());
            c.Fill(b, Fade(x, y, x + 30, y + 20, k.Light(.2f), k.Shade(.3f)));
        }
        using (var mouth = Shape(860, 388, 860, 388, 860, 290, 900, 246, 970, 232, 1040, 246, 1080, 290, 1080, 388, 1080, 388))
        {
            c.Fill(mouth, Glow(970, 372, 150, Rgb("fff6c0"), Rgb("ffb040"), Rgb("c8401c"), Rgb("3a1014")));
            c.Inside(mouth, () =>
            {
                for (int i = 0; i < 34; i++)
                {
                    float x = d.Next(880, 1060), h = d.Next(34, 112) * (1 - MathF.Abs(x - 970) / 150);
                    using var f = Shape(x, 388 - h, x, 388 - h, x + 9, 388 - h * .5f, x + 12, 388, x - 12, 388, x - 7, 388 - h * .5f);
                    c.Fill(f, (i % 3 == 0 ? Rgb("fff4b0") : i % 3 == 1 ? Rgb("ffc04a") : Rgb("ff7a2a")).Alpha(.55f), 2.4f);
                }
                for (int i = 0; i < 60; i++) Dot(c, d.Next(864, 1076), d.Next(374, 392), d.Next(4, 10), Mix(Rgb("2c1216"), Rgb("ff8a30"), d.Next() * d.Next()));
            });
        }
        Shine(c, 970, 350, 430, fire, .6f);
        // anvil and a glowing blade
        using (var block = Shape(560, 520, 560, 520, 566, 440, 566, 440, 674, 440, 674, 440, 680, 520, 680, 520, 620, 530)) c.Fill(block, Fade(560, 0, 680, 0,
            wood.Light(.05f), wood.Light(.25f), Rgb("d88a50")));
        using (var anvil = Shape(512, 398, 512, 398, 700, 396, 700, 396, 700, 414, 700, 414, 664, 424, 652, 442, 652, 442, 588, 442, 588, 442, 578, 424, 540, 414))
        {
            c.Fill(anvil, Fade(512, 0, 700, 0, Rgb("4c5060"), Rgb("747a8c"), Rgb("f0a868")));
            c.Ink(Rgb("ffd8a0"), 2.4f, 516, 398, 610, 396.5f, 700, 396.5f);
        }
        c.Ink(Rgb("ff7a20").Alpha(.6f), 20, 548, 392, 640, 388, 760, 378);
        c.Ink(Rgb("ffd060"), 9, 552, 392, 640, 388, 756, 379);
        c.Ink(Rgb("fffbe0"), 4, 560, 391, 640, 388, 740, 380);
        Shine(c, 650, 386, 130, fire, .65f);
        for (int i = 0; i < 130; i++)
        {
            float a = d.Next(-3.1f, .1f), r = d.Next(10, 250) * d.Next(), x = 650 + MathF.Cos(a) * r, y = 384 + MathF.Sin(a) * r;
            c.Ink(Rgb("ffdc80").Alpha(d.Next(.5f, 1)), 2.2f, x, y, x + MathF.Cos(a) * 9, y + MathF.Sin(a) * 9);
        }
        for (int i = 0; i < 3; i++)
        {
            using var tub = Shape(214 + i * 4, 452, 214, 452, 330, 452, 330, 452, 320, 528, 320, 528, 224, 528, 224, 528);
            if (i == 0) c.Fill(tub, Fade(214, 0, 330, 0, wood.Shade(.2f), wood.Light(.2f), wood.Shade(.2f)));
        }
        using (var w = Oval(272, 452, 58, 11)) c.Fill(w, Fade(214, 0, 330, 0, Rgb("3a5a78"), Rgb("a8d0e8")));
        c.Ink(Rgb("4a3a3a"), 6, 218, 486, 272, 490, 326, 486);
        using (var ray = Poly(96, 138, 244, 138, 560, 576, 300, 576))
        {
            using var p = new SKPaint { BlendMode = SKBlendMode.Plus, Shader = Fade(170, 138, 430, 576, Rgb("ffe0b0").Alpha(.28f), Rgb("ffe0b0").Alpha(0)),
                MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12) };
            c.DrawPath(ray, p);
        }
        using (var p = new SKPaint { BlendMode = SKBlendMode.Multiply, Shader = Glow(900, 360, 900, Rgb("ffffff"), Rgb("e8c0b0"), Rgb("8a6a90")) }) c.DrawRect(0, 0,
            W, H, p);
        Finish(c, .5f);
    }

    internal static void Hall(SKCanvas c, Dice d)
    {
        SKColor night = Rgb("1c2250"), gold = Rgb("f2c868"), cyan = Rgb("7ad8ff");
        Rect(c, Fade(0, 0, 0, H, Rgb("141638"), Rgb("2a2f6c"), Rgb("3c3a80"))); Shine(c, 640, 250, 520, Rgb("6a7aff"), .5f);
        // round window with the moon behind
        Dot(c, 640, 214, 172, Rgb("2a1f3c"));
        Dot(c, 640, 214, 160, gold.Shade(.4f));
        Dot(c, 640, 214, 154, Rgb("10143a"));
        using (var w = Oval(640, 214, 150, 150))
        {
            c.Fill(w, Fade(0, 64, 0, 364, Rgb("27306e"), Rgb("5a64b8"), Rgb("c8a8d8")));
            c.Inside(w, () =>
            {
                for (int i = 0; i < 70; i++) Dot(c, d.Next(490, 790), d.Next(64, 320), d.Next(.6f, 1.9f), SKColors.White.Alpha(d.Next(.3f, 1)));
                Shine(c, 640, 190, 150, Rgb("e8ecff"), .7f);
                Dot(c, 640, 190, 62, Rgb("f6f4ff"));
                Dot(c, 622, 178, 12, Rgb("dcdcf4"));
                Dot(c, 658, 208, 17, Rgb("dfdff6"));
                Dot(c, 650, 166, 7, Rgb("dcdcf4"));
                Ridge(c, d, 372, 110, 70, Rgb("3a3c7c"), Rgb("8a7ab8"));
            });
        }
        using (var bars = Oval(640, 214, 150, 150)) c.Inside(bars, () =>
        {
            for (int i = -1; i <= 1; i += 2) { Box(c, 640 + i * 96 - 3, 60, 640 + i * 96 + 3, 370, Rgb("2a1f3c")); }
            Box(c, 480, 300, 800, 306, Rgb("2a1f3c"));
        });
        // floor and pillars
        Rect(c, Fade(0, 366, 0, H, Rgb("3a3c86"), Rgb("1a1a48")), y0: 366);
        for (int i = -16; i <= 16; i++) c.Ink(Rgb("8c94e8").Alpha(.2f), 2, 640 + i * 34, 366, 640 + i * 150, H);
        for (int i = 0; i < 8; i++) { float y = 368 + i * i * 4.2f; c.Ink(Rgb("8c94e8").Alpha(.16f), 2, 0, y, 640, y, W, y); }
        for (int i = 0; i < 4; i++) foreach (int s in new[] { -1, 1 })
        {
            float k = 1 + i * .36f, x = 640 + s * (224 + i * 112 + i * i * 10), foot = 378 + i * 30 + i * i * 5;
            var red = Mix(Rgb("b03a44"), night, .38f - i * .09f);
            Box(c, x - 15 * k, 0, x + 15 * k, foot, red);
            Box(c, x - 19 * k, foot - 13 * k, x + 19 * k, foot, Mix(gold, night, .3f));
            Box(c, x - 17 * k, 70 - i * 16, x + 17 * k, 80 - i * 16, Mix(gold, night, .25f));
            float lx = x - s * 44 * k, ly = 120 - i * 12;
            c.Ink(Rgb("100c20"), 1.6f, lx, 0, lx, ly);
            using var lamp = Shape(lx, ly, lx + 13 * k, ly + 7 * k, lx + 14 * k, ly + 20 * k, lx + 11 * k, ly + 33 * k, lx, ly + 38 * k, lx - 11 * k, ly + 33 * k,
                lx - 14 * k, ly + 20 * k, lx - 13 * k, ly + 7 * k);
            c.Fill(lamp, Glow(lx, ly + 20 * k, 22 * k, Rgb("fffae0"), Rgb("ffcf78"), Rgb("d87a40")));
            Shine(c, lx, ly + 19 * k, 90 * k, Rgb("ffb860"), .45f);
        }
        // the circle on the floor
        c.Save(); c.Translate(640, 470); c.Scale(1, .27f); Circle(c, 330, cyan, gold); c.Restore();
        using (var beam = Poly(520, 470, 760, 470, 716, 0, 564, 0))
        {
            using var p = new SKPaint { BlendMode = SKBlendMode.Plus, Shader = Fade(0, 470, 0, 0, cyan.Alpha(.42f), cyan.Alpha(.12f), cyan.Alpha(0)),
                MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 24) };
            c.DrawPath(beam, p);
        }
        Shine(c, 640, 466, 330, cyan, .38f);
        for (int i = 0; i < 120; i++)
        {
            float x = 640 + d.Next(-300, 300) * d.Next(), y = d.Next(40, 500);
            Dot(c, x, y, d.Next(.8f, 2.8f), (i % 3 == 0 ? gold : cyan).Light(.6f).Alpha(d.Next(.4f, 1)));
        }
        for (int i = 0; i < 10; i++)
        {
            float a = i * .628f, x = 640 + MathF.Cos(a) * 250, y = 330 + MathF.Sin(a) * 62;
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(d.Next(-14, 14));
            float s = .8f + MathF.Sin(a) * .25f;
            c.Scale(s);
            using var paper = Poly(-9, -23, 9, -23, 9, 23, -9, 23);
            c.Fill(paper, Fade(-9, 0, 9, 0, Rgb("fffdf0"), Rgb("e8dcc8")));
            Sign(c, new Dice(i + 3), 0, 0, 7, Rgb("c23a3a"), 2);
            c.Restore();
        }
        Finish(c, .55f);
    }
    /// A ring of light with signs, for floors and effects.
    public static void Circle(SKCanvas c, float r, SKColor k, SKColor second)
    {
        void Ring(float q, SKColor col, float w) { using var o = Oval(0, 0, q, q); c.Stroke(o, col.Alpha(.4f), w * 4, w * 2); c.Stroke(o, col.Light(.5f), w); }
        Ring(r, k, 4); Ring(r * .94f, k, 1.6f); Ring(r * .72f, second, 3); Ring(r * .68f, k, 1.4f); Ring(r * .3f, second, 3);
        for (int i = 0; i < 2; i++)
        {
            var p = new float[6];
            for (int j = 0; j < 3; j++) { float a = j * 2.0944f + i * 1.0472f - 1.5708f; p[2 * j] = MathF.Cos(a) * r * .7f; p[2 * j + 1] = MathF.Sin(a) * r * .7f; }
            using var t = Poly(p);
            c.Stroke(t, k.Alpha(.4f), 10, 5);
            c.Stroke(t, k.Light(.5f), 2.4f);
        }
        for (int i = 0; i < 18; i++)
        {
            c.Save();
            c.RotateDegrees(i * 20);
            Sign(c, new Dice(i + 1), 0, -r * .83f, r * .055f, second.Light(.4f), r * .011f);
            c.Restore();
        }
    }
    /// A small invented written sign.
    public static void Sign(SKCanvas c, Dice d, float x, float y, float s, SKColor k, float w)
    {
        int n = 3 + d.Pick(2);
        for (int i = 0; i < n; i++)
        {
            float v = y - s + i * 2 * s / (n - 1);
            c.Ink(k, w * 1.3f, x - s * d.Next(.4f, 1), v, x, v + d.Next(-.1f, .1f) * s, x + s * d.Next(.4f, 1), v);
        }
        float u = x + d.Next(-.3f, .3f) * s;
        c.Ink(k, w * 1.5f, u, y - s * 1.2f, u + d.Next(-.1f, .1f) * s, y, u, y + s * 1.2f);
        if (d.Pick(2) == 0) c.Ink(k, w * 1.3f, u, y, u + s, y + s * 1.1f);
        else c.Ink(k, w * 1.3f, u, y, u - s, y + s * 1.1f);
    }
}
