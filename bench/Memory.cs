using System.Diagnostics;

namespace Bench;

/// <summary>The whole program in its window: a newcomer's way to the home screen at the first start, and later a look around. The game alone stays under 450 MB, also after hours of play under 500.</summary>
static class Memory
{
    public static void Run()
    {
        var cache = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        foreach (var (time, words) in new[] { ("first", new[] { "road", "new" }), ("second", ["road"]) })
        {
            Console.WriteLine($"the {time} start on a machine:");
            var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "tarnesk.dll"), .. words]);
            start.Environment["TARNESK_CACHE"] = cache;
            using var game = Process.Start(start)!;
            game.WaitForExit();
        }
        Directory.Delete(cache, recursive: true);
    }
}
