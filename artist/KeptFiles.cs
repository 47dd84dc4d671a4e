using System.Collections.Concurrent;
namespace Artist;

/// <summary>
/// Folders of files that can be made again. Whoever uses a file marks it as used. What nobody has used for a week goes; what this program
/// no longer asks for goes at once, unless another copy of the program has used it lately.
/// </summary>
public static class KeptFiles
{
    static readonly TimeSpan Unused = TimeSpan.FromDays(7), InUseElsewhere = TimeSpan.FromHours(3), MarkedEvery = TimeSpan.FromHours(1);
    static readonly ConcurrentDictionary<string, bool> tidied = [];

    /// <summary>False when there is no such file.</summary>
    public static bool MarkUsed(string file)
    {
        if (!File.Exists(file)) return false;
        try { if (File.GetLastWriteTimeUtc(file) < DateTime.UtcNow - MarkedEvery) File.SetLastWriteTimeUtc(file, DateTime.UtcNow); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        return true;
    }

    /// <summary>What was begun would only take room.</summary>
    public static void Drop(string file)
    {
        try { File.Delete(file); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Once in a run, beside everything else.</summary>
    public static void TidyLater(string folder, IEnumerable<string> wanted)
    {
        if (!tidied.TryAdd(folder, true)) return;
        var names = wanted.ToHashSet();
        new Thread(() => Tidy(folder, names.Contains)) { IsBackground = true, Priority = ThreadPriority.Lowest, Name = "tidy" }.Start();
    }

    public static void Tidy(string folder, Predicate<string> isWanted)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles())
            try
            {
                if (file.LastWriteTimeUtc < DateTime.UtcNow - (isWanted(file.Name) ? Unused : InUseElsewhere)) file.Delete();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }
}
