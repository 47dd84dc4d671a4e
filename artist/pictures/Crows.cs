namespace Artist.Pictures;

/// <summary>The crows that a synthesis feeds on: one sits, one has golden eyes, one has three legs and the sun behind it.</summary>
static class Crows
{
    public static IEnumerable<Work> Works(World world)
    {
        foreach (var (i, row) in world.Rows("crows").Index())
        {
            string id = row["card"];
            var cuts = new List<(string Path, int Width, int Height, Action<SKCanvas, SKImage> Draw)>();
            void Bust(string path, int width, int height) => cuts.Add((path, width, height, (c, half) => Portrait.Bust(c, half, width, height)));
            Bust($"CharactersUp/{id}/Raw/chara_up", 420, 480);
            Bust($"Characters/chara_r3_m/Raw/{id}_1", 120, 120);
            Bust($"Characters/chara_r3_l/Raw/{id}_1", 176, 246);
            foreach (var (code, frame) in Portrait.Frames.Index()) cuts.Add(($"Characters/chara_r2_s/Raw/{id}_{code}_1", 96, 96, (c, half) => Portrait.Icon(c, half, 96, frame)));
            yield return new("", () =>
            {
                using var half = Draw(560, 480, c => { c.Translate(280, 173); Crow(c, i); });
                return [.. cuts.Select(cut => { using var picture = Draw(cut.Width, cut.Height, c => cut.Draw(c, half)); return picture.Bytes(); })];
            }, [.. cuts.Select(cut => cut.Path + ".png")]);
        }
    }

    // The eye is the origin.
    static void Crow(SKCanvas c, int kind)
    {
        SKColor night = Rgb("2c2a44"), sheen = Rgb(kind == 2 ? "7a5ab0" : "4a5c9c"), horn = Rgb("5c5468"), gold = Rgb("f4c850");
        if (kind == 2)
        {
            using (var sun = Oval(20, 70, 190, 190)) c.Fill(sun, Glow(20, 70, 190, gold.Alpha(.95f), Rgb("f08040").Alpha(.7f), Rgb("f08040").Alpha(0)));
            for (int i = 0; i < 16; i++) { float a = i * MathF.Tau / 16; c.Ink(gold.Alpha(.7f), 7, 20 + MathF.Cos(a) * 150, 70 + MathF.Sin(a) * 150, 20 + MathF.Cos(a) * 200, 70 + MathF.Sin(a) * 200); }
        }
        using (var tail = Shape(120, 190, 210, 300, 150, 320, 40, 260)) c.Form(tail, night.Shade(.4f), 3, 8);
        for (int leg = 0; leg < (kind == 2 ? 3 : 2); leg++)
        {
            float x = -30 + leg * 40;
            c.Ink(horn.Shade(.4f), 12, x, 220, x - 4, 290);
            foreach (int toe in new[] { -24, 0, 22 }) c.Ink(horn.Shade(.4f), 9, x - 4, 288, x - 4 + toe, 304);
        }
        using (var body = Shape(-50, 40, -96, 130, -60, 230, 40, 250, 130, 200, 130, 100, 60, 20)) c.Form(body, night, 3.5f, 18);
        using (var head = Oval(6, 4, 74, 66)) c.Form(head, night, 3.5f, 14);
        using (var neck = Shape(-56, 30, 70, 26, 96, 90, -74, 96)) c.Fill(neck, night);
        using (var wing = Shape(30, 80, 120, 90, 168, 200, 176, 290, 110, 250, 50, 200, 10, 130)) c.Form(wing, Mix(night, sheen, .35f), 3, 14);
        for (int i = 0; i < 5; i++) c.Ink(sheen.Light(.25f).Alpha(.8f), 5, 50 + i * 14, 130 + i * 8, 84 + i * 16, 184 + i * 10, 112 + i * 14, 232 + i * 10);
        for (int i = 0; i < 4; i++) c.Ink(sheen.Alpha(.7f), 6, -50 + i * 22, 100 + i % 2 * 14, -40 + i * 22, 130 + i % 2 * 14, -24 + i * 22, 116 + i % 2 * 14);
        using (var beak = Shape(-56, -14, -100, -2, -136, 30, -92, 32, -52, 24)) c.Form(beak, horn, 3, 8);
        c.Ink(horn.Line(), 4, -120, 22, -84, 14, -54, 10);
        foreach (int tuft in new[] { 0, 1, 2 }) c.Ink(night.Light(.15f), 10, 14 + tuft * 14, -56 + tuft * 5, 34 + tuft * 16, -82 + tuft * 10);
        using (var white = Oval(-18, -6, 19, 19)) c.Form(white, kind == 0 ? Rgb("e8f0ff") : gold, 3, 4);
        using (var pupil = Oval(-22, -5, 9, 11)) c.Fill(pupil, Rgb("140c20"));
        using (var light = Oval(-26, -10, 4, 4)) c.Fill(light, SKColors.White);
        if (kind == 0) return;
        // A cord with a bead tells them apart from the others.
        c.Ink(Rgb("c8362c"), 9, -72, 84, -10, 108, 78, 84);
        using var bead = Oval(-14, 114, 14, 14);
        c.Form(bead, kind == 1 ? gold : Rgb("58c0a0"), 2.5f, 5);
    }
}
