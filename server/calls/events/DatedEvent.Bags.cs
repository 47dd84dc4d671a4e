namespace Server.Calls;

/// <summary>Lucky bags are sold for money, as magic is: the order is made and paid there.</summary>
partial class DatedEvent
{
    IEnumerable<MagicProduct> Bags => MagicSales.Products(World).Where(product => product.Kind == "bag");
    MagicSales Sales => Me.Of<MagicSales>();

    public object List() => new
    {
        ageType = Sales.Age,
        isDispButton = false,
        lineup = Bags.Select(bag => new
        {
            magicShopId = bag.Id.ToString(),
            bag.Name,
            quantity = 1,
            bag.Price,
            productId = $"bag{bag.Id}",
            description = string.Join("、", bag.Gives!.All.Take(3).Select(good => good.Name(World))) + "など",
            buyLimit = bag.Limit - Sales.Bought(bag),
            soldOutFlg = IsOn && Sales.MayBuy(bag) ? 0 : 1,
        }),
    };

    public object ListGoogleplay() => List();
    public object ListIos() => List();

    /// <summary>What was in the bag of a paid order.</summary>
    public object Finish(string order)
    {
        var paid = Sales.Orders.GetValueOrDefault(order) is { State: MagicSales.Paid, Product: var product } ? Bags.FirstOrDefault(bag => bag.Id == product) : null;
        return Content(paid ?? throw new Refusal("no such bag was paid for"));
    }

    public object Detail(int id) => Content(Bags.FirstOrDefault(bag => bag.Id == id) ?? throw new Refusal("there is no such bag"));

    object Content(MagicProduct bag) => new
    {
        luckyBagName = bag.Name,
        prizes = bag.Gives!.All.Select(good => new
        {
            type = good.Kind == "magic" ? 2 : 1, itemId = good.ItemId.ToString(), iconId = good.Icon(World).ToString(), itemName = good.Name(World), quantity = good.Count,
        }),
    };

    public object FinishGoogleplay(string purchase, string product, string price, string signed, string signature, string country) => throw new Refusal("there is no such store");
    public object FinishIos(string purchase, string transaction, int state, int code, string domain, string receipt, string product, string price, string country) => throw new Refusal("there is no such store");
}
