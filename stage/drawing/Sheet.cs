using System.Runtime.CompilerServices;

namespace Stage;

// What the stage is drawn on. It hands everything on to a canvas and notes in which squares of the picture it leaves what,
// so that those that have not changed can stay as they are.
sealed class Sheet(SKCanvas canvas, Squares? squares = null)
{
    // What lies around all that is drawn: clips and layers.
    readonly Stack<int> outer = [];
    int around;

    public SKMatrix TotalMatrix => canvas.TotalMatrix;

    // What is seen of it, in pixels.
    public SKRectI Room => canvas.DeviceClipBounds;

    // Else a graphics card draws the picture, or it is taken once.
    public bool IsByProcessor => squares != null;

    public void Save() { outer.Push(around); canvas.Save(); }
    public void Restore() { around = outer.Pop(); canvas.Restore(); }

    public void Translate(float x, float y) => canvas.Translate(x, y);
    public void Scale(float x, float y) => canvas.Scale(x, y);
    public void Scale(float scale) => canvas.Scale(scale);
    public void RotateDegrees(float degrees) => canvas.RotateDegrees(degrees);
    public void Concat(SKMatrix matrix) => canvas.Concat(matrix);
    public void ResetMatrix() => canvas.ResetMatrix();
    public bool QuickReject(SKRect rect) => canvas.QuickReject(rect);

    public void ClipRect(SKRect rect)
    {
        if (squares != null) around = Mixed(around, rect, canvas.TotalMatrix);
        canvas.ClipRect(rect, SKClipOperation.Intersect, antialias: true);
    }

    public void SaveLayer(SKPaint paint) { BeginLayer(paint); canvas.SaveLayer(paint); }
    public void SaveLayer(SKRect room, SKPaint paint) { BeginLayer(paint); canvas.SaveLayer(room, paint); }

    void BeginLayer(SKPaint paint)
    {
        outer.Push(around);
        if (squares == null) return;
        around = HashCode.Combine(around, Look(paint), outer.Count);
    }

    public void Clear(SKColor color)
    {
        squares?.Begin();
        canvas.Clear(color);
    }

    public void DrawRect(SKRect rect, SKPaint paint)
    {
        Note(rect, 1, paint);
        canvas.DrawRect(rect, paint);
    }

    public void DrawOval(SKRect rect, SKPaint paint)
    {
        Note(rect, 2, paint);
        canvas.DrawOval(rect, paint);
    }

    public void DrawImage(SKImage image, SKRect to, SKSamplingOptions sampling, SKPaint paint)
    {
        Note(to, (int)image.UniqueId, paint);
        canvas.DrawImage(image, to, sampling, paint);
    }

    public void DrawImage(SKImage image, SKRect from, SKRect to, SKSamplingOptions sampling, SKPaint paint)
    {
        Note(to, HashCode.Combine(image.UniqueId, from), paint);
        canvas.DrawImage(image, from, to, sampling, paint);
    }

    public void DrawImage(SKImage image, float x, float y, SKSamplingOptions sampling, SKPaint paint)
    {
        Note(SKRect.Create(x, y, image.Width, image.Height), (int)image.UniqueId, paint);
        canvas.DrawImage(image, x, y, sampling, paint);
    }

    public void DrawImageNinePatch(SKImage image, SKRectI middle, SKRect to, SKFilterMode filter, SKPaint paint)
    {
        Note(to, HashCode.Combine(image.UniqueId, middle), paint);
        canvas.DrawImageNinePatch(image, middle, to, filter, paint);
    }

    public void DrawText(SKTextBlob text, float x, float y, SKPaint paint)
    {
        var room = text.Bounds;
        room.Offset(x, y);
        Note(room, (int)text.UniqueId, paint);
        canvas.DrawText(text, x, y, paint);
    }

