using static Artist.Pictures.Built;
namespace Artist.Pictures;

/// The tower of a hundred floors: from outside at its foot, half way up and at the top, and three of its floors to fight on.
public static class TowerPlaces
{
    /// Round white heads of clouds, lit from above, far ones first.
    static void Billows(SKCanvas c, Dice d, float top, float foot, SKColor light, SKColor dark, float size = 1)
    {
        const int Rows = 7;
        Rect(c, Fade(0, top, 0, foot, Mix(light, dark, .6f), Mix(light, dark, .35f)), y0: top + 6);
        for (int row = 0; row < Rows; row++)
        {
            float t = row / (Rows - 1f), y = top + (foot - top) * t, r = (16 + 46 * t) * size;
            SKColor head = Mix(light, dark, .34f * (1 - t)), body = Mix(head, dark, .75f);
            for (float x = -r; x < W + r; x += r * d.Next(.7f, 1.3f))
            {
                float q = r * d.Next(.55f, 1.25f), up = y - d.Next(0, r * .7f);
                using var puff = Oval(x, up + q * .5f, q * 1.25f, q);
                c.Fill(puff, Fade(x - q * .3f, up - q * .5f, x + q * .2f, up + q * 1.3f, head, Mix(head, body, .45f), body));
            }
        }
    }

    /// Floor upon floor, each with its roof and its lamps.
    static void Spire(SKCanvas c, SKPoint at, float half, int floors, float high, Look look, SKColor roof, bool end, SKColor glow)
    {
        c.Save();
        c.Translate(at.X, at.Y);
        for (int i = 0; i < floors; i++)
        {
            float z = i * high;
            c.Box(-half - .34f, -half - .34f, z, half + .34f, half + .34f, z + 5, look.Frame.Light(.1f), 0);
            c.Storey(-half, -half, half, half, z + 5, z + high * .66f, look, .62f);
            foreach (float t in new[] { -.66f, 0, .66f })
            {
                var p = Solid.At(t * half, half + .3f, z + high * .5f);
                using var lamp = Oval(p.X, p.Y, 4.6f, 6);
                Shine(c, p.X, p.Y, 34, glow, .5f);
                c.Fill(lamp, Glow(p.X, p.Y, 7, Rgb("fffbe4"), glow));
            }
            bool last = end && i == floors - 1;
            c.Roof(-half, -half, half, half, z + high * .62f, last ? high * .9f : high * .52f, roof, last ? .9f : 1, .72f, Gold);
            if (last)
            {
                var tip = Solid.At(0, 0, z + high * 1.5f);
                Flat(c, tip.X - 2, tip.Y - 64, tip.X + 2, tip.Y, Gold);
                for (int j = 0; j < 6; j++) { using var ring = Solid.Disc(tip.X, tip.Y - 12 - j * 8, 9 - j); c.Fill(ring, Gold.Light(.3f)); c.Stroke(ring, Gold.Shade(.5f), .8f); }
                Shine(c, tip.X, tip.Y - 60, 120, Rgb("fff0b0"), .8f); Dot(c, tip.X, tip.Y - 66, 5, Rgb("fffbe0"));
            }
        }
        c.Restore();
    }

    static readonly Look TowerLook = new(Rgb("fbeedd"), Rgb("b23c34"), Rgb("ffd888"), true);

