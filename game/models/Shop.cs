namespace Tarnesk.Models;

/// <summary>One article of an item shop.</summary>
public class Shop(JsonDictionary raw) : Model(raw)
{
    [Absent("0")] public string itemShopId, iconId;
    public int category, type, priority;
    public string name, description;
    [Absent("0")] public string goodsId;
    [Absent(-1)] public int buyLimit;
    public int priceValue, priceType;
    public bool saleMark;
    public int usingAutomatic, iconType, boughtCount, canPurchaseCount;
    public bool soldOutFlg;
    [Key("new")] public bool newFlg;
    public long cardId, rarity;
    public int colorType;
    public string action;
    public int quantity { get; set; }
    public List<Price> prices { get; set; }

    /// <summary>Whether the reply names a price, and says how many the player may still buy.</summary>
    public bool hasPrice { get; private set; }
    public bool isCounted { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        (hasPrice, isCounted) = (raw.ContainsKey("price_value"), raw.ContainsKey("can_purchase_count"));
        quantity = FirstQuantity(raw);
        prices = [new(raw)];
    }

    /// <summary>Adds another price; resources are listed in three rows, one for each price.</summary>
    public virtual void AddType(JsonDictionary raw) => prices?.Add(new(raw));

    static int FirstQuantity(JsonDictionary raw) => raw.GetObject("quantities")?.collection is { Count: > 0 } quantities ? (int)quantities[0] : 0;

    public class Price : Model
    {
        [Absent("0")] public string itemShopId, goodsId;
        public string description;
        public int priceValue, priceType, type;
        public int quantity { get; set; }

        public Price() { }
        public Price(JsonDictionary raw) : base(raw) => quantity = FirstQuantity(raw);
    }

    public static class Constants
    {
        public const int TypeShopGift = 1, TypeShopMyster = 2, TypeShopBaBai = 3;
        public const int
            TypeCategoryResource = 1, TypeCategoryItem = 2, TypeCategoryFurniture = 3, TypeCategoryBackGround = 4, TypeCategoryMax = 5,
            TypeCategoryUnit = 6, TypeCategoryFeatured = 7, TypeCategoryMedal = 8;
        public const int TypeIconNon = 0, TypeIconFirst = 1, TypeIconLimit = 2;
        public const int
            TypePriceMagic = 1, TypePriceMoney = 2, TypePriceBattleCoin = 3, TypePriceEventItem1 = 4, TypePriceEventItem2 = 5,
            TypePriceEventItem3 = 6, TypePriceVegetable = 4, TypePriceMeat = 5, TypePriceFish = 6, TypePriceRice = 7,
            TypePriceLapisLazuli = 8, TypePriceLimitedItem = 9, TypePriceLeifPiece = 10;
    }
}

/// <summary>One item of a set.</summary>
public class ShopItemSet(JsonDictionary raw) : Model(raw)
{
    public long setItemId, setNumber, money, magic, battleCoin, itemId, itemQuantity, cardId;
    public string displayName;
    public long iconId;
    public string itemName;
    public long magicShopId, quantity, icon, type;
}

/// <summary>The mystery shop and the gift shop, by categories.</summary>
public class MysterShop(JsonDictionary raw) : OptionalModel(raw)
{
    public string ServerDate;
    [Key("list"), Always] public List<MysterShopCategory> MysterShopCategories = [];

    public class MysterShopCategory(JsonDictionary raw) : OptionalModel(raw)
    {
        public string IconId;
        public int MysteryShopCategoryId;
        public string Name, ResetAt;
        public int ResetPrice;
        [Key("goods_list"), Always] public List<MysterShopGood> Goods = [];
    }

    public class MysterShopGood(JsonDictionary raw) : OptionalModel(raw)
    {
        public int BuyCount, BuyLimit;
        /// <summary>As many as the player may still buy and has room for, where the server tells.</summary>
        [Absent(-1)] public int CanPurchaseCount;
        public string Description;
        public int Discount;
        public string DiscountBeginAt, DiscountEndAt;
        public int DiscountPriceCount, GoodsCount, GoodsType, GoodsValue;
        public long IconId;
        public int MysteryShopId;
        public string Name;
        public int PriceCount, PriceType, PriceValue;
    }
}

/// <summary>What a synthesis or a sale has added to the player's lapis lazuli.</summary>
public class LapisLazuli(JsonDictionary raw) : OptionalModel(raw)
{
    public long iconId, nowQuantity, addQuantity;
    [Key("color_code"), Absent("default")] public string color;
}

/// <summary>A product for real money that a shop event offers.</summary>
public class Lineup(JsonDictionary raw) : Model(raw)
{
    public long magicShopId, quantity, bonusQuantity, price;
    public string name, description, productId, zarnImageUrl, skuId;
    public long buyLimit;
    [Key("sold_out_flg")] public bool isSoldOut;
}

public class LuckyBagLineup(JsonDictionary raw) : Lineup(raw);

public class LuckyBag(JsonDictionary raw) : Model(raw)
{
    public long ageType;
    public bool isDispButton;
    public List<LuckyBagLineup> lineup;
}

/// <summary>What a lucky bag can hold.</summary>
public class LuckyBagDetail(JsonDictionary raw) : Model(raw)
{
    public string luckyBagName;
    [Key("prizes")] public List<Prize> prizeList;

    public class Prize(JsonDictionary raw) : Model(raw)
    {
        public long type;
        public string itemId, iconId, itemName, magicName;
        public long quantity;
    }

    public static class Constants { public const long TypeItem = 1, TypeMagic = 2; }
}
