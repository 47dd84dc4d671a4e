using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A short list of filters of its own; most lists use <see cref="FilterCard"/>.</summary>
public static class CardFilter
{
    public enum FilterType { TYPE_NONE, TYPE_CAN_PROMOTO, TYPE_BASE_JOB, TYPE_SENIOR_JOB, TYPE_LOCK, TYPE_NO_LOCK, TYPE_EQUIPMENTS, TYPE_NO_EQUIPMENTS }

    public static class Constants { public static TextList FilterName => table.Names; }

    static readonly FilterTable<Card> table = new()
    {
        // It keeps nobody.
        { "300241", _ => false },
        { "300242", card => card.canPromoto },
        { "300243", card => card.jobRank == 1 },
        { "300244", card => card.jobRank is 2 or 3 },
        { "300245", card => card.locked },
        { "300246", card => !card.locked },
        { "300247", card => card.equipmentList != null },
        { "300248", card => card.equipmentList == null },
    };

    public static List<Card> GetFilterCard(List<Card> cardList, FilterType type) => table.Filter(cardList, (int)type) ?? [];
}
