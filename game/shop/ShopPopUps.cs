using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// Asks whether to buy. All questions of this kind look alike; a shop that has one with a name of its own writes one line:
/// <c>public class EventShopBuyItemCheckPopUp : ShopCheckView&lt;EventShopBuyItemCheckPopUp&gt;;</c>
/// </summary>
public abstract class ShopCheckView : ViewBase
{
    public delegate void OnChangeEvent();
    public delegate void OnCancelEvent();

    public abstract class CheckContext : ViewContext
    {
        public OnChangeEvent onChangeEvent;
        public OnCancelEvent onCancelEvent;

        /// <summary>What the lists give; else it is made from the records below.</summary>
        public Purchase purchase;
        public Shop shop;
        public Shop.Price price;
        public MysterShop.MysterShopGood good;
        /// <summary>-1 for one bundle.</summary>
        public int itemNum = -1;
        public int resourceType;
    }

    [Scene] ItemIconCommon itemIcon;
    [Scene] CategoryIcon categoryIcon;
    [Scene] Text itemNameText, itemDescriptionText, itemCountText;
    [Scene] BalanceLine balance;
    [Scene] Button changeButton, cancelButton;

    Purchase purchase;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.Context as CheckContext;
        cancelButton.Clicked += () => Close(() => context?.onCancelEvent?.Invoke());
        changeButton.Clicked += () => Close(() => context?.onChangeEvent?.Invoke());
        var purchase = context?.purchase ?? (context is { shop: null, good: null } or null ? null
            : new(context.good != null ? Good.Of(context.good, ConvertTime.Infinite) : Good.Of(context.shop, context.price), Math.Max(1, context.itemNum)));
        changeButton.Usable = false;
        if (purchase == null) yield break;
        var good = purchase.Good;
        itemIcon.Show(good.Thing);
        categoryIcon.Show(good);
        (itemNameText.Value, itemDescriptionText.Value) = (good.Name, good.Description);
        itemCountText.Object.Active = !(good.IsBackground || good.IsSet);
        itemCountText.Value = StrHelper.ConvertFormatStr("300457", purchase.Pieces);
        this.purchase = purchase;
        yield return OnViewInFront();
    }

    public override IEnumerator OnViewInFront()
    {
        if (purchase is not { Good.Currency: { } currency }) yield break;
        balance.Icon = currency.Icon;
        changeButton.Usable = balance.Pay(currency.Have, purchase.Total) && purchase.Good.IsForSale;
    }
}

public abstract class ShopCheckView<TSelf> : ShopCheckView where TSelf : ViewBase
{
    public class Context : CheckContext;
}

/// <summary>Tells what has been bought. As with the questions, one with a name of its own is one line.</summary>
public abstract class ShopThanksView : ViewBase
{
    public delegate void OnCompletionEvent();

    public abstract class ThanksContext : ViewContext
    {
        public OnCompletionEvent onCompletionEvent;

        public Purchase purchase;
        public Shop shop;
        public Shop.Price price;
        public MysterShop.MysterShopGood MysterGood;
        public int itemCount, resourceType;
    }

    [Scene] ItemIconCommon itemIcon;
    [Scene] CategoryIcon categoryIcon;
    [Scene] Text itemNameText, itemDescriptionText, itemCountText, warningText;
    [Scene] Button completionButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.Context as ThanksContext;
        completionButton.Clicked += () => Close(() => context?.onCompletionEvent?.Invoke());
        var purchase = context?.purchase ?? (context is { shop: null, MysterGood: null } or null ? null
            : new(context.MysterGood != null ? Good.Of(context.MysterGood, ConvertTime.Infinite) : Good.Of(context.shop, context.price), Math.Max(1, context.itemCount)));
        if (purchase == null) yield break;
        var good = purchase.Good;
        itemIcon.Show(good.Thing);
        categoryIcon.Show(good);
        (itemNameText.Value, itemDescriptionText.Value) = (good.Name, good.Description);
        itemCountText.Value = good.IsBackground || good.IsSet ? "" : StrHelper.ConvertFormatStr("300457", purchase.Pieces);
        warningText.Object.Active = good.Shop is { category: Shop.Constants.TypeCategoryUnit };
    }
}

public abstract class ShopThanksView<TSelf> : ShopThanksView where TSelf : ViewBase
{
    public class Context : ThanksContext;
}

public static class PurchasePopUps
{
    /// <summary>The question that belongs to a purchase.</summary>
    public static ViewContext Question(this Purchase purchase, Action buy)
    {
        ShopCheckView.CheckContext context = purchase.Good switch
        {
            { Mystery: not null, Badge: 1 } => new ShopBuyResourceCheckPopUpForMyster.Context(),
            { Mystery: not null } => new ShopBuyItemCheckPopUpForMyster.Context(),
            { IsBackground: true } => new ShopBuyBackGroundCheckPopUp.Context(),
            { Shop.category: Shop.Constants.TypeCategoryResource } => new ShopBuyResourceCheckPopUp.Context(),
            _ => new ShopBuyItemCheckPopUp.Context(),
        };
        (context.purchase, context.onChangeEvent) = (purchase, () => buy());
        return context;
    }

    public static ViewContext Thanks(this Purchase purchase, Action then)
    {
        ShopThanksView.ThanksContext context = purchase.Good switch
        {
            { Mystery: not null, Badge: 1 } => new ShopBuyResourceCompletionPopUpForMyster.Context(),
            { Mystery: not null } => new ShopBuyItemCompletionPopUpForMyster.Context(),
            { IsBackground: true } => new ShopBuyBackGroundCompletionPopUp.Context(),
            { Shop.category: Shop.Constants.TypeCategoryResource } => new ShopBuyResourceCompletionPopUp.Context(),
            _ => new ShopBuyItemCompletionPopUp.Context(),
        };
        (context.purchase, context.onCompletionEvent) = (purchase, () => then());
        return context;
    }
}

public class ShopBuyItemCheckPopUp : ShopCheckView<ShopBuyItemCheckPopUp>;
public class ShopBuyItemCheckPopUpForMyster : ShopCheckView<ShopBuyItemCheckPopUpForMyster>;
public class ShopBuyResourceCheckPopUp : ShopCheckView<ShopBuyResourceCheckPopUp>;
public class ShopBuyResourceCheckPopUpForMyster : ShopCheckView<ShopBuyResourceCheckPopUpForMyster>;
public class ShopBuyBackGroundCheckPopUp : ShopCheckView<ShopBuyBackGroundCheckPopUp>;

public class ShopBuyItemCompletionPopUp : ShopThanksView<ShopBuyItemCompletionPopUp>;
public class ShopBuyItemCompletionPopUpForMyster : ShopThanksView<ShopBuyItemCompletionPopUpForMyster>;
public class ShopBuyResourceCompletionPopUp : ShopThanksView<ShopBuyResourceCompletionPopUp>;
public class ShopBuyResourceCompletionPopUpForMyster : ShopThanksView<ShopBuyResourceCompletionPopUpForMyster>;
public class ShopBuyBackGroundCompletionPopUp : ShopThanksView<ShopBuyBackGroundCompletionPopUp>;
public class ShopBuyEndPopUp : ShopThanksView<ShopBuyEndPopUp>;
