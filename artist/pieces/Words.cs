namespace Artist.Pictures;

/// Large letters of metal and lacquer for banners, one picture for each.
public static class Words
{
    public const float Size = 150;

    // Top, middle and foot of the letter, its edge, and the rim around it.
    record Metal(string Top, string Middle, string Foot, string Edge, string Rim);

    static readonly Metal
        Gold = new("fffbe0", "ffd23c", "e07a10", "6a2408", "fff4d0"),
        Steel = new("f0f6ff", "9cb0d0", "4a5c88", "141c38", "c8d4ec"),
        Red = new("ffc890", "f0503a", "a01828", "3c0818", "fff0d8"),
        Jade = new("f4fff0", "8ae8a0", "1f9a68", "08382c", "f0ffe8");

    public static readonly Dictionary<string, (string Letter, Action<SKCanvas> Draw)> All =
        new (string Name, string Text, Metal Metal)[] { ("start", "開戦", Red), ("round", "ラウンド", Gold), ("win", "勝利", Gold), ("lose", "敗北", Steel), ("clear", "達成", Gold), ("birth", "誕生", Jade) }
        .SelectMany(word => word.Text.Select((letter, i) => (Name: $"{word.Name}{i + 1}", Letter: $"{letter}", word.Metal)))
        .ToDictionary(letter => letter.Name, letter => (letter.Letter, (Action<SKCanvas>)(c => Draw(c, letter.Letter, letter.Metal))));

    static void Draw(SKCanvas c, string letter, Metal metal)
    {
        using var font = new SKFont(Writing.Face, Size) { Embolden = true };
        using var raw = font.GetTextPath(letter);
        var b = raw.Bounds;
        using var path = new SKPath(raw);
        path.Transform(SKMatrix.CreateTranslation(-b.MidX, -b.MidY));
        float half = b.Height / 2;

        c.Save();
        c.Translate(0, 7);
        c.Stroke(path, Rgb("100818").Alpha(0.55f), 18, 7);
        c.Restore();
        c.Stroke(path, Rgb(metal.Edge), 17);
        c.Stroke(path, Rgb(metal.Rim), 11);
        c.Stroke(path, Rgb(metal.Edge), 6);
        c.Fill(path, Fade(0, -half, 0, half, Rgb(metal.Top), Rgb(metal.Middle), Rgb(metal.Foot), Rgb(metal.Middle)));
        c.Inside(path, () =>
        {
            // The upper half mirrors the sky.
            using var sky = Shape(-90, -90, 90, -90, 90, -4, 90, -4, 0, -16, -90, 6, -90, 6);
            c.Fill(sky, Fade(0, -half, 0, 0, SKColors.White.Alpha(0.75f), SKColors.White.Alpha(0.12f)));
            c.Save();
            c.Translate(1.6f, 2.2f);
            c.Stroke(path, SKColors.White.Alpha(0.55f), 2.2f);
            c.Restore();
        });
    }
}
