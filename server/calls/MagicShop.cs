namespace Server.Calls;

internal sealed record MagicProduct(int Id, int Magic, int Bonus, int Price, string Name);

/// <summary>Rehearsed purchases of premium currency. An order is paid once, and only after it was made here.</summary>
internal sealed class Order : CallGroup
{
    private const int Paid = 4;

    internal sealed class Orders
    {
        public Dictionary<string, int> Open { get; set; } = [];
        public Dictionary<string, int> Paid { get; set; } = [];
    }

    public object Create(int product)
    {
        if (World.Tables.Rows<MagicProduct>("magic").All(one => one.Id != product)) return new { resultCode = 1, message = "この品は今、扱っていません。" };
        var number = $"{Clock.Now:yyyyMMddHHmmss}{Random.Shared.Next(1000, 9999)}";
        Me.Of<Orders>().Open[number] = product;
        return new { resultCode = 0, message = "", orderNumber = number, orderSign = Guid.NewGuid().ToString("N"), notifyUrl = Address + "/notify" };
    }

    /// <summary>Asked for when the client's payment has succeeded; the second text is its own trade number.</summary>
    public object GetOrder(string number, string trade = "")
    {
        var orders = Me.Of<Orders>();
        if (orders.Open.Remove(number, out var id))
        {
            var product = World.Tables.Rows<MagicProduct>("magic").First(one => one.Id == id);
            Me.Receive("magic", product.Magic + product.Bonus);
            orders.Paid[number] = product.Magic + product.Bonus;
        }
        return orders.Paid.TryGetValue(number, out var magic) ? new { orderStatus = Paid, paymentStatus = 1, magicQuantity = magic } : new { resultCode = 1 };
    }

    public object GetKwOrder(string number) => GetOrder(number);
    public object AfterOrderSuccess() => MagicShop.Prizes;
    public object Pay(string number) => GetOrder(number);
}

internal sealed class MagicShop : CallGroup
{
    public static readonly object Prizes = new { buyPrizeRestTime = -1, prizes = Array.Empty<object>(), campaignPrizes = Array.Empty<object>(), present = new { } };

    public object List() => new
    {
        ageType = 2,
        buyPrizeRestTime = -1,
        buyNextPrizeRestTime = 0,
        magicCampaignQuantity = -1,
        magicCampaignEndDate = "",
        lineup = new
        {
            month = Array.Empty<object>(),
            shop = World.Tables.Rows<MagicProduct>("magic").Select(product => new
            {
                magicShopId = product.Id.ToString(),
                available = 1,
                dispPriority = product.Id,
                quantity = product.Magic + product.Bonus,
                payQuantity = product.Magic,
                price = product.Price.ToString(),
                product.Name,
                description = product.Bonus > 0 ? $"おまけ {product.Bonus} つき（試しの購入です）" : "試しの購入です",
                iconId = product.Id.ToString(),
                productId = $"magic{product.Id}",
                type = 1,
                isBuy = 1,
            }),
            giftBag = Array.Empty<object>(),
        },
    };

    public object List_googleplay() => List();
    public object List_ios() => List();
    public object GetWeekPrizes() => Prizes;
    public object Finish(string payment) => Prizes;
    public object Cancel(string payment) => new { };

    // The stores of phones are not here.
    public object Finish_googleplay(string purchase, string product, string price, string signed, string signature, string country) =>
        throw new Refusal("there is no such store");
    public object Finish_ios(string purchase, string transaction, int state, int code, string domain, string receipt, string product, string price,
        string country) => throw new Refusal("there is no such store");
}

internal sealed class MagicPresent : CallGroup
{
    public object GetData() => new { magicQuantity = "0", itemId = 0, remainingDays = 0, isExpired = true };
    public object GetInformation(string product) => new { firstMagicQuantity = 0, magicQuantity = 0, itemId = 0, itemQuantity = "0" };
}
