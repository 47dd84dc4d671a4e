using System.Text.Json;

namespace Tests;

/// <summary>How long each test took when it last ran on this machine.</summary>
sealed class Lengths
{
    static readonly string file = Path.Combine(UserFolder.Cache, "lengths.json");

    readonly Dictionary<string, double> known = Read(), learnt = [];

    public double Of(Case test) => known.TryGetValue(test.Name, out double seconds) ? seconds
        : typeof(Lengths).Assembly.GetType(test.Class)!.IsDefined(typeof(CollectionAttribute), true) ? 2 : 0.1;

    public void Learn(string test, double seconds)
    {
        lock (learnt) learnt[test] = seconds;
    }

    /// <summary>Others may have run tests meanwhile.</summary>
    public void Save()
    {
        var all = Read();
        foreach (var (test, seconds) in learnt) all[test] = seconds;
        Directory.CreateDirectory(UserFolder.Cache);
        var fresh = $"{file}.{Environment.ProcessId}";
        File.WriteAllText(fresh, JsonSerializer.Serialize(all));
        File.Move(fresh, file, overwrite: true);
    }

    static Dictionary<string, double> Read()
    {
        try { return JsonSerializer.Deserialize<Dictionary<string, double>>(File.ReadAllText(file))!; }
        catch (Exception error) when (error is IOException or JsonException) { return []; }
    }
}
