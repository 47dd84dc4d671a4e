namespace Artist.Pictures;

/// <summary>Japanese writing in pictures, with the same faces of the machine that the game's texts use.</summary>
static class Writing
{
    public static readonly SKTypeface Face =
        new[] { "Shippori Mincho B1", "Noto Serif CJK JP", "IPAexMincho", "IPAex明朝", "Yu Mincho", "Hiragino Mincho ProN", "Noto Serif JP" }
            .Select(name => SKFontManager.Default.MatchFamily(name, SKFontStyle.Bold)).FirstOrDefault(face => face != null)
        ?? SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, ["ja"], '勝') ?? SKTypeface.Default;

    /// <summary>The outline of a text around the origin. Upright texts have one letter below the other.</summary>
    public static SKPath Outline(string text, float size, bool upright = false, float gap = 0)
    {
        using var font = new SKFont(Face, size) { Embolden = true };
        using var all = new SKPathBuilder();
        float at = 0;
        foreach (var letter in text.EnumerateRunes())
        {
            string one = letter.ToString();
            float wide = font.MeasureText(one);
            using var path = font.GetTextPath(one, upright ? new SKPoint(-wide / 2, at) : new SKPoint(at, 0));
            if (path != null) all.AddPath(path);
            at += (upright ? size : wide) + gap;
        }
        var outline = all.Detach();
        var b = outline.Bounds;
        outline.Transform(SKMatrix.CreateTranslation(-b.MidX, -b.MidY));
        return outline;
    }
}
