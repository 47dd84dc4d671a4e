using Tarnesk;
using Tarnesk.Models;
using Commands = Tarnesk.Commands;

namespace Desktop;

static partial class Samples
{
    static Magic Product(QuickStart game, Predicate<Magic> fits) => MagicView.Products(game.Ask(Commands.MagicShop.List()).dictionary!).Find(fits)!;

    static ViewContext MagicCompPopUp(QuickStart game) => new MagicCompPopUp.Context { data = Product(game, magic => magic.product_type == 1) };
    static ViewContext MagicRmbBoxPopUp(QuickStart game) => new MagicRmbBoxPopUp.Context { magic = Product(game, magic => magic.product_type == 4) };
    static ViewContext MagicPresentDetailView(QuickStart game) => new MagicPresentDetailView.Context { magic = Product(game, magic => magic.present) };
    static ViewContext MagicBuyPrivilegePopUp(QuickStart game) => new MagicBuyPrivilegePopUp.Context { magicWeekPrize = new(game.Ask(Commands.MagicShop.GetWeekPrizes()).dictionary!) };

    static ViewContext MagicPurchaseCampaignPopup() => new MagicPurchaseCampaignPopup.Context
    {
        campaignPrize = new(Json.Deserialize("""{"need_quantity":5000,"title":"大盤ふるまい","words":["召喚の札 ×3","昇級の巻物 ×2","経験の灯籠 ×2","招き鏡 ×2","戦貨 ×300"],"notes":"贈りものは、もうお手元に届いています。"}""")!.dictionary!),
    };

    static ViewContext Event17010101FinishView(QuickStart game) =>
        new LuckyBagFinishView<Event17010101FinishView>.Context { finishInfo = new(game.Ask(Commands.Event18010101.Detail(33)).dictionary!) };
    static ViewContext Event17080301FinishPopup(QuickStart game) =>
        new LuckyBagFinishView<Event17080301FinishPopup>.Context { finishInfo = new(game.Ask(Commands.Event18010101.Detail(31)).dictionary!) };
}
