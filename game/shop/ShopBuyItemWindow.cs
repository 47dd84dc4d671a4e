namespace Tarnesk;

/// <summary>All that happens when something is bought: question, purchase, thanks, and a look at what is there then.</summary>
public abstract class ShopBuyWindow : Component
{
    [Scene] protected PageManager pageManager;
    [Scene] SceneObject? comingSoon;

    protected List<Good> goods = [];
    Func<Purchase, RpcCommand> buy;

    /// <summary>The goods have to be fetched anew: something was bought, is gone, or costs more now.</summary>
    protected Action changed;

    /// <summary>The second is called when the goods have to be fetched anew.</summary>
    public virtual void Setup(Func<Purchase, RpcCommand> buy, Action changed) => (this.buy, this.changed) = (buy, changed);

    /// <summary>From the first page, or from the one that was open.</summary>
    public virtual void Show(List<Good> goods, bool keepsPage = false)
    {
        this.goods = goods;
        comingSoon?.Active = goods.Count == 0;
        pageManager.Object.Active = goods.Count > 0;
    }

    public void Ask(Purchase purchase) => ViewService.Instance.AddModalView(purchase.Question(() => Run(Fetch(buy(purchase), _ => Thank(purchase), Refused))));

    void Thank(Purchase purchase) => ViewService.Instance.AddModalView(purchase.Thanks(() => changed()));

    // Another device was quicker, or a price has changed at midnight.
    void Refused()
    {
        TipsHelper.Instance.OpenTip("いまは買えません。品ぞろえが変わりました。");
        changed();
    }
}

/// <summary>
/// The goods of a shop in pages. A whole shop page:
/// <code>
/// goodsWindow.Setup(purchase => Commands.Event16092901.Buy(purchase.ShopId, purchase.Count, purchase.Costs), () => ShowTab(tabs.Selected));
/// tabs.Setup(ShowTab);
/// void ShowTab(int tab) => Run(Fetch(Commands.Event16092901.GetLineup(tab + 2), body => { if (tabs.Selected == tab) goodsWindow.Show(Good.All(body.collection, currencies)); }, "300384"));
/// </code>
/// </summary>
public class ShopBuyItemWindow : ShopBuyWindow
{
    [Scene] ShopBuyItemField itemPrefab;

    PagedCells<ShopBuyItemField> fields;

    /// <summary>The player wants to see what is in a set.</summary>
    public event Action<Purchase> Detailed;

    public override void Setup(Func<Purchase, RpcCommand> buy, Action changed)
    {
        base.Setup(buy, changed);
        if (fields != null) return;
        fields = new(pageManager, itemPrefab, (field, index) => field.Setup(goods[index]));
        foreach (var field in fields.Cells)
        {
            field.Chosen += Ask;
            field.Detailed += purchase => Detailed?.Invoke(purchase);
            field.Ended += () => this.changed();
        }
    }

    public override void Show(List<Good> goods, bool keepsPage = false)
    {
        base.Show(goods, keepsPage);
        fields.Show(goods.Count, keepsPage);
    }

    /// <summary>After the player's money has changed.</summary>
    public void Refresh() => fields.Refresh();
}
