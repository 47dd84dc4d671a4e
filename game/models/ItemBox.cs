namespace Tarnesk.Models;

/// <summary>An item and how many the player has.</summary>
public class ItemBox(JsonDictionary raw) : OptionalModel(raw)
{
    public long itemId, imageId;
    [Absent("0")] public string iconId;
    public long maxQuantity, quantity;
    /// <summary>More of it, used at once, would be wasted.</summary>
    [Absent(int.MaxValue)] public int usefulQuantity;
    public bool multipleUse;
    public long usableType, category, subCategory;
    public string itemName, description, useText;
    public long price;
    public string getAt;
    [Key("new")] public bool newFlg;
    public string effectType;
    public bool canUse;
    public string expireDate;
    public int stackCount;
    public bool canSaleFlg;
    public long priceType;
    public string popupDescription;
    public long boostType, expireTime, generationType;
    public int usedMax;
    public bool isSelect { get; set; }
    public int index { get; set; }

    /// <summary>Burns for some time and brings better heroes.</summary>
    public bool IsBooster => subCategory == Constants.SubCategoryBooster;
    /// <summary>Pays for a single draw.</summary>
    public bool IsForDraws => subCategory is 5002 or 5003;

    public static class Constants
    {
        public const long GenerationTypeNone = 0, GenerationType1 = 1, GenerationType2 = 2;
        public const long SubCategoryBooster = 5001;
    }
}

/// <summary>One entry of an inventory tab: an item or a piece of equipment.</summary>
public class InventoryItem
{
    public ItemBox itembox;
    public Equipments equipment;
    public JsonObject jsonObject;
    public bool IsSelected { get; set; }

    public InventoryItem(JsonObject jsonObject)
    {
        if (jsonObject == null) return;
        this.jsonObject = jsonObject;
        var raw = jsonObject.dictionary;
        if (raw.ContainsKey("equipment_id")) equipment = new(raw);
        else itembox = new(raw);
    }

    public void SetSelectedState(bool isSelected) => IsSelected = isSelected;
}

/// <summary>What using an item that opens a quest has done.</summary>
public class ItemBoxUse(JsonDictionary raw) : OptionalModel(raw)
{
    public long type;
    public bool isOpened;
    public string description;
    [Key("questType")] public long questType;
    public long partId, chapterId, stageId;

    public static class Constants { public const int TypeEventQuest = 1; }
}
