using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Stage;

// A part of a file with the samples of a long clip. Only what is just being heard is in memory. Places and lengths are in bytes.
sealed class FarSamples(SafeFileHandle file, long start, int length)
{
    // A little is kept before the place, too, since curves reach back.
    const int AtOnce = 1 << 16, Before = 64;

    byte[] held = [];
    int from;

    public int Length => length;

    public ReadOnlySpan<short> Read(int at, int count)
    {
        if (at < from || at + count > from + held.Length)
        {
            if (held.Length < Before + count) held = new byte[Math.Max(AtOnce, Before + count)];
            from = Math.Max(0, at - Before);
            int read = 0;
            // Without its disk the music is silent, and the rest goes on.
            try { read = RandomAccess.Read(file, held.AsSpan(0, Math.Min(held.Length, length - from)), start + from); }
            catch (IOException) { }
            held.AsSpan(read).Clear();
        }
        return MemoryMarshal.Cast<byte, short>(held.AsSpan(at - from, count));
    }
}
