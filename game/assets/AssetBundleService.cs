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

// The one door to pictures, sounds, texts, movies and screens.
public class AssetBundleService : SingletonComponent<AssetBundleService>
{
    [Scene] public bool forceUseAssetBundle;

    // Whether voices are played and loaded during start-up.
    [Scene] public bool IsLoadVoice = true;

    public bool UseAssetBundle => true;

    // Nothing until the first index has arrived.
    public AssetIndices AssetIndices { get; private set; }

    public string GetAssetBundleName(string assetPath) => AssetIndices?.TyrGetAssetBundleName(AssetBundleHelper.ComplementBasePath(assetPath)) ?? "";
    public Manifest GetMainfest(string bundleName) => AssetIndices?.GetIndexManifestFromIndex(bundleName);

    public Routine LoadAssetBundleAsync(string assetPath, LoadedDelegate<AssetBundle> onSuccess = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false, bool insideApp = false) =>
        Run(LoadAssetBundleAsyncCoroutine(assetPath, onSuccess, level, force));

    public IEnumerator LoadAssetBundleAsyncCoroutine(string assetPath, LoadedDelegate<AssetBundle> onSuccess = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false)
    {
        onSuccess?.Invoke(null);
        yield break;
    }

    public IEnumerator LoadAssetBundleCoroutine(string bundleName, LoadedDelegate<AssetBundle> onSuccess = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false, bool inside = false) =>
        LoadAssetBundleAsyncCoroutine(bundleName, onSuccess, level, force);

    public bool CheckLoadAssetBundle(string assetPath, LoadedDelegate<AssetBundle> onSuccess = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false) => true;

    // T is string, byte[], Texture, Sprite or, for a template to copy, SceneObject. Nothing unless the bundle is loaded.
    public T LoadAsset<T>(string assetPath, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false) where T : class
    {
        if (typeof(T) == typeof(Sprite)) return LoadAsset<Texture>(assetPath) is { } texture ? (T)(object)new PictureSprite(texture) : null;
        var file = Path.Combine(AppContext.BaseDirectory, "content/bundles", assetPath);
        return File.Exists(file) ? AssetBundle.Read<T>(assetPath, File.ReadAllBytes(file)) : null;
    }

    public T LoadAsset<T>(string bundleName, string assetPath) where T : class => LoadAsset<T>(assetPath);

    public Routine LoadAssetAsync<T>(string assetPath, LoadedDelegate<T> onDone = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false, bool inside = false) where T : class =>
        Run(LoadAssetAsyncCoroutine(assetPath, onDone, level, force));

    public IEnumerator LoadAssetAsyncCoroutine<T>(string assetPath, LoadedDelegate<T> onDone = null, BundleCacheLevel level = BundleCacheLevel.MIN, bool force = false) where T : class
    {
        onDone?.Invoke(LoadAsset<T>(assetPath));
        yield break;
    }

    public void Unload(BundleCacheLevel level, string ignoreName = "", bool unloadAllLoadedObjects = false) { }
    public void UnloadAsset(string bundleName, bool unloadAllLoadedObjects = false) { }
    public AssetBundle GetAssetBundle(string bundleName) => null;
    public bool ExistAsset(string bundleName) => false;

    public IEnumerator GetIndex(string indexName, Action<bool> result, bool inside = false)
    {
        result(true);
        yield break;
    }

    // Loads what every screen needs.
    public IEnumerator InitIndexForEngine()
    {
        yield break;
    }

    // A picture of the image server.
    public IEnumerator LoadExternalAsync(string path, LoadedDelegate<Texture> onDone)
    {
        onDone?.Invoke(null);
        yield break;
    }

    public Texture LoadExternal(string path) => null;
    public static Sprite GetSpriteByExternal(Texture texture) => texture == null ? null : new PictureSprite(texture);
}
