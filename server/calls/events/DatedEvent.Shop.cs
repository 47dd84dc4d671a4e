using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server.Calls;

// Goods of an event, a row of event_shops.txt each: shop is the event's number, or "advents" for all of those; currency is point (what the event counts),
// old (what other advents have left), a food of the pot by its number, or one of the player's.
partial class DatedEvent
{
    const int PointPrice = 4, OldPrice = 5, OldStone = 11050032;

    // All of it bears the mark until the player has seen it.
    Shelf Shelf => new(Me, World.Tables.Rows<Article>("event_shops").Where(ware => ware.Shop == (IsAdvent(Me, Id) ? "advents" : Id)).Select(ware => ware with { New = 1 }), Mine.Shop);

    IEnumerable<int> Categories => Shelf.Wares.Select(ware => ware.Category).Distinct();

    IEnumerable<Standing> OtherAdvents => Me.Of<Standings>().Events.Where(one => IsAdvent(Me, one.Key) && one.Key != Id).Select(one => one.Value);

    long Balance(string currency) => currency switch
    {
        "point" => Mine.Left,
        "old" => Me.Of<Standings>().OldStones + OtherAdvents.Sum(standing => standing.Left),
        _ when FoodOf(currency) is var food and > 0 => FoodLeft(Mine, food),
        _ => Me.Purse[currency],
    };

    static int FoodOf(string currency) => int.TryParse(currency, out var item) ? item : 0;

    public object GetLineup(long category = 2)
    {
        var goods = Shelf.Lineup((int)category, More);
        return IsAdvent(Me, Id) ? Wire.Join(Stones, new { lineup = goods }) : goods;
    }

    public object GetAllLineup()
    {
        var goods = Categories.ToDictionary(category => category.ToString(), category => Shelf.Lineup(category, More));
        return IsAdvent(Me, Id) ? Wire.Join(Stones, new { lineup = goods }) : goods;
    }

    JsonObject Stones => Wire.Join(new
    {
        statusCode = Done,
        eventEndTime = TimeLeft,
        eventItemId = Point.Id,
        eventItemQuantity = Balance("point"),
        eventOldItemId = OldStone,
        eventOldItemQuantity = Balance("old"),
    });

    object More(Article ware) => new
    {
        // Of the pot the kind of food.
        category = Counts(Me, Id, Festival.Foods) ? 2 : ware.Category,
        priceType = ware.Currency switch
        {
            "point" => PointPrice,
            "old" => OldPrice,
            _ when FoodOf(ware.Currency) is var food and > 0 => PointPrice + Array.IndexOf(Foods, food),
            _ => Currencies.Type(ware.Currency),
        },
    };

    /// <summary>Nothing is bought when the price has changed since the player saw it, or when something is missing.</summary>
    public object Buy(int id, int count, JsonElement shown)
    {
        if (Shelf.Find(id, count) is not { } ware) return new { statusCode = Failed };
        var price = (long)ware.Price * count;
        var told = shown.ValueKind == JsonValueKind.Object && shown.EnumerateObject().FirstOrDefault() is { Value.ValueKind: JsonValueKind.Number } sum ? sum.Value.GetInt64() : price;
        if (told != price || Balance(ware.Currency) < price) return new { statusCode = Failed };
        Pay(ware.Currency, price);
        Shelf.Sell(ware, count);
        return new { statusCode = Done };
    }

    void Pay(string currency, long price)
    {
        if (FoodOf(currency) is var food and > 0) { Mine.Used[food] = Mine.Used.GetValueOrDefault(food) + price; return; }
        if (currency is not ("point" or "old")) { Me.PayIn(currency, price); return; }
        if (currency == "old")
        {
            var old = Math.Min(price, Me.Of<Standings>().OldStones);
            Me.Of<Standings>().OldStones -= old;
            price -= old;
        }
        foreach (var standing in currency == "point" ? [Mine] : OtherAdvents)
        {
            var part = Math.Min(price, standing.Left);
            standing.Left -= part;
            price -= part;
        }
    }

    public object ResetNews(Dictionary<string, int[]> categories) => Shelf.See(categories);
}
