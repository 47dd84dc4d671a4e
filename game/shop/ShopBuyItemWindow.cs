using Tarnesk.Models;

namespace Tarnesk;

/// <summary>All that happens when something is bought: question, purchase, thanks, and a look at what is there then.</summary>
public abstract class ShopBuyWindow : Component, IViewInFrontHandler
{
    /// <summary>For all that changes what the player owns.</summary>
    public const string LostWords = "通信が途切れました。\n所持品を確かめてください。";

    const long Done = 1, Failed = 2;

    [Scene] protected PageManager pageManager;
    [Scene] SceneObject? comingSoon;

    protected List<Good> goods = [];
    Func<Purchase, RpcCommand> buy;

    /// <summary>Of what it shows, where a server's lines don't say it; 0 for several.</summary>
    public virtual int Category => 0;

    /// <summary>The goods have to be fetched anew: something was bought, is gone, or costs more now.</summary>
    protected Action changed;

    /// <summary>The second is called when the goods have to be fetched anew.</summary>
    public void Setup(Func<Purchase, RpcCommand> buy, Action changed) => (this.buy, this.changed) = (buy, changed);

    /// <summary>From the first page, or from the one that was open.</summary>
    public void Show(List<Good> goods, bool keepsPage = false)
    {
        this.goods = goods;
        comingSoon?.Active = goods.Count == 0;
        pageManager.Object.Active = goods.Count > 0;
        Fill(keepsPage);
    }

    /// <summary>Shows the goods. The pager has its size as soon as there are any.</summary>
    protected abstract void Fill(bool keepsPage);

    /// <summary>After the player's money has changed.</summary>
    public abstract void Refresh();

    public IEnumerator OnViewInFront()
    {
        Refresh();
        yield break;
    }

    public void Ask(Purchase purchase) => ViewService.Instance.AddModalView(purchase.Question(() => Run(Do(buy(purchase), answer => Answered(purchase, answer), refused: Refused, lost: Lost))));

    // Events say by a number how it went. Of one that is over the goods tell.
    void Answered(Purchase purchase, JsonObject answer)
    {
        switch (answer.dictionary?.GetValue("status_code", Done) ?? Done)
        {
            case Done: Thank(purchase); break;
            case Failed: GiveUp(() => ViewService.Instance.AddModalView(new BuyFailsPopUp.Context())); break;
            default: Refused(); break;
        }
    }

    void Thank(Purchase purchase)
    {
        if (purchase.Good.IsSet && ViewService.Instance.GetView<ShopBuyItemSetConfirmBox>() is { } box)
        {
            box.OnCompleteChangeSetItem();
            changed();
        }
        else ViewService.Instance.AddModalView(purchase.Thanks(() => changed()));
    }

    // It may be bought all the same; the purse and the shelf tell.
    void Lost() => GiveUp(() => TipsHelper.Instance.OpenTip(LostWords));

    // Another device was quicker, or a price has changed at midnight.
    void Refused() => GiveUp(() => TipsHelper.Instance.OpenTip("いまは買えません。\n品が変わったか、置き場がいっぱいです。"));

    void GiveUp(Action tell)
    {
        ViewService.Instance.GetView<ShopBuyItemSetConfirmBox>()?.RemoveSelf();
        tell();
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

    protected override void Fill(bool keepsPage)
    {
        if (fields == null && goods.Count > 0)
        {
            fields = new(pageManager, itemPrefab, (field, index) => field.Setup(goods[index]));
            foreach (var field in fields.Cells)
            {
                field.Chosen += Ask;
                field.Detailed += ShowSet;
                field.Ended += () => changed();
            }
        }
        fields?.Show(goods.Count, keepsPage);
    }

    public override void Refresh() => fields?.Refresh();

    void ShowSet(Purchase purchase) => Run(Fetch(Commands.ItemShop.GetItemsetDetail(purchase.Good.Shop.goodsId), body => ViewService.Instance.AddModalView(new ShopBuyItemSetConfirmBox.Context
    {
        shop = purchase.Good.Shop, itemNum = purchase.Count, list = [.. body.Objects().Select(item => new ShopItemSet(item))],
        onChangeAction = () => Ask(purchase),
    }), "获取商品详细信息失败"));
}

/// <summary>The same beside a shopkeeper.</summary>
public class VostShopBuyItemWindowCircle : ShopBuyItemWindow;
