using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a shop with several categories asks the server. Without a call for all of them each is asked for when it is first seen.</summary>
public record ShopCalls(Func<int, RpcCommand> Lineup, Func<Purchase, RpcCommand> Buy)
{
    public Func<RpcCommand>? AllLineups { get; init; }
    public Func<Dictionary<string, int[]>, RpcCommand>? ResetNews { get; init; }

    /// <summary>What price types mean here, see <see cref="Currency.Of"/>.</summary>
    public IReadOnlyDictionary<int, Currency>? Currencies { get; init; }

    /// <summary>Reads what an answer tells beside the goods.</summary>
    public Action<JsonDictionary>? Answered { get; init; }
}

/// <summary>
/// The goods of a shop under tabs:
/// <code>
/// yield return shelves.Open(new(Commands.Event16121501.GetLineup, purchase => Commands.Event16121501.Buy(purchase.ShopId, purchase.Count, purchase.Costs)), category);
///
/// .shelves
///   .categories 3,2,4
///   .Tabs row top-left @16,-14 gap=4
///     Tab {Furniture,Item,BackGround} "家具|道具|背景"
/// </code>
/// </summary>
public class ShopShelves : Component
{
    const string Failure = "300384";

    [Scene] Tabs? Tabs;
    [Scene] int[]? categories;
    /// <summary>The category of those that are shown large; 0 for none.</summary>
    [Scene] int backGrounds = Shop.Constants.TypeCategoryBackGround;
    [Scene] VostShopBuyItemWindowCircle itemWindow;
    [Scene] ShopBuyBackGroundWindow backGroundWindow;

    readonly Dictionary<int, List<Good>> lineups = [];
    readonly SortedSet<int> seen = [];
    ShopCalls calls;

    /// <summary>Something was bought, or the goods are others now.</summary>
    public event Action Changed;

    int Category => categories[Tabs.Selected];
    ShopBuyWindow Window => Category == backGrounds ? backGroundWindow : itemWindow;

    public IEnumerator Open(ShopCalls calls, int category)
    {
        this.calls = calls;
        foreach (var window in new ShopBuyWindow[] { itemWindow, backGroundWindow }) window.Setup(calls.Buy, Reload);
        Tabs.Setup(null, Array.IndexOf(categories, category));
        if (calls.AllLineups != null) yield return Fetch(calls.AllLineups(), body => ReadAll(Lineup(body)?.dictionary), Failure);
        else yield return Load(Category);
        Tabs.Setup(_ => ShowCategory(), Tabs.Selected);
    }

    /// <summary>After the player's money has changed.</summary>
    public void Refresh() => Window.Refresh();

    /// <summary>The player goes. Nobody waits for the answer.</summary>
    public void Leave()
    {
        if (seen.Count > 0 && calls?.ResetNews != null) RpcService.Instance.CallWithOutWait(calls.ResetNews(new() { ["categories"] = [.. seen] }));
        seen.Clear();
    }

    // Some tell more than the goods.
    JsonObject Lineup(JsonObject body)
    {
        if (body.dictionary != null) calls.Answered?.Invoke(body.dictionary);
        return body.dictionary?.GetObject("lineup") ?? body;
    }

    void ReadAll(JsonDictionary all)
    {
        for (int i = 0; i < categories.Length; i++)
        {
            var goods = lineups[categories[i]] = Good.All(all?.GetObject($"{categories[i]}")?.collection, calls.Currencies);
            Tabs[i].IsNew = goods.Exists(good => good.IsNew);
        }
    }

    void ShowCategory(bool keepsPage = false)
    {
        foreach (var window in new ShopBuyWindow[] { itemWindow, backGroundWindow }) window.Object.Active = window == Window;
        if (!lineups.TryGetValue(Category, out var goods))
        {
            Window.Show([]);
            Run(Load(Category));
            return;
        }
        Window.Show(goods, keepsPage);
        seen.Add(Category);
        Tabs[Tabs.Selected].IsNew = false;
    }

    // A late answer goes to the category that asked.
    IEnumerator Load(int category, bool keepsPage = false) => Fetch(calls.Lineup(category), body =>
    {
        lineups[category] = Good.All(Lineup(body)?.collection, calls.Currencies);
        if (category == Category) ShowCategory(keepsPage);
    }, Failure);

    void Reload()
    {
        Changed?.Invoke();
        Run(Load(Category, keepsPage: true));
    }
}
