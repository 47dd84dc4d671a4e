namespace Tarnesk.Models;

/// <summary>A gift item that the player owns.</summary>
public class GiftGet(JsonDictionary raw) : OptionalModel(raw)
{
    public long itemId, iconId;
    public string itemName, description;
    public long quantity;
}

public class GiftGetCampaign(JsonDictionary raw) : OptionalModel(raw)
{
    public long boostTrustExp, boostLightPoint, boostDarkPoint;
    public bool targetTribe1, targetTribe2, targetTribe3;
    public string expireDate;
}

/// <summary>What giving a gift to a hero has done.</summary>
public class GiftGive(JsonDictionary raw) : OptionalModel(raw)
{
    public int giftStatus;
    public long likesAndDislikes;
    [Key("voices")] public List<Voice> voiceList;
    [Key("secret_voices")] public List<Voice> secretVoiceList;
    [Key("skills")] public List<Skill> skillList;
    [Key("card_quests")] public List<CardQuest> cardQuestList;
    [Key("event_get_card_info")] public EventGetardInfo eventGetardInfo;
    public EventMessageInfo eventMessageInfo;
    public long diffTrustLevel, diffEventTrustLevel;
    [Key("event_trust_level_prizes")] public List<EventTrustLevelPrize> eventTrustLevelPrizeList;
    public int maxEventTrustLevelStatus;
    public string MaxEventTrustLevelTips;
    public Card card;

    public class Voice(JsonDictionary raw) : OptionalModel(raw)
    {
        public long openVoiceName;
        public string description;
        public long trustLevel;
    }

    public class CardQuest(JsonDictionary raw) : OptionalModel(raw)
    {
        public long questId;
        public string questName;
    }

    /// <summary>A hero who has come with an event's gift.</summary>
    public class EventGetardInfo(JsonDictionary raw) : OptionalModel(raw)
    {
        public long cardId;
        public string message;
        public long rarity;
        public int colorType;
        [Absent(1)] public long jobRank;
        public int auraType { get; set; }
    }

    public class EventTrustLevelPrize(JsonDictionary raw) : OptionalModel(raw)
    {
        public long eventTrustLevel, itemId, iconId;
        public string itemName;
        public long quantity, money;
        public string description;
    }

    public static class Constants
    {
        public const int GiftStatusNormal = 1, GiftStatusValentine = 2, GiftStatusGetVoice = 3, GiftStatusGotVoice = 4;
        public const int MaxEventTrustLevelStatusNone = 0, MaxEventTrustLevelStatusBefore = 1, MaxEventTrustLevelStatusAfter = 2;
        public const long LikeStatusNormal = 0, LikeStatusNoLike = 1, LikeStatusLike = 2, LikeStatusBigLike = 3;
    }
}

/// <summary>One prize and the colour of its quantity.</summary>
public class Prize(JsonDictionary raw) : OptionalModel(raw)
{
    public long itemId;
    public string itemName;
    public long itemIconId;
    public int prizeType;
    public long quantity;
    [Absent("white")] public string prizeColor;

    public Color GetQuentityColor() => prizeColor == "yellow" ? new(1, 0.976f, 0.286f) : Color.White;

    public static class Constants { public const long PrizeTypeNormal = 1, PrizeTypeSpecial = 2; }
}

/// <summary>What the next prize of an event's box gacha costs, and the story that it opens.</summary>
public class NextPrizeData(JsonDictionary raw) : Model(raw)
{
    public long consumeQuantity;
    public string releaseStoryName;
}
