using System.Collections.Concurrent;
using System.IO.Compression;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text;

namespace Server;

/// <summary>A file of a bundle that is made or read when it is asked for; its version is known before.</summary>
sealed record Source(string Path, string Version, Func<byte[]?> Read);

/// <summary>
/// Packs loose files into bundles when they are first asked for, and lists the bundles in the twelve indices.
/// A bundle's version is made of the versions of its files, so a changed file brings a new bundle and nothing else.
/// </summary>
sealed class Bundles
{
    public const string Root = "Assets/Bundles/";

    static readonly string[] IndexNames =
    [
        "index", "index_asset", "index_asset_sound", "index_asset_enemy", "index_asset_unit", "index_asset_unit_pause",
        "index_asset_weapon11", "index_asset_weapon11_f", "index_asset_weapon22", "index_asset_weapon22_f", "index_asset_weapon23", "index_asset_weapon23_f",
    ];

    /// <summary>Folders that are one bundle each; elsewhere two folders make a bundle, of battle figures, story voices and quest titles three.</summary>
    static readonly HashSet<string> Whole =
    [
        "StrList", "Common", "CommonVost", "CommonVostv", "LoadingCharaBg", "BattleImages", "Vam", "SystemSE", "Sound", "ScenarioSE", "SkillNames", "ExcludeUnitImages", "AnimateBGForBattleTower", "ViewsPrefabs", "VoiceConfig",
        "Foreground", "Master", "Furniture",
    ];
    static readonly HashSet<string> Deep = ["UnitImages", "StillUnitImages", "ScenarioVoice", "QuestTitles2"];

    /// <summary>Card pictures that screens read at once, without waiting: they come with the bundle that is always loaded.</summary>
    const string CardPictures = "characters-chara_r2_s";
    static readonly HashSet<string> WithCardPictures = [.. new[] { "s", "m", "l", "r_s", "r_m", "r_l" }.Select(size => "characters-chara_" + size)];

    /// <summary>Pictures that are fetched by address, not in a bundle.</summary>
    const string Pictures = "img/";

    /// <summary>What the client loads before it knows any index but the first.</summary>
    static readonly HashSet<string> First = ["strlist", "common", "atlas-base", "commonvostv", "loadingcharabg"];

    readonly string cacheFolder;
    readonly Artist.Workshop artist;
    readonly Dictionary<string, Bundle> bundles = [];
    readonly ConcurrentDictionary<string, Lazy<string>> packed = new();

    sealed record Bundle(string Name, string Hash, IReadOnlyList<Source> Sources)
    {
        public string FileName => $"{Name}_{Hash}";
    }

    static readonly ConcurrentDictionary<string, Lazy<Bundles>> known = new();

    /// <summary>Servers that one program runs one after the other share what was read of the same content.</summary>
    public static Bundles Of(string contentFolder, string cacheFolder, World world)
    {
        var files = new DirectoryInfo(contentFolder).EnumerateFiles("*", SearchOption.AllDirectories).Select(file => $"{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}").Order();
        return known.GetOrAdd($"{cacheFolder}\n{Hash(Encoding.UTF8.GetBytes(string.Join('\n', files)))}", _ => new(() => new(contentFolder, cacheFolder, world))).Value;
    }

    Bundles(string contentFolder, string cacheFolder, World world)
    {
        this.cacheFolder = Path.Combine(cacheFolder, "bundles");
        Directory.CreateDirectory(this.cacheFolder);
        artist = new(contentFolder, cacheFolder);
        var sources = Loose(Path.Combine(contentFolder, "bundles"), Root).Concat(Scenes(Path.Combine(contentFolder, "scenes")))
            .Concat(ClientFiles.All(contentFolder, world).Select(file => new Source(Root + file.Path, Hash(file.Bytes), () => file.Bytes)))
            .Concat(StoryVoices.All(world, artist))
            .Concat(artist.Paths.Where(path => !path.StartsWith(Pictures)).Select(path => new Source(Root + path, artist.Version(path), () => artist.Make(path))));
        // A loose file stands in for a made one.
        foreach (var group in sources.DistinctBy(source => source.Path).GroupBy(NameOf)) Add(group.Key, group.OrderBy(source => source.Path, StringComparer.Ordinal));
        foreach (var (index, members) in IndexNames.Select(index => (index, bundles.Values.Where(bundle => IndexOf(bundle.Name) == index).ToList())).ToList())
        {
            var bytes = Index(members);
            Add(index, [new Source("index.bytes", Hash(bytes), () => bytes)]);
        }
        Artist.KeptFiles.TidyLater(this.cacheFolder, bundles.Values.Select(bundle => bundle.FileName));
    }