    internal static void TowerFoot(SKCanvas c, Dice d)
    {
        SKColor air = Rgb("ffe2c4"), grass = Rgb("86a860");
        Sky(c, Rgb("6a8fd0"), Rgb("a8c0e4"), Rgb("ffdcc0"), Rgb("ffe8cc"));
        Shine(c, 330, 230, 460, Rgb("ffd8a0"), .6f);
        Clouds(c, d, 9, 40, 200, Rgb("fff6ec"), Rgb("c8b0c8"), 1.2f);
        Ridge(c, d, 330, 180, 150, Rgb("8fa4cc"), air, .2f); Mist(c, d, 312, 30, air, .6f);
        Ridge(c, d, 352, 90, 110, Rgb("7f9c98"), Mix(air, grass, .3f));
        Hedge(c, d, 352, .6f, Mix(Rgb("5f8a5c"), air, .2f), 70);
        Ground(c, d, 346, grass, Mix(grass, air, .4f));
        Grass(c, d, 400, 590, 120, grass);
        // The plaza with its steps, and a tower that does not fit into the picture.
        c.Save();
        c.Translate(830, 366);
        for (int i = 0; i < 3; i++) c.Box(-5.2f + i * .5f, -5.2f + i * .5f, -22 + i * 11, 5.2f - i * .5f, 5.2f - i * .5f, -11 + i * 11, Mix(Rgb("cabfb0"), air, .2f), 0);
        for (int i = 0; i < 5; i++) c.Box(-1.3f, 4.2f + i * .34f, -30, 1.3f, 4.54f + i * .34f, 8 - i * 7.4f, Rgb("e8dcc8"), 0);
        c.Restore();
        Spire(c, new(830, 356), 3.2f, 6, 108, TowerLook, Rgb("4d5f96"), false, Rgb("ffb860"));
        c.Save(); c.Translate(830, 356);
        c.OnLeft(-.9f, 3.2f, 60, () =>
        {
            Area(c, -4, -6, 69, 60, Rgb("8a2c2c"));
            Area(c, 2, 0, 31, 60, Fade(0, 0, 0, 60, Rgb("5a2028"), Rgb("a8483a")));
            Area(c, 34, 0, 63, 60, Fade(0, 0, 0, 60, Rgb("5a2028"), Rgb("a8483a")));
            for (int i = 0; i < 8; i++) { Dot(c, 8 + i % 2 * 16, 10 + i / 2 * 13, 2, Gold); Dot(c, 41 + i % 2 * 16, 10 + i / 2 * 13, 2, Gold); }
        });
        c.Restore();
        Gate(c, 640, 500, .8f, Vermilion);
        foreach (var (x, y, s) in new[] { (546f, 520f, .8f), (736f, 552f, .9f), (1050f, 500f, .8f) }) Lantern(c, x, y, s, true);
        Pine(c, d, 1200, 520, 1.5f, Rgb("3f6a52"), Rgb("6a4a3c"));
        Pine(c, d, 60, 560, 1.9f, Rgb("3f6a52"), Rgb("6a4a3c"));
        Cherry(c, d, 210, 470, .62f, Rgb("f4a8b4"), Rgb("fff0ec"), Rgb("6a4a44"), grass);
        Mist(c, d, 30, 50, Rgb("fff0e0"), .5f); Rays(c, 120, -160, Rgb("ffe0b0"), .13f);
        Finish(c, .34f);
    }

    internal static void TowerMiddle(SKCanvas c, Dice d)
    {
        Sky(c, Rgb("2f7fc4"), Rgb("74bce4"), Rgb("d4f0f4"), Rgb("fff6d8"));
        Shine(c, 260, 90, 420, Rgb("fff4c0"), .6f);
        Clouds(c, d, 6, 60, 190, Rgb("ffffff"), Rgb("a8d0e8"), 1.3f);
        Billows(c, d, 300, 400, Rgb("ffffff"), Rgb("8fc4e0"), .8f);
        foreach (var (x, y, s) in new[] { (250f, 330f, .5f), (1180f, 300f, .4f) }) Crag(c, d, x, y, s);
        Spire(c, new(850, 640), 2.9f, 8, 104, TowerLook, Rgb("2f8a90"), false, Rgb("ffc060"));
        Billows(c, d, 470, 560, Rgb("ffffff"), Rgb("9cc8e4"), 1.1f);
        for (int i = 0; i < 7; i++) { float x = 380 + i * 34 + i % 2 * 12, y = 210 - i * 9 + i % 3 * 16, s = 8 + i; c.Ink(SKColors.White, 3, x - s, y - s * .4f, x, y, x + s, y - s * .5f); }
        Rays(c, 120, -160, Rgb("fff8d8"), .14f);
        Finish(c, .28f);
    }

