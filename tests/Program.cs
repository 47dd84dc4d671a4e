using System.Diagnostics;
using System.IO.Enumeration;
using System.Xml.Linq;
using Xunit.Runner.InProc.SystemConsole;

namespace Tests;

/// <summary>
/// Without words, or with "-class NAME" for some classes alone, the tests run in several processes, since a process can hold only
/// one game at a time. Any other words are those of the test runner itself, which then runs in this process.
/// </summary>
static class Program
{
    public static int Main(string[] words)
    {
        if (words is [Worker.Word, var results]) return Worker.Run(results);
        // Of what the tests start some start themselves a second time, as the game does.
        if (words is [Artist.Helper.Word, var content, var cache])
        {
            Artist.Helper.Work(content, cache);
            return 0;
        }
        if (words.Chunk(2).Any(pair => pair is not ["-class", _])) return RunHere(words);

        var names = words.Chunk(2).Select(pair => pair[1]).ToArray();
        static bool Fits(string name, Case test) => FileSystemName.MatchesSimpleExpression(name, test.Class, ignoreCase: false);
        var all = Case.All();
        var cases = all.Where(test => names.Length == 0 || names.Any(name => Fits(name, test))).ToList();
        if (names.FirstOrDefault(name => !all.Exists(test => Fits(name, test))) is { } unknown)
        {
            Console.WriteLine($"no class {unknown}");
            return 1;
        }
        var watch = Stopwatch.StartNew();
        var (passed, failed) = new Processes(cases).Run();
        Console.Error.WriteLine($"{watch.Elapsed.TotalSeconds:0} s");
        Console.WriteLine($"{passed} passed, {failed} failed");
        return failed == 0 && passed > 0 ? 0 : 1;
    }

    // The runner is content when nothing fits its words.
    static int RunHere(string[] words)
    {
        var results = Path.GetTempFileName();
        int code = ConsoleRunner.Run([.. words, "-result-xml", results]).GetAwaiter().GetResult();
        // It stays empty when no tests were asked for, but a list of them.
        bool isNothing = new FileInfo(results).Length > 0 && !XDocument.Load(results).Descendants("test").Any();
        File.Delete(results);
        if (isNothing) Console.WriteLine($"no test fits {string.Join(' ', words)}");
        return isNothing ? 1 : code;
    }
}
