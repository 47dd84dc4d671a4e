namespace Stage;

// Lets all processors draw one large picture together, each a band of it.
static class Bands
{
    const int Most = 12, LeastHeight = 40;

    public static void Draw(SKSurface surface, Action<SKCanvas> draw)
    {
        // Takes the pixels away from earlier copies of the picture.
        surface.Canvas.Clear(SKColors.Transparent);
        using var pixels = surface.PeekPixels();
        int count = Math.Min(Math.Min(Environment.ProcessorCount * 2, Most), (pixels?.Height ?? 0) / LeastHeight);
        if (pixels == null || Environment.ProcessorCount == 1 || count < 2)
        {
            draw(surface.Canvas);
            return;
        }

        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new(0, 0, pixels.Width, pixels.Height), useRTree: true));
        using var picture = recorder.EndRecording();
        var (info, start, row) = (pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        Parallel.For(0, count, i =>
        {
            int top = info.Height * i / count, bottom = info.Height * (i + 1) / count;
            using var band = SKSurface.Create(info.WithSize(info.Width, bottom - top), start + top * row, row);
            band.Canvas.Translate(0, -top);
            band.Canvas.DrawPicture(picture);
        });
    }
}