    /// A mountain top that stands out of the clouds, with a pine.
    static void Crag(SKCanvas c, Dice d, float x, float y, float s)
    {
        using var rock = Shape(x - 110 * s, y + 90 * s, x - 60 * s, y + 6 * s, x - 20 * s, y - 22 * s, x + 30 * s, y - 10 * s, x + 76 * s, y + 30 * s, x + 120 * s, y + 90 * s);
        c.Fill(rock, Fade(x - 60 * s, y - 20 * s, x + 60 * s, y + 90 * s, Rgb("8ab88a"), Rgb("6f96a8"), Rgb("b8dcec")));
        Pine(c, d, x, y, s * .9f, Rgb("4f8a6a"), Rgb("6a5a54")); Pine(c, d, x + 50 * s, y + 18 * s, s * .6f, Rgb("4f8a6a"), Rgb("6a5a54"));
    }

    internal static void TowerTop(SKCanvas c, Dice d)
    {
        Sky(c, Rgb("0c1238"), Rgb("1c2864"), Rgb("46489c"), Rgb("9a78c0"));
        for (int i = 0; i < 260; i++) Dot(c, d.Next(0, W), d.Next(0, 400), d.Next(.5f, 1.9f), SKColors.White.Alpha(d.Next(.2f, 1)));
        // Ribbons of light behind the last roof.
        foreach (var (y, k) in new[] { (120f, Rgb("60e0c0")), (170f, Rgb("70a0ff")), (90f, Rgb("c080ff")) })
        {
            using var veil = Strip(t => 60 + 50 * MathF.Sin(t * 9), -60, y + 60, 240, y - 40, 520, y + 50, 800, y - 30, 1060, y + 40, 1360, y - 50);
            using var p = new SKPaint { Color = k.Alpha(.28f), BlendMode = SKBlendMode.Plus, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 26) };
            c.DrawPath(veil, p);
        }
        Shine(c, 330, 190, 300, Rgb("c8d0ff"), .6f);
        Dot(c, 330, 190, 78, Rgb("f6f2ff")); Dot(c, 306, 172, 16, Rgb("d8d4f0").Alpha(.6f), 3); Dot(c, 356, 214, 22, Rgb("d8d4f0").Alpha(.5f), 4);
        Billows(c, d, 400, 470, Rgb("8a88d0"), Rgb("3a3c84"), .9f);
        Spire(c, new(850, 560), 2.7f, 3, 104, TowerLook with { Wall = Rgb("c4b8d8"), Frame = Rgb("8a2c4a") }, Rgb("4a4aa0"), true, Rgb("ffc468"));
        Billows(c, d, 520, 590, Rgb("a8a0e0"), Rgb("484a94"), 1.2f);
        Finish(c, .4f);
    }

    // ---- floors to fight on
    /// Boards or slabs that run towards the middle of the horizon.
    static void Deck(SKCanvas c, Dice d, float top, SKColor far, SKColor near, float step, bool slabs)
    {
        Rect(c, Fade(0, top, 0, H, far, Mix(far, near, .6f), near), y0: top);
        for (int i = -24; i < 24; i++)
        {
            float a = i * step, b = a + step, k = 6.4f;
            using var board = Poly(640 + a, top, 640 + b, top, 640 + b * k, H, 640 + a * k, H);
            c.Fill(board, (d.Next() < .5f ? near.Light(.4f) : near.Shade(.7f)).Alpha(d.Next(.04f, .2f)));
            c.Ink(near.Shade(.9f).Alpha(.4f), 1.8f, 640 + a, top, 640 + a * (1 + k) / 2, (top + H) / 2, 640 + a * k, H);
        }
        if (slabs) for (int i = 1; i < 9; i++)
        {
            float y = top + (H - top) * i * i / 70f;
            Flat(c, 0, y, W, y + .6f + i * .22f, near.Shade(.9f).Alpha(.4f));
            Flat(c, 0, y + 1 + i * .22f, W, y + 1.6f + i * .34f, near.Light(.5f).Alpha(.2f));
        }
    }

    static void Pillar(SKCanvas c, float x, float foot, float s, SKColor k)
    {
        using (var shade = Oval(x + 16 * s, foot, 40 * s, 7 * s)) c.Fill(shade, Rgb("180c20").Alpha(.5f), 5 * s);
        Box(c, x - 17 * s, -10, x + 17 * s, foot, k);
        Box(c, x - 24 * s, foot - 16 * s, x + 24 * s, foot + 2, Rgb("6a6470"));
        foreach (float y in new[] { foot - 26 * s, foot - 120 * s }) Box(c, x - 18.5f * s, y - 6 * s, x + 18.5f * s, y, Gold.Shade(.2f));
    }

    static void Fire(SKCanvas c, Dice d, float x, float y, float s, SKColor glow)
    {
        Shine(c, x, y - 20 * s, 190 * s, glow, .6f);
        foreach (int q in new[] { -1, 1 }) c.Ink(Rgb("2c2430"), 4 * s, x + q * 12 * s, y - 8 * s, x + q * 6 * s, y + 24 * s, x + q * 18 * s, y + 54 * s);
        for (int i = 0; i < 14; i++)
        {
            float u = x + d.Next(-15, 15) * s, h = d.Next(20, 56) * s;
            using var f = Shape(u, y - h, u, y - h, u + 6 * s, y - h * .5f, u + 7 * s, y, u - 7 * s, y, u - 5 * s, y - h * .5f);
            using var paint = new SKPaint { IsAntialias = true, Color = Mix(Rgb("fff0a0"), glow, d.Next(.1f, 1)).Alpha(.5f), BlendMode = SKBlendMode.Plus,
                MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.6f) };
            c.DrawPath(f, paint);
        }
        using var bowl = Shape(x - 25 * s, y - 7 * s, x - 25 * s, y - 7 * s, x + 25 * s, y - 7 * s, x + 25 * s, y - 7 * s, x + 14 * s, y + 10 * s, x - 14 * s, y + 10 * s);
        c.Fill(bowl, Fade(x - 25 * s, 0, x + 25 * s, 0, Rgb("6a5a64"), Rgb("3a3040")));
    }

    internal static void FloorOfStone(SKCanvas c, Dice d)
    {
        Rect(c, Fade(0, 0, 0, 230, Rgb("2a141c"), Rgb("5a2c2c"), Rgb("7a4434")));
        for (int i = 0; i < 17; i++) { float x = 40 + i * 75; Box(c, x, 40, x + 62, 214, Rgb("6a3630").Shade(i % 3 * .2f)); }
        Box(c, 0, 30, W, 46, Rgb("8a3430")); Box(c, 0, 196, W, 216, Rgb("4a2428"));
        // The gate to the next floor.
        Box(c, 520, 36, 760, 218, Rgb("3a1a20")); Box(c, 534, 50, 637, 218, Rgb("a8402f")); Box(c, 643, 50, 746, 218, Rgb("a8402f"));
        for (int i = 0; i < 24; i++) Dot(c, 552 + i % 6 * 34 + (i % 6 > 2 ? 6 : 0), 72 + i / 6 * 36, 5, Gold);
        using (var seal = Oval(640, 130, 40, 40)) { c.Fill(seal, Glow(626, 116, 60, Rgb("fff0b8"), Gold, Gold.Shade(.7f))); c.Stroke(seal, Rgb("5a2028"), 4); }
        Sign(c, new(4), 640, 130, 18, Rgb("5a2028"), 4);
        Deck(c, d, 216, Rgb("7a5448"), Rgb("6a5660"), 34, true);
        foreach (var (x, foot, s) in new[] { (386f, 236f, .8f), (230f, 268f, 1.2f), (30f, 340f, 1.9f) }) { Pillar(c, x, foot, s, Rgb("a83a34")); Pillar(c, W - x, foot, s, Rgb("a83a34")); }
        foreach (int q in new[] { 0, 1 }) { Fire(c, d, q == 0 ? 466 : 814, 196, .8f, Rgb("ff9440")); Fire(c, d, q == 0 ? 140 : 1140, 286, 1.3f, Rgb("ff9440")); }
        c.Save(); c.Translate(640, 330); c.Scale(1, .3f); Shine(c, 0, 0, 620, Rgb("ffa860"), .34f); c.Restore();
        Finish(c, .5f);
    }

    internal static void FloorOfClouds(SKCanvas c, Dice d)
    {
        Rect(c, Fade(0, 0, 0, 230, Rgb("3a92d0"), Rgb("94d0ec"), Rgb("fff4d4")));
        Shine(c, 760, 60, 380, Rgb("fff8d0"), .6f);
        Billows(c, d, 130, 200, Rgb("ffffff"), Rgb("94c8e4"), .62f);
        foreach (var (x, y, s) in new[] { (470f, 148f, .3f), (930f, 136f, .36f) }) Crag(c, d, x, y, s);
        Billows(c, d, 190, 226, Rgb("ffffff"), Rgb("a8d4ea"), .5f);
        Deck(c, d, 218, Rgb("e8cfa4"), Rgb("c09468"), 30, false);
        // A red rail, and the posts of the storey above.
        foreach (float y in new[] { 184f, 200f }) Box(c, 0, y, W, y + 5, Rgb("d0503c"));
        for (int i = 0; i < 22; i++) { Box(c, i * 60 + 6, 178, i * 60 + 13, 222, Rgb("c0442f")); Dot(c, i * 60 + 9.5f, 176, 5, Gold); }
        foreach (var (x, foot, s) in new[] { (250f, 250f, .9f), (46f, 330f, 1.7f) }) { Pillar(c, x, foot, s, Rgb("d0503c")); Pillar(c, W - x, foot, s, Rgb("d0503c")); }
        Box(c, 0, 0, W, 24, Rgb("8a3430")); Box(c, 0, 24, W, 32, Gold.Shade(.2f));
        for (int i = 0; i < 8; i++)
        {
            float x = 150 + i * 140;
            c.Ink(Rgb("5a2c30"), 1.6f, x, 30, x, 50);
            using var bell = Shape(x - 6, 50, x - 6, 50, x, 46, x + 6, 50, x + 6, 50, x + 9, 66, x + 9, 66, x - 9, 66, x - 9, 66);
            c.Fill(bell, Fade(x - 9, 0, x + 9, 0, Gold.Light(.4f), Gold.Shade(.6f)));
        }
        using (var beam = Poly(760, 216, 980, 216, 900, H, 300, H))
        {
            using var p = new SKPaint { BlendMode = SKBlendMode.Plus, Color = Rgb("fff0c0").Alpha(.16f), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 30) };
            c.DrawPath(beam, p);
        }
        Finish(c, .3f);
    }

    internal static void FloorOfStars(SKCanvas c, Dice d)
    {
        Rect(c, Fade(0, 0, 0, 230, Rgb("0a0e30"), Rgb("28307c"), Rgb("7a5cb0")));
        for (int i = 0; i < 220; i++) Dot(c, d.Next(0, W), d.Next(0, 214), d.Next(.5f, 2), SKColors.White.Alpha(d.Next(.2f, 1)));
        Shine(c, 640, 150, 360, Rgb("b8b0ff"), .7f); Dot(c, 640, 160, 118, Rgb("f2eeff")); Dot(c, 600, 130, 22, Rgb("d4d0f0").Alpha(.6f), 4); Dot(c, 680, 176, 30, Rgb("d4d0f0").Alpha(.5f), 5);
        Billows(c, d, 186, 222, Rgb("9c94dc"), Rgb("40407c"), .46f);
        Deck(c, d, 220, Rgb("5a54a4"), Rgb("2c2c68"), 40, true);
        c.Save();
        c.Translate(640, 392);
        c.Scale(1, .3f);
        using (var faint = new SKPaint { Color = SKColors.White.Alpha(.42f) }) { c.SaveLayer(faint); Circle(c, 480, Rgb("7aa8ff"), Rgb("f2c868")); c.Restore(); }
        c.Restore();
        foreach (var (x, foot, s) in new[] { (330f, 240f, .8f), (180f, 282f, 1.3f), (10f, 360f, 2) }) { Pillar(c, x, foot, s, Rgb("4a3c88")); Pillar(c, W - x, foot, s, Rgb("4a3c88")); }
        foreach (int q in new[] { 0, 1 }) { Fire(c, d, q == 0 ? 420 : 860, 206, .7f, Rgb("70b8ff")); Fire(c, d, q == 0 ? 92 : 1188, 310, 1.3f, Rgb("70b8ff")); }
        Finish(c, .46f);
    }
}
