using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Points bring the prizes of a ladder.</summary>
partial class DatedEvent
{
    protected const int FirstVisit = 1, LaterVisit = 2;

    protected IReadOnlyList<Step> Ladder => World.Tables.Rows<Step>("ladder");

    public object GetEventData()
    {
        var told = Wire.Join(Page, Next(Mine), Way);
        if (Me.Calendar.Find(Id) is { } festival)
            Wire.Add(told, new { title = festival.Name, partId = festival.Part.ToString(), shopCategories = Categories, eventItemId = Point.Id, isRanked = festival.Ranked == 1 });
        return told;
    }

    /// <summary>The page that explains the event. All visits of the mighty go alike.</summary>
    string Rules => Me.Calendar.Find(Id) is { Point: > 0 } ? $"events/{(IsAdvent(Me, Id) ? "advent" : Id)}" : "news/7";

    /// <summary>What every page of an event reads. The rules open by themselves at the first visit.</summary>
    protected JsonObject Page
    {
        get
        {
            var isFirst = !Mine.Visited;
            Mine.Visited = true;
            return Wire.Join(new { action = Rules, stageId = isFirst ? FirstVisit : LaterVisit, eventEndTime = TimeLeft, isPeriod = IsOn, weekStatus = Standings.IsSecondHalf ? 2 : 1 });
        }
    }

    /// <summary>The points won, the next prize, and how many points are missing for it.</summary>
    protected JsonObject Next(Standing standing, string side = "")
    {
        var next = Ladder.ElementAtOrDefault(standing.Steps);
        var told = new JsonObject { ["now_quantity" + side] = standing.Won, ["next_quantity" + side] = next is null ? 0 : next.Points - standing.Won };
        if (next is not null) told["next_prize" + side] = Prize(Me, Id, next);
        return told;
    }

    public object GetEventPrizes(long type = 0) => Prizes(Mine);

    protected IEnumerable<object> Prizes(Standing standing) => Ladder.Select((step, i) => Wire.Join(Prize(Me, Id, step), new { received = i < standing.Steps ? 1 : 0, nowQuantity = standing.Won }));

    static JsonObject Prize(Player me, string id, Step step)
    {
        var point = PointOf(me, id);
        return Wire.Join(step.Gives.Json(me.World), new
        {
            eventItemId = point.Id,
            eventIconId = point.Icon,
            word = point.Name,
            prizeId = step.Points,
            totalPoint = step.Points,
            pickupFlg = step == me.World.Tables.Rows<Step>("ladder")[^1] ? 1 : 0,
            tabCategory = step.Tab,
        });
    }

    /// <summary>A prize just won, and what to look forward to.</summary>
    static JsonObject Reached(Player me, string id, Step step)
    {
        var told = Wire.Join(Prize(me, id, step), new { nowQuantity = me.Of<Standings>().Of(id).Won, eventName = me.Calendar.Find(id)?.Name ?? "" });
        if (me.World.Tables.Rows<Step>("ladder").FirstOrDefault(other => other.Points > step.Points) is { } next) told["next_prize"] = Prize(me, id, next);
        return told;
    }

    public object IsQuestPeriod() => new { isPeriod = IsOn };
}

/// <summary>The blossoms open during the week, and the rules change in its middle.</summary>
sealed class Event17033102 : DatedEvent
{
    const int FirstBlossom = 220, Blossoms = 5, FirstHalf = 11, SecondHalf = 12;

    public new object GetEventData()
    {
        var page = Page;
        var isFirst = (int)page["stage_id"]! == FirstVisit;
        var day = Clock.Today.DayNumber - Clock.Monday.DayNumber;
        return Wire.Join(page, Next(Mine), new
        {
            stageId = (isFirst, Standings.IsSecondHalf) switch { (true, false) => FirstHalf, (true, true) => SecondHalf, (_, false) => FirstVisit, _ => LaterVisit },
            backgroundId = $"background_{FirstBlossom + Math.Min(day, Blossoms - 1)}",
        });
    }
}
