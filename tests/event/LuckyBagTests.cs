using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class LuckyBagTests
{
    static Game Open(string page, int week)
    {
        Game game = new();
        game.Server.Change(me => (me.Of<Server.MagicSales>().Age = 2, me.Profile.BornAt = Server.Clock.Monday.AddDays(-7 * (week - 1)).ToDateTime(new(12, 0))));
        game.Enter();
        game.Open(page);
        return game;
    }

    [Theory]
    [InlineData("Event17010101MainPageView", "Event17010101FinishView", 3)]
    [InlineData("Event17080301MainPageView", "Event17080301FinishPopup", 6)]
    public void ABagIsPaidForAndOpened(string page, string finish, int week)
    {
        using var game = Open(page, week);
        int before = game.Server.Change(me => me.Purse.Magic);
        LuckyBagField[] Bags() => [.. game.Host.World.FindAll<LuckyBagField>()];
        string Stock() => Bags()[2].Object.Find("stockText")!.Get<Text>()!.Value;
        Assert.Equal(["福袋「梅」", "福袋「竹」", "福袋「松」"], Bags().Select(bag => bag.Object.Find("nameText")!.Get<Text>()!.Value));
        Assert.Equal("残り 1", Stock());
        Pay(game, Bags()[2]);
        game.Until(() => game.Shown == finish, "the bag");
        Assert.Equal(7, game.Play.Top!.Object.GetAllBelow<ItemIconCommon>().Count());
        Assert.Equal(before + 3000, UserService.Instance.resource.magic);
        game.Tap("closeButton");
        game.Until(() => game.Play.IsIdle && game.Shown == page, "the page");
        Assert.Equal("売り切れ", Stock());
    }

    [Fact]
    public void ABagThatWasPaidBeforeTheConnectionBrokeIsOpenedOnTheNextVisit()
    {
        using var game = Open(nameof(Event17080301MainPageView), week: 6);
        game.Server.Trouble.Next("_c=Event17080301.finish", Server.Fault.Dead, 4);
        Pay(game, game.Host.World.FindAll<LuckyBagField>().First());
        game.Until(() => game.Shown == nameof(DialogView), "what has happened");
        game.TapOnTop("_confirmBt");
        game.Tap("closeButton");
        game.Until(() => game.Shown == "HomeView" && game.Play.IsIdle, "home");
        ViewService.Instance.AddModalView(nameof(Event17080301MainPageView));
        game.Until(() => game.Shown == nameof(Event17080301FinishPopup), "the bag");
        Assert.Empty(OpenOrders.All);
    }

    [Fact]
    public void ABagIsOpenedAlsoWhereTheAnswerTellsNothingOfIt()
    {
        using var game = Open(nameof(Event17080301MainPageView), week: 6);
        game.Server.Trouble.Bodies["Event17080301.finish"] = "null";
        Pay(game, game.Host.World.FindAll<LuckyBagField>().First());
        game.Until(() => game.Shown == nameof(Event17080301FinishPopup), "the bag");
    }

    static void Pay(Game game, LuckyBagField bag)
    {
        game.Host.Click(bag.Object.Find("buyButton")!);
        game.Until(() => game.Host.World.FindAll<Dialog>().Any(), "the publisher's question");
        game.Play.Rest(0.2);
        game.Host.Click(game.Host.World.FindAll<Dialog>().First().Object.Find("ConfirmButton")!);
    }

    [Fact]
    public void MagicThatWasPaidMeanwhileIsThankedForAsMagic()
    {
        using var game = new Game();
        game.Enter();
        var order = game.Server.Change(me =>
        {
            var (number, sign) = me.Of<Server.MagicSales>().Place(Server.MagicSales.Products(me.World).First(product => product.Id == 1));
            me.Of<Server.MagicSales>().Hear(me, number, sign, true);
            return number;
        });
        OpenOrders.Keep(order, new(new()) { product_type = 1, quantity = 100 });
        ViewService.Instance.AddModalView("Event17010101MainPageView");
        game.Until(() => game.Shown == nameof(MagicCompPopUp), "the thanks");
        Assert.Equal("魔石100個を\nお届けしました。", game.Text("messageText"));
    }
}
