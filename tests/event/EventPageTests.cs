using Server;

namespace Tests;

[Collection("game")]
public sealed class EventPageTests
{
    /// <summary>Stands at home on a day on which the event is on.</summary>
    static Game During(string eventId, Action<Player>? prepare = null)
    {
        var game = new Game();
        while (!game.Server.Change(me => me.Calendar.IsOn(eventId))) game.Server.Clock.Day = game.Server.Clock.Day.AddDays(1);
        // The first one of two events is celebrated at home.
        game.Server.Clock.Day = game.Server.Clock.Day.AddDays(1);
        game.Server.Change(me => { prepare?.Invoke(me); return true; });
        game.Enter();
        return game;
    }

    [Fact]
    public void OneOfSeveralHeroesStays()
    {
        using var game = During("17072001");
        int before = game.Server.Change(me => me.Roster.Heroes.Count);
        game.Open("Event17072001MainPageView");
        game.TapAt<Event17072001CardButton>(_ => true);
        game.Tap("rightButton");
        var name = game.Text("nameText");
        game.Tap("okButton");
        game.Server.Trouble.Next("_c=Event17072001.confirm", Fault.Cut, 4);
        game.Tap("okButton");
        game.Until(() => game.Shown == nameof(Event17072001EffectView) && game.Host.World.FindAll<Button>().Any(button => button.Object.Name == "closeButton" && button.Usable), "the hero's first words");
        game.Tap("closeButton");
        if (game.Shown == nameof(Event17072001EffectView)) game.Tap("closeButton");
        game.Until(() => game.Shown == nameof(Event17072001ConfirmPopup), "the confirmation");
        Assert.Contains(name, game.Text("messageText"));
        game.Tap("okButton");
        game.Until(() => game.Shown == "HomeView", "home");
        Assert.Equal(before + 1, game.Server.Change(me => me.Roster.Heroes.Count));

        game.Open("Event17072001MainPageView");
        game.TapAt<Event17072001CardButton>(_ => true);
        Assert.False(game.Host.Find("okButton").Get<Button>()!.Usable);
    }

