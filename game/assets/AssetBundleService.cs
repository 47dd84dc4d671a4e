using System.Collections.Concurrent;
using Tarnesk.AssetBundleManager;
using Tarnesk.Vost;

namespace Tarnesk;

// How long a loaded bundle is kept. Unloading at a level lets go of all bundles up to it.
public enum BundleCacheLevel
{
    MIN = 0,
    DEFAULT = 0,
    SCENE_AFTER_LOAD = 10,
    SCENE_BEGIN_LOAD = 15,
    MAX = 100,
}

public delegate void LoadedDelegate<in T>(T loaded);

// The one door to pictures, sounds, texts, movies and screens. All of them lie in bundles on the content server,
// and the indices tell in which. An asset is named by its path below the root of the bundles: "StrList/StrListContent.json".
public partial class AssetBundleService : SingletonComponent<AssetBundleService>
{
    // Every bundle that was asked for, by its name. Screens are built beside the frames, so others read it, too.
    readonly ConcurrentDictionary<string, AssetInfo> assetList = [];

    // Whether voices are played and loaded during start-up.
    [Scene] public bool IsLoadVoice = true;

    public bool UseAssetBundle => true;

    // Nothing until the first index has arrived.
    public AssetIndices AssetIndices { get; private set; }

    protected override void OnTerminate() => AssetCacheService_Vost.Clear();

    // Empty when no bundle holds the asset.
    public string GetAssetBundleName(string assetPath) => AssetIndices?.TyrGetAssetBundleName(AssetBundleHelper.ComplementBasePath(assetPath)) ?? "";
    public Manifest GetMainfest(string bundleName) => AssetIndices?.GetIndexManifestFromIndex(bundleName);

    // Bundles are named by the path of their folder or by their own name. The routine ends when the bundle is there,
    // or at once when no index knows it; only a bundle that is there reaches the callback.
    public Routine LoadAssetBundleAsync(string assetPath, LoadedDelegate<AssetBundle> onSuccess = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false, bool insideApp = false) =>
        Run(LoadAssetBundleAsyncCoroutine(assetPath, onSuccess, level, force));

    public IEnumerator LoadAssetBundleAsyncCoroutine(string assetPath, LoadedDelegate<AssetBundle> onSuccess = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false) =>
        LoadAssetBundleCoroutine(AssetBundleHelper.PathToAssetBundleName(assetPath), onSuccess, level, force);

    public IEnumerator LoadAssetBundleCoroutine(string bundleName, LoadedDelegate<AssetBundle> onSuccess = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false, bool inside = false)
    {
        if (Request(bundleName, level) is not { } info) yield break;
        while (!info.isDone) yield return null;
        if (onSuccess != null) Guarded(() => onSuccess(info.AssetBundle), nameof(LoadAssetBundleCoroutine));
    }

    // False when there is nothing left to load: a bundle that stays was asked for before.
    public bool CheckLoadAssetBundle(string assetPath, LoadedDelegate<AssetBundle> onSuccess = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false) =>
        level != BundleCacheLevel.MAX || !ExistAsset(AssetBundleHelper.PathToAssetBundleName(assetPath));

    // T is string, byte[], Texture, Sprite, AudioClip or, for a template to copy, SceneObject. Nothing unless the bundle is loaded.
    public T LoadAsset<T>(string assetPath, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false) where T : class =>
        typeof(T) == typeof(SceneObject) ? LoadTemplate(assetPath) as T : LoadFullPath<T>(AssetBundleHelper.ComplementBasePath(assetPath));

    public T LoadAsset<T>(string bundleName, string assetPath) where T : class =>
        GetAssetBundle(AssetBundleHelper.PathToAssetBundleName(bundleName))?.Load<T>(AssetBundleHelper.ComplementBasePath(assetPath));

    // The pictures of an atlas, as the list of the same name tells them.
    public List<Sprite> LoadAssetWithSubAssets(string assetPath)
    {
        if (LoadAsset<Texture>(assetPath) is not { } atlas) return [];
        return [.. from part in TexturePackerFrame.Read(LoadAsset<string>(Path.ChangeExtension(assetPath, ".txt")))
                   // A turned one lies there on its side.
                   let size = part.rotated ? new(part.frame.Size.Y, part.frame.Size.X) : part.frame.Size
                   let region = SkiaSharp.SKRectI.Create((int)part.frame.Min.X, (int)part.frame.Min.Y, (int)size.X, (int)size.Y)
                   where !region.IsEmpty && SkiaSharp.SKRectI.Create((int)atlas.Size.X, (int)atlas.Size.Y).Contains(region)
                   select new PictureSprite(part.name, atlas, region)];
    }

