using static Tarnesk.Models.Shop.Constants;

namespace Tarnesk;

/// <summary>The item shop: resources, items, furniture and backgrounds, all fetched at once.</summary>
public class BabaiShopView : BaseShopView
{
    const int Categories = 4;

    [Scene] ShopBuyBackGroundWindow backGroundWindow;

    readonly List<Good>[] categorys = new List<Good>[Categories + 1];
    // Whose new goods the player has seen.
    readonly SortedSet<int> seen = [];
    bool isBuilt;

    int Selected => tabs.Selected + 1;

    public override IEnumerator OnInit(int tabType)
    {
        if (isBuilt)
        {
            Refresh();
            yield break;
        }
        isBuilt = true;
        itemWindow.Setup(Buy, Reload);
        backGroundWindow.Setup(Buy, Reload);
        tabs.Setup(null, tabType - 1);
        yield return Fetch(Commands.ItemShop.GetAllLineup(), body => Read(body.dictionary), "300384");
        tabs.Setup(_ => ShowCategory(), tabs.Selected);
        Greet();
    }

    void Read(JsonDictionary lineup)
    {
        for (int category = 1; category <= Categories; category++)
        {
            categorys[category] = Good.All(lineup.GetObject($"{category}")?.collection);
            tabs[category - 1].IsNew = categorys[category].Exists(good => good.IsNew);
        }
    }

    void ShowCategory(bool keepsPage = false)
    {
        bool isBackground = Selected == TypeCategoryBackGround;
        (itemWindow.Object.Active, backGroundWindow.Object.Active) = (!isBackground, isBackground);
        var goods = categorys[Selected] ?? [];
        if (isBackground) backGroundWindow.Show(goods, keepsPage); else itemWindow.Show(goods, keepsPage);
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
        if (seen.Count > 0) RpcService.Instance.Call(Commands.ItemShop.ResetNews(new() { ["categories"] = [.. seen] }));
        seen.Clear();
    }
}
