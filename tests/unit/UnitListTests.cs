namespace Tests;

[Collection("game")]
public class UnitListTests
{
    static CacheDataService Cache => CacheDataService.Instance;

    [Fact]
    public void A_hero_is_chosen_made_the_main_one_looked_at_and_found_again()
    {
        using var game = new Game();
        game.Enter();
        game.Host.Click(game.Host.World.Find("button2")!.Find("subButton")!);
        game.Until(() => game.Shown == "AllUnitView", "the list");
        game.Play.Rest(1);
        var other = Cache.CardList.First(card => !card.mainCard);
        Choose(game, other.cardName);
        game.Tap("setMainButton", 1);
        Assert.Equal(other.cardName, Cache.CardList.Single(card => card.mainCard).cardName);
        Assert.False(game.Host.Find<Button>("setMainButton").Usable);

        game.Tap("detailButton", 1);
        game.Until(() => game.Shown == "AllUnitInfoView", "the hero");
        game.Play.Rest(1);
        Assert.Equal(other.cardName, game.Text("characterName"));
        // Main heroes are not for sale.
        Assert.False(game.Host.Find<Button>("saleButton").Usable);
        HeaderService.Instance.OnHeaderCloseEvent();
        game.Until(() => game.Shown == "AllUnitView", "the list again");
        game.Play.Rest(1);
        Assert.Equal(other.cardName, game.Text("characterName"));

        game.Tap("crowTab", 1);
        Assert.Equal($"{Cache.CrowCount} / {Cache.MaxCrowCount}", game.Text("cardCountText"));
        Assert.False(game.Host.Find<Button>("synthesisButton").Usable);
        HeaderService.Instance.OnHomeButtonEvent();
        game.Until(() => game.Shown == "HomeView", "the home screen");
        Assert.Equal(other.cardId, UserService.Instance.mainCard.mainCardId);
    }

    internal static void Choose(Game game, string name)
    {
        game.Host.Click(game.Play.Top!.Object.GetAllBelow<CardIcon1>().First(icon => icon.cardInfo?.cardName == name).Object);
        game.Play.Rest(0.5);
    }
}
