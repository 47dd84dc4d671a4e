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
/// The player's state, in which every part of the game keeps one object under its class name, such as "Town" or "Tutorial.Lesson".
/// A part is read when it is first asked for; parts that nobody asks for stay as they are.
/// <code>
/// player.json           all parts as they were at the start     {"Edition":{"id":7,"open":true}, "Purse":{…}, "Town":{…}, …, "Sum":123}
/// player.json.changes   after that a line for each call: the    {"Edition":{"id":7,"open":true},"Sum":456}
///                       parts that it has changed, as they are  {"Purse":{…},"Sum":789}
/// player.json.before    player.json once more, should that be damaged
/// </code>
/// The end of the game, its next start and a great many changes make one file of them again. Changes of another edition belong to a file that has been replaced, and don't count.
/// A sum tells that a letter is wrong; whoever changes a file by hand takes it out.
/// </summary>
sealed partial class Save : IDisposable
{
    // By then writing all anew costs little beside what the calls have cost.
    const int MostTimes = 8, FewBytes = 1 << 18;

    readonly string file;
    readonly FileStream claim;
    readonly Dictionary<string, Part> parts = [];
    readonly Dictionary<Type, Part> used = [];
    long length, changesLength;
    /// <summary>Whether changes go on from what the file holds.</summary>
    bool isFollowed;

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

    string Before => file + ".before";
    string Changes => file + ".changes";
    string New => file + ".new";

    /// <summary>True until something was written for the first time.</summary>
    public bool IsNew => parts.Values.All(part => part.IsNew);

    public T Of<T>() where T : class, new()
    {
        if (!used.TryGetValue(typeof(T), out var part)) used[typeof(T)] = part = PartOf(typeof(T));
        return (T)(part.Value ??= part.IsNew ? new T() : JsonSerializer.Deserialize<T>(part.Text, Wire.Json)!);
    }

    /// <summary>Writes what has changed. Only when it is safely on the disk does it count here, too.</summary>
    /// <exception cref="SaveFault">Nothing was written, and nothing has changed.</exception>
    public void Write()
    {
        var changed = parts.Where(part => part.Value.HasChanged()).ToList();
        if (changed.Count == 0) return;
        if (isFollowed && File.Exists(Changes)) Append(changed); else WriteAll();
        foreach (var (_, part) in changed) part.Keep();
        if (changesLength > MostTimes * length + FewBytes) Unite();
    }

    /// <summary>Forgets what has changed since the last writing.</summary>
    public void Undo()
    {
        foreach (var part in parts.Values) part.Undo();
    }

    public void Dispose()
    {
        Undo();
        if (claim.CanWrite && !IsNew) Unite(goesOn: false);
        claim.Dispose();
    }

    /// <summary>Should that fail, the changes are still there.</summary>
    void Unite(bool goesOn = true)
    {
        try
        {
            WriteAll(goesOn);
        }
        catch (SaveFault)
        {
            PartOf(typeof(Edition)).Undo();
        }
    }

    /// <summary>Classes inside of others have the outer name before their own. Older files know them by their own alone.</summary>
    static string Name(Type type) => type.DeclaringType is { } outer ? $"{outer.Name}.{type.Name}" : type.Name;

    Part PartOf(Type type) => parts.TryGetValue(Name(type), out var part) ? part : parts[Name(type)] = new();

    static FileStream Claim(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return new(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception e) when (IsOfDisk(e))
        {
            throw IsFull(e) ? new SaveFault(SaveTrouble.DiskFull, folder, $"the disk with {folder} is full", e)
                : e is UnauthorizedAccessException || !Directory.Exists(folder) ? new SaveFault(SaveTrouble.ReadOnly, folder, $"nothing can be saved in {folder}", e)
                : new SaveFault(SaveTrouble.InUse, folder, $"the player's state in {folder} is in use; is the game running already?", e);
        }
    }
}
