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
        (town.Of("smithy").Level, town.Of("smithy").ReadyAt) = (4, DateTime.UtcNow.AddMinutes(25));
        (town.Of("strategy").Level, town.Of("strategy").ReadyAt) = (6, DateTime.UtcNow);
        (town.Of("garden").Level, town.Of("garden").GuardedUntil) = (9, DateTime.UtcNow.AddMinutes(7));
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
}
