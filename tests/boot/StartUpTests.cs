using Desktop;
using Server;
using Tarnesk.Sdk;
using Commands = Tarnesk.Commands;

namespace Tests.Boot;

[Collection("game")]
public sealed class StartUpTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    Machine Machine => game.Host.World.Machine;

    void GetIn()
    {
        game.Host.World.Preferences.Set(LoginService.AgreementKey, "true");
        game.Until(() => game.Shown == "TitleView", "the title");
        game.Tap("startButton");
        game.Until(() => game.Shown == "LoadingView", "the loading screen");
        game.Tap("coverButton");
        game.Until(() => game.Shown == "HomeView", "the home screen");
    }

    // A tap on the error screen leads back to the title.
    void BeginAnewAfter(string error)
    {
        Assert.Contains(error, Assert.Throws<InvalidOperationException>(() => game.Until(() => false, "more")).Message);
        game.Host.Click("textUI");
        GetIn();
    }

    [Fact]
    public void TapsWhileTheGameStartsDoNoHarm()
    {
        game.Until(() =>
        {
            var pointer = game.Host.World.Pointer;
            if (pointer.IsDown) pointer.Release(new(450, 250)); else pointer.Press(new(450, 250));
            return game.Shown == "TitleView";
        }, "the title");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ANewerVersionIsOfferedOrForced(int kind)
    {
        game.Server.Trouble.Update = kind;
        game.Until(() => game.Shown == "VersionUpView", "the notice");
        game.Tap("_clickArea");
        Assert.EndsWith("/update", Machine.Opened.Single());
        Assert.Equal(kind == 1, game.Host.World.Find("_closeBt") != null);
        if (kind == 2) return;
        game.Tap("_closeBt");
        game.Until(() => game.Shown == "TitleView", "the title");
    }

    [Fact]
    public void DuringAMaintenanceTheGameIsClosedAndEndsAtATap()
    {
        game.Server.Trouble.Maintenance = "12月24日 12:00";
        game.Until(() => game.Shown == "MaintenanceView", "the notice");
        game.Play.Rest(0.5);
        Assert.EndsWith("12月24日 12:00", game.Text("schedule"));
        game.Host.Click("frame");
        Assert.True(Machine.IsQuitting);
    }

    [Fact]
    public void AMaintenanceThatIsOverLeadsBackToTheTitle()
    {
        game.Until(() => game.Shown == "TitleView", "the title");
        // As after a call that the server has refused.
        ViewService.Instance.ChangeView("MaintenanceView");
        game.Until(() => game.Shown == "MaintenanceEndView", "the end");
        game.Until(() => game.Shown == "TitleView", "the title");
    }

    [Fact]
    public void TheTitleFetchesEverythingAnewWhenThePlayerWantsIt()
    {
        var kept = DownloadCache.Default = new(Path.Combine(UserData.Folder, "downloads"));
        kept.Store("damaged", 1, [1]);
        game.Tap("cacheClearButton");
        game.Tap("cancelButton");
        Assert.False(kept.Has("damaged", 1));
        GetIn();
    }

    // A second game on one folder, or a damaged one: both are told, and the game begins when the player has seen to it.
    [Fact]
    public void WhatIsWrongWithTheSavedGameIsToldOnTheScreen()
    {
        using var host = new HeadlessHost();
        Session? second = null;
        SaveNotice.Begin(host.World, new() { DataFolder = game.Folder }, begun => second = begun);
        Assert.Contains("もう動いています", host.Find<Text>("MessageText").Value);
        game.Play.Dispose();
        File.WriteAllText(Path.Combine(game.Folder, "server", "player.json"), "{");
        host.Click("ConfirmButton");
        host.Step();
        Assert.Contains("player.json.damaged", host.Find<Text>("MessageText").Value);
        host.Click("ConfirmButton");
        Assert.NotNull(second);
        second.Dispose();
    }

    [Fact]
    public void WithoutAConnectionTheGameSaysSoAndTriesAgain()
    {
        game.Server.Trouble.Next("networkConfig", Fault.Dead);
        BeginAnewAfter("A01002");
    }

    [Fact]
    public void TransfersShareOneDropOfPicturesWhichAnErrorEnds()
    {
        var clock = game.Host.World.Clock;
        game.Until(() => game.Shown == "TitleView", "the title");
        Assert.Equal(45, clock.FrameRate);
        var engine = Engine.Instance;
        engine.PushCountTransferFPS();
        engine.PushCountTransferFPS();
        engine.PopCountTransferFPS();
        Assert.Equal(5, clock.FrameRate);
        engine.PopCountTransferFPS();
        Assert.Equal(45, clock.FrameRate);
        engine.PushCountTransferFPS();
        ErrorService.Instance.ShowError(ErrorCode.Default);
        game.Host.Step(10);
        Assert.Equal(45, clock.FrameRate);
    }

    [Fact]
    public void ALostConnectionEndsTheRunAndATapBeginsANewOne()
    {
        GetIn();
        game.Server.Trouble.Next("_c=Deck.get_all", Fault.Dead, 4);
        RpcService.Instance.Call(Commands.Deck.GetAll(), _ => { });
        BeginAnewAfter("E010010");
        Assert.False(Engine.IsFirst);
    }

    [Fact]
    public void WhoLogsOutAtThePublisherLogsInAgain()
    {
        game.Until(() => game.Host.World.Find("startButton")?.Get<Button>() is { Usable: true } && game.Play.IsIdle, "the start button");
        VXGameSdk.logout();
        game.Until(() => Engine.LsInstance.GetLoginData == null, "the logout");
        GetIn();
    }

    [Fact]
    public void ASecondStartGoesOnWhereTheFirstEnded()
    {
        GetIn();
        bool isDone = false;
        RpcService.Instance.Call(Commands.User.SetGuestName("二度目"), _ => isDone = true);
        game.Until(() => isDone, "a new name");
        game.StartAgain();
        GetIn();
        Assert.Equal("二度目", UserService.Instance.status.nickName);
    }
}
