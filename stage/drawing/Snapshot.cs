namespace Stage;

// Pictures of what is on the stage.
public static class Snapshot
{
    // A part of the whole picture, in the pixels of the window, counted from its lower left corner.
    public static Texture Of(World world, Rect? part = null)
    {
        var pixels = world.Machine.Pixels;
        var rect = part ?? new(default, pixels);
        return Draw(rect.Size, canvas =>
        {
            canvas.Translate(-rect.Min.X, rect.Max.Y - pixels.Y);
            Glass.Of(pixels).Draw(world, canvas);
        });
    }

    // An object with all below it, as far as its rectangle reaches.
    public static Texture Of(SceneObject thing, float pixelsPerUnit = 1) => Draw(thing.Rect.Size * pixelsPerUnit, canvas =>
    {
        var rect = thing.Rect;
        canvas.Scale(pixelsPerUnit);
        canvas.Translate(-rect.Min.X, rect.Max.Y);
        Renderer.DrawAlone(thing, canvas, pixelsPerUnit);
    });

    static Texture Draw(Vector2 size, Action<Sheet> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y)));
        draw(new(surface.Canvas));
        return new("snapshot", surface.Snapshot());
    }
}
