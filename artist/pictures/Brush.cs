namespace Artist.Pictures;

/// Colours, smooth shapes and strokes that every picture is made of. All lengths are in picture units; the canvas scale makes them larger.
public static class Brush
{
    // ---- colours ----
    public static SKColor Rgb(string hex) => SKColor.Parse(hex);
    public static SKColor Mix(SKColor a, SKColor b, float t) => new((byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));
    public static SKColor Alpha(this SKColor c, float a) => c.WithAlpha((byte)(Math.Clamp(a, 0, 1) * 255));
    /// Shade runs towards violet, light towards warm white: grey shading looks dirty.
    public static SKColor Shade(this SKColor c, float k = 1) => Mix(c, new((byte)(c.Red * .60f + 5), (byte)(c.Green * .49f), (byte)(c.Blue * .64f + 14), c.Alpha),
        k);
    public static SKColor Light(this SKColor c, float k = .5f) => Mix(c, new(255, 248, 232, c.Alpha), k);
    /// The line colour of an area: a deep tone of the area itself, never black.
    public static SKColor Line(this SKColor c) => c.Shade().Shade(.75f);

    // ---- shapes ----
    /// A smooth curve through the points; a point given twice is a corner.
    public static SKPath Curve(params float[] xy) => Smooth(false, xy);
    public static SKPath Shape(params float[] xy) => Smooth(true, xy);
    static SKPath Smooth(bool closed, float[] xy)
    {
        var p = new List<SKPoint>(); for (int i = 0; i + 1 < xy.Length; i += 2) p.Add(new(xy[i], xy[i + 1]));
        return Smooth(closed, p);
    }
    public static SKPath Smooth(bool closed, IReadOnlyList<SKPoint> p)
    {
        int n = p.Count; SKPoint At(int i) => closed ? p[(i + n) % n] : p[Math.Clamp(i, 0, n - 1)];
        using var b = new SKPathBuilder(); b.MoveTo(p[0]);
        for (int i = 0; i < (closed ? n : n - 1); i++)
        {
            SKPoint a = At(i - 1), s = At(i), e = At(i + 1), z = At(i + 2);
            if (s == e) continue;
            b.CubicTo(s.X + (e.X - a.X) / 6, s.Y + (e.Y - a.Y) / 6, e.X - (z.X - s.X) / 6, e.Y - (z.Y - s.Y) / 6, e.X, e.Y);
        }
        if (closed) b.Close();
        return b.Detach();
    }
    public static SKPath Poly(params float[] xy)
    {
        using var b = new SKPathBuilder();
        for (int i = 0; i < xy.Length; i += 2) if (i == 0) b.MoveTo(xy[0], xy[1]);
        else b.LineTo(xy[i], xy[i + 1]);
        b.Close();
        return b.Detach();
    }
    public static SKPath Oval(float x, float y, float rx, float ry)
    {
        using var b = new SKPathBuilder();
        b.AddOval(new(x - rx, y - ry, x + rx, y + ry), SKPathDirection.Clockwise);
        return b.Detach();
    }

    /// A strip of changing width along a curve: limbs, ribbons, locks of hair. 'width' takes the place along it, 0 to 1.
    public static SKPath Strip(SKPath spine, Func<float, float> width, int parts = 24)
    {
        using var m = new SKPathMeasure(spine); var l = new List<SKPoint>(); var r = new List<SKPoint>();
        for (int i = 0; i <= parts; i++)
        {
            float t = i / (float)parts, w = width(t) / 2; m.GetPositionAndTangent(t * m.Length, out var p, out var d);
            l.Add(new(p.X - d.Y * w, p.Y + d.X * w)); r.Add(new(p.X + d.Y * w, p.Y - d.X * w));
        }
        r.Reverse(); return Smooth(true, [l[0], .. l, l[^1], r[0], .. r, r[^1]]);
    }
    public static SKPath Strip(Func<float, float> width, params float[] xy) { using var s = Curve(xy); return Strip(s, width); }
    public static SKPath Strip(Func<float, float> width, params SKPoint[] points) { using var s = Smooth(false, points); return Strip(s, width); }
    public static SKPath And(this SKPath a, SKPath b) => a.Op(b, SKPathOp.Union);
    public static SKPath But(this SKPath a, SKPath b) => a.Op(b, SKPathOp.Difference);

