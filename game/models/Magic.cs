namespace Tarnesk.Models;

/// <summary>A product that gives premium currency.</summary>
public class Magic(JsonDictionary raw) : Model(raw)
{
    [Absent("0")] public string magicShopId;
    [Absent(1)] public int available;
    public int dispPriority, quantity, pay_quantity, newQuantity;
    public string price;
    [Absent("0")] public string name, description, iconId;
    [Key("discount"), Absent("0")] public string saleType;
    [Absent("0")] public string zarnImageUrl, gameImageUrl;
    [Key("game_icon_url"), Absent("0")] public string gameiconUrl;
    public int limitQuantity, purchased;
    [Absent(1)] public int isBuy;
    public JsonObject itemList;
    [Key("description1")] public string description1;
    [Key("description2")] public string description2;
    public bool bargain;
    [Absent("0")] public string skuId;
    public int iconType;
    public bool present, isPresentBuy;
    public long presentLimitTime;
    public string note;
    [Absent("0")] public string product_id;
    [Key("type")] public int product_type;

    /// <summary>The description, if there is one.</summary>
    public string Words => description == "0" ? "" : description;
}

/// <summary>The present that comes with a product; an empty object gives what is shown until the reply is there.</summary>
public class MagicPresent(JsonDictionary raw) : Model(raw)
{
    public long firstMagicQuantity, magicQuantity, itemId, iconId;
    public string itemName;
    [Absent("1")] public string itemQuantity;
    [Absent(1)] public long effectType;
    [Absent(1000)] public long effectValue;
    public string action;
}

public class MagicPresentData(JsonDictionary raw) : Model(raw)
{
    public string magicQuantity;
    public long itemId, iconId;
    public string itemName, itemQuantity;
    public long remainingDays;
    public bool isExpired;
}

/// <summary>Prizes for buying premium currency within some time.</summary>
public class MagicWeekPrize(JsonDictionary raw) : Model(raw)
{
    [Absent(-1)] public long buyPrizeRestTime;
    [Always] public List<Prize> prizes;
    [Always] public List<CampaignPrize> campaignPrizes;
    [Key("present"), Always] public MagicPresentData magicPresentData;

    public class Prize(JsonDictionary raw) : Model(raw)
    {
        public long prizeId;
        public int prizeType;
        public long itemId;
        public string itemName;
        public long itemIconId, cardId;
        public string cardName;
        public int quantity;
    }

    /// <summary>One step of a campaign.</summary>
    public class CampaignPrize(JsonDictionary raw) : Model(raw)
    {
        public long needQuantity;
        public string title, notes;
        public List<string> words { get; private set; }

        protected override void Initialize(JsonDictionary raw)
        {
            base.Initialize(raw);
            if (raw.GetObject("words")?.collection is { Count: > 0 } texts) words = [.. texts.Select(text => text.ToString())];
        }
    }
}
