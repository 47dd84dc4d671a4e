namespace Tarnesk.Models;

/// <summary>The top page of an event's box gacha, whose box holds a limited number of each prize.</summary>
public class EventCommonBoxGacha(JsonDictionary raw) : Model(raw)
{
    [Always] public EventCommonBoxGachaHeadData headData;
    public string action;
    [Absent(true)] public bool isQuest;
    public NextPrizeData nextPrizeData;
}

public class EventCommonBoxGachaHeadData(JsonDictionary raw) : Model(raw)
{
    public string iconId;
    public long quantity, totalBaseQuantity, totalRestQuantity;
}

/// <summary>One prize and how many of it the box held and still holds.</summary>
public class EventCommonBoxGachaPrize(JsonDictionary raw) : OptionalModel(raw)
{
    public string eventId, gachaId;
    public bool specialFlag, limitFlag;
    public string iconId;
    public long baseQuantity, getQuantity, restQuantity;
    public EventBoxGachaPrize eventBoxGachaPrize { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        eventBoxGachaPrize = new(raw);
        base.Initialize(raw);
    }
}

public class EventCommonBoxGachaPrizeData(JsonDictionary raw) : OptionalModel(raw)
{
    [Always] public EventCommonBoxGachaHeadData headData;
    [Absent(EffectType.Gold)] public EffectType effectType;
    public bool isReset;
    [Always] public List<EventCommonBoxGachaPrize> prizes;
    [Key("gacha_count_prize"), Always] public List<GachaCountPrize> gachaCountPrizeList;
    public NextPrizeData nextPrizeData;

    public enum EffectType { Gold = 1, Silver, Normal }
}

public class EventCommonBoxGachaResetData(JsonDictionary raw) : Model(raw)
{
    public long totalBaseQuantity, totalRestQuantity, firstBaseQuantity, firstRestQuantity;
    public long secondBaseQuantity, secondRestQuantity, thirdBaseQuantity, thirdRestQuantity;
}
