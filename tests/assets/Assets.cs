#nullable disable
using System.Text;
using Server;
using Tarnesk;
using Tests.ServerSide;

namespace Tests;

/// <summary>The services of pictures and sounds, on a stage with a sample server, and an empty download cache.</summary>
sealed class Assets : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tarnesk-assets").FullName;
    readonly DownloadCache before = DownloadCache.Default;

    /// <summary>The files are added to the sample content: path below the root of the bundles, and text.</summary>
    public Assets(params (string Path, string Text)[] files)
    {
        Client = new(new TestServer(content: files.Length == 0 ? null : ContentWith(files)));
        DownloadCache.Default = new(Path.Combine(folder, "downloads"));
        ViewService.Library = new(new BundleScenes(Path.Combine(AppContext.BaseDirectory, "app/scenes")), typeof(ViewService).Assembly);
        var place = new SceneObject("Assets");
        foreach (var service in new Component[] { new AssetBundleService(), new SaveDataService(), new MasterService(), new SoundService(), new SpriteSheetService() }) place.Add(service);
        place.MoveTo(null);
        Assert.True(Client.Start());
    }

    public Client Client { get; }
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

    string ContentWith((string Path, string Text)[] files)
    {
        string from = Path.Combine(AppContext.BaseDirectory, "content"), to = Path.Combine(folder, "content");
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories)) Write(Path.GetRelativePath(from, file), File.ReadAllBytes(file));
        foreach (var (path, text) in files) Write("bundles/" + path, Encoding.UTF8.GetBytes(text));
        return to;

        void Write(string path, byte[] bytes)
        {
            var file = Path.Combine(to, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file));
            File.WriteAllBytes(file, bytes);
        }
    }

    public void Dispose()
    {
        Client.Dispose();
        DownloadCache.Default = before;
        Directory.Delete(folder, recursive: true);
    }
}
