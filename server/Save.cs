using System.Buffers;
using System.Text.Json;

namespace Server;

public enum SaveTrouble
{
    /// <summary>Another game uses the folder.</summary>
    InUse,
    /// <summary>Nothing may be written there.</summary>
    ReadOnly,
    DiskFull,
    /// <summary>The damaged file was set aside; the next start goes on with all that could be read.</summary>
    Damaged,
}

/// <summary>The player's state cannot be kept or read, which the player has to know.</summary>
public sealed class SaveFault(SaveTrouble trouble, string file, string why, Exception? cause = null) : IOException(why, cause)
{
    public SaveTrouble Trouble => trouble;
    /// <summary>The saved game, or the copy that was set aside.</summary>
    public string File => file;
}

/// <summary>
/// The player's state: one JSON document, in which every part of the game keeps one object under its class name, such as "Town" or "Palace.Home".
/// A part is read when it is first asked for; parts that nobody asks for stay as they are.
/// </summary>
sealed partial class Save : IDisposable
{
    readonly string file;
    readonly FileStream claim;
    readonly Dictionary<Type, object> parts = [];
    /// <summary>What the file holds, part by part.</summary>
    Dictionary<string, byte[]> written = [];
    /// <summary>Used again for each part: most are as they were, and the heroes alone can take megabytes.</summary>
    readonly ArrayBufferWriter<byte> text = new();

    /// <param name="mend">Makes the parts agree after they were read, and names what was lost by that.</param>
    /// <exception cref="SaveFault">It is in use, cannot be written or was damaged.</exception>
    public Save(string folder, Func<Save, IEnumerable<string>> mend, Action<string> log)
    {
        file = Path.Combine(folder, "player.json");
        claim = Claim(folder);
        try
        {
            Load(mend, log);
        }
        catch
        {
            claim.Dispose();
            throw;
        }
    }

    /// <summary>True until something was written for the first time.</summary>
    public bool IsNew => written.Count == 0;

    public T Of<T>() where T : class, new()
    {
        if (!parts.TryGetValue(typeof(T), out var part)) parts[typeof(T)] = part = Find(typeof(T)) is { } text ? JsonSerializer.Deserialize<T>(text, Wire.Json)! : new T();
        return (T)part;
    }

    /// <summary>Writes what has changed. Only when it is safely on the disk does it count here, too.</summary>
    /// <exception cref="SaveFault">Nothing was written, and nothing has changed.</exception>
    public void Write()
    {
        var now = Now();
        if (now.Count == written.Count && now.All(part => written.GetValueOrDefault(part.Key) == part.Value)) return;
        Write(now);
    }

    /// <summary>Parts that have not changed are the very ones that were written.</summary>
    Dictionary<string, byte[]> Now()
    {
        var now = new Dictionary<string, byte[]>(written);
        using var writer = new Utf8JsonWriter(text, new() { Encoder = Wire.Json.Encoder, SkipValidation = true });
        foreach (var (type, part) in parts)
        {
            text.ResetWrittenCount();
            writer.Reset();
            JsonSerializer.Serialize(writer, part, type, Wire.Json);
            if (!text.WrittenSpan.SequenceEqual(now.GetValueOrDefault(Name(type)))) now[Name(type)] = text.WrittenSpan.ToArray();
        }
        return now;
    }

    /// <summary>Forgets what has changed since the last writing.</summary>
    public void Undo() => parts.Clear();

    public void Dispose() => claim.Dispose();

    /// <summary>Classes inside of others have the outer name before their own. Older files know them by their own alone.</summary>
    static string Name(Type type) => type.DeclaringType is { } outer ? $"{outer.Name}.{type.Name}" : type.Name;
    byte[]? Find(Type type) => written.GetValueOrDefault(Name(type)) ?? written.GetValueOrDefault(type.Name);

    static FileStream Claim(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw IsFull(e) ? new SaveFault(SaveTrouble.DiskFull, folder, $"the disk with {folder} is full", e)
                : e is UnauthorizedAccessException || !Directory.Exists(folder) ? new SaveFault(SaveTrouble.ReadOnly, folder, $"nothing can be saved in {folder}", e)
                : new SaveFault(SaveTrouble.InUse, folder, $"the player's state in {folder} is in use; is the game running already?", e);
        }
    }

    // Beside the old file and then in its place, so that no half of it can stay. The old one remains as the save before.
    void Write(Dictionary<string, byte[]> now, bool keepsOld = true)
    {
        var beside = file + ".new";
        try
        {
            using (var stream = new FileStream(beside, FileMode.Create, FileAccess.Write))
            {
                stream.Write("{"u8);
                foreach (var (i, (name, part)) in now.Index())
                {
                    if (i > 0) stream.Write(",\n"u8);
                    stream.Write(JsonSerializer.SerializeToUtf8Bytes(name));
                    stream.Write(":"u8);
                    stream.Write(part);
                }
                stream.Write("}"u8);
                stream.Flush(flushToDisk: true);
            }
            if (keepsOld && File.Exists(file)) File.Replace(beside, file, Before); else File.Move(beside, file, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            try { File.Delete(beside); } catch (Exception again) when (again is IOException or UnauthorizedAccessException) { }
            throw new SaveFault(IsFull(e) ? SaveTrouble.DiskFull : SaveTrouble.ReadOnly, file, $"{file} cannot be written: {e.Message}", e);
        }
        written = now;
    }

    static bool IsFull(Exception e) => (e.HResult & 0xffff) is 28 or 0x70 or 0x27;
}
