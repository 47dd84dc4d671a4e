using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public sealed class ExpeditionTests
{
    static void OpenTab(Game game)
    {
        ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = QuestView.StartWindowType.Expedition });
        game.Until(() => game.Shown == nameof(QuestView), "the expeditions");
    }

    static void Send(Game game)
    {
        game.TapAt<ExpeditionButton>(button => button.info.expeditionId == "1");
        game.Tap("deckSelectButton");
        game.Until(() => game.Shown == nameof(DeckSelectExpeditionView), "the decks");
        game.Tap("startButton");
        game.Until(() => game.Shown == nameof(QuestView), "the expeditions again");
    }


    [Fact]
    public void ADeckIsSentBroughtBackForMagicReceivedAndSentAgain()
    {
        using var game = new Game();
        game.Enter();
        OpenTab(game);
        Send(game);
        game.TapAt<ExpeditionCard>(card => card.status?.IsAway == true);
        long magic = UserService.Instance.resource.magic;
        game.Tap("immediateButton");
        game.Until(() => game.Shown == nameof(ExpeditionImmediatePopUp), "the price");
        game.Tap("confirmButton");
        game.Until(() => game.Shown == nameof(QuestView), "the deck that is back");
        Assert.Equal(magic - 10, UserService.Instance.resource.magic);

        game.TapAt<ExpeditionCard>(card => card.status is { IsAway: false }, 0.9);
        game.Until(() => game.Shown == nameof(ExpeditionResultView), "the result");
        game.Play.Rest(0.5);
        game.Tap("nextBottomButton");
        game.Until(() => game.Shown == nameof(QuestResultDeckView), "how the deck has grown");
        for (int i = 0; i < 8 && game.Shown != nameof(DeckSelectExpeditionView); i++)
        {
            game.Host.Click(game.Play.Top!.Object.Find("nextBottomButton") ?? game.Play.Top.Object.Find("closeButton")!);
            game.Play.Rest(0.8);
        }
        Assert.Equal(nameof(DeckSelectExpeditionView), game.Shown);
    }

    [Fact]
    public void ADeckThatIsCalledBackLeavesItsPlaceFree()
    {
        using var game = new Game();
        game.Enter();
        OpenTab(game);
        Send(game);
        game.TapAt<ExpeditionCard>(card => card.status?.IsAway == true);
        game.Tap("stopButton");
        game.Until(() => game.Shown == nameof(ExpeditionForcingTerminationPopUp), "the question");
        game.Tap("okButton");
        game.Until(() => game.Shown == nameof(QuestView), "the free place");
        Assert.DoesNotContain(game.Host.World.FindAll<ExpeditionCard>(), card => card.status != null);
        game.TapAt<ExpeditionButton>(button => button.info.expeditionId == "1");
        Assert.True(game.Host.Find("deckSelectButton").GetBelow<Button>()!.Usable);
    }
}
