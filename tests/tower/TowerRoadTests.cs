using Tarnesk;
using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class TowerRoadTests
{
    static void Go(Game game, ViewContext context)
    {
        ViewService.Instance.ChangeView(context);
        // What has happened meanwhile may be told above it at once.
        game.Until(() => game.Play.IsIdle && game.Play.Screens.Any(view => view.GetType().Name == context.GetViewName()), context.GetViewName());
        game.Play.Rest(0.5);
    }

    // Screens below and the header have buttons of the same names.
    static void Tap(Game game, string name, double restSeconds = 0.5)
    {
        Button? button = null;
        game.Until(() => game.Play.IsIdle && (button = game.Play.Top!.Object.GetAllBelow<Button>().FirstOrDefault(one => (one.Object.Name == name || one.Object.Parent?.Name == name) && one.TakesClicks)) != null, name);
        game.Host.Click(button!.Object);
        game.Play.Rest(restSeconds);
    }

    /// <summary>From the first look at the tower to a deck of five.</summary>
    static void SetOut(Game game)
    {
        Go(game, new BattleTowerView.Context());
        game.Until(() => game.Shown == "BattleTowerDescriptionPopUp", "the description");
        Tap(game, "closeButton");
        Tap(game, "okButton");
        game.Until(() => game.Host.World.Find("animationObject") == null, "the end of the first look");
        Tap(game, "startButton");
        Tap(game, "autoButton", 1);
        Tap(game, "okButton", 1);
        Assert.Equal("BattleTowerCheckSelectCardView", game.Shown);
        Tap(game, "Send", 1);
        Assert.Equal("BattleTowerFormationView", game.Shown);
        for (int slot = 0; slot < 5; slot++)
        {
            game.TapAt<BattleTowerFormationCard>(card => card.cardInfo != null && !card.IsGrayOut);
            game.TapAt<FormationDeckCard>(place => place.Slot == slot);
        }
    }

    [Fact]
    public void WhoChoosesACrewFightsFloorAfterFloor()
    {
        using var game = new Game();
        game.Enter();
        SetOut(game);
        // The sixth place stays empty.
        game.TapAt<FormationDeckCard>(place => place.Slot == 5);
        game.TapAt<BattleTowerFormationCard>(card => card.cardInfo != null && !card.IsGrayOut);
        Assert.Equal(5, new BattleTowerDeck(game.Play.Ask(Tarnesk.Commands.BattleTower.GetDeck()).dictionary).cards.Count);

        game.Server.Trouble.Next("_c=BattleTower.enter", Server.Fault.Cut, 4);
        Tap(game, "startButton", 1);
        Assert.Equal("BattleTowerFormationView", game.Shown);
        // The request for the prizes is lost on its way.
        game.Server.Trouble.Next("_c=BattleTower.finish", Server.Fault.Dead, 4);
        Tap(game, "startButton", 1);
        Assert.Equal("BattleTowerBattleView", game.Shown);
        game.Until(() => game.Shown == "NotClearBattleTowerPopUp" && game.Play.IsIdle, "the question at home");
        Tap(game, "replayButton", 1);
        game.Until(() => game.Shown == "BattleTowerResultView" && game.Play.IsIdle, "the end of the first floor");
        Assert.Equal("第1層 突破", game.Text("floorText"));
        // Nobody taps, and the next floor begins.
        game.Until(() => game.Shown == "BattleTowerBattleView", "the second floor");
        game.Until(() => game.Shown == "BattleTowerResultView" && game.Play.IsIdle, "the end of the second floor");
        Tap(game, "topButton", 1);
        Assert.Equal(("BattleTowerView", "第3層に挑む", "4"), (game.Shown, game.Text("startButton"), game.Text("pointText")));
    }

    static void Climb(Game game, Action<Server.Climb> change) => game.Server.Change(me => { change(me.Of<Server.Climb>()); return 0; });

    /// <summary>A crew of five in a deck, without a tap.</summary>
    static void Prepare(Game game, Action<Server.Climb>? change = null)
    {
        var heroes = CacheDataService.Instance.CardList.Take(5).Select(card => card.cardSeqId).ToArray();
        game.Play.Ask(Tarnesk.Commands.BattleTower.GetInformation());
        game.Play.Ask(Tarnesk.Commands.BattleTower.SetCrew(heroes));
        foreach (var (slot, hero) in heroes.Index()) game.Play.Ask(Tarnesk.Commands.BattleTower.SetSlot(slot, hero));
        if (change != null) Climb(game, change);
    }

    [Theory]
    [InlineData(false, "BattleTowerBattleView"), InlineData(true, "BattleTowerResultView")]
    public void AFloorThatWasLeftIsTakenUpAgain(bool isWon, string then)
    {
        using var game = new Game();
        game.Enter();
        Prepare(game);
        game.Play.Ask(Tarnesk.Commands.BattleTower.Enter(1));
        do game.Play.Ask(Tarnesk.Commands.BattleTower.StartRound());
        while (game.Play.Ask(Tarnesk.Commands.BattleTower.EndRound()).dictionary.GetObject("win") == null && isWon);
        game.StartAgain();
        game.Enter();
        game.Until(() => game.Shown == "NotClearBattleTowerPopUp", "the question");
        game.Server.Trouble.Next("_c=BattleTower.restore", Server.Fault.Cut, 4);
        Tap(game, "replayButton", 1);
        Tap(game, "replayButton");
        game.Until(() => game.Shown == then, then);
        game.Until(() => game.Shown == "BattleTowerResultView" && game.Play.IsIdle, "the result");
        Assert.Equal("第1層 突破", game.Text("floorText"));
    }

    [Fact]
    public void WhoLosesEverybodyIsToldHowToGrowAndClimbsAgainInTheMorning()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 6);
        game.Enter();
        Prepare(game, climb => { climb.Floor = 90; foreach (long seq in climb.Crew.Keys) climb.Crew[seq] = 1; });
        Go(game, new BattleTowerFormationView.Context { battleTowerId = 90, deckBackgroundId = 3 });
        Tap(game, "startButton");
        game.Until(() => game.Shown == "BattleTowerBattleFailedView", "the defeat");
        Tap(game, "closeButton", 1);
        Tap(game, "startButton", 1);
        Assert.Equal("BattleTowerFormationView", game.Shown);
        Assert.Equal("派遣隊がみんな倒れました。翌朝には傷が癒えます。", game.Text("alert"));
        Assert.DoesNotContain(game.Host.World.FindAll<BattleTowerFormationCard>(), card => card.cardInfo != null && !card.IsGrayOut);
        // They can still change their places.
        game.TapAt<FormationDeckCard>(place => place.Slot == 0);
        game.TapAt<FormationDeckCard>(place => place.Slot == 5);
        Assert.Equal(("BattleTowerFormationView", true), (game.Shown, game.Server.Change(me => me.Of<Server.Climb>().Deck.Slots is [0, .., > 0])));

        game.Server.Clock.Day = new(2027, 1, 7);
        Go(game, new BattleTowerView.Context());
        game.Until(() => game.Shown == "BattleTowerDailyResetPopUp", "the morning");
        Tap(game, "okButton");
        Tap(game, "startButton", 1);
        // Those of yesterday are chosen already.
        Assert.Equal(("BattleTowerSelectCardView", "5/20"), (game.Shown, game.Text("crewCountText")));
    }

    [Fact]
    public void InTheMorningTheCrewIsFreeAlsoForWhoDoesNotLookAtTheTower()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 6);
        game.Enter();
        game.Play.Ask(Tarnesk.Commands.BattleTower.GetInformation());
        game.Play.Ask(Tarnesk.Commands.BattleTower.SetCrew([.. CacheDataService.Instance.CardList.Select(card => card.cardSeqId)]));
        int Climbers()
        {
            Go(game, new HomeView.Context());
            game.Open("AllUnitView");
            return CacheDataService.Instance.CardList.Count(card => card.location == Card.Constants.LocationTypeBattleTower);
        }
        Assert.NotEqual(0, Climbers());
        game.Server.Clock.Day = new(2027, 1, 7);
        Assert.Equal(0, Climbers());
    }

    [Fact]
    public void ABattleOverMidnightOnSundayEndsWellAndTheNextFloorIsAnotherWeeks()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 10);
        game.Enter();
        Prepare(game);
        Go(game, new BattleTowerFormationView.Context { battleTowerId = 1, deckBackgroundId = 1 });
        Tap(game, "startButton");
        game.Until(() => game.Shown == "BattleTowerBattleView", "the battle");
        game.Server.Clock.Day = new(2027, 1, 11);
        game.Until(() => game.Shown == "BattleTowerResultView" && game.Play.IsIdle, "the result");
        Tap(game, "nextButton", 1);
        Assert.Equal("BattleTowerTimeOverUpdateView", game.Shown);
        Tap(game, "okButton", 1);
        game.Until(() => game.Shown == "BattleTowerWeeklyResetPopUp", "the new week");
        Assert.Equal("第1層", game.Text("floorText"));
        Tap(game, "closeButton", 1);
        Assert.Equal("第1層に挑む", game.Text("startButton"));
    }

    [Fact]
    public void ANewWeekIsToldOfWhereverTheDeckIsChanged()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 10);
        game.Enter();
        Prepare(game);
        Go(game, new BattleTowerFormationView.Context { battleTowerId = 1, deckBackgroundId = 1 });
        Tap(game, "deckDetailButton", 1);
        game.TapAt<Tab>(tab => tab.Object.Name.StartsWith("Leader"));
        game.Server.Clock.Day = new(2027, 1, 11);
        game.TapAt<BattleTowerDeckCard>(card => !card.cardInfo.leader, 1);
        Assert.Equal("BattleTowerTimeOverUpdateView", game.Shown);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void KnownFloorsArePassedOverAndAmuletsBuySomething(bool isAnswerLost)
    {
        using var game = new Game();
        game.Enter();
        Prepare(game, climb => climb.Record = 17);
        Go(game, new BattleTowerFormationView.Context { battleTowerId = 1, deckBackgroundId = 1 });
        game.Tap("skipBattleToggle");
        Tap(game, "startButton", 1);
        Tap(game, "okButton", 1);
        game.Until(() => game.Shown == "BattleTowerSkipPrizePopup", "what the way has brought");
        Tap(game, "closeButton", 1);
        Assert.Equal("第12層 突破", game.Text("floorText"));
        Tap(game, "topButton", 1);
        Assert.Equal(("第13層に挑む", "32"), (game.Text("startButton"), game.Text("pointText")));

        Tap(game, "shopButton", 1);
        game.TapAt<Tab>(tab => tab.Object.Name.StartsWith("Item"));
        // First in the shop, then in its question.
        Tap(game, "changeButton", 1);
        if (isAnswerLost) game.Server.Trouble.Next("_c=BattleTower.buy", Server.Fault.Cut, 4);
        Tap(game, "changeButton", 1);
        if (!isAnswerLost) Tap(game, "completionButton", 1);
        Assert.Equal("26", game.Text("eventCoinText"));
        Tap(game, "closeButton", 1);
        Assert.Equal("26", game.Text("pointText"));
    }

    [Fact]
    public void AtTheTopNothingIsLeftToFight()
    {
        using var game = new Game();
        game.Enter();
        Prepare(game, climb => climb.Floor = Server.Tower.Top + 1);
        Go(game, new BattleTowerView.Context());
        Assert.Equal((false, "第100層"), (game.Host.Find("startButton").Get<Button>()!.Usable, game.Text("enemyWindow")));
    }

    [Fact]
    public void WhoTurnsNamelessBeforeTheFirstFloorIsSoInTheListUntilTheNameIsShown()
    {
        using var game = new Game();
        game.Enter();
        Prepare(game);
        Go(game, new BattleTowerView.Context());
        Tap(game, "rankingButton", 1);
        game.TapAt<CheckAnonymousButton>(_ => true, 1);
        Tap(game, "closeButton");
        Climb(game, climb => climb.Floor = 70);
        Tap(game, "rankingButton", 1);
        string First() => game.Host.World.FindAll<BattleTowerRankingField>().First().Object.Find("charaNameText")!.Get<Text>()!.Value;
        Assert.Equal("名もなき旅人", First());
        game.TapAt<CheckAnonymousButton>(_ => true, 1);
        Assert.Equal(UserService.Instance.status.nickName, First());
    }

    [Fact]
    public void ABattleCanBeLookedIntoAndGivenUp()
    {
        using var game = new Game();
        game.Enter();
        Prepare(game, climb => climb.Floor = 30);
        Go(game, new BattleTowerFormationView.Context { battleTowerId = 30, deckBackgroundId = 1 });
        Tap(game, "startButton");
        game.Until(() => game.Shown == "BattleTowerBattleView" && BattleEngine.Instance.BattleUI.EnableBattleSituationButton, "the battle");
        game.Host.Click("allyPanels");
        game.Until(() => game.Shown == "BattleSituationView" && game.Play.IsIdle, "the situation");
        Tap(game, "closeButton");
        Tap(game, "giveupButton");
        game.Until(() => game.Shown == "BattleTowerBattleGiveupView", "the question");
        Tap(game, "okButton");
        game.Until(() => game.Shown == "BattleTowerView" && game.Play.IsIdle, "the tower");
        Assert.Equal("第30層に挑む", game.Text("startButton"));
    }
}
