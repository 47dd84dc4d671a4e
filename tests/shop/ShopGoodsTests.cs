using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class ShopGoodsTests
{
    static JsonDictionary Raw(string json) => Json.Deserialize(json)!.dictionary!;

    [Fact]
    public void WhatIsChosenIsAskedAboutPaidAndThere()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Purse.Money = 1000);
        game.Open("HomeView");
        UserService.Instance.resource.money = 1000;
        game.Open("ShopView");
        ShopBuyItemField Field(string name) => game.Host.World.FindAll<ShopBuyItemField>().First(field => field.Good.Name == name);
        var sweets = Field("金平糖").Object;
        // Three are what the money is enough for.
        Assert.Equal(["1個", "2個", "3個"], sweets.GetBelow<VostDropDown>()!.Options);
        sweets.GetBelow<VostDropDown>()!.Value = 2;
        Assert.Equal("900", sweets.Find("needCoinText")!.Get<Text>()!.Value);
        game.Host.Click(sweets.Find("changeButton")!);
        game.Until(() => game.Shown == nameof(ShopBuyItemCheckPopUp), "the question");
        Assert.Equal("100", game.Text("afterText"));
        game.Host.Click(game.Play.Top!.Object.Find("changeButton")!);
        game.Until(() => game.Shown == nameof(ShopBuyItemCompletionPopUp), "the thanks");
        Assert.Equal("3個", game.Text("itemCountText"));
        game.Tap("completionButton");
        Assert.Equal((100, "ShopView"), (UserService.Instance.resource.money, game.Shown));
        Assert.False(Field("金平糖").Object.Find("changeButton")!.Get<Button>()!.Usable);
        Assert.Equal(100, game.Server.Change(me => me.Purse.Money));
    }

    [Theory]
    // A limit, a discount that runs, one that is over, one without end, one not begun; nobody buys what is gone.
    [InlineData("""{"price_count":100,"discount_price_count":80,"discount":100,"buy_limit":3,"buy_count":1}""", 100, 2, false, false)]
    [InlineData("""{"price_count":100,"discount_price_count":80,"discount":80,"discount_end_at":"2026-01-01 01:00:00"}""", 80, null, true, false)]
    [InlineData("""{"price_count":100,"discount_price_count":80,"discount":80,"discount_end_at":"2025-12-31 23:00:00"}""", 100, null, false, false)]
    [InlineData("""{"price_count":100,"discount_price_count":80,"discount":80}""", 80, null, true, false)]
    [InlineData("""{"price_count":100,"discount_price_count":80,"discount":80,"discount_begin_at":"2026-01-02 00:00:00","discount_end_at":"2026-01-03 00:00:00"}""", 100, null, false, false)]
    [InlineData("""{"price_count":100,"discount":100,"buy_limit":3,"buy_count":3}""", 100, 0, false, true)]
    // Not every server names the share, or a full price.
    [InlineData("""{"price_count":100,"discount_price_count":80}""", 80, null, false, false)]
    [InlineData("""{"discount_price_count":80,"discount":100}""", 80, null, false, false)]
    public void MysteryGoodsHaveOnePresentPrice(string raw, long price, int? left, bool isReduced, bool isSoldOut)
    {
        using var game = new Game();
        game.Enter();
        var good = Good.Of(new MysterShop.MysterShopGood(Raw("""{"goods_type":11,"goods_value":16010001,"price_type":2,""" + raw[1..])), "2026-01-01 00:00:00");
        Assert.Equal((price, left, isReduced, isSoldOut), (good.Price, good.Left, good.Discount != null, good.IsSoldOut));
    }

    [Fact]
    public void EachCurrencyIsWeighedAndNamedAsWhatItIs()
    {
        using var stage = new Interface();
        stage.LogIn();
        UserService.Instance.UpdateUser(Raw("""{"resources":{"magic":5,"money":3000000000,"battle_coin":7,"lapis_lazuli":9}}"""));
        Shop Row(int type, int price) => new(Raw($$"""{"item_shop_id":"7","price_type":{{type}},"price_value":{{price}},"can_purchase_count":5}"""));
        Assert.Equal([true, false, true, true, false, true, false], new[] { (1, 5), (1, 6), (2, 2000000000), (3, 7), (3, 8), (8, 9), (4, 1) }.Select(c => ShopBuyItemField.CheckEnoughValue(Row(c.Item1, c.Item2), 1)));
        // Sums don't run over.
        Assert.False(ShopBuyItemField.CheckEnoughValue(Row(2, 2000000000), 3));
        Assert.Equal("""{"37010001":18}""", Json.Serialize(new Purchase(Good.Of(Row(8, 9)), 2).Costs));
        Assert.False(Good.Of(Row(77, 1)).IsForSale);
        // Resources, items and backgrounds without a type.
        Assert.Equal(["magic", "money", "battle_coin"], new[] { 1, 2, 4 }.Select(category => Good.Of(new Shop(Raw($$"""{"category":{{category}},"price_value":5}"""))).Currency.Key));
        var own = new Dictionary<int, Currency> { [1] = Currency.Of("amulets", "護符", 0, () => 12) };
        Assert.Equal((12, "amulets", 2), (Good.Of(Row(1, 5), own: own).Currency.Have, Good.Of(Row(1, 5), own: own).Currency.Key, Good.Of(Row(1, 5), own: own).Most));
    }

    [Theory]
    [InlineData(16010001, "金平糖", 0, 0), InlineData(1014002, "緋焔の太刀", 1014002, 0), InlineData(80112001, "小鴉", 0, 80112001)]
    public void WhateverIsWonHasANameAndAPicture(int id, string name, int gear, int card)
    {
        using var game = new Game();
        game.Enter();
        var prize = Tarnesk.Prize.Item(id, 1);
        Assert.Equal((name, gear, card), (prize.Name, prize.EquipmentId, prize.CardId));
        Assert.NotNull(AssetBundleService.Instance.LoadAsset<Sprite>(prize.Picture));
    }
}
