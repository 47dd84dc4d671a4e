using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// The player's state: one JSON document, in which every part of the game keeps one object under its class name.
/// A part is read when it is first asked for; parts that nobody asks for stay as they are.
/// </summary>
internal sealed class Save : IDisposable
{
    private readonly string file;
    private readonly Action<string> log;
    private readonly FileStream claim;
    private readonly JsonObject document;
    private readonly Dictionary<Type, object> parts = [];
    private string written = "";

    /// <exception cref="IOException">Another server uses the folder.</exception>
    public Save(string folder, Action<string> log)
    {
        Directory.CreateDirectory(folder);
        file = Path.Combine(folder, "player.json");
        this.log = log;
        try
        {
            claim = new(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e)
        {
            throw new IOException($"the player's state in {folder} is in use; is the game running already?", e);
        }
        document = Read();
    }

    /// <summary>True until something was written for the first time.</summary>
    public bool IsNew => document.Count == 0;

    public T Of<T>() where T : class, new()
    {
        if (!parts.TryGetValue(typeof(T), out var part)) parts[typeof(T)] = part = ReadPart<T>();
        return (T)part;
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

    /// <summary>Forgets what has changed since the last writing.</summary>
    public void Undo() => parts.Clear();

    public void Dispose() => claim.Dispose();

    private JsonObject Read()
    {
        if (!File.Exists(file)) return [];
        try
        {
            var read = JsonNode.Parse(File.ReadAllBytes(file))!.AsObject();
            OldSaves.Renew(read);
            return read;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or NullReferenceException)
        {
            SetAside("the player's state", e);
            return [];
        }
    }

    private T ReadPart<T>() where T : class, new()
    {
        try
        {
            return document[typeof(T).Name]?.Deserialize<T>(Wire.Json) ?? new T();
        }
        catch (JsonException e)
        {
            SetAside($"the part {typeof(T).Name} of the player's state", e);
            return new T();
        }
    }

    private void SetAside(string what, Exception e)
    {
        var aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss-fff}";
        File.Copy(file, aside, overwrite: true);
        log($"{what} cannot be read and begins anew; the file was set aside as {aside} ({e.Message})");
    }
}
