using Tarnesk.Sdk;

namespace Tests.Boot;

[Collection("game")]
public sealed class LoginTests : IDisposable
{
    readonly Game game = new();

    public void Dispose()
    {
        PublisherStandIn.LoginCode = VXCallbackListener.StatusCode_Success;
        game.Dispose();
    }

    void ReachTitle()
    {
        game.Host.World.Preferences.Set(LoginService.AgreementKey, "true");
        game.Until(() => game.Shown == "TitleView", "the title");
    }

    void GetIn()
    {
        game.Tap("startButton");
        game.Until(() => game.Shown == "LoadingView", "the loading screen");
    }

    [Theory]
    [InlineData(500, "", "ログインできませんでした。\nもう一度お試しください。")]
    [InlineData(5012, "お休み中です", "お休み中です")]
    [InlineData(5009, "招待制です", "招待制です\n\n招待された方だけが入れます")]
    [InlineData(999, "こわれました", "ログインできませんでした。\nこわれました")]
    [InlineData(200, "", "ログインできませんでした。\nもう一度お試しください。")]
    public void WhoIsRefusedReadsWhyAndTriesAgain(int status, string message, string text)
    {
        ReachTitle();
        game.Server.Trouble.Refusal = (status, message);
        game.Tap("startButton");
        game.Until(() => game.Shown == "DialogView", "the refusal");
        Assert.StartsWith(text, game.Text("_content"));
        if (status == 5009) Assert.Contains(Engine.LsInstance.LoginData.Uid, game.Host.World.Machine.Clipboard);
        game.Server.Trouble.Refusal = null;
        game.Tap("_confirmBt");
        GetIn();
    }

    [Theory]
    [InlineData(LoginData.SdkErrorCode.UserCancelLogin, "ログインをとりやめました")]
    [InlineData(LoginData.SdkErrorCode.SystemError, "ログインできませんでした")]
    public void ALoginThatEndsAtThePublisherCanBeRepeated(int code, string words)
    {
        PublisherStandIn.LoginCode = code;
        game.Until(() => game.Shown == "TitleView", "the title");
        game.Until(() => game.Host.World.FindAll<Toast>().Any(), "the publisher's words");
        Assert.Equal(words, game.Text("Toast"));
        game.Tap("startButton");
        Assert.Equal("TitleView", game.Shown);

        // Terms come before the first login.
        PublisherStandIn.LoginCode = VXCallbackListener.StatusCode_Success;
        game.Tap("startButton");
        game.Tap("startButton");
        game.Tap("_confirmBt");
        GetIn();
    }

    [Fact]
    public void ALateAnswerOfThePublisherDoesNotOfferASecondLogin()
    {
        ReachTitle();
        game.Play.Tap("startButton");
        game.Until(() =>
        {
            // It may come at any moment, also when the server has just let the player in.
            VXGameSdk.getUserInfo();
            Assert.NotEqual(true, game.Host.World.Find("startButton")?.Get<Button>()?.Usable);
            return game.Shown == "LoadingView";
        }, "the loading screen");
    }

    [Fact]
    public void ABarredPlayerReadsSoAndMayBeginAnew()
    {
        ReachTitle();
        game.Server.Trouble.AccountBarred = true;
        game.Tap("startButton");
        game.Until(() => game.Shown == "DialogView", "the barred dialog");
        Assert.Equal(StrHelper.ConvertStr("300240"), game.Text("_content"));
        game.Server.Trouble.AccountBarred = false;
        game.Tap("_confirmBt");
        game.Until(() => game.Shown == "TitleView", "the title");
        GetIn();
    }

    // Nothing that the game was about to do may lie over the words or wait for the answer.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsBarredWhilePlayingReadsSoAndMayBeginAnew(bool isLearning)
    {
        game.Enter();
        if (isLearning) TutorialService.Instance.LoadLocalTutorial(Json.Deserialize("""[{"command_type":"click","object":"nothing"}]""").collection);
        game.Server.Trouble.Refusal = (RpcStatusCode.FORBID_LOGIN, "");
        if (isLearning) RpcService.Instance.Call(Tarnesk.Commands.Deck.GetAll());
        else ViewService.Instance.ChangeView("MissionView");
        game.Until(() => game.Host.World.Find("_confirmBt") != null, "the words");
        game.Server.Trouble.Refusal = null;
        // As a battle does that goes on below.
        RpcService.Instance.Call(Tarnesk.Commands.Deck.GetAll());
        game.Host.Run(1);
        game.Host.Click("_confirmBt");
        game.Until(() => game.Shown == "TitleView", "the title");
    }
}
