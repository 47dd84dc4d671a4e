namespace Tarnesk.Models;

// Events that give prizes for points.

public class Event17092801(JsonDictionary raw) : Model(raw)
{
    public long stageId, nextQuantity;
    [Always] public Event17092801Prize nextPrize;
    public string action;
    public long weekStatus;
}

public class Event17092801Prize(JsonDictionary raw) : Model(raw)
{
    public string eventItemId, eventIconId;
    public long tabCategory;
    public string prizeId;
    public long totalPoint, prizeType;
    public string itemId, itemName, itemIconId, recipeId, recipeName, recipeIconId, cardId, cardName;
    public long rarity;
    public int colorType;
    public string questId, questName;
    public long quantity, received;
    [Key("pickup_flg")] public long pickupFlag;
}

public class Event17092801Ranking(JsonDictionary raw) : Model(raw)
{
    public long status;
    public string word, aggregateTime;
    [Always] public Account myRanking;
    [Always] public List<Account> highRanking;
}

/// <summary>Two gauges of points at once, and a script to play.</summary>
public class Event17103101(JsonDictionary raw) : Model(raw)
{
    [Always] public JsonCollection commands;
    public long stageId;
    public string action;
    public long backgroundId, itemGetStatus, countDown, nowQuantity1, nowQuantity2, nextQuantity1, nextQuantity2;
    [Always] public EventPointPrize nextPrize1, nextPrize2;
}

public class Event17103101Item(JsonDictionary raw) : Model(raw)
{
    public long loginCount;
    public GramophoneData item1 { get; } = new(raw, "1");
    public GramophoneData item2 { get; } = new(raw, "2");
}

public class Event1711300TopData(JsonDictionary raw) : OptionalModel(raw)
{
    public string word;
    public long nowQuantity, questPoint, openStatus, restTime;
    public string openTitle, openDescription;

    public static class Constants { public const long OpenStatusNoOpen = 1, OpenStatusCanOpen = 2, OpenStatusOpend = 3; }
}

public class Event18021401EventData(JsonDictionary raw) : OptionalModel(raw)
{
    public long stageId;
    [Key("items"), Always] public List<Item> itemList;
    public string action;

    public class Item(JsonDictionary raw) : OptionalModel(raw) { public long itemId, quantity; }
}

public class Event18022801(JsonDictionary raw) : Model(raw)
{
    [Always] public JsonCollection commands;
    public long stageId;
    [Absent(1)] public long weekStatus;
    public string action;
    public long nowQuantity1, nowQuantity2, nextQuantity1, nextQuantity2, badgeStatus1, badgeStatus2;
    [Always] public EventPointPrize nextPrize1, nextPrize2;
    [Absent(1)] public long questBranchBadgeStatus;
}

/// <summary>One rank of a lottery.</summary>
public class Event18022803LotInfo(JsonDictionary raw) : OptionalModel(raw)
{
    public long lotId, rankNo;
    public string rankName;
    public long colorNo, lotteryMagic, lotteryMagicItemId, lotteryItemId, lotteryItemQuantity, iconId;
    public string itemName, description, useText;
    public int index { get; set; }

    /// <summary>The numbers do not follow the names.</summary>
    public static class Constants
    {
        public const long
            RankNoSpecialPrize = 1, RankNoSpecialFirst = 2, RankNoSpecialSecound = 3, RankNoSpecialThird = 4, RankNoSpecialForth = 5,
            RankNoSpecialEight = 6, RankNoSpecialSix = 7, RankNoSpecialEtc = 8;
    }
}

public class Event18040501GachaPrizeData(JsonDictionary raw) : OptionalModel(raw)
{
    public long consumeQuantity;
    public string questId, releaseStoryName;
}
