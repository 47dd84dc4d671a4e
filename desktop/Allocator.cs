using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>What ./play says from outside, for who starts the program itself: else Linux keeps the memory of pictures that are long gone, 300 MB after an hour.</summary>
static class Allocator
{
    const int Threshold = -3, Arenas = -8;

    [DllImport("libc")] static extern int mallopt(int what, int value);

    public static void Set()
    {
        if (!OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("MALLOC_MMAP_THRESHOLD_") != null) return;
        try
        {
            mallopt(Threshold, 262144);
            mallopt(Arenas, 2);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { } // other systems' libraries give memory back by themselves
    }
}
