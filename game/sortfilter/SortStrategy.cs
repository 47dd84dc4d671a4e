using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How the strategies of a deck are sorted: by their ids, as texts.</summary>
public static class SortStrategy
{
    public enum eConditionType { TypeBase }
    public enum eOrderType { TypeAscending, TypeDescending }

    static readonly SortTable<Strategy> table = new() { { "300185", strategy => strategy.strategyId } };

    public static TextList NameList => table.Names;

    public static List<Strategy> GetStrategySortList(List<Strategy> list, eConditionType conditionType, eOrderType orderType) =>
        table.Sort(list, (int)conditionType, (int)orderType) ?? list;
}

/// <summary>Strategies by the hundred in which their ids lie.</summary>
public static class FilterStrategy
{
    public enum eFilterType { TypeNone, TypeCard, TypeJob, TypeAkuryou, TypeAttribute, TypeIjyou, TypeNouryoku }

    public static class Constants
    {
        public const long
            StrategyCategoryCard = 100, StrategyCategoryJob = 200, StrategyCategoryAkuryou = 300, StrategyCategoryAttribute = 400,
            StrategyCategoryIjyou = 500, StrategyCategoryNouryoku = 600;
    }

    static readonly FilterTable<Strategy> table = new()
    {
        { "300036", _ => true },
        { "300107", IsIn(Constants.StrategyCategoryCard) },
        { "300108", IsIn(Constants.StrategyCategoryJob) },
        { "300109", IsIn(Constants.StrategyCategoryAkuryou) },
        { "300110", IsIn(Constants.StrategyCategoryAttribute) },
        { "300111", IsIn(Constants.StrategyCategoryIjyou) },
        { "300112", IsIn(Constants.StrategyCategoryNouryoku) },
    };

    public static TextList NameList => table.Names;

    /// <summary>Always a new list, empty for an unknown filter.</summary>
    public static List<Strategy> GetFilterItem(List<Strategy> list, eFilterType type) => table.Filter(list, (int)type) ?? [];

    static Predicate<Strategy> IsIn(long category) =>
        strategy => long.TryParse(strategy.strategyId, CultureInfo.InvariantCulture, out long id) && id >= category && id < category + 100;
}
