using System.Diagnostics;

namespace Bench;

static class Measure
{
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
