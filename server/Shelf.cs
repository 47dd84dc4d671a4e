using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// A line of what a shop sells. Every shop's table has columns out of these: category 1 resources, 2 items, 3 furniture, 4 backgrounds; limit: how many a player may ever
/// buy; week: how many a week; new: it bears a mark until the player has seen it. Without a name it has that of the goods. A table of several shops says whose it is.
/// </summary>
sealed record Article(int Id, int Category, Good Goods, int Price, string Currency, int Limit, int Week, int New, string? Name, string? Shop)
{
    /// <summary>How many of it find room, not counting what the shop allows.</summary>
    public long Room(Player me) => Goods.Unpacked(me.World).GroupBy(good => good.Box(me.World)).Min(same =>
        (same.First() is { Kind: "item", Id: var id } && me.World.Items[id].IsBackground ? 1 - me.Bag.Count(id) : same.First().Room(me)) / same.Sum(good => good.Count));
}

/// <summary>What a player has bought and seen in a shop. Each shop derives one of its own, by whose name it is saved.</summary>
class Visits
{
    public Dictionary<int, int> Bought { get; set; } = [];
    public Dictionary<int, int> BoughtThisWeek { get; set; } = [];
    public DateOnly Week { get; set; }
    public HashSet<int> Seen { get; set; } = [];
}

/// <summary>
/// Shows and counts the goods of a shop; the shop itself takes the price:
/// <code>
/// private Shelf Shelf => new(Me, World.Tables.Rows&lt;Article&gt;("tower_shop"), Me.Of&lt;TowerVisits&gt;());
/// public object GetLineup(int category) => Shelf.Lineup(category, ware => new { priceType = 1 });
/// public object Buy(int id, int count, Dictionary&lt;string, long&gt; shown)
/// {
///     if (Shelf.Find(id, count) is not { } ware || shown.GetValueOrDefault("amulets") != (long)ware.Price * count || …) return Shelf.Refused;
///     Amulets -= ware.Price * count;
///     return Shelf.Sell(ware, count);
/// }
/// </code>
/// </summary>
sealed class Shelf(Player me, IEnumerable<Article> wares, Visits visits)
{
    public const int MostAtOnce = 99;

    /// <summary>For what has changed since the player looked; the client then shows the present state.</summary>
    public static JsonNode Refused => JsonValue.Create(false);

    public IEnumerable<Article> Wares => wares;

    Dictionary<int, int> ThisWeek
    {
        get
        {
            if (visits.Week != Clock.Monday) (visits.Week, visits.BoughtThisWeek) = (Clock.Monday, []);
            return visits.BoughtThisWeek;
        }
    }

    int Bought(Article ware) => (ware.Limit > 0 ? visits.Bought : ThisWeek).GetValueOrDefault(ware.Id);
    static int Limit(Article ware) => ware.Limit > 0 ? ware.Limit : ware.Week;

    /// <summary>How many more of it the player may buy, and can hold.</summary>
    int Left(Article ware) => (int)Math.Clamp(Math.Min(ware.Room(me), Limit(ware) > 0 ? Limit(ware) - Bought(ware) : MostAtOnce), 0, MostAtOnce);

    bool IsNew(Article ware) => ware.New > 0 && !visits.Seen.Contains(ware.Id) && Left(ware) > 0;
    public int NewCount => Wares.Count(IsNew);

    /// <summary>The player has looked at these categories: {"categories": [2, 3]}.</summary>
    public object See(Dictionary<string, int[]> looked)
    {
        var categories = looked.GetValueOrDefault("categories") ?? [];
        visits.Seen.UnionWith(Wares.Where(ware => ware.New > 0 && categories.Contains(ware.Category)).Select(ware => ware.Id));
        return new { };
    }

    /// <summary>The goods of a category, each together with what only this shop tells of it.</summary>
    public IEnumerable<JsonObject> Lineup(int category, Func<Article, object> more) => Wares.Where(ware => ware.Category == category).Select(ware => Wire.Join(Json(ware), more(ware)));

    object Json(Article ware)
    {
        var good = ware.Goods;
        var card = good.Kind switch { "hero" => good.Id, "crow" => me.World.Crows[good.Id].Card, _ => 0 };
        var left = Left(ware);
        return new
        {
            itemShopId = ware.Id.ToString(),
            iconId = good.Icon(me.World).ToString(),
            ware.Category,
            type = good.Badge,
            priority = ware.Id,
            name = ware.Name ?? good.Name(me.World),
            description = good.Description(me.World),
            goodsId = (good.ItemId == 0 ? good.Id : good.ItemId).ToString(),
            buyLimit = Limit(ware) > 0 ? Limit(ware) : -1,
            boughtCount = Bought(ware),
            priceValue = ware.Price,
            quantities = new[] { good.Count },
            canPurchaseCount = left,
            soldOutFlg = left == 0,
            @new = IsNew(ware),
            cardId = card,
            rarity = card / 1000 % 10,
        };
    }

    /// <summary>Null when it can't be bought like that, or not any more.</summary>
    public Article? Find(int id, int count) => Wares.FirstOrDefault(ware => ware.Id == id) is { } ware && count >= 1 && count <= Left(ware) ? ware : null;

    /// <summary>To be called when it is paid.</summary>
    public object Sell(Article ware, int count)
    {
        var counted = ware.Limit > 0 ? visits.Bought : ThisWeek;
        if (Limit(ware) > 0) counted[ware.Id] = counted.GetValueOrDefault(ware.Id) + count;
        me.Receive(ware.Goods.Times(count));
        return new { itemShopId = ware.Id, quantity = count };
    }
}
