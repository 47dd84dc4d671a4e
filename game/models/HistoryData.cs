namespace Tarnesk.Models;

/// <summary>The player's records page.</summary>
public class HistoryData(JsonDictionary raw) : Model(raw)
{
    public string nickname;
    public int level;
    public string createAt;
    [Key("date_diff")] public int dataDiff;
    public int questCount, expeditionFinishCount, recipeCount, cardQuestOpenedCount, couplingQuestOpenedCount, monsterAllKillCount;
    public string mainCardName;
    public int battleTowerHighNumber, battleTowerTotalNumber;
    [Always] public QuestProgress questProgress;
    [Always] public QuestTargetCount questTargetCount;
    [Always] public CollectCardCounts collectCardCounts;
    [Always] public CardQuestCount cardQuestCount, cardLeaderQuestCount, cardMonsterKillCount;

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        if (raw.GetObject("nickname") == null) nickname = StrHelper.ConvertStr("300255");
    }

    /// <summary>The furthest stage of the main quests.</summary>
    public class QuestProgress(JsonDictionary raw) : OptionalModel(raw) { public int partId, chapterId, stageId; }

    /// <summary>Quests by rank mark: pine, bamboo, plum.</summary>
    public class QuestTargetCount(JsonDictionary raw) : OptionalModel(raw) { public int rank1Count, rank2Count, rank3Count; }

    public class CollectionData(JsonDictionary raw) : OptionalModel(raw) { public int collectCount, totalCount; }

    /// <summary>A card and the number that earned it its place.</summary>
    public class CardQuestCount(JsonDictionary raw) : OptionalModel(raw)
    {
        [Absent("0")] public string cardId, cardName;
        public int questCount;
    }

    /// <summary>Collected heroes by job.</summary>
    public class CollectCardCounts(JsonDictionary raw) : OptionalModel(raw)
    {
        [Key("101"), Always] public CollectionData swordsman;
        [Key("102"), Always] public CollectionData demon;
        [Key("103"), Always] public CollectionData samurai;
        [Key("104"), Always] public CollectionData heaven;
        [Key("105"), Always] public CollectionData musician;
        [Key("106"), Always] public CollectionData shaman;
        [Key("107"), Always] public CollectionData star;
        [Key("108"), Always] public CollectionData shinobi;
        [Key("total"), Always] public CollectionData allChara;
    }
}
