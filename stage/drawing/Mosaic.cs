namespace Stage;

// One piece of a texture, in its pixels from the upper left corner, and where it goes, seen from the object's pivot.
public readonly record struct Tile(Rect From, Rect To);

// A picture that is put together from pieces of a texture. All of it is drawn at once, so that no seams show.
public class Mosaic : Graphic
{
    SKVertices? vertices;

    [Scene] public Texture? Texture { get; set => Change(ref field, value); }

    public IReadOnlyList<Tile> Tiles
    {
        get;
        set
        {
            field = value;
            vertices = null;
            World.Redraw();
        }
    } = [];

    internal override void Draw(Painter painter, SKRect rect)
    {
        if (Texture == null || Tiles.Count == 0) return;
        vertices ??= SKVertices.CreateCopy(SKVertexMode.Triangles, [.. Tiles.SelectMany(tile => Corners(tile.To.ToSkia()))],
            [.. Tiles.SelectMany(tile => Corners(SKRect.Create(tile.From.Min.X, tile.From.Min.Y, tile.From.Size.X, tile.From.Size.Y)))], null);
        using var shader = Texture.Picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Painter.Smooth);
        var paint = painter.PictureWith(Color with { A = Color.A * Fade }, Material);
        paint.Shader = shader;
        painter.Canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
        paint.Shader = null;
    }

    static SKPoint[] Corners(SKRect r) => [new(r.Left, r.Top), new(r.Right, r.Top), new(r.Left, r.Bottom), new(r.Left, r.Bottom), new(r.Right, r.Top), new(r.Right, r.Bottom)];
}
