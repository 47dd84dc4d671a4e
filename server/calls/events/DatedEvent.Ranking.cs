using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Who has won the most points. The neighbours win some every day of the week.</summary>
partial class DatedEvent
{
    const int NeighboursADay = 9, ReckonedAt = 5;
    const int NoRanking = 0, HasRanking = 2;

    public object GetRanking(long type = 0) => Ranking(Mine, Math.Max(1, type), hasBegun: true);

    protected object Ranking(Standing standing, long type, bool hasBegun)
    {
        var main = Me.Find(Me.Profile.MainCard);
        var days = IsOn ? Clock.Today.DayNumber - Clock.Monday.DayNumber + 1 : 7;
        var mine = Row(Mine.Anonymous, Me.Profile.Nickname, Server.Growth.Level(Me.Profile.Exp), main?.Id ?? 0, standing.Won, main?.Rank ?? 1);
        var all = World.Tables.Rows<Neighbour>("neighbours").Select(one => Row(false, one.Name, one.Level, one.Hero, (long)one.Floor * NeighboursADay * days));
        var ranked = !hasBegun ? [] : (standing.Won == 0 ? all : all.Append(mine)).OrderByDescending(row => (long)row["quantity"]!).ToList();
        for (var i = 0; i < ranked.Count; i++) ranked[i]["rank"] = i + 1;
        return new { type, status = hasBegun ? HasRanking : NoRanking, word = Point.Name, aggregateTime = ReckonedAt, myRanking = mine.DeepClone(), highRanking = ranked };
    }

    static JsonNode Row(bool anonymous, string name, int level, int hero, long points, int rank = 1) => Wire.Node(new
    {
        anonymousFlag = anonymous ? 1 : 0,
        nickname = anonymous ? "名もなき旅人" : name,
        mainCardId = hero,
        rarity = hero / 1000 % 10,
        userLevel = level,
        quantity = points,
        jobRank = rank,
    });

    public object SetAnonymous(long status)
    {
        Mine.Anonymous = status == 1;
        return new { };
    }
}
