using Server;
using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public sealed class ExpeditionTests
{
    static void OpenTab(Game game)
    {
        ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = QuestView.StartWindowType.Expedition });
        game.Until(() => game.Shown == nameof(QuestView) && game.Play.IsIdle, "the expeditions");
    }

    static void Send(Game game, string id = "1", int deck = 0)
    {
        // The screen begins with the deck that was chosen last.
        SaveDataService.Instance.SetValue(SaveDataKeys.SelectKeyDeckSelectTab, deck);
        game.TapAt<ExpeditionButton>(button => button.info.expeditionId == id);
        game.Tap("deckSelectButton");
        game.Until(() => game.Shown == nameof(DeckSelectExpeditionView), "the decks");
        game.Tap("startButton");
        game.Until(() => game.Shown == nameof(QuestView), "the expeditions again");
        // The word that it has left lies over the tabs for a moment.
        game.Play.Rest(4);
    }

    [Fact]
    public void ADeckIsSentBroughtBackForMagicReceivedAndSentAgain()
    {
        using var game = new Game();
        game.Server.Change(me => me.Profile.Exp = Growth.Start(13) - 1);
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
        // While they greet nobody is sent away from what they have brought.
        game.Host.Click("homeButton");
        game.Until(() => game.Shown == nameof(ExpeditionResultView), "the result");
        game.Play.Rest(0.5);
        game.Tap("nextBottomButton");
        game.Until(() => game.Shown == nameof(QuestResultDeckView), "how the deck has grown");
        var seen = new List<string>();
        for (int i = 0; i < 8 && game.Shown != nameof(DeckSelectExpeditionView); i++)
        {
            seen.Add(game.Shown);
            game.Host.Click(game.Play.Top!.Object.Find("nextBottomButton") ?? game.Play.Top.Object.Find("closeButton")!);
            game.Play.Rest(0.8);
        }
        Assert.Equal(nameof(DeckSelectExpeditionView), game.Shown);
        Assert.Contains(nameof(QuestResultLevelUpView), seen);
        game.Tap("startButton");
        game.Until(() => game.Shown == nameof(QuestView) && game.Play.IsIdle, "the same deck on its way again");
        Assert.True(Assert.Single(Cards(game)).status.IsAway);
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

    [Fact]
    public void AGreatSuccessBringsMoreOfTheStores()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me =>
        {
            me.Of<Town>().Travels.Add(new() { Id = 1, Deck = 1, BackAt = ReadyAt.In(0) });
            me.Of<Tally>().Counts["expeditions"] = Enumerable.Range(0, 100).First(count => Luck.Of(100, 1, count + 1) == 0);
            return me.Purse.Resources[0] = 0;
        });
        var finish = new ExpeditionFinish(game.Play.Ask(Tarnesk.Commands.Expedition.Complete(1))["result"].dictionary);
        Assert.Equal((200, 100, 300), (finish.prizeResource.resource1, finish.bonusResource.resource1, game.Server.Change(me => me.Purse.Resources[0])));
    }

    static void FillFourDecks(Game game) => game.Server.Change(me =>
    {
        var free = me.Roster.Heroes.Where(hero => hero.Soul > 0 && me.Of<Town>().Where(hero.Seq) == 0 && !me.Decks.Any(deck => deck.Slots.Contains(hero.Seq))).Select(hero => hero.Seq).ToList();
        while (me.Decks.Count < 4) me.Decks.Add(new());
        return (me.Decks[2].Slots[0], me.Decks[3].Slots[0]) = (free[0], free[1]);
    });

    static ExpeditionCard[] Cards(Game game) => [.. game.Host.World.FindAll<ExpeditionCard>().Where(card => card.status != null)];

    [Fact]
    public void FourDecksComeBackWhileTheGameIsClosedAndAreReceivedOneAfterTheOther()
    {
        using var game = new Game();
        FillFourDecks(game);
        game.Enter();
        OpenTab(game);
        foreach (var (deck, (tab, id)) in new[] { ("Village", "1"), ("River", "4"), ("Bamboo", "6"), ("Pass", "7") }.Index())
        {
            if (deck > 0) game.Tap(tab);
            Send(game, id, deck);
        }
        game.Until(() => game.Play.IsIdle, "the decks that are away");
        Assert.Equal(4, Cards(game).Count(card => card.status.IsAway));
        game.StartAgain();
        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        game.Enter();
        for (int left = 4; left > 0; left--)
        {
            OpenTab(game);
            Assert.Equal(left, Cards(game).Count(card => !card.status.IsAway));
            var cards = Cards(game);
            string name = cards[0].status.expeditionName;
            game.TapAt<ExpeditionCard>(card => card == cards[0], 0.9);
            // The next one has to wait until the first is greeted.
            game.Host.Click(cards[^1].Object);
            game.Until(() => game.Shown == nameof(ExpeditionResultView), "the result");
            Assert.Equal(name, game.Text("titleText"));
            Assert.Equal(left - 1, game.Server.Change(me => me.Of<Town>().Travels.Count));
        }
    }

    [Theory, InlineData(false, 100), InlineData(true, 0)]
    public void ADeckWhoseDepartureWasNotConfirmedOrThatLeftInAnotherWindowIsOnItsWayAllTheSame(bool isOther, int price)
    {
        using var game = new Game();
        game.Enter();
        OpenTab(game);
        long money = game.Server.Change(me => me.Purse.Money);
        game.TapAt<ExpeditionButton>(button => button.info.expeditionId == "1");
        game.Tap("deckSelectButton");
        game.Until(() => game.Shown == nameof(DeckSelectExpeditionView), "the decks");
        if (isOther) game.Server.Change(me => { me.Of<Town>().Travels.Add(new() { Id = 1, Deck = 1, BackAt = ReadyAt.In(600) }); return 0; });
        else game.Server.Trouble.Next("_c=Expedition.depart", Fault.Cut, 4);
        game.Tap("startButton");
        game.Until(() => game.Shown == nameof(QuestView) && game.Play.IsIdle, "the expeditions again");
        Assert.Single(Cards(game));
        Assert.Equal(money - price, game.Server.Change(me => me.Purse.Money));
        // One deck an area.
        game.TapAt<ExpeditionButton>(button => button.info.expeditionId == "2");
        Assert.False(game.Host.Find("deckSelectButton").GetBelow<Button>()!.Usable);
    }

    [Theory]
    [InlineData("complete", 0, 0)]
    [InlineData("skip_wait", 10, 10)]
    public void WhatWasNotConfirmedIsDoneOnceAllTheSame(string call, int minutes, int price)
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => { me.Of<Town>().Travels.Add(new() { Id = 1, Deck = 1, BackAt = ReadyAt.In(minutes * 60) }); return 0; });
        var before = Have();
        OpenTab(game);
        game.Server.Trouble.Next("_c=Expedition." + call, Fault.Cut, 4);
        game.TapAt<ExpeditionCard>(card => card.status != null);
        if (minutes > 0)
        {
            game.Tap("immediateButton");
            game.Tap("confirmButton");
        }
        game.Until(() => game.Shown == nameof(QuestView) && game.Play.IsIdle && !Cards(game).Any(card => card.status.IsAway), "how things stand");
        Assert.Equal(minutes > 0 ? 1 : 0, Cards(game).Count(card => !card.status.IsAway));
        Assert.Equal((before.Magic - price, minutes > 0 ? 0 : 1), Have());

        (long Magic, int Journeys) Have() => game.Server.Change(me => (me.Purse.Magic, me.Of<Tally>().Counts.GetValueOrDefault("expeditions")));
    }

    [Fact]
    public void WhoComesBackIsAnnouncedInPlaceOfTheQuestionWhetherToCallHimBack()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me =>
        {
            foreach (var (deck, id) in new[] { 1, 4 }.Index()) me.Of<Town>().Travels.Add(new() { Id = id, Deck = deck, BackAt = ReadyAt.In(id * 3600) });
            return true;
        });
        OpenTab(game);
        game.TapAt<ExpeditionCard>(card => card.status?.expeditionId == "4");
        game.Tap("stopButton");
        Assert.Equal(nameof(ExpeditionForcingTerminationPopUp), game.Shown);
        game.Server.Change(me => me.Of<Town>().Travels[0].BackAt = ReadyAt.In(0));
        Cards(game)[0].status.endTime = game.Host.World.Clock.Now;
        game.Until(() => game.Shown == nameof(TimeOverUpdatePopUp), "the news");
        game.TapOnTop("confirmButton");
        game.Until(() => game.Shown == nameof(QuestView), "the decks");
        Assert.Equal("1", Assert.Single(Cards(game), card => !card.status.IsAway).status.expeditionId);
    }
}
