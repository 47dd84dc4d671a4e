using System.Security.Cryptography;
using Server;
using World = Stage.World;
using Tarnesk;
using Tarnesk.Config;

namespace Desktop;

public sealed record SessionOptions
{
    /// <summary>Of the server to play on; none for the sample server, which then runs inside the program.</summary>
    public string? Address { get; init; }
    public string DataFolder { get; init; } = UserFolder.Path;
    /// <summary>Begins with the prologue instead of a full card box, if there is no saved game.</summary>
    public bool NewPlayer { get; init; }
    public Greetings Greets { get; init; }
    /// <summary>Makes pictures and sounds before they are asked for.</summary>
    public bool MakeAhead { get; init; }
    /// <summary>Of the sample server.</summary>
    public Server.Clock Clock { get; init; } = StartClock();

    static Server.Clock StartClock()
    {
        var day = Environment.GetEnvironmentVariable("TARNESK_DAY");
        if (string.IsNullOrEmpty(day)) return new();
        if (!DateOnly.TryParse(day, out var date)) throw new InvalidOperationException($"TARNESK_DAY is {day}, which is no day such as 2027-01-04");
        return new() { Day = date };
    }
}

/// <summary>The game on a stage, and the server that it plays on.</summary>
public sealed class Session : IDisposable
{
    public static readonly string Program = AppContext.BaseDirectory;

    public Session(World world, SessionOptions options)
    {
        World = world;
        DownloadCache.Default = new(Path.Combine(UserFolder.Cache, "downloads"));
        NetworkConfigHelper.Instance.NetworkModelDataOnline = null!;
        SetBack();
        PublisherStandIn.SellsForTest = options.Address == null;
        ConfigService.Instance.General.initUrl = options.Address ?? StartServer(options);
        ViewService.Library = new(new BundleScenes(Path.Combine(Program, "app", "scenes")), typeof(ViewService).Assembly, typeof(Session).Assembly);
    }

    // What tools, tests and an earlier game in this process have left behind.
    static void SetBack()
    {
        (ConfigService.Instance.General.IsDevelopment, ConfigService.Instance.General.EncryptionNetwork) = (false, true);
        Engine.IsFirst = true;
        VAMBundleLoader.skillId = -1;
        TalkView.ResetStaticParam();
    }

    public World World { get; }
    public SampleServer? Server { get; private set; }

    public void Begin() => World.Scenes.LoadAlone("Game");

    // Both sides learn a key that is made up for this run.
    string StartServer(SessionOptions options)
    {
        var (key, iv) = (RandomNumberGenerator.GetHexString(32, lowercase: true), RandomNumberGenerator.GetHexString(16, lowercase: true));
        foreach (var kind in new[] { "Dev", "Product" }) CipherKeys.Set(kind, new(key, iv));
        Server = SampleServer.Start(new()
        {
            DataFolder = Path.Combine(options.DataFolder, "server"), CacheFolder = Path.Combine(UserFolder.Cache, "server"), ContentFolder = Path.Combine(Program, "content"),
            TransportKey = key, TransportIv = iv, NewPlayer = options.NewPlayer, Greets = options.Greets, MakeAhead = options.MakeAhead,
            Clock = options.Clock,
            Unsaved = fault => World.Post(() => SaveNotice.Show(fault)),
            Log = line => Console.Error.WriteLine("server: " + line),
        });
        return Server.Address;
    }

    public void Dispose()
    {
        foreach (var root in World.Roots.ToArray()) root.DestroyNow();
        Server?.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(5));
        SetBack();
    }
}
