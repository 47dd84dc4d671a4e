namespace Tarnesk.Models;

// Events that let the player choose a hero or an item.

public class Event17072001Data(JsonDictionary raw) : OptionalModel(raw)
{
    public string crowMessage;
    /// <summary>Whether a hero can be chosen now, and who was.</summary>
    [Absent(true)] public bool isPeriod;
    public long chosen;
    [Key("cards"), Always] public List<Card> cardList;

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        cardList = [.. cardList.OrderBy(card => card.displayOrder)];
    }

    public class Card(JsonDictionary raw) : OptionalModel(raw)
    {
        public long cardId, rarity, colorType;
        [Absent(1)] public long jobRank;
        public string cardName;
        public long displayOrder, jobId, tribe;
        public string message, description, height, weight, illustrator, voiceActor, crowDetailMessage;
    }
}

public class Event18022104Data(JsonDictionary raw) : Event17072001Data(raw);

/// <summary>Three items to choose from; their keys carry their numbers.</summary>
public class Event18013101GetItemData(JsonDictionary raw) : OptionalModel(raw)
{
    public long loginCount;
    public List<Item> itemList { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        itemList = [.. Enumerable.Range(1, (int)Constants.ItemCount).Select(n => new Item(raw, n))];
    }

    public class Item(JsonDictionary raw, long n)
    {
        public long itemId = raw.GetValue($"item_id_{n}", 0);
        public string itemName = raw.GetValue($"item_name_{n}", ""), itemDescription = raw.GetValue($"item_description_{n}", "");
        public long itemReceived = raw.GetValue($"item_{n}_received", 0);

        public static class Constants { public const long ItemCanReceived = 0, ItemReceived = 1, ItemNoReceived = 2; }
    }

    public static class Constants { public const long ItemCount = 3; }
}

public class Event18032901GetItemData(JsonDictionary raw) : OptionalModel(raw)
{
    public long loginCount;
    [Key("item_data"), Always] public List<Item> itemList;
    public string item1BgmFileName, item2BgmFileName;

    public class Item(JsonDictionary raw) : OptionalModel(raw)
    {
        public long itemId;
        public string itemName;
        [Key("description")] public string itemDescription;
        [Key("item_receaved")] public long itemReceived;

        public static class Constants { public const long ItemCanReceived = 0, ItemReceived = 1, ItemNoReceived = 2; }
    }

    public static class Constants { public const long ItemCount = 3; }
}
