namespace Stage;

// A piece of a large picture, at a place of its own beside the pivot of its object. Sheets of moving figures are shown with it.
public class Cutout : Graphic
{
    Piece piece;

    [Scene] public Texture? Texture { get; set => Change(ref field, value); }

    // Light that is added where the picture is, in the colour given.
    [Scene] public Texture? Glow { get; set => Change(ref field, value); }
    [Scene] public Color GlowColor { get; set => Change(ref field, value); } = Color.White;

    // In pixels of the texture, from its upper left corner. A turned piece lies there on its right side.
    protected void Show(Rect part, Vector2 middle, Vector2 size, bool turned = false) => Change(ref piece, new(part, middle, size, turned));

    internal override void Draw(Painter painter, SKRect rect)
    {
        if (Texture == null || piece.Part.Size == default) return;
        var canvas = painter.Canvas;
        var (min, size) = piece.Part;
        var from = SKRect.Create(min.X, min.Y, size.X, size.Y);
        var to = SKRect.Create(-piece.Size.X / 2, -piece.Size.Y / 2, piece.Size.X, piece.Size.Y);
        canvas.Save();
        canvas.Translate(piece.Middle.X, -piece.Middle.Y);
        if (piece.IsTurned)
        {
            canvas.RotateDegrees(-90);
            (from.Right, from.Bottom) = (from.Left + size.Y, from.Top + size.X);
            to = SKRect.Create(to.Top, to.Left, to.Height, to.Width);
        }
        var paint = painter.PictureWith(Color with { A = Color.A * Fade }, Material);
        if (Glow == null) canvas.DrawImage(Texture.Picture, from, to, Painter.Moving, paint);
        else DrawGlowing(canvas, Texture.Picture, Glow.Picture, from, to, paint);
        canvas.Restore();
    }

    void DrawGlowing(Sheet canvas, SKImage picture, SKImage glow, SKRect from, SKRect to, SKPaint paint)
    {
        SKMatrix Fit(SKRect part) => SKMatrix.CreateTranslation(to.Left, to.Top)
            .PreConcat(SKMatrix.CreateScale(to.Width / part.Width, to.Height / part.Height)).PreConcat(SKMatrix.CreateTranslation(-part.Left, -part.Top));
        using var shape = picture.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, Painter.Smooth, Fit(from));
        using var light = glow.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Mirror, Painter.Smooth, Fit(SKRect.Create(glow.Width, glow.Height)));
        using var tint = SKColorFilter.CreateBlendMode(GlowColor, SKBlendMode.Modulate);
        using var tinted = light.WithColorFilter(tint);
        using var masked = SKShader.CreateCompose(shape, tinted, SKBlendMode.SrcIn);
        using var both = SKShader.CreateCompose(shape, masked, SKBlendMode.Screen);
        paint.Shader = both;
        canvas.DrawRect(to, paint);
        paint.Shader = null;
    }

    readonly record struct Piece(Rect Part, Vector2 Middle, Vector2 Size, bool IsTurned);
}
