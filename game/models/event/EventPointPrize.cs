namespace Tarnesk.Models;

/// <summary>A prize of an event that comes with some number of points, and the next one after it.</summary>
public abstract class PointPrize(JsonDictionary raw) : OptionalModel(raw)
{
    static readonly Dictionary<long, string> currencies = new()
    {
        [60010001] = "magic", [60020001] = "money", [60030001] = "battle_coin",
        [61010001] = "resource_1", [61020001] = "resource_2", [61030001] = "resource_3", [61040001] = "resource_4",
    };

    public long eventItemId, eventIconId;
    public string word;
    public long prizeId, totalPoint;
    public int prizeType;
    public long quantity;
    public bool received;
    public long nowQuantity;
    [Key("pickup_flg")] public bool isPickUp;

    protected abstract PointPrize NextPrize { get; }
    /// <summary>The icon id of an item; 0 for any other prize.</summary>
    protected abstract long ItemIconId { get; }
    /// <summary>The picture, or null where there is none.</summary>
    protected abstract string IconPath { get; }
    protected abstract long MaxNowQuantity { get; }
    public abstract string GetName();

    /// <summary>Empty for currencies, whose picture tells enough.</summary>
    public string GetQuantityString() => currencies.ContainsKey(ItemIconId) ? "" : quantity < 1000 ? quantity.ToString() : "999＋";
    public string GetCompleteName() => quantity < 2 ? GetName() : $"{GetName()}x{quantity}";

    /// <summary>The points that the next prize still needs.</summary>
    public long GetNextQuantity() => NextPrize == null ? 0 : Math.Max(0, NextPrize.totalPoint - nowQuantity);
    public string GetNextQuantityString() => GetNextQuantity() is var missing && missing < 1000000000 ? missing.ToString() : "99999999+";
    public string GetNowQuantityString() => nowQuantity <= MaxNowQuantity ? nowQuantity.ToString() : "99999999+";

    public virtual void SetIconSprite(ItemIconCommon icon)
    {
        if (currencies.TryGetValue(ItemIconId, out var currency)) icon.ChangeTexture(currency);
        else if (IconPath != null) icon.SetIconSprite(AssetBundleService.Instance.LoadAsset<Sprite>(IconPath));
    }

    public virtual void SetIconSprite(SwitchableImage icon)
    {
        if (IconPath == null) icon.ChangeTexture(prizeType);
        else
        {
            icon.Image.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(IconPath);
            // This widget's list spells one currency its own way.
            if (icon.Image.Sprite == null && currencies.TryGetValue(ItemIconId, out var currency))
                icon.ChangeTexture(currency == "battle_coin" ? "battle_Coin" : currency);
            icon.Image.Enabled = icon.Image.Sprite != null;
        }
    }
}

/// <summary>One step of an event's point ladder.</summary>
public class EventPointPrize(JsonDictionary jsonDictionary) : PointPrize(jsonDictionary)
{
    /// <summary>Only of a prize that a battle has just brought.</summary>
    public string eventName;
    [Key("next_prize")] public EventPointPrize nextEventPointPrize;
    [Absent(TabCategory.Easy)] public TabCategory tabCategory;

    // By type, one of these; their keys stand on the prize itself.
    public Item item { get; private set; }
    public Recipe recipe { get; private set; }
    public Card card { get; private set; }
    public Quest quest { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        switch (prizeType)
        {
            case Constants.PrizeTypeItem: item = new(raw); break;
            case Constants.PrizeTypeRecipe: recipe = new(raw); break;
            case Constants.PrizeTypeCard: card = new(raw); break;
            case Constants.PrizeTypeQuest: quest = new(raw); break;
        }
    }

    protected override PointPrize NextPrize => nextEventPointPrize;
    protected override long ItemIconId => item?.itemIconId ?? 0;
    protected override long MaxNowQuantity => 99999999;
    protected override string IconPath =>
        item != null ? ImageHelper.GetItemIconPath(item.itemIconId)
        : recipe != null ? ImageHelper.GetItemIconPath(recipe.recipeIconId)
        : card != null ? ImageHelper.GetCardIconSPath(card.cardId, card.rarity, card.colorType, card.jobRank)
        : null;

    public override string GetName() => item?.itemName ?? recipe?.recipeName ?? card?.cardName ?? quest?.questName ?? "";

    public override void SetIconSprite(ItemIconCommon icon)
    {
        if (quest != null) icon.Object.Active = false;
        else base.SetIconSprite(icon);
    }

    public override void SetIconSprite(SwitchableImage icon)
    {
        if (quest != null) icon.Object.Active = false;
        else base.SetIconSprite(icon);
    }

    public class Item(JsonDictionary raw) : OptionalModel(raw)
    {
        public long itemId;
        public string itemName;
        public long itemIconId;
    }

    public class Recipe(JsonDictionary raw) : OptionalModel(raw)
    {
        public long recipeId;
        public string recipeName;
        public long recipeIconId;
    }

    public class Card(JsonDictionary raw) : OptionalModel(raw)
    {
        public long cardId;
        public string cardName;
        public long rarity;
        public int colorType;
        [Absent(1)] public long jobRank;
    }

    public class Quest(JsonDictionary raw) : OptionalModel(raw)
    {
        public long questId;
        public string questName;
        public long questType, partId, chapterId, stageId;
    }

    public enum TabCategory { Easy = 1, Normal, Hard, VeryHard }

    public static class Constants { public const int PrizeTypeItem = 1, PrizeTypeRecipe = 2, PrizeTypeCard = 3, PrizeTypeQuest = 4; }
}

/// <summary>A prize in the box of an event's box gacha.</summary>
public class EventBoxGachaPrize(JsonDictionary jsonDictionary) : PointPrize(jsonDictionary)
{
    [Key("next_prize")] public EventBoxGachaPrize nextEventBoxGachaPrize;
    [Absent(TabCategory.Normal)] public TabCategory tabCategory;
    public Item item { get; private set; }
    public Card card { get; private set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        if (prizeType == Constants.PrizeTypeItem) item = new(raw);
        if (prizeType == Constants.PrizeTypeCard) card = new(raw);
    }

    protected override PointPrize NextPrize => nextEventBoxGachaPrize;
    protected override long ItemIconId => item?.itemIconId ?? 0;
    protected override long MaxNowQuantity => 999999999;
    protected override string IconPath =>
        item != null ? ImageHelper.GetItemIconPath(item.itemIconId)
        : card != null ? ImageHelper.GetCardIconSPath(card.cardId, card.rarity, card.colorType, 1)
        : null;

    public override string GetName() => item?.itemName ?? card?.cardName ?? "";

    public class Item(JsonDictionary raw) : EventPointPrize.Item(raw);

    public class Card(JsonDictionary raw) : OptionalModel(raw)
    {
        public long cardId;
        public string cardName;
        public long rarity;
        public int colorType;
    }

    public enum TabCategory { Gold = 1, Silver, Normal }

    public static class Constants { public const int PrizeTypeItem = 1, PrizeTypeCard = 2; }
}
