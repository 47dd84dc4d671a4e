using System.Net;
using System.Text;

namespace Stage;

// One request and its answer. It runs by itself; whoever started it looks at it once a frame.
// What ships with the program can be had in the same way, by its "file:" address; no other file, since addresses come from servers.
// It never gives up by itself: a caller that sees no progress for too long drops it.
public sealed class WebTransfer : IDisposable
{
    const long MostBytes = 512 << 20;

    static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        Proxy = new ProxyForOthers(),
        UseCookies = false,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    { Timeout = Timeout.InfiniteTimeSpan, DefaultRequestVersion = HttpVersion.Version11 };

    static int running;

    readonly CancellationTokenSource dropping = new();
    readonly Dictionary<string, string> answerHeaders = new(StringComparer.OrdinalIgnoreCase);
    volatile bool isDone;
    (string Name, UInt128 Hash)? version;
    byte[]? bytes;
    FileStream? kept;
    Texture? texture;
    AssetBundle? bundle;

    WebTransfer(string address) => Address = address;

    public static WebTransfer Get(string address, IReadOnlyDictionary<string, string>? headers = null) =>
        new WebTransfer(address).Start(HttpMethod.Get, null, headers);

    public static WebTransfer Post(string address, byte[] body, IReadOnlyDictionary<string, string>? headers = null) =>
        new WebTransfer(address).Start(HttpMethod.Post, body, headers);

    public static WebTransfer Post(string address, WebForm form, IReadOnlyDictionary<string, string>? headers = null) =>
        new WebTransfer(address).Start(HttpMethod.Post, form.Bytes, new Dictionary<string, string>(headers ?? new Dictionary<string, string>()) { ["Content-Type"] = form.ContentType });

    // A bundle: from the download cache when that version is there; else it is downloaded and kept.
    public static WebTransfer GetCached(string address, string name, UInt128 hash, IReadOnlyDictionary<string, string>? headers = null) =>
        new WebTransfer(address) { version = (name, hash) }.Start(HttpMethod.Get, null, headers);

    // How many are under way. While it is above 0, whoever hurries the time of the stage would cause time-outs.
    public static int Running => Volatile.Read(ref running);

    public string Address { get; }
    public bool IsDone => isDone;

    // From 0 to 1. It grows whenever something has arrived, also when the length is not known.
    public float Progress { get; private set; }

    // Nothing as long as all is well, else a text such as "500 Internal Server Error".
    public string? Error { get; private set; }

    // 0 when no answer has come.
    public int Status { get; private set; }

    // Whether the server may have got the request, so that it must not simply be sent again.
    public bool WasSent { get; private set; }

    public IReadOnlyDictionary<string, string> Headers => isDone ? answerHeaders : new Dictionary<string, string>();
    public byte[] Bytes => !isDone ? [] : bytes ??= kept == null ? [] : DownloadCache.Content(kept);
    public string Text => Encoding.UTF8.GetString(Bytes.AsSpan(Bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0));

    // Nothing when it is none.
    public Texture? Texture => texture ??= AssetBundle.Read<Texture>(Address, Bytes);

    // A cached one stays on the disk, and only what is read from it comes into memory.
    public AssetBundle? Bundle => bundle ??= AssetBundle.Open(Path.GetFileName(Address), kept ?? (Stream)new MemoryStream(Bytes));

    // Takes a damaged file out of the download cache, so that the next start does not read it again.
    public void Forget()
    {
        if (version is var (name, hash)) DownloadCache.Default.Remove(name, hash);
    }

    // Drops what has not arrived yet.
    public void Dispose() => dropping.Cancel();

    WebTransfer Start(HttpMethod method, byte[]? body, IReadOnlyDictionary<string, string>? headers)
    {
        Interlocked.Increment(ref running);
        Task.Run(async () =>
        {
            try
            {
                if (version is var (name, hash)) kept = DownloadCache.Default.Open(name, hash);
                if (kept == null)
                {
                    await Transfer(method, body, headers);
                    if (version is var (newName, newHash) && Error == null) await Keep(newName, newHash, headers);
                }
            }
            catch (OperationCanceledException) { Error = "dropped"; }
            catch (Exception error) { Error = error.Message; }
            if (Error == null) Progress = 1;
            isDone = true;
            Interlocked.Decrement(ref running);
        });
        return this;
    }

