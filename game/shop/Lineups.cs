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
/// Fetches, shows and sells the goods of a shop by category, each in the window of its tab. For a screen that has tabs and windows of its own; others take <see cref="ShopShelves"/>.
/// </summary>
public class Lineups(ShopCalls calls, Tabs tabs, int[] categories, ShopBuyWindow[] windows)
{
    const string Failure = "300384";

    readonly Dictionary<int, List<Good>> lineups = [];
    // Whose new goods the player has seen.
    readonly SortedSet<int> seen = [];

    /// <summary>Something was bought, or the goods are others now.</summary>
    public event Action Changed;

    /// <summary>A tab is marked until the shop closes, not only until it is opened.</summary>
    public bool KeepsMarks { get; init; }

    int Category => categories[tabs.Selected];
    ShopBuyWindow Window => windows[tabs.Selected];

    public IEnumerator Open(int category)
    {
        foreach (var window in windows) window.Setup(calls.Buy, Reload);
        tabs.Setup(null, Array.IndexOf(categories, category));
        if (calls.AllLineups != null) yield return Fetch(calls.AllLineups(), body => ReadAll(Lineup(body)?.dictionary), Failure);
        else yield return Load(Category);
        tabs.Setup(_ => ShowCategory(), tabs.Selected);
        // What was sold out may be there again.
        var view = tabs.Object.GetAbove<ViewBase>();
        NewDay.On(view, () =>
        {
            lineups.Clear();
            view.Run(LoadAgain());
        });
    }

    /// <summary>After the player's money has changed.</summary>
    public void Refresh() => Window.Refresh();

    /// <summary>The player goes. Nobody waits for the answer.</summary>
    public void Leave()
    {
        if (seen.Count > 0 && calls.ResetNews != null) RpcService.Instance.CallWithOutWait(calls.ResetNews(new() { ["categories"] = [.. seen] }));
        seen.Clear();
    }

    // Some tell more than the goods.
    JsonObject Lineup(JsonObject body)
    {
        if (body.dictionary is { Count: > 0 }) calls.Answered?.Invoke(body.dictionary);
        return body.dictionary?.GetObject("lineup") ?? body;
    }

    List<Good> Read(int category, JsonCollection lines) =>
        Good.All(lines, calls.Currencies, windows[Array.IndexOf(categories, category)].Category);

    void ReadAll(JsonDictionary all)
    {
        var badges = all?.GetObject("item_shop_badges")?.collection?.Select(badge => $"{badge}").ToList() ?? [];
        for (int i = 0; i < categories.Length; i++)
        {
            var goods = lineups[categories[i]] = Read(categories[i], all?.GetObject($"{categories[i]}")?.collection);
            bool isNew = tabs[i].IsNew = goods.Exists(good => good.IsNew);
            if (!isNew && goods.Count > 0 && badges.Contains($"{categories[i]}")) tabs[i].ShowAttention();
        }
    }

    void ShowCategory(bool keepsPage = false)
    {
        foreach (var window in windows) window.Object.Active = window == Window;
        if (!lineups.TryGetValue(Category, out var goods))
        {
            Window.Show([]);
            tabs.Run(Load(Category));
            return;
        }
        Window.Show(goods, keepsPage);
        if (goods.Exists(good => good.IsNew)) seen.Add(Category);
        if (!KeepsMarks) tabs[tabs.Selected].IsNew = false;
    }

    // A late answer goes to the category that asked.
    IEnumerator Load(int category, bool keepsPage = false) => Fetch(calls.Lineup(category), body =>
    {
        lineups[category] = Read(category, Lineup(body)?.collection);
        if (category == Category) ShowCategory(keepsPage);
    }, Failure);

    void Reload() => tabs.Run(LoadAgain());

    // What a purchase has cost may only be known with the goods, when its own answer was lost.
    IEnumerator LoadAgain()
    {
        Changed?.Invoke();
        yield return Load(Category, keepsPage: true);
        Changed?.Invoke();
    }
}
