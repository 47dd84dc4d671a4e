namespace Artist.Pictures;

/// Where one buys, and where one reads what there is to do. The keeper stands on the left; the goods on the right lie in even light, so that a list can cover them.
public static class Stalls
{
    internal static void Goods(SKCanvas c, string name, float x, float foot, float size)
    {
        c.Save();
        c.Translate(x, foot - size * .42f);
        c.Scale(size / 100);
        Icons.Find(name)(c);
        c.Restore();
    }

    /// A paper lamp that hangs or stands, and the light around it.
    internal static void Lamp(SKCanvas c, float x, float y, float s, SKColor paper, string? sign = null, float glow = .6f)
    {
        Shine(c, x, y, 130 * s, paper, glow);
        c.Ink(Rgb("2c1a24"), 2 * s, x, y - 70 * s, x, y - 36 * s);
        using var body = Shape(x - 12 * s, y - 34 * s, x - 12 * s, y - 34 * s, x + 12 * s, y - 34 * s, x + 12 * s, y - 34 * s, x + 27 * s, y - 16 * s, x + 28 * s, y + 8 * s, x + 12 * s,
            y + 34 * s, x + 12 * s, y + 34 * s, x - 12 * s, y + 34 * s, x - 12 * s, y + 34 * s, x - 28 * s, y + 8 * s, x - 27 * s, y - 16 * s);
        c.Fill(body, Glow(x, y, 40 * s, Rgb("fffbe0"), paper.Light(.3f), paper.Shade(.2f)));
        for (int i = -3; i < 4; i++) c.Ink(paper.Shade(.8f).Alpha(.45f), 1.6f * s, x - 26 * s, y + i * 9 * s, x, y + i * 9 * s + 4 * s, x + 26 * s, y + i * 9 * s);
        foreach (int q in new[] { -1, 1 }) Box(c, x - 14 * s, y + q * 35 * s - 4 * s, x + 14 * s, y + q * 35 * s + 4 * s, Rgb("3a2028"));
        if (sign != null) Letter(c, sign, x, y, 26 * s, Rgb("6a2028"));
    }
    static void Letter(SKCanvas c, string text, float x, float y, float size, SKColor k)
    {
        using var letter = Writing.Outline(text, size);
        c.Save(); c.Translate(x, y); c.Fill(letter, k); c.Restore();
    }

    /// Short curtains over a door, with a sign on each.
    internal static void Curtain(SKCanvas c, float x0, float x1, float y0, float y1, SKColor k, string signs)
    {
        float wide = (x1 - x0) / signs.Length;
        for (int i = 0; i < signs.Length; i++)
        {
            float x = x0 + i * wide;
            using var cloth = Shape(x + 1, y0, x + 1, y0, x + wide - 1, y0, x + wide - 1, y0, x + wide - 3, (y0 + y1) / 2, x + wide + 1, y1, x + wide + 1, y1, x + wide / 2, y1 + 5, x - 1, y1,
                x - 1, y1, x + 3, (y0 + y1) / 2);
            c.Fill(cloth, Fade(x, y0, x + wide, y1, k.Light(.22f), k, k.Shade(.4f)));
            for (int j = 1; j < 4; j++) c.Ink(k.Shade(.7f).Alpha(.3f), 5, x + j * wide / 4, y0, x + j * wide / 4 + 2, (y0 + y1) / 2, x + j * wide / 4 - 2, y1);
            Letter(c, signs[i..(i + 1)], x + wide / 2, (y0 + y1) / 2 + 4, MathF.Min(wide * .6f, 54), Rgb("fff6e0"));
        }
        Box(c, x0 - 14, y0 - 7, x1 + 14, y0 + 1, Rgb("7a4a34"));
    }

