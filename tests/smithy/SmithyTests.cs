using Server;

namespace Tests;

[Collection("game")]
public sealed class SmithyTests : IDisposable
{
    const int Steel = 18010001, Sword = 1011001;

    readonly Game game = new();

    public void Dispose() => game.Dispose();

    int Swords => game.Server.Change(me => me.Roster.Pieces.Count(piece => piece.Id == Sword));

    [Fact]
    public void AWeaponIsForgedAgainAndAgainUntilTheSteelRunsOut()
    {
        game.Enter();
        game.Server.Change(me => (me.Bag.Items[Steel], me.Purse.Resources[1]) = (4, 60));
        int swords = Swords;
        var (money, magic) = game.Server.Change(me => (me.Purse.Money, me.Purse.Magic));
        ViewService.Instance.ChangeView("SmithyView");
        game.Tap("smithyButton", restSeconds: 1);
        game.Tap("Forge");
        Assert.Equal("SmithyConfirmationPopUp", game.Shown);
        game.Tap("confirmButton");
        game.Until(() => game.Shown == "SmithyCompletionPopUp" && ViewService.Instance.GetView<SmithyAnimationPopUp>() == null, "the result");
        Assert.Equal((swords + 1, money - 200), (Swords, game.Server.Change(me => me.Purse.Money)));

        // Forty of the second store are missing now. Whoever is impatient skips the film.
        game.Tap("retryButton");
        Assert.Equal("SmithyMagicConfirmationPopUp", game.Shown);
        game.Tap("confirmButton", restSeconds: 0.2);
        game.Tap("Skip");
        game.Until(() => game.Shown == "SmithyCompletionPopUp" && ViewService.Instance.GetView<SmithyAnimationPopUp>() == null, "the result");
        Assert.Equal((swords + 2, magic - 4), (Swords, game.Server.Change(me => me.Purse.Magic)));
        Assert.False(game.Host.Find("retryButton").Get<Button>()!.Usable);
        game.Tap("Done");
        Assert.Equal("SmithyDevisePopUp", game.Shown);
        Assert.False(game.Host.Find("Forge").Get<Button>()!.Usable);
    }
}
