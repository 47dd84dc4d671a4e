using static Tarnesk.Models.Shop.Constants;

namespace Tarnesk;

/// <summary>What amulets buy: items, furniture and backgrounds, all fetched at once.</summary>
public class BattleTowerShopView : ViewBase
{
    const int FirstCategory = TypeCategoryItem, Categories = 3;
    const long AmuletIcon = 62010001;

    public class Context : ViewContext
    {
        public long amuletsCount;
        public int tabType = TypeCategoryFurniture;
        /// <summary>Hears how many amulets are left.</summary>
        public Action<long> OnCloseEvent;
    }

    [Scene] Tabs tabs;
    [Scene] Button closeButton;
    [Scene] ShopBuyItemWindow itemWindow;
    [Scene] ShopBuyBackGroundWindow backGroundWindow;
    [Scene] Text eventCoinText;

    readonly List<Good>[] categories = new List<Good>[Categories];
    // Whose new goods the player has seen.
    readonly SortedSet<int> seen = [];
    Dictionary<int, Currency> currencies;
    long amuletsCount;

    ShopBuyWindow Window => tabs.Selected + FirstCategory == TypeCategoryBackGround ? backGroundWindow : itemWindow;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        amuletsCount = context.amuletsCount;
        currencies = new() { [TypePriceMagic] = Currency.Of("amulets", "護符", AmuletIcon, () => amuletsCount) };
        closeButton.Clicked += () =>
        {
            // Nobody waits for the answer.
            if (seen.Count > 0) RpcService.Instance.CallWithOutWait(Commands.BattleTower.ResetNews(new() { ["categories"] = [.. seen] }));
            Close(() => context.OnCloseEvent?.Invoke(amuletsCount));
        };
        foreach (var window in new ShopBuyWindow[] { itemWindow, backGroundWindow }) window.Setup(Buy, Reload);
        yield return Fetch(Commands.BattleTower.GetAllLineup(), body =>
        {
            for (int i = 0; i < Categories; i++)
            {
                categories[i] = Good.All(body.dictionary.GetObject($"{i + FirstCategory}")?.collection, currencies);
                tabs[i].IsNew = categories[i].Exists(good => good.IsNew);
            }
        }, "300384");
        tabs.Setup(_ => ShowCategory(), context.tabType - FirstCategory);
    }

    void ShowCategory(bool keepsPage = false)
    {
        eventCoinText.Value = $"{amuletsCount}";
        foreach (var window in new ShopBuyWindow[] { itemWindow, backGroundWindow }) window.Object.Active = window == Window;
        Window.Show(categories[tabs.Selected] ?? [], keepsPage);
        seen.Add(tabs.Selected + FirstCategory);
        tabs[tabs.Selected].IsNew = false;
    }

    // The answer says how many are left.
    RpcCommand Buy(Purchase purchase)
    {
        var command = Commands.BattleTower.Buy(purchase.ShopId, purchase.Count, purchase.Costs);
        command.onSucceed += body => amuletsCount = body.dictionary?.GetValue("amulets_count", amuletsCount) ?? amuletsCount;
        return command;
    }

    void Reload()
    {
        int tab = tabs.Selected;
        Run(Fetch(Commands.BattleTower.GetLineup(tab + FirstCategory), body =>
        {
            categories[tab] = Good.All(body.collection, currencies);
            if (tab == tabs.Selected) ShowCategory(keepsPage: true);
        }, "300384"));
    }
}

public class BattleTowerShopBuyItemCheckPopUp : ShopCheckView<BattleTowerShopBuyItemCheckPopUp>;
public class BattleTowerShopBuyBackGroundCheckPopUp : ShopCheckView<BattleTowerShopBuyBackGroundCheckPopUp>;
