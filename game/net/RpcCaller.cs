namespace Tarnesk;

/// <summary>Posts calls, each in an envelope of its own whose public key is the session, and reads the replies.</summary>
public class RpcCaller(string url, string version)
{
    // Deciphering and reading a longer reply would hold up the picture.
    const int LongReply = 1 << 16;
    const int MostDamaged = 2;

    readonly List<CallContext> m_contexts = [];

    public string Url { get; set; } = url;

    /// <summary>The server runs each envelope once and gives the same answer whenever it comes, so that a lost answer can be asked for again.</summary>
    public bool AnswersOnce { get; set; }

    static Configs.General General => ConfigService.Instance.General;

    /// <summary>One of the two callbacks runs: the reply, null when it is no JSON object or list, or the code of what went wrong.</summary>
    public void Call(string userId, string sessionId, RpcCommand command, OnRpcDoneDelegate onDone, Action<int> onFailed)
    {
        ArgumentException.ThrowIfNullOrEmpty(userId);
        ArgumentException.ThrowIfNullOrEmpty(sessionId);
        ArgumentNullException.ThrowIfNull(command);
        m_contexts.Add(new(userId, sessionId, new(NetworkService.Instance.ENCRYPT_KEY, sessionId), command, onDone, onFailed));
    }

    public void CallRequests()
    {
        for (int i = 0; i < m_contexts.Count; i++) if (m_contexts[i].request == null) CallRequest(m_contexts[i]);
    }

    /// <summary>Callbacks may queue new calls, or end everything.</summary>
    public void CallResponses()
    {
        while (m_contexts.Find(static context => context.reply is { IsCompleted: true }) is { } context)
        {
            // Whatever its callback does, a reply is delivered once.
            m_contexts.Remove(context);
            CallResponse(context);
        }
    }

    public void Terminate()
    {
        foreach (var context in m_contexts) context.request?.Stop();
        m_contexts.Clear();
    }

    void CallRequest(CallContext context)
    {
        HttpResponseDelegate onDone = (_, response) =>
        {
            context.response = response;
            context.reply = response.bytes.Length < LongReply ? Task.FromResult(Read(context)) : AssetBundle.ReadAside(() => Read(context));
        };
        context.request = new HttpWebRequest { runsOnce = context.command.runsOnce && !AnswersOnce }
            .PostBytes($"{Url}?_c={context.command.command}&_u={context.userId}", context.envelope.Seal(Json.Serialize(BuildQuery(context))), null, onDone, onDone).Request();
    }

    OrderedDictionary<string, object> BuildQuery(CallContext context) => new()
    {
        ["user_id"] = context.userId,
        ["session_id"] = context.sessionId,
        ["client_version"] = version,
        ["method"] = context.command.command,
        ["channel_id"] = IntentManager.ChannelId,
        ["client_version_code"] = General.VersionCode,
        ["args"] = context.command.args,
    };

    static Reply Read(CallContext context) => context.envelope.Open(context.response.text) is { Length: > 0 } text ? new(Json.Deserialize(text)) : null;

    void CallResponse(CallContext context)
    {
        var reply = context.reply.GetAwaiter().GetResult();
        if (reply?.json == null && (AnswersOnce || !context.command.runsOnce) && context.response.success && context.damaged++ < MostDamaged)
        {
            (context.reply, context.response) = (null, null);
            m_contexts.Add(context);
            CallRequest(context);
            return;
        }
        if (reply != null)
        {
            context.onDone(context.command, reply.json is { IsPrimitive: false } json ? json : null);
            return;
        }
        Log.Info($"RpcCaller异常:  url: {context.request.url} response error: {context.response.error}");
        context.onFailed(context.request.AllLinesFailed ? ErrorCode.AllLinesFailed : ErrorCode.Default);
    }

    record Reply(JsonObject json);

    // Queued without a request, under way without a reply. One that cannot be opened is null.
    record CallContext(string userId, string sessionId, Envelope envelope, RpcCommand command, OnRpcDoneDelegate onDone, Action<int> onFailed)
    {
        public HttpRequest request;
        public HttpResponse response;
        public Task<Reply> reply;
        public int damaged;
    }
}
