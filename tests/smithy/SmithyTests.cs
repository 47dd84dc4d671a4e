using Server;

namespace Tests;

[Collection("game")]
public sealed class SmithyTests : IDisposable
{
    const int Steel = 18010001, Sword = 1011001;

    readonly Game game = new();

    public void Dispose() => game.Dispose();

    // As fast as an impatient finger.
    void TapTwice(string name)
    {
        game.Until(() => game.Host.World.Find(name) != null, name);
        var thing = game.Host.Find(name);
        var place = Vector2.Transform(thing.Rect.Center, thing.WorldMatrix);
        game.Play.Tap(name);
        game.Host.Click(place);
        game.Play.Rest(1);
    }

    int Swords => game.Server.Change(me => me.Roster.Pieces.Count(piece => piece.Id == Sword));

    [Fact]
    public void AWeaponIsForgedAgainAndAgainUntilTheSteelRunsOut()
    {
        game.Enter();
        game.Server.Change(me => (me.Bag.Items[Steel], me.Purse.Resources[1]) = (4, 60));
        int swords = Swords;
        var (money, magic) = game.Server.Change(me => (me.Purse.Money, me.Purse.Magic));
        ViewService.Instance.ChangeView("SmithyView");
        TapTwice("smithyButton");
        // Under the finger a recipe tells what it makes.
        game.TapAt<SmithyEquipmentButton>(recipe => recipe.Object.ActiveInTree);
        TapTwice("Forge");
        Assert.Equal("SmithyConfirmationPopUp", game.Shown);
        TapTwice("confirmButton");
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

    [Fact]
    public void AFullBoxTakesNoMoreAndNothingIsLost()
    {
        game.Enter();
        game.Server.Change(me => (me.Bag.Items[Steel], me.Roster.PieceCapacity) = (4, 1));
        ViewService.Instance.ChangeView("SmithyView");
        game.Tap("smithyButton", restSeconds: 1);
        game.Tap("Forge");
        game.Tap("confirmButton", restSeconds: 1);
        Assert.Equal(("DialogView", 4), (game.Shown, game.Server.Change(me => me.Bag.Count(Steel))));
        game.Tap("_confirmBt");
        Assert.Equal("SmithyDevisePopUp", game.Shown);
    }

    [Fact]
    public void WhatAnotherWindowHasUsedUpIsNotAskedForForEver()
    {
        game.Enter();
        game.Server.Change(me => me.Bag.Items[Steel] = 4);
        ViewService.Instance.ChangeView("SmithyView");
        game.Tap("smithyButton", restSeconds: 1);
        game.Tap("Forge");
        game.Server.Change(me => me.Bag.Items[Steel] = 0);
        game.Tap("confirmButton", restSeconds: 1);
        game.Tap("_confirmBt", restSeconds: 1);
        Assert.Equal(("SmithyDevisePopUp", false), (game.Shown, game.Host.Find("Forge").Get<Button>()!.Usable));
    }

    [Fact]
    public void ARuneIsEngravedUntilNoPlaceIsLeft()
    {
        const int Power = 1002;
        game.Enter();
        var seq = game.Server.Change(me =>
        {
            foreach (var other in me.Roster.Pieces) other.Level = 0;
            me.Of<Town>().Of("smithy").Level = 2;
            (me.Bag.Items[Power], me.Bag.Items[1001]) = (2, 1);
            // One that somebody wears: the hero carries the rune from now on.
            var piece = me.Roster.Pieces.First(piece => piece.Wearer != 0 && me.World.Equipment[piece.Id] is { Part: 0, Job: 101 });
            (piece.Level, piece.Runes) = (2, []);
            return piece.Seq;
        });
        ViewService.Instance.ChangeView("SmithyView");
        game.Tap("buriendButton", restSeconds: 1);
        for (int runes = 1; runes <= 2; runes++)
        {
            game.Tap("runeSelectButton", restSeconds: 1);
            game.TapAt<SmithySelectRuneButton>(button => button.rune?.itemId == Power);
            game.Tap("Engrave");
            game.Tap("confirmButton", restSeconds: 1);
            Assert.Equal("SmithyEngraveCompletionPopUp", game.Shown);
            Assert.Equal((runes, 2 - runes), game.Server.Change(me => (me.Piece(seq).Runes.Count, me.Bag.Count(Power))));
            game.Tap("Done", restSeconds: 1);
        }
        // It is full and has left the list.
        Assert.Equal("SmithyEngraveDevisePopUp", game.Shown);
        Assert.Null(game.Host.World.Find("runeSelectButton"));
        game.Open("AllUnitView");
        Assert.Contains(CacheDataService.Instance.CardList, card => card.equipmentList?.Exists(item => item.runeList.Count(rune => rune.runeId == $"{Power}") == 2) == true);
    }
}
