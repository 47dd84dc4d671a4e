namespace Stage;

// One piece of a texture, in its pixels from the upper left corner, and where it goes, seen from the object's pivot.
public readonly record struct Tile(Rect From, Rect To);

// A picture that is put together from pieces of a texture. All of it is drawn at once, so that no seams show.
// While it stands still it is kept ready in the size in which it is seen.
public class Mosaic : Graphic
{
    Pieces? pieces;
    SKImage? ready;
    float drawnScale;
    bool isOnItsWay;

    [Scene] public Texture? Texture { get; set { Forget(); pieces = null; Change(ref field, value); } }

    public IReadOnlyList<Tile> Tiles
    {
        get;
        set
        {
            field = value;
            pieces = null;
            Forget();
            World.Redraw();
        }
    } = [];

    internal override void Draw(Painter painter, SKRect rect)
    {
        if (Texture == null || Tiles.Count == 0) return;
        var all = pieces ??= new(Texture.Picture, Tiles);
        var matrix = painter.Canvas.TotalMatrix;
        bool isUpright = matrix.SkewX == 0 && matrix.SkewY == 0 && matrix.ScaleX == matrix.ScaleY && matrix.ScaleX > 0;
        if (painter.Ahead != null)
        {
            if (isUpright && ready == null) painter.Ahead.Need(this, () => Joined(all, matrix.ScaleX));
            return;
        }

        var paint = painter.PictureWith(Color with { A = Color.A * Fade }, Material);
        if (ready != null && (!isUpright || matrix.ScaleX != drawnScale)) Forget();
        // A picture that changes its size from frame to frame is not worth keeping.
        if (ready == null && isUpright && matrix.ScaleX == drawnScale) Join(all);
        drawnScale = isUpright ? matrix.ScaleX : 0;
        if (ready == null) { all.Draw(painter.Canvas, paint); return; }

        painter.Canvas.Save();
        painter.Canvas.ResetMatrix();
        painter.Canvas.DrawImage(ready, MathF.Round(matrix.TransX + all.Bounds.Left * drawnScale), MathF.Round(matrix.TransY + all.Bounds.Top * drawnScale), SKSamplingOptions.Default, paint);
        painter.Canvas.Restore();
    }

    protected internal override void Destroyed() => Forget();

    void Forget()
    {
        ready?.Dispose();
        ready = null;
    }

    // While somebody watches this goes on beside the frames.
    void Join(Pieces all)
    {
        if (World.Home is not { IsWatched: true } world) { Joined(all, drawnScale)(); return; }
        if (isOnItsWay) return;
        isOnItsWay = true;
        float scale = drawnScale;
        World.Aside(() => Joined(all, scale)).ContinueWith(joining => world.Post(() =>
        {
            isOnItsWay = false;
            if (scale == drawnScale) joining.Result();
        }));
    }

    // On any thread. The stage then takes the picture over, unless another has taken its place.
    Action Joined(Pieces all, float scale)
    {
        var picture = all.Join(scale);
        return () =>
        {
            if (pieces != all || ready != null || Object.IsDestroyed) picture.Dispose(); else (ready, drawnScale) = (picture, scale);
        };
    }

    sealed class Pieces(SKImage texture, IReadOnlyList<Tile> tiles)
    {
        // Half a pixel inside its edges, a tile takes no colour from its neighbours in the texture.
        readonly SKVertices vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, [.. tiles.SelectMany(tile => Corners(tile.To.ToSkia()))],
            [.. tiles.SelectMany(tile => Corners(SKRect.Create(tile.From.Min.X + 0.5f, tile.From.Min.Y + 0.5f, tile.From.Size.X - 1, tile.From.Size.Y - 1)))], null);

        public SKRect Bounds { get; } = tiles.Select(tile => tile.To.ToSkia()).Aggregate(SKRect.Union);

        public SKImage Join(float scale) => Pixels.Paint((int)MathF.Ceiling(Bounds.Width * scale), (int)MathF.Ceiling(Bounds.Height * scale), surface =>
        {
            surface.Canvas.Scale(scale);
            surface.Canvas.Translate(-Bounds.Left, -Bounds.Top);
            using var plain = new SKPaint { IsAntialias = true };
            Draw(new(surface.Canvas), plain);
        });

        public void Draw(Sheet canvas, SKPaint paint)
        {
            using var shader = texture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Painter.Smooth);
            paint.Shader = shader;
            canvas.DrawVertices(vertices, Bounds, paint);
            paint.Shader = null;
        }

        static SKPoint[] Corners(SKRect r) => [new(r.Left, r.Top), new(r.Right, r.Top), new(r.Left, r.Bottom), new(r.Left, r.Bottom), new(r.Right, r.Top), new(r.Right, r.Bottom)];
    }
}
