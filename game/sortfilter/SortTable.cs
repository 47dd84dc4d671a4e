namespace Tarnesk;

/// <summary>
/// The ways to sort a list, numbered as they are listed. A row is the id of its name and the key, or how to sort by several:
/// <code>
/// static readonly SortTable&lt;Models.Card> table = new()
/// {
///     { "300129", card => card.level },
///     { "301414", (cards, down) => cards.By(card => card.rarity, down).ThenBy(card => card.cardId) },
/// };
/// </code>
/// Equal things keep their order, upwards and downwards. Texts compare as the player's language has them.
/// </summary>
public sealed class SortTable<T> : IEnumerable
{
    readonly List<Func<IEnumerable<T>, bool, IEnumerable<T>>> rows = [];

    public TextList Names { get; } = [];

    public void Add(string name, Func<T, long> key) => Add(name, (list, down) => list.By(key, down));
    public void Add(string name, Func<T, ulong> key) => Add(name, (list, down) => list.By(key, down));
    public void Add(string name, Func<T, string> key) => Add(name, (list, down) => list.By(key, down));

    /// <summary>Several rows whose names have consecutive ids.</summary>
    public void Add(int firstName, params Func<T, long>[] keys)
    {
        foreach (var key in keys) Add($"{firstName++}", key);
    }

    public void Add(string name, Func<IEnumerable<T>, bool, IEnumerable<T>> sort)
    {
        Names.Add(name);
        rows.Add(sort);
    }

    public bool Has(int condition) => condition >= 0 && condition < rows.Count;

    /// <summary>A new list; null when there is none to sort, or no such condition or order. Order 0 goes up, 1 down.</summary>
    public List<T> Sort(List<T> list, int condition, int order) =>
        list != null && Has(condition) && order is 0 or 1 ? [.. rows[condition](list, order == 1)] : null;

    IEnumerator IEnumerable.GetEnumerator() => rows.GetEnumerator();
}

/// <summary>What a list can be narrowed to, numbered as it is listed: the id of a name and the test.</summary>
public sealed class FilterTable<T> : IEnumerable
{
    readonly List<Predicate<T>> rows = [];

    public TextList Names { get; } = [];

    public void Add(string name, Predicate<T> keeps)
    {
        Names.Add(name);
        rows.Add(keeps);
    }

    /// <summary>A new list; null for a number that stands for nothing.</summary>
    public List<T> Filter(List<T> list, int type) => type >= 0 && type < rows.Count ? list.FindAll(rows[type]) : null;

    IEnumerator IEnumerable.GetEnumerator() => rows.GetEnumerator();
}

/// <summary>Names by number. They are text ids, or words that stand for themselves, looked up when they are read.</summary>
public sealed class TextList : IEnumerable<string>
{
    readonly List<string> ids = [];

    public int Length => ids.Count;
    public string this[int index] => ids[index].All(char.IsAsciiDigit) ? StrHelper.ConvertStr(ids[index]) : ids[index];

    public void Add(string id) => ids.Add(id);

    public IEnumerator<string> GetEnumerator() => Enumerable.Range(0, Length).Select(index => this[index]).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

static class Sorting
{
    /// <summary>The elemental values of attack and defence, in the order in which all lists offer them.</summary>
    public static readonly Func<Models.Elements, long>[] Elements =
    [
        e => e.attackFire, e => e.attackWater, e => e.attackWind, e => e.attackThunder, e => e.attackEarth, e => e.attackHoly, e => e.attackDark,
        e => e.defenseFire, e => e.defenseWater, e => e.defenseWind, e => e.defenseThunder, e => e.defenseEarth, e => e.defenseHoly, e => e.defenseDark,
    ];

    public static IOrderedEnumerable<T> By<T, TKey>(this IEnumerable<T> list, Func<T, TKey> key, bool down) =>
        down ? list.OrderByDescending(key) : list.OrderBy(key);

    public static IOrderedEnumerable<T> ThenBy<T, TKey>(this IOrderedEnumerable<T> list, Func<T, TKey> key, bool down) =>
        down ? list.ThenByDescending(key) : list.ThenBy(key);
}
