using System.IO.Compression;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Server;

namespace Tests.ServerSide;

/// <summary>A sample server in a folder of its own, and a client of a few lines that speaks its protocol.</summary>
public sealed class TestServer : IAsyncDisposable
{
    const string Key = "0123456789abcdef0123456789ABCDEF", Iv = "fedcba9876543210";
    static readonly string Cache = Path.Combine(Stage.UserFolder.Cache, "server");

    int nonce;

    public TestServer(bool newPlayer = false, string? content = null, Greetings greets = Greetings.None, Action<SaveFault>? unsaved = null)
    {
        Options = new()
        {
            DataFolder = Path.Combine(Folder, "data"), ContentFolder = content ?? Path.Combine(AppContext.BaseDirectory, "content"), CacheFolder = Cache,
            TransportKey = Key, TransportIv = Iv, NewPlayer = newPlayer, Greets = greets, Clock = FirstDay.Clock(), Unsaved = unsaved ?? (_ => { }), Log = line => { lock (Log) Log.Add(line); },
        };
        Begin();
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("tarnesk-server").FullName;
    public List<string> Log { get; } = [];
    public bool Encipher { get; set; } = true;
    /// <summary>Of the window that asks. Each login opens another one.</summary>
    public string Session { get; set; } = "none";
    public ServerOptions Options { get; }
    public SampleServer Server { get; private set; } = null!;
    public HttpClient Http { get; private set; } = null!;

    /// <param name="between">What happens to the files while no game runs.</param>
    public async Task Restart(Action? between = null)
    {
        await Server.DisposeAsync();
        between?.Invoke();
        Begin();
        await Login();
    }

    public async Task<(HttpStatusCode Status, string Text)> Page(string path)
    {
        using var reply = await Http.GetAsync(path);
        return (reply.StatusCode, await reply.Content.ReadAsStringAsync());
    }

    /// <summary>None when there is nothing at the address.</summary>
    public async Task<byte[]?> Bytes(string path)
    {
        using var reply = await Http.GetAsync(path);
        return reply.IsSuccessStatusCode ? await reply.Content.ReadAsByteArrayAsync() : null;
    }

    public async Task<JsonNode> Get(string path) => JsonNode.Parse((await Page(path)).Text)!;

    public async Task Login() => Session = (string)(await Ask("/android/login/login_vost", """{"uid":"10001"}"""))["session_id"]!;

    /// <summary>The whole answer of a call; arguments as JSON.</summary>
    public Task<JsonNode> Call(string name, string arguments = "[]") =>
        Ask($"/android/raw?_c={name}&_u=10001", $$"""{"user_id":"10001","session_id":"{{Session}}","method":"{{name}}","args":{{arguments}}}""");

    /// <summary>200 or an error's; 500, too, where the client would say that another device was quicker.</summary>
    public async Task<int> Status(string name, string arguments = "[]") => await Call(name, arguments) is var reply && reply["overtaken"] is null ? (int)reply["status_code"]! : 500;

    /// <summary>Whether a call is refused: as an error, or with a plain false where another device may have been quicker.</summary>
    public async Task<bool> Refuses(string name, string arguments) =>
        await Call(name, arguments) is var reply && ((int)reply["status_code"]! == 500 || reply["body"] is JsonValue body && body.GetValueKind() == JsonValueKind.False);

    public async Task<JsonNode> Body(string name, string arguments = "[]")
    {
        var reply = await Call(name, arguments);
        Assert.True((int)reply["status_code"]! == 200, $"{name}: {reply.ToJsonString()}");
        return reply["body"]!;
    }

    /// <summary>The body goes out only when the server wants it, so that a refusal can be read.</summary>
    public Task<HttpResponseMessage> Post(string path, string body) =>
        Http.SendAsync(new(HttpMethod.Post, path) { Content = new ByteArrayContent(Encoding.UTF8.GetBytes(body)), Headers = { ExpectContinue = true } });

    public string Seal(string query) => Seal(query, out _);

    async Task<JsonNode> Ask(string path, string query)
    {
        var sealedQuery = Seal(query, out var key);
        using var reply = await Post(path, sealedQuery);
        if (!reply.IsSuccessStatusCode) throw new HttpRequestException($"{path}: {reply.StatusCode}\n{string.Join('\n', Log)}");
        var text = await reply.Content.ReadAsStringAsync();
        if (!Encipher) return JsonNode.Parse(text)!;
        using var gzip = new GZipStream(new MemoryStream(Cipher(key).DecryptCbc(Convert.FromBase64String(text), Encoding.UTF8.GetBytes(Iv))), CompressionMode.Decompress);
        return JsonNode.Parse(gzip)!;
    }

    string Seal(string query, out string key)
    {
        var time = Interlocked.Increment(ref nonce).ToString();
        key = Md5(Key + Session + time);
        var data = Encipher ? Convert.ToBase64String(Cipher(key).EncryptCbc(Encoding.UTF8.GetBytes(query), Encoding.UTF8.GetBytes(Iv))) : query;
        return JsonSerializer.Serialize(new { data, key = Session, nonce = time, hash = Md5(data + key) });
    }

    static Aes Cipher(string key)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }

    static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    void Begin()
    {
        Server = SampleServer.Start(Options);
        Http = new() { BaseAddress = new(Server.Address) };
    }

    public async ValueTask DisposeAsync()
    {
        Http.Dispose();
        await Server.DisposeAsync();
        Directory.Delete(Folder, recursive: true);
    }
}
