using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Shows what is in a set, and sells it. The question comes above it, and what was a question before the purchase is the thanks after it.</summary>
public class ShopBuyItemSetConfirmBox : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public Shop shop;
        public int itemNum = 1;
        public List<ShopItemSet> list;
        /// <summary>The player wants to buy it.</summary>
        public Action onChangeAction;
    }

    [Scene] Text title, itemNameText, itemDescriptionText;
    [Scene] SceneObject itemGrid;
    [Scene] ItemIconCommon setItemPrefab;
    [Scene] BalanceLine balance;
    [Scene] Button changeButton, cancelButton, completeButton;
    [Scene] WebViewButton detailButton;

    Purchase purchase;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        cancelButton.Clicked += RemoveSelf;
        completeButton.Clicked += RemoveSelf;
        changeButton.Clicked += () => context.onChangeAction?.Invoke();
        purchase = new Purchase(Good.Of(context.shop), Math.Max(1, context.itemNum));
        (itemNameText.Value, itemDescriptionText.Value) = (context.shop.name, context.shop.description);
        Rows.Fill(itemGrid, setItemPrefab, (context.list ?? []).Select(item => Prize.Of(item, purchase.Count)), (icon, prize) => icon.Show(prize));
        detailButton.SetAction(context.shop.action);
        detailButton.Object.Active = !string.IsNullOrEmpty(context.shop.action);
        yield return OnViewInFront();
    }

    public override IEnumerator OnViewInFront()
    {
        changeButton.Usable = false;
        if (purchase?.Good.Currency is not { } currency) yield break;
        balance.Icon = currency.Icon;
        changeButton.Usable = balance.Pay(currency.Have, purchase.Total) && purchase.Good.IsForSale;
    }

    /// <summary>It is bought.</summary>
    public void OnCompleteChangeSetItem()
    {
        title.Value = "買いました";
        balance.Object.Active = changeButton.Object.Active = cancelButton.Object.Active = false;
        completeButton.Object.Active = true;
    }
}
