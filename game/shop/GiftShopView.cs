using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A shop whose goods change by themselves after a while, and for a price at once. Its categories come from the server.</summary>
public class GiftShopView : BaseShopView, IViewInFrontHandler
{
    const int MostTabs = 4;

    [Scene] SceneObject _refreshGo;
    [Scene] RestTimeViewer _refreshTxtGo;
    [Scene] Button _refreshBt;
    [Scene] Text _refreshPayTxt;

    List<MysterShop.MysterShopCategory> categories;
    MysterShop.MysterShopCategory category;

    public override IEnumerator OnInit(int tabType)
    {
        if (categories == null)
        {
            itemWindow.Setup(purchase => Commands.MysteryShop.Buy(purchase.ShopId, purchase.Count, (int)purchase.Good.Price), Reload);
            _refreshBt.Clicked += () => Run(Fetch(Commands.MysteryShop.Reset(category.MysteryShopCategoryId, category.ResetPrice),
                body => { if (body.dictionary is { Count: > 0 }) Show(body); else Reload(); }, refused: Reload, lost: Reload));
        }
        yield return Fetch(Commands.MysteryShop.GetList(category?.MysteryShopCategoryId ?? tabType), body => Open(body, tabType), "300384");
    }

    void Open(JsonObject body, int first)
    {
        categories = [.. new MysterShop(body.dictionary).MysterShopCategories.Take(MostTabs)];
        for (int i = 0; i < MostTabs; i++)
        {
            tabs[i].Object.Active = i < categories.Count;
            if (i < categories.Count) tabs[i].Object.GetBelow<Text>().Value = string.IsNullOrEmpty(categories[i].Name) ? $"棚{i + 1}" : categories[i].Name;
        }
        int id = category?.MysteryShopCategoryId ?? first;
        tabs.Setup(null, categories.FindIndex(one => one.MysteryShopCategoryId == id));
        Show(body);
        tabs.Setup(_ => Choose(), tabs.Selected);
        if (categories.Count > 0) Greet();
    }

    void Choose()
    {
        if (categories.ElementAtOrDefault(tabs.Selected) is { } chosen && chosen.MysteryShopCategoryId != category?.MysteryShopCategoryId) Reload();
    }

    /// <summary>The goods of the tab that is open now, whichever was asked for.</summary>
    void Show(JsonObject body)
    {
        var shop = new MysterShop(body.dictionary);
        int id = categories.ElementAtOrDefault(tabs.Selected)?.MysteryShopCategoryId ?? 0;
        category = shop.MysterShopCategories.Find(one => one.MysteryShopCategoryId == id);
        // Where the reply doesn't tell the time, that of the latest news of the player counts.
        var now = string.IsNullOrEmpty(shop.ServerDate) ? UserService.Instance.status.requestAt : shop.ServerDate;
        itemWindow.Show([.. (category?.Goods ?? []).Select(good => Good.Of(good, now, id))]);
        double seconds = category?.ResetAt is null or "" or ConvertTime.Infinite ? 0 : ConvertTime.GetSecondsFromDate(now, category.ResetAt);
        _refreshGo.Active = seconds > 0;
        if (seconds <= 0) return;
        _refreshTxtGo.Setup("", seconds, Reload);
        ShowResetPrice();
    }

    void ShowResetPrice() => _refreshBt.UsableIf(_refreshPayTxt.ShowCost(category.ResetPrice, Currency.Magic.Have), $"{Currency.Magic.Name}が足りません");

    public IEnumerator OnViewInFront()
    {
        if (category != null) ShowResetPrice();
        yield break;
    }

    void Reload() => Run(Fetch(Commands.MysteryShop.GetList(categories.ElementAtOrDefault(tabs.Selected)?.MysteryShopCategoryId ?? 0), Show, "300384"));
}

/// <summary>The pedlar's. It shows the same goods.</summary>
public class MysterShopView : GiftShopView;
