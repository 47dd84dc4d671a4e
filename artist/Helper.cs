using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
namespace Artist;

/// <summary>
/// This program a second time, to draw and compose beside the game. What that takes of memory goes with it, and no frame waits for its garbage.
/// A line to it is a path that somebody waits for, or the beginning of such as are needed soon; it names each path that it was asked for and has made.
/// </summary>
public sealed class Helper
{
    /// <summary>What the program is called with; the folders of the content and of the cache follow.</summary>
    public const string Word = "artist";

    const long Much = 24 << 20;

    /// <summary>Of places that many pictures show a part of two stay open.</summary>
    const long Kept = 8 << 20;

    readonly ConcurrentDictionary<string, TaskCompletionSource> awaited = [];
    readonly StreamWriter orders;
    volatile bool hasEnded;

    public bool HasEnded => hasEnded;

    static Process? latest;

    static TimeSpan worked;

    /// <summary>What the second process holds now, in bytes, and the processor time that it has taken so far.</summary>
    public static (long Memory, TimeSpan Work) Cost
    {
        get
        {
            try
            {
                latest?.Refresh();
                return latest is { HasExited: false } running ? (running.WorkingSet64, worked = running.TotalProcessorTime) : (0, worked);
            }
            catch (InvalidOperationException) { return (0, worked); } // it has just ended
        }
    }

    /// <summary>This program once more, called with these words.</summary>
    public static ProcessStartInfo Again(params string[] words)
    {
        var program = Environment.ProcessPath ?? "dotnet";
        // Where it was started as "dotnet NAME.dll", the path is that of dotnet.
        string[] library = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Assembly.GetEntryAssembly()!.Location] : [];
        return new(program, [.. library, .. words]) { RedirectStandardInput = true, RedirectStandardOutput = true, CreateNoWindow = true };
    }

    internal Helper(ProcessStartInfo program)
    {
        var process = latest = Process.Start(program)!;
        orders = process.StandardInput;
        new Thread(() =>
        {
            while (process.StandardOutput.ReadLine() is { } path)
                if (awaited.TryRemove(path, out var made)) made.TrySetResult();
            hasEnded = true;
            foreach (var left in awaited.Values) left.TrySetResult();
        }) { IsBackground = true, Name = "helper" }.Start();
    }

    public void Tell(string line)
    {
        try { lock (orders) { orders.WriteLine(line); orders.Flush(); } }
        catch (IOException) { } // it has ended
    }

    /// <summary>Returns when the file is in the cache, or when nobody is left to make it.</summary>
    public void Make(string path)
    {
        var made = awaited.GetOrAdd(path, _ => new());
        Tell(path);
        if (hasEnded) made.TrySetResult();
        made.Task.Wait();
    }

    /// <summary>Its own work, until all is made or the game has ended.</summary>
    public static void Work(string contentFolder, string cacheFolder)
    {
        SKGraphics.SetResourceCacheTotalByteLimit(Kept);
        var workshop = new Workshop(contentFolder, cacheFolder);
        new Thread(() =>
        {
            while (Console.ReadLine() is { } line)
                if (workshop.Paths.Contains(line)) new Thread(() =>
                {
                    workshop.Make(line);
                    Console.WriteLine(line);
                }).Start();
                else
                {
                    workshop.Hasten(line);
                    // Should the game know paths that this program doesn't, it must not wait for them.
                    Console.WriteLine(line);
                }
            Environment.Exit(0);
        }) { IsBackground = true }.Start();
        new Thread(KeepSmall) { IsBackground = true }.Start();
        workshop.Prepare();
    }

    // The collector waits for more than a small machine can spare, and does not see the pixels of pictures that nobody needs any more.
    static void KeepSmall()
    {
        long before = 0;
        while (true)
        {
            Thread.Sleep(100);
            if (GC.GetTotalAllocatedBytes() - before < Much) continue;
            GC.Collect(2, GCCollectionMode.Aggressive);
            before = GC.GetTotalAllocatedBytes();
        }
    }
}
