using Tarnesk;
using Tarnesk.Models;
using Commands = Tarnesk.Commands;

namespace Desktop;

public static partial class Samples
{
    static BattleTowerTop Tower(QuickStart game) => new(game.Ask(Commands.BattleTower.GetInformation()).dictionary);

    /// <summary>Somebody has climbed some floors, with a crew that is chosen.</summary>
    static BattleTowerDeck Climb(QuickStart game, int floor = 13)
    {
        game.Server.Change(me => { var climb = me.Of<Server.Climb>(); (climb.Known, climb.Floor, climb.Record, climb.Amulets) = (true, floor, 27, 140); return 0; });
        if (Tower(game).crewConfirmed == 0)
            game.Ask(Commands.BattleTower.SetCrew([.. CacheDataService.Instance.CardList.Take(12).Select(card => card.cardSeqId)]));
        foreach (var (slot, hero) in CacheDataService.Instance.CardList.Take(4).Index()) game.Ask(Commands.BattleTower.SetSlot(slot, hero.cardSeqId));
        return new(game.Ask(Commands.BattleTower.GetDeck()).dictionary);
    }

    static ViewContext? BattleTowerView(QuickStart game)
    {
        Climb(game);
        return null;
    }

    static ViewContext BattleTowerEnemyPopUp(QuickStart game)
    {
        Climb(game, 60);
        return new BattleTowerEnemyPopUp.Context { info = Tower(game), showingBattleTowerId = 60 };
    }

    static ViewContext BattleTowerWeeklyResetPopUp() => new BattleTowerWeeklyResetPopUp.Context
        { resultInfo = new(Raw("""{"rank":3,"nickname":"旅人","complete_tower_number":27}""")), resetAt = "2027-01-11 00:00:00" };

    static ViewContext BattleTowerDailyResetPopUp() => new BattleTowerDailyResetPopUp.Context { resetAt = "2027-01-07 00:00:00" };

    static ViewContext BattleTowerSelectCardView() => new BattleTowerSelectCardView.Context { battleTowerId = 1, towerNumber = 1, deckBackgroundId = 1 };

    static ViewContext BattleTowerCheckSelectCardView() => new BattleTowerCheckSelectCardView.Context { selectCardInfoList = [.. CacheDataService.Instance.CardList.Take(14)] };

    static ViewContext BattleTowerFormationView(QuickStart game)
    {
        Climb(game);
        return new BattleTowerFormationView.Context { battleTowerId = 13, floor = 13, deckBackgroundId = 1 };
    }

    static ViewContext BattleTowerDeckDetailView(QuickStart game)
    {
        game.Server.Change(me => me.Of<Server.Town>().Strategies = [101, 102, 201, 402]);
        return new BattleTowerDeckDetailView.Context { deck = Climb(game) };
    }

    static ViewContext BattleTowerBattleView(QuickStart game)
    {
        Climb(game);
        var entered = game.Ask(Commands.BattleTower.Enter(13));
        return new BattleTowerBattleView.Context(new(entered.dictionary, false, 0, entered["commands"].collection[0]) { battleTowerId = 13 });
    }

    static ViewContext BattleTowerBattleGiveupView() => new BattleTowerBattleGiveupView.Context(new(), () => { }, () => { });

    static void BattleTowerBattleViewMoment(QuickStart game) => game.Rest(6);

    static ViewContext? BattleTowerRankingPopUp(QuickStart game)
    {
        Climb(game);
        return null;
    }

    static ViewContext BattleTowerShopView(QuickStart game)
    {
        Climb(game);
        return new BattleTowerShopView.Context { amuletsCount = 140 };
    }

    static ViewContext BattleTowerUserInfoPopUp(QuickStart game)
    {
        Climb(game);
        return new BattleTowerUserInfoPopUp.Context { userId = new BattleTowerRankingInfo(game.Ask(Commands.BattleTower.GetRanking()).dictionary).myChara.userId, isMy = true };
    }

    static ViewContext BattleTowerSkipCheckPopUp() => new BattleTowerSkipCheckPopUp.Context { skipTowerNumber = 22 };
    static ViewContext BattleTowerSkipAnimationView() => new BattleTowerSkipAnimationView.Context { towerNumber = 72 };
    static void BattleTowerSkipAnimationViewMoment(QuickStart game) => game.Rest(1.6);

    static ViewContext BattleTowerSkipPrizePopup() => new BattleTowerSkipPrizePopup.Context
    {
        towerNum = 21,
        prizeList = [new(Raw("""{"item_id":60020001,"item_icon_id":60020001,"quantity":8200}""")), new(Raw("""{"item_id":16010001,"item_icon_id":1018,"quantity":30}""")),
            new(Raw("""{"item_id":17010001,"item_icon_id":1010,"quantity":1}""")), new(Raw("""{"item_id":17010002,"item_icon_id":1013,"quantity":1}""")), new(Raw("""{"item_id":18010001,"item_icon_id":1006,"quantity":2}"""))],
    };

    static ViewContext BattleTowerResultView(QuickStart game)
    {
        Climb(game);
        var result = Raw("""
            {"tower_number":20,"battle_tower_id":20,"deck_background_id":1,"is_next":1,"next_battle_tower_id":21,"max_tower_number":100,"tower_number_record":27,"total_round_count":58,
             "prizes":[{"item_id":60020001,"item_icon_id":60020001,"quantity":500,"prize_type":1},{"item_id":16010001,"item_icon_id":1018,"quantity":2,"prize_type":1},
                {"item_id":17010002,"item_icon_id":1013,"quantity":1,"prize_type":2}]}
            """);
        result["cards"] = game.Ask(Commands.BattleTower.GetDeck())["cards"];
        return new BattleTowerResultView.Context { resultInfo = new(result) };
    }
}
