namespace Artist.Pictures;

/// The backgrounds themselves, painted from far to near.
public static class Countryside
{
    internal static void Garden(SKCanvas c, Dice d, bool dusk)
    {
        SKColor air = Rgb(dusk ? "f0a888" : "e4eef2"), pink = Rgb(dusk ? "d87898" : "f4a8bc"), glint = Rgb(dusk ? "ffd0c0" : "fff2f4"),
            bark = Rgb(dusk ? "4a2c3a" : "6a4a44"), grass = Rgb(dusk ? "4f7060" : "8fb85e");
        if (dusk) Sky(c, Rgb("3a3a78"), Rgb("8a5a94"), Rgb("f08a70"), Rgb("ffd0a0")); else Sky(c, Rgb("6fb0e0"), Rgb("b4dcf0"), Rgb("f6f0e6"));
        if (dusk)
        {
            for (int i = 0; i < 90; i++) Dot(c, d.Next(0, W), d.Next(0, 170), d.Next(.5f, 1.5f), SKColors.White.Alpha(d.Next(.2f, .9f)));
            Shine(c, 980, 236, 330, Rgb("ffb070"), .7f);
            Dot(c, 980, 236, 34, Rgb("fff0d0"));
        }
        Clouds(c, d, 8, 60, 210, Rgb(dusk ? "ffb498" : "ffffff"), Rgb(dusk ? "a8688c" : "c4d8e8"));
        Ridge(c, d, 336, 236, 150, Rgb(dusk ? "7a5a8e" : "86a6c8"), air, dusk ? 0 : .24f); Mist(c, d, 318, 34, air, .5f);
        Ridge(c, d, 352, 112, 90, Rgb(dusk ? "5a4870" : "7fa58e"), Mix(air, grass, .3f)); Mist(c, d, 344, 20, air, .4f);
        void Row(SKCanvas k)
        {
            var r = new Dice(5);
            for (int i = 0; i < 15; i++) Cherry(k, r, i * 92 + r.Next(-26, 26), 372, r.Next(.32f, .48f), Mix(pink, air, .28f), Mix(glint, air, .2f), Mix(bark, air,
                .3f));
        }
        Row(c); Hedge(c, d, 366, .62f, Mix(grass, air, .18f).Shade(.3f), 90);
        Ground(c, d, 362, grass, Mix(grass, air, .2f)); Grass(c, d, 380, 590, 90, grass);
        Pavilion(c, 900, 402, 1.22f, dusk);
        // pond with the sky in it, and the way to the steps
        using (var pond = Shape(60, 452, 190, 420, 380, 412, 560, 424, 640, 452, 560, 486, 380, 500, 170, 490))
        {
            c.Stroke(pond, Rgb(dusk ? "4a4450" : "a8a292"), 13);
            c.Stroke(pond, Rgb(dusk ? "6a6068" : "cac4b2"), 6);
            c.Fill(pond, Fade(0, 412, 0, 500, dusk ? Rgb("f09a7c") : Rgb("d8ecf0"), dusk ? Rgb("80588c") : Rgb("86bcd4"), dusk ? Rgb("3e3c70") : Rgb("5a98ba")));
c.Inside(pond, () =>
            {
                c.Save();
                c.Translate(0, 778);
                c.Scale(1, -1);
                using (var mirror = new SKPaint { Color = SKColors.White.Alpha(.55f), ImageFilter = SKImageFilter.CreateBlur(2.4f, .6f) })
                {
                    c.SaveLayer(mirror);
                    Row(c);
                    c.Restore();
                }
                c.Restore();
                for (int i = 0; i < 34; i++)
                {
                    float x = d.Next(70, 640), y = d.Next(430, 496), w = d.Next(14, 70);
                    c.Ink(SKColors.White.Alpha(.32f), 1.8f, x, y, x + w / 2, y + 1, x + w, y);
                }
                for (int i = 0; i < 90; i++)
                {
                    float y = d.Next(418, 498);
                    using var p = new SKPaint { Color = pink.Light(.45f).Alpha(.85f), IsAntialias = true };
                    c.DrawOval(d.Next(70, 640), y, 2.6f, 1.2f, p);
                }
            });
            for (int i = 0; i < 46; i++)
            {
                using var m = new SKPathMeasure(pond);
                var p = m.GetPosition(m.Length * (i + d.Next(-.3f, .3f)) / 46);
                float s = (p.Y - 340) / 120 * d.Next(.7f, 1.3f);
                using var stone = Shape(p.X - 13 * s, p.Y + 3 * s, p.X - 8 * s, p.Y - 6 * s, p.X + 6 * s, p.Y - 7 * s, p.X + 13 * s, p.Y + 2 * s, p.X + 4 * s,
                    p.Y + 6 * s);
                var k = Rgb(dusk ? "7a6e78" : "b4aea0");
                c.Fill(stone, Fade(p.X - 9 * s, p.Y - 7 * s, p.X + 9 * s, p.Y + 6 * s, k.Light(.5f), k, k.Shade(.8f)));
            }
        }
        using (var way = Shape(872, 404, 872, 404, 928, 404, 928, 404, 944, 450, 1010, 520, 1130, 590, 1130, 590, 760, 590, 760, 590, 850, 510, 872, 450))
        {
            c.Fill(way, Fade(0, 404, 0, H, Rgb(dusk ? "a88a88" : "ece2cc"), Rgb(dusk ? "6a5868" : "cdbf9f")));
            c.Inside(way, () => { for (int i = 0; i < 54; i++)
            {
                float t = i / 54f, y = 408 + t * t * 172, s = .3f + t * 1.5f;
                using var st = Oval(902 + d.Next(-1, 1) * (26 + t * 130), y, 17 * s, 6 * s);
                c.Fill(st, Fade(0, y - 6 * s, 0, y + 6 * s, Rgb(dusk ? "b89c98" : "f8f2e2"), Rgb(dusk ? "7a6874" : "b8aa8e")));
            } });
        }
        Lantern(c, 742, 452, .95f, dusk); Lantern(c, 1076, 462, 1.05f, dusk);
        Cherry(c, d, 1222, 500, 1.2f, pink, glint, bark, grass); Cherry(c, d, 40, 512, 1.34f, pink, glint, bark, grass);
        for (int i = 0; i < 260; i++) { float y = 380 + MathF.Sqrt(d.Next()) * 196; Dot(c, d.Next(0, W), y, (y - 300) / 90, pink.Light(.35f).Alpha(.7f)); }
        Petals(c, d, 70, pink.Light(.35f));
        if (dusk) Rect(c, Fade(0, 0, 0, H, Rgb("ff9868").Alpha(.06f), Rgb("402a68").Alpha(.34f))); else { Rays(c, 1060, -80, Rgb("fff4d0"), .16f); }
        Finish(c);
    }
    internal static void Rays(SKCanvas c, float x, float y, SKColor k, float a) { for (int i = 0; i < 7; i++)
    {
        float t = 1.75f + i * .16f;
        using var p = Poly(x, y, x + MathF.Cos(t) * 1300, y + MathF.Sin(t) * 1300, x + MathF.Cos(t + .07f + i % 3 * .02f) * 1300, y + MathF.Sin(t + .07f) * 1300);
        using var q = new SKPaint { BlendMode = SKBlendMode.Plus, Shader = Glow(x, y, 900, k.Alpha(a), k.Alpha(a * .6f), k.Alpha(0)),
            MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9) };
        c.DrawPath(p, q);
    } }

    internal static void Rock(SKCanvas c, Dice d, float x, float y, float s, SKColor k)
    {
        using var p = Poly(x - 40 * s, y, x - 34 * s, y - 22 * s, x - 16 * s, y - 38 * s, x + 8 * s, y - 42 * s, x + 30 * s, y - 26 * s, x + 42 * s, y);
        c.Fill(p, Fade(x - 30 * s, y - 40 * s, x + 30 * s, y, k.Light(.45f), k, k.Shade(.7f)));
        c.Inside(p, () =>
        {
            using var a = Poly(x - 16 * s, y - 38 * s, x + 8 * s, y - 42 * s, x + 2 * s, y - 22 * s, x - 22 * s, y - 16 * s);
            c.Fill(a, k.Light(.6f).Alpha(.55f));
            using var b = Poly(x + 8 * s, y - 42 * s, x + 30 * s, y - 26 * s, x + 42 * s, y, x + 12 * s, y, x + 2 * s, y - 22 * s);
            c.Fill(b, k.Shade(.8f).Alpha(.45f));
        });
        for (int i = 0; i < 9; i++) Dot(c, x + d.Next(-38, 38) * s, y - d.Next(0, 4) * s, d.Next(3, 8) * s, Rgb("6f8f4a").Alpha(.8f));
    }

    internal static void Road(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("f6e8d6"), green = Rgb("7f9f52"), pine = Rgb("3f6a52"), bark = Rgb("6a4a3c"), earth = Rgb("cdb28c");
        Sky(c, Rgb("7db4d8"), Rgb("c8e0e6"), Rgb("fbeeda")); Shine(c, 210, 60, 420, Rgb("ffe6b0"), .3f); Clouds(c, d, 7, 50, 180, Rgb("ffffff"), Rgb("d4dce4"));
        Ridge(c, d, 330, 270, 170, Rgb("9ab4cc"), air, .3f);
        Mist(c, d, 306, 36, air, .55f);
        Ridge(c, d, 350, 190, 130, Rgb("7f9fae"), air);
        Mist(c, d, 336, 30, air, .55f);
        Ridge(c, d, 376, 130, 96, Rgb("6f9482"), Mix(air, green, .3f));
        Mist(c, d, 366, 26, air, .45f);
        for (int i = 0; i < 22; i++) Pine(c, d, i * 62 + d.Next(-20, 20), 392 + d.Next(-6, 8), d.Next(.26f, .4f), Mix(pine, air, .42f), Mix(bark, air, .4f));
        Mist(c, d, 388, 16, air, .4f);
        Ground(c, d, 384, green, Mix(green, air, .35f));
        // the way winds up to the gate
        using (var way = Shape(700, 386, 700, 386, 732, 386, 732, 386, 752, 406, 812, 426, 828, 448, 800, 484, 812, 530, 900, 600, 900, 600, 400, 600, 400, 600, 560,
            530, 640, 480, 716, 452, 744, 438, 716, 410))
        {
            c.Stroke(way, green.Shade(.5f).Alpha(.6f), 5, 2);
            c.Fill(way, Fade(0, 384, 0, H, Mix(earth, air, .4f), earth, earth.Shade(.25f)));
            c.Inside(way, () => { for (int i = 0; i < 150; i++)
            {
                float t = MathF.Sqrt(d.Next()), y = 390 + t * 190;
                using var p = new SKPaint { IsAntialias = true, Color = (i % 2 == 0 ? earth.Light(.5f) : earth.Shade(.5f)).Alpha(.4f) };
                c.DrawOval(d.Next(380, 860), y, 3 + t * 26, 1 + t * 4, p);
            } });
        }
        Gate(c, 716, 390, .92f, Rgb("c2503c")); Lantern(c, 652, 404, .5f, false); Lantern(c, 782, 404, .5f, false);
        Rock(c, d, 930, 440, .8f, Rgb("9a9a94"));
        Rock(c, d, 470, 452, .9f, Rgb("a09c92"));
        Rock(c, d, 884, 506, 1.4f, Rgb("94948e"));
        Rock(c, d, 300, 520, 1.2f, Rgb("9a968c"));
        Grass(c, d, 402, 590, 150, green);
        Pine(c, d, 1010, 462, 1.3f, pine, bark);
        Pine(c, d, 352, 468, 1.1f, pine, bark);
        Pine(c, d, 1178, 540, 2.1f, pine.Shade(.15f), bark);
        Pine(c, d, 108, 560, 2.3f, pine.Shade(.15f), bark);
        Grass(c, d, 540, 600, 60, green.Shade(.2f)); Rays(c, 120, -120, Rgb("ffe8c0"), .13f); Finish(c, .38f);
    }
    /// Two posts and two beams, the upper one curved.
    internal static void Gate(SKCanvas c, float x, float y, float s, SKColor k)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(s);
        foreach (int q in new[] { -1, 1 }) { Box(c, q * 52 - 6, -130, q * 52 + 6, 0, k); Box(c, q * 52 - 9, -10, q * 52 + 9, 2, Rgb("4a4450")); }
        Box(c, -66, -108, 66, -98, k);
        using var top = Shape(-84, -142, -84, -142, -40, -134, 0, -132, 40, -134, 84, -142, 84, -142, 78, -124, 78, -124, 0, -118, -78, -124, -78, -124);
        c.Fill(top, Fade(0, -142, 0, -118, k.Light(.2f), k.Shade(.3f)));
        using var cap = Shape(-88, -150, -88, -150, -40, -140, 0, -138, 40, -140, 88, -150, 88, -150, 84, -140, 84, -140, 0, -130, -84, -140, -84, -140);
        c.Fill(cap, Rgb("3e3a48"));
        Box(c, -8, -122, 8, -96, k.Shade(.2f));
        c.Restore();
    }

    internal static void Field(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("f2c69a"), earth = Rgb("b99a6c"), grass = Rgb("8d9a55");
        Sky(c, Rgb("56709c"), Rgb("a99ab0"), Rgb("f4c08c"), Rgb("ffe2b0"));
        Shine(c, 300, 190, 420, Rgb("ffc880"), .6f);
        Clouds(c, d, 14, 30, 150, Rgb("ffe0bc"), Rgb("8a7890"), 1.25f);
        Ridge(c, d, 214, 120, 120, Rgb("8c86a4"), air, .2f);
        Mist(c, d, 206, 18, air, .6f);
        Ridge(c, d, 224, 62, 80, Rgb("7c8474"), Mix(air, grass, .4f));
        Hedge(c, d, 218, .42f, Rgb("6f7f50"), 120);
        Ground(c, d, 212, Mix(earth, grass, .45f), Mix(air, grass, .5f));
        for (int i = 0; i < 46; i++)
        {
            float t = d.Next();
            using var p = new SKPaint { Color = earth.Light(.2f).Alpha(.32f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3 + t * 12) };
            c.DrawOval(640 + d.Next(-520, 520) * (.5f + t * .6f), 240 + t * t * 320, 70 + t * 210, 4 + t * 17, p);
        }
        for (int i = 0; i < 7; i++) foreach (int s in new[] { -1, 1 }) Banner(c, d, 640 + s * (250 + i * 74 + d.Next(-18, 18)), 226 + i * i * 1.5f, .36f + i * .07f,
            s < 0 ? Rgb("39507c") : Rgb("b23c34"));
        for (int i = 0; i < 260; i++)
        {
            float t = MathF.Sqrt(d.Next()), y = 226 + t * 350;
            using var p = new SKPaint { IsAntialias = true, Color = (i % 2 == 0 ? earth.Shade(.6f) : earth.Light(.6f)).Alpha(.5f) };
            c.DrawOval(d.Next(0, W), y, .8f + t * 4, .4f + t * 1.6f, p);
        }
        var side = new Dice(9);
        for (int i = 0; i < 130; i++)
        {
            float t = MathF.Sqrt(side.Next()), y = 230 + t * 360, x = 640 + (side.Next() < .5f ? -1 : 1) * (270 + side.Next(0, 390) + t * 60), z = .25f + t * 1.3f;
            for (int j = 0; j < 5; j++) c.Ink(Mix(grass.Shade(.45f), grass.Light(.4f), side.Next()).Alpha(.85f), 2.4f * z, x + j * 3 * z, y,
                x + (j * 3 + side.Next(-8, 8)) * z, y - side.Next(9, 20) * z);
        }
        foreach (var (x, y, z) in new[] { (130f, 318f, .55f), (1146f, 330f, .6f), (44f, 448f, 1.05f), (1236f, 478f, 1.2f) }) Rock(c, side, x, y, z, Rgb("a8988a"));
        // blades left standing in the ground
        foreach (var (x, y, z, a) in new[] { (214f, 300f, .20f, 74f), (1052f, 296f, .20f, 104f), (96f, 400f, .34f, 82f), (1180f, 408f, .34f, 100f) })
        {
            c.Save();
            c.Translate(x, y - 40 * z);
            c.RotateDegrees(a);
            c.Scale(z);
            c.ClipRect(new(-60, -60, 120, 60));
            Gear.Draw(c, "katana", Rgb("39507c"), Rgb("f0e0c0"));
            c.Restore();
        }
        Rays(c, 160, -160, Rgb("ffd090"), .1f); Finish(c, .42f);
    }
    internal static void Banner(SKCanvas c, Dice d, float x, float y, float s, SKColor k)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(d.Next(-5, 5));
        c.Scale(s);
        c.Ink(Rgb("4a3430"), 4, 0, 4, 0, -90, 0, -172);
        using var cloth = Shape(2, -168, 2, -168, 40, -166, 40, -166, 46, -120, 37, -80, 44, -42, 44, -42, 24, -48, 4, -40, 4, -40);
        c.Fill(cloth, Fade(0, 0, 44, 0, k.Light(.2f), k, k.Shade(.5f)));
        using var m = Oval(22, -124, 11, 11);
        c.Stroke(m, Rgb("f6ead0"), 4);
        using var n = Poly(12, -90, 33, -90, 33, -84, 12, -84);
        c.Fill(n, Rgb("f6ead0"));
        using var o = Poly(12, -76, 33, -76, 33, -70, 12, -70);
        c.Fill(o, Rgb("f6ead0"));
        c.Restore();
    }

    internal static void Title(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("ffd8c0"), pink = Rgb("f4a4b8");
        Sky(c, Rgb("34407c"), Rgb("7a6aa8"), Rgb("f0a09a"), Rgb("ffe0b8"));
        for (int i = 0; i < 80; i++) Dot(c, d.Next(0, W), d.Next(0, 140), d.Next(.5f, 1.5f), SKColors.White.Alpha(d.Next(.2f, .8f)));
        Shine(c, 640, 240, 470, Rgb("ffd8a0"), .75f);
        Dot(c, 640, 232, 176, Rgb("fff2dc"));
        Dot(c, 640, 232, 176, Rgb("ffc8a0").Alpha(.25f), 12);
        Clouds(c, d, 12, 110, 290, Rgb("ffe8dc"), Rgb("b888a8"), 1.2f);
        Ridge(c, d, 400, 220, 160, Rgb("8f80b4"), air, .2f);
        Mist(c, d, 380, 34, air, .6f);
        Ridge(c, d, 440, 150, 110, Rgb("6a6498"), air);
        Mist(c, d, 424, 30, air, .55f);
        foreach (var (x, y, s) in new[] { (1006f, 424f, .78f), (930f, 436f, .5f), (1078f, 438f, .52f), (262f, 436f, .5f) })
        {
            c.Save();
            c.Translate(x, y);
            c.Scale(s);
            for (int i = 0; i < 3; i++)
            {
                Box(c, -46 + i * 9, -54 - i * 52, 46 - i * 9, -i * 52, Mix(Rgb("f4e8e4"), Rgb("9080b0"), .42f));
                for (int j = -2; j <= 2; j++) Box(c, j * (16 - i * 3) - 3, -40 - i * 52, j * (16 - i * 3) + 3, -22 - i * 52, Rgb("ffe0a0"));
                Roof(c, 0, -50 - i * 52, 78 - i * 16, 27, Rgb("4c4a78"));
            }
            c.Restore();
        }
        Mist(c, d, 440, 26, air, .5f);
        Ridge(c, d, 560, 140, 90, Rgb("4a4a7c"), Rgb("8a6a9c"));
        Rect(c, Fade(0, 530, 0, H, Rgb("8a6a9c").Alpha(0), Rgb("8a6a9c")), y0: 530);
        for (int i = 0; i < 18; i++) Cherry(c, d, i * 76, 540 + d.Next(-10, 14), d.Next(.42f, .62f), Mix(pink, Rgb("8a6aa8"), .22f), Rgb("ffe8ec"), Rgb("4a3450"));
        Mist(c, d, 556, 50, Rgb("f4c8d0"), .6f, 18);
        foreach (int s in new[] { -1, 1 }) { c.Save(); if (s > 0) { c.Translate(W, 0); c.Scale(-1, 1); } Bough(c, new Dice(s + 4), pink); c.Restore(); }
        Petals(c, d, 80, pink.Light(.4f)); Finish(c, .4f);
        c.Save(); c.Translate(640, 262); Lettering(c, "Tarnesk", 196); c.Restore();
    }
    /// A flowering branch reaching in from the upper left corner.
    static void Bough(SKCanvas c, Dice d, SKColor pink)
    {
        SKColor bark = Rgb("4a2f3c");
        using var main = Curve(-20, 40, 90, 62, 190, 50, 300, 92, 380, 96);
        c.Ink(main, bark, 24, 1, 0, .01f);
        c.Save();
        c.Translate(0, -4);
        c.Ink(main, bark.Light(.35f).Alpha(.6f), 5, 1, 0, .01f);
        c.Restore();
        (float x, float y, float u, float v)[] twigs = [(90, 62, 130, 130), (190, 52, 250, 20), (240, 70, 270, 150), (130, 58, 170, 8), (40, 52, 50, 140), (300, 92,
            350, 140)];
        foreach (var t in twigs) { using var p = Curve(t.x, t.y, (t.x + t.u) / 2 + 8, (t.y + t.v) / 2, t.u, t.v); c.Ink(p, bark, 9, 1, .1f, .01f); }
        for (int i = 0; i < 74; i++)
        {
            var t = twigs[i % 6];
            float q = d.Next(.1f, 1.1f), x = t.x + (t.u - t.x) * q + d.Next(-24, 24), y = t.y + (t.v - t.y) * q + d.Next(-20, 20), s = d.Next(8, 17);
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(d.Next(0, 72));
            c.Scale(1, d.Next(.65f, 1));
            for (int j = 0; j < 5; j++)
            {
                c.RotateDegrees(72);
                using var p = Shape(0, 0, 0, 0, s * .5f, -s * .4f, s * .3f, -s, 0, -s * .82f, 0, -s * .82f, -s * .3f, -s, -s * .5f, -s * .4f);
                c.Fill(p, Fade(0, 0, 0, -s, pink.Shade(.25f), pink.Light(.35f), Rgb("fff4f6")));
            }
            Dot(c, 0, 0, s * .16f, Rgb("d8505c"));
            for (int j = 0; j < 6; j++)
            {
                float a = j * 1.05f;
                c.Ink(Rgb("e87a80"), 1, 0, 0, MathF.Cos(a) * s * .42f, MathF.Sin(a) * s * .42f);
                Dot(c, MathF.Cos(a) * s * .42f, MathF.Sin(a) * s * .42f, 1.2f, Rgb("ffd060"));
            }
            c.Restore();
        }
    }
}
