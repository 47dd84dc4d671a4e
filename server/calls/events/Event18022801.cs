using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Red and white: each side has points, prizes and a ranking of its own. White joins in the middle of the week.</summary>
internal sealed class Event18022801 : DatedEvent
{
    private Standing Side(long side) => side == 2 ? Me.Of<Standings>().Of(Id + ":2") : Mine;

    public new object GetEventData() => Wire.Join(Page, Next(Side(1), "_1"), Next(Side(2), "_2"), new { badgeStatus_1 = 1, badgeStatus_2 = 1, questBranchBadgeStatus = 1 });

    public new object GetEventPrizes(long type = 1) => new { prizes = Prizes(Side(type)), word = Point.Name, nowQuantity = Side(type).Won };

    public new object GetRanking(long type = 1) => Ranking(Side(type), type, hasBegun: type != 2 || Standings.IsSecondHalf);
}
