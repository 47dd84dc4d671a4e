using Server;

namespace Tests;

[Collection("game")]
public sealed class EventShopTests
{
    [Fact]
    public void WhatIsBoughtWithALostAnswerIsPaidOnce()
    {
        using var game = new Game();
        game.Server.Change(me => me.Of<Standings>().Of("16122801").Left = 400);
        game.Enter();
        game.Open("Event16122801ShopView");
        game.Host.Click(game.Host.World.FindAll<ShopBuyItemField>().First(field => field.Good?.Thing.TipId == 40010010).Object.Find("changeButton")!);
        game.Until(() => game.Play.Top is ShopCheckView, "the question");
        game.Server.Trouble.Next("_c=Event16122801.buy", Fault.Cut, 4);
        game.Tap("changeButton", 1);
        Assert.Equal(("Event16122801ShopView", "50"), (game.Shown, game.Play.Top!.Object.GetAllBelow<EventBalance>().First().Object.GetBelow<Text>()!.Value));
        // Nor does it matter whether the server hears what was looked at.
        game.Server.Trouble.Next("_c=Event16122801.reset_news", Fault.Cut, 4);
        game.Tap("closeButton", 1);
        Assert.Equal("HomeView", game.Shown);
    }

    [Theory]
    // Some servers answer with nothing at all; only a plain "false" means no.
    [InlineData("null", true)]
    [InlineData("true", true)]
    [InlineData("false", false)]
    public void WhatTheServerOnlyHasToDoIsDoneWhateverItSays(string answer, bool isDone)
    {
        using var game = new Game();
        game.Server.Change(me => me.Of<Standings>().Of("16122801").Left = 400);
        game.Enter();
        game.Server.Trouble.Bodies["Event16122801.buy"] = answer;
        game.Open("Event16122801ShopView");
        game.Host.Click(game.Host.World.FindAll<ShopBuyItemField>().First(field => field.Good?.Thing.TipId == 40010010).Object.Find("changeButton")!);
        game.Until(() => game.Play.Top is ShopCheckView, "the question");
        game.Tap("changeButton", 1);
        Assert.Equal(isDone, game.Play.Top is ShopThanksView);
    }

    [Fact]
    public void WhoseStonesWereSpentElsewhereIsToldAndKeepsWhatIsLeft()
    {
        using var game = new Game();
        game.Server.Change(me => me.Of<Standings>().Of("18032201").Left = 400);
        game.Enter();
        game.Open("EventAdventShopView");
        game.Host.Click(game.Host.World.FindAll<ShopBuyItemField>().Where(field => field.Good is { Currency.Key: "11050031" }).Select(field => field.Object.Find("changeButton")!).First(button => button.Get<Button>()!.Usable));
        game.Until(() => game.Play.Top is ShopCheckView, "the question");
        game.Server.Change(me => me.Of<Standings>().Of("18032201").Left = 1);
        game.Tap("changeButton", 1);
        Assert.Equal(nameof(BuyFailsPopUp), game.Shown);
        game.Tap("okButton");
        Assert.Equal("1", game.Play.Top!.Object.GetAllBelow<EventBalance>().First().Object.GetBelow<Text>()!.Value);
    }

    [Theory]
    // Four kinds of food, as much of each; goods in coins; points that are spent.
    [InlineData("Event17011901ShopView", "17011901", 100, 40, 17010001, 1)]
    [InlineData("Event16122801ShopView", "16122801", 400, 50, 40010010, 1)]
    [InlineData("Event16121501ShopView", null, 1200, 1120, 40010016, 1)]
    [InlineData("Event161013ShopView", "16101301", 400, 350, 18010001, 3)]
    public void WhatTheEventGivesBuysItsGoods(string shop, string? id, int had, int left, int item, int count)
    {
        using var game = new Game();
        if (id != null) game.Server.Change(me => (me.Of<Standings>().Of(id).Won, me.Of<Standings>().Of(id).Left) = (400, 400));
        game.Enter();
        int owned = Owned();
        // Not every server lists them beside the points.
        UserService.Instance.status.eventItemList.Clear();
        game.Open(shop);
        Assert.Equal($"{had}", Balance());
        game.Host.Click(game.Host.World.FindAll<ShopBuyItemField>().First(field => field.Good?.Thing.TipId == item).Object.Find("changeButton")!);
        game.Until(() => game.Play.Top is ShopCheckView, "the question");
        game.Tap("changeButton");
        game.Until(() => game.Play.Top is ShopThanksView, "the thanks");
        game.Tap("completionButton");
        Assert.Equal($"{left}", Balance());
        Assert.Equal(owned + count, Owned());
        // What was ever won stays won.
        if (id != null) Assert.Equal(400, game.Server.Change(me => me.Of<Standings>().Of(id).Won));
        game.Tap("closeButton");
        Assert.Equal(nameof(HomeView), game.Shown);

        string Balance() => game.Play.Top!.Object.GetAllBelow<EventBalance>().First().Object.GetBelow<Text>()!.Value;
        int Owned() => game.Server.Change(me => me.Bag.Count(item));
    }
}
