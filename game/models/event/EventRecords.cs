namespace Tarnesk.Models;

/// <summary>A banner that leads into an event, to a page outside, or to one in a web view.</summary>
public class EventBanner(JsonDictionary jsonDictionary) : OptionalModel(jsonDictionary)
{
    public string eventId;
    public int destinationType;
    public string imgHash, imgId, viewName;
    public bool clickable;
    public int disabled;
    public bool popup;
    public Args args;
    public string action;
    public int generalId1, generalId2;
    [Key("checked")] public int checkedFlag;
    [Key("home_disp_flg")] public int homeDispFlag;
    public string toolTip;
    [Absent(-1)] public long eventEndTime;

    /// <summary>Where in the client it leads.</summary>
    public class Args(JsonDictionary raw) : OptionalModel(raw)
    {
        public int tabId, selectIdType;
        [Absent(null)] public string partId;
        public string eventId;
    }

    public static class Constants { public const int DestinationTypeIn = 1, DestinationTypeOut = 2, DestinationTypeWebView = 3; }
}

/// <summary>What an event's character says when it hands something over.</summary>
public class EventMessageInfo : OptionalModel
{
    public string eventId;
    public long itemId, cardId;
    public string cardName, message;
    public int animationStatus;
    [Absent(1)] public long jobRank;

    public EventMessageInfo(JsonDictionary raw) : base(raw) { }

    public EventMessageInfo(CardBookMessage msg)
    {
        if (msg == null) return;
        (eventId, itemId, cardId, cardName) = (msg.eventId, msg.itemId, msg.cardId, msg.cardName);
        (message, animationStatus, jobRank) = (msg.message, msg.animationStatus, msg.jobRank);
    }
}

/// <summary>The state of an advent event.</summary>
public class EventAdventData(JsonDictionary raw) : OptionalModel(raw)
{
    public long stageId, eventEndTime, eventItemId, quantity, useType, boostPoint;
    public string useTitle, description, action;

    public static class Constants
    {
        public const long UseTypeNone = 1, UseTypeCan = 2, UseTypeOpen = 3;
        public const long StageIdFirstBefore = 1, StageIdFirstAfter = 2;
    }
}

/// <summary>What the player holds of the currencies of the advent shop.</summary>
public class EventAdventLineup(JsonDictionary raw) : OptionalModel(raw)
{
    public long eventEndTime, eventItemId, eventItemQuantity, eventOldItemId, eventOldItemQuantity;
}

/// <summary>A prize that is handed over with a message.</summary>
public class EventPrize(JsonDictionary raw) : OptionalModel(raw)
{
    public Prize prize;
    [Key("prizes"), Always] public List<Prize> prizeList;
    [Key("event_message_info")] public EventMessageInfo messageInfo;

    public class Prize(JsonDictionary raw) : OptionalModel(raw)
    {
        public long itemId, iconId;
        public string itemName;
        public long quantity;
        public string description;
    }
}

public class EventRanking(JsonDictionary raw) : OptionalModel(raw)
{
    [Absent(1)] public long type;
    public long status;
    public string word;
    public long aggregateTime;
    public RankingInfo myRanking;
    [Always] public List<RankingInfo> highRanking;

    public class RankingInfo(JsonDictionary raw) : OptionalModel(raw)
    {
        public long anonymousFlag, rank;
        [Key("nickname")] public string nickName;
        public long mainCardId, rarity, colorType, userLevel, quantity;
        [Absent(1)] public long jobRank;
    }

    public static class Constants { public const long DataStatusNon = 0, DataStatusAggregate = 1, DataStatusReferable = 2; }
}