    /// <summary>Draws and composes before anybody asks, so that the first start feels quick.</summary>
    public void MakeAhead() => artist.TakeHelp();

    public double Readiness => artist.Readiness;

    /// <summary>The figures of heroes who may go into battle soon, as their class looks.</summary>
    public void Hasten(IEnumerable<(int Hero, int Rank, int JobType)> heroes)
    {
        foreach (var (hero, rank, type) in heroes.Distinct()) artist.Hasten($"UnitImages/{hero}_{rank switch { 1 => 1, 2 => type, _ => type + 2 }}/");
    }

    public byte[]? Picture(string path) => artist.Make(Pictures + path);

    /// <summary>The resource configuration: each index with its version.</summary>
    public IEnumerable<(string Index, string FileName)> Indices => IndexNames.Select(index => (index, bundles[index].FileName));

    /// <summary>The packed file of a bundle asked for as "name_hash"; none when there is no such bundle or another version of it.</summary>
    public string? File(string fileName)
    {
        var cut = fileName.LastIndexOf('_');
        if (cut < 0 || !bundles.TryGetValue(fileName[..cut], out var bundle) || bundle.FileName != fileName) return null;
        // The cache may be emptied at any time.
        if (packed.TryGetValue(fileName, out var before) && before.IsValueCreated && !System.IO.File.Exists(before.Value)) packed.TryRemove(new(fileName, before));
        return packed.GetOrAdd(fileName, _ => new(() => Pack(bundle))).Value;
    }

    void Add(string name, IEnumerable<Source> sources)
    {
        var list = sources.ToList();
        bundles.Add(name, new(name, Hash(Encoding.UTF8.GetBytes(string.Join('\n', list.Select(source => $"{source.Path} {source.Version}")))), list));
    }

    string Pack(Bundle bundle)
    {
        var file = Path.Combine(cacheFolder, bundle.FileName);
        if (Artist.KeptFiles.MarkUsed(file) && IsWhole(file, bundle)) return file;
        var beside = $"{file}.{Guid.NewGuid():N}";
        try
        {
            Directory.CreateDirectory(cacheFolder);
            Write(beside, bundle);
            System.IO.File.Move(beside, file, overwrite: true);
            return file;
        }
        catch (Exception error)
        {
            Artist.KeptFiles.Drop(beside);
            // Another copy of the game has packed it, too, and is reading it: some systems then leave it in its place.
            if (error is IOException or UnauthorizedAccessException && System.IO.File.Exists(file)) return file;
            // The next one who asks may find room on the disk.
            packed.TryRemove(bundle.FileName, out _);
            throw;
        }
    }

