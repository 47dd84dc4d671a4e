using System.Buffers;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text;

namespace Stage;

// Keeps what has been downloaded, each by its name and the 128 bits that tell its version.
// Only the latest version of a name stays, what nobody has used for a week goes, and when there is too much, what was used longest ago.
public sealed class DownloadCache
{
    const int SumBytes = 16, UnusedDays = 7;

    // Changed when what was kept before can't be relied upon any more.
    const long Edition = 2;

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

    // Something could not be kept, for want of room or of the right to write. The game goes on, but downloads it again each time.
    public bool IsFull { get; private set; }

    public bool Has(string name, UInt128 hash) => File.Exists(FileOf(name, hash));

    // Open and known to be whole; nothing when it is not there or has been damaged. Behind the content stand a few bytes more.
    public FileStream? Open(string name, UInt128 hash)
    {
        var path = FileOf(name, hash);
        if (!File.Exists(path)) return null;
        try
        {
            var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
            if (file.Length >= SumBytes && SumOf(file).AsSpan().SequenceEqual(Part(file, file.Length - SumBytes, SumBytes)))
            {
                File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
                return file;
            }
            file.Dispose();
            Remove(new(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
        return null;
    }

    public byte[]? Read(string name, UInt128 hash)
    {
        using var file = Open(name, hash);
        return file == null ? null : Content(file);
    }

    public static byte[] Content(FileStream file) => Part(file, 0, file.Length - SumBytes);

    // Leaves the position alone, so that somebody else may be reading too.
    static byte[] Part(FileStream file, long from, long count)
    {
        var bytes = new byte[count];
        RandomAccess.Read(file.SafeFileHandle, bytes, from);
        return bytes;
    }

    // Against damage, not against people. Large files are not held in memory for it.
    static byte[] SumOf(FileStream file)
    {
        var sum = new XxHash128(Edition);
        var part = ArrayPool<byte>.Shared.Rent(1 << 17);
        for (long at = 0, end = file.Length - SumBytes; at < end;)
        {
            int count = RandomAccess.Read(file.SafeFileHandle, part.AsSpan(0, (int)Math.Min(part.Length, end - at)), at);
            if (count == 0) break;
            sum.Append(part.AsSpan(0, count));
            at += count;
        }
        ArrayPool<byte>.Shared.Return(part);
        return sum.GetHashAndReset();
    }

    // A full or locked disk only means that the next start downloads again.
    public void Store(string name, UInt128 hash, byte[] content)
    {
        var beside = $"{FileOf(name, hash)}.{Guid.NewGuid():N}.new";
        try
        {
            opening.Wait();
            Directory.CreateDirectory(folder);
            using (var file = File.Create(beside))
            {
                file.Write(content);
                file.Write(XxHash128.Hash(content, Edition));
            }
            File.Move(beside, FileOf(name, hash), overwrite: true);
            Interlocked.Add(ref bytes, content.Length);
            // What another program is still writing is none of ours.
            foreach (var other in Files(Start(name) + ".*")) if (other.Extension != ".new" && other.Name != Path.GetFileName(FileOf(name, hash))) Remove(other);
            if (bytes > mostBytes) MakeRoom();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            DeleteBegun(beside);
            // Somebody else was quicker. Windows doesn't replace a file that is open.
            if (Has(name, hash)) return;
            Log.Warning($"{name} cannot be kept: {error.Message}");
            IsFull = true;
        }
    }

    public void Remove(string name, UInt128 hash) => Remove(new FileInfo(FileOf(name, hash)));

    public void Clear()
    {
        foreach (var file in Files("*")) Remove(file);
    }

    void Open()
    {
        foreach (var file in Files("*"))
            try
            {
                Interlocked.Add(ref bytes, file.Length);
                if (file.LastWriteTimeUtc < DateTime.UtcNow.AddDays(file.Extension == ".new" ? -1 : -UnusedDays)) Remove(file);
            }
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

    // What was begun and never counted.
    static void DeleteBegun(string beside)
    {
        try { File.Delete(beside); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    FileInfo[] Files(string pattern) => Directory.Exists(folder) ? new DirectoryInfo(folder).GetFiles(pattern) : [];

    string FileOf(string name, UInt128 hash) => Path.Combine(folder, $"{Start(name)}.{hash:x32}");

    // Names come from outside and may hold anything.
    static string Start(string name) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(name)).AsSpan(0, 16));
}
