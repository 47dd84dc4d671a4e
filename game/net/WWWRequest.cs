namespace Tarnesk;

/// <summary>
/// One download, run by the component that wants it: <c>new WWWRequest(this).Request(url, www => …, timeout: 30, hash: version, retryCount: 3)</c>.
/// A try that fails or stands still is followed by another one, a second later, on the next server line. One callback runs at the end.
/// </summary>
public class WWWRequest(Component monoBehaviour) : IDisposable
{
    const int MostLineChanges = 3;

    int _retry, _changeCount;
    bool isDoneSuccess, disposed;

    /// <summary>The download ends with it.</summary>
    public Component ObserveObject { get; set; } = monoBehaviour;
    public string Url { get; set; } = "";
    public Dictionary<string, string> Headers { get; set; } = [];

    /// <summary>Seconds without any progress; 0 or less for no limit.</summary>
    public float Timeout { get; set; } = -1;
    public int RetryCount { get; set; }
    public LoadedDelegate<WebTransfer> OnSuccess { get; set; }
    public LoadedDelegate<WebTransfer> OnFail { get; set; }
    public LoadedDelegate<WebTransfer> OnTimeout { get; set; }

    /// <summary>The latest try.</summary>
    public WebTransfer Www { get; set; }

    /// <summary>With a version the file comes from the download cache, if it is there, and goes into it.</summary>
    public UInt128? hash { get; set; }

    /// <summary>Whether the file lies on the content servers, not on those of the game.</summary>
    public bool isCdn { get; set; } = true;

    public float Progress => Www?.Progress ?? 0;
    public bool isRequested => Www != null;
    public bool isDone => disposed || isDoneSuccess;

    public void Request(string url, LoadedDelegate<WebTransfer> onSuccess, LoadedDelegate<WebTransfer> onFail = null, float timeout = -1,
        UInt128? hash = null, LoadedDelegate<WebTransfer> onTimeout = null, int retryCount = 0, bool isCdn = true)
    {
        (Url, OnSuccess, OnFail, Timeout, this.hash, OnTimeout, RetryCount, this.isCdn) = (url, onSuccess, onFail, timeout, hash, onTimeout, retryCount, isCdn);
        _retry = 0;
        Request();
    }

    public void Request() => ObserveObject.Run(Download());

    public void Dispose()
    {
        disposed |= Www != null;
        Www?.Dispose();
    }

    IEnumerator Download()
    {
        while (true)
        {
            isDoneSuccess = false;
            Www = hash is { } version ? WebTransfer.GetCached(Versioned(Url, version), CacheName(Url), version, Headers) : WebTransfer.Get(Url, Headers);
            var stall = new StallWatch(Www, Timeout);
            while (!Www.IsDone && !stall.IsOver) yield return null;
            if (disposed) yield break;

            bool isTimeout = !Www.IsDone;
            if (Www.Error != null) Log.Info($"this.www = {Www.Error}, url = {Www.Address}");
            else if (!isTimeout)
            {
                isDoneSuccess = true;
                OnSuccess?.Invoke(Www);
                yield break;
            }
            Www.Dispose();
            if (isTimeout) ErrorService.Instance.SendReport(ErrorCode.TimeOut);
            if (_retry >= RetryCount)
            {
                (isTimeout ? OnTimeout : OnFail)?.Invoke(Www);
                yield break;
            }
            yield return Wait.RealSeconds(1);
            if (disposed) yield break;
            Log.Warning($"开始换线加载资源了 oldUrl = {Url}, _changeCount = {_changeCount}");
            Url = GetOtherUrl(_changeCount++, Url);
            Log.Warning($"开始换线加载资源了 newUrl = {Url}");
            _retry++;
            if (Url != "") continue;
            OnTimeout?.Invoke(Www);
            yield break;
        }
    }

    /// <summary>Empty when there is no other line.</summary>
    public string GetOtherUrl(int idx, string oldUrl) =>
        idx >= MostLineChanges ? "" : (isCdn ? ServerLines.NextContent(oldUrl) : ServerLines.NextApi(oldUrl)) ?? "";

    // Puts the version behind the name: "a/b.c" becomes "a/b_version.c".
    static string Versioned(string url, UInt128 version)
    {
        int point = url.LastIndexOf('.') is var at && at > url.LastIndexOf('/') ? at : url.Length;
        return url.Insert(point, $"_{version:x32}");
    }

    // The same on every line.
    internal static string CacheName(string url) => Uri.TryCreate(url, UriKind.Absolute, out var uri) ? uri.AbsolutePath : url;
}
