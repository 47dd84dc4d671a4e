using Server;

namespace Tests;

[Collection("game")]
public class BoardTests
{
    static List<MissionPanel> Panels(Game game) => [.. game.Host.World.FindAll<MissionPanel>().Where(panel => panel.Mission != null)];

    /// <summary>Closes what is handed over until the board has nothing more to say.</summary>
    static List<string> Take(Game game)
    {
        List<string> seen = [];
        for (int quiet = 0; quiet < 5; quiet++)
        {
            game.Play.Rest(1);
            if (game.Play.Top!.Object.GetBelow<MissionPanel>() != null) continue;
            seen.Add(game.Shown);
            game.TapOnTop("closeButton");
            quiet = 0;
        }
        return seen;
    }

    static void Do(Game game, int need) => game.Server.Change(me =>
    {
        foreach (var row in me.World.Tables.Rows<BoardMission>("boards").Where(row => row.What != null)) me.Of<Tally>().Counts[row.What] = need;
        me.Profile.Exp = Server.Growth.Start(40);
        while (me.Roster.Heroes.Count < 30) me.Give(10612001);
        return 0;
    });

    [Fact]
    public void TheBeginnersBoardIsFollowedToItsEndAndCanBeLeftAtAnyTime()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => { me.Count("gifts"); me.Count("growth"); return 0; });
        long money = UserService.Instance.resource.money;
        ViewService.Instance.ChangeView("HomeView");
        game.Tap("beginnerButton", 0);
        game.Until(() => game.Shown == "BeginnerMainPageView", "the board");
        // Left before anything was handed over, but it is there.
        game.TapOnTop("closeButton", 0);
        game.Until(() => game.Shown == "HomeView", "home");
        Assert.Equal(money + 1000, UserService.Instance.resource.money);

        game.Tap("beginnerButton", 1);
        Assert.Empty(Take(game));
        Assert.True(Panels(game).Count(panel => panel.Mission.received) >= 2);
        // A way that ends above the board leads back to it.
        game.Host.Click(Panels(game)[7].Object.Find("moveButton")!);
        game.Until(() => game.Shown == "MissionView", "the missions");
        game.Server.Change(me => { me.Count("missions", 3); return 0; });
        game.TapOnTop("closeButton", 0);
        Assert.Equal(["BeginnerPrizeReceivingView"], Take(game));

        Assert.Null(game.Host.World.Find("storyLink"));
        Do(game, 1000);
        game.Server.Change(me => me.Of<Tally>().Counts["quests"] = 39);
        ViewService.Instance.ChangeView("BeginnerMainPageView");
        game.Until(() => game.Shown == "BeginnerMainPageView" && game.Play.IsIdle, "the board");
        Take(game);
        Assert.Equal(8, Panels(game).Count(panel => panel.Mission.completed));
        game.Server.Change(me => me.Of<Tally>().Counts["quests"] = 40);
        ViewService.Instance.ChangeView("BeginnerMainPageView");
        game.Until(() => game.Shown == "BeginnerMainPageView" && game.Play.IsIdle, "the last sheet");
        game.Until(() => game.Shown == "BeginnerPrizeReceivingView", "the last mission's prize");
        game.TapOnTop("closeButton", 0);
        // The applause waits for the gifts.
        game.Until(() => game.Shown == "WelcomeAllCompleteView" || game.Host.World.Find("fullFrame") != null, "the gifts for all sheets");
        Assert.Null(game.Host.World.Find("fullFrame"));
        Assert.Equal(["WelcomeAllCompleteView", "WelcomeAllCompleteView"], Take(game));
        game.TapOnTop("closeButton", 1);
        Assert.Equal("HomeView", game.Shown);
        Assert.Null(game.Host.World.Find("beginnerButton"));
        // What the board tells of is open for good.
        game.Open("Event16111701MainPageView");
        game.Tap("storyLink", 1);
        game.Until(() => game.Shown == "QuestView" && game.Host.World.FindAll<StageButton>().Any(stage => stage.Object.GetBelow<Button>() is { Usable: true }), "the story");
    }

    [Fact]
    public void OnTheBoardOfAnEventAnySheetIsChosenAndCountsFromMonday()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 6);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Enter();
        Do(game, 1000);
        game.Server.Clock.Day = new(2027, 1, 12);
        game.Server.Change(me => { me.Count("draws", 11); return 0; });
        game.Open("Event17020801PanelMissionView");
        Assert.Equal(["Event17020801PrizeReceivingView"], Take(game));
        game.Tap("Three", 0);
        game.Until(() => Panels(game).Any(panel => panel.Mission.threshold == 25), "the third sheet");
        Assert.Equal(["Event17020801PrizeReceivingView"], Take(game));
        game.Tap("One", 1);
        Assert.Single(Panels(game), panel => panel.Mission.received);
        Do(game, 3000);
        game.Tap("Two", 0);
        Assert.Equal([.. Enumerable.Repeat("Event17020801PrizeReceivingView", 9), "Event17020801CompletePrizeReceivingView"], Take(game));
        // A full sheet opens quests, to which its prize leads.
        ViewService.Instance.AddModalView("Event17020801CompletePrizeReceivingView");
        game.Tap("questButton");
        game.TapAt<FestivalPartButton>(part => part.GetPartId() == "29");
        game.TapAt<FestivalChapterButton>(_ => true);
        Assert.True(game.Host.Find<Button>("unitButton").Usable);
    }

    [Fact]
    public void EveryFourthGoalBringsAPrizeThatIsTakenOnce()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Enter();
        game.Server.Clock.Advance(TimeSpan.FromDays(7 * 7));
        game.Server.Change(me => { me.Count("quests", 15); me.Count("battles", 40); me.Bag.Items[16010002] = Item.Most; return 0; });
        game.Open("Event16072701MainPageView");
        Button Take(int rank) => game.Host.World.FindAll<Event16072701PrizeIcon>().ElementAt(rank).Object.Find("recieveButton")!.Get<Button>()!;
        Assert.Equal((12, true, false), (game.Host.World.FindAll<Event16072701GoalSet>().Count(), Take(0).Usable, Take(1).Usable));
        foreach (bool hasRoom in new[] { false, true })
        {
            if (hasRoom) game.Server.Change(me => me.Bag.Items[16010002] = 0);
            game.Host.Click(Take(0).Object);
            game.Until(() => game.Shown == "Event16072701PrizeView", "the prize");
            game.Play.Rest(0.5);
            game.TapOnTop("closeButton", 1);
            Assert.Equal(!hasRoom, Take(0).Object.ActiveInTree);
        }
        Assert.Equal(3, game.Server.Change(me => me.Bag.Count(16010002)));
    }

    [Fact]
    public void EachPopUpOpensByItsNameAlone()
    {
        using var game = new Game();
        game.Enter();
        foreach (var screen in new[]
                 {
                     "Mission2View", "MissionPrizeView", "MissionAllConfirmView", "MissionReceivingAllView", "MissionUnreceivingAllView", "BeginnerPrizeReceivingView", "BeginnerDescriptionView",
                     "WelcomePrizeReceivingView", "WelcomeAllCompleteView", "WelcomeDescriptionView", "PanelMissionPrizeReceivingView", "PanelMissionStoryReceivingView", "Event16111701PrizeReceivingView",
                     "Event16111701AllCompleteView", "Event17020801PrizeReceivingView", "Event17020801CompletePrizeReceivingView", "Event16072701PrizeView", "LoginBonusGetPopUp", "LoginVoteCompleteBasePopup",
                 })
        {
            ViewService.Instance.AddModalView(screen);
            game.Until(() => game.Shown == screen && game.Play.IsIdle, screen);
            game.Play.Top!.RemoveSelf();
        }
    }
}
