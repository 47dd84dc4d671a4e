namespace Tarnesk.Models;

/// <summary>What a finished quest has brought.</summary>
public class QuestFinish(JsonDictionary jsonDictionary) : OptionalModel(jsonDictionary)
{
    public long partId, chapterId, stageId, questId, cardId;
    public int questType;
    public string questName;
    public long targetLv;
    public QuestStage.ChallengeConditions challengeConditions;
    public long moneyQuestBetCount, expQuestBetCount, boxQuestBetCount;
    public int dailyEventQuestBetCount;
    [Key("battle_skip")] public bool isBattleSkip;
    public long halfHpCardId, deadCardId, cardExp, userExp, money, battleCoin;
    [Key("growth_cards")] public List<GrowthCard> growthCardList;
    [Key("drop")] public List<Drop> dropList;
    public DropCard dropCard, eventGetCard;
    [Key("target"), Always] public List<Target> targetList;
    [Key("rank_prize")] public List<RankPrize> rankPrizeList;
    public UserLevel userLevel;
    public bool firstAttained;
    public QuestStage nextQuest;
    public int needBattleSkipBet, needDeckLv;
    public bool battleSkipFlag;
    [Absent(1)] public bool battleFlg;
    public bool scenarioFlg;
    [Absent(true)] public bool isTop;
    public long limitTimeQuestId;
    public int deckIndex, popupType;
    public EventPoint eventPoint;
    public QuestPoint questPoint;
    public BoostPoint boostPoint;
    public UncheckQuest uncheckQuest;
    public bool animationFlg;
    public string cardExpToolTip { get; set; }
    public string moneyToolTip { get; set; }
    public string battleCoinToolTip { get; set; }
    [Always] public List<QuestStage.SpecialEffect> specialEffects = [];
    [Always] public List<EventPointPrize> eventPointPrizes = [];

    public Color cardExpColorCode { get; set; }
    public Color moneyColorCode { get; set; }
    public Color battleCoinColorCode { get; set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        cardExpColorCode = ToColor(raw.GetValue("card_exp_color_code", "white"));
        moneyColorCode = ToColor(raw.GetValue("money_color_code", "white"));
        battleCoinColorCode = ToColor(raw.GetValue("battle_coin_color_code", "white"));
    }

    static Color ToColor(string word) => word switch { "yellow" => new(1, 235 / 255f, 4 / 255f), "red" => new(1, 0, 0), _ => Color.White };

    public static class Constants
    {
        public const int QuestTypeMain = 0, QuestTypeWeek = 1, QuestTypeLore = 2, QuestTypeFestival = 3;
        /// <summary>The pop-up that follows: what comes next is open, or is not yet released.</summary>
        public const int PopupTypeNone = 0, PopupTypeContinueStage = 1, PopupTypeContinueChapter = 2, PopupTypeContinuePart = 3,
            PopupTypeNoReleaseStage = 4, PopupTypeNoReleaseChapter = 5, PopupTypeNoReleasePart = 6;
    }

    public class Target(JsonDictionary raw) : OptionalModel(raw)
    {
        public long targetId;
        public string targetDescription, tooltip;
        public long targetClear;
    }

    /// <summary>A dropped item or recipe.</summary>
    public class Drop(JsonDictionary raw) : OptionalModel(raw)
    {
        public long displayIndex;
        [Absent(1)] public long rarity;
        public long itemId;
        public string itemName;
        public long itemIconId, recipeId;
        public string recipeName;
        public bool acquired;
        public long recipeIconId, quantity;
        [Key("tool_tip")] public string tooltip;
        [Absent("white")] public string colorCode;
    }

    /// <summary>A rank prize that was earned.</summary>
    public class RankPrize(JsonDictionary raw) : OptionalModel(raw)
    {
        public long itemId;
        public string itemName;
        public long iconId, quantity, magic, money, battleCoin, cardId;
        public string cardName;
        public long rarity;
        public int colorType;
        public long recipeId;
        public string recipeName;
        public long rankId, point, prizeType;
        [Absent(1)] public long jobRank;

        public static class Constants
        {
            public const long
                PrizeTypeMoney = 0, PrizeTypeBattleCoin = 1, PrizeTypeMagic = 2, PrizeTypeItem = 3, PrizeTypeEquipments = 4, PrizeTypeCard = 5,
                PrizeTypeRecipe = 6;
        }
    }

    /// <summary>By how much the player's level rose, and whether a resource has reached its limit.</summary>
    public class UserLevel(JsonDictionary raw) : OptionalModel(raw)
    {
        public long diffUserLevel;
        public bool isResourceLimit;
    }

    public class EventPoint(JsonDictionary raw) : OptionalModel(raw)
    {
        public long quantity;
        public string word, toolTip;
        public Color colorCode { get; set; }

        protected override void Initialize(JsonDictionary raw)
        {
            base.Initialize(raw);
            colorCode = raw.GetValue("color_code", "white") == "yellow" ? ToColor("yellow") : Color.White;
        }
    }

    /// <summary>Points that open quests of an event.</summary>
    public class QuestPoint(JsonDictionary raw) : OptionalModel(raw)
    {
        public string eventId;
        public long maxQuestPoint, hadQuestPoint, getQuestPoint;
        public bool isOpenable;
        public string openableTitle, openableDescription;

        public static class Constants { public const string EventId17113001 = "17113001"; }
    }

    public class BoostPoint(JsonDictionary raw) : OptionalModel(raw)
    {
        public string eventId;
        public long maxBoostPoint, hadBoostPoint, getBoostPoint;
        public bool isUsable;
        public string usableTitle, description;
    }

    /// <summary>An event quest that has opened and was not yet looked at.</summary>
    public class UncheckQuest(JsonDictionary raw) : OptionalModel(raw)
    {
        public string eventId;
        public long tabId;
        public string questName, description;
    }
}
