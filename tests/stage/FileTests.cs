using System.IO.Compression;

namespace Tests;

public sealed class FileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("stage").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void PreferencesOutliveTheProgramAndSurviveADamagedFile()
    {
        var file = Path.Combine(folder, "deep/preferences.json");
        var first = new Preferences(file);
        first.Set("name", "春");
        first.Set("volume", 0.25f);
        first.Set("count", -3);
        first.Save();

        var second = new Preferences(file);
        Assert.Equal(("春", 0.25f, -3, 7), (second.GetString("name"), second.GetFloat("volume"), second.GetInt("count"), second.GetInt("none", 7)));
        second.Delete("name");
        second.Save();
        Assert.False(new Preferences(file).Has("name"));

        File.WriteAllText(file, "{\"na");
        Assert.False(new Preferences(file).Has("volume"));
        Assert.True(File.Exists(file + ".broken"));
    }

    [Fact]
    public void PreferencesThatCannotBeWrittenAreWrittenLater()
    {
        string deep = Path.Combine(folder, "deep"), file = Path.Combine(deep, "preferences.json");
        File.WriteAllText(deep, "in the way");
        var first = new Preferences(file);
        first.Set("name", "春");
        first.Save();
        File.Delete(deep);
        first.Save();
        Assert.Equal("春", new Preferences(file).GetString("name"));
    }

    [Fact]
    public void DownloadsAreKeptByNameAndVersion()
    {
        var cache = new DownloadCache(folder);
        cache.Store("../a/b", 1, [1, 2, 3]);
        cache.Store("other", 1, [4]);
        Assert.Equal([1, 2, 3], cache.Read("../a/b", 1)!);
        Assert.Null(cache.Read("../a/b", 2));

        cache.Store("../a/b", 2, [5]);
        Assert.False(cache.Has("../a/b", 1));
        Assert.True(new DownloadCache(folder).Has("other", 1));

        foreach (var file in Directory.GetFiles(folder)) File.WriteAllBytes(file, [.. File.ReadAllBytes(file)[1..], 0]);
        Assert.Null(cache.Read("other", 1));
        Assert.False(cache.Has("other", 1));

        foreach (var file in Directory.GetFiles(folder)) File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(-8));
        var later = new DownloadCache(folder);
        later.Store("new", 1, [6]);
        Assert.Equal((false, true, false), (later.Has("../a/b", 2), later.Has("new", 1), later.IsFull));
    }

    [Fact]
    public void ADownloadThatCannotBeKeptIsTold()
    {
        File.WriteAllText(Path.Combine(folder, "a"), "");
        var cache = new DownloadCache(Path.Combine(folder, "a", "b"));
        cache.Store("name", 1, [1]);
        Assert.True(cache.IsFull);
    }

    [Fact]
    public void ABundleIsWholeWhenAllInItCanBeRead()
    {
        var file = new MemoryStream();
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        using (var entry = zip.CreateEntry("a.txt", CompressionLevel.NoCompression).Open()) entry.Write("content"u8);
        var bytes = file.ToArray();
        Assert.True(AssetBundle.IsWhole("good", bytes));
        bytes[bytes.AsSpan().IndexOf("content"u8)]++;
        Assert.False(AssetBundle.IsWhole("damaged inside", bytes));
        Assert.False(AssetBundle.IsWhole("cut", bytes[..^30]));
    }

    [Fact]
    public void TheOldestDownloadsGoWhenThereAreTooMany()
    {
        var cache = new DownloadCache(folder, mostBytes: 1000);
        for (int i = 0; i < 10; i++)
        {
            cache.Store($"{i}", 1, new byte[150]);
            foreach (var file in Directory.GetFiles(folder)) File.SetLastWriteTimeUtc(file, File.GetLastWriteTimeUtc(file).AddMinutes(-1));
        }
        Assert.False(cache.Has("0", 1));
        Assert.True(cache.Has("9", 1));
        Assert.InRange(new DirectoryInfo(folder).EnumerateFiles().Sum(file => file.Length), 1, 1000);
    }
}
