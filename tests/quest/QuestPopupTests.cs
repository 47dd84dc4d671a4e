namespace Tests;

[Collection("game")]
public class QuestPopupTests
{
    static Game Start()
    {
        var game = new Game();
        game.Enter();
        return game;
    }

    [Fact]
    public void AQuestLeftInTheMiddleGoesOnOrIsGivenUp()
    {
        using var game = Start();
        bool hasQuest = false;
        void Ask(RpcCommand command)
        {
            bool isDone = false;
            RpcService.Instance.Call(command, reply => { isDone = true; if (reply.IsPrimitive) hasQuest = (bool)reply; });
            game.Until(() => isDone, "the reply");
        }
        Ask(Tarnesk.Commands.Quest.MainEnter(10010101, 0, false, 0, 0, 0, false));
        int closed = 0;
        // Some servers say nothing of what they have done.
        game.Server.Trouble.Bodies["Quest.give_up"] = "null";
        ViewService.Instance.AddModalView(new NotClearInformationPopUp.Context { onCloseEvent = () => closed++ });
        game.Until(() => game.Shown == "NotClearInformationPopUp" && game.Play.IsIdle, "the question");
        // What is being given up cannot be resumed.
        game.Host.Click("stopButton");
        game.Host.Click("replayButton");
        game.Play.Rest(0.5);
        Assert.Equal((1, "HomeView"), (closed, game.Shown));
        Ask(Tarnesk.Commands.Quest.HasQuest());
        Assert.False(hasQuest);

        Ask(Tarnesk.Commands.Quest.MainEnter(10010101, 0, false, 0, 0, 0, false));
        ViewService.Instance.AddModalView(new NotClearInformationPopUp.Context());
        game.Tap("replayButton");
        game.Until(() => game.Shown == "Talk3View", "the story");
    }

    [Fact]
    public void JewelsComeBackForWhatTheServerAsks()
    {
        using var game = Start();
        game.Server.Change(me => { (me.Purse.Stones, me.Purse.StonesAt, me.Purse.Magic) = (5, Server.Clock.Now, 12); return 0; });
        Tarnesk.Models.QuestJewel? jewels = null;
        ViewService.Instance.AddView(new BuyRubyPopUp.Context { onDecisionEvent = data => jewels = data });
        game.Until(() => game.Shown == "BuyRubyPopUp" && game.Play.IsIdle, "the prices");
        Assert.Equal(("10", "2"), (game.Text("oneNeedMagicText"), game.Text("oneAfterHaveMagicText")));
        Assert.False(game.Host.Find<Button>("fullDecisionButton").Usable);
        game.Tap("oneDecisionButton");
        Assert.Equal(6, jewels!.jewels.Count);
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void AfterADefeatThePlayerMayAskForSilence()
    {
        using var game = Start();
        ViewService.Instance.AddModalView(new QuestFailedPopup.Context());
        game.Until(() => game.Shown == "QuestFailedPopup" && game.Play.IsIdle, "the pop-up");
        // The home screen below has buttons of the same names.
        var popup = game.Play.Top!.Object;
        game.Host.Click(popup.Find("toggle")!);
        game.Host.Click(popup.Find("questButton")!);
        game.Until(() => game.Shown == "QuestView", "the map");
        Assert.True((bool)SaveDataService.Instance.GetValue(SaveDataKeys.QuestFailedPopupSkip));
    }
}
