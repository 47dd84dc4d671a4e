using Tarnesk;
using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class TowerRoadTests
{
    static void Go(Game game, ViewContext context)
    {
        ViewService.Instance.ChangeView(context);
        game.Until(() => game.Shown == context.GetViewName(), context.GetViewName());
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
        Tap(game, "okButton", 1);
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

        Tap(game, "startButton", 1);
        Assert.Equal("BattleTowerBattleView", game.Shown);
        game.Until(() => game.Shown == "BattleTowerResultView" && game.Play.IsIdle, "the end of the first floor");
        Assert.Equal("第1層 突破", game.Text("floorText"));
        // Nobody taps, and the next floor begins.
        game.Until(() => game.Shown == "BattleTowerBattleView", "the second floor");
        game.Until(() => game.Shown == "BattleTowerResultView" && game.Play.IsIdle, "the end of the second floor");
        Tap(game, "topButton", 1);
        Assert.Equal(("BattleTowerView", "第3層に挑む", "4"), (game.Shown, game.Text("startButton"), game.Text("pointText")));
    }
}