    internal static void Shop(SKCanvas c, Dice d)
    {
        SKColor wood = Rgb("a8714a"), dark = Rgb("6a3f30");
        Planks(c, d, 0, 430, Rgb("c8945c"), 22);
        Rect(c, Fade(0, 0, 0, 430, Rgb("3a1c20").Alpha(.5f), Rgb("ffe0a0").Alpha(.12f)), y1: 430);
        // Shelves full of things, from floor to roof.
        string[] goods = ["potion", "scroll", "herb", "tea", "book", "bell", "candy", "mirror", "charm", "dumplings", "ingot", "seed", "cloth", "lantern", "feather", "thread"];
        Box(c, 508, 78, 1240, 424, dark.Shade(.5f));
        for (int row = 0; row < 4; row++)
        {
            float foot = 152 + row * 86;
            Area(c, 518, foot - 74, 1230, foot, Fade(0, foot - 74, 0, foot, Rgb("4a2a28"), Rgb("8a5a40")));
            for (int i = 0; i < 12; i++)
            {
                float x = 548 + i * 59 + d.Next(-5, 5);
                using (var shade = Oval(x + 5, foot - 1, 22, 4)) c.Fill(shade, Rgb("1c0c14").Alpha(.5f), 3);
                Goods(c, goods[(i * 5 + row * 7) % goods.Length], x, foot, d.Next(44, 58));
            }
            Box(c, 508, foot, 1240, foot + 9, wood.Light(.1f));
        }
        foreach (float x in new[] { 504f, 746, 988, 1230 }) Box(c, x, 74, x + 12, 428, wood);
        Area(c, 508, 74, 1240, 430, Rgb("5a3030").Alpha(.34f));
        // The door behind the keeper stands open to a sunny street.
        Box(c, 112, 60, 452, 430, dark);
        Area(c, 126, 74, 438, 430, Fade(0, 74, 0, 430, Rgb("8ecbea"), Rgb("dff0ec"), Rgb("fff0c8"), Rgb("e8cf98")));
        using (var view = Poly(126, 74, 438, 74, 438, 430, 126, 430)) c.Inside(view, () =>
        {
            Hill(c, 330, 250, 1.5f, Rgb("86b0d4"), Rgb("c8dcb8"));
            Area(c, 126, 296, 438, 430, Fade(0, 296, 0, 430, Rgb("c4d890"), Rgb("f0dca8"), Rgb("dcbc84")));
            for (int i = 0; i < 5; i++) { c.Save(); c.Translate(166 + i * 62, 318 + i % 2 * 14); c.Scale(1.25f); Cottage(c, Towns["town"].Roofs[i % 4], i % 2 == 0, Towns["town"]); c.Restore(); }
            Cherry(c, d, 168, 400, .66f, Rgb("f4a8bc"), Rgb("fff2f4"), Rgb("6a4a44"));
            Shine(c, 282, 170, 190, Rgb("fff0c0"), .22f);
        });
        Curtain(c, 126, 438, 74, 148, Rgb("2f5aa0"), "よろず屋");
        // The counter, with scales of gold, a cat that brings luck, and sweets.
        Rect(c, Fade(0, 426, 0, H, Rgb("d89c60"), Rgb("9a5c3c"), Rgb("5c3030")), y0: 430);
        Area(c, 0, 424, W, 446, Fade(0, 424, 0, 446, Rgb("ffe0a4"), Rgb("d0905a")));
        for (int i = 0; i < 9; i++)
        {
            Area(c, 20 + i * 142, 464, 146 + i * 142, H, Fade(0, 464, 0, H, Rgb("b47448"), Rgb("6a3a30")));
            using var panel = Poly(32 + i * 142, 476, 134 + i * 142, 476, 134 + i * 142, 566, 32 + i * 142, 566);
            c.Stroke(panel, Rgb("5a2c28").Alpha(.6f), 3);
        }
        foreach (var (name, x, s) in new[] { ("dumplings", 60f, 84f), ("tea", 470f, 78f), ("book", 548f, 74f) }) Goods(c, name, x, 438, s);
        Cat(c, 1180, 436, .95f);
        foreach (var (x, y, s) in new[] { (480f, 92f, .9f), (80f, 96f, 1f) }) Lamp(c, x, y, s, Rgb("ffc46a"));
        using (var beam = Poly(126, 428, 438, 428, 720, H, 300, H))
        {
            using var p = new SKPaint { BlendMode = SKBlendMode.Plus, Shader = Fade(300, 400, 560, H, Rgb("fff0c0").Alpha(.3f), Rgb("ffe0a0").Alpha(0)),
                MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 16) };
            c.DrawPath(beam, p);
        }
        Finish(c, .36f);
    }

    /// The white cat that waves customers in.
    static void Cat(SKCanvas c, float x, float y, float s)
    {
        c.Save(); c.Translate(x, y); c.Scale(s);
        using (var shade = Oval(6, 0, 44, 7)) c.Fill(shade, Rgb("2a1020").Alpha(.5f), 4);
        var white = Rgb("fff8ee");
        void Part(params float[] xy) { using var p = Shape(xy); c.Fill(p, Fade(-30, -100, 34, 0, SKColors.White, white, Rgb("d8c4cc"))); }
        Part(-34, 0, -38, -30, -26, -56, 0, -62, 26, -56, 38, -30, 34, 0, 0, 4);
        Part(22, -52, 30, -80, 40, -104, 52, -104, 54, -90, 44, -62, 34, -42);
        Part(-32, -76, -36, -110, -36, -110, -18, -100, 0, -103, 18, -100, 36, -110, 36, -110, 32, -76, 20, -58, 0, -54, -20, -58);
        foreach (int q in new[] { -1, 1 }) { using var ear = Poly(q * 32, -104, q * 22, -97, q * 31, -92); c.Fill(ear, Rgb("f08a90")); c.Ink(Rgb("3a2030"), 3, q * 20, -80, q * 14, -84, q * 8, -80); }
        c.Ink(Rgb("e05a5a"), 3, -3, -74, 0, -71, 3, -74);
        c.Ink(Rgb("d0382c"), 8, -24, -56, 0, -48, 24, -56); Dot(c, 0, -45, 7, Gold);
        using var coin = Oval(-8, -22, 12, 17); c.Fill(coin, Fade(-20, -36, 6, -6, Gold.Light(.5f), Gold.Shade(.4f))); c.Stroke(coin, Gold.Shade(.8f), 1.5f);
        c.Restore();
    }

    internal static void NightMarket(SKCanvas c, Dice d)
    {
        Sky(c, Rgb("140c38"), Rgb("3a1c68"), Rgb("7a3088"), Rgb("c85a90"));
        for (int i = 0; i < 150; i++) Dot(c, d.Next(0, W), d.Next(0, 240), d.Next(.5f, 1.8f), SKColors.White.Alpha(d.Next(.2f, .9f)));
        Shine(c, 830, 118, 260, Rgb("ffc0e0"), .6f);
        using (var disc = Oval(830, 118, 56, 56))
        using (var dark = Oval(852, 108, 52, 52))
        using (var moon = disc.But(dark)) c.Fill(moon, Rgb("ffeef4"), .6f);
        // Roofs on both sides of an alley that loses itself in lilac mist.
        for (int i = 0; i < 6; i++) foreach (int q in new[] { -1, 1 })
        {
            float t = i / 5f, x = 830 + q * (70 + t * t * 470), foot = 330 + t * 150, s = .34f + t * 1.05f;
            var k = Mix(Rgb("a04a98"), Rgb("2c1848"), t);
            Box(c, x - 80 * s, foot - 150 * s, x + 80 * s, foot, k);
            for (int j = 0; j < 3; j++) Area(c, x - 60 * s + j * 44 * s, foot - 118 * s, x - 32 * s + j * 44 * s, foot - 74 * s, Rgb(j % 2 == 0 ? "ffb870" : "ff8ab0").Alpha(.75f));
            Roof(c, x, foot - 136 * s, 112 * s, 50 * s, Mix(Rgb("7a3c88"), Rgb("241444"), t));
        }
        Rect(c, Fade(0, 330, 0, H, Rgb("a0509c"), Rgb("4a2464"), Rgb("1c1038")), y0: 332);
        for (int i = 0; i < 150; i++)
        {
            float t = MathF.Sqrt(d.Next()), y = 336 + t * 240;
            using var stone = Oval(830 + d.Next(-1, 1) * (60 + t * 800), y, 6 + t * 30, 1.6f + t * 7);
            c.Fill(stone, (i % 3 == 0 ? Rgb("ff9ac0") : Rgb("8a60c0")).Alpha(.2f));
        }
        Mist(c, d, 336, 26, Rgb("f08ac0"), .4f);
        foreach (float y in new[] { 60f, 132 })
        {
            c.Ink(Rgb("2c1848"), 3, 440, y, 870, y + 70, 1300, y);
            for (int i = 0; i < 9; i++)
            {
                float t = (i + .5f) / 9, x = 440 + t * 860;
                Lamp(c, x, y + 70 * MathF.Sin(t * MathF.PI) + 22, .34f + .1f * (i % 2), Rgb(i % 3 == 0 ? "ff7a90" : i % 3 == 1 ? "ffc060" : "80d0ff"), null, .4f);
            }
        }
        // The stall itself: a canopy, masks, glass and things whose use nobody tells.
        Area(c, 92, 150, 470, 430, Fade(0, 150, 0, 430, Rgb("2a1240"), Rgb("6a2a5c")));
        Shine(c, 280, 300, 300, Rgb("ff9a60"), .6f);
        for (int i = 0; i < 5; i++) Mask(c, 142 + i * 68, 216 + i % 2 * 16, .62f, i);
        foreach (float x in new[] { 84f, 464 }) Box(c, x, 120, x + 16, 470, Rgb("7a2c4c"));
        for (int i = 0; i < 8; i++)
        {
            float x = 52 + i * 58;
            using var strip = Shape(x + 18, 92, x + 18, 92, x + 64, 92, x + 64, 92, x + 60, 150, x + 60, 150, x + 31, 166, x + 2, 150, x + 2, 150);
            c.Fill(strip, Fade(0, 92, 0, 160, Rgb(i % 2 == 0 ? "c83a70" : "fbe4e0"), Rgb(i % 2 == 0 ? "7a1c50" : "c890b0")));
        }
        Area(c, 60, 410, 500, 432, Fade(0, 410, 0, 432, Rgb("ff9a78"), Rgb("a84058")));
        Area(c, 72, 432, 488, 556, Fade(0, 432, 0, 556, Rgb("8a3060"), Rgb("30123c")));
        for (int i = 0; i < 16; i++) Patterned(c, 96 + i % 8 * 52, 466 + i / 8 * 52, Rgb("ffb0c0").Alpha(.4f));
        foreach (var (name, x, s) in new[] { ("mirror", 108f, 64f), ("potion", 180f, 62f), ("key", 250f, 50f), ("feather", 318f, 60f), ("bell", 386f, 58f), ("scroll", 450f, 56f) })
        {
            Shine(c, x, 394, 46, Rgb("80f0ff"), .35f);
            Goods(c, name, x, 416, s);
        }
        Lamp(c, 60, 226, 1.1f, Rgb("ff8a5a"), "夜"); Lamp(c, 506, 232, 1.1f, Rgb("ff8a5a"), "市");
        for (int i = 0; i < 50; i++) Dot(c, d.Next(60, 1240), d.Next(200, 560), d.Next(1, 3), Rgb(i % 2 == 0 ? "ffd0a0" : "a0e8ff").Alpha(d.Next(.3f, .9f)), 1);
        Finish(c, .5f);
    }

    static void Mask(SKCanvas c, float x, float y, float s, int kind)
    {
        c.Save(); c.Translate(x, y); c.Scale(s);
        var k = Rgb(new[] { "fff6ee", "f0d060", "fff6ee", "d0484c", "fff6ee" }[kind % 5]);
        using var face = Shape(-34, -26, -40, -62, -40, -62, -18, -42, 0, -44, 18, -42, 40, -62, 40, -62, 34, -26, 22, 12, 0, 40, -22, 12);
        c.Fill(face, Fade(-30, -50, 34, 34, k.Light(.5f), k, k.Shade(.45f)));
        foreach (int q in new[] { -1, 1 })
        {
            using var ear = Poly(q * 34, -52, q * 24, -40, q * 33, -30); c.Fill(ear, Rgb("d8402c"));
            c.Ink(Rgb("2a1020"), 6, q * 26, -18, q * 16, -14, q * 7, -6); c.Ink(Rgb("d8402c"), 4, q * 28, 0, q * 20, 4, q * 13, 2);
        }
        Dot(c, 0, 22, 4, Rgb("2a1020")); Dot(c, 0, -30, 4, Rgb("d8402c"));
        c.Restore();
    }
}
