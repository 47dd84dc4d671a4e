using System.Runtime.InteropServices;

namespace Stage;

// The memory of pictures. That of large ones is used again, since the system takes longer to hand out fresh pages than most pictures take to be read or painted.
static unsafe class Pixels
{
    const int Step = 1 << 18, MostKept = 16 << 20;

    // Free blocks, the oldest first, and how large they are together.
    static readonly List<(nint Start, int Bytes)> free = [];
    static int kept;

    public static SKImage Paint(int width, int height, Action<SKSurface> paint)
    {
        var info = new SKImageInfo(width, height);
        return Fill(info, start =>
        {
            NativeMemory.Clear((void*)start, (nuint)info.BytesSize);
            using var surface = SKSurface.Create(info, start, info.RowBytes);
            paint(surface);
            return true;
        })!;
    }

    // Nothing when it is damaged.
    public static SKImage? Read(SKCodec codec)
    {
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, codec.Info.AlphaType == SKAlphaType.Opaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        return Fill(info, start => codec.GetPixels(info, start) == SKCodecResult.Success);
    }

    // The part with something to be seen. An empty rim keeps its edges soft.
    public static SKRectI Filled(SKImage picture)
    {
        SKRectI whole = new(0, 0, picture.Width, picture.Height);
        using var pixels = picture.PeekPixels();
        if (pixels is not { BytesPerPixel: 4 }) return whole;
        var bytes = pixels.GetPixelSpan();
        var (left, top, right, bottom) = (picture.Width, picture.Height, 0, 0);
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0, at = y * pixels.RowBytes + 3; x < picture.Width; x++, at += 4)
                if (bytes[at] > 0) (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), y + 1);
        return right == 0 ? default : SKRectI.Intersect(new(left - 2, top - 2, right + 2, bottom + 2), whole);
    }

    static SKImage? Fill(SKImageInfo info, Predicate<nint> fill)
    {
        var (start, bytes) = Take(info.BytesSize);
        bool isFull = false;
        try { isFull = fill(start); }
        finally { if (!isFull) Give(start, bytes); }
        if (!isFull) return null;
        using var pixels = new SKPixmap(info, start, info.RowBytes);
        return SKImage.FromPixels(pixels, (_, _) => Give(start, bytes));
    }

    static (nint, int) Take(int bytes)
    {
        if (bytes >= Step)
        {
            bytes = (bytes + Step - 1) / Step * Step;
            lock (free)
            {
                // The latest is the most likely to be in the processor's own memory. One that is much too large is wanted by others.
                int at = free.FindLastIndex(block => block.Bytes >= bytes && block.Bytes <= bytes + bytes / 4);
                if (at >= 0)
                {
                    var block = free[at];
                    free.RemoveAt(at);
                    kept -= block.Bytes;
                    return block;
                }
            }
        }
        return ((nint)NativeMemory.Alloc((nuint)Math.Max(1, bytes)), bytes);
    }

    static void Give(nint start, int bytes)
    {
        if (bytes < Step) { NativeMemory.Free((void*)start); return; }
        lock (free)
        {
            free.Add((start, bytes));
            for (kept += bytes; kept > MostKept; free.RemoveAt(0))
            {
                kept -= free[0].Bytes;
                NativeMemory.Free((void*)free[0].Start);
            }
        }
    }
}
