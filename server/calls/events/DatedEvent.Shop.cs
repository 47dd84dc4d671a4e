using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>
/// Goods of an event, a row of event_shops.txt each: shop is the event's number, or "advents" for all of those; currency is point (what the event counts),
/// old (what other advents have left), a food of the pot by its number, or one of the player's.
/// </summary>
internal sealed record Ware(int Id, string Shop, int Category, Goods Goods, int Price, string Currency, int Limit);

internal partial class DatedEvent
{
    private const int PointPrice = 4, OldPrice = 5, MostAtOnce = 99, OldStone = 11050032;

    /// <summary>Only these have a ladder beside their shop, so that what is spent stays won. In others the points themselves go.</summary>
    private bool KeepsPoints => Id is "17063001" or "17072701" || IsAdvent(Id);

    private IEnumerable<Ware> Wares => World.Tables.Rows<Ware>("event_shops").Where(ware => ware.Shop == (IsAdvent(Id) ? "advents" : Id));

    private IEnumerable<Standing> OtherAdvents => Me.Of<Standings>().Events.Where(one => IsAdvent(one.Key) && one.Key != Id).Select(one => one.Value);

    private long Balance(string currency) => currency switch { "point" => Mine.Left, "old" => OtherAdvents.Sum(standing => standing.Left), _ when FoodOf(currency) is var food and > 0 => FoodLeft(Mine, food), _ => Me.Purse[currency] };

    private static int FoodOf(string currency) => int.TryParse(currency, out var item) ? item : 0;

    public object GetLineup(long category = 2)
    {
        var goods = Wares.Where(ware => ware.Category == category).Select(Json);
        return IsAdvent(Id) ? Wire.Join(Stones, new { lineup = goods }) : goods;
    }

    public object GetAllLineup()
    {
        var goods = Wares.GroupBy(ware => ware.Category).ToDictionary(same => same.Key.ToString(), same => same.Select(Json));
        return IsAdvent(Id) ? Wire.Join(Stones, new { lineup = goods }) : goods;
    }

    private JsonObject Stones => Wire.Join(new
    {
        statusCode = Done,
        eventEndTime = TimeLeft,
        eventItemId = Point.Id,
        eventItemQuantity = Balance("point"),
        eventOldItemId = OldStone,
        eventOldItemQuantity = Balance("old"),
    });

    private int LeftOf(Ware ware) => ware.Limit == 0 ? MostAtOnce : ware.Limit - Mine.Bought.GetValueOrDefault(ware.Id);

    private object Json(Ware ware)
    {
        var good = ware.Goods.First;
        var item = World.Items.GetValueOrDefault(good.ItemId);
        var card = good.Kind switch { "hero" => good.Id, "crow" => World.Crows[good.Id].Card, _ => 0 };
        return new
        {
            itemShopId = ware.Id.ToString(),
            iconId = good.Icon(World).ToString(),
            // Of the pot the kind of food.
            category = Id == Pot ? 2 : ware.Category,
            type = good.Badge,
            cardId = card,
            rarity = card / 1000 % 10,
            name = good.Name(World),
            description = good.Description(World),
            goodsId = (good.ItemId == 0 ? good.Id : good.ItemId).ToString(),
            buyLimit = ware.Limit == 0 ? -1 : ware.Limit,
            soldOutFlg = LeftOf(ware) <= 0 || item is { IsBackground: true } && Me.Bag.Count(item.Id) > 0,
            priceValue = ware.Price,
            priceType = ware.Currency switch { "point" => PointPrice, "old" => OldPrice, _ when FoodOf(ware.Currency) is var food and > 0 => PointPrice + Array.IndexOf(Foods, food), _ => Currencies.Type(ware.Currency) },
            quantities = new[] { good.Count },
            canPurchaseCount = (int)Math.Clamp(Math.Min(LeftOf(ware), good.Room(Me) / good.Count), 0, MostAtOnce),
            @new = Mine.Looked.Contains(ware.Id) ? 0 : 1,
        };
    }

    /// <summary>Nothing is bought when the price has changed since the player saw it, or when something is missing.</summary>
    public object Buy(int id, int count, JsonElement shown)
    {
        if (Wares.FirstOrDefault(ware => ware.Id == id) is not { } ware || count < 1 || count > Math.Min(MostAtOnce, LeftOf(ware))) return new { statusCode = Failed };
        var price = (long)ware.Price * count;
        var told = shown.ValueKind == JsonValueKind.Object && shown.EnumerateObject().FirstOrDefault() is { Value.ValueKind: JsonValueKind.Number } sum ? sum.Value.GetInt64() : price;
        if (told != price || Balance(ware.Currency) < price || !Me.HasRoom(ware.Goods.Times(count))) return new { statusCode = Failed };
        Pay(ware.Currency, price);
        Mine.Bought[ware.Id] = Mine.Bought.GetValueOrDefault(ware.Id) + count;
        Me.Receive(ware.Goods.Times(count));
        return new { statusCode = Done };
    }

    private void Pay(string currency, long price)
    {
        if (FoodOf(currency) is var food and > 0) { Mine.Used[food] = Mine.Used.GetValueOrDefault(food) + price; return; }
        if (currency is not ("point" or "old")) { Me.PayIn(currency, price); return; }
        foreach (var standing in currency == "point" ? [Mine] : OtherAdvents)
        {
            var part = Math.Min(price, standing.Left);
            standing.Left -= part;
            if (!KeepsPoints) standing.Won -= part;
            price -= part;
        }
    }

    /// <summary>The player has looked at these categories: {"categories": [2, 3]}.</summary>
    public object ResetNews(JsonElement categories)
    {
        var seen = categories.ValueKind == JsonValueKind.Object && categories.TryGetProperty("categories", out var all) && all.ValueKind == JsonValueKind.Array
            ? all.EnumerateArray().Select(one => one.ToString()).ToHashSet() : [];
        Mine.Looked.UnionWith(Wares.Where(ware => seen.Contains(ware.Category.ToString())).Select(ware => ware.Id));
        return new { };
    }
}
