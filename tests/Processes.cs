using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Tests;

/// <summary>Shares tests out among as many processes as the machine bears. The long ones begin; whoever is free takes the next.</summary>
sealed class Processes(List<Case> cases)
{
    const double ShareSeconds = 4;
    const int MostLines = 30;
    const long MemoryOfOne = 800L << 20;
    // What the system ends when memory runs out.
    const int Killed = 128 + 9;

    readonly Lengths lengths = new();
    readonly ConcurrentQueue<Case[]> shares = new();
    readonly ConcurrentBag<Case[]> killed = [];
    int passed, failed, working;

    public (int Passed, int Failed) Run()
    {
        foreach (var share in Shares().OrderByDescending(share => share.Sum(lengths.Of))) shares.Enqueue(share);
        // What a process left behind that had to go is taken up when the others are through.
        while (!shares.IsEmpty)
        {
            working = Math.Min(shares.Count, Room());
            var workers = Enumerable.Range(0, working).Select(_ => new Thread(Work)).ToList();
            workers.ForEach(worker => worker.Start());
            workers.ForEach(worker => worker.Join());
        }
        lengths.Save();
        return (passed, failed);
    }

    // Tests of a class stay together as far as they are short, since some share what they have prepared.
    IEnumerable<Case[]> Shares()
    {
        var share = new List<Case>();
        foreach (var test in cases.OrderBy(test => lengths.Of(test) >= ShareSeconds).ThenBy(test => test.Class, StringComparer.Ordinal))
        {
            share.Add(test);
            if (share.Sum(lengths.Of) < ShareSeconds) continue;
            yield return [.. share];
            share.Clear();
        }
        if (share.Count > 0) yield return [.. share];
    }

    // Others may be at work on the machine; a few processes always pay.
    static int Room()
    {
        double busy = File.Exists("/proc/loadavg") ? double.Parse(File.ReadAllText("/proc/loadavg").Split(' ')[0]) : 0;
        int cores = Environment.ProcessorCount;
        return (int)Math.Max(1, Math.Min(FreeMemory() / MemoryOfOne, Math.Max(cores - busy, cores / 2)));
    }

    static long FreeMemory()
    {
        // It is only looked at when memory is collected.
        GC.Collect(0);
        var memory = GC.GetGCMemoryInfo();
        return memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes;
    }

    void Work()
    {
        var results = Path.GetTempFileName();
        var last = new ConcurrentQueue<string>();
        void Note(string line)
        {
            last.Enqueue(line);
            if (last.Count > 40) last.TryDequeue(out _);
        }
        Process? process = null;
        while (shares.TryDequeue(out var share))
        {
            process ??= Start(results, Note);
            process.StandardInput.WriteLine(string.Join(' ', share.Select(test => test.Id)));
            process.StandardInput.Flush();
            string? line;
            while ((line = process.StandardOutput.ReadLine()) != null && line != Worker.Done) Note(line);
            if (line != null) Count(XDocument.Load(results), share);
            else
            {
                process.WaitForExit();
                int code = process.ExitCode;
                process = null;
                if (code == Killed && !killed.Contains(share))
                {
                    killed.Add(share);
                    shares.Enqueue(share);
                    break;
                }
                Fail($"the process ended with {code}", string.Join('\n', share.Select(test => test.Name).Concat(last)));
            }
            if (FreeMemory() < MemoryOfOne / 2 && Volatile.Read(ref working) > 1) break;
        }
        Interlocked.Decrement(ref working);
        process?.StandardInput.Close();
        process?.WaitForExit();
        File.Delete(results);
    }

    static Process Start(string results, Action<string> note)
    {
        var start = Artist.Helper.Again(Worker.Word, results);
        start.RedirectStandardError = true;
        // Writable code saves a tenth of the time; nobody attacks a test.
        start.Environment["DOTNET_EnableWriteXorExecute"] = "0";
        var process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) => { if (line.Data != null) note(line.Data); };
        process.BeginErrorReadLine();
        return process;
    }

    void Count(XDocument document, Case[] share)
    {
        var tests = document.Descendants("test").ToList();
        foreach (var test in tests)
        {
            lengths.Learn(Name(test), (double)test.Attribute("time")!);
            if (test.Element("failure") is { } failure) Fail(Name(test), Told(failure));
            else if ((string?)test.Attribute("result") == "Pass") Interlocked.Increment(ref passed);
        }
        foreach (var error in document.Descendants("error")) Fail((string?)error.Attribute("name") ?? "outside the tests", Told(error.Element("failure")));
        // A table whose rows can't be told beforehand is one case.
        foreach (var lost in share.Where(one => !tests.Any(test => Name(test).StartsWith(one.Name, StringComparison.Ordinal)))) Fail(lost.Name, "did not run");
    }

    // The file marks quotes and line ends a second time.
    static string Name(XElement test) => Regex.Unescape((string)test.Attribute("name")!);

    static string Told(XElement? failure) =>
        $"{failure?.Element("message")?.Value}\n{string.Join('\n', (failure?.Element("stack-trace")?.Value ?? "").Split('\n').Where(line => !line.Contains(" at System.")))}".Trim();

    void Fail(string name, string text)
    {
        Interlocked.Increment(ref failed);
        var lines = text.Split('\n');
        if (lines.Length > MostLines) lines = [.. lines[..MostLines], $"… {lines.Length - MostLines} more lines"];
        lock (shares) Console.WriteLine($"{name}\n  {string.Join("\n  ", lines)}");
    }
}