    /// <summary>After a power cut the name may stand there without all of the content, and no client gets past that.</summary>
    static bool IsWhole(string file, Bundle bundle)
    {
        try
        {
            var paths = bundle.Sources.Select(source => source.Path).ToHashSet();
            using var zip = ZipFile.OpenRead(file);
            return zip.Entries.All(entry =>
            {
                if (!paths.Contains(entry.FullName)) return false;
                var sum = new Crc32();
                using var stream = entry.Open();
                sum.Append(stream);
                return sum.GetCurrentHashAsUInt32() == entry.Crc32;
            });
        }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException) { return false; }
    }

    static void Write(string file, Bundle bundle)
    {
        using var zip = ZipFile.Open(file, ZipArchiveMode.Create);
        foreach (var (path, bytes) in bundle.Sources.AsParallel().AsOrdered().Select(source => (source.Path, source.Read())))
        {
            if (bytes is null) continue;
            var stored = Path.GetExtension(path) is ".png" or ".jpg" or ".webp" or ".ogg" or ".wav";
            using var entry = zip.CreateEntry(path, stored ? CompressionLevel.NoCompression : CompressionLevel.Fastest).Open();
            entry.Write(bytes);
        }
    }

    static IEnumerable<Source> Loose(string folder, string root) => !Directory.Exists(folder) ? [] :
        from file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
        let path = root + Path.GetRelativePath(folder, file).Replace('\\', '/')
        // Movies are written as text and asked for as data.
        select new Source(path.EndsWith(".movie") ? path[..^6] + ".bytes" : path, Hash(System.IO.File.ReadAllBytes(file)), () => System.IO.File.ReadAllBytes(file));

    // Scenes are kept by rooms; the client asks for them by their name alone.
    static IEnumerable<Source> Scenes(string folder) => Loose(folder, "").Select(scene => scene with { Path = "Assets/Scenes/" + Path.GetFileName(scene.Path) });

    public static string NameOf(Source source)
    {
        // A screen is a bundle of its own; templates are always at hand.
        if (!source.Path.StartsWith(Root))
            return Encoding.UTF8.GetString(source.Read()!.AsSpan().TrimStart("\uFEFF"u8)).StartsWith("template") ? "common"
                : ScreenBundle(Path.GetFileNameWithoutExtension(source.Path));
        var folders = source.Path[Root.Length..].Split('/')[..^1];
        var depth = Whole.Contains(folders[0]) ? 1 : Deep.Contains(folders[0]) ? 3 : 2;
        var name = string.Join('-', folders.Take(depth)).ToLowerInvariant();
        return WithCardPictures.Contains(name) ? CardPictures : name;
    }

    static string ScreenBundle(string screen) => "views-" + (screen.EndsWith("View") ? screen[..^4] : screen).ToLowerInvariant();

    static string IndexOf(string bundle) => bundle switch
    {
        _ when First.Contains(bundle) || bundle.StartsWith("views-") => "index",
        _ when bundle.StartsWith("stillunitimages-") => "index_asset_unit_pause",
        _ when bundle.StartsWith("unitimages-1") => "index_asset_unit",
        _ when bundle.StartsWith("unitimages-") => "index_asset_enemy",
        _ when bundle.StartsWith("voice") || bundle.StartsWith("scenariovoice") || bundle.StartsWith("bgm") => "index_asset_sound",
        _ => "index_asset",
    };

    /// <summary>An index is a Protocol Buffers message: a list of manifests (1), each with name (1), hash (2), path prefix (3), short paths (4) and asset names (5).</summary>
    static byte[] Index(IEnumerable<Bundle> members)
    {
        var index = new MemoryStream();
        using var writer = new BinaryWriter(index);
        foreach (var bundle in members)
        {
            var manifest = new MemoryStream();
            using var fields = new BinaryWriter(manifest);
            // BinaryWriter puts the length before a text just as Protocol Buffers wants it.
            void Text(int field, string value) { fields.Write((byte)(field << 3 | 2)); fields.Write(value); }
            var paths = bundle.Sources.Select(source => source.Path).ToList();
            var prefix = Prefix(paths);
            Text(1, bundle.Name);
            Text(2, bundle.Hash);
            if (prefix != "") Text(3, prefix);
            foreach (var path in paths) Text(4, path[prefix.Length..]);
            if (bundle.Name.StartsWith("views-")) foreach (var path in paths) Text(5, path[path.LastIndexOf('/')..]);
            writer.Write((byte)(1 << 3 | 2));
            writer.Write7BitEncodedInt((int)manifest.Length);
            writer.Write(manifest.ToArray());
        }
        // An index without bundles would be no bytes at all, which clients take for a damaged one; readers skip this unknown field.
        writer.Write((byte)(15 << 3 | 2));
        writer.Write("end");
        return index.ToArray();
    }

    /// <summary>The folders that all paths share; the whole path of a single one.</summary>
    static string Prefix(List<string> paths)
    {
        if (paths.Count == 1) return paths[0];
        string first = paths[0], last = paths[^1];
        var common = 0;
        while (common < Math.Min(first.Length, last.Length) && first[common] == last[common]) common++;
        return first[..(first.LastIndexOf('/', Math.Min(common, first.Length - 1)) + 1)];
    }

    static string Hash(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
