using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Red and white: each side has points, prizes, tasks and a ranking of its own. White joins in the middle of the week.</summary>
sealed class Event18022801 : DatedEvent
{
    const int White = 2, Quiet = 1, News = 2;

    Standing Side(long side) => side == White ? Me.Of<Standings>().Of(Id + ":2") : Mine;
    string Board(long side) => side == White ? Id + ":2" : Id;
    int Badge(long side) => Me.Of<Boards>().IsNew(Me, Board(side)) ? News : Quiet;

    public new object GetEventData() => Wire.Join(Page, Next(Side(1), "_1"), Next(Side(White), "_2"), new { badgeStatus_1 = Badge(1), badgeStatus_2 = Badge(White), questBranchBadgeStatus = Quiet });

    public new object GetEventPrizes(long type = 1) => new { prizes = Prizes(Side(type)), word = Point.Name, nowQuantity = Side(type).Won };

    public new object GetRanking(long type = 1) => Ranking(Side(type), type, hasBegun: type != White || Standings.IsSecondHalf);

    /// <summary>The sheet that the side is on. A hero whom a full sheet brings speaks for himself.</summary>
    public new object GetMissions(int side)
    {
        var (boards, board) = (Me.Of<Boards>(), Board(side));
        var mine = boards.Of(board);
        if (boards.IsFull(Me, board, mine.Now) && Boards.Sheet(Me, board, mine.Now + 1).Any()) mine.Now++;
        var before = Me.Roster.LastSeq;
        var sheet = Sheet(board, mine.Now);
        sheet["week_status"] = Standings.IsSecondHalf ? 2 : 1;
        var prizes = sheet["prizes"]!.AsArray();
        var own = prizes.Where(prize => (int)prize!["mission_id"]! == 0).ToList();
        if (own.Count == 0) return sheet;
        foreach (var prize in own) prizes.Remove(prize);
        var hero = Me.Roster.Heroes.Find(hero => hero.Seq > before);
        prizes.Add(hero is null ? new JsonObject() : new JsonObject { ["card_info"] = Wire.Join(Cards.Card(Me, hero), new { dropMessage = World.Heroes[hero.Id].Born }) });
        return sheet;
    }
}
