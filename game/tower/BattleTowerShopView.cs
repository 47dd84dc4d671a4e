using static Tarnesk.Models.Shop.Constants;

namespace Tarnesk;

/// <summary>What amulets buy: items, furniture and backgrounds, all fetched at once.</summary>
public class BattleTowerShopView : ViewBase
{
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

    Lineups lineups;
    long amuletsCount;
    bool isBuying;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        amuletsCount = context.amuletsCount;
        var amulets = Currency.Of("amulets", "護符", AmuletIcon, () => amuletsCount);
        ShopCalls calls = new(Commands.BattleTower.GetLineup, Buy)
        {
            AllLineups = Commands.BattleTower.GetAllLineup, ResetNews = Commands.BattleTower.ResetNews,
            Currencies = Currency.Only(amulets),
        };
        lineups = new(calls, tabs, [TypeCategoryItem, TypeCategoryFurniture, TypeCategoryBackGround], [itemWindow, itemWindow, backGroundWindow]);
        lineups.Changed += () => { if (isBuying) Run(CountAmulets()); else ShowAmulets(); };
        closeButton.Clicked += () =>
        {
            lineups.Leave();
            Close(() => context.OnCloseEvent?.Invoke(amuletsCount));
        };
        ShowAmulets();
        yield return lineups.Open(context.tabType);
    }

    void ShowAmulets() => eventCoinText.Value = $"{amuletsCount}";

    // The answer says how many are left. Else they are counted.
    RpcCommand Buy(Purchase purchase)
    {
        var command = Commands.BattleTower.Buy(purchase.ShopId, purchase.Count, purchase.Costs);
        isBuying = true;
        command.onSucceed += body => { if (body?.GetObject("amulets_count") is { } left) (isBuying, amuletsCount) = (false, (long)left); };
        return command;
    }

    // The answer never came, or told nothing.
    IEnumerator CountAmulets()
    {
        isBuying = false;
        yield return Fetch(Commands.BattleTower.GetInformation(), body => amuletsCount = new Models.BattleTowerTop(body.dictionary).amuletsCount, "300442");
        ShowAmulets();
        lineups.Refresh();
    }
}

public class BattleTowerShopBuyItemCheckPopUp : ShopCheckView<BattleTowerShopBuyItemCheckPopUp>;
public class BattleTowerShopBuyBackGroundCheckPopUp : ShopCheckView<BattleTowerShopBuyBackGroundCheckPopUp>;
