namespace Artist.Pictures;

/// Places that only stories lead to. What the words name stands between the eaves and the text; the ground before it is calm, since some fight there, too.
/// Places of one family share all but what changes, so that one can turn into the other before the reader's eyes.
public static class StoryPlaces
{
    internal static readonly Dictionary<string, Action<SKCanvas>> Told = new()
    {
        ["night"] = c => NightRiver(c, lamps: true),
        ["night_dark"] = c => NightRiver(c),
        ["night_haze"] = c => NightRiver(c, lamps: true, mist: .3f),
        ["night_mist"] = c => NightRiver(c, lamps: true, mist: .8f),
        ["night_lanterns"] = c => NightRiver(c, lamps: true, floating: true),
        ["night_fireworks"] = c => NightRiver(c, lamps: true, fireworks: true),
        ["field_mist"] = c => { InLight(c, "field", .6f, Rgb("6474b4")); Moon(c, 420, 92, 34); Veil(c, 226, Rgb("b8c6ee"), .34f); Finish(c, .5f); },
        ["pond"] = c => Pond(c),
        ["pond_mist"] = c => Pond(c, mist: true),
        ["fair"] = c => FairByRiver(c),
        ["fair_night"] = c => FairByRiver(c, night: true),
        ["fair_mirror"] = FairInWater,
        ["ferry"] = Ferry,
        ["stones"] = c => Stones(c),
        ["stones_dawn"] = c => Stones(c, dawn: true),
        ["shelves"] = Shelves,
        ["teahouse"] = c => Teahouse(c, "rain"),
        ["teahouse_clear"] = c => Teahouse(c, "clear"),
        ["teahouse_night"] = c => Teahouse(c, "night"),
        ["veranda"] = c => Veranda(c),
        ["veranda_rice"] = c => Veranda(c, rice: true),
        ["laundry"] = Laundry,
        ["bamboo_dry"] = c => { InLight(c, "bamboo", .7f, Rgb("f0bc78")); Finish(c, .3f); },
        ["bridge_rain"] = c => { InLight(c, "bridge", .75f, Rgb("a4acc0")); Finish(c, .4f); },
        ["pass_snow"] = c => { InLight(c, "pass", .5f, Rgb("d4dcec")); Veil(c, 200, Rgb("f0f4fc"), .34f); },
        ["pass_lights"] = PassLights,
        ["missions_night"] = c => { InLight(c, "missions", .5f, Rgb("6a70b0")); foreach (float x in new[] { 146f, 1112 }) Shine(c, x, 176, 190, Rgb("ffc070"), .8f); },
    };

