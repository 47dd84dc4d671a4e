using static Tarnesk.GuestService;

namespace Tests.Boot;

[Collection("game")]
public sealed class GuestTests : IDisposable
{
    readonly Dictionary<string, string> answers = [];
    readonly Game game;
    readonly CannedServer server;

    public GuestTests()
    {
        foreach (var file in Directory.GetFiles(UserFolder.Path, "guest-*")) File.Delete(file);
        game = new();
        game.Enter();
        // This build has none, so the service is made anew.
        GuestService.Enabled = true;
        Engine.Instance.Object.Add<GuestService>();
        server = new(path => answers.GetValueOrDefault(path.Split('/')[^1]));
        ConfigService.Instance.General.ApiUri = server.Address + "/";
    }

    public void Dispose()
    {
        GuestService.Enabled = false;
        game.Dispose();
        server.Dispose();
    }

    static GuestService Guests => GuestService.Instance;

    void Wait(IEnumerator routine)
    {
        bool isDone = false;
        IEnumerator Steps() { yield return routine; isDone = true; }
        Engine.Instance.Run(Steps());
        game.Until(() => isDone, "the answer");
    }

    [Fact]
    public void AnAccountIsMadeKeptAndReadAgain()
    {
        Assert.False(Guests.Exists);
        Assert.EndsWith("/android/guest/create", Guests.GetUri("create"));
        answers["create"] = """{"result":"OK","body":{"guest_id":"g","login_token":"t","restore_code":"復元"}}""";
        Wait(Guests.Create(_ => { }));
        Guests.Load();
        Assert.Equal(("g", "t", "復元"), (Guests.GuestId, Guests.LoginToken, Guests.RestoreCode));
        var file = Directory.GetFiles(UserFolder.Path, "guest-*").Single();
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));

        File.WriteAllText(file, "something else");
        Guests.Load();
        Assert.Equal("", Guests.GuestId);
    }

    [Theory]
    [InlineData("""{"result":"NG","error_code":3}""", false, LinkageError.Used, "")]
    [InlineData("""{"result":"NG"}""", false, LinkageError.Exception, "")]
    [InlineData("""{"result":"OK","body":{"overwrite":"false"}}""", true, (LinkageError)0, "")]
    [InlineData("""{"result":"OK","body":{"overwrite":"True","guest_id":"g2","login_token":""}}""", true, (LinkageError)0, "")]
    [InlineData("""{"result":"OK","body":{"overwrite":"true","guest_id":"g2","login_token":"t2"}}""", true, (LinkageError)0, "g2")]
    public void ALinkTellsHowItEnded(string answer, bool isGood, LinkageError error, string guest)
    {
        answers["link"] = answer;
        ResponseLinkage? reply = null;
        Wait(Guests.Linkage("code", result => reply = result));
        Assert.Equal((isGood, error, guest), (reply!.Success, reply.ErrorCode, Guests.GuestId));
    }

    [Fact]
    public void ACodeLeadsToTheOtherAccount()
    {
        game.Open("GuestLinkageView");
        game.Tap("modelChangeInputButton");
        game.Until(() => game.Shown == "GuestLinkageInputView", "the field");
        Assert.False(game.Host.Find<Button>("confirmButton").Usable);
        var field = game.Host.Find<TextInput>("codeField");
        field.Value = "abc";
        answers["confirm_code"] = """{"result":"NG","error_code":2}""";
        game.Tap("confirmButton");
        Assert.Equal(StrHelper.ConvertStr("300867"), game.Text("errorMessage"));

        answers["confirm_code"] = """{"result":"OK","body":{"nickname":"雪"}}""";
        answers["link"] = """{"result":"OK","body":{"overwrite":"true","guest_id":"g2","login_token":"t2","restore_code":"r2","nickname":"雪"}}""";
        game.Tap("confirmButton");
        game.Until(() => game.Shown == "GuestLinkageConfirmView", "whose it is");
        game.Tap("agreeToggle");
        game.Tap("startButton");
        game.Until(() => game.Shown == "GuestRestoreView", "the code for later");
        Assert.Equal("r2", game.Text("restoreCodeText"));
    }

    [Fact]
    public void AGuestIsWarnedAndAskedAboutVoices()
    {
        Engine.Instance.Restart(false);
        game.Until(() => game.Shown == "WarningView", "the warning");
        game.Tap("background");
        game.Tap("silentButton");
        game.Until(() => game.Shown == "LoadingView", "the loading screen");
        Assert.Equal(0, (int)SaveDataService.Instance.GetValue(SaveDataKeys.VoiceVolume));
    }

    [Fact]
    public void AGuestGetsAnAccountBeforeTheTitle()
    {
        answers["create"] = """{"result":"OK","body":{"guest_id":"g","login_token":"t","restore_code":"r"}}""";
        ViewService.Instance.ChangeView("LoadingShortView");
        game.Until(() => game.Shown == "TitleView", "the title");
        Assert.Equal("g", Guests.GuestId);
    }
}
