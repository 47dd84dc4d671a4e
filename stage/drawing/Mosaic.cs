namespace Stage;

// One piece of a texture, in its pixels from the upper left corner, and where it goes, seen from the object's pivot.
public readonly record struct Tile(Rect From, Rect To);

// A picture that is put together from pieces of a texture. All of it is drawn at once, so that no seams show.
// While it stands still it is kept ready in the size in which it is seen.
public class Mosaic : Graphic
{
    SKVertices? vertices;
    SKImage? ready;
    SKRect bounds;
    float drawnScale;

    [Scene] public Texture? Texture { get; set { Forget(); Change(ref field, value); } }

    public IReadOnlyList<Tile> Tiles
    {
        get;
        set
        {
            field = value;
            vertices = null;
            bounds = value.Select(tile => tile.To.ToSkia()).DefaultIfEmpty().Aggregate(SKRect.Union);
            Forget();
            World.Redraw();
        }
    } = [];

    internal override void Draw(Painter painter, SKRect rect)
    {
        if (Texture == null || Tiles.Count == 0) return;
        var paint = painter.PictureWith(Color with { A = Color.A * Fade }, Material);
        var matrix = painter.Canvas.TotalMatrix;
        bool isUpright = matrix.SkewX == 0 && matrix.SkewY == 0 && matrix.ScaleX == matrix.ScaleY && matrix.ScaleX > 0;
        if (ready != null && (!isUpright || matrix.ScaleX != drawnScale)) Forget();
        // A picture that changes its size from frame to frame is not worth keeping.
        if (ready == null && isUpright && matrix.ScaleX == drawnScale) ready = Make(drawnScale);
        drawnScale = isUpright ? matrix.ScaleX : 0;
        if (ready == null) { DrawTiles(painter.Canvas, paint); return; }

        painter.Canvas.Save();
        painter.Canvas.ResetMatrix();
        painter.Canvas.DrawImage(ready, MathF.Round(matrix.TransX + bounds.Left * drawnScale), MathF.Round(matrix.TransY + bounds.Top * drawnScale), SKSamplingOptions.Default, paint);
        painter.Canvas.Restore();
    }

    protected internal override void Destroyed() => Forget();

    void Forget()
    {
        ready?.Dispose();
        ready = null;
    }

    SKImage Make(float scale)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(bounds.Width * scale), (int)MathF.Ceiling(bounds.Height * scale)));
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(-bounds.Left, -bounds.Top);
        using var plain = new SKPaint { IsAntialias = true };
        DrawTiles(new(surface.Canvas), plain);
        return surface.Snapshot();
    }

    void DrawTiles(Sheet canvas, SKPaint paint)
    {
        // Half a pixel inside its edges, a tile takes no colour from its neighbours in the texture.
        vertices ??= SKVertices.CreateCopy(SKVertexMode.Triangles, [.. Tiles.SelectMany(tile => Corners(tile.To.ToSkia()))],
            [.. Tiles.SelectMany(tile => Corners(SKRect.Create(tile.From.Min.X + 0.5f, tile.From.Min.Y + 0.5f, tile.From.Size.X - 1, tile.From.Size.Y - 1)))], null);
        using var shader = Texture!.Picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Painter.Smooth);
        paint.Shader = shader;
        canvas.DrawVertices(vertices, bounds, paint);
        paint.Shader = null;
    }

    static SKPoint[] Corners(SKRect r) => [new(r.Left, r.Top), new(r.Right, r.Top), new(r.Left, r.Bottom), new(r.Left, r.Bottom), new(r.Right, r.Top), new(r.Right, r.Bottom)];
}