    // ---- fills ----
    static SKPaint Paint(SKColor c, float blur = 0) => new() { IsAntialias = true, Color = c, MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal,
        blur) : null };
    public static SKShader Fade(float x0, float y0, float x1, float y1, params SKColor[] c) => SKShader.CreateLinearGradient(new(x0, y0), new(x1, y1), c, null,
        SKShaderTileMode.Clamp);
    public static SKShader Glow(float x, float y, float r, params SKColor[] c) => SKShader.CreateRadialGradient(new(x, y), r, c, null, SKShaderTileMode.Clamp);
    public static void Fill(this SKCanvas c, SKPath p, SKColor k, float blur = 0) { using var q = Paint(k, blur); c.DrawPath(p, q); }
    public static void Fill(this SKCanvas c, SKPath p, SKShader s, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var q = new SKPaint { IsAntialias = true, Shader = s, BlendMode = mode };
        c.DrawPath(p, q);
    }
    public static void Stroke(this SKCanvas c, SKPath p, SKColor k, float w, float blur = 0)
    {
        using var q = Paint(k, blur);
        q.Style = SKPaintStyle.Stroke;
        q.StrokeWidth = w;
        q.StrokeJoin = SKStrokeJoin.Round;
        q.StrokeCap = SKStrokeCap.Round;
        c.DrawPath(p, q);
    }
    /// Draws only inside a shape.
    public static void Inside(this SKCanvas c, SKPath p, Action draw) { c.Save(); c.ClipPath(p, SKClipOperation.Intersect, true); draw(); c.Restore(); }

    /// Where the light comes from (upper left of the picture), seen from the part being drawn, however it is turned or mirrored.
    public static SKPoint Sun(SKCanvas c)
    {
        var m = c.TotalMatrix; float x = -.55f * m.ScaleX - .83f * m.SkewY, y = -.55f * m.SkewX - .83f * m.ScaleY, n = MathF.Sqrt(x * x + y * y);
        return new(x / n, y / n);
    }

    /// A lit part: coloured line (heavier away from the light), fill from light to shade, soft shade inside the far edge, a fine light edge near the light.
    public static void Form(this SKCanvas c, SKPath p, SKColor k, float line = 1.5f, float depth = 8, float soft = .55f)
    {
        var b = p.Bounds; var sun = Sun(c); float r = MathF.Abs(sun.X) * b.Width / 2 + MathF.Abs(sun.Y) * b.Height / 2;
        if (k.Red + k.Green + k.Blue > 660) soft *= .7f;
        if (line > 0) { c.Save(); c.Translate(-sun.X * line * .5f, -sun.Y * line * .5f); c.Stroke(p, k.Line(), line * 1.5f); c.Restore(); }
        c.Fill(p, Fade(b.MidX + sun.X * r, b.MidY + sun.Y * r, b.MidX - sun.X * r, b.MidY - sun.Y * r, k.Light(.16f), k, k.Shade(.22f)));
        c.Inside(p, () =>
        {
            c.Save(); c.Translate(sun.X * depth * .6f, sun.Y * depth * .6f); c.Stroke(p, k.Shade(.8f).Alpha(soft), depth * 1.5f, depth * .6f); c.Restore();
            c.Save(); c.Translate(-sun.X * depth * .2f, -sun.Y * depth * .2f); c.Stroke(p, k.Light(.7f).Alpha(soft * .7f), depth * .28f, depth * .1f); c.Restore();
        });
        if (line > 0) c.Stroke(p, k.Line(), line * .7f);
    }

    /// A brush line: thin at its ends, full at 'belly' (0 to 1 along it).
    public static void Ink(this SKCanvas c, SKPath path, SKColor k, float width, float from = 0, float to = 0, float belly = .5f)
    {
        using var m = new SKPathMeasure(path); float len = m.Length; if (len < .5f) return;
        int n = Math.Clamp((int)(len / 2.5f), 18, 90); var l = new List<SKPoint>(); var r = new List<SKPoint>();
        for (int i = 0; i <= n; i++)
        {
            float t = i / (float)n, e = t < belly ? from + (1 - from) * MathF.Sin(t / belly * MathF.PI / 2) : to + (1 - to) * MathF.Cos((t - belly) / (1 - belly) * MathF.PI / 2);
            m.GetPositionAndTangent(t * len, out var p, out var d); float w = width * e / 2 + .05f;
            l.Add(new(p.X - d.Y * w, p.Y + d.X * w)); r.Add(new(p.X + d.Y * w, p.Y - d.X * w));
        }
        r.Reverse(); l.AddRange(r);
        using var b = new SKPathBuilder(); b.AddPoly(l.ToArray(), true); using var shape = b.Detach(); c.Fill(shape, k);
    }
    public static void Ink(this SKCanvas c, SKColor k, float width, params float[] xy) { using var p = Curve(xy); c.Ink(p, k, width); }

    // ---- pictures ----
    public static SKImage Draw(int w, int h, Action<SKCanvas> draw, float scale = 1)
    {
        using var s = SKSurface.Create(new SKImageInfo((int)(w * scale), (int)(h * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        s.Canvas.Scale(scale); draw(s.Canvas); return s.Snapshot();
    }
    /// What is to be seen of a picture, with a free pixel all around.
    public static SKRectI Seen(this SKImage picture)
    {
        const uint Faint = 0x02ffffff;                                                       // the highest byte is the alpha
        using var pixels = picture.PeekPixels();
        var all = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        int left = picture.Width, top = picture.Height, right = 0, bottom = 0;
        for (int y = 0; y < picture.Height; y++)
        {
            var row = all.Slice(y * picture.Width, picture.Width);
            int first = row.IndexOfAnyExceptInRange(0u, Faint);
            if (first < 0) continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExceptInRange(0u, Faint) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        return right == 0 ? new(0, 0, 1, 1) : new(left - 1, top - 1, right + 1, bottom + 1);
    }
    /// Quick to write: these files never leave the machine.
    static readonly SKPngEncoderOptions Png = new(SKPngEncoderFilterFlags.Sub, 1);
    public static byte[] Bytes(this SKImage i)
    {
        if (i.EncodedData is { } ready) using (ready) return ready.ToArray();
        using var pixels = i.PeekPixels() ?? throw new InvalidOperationException("no pixels");
        using var d = pixels.Encode(Png) ?? throw new InvalidOperationException("the picture cannot be written");
        return d.ToArray();
    }
    public static byte[] Jpeg(this SKImage i) { using var d = i.Encode(SKEncodedImageFormat.Jpeg, 90); return d.ToArray(); }
}

/// Repeatable chance: the same seed gives the same picture everywhere.
public class Dice(int seed)
{
    uint s = (uint)seed * 2654435761u + 12345;
    public float Next() { s ^= s << 13; s ^= s >> 17; s ^= s << 5; return (s >> 8) / 16777216f; }
    public float Next(float a, float b) => a + (b - a) * Next();
    public int Pick(int n) => (int)(Next() * n) % n;
}
