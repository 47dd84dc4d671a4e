using System.Text.RegularExpressions;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Lucky bags for real money. An event names its calls, and the pop-up that opens a bag.</summary>
public abstract class LuckyBagPage<TSelf, TEvent, TFinish> : EventPage<TSelf> where TSelf : ViewBase where TEvent : Commands.ISetSaleEvent where TFinish : ViewBase
{
    [Scene] Button detailButton, sairinButton;
    [Scene] SceneObject bagRow, emptyText;
    [Scene] LuckyBagField bagField;

    MagicSale sale;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        detailButton.Clicked += () => WebViewWindow.Open(WebViewWindow.GetPageUrl("information/detail/2052"), Object);
        sairinButton.Clicked += () => ViewService.Instance.ChangeView("Event17080302MainPageView");
        sale = Object.Add<MagicSale>();
        (sale.Refresh, sale.OpenBag, sale.Completed) = (Refresh, ShowContent, MagicPrizes.Show);
        yield return Refresh();
    }

    IEnumerator Refresh() => Fetch(ConfigService.Instance.General.OSPlatform switch
    {
        Configs.Platform.Android => TEvent.ListGoogleplay(), Configs.Platform.IPhone => TEvent.ListIos(), _ => TEvent.List(),
    }, Show);

    // The cheapest first, as they are numbered.
    void Show(JsonObject body)
    {
        var offer = new LuckyBag(body.dictionary ?? new());
        sale.ageType = (int)offer.ageType;
        var bags = (offer.lineup ?? []).OrderBy(bag => bag.magicShopId).ToList();
        Rows.Fill(bagRow, bagField, bags, (field, bag) => field.Setup(bag, sale.Buy));
        emptyText.Active = bags.Count == 0;
        sairinButton.Object.Active = offer.isDispButton;
    }

    IEnumerator ShowContent(OpenOrder order) => Do(TEvent.Finish(order.Number),
        body => ViewService.Instance.AddModalView(new LuckyBagFinishView<TFinish>.Context { finishInfo = new(body.dictionary ?? new()), closeWindow = () => Run(Refresh()) }),
        lost: () => MagicSale.Postpone(order, "お支払いは済んでいます。\n福袋は、次にここへ来たときに開きます。"));
}

/// <summary>A bag with its price, and how many of it are left.</summary>
public class LuckyBagField : Component
{
    [Scene] Text nameText, contentText, stockText;
    [Scene] Button buyButton;

    public void Setup(LuckyBagLineup bag, Action<Magic> buy)
    {
        var product = new Magic(new()) { magicShopId = $"{bag.magicShopId}", product_id = bag.productId, name = bag.name, description = bag.description, price = $"{bag.price}", product_type = MagicSale.Constants.TypeBag, quantity = (int)bag.quantity };
        (nameText.Value, contentText.Value, stockText.Value) = (bag.name, bag.description, !bag.isSoldOut ? $"残り {bag.buyLimit}" : bag.buyLimit > 0 ? "催しのあいだだけ" : "売り切れ");
        buyButton.Object.GetBelow<Text>().Value = MagicBuyItemField.PriceOf(product);
        buyButton.Usable = !bag.isSoldOut && MagicSale.Terms(product) != null;
        buyButton.Clicked += () => buy(product);
    }
}

/// <summary>What was in the bag.</summary>
public abstract class LuckyBagFinishView<TSelf> : PrizesViewBase where TSelf : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public LuckyBagDetail finishInfo;
        public Action closeWindow;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("福袋をあけました", NameOf(context.finishInfo), (context.finishInfo.prizeList ?? []).Select(PrizeOf), context.closeWindow);
    }

    // What stands in brackets between slashes is marked: "/「梅」/".
    static string NameOf(LuckyBagDetail bag) => Regex.Replace(bag.luckyBagName ?? "", "/「(.*?)」/", "「<color=#fff949>$1</color>」");

    static Prize PrizeOf(LuckyBagDetail.Prize prize)
    {
        if (prize.type == LuckyBagDetail.Constants.TypeItem) return Prize.Item(Number(prize.itemId), prize.quantity, prize.itemName, Number(prize.iconId));
        var magic = Prize.Coins(Currency.Magic, prize.quantity);
        return string.IsNullOrEmpty(prize.magicName) ? magic : magic with { Name = prize.magicName };
    }

    static long Number(string text) => long.TryParse(text, CultureInfo.InvariantCulture, out long number) ? number : 0;
}

public class Event17010101MainPageView : LuckyBagPage<Event17010101MainPageView, Commands.Event17010101, Event17010101FinishView>
{
    protected override string PictureAddress => "eventImage/newYear2017/bg01.png";
}

public class Event17010101FinishView : LuckyBagFinishView<Event17010101FinishView>;
public class Event17080301MainPageView : LuckyBagPage<Event17080301MainPageView, Commands.Event17080301, Event17080301FinishPopup>
{
    protected override void OnClickCloseButton() => ViewService.Instance.ChangeView(new HomeView.Context());
}

public class Event17080301FinishPopup : LuckyBagFinishView<Event17080301FinishPopup>;
