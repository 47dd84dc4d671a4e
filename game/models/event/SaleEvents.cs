namespace Tarnesk.Models;

// Events that sell item sets for real money: what is on sale, and what a purchase has given.

public class Event17010101List(JsonDictionary raw) : OptionalModel(raw)
{
    public long ageType;
    [Key("lineup"), Always] public List<Lineup> lineupList;

    public class Lineup(JsonDictionary raw) : OptionalModel(raw)
    {
        public string magicShopId;
        public long quantity, price;
        public string name, description, zarnImageUrl, skuId;
        public long buyLimit, soldOutFlg;
        public string product_id;
    }

    public static class Constants { public const long AgeTypeNone = 0, AgeTypeBelow = 1, AgeTypeAbove = 2; }
}

public class Event17010101Finish(JsonDictionary raw) : OptionalModel(raw)
{
    public long statusCode;
    public string luckyBagName;
    [Key("prizes"), Always] public List<Prize> prizeList;

    public class Prize(JsonDictionary raw) : OptionalModel(raw)
    {
        public long type, itemId;
        public string itemName, magicName;
        public long iconId, quantity;
    }

    public static class Constants { public const long TypeItem = 1, TypeMagic = 2; }
}

public class Event17080301(JsonDictionary raw) : Model(raw)
{
    public long ageType;
    public bool isDispButton;
    public List<Lineup> lineup;
}

public class Event17080301Finish(JsonDictionary raw) : Model(raw)
{
    public string luckyBagName;
    [Key("prizes")] public List<Prize> prizeList;

    public class Prize(JsonDictionary raw) : LuckyBagDetail.Prize(raw);

    public static class Constants { public const long TypeItem = 1, TypeMagic = 2; }
}
