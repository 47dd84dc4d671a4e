#nullable disable
using System.Diagnostics;
using Tarnesk;
using Tarnesk.AssetBundleManager;
using Tarnesk.Config;
using Tests.ServerSide;

namespace Tests;

/// <summary>The services that speak to a server, on a stage, with a sample server of their own. The game runs while a test waits, all on its thread.</summary>
sealed class Client : IDisposable
{
    readonly Interface stage;

    public Client(params (string Name, string Text)[] scenes) : this(new TestServer(), scenes) { }

    public Client(TestServer sample, params (string Name, string Text)[] scenes)
    {
        Sample = sample;
        stage = new(scenes);
        var place = new SceneObject("Services");
        foreach (var service in new Component[]
                 { new IdleEngine(), new CacheDataService(), new HttpRequester(), new RpcService(), new NetworkService(), new ErrorService(), new ConnectionService() })
            place.Add(service);
        place.MoveTo(null);
        ViewService.Library.Build(nameof(ModalService)).MoveTo(null);
        CipherKeys.Set("Dev", new(Sample.Options.TransportKey, Sample.Options.TransportIv));
        NetworkConfigHelper.Instance.NetworkModelDataOnline = null;
        General.initUrl = Sample.Server.Address;
        General.EncryptionNetwork = true;
    }

    /// <summary>Logged in at a server that says what the test tells it to, without a cipher.</summary>
    public Client(CannedServer server) : this()
    {
        NetworkConfigHelper.Instance.GetNetworkConfigJson($$"""{"list":[{"ser":"{{server.Address}}","cdn":"{{server.Address}}"}]}""");
        General.EncryptionNetwork = false;
        UserService.Instance.Login("1", "session");
        RpcService.Instance.SetupUri();
    }

    public TestServer Sample { get; }
    public HeadlessHost Host => stage.Host;
    public World World => stage.Host.World;
    public static Tarnesk.Configs.General General => ConfigService.Instance.General;

    public string Shown => ViewService.Instance.GetViews<ViewBase>().LastOrDefault()?.GetType().Name ?? "";
    /// <summary>Whether something keeps the player from tapping.</summary>
    public bool IsWaiting => ModalService.Instance is { IsWaiting: true };
    public string ErrorText => Host.Find<Text>("textUI").Value;

    public bool Start(double secondsAFrame = 1 / 60.0)
    {
        bool? isGood = null;
        NetworkService.Instance.Run(NetworkService.Instance.GetConfigsAndNew(result => isGood = result));
        Until(() => isGood != null || Shown != "", secondsAFrame);
        return isGood == true;
    }

    public void Login()
    {
        var response = Post($"{General.ApiUri}/android/login/login_vost", Envelope("""{"uid":"1"}"""));
        var reply = Json.Deserialize(response.text).dictionary;
        UserService.Instance.Login((string)reply["user_id"], (string)reply["session_id"]);
        RpcService.Instance.SetupUri();
    }

    /// <summary>Starts, logs in, and knows the player.</summary>
    public void Enter()
    {
        Assert.True(Start());
        Login();
    }

    /// <summary>The body, or nothing when another screen has come instead.</summary>
    public JsonObject Call(RpcCommand command, double secondsAFrame = 1 / 60.0)
    {
        JsonObject body = null;
        var isDone = false;
        RpcService.Instance.Call(command, result => (isDone, body) = (true, result));
        Until(() => isDone || Shown != "", secondsAFrame);
        return body;
    }

    public HttpResponse Post(string url, byte[] bytes)
    {
        HttpResponse answer = null;
        new HttpWebRequest().PostBytes(url, bytes, null, (_, response) => answer = response, (_, response) => answer = response).Request();
        Until(() => answer != null);
        return answer!;
    }

    /// <summary>With long frames time on the stage goes faster than on the clock, so that nobody waits for a time-out.</summary>
    public void Until(Func<bool> condition, double secondsAFrame = 1 / 60.0)
    {
        // Even hurried, an answer has some seconds of real time to come: the machine may be busy.
        bool hurries = secondsAFrame > 0.1;
        var clock = Stopwatch.StartNew();
        for (var patience = new Desktop.Patience(); !condition(); Thread.Sleep(hurries ? 40 : 1))
        {
            Assert.False(patience.IsOver, "nothing happens any more");
            // Else an answer that has to be drawn first would be given up.
            World.Step(hurries || WebTransfer.Running == 0 ? secondsAFrame : Math.Min(clock.Elapsed.TotalSeconds, secondsAFrame));
            clock.Restart();
        }
    }

    static byte[] Envelope(string query)
    {
        var nonce = EncryptHelper.GetNonce();
        var hash = EncryptHelper.Md5hex(query + EncryptHelper.GenerateKey(NetworkService.Instance.ENCRYPT_KEY, "guest", nonce));
        return System.Text.Encoding.UTF8.GetBytes(Json.Serialize(new Dictionary<string, string> { ["data"] = query, ["key"] = "guest", ["nonce"] = nonce, ["hash"] = hash }));
    }

    public void Dispose()
    {
        stage.Dispose();
        Sample.DisposeAsync().AsTask().GetAwaiter().GetResult();
    }
}
