using static Tarnesk.Models.Shop.Constants;

namespace Tarnesk;

/// <summary>The item shop: resources, items, furniture and backgrounds, all fetched at once.</summary>
public class BabaiShopView : BaseShopView
{
    const int Categories = 4;

    [Scene] ShopBuyResourceWindow resourceWindow;
    [Scene] ShopBuyBackGroundWindow backGroundWindow;

    readonly List<Good>[] categorys = new List<Good>[Categories + 1];
    // Whose new goods the player has seen.
    readonly SortedSet<int> seen = [];
    ShopBuyWindow[] windows;

    int Selected => tabs.Selected + 1;
    ShopBuyWindow Window => windows[tabs.Selected];

    public override void Refresh() => Window.Refresh();

    public override IEnumerator OnInit(int tabType)
    {
        if (windows != null)
        {
            Refresh();
            yield break;
        }
        windows = [resourceWindow, itemWindow, itemWindow, backGroundWindow];
        foreach (var window in windows) window.Setup(Buy, Reload);
        tabs.Setup(null, tabType - 1);
        yield return Fetch(Commands.ItemShop.GetAllLineup(), body => Read(body.dictionary), "300384");
        tabs.Setup(_ => ShowCategory(), tabs.Selected);
        Greet();
    }

    void Read(JsonDictionary lineup)
    {
        var badges = lineup.GetObject("item_shop_badges")?.collection?.Select(badge => $"{badge}").ToList() ?? [];
        for (int category = 1; category <= Categories; category++)
        {
            categorys[category] = Good.All(lineup.GetObject($"{category}")?.collection);
            bool isNew = tabs[category - 1].IsNew = categorys[category].Exists(good => good.IsNew);
            if (!isNew && categorys[category].Count > 0 && badges.Contains($"{category}")) tabs[category - 1].ShowAttention();
        }
    }

    void ShowCategory(bool keepsPage = false)
    {
        foreach (var window in windows) window.Object.Active = window == Window;
        var goods = categorys[Selected] ?? [];
        Window.Show(goods, keepsPage);
        if (goods.Exists(good => good.IsNew)) seen.Add(Selected);
    }

    static RpcCommand Buy(Purchase purchase) => Commands.ItemShop.Buy(purchase.ShopId, purchase.Count, purchase.Costs);

    void Reload()
    {
        int category = Selected;
        Run(Fetch(Commands.ItemShop.GetLineup(category), body =>
        {
            categorys[category] = Good.All(body.collection);
            if (category == Selected) ShowCategory(keepsPage: true);
        }, "300384"));
    }

    /// <summary>Nobody waits for the answer.</summary>
    public override void OnClickCloseButton()
    {
        if (seen.Count > 0) RpcService.Instance.Call(Commands.ItemShop.ResetNews(new() { ["categories"] = [.. seen] }), _ => ViewService.Instance.GetView<HomeView>()?.UpdateNotification());
        seen.Clear();
    }
}

/// <summary>The item shop as a screen of its own. Only a server opens it.</summary>
public class ShopViewOld : ViewBase
{
    public class Context : ViewContext
    {
        public Action onCloseEvent;
        public int tabType = TypeCategoryResource;
    }

    [Scene] BabaiShopView shop;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        HeaderService.Instance.OnHeaderCloseEvent = () =>
        {
            shop.OnClickCloseButton();
            Close(context.onCloseEvent);
        };
        HeaderService.Instance.OnBuyMagicEvent = shop.Refresh;
        yield return shop.OnInit(context.tabType);
    }
}
