namespace Tarnesk;

/// <summary>The root of all services.</summary>
public class Engine : SingletonComponent<Engine>
{
    /// <summary>False once the error screen has begun a new run.</summary>
    public static bool IsFirst { get; set; } = true;

    public void Restart(bool cleanCache) => Run(InnerRestart(cleanCache));

    /// <summary>Throws away what all services hold, and begins anew.</summary>
    public IEnumerator InnerRestart(bool cleanCache)
    {
        ViewService.Instance.RemoveAllView();
        AssetBundleService.Instance.Unload(BundleCacheLevel.MAX, "", true);
        CacheDataService.Instance.ClearData();
        yield return null;
        if (cleanCache) DownloadCache.Default.Clear();
        World.Current.Scenes.LoadAlone("Game");
    }
}
