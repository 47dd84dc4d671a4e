using System.Security.Cryptography;
using System.Text;

namespace Stage;

// Keeps what has been downloaded, each by its name and the 128 bits that tell its version.
// Only the latest version of a name stays, and when there is too much, what was used longest ago goes first.
public sealed class DownloadCache
{
    readonly string folder;
    readonly long mostBytes;
    readonly Task opening;
    long bytes;

    public DownloadCache(string folder, long mostBytes = 2L << 30)
    {
        (this.folder, this.mostBytes) = (folder, mostBytes);
        opening = Task.Run(Open);
    }

    public static DownloadCache Default { get; set; } = new(Path.Combine(UserFolder.Path, "downloads"));

    public bool IsReady => opening.IsCompleted;

    public bool Has(string name, UInt128 hash) => File.Exists(FileOf(name, hash));

    // Nothing when it is not there or has been damaged.
    public byte[]? Read(string name, UInt128 hash)
    {
        var path = FileOf(name, hash);
        try
        {
            if (!File.Exists(path)) return null;
            var stored = File.ReadAllBytes(path);
            int length = stored.Length - SHA256.HashSizeInBytes;
            if (length < 0 || !SHA256.HashData(stored.AsSpan(0, length)).AsSpan().SequenceEqual(stored.AsSpan(length)))
            {
                Remove(new(path));
                return null;
            }
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            return stored[..length];
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    // For large files that are read piece by piece. Nothing when it is not there.
    public Stream? OpenFile(string name, UInt128 hash)
    {
        try { return new FileStream(FileOf(name, hash), FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    // A full or locked disk only means that the next start downloads again.
    public void Store(string name, UInt128 hash, byte[] content)
    {
        try
        {
            opening.Wait();
            SafeFile.Write(FileOf(name, hash), [.. content, .. SHA256.HashData(content)]);
            Interlocked.Add(ref bytes, content.Length);
            // What another program is still writing is none of ours.
            foreach (var other in Files(Start(name) + ".*")) if (other.Extension != ".new" && other.Name != Path.GetFileName(FileOf(name, hash))) Remove(other);
            if (bytes > mostBytes) MakeRoom();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"{name} cannot be kept: {error.Message}"); }
    }

    public void Remove(string name, UInt128 hash) => Remove(new FileInfo(FileOf(name, hash)));

    public void Clear()
    {
        foreach (var file in Files("*")) Remove(file);
    }

    void Open()
    {
        foreach (var file in Files("*"))
            try { if (file.Extension == ".new" && file.LastWriteTimeUtc < DateTime.UtcNow.AddDays(-1)) Remove(file); else Interlocked.Add(ref bytes, file.Length); }
            catch (FileNotFoundException) { } // another program shares the folder and has just removed it
    }

    void MakeRoom()
    {
        foreach (var file in Files("*").OrderBy(file => file.LastWriteTimeUtc))
        {
            if (bytes < mostBytes * 3 / 4) return;
            Remove(file);
        }
    }

    void Remove(FileInfo file)
    {
        try
        {
            long length = file.Length;
            file.Delete();
            Interlocked.Add(ref bytes, -length);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    FileInfo[] Files(string pattern) => Directory.Exists(folder) ? new DirectoryInfo(folder).GetFiles(pattern) : [];

    string FileOf(string name, UInt128 hash) => Path.Combine(folder, $"{Start(name)}.{hash:x32}");

    // Names come from outside and may hold anything.
    static string Start(string name) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(name)).AsSpan(0, 16));
}
