using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// The player's state: one JSON document, in which every part of the game keeps one object under its class name.
/// A part is read when it is first asked for; parts that nobody asks for stay as they are.
/// </summary>
internal sealed class Save
{
    private readonly string file;
    private readonly JsonObject document;
    private readonly Dictionary<Type, object> parts = [];
    private string written = "";

    public Save(string folder, Action<string> log)
    {
        Directory.CreateDirectory(folder);
        file = Path.Combine(folder, "player.json");
        document = Read(log);
    }

    /// <summary>True until something was written for the first time.</summary>
    public bool IsNew => document.Count == 0;

    public T Of<T>() where T : class, new()
    {
        if (parts.TryGetValue(typeof(T), out var part)) return (T)part;
        var stored = document[typeof(T).Name];
        var made = stored?.Deserialize<T>(Wire.Json) ?? new T();
        parts[typeof(T)] = made;
        return made;
    }

    /// <summary>Writes the document if anything in it has changed: beside the old one and then in its place, so that no half of it can stay.</summary>
    public void Write()
    {
        foreach (var (type, part) in parts) document[type.Name] = JsonSerializer.SerializeToNode(part, type, Wire.Json);
        var text = document.ToJsonString(Wire.Json);
        if (text == written) return;
        File.WriteAllText(file + ".new", text);
        File.Move(file + ".new", file, overwrite: true);
        written = text;
    }

    private JsonObject Read(Action<string> log)
    {
        if (!File.Exists(file)) return [];
        try
        {
            return JsonNode.Parse(File.ReadAllBytes(file))!.AsObject();
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or NullReferenceException)
        {
            var aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
            File.Move(file, aside, overwrite: true);
            log($"the player's state cannot be read and was set aside as {aside}; a new one begins ({e.Message})");
            return [];
        }
    }
}
