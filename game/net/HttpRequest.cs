namespace Tarnesk;

public delegate void HttpResponseDelegate(HttpRequest request, HttpResponse response);

/// <summary>
/// A short request: <c>new HttpWebRequest().Get(url, null, null, OnDone, OnDone).Request()</c>.
/// One of its two callbacks runs, unless it is stopped.
/// </summary>
public abstract class HttpRequest
{
    public HttpResponseDelegate onSucceeded, onFailed;
    public string url;
    public byte[] postData;
    public Dictionary<string, string> headers;

    /// <summary>The seconds without any progress after which it is cut.</summary>
    public float timeout = 20;

    /// <summary>It is not sent again when the server may have acted on it already.</summary>
    public bool runsOnce;

    /// <summary>How often it has gone to another server line.</summary>
    public int lineChanges;

    /// <summary>It was given up after a failure.</summary>
    public bool AllLinesFailed;

    /// <summary>Its answer has been delivered, or it was stopped.</summary>
    public bool isDone;

    public abstract float progress { get; }
    public abstract bool isRunning { get; }

    public HttpRequest Get(string url, IEnumerable<KeyValuePair<string, string>> items, Dictionary<string, string> headers, HttpResponseDelegate onSucceed, HttpResponseDelegate onFailed)
    {
        var query = BuildQueryString(items);
        return Prepare(query == "" ? url : $"{url}?{query}", null, headers, onSucceed, onFailed);
    }

    /// <summary>Sends a form. Bytes become files, anything else its text; absent values are left out.</summary>
    public HttpRequest Post(string url, IEnumerable<KeyValuePair<string, object>> items, Dictionary<string, string> headers, HttpResponseDelegate onSucceed, HttpResponseDelegate onFailed)
    {
        var form = new WebForm();
        foreach (var (name, value) in items ?? [])
        {
            if (value is byte[] bytes) form.Add(name, bytes);
            else if (value != null) form.Add(name, Convert.ToString(value, CultureInfo.InvariantCulture));
        }
        headers = new(headers ?? []);
        headers.TryAdd("Content-Type", form.ContentType);
        return Prepare(url, form.Bytes, headers, onSucceed, onFailed);
    }

    public HttpRequest PostBytes(string url, byte[] bytes, Dictionary<string, string> headers, HttpResponseDelegate onSucceed, HttpResponseDelegate onFailed) =>
        Prepare(url, bytes ?? [], headers, onSucceed, onFailed);

    HttpRequest Prepare(string url, byte[] postData, Dictionary<string, string> headers, HttpResponseDelegate onSucceed, HttpResponseDelegate onFailed)
    {
        (this.url, this.postData, this.headers, onSucceeded, this.onFailed) = (url, postData, headers, onSucceed, onFailed);
        return this;
    }

    public static string BuildQueryString(IEnumerable<KeyValuePair<string, string>> items) =>
        string.Join('&', (items ?? []).Select(item => $"{Uri.EscapeDataString(item.Key)}={Uri.EscapeDataString(item.Value ?? "")}"));

    public HttpRequest Request()
    {
        HttpRequester.Instance?.Add(this);
        return this;
    }

    /// <summary>None of its callbacks runs any more.</summary>
    public void Stop()
    {
        HttpRequester.Instance?.Remove(this);
        OnStop();
        onSucceeded = onFailed = null;
        isDone = true;
    }

    /// <summary>Begins a transfer.</summary>
    protected internal abstract void OnRequest();

    /// <summary>Looked at once a frame: the answer, or nothing as long as it is under way.</summary>
    protected internal abstract HttpResponse OnResponse();

    protected internal abstract void OnStop();
}

public class HttpWebRequest : HttpRequest
{
    WebTransfer m_www;
    StallWatch stall;

    public override float progress => m_www?.Progress ?? 0;
    public override bool isRunning => m_www != null;

    protected internal override void OnRequest()
    {
        m_www = postData == null ? WebTransfer.Get(url, headers) : WebTransfer.Post(url, postData, headers);
        stall = new(m_www, timeout);
    }

    protected internal override HttpResponse OnResponse()
    {
        if (!m_www.IsDone && !stall.IsOver) return null;
        var response = new HttpResponse(m_www);
        OnStop();
        return response;
    }

    protected internal override void OnStop()
    {
        m_www?.Dispose();
        m_www = null;
    }
}

/// <summary>How a transfer has ended.</summary>
public class HttpResponse(WebTransfer www)
{
    public bool success => error == "";
    public string error { get; } = www.IsDone ? www.Error ?? "" : "timeout";
    public byte[] bytes => success ? www.Bytes : [];
    public string text => field ??= success ? www.Text : "";

    /// <summary>0 without an answer.</summary>
    public int statusCode { get; } = www.Status;

    /// <summary>The server may have got the request.</summary>
    public bool wasSent { get; } = www.WasSent;
}

/// <summary>Tells when a transfer has stood still for too long. A slow one that moves may take its time.</summary>
public class StallWatch(WebTransfer www, float patience)
{
    float progress = www.Progress, since = World.Current.Clock.UnscaledTime;

    /// <summary>To be asked once a frame.</summary>
    public bool IsOver
    {
        get
        {
            float now = World.Current.Clock.UnscaledTime;
            if (www.Progress != progress) (progress, since) = (www.Progress, now);
            return patience > 0 && now - since > patience;
        }
    }
}

/// <summary>Waits for a transfer, but only so many seconds: <c>yield return new PlexaWebRequestAsync(www, 30)</c>.</summary>
public class PlexaWebRequestAsync(WebTransfer asyOpr, int timeout) : IEnumerator
{
    readonly double beginTime = World.Current.Clock.RealTime;

    public bool IsTimeout { get; private set; }
    public bool IsDone() => asyOpr.IsDone || (IsTimeout = World.Current.Clock.RealTime - beginTime >= timeout);

    object IEnumerator.Current => null;
    bool IEnumerator.MoveNext() => !IsDone();
    void IEnumerator.Reset() { }
}
