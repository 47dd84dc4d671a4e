namespace Tarnesk.Models;

/// <summary>A weapon, a piece of armour or an accessory, with its runes and whoever wears it.</summary>
public class Equipments(JsonDictionary raw) : Elements(raw)
{
    public long userId, equipmentSeqId, equipmentId;
    public string equipmentName, equipmentLevelName;
    public int equipmentLevel;
    [Absent(1)] public int maxLevel;
    public long cardId, rarity, attack, defense, mattack, mdefense, evasion, critical, hp, str, inte, vit, dex, agi, luk, partType;
    public long partSlot;
    public int slotCount;
    public long job_id, cardSeqId;
    public string description;
    public long equipmentType, iconId;
    public string imageId;
    public long commonImaged;
    [Key("favorite_number")] public long favoriteNum;
    public long price;
    [Key("new")] public bool newFlg;
    public Card card;
    [Key("runes"), Always] public List<Rune> runeList;
    public Card simulateCard;
    public int index { get; set; }

    /// <summary>Whether a rune slot is free.</summary>
    public bool IsCanSetRune() => slotCount >= 1 && (runeList.Count < slotCount || runeList[slotCount - 1] == null);

    public static class Constants
    {
        public const int PartSlotWeapon = 0, PartSlotArmor = 1, PartSlotAccessory1 = 2, PartSlotAccessory2 = 3;
        public const int PartTypeWeapon = 0, PartTypeArmor = 1, PartTypeAccessory = 2;
    }
}

/// <summary>Equipment as the engraving screens show it: its wearer comes with all runes.</summary>
public class EquipmentForRune(JsonDictionary raw) : Equipments(raw)
{
    public new EquipmentCard card;
    public new int index { get; set; }

    public class EquipmentCard(JsonDictionary raw) : Card(raw)
    {
        [Always] public List<Rune> cardRunes;
        public int weaponSlotCount;
        [Always] public List<Rune> weaponRunes;
        public int armorSlotCount;
        [Always] public List<Rune> armorRunes;
        public int accessory1SlotCount;
        [Always] public List<Rune> accessory1Runes;
        public int accessory2SlotCount;
        [Always] public List<Rune> accessory2Runes;
    }
}
