namespace Tarnesk.Models;

/// <summary>One altar as its screen shows it.</summary>
public class GachaGeneration(JsonDictionary raw) : OptionalModel(raw)
{
    public GachaData gachaData;
    public DispItem dispItem;
    public int freeItemQuantity;

    /// <summary>What a draw costs now, and how far the altar is charged; times in seconds.</summary>
    public class GachaData(JsonDictionary raw) : GachaGetNeedMagic(raw)
    {
        public long isShowDrawCardPrize, drawCardPrize;
        [Absent(GachaSelectGenerationContinuityView.Constants.MagicMultipleNeedNum)] public long multipleNeedMagic;
    }

    public class DispItem(JsonDictionary raw) : OptionalModel(raw)
    {
        public long itemId, iconId;
        public int quantity;
    }
}

public class GachaGetNeedMagic(JsonDictionary raw) : OptionalModel(raw)
{
    /// <summary>Negative while it isn't known. Nobody draws then.</summary>
    [Absent(-1)] public long needMagic;
    public long needTime, restTime, overLimtTime, overTime;
}

/// <summary>What a draw at an altar has brought.</summary>
public class GachaDrawInfo(JsonDictionary raw) : OptionalModel(raw)
{
    [Key("cards")] public List<GachaCard> gachaCards;
    public long needMagic;
    public Messages messages;
    public long specialEffectFlg;

    public class GachaCard(JsonDictionary raw) : Card(raw ?? throw new ArgumentNullException(nameof(raw)))
    {
        public BornMessage bornMessage;

        public class BornMessage(JsonDictionary raw) : Model(raw)
        {
            public long cardId;
            public string cardName, message;
            public long openVoiceName;
        }
    }

    /// <summary>The talk around the draw.</summary>
    public class Messages(JsonDictionary raw) : OptionalModel(raw)
    {
        public long messageType;
        public string conversationId;
        public MessageInfo message1, message2;

        public class MessageInfo(JsonDictionary raw) : GachaDraw.Messages.MessageInfo(raw) { public long customId; }
    }
}

/// <summary>What a draw on the older selection screens has brought.</summary>
public class GachaDraw(JsonDictionary raw) : OptionalModel(raw)
{
    public List<Card> cards;
    public long needMagic;
    public Messages messages;
    public long specialEffectFlg;

    public class Messages(JsonDictionary raw) : OptionalModel(raw)
    {
        public long messageType;
        public string conversationId;
        public MessageInfo message1, message2, bornMessage;

        /// <summary>A hero's line and the voice that goes with it.</summary>
        public class MessageInfo(JsonDictionary raw) : OptionalModel(raw)
        {
            public long cardId;
            public string cardName, message;
            public long openVoiceName, jobRank;
        }
    }
}

public class GachaRateTab(JsonDictionary raw) : OptionalModel(raw)
{
    public long itemId;
    public string dispWord;
}

/// <summary>Percentages by the colour of the frame, as texts.</summary>
public class GachaRateCategoryList(JsonDictionary raw) : OptionalModel(raw)
{
    public string rainbow, gold, silver;
}

public class GachaRateCardInfo(JsonDictionary raw) : OptionalModel(raw)
{
    public long cardId;
    public string cardName;
    public long generation, rarity, colorType, jobId, tribe, pickup;
    public string rate;
}

/// <summary>A button of the top screen.</summary>
public class GachaButtonImage(JsonDictionary raw) : OptionalModel(raw)
{
    public long setId, badgeType;
    public string imgPath;

    public static class Constants
    {
        public const long BadgeTypeUp = 1, BadgeTypeNew = 2;
        public const long SetIdGeneration1 = 1, SetIdGeneration2 = 2, SetIdSummons = 3;
    }
}

/// <summary>A quest that opens after some number of draws from an event's box.</summary>
public class GachaCountPrize(JsonDictionary raw) : Model(raw)
{
    public string eventId;
    public long prizeId;
    public string questId, partId, questName;
}
