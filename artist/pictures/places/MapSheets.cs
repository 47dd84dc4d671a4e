namespace Artist.Pictures;

/// The country on a folding screen: hills, a river and the sea, seen from above between golden clouds.
public static class MapSheets
{
    // Which part of the country a map shows: its middle and how near it is.
    static readonly (string Key, float X, float Y, float Zoom)[] Maps =
    [
        ("bg_japan", 640, 288, 1), ("bg_mist", 533, 242, 1.75f), ("bg_river", 813, 322, 1.75f), ("bg_shore", 1195, 300, 1.75f), ("bg_pass", 292, 142, 2.2f),
    ];

    internal static IEnumerable<Work> MapWorks() => Maps.Select(map => PictureBook.Picture($"QuestMaps/{map.Key}/{map.Key}", W, H, c =>
    {
        c.Save();
        c.Translate(W / 2f, H / 2f);
        c.Scale(map.Zoom);
        c.Translate(-map.X, -map.Y);
        Country(c, new Dice(7));
        c.Restore();
        Finish(c, 0.3f);
    }));

    static void Country(SKCanvas c, Dice d)
    {
        SKColor land = Rgb("a8bc7c"), sand = Rgb("e6d3a4"), sea = Rgb("5f93b0"), pine = Rgb("4a7456"), pink = Rgb("f2a4ba"), bark = Rgb("6a4a44"), air = Rgb("e8e0c4");
        Rect(c, Fade(0, 0, W, H, Rgb("d6d3a0"), land, Rgb("9cb47c")));

        // the sea in the east, and the river that comes down from the mountains
        using (var water = Shape(980, -60, 900, 60, 868, 170, 902, 270, 860, 380, 900, 480, 880, 640, 1800, 640, 1800, -60))
        {
            using var river = Strip(t => 8 + t * 52, 250, 130, 330, 196, 470, 232, 560, 300, 640, 340, 760, 352, 890, 420, 960, 440);
            c.Stroke(river, sand, 13, 2);
            c.Stroke(water, sand, 34, 3);
            c.Stroke(water, Rgb("fbf4dc").Alpha(.8f), 12, 2);
            c.Fill(water, Fade(860, 0, 1400, 0, Rgb("8cc0cc"), sea, Rgb("3f6f98")));
            c.Fill(river, Fade(250, 130, 990, 446, Rgb("b8dce0"), Rgb("7cb4c8"), Rgb("6ea8c0"), Rgb("84bac8"), Rgb("84bac8").Alpha(0)));
            c.Inside(water, () => Waves(c, d, 880, 1640, 0, H));
            c.Inside(river, () => Waves(c, d, 240, 880, 120, 470));
        }
        Way(c, 180, 420, 300, 380, 400, 300, 430, 240, 500, 180, 600, 190, 700, 250, 740, 300);
        Way(c, 740, 300, 800, 260, 860, 250);
        Way(c, 430, 240, 360, 160, 330, 90);

        foreach (var (x, y, s) in new[] { (120f, 150f, 1.15f), (240, 118, 1.5f), (372, 92, 1.1f), (60, 250, .8f), (560, 90, .7f), (690, 80, .55f) }) Peak(c, d, x, y, s);
        // the far shore: an island in the sea
        using (var island = Shape(1000, 250, 1060, 205, 1180, 190, 1270, 230, 1262, 290, 1180, 326, 1080, 318, 1012, 292))
        {
            c.Stroke(island, sand, 22, 2);
            c.Fill(island, Fade(1000, 190, 1270, 330, Rgb("9a94b4"), Rgb("7c8098")));
        }
        foreach (var (x, y, s) in new[] { (1150f, 236f, .8f), (1216, 246, .55f) }) Peak(c, d, x, y, s, dark: true);

        for (int i = 0; i < 46; i++)
        {
            float x = d.Next(20, 850), y = d.Next(130, 560);
            if (MathF.Abs(y - (130 + (x - 250) * .42f)) < 66 || MathF.Abs(x - 430) < 74 && MathF.Abs(y - 224) < 62 || MathF.Abs(x - 706) < 96 && MathF.Abs(y - 300) < 60) continue;
            Pine(c, d, x, y, d.Next(.16f, .27f), Mix(pine, air, .12f), bark);
        }
        for (int i = 0; i < 9; i++) Cherry(c, d, 356 + i % 5 * 36 + d.Next(-8, 8), 214 + i / 5 * 64 + d.Next(-6, 6), d.Next(.11f, .16f), pink, Rgb("fff2f4"), bark);
        Roofs(c, 398, 236, .24f, 470, 250, .18f, 444, 214, .16f);
        Gate(c, 330, 262, .34f, Rgb("c8402c"));
        Roofs(c, 690, 292, .2f, 742, 306, .24f, 660, 318, .16f, 790, 300, .15f);
        for (int i = 0; i < 6; i++) Lantern(c, 650 + i * 30, 338 + i % 2 * 6, .16f, true);
        Roofs(c, 1092, 276, .2f);
        Gate(c, 1040, 288, .3f, Rgb("5a5478"));
        Roofs(c, 196, 424, .2f, 240, 436, .15f);
        Boat(c, 930, 330, 1); Boat(c, 1000, 430, .8f); Boat(c, 1130, 400, .6f);

        foreach (var (x, y, w) in new[] { (-30f, 20f, 330f), (300, 8, 260), (590, 26, 330), (980, 14, 380), (-40, 330, 210), (-30, 540, 420), (420, 566, 360), (760, 530, 300), (1080, 556, 330), (1200, 350, 210), (1420, 90, 240), (520, 470, 170) })
            Cloud(c, x, y, w);
    }

