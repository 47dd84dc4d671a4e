using Server;
using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    static FacilityGarden.Seedbed Growing => new(Json.Deserialize("""{"seedbed_number":2,"rest_time":1500,"seedbed_state":1}""").dictionary);
    static readonly FacilityGarden.Seed Cedar = new(null!) { itemId = "15010001", itemName = "杉の種" };
    static readonly FacilityGarden.FinishItem Wood = new(Json.Deserialize("""{"item_id":"14010001","item_name":"杉の角材","description":"施設の改築に使う材","icon_id":"14010001"}""").dictionary);

    static void GardenWindow(QuickStart game) => game.Server.Change(me => me.Of<Town>().Garden =
    [
        new() { Glows = true }, new() { Seed = 15010001, ReadyAt = ReadyAt.In(25 * 60) }, new() { Seed = 15010002, ReadyAt = ReadyAt.In(0) }, new() { Locked = true },
    ]);

    static ViewContext GardenSelectSeedPopUp(QuickStart game)
    {
        var garden = new FacilityGarden(new JsonDictionary());
        garden.setSeedbeds(game.Ask(Tarnesk.Commands.Facility.GetSeedbeds()).collection);
        return new Tarnesk.GardenSelectSeedPopUp.Context { data = garden };
    }

    static ViewContext GardenStartConfirmationPopUp() => new GardenStartConfirmationPopUp.Context { seedbed = Growing, seed = Cedar, resourceList = [50, 100, 150, 300] };
    static ViewContext GardenStartMagicConfirmationPopUp() => new GardenStartMagicConfirmationPopUp.Context { seedbed = Growing, seed = Cedar, resourceList = [50, 10000, 150, 9000] };
    static ViewContext GardenImmediateExecutionPopUp() => new GardenImmediateExecutionPopUp.Context { seedbed = Growing };
    static ViewContext GardenSeedbedExpandPopUp() => new GardenSeedbedExpandPopUp.Context { seedbed = Growing, seedbedCount = 2, buildingId = "garden" };
    static ViewContext GardenExpandCompletionPopUp() => new GardenExpandCompletionPopUp.Context { seedbedCount = 2 };
    static ViewContext GardenHarvestCompletionPopUp() => new GardenHarvestCompletionPopUp.Context { itemData = Wood, getItemCount = 6, isRare = true };
    static ViewContext GardenHarvestTimeOverPopUp() => new GardenHarvestTimeOverPopUp.Context { itemData = Wood };
}
