namespace Tarnesk;

/// <summary>Frees memory, for a restart and between large screens.</summary>
public static class ApplicationHelper
{
    public static bool IsSP => ConfigService.Instance.General.IsSP();
    public static bool IsAndroid => true;

    public static IEnumerator ReleaseAllResources()
    {
        GCCollectAndWait();
        AssetBundleService.Instance?.Unload(BundleCacheLevel.MIN, "", true);
        yield return null;
        GCCollectAndWait();
    }

    public static void GCCollectAndWait()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }

    /// <summary>While somebody plays: the search for what nobody uses any more would take this thread longer than a frame may.</summary>
    public static Task CollectAside() => World.Aside(() =>
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Default, blocking: false);
        return true;
    });
}
