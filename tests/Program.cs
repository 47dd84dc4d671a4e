using System.Diagnostics;
using System.Reflection;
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
        if (words.Chunk(2).Any(pair => pair is not ["-class", _])) return ConsoleRunner.Run(words).GetAwaiter().GetResult();

        var classes = ClassesNamed([.. words.Chunk(2).Select(pair => pair[1])]);
        if (classes.Count == 0)
        {
            Console.WriteLine("no such class");
            return 1;
        }
        var watch = Stopwatch.StartNew();
        var (passed, failed) = new Processes(classes).Run();
        Console.Error.WriteLine($"{watch.Elapsed.TotalSeconds:0} s");
        Console.WriteLine($"{passed} passed, {failed} failed");
        return failed == 0 && passed > 0 ? 0 : 1;
    }

    static List<Type> ClassesNamed(string[] names) =>
        [.. typeof(Program).Assembly.GetTypes().Where(type => !type.IsAbstract
            && type.GetMethods().Any(method => method.IsDefined(typeof(FactAttribute)))
            && (names.Length == 0 || names.Any(name => Fits(type.FullName!, name))))];

    static bool Fits(string type, string name) =>
        System.IO.Enumeration.FileSystemName.MatchesSimpleExpression(name, type, ignoreCase: false);
}
