namespace Server.Calls;

/// <summary>Orders of premium currency. These calls only tell how an order stands; whether it is paid says the publisher.</summary>
sealed class Order : CallGroup
{
    MagicSales Sales => Me.Of<MagicSales>();

    public object Create(int id)
    {
        var product = MagicSales.Products(World).FirstOrDefault(one => one.Id == id);
        if (product is null || !Sales.IsShown(Me, product)) return new { resultCode = 1, message = "この品は、もう扱っていません。" };
        if (!Sales.MayBuy(product)) return new { resultCode = 2, message = "この品は、いまは買えません。\nもう、お求めになっています。" };
        var (number, sign) = Sales.Place(product);
        return new { resultCode = 0, message = "", orderNumber = number, orderSign = sign, notifyUrl = Address + SampleServer.NotifyPath };
    }

    /// <summary>The second text is the publisher's own trade number.</summary>
    public object GetOrder(string number, string trade = "") => new { orderStatus = Sales.StateOf(number), paymentStatus = Sales.StateOf(number) == MagicSales.Paid ? 1 : 0 };

    public object GetKwOrder(string number) => GetOrder(number);
    public object AfterOrderSuccess() => Group<MagicShop>().TakeNews();

    /// <summary>Pays without a publisher, for those who build the game.</summary>
    public object Pay(string number) => throw new Refusal("orders are paid at the publisher's");
}

sealed class MagicShop : CallGroup
{
    const int Plain = 1, Reduced = 2, Set = 4, Beginners = 2, AWeek = 7 * 24 * 3600;

    MagicSales Sales => Me.Of<MagicSales>();
    int WeekLeft => Sales.HasWeekPrize ? Clock.Left(Clock.Monday.AddDays(7).Begins()) : -1;

    public object List()
    {
        var shown = MagicSales.Products(World).Where(product => Sales.IsShown(Me, product)).ToList();
        return new
        {
            ageType = Sales.Age,
            buyPrizeRestTime = WeekLeft,
            buyNextPrizeRestTime = AWeek,
            magicCampaignQuantity = MagicSales.IsCampaign ? Sales.InCampaign(World) : -1,
            magicCampaignEndDate = MagicSales.IsCampaign ? MagicSales.CampaignEnds.ToDateTime(new(23, 59, 59)).Wire() : "",
            lineup = new { month = Of("present"), shop = Of("first", "week", "plain"), giftBag = Of("set") },
        };

        IEnumerable<object> Of(params string[] kinds) => kinds.SelectMany(kind => shown.Where(product => product.Kind == kind)).Select(Json);
    }

    object Json(MagicProduct product) => Wire.Join(new
    {
        magicShopId = product.Id.ToString(),
        available = 1,
        dispPriority = product.Id,
        quantity = product.AtOnce,
        payQuantity = product.Magic,
        price = product.Price.ToString(),
        product.Name,
        product.Description,
        iconId = product.Id.ToString(),
        productId = $"magic{product.Id}",
        type = product.Kind switch { "set" => Set, "week" => Reduced, _ => Plain },
        isBuy = Sales.MayBuy(product) ? 1 : 0,
        gameImageUrl = $"magic/{product.Id}.png",
        discount = product.Share.ToString(),
        limitQuantity = product.Limit,
        purchased = product.Limit > 0 ? Sales.Bought(product) : 0,
    }, product.Kind switch
    {
        "first" => new { iconType = Beginners, bargain = true, newQuantity = product.AtOnce, note = MagicSales.Until(Me, product)!.Value.AddSeconds(-1).Wire() },
        "present" => new { present = true, isPresentBuy = Sales.MayBuy(product), presentLimitTime = Sales.Gift is { IsOver: false } gift ? Clock.Left(gift.Ends) : 0 },
        "set" => new
        {
            description1 = product.Description,
            description = "今週お求めになった数",
            description2 = "持ちきれないものは、手紙で届きます。",
            itemList = product.Gives!.All.Select(good => new
            {
                icon = good.Icon(World).ToString(), quantity = good.Count, itemName = good.Name(World), type = good.Kind switch { "hero" => 8, "gear" => 2, _ => 0 },
            }),
        },
        _ => new { },
    });

