namespace Artist.Pictures;

/// More places to fight on. Like the first field they keep the ground free from the horizon down, so that units stand out.
public static class Waterside
{
    /// The meadow below the market: a river, a bridge, lanterns on the far bank.
    internal static void River(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("dcecf0"), grass = Rgb("86a95a");
        Sky(c, Rgb("5f9fd6"), Rgb("a8d2ea"), Rgb("f4f0e2"));
        Clouds(c, d, 9, 30, 140, Rgb("ffffff"), Rgb("b8cce0"), 1.1f);
        Ridge(c, d, 186, 96, 130, Rgb("86a2c0"), air, .16f);
        Mist(c, d, 178, 14, air, .6f);
        Hedge(c, d, 184, .5f, Rgb("6f9460"), 110);
        for (int i = 0; i < 9; i++) Pine(c, d, 40 + i * 148 + d.Next(-40, 40), 192, d.Next(.24f, .4f), Mix(Rgb("4f7a52"), air, .2f), Rgb("6a5040"));
        Water(c, d, 188, 232, Rgb("7ab4d0"), Rgb("4f8cb4"), SKColors.White);
        using (var arch = Strip(_ => 9, 470, 226, 560, 196, 640, 188, 720, 196, 810, 226)) c.Fill(arch, Fade(0, 186, 0, 228, Rgb("d8564a"), Rgb("8a2c2c")));
        using (var rail = Strip(_ => 3, 470, 210, 560, 180, 640, 172, 720, 180, 810, 210)) c.Fill(rail, Rgb("c8483e"));
        for (int i = 0; i <= 8; i++)
        {
            float t = i / 4f - 1, x = 640 + t * 168, y = 190 + t * t * 34;
            c.Ink(Rgb("a03a34"), 4, x, y, x, y - 20);
        }
        foreach (var (x, y) in new[] { (150f, 192f), (330f, 190f), (950f, 190f), (1130f, 192f) }) Lantern(c, x, y, .42f, true);
        Ground(c, d, 230, grass, Mix(grass, air, .3f));
        Trodden(c, d, Rgb("c8b488"));
        Grass(c, d, 238, 590, 130, grass);
        foreach (var (x, y, z) in new[] { (90f, 300f, .5f), (1190f, 312f, .55f), (40f, 452f, 1f), (1244f, 470f, 1.1f) }) Rock(c, d, x, y, z, Rgb("a4a69c"));
        Petals(c, d, 26, Rgb("f8c8d4"));
        Rays(c, 220, -160, Rgb("fff4d0"), .1f);
        Finish(c, .3f);
    }

    /// Beyond the river of names: a low moon, black water, and the red flowers that grow where somebody is missed.
    internal static void Shore(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("5c5484"), earth = Rgb("4c4a68");
        Sky(c, Rgb("14142e"), Rgb("2c2a56"), Rgb("5a4a7c"), Rgb("9a7090"));
        for (int i = 0; i < 130; i++) Dot(c, d.Next(0, W), d.Next(0, 170), d.Next(.5f, 1.6f), SKColors.White.Alpha(d.Next(.2f, .9f)));
        Shine(c, 640, 128, 330, Rgb("c8b8ff"), .55f);
        Dot(c, 640, 128, 62, Rgb("f4ecff"));
        Dot(c, 622, 114, 13, Rgb("d8cce8").Alpha(.6f), 3);
        Dot(c, 662, 142, 18, Rgb("d8cce8").Alpha(.5f), 4);
        Clouds(c, d, 7, 60, 160, Rgb("6c5c90"), Rgb("2a2648"), 1.2f);
        Ridge(c, d, 196, 74, 110, Rgb("38345c"), air);
        Mist(c, d, 190, 18, Rgb("8a7aa8"), .5f);
        Water(c, d, 192, 236, Rgb("6a5c8c"), Rgb("22203e"), Rgb("e8dcff"));
        Ground(c, d, 234, earth, Mix(earth, air, .5f));
        Trodden(c, d, Rgb("7a7494"));
        Grass(c, d, 242, 590, 90, Rgb("3c4460"));
        for (int i = 0; i < 120; i++)
        {
            float t = MathF.Sqrt(i / 120f), x = 640 + (i % 2 == 0 ? -1 : 1) * (250 + d.Next(0, 380) + t * 60);
            Lily(c, d, x, 244 + t * 330, .3f + t * .95f);
        }
        Mist(c, d, 420, 40, Rgb("9a8cc0"), .12f);
        Finish(c, .46f);
    }

    internal static void Water(SKCanvas c, Dice d, float top, float foot, SKColor far, SKColor near, SKColor glint)
    {
        Rect(c, Fade(0, top, 0, foot, far, near), y0: top, y1: foot);
        for (int i = 0; i < 110; i++)
        {
            float t = d.Next(), x = d.Next(0, W), y = top + 3 + t * (foot - top - 6), w = 10 + t * 60;
            c.Ink(glint.Alpha(.3f), 1 + t, x, y, x + w / 2, y + .6f, x + w, y);
        }
    }

    // Where many feet have been.
    internal static void Trodden(SKCanvas c, Dice d, SKColor earth)
    {
        for (int i = 0; i < 40; i++)
        {
            float t = d.Next();
            using var p = new SKPaint { Color = earth.Alpha(.22f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 4 + t * 12) };
            c.DrawOval(640 + d.Next(-420, 420) * (.5f + t * .6f), 262 + t * t * 290, 70 + t * 200, 4 + t * 16, p);
        }
    }

    internal static void Lily(SKCanvas c, Dice d, float x, float y, float s)
    {
        float top = y - 34 * s;
        c.Ink(Rgb("3a5a50"), 2.2f * s, x, y, x + d.Next(-2, 2) * s, top);
        for (int i = 0; i < 9; i++)
        {
            float a = MathF.PI * (i / 8f), dx = MathF.Cos(a) * 13 * s, dy = MathF.Sin(a) * 10 * s;
            c.Ink(Mix(Rgb("e8304a"), Rgb("8a1838"), d.Next()), 2 * s, x, top, x + dx * .8f, top - dy, x + dx * 1.2f, top - dy * .4f);
        }
    }
}
