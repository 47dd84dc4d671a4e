namespace Artist.Pictures;

/// <summary>What lies over the pictures of a story: weather, smoke, and things that are looked at closely.</summary>
static class StoryPictures
{
    const string Effects = "ViewsPrefabs/Talk3/Images/";
    const int Width = 1400, Height = 640;

    public static IEnumerable<Work> Works()
    {
        yield return PictureBook.Picture("AnimateBG/mist/mist", 1280, 576, Mist);
        yield return PictureBook.Picture("Foreground/petals/petals", 320, 320, Petals);
        yield return PictureBook.Picture("Foreground/scribble/scribble", 404, 126, Scribble);
        yield return PictureBook.Picture(Effects + "spark", 24, 24, c => { using var p = Oval(12, 12, 12, 12); c.Fill(p, Glow(12, 12, 12, Rgb("fff6c8"), Rgb("ffb040").Alpha(0.8f), Rgb("ff6020").Alpha(0))); });
        yield return PictureBook.Picture(Effects + "rain", 4, 110, c => { using var p = Oval(2, 55, 1.3f, 55); c.Fill(p, Fade(0, 0, 0, 110, Rgb("dceaff").Alpha(0), Rgb("dceaff").Alpha(0.55f))); });
        yield return PictureBook.Picture(Effects + "fire", Width, Height, Fire);
        foreach (var (name, seed, colour, alpha) in new[] { ("fog1", 3, "1c1428", 0.30f), ("fog2", 8, "2a1a30", 0.26f), ("smoke2", 5, "26242c", 0.34f) })
            yield return PictureBook.Picture(Effects + name, 720, 380, c => Cloud(c, new Dice(seed), Rgb(colour), alpha, 360, 190, 250, 110, 40, 90));
        foreach (var (name, seed, colour, alpha) in new[] { ("fog3", 4, "140e20", 0.20f), ("smoke1", 6, "1e1c24", 0.16f) })
            yield return PictureBook.Picture(Effects + name, Width, Height, c => Cloud(c, new Dice(seed), Rgb(colour), alpha, Width / 2, Height / 2, Width / 2, Height / 2, 60, 240));
        for (int i = 1; i <= 12; i++)
        {
            float grown = 1 - MathF.Pow(1 - i / 12f, 3);
            yield return PictureBook.Picture(Effects + $"splash{i}", 1024, 576, c => Splash(c, new Dice(12), grown));
        }
    }

