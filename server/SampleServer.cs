using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Server;

/// <summary>
/// The game and content server of the sample world, for one player. It listens on two free loopback ports, the two lines
/// between which a client can switch, and knows the client only by what travels over HTTP.
/// </summary>
public sealed class SampleServer : IAsyncDisposable
{
    const int MostBytes = 1 << 20;

    readonly ServerOptions options;
    readonly KestrelServer server;
    readonly HashSet<string> sessions = [];
    readonly Lock gate = new();
    readonly World world;
    readonly Player player;
    readonly Save save;
    readonly CallTable calls;
    readonly Task<Bundles> bundles;
    readonly Answers answers = new();

    public const string UserId = "10001";

    /// <summary>Where the publisher tells how a payment has ended: out_trade_no, order_sign, and result "paid" or "cancelled".</summary>
    public const string NotifyPath = "/pay/notify";

    /// <summary>Scheme, host and port of the first line.</summary>
    public string Address => Lines[0];
    public IReadOnlyList<string> Lines { get; }
    public Trouble Trouble { get; } = new();
    public Clock Clock => options.Clock;
    /// <summary>Why the sample content cannot be served, if it cannot.</summary>
    public Exception? ContentFault => bundles.Exception?.GetBaseException();
    /// <summary>How much of what the title needs is drawn already, from 0 to 1. Only the first start has to wait for it.</summary>
    public double Readiness => bundles.IsCompletedSuccessfully ? bundles.Result.Readiness : 0;
    /// <summary>Nothing of the sample world has ever been drawn on this machine.</summary>
    public bool IsFirstStart { get; }
    /// <summary>Calls that were asked for and that nothing answers yet.</summary>
    public IEnumerable<string> MissingCalls => calls.Missing;

    /// <exception cref="SaveFault">The player's state cannot be used. After <see cref="SaveTrouble.Damaged"/> another start succeeds.</exception>
    public static SampleServer Start(ServerOptions options) => new(options);

