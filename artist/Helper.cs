using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
namespace Artist;

/// <summary>
/// This program a second time, to draw and compose beside the game. What that takes of memory goes with it, and no frame waits for its garbage.
/// A line to it is a path that somebody waits for, or the beginning of such as are needed soon; it names each path that it has made.
/// </summary>
public sealed class Helper
{
    /// <summary>What the program is called with; the folders of the content and of the cache follow.</summary>
    public const string Word = "artist";

    const long Much = 24 << 20;

    /// <summary>Of places that many pictures show a part of two stay open.</summary>
    const long Kept = 8 << 20;

    /// <summary>A second one begins when the first one hangs or breaks down. After that the game draws by itself.</summary>
    const int Starts = 2;

    readonly ConcurrentDictionary<string, TaskCompletionSource> awaited = [];
    readonly ProcessStartInfo program;
    readonly int patience;
    volatile StreamWriter orders;
    volatile bool hasEnded, hasMade;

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

    /// <param name="patience">So many seconds it may do nothing at all while somebody waits.</param>
    internal Helper(ProcessStartInfo program, int patience = 15)
    {
        (this.program, this.patience) = (program, patience);
        var process = Begin();
        new Thread(() =>
        {
            for (int starts = 1; !Serve(process) && starts < Starts; starts++)
                try
                {
                    process = Begin();
                    foreach (string path in awaited.Keys) Tell(path);
                }
                catch (Exception error) when (error is Win32Exception or InvalidOperationException) { break; }
            hasEnded = true;
            foreach (var left in awaited.Values) left.TrySetResult();
        }) { IsBackground = true, Name = "helper" }.Start();
    }

    [MemberNotNull(nameof(orders))]
    Process Begin()
    {
        var process = latest = Process.Start(program)!;
        orders = process.StandardInput;
        new Thread(() => Watch(process)) { IsBackground = true, Name = "watch" }.Start();
        return process;
    }

    /// <summary>Hands on what it has made, until it ends. False when that was too early.</summary>
    bool Serve(Process process)
    {
        while (process.StandardOutput.ReadLine() is { } path)
        {
            hasMade = true;
            if (awaited.TryRemove(path, out var made)) made.TrySetResult();
        }
        process.WaitForExit();
        return process.ExitCode == 0;
    }

    /// <summary>Ends it when somebody waits in vain. A slow machine gets little done, but something: the work counts, not the time.</summary>
    void Watch(Process process)
    {
        TimeSpan some = TimeSpan.FromMilliseconds(100), tooMuch = TimeSpan.FromMinutes(10), before = default, atLatest = default;
        int still = 0;
        try
        {
            while (!process.WaitForExit(1000))
            {
                var work = process.TotalProcessorTime;
                if (hasMade || awaited.IsEmpty) (hasMade, still, before, atLatest) = (false, 0, work, work);
                else if (work - before > some) (still, before) = (0, work);
                else still++;
                if (still >= patience || work - atLatest > tooMuch) process.Kill();
            }
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException) { } // it has just ended
    }

    public void Tell(string line)
    {
        // Another one may take its place meanwhile.
        var orders = this.orders;
        try { lock (orders) { orders.WriteLine(line); orders.Flush(); } }
        catch (Exception error) when (error is IOException or ObjectDisposedException) { } // it has ended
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
        var workshop = new Workshop(contentFolder, cacheFolder) { Made = Console.WriteLine };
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
