using System.Text.Json;

namespace Tests;

/// <summary>How long each class took when it last ran on this machine.</summary>
sealed class Lengths
{
    static readonly string file = Path.Combine(UserFolder.Cache, "lengths.json");

    readonly Dictionary<string, double> known = Read();

    public double Of(Type type) => known.TryGetValue(type.FullName!, out double seconds) ? seconds : type.IsDefined(typeof(CollectionAttribute), true) ? 5 : 0.5;

    public void Learn(string type, double seconds)
    {
        lock (known) known[type] = seconds;
    }

    public void Save()
    {
        Directory.CreateDirectory(UserFolder.Cache);
        var fresh = $"{file}.{Environment.ProcessId}";
        File.WriteAllText(fresh, JsonSerializer.Serialize(known));
        File.Move(fresh, file, overwrite: true);
    }

    static Dictionary<string, double> Read()
    {
        try { return JsonSerializer.Deserialize<Dictionary<string, double>>(File.ReadAllText(file))!; }
        catch (Exception error) when (error is IOException or JsonException) { return []; }
    }
}
