using static Tarnesk.Models.Shop.Constants;

namespace Tarnesk;

/// <summary>The item shop: resources, items, furniture and backgrounds, all fetched at once.</summary>
public class BabaiShopView : BaseShopView
{
    [Scene] ShopBuyResourceWindow resourceWindow;
    [Scene] ShopBuyBackGroundWindow backGroundWindow;

    Lineups lineups;

    public override IEnumerator OnInit(int tabType)
    {
        if (lineups != null) yield break;
        ShopCalls calls = new(Commands.ItemShop.GetLineup, purchase => Commands.ItemShop.Buy(purchase.ShopId, purchase.Count, purchase.Costs))
            { AllLineups = Commands.ItemShop.GetAllLineup, ResetNews = ResetNews };
        lineups = new(calls, tabs, [TypeCategoryResource, TypeCategoryItem, TypeCategoryFurniture, TypeCategoryBackGround], [resourceWindow, itemWindow, itemWindow, backGroundWindow]) { KeepsMarks = true };
        yield return lineups.Open(tabType);
        Greet();
    }

    static RpcCommand ResetNews(Dictionary<string, int[]> categories)
    {
        var command = Commands.ItemShop.ResetNews(categories);
        command.onSucceed += _ => ViewService.Instance.GetView<HomeView>()?.UpdateNotification();
        return command;
    }

    public override void OnClickCloseButton() => lineups?.Leave();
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
        yield return shop.OnInit(context.tabType);
    }
}
