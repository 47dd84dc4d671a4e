using Tarnesk.Configs;
using Tarnesk.Sdk;

namespace Tests.Boot;

[Collection("game")]
public sealed class UnionChannelTests : IDisposable
{
    readonly List<string> asked = [];
    readonly Game game;
    string channel = "24", ready = "1";

    public UnionChannelTests()
    {
        PhoneBridge.Provide(KWGameSdk.SDK_JAVA_CLASS, Answer);
        ConfigService.Instance.General.channel = General.ChannelEnum.KW;
        game = new();
    }

    public void Dispose()
    {
        game.Dispose();
        ConfigService.Instance.General.channel = General.ChannelEnum.Vost;
        PhoneBridge.Provide(KWGameSdk.SDK_JAVA_CLASS, UnionStandIn.Answer);
    }

    string Answer(string method, object[] args)
    {
        asked.Add(method + string.Concat(args.Select(arg => " " + arg)));
        return method switch { "init" => ready, "getChannelId" => channel, "logout" => "", _ => UnionStandIn.Answer(method, args) };
    }

    static void Send(string type, int code, string data) => PhoneBridge.Reply<KWCallbackListener>((listener, text) => listener.OnKWGameSdkCallback(text),
        Json.Serialize(new OrderedDictionary<string, object> { ["callbackType"] = type, ["code"] = code, ["data"] = data }));

    void ReachTitle() => game.Until(() => game.Shown == "TitleView", "the title");

    void Play()
    {
        game.Tap("startButton");
        game.Until(() => game.Shown == "LoadingView", "the loading screen");
    }

    [Fact]
    public void ARoleIsReportedOnceAndAPaymentNamesTheInnerServer()
    {
        ReachTitle();
        // No terms are asked about on this channel.
        Play();
        game.Until(() => game.Shown == "HomeView", "home");
        PayHelper.Instance.StartPay("product", 600, 60, "trade", "subject", "body", "ext", "url", "sign");
        Assert.Equal(["initRole  10001 旅人 12", "chooseServer 979 vostrani区 100 ターネスク", "pay 600 60 subject trade 40001 body"], asked.SkipWhile(call => !call.StartsWith("initRole")));
    }

    [Fact]
    public void APaymentThatTheChannelRefusesFreesTheShop()
    {
        game.Server.Change(me => me.Of<Server.MagicSales>().Age = 2);
        ReachTitle();
        Play();
        game.Until(() => game.Shown == "HomeView", "the home screen");
        game.Tap("buyButton");
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(MagicView), "the shop");
        game.Host.Click(game.Host.World.FindAll<MagicBuyItemField>().First(field => field.Object.Find("itemName")!.Get<Text>()!.Value == "魔石の雫").Object.Find("changeButton")!);
        game.Until(() => game.Shown == nameof(DialogView), "the channel's words");
        Assert.Equal("この端末では購入できません。", game.Text("_content"));
        Assert.Empty(OpenOrders.All);
    }

    [Fact]
    public void OutsideAccountsAreOfferedWhereTheChannelHasThem()
    {
        channel = "48";
        ReachTitle();
        game.Tap("qqStartButton");
        Play();
        Assert.Contains("qqLogin", asked);
    }

    [Fact]
    public void OutsideAccountsAreOfferedAgainAfterALoginThatCouldNotBegin()
    {
        (channel, ready) = ("48", "0");
        ReachTitle();
        game.Tap("qqStartButton");
        Engine.LsInstance.Object.Get<KWGameSdk>()!.InitState = 1;
        game.Tap("qqStartButton");
        Play();
    }

    [Theory]
    [InlineData("24", false, "TitleView")]
    [InlineData("21", false, "LoadingView")]
    [InlineData("24", true, "LoadingView")]
    public void ALogoutOfTheChannelLeadsToTheTitleUnlessTheGameAskedForIt(string channel, bool isOwn, string shown)
    {
        this.channel = channel;
        ReachTitle();
        Play();
        if (isOwn) GlobalEvent.DispatchKWLogoutEvent();
        Send("Logout", 1, "");
        game.Play.Rest(0.5);
        Assert.Equal(shown, game.Shown);
    }
}
