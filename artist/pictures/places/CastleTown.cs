namespace Artist.Pictures;

/// The castle town from above, at three times of the year. Seven plots are left free for the buildings that the player raises.
public static class CastleTown
{
    /// The middle of each plot in a picture of 1280 × 576. Below each there is a calm place for a name.
    public static readonly (string House, float X, float Y)[] Plots =
    [
        ("storage", 322, 226), ("worship", 640, 216), ("history", 958, 226), ("garden", 226, 414), ("smithy", 502, 426), ("strategy", 778, 426), ("pavilion", 1054, 414),
    ];

    internal sealed record Season(SKColor Meadow, SKColor Earth, SKColor Water, SKColor Air, SKColor Blossom, SKColor Glint, SKColor Pine, SKColor[] Roofs, SKColor Peak, SKColor Cloud, bool Lit = false,
        bool Snow = false);

    internal static readonly Dictionary<string, Season> Towns = new()
    {
        ["town"] = new(Rgb("9fc06c"), Rgb("eadbb4"), Rgb("5fa6c4"), Rgb("dff2f8"), Rgb("f4a4bc"), Rgb("fff2f4"), Rgb("4f8a5a"), [Rgb("5a6a90"), Rgb("6f7f9c"), Rgb("b0825c"), Rgb("5f8a86")],
            Rgb("7fa3c4"), Rgb("f2d488")),
        ["town_evening"] = new(Rgb("5f6a8c"), Rgb("a98a92"), Rgb("6a6cae"), Rgb("e89a8c"), Rgb("d87aa4"), Rgb("ffc8d0"), Rgb("3c5672"), [Rgb("4a4a80"), Rgb("5c5088"), Rgb("84587a"),
            Rgb("465a84")], Rgb("6a5a98"), Rgb("f0a48c"), Lit: true),
        ["town_snow"] = new(Rgb("e2eaf2"), Rgb("c9cdd8"), Rgb("6f9cc0"), Rgb("f4f8fc"), Rgb("e4ecf6"), Rgb("ffffff"), Rgb("6f94a0"), [Rgb("e8eff8"), Rgb("d6e0ee"), Rgb("eef2f8"), Rgb("dce6f2")],
            Rgb("9cb4d4"), Rgb("ffffff"), Lit: true, Snow: true),
    };

