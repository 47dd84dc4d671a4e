namespace Tarnesk.Models;

/// <summary>One stage of a quest map.</summary>
public class QuestStage(JsonDictionary raw) : OptionalModel(raw)
{
    public long partId;
    [Absent("0")] public string sectionId;
    public long chapterId, stageId;
    [Absent("0")] public string questId;
    public string questName, description;
    [Key("new"), Absent(true)] public bool isNew;
    [Absent(1)] public int difficulty;
    [Absent("1")] public string areaId, locationId;
    [Absent("0")] public string needCardId;
    public string needCardName;
    public int canSkip, targetLv;
    [Absent("0")] public string mapImage;
    public int posX, posY, needQuestBet, needBattleSkipBet, needDeckLv;
    public bool battleSkipFlag;
    public Resource needResource;
    public long prizeId;
    public Prize prize;
    [Always] public List<Drop> rareDrops;
    [Absent(1)] public int plumPosition;
    [Absent(3)] public int bambooPosition;
    [Absent(6)] public int pinePosition;
    [Key("target"), Always] public List<Target> targets;
    [Always] public List<RankPrize> rankPrize;
    [Absent(true)] public bool partOpened, chapterOpened;
    public ChallengeConditions challengeConditions;
    public int questType;
    public bool isDisable;
    public bool scenarioFlg;
    [Absent(1)] public bool battleFlg;
    [Key("open_type")] public int type;
    public int openLimitCount;
    [Absent(true)] public bool opened;
    [Key("aprilfool_flg")] public bool aprilfoolFlag;
    public long periodType;
    public int clearCount { get; set; }
    public int moneyQuestBetCount { get; set; }
    public int expQuestBetCount { get; set; }
    public int boxQuestBetCount { get; set; }
    public bool isBattleSkip { get; set; }
    public bool isRestTime { get; set; }
    [Always] public List<SpecialEffect> specialEffects = [];
    /// <summary>The place of the highest rank prize reached (0 to 2), or -1.</summary>
    public int rank { get; set; } = -1;

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        clearCount = targets.Count(target => int.Parse(target.targetClear) > 0);
        rankPrize = [.. rankPrize.OrderByDescending(prize => prize.rankId)];
    }

    /// <summary>Derives the rank from the cleared targets; the prizes stand in order of the points they need.</summary>
    internal void DeriveRank()
    {
        for (var i = 0; i < rankPrize.Count && clearCount >= rankPrize[i].point; i++) rank = i;
    }

    public enum QuestType { Main, Daily, Card, Event }

    public static class Constants
    {
        public const int TypeTreasureItem = 0, TypeTreasureRecipe = 1, TypeTreasureEquipment = 2;
        public const int TypeRearityBronze = 1, TypeRearitySilver = 2, TypeRearityGold = 3, TypeRearityBlack = 4;
        public const int EunacquiredItem = 0, AcquiredItem = 1;
        public const int TypePrizeMoney = 0, TypePrizeBattleCoin = 1, TypePrizeMagic = 2, TypePrizeItem = 3, TypePrizeEquipment = 4,
            TypePrizeCard = 5, TypePrizeRecipe = 6;
        public const int TypePartCardNormal = 0, TypePartCardManualTime = 1, TypePartCardUsePoint = 2;

        /// <summary>The numeral words one to nine at their own places; nothing at 0.</summary>
        public static string[] KanjiNumber => ["", .. Enumerable.Range(300012, 9).Select(id => StrHelper.ConvertStr(id.ToString()))];
    }

    /// <summary>An amount of each currency.</summary>
    public class Resource(JsonDictionary raw) : OptionalModel(raw)
    {
        [Absent("0")] public string money;
        public long resource1, resource2, resource3, resource4, battleCoin, magic;
    }

    public class Prize(JsonDictionary raw) : OptionalModel(raw)
    {
        public Resource resource;
        [Absent("0")] public string prizeId;
        public string rarity;
    }

    /// <summary>A rare drop: an item or a recipe.</summary>
    public class Drop(JsonDictionary raw) : OptionalModel(raw)
    {
        [Absent("0")] public string displayIndex, questId;
        public int rarity;
        public string itemId { get; set; }
        public string itemName { get; set; }
        public string iconId { get; set; }
        public int acquired { get; set; }
        public int treasureType { get; set; }

        protected override void Initialize(JsonDictionary raw)
        {
            base.Initialize(raw);
            iconId = raw.GetValue("item_icon_id", "0");
            var isItem = raw.ContainsKey("item_id");
            if (!isItem && !raw.ContainsKey("recipe_id")) return;
            var kind = isItem ? "item" : "recipe";
            itemId = raw.GetValue($"{kind}_id", "0");
            itemName = raw.GetValue($"{kind}_name", "");
            iconId = raw.GetValue($"{kind}_icon_id", "0");
            if (isItem) return;
            acquired = (int)raw.GetValue("acquired", 0);
            treasureType = Constants.TypeTreasureRecipe;
        }
    }

    public class Target : OptionalModel
    {
        public string targetId, targetDescription;
        [Absent("0")] public string targetClear = "0";

        public Target() { }
        public Target(JsonDictionary raw) : base(raw) { }
    }

    /// <summary>What a rank mark gives, and how many cleared targets it needs.</summary>
    public class RankPrize(JsonDictionary raw) : OptionalModel(raw)
    {
        [Absent("0")] public string itemId;
        public int prizeType;
        public string itemName;
        [Absent("0")] public string iconId, recipeId, recipeName;
        public int quantity, magic, money, battleCoin;
        [Absent("0")] public string cardId;
        public string cardName;
        public long rarity;
        public int colorType;
        [Absent(1)] public long jobRank;
        public int rankId, point;
    }

    /// <summary>What the deck must meet.</summary>
    public class ChallengeConditions(JsonDictionary raw) : OptionalModel(raw)
    {
        public int troopsPersons;
        [Key("tribe_id"), Always] public List<int> tribeIds;
        [Key("job_rank"), Always] public List<int> jobRanks;
        [Key("job_id"), Always] public List<int> jobIds;
        [Key("card_id"), Always] public List<int> cardIds;
        public string rarity { get; set; }
    }

    /// <summary>A special effect of the stage, and the card that it concerns.</summary>
    public class SpecialEffect(JsonDictionary raw) : Card.SpecialEffect(raw)
    {
        [Key("card_id")] public long CardId;

        public SpecialEffect Clone() => (SpecialEffect)MemberwiseClone();
    }
}
