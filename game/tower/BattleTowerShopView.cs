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

    long amuletsCount;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        amuletsCount = context.amuletsCount;
        ShopCalls calls = new(Commands.BattleTower.GetLineup, Buy)
        {
            AllLineups = Commands.BattleTower.GetAllLineup, ResetNews = Commands.BattleTower.ResetNews,
            Currencies = new Dictionary<int, Currency> { [TypePriceMagic] = Currency.Of("amulets", "護符", AmuletIcon, () => amuletsCount) },
        };
        Lineups lineups = new(calls, tabs, [TypeCategoryItem, TypeCategoryFurniture, TypeCategoryBackGround], [itemWindow, itemWindow, backGroundWindow]);
        lineups.Changed += ShowAmulets;
        closeButton.Clicked += () =>
        {
            lineups.Leave();
            Close(() => context.OnCloseEvent?.Invoke(amuletsCount));
        };
        ShowAmulets();
        yield return lineups.Open(context.tabType);
    }

    void ShowAmulets() => eventCoinText.Value = $"{amuletsCount}";

    // The answer says how many are left.
    RpcCommand Buy(Purchase purchase)
    {
        var command = Commands.BattleTower.Buy(purchase.ShopId, purchase.Count, purchase.Costs);
        command.onSucceed += body => amuletsCount = body.dictionary?.GetValue("amulets_count", amuletsCount) ?? amuletsCount;
        return command;
    }
}

public class BattleTowerShopBuyItemCheckPopUp : ShopCheckView<BattleTowerShopBuyItemCheckPopUp>;
public class BattleTowerShopBuyBackGroundCheckPopUp : ShopCheckView<BattleTowerShopBuyBackGroundCheckPopUp>;
