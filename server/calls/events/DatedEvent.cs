using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>
/// Answers for all groups that are named after the day of an event (Event17063001 and so on). Each family of calls has a file of this class: DatedEvent.Shop.cs.
/// Where one event answers differently it has a class of its own beside them, with only the calls that differ:
/// <code>internal sealed class Event17020801 : DatedEvent { public new object GetEventData() => … }</code>
/// All pages can be looked at on any day; points, choices and votes only count in the event's own week.
/// </summary>
partial class DatedEvent : CallGroup
{
    const int PlainPoint = 11050002;

    /// <summary>One event gathers four kinds of food for a pot, as much of each.</summary>
    static readonly int[] Foods = [11050004, 11050005, 11050006, 11050003];
    static long FoodLeft(Standing? standing, int food) => standing is null ? 0 : standing.Won / Foods.Length - standing.Used.GetValueOrDefault(food);

    protected string Id => Called["Event".Length..];
    protected Standing Mine => Me.Of<Standings>().Of(Id);
    protected bool IsOn => Me.Calendar.IsOn(Id);
    /// <summary>Seconds until the event's week ends.</summary>
    protected int TimeLeft => IsOn ? Clock.Left(Me.Calendar.EndOfWeek) : 0;
    protected Item Point => PointOf(Me, Id);

    static bool Counts(Player me, string id, string how) => me.Calendar.Find(id)?.Counts == how;
    static bool IsAdvent(Player me, string id) => Counts(me, id, Festival.Stones);

    static Item PointOf(Player me, string id) => me.World.Items[me.Calendar.Find(id) is { Point: > 0 } festival ? festival.Point : PlainPoint];

    /// <summary>What the player has won in each event, and what is left of it to spend.</summary>
    internal override object InUser
    {
        get
        {
            var events = Me.Of<Standings>().Events;
            var thisWeek = Me.Calendar.Now.Where(festival => festival.Point != 0).Select(festival => festival.Id);
            var shown = events.Keys.Where(id => !id.Contains(':')).Union(thisWeek).ToList();
            object Json(string id, Item point, long quantity) => new { eventId = id, iconId = point.Icon.ToString(), quantity, dispViewIds = new[] { 1 } };
            IEnumerable<object> Points(Func<string, Standing, long> which) => shown.SelectMany<string, object>(id => Counts(Me, id, Festival.Foods)
                ? Foods.Select(food => Json(id, Me.World.Items[food], FoodLeft(events.GetValueOrDefault(id), food)))
                : [Json(id, PointOf(Me, id), which(id, events.GetValueOrDefault(id) ?? new()))]);
            return new
            {
                status = new
                {
                    eventPoints = Points((id, standing) => Counts(Me, id, Festival.WhatIsLeft) ? standing.Left : standing.Won),
                    eventItems = Points((_, standing) => standing.Left),
                    eventEffectType = Announces(Sea),
                    eventEffectTypeSp = Announces(Leaves),
                },
            };
        }
    }

    /// <summary>What a quest's result tells of the events: points, prizes, and how far the way to a special quest is.</summary>
    public static JsonObject Told(Player me, IReadOnlyList<Standings.Gain> gains)
    {
        var told = new JsonObject();
        // There is room for one: the event in whose part the quest is, or else the first of the week.
        if (gains.MaxBy(gain => gain.Points) is { } most)
        {
            var word = most.Festival.Counts == Festival.Foods ? "鍋の具" : PointOf(me, most.Festival.Id).Name;
            Wire.Add(told, new { eventPoint = new { quantity = most.Points, word, toolTip = $"{most.Festival.Name}で使えます", colorCode = most.IsMore ? "yellow" : "white" } });
        }
        told["event_point_prizes"] = Wire.Node(gains.SelectMany(gain => gain.Prizes.Select(step => Reached(me, gain.Festival.Id, step))));
        foreach (var gain in gains)
        {
            if (Standings.GaugeOf(me.World, gain.Festival.Id) is not { } gauge) continue;
            var standing = me.Of<Standings>().Of(gain.Festival.Id);
            var isFull = gain.Wins > 0 && standing.Wins == gauge.Wins;
            var (eventId, had) = (gain.Festival.Id, standing.Wins - gain.Wins);
            if (IsAdvent(me, eventId))
                Wire.Add(told, new { boostPoint = new { eventId, maxBoostPoint = gauge.Wins, hadBoostPoint = had, getBoostPoint = gain.Wins, isUsable = isFull, usableTitle = gauge.Title, description = gauge.Text } });
            else
                Wire.Add(told, new { questPoint = new { eventId, maxQuestPoint = gauge.Wins, hadQuestPoint = had, getQuestPoint = gain.Wins, isOpenable = isFull, openableTitle = gauge.Title,
                    openableDescription = gauge.Text } });
        }
        return told;
    }
}
