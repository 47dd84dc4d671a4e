using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Bench;

static class Measure
{
    const int OwnTime = 3;

    [DllImport("libc")] static extern int clock_gettime(int clock, long[] time);

    /// <summary>Milliseconds that this thread has worked. Where the system doesn't tell them, those that have passed; then other programs count, too.</summary>
    public static double Worked()
    {
        if (!OperatingSystem.IsLinux()) return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
        long[] time = [0, 0];
        clock_gettime(OwnTime, time);
        return time[0] * 1e3 + time[1] / 1e6;
    }

    /// <summary>Milliseconds of the first run and of the fastest of many: what a player meets once, and what the code can do.</summary>
    public static (double First, double Best) Time(Action work, int runs = 50)
    {
        double first = Once(work), best = first;
        for (int i = 1; i < runs; i++) best = Math.Min(best, Once(work));
        return (first, best);
    }

    /// <summary>Machines differ, so every time stands beside that of a known piece of work.</summary>
    public static void Report(string what, Action work, string yardstick, Action known)
    {
        var (first, best) = Time(work);
        var ratio = best / Time(known).Best;
        Console.WriteLine($"{what}: first {first:0.0} ms, then {best:0.0} ms, {ratio:0.0} times {yardstick}");
    }

    static double Once(Action work)
    {
        GC.Collect();
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