    // Screens and templates lie outside the root.
    public T LoadFullPath<T>(string path) where T : class => GetAssetBundle(AssetIndices?.TyrGetAssetBundleName(path) ?? "")?.Load<T>(path);

    // Loads the bundle first. The callback always comes, with nothing when there is no such asset.
    public Routine LoadAssetAsync<T>(string assetPath, LoadedDelegate<T> onDone = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false, bool inside = false) where T : class =>
        Run(LoadAssetCoroutine(assetPath, onDone, level, force));

    public IEnumerator LoadAssetAsyncCoroutine<T>(string assetPath, LoadedDelegate<T> onDone = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false) where T : class =>
        LoadAssetCoroutine(assetPath, onDone, level, force);

    public IEnumerator LoadAssetCoroutine<T>(string assetPath, LoadedDelegate<T> onDone = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false) where T : class
    {
        T asset = null;
        var info = Request(GetAssetBundleName(assetPath), level);
        while (info is { isDone: false }) yield return null;
        if (info != null && typeof(T) == typeof(SceneObject)) asset = LoadTemplate(assetPath) as T;
        else if (info != null)
        {
            // Large pictures and sounds take longer than a frame may.
            var reading = info.AssetBundle.LoadAsync<T>(AssetBundleHelper.ComplementBasePath(assetPath));
            yield return reading;
            asset = reading.Result;
        }
        if (onDone != null) Guarded(() => onDone(asset), nameof(LoadAssetCoroutine));
    }

    // What is still shown stays as it is; everything else of a bundle goes with it. Bundles on their way are kept.
    public void Unload(BundleCacheLevel level, string ignoreName = "", bool unloadAllLoadedObjects = false)
    {
        foreach (var (name, info) in assetList.ToArray())
            if (info.AssetBundle != null && info.Level <= level && name != ignoreName) assetList.TryRemove(name, out _);
        externalImages.Clear();
    }

    // By the name of the bundle or by the path of an asset in it.
    public void UnloadAsset(string bundleName, bool unloadAllLoadedObjects = false)
    {
        if (GetAssetBundle(bundleName) == null) bundleName = GetAssetBundleName(bundleName);
        if (GetAssetBundle(bundleName) != null) assetList.TryRemove(bundleName, out _);
    }

    public AssetBundle GetAssetBundle(string bundleName) => assetList.GetValueOrDefault(bundleName)?.AssetBundle;
    public bool ExistAsset(string bundleName) => assetList.ContainsKey(bundleName);

    static SceneObject LoadTemplate(string path)
    {
        if (Instance.GetAssetBundle(Instance.GetAssetBundleName(path)) == null) return null;
        try { return ViewService.Library.Build(path); }
        catch (SceneException error)
        {
            Log.Warning(error.Message);
            return null;
        }
    }

    // All who ask for a bundle share one transfer. Nothing for a bundle that no index knows.
    AssetInfo Request(string name, BundleCacheLevel level)
    {
        if (assetList.TryGetValue(name, out var info))
        {
            // Whoever needs it longest decides.
            if (level > info.Level) info.Level = level;
            return info;
        }
        if (name == "" || GetMainfest(name) is not { } manifest) return null;
        assetList[name] = info = new() { Level = level };
        info.Loader.Request(name, manifest.Hash, manifest.D, this, fail: error =>
        {
            // The next one who asks tries again.
            assetList.TryRemove(name, out _);
            if (error != null) ErrorService.Instance.ShowError(ErrorCode.FailedLoadAssetBundle, $"{name}: {error}");
        });
        return info;
    }

    static void Guarded(Action callback, string name)
    {
        try { callback(); }
        catch (Exception evt) { Log.Warning($"警告, 发生了加载完资源,使用中的错误,未做处理!!!!! {name} evt = {evt.Message}\n{evt.StackTrace}"); }
    }

    public class AssetInfo
    {
        public AssetBundleLoader Loader { get; } = new();
        public BundleCacheLevel Level { get; set; }
        public bool isDone => Loader.IsDone;
        public bool isRequested => Loader.IsRequested;
        public AssetBundle AssetBundle => Loader.AssetBundle;
    }
}
