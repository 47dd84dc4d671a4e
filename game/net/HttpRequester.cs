namespace Tarnesk;

/// <summary>
/// The queue of all short requests. A few run at once; one that fails goes to the next server line and is sent again.
/// </summary>
public class HttpRequester : SingletonComponent<HttpRequester>
{
    const int MostLineChanges = 3;

    readonly List<HttpRequest> m_contexts = [];

    /// <summary>Below 1 there is no limit.</summary>
    public int maxConnections = 4;

    public int requestCount => m_contexts.Count;

    public void Add(HttpRequest request)
    {
        if (m_contexts.Contains(request)) return;
        request.isDone = false;
        m_contexts.Add(request);
        CallRequests();
    }

    public void Remove(HttpRequest request)
    {
        if (m_contexts.Remove(request)) request.OnStop();
    }

    /// <summary>Drops all requests without a callback.</summary>
    public void Terminate()
    {
        foreach (var request in m_contexts.ToArray()) Remove(request);
    }

    protected override void OnTerminate() => Terminate();

    protected override void Frame()
    {
        CallResponses();
        CallRequests();
    }

    void CallRequests()
    {
        int free = maxConnections < 1 ? int.MaxValue : maxConnections - m_contexts.Count(request => request.isRunning);
        for (int i = 0; i < m_contexts.Count && free > 0; i++)
        {
            if (m_contexts[i].isRunning) continue;
            m_contexts[i].OnRequest();
            free--;
        }
    }

    // Callbacks may add requests and remove them.
    void CallResponses()
    {
        for (int i = 0; i < m_contexts.Count; i++)
        {
            var request = m_contexts[i];
            if (!request.isRunning || request.OnResponse() is not { } response || !response.success && ChangeLine(request, response)) continue;
            m_contexts.RemoveAt(i--);
            request.isDone = true;
            request.AllLinesFailed = !response.success;
            // The whole game follows to the line that has answered.
            if (response.success && request.lineChanges > 0) RpcService.Instance?.UpdateUri(ServerLines.ApiLine(request.url));
            (response.success ? request.onSucceeded : request.onFailed)?.Invoke(request, response);
        }
    }

    static bool ChangeLine(HttpRequest request, HttpResponse response)
    {
        if (response.statusCode == 500 || request.lineChanges >= MostLineChanges) return false;
        // What has reached the server may have been done there.
        if (request.runsOnce && response.wasSent) return false;
        if (ServerLines.NextApi(request.url) is not { } next) return false;
        Log.Info($"接口切线 oldUrl: {request.url}");
        Log.Info($"接口切线 newUrl: {next}");
        request.url = next;
        request.lineChanges++;
        return true;
    }
}
