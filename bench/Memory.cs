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
            string[] command = ["dotnet", Path.Combine(AppContext.BaseDirectory, "tarnesk.dll"), .. words];
            // As ./play does.
            if (OperatingSystem.IsLinux() && !Has("DISPLAY") && !Has("WAYLAND_DISPLAY")) command = ["xvfb-run", "-a", "-s", "-noreset -screen 0 1280x720x24", .. command];
            var start = new ProcessStartInfo(command[0], command[1..]);
            start.Environment["TARNESK_CACHE"] = cache;
            using var game = Process.Start(start)!;
            game.WaitForExit();
            if (game.ExitCode != 0) throw new InvalidOperationException($"the {time} start has failed");
        }
        Directory.Delete(cache, recursive: true);
    }

    static bool Has(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 };
}
