namespace Server.Calls;

/// <summary>A small choice of goods that changes by itself, and for a price at once: content/world/mystery.txt.</summary>
sealed class MysteryShop : CallGroup
{
    const int Offers = 6, Money = 2, FullPrice = 100;
    static readonly string[] names = ["贈りもの", "素材", "武具", "資源"];

    /// <summary>The goods of one category as they lie there until they change.</summary>
    internal sealed class Stall
    {
        public DateTime Until { get; set; }
        public int Seed { get; set; }
        public Dictionary<int, int> Bought { get; set; } = [];
    }

    internal sealed class Stalls
    {
        public Dictionary<int, Stall> All { get; set; } = [];
    }

    sealed record Offer(Article Ware, int Percent, int Bought)
    {
        public int Price => Ware.Price * Percent / FullPrice;
    }

    Stall At(int category)
    {
        var all = Me.Of<Stalls>().All;
        var until = category switch { 2 => Clock.Monday.AddDays(7), 3 => Clock.Today.AddDays(1 - Clock.Today.Day).AddMonths(1), _ => Clock.Today.AddDays(1) };
        if (all.TryGetValue(category, out var stall) && stall.Until > Clock.Now && stall.Until <= until.Begins()) return stall;
        return all[category] = new() { Until = until.Begins(), Seed = until.DayNumber * 10 + category };
    }

    // Each day another one of them costs less.
    IEnumerable<Offer> In(int category)
    {
        var stall = At(category);
        Random luck = new(stall.Seed), today = new(Clock.Today.DayNumber * 10 + category);
        var (reduced, percent) = (today.Next(Offers), 10 * today.Next(5, 10));
        return World.Tables.Rows<Article>("mystery").Where(ware => ware.Category == category).OrderBy(_ => luck.Next()).Take(Offers)
            .Select((ware, i) => new Offer(ware, i == reduced ? percent : FullPrice, stall.Bought.GetValueOrDefault(ware.Id))).ToList();
    }

    int ResetPrice => World.Price("mystery");

    public object GetList(int category = 0) => new
    {
        serverDate = Clock.Now.Wire(),
        list = names.Select((name, i) => new
        {
            iconId = $"{i + 1}", mysteryShopCategoryId = i + 1, name, resetAt = At(i + 1).Until.Wire(), resetPrice = ResetPrice, goodsList = In(i + 1).Select(Json),
        }),
    };

    object Json(Offer offer)
    {
        var good = offer.Ware.Goods;
        var isReduced = offer.Percent < FullPrice;
        return new
        {
            mysteryShopId = offer.Ware.Id,
            name = good.Name(World),
            description = good.Description(World),
            iconId = good.Icon(World),
            goodsType = good.Kind switch { "magic" => 1, "money" => 2, "coin" => 3, "hero" or "crow" => 8, "gear" => 9, "item" => 11, _ => 3 + good.Kind[^1] - '0' },
            goodsValue = good.ItemId == 0 ? good.Id : good.ItemId,
            goodsCount = good.Count,
            priceType = offer.Ware.Currency switch { "magic" => 1, "coin" => 3, _ => Money },
            priceValue = offer.Price,
            priceCount = offer.Ware.Price,
            discount = offer.Percent,
            discountPriceCount = offer.Price,
            discountBeginAt = isReduced ? Clock.Today.Begins().Wire() : Dates.Never,
            discountEndAt = isReduced ? Clock.Today.AddDays(1).Begins().Wire() : Dates.Never,
            buyCount = offer.Bought,
            buyLimit = offer.Ware.Limit,
            canPurchaseCount = Math.Clamp(offer.Ware.Room(Me), 0, Shelf.MostAtOnce),
        };
    }

    /// <summary>The client tells the price of one. What has changed since it looked isn't bought.</summary>
    public object Buy(int id, int count, int price)
    {
        var category = World.Tables.Rows<Article>("mystery").FirstOrDefault(ware => ware.Id == id)?.Category ?? throw new Refusal($"no goods {id}");
        if (In(category).FirstOrDefault(one => one.Ware.Id == id) is not { } offer || price != offer.Price || count is < 1 or > Shelf.MostAtOnce
            || offer.Ware.Limit > 0 && offer.Bought + count > offer.Ware.Limit || offer.Ware.Room(Me) < count) return Shelf.Refused;
        Me.PayIn(offer.Ware.Currency, (long)price * count);
        Me.Receive(offer.Ware.Goods.Times(count));
        At(category).Bought[id] = offer.Bought + count;
        return new { };
    }

    public object Reset(int category, int price)
    {
        if (price != ResetPrice || category < 1 || category > names.Length) return Shelf.Refused;
        Me.Pay(ResetPrice);
        var stall = At(category);
        (stall.Seed, stall.Bought) = (stall.Seed + 1000003, []);
        return GetList(category);
    }
}