    internal static void Waves(SKCanvas c, Dice d, float x0, float x1, float y0, float y1)
    {
        for (int i = 0; i < (x1 - x0) * (y1 - y0) / 1500; i++)
        {
            float x = d.Next(x0, x1), y = d.Next(y0, y1), s = d.Next(5, 10);
            c.Ink(SKColors.White.Alpha(.42f), 1.4f, x - s, y + s * .3f, x, y - s * .35f, x + s, y + s * .3f);
        }
    }

    static void Way(SKCanvas c, params float[] xy)
    {
        using var way = Curve(xy);
        c.Stroke(way, Rgb("8a6a44").Alpha(.35f), 13, 1.5f);
        c.Stroke(way, Rgb("f0e0b8"), 8);
    }

    internal static void Peak(SKCanvas c, Dice d, float x, float y, float s, bool dark = false)
    {
        SKColor k = Rgb(dark ? "565478" : "5f86a4"), foot = Rgb(dark ? "8a88a4" : "b4c48c");
        using var p = Shape(x - 96 * s, y + 50 * s, x - 62 * s, y + 22 * s, x - 26 * s, y - 34 * s, x - 8 * s, y - 62 * s, x + 8 * s, y - 62 * s, x + 30 * s, y - 30 * s, x + 60 * s, y + 20 * s, x + 96 * s, y + 50 * s, x, y + 58 * s);
        c.Fill(p, Fade(0, y - 62 * s, 0, y + 54 * s, k, Mix(k, foot, .45f), foot));
        c.Inside(p, () =>
        {
            using var snow = Poly(x - 60 * s, y - 80 * s, x + 60 * s, y - 80 * s, x + 30 * s, y - 22 * s, x + 18 * s, y - 34 * s, x + 7 * s, y - 14 * s, x - 3 * s, y - 32 * s, x - 14 * s, y - 16 * s, x - 24 * s, y - 30 * s, x - 40 * s, y - 14 * s);
            c.Fill(snow, SKColors.White.Alpha(dark ? .5f : .94f));
            using var side = Poly(x + 4 * s, y - 70 * s, x + 100 * s, y + 60 * s, x + 16 * s, y + 60 * s, x + 26 * s, y + 4 * s);
            c.Fill(side, k.Shade().Alpha(.2f), 4 * s);
        });
    }

    internal static void Roofs(SKCanvas c, params float[] places)
    {
        for (int i = 0; i < places.Length; i += 3) Pavilion(c, places[i], places[i + 1], places[i + 2], false);
    }

    internal static void Boat(SKCanvas c, float x, float y, float s)
    {
        using var sail = Poly(x - 3 * s, y - 34 * s, x + 17 * s, y - 30 * s, x + 18 * s, y - 8 * s, x - 3 * s, y - 8 * s);
        c.Fill(sail, Rgb("fbf6e6"));
        c.Stroke(sail, Rgb("8a7456"), 1.4f * s);
        using var hull = Shape(x - 24 * s, y - 7 * s, x, y - 3 * s, x + 27 * s, y - 9 * s, x + 18 * s, y + 6 * s, x - 14 * s, y + 6 * s);
        c.Fill(hull, Rgb("7a5238"));
    }

    // Golden clouds with round ends hide what the painter did not want to tell.
    internal static void Cloud(SKCanvas c, float x, float y, float width, SKColor? colour = null)
    {
        var k = colour ?? Rgb("f0cf78");
        SKPath? cloud = null;
        foreach (var (left, up, length, high) in new[] { (0f, 0f, 1f, 30f), (.16f, -21f, .62f, 26f), (.3f, 22f, .58f, 26f), (.36f, -38f, .3f, 20f) })
        {
            var bar = Icons.RoundRect(x + left * width, y + up - high / 2, x + (left + length) * width, y + up + high / 2, high / 2);
            cloud = cloud == null ? bar : cloud.And(bar);
        }
        c.Save();
        c.Translate(3, 6);
        c.Fill(cloud!, Rgb("4a3a20").Alpha(.28f), 6);
        c.Restore();
        c.Fill(cloud!, Fade(x, y - 50, x + width * .3f, y + 40, k.Light(.6f), k, k.Shade(.26f)));
        c.Stroke(cloud!, k.Shade(.7f), 1.6f);
        c.Inside(cloud!, () =>
        {
            for (int i = 0; i < width / 26; i++) c.Ink(Rgb("fff8d8").Alpha(.28f), .8f, x + i * 26, y - 60, x + i * 26 + 1, y, x + i * 26, y + 60);
        });
        cloud!.Dispose();
    }
}
