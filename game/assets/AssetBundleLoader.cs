namespace Tarnesk;

// Fetches one bundle: from the download cache if that has the version, else from the content server.
public class AssetBundleLoader
{
    public static class Constants
    {
        public const float TimeOutSec = 30;
        public const int RetryCount = 3;
    }

    WWWRequest wwwRequest;

    // The bundle is there. A failure never sets it.
    public bool IsDone { get; private set; }
    public bool IsRequested { get; private set; }
    public AssetBundle AssetBundle { get; private set; }
    public float Progress => wwwRequest?.Progress ?? (IsDone ? 1 : 0);

    public void Request(string bundleName, UInt128 hash, string dirVersion, Component observeObject, LoadedDelegate<AssetBundle> success = null, LoadedDelegate<string> fail = null)
    {
        IsRequested = true;
        var address = AssetBundleService.Instance.AddressOf(bundleName, hash, dirVersion);
        wwwRequest = new WWWRequest(observeObject ?? AssetBundleService.Instance);
        wwwRequest.Request(address, www => Arrived(www, success, fail), www => Failed(www.Error, fail), Constants.TimeOutSec, hash, www => OnAssetLoadTimeout(www, fail), Constants.RetryCount, true);
    }

    void Arrived(WebTransfer www, LoadedDelegate<AssetBundle> success, LoadedDelegate<string> fail)
    {
        AssetBundle = www.Bundle;
        if (AssetBundle == null)
        {
            www.Forget();
            Failed("this is no bundle", fail);
            return;
        }
        IsDone = true;
        // What was transferred need not stay in memory.
        wwwRequest.Dispose();
        wwwRequest = null;
        success?.Invoke(AssetBundle);
    }

    void Failed(string error, LoadedDelegate<string> fail)
    {
        wwwRequest.Dispose();
        fail?.Invoke(error);
    }

    // Tells the player itself, so the failure has no words.
    void OnAssetLoadTimeout(WebTransfer www, LoadedDelegate<string> fail)
    {
        AssetBundleService.ShowTimeout("请检查网络. \n文件名:", www);
        Failed(null, fail);
    }
}
