namespace Stage;

// Where the stage is seen. What has changed since the last time is drawn by all processors together, and the rest stays.
sealed class Display(SKSurface surface) : IDisposable
{
    Squares? squares;

    // The parts that were drawn, in pixels. Nothing when a graphics card has drawn, which does all at once.
    public List<SKRectI>? Draw(Action<Sheet> draw)
    {
        using var pixels = surface.PeekPixels();
        if (pixels == null)
        {
            draw(new(surface.Canvas));
            return null;
        }

        squares ??= new(pixels.Width, pixels.Height);
        using var recorder = new SKPictureRecorder();
        draw(new(recorder.BeginRecording(new(0, 0, pixels.Width, pixels.Height), useRTree: true), squares));
        using var picture = recorder.EndRecording();
        var (info, start, row) = (pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        var changed = squares.TakeChanged();
        Parallel.ForEach(changed, part =>
        {
            using var own = SKSurface.Create(info.WithSize(part.Width, part.Height), start + part.Top * row + part.Left * info.BytesPerPixel, row);
            own.Canvas.Translate(-part.Left, -part.Top);
            own.Canvas.DrawPicture(picture);
        });
        return changed;
    }

    public SKPixmap PeekPixels() => surface.PeekPixels();
    public void Dispose() => surface.Dispose();
}
