namespace Tarnesk.Models;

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
    [Always] public List<Parameter> levelParameters;

    /// <summary>At most two; the second counts only when there is a first.</summary>
    public List<Material> needMaterials { get; private set; }
    public int maxLevel { get; set; }
    /// <summary>The recipe's place in the smithy's list of its part.</summary>
    public int index { get; set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        needMaterials = [.. new[] { 1, 2 }.Select(n => new Material(raw, n)).TakeWhile(material => material.materialId is not (null or "" or "0"))];
    }

    public static class Constants
    {
        public const int
            TypeAttributeFire = 0, TypeAttributeWater = 1, TypeAttributeWood = 2, TypeAttributeGold = 3, TypeAttributeSoil = 4,
            TypeAttributeYang = 5, TypeAttributeYin = 6;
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

        static List<Attribute> Attributes(JsonDictionary raw, string kind)
        {
            List<Attribute> list = [];
            for (var type = 0; type < elements.Length; type++) addAttribute(list, type, (int)raw.GetValue($"{kind}_{elements[type]}", -1));
            return list;
        }

        /// <summary>Adds a value, unless it is -1, which stands for none.</summary>
        public static void addAttribute(List<Attribute> attributeList, int attributeType, int value)
        {
            if (value != -1) attributeList.Add(new(attributeType, value));
        }
    }

    public record Attribute(int attributeType, int value);
}
