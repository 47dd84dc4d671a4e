namespace Artist;

/// <summary>Many pictures side by side, to judge them together.</summary>
static class ContactSheet
{
    public static void Write(string file, string[] paths, Workshop workshop, int width = 1600)
    {
        var pictures = new SKImage[paths.Length];
        Parallel.For(0, paths.Length, i => pictures[i] = SKImage.FromEncodedData(workshop.Make(paths[i])));
        if (pictures.Length == 0) return;
        // Large pictures are shown smaller, and each row is as high as its highest.
        float most = pictures.Length == 1 ? width : pictures.Length < 12 ? width / 2 : pictures.Length < 60 ? width / 5 : width / 10;
        const float Label = 14, Gap = 6;
        using var font = new SKFont(SKTypeface.Default, 10);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        var places = new List<SKRect>();
        float x = 0, y = 0, row = 0;
        foreach (var picture in pictures)
        {
            float scale = Math.Min(1, most / Math.Max(picture.Width, picture.Height)), wide = picture.Width * scale, high = picture.Height * scale;
            if (x + wide > width) (x, y, row) = (0, y + row + Label + Gap, 0);
            places.Add(SKRect.Create(x, y, wide, high));
            x += Math.Max(wide, 60) + Gap;
            row = Math.Max(row, high);
        }
        using var sheet = Draw(width, (int)(y + row + Label), c =>
        {
            c.Clear(Rgb("66767f"));
            foreach (var (i, place) in places.Index())
            {
                c.DrawImage(pictures[i], place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                string name = Path.GetFileNameWithoutExtension(paths[i]);
                while (name.Length > 4 && font.MeasureText(name) > Math.Max(place.Width, 60)) name = name[1..];
                c.DrawText(name, place.Left, place.Bottom + 11, SKTextAlign.Left, font, ink);
            }
        });
        File.WriteAllBytes(file, sheet.Bytes());
        foreach (var picture in pictures) picture.Dispose();
    }
}
