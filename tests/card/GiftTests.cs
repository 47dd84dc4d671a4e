namespace Tests;

[Collection("game")]
public class GiftTests
{
    [Fact]
    public void AHeroGetsPresentsUntilTheTrustGrows()
    {
        using var game = new Game();
        game.Enter();
        game.Open("CardGiftSelectCardView");
        var hero = Shown<CardIcon1>().First(icon => icon.cardInfo?.cardName == "朱里");
        game.Host.Click(hero.Object);
        game.Tap("okButton");
        game.Until(() => game.Shown == "CardGiftSelectGiftView" && game.Play.IsIdle, "the gifts");

        // She is one of those who shine in the festival of the first week.
        Assert.Contains(Shown<CardGiftEventCharacterBadge>().Single().Object.GetAllBelow<Image>(), image => image is { Enabled: true, Sprite: not null });

        var before = CacheDataService.Instance.CardList.Find(card => card.cardName == "朱里")!;
        var (level, exp) = (before.trustLevel, before.trustExp);
        long had = Gift().GiftInfo.quantity;
        game.Host.Click(Gift().Object);
        game.Until(() => game.Shown == "CardGiftSelectQuantityView" && game.Play.IsIdle, "the quantity");
        game.Tap("maxButton");
        Assert.Equal($"{had}", game.Text("countText"));
        game.Tap("sendButton");
        game.Until(() => game.Shown == "CardGiftLevelUpView" && game.Play.IsIdle, "the new trust");
        game.Host.Click(game.Play.Top!.Object.Find("closeButton")!);
        game.Until(() => game.Shown == "CardGiftSelectGiftView" && game.Play.IsIdle && !game.Host.World.FindAll<CollectionGiftIcon>().Any(icon => icon.GiftInfo?.itemName == "花見団子"), "the gifts that are left");

        var after = CacheDataService.Instance.CardList.Find(card => card.cardName == "朱里")!;
        Assert.True(after.trustLevel > level && after.trustExp > exp);
        // The way back leads to the same hero.
        HeaderService.Instance.OnHeaderCloseEvent();
        game.Until(() => game.Shown == "CardGiftSelectCardView" && game.Play.IsIdle, "the heroes");
        Assert.Equal("朱里", game.Text("characterName"));

        IEnumerable<T> Shown<T>() where T : class => game.Play.Top!.Object.GetAllBelow<T>();
        CollectionGiftIcon Gift() => Shown<CollectionGiftIcon>().First(icon => icon.GiftInfo?.itemName == "花見団子");
    }
}