    internal static void Town(SKCanvas c, Dice d, Season now)
    {
        Rect(c, Fade(0, 0, 0, H, now.Air, Mix(now.Air, now.Meadow, .5f), now.Meadow, now.Meadow, now.Meadow.Shade(.2f)));
        foreach (var (x, y, s) in new[] { (90f, 96f, 1.2f), (236, 70, 1.6f), (420, 84, 1.1f), (560, 60, 1.5f), (800, 66, 1.7f), (1010, 84, 1.2f), (1180, 74, 1.7f) })
            Hill(c, x, y, s, Mix(now.Peak, now.Air, .25f), Mix(now.Meadow, now.Air, .5f));
        Mist(c, d, 118, 22, now.Air.Light(.5f), .7f);
        // Fields and the warm ground of the streets.
        for (int i = 0; i < 26; i++)
        {
            using var field = Solid.Disc(d.Next(0, W), d.Next(150, H), d.Next(50, 130));
            c.Fill(field, (i % 2 == 0 ? now.Meadow.Light(.35f) : now.Meadow.Shade(.35f)).Alpha(.25f), 12);
        }
        foreach (var (_, x, y) in Plots) { using var yard = Solid.Disc(x, y + 8, 176); c.Fill(yard, now.Earth.Alpha(.5f), 20); }

        // The canal comes from the hills, turns through the town and leaves it in the west.
        using (var canal = Strip(t => 20 + t * 26, 1190, 118, 1120, 170, 1130, 250, 1010, 312, 800, 318, 640, 326, 470, 318, 330, 318, 180, 300, 90, 340, -40, 420))
        {
            c.Stroke(canal, now.Earth.Shade(.45f), 12);
            c.Stroke(canal, now.Earth.Light(.4f), 8);
            c.Fill(canal, Fade(1190, 0, 0, 0, now.Water.Light(.45f), now.Water, now.Water.Light(.2f), now.Water.Shade(.2f)));
            c.Inside(canal, () => Waves(c, d, 0, 1200, 110, 430));
        }
        foreach (var way in new float[][] { [322, 240, 420, 262, 530, 262, 640, 236, 750, 262, 860, 262, 958, 240], [226, 432, 360, 478, 502, 446, 640, 486, 778, 446, 920, 478, 1054, 432], [640,
            236, 640, 300, 640, 360, 640, 486, 640, 600], [322, 240, 290, 300, 262, 360, 226, 420], [958, 240, 990, 300, 1020, 360, 1054, 420], [226, 432, 120, 470, -20, 500], [1054, 432, 1170,
                470, 1300, 500] })
            Lane(c, now, way);
        foreach (var (x, y) in new[] { (640f, 324f), (284f, 312f), (1000f, 314f) }) Bridge(c, x, y, now);

        // Small houses and trees, drawn once and set down many times, from far to near.
        const float Sharp = 1.2f;
        var houses = now.Roofs.SelectMany(roof => new[] { false, true }.Select(turned => Draw(100, 84, k => { k.Translate(42, 52); Cottage(k, roof, turned, now); }, Sharp))).ToArray();
        var trees = Enumerable.Range(0, 6).Select(i => Draw(110, 130, k =>
        {
            k.Translate(55, 118);
            if (i < 3) Cherry(k, new(i + 3), 0, 0, .36f, now.Blossom, now.Glint, Rgb("6a4a44"));
            else Pine(k, new(i), 0, 0, .36f, now.Pine, Rgb("6a5044"));
        }, Sharp)).ToArray();
        var smooth = new SKSamplingOptions(SKFilterMode.Linear);
        for (int row = 0; row < 27; row++)
            for (int i = 0; i < 25; i++)
            {
                float x = i * 54 + row % 2 * 27 + d.Next(-4, 4), y = 128 + row * 17 + d.Next(-3, 3), chance = d.Next(), scale = .62f + y / H * .3f;
                if (!IsFree(x, y)) continue;
                float town = Plots.Min(plot => MathF.Abs(plot.X - x) + MathF.Abs(plot.Y - y) * 1.7f);
                var image = town < 250 && chance < .58f ? houses[d.Pick(houses.Length)] : chance < .66f && town < 250 || town >= 250 && chance < .3f ? trees[d.Pick(6)] : null;
                if (image == null) continue;
                bool isHouse = houses.Contains(image);
                float wide = image.Width / Sharp * scale, high = image.Height / Sharp * scale;
                c.DrawImage(image, SKRect.Create(x - (isHouse ? 42 : 55) * scale, y - (isHouse ? 52 : 118) * scale, wide, high), smooth);
                if (now.Lit && isHouse) Shine(c, x - 6, y - 8, 30, Rgb("ffb860"), .3f);
            }
        foreach (var image in houses.Concat(trees)) image.Dispose();
        // Air lies over all that, so that the seven buildings stand out.
        Rect(c, Fade(0, 60, 0, H, now.Air.Alpha(.34f), now.Air.Alpha(.2f), now.Air.Alpha(.06f)));
        foreach (var (_, x, y) in Plots) Shine(c, x, y - 30, 150, now.Lit && !now.Snow ? Rgb("ffb070") : Rgb("fff4c8"), .3f);
        foreach (var (_, x, y) in Plots) Plot(c, x, y, now);

        foreach (var (x, y, w) in new[] { (-70f, 118f, 230f), (1130, 132, 260), (-90, 560, 330), (300, 580, 250), (760, 584, 280), (1060, 562, 330), (-60, 330, 130), (1230, 318, 160) }) Cloud(c,
            x, y, w, now.Cloud);
        if (now.Snow) Petals(c, d, 120, SKColors.White);
        else Petals(c, d, 40, now.Blossom.Light(.3f));
        if (now.Lit && !now.Snow) { Rect(c, Fade(0, 0, 0, H, Rgb("ff9a70").Alpha(.1f), Rgb("2a2a78").Alpha(.24f))); foreach (var (_, x, y) in Plots) Shine(c, x, y, 150, Rgb("ffb070"), .2f); }
        else Rays(c, 160, -160, Rgb("fff4d0"), now.Snow ? .05f : .08f);
        Finish(c, .16f);
    }

    // Free of plots, of the names below them, of lanes and water.
    static bool IsFree(float x, float y)
    {
        foreach (var (_, px, py) in Plots) if (MathF.Abs(x - px) / 108 + MathF.Abs(y - py - 6) / 57 < 1.1f || MathF.Abs(x - px) < 84 && y > py && y < py + 86) return false;
        if (MathF.Abs(x - 640) < 30 || y is > 300 and < 400 && (MathF.Abs(x - 284) < 40 || MathF.Abs(x - 1000) < 40)) return false;
        float canal = x < 330 ? 305 + MathF.Abs(200 - x) * .25f : x > 1000 ? 250 : 320;
        return x > 1000 && y < 330 ? x < 1090 && y < 240 || x > 1180 : MathF.Abs(y - canal) > 24 && (y < canal || y > canal + 40);
    }

