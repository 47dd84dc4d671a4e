using Xunit.Runner.InProc.SystemConsole;

namespace Tests;

/// <summary>Runs the tests that it is told, a line a time, one after the other, and writes what came out into a file.</summary>
static class Worker
{
    public const string Word = "worker", Done = "\u0001 done";

    public static int Run(string results)
    {
        while (Console.ReadLine() is { } line)
        {
            string[] words = [.. line.Split(' ').SelectMany(id => new[] { "-id", id }), "-preEnumerateTheories", "-parallelMode", "none", "-noAutoReporters", "-result-xml", results];
            using var runner = new ConsoleRunner(words, typeof(Worker).Assembly);
            runner.EntryPoint(TextReader.Null, TextWriter.Null).GetAwaiter().GetResult();
            Console.WriteLine(Done);
        }
        return 0;
    }
}
