namespace Stage;

// How the picture lies in its window: as large as the shape allows, with bars where nothing is shown.
readonly record struct Glass(float Scale, Vector2 Corner, Vector2 Screen)
{
    // In a wide window this much more of the stage is seen beside its edges.
    const float MostWider = 226;

    public static Glass Of(Vector2 pixels)
    {
        pixels = Vector2.Max(pixels, Vector2.One);
        float scale = Math.Min(pixels.X / World.Size.X, pixels.Y / World.Size.Y);
        var screen = World.Size with { X = Math.Clamp(pixels.X / scale, World.Size.X, World.Size.X + MostWider) };
        return new(scale, (pixels - screen * scale) / 2, screen);
    }

    public Vector2 ToStage(Vector2 pixel)
    {
        var seen = (pixel - Corner) / Scale - Screen / 2;
        return seen with { Y = -seen.Y };
    }

    public Vector2 ToPixel(Vector2 point) => (point with { Y = -point.Y } + Screen / 2) * Scale + Corner;

    public void Draw(World world, Sheet canvas)
    {
        canvas.Clear(SKColors.Black);
        canvas.Save();
        canvas.Translate(MathF.Round(Corner.X), MathF.Round(Corner.Y));
        canvas.ClipRect(new(0, 0, Screen.X * Scale, Screen.Y * Scale));
        Renderer.Draw(world, canvas, Scale, Screen);
        canvas.Restore();
    }
}
