namespace Tarnesk.Models;

/// <summary>By how much a card's values change.</summary>
public abstract class CardDiff(JsonDictionary raw) : OptionalModel(raw)
{
    public long cardSeqId, maxHp, str, inte, vit, agi, pie, luk;
}

/// <summary>What raising a card's rarity would need and give.</summary>
public class RarityUpSimulate(JsonDictionary raw) : OptionalModel(raw)
{
    public long cardId;
    public int beforeRarity, afterRarity;
    public long needLevel, tribeItemId, tribeItemIconId;
    public string tribeItemName;
    public long tribeItemNeedQuantity, tribeItemQuantity, rarityUpItemId, rarityUpItemIconId;
    public string rarityUpItemName;
    public long rarityUpItemNeedQuantity, rarityUpItemQuantity;
    public int checkStatus;
    public Diff diff;
    public Card simulateCard;
    [Key("add_skills"), Always] public List<Skill> skillList;

    public class Diff(JsonDictionary raw) : CardDiff(raw);

    public static class Constants { public const int CheckStatusCanUp = 1, CheckStatusNoLevel = 2, CheckStatusNoClassUp = 3, CheckStatusNoItem = 4; }
}

/// <summary>What raising a card's highest level would need and give; an item or other cards pay for it.</summary>
public class UpperLevelSimulate(JsonDictionary raw) : OptionalModel(raw)
{
    public long cardId, needLevel, materialItemId, materialItemIconId;
    public string materialItemName;
    [Key("need_material_item_quantity")] public long materialItemNeedQuantity;
    public long materialItemQuantity;
    public string needMaterialCardName;
    public long needMaterialCardQuantity;
    [Key("material_cards"), Always] public List<Card> materialCardList;
    public long checkStatus;
    public Diff diff;
    public Card simulateCard;
    [Key("add_skills"), Always] public List<Skill> skillList;

    public class Diff(JsonDictionary raw) : CardDiff(raw);

    public static class Constants { public const long CheckStatusCanUp = 1, CheckStatusNoLevel = 2, CheckStatusNoItem = 3; }
}

/// <summary>What feeding other cards to a card has done.</summary>
public class Synthesize(JsonDictionary raw) : OptionalModel(raw)
{
    public Diff diff;
    public Card card;
    public LapisLazuli lapisLazuli;

    public class Diff(JsonDictionary raw) : CardDiff(raw)
    {
        public long exp, level;
        [Key("skills")] public List<Skill> skillList;
    }
}

/// <summary>What a class up would need and give.</summary>
public class ClassUp(JsonDictionary raw) : OptionalModel(raw)
{
    public long cost, classItemId, classItemIconId;
    public string classItemName;
    public long classItemNeedQuantity, classItemQuantity, chaosLawItemId, chaosLawItemIconId;
    public string chaosLawItemName;
    public long chaosLawItemNeedQuantity, chaosLawItemQuantity;
    public Diff diff;
    public Card simulateCard;

    public class Diff(JsonDictionary raw) : CardDiff(raw)
    {
        /// <summary>The skills that are lost.</summary>
        [Key("delete_skills"), Always] public List<Skill> skillList;
    }
}

/// <summary>Why a class up is not possible yet.</summary>
public class ClassUpCondition(JsonDictionary raw) : Model(raw)
{
    public string word;
    [Absent(true)] public bool isCondition1, isCondition2, isCondition3, isCondition4;
    public long classItemIconId;
    public string classItemName, chaosLawItemName;
    public long chaosLawItemIconId { get; } = Number(raw, "chaos_law_item_icon_id");
    public long classItemQuantity { get; } = Number(raw, "class_item_quantity");
    public long classItemNeedQuantity { get; } = Number(raw, "class_item_need_quantity");
    public long chaosLawItemQuantity { get; } = Number(raw, "chaos_law_item_quantity");
    public long chaosLawItemNeedQuantity { get; } = Number(raw, "chaos_law_item_need_quantity");

    /// <summary>These come as texts, empty for nothing.</summary>
    static long Number(JsonDictionary raw, string key) => raw.GetValue(key, "") is { Length: > 0 } text ? long.Parse(text, CultureInfo.InvariantCulture) : 0;
}

/// <summary>How a card has grown in a quest or an expedition.</summary>
public class GrowthCard(JsonDictionary raw) : OptionalModel(raw)
{
    /// <summary>Of a hero who has gained nothing all are 0.</summary>
    [Always] public Diff diff;
    public Card card;
    public long beforeStartExp, beforeExp, beforeNextExp;

    public class Diff(JsonDictionary raw) : Synthesize.Diff(raw)
    {
        public bool canPromote;
        public long soul;
    }
}

/// <summary>Two heroes have come closer.</summary>
public class Love(JsonDictionary raw) : Model(raw)
{
    public int guardGetLove, pavilionGetLove;
    public Card card1, card2;
    public string message1, message2;
    public int needLove, hasQuest;
    [Absent("0")] public string questId;
    public int questOpened, cardLove, addValue;
    [Key("voice_name_1")] public long voiceKey1;
    [Key("voice_name_2")] public long voiceKey2;
    public LoveBonus loveBonus;
    public bool loveBonusFlag;

    public class LoveBonus(JsonDictionary raw) : Model(raw)
    {
        public long itemId, iconId;
        public int itemQuantity;
        public string itemName, description;
    }
}

/// <summary>The item that two heroes have earned together.</summary>
public class LoveBonus(JsonDictionary raw) : OptionalModel(raw)
{
    public long itemId, iconId;
    public string itemName, description;
    public int quantity;
    public CharaData charaData1 { get; private set; }
    public CharaData charaData2 { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        charaData1 = Read(raw, 1, "job_rank");
        charaData2 = Read(raw, 2, "job_rank2");
    }

    static CharaData Read(JsonDictionary raw, int n, string jobRank) => new(
        raw.GetValue($"card_name_{n}", ""), raw.GetValue($"card_id_{n}", 0), (int)raw.GetValue($"job_id_{n}", 0), (int)raw.GetValue($"tribe_{n}", 0),
        raw.GetValue($"rarity_{n}", 0), (int)raw.GetValue($"color_type_{n}", 0), raw.GetValue(jobRank, 1));

    public record CharaData(string cardName, long cardId, int jobId, int tribe, long rarity, int colorType, long jobRank);
}
