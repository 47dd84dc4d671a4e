using System.Text.Json;
using Xunit.Runner.InProc.SystemConsole;

namespace Tests;

/// <summary>A test, or one row of a test with a table. Each can run in a process of its own.</summary>
sealed record Case(string Id, string Class, string Name)
{
    public static List<Case> All()
    {
        var written = new StringWriter();
        using var runner = new ConsoleRunner(["-list", "full/json", "-preEnumerateTheories", "-noColor"], typeof(Case).Assembly);
        runner.EntryPoint(TextReader.Null, written).GetAwaiter().GetResult();
        using var list = JsonDocument.Parse(written.ToString());
        return [.. list.RootElement.EnumerateArray().Select(test =>
            new Case(test.GetProperty("ID").GetString()!, test.GetProperty("Class").GetString()!, test.GetProperty("DisplayName").GetString()!))];
    }
}
