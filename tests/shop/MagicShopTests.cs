using Tarnesk.Models;
using Tarnesk.Sdk;

namespace Tests;

[Collection("game")]
public class MagicShopTests
{
    static MagicBuyItemField Product(Game game, string name) => game.Host.World.FindAll<MagicBuyItemField>().First(field => field.Object.Find("itemName")!.Get<Text>()!.Value == name);

    static void Buy(Game game, string name)
    {
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(MagicView), "the shop");
        // Sets stand at the end.
        var list = game.Play.Top!.Object.Find("productList")!.Get<ScrollView>()!;
        list.Offset = name.EndsWith('袋') ? list.Range : default;
        var button = Product(game, name).Object.Find("changeButton")!;
        game.Until(() => button.Get<Button>()!.TakesClicks, "the button");
        game.Host.Click(button);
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
    public void FromTheHeadersButtonToTheNewBalanceAndBack()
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

    [Fact]
    public void ThanksThatWereLostComeWithTheNextVisit()
    {
        using var game = Begin();
        game.Server.Change(me => me.Of<Server.MagicSales>().Age = 2);
        game.Tap("buyButton");
        game.Server.Trouble.Next("_c=Order.after_order_success", Server.Fault.Dead, 4);
        Buy(game, "魔石の小瓶");
        Answer(game, "ConfirmButton");
        game.Until(() => game.Shown == nameof(DialogView), "what has happened");
        Assert.StartsWith("お支払いは済んでいます。", game.Text("_content"));
        TapOn<DialogView>(game, "_confirmBt");
        TapOn<MagicView>(game, "closeButton");
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(HomeView), "home");
        game.Tap("buyButton");
        TapOn<MagicCompPopUp>(game, "okButton");
        TapOn<MagicBuyPrivilegePopUp>(game, "closeButton");
    }

    [Fact]
    public void WhoSaysNoPaysNothingAndMayChangeHisMind()
    {
        using var game = Begin();
        game.Server.Change(me => me.Of<Server.MagicSales>().Age = 1);
        int before = game.Server.Change(me => me.Purse.Magic);
        game.Tap("buyButton");
        // The young are asked whether they may.
        Buy(game, "魔石の雫");
        TapOn<ConsentCheckView>(game, "cancelButton");
        game.Server.Change(me => me.Of<Server.MagicSales>().Age = 2);
        TapOn<MagicView>(game, "closeButton");
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(HomeView), "home");
        game.Tap("buyButton");
        // Set, box and payment can each be left.
        Buy(game, "旅支度の袋");
        TapOn<MagicRmbBoxPopUp>(game, "cancelButton");
        Buy(game, "旅支度の袋");
        TapOn<MagicRmbBoxPopUp>(game, "changeButton");
        Answer(game, "CancelButton");
        game.Until(() => game.Shown == nameof(DialogView), "what has happened");
        Assert.Equal("購入をとりやめました。", game.Text("_content"));
        TapOn<DialogView>(game, "_confirmBt");
        Assert.Equal(before, game.Server.Change(me => me.Purse.Magic));
        Buy(game, "旅支度の袋");
        TapOn<MagicRmbBoxPopUp>(game, "changeButton");
        Answer(game, "ConfirmButton");
        game.Until(() => game.Shown == nameof(MagicCompPopUp), "the thanks");
        Assert.Equal(before + 200, game.Server.Change(me => me.Purse.Magic));
        TapOn<MagicCompPopUp>(game, "okButton");
        TapOn<MagicBuyPrivilegePopUp>(game, "closeButton");
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(MagicView), "the shop");
        Assert.Equal("今週 1/3", Product(game, "旅支度の袋").Object.Find("noteText")!.Get<Text>()!.Value);
    }

    [Fact]
    public void APaymentThatNobodyConfirmsIsNeitherForgottenNorMadeTwice()
    {
        using var game = Begin();
        List<string> orders = [];
        PhoneBridge.Provide(VXGameSdk.SDK_JAVA_CLASS, (method, args) =>
        {
            if (method != "pay") return PublisherStandIn.Answer(method, args);
            orders.Add((string)args[6]);
            return null!;
        });
        try
        {
            game.Server.Change(me => me.Of<Server.MagicSales>().Age = 2);
            int before = game.Server.Change(me => me.Purse.Magic);
            bool Settle(string order, bool isPaid) => game.Server.Change(me => me.Of<Server.MagicSales>() is var sales && sales.Hear(me, order, sales.Orders[order].Sign, isPaid));

            game.Tap("buyButton");
            Buy(game, "魔石の雫");
            game.Host.Click(Product(game, "魔石の雫").Object.Find("changeButton")!);
            // The publisher keeps silent. After a while the shop is free; whoever wants to buy again is asked.
            game.Until(() => orders.Count > 0 && !ModalService.Instance.IsWaiting, "patience to end");
            Buy(game, "魔石の小瓶");
            TapOn<DialogView>(game, "_cancleBt");
            Assert.Single(orders);

            // It says that all is well, but the server hears nothing of it.
            game.Until(() => game.Shown == nameof(MagicView), "the shop");
            game.Play.Top!.Object.Get<MagicSale>()!.PayResult("1", orders[0], "trade", "");
            game.Until(() => game.Shown == nameof(DialogView), "what has happened");
            Assert.StartsWith("お支払いを確認しています。", game.Text("_content"));
            Assert.Equal(before, game.Server.Change(me => me.Purse.Magic));

            // The word comes while the game is closed, and comes twice; another one's word doesn't count.
            game.StartAgain();
            Assert.False(game.Server.Change(me => me.Of<Server.MagicSales>().Hear(me, orders[0], "made up", true)));
            Assert.True(Settle(orders[0], true));
            Assert.True(Settle(orders[0], true));
            game.Enter();
            game.Tap("buyButton");
            game.Until(() => game.Shown == nameof(MagicCompPopUp), "the thanks");
            Assert.Equal("魔石100個を\nお届けしました。", game.Text("messageText"));
            Assert.Equal(before + 100, UserService.Instance.resource.magic);
            Assert.Empty(OpenOrders.All);
        }
        finally { PhoneBridge.Provide(VXGameSdk.SDK_JAVA_CLASS, PublisherStandIn.Answer); }
    }

    [Theory]
    [InlineData(true, nameof(MagicCompPopUp))]
    [InlineData(false, nameof(DialogView))]
    public void WhoComesBackFromAPublisherThatNeverAnswersHearsHowItEnded(bool isPaid, string told)
    {
        using var game = Begin();
        string order = "";
        PhoneBridge.Provide(VXGameSdk.SDK_JAVA_CLASS, (method, args) => method == "pay" ? order = (string)args[6] : PublisherStandIn.Answer(method, args));
        try
        {
            game.Server.Change(me => me.Of<Server.MagicSales>().Age = 2);
            game.Tap("buyButton");
            Buy(game, "魔石の雫");
            game.Until(() => order != "", "the payment");
            World.Current.Machine.TellFocus(false);
            Assert.True(game.Server.Change(me => me.Of<Server.MagicSales>() is var sales && sales.Hear(me, order, sales.Orders[order].Sign, isPaid)));
            World.Current.Machine.TellFocus(true);
            game.Until(() => game.Shown == told, told);
            // The shop looks at its goods again below.
            game.Until(() => !ModalService.Instance.IsWaiting, "the end of waiting");
            // Its answer comes after all, and is no news.
            ViewService.Instance.GetView<MagicView>().Object.Get<MagicSale>()!.PayResult(isPaid ? "1" : "0", order, "", "");
            game.Play.Rest(2);
            Assert.Equal(told, game.Shown);
            Assert.Empty(OpenOrders.All);
        }
        finally { PhoneBridge.Provide(VXGameSdk.SDK_JAVA_CLASS, PublisherStandIn.Answer); }
    }

    [Fact]
    public void OfTwoOrdersForOnePresentOnlyOneIsCharged()
    {
        using var game = Begin();
        game.Server.Change(me =>
        {
            var sales = me.Of<Server.MagicSales>();
            var present = Server.MagicSales.Products(me.World).First(product => product.Kind == "present");
            var (one, other) = (sales.Place(present), sales.Place(present));
            Assert.True(sales.Hear(me, one.Number, one.Sign, true));
            int before = me.Purse.Magic;
            Assert.False(sales.Hear(me, other.Number, other.Sign, true));
            Assert.Equal(before, me.Purse.Magic);
            return true;
        });
    }

    // In a bottle, in a set, or day by day, which is a gift.
    [Theory, InlineData(2, 500, 530), InlineData(21, 200, 200), InlineData(10, 300, 300)]
    public void WhatMoneyHasPaidForCountsAsBought(int product, int bought, int counted)
    {
        using var game = Begin();
        Assert.Equal((bought, counted), game.Server.Change(me =>
        {
            me.Purse.PaidMagic = 0;
            var sales = me.Of<Server.MagicSales>();
            var (number, sign) = sales.Place(Server.MagicSales.Products(me.World).First(one => one.Id == product));
            Assert.True(sales.Hear(me, number, sign, true));
            return (me.Purse.PaidMagic, sales.Since(me.World, Server.Clock.Monday));
        }));
    }

    [Fact]
    public void WhoLacksMagicBuysSomeAndGoesOnWhereHeWas()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 20);
        game.Server.Change(me => (me.Purse.Magic = 2900, me.Of<Server.MagicSales>().Age = 2));
        game.Enter();
        game.Open("GachaCheckDrawView");
        Assert.False(game.Play.Find("startButton")!.Get<Button>()!.Usable);
        game.Tap("buyButton");
        Buy(game, "魔石の小瓶");
        Answer(game, "ConfirmButton");
        TapOn<MagicCompPopUp>(game, "okButton");
        // The campaign runs, and this was the first purchase of the week.
        TapOn<MagicPurchaseCampaignPopup>(game, "closeButton");
        TapOn<MagicBuyPrivilegePopUp>(game, "closeButton");
        Assert.Contains("いま 530個", game.Text("zazuduText"));
        TapOn<MagicView>(game, "closeButton");
        game.Until(() => game.Play.IsIdle && game.Shown == "GachaCheckDrawView", "the question");
        Assert.True(game.Play.Find("startButton")!.Get<Button>()!.Usable);
    }

    [Fact]
    public void APresentComesEveryDayAndCanBeBoughtAgainWhenItIsOver()
    {
        using var game = Begin();
        game.Server.Change(me => me.Of<Server.MagicSales>().Age = 2);
        int Letters() => game.Server.Change(me => me.Of<Server.Letters>().All.Count(letter => letter.Subject == "十四日の贈りもの"));
        game.Tap("buyButton");
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(MagicView), "the shop");
        game.Host.Click(Product(game, "十四日の贈りもの").Object.Find("detailButton")!);
        TapOn<MagicPresentDetailView>(game, "buyButton");
        Answer(game, "CancelButton");
        TapOn<DialogView>(game, "_confirmBt");
        game.Play.Rest(1);
        TapOn<MagicPresentDetailView>(game, "buyButton");
        Answer(game, "ConfirmButton");
        game.Until(() => game.Shown == nameof(MagicCompPopUp), "the thanks");
        Assert.Equal("魔石300個を\nお届けしました。", game.Text("messageText"));
        TapOn<MagicCompPopUp>(game, "okButton");
        // The shop below goes on.
        game.Until(() => game.Shown == nameof(HomeMagicPresentView), "the present");
        Assert.Equal("14", game.Text("limitDate10") + game.Text("limitDate1"));
        TapOn<HomeMagicPresentView>(game, "closeButton");
        TapOn<MagicBuyPrivilegePopUp>(game, "closeButton");
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(MagicView), "the shop");
        Assert.False(Product(game, "十四日の贈りもの").Object.Find("changeButton")!.Get<Button>()!.Usable);
        // Magic and sweets, a letter each.
        Assert.Equal(2, Letters());
        for (var day = 2; day <= 15; day++)
        {
            game.Server.Clock.Advance(TimeSpan.FromDays(1));
            Assert.Equal(2 * Math.Min(day, 14), Letters());
        }

        // With the next purchase the player hears that it is over.
        Buy(game, "魔石の雫");
        Answer(game, "ConfirmButton");
        TapOn<MagicCompPopUp>(game, "okButton");
        TapOn<HomeMagicPresentView>(game, "closeButton");
        TapOn<HomeMagicPresentFinishView>(game, "buyButton");
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(MagicPresentDetailView), "the present's details");
        Assert.True(game.Play.Find("buyButton")!.Get<Button>()!.Usable);
        // Whoever doesn't buy it is back at the question.
        TapOn<MagicPresentDetailView>(game, "cancelButton");
        TapOn<HomeMagicPresentFinishView>(game, "closeButton");
        TapOn<MagicBuyPrivilegePopUp>(game, "closeButton");
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(MagicView), "the shop");
    }

    [Fact]
    public void InABrowserThePageAroundTheGamePays()
    {
        using var game = Begin();
        game.Server.Change(me => me.Of<Server.MagicSales>().Age = 1);
        game.Tap("buyButton");
        game.Until(() => game.Play.IsIdle && game.Shown == nameof(MagicView), "the shop");
        // Nobody is asked for consent there, and after a no one may try again.
        BuyThere("cancel");
        BuyThere("broken");
        while (game.Shown != nameof(ErrorPopupView)) game.Host.Step();

        void BuyThere(string answer)
        {
            game.Play.Rest(0.5);
            var general = ConfigService.Instance.General;
            var before = general.OSPlatform;
            general.OSPlatform = Tarnesk.Configs.Platform.Browser;
            try { Buy(game, "魔石の雫"); }
            finally { general.OSPlatform = before; }
            Assert.True(ModalService.Instance.IsWaiting);
            ExternalCaller.Instance.PaymentResult($$"""{"status":"{{answer}}","payment_id":"7"}""");
        }
    }

    [Theory]
    [InlineData("6.00", "1", 600)]
    [InlineData("4.99", "1", 499)]
    [InlineData("120", "21", 12000)]
    [InlineData("", "1", null)]
    [InlineData("free", "1", null)]
    [InlineData("0", "1", null)]
    [InlineData("-5", "1", null)]
    [InlineData("99999999999", "1", null)]
    [InlineData("120", "x", null)]
    public void OnlyWhatHasAPriceAndANumberIsSold(string price, string id, int? fee) =>
        Assert.Equal(fee, MagicSale.Terms(new(new()) { price = price, magicShopId = id })?.Fee);
}
