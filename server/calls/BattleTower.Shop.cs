namespace Server.Calls;

// Amulets buy what is hard to come by elsewhere.
sealed partial class BattleTower
{
    const int FirstShelf = 2, Shelves = 3, InAmulets = 1;

    internal sealed class TowerVisits : Visits;

    Shelf Shop => new(Me, World.Tables.Rows<Article>("tower_shop"), Me.Of<TowerVisits>());

    public object GetLineup(int category) => Shop.Lineup(category, _ => new { priceType = InAmulets });
    public object GetAllLineup() => Enumerable.Range(FirstShelf, Shelves).ToDictionary(category => category.ToString(), GetLineup);

    /// <summary>False when the shelf isn't any more as the player has seen it.</summary>
    public object Buy(int id, int count, Dictionary<string, long> shown)
    {
        if (Shop.Find(id, count) is not { } ware) return Shelf.Refused;
        var price = (long)ware.Price * count;
        if (shown.GetValueOrDefault("amulets") != price || Now.Amulets < price) return Shelf.Refused;
        Now.Amulets -= price;
        Shop.Sell(ware, count);
        return new { amuletsCount = Now.Amulets };
    }

    public object ResetNews(Dictionary<string, int[]> categories) => Shop.See(categories);
}