    // From then on it need not be in memory. What came damaged is asked for once more; if that is no better, it serves for this time only.
    async Task Keep(string name, UInt128 hash, IReadOnlyDictionary<string, string>? headers)
    {
        if (!AssetBundle.IsWhole(Address, bytes!)) await Transfer(HttpMethod.Get, null, headers);
        if (Error != null || !AssetBundle.IsWhole(Address, bytes!)) return;
        DownloadCache.Default.Store(name, hash, bytes!);
        kept = DownloadCache.Default.Open(name, hash);
        if (kept == null) return;
        int length = bytes!.Length;
        bytes = null;
        // The collector would let 100 MB of whole bundles pile up.
        if (Interlocked.Add(ref dropped, length) < MostDropped) return;
        Interlocked.Exchange(ref dropped, 0);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    const int MostDropped = 24 << 20;
    static int dropped;

    async Task Transfer(HttpMethod method, byte[]? body, IReadOnlyDictionary<string, string>? headers)
    {
        var uri = Uri.TryCreate(Address, UriKind.Absolute, out var address) ? address : null;
        if (uri is { IsFile: true } && uri.LocalPath.StartsWith(AppContext.BaseDirectory, StringComparison.Ordinal))
        {
            bytes = await File.ReadAllBytesAsync(uri.LocalPath, dropping.Token);
            if (!AssetBundle.IsWhole(Address, bytes)) throw new InvalidDataException("the file is damaged");
            return;
        }
        if (uri?.Scheme is not ("http" or "https")) throw new FormatException("this is no web address");
        using var request = new HttpRequestMessage(method, uri) { Content = body == null ? null : new Body(body, () => WasSent = true) };
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
            if (!request.Headers.TryAddWithoutValidation(name, value)) request.Content?.Headers.TryAddWithoutValidation(name, value);

        using var response = await Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, dropping.Token);
        (WasSent, Status) = (true, (int)response.StatusCode);
        foreach (var (name, values) in response.Headers.Concat(response.Content.Headers)) answerHeaders[name] = string.Join(", ", values);
        bytes = await Receive(response.Content);
        if (!response.IsSuccessStatusCode) Error = $"{Status} {response.ReasonPhrase}";
    }

    async Task<byte[]> Receive(HttpContent content)
    {
        long? length = content.Headers.ContentLength;
        if (length > MostBytes) throw new InvalidDataException("the answer is too long");
        using var received = new MemoryStream((int)(length ?? 0));
        using var stream = await content.ReadAsStreamAsync(dropping.Token);
        var part = new byte[1 << 16];
        for (int count; (count = await stream.ReadAsync(part, dropping.Token)) > 0;)
        {
            if (received.Length + count > MostBytes) throw new InvalidDataException("the answer is too long");
            received.Write(part, 0, count);
            Progress = received.Length / (float)(length ?? received.Length + part.Length) * 0.99f;
        }
        // Most answers tell their length and need no copy.
        return received.Length == received.Capacity ? received.GetBuffer() : received.ToArray();
    }

    // Tells when the connection stands and the body goes out.
    sealed class Body(byte[] bytes, Action sending) : ByteArrayContent(bytes)
    {
        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken cancel)
        {
            sending();
            return base.SerializeToStreamAsync(stream, context, cancel);
        }
    }

    // The machine itself is always reached directly.
    sealed class ProxyForOthers : IWebProxy
    {
        public ICredentials? Credentials { get; set; }
        public Uri? GetProxy(Uri address) => IsBypassed(address) ? null : HttpClient.DefaultProxy.GetProxy(address);
        public bool IsBypassed(Uri address) => address.IsLoopback || HttpClient.DefaultProxy.IsBypassed(address);
    }
}
