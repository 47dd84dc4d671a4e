using Server;
using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    // One house is being raised, one is ready, and guards walk around a third.
    static void FacilityView(QuickStart game) => game.Server.Change(me =>
    {
        var town = me.Of<Town>();
        (town.Of("smithy").Level, town.Of("smithy").ReadyAt) = (4, ReadyAt.In(25 * 60));
        (town.Of("strategy").Level, town.Of("strategy").ReadyAt) = (6, ReadyAt.In(0));
        (town.Of("garden").Level, town.Of("garden").GuardedUntil) = (9, ReadyAt.In(7 * 60));
        return true;
    });

    static FacilityBuilding BuildingOf(QuickStart game, string id) => new(game.Ask(Tarnesk.Commands.Facility.GetBuilding(id)).dictionary);

    static ViewContext FacilityBuildingLvUpPopUp(QuickStart game) => new Tarnesk.FacilityBuildingLvUpPopUp.Context { data = Idle(game, "strategy", 4) };
    static ViewContext FacilityBuildingLvUpMagicPopUp(QuickStart game) => new Tarnesk.FacilityBuildingLvUpMagicPopUp.Context { data = Idle(game, "smithy", 8) };

    static FacilityBuilding Idle(QuickStart game, string id, int level)
    {
        game.Server.Change(me => me.Of<Town>().Houses[id] = new() { Level = level });
        return BuildingOf(game, id);
    }

    static ViewContext FacilityImmediateExecutionPopUp(QuickStart game)
    {
        FacilityView(game);
        return new Tarnesk.FacilityImmediateExecutionPopUp.Context { data = BuildingOf(game, "smithy") };
    }

    static ViewContext FacilityAssignExpandPopUp(QuickStart game) => new Tarnesk.FacilityAssignExpandPopUp.Context { data = Idle(game, "smithy", 2) };

    // One works already, and some are free.
    static ViewContext FacilityAssignWindow(QuickStart game)
    {
        Free(game);
        game.Server.Change(me => me.Of<Town>().Houses["garden"] = new() { Level = 3, Workers = [me.Roster.Heroes[8].Seq] });
        return new Tarnesk.FacilityAssignWindow.Context { OpenType = "garden" };
    }

    static void Free(QuickStart game)
    {
        game.Server.Change(me =>
        {
            foreach (var seq in me.Decks[1].Slots.Where(seq => seq != 0)) me.Changed(seq);
            me.Decks[1].Slots = new long[6];
            return true;
        });
        game.Ask(Tarnesk.Commands.Deck.GetAll());
    }

    static ViewContext FacilityOniwabanWindow(QuickStart game)
    {
        Free(game);
        Idle(game, "garden", 3);
        return new Tarnesk.FacilityOniwabanWindow.Context { OpenView = "garden" };
    }

    // Two who are fond of each other are chosen.
    static void FacilityOniwabanWindowMoment(QuickStart game)
    {
        game.Rest();
        foreach (var icon in game.Top!.Object.GetBelow<CardGrid>()!.Icons.Where(icon => icon.cardInfo?.May(Duty.Work) == true).Skip(4).Take(2).ToList()) game.Host.Click(icon.Object);
        game.Rest();
    }

    static void GardenView(QuickStart game)
    {
        Free(game);
        game.Server.Change(me => me.Of<Town>().Houses["garden"] = new()
        {
            Level = 3, Workers = [me.Roster.Heroes[8].Seq], Guards = [me.Roster.Heroes[9].Seq, me.Roster.Heroes[10].Seq], GuardedUntil = ReadyAt.In(7 * 60),
        });
    }

    static ViewContext FacilityOniwabanStopPopUp(QuickStart game) => new Tarnesk.FacilityOniwabanStopPopUp.Context { data = Idle(game, "garden", 3) };

    static ViewContext OniwabanRetryPopUp() => new Tarnesk.OniwabanRetryPopUp.Context
    {
        chara1 = CacheDataService.Instance.CardList[0], chara2 = CacheDataService.Instance.CardList[1], islove = true, loveCount = 55, message = "資源を合わせて 480 持ち帰りました。",
    };

    // The pointer rests on a hero.
    static void FacilityAssignWindowMoment(QuickStart game)
    {
        game.Rest();
        game.Host.World.Pointer.Hovers = true;
        game.Host.World.Pointer.Move(new(180, 0));
        game.Host.Run(0.3);
    }
}
