namespace Tests;

[Collection("game")]
public sealed class PointEventTests
{
    const string Event = "17063001";

    /// <summary>Nothing has to be explained any more.</summary>
    static Game Visitor()
    {
        var game = new Game();
        game.Server.Change(me => me.Of<Server.Standings>().Of(Event).Visited = true);
        game.Enter();
        return game;
    }

    [Fact]
    public void AnEventTellsItsPointsAndItsPrizesFromTheNextOneOn()
    {
        using var game = Visitor();
        game.Open("Event17063001MainPageView");
        Assert.Equal(("0", "20"), (game.Text("totalQuantity"), game.Text("nextQuantity")));
        // The first tab is empty of wins after 200 points.
        game.Server.Change(me => (me.Of<Server.Standings>().Of(Event).Won, me.Of<Server.Standings>().Of(Event).Steps) = (220, 4));
        game.Tap("rewardButton");
        Assert.Equal("Event17063001PrizesTabPopup", game.Shown);
        Assert.Equal("220", game.Text("pointText"));
        Assert.Equal("300", game.Text("totalPointText"));
        game.Tap("closeButton");
        Assert.Equal(("220", "80"), (game.Text("totalQuantity"), game.Text("nextQuantity")));
        game.Tap("closeButton");
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void OnePageServesAllEventsWithoutOneOfTheirOwn()
    {
        using var game = new Game();
        game.Server.Change(me => (me.Of<Server.Standings>().Of("17071301").Visited, me.Of<Server.Standings>().Of("17071301").Won) = (true, 30));
        game.Enter();
        ViewService.Instance.AddModalView(new EventPointsView.Context { eventId = "17071301" });
        game.Until(() => game.Shown == "EventPointsView" && game.Text("totalQuantity") != "", "the page");
        Assert.Equal(("星合いの夜", "30"), (game.Play.Top!.Object.Find("Ribbon")!.GetBelow<Text>()!.Value, game.Text("totalQuantity")));
        game.Tap("rewardButton");
        Assert.Equal(("EventPointsPrizesView", "30"), (game.Shown, game.Text("pointText")));
        game.Tap("closeButton");
        Assert.DoesNotContain(game.Play.Top!.Object.GetAllBelow<Button>(), button => button.Object is { Name: "shopButton" or "rankingButton", ActiveInTree: true });
        game.Tap("closeButton");
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void ThatPageHasAShopAndARankingWhereTheServerHas()
    {
        using var game = Visitor();
        game.Server.Change(me => (me.Of<Server.Standings>().Of(Event).Left, me.Of<Server.Standings>().Of("17113001").Visited) = (150, true));
        void Open(string id)
        {
            ViewService.Instance.AddModalView(new EventPointsView.Context { eventId = id });
            game.Until(() => game.Shown == "EventPointsView" && game.Text("totalQuantity") != "", "the page");
        }
        Open(Event);
        game.Tap("shopButton");
        Assert.Equal(["道具", "家具"], game.Play.Top!.Object.GetAllBelow<Tab>().Select(tab => tab.Object.GetBelow<Text>()!.Value));
        game.Host.Click(game.Host.World.FindAll<ShopBuyItemField>().First(field => field.Good?.Price == 40).Object.Find("changeButton")!);
        game.Tap("changeButton");
        game.Tap("completionButton");
        game.TapOnTop("closeButton");
        Assert.Equal("110", game.Text("shopTotalQuantity"));
        game.TapOnTop("closeButton");

        Open("17113001");
        game.Tap("rankingButton");
        Assert.Equal((nameof(EventPointsRankingView), "紅葉扇"), (game.Shown, game.Text("pointWordText")));
    }

    [Fact]
    public void PointsThatAQuestBringsClimbTheLadderAndPayInTheShop()
    {
        using var game = Visitor();
        game.Server.Change(me => me.Of<Server.Standings>().Of(Event) is var mine && (mine.Won = mine.Left = 20) == 20 && (mine.Steps = 1) == 1);
        game.Play.Ask(Tarnesk.Commands.Quest.EventEnter(60500101, 0, false, 1, false));
        game.Play.Ask(Tarnesk.Commands.Quest.Battle());
        do game.Play.Ask(Tarnesk.Commands.Quest.StartRound());
        while (game.Play.Ask(Tarnesk.Commands.Quest.EndRound())["win"] == null);
        game.Play.Ask(Tarnesk.Commands.Quest.Next());
        ViewService.Instance.ChangeView(new QuestResultView.Context { resultInfo = game.Play.Ask(Tarnesk.Commands.Quest.Finish()) });
        game.Until(() => game.Shown == nameof(QuestResultView) && game.Play.IsIdle, "the result");
        Assert.Equal("20", game.Host.World.FindAll<QuestResultEventPoint>().First().Object.Find("quentityText")!.Get<Text>()!.Value);

        game.Open("Event17063001MainPageView");
        Assert.Equal(("40", "20", "40"), (game.Text("totalQuantity"), game.Text("nextQuantity"), game.Text("shopTotalQuantity")));
        game.Tap("shopButton");
        game.Host.Click(game.Host.World.FindAll<ShopBuyItemField>().First(field => field.Good?.Price == 40).Object.Find("changeButton")!);
        game.Tap("changeButton");
        game.Tap("completionButton");
        game.TapOnTop("closeButton");
        Assert.Equal(("40", "20", "0"), (game.Text("totalQuantity"), game.Text("nextQuantity"), game.Text("shopTotalQuantity")));
    }

    [Fact]
    public void APageThatHasTakenAnothersPlaceLeadsBack()
    {
        using var game = Visitor();
        ViewService.Instance.ChangeView("Event17063001MainPageView");
        game.Until(() => game.Shown == "Event17063001MainPageView", "the page");
        game.Tap("questButton");
        game.Until(() => game.Shown == "QuestView", "the quests");
        ViewService.Instance.BackView();
        game.Until(() => game.Shown == "Event17063001MainPageView", "the page again");
        game.Tap("closeButton");
        game.Until(() => game.Shown == "HomeView", "home");
    }

    [Fact]
    public void WhoHidesTheNameIsHiddenInTheRanking()
    {
        using var game = new Game();
        game.Enter();
        game.Open("Event17113001RankingPopup");
        var name = game.Text("charaNameText");
        game.Tap("checkAnonymousButton");
        Assert.Equal("名もなき旅人", game.Text("charaNameText"));
        game.Tap("checkAnonymousButton");
        Assert.Equal(name, game.Text("charaNameText"));
    }
}
