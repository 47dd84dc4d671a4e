#nullable disable
using Server;
using Tarnesk;

namespace Tests;

/// <summary>The services of pictures and sounds, on a stage with a sample server, and an empty download cache.</summary>
sealed class Assets : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tarnesk-assets").FullName;
    readonly DownloadCache before = DownloadCache.Default;

    public Assets()
    {
        DownloadCache.Default = new(folder);
        ViewService.Library = new(new BundleScenes(Path.Combine(AppContext.BaseDirectory, "app/scenes")), typeof(ViewService).Assembly);
        var place = new SceneObject("Assets");
        foreach (var service in new Component[] { new AssetBundleService(), new SaveDataService(), new MasterService(), new SoundService(), new SpriteSheetService() }) place.Add(service);
        place.MoveTo(null);
        Assert.True(Client.Start());
    }

    public Client Client { get; } = new();
    public AssetBundleService Service => AssetBundleService.Instance;
    public Trouble Trouble => Client.Sample.Server.Trouble;

    /// <summary>Loads what a game has at its title.</summary>
    public Assets Begin()
    {
        var start = Service.Run(Service.InitIndexForEngine());
        Client.Until(() => start.IsDone || Client.Shown != "");
        return this;
    }

    public void Run(IEnumerator steps, double frameSeconds = 1 / 60.0)
    {
        var routine = Service.Run(steps);
        Client.Until(() => routine.IsDone || Client.Shown != "", frameSeconds);
    }

    public T Load<T>(string path) where T : class
    {
        T found = null;
        Run(Service.LoadAssetAsyncCoroutine<T>(path, asset => found = asset));
        return found;
    }

    public void Dispose()
    {
        Client.Dispose();
        DownloadCache.Default = before;
        Directory.Delete(folder, recursive: true);
    }
}
