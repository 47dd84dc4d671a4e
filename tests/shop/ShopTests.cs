using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class ShopTests
{
    static IEnumerable<Good> Goods(Game game) => game.Host.World.FindAll<ShopBuyItemField>().Select(field => field.Good);
    static void Tab(Game game, string name) => game.TapAt<Tab>(tab => tab.Object.Name == name, 1);

    [Fact]
    public void The_doors_open_on_three_shops_and_closing_leads_back()
    {
        using var game = new Game();
        game.Enter();
        game.Open("HomeView");
        game.Tap("shopButton", 1);
        Assert.Equal("ShopView", game.Shown);
        Assert.All(Goods(game), good => Assert.Equal(Shop.Constants.TypeCategoryResource, good.Shop.category));
        Tab(game, "FurnitureButton");
        // The shop stays as it was while the player looks into another one.
        Tab(game, "MysteriousTab");
        Assert.All(Goods(game), good => Assert.NotNull(good.Mystery));
        Tab(game, "ShopTab");
        Assert.All(Goods(game), good => Assert.Equal(Shop.Constants.TypeCategoryFurniture, good.Shop.category));
        game.Tap("closeButton");
        Assert.Equal("HomeView", game.Shown);

        Destination.Of(HomeReport.Constants.TypeDestinationShopItem).Open();
        game.Until(() => game.Shown == "ShopView" && Goods(game).All(good => good != null), "the items");
        Assert.All(Goods(game), good => Assert.Equal(Shop.Constants.TypeCategoryItem, good.Shop.category));
    }
}
