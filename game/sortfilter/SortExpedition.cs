using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How expeditions are sorted.</summary>
public static class SortExpedition
{
    public enum eConditionType { TypeDifficulty }
    public enum eOrderType { TypeAscending, TypeDescending }

    static readonly SortTable<ExpeditionModel> table = new() { { "300181", expedition => expedition.difficulty } };

    public static TextList NameList => table.Names;

    /// <summary>An empty list for an unknown condition; null for an unknown order.</summary>
    public static List<ExpeditionModel> GetSortList(List<ExpeditionModel> list, eConditionType conditionType, eOrderType orderType) =>
        table.Has((int)conditionType) ? table.Sort(list, (int)conditionType, (int)orderType) : [];
}

public static class FilterExpedition
{
    public enum eFilterType { TypeNone, TypeEasy, TypeNormal, TypeDifficult, TypeVery }

    static readonly FilterTable<ExpeditionModel> table = new()
    {
        { "300036", _ => true },
        { "300081", expedition => expedition.difficulty == 1 },
        { "300082", expedition => expedition.difficulty == 2 },
        { "300083", expedition => expedition.difficulty == 3 },
        { "300084", expedition => expedition.difficulty == 4 },
    };

    public static TextList NameList => table.Names;

    /// <summary>Always a new list, empty for an unknown filter.</summary>
    public static List<ExpeditionModel> GetFilter(List<ExpeditionModel> list, eFilterType type) => table.Filter(list, (int)type) ?? [];
}