    public object List_googleplay() => List();
    public object List_ios() => List();

    /// <summary>What the first purchase of this week brings on top.</summary>
    public object GetWeekPrizes() => new
    {
        buyPrizeRestTime = WeekLeft, prizes = MagicSales.Prizes(World).Where(prize => prize.Need == 0).SelectMany(prize => Told(prize.Gives)), campaignPrizes = Array.Empty<object>(), present = new { },
    };

    /// <summary>All that the last purchases have brought on top, told once.</summary>
    internal object TakeNews()
    {
        var news = new
        {
            buyPrizeRestTime = WeekLeft,
            prizes = Sales.NewPrizes.SelectMany(prize => Told(Goods.Parse(prize))).ToList(),
            campaignPrizes = Sales.NewSteps.Select(step => MagicSales.Prizes(World)[step]).Select(step => new
            {
                needQuantity = step.Need, step.Title, words = step.Gives.All.Select(good => $"{good.Name(World)} ×{good.Count}"), notes = "贈りものは、もうお手元に届いています。",
            }).ToList(),
            present = Sales.TellsOfGift || Sales.Gift is { IsOver: true } ? Group<MagicPresent>().GetData() : new { },
        };
        // Of one that is over the player hears with the next purchase, and can buy it again.
        if (Sales.Gift is { IsOver: true }) Sales.Gift = null;
        (Sales.NewPrizes, Sales.NewSteps, Sales.TellsOfGift) = ([], [], false);
        return news;
    }

    IEnumerable<object> Told(Goods goods) => goods.All.Select(good => new
    {
        prizeType = good.Kind == "hero" ? 2 : 1, itemId = good.ItemId, itemName = good.Name(World), itemIconId = good.Icon(World),
        cardId = good.Kind == "hero" ? good.Id : 0, cardName = good.Kind == "hero" ? good.Name(World) : "", quantity = good.Count,
    });

    // Pages around the game and the stores of phones have ways of their own to pay; none of them leads here.
    public object Finish(string payment) => throw new Refusal("no page takes payments here");
    public object Cancel(string payment) => new { };
    public object Finish_googleplay(string purchase, string product, string price, string signed, string signature, string country) =>
        throw new Refusal("there is no such store");
    public object Finish_ios(string purchase, string transaction, int state, int code, string domain, string receipt, string product, string price,
        string country) => throw new Refusal("there is no such store");
}

sealed class MagicPresent : CallGroup
{
    MagicSales Sales => Me.Of<MagicSales>();

    public object GetData()
    {
        if (Sales.Gift is not { } gift || MagicSales.Products(World).FirstOrDefault(one => one.Id == gift.Product) is not { Gives.All: [var thing, ..] } product)
            return new { magicQuantity = "0", itemId = 0, remainingDays = 0, isExpired = true };
        return new
        {
            magicQuantity = product.Bonus.ToString(), itemId = thing.ItemId, iconId = thing.Icon(World), itemName = thing.Name(World), itemQuantity = thing.Count.ToString(),
            remainingDays = gift.DaysLeft, isExpired = gift.IsOver,
        };
    }

    public object GetInformation(string id)
    {
        if (MagicSales.Products(World).FirstOrDefault(one => one.Id.ToString() == id && one.Kind == "present") is not { Gives.All: [var thing, ..] } product)
            return new { firstMagicQuantity = 0, magicQuantity = 0, itemId = 0, itemQuantity = "0" };
        return new
        {
            firstMagicQuantity = product.Magic, magicQuantity = product.Bonus, itemId = thing.ItemId, iconId = thing.Icon(World), itemName = thing.Name(World), itemQuantity = thing.Count.ToString(),
            effectType = 1, effectValue = 1000,
        };
    }
}

sealed class Age : CallGroup
{
    public object Set(int band)
    {
        if (band is not (1 or 2)) throw new Refusal("there is no such band");
        Me.Of<MagicSales>().Age = band;
        return new { };
    }
}
