namespace Server;

/// <summary>How items look on the wire.</summary>
static class Items
{
    const int Usable = 1;

    // Used up by the next thing that is forged, however long that takes.
    public const int Incense = 3001, Ink = 3101, Key = 3803, Medicine = 3802, Book = 3301;
    public const int TenYears = 10 * 365 * 24 * 3600;

    /// <summary>Gives back whole souls, where the balm gives a part.</summary>
    public const int Elixir = 38020002;
    public const long LearnedFromBook = 1000;

    /// <summary>How many of it would do anything now. What would be wasted stays in the bag.</summary>
    public static int Useful(Player me, Item item) => item.Sub switch
    {
        Incense or Ink => me.HasEffect(item.Id) ? 0 : 1,
        Medicine => Math.Min(item.Id == Elixir ? 1 : Owned.MaxSoul, me.Roster.Heroes.Max(hero => Owned.MaxSoul - hero.Soul)),
        Book => me.Find(me.Profile.MainCard) is { } main ? (int)Math.Max(0, Math.Ceiling((Growth.Start(main.MaxLevel) - main.Exp) / (double)LearnedFromBook)) : 0,
        3402 or 3403 or 5001 => int.MaxValue,
        _ => item.Sub == Key || item.IsBackground ? 1 : 0,
    };

    public static object Json(Player me, Item item) => new
    {
        itemId = item.Id,
        imageId = item.Icon,
        iconId = item.Icon.ToString(),
        maxQuantity = Item.Most,
        quantity = me.Of<WorshipRooms>().Free(me, item),
        stackCount = 1,
        multipleUse = item.Sub is Medicine or Book,
        usableType = item.Category is 3 or 5 ? Usable : 0,
        item.Category,
        subCategory = item.Sub,
        itemName = item.Name,
        item.Description,
        useText = "使う",
        price = item.Price / 2,
        priceType = 2,
        getAt = me.Bag.CameAt.GetValueOrDefault(item.Id, me.Profile.BornAt).Wire(),
        canUse = Useful(me, item) > 0,
        usefulQuantity = Useful(me, item),
        @new = me.Bag.New.Contains(item.Id),
        canSaleFlg = item.Price > 0,
        boostType = item.Sub == 5001 ? 1 : 0,
        popupDescription = item.Sub == Key ? $"「{item.Name}」を使いますか？\n{item.Description}です。" : item.Description,
    };

    /// <summary>An item that works for a while.</summary>
    public static object Effect(Player me, int id)
    {
        var effect = Wire.Node(Json(me, me.World.Items[id]));
        var end = me.Bag.Effects[id];
        effect["effect_type"] = id;
        // What is counted in uses has no end in time.
        effect["stack_count"] = me.World.Items[id].Sub is Incense or Ink ? 1 : 0;
        effect["expire_date"] = end.End.Wire();
        effect["expire_time"] = end.Left;
        return effect;
    }
}
