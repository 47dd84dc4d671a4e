using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using System.Xml.Linq;

namespace Tests;

/// <summary>Shares classes out among as many processes as the machine bears. The long ones begin; whoever is free takes the next.</summary>
sealed class Processes(List<Type> classes)
{
    const double ShareSeconds = 2;
    const int MostLines = 30;
    const long MemoryOfOne = 800L << 20;

    readonly Lengths lengths = new();
    readonly ConcurrentQueue<Type[]> shares = new();
    int passed, failed;

    public (int Passed, int Failed) Run()
    {
        var share = new List<Type>();
        double seconds = 0;
        foreach (var type in classes.OrderByDescending(lengths.Of))
        {
            share.Add(type);
            if ((seconds += lengths.Of(type)) < ShareSeconds) continue;
            shares.Enqueue([.. share]);
            share.Clear();
            seconds = 0;
        }
        if (share.Count > 0) shares.Enqueue([.. share]);

        var workers = Enumerable.Range(0, Math.Min(shares.Count, Room())).Select(_ => new Thread(Work)).ToList();
        workers.ForEach(worker => worker.Start());
        workers.ForEach(worker => worker.Join());
        lengths.Save();
        return (passed, failed);
    }

    // Others may be at work on the machine; a few processes always pay.
    static int Room()
    {
        double busy = File.Exists("/proc/loadavg") ? double.Parse(File.ReadAllText("/proc/loadavg").Split(' ')[0]) : 0;
        int cores = Environment.ProcessorCount;
        double free = GC.GetGCMemoryInfo() is { TotalAvailableMemoryBytes: var all, MemoryLoadBytes: var used } ? (all - used) / (double)MemoryOfOne : cores;
        return (int)Math.Max(1, Math.Min(free, Math.Max(cores - busy, cores / 2)));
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
            process.StandardInput.WriteLine(string.Join(' ', share.Select(type => type.FullName)));
            process.StandardInput.Flush();
            string? line;
            while ((line = process.StandardOutput.ReadLine()) != null && line != Worker.Done) Note(line);
            if (line != null) Count(XDocument.Load(results));
            else
            {
                process.WaitForExit();
                Fail($"{string.Join(", ", share.Select(type => type.FullName))}: the process ended with {process.ExitCode}", string.Join('\n', last));
                process = null;
            }
        }
        process?.StandardInput.Close();
        process?.WaitForExit();
        File.Delete(results);
    }

    static Process Start(string results, Action<string> note)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet") start.ArgumentList.Add(Assembly.GetExecutingAssembly().Location);
        // Writable code saves a tenth of the time; nobody attacks a test.
        start.Environment["DOTNET_EnableWriteXorExecute"] = "0";
        start.ArgumentList.Add(Worker.Word);
        start.ArgumentList.Add(results);
        var process = Process.Start(start)!;
        process.ErrorDataReceived += (_, line) => { if (line.Data != null) note(line.Data); };
        process.BeginErrorReadLine();
        return process;
    }

    void Count(XDocument document)
    {
        foreach (var tests in document.Descendants("test").GroupBy(test => (string)test.Attribute("type")!))
            lengths.Learn(tests.Key, tests.Sum(test => (double)test.Attribute("time")!));
        foreach (var test in document.Descendants("test"))
        {
            if (test.Element("failure") is { } failure) Fail((string)test.Attribute("name")!, Told(failure));
            else if ((string?)test.Attribute("result") == "Pass") Interlocked.Increment(ref passed);
        }
        foreach (var error in document.Descendants("error")) Fail((string?)error.Attribute("name") ?? "outside the tests", Told(error.Element("failure")));
    }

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