    // The way to the gate on the morning when nobody sees his own hand.
    static void Mist(SKCanvas c)
    {
        using var pale = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix([0.3f, 0.25f, 0.1f, 0, 0.30f, 0.2f, 0.35f, 0.1f, 0, 0.32f, 0.2f, 0.25f, 0.2f, 0, 0.36f, 0, 0, 0, 1, 0]), ImageFilter = SKImageFilter.CreateBlur(2.2f, 2.2f) };
        c.DrawImage(Scenery.Place("road"), SKRect.Create(-10, -10, 1300, 596), new SKSamplingOptions(SKFilterMode.Linear), pale);
        using (var veil = new SKPaint { Shader = Fade(0, 0, 0, 576, Rgb("e8ecf2").Alpha(0.35f), Rgb("eef0f4").Alpha(0.72f), Rgb("e0e4ec").Alpha(0.55f)) }) c.DrawRect(0, 0, 1280, 576, veil);
        Cloud(c, new Dice(7), SKColors.White, 0.10f, 640, 330, 700, 150, 60, 230);
        // Nothing is left of the gate itself.
        Cloud(c, new Dice(3), Rgb("e8ecf2"), 0.22f, 716, 310, 90, 70, 40, 110);
    }

    // Black, and still warm from the light that they have taken.
    static void Petals(SKCanvas c)
    {
        foreach (var (x, y, size, turn) in new[] { (118f, 128f, 1.5f, -38f), (214f, 106f, 1.1f, 52f), (190f, 216f, 1.3f, 150f) })
        {
            using (var warm = new SKPaint { Shader = Glow(x, y, 84 * size, Rgb("ff9a50").Alpha(0.55f), Rgb("ff7040").Alpha(0.16f), Rgb("ff7040").Alpha(0)) }) c.DrawCircle(x, y, 84 * size, warm);
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(turn);
            c.Scale(size);
            using var petal = Shape(0, 46, 0, 46, 30, 18, 34, -18, 14, -42, 0, -32, 0, -32, -14, -42, -34, -18, -30, 18);
            c.Form(petal, Rgb("3a2438"), 2.4f);
            for (int i = -2; i <= 2; i++) c.Ink(Rgb("8a4a5c").Alpha(0.6f), 2, 0, 40, i * 7, 4, i * 12, -26);
            c.Stroke(petal, Rgb("ffb070").Alpha(0.5f), 1.4f);
            c.Restore();
        }
    }

    // Nine travellers with round heads, by somebody who has never held a brush before.
    static void Scribble(SKCanvas c)
    {
        var (dice, ink) = (new Dice(5), Rgb("f4ead8").Alpha(0.85f));
        c.Scale(0.72f);
        for (int i = 0; i < 9; i++)
        {
            float x = 40 + i * 60, y = dice.Next(44, 62), head = dice.Next(14, 20), foot = dice.Next(138, 156), lean = dice.Next(-7, 7);
            using var face = Oval(x, y, head, head * dice.Next(0.85f, 1.1f));
            c.Stroke(face, ink, 4);
            foreach (int side in new[] { -1, 1 })
            {
                c.Ink(ink, 4, x + side * head * 0.4f, y - 3, x + side * head * 0.4f, y + 1);
                c.Ink(ink, 4, x + lean, y + head + 36, x + lean + side * 9, (y + foot) / 2 + 30, x + lean + side * 12, foot);
                c.Ink(ink, 4, x + lean / 2, y + head + 12, x + side * 12, y + head + 16, x + side * 20, y + head + dice.Next(4, 26));
            }
            c.Ink(ink, 3, x - 6, y + head * 0.4f, x, y + head * 0.6f, x + 6, y + head * 0.35f);
            c.Ink(ink, 4, x, y + head, x + lean / 2, y + head + 18, x + lean, y + head + 36);
        }
    }

    // Many soft balls of the same tone.
    static void Cloud(SKCanvas c, Dice dice, SKColor colour, float alpha, float x, float y, float wide, float high, int count, float size)
    {
        for (int i = 0; i < count; i++)
        {
            float turn = dice.Next(0, MathF.Tau), away = MathF.Sqrt(dice.Next(0, 1f)), radius = dice.Next(size * 0.6f, size);
            float px = x + MathF.Cos(turn) * away * wide, py = y + MathF.Sin(turn) * away * high;
            using var ball = Oval(px, py, radius, radius * 0.7f);
            c.Fill(ball, Glow(px, py, radius, colour.Alpha(alpha), colour.Alpha(alpha * 0.5f), colour.Alpha(0)));
        }
    }

    static void Fire(SKCanvas c)
    {
        var dice = new Dice(9);
        using (var ground = new SKPaint { Shader = Fade(0, Height, 0, Height * 0.35f, Rgb("ff5a18").Alpha(0.75f), Rgb("ff9030").Alpha(0.25f), Rgb("ffb040").Alpha(0)) }) c.DrawRect(0, 0, Width, Height, ground);
        for (int layer = 0; layer < 3; layer++)
            for (float x = -20; x < Width + 40; x += dice.Next(36, 62))
            {
                float high = dice.Next(250, 400) * (1 - layer * 0.16f), wide = dice.Next(26, 48), lean = dice.Next(-24, 24);
                using var tongue = Shape(x - wide, Height + 30, x - wide * 0.7f, Height - high * 0.35f, x + lean, Height - high, x + lean, Height - high, x + wide * 0.8f, Height - high * 0.3f, x + wide, Height + 30);
                var colour = Rgb(layer switch { 0 => "e8401c", 1 => "ff8a2c", _ => "ffe08a" });
                // The words stand before their feet.
                c.Fill(tongue, Fade(0, Height - high, 0, Height - 190, colour.Alpha(0.08f), colour.Alpha(0.62f)));
            }
    }

    static void Splash(SKCanvas c, Dice dice, float grown)
    {
        var colour = Rgb("8e1220");
        for (int i = 0; i < 70; i++)
        {
            float turn = dice.Next(-0.9f, 0.7f), away = dice.Next(20, 640) * grown, size = dice.Next(3, 34) * (1.2f - away / 900);
            float x = 190 + MathF.Cos(turn) * away, y = 360 + MathF.Sin(turn) * away * 0.8f;
            using var drop = Oval(x, y, size, size * dice.Next(0.5f, 0.95f));
            c.Fill(drop, colour.Alpha(0.85f));
            if (i % 3 == 0) c.Ink(colour.Alpha(0.8f), size * 0.7f, 190, 360, (190 + x) / 2, (360 + y) / 2 - 12, x, y);
        }
    }
}
