namespace Stage;

// The metal around a hero or a thing, with one, two or three stars: how rare it is can be told by colour and by number.
static class Ranks
{
    static readonly SKColor[]
        SilverTones = Tones(0xf4f8ffff, 0x9fb0ccff, 0x66789cff), GoldTones = Tones(0xfff4c0ff, 0xf0b840ff, 0xa86a14ff),
        RainbowTones = Tones(0xff7ab8ff, 0xd79cffff, 0x7cc0ffff, 0x86ecb0ff, 0xffd66aff);

    public static void Silver(SKCanvas canvas, SKRect rect, Look look) => Draw(canvas, rect, SilverTones, 1);
    public static void Gold(SKCanvas canvas, SKRect rect, Look look) => Draw(canvas, rect, GoldTones, 2);
    public static void Rainbow(SKCanvas canvas, SKRect rect, Look look) => Draw(canvas, rect, RainbowTones, 3);

    static void Draw(SKCanvas canvas, SKRect rect, SKColor[] tones, int stars)
    {
        float unit = Math.Clamp(Math.Min(rect.Width, rect.Height) / 100, 0.8f, 1.5f), width = 3.4f * unit;
        using var rim = Brush.Rounded(Brush.Inset(rect, width / 2 + 0.6f), 9 * unit);
        canvas.Line(rim, Palette.Night.Fade(0.85f), width + 1.8f);
        using var metal = SKShader.CreateLinearGradient(new(rect.Left, rect.Top), new(rect.Right, rect.Bottom), tones, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = metal, Style = SKPaintStyle.Stroke, StrokeWidth = width };
        canvas.DrawPath(rim, paint);

        // The stars hang from the middle of the upper edge.
        float size = 6.2f * unit, step = 10.5f * unit, y = rect.Top + width + size * 0.75f;
        using var plate = Brush.Rounded(new(rect.MidX - stars * step / 2 - 3 * unit, rect.Top + 1, rect.MidX + stars * step / 2 + 3 * unit, y + size + unit), 5 * unit);
        canvas.Fill(plate, Palette.Night.Fade(0.9f), Palette.Night.Fade(0.75f));
        paint.Style = SKPaintStyle.Fill;
        for (int i = 0; i < stars; i++)
        {
            using var star = Star(rect.MidX + (i - (stars - 1) / 2f) * step, y, size);
            canvas.DrawPath(star, paint);
        }
    }

    static SKPath Star(float x, float y, float radius)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. Enumerable.Range(0, 10).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
            float reach = i % 2 == 0 ? radius : radius * 0.46f;
            return new SKPoint(x + sin * reach, y - cos * reach);
        })], close: true);
        return builder.Detach();
    }

    static SKColor[] Tones(params uint[] bits) => [.. bits.Select(tone => (SKColor)Color.FromBits(tone))];
}
