using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Points can be spent.</summary>
internal partial class DatedEvent
{
    private const int Price = 15, MostAtOnce = 99;

    private IEnumerable<Item> Goods(int category) => World.Items.Values.Where(item => category switch
    {
        2 => item.Sub is 1601 or 1701 or 1801,
        3 => item.Category == 4,
        _ => false,
    });

    public object GetLineup(int category = 2) => Goods(category).Select(item => Items.Offer(item, category, 4, Price));
    public object GetAllLineup() => new Dictionary<string, object> { ["2"] = GetLineup(2), ["3"] = GetLineup(3) };

    public object Buy(int id, int count, Dictionary<string, long> shown)
    {
        var standing = Mine;
        if (count is < 1 or > MostAtOnce || Goods(2).Concat(Goods(3)).All(item => item.Id != id) || Won(Me, standing) - standing.Spent < (long)Price * count
            || !Me.HasRoom(Server.Goods.Of(id, count)))
            return new { statusCode = 2 };
        standing.Spent += (long)Price * count;
        Me.Receive(id, count);
        return new { statusCode = 1 };
    }

    public object ResetNews(JsonNode categories) => new { };
}
