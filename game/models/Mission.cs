namespace Tarnesk.Models;

/// <summary>One mission with its progress and reward.</summary>
public class Mission(JsonDictionary jsonDictionary) : OptionalModel(jsonDictionary)
{
    public long missionId;
    public string description;
    public long missionType, categoryType, hasExpireDate;
    public string expireDate;
    public bool attained, confirmed;
    public long resource1, resource2, resource3, resource4, money, magic, battleCoin, itemId1;
    public string itemName1;
    public long itemIconId1, itemQuantity1, itemId2;
    public string itemName2;
    public long itemIconId2, itemQuantity2, keepCount, needCount;
    public bool itemLimit, cardLimit;
    public long cardId;
    public string cardName;
    public long cardQuantity, rarity;
    public int colorType;
    [Absent(1)] public long jobRank;
}

/// <summary>A board of missions laid out as panels.</summary>
public class PanelMission(JsonDictionary raw) : Model(raw)
{
    public bool inactiveStatus;
    [Absent(1)] public long stageId, nowPanelId, weekStatus;
    [Key("mission_datas"), Always] public List<PanelMissionData> missionDataList;
    public string action;
    [Key("is_panel_clear")] public bool isPanelCleared;
    public List<PanelMissionPrize> missionPrizes { get; private set; } = [];
    /// <summary>The card that the whole board gives.</summary>
    public DropCard dropCard { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        foreach (var prize in raw.GetObject("prizes").Objects())
        {
            if (prize.ContainsKey("mission_id"))
            {
                missionPrizes.Add(new(prize));
                continue;
            }
            // What belongs to no mission is the board's own prize.
            isPanelCleared = true;
            if (prize.GetObject("card_info")?.dictionary is { } card) dropCard = new(card);
        }
    }
}

public class PanelMissionData(JsonDictionary raw) : Model(raw)
{
    public long missionId;
    public string description;
    public long threshold, progress;
    public bool completed, received;
    public long prizeCategory;
    public string dispWord;
    public long destination;
    [Key("tool_tip")] public string tooltip;
    public string[] iconIds { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        // Some boards send a single one.
        var ids = raw.GetObject("icon_ids") ?? raw.GetObject("icon_id");
        iconIds = ids == null || ids.IsDictionary ? null : ids.IsCollection ? [.. ids.collection.Select(id => (string)id)] : [ids.ToString()];
    }
}

public class PanelMissionPrize(JsonDictionary raw) : Model(raw)
{
    public long panelId, missionId;
    public string description, message;
    [Key("prizes"), Always] public PanelMissionPrizeInfo prize;
    public long prizeType;
}

public class PanelMissionPrizeInfo(JsonDictionary raw) : Model(raw)
{
    public string iconId;
    public long prizeCategory;
    public string title, description, quantity;
}
