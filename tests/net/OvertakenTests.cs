using Tarnesk.Models;

namespace Tests;

/// <summary>The player has the game open twice, and the other window was quicker.</summary>
[Collection("game")]
public sealed class OvertakenTests : IDisposable
{
    Game game = null!;

    public void Dispose() => game?.Dispose();

    long spare;

    static Card? Known(long seq) => CacheDataService.Instance.CardList.Find(card => card.cardSeqId == seq);

    /// <summary>Somebody whom nobody needs, or the main hero, in full.</summary>
    void Open(bool isMain = false)
    {
        game = new();
        var (hero, main) = game.Server.Change(me =>
        {
            var hero = me.Give(10213001);
            (hero.Exp, hero.Chaos) = (Server.Growth.Start(20), 100);
            return (hero.Seq, me.Profile.MainCard);
        });
        spare = hero;
        game.Enter();
        game.Open("AllUnitView");
        ViewService.Instance.ChangeView(new AllUnitInfoView.Context { selectCardSeq = isMain ? main : spare, subButtonEnable = true, closeType = AllUnitInfoView.CloseButtonType.List, calbackWindow = AllUnitInfoView.CallWindowType.AllUnit });
        game.Until(() => game.Shown == "AllUnitInfoView" && game.Play.IsIdle, "the hero");
    }

    void Part() => game.Server.Change(me =>
    {
        me.Part(me.Hero(spare));
        return 0;
    });

    [Fact]
    public void WhoIsSoldThereIsGoneHere()
    {
        Open();
        game.Tap("saleButton");
        game.Until(() => game.Shown == "CardSaleCheckView", "the question");
        Part();
        game.TapOnTop("saleButton", 2);
        Assert.Equal(("AllUnitView", null), (game.Shown, Known(spare)));
    }

    [Fact]
    public void WhoIsFedThereIsNotFedHere()
    {
        Open(isMain: true);
        game.Tap("synthesisButton", 1);
        game.Until(() => game.Shown == "SynthesisView", "the synthesis");
        game.TapAt<CardIcon2>(icon => icon.IsActive && icon.cardInfo?.cardSeqId == spare);
        game.Tap("okButton", 1);
        game.Until(() => game.Shown == "SynthesisCheckView", "the question");
        Part();
        game.TapOnTop("synthesisButton", 2);
        Assert.Equal(("SynthesisView", false, null), (game.Shown, game.Host.Find<Button>("okButton").Usable, Known(spare)));
    }

    [Fact]
    public void WhoHasRisenThereIsShownAsHeIs()
    {
        Open();
        game.Tap("classUpButton", 1);
        game.Until(() => game.Shown == "ClassUpView", "the class up");
        game.Server.Change(me => me.Hero(spare).Rank = 2);
        game.Tap("classUpChaosButton", 2);
        Assert.Equal(("AllUnitInfoView", 2), (game.Shown, Known(spare)!.jobRank));
    }

    // The hall would show the old places, and ask again and again.
    [Fact]
    public void WhatIsBoughtThereIsNotAskedForHereForEver()
    {
        game = new();
        game.Enter();
        game.Open("StrategyView");
        game.TapAt<StrategyCapacityField>(field => field.Object.Name == "haveCharaField");
        game.Until(() => game.Shown == "StrategyUpPossessionCardPopUp", "the question");
        game.Server.Change(me => me.Roster.Capacity = 300);
        game.TapOnTop("confirmButton", 2);
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void ABattleThatIsGivenUpThereLeadsHome()
    {
        using var arena = new Arena(20010103);
        arena.Game.Server.Change(me => me.Of<Server.Journey>().Now = null);
        ViewService.Instance.ChangeView(new BattleView.Context(arena.Shared));
        arena.Game.Until(() => arena.Game.Shown == "HomeView" && arena.Game.Play.IsIdle, "home");
    }
}
