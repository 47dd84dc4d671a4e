namespace Tests;

[Collection("game")]
public class UnitListTests
{
    static CacheDataService Cache => CacheDataService.Instance;

    [Fact]
    public void AHeroIsChosenMadeTheMainOneLookedAtAndFoundAgain()
    {
        using var game = new Game();
        game.Enter();
        game.Host.Click(game.Host.World.Find("button2")!.Find("subButton")!);
        game.Until(() => game.Shown == "AllUnitView", "the list");
        game.Play.Rest(1);
        var other = Cache.CardList.First(card => !card.mainCard);
        Choose(game, other.cardName);
        game.Tap("setMainButton", 1);
        Assert.Equal(other.cardName, Cache.CardList.Single(card => card.mainCard).cardName);
        Assert.False(game.Host.Find<Button>("setMainButton").Usable);

        game.Tap("detailButton", 1);
        game.Until(() => game.Shown == "AllUnitInfoView", "the hero");
        game.Play.Rest(1);
        Assert.Equal(other.cardName, game.Text("characterName"));
        // Main heroes are not for sale.
        Assert.False(game.Host.Find<Button>("saleButton").Usable);
        HeaderService.Instance.OnHeaderCloseEvent();
        game.Until(() => game.Shown == "AllUnitView", "the list again");
        game.Play.Rest(1);
        Assert.Equal(other.cardName, game.Text("characterName"));

        game.Tap("crowTab", 1);
        Assert.Equal($"{Cache.CrowCount} / {Cache.MaxCrowCount}", game.Text("cardCountText"));
        Assert.False(game.Host.Find<Button>("synthesisButton").Usable);
        HeaderService.Instance.OnHomeButtonEvent();
        game.Until(() => game.Shown == "HomeView", "the home screen");
        Assert.Equal(other.cardId, UserService.Instance.mainCard.mainCardId);
    }

    [Fact]
    public void AFilterThatKeepsNobodySaysSoAndLetsGoAtATap()
    {
        using var game = new Game();
        game.Enter();
        SaveDataService.Instance.SetValue(SaveDataKeys.SelectFilterSortCardAllUnit, new SortSetting(0, 0, (int)FilterCard.eFilterType.TypeNoSoul).Pack());
        game.Open("AllUnitView");
        Assert.Contains("魂なし", game.Text("nothingLeft"));
        game.Tap("nothingLeft");
        Assert.Null(game.Host.World.Find("nothingLeft"));
        Assert.NotNull(game.Host.World.FindAll<CardGrid>().Single().Selected);
        Assert.Equal(0, SortSetting.Unpack((int)SaveDataService.Instance.GetValue(SaveDataKeys.SelectFilterSortCardAllUnit)).Filter);
    }

    [Fact]
    public void AHeroWhoHasGoneLeavesTheLists()
    {
        using var game = new Game();
        game.Enter();
        long gone = Cache.CardList.First(card => !card.mainCard && card.deckIndex < 0).cardSeqId;
        game.Server.Change(me =>
        {
            me.Changed(gone);
            me.Part(me.Hero(gone));
            return true;
        });
        game.Play.Ask(Tarnesk.Commands.Deck.GetAll());
        int before = Cache.CardCount;
        game.Open("FormationView");
        Assert.Equal(before - 1, Cache.CardCount);
        Assert.DoesNotContain(Cache.CardList, card => card.cardSeqId == gone);
    }

    [Fact]
    public void AmongAThousandHeroesTheWayLeadsBackToTheSameOne()
    {
        using var game = new Game();
        game.Server.Change(me =>
        {
            var kinds = me.Roster.Heroes.Select(hero => hero.Id).ToList();
            while (me.Roster.Heroes.Count < 1000) me.Give(kinds[me.Roster.Heroes.Count % kinds.Count]);
            return true;
        });
        game.Enter();
        game.Open("AllUnitView");
        game.Play.Rest(1);
        foreach (int _ in Enumerable.Range(0, 2)) game.Tap("rightButton", 0.7);
        var page = game.Text("pageNumText");
        Assert.StartsWith("3", page);
        var icon = game.Play.Top!.Object.GetAllBelow<CardIcon1>().Last(icon => icon.cardInfo is { location: 0, mainCard: false, locked: false });
        long chosen = icon.cardInfo.cardSeqId;
        game.Host.Click(icon.Object);
        game.Play.Rest(0.5);

        // Who is locked is not for sale.
        foreach (var (button, isForSale) in new[] { ("noLockedButton", false), ("lockedButton", true) })
        {
            icon = game.Play.Top!.Object.GetAllBelow<CardIcon1>().First(icon => icon.cardInfo?.cardSeqId == chosen);
            game.Host.Click(icon.Object.Find(button)!);
            game.Play.Rest(1);
            game.Tap("detailButton", 1);
            game.Until(() => game.Shown == "AllUnitInfoView", "the hero");
            game.Play.Rest(1);
            Assert.Equal(isForSale, game.Host.Find<Button>("saleButton").Usable);
            HeaderService.Instance.OnHeaderCloseEvent();
            game.Until(() => game.Shown == "AllUnitView", "the list again");
            game.Play.Rest(1);
            Assert.Equal(page, game.Text("pageNumText"));
            Assert.Equal(chosen, game.Play.Top!.Object.GetBelow<CardGrid>()!.Selected.cardSeqId);
        }
    }

    [Fact]
    public void WhoCannotTakeAHigherClassYetIsToldWhatIsMissingAndWhereItIs()
    {
        using var game = new Game();
        game.Enter();
        game.Open("AllUnitView");
        game.Play.Rest(1);
        Choose(game, Cache.CardList.First(card => card is { jobRank: 1, level: < 20 }).cardName);
        game.Tap("detailButton", 1);
        game.Until(() => game.Shown == "AllUnitInfoView", "the hero");
        // Strong enough, but without the battles that lead to a side. Those are won in quests, not by gifts.
        game.Server.Change(me => { me.Roster.Heroes.ForEach(hero => (hero.Exp, hero.Law, hero.Chaos) = (Server.Growth.Start(20), 0, 0)); return 0; });
        game.Tap("classUpButton", 1);
        game.Until(() => game.Shown == "AllUnitClassUpFailedView", "what is missing");
        Assert.Contains("戦にあと", game.Text("word"));
        var ways = game.Play.Top!.Object.GetAllBelow<AllUnitClassUpFailedButton>().Select(way => way.Object.GetBelow<Button>()!).ToList();
        Assert.Equal([true, true, false], ways.Select(way => way.Usable));
        game.Host.Click(ways[0].Object);
        game.Until(() => game.Shown == "QuestView", "the quests");
    }

    internal static void Choose(Game game, string name)
    {
        game.Host.Click(game.Play.Top!.Object.GetAllBelow<CardIcon1>().First(icon => icon.cardInfo?.cardName == name).Object);
        game.Play.Rest(0.5);
    }
}
