namespace Tests;

[Collection("game")]
public class SaleTests
{
    [Fact]
    public void ChosenHeroesAreSoldAndNobodyElse()
    {
        using var game = new Game();
        game.Enter();
        game.Open("CardSaleBulkView");
        var cache = CacheDataService.Instance;
        var before = cache.CardList.Select(card => card.cardSeqId).ToList();
        long money = UserService.Instance.resource.money;
        var icons = game.Play.Top!.Object.GetAllBelow<CardIcon2>().Where(icon => icon.cardInfo != null).ToList();
        Assert.Equal(before.Count, icons.Count);

        // Who stands in a deck cannot be chosen; who is chosen can be left out again.
        Click(icons.First(icon => !icon.IsActive));
        Assert.False(game.Host.Find<Button>("okButton").Usable);
        var free = icons.Where(icon => icon.IsActive).ToList();
        foreach (int i in new[] { 0, 1, 2, 1 }) Click(free[i]);
        long[] sold = [free[0].cardInfo.cardSeqId, free[2].cardInfo.cardSeqId];
        long price = free[0].cardInfo.price + free[2].cardInfo.price;
        Assert.Equal($"{price}", game.Text("priceText"));

        game.Tap("okButton");
        game.Until(() => game.Shown == "CardSaleCheckBulkView", "the question");
        game.Tap("saleButton", 4);
        game.Until(() => game.Shown == "LapisLazuliGetView", "the lapis lazuli");
        game.Host.Click(game.Play.Top!.Object.Find("closeButton")!);
        game.Play.Rest(1);
        Assert.Equal("CardSaleBulkView", game.Shown);
        Assert.Equal(before.Except(sold), cache.CardList.Select(card => card.cardSeqId));
        Assert.Equal(money + price, UserService.Instance.resource.money);
        Assert.Equal("--", game.Text("priceText"));

        void Click(CardIcon2 icon)
        {
            game.Host.Click(icon.Object);
            game.Play.Rest(0.6);
        }
    }
}
