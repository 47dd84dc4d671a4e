namespace Artist.Pictures;

/// What lies behind a hero on a card. The rarer the hero, the more light: cloth, moonlight, gold leaf, a sky from pink to blue.
/// Small icons are told apart by it, so no two share a hue.
public static class Grounds
{
    static readonly string[][] Skies =
    [
        ["5a6270", "343a4a", "1c2030"], ["c89468", "8a5240", "43243a"], ["c89468", "8a5240", "43243a"], ["dfeaf8", "7f9cc8", "2c3a70"], ["dfeaf8", "7f9cc8", "2c3a70"],
        ["fff6c8", "f4b83c", "a8482a"], ["fff4fa", "e888d0", "4a3ab0"],
    ];

    /// Rarity 0 to 6, as frames have it.
    public static void Draw(SKCanvas c, int rarity, float width, float height)
    {
        rarity = Math.Clamp(rarity, 0, 6);
        var dice = new Dice(rarity + 40);
        SKColor light = Rgb(Skies[rarity][0]), middle = Rgb(Skies[rarity][1]), deep = Rgb(Skies[rarity][2]);
        float x = width / 2, y = height * .42f, r = MathF.Min(width, height) * .40f, far = width + height;
        using (var all = Poly(0, 0, width, 0, width, height, 0, height))
        {
            c.Fill(all, Glow(x, y, MathF.Max(width, height) * .78f, Mix(light, middle, .35f), middle, deep));
            if (rarity == 6) c.Fill(all, Fade(0, 0, width, height, Rgb("ff5cb4").Alpha(.7f), Rgb("b050f0").Alpha(.7f), Rgb("5a68f0").Alpha(.65f), Rgb("38c8d8").Alpha(.6f)));
        }
        if (rarity >= 5) Rays(c, x, y, far, light);
        if (rarity >= 3)
        {
            using var moon = Oval(x, y, r, r);
            c.Fill(moon, Glow(x, y - r * .3f, r * 1.5f, SKColors.White.Alpha(.85f), light.Alpha(.75f), middle.Alpha(.4f)));
            c.Stroke(moon, SKColors.White.Alpha(.8f), r * .035f);
            if (rarity >= 5) { using var ring = Oval(x, y, r * 1.18f, r * 1.18f); c.Stroke(ring, light.Alpha(.85f), r * .05f); }
        }
        Waves(c, width, height, r * .34f, light.Alpha(rarity >= 3 ? .38f : .2f));
        if (rarity >= 3) foreach (var (at, side) in new[] { (.18f, -1), (.66f, 1), (.86f, -1) }) Mist(c, side < 0 ? 0 : width, height * at, r, side, Mix(light, SKColors.White,
            .4f).Alpha(rarity >= 5 ? .8f : .5f));
        if (rarity >= 5) for (int i = 0; i < 26; i++) Spark(c, dice.Next(0, width), dice.Next(0, height), r * dice.Next(.03f, .13f), i % 3 == 0 ? SKColors.White : light);
    }

    static void Rays(SKCanvas c, float x, float y, float far, SKColor light)
    {
        c.Save();
        c.Translate(x, y);
        for (int i = 0; i < 18; i++)
        {
            c.RotateDegrees(20);
            using var ray = Poly(0, 0, far * .07f, -far, -far * .07f, -far);
            c.Fill(ray, light.Alpha(i % 2 == 0 ? .42f : .16f));
        }
        c.Restore();
    }

    // The old pattern of the sea along the foot of the card.
    static void Waves(SKCanvas c, float width, float height, float r, SKColor k)
    {
        for (int row = 0; row < 3; row++) for (float x = row % 2 * r; x < width + r; x += r * 2) for (int i = 1; i < 4; i++)
        {
            using var arc = Oval(x, height + r * .35f - (2 - row) * r * .5f, r * i / 3, r * i / 3);
            c.Stroke(arc, k, r * .06f);
        }
    }

    // Bands of mist reach in from the sides, as on old screens.
    static void Mist(SKCanvas c, float x, float y, float r, int side, SKColor k)
    {
        float s = -side * r;
        using var band = Shape(x, y - r * .08f, x, y - r * .08f, x + s * .5f, y - r * .08f, x + s * .62f, y, x + s * .5f, y + r * .07f, x + s * .8f, y + r * .08f, x + s * .92f,
            y + r * .15f, x + s * .8f, y + r * .22f, x, y + r * .22f, x, y + r * .22f);
        c.Fill(band, k);
    }

    static void Spark(SKCanvas c, float x, float y, float r, SKColor k)
    {
        c.Save();
        c.Translate(x, y);
        using var star = Adorn.Star(r, r * .22f, 4);
        c.Fill(star, k.Alpha(.95f));
        c.Restore();
    }
}