    public void DrawVertices(SKVertices vertices, SKRect room, SKPaint paint)
    {
        Note(room, 3, paint);
        canvas.DrawVertices(vertices, SKBlendMode.Modulate, paint);
    }

    void Note(SKRect room, int what, SKPaint paint)
    {
        if (squares == null) return;
        var matrix = canvas.TotalMatrix;
        float edge = paint.Style == SKPaintStyle.Fill ? 0 : paint.StrokeWidth;
        squares.Note(matrix.MapRect(SKRect.Inflate(room, edge, edge)), canvas.DeviceClipBounds, Mixed(HashCode.Combine(what, Look(paint), around), room, matrix));
    }

    // This runs for everything that is drawn, in every picture.
    static int Mixed(int sum, SKRect rect, in SKMatrix matrix)
    {
        ReadOnlySpan<float> numbers = [rect.Left, rect.Top, rect.Right, rect.Bottom, matrix.ScaleX, matrix.SkewX, matrix.TransX, matrix.SkewY, matrix.ScaleY, matrix.TransY];
        foreach (float number in numbers) sum = (int)(BitOperations.RotateLeft((uint)sum, 5) ^ BitConverter.SingleToUInt32Bits(number)) * -1640531535;
        return sum;
    }

    // A shader is made for the moment, and is another one each time.
    int Look(SKPaint paint) => HashCode.Combine((uint)paint.Color, paint.BlendMode, paint.Style == SKPaintStyle.Fill ? 0 : paint.StrokeWidth, paint.ColorFilter is { } filter ? RuntimeHelpers.GetHashCode(filter) : 0,
        paint.Shader == null ? 0 : squares!.Another());
}

// The picture in squares: what is drawn in each, and what was there the last time.
sealed class Squares
{
    const int Side = 64;

    // Soft edges reach into the next pixel.
    const float Soft = 2;

    readonly int width, height, columns, rows;
    readonly int[] seen, drawn;
    int others;

    public Squares(int width, int height)
    {
        (this.width, this.height, columns, rows) = (width, height, (width + Side - 1) / Side, (height + Side - 1) / Side);
        (seen, drawn) = (new int[columns * rows], new int[columns * rows]);
        // Where nothing lies the ground has to be drawn once, too.
        Array.Fill(seen, -1);
    }

    // The ground counts as drawn, too: what a window shows at first is anything.
    public void Begin() => Array.Fill(drawn, 1);

    // A number that nothing has had yet.
    public int Another() => ++others;

    public void Note(SKRect room, SKRectI clip, int what)
    {
        room.Inflate(Soft, Soft);
        int left = Whole(Math.Max(room.Left, clip.Left)) / Side, right = Math.Min(columns - 1, Whole(Math.Min(room.Right, clip.Right)) / Side);
        int top = Whole(Math.Max(room.Top, clip.Top)) / Side, bottom = Math.Min(rows - 1, Whole(Math.Min(room.Bottom, clip.Bottom)) / Side);
        if (room.Right < 0 || room.Bottom < 0) return;
        for (int y = top; y <= bottom; y++)
            for (int x = left; x <= right; x++) drawn[y * columns + x] = drawn[y * columns + x] * 31 + what;
    }

    static int Whole(float value) => (int)Math.Clamp(value, 0, 1 << 20);

    // What has changed since this was asked the last time, in pixels: parts of rows.
    public List<SKRectI> TakeChanged()
    {
        var parts = new List<SKRectI>();
        for (int i = 0; i < drawn.Length; i++)
        {
            if (seen[i] == drawn[i]) continue;
            seen[i] = drawn[i];
            int x = i % columns * Side, y = i / columns * Side;
            SKRectI square = new(x, y, Math.Min(x + Side, width), Math.Min(y + Side, height));
            if (parts.Count > 0 && parts[^1].Top == y && parts[^1].Right == x) parts[^1] = parts[^1] with { Right = square.Right };
            else parts.Add(square);
        }
        return parts;
    }
}
