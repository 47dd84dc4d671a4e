using System.Text.Json.Nodes;

namespace Server.Calls;

// Amulets buy what is hard to come by elsewhere.
internal sealed partial class BattleTower
{
    private const int MostAtOnce = 99, FirstShelf = 2, Shelves = 3;

    private sealed record Ware(int Id, int Category, Goods Goods, int Price, int Week, int New);

    private IReadOnlyList<Ware> Wares => World.Tables.Rows<Ware>("tower_shop");

    /// <summary>How many more of it the player may have this week, and can hold.</summary>
    private int Left(Ware ware)
    {
        var room = ware.Goods.First is var good && World.Items.GetValueOrDefault(good.ItemId) is { IsBackground: true } ? 1 - Me.Bag.Count(good.Id) : good.Room(Me) / good.Count;
        return (int)Math.Clamp(Math.Min(room, ware.Week == 0 ? MostAtOnce : ware.Week - Now.Bought.GetValueOrDefault(ware.Id)), 0, MostAtOnce);
    }

    private object Json(Ware ware)
    {
        var good = ware.Goods.First;
        var left = Left(ware);
        return new
        {
            itemShopId = ware.Id.ToString(),
            iconId = good.Icon(World).ToString(),
            ware.Category,
            priority = ware.Id,
            name = good.Name(World),
            description = World.Items.GetValueOrDefault(good.ItemId)?.Description ?? "",
            goodsId = good.ItemId.ToString(),
            buyLimit = ware.Week == 0 ? -1 : ware.Week,
            boughtCount = Now.Bought.GetValueOrDefault(ware.Id),
            priceValue = ware.Price,
            priceType = 1,
            quantities = new[] { good.Count },
            canPurchaseCount = left,
            soldOutFlg = left == 0,
            @new = ware.New > 0 && !Now.Seen.Contains(ware.Category),
        };
    }

    public object GetLineup(int category) => Wares.Where(ware => ware.Category == category).Select(Json);
    public object GetAllLineup() => Enumerable.Range(FirstShelf, Shelves).ToDictionary(category => category.ToString(), GetLineup);

    /// <summary>False when the shelf isn't any more as the player has seen it.</summary>
    public object Buy(int id, int count, Dictionary<string, long> shown)
    {
        var ware = Wares.FirstOrDefault(ware => ware.Id == id) ?? throw new Refusal($"no goods {id}");
        var price = (long)ware.Price * count;
        if (count < 1 || count > Left(ware) || shown.GetValueOrDefault("amulets") != price || Now.Amulets < price) return JsonValue.Create(false);
        Now.Amulets -= price;
        Now.Bought[id] = Now.Bought.GetValueOrDefault(id) + count;
        Me.Receive(ware.Goods.Times(count));
        return new { amuletsCount = Now.Amulets };
    }

    public object ResetNews(Dictionary<string, int[]> categories)
    {
        Now.Seen.UnionWith(categories.GetValueOrDefault("categories") ?? []);
        return new { };
    }
}
