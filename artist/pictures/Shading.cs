namespace Artist.Pictures;

/// Light as in a drawn film: one flat tone, one hard shadow on the side away from the sun, a line in the area's own deep colour.
public static class Shading
{
    /// The second tone of an area.
    public static SKColor Tone(this SKColor k) => k.Shade(k.Red + k.Green + k.Blue > 600 ? .34f : .5f);

    public static void Cel(this SKCanvas c, SKPath p, SKColor k, float depth = 6, float line = 1.6f, SKColor? tone = null)
    {
        var sun = Sun(c);
        var b = p.Bounds;
        // The line lies outside, thin towards the light and full away from it.
        if (line > 0)
        {
            c.Save();
            c.Translate(-sun.X * line * .32f, -sun.Y * line * .32f);
            c.Stroke(p, k.Line(), line * 1.6f);
            c.Restore();
        }
        c.Fill(p, tone ?? k.Tone());
        c.Inside(p, () =>
        {
            c.Save();
            c.Translate(sun.X * depth, sun.Y * depth * .7f);
            c.Fill(p, Fade(0, b.Top, 0, b.Bottom, k.Light(.10f), k, k.Shade(.07f)));
            c.Restore();
        });
    }

    /// A shadow with a hard edge, pointed at both ends: folds of cloth, muscles, strands.
    public static void Fold(this SKCanvas c, SKColor k, float width, params float[] xy)
    {
        using var p = Curve(xy);
        c.Ink(p, k.Tone(), width, 0, .15f, .62f);
        c.Ink(p, k.Line().Alpha(.8f), 1.3f, .3f, 0, .3f);
    }

    /// The same on a body that stands as its stance bends it.
    public static void Fold(this SKCanvas c, Body body, SKColor k, float width, params float[] xy)
    {
        var p = new float[xy.Length];
        for (int i = 0; i < xy.Length; i += 2) { var q = body.At(xy[i], xy[i + 1]); (p[i], p[i + 1]) = (q.X, q.Y); }
        c.Fold(k, width, p);
    }

    /// What one part throws onto all that is drawn already.
    public static void Cast(this SKCanvas c, SKPath p, float strength = .2f)
    {
        using var shade = new SKPaint { IsAntialias = true, Color = Rgb("3c1650").Alpha(strength), BlendMode = SKBlendMode.SrcATop };
        c.DrawPath(p, shade);
    }

    /// A light from behind runs along the edge that the sun doesn't reach.
    public static SKPaint Rim(SKCanvas c, SKColor k, float width)
    {
        var sun = Sun(c);
        // Inside the outline, which stays dark.
        using var near = SKImageFilter.CreateOffset(sun.X * 1.6f, sun.Y);
        using var far = SKImageFilter.CreateOffset(sun.X * (width + 1.6f), sun.Y * (width * .5f + 1));
        using var edge = SKImageFilter.CreateBlendMode(SKBlendMode.DstOut, near, far);
        using var paint = SKColorFilter.CreateBlendMode(k, SKBlendMode.SrcIn);
        using var lit = SKImageFilter.CreateColorFilter(paint, edge);
        return new() { ImageFilter = SKImageFilter.CreateBlendMode(SKBlendMode.SrcATop, null, lit) };
    }
}
