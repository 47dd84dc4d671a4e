using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Artist.Pictures;
using Artist.Sounds;
namespace Artist;

/// <summary>
/// Draws the pictures and makes the sounds of the sample content from the descriptions below content/artist, each when it is first asked for.
/// The cache folder holds them under their versions, so a change makes only those anew that it touches.
/// </summary>
public sealed class Workshop
{
    readonly Dictionary<string, (Work Work, string Version)> files = [];
    readonly string contentFolder, cacheFolder, cache;
    Helper? helper;

    /// <summary>Hears of each path that was really made.</summary>
    internal Action<string>? Made { private get; init; }

    public Workshop(string contentFolder, string cacheFolder)
    {
        (this.contentFolder, this.cacheFolder, cache) = (contentFolder, cacheFolder, Path.Combine(cacheFolder, "artist"));
        string folder = Path.Combine(contentFolder, "artist");
        var heroes = Hero.Load(contentFolder);
        Add(heroes.SelectMany(HeroBook.Works), Code("heroes"));
        Add(PictureBook.Works(heroes, new World(contentFolder), folder), Code("pictures"));
        Add(SoundBook.Works(folder, heroes), Code("sounds"));
        KeptFiles.TidyLater(cache, files.Values.Select(file => file.Version));
    }

    void Add(IEnumerable<Work> works, string code)
    {
        foreach (var work in works)
        {
            // The sources are long, and needed only for the version.
            var kept = work with { Sources = "" };
            foreach (string path in work.Paths)
                files.Add(path, (kept, Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes($"{code}\n{path}\n{work.Sources}")))));
        }
    }

    // The build writes down a hash of each part of the code.
    static string Code(string part) =>
        typeof(Workshop).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(stamp => stamp.Key == part).Value!;

    /// <summary>Asset paths without "Assets/Bundles/".</summary>
    public IReadOnlyCollection<string> Paths => files.Keys;

    /// <summary>32 hexadecimal digits that change with what the file is made from; known without making it.</summary>
    public string Version(string path) => files[path].Version;

    /// <summary>The bytes of a file, or null when there is none of that path. Any thread may ask.</summary>
    public byte[]? Make(string path)
    {
        if (!files.TryGetValue(path, out var file)) return null;
        if (Kept(file.Version) is { } kept) return kept;
        helper?.Make(path);
        lock (file.Work)
        {
            if (Kept(file.Version) is { } made) return made;
            var all = hands.Work(path.StartsWith(Music, StringComparison.Ordinal) ? HandsForMusic : 1, file.Work.Make);
            for (int i = 0; i < all.Length; i++) Keep(files[file.Work.Paths[i]].Version, all[i]);
            Made?.Invoke(path);
            return all[Array.IndexOf(file.Work.Paths, path)];
        }
    }

    byte[]? Kept(string version)
    {
        try
        {
            string file = Path.Combine(cache, version);
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 0);
            if (stream.Length <= MD5.HashSizeInBytes) return null;
            // Music is too large to be copied.
            byte[] sum = new byte[MD5.HashSizeInBytes], bytes = new byte[stream.Length - sum.Length];
            stream.ReadExactly(sum);
            stream.ReadExactly(bytes);
            KeptFiles.MarkUsed(file);
            return MD5.HashData(bytes).AsSpan().SequenceEqual(sum) ? bytes : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    // A checksum stands before the content, so that a damaged file is made again. Without room on the disk the game goes on, only slower.
    void Keep(string version, byte[] bytes)
    {
        string file = Path.Combine(cache, version), beside = $"{file}.{Guid.NewGuid():N}";
        try
        {
            Directory.CreateDirectory(cache);
            using (var stream = File.Create(beside)) { stream.Write(MD5.HashData(bytes)); stream.Write(bytes); }
            File.Move(beside, file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { KeptFiles.Drop(beside); }
    }

    /// <summary>What the game can't open its title without.</summary>
    static readonly string[] Title = ["Common/Images/place/", "Common/", "LoadingCharaBg/", "Atlas/"];

    /// <summary>What the player meets between the start and the prologue, in this order: the bundles that are loaded ahead, and the first music.</summary>
    static readonly string[] First = [.. Title, "Bgm/bgm_014/", "CommonVost/", "Icons/", "Vam/", "SystemSE/", "BattleImages/", "SpecialSkill/", "Characters/", "ViewsPrefabs/", "Foreground/", "ScenarioSE/", "Sound/"];

    /// <summary>Who fights in the prologue. The client fetches their pictures and voices while the player reads its first words.</summary>
    static readonly string[] Legends = ["10815001", "10315001", "10215001", "10515001", "10615001", "10715001", "10115001", "10415001"];

    /// <summary>What a new player meets next, in this order: the prologue with its two battles (server/calls/DemoBattle.cs), the altar, home, the map, the first stories and battles.</summary>
    static readonly string[] Soon =
    [
        "AnimateBG/garden/", "AnimateBG/night/", "AnimateBG/night_mist/", "AnimateBG/field_mist/", "AnimateBG/mist/", "AnimateBG/hall/", "Bgm/bgm_010/",
        .. Legends.SelectMany(hero => new[] { $"CharactersFullDiced/{hero}/", $"Voice/{hero}/" }), "CharactersFullDiced/30300000/", "CharactersFullDiced/29000002/",
        "UnitImages/30300000/", "UnitImages/30111001/", "UnitImages/10815001_1/", "UnitImages/10315001_1/", "UnitImages/10215001_1/", "UnitImages/10515001_1/",
        "SkillNames/", "Voice/30300000/", "Voice/30111001/", "Bgm/bgm_003/",
        "Voice/29000002/", "Voice/30400000/", "UnitImages/29000002/", "UnitImages/30400000/",
        "UnitImages/10115001_1/", "UnitImages/10715001_1/", "UnitImages/10415001_1/", "UnitImages/10615001_1/", "Bgm/bgm_004/", "Bgm/bgm_008/",
        "Bgm/bgm_002/", "CharactersFullDiced/10123001/", "CharactersFullDiced/10114002/", "CharactersFullDiced/10314001/", "CharactersFullDiced/10714001/", "Bgm/bgm_032/", "Backgrounds/32010000/", "Bgm/bgm_001/", "QuestMaps/", "QuestTitles", "Bgm/bgm_007/", "CharactersFullDiced/1", "AnimateBG/village/", "AnimateBG/bamboo",
        "UnitImages/10123001_1/", "UnitImages/10114002_1/", "UnitImages/10314001_1/", "UnitImages/30212001/", "UnitImages/30313001/", "UnitImages/30613001/",
        "UnitImages/50115001/",
    ];

    // A figure takes some 80 MB while it is drawn, and a bundle asks for dozens at once; a piece of music takes 300.
    readonly Hands hands = new(Environment.ProcessorCount);
    const int LaterHands = 3, HandsForMusic = 2;
    const string Music = "Bgm/";

    readonly ConcurrentQueue<string> wanted = [];
    readonly ConcurrentDictionary<string, bool> hastened = [];

    /// <summary>A player will soon need all whose path begins like this: of what is made ahead it comes next.</summary>
    public void Hasten(string start)
    {
        if (!hastened.TryAdd(start, true)) return;
        if (helper == null) wanted.Enqueue(start); else helper.Tell(start);
    }

    /// <summary>From now on a second process makes what is missing, whether somebody asks for it or not. Once all is there, none is needed.</summary>
    public void TakeHelp()
    {
        var program = Helper.Again(Helper.Word, contentFolder, cacheFolder);
        // In hexadecimal digits: else garbage piles up to the size of the processor's cache, which can be large.
        program.Environment["DOTNET_GCgen0size"] = "400000";
        // Else each thread under Linux keeps the memory of pictures that are long done. What is given back at once, though, costs a quarter of the work.
        (program.Environment["MALLOC_ARENA_MAX"], program.Environment["MALLOC_MMAP_THRESHOLD_"], program.Environment["MALLOC_TRIM_THRESHOLD_"]) = ("2", "1048576", "8388608");
        TakeHelp(program);
    }

    internal Helper? TakeHelp(ProcessStartInfo program, int patience = 15)
    {
        if (helper != null || files.Values.All(file => KeptFiles.MarkUsed(Path.Combine(cache, file.Version)))) return helper;
        try { helper = new(program, patience); }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException or PlatformNotSupportedException) { } // the game makes all by itself, when it is asked for
        return helper;
    }

    /// <summary>Makes on all cores what the first screens need. The rest follows beside the game while the player looks; the program goes on until then.</summary>
    public void Prepare()
    {
        var first = Beginning(First).ToList();
        var next = new ConcurrentQueue<string>(first);
        Parallel.For(0, Environment.ProcessorCount, _ => { while (next.TryDequeue(out var path)) Ensure(path); });
        // From now on the game itself needs the memory.
        hands.Count = Math.Min(LaterHands, Environment.ProcessorCount);
        int Place(string path) => Array.FindIndex(Soon, start => path.StartsWith(start, StringComparison.Ordinal)) is >= 0 and var place ? place : Soon.Length;
        var rest = new ConcurrentQueue<string>(Paths.Except(first).OrderBy(Place));
        for (int i = 0; i < Math.Max(1, Environment.ProcessorCount / 4); i++)
            new Thread(() =>
            {
                while (rest.TryDequeue(out var path))
                {
                    if (Place(path) == Soon.Length)
                        while (wanted.TryDequeue(out var start))
                            foreach (string one in Paths.Where(one => one.StartsWith(start, StringComparison.Ordinal))) Ensure(one);
                    Ensure(path);
                }
            }) { Priority = ThreadPriority.Lowest, Name = Behind }.Start();
    }

    // Whether it is whole is seen when somebody asks for it.
    void Ensure(string path)
    {
        if (!KeptFiles.MarkUsed(Path.Combine(cache, Version(path)))) Make(path);
    }

    IEnumerable<string> Beginning(string[] starts) => starts.SelectMany(start => Paths.Where(path => path.StartsWith(start, StringComparison.Ordinal))).Distinct();

    /// <summary>How much is there of what the title needs, from 0 to 1.</summary>
    public double Readiness => (titleFiles ??= [.. Beginning(Title).Select(path => Path.Combine(cache, Version(path)))]).Average(file => File.Exists(file) ? 1 : 0);
    string[]? titleFiles;

    internal const string Behind = "artist";

    /// <summary>Whether somebody waits for what is being made on this thread.</summary>
    internal static bool IsAwaited => Thread.CurrentThread.Name != Behind;
}
