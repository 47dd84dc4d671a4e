using Tarnesk;
using Commands = Tarnesk.Commands;

namespace Desktop;

static partial class Samples
{
    static ViewContext ChangeNeedMagicWarningPopUp() => new ChangeNeedMagicWarningPopUp.Context { beforeText = 30, afterText = 20 };

    static ViewContext PrizesView() => new PrizesView.Context
    {
        message = "毎日の任務をはたしました。",
        prizes = [Prize.Coins(Currency.Money, 2000), Prize.Coins(Currency.Lapis, 5), Prize.Item(16010001, 3), Prize.Item(61020001, 800), Prize.Hero(10114002), Prize.Equipment(1014002)],
    };

    static void PiecesMoment(QuickStart game)
    {
        game.Host.Click("Amount");
        game.Rest();
    }

    static ViewContext ShopView() => new ShopView.Context { TabType = 2 };

    static void ShopViewMoment(QuickStart game)
    {
        game.Until(() => game.World.FindAll<PlaceImage>().All(place => place.Object.Get<Image>()!.Enabled), "the shop's picture");
        game.Rest();
    }

    static Purchase Sweets(int count) => new(new(1, "金平糖", Prize.Item(16010001, 1), Currency.Money, 300) { Description = "星のかけらのような甘い菓子", Badge = 3 }, count);
    static ViewContext ShopBuyItemSetConfirmBox(QuickStart game)
    {
        var set = game.Ask(Commands.ItemShop.GetLineup(2)).collection.Select(line => new Tarnesk.Models.Shop(line.dictionary)).First(shop => shop.type == 99);
        return new ShopBuyItemSetConfirmBox.Context { shop = set, list = [.. game.Ask(Commands.ItemShop.GetItemsetDetail(set.goodsId)).collection.Select(line => new Tarnesk.Models.ShopItemSet(line.dictionary))] };
    }

    static ViewContext ShopBuyItemCheckPopUp() => Sweets(3).Question(() => { });
    static ViewContext ShopBuyItemCompletionPopUp() => Sweets(3).Thanks(() => { });

    static ViewContext? ShopCheckView(string screen) => ViewContext.Of(screen, "purchase", Sweets(3));
    static ViewContext? ShopThanksView(string screen) => ViewContext.Of(screen, "purchase", Sweets(3));

    // The first good among the stores.
    static Purchase Store(QuickStart game) => new(Good.All(game.Ask(Commands.ItemShop.GetLineup(1)).collection)[0], 1);
    static ViewContext ShopBuyResourceCheckPopUp(QuickStart game) => Store(game).Question(() => { });
    static ViewContext ShopBuyResourceCompletionPopUp(QuickStart game) => Store(game).Thanks(() => { });
}
