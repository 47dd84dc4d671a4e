using System.Text;
using Tarnesk.AssetBundleManager;

namespace Tarnesk;

/// <summary>
/// Puts calls into their envelope, posts them and reads the replies. The envelope is {"data","key","nonce","hash"}: the query,
/// enciphered with a key made for this one call; the session; what the key was made with; a digest of data and key.
/// </summary>
public class RpcCaller(string url, string version)
{
    readonly List<CallContext> m_contexts = [];

    public string Url { get; set; } = url;

    static Configs.General General => ConfigService.Instance.General;

    /// <summary>One of the two callbacks runs: the reply, null when it is no JSON object or list, or the code of what went wrong.</summary>
    public void Call(string userId, string sessionId, RpcCommand command, OnRpcDoneDelegate onDone, Action<int> onFailed)
    {
        ArgumentException.ThrowIfNullOrEmpty(userId);
        ArgumentException.ThrowIfNullOrEmpty(sessionId);
        ArgumentNullException.ThrowIfNull(command);
        var nonce = EncryptHelper.GetNonce();
        var network = NetworkService.Instance;
        m_contexts.Add(new(userId, sessionId, nonce, EncryptHelper.GenerateKey(network.ENCRYPT_KEY, sessionId, nonce), network.ENCRYPT_IV, command, onDone, onFailed));
    }

    public void CallRequests()
    {
        for (int i = 0; i < m_contexts.Count; i++) if (m_contexts[i].request == null) CallRequest(m_contexts[i]);
    }

    /// <summary>Callbacks may queue new calls, or end everything.</summary>
    public void CallResponses()
    {
        while (m_contexts.Find(static context => context.response != null) is { } context)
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
        var query = Json.Serialize(BuildQuery(context));
        var data = General.EncryptionNetwork ? EncryptHelper.Encrypt(query, context.key, context.iv) : query;
        var envelope = Json.Serialize(new JsonDictionary
        {
            ["data"] = new(data), ["key"] = new(context.sessionId), ["nonce"] = new(context.nonce), ["hash"] = new(EncryptHelper.Md5hex(data + context.key)),
        });
        HttpResponseDelegate onDone = (_, response) => context.response = response;
        context.request = new HttpWebRequest { retryable = context.command.retryable }
            .PostBytes($"{Url}?_c={context.command.command}&_u={context.userId}", Encoding.UTF8.GetBytes(envelope), null, onDone, onDone).Request();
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

    static void CallResponse(CallContext context)
    {
        var text = Decrypt(context);
        if (!string.IsNullOrEmpty(text))
        {
            context.onDone(context.command, Json.Deserialize(text) is { IsPrimitive: false } reply ? reply : null);
            return;
        }
        Log.Info($"RpcCaller异常:  url: {context.request.url} response error: {context.response.error}");
        context.onFailed(context.request.AllLinesFailed ? ErrorCode.AllLinesFailed : ErrorCode.Default);
    }

    // Empty when it is damaged.
    static string Decrypt(CallContext context)
    {
        var text = context.response.text;
        if (!General.EncryptionNetwork || text == "") return text;
        try
        {
            var bytes = EncryptHelper.Decrypt(text, context.key, context.iv);
            return Encoding.UTF8.GetString(General.IsSP() ? GzipHelper.Decompress(bytes) : bytes);
        }
        catch (Exception e) when (e is FormatException or System.Security.Cryptography.CryptographicException or InvalidDataException)
        {
            Log.Info($"the reply to {context.command.command} cannot be read: {e.Message}");
            return "";
        }
    }

    // Queued without a request, under way without a response.
    record CallContext(string userId, string sessionId, string nonce, string key, string iv, RpcCommand command, OnRpcDoneDelegate onDone, Action<int> onFailed)
    {
        public HttpRequest request;
        public HttpResponse response;
    }
}
