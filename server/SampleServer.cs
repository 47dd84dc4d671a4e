using System.Net;
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Server;

/// <summary>
/// The game and content server of the sample world, for one player. It listens on two free loopback ports, the two lines
/// between which a client can switch, and knows the client only by what travels over HTTP.
/// </summary>
public sealed partial class SampleServer : IAsyncDisposable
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
            if (Trouble.Refusal is var (status, _)) return envelope.Answer(new { statusCode = status });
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
            {
                var seen = name == "General.app_init" ? player.Roster.Heroes : heroes.Select(player.Find).OfType<Owned>();
                bundles.Result.Hasten(seen.Select(owned => (owned.Id, owned.Rank, Sides.JobType(world.Heroes[owned.Id], owned.Rank))));
            }
            var reply = new JsonObject { ["status_code"] = 200, ["dirty_card_seq_ids"] = Wire.Node(heroes), ["dirty_deck_indexs"] = Wire.Node(decks),
                ["body"] = Trouble.Bodies.TryGetValue(name, out var other) ? JsonNode.Parse(other) : Wire.Ready(body) };
            if (name == "General.app_init") reply["answers_once"] = true;
            var user = CallGroup.Gather(player, Address, group => group.InUser);
            if (Trouble.AccountBarred) user["status"]!["status"] = 0;
            var (text, time) = (user.ToJsonString(), (string)user["status"]!["request_at"]!);
            if (listener.IsNews(text.Replace(time, ""))) reply["user"] = user;
            Trouble.Meddle?.Invoke(name, reply);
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
}