    [Theory]
    [InlineData("17072702")]
    [InlineData("18040201")]
    public void EachDayHasOneVote(string eventId)
    {
        using var game = During(eventId, me => me.Of<Standings>().Of(eventId).Visited = true);
        int sweets = game.Server.Change(me => me.Bag.Count(16010001));
        game.Open($"Event{eventId}MainPageView");
        game.TapAt<EventVoteCard>(_ => true);
        game.Tap("okButton");
        Assert.Contains("金平糖", game.Text("nameText"));
        game.Tap("closeButton");
        Assert.Equal(sweets + 1, game.Server.Change(me => me.Bag.Count(16010001)));
        Assert.All(game.Host.World.FindAll<EventVoteCard>(), card => Assert.False(card.Object.GetBelow<Button>()!.Usable));
        game.Tap("closeButton");
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void FiveBattlesOpenTheWayToTheMightyOne()
    {
        using var game = During("18032203", me => (me.Of<Standings>().Of("18032203").Visited, me.Of<Standings>().Of("18032203").Wins) = (true, 5));
        ViewService.Instance.AddModalView(new EventAdventView.Context { eventId = "18032203" });
        game.Until(() => game.Shown == nameof(EventAdventView) && game.Play.IsIdle, "the page");
        game.Tap("questOpenButton");
        game.Tap("okButton");
        game.Until(() => game.Shown == "QuestView", "the quests");
        Assert.True(game.Server.Change(me => me.Of<Standings>().Of("18032203").IsOpen));
    }

    [Fact]
    public void StonesOfTheMightyBuyGoodsAndOldOnesBuyOthers()
    {
        using var game = During("18032203", me => (me.Of<Standings>().Of("18032203").Visited, me.Of<Standings>().Of("18032203").Left, me.Of<Standings>().Of("18032201").Left) = (true, 250, 60));
        ViewService.Instance.AddModalView(new EventAdventView.Context { eventId = "18032203" });
        game.Until(() => game.Shown == nameof(EventAdventView) && game.Play.IsIdle, "the page");
        game.TapOnTop("shopButton");
        game.Until(() => game.Shown == nameof(EventAdventShopView) && game.Play.IsIdle, "the shop");
        Assert.Equal(["250", "60"], game.Play.Top!.Object.GetAllBelow<EventBalance>().Where(balance => balance.Object.Active).Select(balance => balance.Object.Find("text")!.Get<Text>()!.Value));
        game.TapOnTop("closeButton");
        game.Until(() => game.Shown == nameof(EventAdventView), "the page again");
    }

    [Fact]
    public void TheDaysBeforeAnEventAreCounted()
    {
        using var game = new Game();
        // The last day before the event's week.
        while (game.Server.Clock.Day.DayOfWeek != DayOfWeek.Sunday || game.Server.Change(me => me.Calendar.Week + 1 != me.Calendar.Find("17072701")!.Week))
            game.Server.Clock.Day = game.Server.Clock.Day.AddDays(1);
        game.Enter();
        game.Until(() => game.Shown == nameof(Event17072701CountDownPopup) && game.Play.IsIdle, "the count-down");
        Assert.Equal("1", game.Text("dayText"));
        game.Tap("screenButton");
        game.Until(() => game.Shown == "HomeView", "home");
        game.Open("MissionView");
        game.Play.Until(() => UserService.Instance.status.eventEffectType == 0, "the server to know");
    }

    [Fact]
    public void AFullSheetBringsAHeroAndTheNextOne()
    {
        using var game = During("18022801", me =>
        {
            me.Of<Standings>().Of("18022801").Visited = true;
            foreach (var row in me.World.Tables.Rows<BoardMission>("boards").Where(row => row.Board == "18022801" && row is { Sheet: 1, Place: > 0 })) me.Count(row.What, row.Need);
        });
        game.Open("Event18022801MainPageView");
        game.TapOnTop("panelMission1Button");
        for (int i = 0; i < 60 && game.Shown != nameof(DailyTalkView); i++)
            if (game.Shown == nameof(PanelMissionPrizeReceivingView)) game.TapOnTop("closeButton"); else game.Play.Rest(1);
        Assert.Equal(nameof(DailyTalkView), game.Shown);
        for (int i = 0; i < 20 && game.Shown == nameof(DailyTalkView); i++) game.TapOnTop("nextButton", 1);
        game.Play.Rest(2);
        Assert.Equal("3 / 10", game.Host.World.FindAll<MissionPanel>().First(panel => panel.Mission != null).Object.Find("progress")!.Get<Text>()!.Value);
        Assert.Contains(10312002, game.Server.Change(me => me.Roster.Heroes.Select(hero => hero.Id).ToList()));
        game.TapOnTop("closeButton");
        Assert.Equal("Event18022801MainPageView", game.Shown);
    }

    [Fact]
    public void TheGateOpensForAnHour()
    {
        using var game = During("17113001", me => (me.Of<Standings>().Of("17113001").Visited, me.Of<Standings>().Of("17113001").Wins) = (true, 8));
        game.Open("Event17113001MainPageView");
        game.TapOnTop("questReleaseButton");
        // No answer comes, but it is open.
        game.Server.Trouble.Next("open_quest", Fault.Cut, 4);
        game.TapOnTop("okButton", 1);
        Assert.StartsWith("00:5", game.Text("questRestTimeText"));
        game.TapOnTop("closeButton");
        // It closes while the player looks.
        game.Server.Change(me => me.Of<Standings>().Of("17113001").OpenUntil = ReadyAt.In(60));
        game.Open("Event17113001MainPageView");
        game.Until(() => game.Shown == nameof(Event17113001TimeLimitPopup), "the end");
        // Time runs faster here than on the server.
        game.Server.Clock.Advance(TimeSpan.FromMinutes(1));
        game.TapOnTop("okButton", 1);
        Assert.Equal("門まで、あと8勝", game.Text("questStatusText"));
    }

    [Fact]
    public void TheFestivalOfLiesEndsWithAFilm()
    {
        using var game = During("18040201");
        ViewService.Instance.ChangeView(new DemoAprilfoolBattleView.Context());
        for (int i = 0; i < 120 && game.Shown != nameof(Event18040101CheckMoviePopup); i++)
        {
            game.Play.Rest(0.5);
            if (game.Shown == nameof(Talk3View)) game.Host.Click(new Vector2(0, -100));
        }
        Assert.Equal(nameof(Event18040101CheckMoviePopup), game.Shown);
        game.TapOnTop("okButton", 1);
        game.Until(() => game.Shown == nameof(Event18040101MovieView), "the film");
        game.Until(() => game.Shown == "QuestView", "the quests");
    }
}
