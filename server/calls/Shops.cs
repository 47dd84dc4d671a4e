using System.Text.Json;

namespace Server.Calls;

/// <summary>Paying in one of the player's currencies.</summary>
internal static class Currencies
{
    // The client's numbers.
    public static int Type(string name) => name switch { "magic" => 1, "money" => 2, "coin" => 3, _ => 8 };

    public static void PayIn(this Player me, string currency, long price)
    {
        var purse = me.Purse;
        if (price < 0) throw new Refusal("no such price");
        purse[currency] = purse[currency] >= price ? purse[currency] - price : throw new Refusal($"not enough {currency}");
    }
}

internal sealed class ItemShop : CallGroup
{
    private const int MostAtOnce = 99;

    private sealed record Row(int Id, int Category, Goods Goods, int Price, string Currency, string Name);

    private IEnumerable<Row> Rows => World.Tables.Rows<Row>("shop");

    public object GetLineup(int category) => Rows.Where(row => row.Category == category).Select(Json);

    public object GetAllLineup() => new Dictionary<string, object>
    {
        ["1"] = GetLineup(1), ["2"] = GetLineup(2), ["3"] = GetLineup(3), ["4"] = Array.Empty<object>(), ["item_shop_badges"] = Array.Empty<int>(),
    };

    private object Json(Row row)
    {
        var good = row.Goods.First;
        return new
        {
            itemShopId = row.Id.ToString(),
            iconId = good.Icon(World).ToString(),
            row.Category,
            // The mark on the picture; without one the client takes that of the item's kind.
            type = good.Kind.StartsWith("resource") ? 1 : 0,
            priority = row.Id,
            row.Name,
            description = World.Items.GetValueOrDefault(good.ItemId)?.Description ?? row.Name,
            goodsId = (good.ItemId == 0 ? good.Id : good.ItemId).ToString(),
            buyLimit = -1,
            priceValue = row.Price,
            priceType = Currencies.Type(row.Currency),
            quantities = new[] { good.Count },
            canPurchaseCount = Math.Clamp(good.Room(Me) / good.Count, 0, MostAtOnce),
        };
    }

    /// <summary>The client tells the price that it showed; when it has changed, nothing is bought.</summary>
    public object Buy(int id, int count, JsonElement shown)
    {
        var row = Rows.FirstOrDefault(row => row.Id == id) ?? throw new Refusal($"no goods {id}");
        if (count is < 1 or > MostAtOnce) throw new Refusal("so many cannot be bought at once");
        var price = (long)row.Price * count;
        if (shown.ValueKind == JsonValueKind.Object && shown.EnumerateObject().FirstOrDefault() is { Value.ValueKind: JsonValueKind.Number } told
            && told.Value.GetInt64() != price) throw new Refusal("the price has changed");
        var goods = row.Goods.Times(count);
        if (!Me.HasRoom(goods)) throw new Refusal("there is no room for it");
        Me.PayIn(row.Currency, price);
        Me.Receive(goods);
        return new { itemShopId = id, quantity = count };
    }

    public object ResetNews(JsonElement categories) => new { };

    /// <summary>Nothing is sold in sets.</summary>
    public object GetItemsetDetail(string id) => Array.Empty<object>();
}

/// <summary>A small choice of goods that changes every day, and for a price at once.</summary>
internal sealed class MysteryShop : CallGroup
{
    private const int Offers = 6, MostOfOne = 3;

    internal sealed class Shelf
    {
        public DateOnly Day { get; set; }
        public int Shuffle { get; set; }
        public Dictionary<int, int> Bought { get; set; } = [];
    }

    private int ResetPrice => World.Price("mystery");

    private Shelf Today
    {
        get
        {
            var shelf = Me.Of<Shelf>();
            if (shelf.Day != Clock.Today) (shelf.Day, shelf.Shuffle, shelf.Bought) = (Clock.Today, 0, []);
            return shelf;
        }
    }

    private IEnumerable<Item> Offered
    {
        get
        {
            var luck = new Random(Today.Day.DayNumber * 31 + Today.Shuffle);
            return World.Items.Values.Where(item => item.IsCommon).OrderBy(item => luck.Next()).Take(Offers);
        }
    }

    private static int Price(Item item) => item.Price * 2;

    public object GetList(int category = 0) => new
    {
        serverDate = Clock.Now.Wire(),
        list = new[]
        {
            new
            {
                iconId = "1",
                mysteryShopCategoryId = 1,
                name = "旅の行商",
                resetAt = Clock.Today.AddDays(1).Begins().Wire(),
                resetPrice = ResetPrice,
                goodsList = Offered.Select(item => new
                {
                    mysteryShopId = item.Id,
                    item.Name,
                    item.Description,
                    iconId = item.Icon,
                    goodsType = 11,
                    goodsValue = item.Id,
                    goodsCount = 1,
                    priceType = 2,
                    priceValue = 0,
                    priceCount = Price(item),
                    discount = 100,
                    discountPriceCount = Price(item),
                    discountBeginAt = "0000-00-00 00:00:00",
                    discountEndAt = "0000-00-00 00:00:00",
                    buyCount = Today.Bought.GetValueOrDefault(item.Id),
                    buyLimit = MostOfOne,
                }),
            },
        },
    };

    public object Buy(int id, int count, int price)
    {
        var item = Offered.FirstOrDefault(item => item.Id == id) ?? throw new Refusal("that is not offered today");
        var bought = Today.Bought.GetValueOrDefault(id);
        if (count < 1 || bought + count > MostOfOne || price != Price(item) || !Me.HasRoom(Goods.Of(id, count))) throw new Refusal("it cannot be bought like that");
        Me.PayMoney((long)Price(item) * count);
        Me.Receive(id, count);
        Today.Bought[id] = bought + count;
        return new { };
    }

    public object Reset(int category, int price)
    {
        if (price != ResetPrice) throw new Refusal("the price has changed");
        Me.Pay(ResetPrice);
        Today.Shuffle++;
        Today.Bought.Clear();
        return GetList();
    }
}