    internal static void Hill(SKCanvas c, float x, float y, float s, SKColor k, SKColor foot)
    {
        using var p = Shape(x - 130 * s, y + 60 * s, x - 70 * s, y + 24 * s, x - 26 * s, y - 26 * s, x, y - 46 * s, x + 24 * s, y - 28 * s, x + 74 * s, y + 20 * s, x + 130 * s, y + 60 * s);
        c.Fill(p, Fade(x - 60 * s, y - 46 * s, x + 30 * s, y + 50 * s, k.Light(.35f), k, foot));
        using var cap = Poly(x - 24 * s, y - 28 * s, x, y - 46 * s, x + 22 * s, y - 30 * s, x + 12 * s, y - 20 * s, x + 4 * s, y - 28 * s, x - 6 * s, y - 14 * s, x - 13 * s, y - 24 * s);
        c.Fill(cap, SKColors.White.Alpha(.85f), .6f);
    }

    static void Lane(SKCanvas c, Season now, float[] points)
    {
        using var way = Curve(points);
        c.Stroke(way, now.Earth.Shade(.55f).Alpha(.5f), 25, 2);
        c.Stroke(way, now.Earth.Light(.25f), 20);
        c.Stroke(way, now.Earth.Light(.5f).Alpha(.6f), 9, 3);
    }

    internal static void Bridge(SKCanvas c, float x, float y, Season now)
    {
        var red = now.Snow ? Rgb("b8544a") : Vermilion;
        using (var shade = Oval(x + 4, y + 8, 26, 20)) c.Fill(shade, Rgb("1c1838").Alpha(.3f), 4);
        using (var deck = Shape(x - 15, y - 30, x - 15, y - 30, x + 15, y - 30, x + 15, y - 30, x + 19, y, x + 16, y + 32, x + 16, y + 32, x - 16, y + 32, x - 16, y + 32, x - 19, y)) c.Fill(deck,
            Fade(0, y - 30, 0, y + 32, Rgb("c8946a"), Rgb("f0cfa0"), Rgb("b07c54")));
        for (int i = -4; i < 5; i++) Built.Flat(c, x - 16, y + i * 7, x + 16, y + i * 7 + 1, Rgb("7a4c34").Alpha(.5f));
        foreach (int side in new[] { -1, 1 })
        {
            c.Ink(red, 6, x + side * 16, y - 36, x + side * 21, y - 4, x + side * 17, y + 30);
            foreach (int post in new[] { -34, -2, 30 })
            {
                Built.Flat(c, x + side * 18 - 2.5f, y + post - 8, x + side * 18 + 2.5f, y + post + 3, red.Shade(.3f));
                Dot(c, x + side * 18, y + post - 9, 3, Gold);
            }
        }
    }

    internal static void Cottage(SKCanvas c, SKColor roof, bool turned, Season now)
    {
        c.Shade(-.5f, -.5f, .5f, .5f, .3f, .35f);
        float w = turned ? .34f : .48f, deep = turned ? .48f : .34f;
        c.Storey(-w, -deep, w, deep, 0, 15, new(Mix(Rgb("f4e9d4"), now.Air, .2f), Rgb("7a5444"), now.Lit ? Rgb("ffd890") : Rgb("6a5450"), now.Lit), .34f);
        c.Roof(-w, -deep, w, deep, 14, 15, roof, .2f, .14f, null, 7);
    }

    static void Plot(SKCanvas c, float x, float y, Season now)
    {
        c.Save();
        c.Translate(x, y);
        c.Box(-1.06f, -1.06f, -5, 1.06f, 1.06f, 0, Mix(Rgb("bdb4a6"), now.Earth, .4f), 0);
        c.OnTop(-1, -1, 0, () =>
        {
            var d = new Dice(3);
            for (int i = 0; i < 36; i++) Built.Flat(c, i % 6 * 13.3f + 1, i / 6 * 13.3f + 1, i % 6 * 13.3f + 12.7f, i / 6 * 13.3f + 12.7f, Mix(Rgb("d8cfbe"), Rgb("eee4cc"),
                d.Next()).Shade(now.Lit && !now.Snow ? .35f : 0));
        });
        c.Restore();
    }
}
