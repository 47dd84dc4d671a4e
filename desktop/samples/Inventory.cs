using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

static partial class Samples
{
    static InventoryItem Stones => new(Json.Deserialize("""{"item_id":10010001,"icon_id":"10010001","item_name":"琥珀","description":"売ると金子になる","quantity":7,"price":50,"price_type":2,"can_sale_flg":true}"""));
    static InventoryItem Arms(int level) => new(Json.Deserialize($$"""{"equipment_id":1014002,"equipment_seq_id":{{level + 1}},"equipment_level":{{level}},"price":900}"""));

    static ViewContext EasyInventoryView() => new EasyInventoryView.Context { windowType = Tarnesk.EasyInventoryView.eWindowType.Smithy };
    static ViewContext InventoryView() => new InventoryView.Context { tab = (int)InventoryTabType.Weapon };
    static ViewContext SaleMaterialsView() => new SaleMaterialsView.Context { item = Stones };
    static ViewContext SaleMaterialView() => new SaleMaterialView.Context { item = Stones };
    static ViewContext SaleEquipmentsView() => new SaleEquipmentsView.Context { itemList = [Arms(0), Arms(0), Arms(1), Arms(3)] };
    static ViewContext UseSuppliesView() => new UseSuppliesView.Context { item = Stones };
    static ViewContext UseSuppliesConfirmView() => new UseSuppliesConfirmView.Context { item = Stones, quantity = 3 };
    static ViewContext UseSupplyView() => new UseSupplyView.Context { item = Stones };
    static ViewContext UseBoosterView() => new UseBoosterView.Context { item = Stones };
    static ViewContext UseBackgroundSupplyView() => new UseBackgroundSupplyView.Context { item = Stones };

    static void InventoryViewMoment(QuickStart game)
    {
        game.Rest();
        game.Host.Click(game.World.FindAll<ItemIconSmall>().First(icon => icon.Item != null).Object);
        game.Rest();
    }
}