    // ---- light ----
    /// A known place at another hour: so much of its colours goes, and the rest lies in this light.
    static void InLight(SKCanvas c, string place, float grey, SKColor light)
    {
        float[] Row(float share, int own) => [.. Enumerable.Range(0, 3).Select(i => share / 255 * ((i == own ? 1 - grey : 0) + grey * new[] { .3f, .55f, .15f }[i])), 0, 0];
        using var p = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix([.. Row(light.Red, 0), .. Row(light.Green, 1), .. Row(light.Blue, 2), 0, 0, 0, 1, 0]) };
        using var known = Paint(place);
        c.DrawImage(known, 0, 0, SKSamplingOptions.Default, p);
    }
    /// Mist that has come over a place, thickest at 'y'.
    internal static void Veil(SKCanvas c, float y, SKColor k, float a)
    {
        var d = new Dice(31);
        Rect(c, Fade(0, y - 130, 0, y + 170, k.Alpha(0), k.Alpha(a * .8f), k.Alpha(a * .12f)));
        foreach (var (at, high, much) in new[] { (y - 34, 26f, .4f), (y, 34f, .6f), (y + 54, 24f, .36f), (y + 118, 34f, .22f) }) Mist(c, d, at, high, k.Light(.4f), a * much, 7);
        // Its upper edge billows.
        using (var thin = new SKPaint { Color = SKColors.White.Alpha(a) }) c.SaveLayer(thin);
        Clouds(c, d, 9, y - 70, y + 30, k.Light(.5f), k, 1.5f);
        c.Restore();
    }
    internal static void Night(SKCanvas c, Dice d, SKColor foot)
    {
        Sky(c, Rgb("0e1438"), Rgb("24306a"), Rgb("4a5a98"), foot);
        for (int i = 0; i < 150; i++) Dot(c, d.Next(0, W), d.Next(0, 170), d.Next(.5f, 1.7f), SKColors.White.Alpha(d.Next(.2f, .9f)));
    }
    internal static void Moon(SKCanvas c, float x, float y, float r)
    {
        Shine(c, x, y, r * 5, Rgb("c8d4ff"), .6f);
        Dot(c, x, y, r, Rgb("fbfaf0"));
        Dot(c, x - r * .3f, y - r * .2f, r * .2f, Rgb("d8dcec").Alpha(.6f), 3);
        Dot(c, x + r * .34f, y + r * .22f, r * .28f, Rgb("d8dcec").Alpha(.5f), 4);
    }

    // ---- people ----
    /// Somebody among many: a robe, a head, and now and then a hat.
    internal static void Somebody(SKCanvas c, Dice d, float x, float foot, float s, SKColor air, float far)
    {
        var robe = Mix(Rgb(new[] { "c8503c", "3f6a9c", "d89a3c", "5f8a5c", "8a5a94", "e8dcc4", "4a5a78", "d87a90" }[d.Pick(8)]), air, far);
        var skin = Mix(Rgb("f4d0b0"), air, far); var hair = Mix(Rgb("3a2a34"), air, far); float lean = d.Next(-3, 3) * s, arm = d.Pick(2) == 0 ? -1 : 1;
        using (var shade = Oval(x + 4 * s, foot, 15 * s, 3.4f * s)) c.Fill(shade, Rgb("2a1c38").Alpha(.3f), 2);
        using var body = Shape(x - 12 * s, foot, x - 12 * s, foot, x - 13 * s, foot - 26 * s, x - 11 * s + lean, foot - 46 * s, x + lean, foot - 52 * s, x + 11 * s + lean, foot - 46 * s,
            x + 13 * s, foot - 26 * s, x + 12 * s, foot, x + 12 * s, foot);
        c.Fill(body, Fade(x - 12 * s, 0, x + 14 * s, 0, robe.Light(.25f), robe, robe.Shade(.5f)));
        using (var sleeve = Strip(t => (8 + 5 * t) * s, x + arm * 9 * s + lean, foot - 44 * s, x + arm * 16 * s, foot - 34 * s, x + arm * 19 * s, foot - d.Next(22, 42) * s)) c.Fill(sleeve, robe.Shade(.18f));
        Area(c, x - 12.5f * s, foot - 31 * s, x + 12.5f * s, foot - 24 * s, Mix(Rgb(d.Pick(2) == 0 ? "f4e4c0" : "7a3040"), air, far));
        Dot(c, x + lean, foot - 60 * s, 9 * s, skin);
        using (var crown = Oval(x + lean, foot - 63 * s, 9.6f * s, 7.6f * s)) c.Fill(crown, hair);
        switch (d.Pick(4))
        {
            case 0:
                using (var hat = Shape(x + lean - 19 * s, foot - 62 * s, x + lean - 19 * s, foot - 62 * s, x + lean, foot - 77 * s, x + lean + 19 * s, foot - 62 * s, x + lean + 19 * s, foot - 62 * s, x + lean, foot - 58 * s))
                    c.Fill(hat, Mix(Rgb("e0bc78"), air, far));
                break;
            case 1: Dot(c, x + lean, foot - 72 * s, 4.6f * s, hair); break;
        }
    }

    // ---- places ----
    /// A hill on which everybody has become a stone, and the house of the one who keeps their names.
    static void Stones(SKCanvas c, bool dawn = false)
    {
        var d = new Dice(15); SKColor air = Rgb(dawn ? "ffd0b0" : "5c5484"), earth = Rgb(dawn ? "8a9468" : "3e4264"), stone = Rgb(dawn ? "b0a4a0" : "6c6c90");
        if (dawn) { Sky(c, Rgb("5a78c0"), Rgb("d8a8c0"), Rgb("ffd09c"), Rgb("fff0cc")); Shine(c, 560, 200, 420, Rgb("ffe0a0"), .4f); }
        else { Sky(c, Rgb("14142e"), Rgb("2c2a56"), Rgb("5a4a7c"), Rgb("8a6a90")); Moon(c, 470, 86, 40); }
        var sky = new Dice(2);
        if (!dawn) for (int i = 0; i < 130; i++) Dot(c, sky.Next(0, W), sky.Next(0, 170), sky.Next(.5f, 1.6f), SKColors.White.Alpha(sky.Next(.2f, .9f)));
        Clouds(c, sky, 7, 50, 150, Rgb(dawn ? "fff0e0" : "6c5c90"), Rgb(dawn ? "d8a0b0" : "2a2648"), 1.2f);
        Ridge(c, d, 236, 70, 130, Rgb(dawn ? "a890b8" : "38345c"), air);
        using (var hill = Shape(-40, 262, 200, 246, 420, 214, 640, 176, 800, 162, 940, 178, 1120, 226, 1320, 256, 1320, 620, -40, 620))
        {
            c.Fill(hill, Fade(0, 160, 0, H, Mix(earth, air, .45f), earth, earth.Shade(.4f)));
            c.Inside(hill, () => Grass(c, d, 190, 590, 130, earth.Shade(.2f)));
        }
        using (var shade = new SKPaint { ColorFilter = dawn ? null : SKColorFilter.CreateBlendMode(Rgb("5c5490"), SKBlendMode.Modulate) })
        {
            c.SaveLayer(shade); Pavilion(c, 806, 172, .62f, dawn); c.Restore();
        }
        for (int row = 0; row < 7; row++) for (int i = 0; i < 15 - row; i++)
        {
            float t = row / 6f, s = .26f + t * .62f, x = 640 + (i - (14 - row) / 2f) * (58 + row * 22) + d.Next(-16, 16), y = 212 + MathF.Abs(x - 760) * (.09f - t * .05f) + t * t * 112 + d.Next(-4, 4);
            // Who fights here needs room.
            if (row > 3 && MathF.Abs(x - 640) < 330) continue;
            Menhir(c, d, x, y, s, stone);
            if (!dawn) Shine(c, x, y - 6 * s, 46 * s, Rgb("ff9a50"), .26f);
        }
        var red = new Dice(7);
        for (int i = 0; i < 60; i++) { float t = MathF.Sqrt(i / 60f), x = 640 + (i % 2 == 0 ? -1 : 1) * (300 + red.Next(0, 300)); Lily(c, red, x, 262 + t * 300, .3f + t * .9f); }
        if (dawn)
        {
            var folk = new Dice(28);
            foreach (var (x, y, s) in new[] { (250f, 300f, .9f), (286f, 304f, .92f), (470f, 250f, .5f), (492f, 252f, .5f), (600f, 236f, .42f), (690f, 226f, .4f), (706f, 226f, .4f), (930f, 240f, .46f), (1000f, 270f, .66f), (1030f, 272f, .66f) })
                Somebody(c, folk, x, y, s, air, .14f);
            for (int i = 0; i < 110; i++)
            {
                float x = folk.Next(120, 1160), y = folk.Next(10, 300), r = folk.Next(1.6f, 4.4f);
                Shine(c, x, y, r * 5, Rgb("ffdc90"), .34f); Dot(c, x, y, r, Rgb("fffbe8"));
                c.Ink(Rgb("ffe8b0").Alpha(.4f), r * .8f, x, y, x - 2, y + r * 6, x + 1, y + r * 12);
            }
            Rays(c, 640, -60, Rgb("fff0c8"), .1f);
        }
        else Mist(c, new(3), 300, 34, Rgb("9a8cc0"), .2f);
        Finish(c, dawn ? .3f : .44f);
    }
    static void Menhir(SKCanvas c, Dice d, float x, float y, float s, SKColor k)
    {
        float high = d.Next(44, 70) * s, wide = d.Next(15, 25) * s, lean = d.Next(-6, 6) * s;
        using (var shade = Oval(x + 6 * s, y, wide * 1.4f, 5 * s)) c.Fill(shade, Rgb("140c28").Alpha(.45f), 3 * s);
        using var p = Shape(x - wide, y, x - wide, y, x - wide * .96f, y - high * .5f, x - wide * .6f + lean, y - high * .92f, x + lean, y - high, x + wide * .7f + lean, y - high * .86f, x + wide, y - high * .4f,
            x + wide, y, x + wide, y);
        c.Fill(p, Fade(x - wide, y - high, x + wide, y, k.Light(.42f), k, k.Shade(.75f)));
        c.Inside(p, () => { for (int i = 0; i < 7; i++) Dot(c, x + d.Next(-wide, wide), y - d.Next(0, high * .3f), d.Next(2, 6) * s, Mix(k, Rgb("4f6a50"), .6f).Alpha(.5f)); });
    }

    /// Names from floor to roof, each a little light with a slip of paper. One place is free.
    internal static void Shelves(SKCanvas c)
    {
        var d = new Dice(13); SKColor wood = Rgb("3c2c50"), gold = Rgb("ffce80");
        Rect(c, Fade(0, 0, 0, Sill, Rgb("140e28"), Rgb("2c1e48")), y1: Sill + 20);
        Boards(c, d, Rgb("4a3a68"));
        for (int row = 0; row < 5; row++)
        {
            float foot = 52 + row * 47;
            for (int i = 0; i < 34; i++)
            {
                float x = 18 + i * 38 + d.Next(-5, 5), burns = d.Next(.6f, 1);
                var k = Rgb(new[] { "ffd890", "ffb878", "ffe8c0", "a8d8ff", "ffc0d0" }[d.Pick(5)]);
                if (row == 2 && i == 16) continue;
                Shine(c, x, foot - 15, 34, k, .55f * burns);
                using var flame = Shape(x, foot - 26, x, foot - 26, x + 5, foot - 15, x, foot - 8, x - 5, foot - 15);
                c.Fill(flame, Fade(0, foot - 26, 0, foot - 8, SKColors.White, k));
                Area(c, x - 4, foot + 2, x + 4, foot + 17, Rgb("fff4dc").Alpha(.85f));
                for (int j = 0; j < 3; j++) c.Ink(Rgb("3a2030"), 1.2f, x - 2, foot + 5 + j * 4, x, foot + 5.6f + j * 4, x + 2, foot + 5 + j * 4);
            }
            Area(c, 0, foot - 5, W, foot + 2, Fade(0, foot - 5, 0, foot + 2, wood.Light(.35f), wood));
        }
        // The free place.
        Area(c, 608, 108, 646, 141, Rgb("0c0818"));
        using (var frame = Poly(608, 108, 646, 108, 646, 141, 608, 141)) c.Stroke(frame, gold.Alpha(.55f), 1.6f);
        foreach (float x in new[] { 150f, 394, 870, 1114 })
        {
            Box(c, x, 0, x + 18, Sill + 6, wood.Shade(.3f));
            Box(c, x - 5, Sill - 6, x + 23, Sill + 8, wood.Light(.12f));
        }
        c.Save(); c.Translate(640, 300); c.Scale(1, .26f); Shine(c, 0, 0, 640, gold, .4f); c.Restore();
        for (int i = 0; i < 60; i++) Dot(c, d.Next(0, W), d.Next(30, 420), d.Next(.8f, 2.6f), gold.Light(.4f).Alpha(d.Next(.3f, .9f)), 1);
        Finish(c, .6f);
    }

    /// It has stopped snowing, and beyond the pass somebody lights the lamps.
    static void PassLights(SKCanvas c)
    {
        InLight(c, "pass", .3f, Rgb("8c94d0"));
        var d = new Dice(6);
        for (int i = 0; i < 17; i++)
        {
            float x = 452 + i * 23.5f + d.Next(-6, 6), y = 216 + i % 3 * 9, s = .15f + i % 3 * .04f;
            Cottage(c, x, y, s);
            using var snow = Poly(x - 60 * s, y - 84 * s, x - 30 * s, y - 130 * s, x + 30 * s, y - 130 * s, x + 60 * s, y - 84 * s); c.Fill(snow, Rgb("e4e8ff"));
        }
        Shine(c, 640, 226, 240, Rgb("ffb870"), .2f);
        Finish(c, .3f);
    }
}
