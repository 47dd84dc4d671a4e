using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Who has won the most points.</summary>
internal partial class DatedEvent
{
    public object GetRanking(long type = 1)
    {
        var main = Me.Find(Me.Profile.MainCard);
        var mine = Row(Mine.Anonymous, Me.Profile.Nickname, Server.Growth.Level(Me.Profile.Exp), main?.Id ?? 0, Won(Me, Mine));
        var all = World.Tables.Rows<Neighbour>("neighbours").Select(one => Row(false, one.Name, one.Level, one.Hero, (long)one.Floor * PointsPerBattle)).Append(mine)
            .OrderByDescending(row => (long)row["quantity"]!).ToList();
        for (var i = 0; i < all.Count; i++) all[i]["rank"] = i + 1;
        return new { type, status = 2, Word, aggregateTime = 5, myRanking = mine.DeepClone(), highRanking = all };
    }

    private static JsonNode Row(bool anonymous, string name, int level, int hero, long points) => Wire.Node(new
    {
        anonymousFlag = anonymous ? 1 : 0,
        nickname = anonymous ? "名もなき旅人" : name,
        mainCardId = hero,
        rarity = hero / 1000 % 10,
        userLevel = level,
        quantity = points,
        jobRank = 1,
    });

    public object SetAnonymous(long status)
    {
        Mine.Anonymous = status == 1;
        return new { };
    }
}
