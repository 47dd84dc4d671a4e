namespace Server;

/// <summary>How items look on the wire.</summary>
internal static class Items
{
    private const int Usable = 1;

    public static bool CanUse(Item item) => item.IsBackground || item.Sub is 3301 or 3402 or 3403 or 3802 or 5001;

    public static object Json(Player me, Item item) => new
    {
        itemId = item.Id,
        imageId = item.Icon,
        iconId = item.Icon.ToString(),
        maxQuantity = Item.Most,
        quantity = me.Bag.Count(item.Id),
        stackCount = 1,
        multipleUse = item.Sub is 3802,
        usableType = CanUse(item) ? Usable : 0,
        item.Category,
        subCategory = item.Sub,
        itemName = item.Name,
        item.Description,
        useText = CanUse(item) ? "使う" : "",
        price = item.Price / 2,
        priceType = 2,
        getAt = me.Profile.BornAt.Wire(),
        canUse = CanUse(item),
        canSaleFlg = item.Price > 0,
        boostType = item.Sub == 5001 ? 1 : 0,
        popupDescription = item.Description,
    };

    /// <summary>An item on the shelf of a shop.</summary>
    public static object Offer(Item item, int category, int priceType, int price) => new
    {
        itemShopId = item.Id.ToString(),
        iconId = item.Icon.ToString(),
        category,
        item.Name,
        item.Description,
        goodsId = item.Id.ToString(),
        buyLimit = -1,
        priceValue = price,
        priceType,
        quantities = new[] { 1 },
        canPurchaseCount = 99,
    };

    /// <summary>An item that works for a while.</summary>
    public static object Effect(Player me, int id)
    {
        var effect = Wire.Node(Json(me, me.World.Items[id]));
        var end = me.Bag.Effects[id];
        effect["effect_type"] = id;
        effect["stack_count"] = 0;
        effect["expire_date"] = end.Wire();
        effect["expire_time"] = Clock.Left(end);
        return effect;
    }
}
