namespace Tarnesk.Models;

/// <summary>Where the player stands in the battle tower.</summary>
public class BattleTowerTop(JsonDictionary raw) : OptionalModel(raw)
{
    public long amuletsCount, resetRestTime;
    public string startDate, endDate;
    [Key("towers"), Always] public List<BattleTowerInfo> towerList;
    public Monster monster;
    public int weeklyResetFlag, dailyResetFlag, crewConfirmed;
    public string resetAt;
    public LastResult lastResult;
    public int towerNumberRecord;
    [Key("initial_access")] public bool isInitialAccess;

    public void UpdateAmuletsCount(long amuletsCount) => this.amuletsCount = amuletsCount;

    /// <summary>The player in the last ranking.</summary>
    public class LastResult(JsonDictionary raw) : OptionalModel(raw)
    {
        public long rank;
        [Key("nickname")] public string nickName;
        public long completeTowerNumber;
    }
}

/// <summary>One floor.</summary>
public class BattleTowerInfo(JsonDictionary raw) : OptionalModel(raw)
{
    public long battleTowerId;
    public int towerNumber, deckBackgroundId, status;
    [Key("prizes")] public List<Prize> prizeList;
    public long specialEffectId;
    public int prizeCampaignFlg;
    public bool visible;
    /// <summary>Only of a floor that may be seen.</summary>
    public Monster monster { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        specialEffectId = (int)specialEffectId;
        if (visible) monster = new(raw);
    }

    public static class Constants { public const int StatusNone = 0, StatusNow = 1, StatusClear = 2; }
}

/// <summary>A member of the crew, whose life lasts from floor to floor.</summary>
public class BattleTowerCrew(JsonDictionary raw) : OptionalModel(raw)
{
    public long cardSeqId, durationId, hp;
    public int confirmed;
}

public class BattleTowerDeck(JsonDictionary raw) : Model(raw)
{
    public int deckIndex;
    [Absent("0")] public string strategyId;
    public string strategyName;
    public bool skipFlag;
    public long skipTowerNumber;
    [Always] public List<Card> cards;
    [Always] public List<EventEquipmentActivateId> eventEquipmentActivateIds;

    public bool IsFull => cards.Count > 4;
    public string GetDeckLevelSum() => cards.Sum(card => card.level).ToString();
    public string GetDeckLevelAvg() => cards.Count == 0 ? "--" : (cards.Sum(card => card.level) / cards.Count).ToString();

    public class EventEquipmentActivateId(JsonDictionary raw) : OptionalModel(raw) { public long eventId; }
}

/// <summary>The ranking; there are rows only when it may be shown.</summary>
public class BattleTowerRankingInfo(JsonDictionary raw) : OptionalModel(raw)
{
    public int dataStatus;
    public RankingChara myChara { get; private set; }
    public List<RankingChara> charas { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        if (raw.ContainsKey("data_status") && dataStatus != Constants.DataStatusReferable) return;
        if (raw.GetObject("my_rank")?.dictionary is { } mine) myChara = new(mine);
        charas = ModelHelper.GetList<RankingChara>(raw.GetObject("ranking")?.collection);
    }

    public class RankingChara(JsonDictionary raw) : OptionalModel(raw)
    {
        [Absent(-1)] public long userId;
        [Key("rank")] public int ranking;
        [Key("user_level")] public int level;
        public string nickname;
        public int completeTowerNumber;
        [Key("main_card_id")] public long cardId;
        [Key("round_count")] public long round;
        public long rarity;
        public int colorType;
        public long jobRank;
        public bool anonymousFlag;
    }

    public static class Constants { public const int DataStatusNon = 0, DataStatusAggregate = 1, DataStatusReferable = 2; }
}

/// <summary>What a battle in the tower has brought.</summary>
public class BattleTowerResultInfo(JsonDictionary raw) : OptionalModel(raw)
{
    public long battleTowerId;
    public int towerNumber, deckBackgroundId;
    [Key("prizes")] public List<Prize> prizeList;
    public string specialEffectDescription;
    public long nextBattleTowerId;
    public int isDeadCard;
    [Key("cards")] public List<Card> cardList;
    public int isNext, maxTowerNumber;
    public List<Prize> skipPrizes;
    public int towerNumberRecord, totalRoundCount, prizeCampaignFlg;

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        nextBattleTowerId = (int)nextBattleTowerId;
    }
}

/// <summary>An article of the tower's shop, which leads nowhere else.</summary>
public class BattleTowerShop(JsonDictionary raw) : Shop(raw)
{
    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        action = null;
    }
}
