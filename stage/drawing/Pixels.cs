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
