namespace Tarnesk;

/// <summary>
/// The keys that replies and files are enciphered with. They belong to a server, not to the source: the program sets
/// them for the server it has started itself; those of any other stand in "keys.json" of the data folder, as
/// {"Dev": {"key": "32 characters", "iv": "16 characters"}, "Product": …}.
/// </summary>
public static class CipherKeys
{
    public record Pair(string Key, string Iv);

    static readonly Dictionary<string, Pair> pairs = [];

    static readonly Lazy<JsonDictionary> file = new(() =>
        Path.Combine(UserFolder.Path, "keys.json") is var path && File.Exists(path) ? Json.Deserialize(File.ReadAllText(path))?.dictionary : null);

    /// <summary>"Dev", "Product", "MasterData", and "Role1" for the accounts of one phone system. Unknown ones are empty.</summary>
    public static Pair Of(string name) => pairs.TryGetValue(name, out var pair) ? pair : pairs[name] = Read(name);

    public static void Set(string name, Pair pair) => pairs[name] = pair;

    static Pair Read(string name) =>
        file.Value?.GetObject(name)?.dictionary is { } pair ? new(pair.GetValue("key", ""), pair.GetValue("iv", "")) : new("", "");
}
