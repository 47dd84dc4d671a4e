namespace Tarnesk;

/// <summary>How lists of heroes are sorted. They are filtered first: <see cref="SortFilterButton.Arrange(List{Models.Card})"/> does both.</summary>
public static class SortCard
{
    public enum eConditionType
    {
        TypeGet, TypeSyllabary, TypeJob, TypeGeneration, TypeTribe, TypeLevel, TypeTrust, TypeMaxSoul, TypeSoul,
        TypeHp, TypeAttack, TypeMattack, TypeDefence, TypeMdefence, TypeEvasion, TypeCritical,
        TypeAttackFire, TypeAttackWater, TypeAttackWind, TypeAttackThunder, TypeAttackEarth, TypeAttackHoly, TypeAttackDark,
        TypeDefenceFire, TypeDefenceWater, TypeDefenceWind, TypeDefenceThunder, TypeDefenceEarth, TypeDefenceHoly, TypeDefenceDark,
        TypeId, TypeDeck, TypeRarity,
    }

    public enum eOrderType { TypeAscending, TypeDescending }

    static readonly SortTable<Models.Card> table = new()
    {
        { "300124", card => card.cardSeqId },
        { "300125", card => card.cardName },
        { "300126", card => card.cardName },
        { 300127, card => card.generation, card => card.tribe, card => card.level, card => card.trustLevel },
        // Stored settings name these two the wrong way round; their captions are right.
        { "300131", card => card.soul },
        { "300132", card => card.maxSoul },
        { 300133, card => card.maxHp, card => card.attack, card => card.mattack, card => card.defense, card => card.mdefense, card => card.evasion, card => card.critical },
        { 300140, Sorting.Elements },
        { "300126", card => card.cardId },
        // Heroes of no deck (-1) come after all decks.
        { "300155", card => (ulong)card.deckIndex },
        { "301414", (cards, down) => cards.By(card => (uint)card.rarity, down).ThenBy(card => card.cardId) },
    };

    public static TextList NameList => table.Names;

    /// <summary>The names of the two orders, for lists of all kinds.</summary>
    public static TextList OrderNameList { get; } = ["300156", "300157"];

    /// <summary>The list itself for a condition or order that is unknown.</summary>
    public static List<Models.Card> GetCardSortList(List<Models.Card> cardList, eConditionType conditionType, eOrderType orderType) =>
        table.Sort(cardList, (int)conditionType, (int)orderType) ?? cardList;
}

/// <summary>What lists of heroes are narrowed to.</summary>
public static class FilterCard
{
    public enum eFilterType
    {
        TypeNone, TypeNowDeck, TypeFormation, TypeCanPromoto, TypeJobBase, TypeJobSenior, TypeLocked, TypeNoLocked,
        TypeEquipmnets, TypeNoEquipmnets, TypeAssignment, TypeNoAssignment, TypeAppoint, TypeNoAppoint, TypeNoSoul,
        Generation_02, Generation_03, Tribe_01, Tribe_02, Tribe_03,
        Job_101, Job_102, Job_103, Job_104, Job_105, Job_106, Job_107, Job_108, Acquired,
    }

    static readonly FilterTable<Models.Card> table = new()
    {
        { "300036", _ => true },
        { "300003", card => card.deckIndex != -1 },
        { "300038", card => card is { soul: > 0, location: 0 or 1 } },
        { "300039", card => card.canPromoto },
        { "300040", card => card.jobRank == 1 },
        { "300041", card => card.jobRank is 2 or 3 },
        { "300042", card => card.locked },
        { "300043", card => !card.locked },
        { "300044", card => card.equipmentList != null },
        { "300045", card => card.equipmentList == null },
        { "300046", IsFree },
        { "300047", card => !IsFree(card) },
        { "300048", IsFree },
        { "300049", card => !IsFree(card) },
        { "300050", card => card.soul <= 0 },
        { "300051", card => card.generation == 2 },
        { "300052", card => card.generation == 3 },
        { "300053", card => card.tribe == 1 },
        { "300054", card => card.tribe == 2 },
        { "300055", card => card.tribe == 3 },
        { "300056", card => card.jobId == 101 },
        { "300057", card => card.jobId == 102 },
        { "300058", card => card.jobId == 103 },
        { "300059", card => card.jobId == 104 },
        { "300060", card => card.jobId == 105 },
        { "300061", card => card.jobId == 106 },
        { "300062", card => card.jobId == 107 },
        { "300063", card => card.jobId == 108 },
        { "300064", card => card.acquired == 1 },
    };

    public static TextList NameList => table.Names;

    /// <summary>The list itself when nothing is to be filtered.</summary>
    public static List<Models.Card> GetFilterCard(List<Models.Card> cardList, eFilterType type) =>
        type == eFilterType.TypeNone ? cardList : table.Filter(cardList, (int)type) ?? cardList;

    static bool IsFree(Models.Card card) => card is { soul: > 0, location: 0 };
}
