namespace Tarnesk.Models;

/// <summary>One gift item the player owns (CardGift.get_gift).</summary>
public class GiftGet(JsonDictionary raw) : OptionalModel(raw)
{
    public long itemId, iconId;
    public string itemName, description;
    public long quantity;
}

/// <summary>One forging recipe of the smithy.</summary>
public class Recipe(JsonDictionary raw) : OptionalModel(raw)
{
    [Absent("0")] public string recipeId, equipmentId;
    public string equipmentName;
    public int part;
    [Absent("0")] public string jobId;
    public string description;
    [Absent("0")] public string iconId, imageId;
    public int commonImaged, needMoney, needResource1, needResource2, needResource3, needResource4;
    [Always, Loose] public List<Parameter> levelParameters;

    /// <summary>At most two; the second counts only when there is a first.</summary>
    public List<Material> needMaterials { get; private set; }
    public int maxLevel { get; set; }
    /// <summary>The recipe's place in the smithy's list of its part.</summary>
    public int index { get; set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        needMaterials = [.. new[] { 1, 2 }.Select(n => new Material(raw, n)).TakeWhile(m => m.materialId is not (null or "0"))];
    }

    public class Material(JsonDictionary raw, int n)
    {
        public string materialId = raw.GetValue($"material_id_{n}", null), materialName = raw.GetValue($"material_name_{n}", null);
        public int quantity = (int)raw.GetValue($"quantity_{n}", 0), owned = (int)raw.GetValue($"owned_{n}", 0);
    }

    /// <summary>What the equipment gives at one level.</summary>
    public class Parameter(JsonDictionary raw) : Model(raw)
    {
        static readonly string[] elements = ["fire", "water", "wind", "thunder", "earth", "holy", "dark"];

        public int equipmentLevel, hp, attack, defense, mattack, mdefense, evasion, critical, slotCount, initialRune;
        public List<Attribute> attributeAttackList { get; } = Attributes(raw, "attack");
        public List<Attribute> attributeDefenseList { get; } = Attributes(raw, "defense");

        static List<Attribute> Attributes(JsonDictionary raw, string kind) =>
            [.. elements.Select((name, type) => new Attribute(type, (int)raw.GetValue($"{kind}_{name}", -1))).Where(a => a.value != -1)];
    }

    public record Attribute(int attributeType, int value);
}

/// <summary>The player's currencies, refreshed in place by every reply that carries them.</summary>
public class UserResource(JsonDictionary raw) : Model(raw)
{
    public int magic;
    public long money, resource1, resource2, resource3, resource4, battleCoin;
    public long maxResource1, maxResource2, maxResource3, maxResource4, maxBattleCoin, maxMoney, free, pay, lapisLazuli;

    /// <summary>Tens: quest-bet stones; units: state of the last one, 2 being full.</summary>
    public int JewelStatus { get; set; }
    public int JewelCount => JewelStatus / 10 - (JewelStatus % 10 == 2 ? 0 : 1);

    protected override void Initialize(JsonDictionary raw) => Update(raw);

    public void Update(JsonDictionary raw)
    {
        FieldReader.Read(this, raw);
        if (raw.GetObject("quest_bet")?.dictionary is { } bet) JewelStatus = (int)bet.GetObject("quest_bet_status");
    }
}

/// <summary>A special skill of the master data.</summary>
[Required]
public class SpecialSkill(JsonDictionary raw) : Model(raw)
{
    public int specialSkillId;
    public string specialSkillName, specialSkillRuby;
    public int specialSkillPoint, tribe;
    [Key("parent1_tribe")] public int parent1Tribe;
    [Key("parent2_tribe")] public int parent2Tribe;
    public string description;
    public int specialSkillType;
    public string periodType;
    public int periodCount, effectValue1, effectValue2, effectValue3;
}
