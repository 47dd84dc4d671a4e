using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class MagicShopTests
{
    static MagicBuyItemField Product(Game game, string name) => game.Host.World.FindAll<MagicBuyItemField>().First(field => field.Object.Find("itemName")!.Get<Text>()!.Value == name);

    static void Buy(Game game, string name)
    {
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(MagicView), "the shop");
        game.Host.Click(Product(game, name).Object.Find("changeButton")!);
    }

    static void TapOn<TView>(Game game, string button)
    {
        game.Until(() => game.Play.IsIdle && game.Shown == typeof(TView).Name, typeof(TView).Name);
        game.Host.Click(game.Play.Top!.Object.Find(button)!);
    }

    // The publisher's question lies above all screens.
    static void Answer(Game game, string button)
    {
        game.Until(() => game.Host.World.FindAll<Dialog>().Any(), "the publisher's question");
        game.Play.Rest(0.2);
        game.Host.Click(game.Host.World.FindAll<Dialog>().First().Object.Find(button)!);
    }

    /// <summary>On a day without a campaign.</summary>
    static Game Begin()
    {
        var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 5);
        game.Enter();
        return game;
    }

    [Fact]
    public void From_the_headers_button_to_the_new_balance_and_back()
    {
        using var game = Begin();
        long before = UserService.Instance.resource.magic;
        game.Tap("buyButton");
        Buy(game, "魔石の小瓶");
        TapOn<AgeCheckView>(game, "okButton");
        Answer(game, "ConfirmButton");
        game.Until(() => game.Shown == nameof(MagicCompPopUp), "the thanks");
        Assert.Equal("魔石530個を\nお届けしました。", game.Text("messageText"));
        Assert.Equal(before + 530, UserService.Instance.resource.magic);
        TapOn<MagicCompPopUp>(game, "okButton");
        TapOn<MagicBuyPrivilegePopUp>(game, "closeButton");
        Assert.Equal($"{before + 530}", game.Text("magicText"));
        // Asked once; the week's prizes came once.
        Buy(game, "魔石の雫");
        Answer(game, "ConfirmButton");
        TapOn<MagicCompPopUp>(game, "okButton");
        TapOn<MagicView>(game, "closeButton");
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(HomeView), "home");
        Assert.Equal(before + 630, game.Server.Change(me => me.Purse.Magic));
    }
}