    SampleServer(ServerOptions options)
    {
        if (options.TransportKey.Length != 32 || options.TransportIv.Length != 16) throw new ArgumentException("the transport key needs 32 characters, its IV 16");
        this.options = options;
        using var running = Clock.Run();
        world = new(options.ContentFolder) { Greets = options.Greets };
        save = new(options.DataFolder, save => Accord.Make(new(save, world)), options.Log);
        IsFirstStart = !Directory.Exists(options.CacheFolder);
        bundles = Task.Run(() =>
        {
            var all = Bundles.Of(options.ContentFolder, options.CacheFolder, world);
            if (options.MakeAhead) all.MakeAhead();
            return all;
        });
        player = new(save, world);
        if (save.IsNew)
        {
            try
            {
                Beginnings.Fill(player, options.NewPlayer);
                save.Write();
            }
            catch
            {
                // Another try needs the folder.
                save.Dispose();
                throw;
            }
        }
        var kestrel = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = MostBytes } };
        kestrel.Listen(IPAddress.Loopback, 0);
        kestrel.Listen(IPAddress.Loopback, 0);
        server = new(Options.Create(kestrel), new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance),
            NullLoggerFactory.Instance);
        server.StartAsync(new Application(Answer), default).GetAwaiter().GetResult();
        Lines = [.. server.Features.Get<IServerAddressesFeature>()!.Addresses];
        calls = new(Path.Combine(options.ContentFolder, "replies"), world, Address, options.Log);
    }

    /// <summary>From now on every session is unknown, as after a long pause.</summary>
    public void ExpireSessions()
    {
        lock (gate) sessions.Clear();
    }

    public async ValueTask DisposeAsync()
    {
        await server.StopAsync(new CancellationToken(canceled: true));
        server.Dispose();
        save.Dispose();
    }

    async Task Answer(HttpContext context)
    {
        var address = $"{context.Request.Host}{context.Request.Path}{context.Request.QueryString}";
        try
        {
            if (!IsFromHere(context.Request))
            {
                context.Response.StatusCode = StatusCodes.Status403Forbidden;
                return;
            }
            var fault = Trouble.For(address);
            if (fault == Fault.Dead)
            {
                context.Abort();
                return;
            }
            if (fault is null && await Packed(context) is { } file)
            {
                // Some are too large to be held in memory.
                context.Response.ContentLength = new FileInfo(file).Length;
                await context.Response.SendFileAsync(file, context.RequestAborted);
                return;
            }
            var answer = await Find(context);
            if (fault is not null) lock (gate) player.Missed();
            await Send(context, answer, fault);
        }
        catch (InvalidDataException e)
        {
            options.Log($"refused {context.Request.Path}: {e.Message}");
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        }
        catch (Microsoft.AspNetCore.Http.BadHttpRequestException e)
        {
            context.Response.StatusCode = e.StatusCode;
        }
        catch (OperationCanceledException)
        {
            // The client went away.
            lock (gate) player.Missed();
        }
        catch (Exception e)
        {
            options.Log($"{context.Request.Path}: {e}");
            if (!context.Response.HasStarted) context.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
    }

    /// <summary>A page of another site that the player has open could reach this server, too, by its own name or by a name that leads here.</summary>
    bool IsFromHere(HttpRequest request) =>
        (request.Host.Host == "localhost" || IPAddress.TryParse(request.Host.Host, out var host) && IPAddress.IsLoopback(host))
        && (request.Headers.Origin.Count == 0 || Lines.Contains(request.Headers.Origin.ToString()));

    /// <summary>The packed bundle that is asked for.</summary>
    async Task<string?> Packed(HttpContext context)
    {
        var path = context.Request.Path.Value!;
        return HttpMethods.IsGet(context.Request.Method) && path.Contains("/asset/bundle/") ? (await bundles).File(path[(path.LastIndexOf('/') + 1)..]) : null;
    }

    async Task<byte[]?> Find(HttpContext context)
    {
        var path = context.Request.Path.Value!;
        var name = path[(path.LastIndexOf('/') + 1)..];
        if (HttpMethods.IsPost(context.Request.Method))
        {
            if (path == NotifyPath) return Json(new { result = await Hear(context) ? "success" : "refused" });
            if (path.Contains("/guest/")) return Json(Guests.Answer(name, player, OpenSession));
            if (path.EndsWith("/raw")) return await Open(context, Call);
            return path.EndsWith("/login/login_vost") || path.EndsWith("/login/debug_login") ? await Open(context, envelope => envelope.Answer(Login())) : null;
        }
        if (await Packed(context) is { } file) return await File.ReadAllBytesAsync(file);
        if (name.StartsWith("networkConfig_")) return Json(new { list = Lines.Select(line => new { ser = line, cdn = line }) });
        if (name.StartsWith("resourcesConfig_")) return Json((await bundles).Indices.ToDictionary(index => index.Index,
            index => new { name = index.FileName, dir = "" }));
        if (path.StartsWith("/version/getnew/")) return Json(new { error = 0, update = Trouble.Update, url = Trouble.Update == 0 ? "" : Address + "/update" });
        if (path.Contains("/maintenance/")) return Json(Trouble.Maintenance is { } end ? new { endAt = end } : false);
        if (path.StartsWith("/img/img/")) return Loose("img", path["/img/img/".Length..]) ?? (await bundles).Picture(path["/img/img/".Length..]);
        if (name == "tweet") Share(context.Request.Query["param_sb"]);
        var page = path.Replace("/android/", "/").Trim('/');
        return Loose("pages", page + ".html") ?? (page == "events/" + name ? Rules(name) : null);
    }

    /// <summary>The page on which a player would post about an event. Only the player's own visit counts.</summary>
    void Share(string? visitor)
    {
        JsonNode? told;
        try
        {
            told = JsonNode.Parse(Convert.FromBase64String(visitor ?? ""));
        }
        catch (Exception e) when (e is FormatException or JsonException)
        {
            return;
        }
        lock (gate)
            if (told is JsonObject record && record["session_id"]?.ToString() is { } session && sessions.Contains(session) && record["user_id"]?.ToString() == UserId)
                Change(me => me.Of<Standings>().SharedAt = Clock.Today);
    }

    /// <summary>How an event is played that has no page of its own.</summary>
    byte[]? Rules(string id) => world.Tables.Rows<Festival>("events").FirstOrDefault(festival => festival.Id == id) is { Point: > 0 } festival && Loose("pages", "events/any.html") is { } page
        ? Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(page).Replace("{id}", id).Replace("{name}", festival.Name).Replace("{point}", world.Items[festival.Point].Name)) : null;

    static byte[] Json(object value) => JsonSerializer.SerializeToUtf8Bytes(value, Wire.Json);

    byte[]? Loose(string folder, string path)
    {
        folder = Path.GetFullPath(Path.Combine(options.ContentFolder, folder)) + Path.DirectorySeparatorChar;
        var file = Path.GetFullPath(Path.Combine(folder, path));
        return file.StartsWith(folder, StringComparison.Ordinal) && File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    static async Task Send(HttpContext context, byte[]? answer, Fault? fault)
    {
        if (answer is null)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        context.Response.ContentLength = answer.Length;
        if (context.Request.Path.Value!.EndsWith(".html") || context.Request.Path.Value.EndsWith("/terms")) context.Response.ContentType = "text/html; charset=utf-8";
        if (fault is null)
        {
            await context.Response.Body.WriteAsync(answer, context.RequestAborted);
            return;
        }
        if (fault == Fault.Damaged)
        {
            answer = [.. answer];
            for (var i = answer.Length / 2; i < answer.Length; i++) answer[i] ^= 1;
            await context.Response.Body.WriteAsync(answer, context.RequestAborted);
            return;
        }
        await context.Response.Body.WriteAsync(answer.AsMemory(0, answer.Length / 2), context.RequestAborted);
        await context.Response.Body.FlushAsync(context.RequestAborted);
        if (fault == Fault.Stalled) await Task.Delay(Timeout.Infinite, context.RequestAborted);
        context.Abort();
    }

    async Task<byte[]> Open(HttpContext context, Func<Envelope, byte[]> answer)
    {
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        return answer(new(body.ToArray(), options.TransportKey, options.TransportIv));
    }

    async Task<bool> Hear(HttpContext context)
    {
        if (!context.Request.HasFormContentType) return false;
        var form = await context.Request.ReadFormAsync(context.RequestAborted);
        return Change(me => me.Of<MagicSales>().Hear(me, form["out_trade_no"].ToString(), form["order_sign"].ToString(), form["result"] == "paid"));
    }

    object Login()
    {
        if (Trouble.Maintenance is not null) return new { statusCode = 5010 };
        if (Trouble.Refusal is var (status, message)) return new { statusCode = status, message };
        return new { statusCode = 200, userId = UserId, sessionId = OpenSession() };
    }

    string OpenSession()
    {
        var session = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        lock (gate) sessions.Add(session);
        return session;
    }

    byte[] Call(Envelope envelope)
    {
        lock (gate)
        {
            if (Trouble.Maintenance is not null) return envelope.Answer(new { statusCode = 2000 });
            if (Trouble.Update == 2) return envelope.Answer(new { statusCode = 1002, result = new { packageDownloadUrl = Address + "/update" } });
            if (!sessions.Contains(envelope.Key) || envelope.User != UserId) return envelope.Answer(new { statusCode = 1001 });
            return answers.Once(envelope, () => envelope.Answer(Run(envelope)));
        }
    }

    JsonNode Run(Envelope envelope)
    {
        using var running = Clock.Run();
        var name = envelope.Method ?? throw new InvalidDataException("no method");
        var listener = player.Listen(envelope.Key);
        listener.Asks(name, envelope.ArgumentText);
        try
        {
            var body = Change(me => calls.Answer(name, envelope.Arguments, me));
            var (heroes, decks) = listener.Take();
            if (options.MakeAhead && bundles.IsCompletedSuccessfully)
                bundles.Result.Hasten((name == "General.app_init" ? player.Roster.Heroes : heroes.Select(player.Find).OfType<Owned>()).Select(owned => (owned.Id, owned.Rank, Sides.JobType(world.Heroes[owned.Id], owned.Rank))));
            var reply = new JsonObject { ["status_code"] = 200, ["dirty_card_seq_ids"] = Wire.Node(heroes), ["dirty_deck_indexs"] = Wire.Node(decks),
                ["body"] = Wire.Ready(body) };
            if (name == "General.app_init") reply["answers_once"] = true;
            var user = CallGroup.Gather(player, Address, group => group.InUser);
            if (Trouble.AccountBarred) user["status"]!["status"] = 0;
            var (text, time) = (user.ToJsonString(), (string)user["status"]!["request_at"]!);
            if (listener.IsNews(text.Replace(time, ""))) reply["user"] = user;
            return reply;
        }
        catch (Refusal refusal)
        {
            options.Log($"{name}: {refusal.Message}");
            if (refusal is not Overtaken) return Wire.Node(new { statusCode = refusal.Status, body = new { error = refusal.Message } });
            // The next answer tells again what the player has.
            listener.HasMissed = true;
            return Wire.Node(new { statusCode = 200, overtaken = true, body = false });
        }
        catch (SaveFault fault)
        {
            options.Log($"{name}: {fault.Message}");
            options.Unsaved(fault);
            return Wire.Node(new { statusCode = 500, body = new { error = fault.Message } });
        }
    }

    /// <summary>Changes the player's state wholly or, when something goes wrong on the way, not at all. Tests set their scene with it.</summary>
    internal T Change<T>(Func<Player, T> change)
    {
        lock (gate)
        {
            using var running = Clock.Run();
            try
            {
                player.Rest();
                var result = change(player);
                save.Write();
                return result;
            }
            catch
            {
                save.Undo();
                player.DropChanges();
                throw;
            }
        }
    }

    sealed class Application(Func<HttpContext, Task> answer) : IHttpApplication<HttpContext>
    {
        public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);
        public Task ProcessRequestAsync(HttpContext context) => answer(context);
        public void DisposeContext(HttpContext context, Exception? exception) { }
    }
}
