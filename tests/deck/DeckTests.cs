using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class DeckTests
{
    static List<Deck> Decks => CacheDataService.Instance.decks;
    static string Members(int deck) => string.Join(' ', Decks[deck].cards.Select(card => $"{card.slot}:{card.cardName}{(card.leader ? "*" : "")}"));

    // As the player does it; the server must know the same afterwards.
    [Fact]
    public void APlayerEditsTheDecks()
    {
        using var game = new Game();
        game.Enter();
        game.Open("FormationView");
        Assert.Equal("0:朱里* 1:圓 2:大吾 3:楓 4:結衣", Members(0));

        // Five are enough: nobody can take the sixth place.
        game.TapAt<FormationDeckCard>(place => place.Slot == 5);
        game.TapAt<FormationCard>(card => card.cardInfo?.cardName == "玄蔵");
        Assert.Equal(("FormationView", 5), (game.Shown, Decks[0].cards.Count));
        game.TapAt<FormationDeckCard>(place => place.Slot == 5);

        game.TapAt<FormationDeckCard>(place => place.Slot == 0);
        game.TapAt<FormationDeckCard>(place => place.Slot == 1);
        Assert.Equal("0:圓* 1:朱里 2:大吾 3:楓 4:結衣", Members(0));

        game.TapAt<FormationCard>(card => card.cardInfo?.cardName == "玄蔵");
        game.TapAt<FormationDeckCard>(place => place.Slot == 2);
        Assert.Equal("0:圓* 1:朱里 2:玄蔵 3:楓 4:結衣", Members(0));
        // He came from another deck, so they have changed places.
        Assert.Contains(Decks[1].cards, card => card.cardName == "大吾");

        // The lead belongs to the place, but goes along to a free one.
        game.TapAt<FormationDeckCard>(place => place.Slot == 0);
        game.TapAt<FormationDeckCard>(place => place.Slot == 5);
        Assert.Equal("1:朱里 2:玄蔵 3:楓 4:結衣 5:圓*", Members(0));

        game.TapAt<FormationDeckCard>(place => place.Slot == 5);
        game.Tap("removeMemberButton");
        Assert.Equal("1:朱里* 2:玄蔵 3:楓 4:結衣", Members(0));

        // All go but the leader: the first deck is never empty.
        game.Tap("removeAllButton");
        Assert.Equal("1:朱里*", Members(0));
        Assert.False(game.Host.Find<Button>("removeAllButton").Usable);

        var here = Members(0);
        CacheDataService.Instance.SetDecks(game.Play.Ask(Tarnesk.Commands.Deck.GetAll()));
        Assert.Equal(here, Members(0));
    }

    [Fact]
    public void AMemberWhoHasChangedStillLeavesTheDeck()
    {
        using var game = new Game();
        game.Enter();
        var cache = CacheDataService.Instance;
        var member = cache.CardListDeepCopy.First(card => card.deckIndex == 0 && !card.leader);
        member.locked = true;
        cache.Refresh(member);
        game.Open("FormationView");
        game.TapAt<FormationDeckCard>(place => place.Slot == member.slot);
        game.Tap("removeMemberButton");
        Assert.Equal(-1, cache.CardList.Find(card => card.cardSeqId == member.cardSeqId)!.deckIndex);
    }

    [Fact]
    public void ADeckChangedElsewhereIsFetchedBeforeItIsShown()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => { me.Decks[2].Slots[0] = me.Roster.Heroes[9].Seq; me.DeckChanged(2); return true; });
        // Other calls in between don't hide the change.
        for (int call = 0; call < 2; call++) game.Play.Ask(Tarnesk.Commands.Deck.GetSecretary());
        game.Open("FormationView");
        Assert.Single(Decks[2].cards);
        Assert.False(CacheDataService.Instance.CheckGetOrCheckDecksAll());
    }

    // A hero who may not lead the first deck can't take the leader's place, nor be left alone there.
    [Fact]
    public void TheFirstDeckKeepsItsLeader()
    {
        using var game = new Game();
        game.Enter();
        var deck = Decks[0];
        var leader = deck.cards.Find(card => card.leader)!;
        var guest = CacheDataService.Instance.CardList.First(card => card.deckIndex < 0);
        guest.provisional = true;
        Assert.True(DeckEditor.Forbids(guest, deck, (int)leader.slot));
        Assert.False(DeckEditor.Forbids(guest, deck, 5));
        Assert.False(DeckEditor.Forbids(guest, Decks[1], 0));
        Assert.False(DeckEditor.ForbidsRemoving(leader));

        foreach (var member in deck.cards.Where(member => member != leader)) member.provisional = true;
        Assert.True(DeckEditor.ForbidsRemoving(leader));
        Assert.True(DeckEditor.Forbids(leader, Decks[1], 5));
    }

    [Fact]
    public void ADeckIsChosenChangedAndSentIntoAStage()
    {
        using var game = new Game();
        game.Enter();
        game.Open("DeckSelectWeekView");
        game.TapAt<DeckCard>(place => place.cardInfo?.cardName == "大吾");
        game.TapAt<DeckCardChangeField>(card => card.cardInfo?.cardName == "玄蔵");
        Assert.Equal("0:朱里* 1:圓 2:玄蔵 3:楓 4:結衣", Members(0));

        // The stake is laid already; without it nobody may start.
        game.TapAt<DeckRiseRubyButton>(_ => true);
        Assert.Equal(StrHelper.ConvertStr("300605"), game.Text("warningText"));
        game.TapAt<DeckRiseRubyButton>(_ => true);
        game.TapAt<DeckSelectSortieButton>(_ => true);
        game.Until(() => game.Shown is "Talk3View" or "BattleView", "the quest");
    }

    // Staked jewels that were spent in another window don't keep the deck at home for ever.
    [Theory]
    [InlineData("DeckSelectView")]
    [InlineData("DeckSelectWeekView")]
    public void AStakeThatIsGoneIsTakenBack(string screen)
    {
        using var game = new Game();
        game.Server.Change(me => me.Of<Server.Journey>().Quests[10010101] = new() { Times = 1 });
        game.Enter();
        game.Open(screen);
        if (screen == "DeckSelectView") game.TapAt<DeckRiseRubyButton>(_ => true);
        Assert.Contains(game.Host.World.FindAll<DeckRiseRubyButton>(), rise => rise.HasRuby);
        game.Server.Change(me => { me.Purse.Spend(me.Purse.Stones); return 0; });
        game.TapAt<DeckSelectSortieButton>(_ => true, 2);
        Assert.Equal(screen, game.Shown);
        Assert.DoesNotContain(game.Host.World.FindAll<DeckRiseRubyButton>(), rise => rise.HasRuby);
        if (screen == "DeckSelectWeekView") return;
        game.TapAt<DeckSelectSortieButton>(_ => true);
        game.Until(() => game.Shown is "Talk3View" or "BattleView", "the quest");
    }

    [Fact]
    public void BoughtJewelsAreLaidForTheQuestThatAsksForThem()
    {
        using var game = new Game();
        game.Server.Change(me => { me.Purse.Spend(me.Purse.Stones); return 0; });
        game.Enter();
        game.Open("DeckSelectWeekView");
        Assert.Equal(StrHelper.ConvertStr("300605"), game.Text("warningText"));
        game.Tap("buyButton", 1);
        game.TapOnTop("fullDecisionButton", 1);
        Assert.True(game.Host.Find("startButton").GetBelow<Button>()!.Usable);
    }

    /// <summary>In the third week the market of the year's end makes what is worn stronger, in its own quests only, and has a sign for it.</summary>
    [Theory, InlineData(60190101, true), InlineData(60580101, false)]
    public void AnEventsOwnSignTellsOfThingsThatHelpThere(long quest, bool helps)
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Server.Clock.Advance(TimeSpan.FromDays(14));
        game.Server.Change(me => { Server.Gear.Wear(me, me.Hero(me.Decks[0].Slots.First(seq => seq != 0)), me.GiveGear(3002003), 2); return 0; });
        game.Enter();
        ViewService.Instance.ChangeView("DeckSelectFestivalView", new DeckSelectWeekView.Context { data = new(game.Play.Ask(Tarnesk.Commands.Quest.GetData(quest, false)).dictionary) });
        game.Until(() => game.Shown == "DeckSelectFestivalView" && game.Play.IsIdle, "the deck");
        var badge = game.Host.World.Find("eventBadge");
        Assert.Equal(helps, badge != null);
        if (helps) Assert.Equal("gift", badge!.GetBelow<Image>()!.Sprite!.Name);
    }

    // Of this event's quests the map says that those of the earth can't come.
    [Fact]
    public void AnEventLeavesATribeAtHome()
    {
        using var game = new Game();
        game.Enter();
        var stage = new QuestStage(game.Play.Ask(Tarnesk.Commands.Quest.GetData(60230101, false)).dictionary);
        ViewService.Instance.ChangeView("DeckSelectFestivalView", new DeckSelectWeekView.Context { data = stage });
        game.Until(() => game.Shown == "DeckSelectFestivalView" && game.Play.IsIdle, "the deck");
        Assert.Equal(StrHelper.ConvertStr("300611"), game.Text("warningText"));
        Assert.False(game.Server.Change(me => Server.Favours.LetsIn(me.World, me.World.Quests[60230101], [.. me.Decks[0].Slots.Where(seq => seq != 0).Select(seq => me.World.Heroes[me.Hero(seq).Id])])));
        for (int tap = 0; tap < 2; tap++) game.TapAt<DeckCard>(place => place.cardInfo?.cardName == "大吾");
        Assert.True(game.Host.Find("startButton").GetBelow<Button>()!.Usable);
    }

    [Fact]
    public void WhoFollowsTheLeaderBearsTheCrown()
    {
        using var game = new Game();
        game.Enter();
        game.Open("DeckSelectWeekView");
        var crowns = game.Host.World.FindAll<TroopIconManager>().Single().Object;
        Assert.Equal([0], Crowned());
        for (int tap = 0; tap < 2; tap++) game.TapAt<DeckCard>(place => place.cardInfo is { leader: true });
        Assert.Equal("1:圓* 2:大吾 3:楓 4:結衣", Members(0));
        Assert.Equal([1], Crowned());
        game.Tap("deckDetailButton");
        game.Tap("changeLeaderButton");
        game.TapAt<CardForChangeLeader>(icon => icon.cardInfo is { slot: 3 });
        game.TapOnTop("closeButton", 2);
        Assert.Equal([3], Crowned());

        IEnumerable<int> Crowned() => crowns.Children.Index().Where(place => place.Item.Active).Select(place => place.Index);
    }

    [Fact]
    public void ATabBringsTheFiguresBackFromBehindTheList()
    {
        using var game = new Game();
        game.Enter();
        game.Open("DeckSelectWeekView");
        game.TapAt<DeckCard>(place => place.cardInfo != null);
        game.TapAt<DeckButton>(tab => tab.Button.Usable);
        var figures = game.Host.World.FindAll<DeckSelect3D>().Single().Object;
        Assert.Equal(Decks[1].cards.Count, figures.GetAllBelow<Tarnesk.Development.UVAnimationTester>().Count());
    }

    // The row is used again for the members of the next deck, of whom an event may say less.
    [Fact]
    public void WhatStrengthensAHeroFollowsTheMembers()
    {
        using var game = new Game();
        game.Enter();
        game.Open("DeckSelectFestivalView");
        var errors = new List<string>();
        void Listen(string message, string trace, LogKind kind) { if (kind == LogKind.Exception) errors.Add(message); }
        Log.Written += Listen;
        var member = game.Host.World.FindAll<DeckCard>().First();
        var effects = Json.Deserialize("""[{"effect_type":3,"effect_rate":1200,"effect_name":"火"},{"effect_type":4,"effect_value":50,"effect_name":"水"}]""")
            .collection.Select(raw => new QuestStage.SpecialEffect(raw.dictionary)).ToList();
        var strip = member.Object.GetBelow<SpecialEffect>()!;
        foreach (int count in new[] { 2, 1, 0 })
        {
            member.Setup(member.cardInfo, effects[..count], []);
            game.Play.Rest(2);
            Assert.Equal((count, count > 0), (count, strip.Object.Find("frameImage")!.ActiveInTree));
        }
        Log.Written -= Listen;
        Assert.Empty(errors);
    }

    [Fact]
    public void NobodySetsOutWithAFullBox()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Roster.PieceCapacity = 0);
        game.Open("DeckSelectWeekView");
        game.TapAt<DeckSelectSortieButton>(_ => true);
        Assert.Equal(("DeckErrorDialog", StrHelper.ConvertStr("300588")), (game.Shown, game.Play.Top!.Object.Find("warningText")!.Get<Text>()!.Value));
        game.Host.Click(game.Play.Top.Object.Find("closeButton")!);
        Assert.Equal("DeckSelectWeekView", game.Shown);
    }

    [Theory]
    [InlineData("soul", "300600", false)]
    [InlineData("away", "300606", false)]
    [InlineData("", "300613", true)]
    public void WhoCannotGoKeepsTheDeckBack(string trouble, string text, bool mayStart)
    {
        using var game = new Game();
        game.Enter();
        var member = Decks[0].cards[2];
        if (trouble == "soul") member.soul = 0;
        if (trouble == "away") member.location = Card.Constants.LocationTypeExpedition;
        game.Open("DeckSelectView");
        // The screen begins with one that is at home.
        Assert.Equal(trouble == "away" ? 1 : 0, game.Play.Top!.Object.GetBelow<DeckSelectCommon>()!.SelectDeckIndex);
        game.TapAt<DeckButton>(_ => true);
        Assert.Equal(StrHelper.ConvertStr(text), game.Text("warningText"));
        Assert.Equal(mayStart, game.Host.Find("startButton").GetBelow<Button>()!.Usable);
    }

    [Fact]
    public void ADeckTakesAnotherStrategyInItsDetails()
    {
        using var game = new Game();
        game.Enter();
        game.Open("DeckDetailView");
        game.Tap("changeStrategyButton");
        game.TapAt<StrategyIcon>(one => one.strategyInfo != null, 1);
        Assert.Equal(("攻めの鶴翼", "攻めの鶴翼"), (Decks[0].strategyName, game.Text("selectedStrategyName")));
    }

    [Fact]
    public void TheTowersDeckHasALeaderAndAStrategyOfItsOwn()
    {
        using var game = new Game();
        game.Enter();
        var heroes = CacheDataService.Instance.CardList.Take(2).Select(card => card.cardSeqId).ToArray();
        game.Play.Ask(Tarnesk.Commands.BattleTower.SetCrew(heroes));
        foreach (var (slot, hero) in heroes.Index()) game.Play.Ask(Tarnesk.Commands.BattleTower.SetSlot(slot, hero));
        var deck = new BattleTowerDeck(game.Play.Ask(Tarnesk.Commands.BattleTower.GetDeck()).dictionary);
        BattleTowerDeck? changed = null;

        Add<DeckDetailLeader>().Initialize(deck, 0, now => changed = now);
        game.TapAt<BattleTowerDeckCard>(member => member.cardInfo?.slot == 1, 1);
        Assert.Equal([false, true], changed!.cards.Select(member => member.leader));

        var all = Json.Deserialize("""[{"strategy_id":"101","strategy_name":"攻めの鶴翼","owned":true},{"strategy_id":"102","strategy_name":"守りの魚鱗","owned":false}]""").collection;
        Add<DeckDetailStrategy>().Initialize(0, all, now => changed = now, -1);
        game.TapAt<StrategyIcon>(one => one.strategyInfo != null, 1);
        Assert.Equal(("101", "攻めの鶴翼"), (changed.strategyId, game.Text("selectedStrategyName")));

        T Add<T>() where T : Component
        {
            var thing = ViewService.Library.Build(typeof(T).Name);
            thing.MoveTo(game.Play.Top!.Object);
            thing.ToFront();
            return thing.Get<T>()!;
        }
    }

    [Fact]
    public void ATapPassesOverTheBattle()
    {
        using var game = new Game();
        game.Server.Change(me =>
        {
            foreach (var id in me.World.Quests.Keys) me.Of<Server.Journey>().Quests[id] = new() { Times = 1, Targets = [1, 2, 3, 4, 5, 6] };
            foreach (var seq in me.Decks[0].Slots.Where(seq => seq != 0)) me.Hero(seq).Exp = Server.Growth.Start(40);
            return 0;
        });
        game.Enter();
        var stage = new QuestStage(game.Play.Ask(Tarnesk.Commands.Quest.GetData(10010105, false)).dictionary) { rank = 2 };
        ViewService.Instance.ChangeView(new DeckSelectView.Context { data = stage, questData = new() });
        game.Until(() => game.Shown == nameof(DeckSelectView) && game.Play.IsIdle, "the deck");
        game.Host.Click(game.Host.World.FindAll<SkipBattleButton>().Single().Object.Find("toggle")!);
        game.Tap("startButton");
        game.Until(() => game.Shown == nameof(QuestResultView), "the result without a battle");
    }
}
