namespace Server.Calls;

/// <summary>Paying in one of the player's currencies.</summary>
static class Currencies
{
    // The client's numbers, and what it calls them when it pays.
    public static int Type(string name) => name switch { "magic" => 1, "money" => 2, "coin" => 3, _ => 8 };
    public static string Key(string name) => name switch { "coin" => "battle_coin", "lapis" => "37010001", _ => name };

    public static void PayIn(this Player me, string currency, long price)
    {
        var purse = me.Purse;
        if (price < 0) throw new Refusal("no such price");
        purse[currency] = purse[currency] >= price ? purse[currency] - price : throw new Overtaken($"not enough {currency}");
    }
}

/// <summary>The shop of the town: content/world/shop.txt.</summary>
sealed class ItemShop : CallGroup
{
    const int Categories = 4, FirstPurchase = 1;

    internal sealed class ShopVisits : Visits;

    Shelf Shelf => new(Me, World.Tables.Rows<Article>("shop"), Me.Of<ShopVisits>());

    internal override object InUser => new { status = new { newItemCount = Shelf.NewCount } };

    static bool IsOnlyOnce(Article ware) => ware is { Limit: 1, Goods.Kind: "set" };

    public object GetLineup(int category) => Shelf.Lineup(category, ware => new { priceType = Currencies.Type(ware.Currency), iconType = IsOnlyOnce(ware) ? FirstPurchase : 0 });

    public object GetAllLineup() => Wire.Join(Enumerable.Range(1, Categories).ToDictionary(category => category.ToString(), GetLineup), new { itemShopBadges = Offers });

    /// <summary>Where something waits that everybody may buy once.</summary>
    IEnumerable<int> Offers => Shelf.Wares.Where(ware => IsOnlyOnce(ware) && Shelf.Find(ware.Id, 1) is not null).Select(ware => ware.Category).Distinct();

    /// <summary>The client tells the price that it showed; when it has changed, nothing is bought.</summary>
    public object Buy(int id, int count, Dictionary<string, long> shown)
    {
        if (Shelf.Find(id, count) is not { } ware || shown.GetValueOrDefault(Currencies.Key(ware.Currency)) != (long)ware.Price * count) return Shelf.Refused;
        Me.PayIn(ware.Currency, (long)ware.Price * count);
        return Shelf.Sell(ware, count);
    }

    public object ResetNews(Dictionary<string, int[]> categories) => Shelf.See(categories);

    /// <summary>What is in a set.</summary>
    public object GetItemsetDetail(string id) => (World.Tables.Rows<GoodsSet>("sets").FirstOrDefault(set => $"{set.Id}" == id) ?? throw new Refusal($"no set {id}")).Gives.All.Select(good => new
    {
        setItemId = id, itemId = good.ItemId, iconId = good.Icon(World), itemName = good.Name(World), displayName = good.Name(World), itemQuantity = good.Count,
        type = good.Badge, cardId = good.Kind == "hero" ? good.Id : 0,
    });
}
