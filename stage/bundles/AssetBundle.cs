using System.Collections.Concurrent;
using System.IO.Compression;
using System.IO.Hashing;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Stage;

// A file with many assets: a ZIP archive whose entries are called by their full paths.
// What has been read stays until the bundle is unloaded, large pictures and music only while somebody shows or plays them. It may be read from any thread.
public sealed class AssetBundle : IDisposable
{
    // More than any honest asset has.
    const long MostBytes = 64 << 20, MostPixels = 8192 * 8192;

    // Backgrounds, music and the flashes of special skills are larger, and read beside the frames.
    const int KeptBytes = 2_000_000;

    readonly ZipArchive archive;
    readonly FileStream? file;
    readonly ConcurrentDictionary<(string, Type), object?> loaded = new();

    public AssetBundle(string name, Stream data)
    {
        (Name, file) = (name, data as FileStream);
        archive = new(data, ZipArchiveMode.Read);
        Paths = [.. archive.Entries.Select(entry => entry.FullName)];
    }

    // Nothing when this is no bundle.
    public static AssetBundle? Open(string name, Stream data)
    {
        try { return new(name, data); }
        catch (InvalidDataException)
        {
            data.Dispose();
            return null;
        }
    }

    // Whether all that is in it can be read.
    public static bool IsWhole(string name, byte[] content)
    {
        using var bundle = Open(name, new MemoryStream(content));
        return bundle != null && bundle.archive.Entries.All(IsWhole);
    }

    static bool IsWhole(ZipArchiveEntry entry)
    {
        if (entry.Length >= MostBytes) return false;
        try
        {
            var sum = new Crc32();
            using var stream = entry.Open();
            sum.Append(stream);
            return sum.GetCurrentHashAsUInt32() == entry.Crc32;
        }
        catch (InvalidDataException) { return false; }
    }

    public string Name { get; }

    // In the order of the file.
    public IReadOnlyList<string> Paths { get; }

    // As text, bytes, texture or sprite; nothing when there is no such asset, or none of that kind.
    public T? Load<T>(string path) where T : class
    {
        while (true)
        {
            var kept = loaded.GetOrAdd((path, typeof(T)), _ => Keep(ReadFrom<T>(path)));
            if (kept is not WeakReference<T> large) return (T?)kept;
            if (large.TryGetTarget(out var shown)) return shown;
            loaded.TryRemove(new((path, typeof(T)), kept));
        }
    }

    T? ReadFrom<T>(string path) where T : class => typeof(T) == typeof(Sprite)
        ? Load<Texture>(path) is { } texture ? (T)(object)new PictureSprite(texture) : null
        : typeof(T) == typeof(AudioClip) && Music(path) is { } music ? (T)(object)music
        : Bytes(path) is { } bytes ? Read<T>(path, bytes) : null;

    // Plays from where it lies, if it is not packed. The download cache has looked whether the file is whole.
    AudioClip? Music(string path)
    {
        lock (archive)
        {
            if (file == null || archive.GetEntry(path) is not { Length: > KeptBytes and < MostBytes } entry || entry.CompressedLength != entry.Length) return null;
            using (var stream = entry.Open()) stream.ReadByte();
            AudioClip? clip = null;
            SafeFileHandle? own = null;
            try { return clip = AudioClip.Open(Path.GetFileNameWithoutExtension(path), own = File.OpenHandle(file.Name, share: FileShare.Read | FileShare.Delete), file.Position - 1, (int)entry.Length); }
            // The cache has given the file up since it was opened. What can't be played is read as a whole, and told then.
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException) { return null; }
            finally { if (clip == null) own?.Dispose(); }
        }
    }

    static object? Keep<T>(T? asset) where T : class
    {
        var size = (asset as Texture)?.Size ?? (asset as Sprite)?.Size ?? default;
        return Math.Max(4 * size.X * size.Y, (asset as AudioClip)?.Bytes ?? 0) > KeptBytes ? new WeakReference<T>(asset!) : asset;
    }

    // The same without making a frame wait. A routine can yield the task.
    public Task<T?> LoadAsync<T>(string path) where T : class => ReadAside(() => Load<T>(path));

    /// <summary>For large pictures and sounds that don't come from a bundle, and for long answers.</summary>
    public static Task<T> ReadAside<T>(Func<T> read)
    {
        Interlocked.Increment(ref reading);
        return Task.Run(() =>
        {
            try { return read(); }
            finally { Interlocked.Decrement(ref reading); }
        });
    }

    /// <summary>How many things are being read beside the frames.</summary>
    public static int Reading => Volatile.Read(ref reading);
    static int reading;

    // Nothing that was read from it before is lost to those who still show it.
    public void Dispose()
    {
        loaded.Clear();
        lock (archive) archive.Dispose();
    }

    byte[]? Bytes(string path)
    {
        lock (archive)
        {
            if (archive.GetEntry(path) is not { Length: < MostBytes } entry) return null;
            try
            {
                var bytes = new byte[entry.Length];
                using var stream = entry.Open();
                stream.ReadExactly(bytes);
                if (Crc32.HashToUInt32(bytes) == entry.Crc32) return bytes;
            }
            catch (Exception error) when (error is InvalidDataException or EndOfStreamException) { }
            Log.Warning($"{path} in {Name} is damaged");
            return null;
        }
    }

    public static T? Read<T>(string path, byte[] bytes) where T : class => (T?)(object?)(
        typeof(T) == typeof(byte[]) ? bytes
        : typeof(T) == typeof(string) ? new StreamReader(new MemoryStream(bytes), Encoding.UTF8).ReadToEnd()
        : typeof(T) == typeof(Texture) ? ReadTexture(path, bytes)
        : typeof(T) == typeof(AudioClip) ? ReadClip(path, bytes)
        : throw new NotSupportedException($"no asset can be read as {typeof(T).Name}"));

    static AudioClip? ReadClip(string path, byte[] bytes)
    {
        try { return AudioClip.Read(Path.GetFileNameWithoutExtension(path), bytes); }
        catch (InvalidDataException error)
        {
            Log.Warning(error.Message);
            return null;
        }
    }

    static Texture? ReadTexture(string path, byte[] bytes)
    {
        using var codec = SKCodec.Create(new MemoryStream(bytes));
        if (codec == null || (long)codec.Info.Width * codec.Info.Height > MostPixels)
        {
            Log.Warning($"{path} is no picture that can be shown");
            return null;
        }
        return Pixels.Read(codec) is { } picture ? new(Path.GetFileNameWithoutExtension(path), picture) : null;
    }
}
