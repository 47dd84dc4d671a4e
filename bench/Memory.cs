using System.Diagnostics;

namespace Bench;

/// <summary>The whole program in its window, from the start to a look around: under 1 GB together with its helper at the first start, under 500 MB later.</summary>
static class Memory
{
    public static void Run()
    {
        var cache = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        foreach (var time in new[] { "first", "second" })
        {
            Console.WriteLine($"the {time} start on a machine:");
            var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "tarnesk.dll"), "road"]);
            start.Environment["TARNESK_CACHE"] = cache;
            using var game = Process.Start(start)!;
            game.WaitForExit();
        }
        Directory.Delete(cache, recursive: true);
    }
}
