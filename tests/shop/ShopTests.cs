using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class ShopTests
{
    static IEnumerable<Good> Goods(Game game) => game.Host.World.FindAll<ShopBuyItemField>().Select(field => field.Good);
    static void Tab(Game game, string name) => game.TapAt<Tab>(tab => tab.Object.Name == name, 1);

    // In the topmost screen.
    static void Tap(Game game, string name)
    {
        game.Host.Click(game.Play.Top!.Object.Find(name)!);
        game.Play.Rest(1);
    }

    [Fact]
    public void TheDoorsOpenOnThreeShopsAndClosingLeadsBack()
    {
        using var game = new Game();
        game.Enter();
        game.Open("HomeView");
        game.Tap("shopButton", 1);
        Assert.Equal("ShopView", game.Shown);
        Tab(game, "FurnitureButton");
        // The shop stays as it was while the player looks into another one.
        Tab(game, "MysteriousTab");
        Assert.All(Goods(game), good => Assert.NotNull(good.Mystery));
        Tab(game, "ShopTab");
        Assert.All(Goods(game), good => Assert.Equal(Shop.Constants.TypeCategoryFurniture, good.Shop.category));
        int news = UserService.Instance.status.newItemCount;
        game.Tap("closeButton");
        Assert.Equal("HomeView", game.Shown);
        // What was seen isn't new any more, the rest is.
        Assert.InRange(UserService.Instance.status.newItemCount, 1, news - 1);
        Assert.Equal($"{UserService.Instance.status.newItemCount}", game.Text("shopBadgeObject"));

        Destination.Of(HomeReport.Constants.TypeDestinationShopItem).Open();
        game.Until(() => game.Shown == "ShopView" && Goods(game).All(good => good != null), "the items");
        Assert.All(Goods(game), good => Assert.Equal(Shop.Constants.TypeCategoryItem, good.Shop.category));
    }

    [Fact]
    public void NewWaresAreCountedDownToAlsoWhereTheReplyDoesNotTellTheTime()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Trouble.Meddle = (call, reply) => { if (call == "MysteryShop.get_list") { reply["body"] = reply["body"]!.DeepClone(); reply["body"]!.AsObject().Remove("server_date"); } };
        game.Open("ShopView");
        Tab(game, "MysteriousTab");
        Assert.InRange(game.Host.Find<RestTimeViewer>("_refreshTxtGo").RestTime, 1, TimeSpan.FromDays(31).TotalSeconds);
    }

    [Fact]
    public void StoresSetsHeroesAndBackgroundsAreThereAsSoonAsTheyArePaid()
    {
        using var game = new Game();
        game.Enter();
        int sweets = game.Server.Change(me => me.Bag.Count(16010001)), heroes = game.Server.Change(me =>
        {
            me.Bag.Items.Remove(32010002);
            return me.Roster.Heroes.Count;
        });
        game.Open("HomeView");
        game.Tap("shopButton", 1);
        long rice = UserService.Instance.resource.resource1;
        game.TapAt<ShopBuyResourceData>(_ => true, 1);
        Tap(game, "changeButton");
        Tap(game, "completionButton");
        Assert.Equal(rice + 500, UserService.Instance.resource.resource1);

        Tab(game, "ItemButton");
        game.Tap("detailButton", 1);
        // Two quick taps ask once.
        var buy = game.Play.Top!.Object.Find("changeButton")!;
        game.Host.Click(buy);
        game.Host.Click(buy);
        game.Play.Rest(1);
        Assert.Single(ViewService.Instance.GetViews<ShopBuyItemCheckPopUp>());
        Tap(game, "changeButton");
        Tap(game, "completeButton");
        Assert.Equal("ShopView", game.Shown);
        Assert.True(Goods(game).First(good => good.IsSet).IsSoldOut);

        game.TapAt<ShopBuyItemField>(field => field.Good.Badge == 8, 0);
        game.Host.Click(game.Host.World.FindAll<ShopBuyItemField>().First(field => field.Good.Badge == 8).Object.Find("changeButton")!);
        game.Play.Rest(1);
        Tap(game, "changeButton");
        Tap(game, "completionButton");

        Tab(game, "BackGroundButton");
        game.TapAt<ShopBuyBackGroundItemButton>(_ => true, 1);
        game.Host.Click(game.Host.World.FindAll<ShopBuyItemField>().First(field => field.Good is { IsBackground: true }).Object.Find("changeButton")!);
        game.Play.Rest(1);
        Tap(game, "changeButton");
        Tap(game, "completionButton");
        Assert.Equal((sweets + 5, heroes + 1, 1), game.Server.Change(me => (me.Bag.Count(16010001), me.Roster.Heroes.Count, me.Bag.Count(32010002))));
    }

    [Fact]
    public void ThePedlarsGoodsChangeByThemselvesAndForMagic()
    {
        using var game = new Game();
        game.Enter();
        game.Open("HomeView");
        game.Tap("shopButton", 1);
        Tab(game, "MysteriousTab");
        var before = Goods(game).Select(good => good.ShopId).ToList();
        int magic = UserService.Instance.resource.magic;
        game.Tap("_refreshBt", 1);
        var after = Goods(game).Select(good => good.ShopId).ToList();
        Assert.Equal(magic - 50, UserService.Instance.resource.magic);
        Assert.NotEqual(before, after);
        // Another tab has goods of its own.
        Tab(game, "Category2");
        Assert.Empty(Goods(game).Select(good => good.ShopId).Intersect(after));
        Tab(game, "Category1");
        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        Tab(game, "ShopTab");
        Tab(game, "MysteriousTab");
        Assert.NotEqual(after, Goods(game).Select(good => good.ShopId));
    }
}
