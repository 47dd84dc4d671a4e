namespace Server.Calls;

/// <summary>
/// Answers for all groups that are named after the day of an event (Event17063001 and so on). Each family of calls has a file of this class: DatedEvent.Shop.cs.
/// Where one event answers differently it has a class of its own beside them, with only the calls that differ:
/// <code>internal sealed class Event17020801 : DatedEvent { public new object GetEventData() => … }</code>
/// </summary>
internal partial class DatedEvent : CallGroup
{
    private const int PointsPerBattle = 20, PointItem = 11050002;
    private const string Word = "祭事点";

    internal sealed record Step(int Points, Goods Gives, int Tab);

    /// <summary>By the event's number. An event begins for the player with its first call.</summary>
    internal sealed class Progress
    {
        public Dictionary<string, Standing> Events { get; set; } = [];
    }

    internal sealed class Standing
    {
        public int BattlesBefore { get; set; }
        public int Steps { get; set; }
        public long Spent { get; set; }
        public bool Anonymous { get; set; }
        public int Chosen { get; set; }
        public DateOnly VotedAt { get; set; }
        public Dictionary<int, int> Votes { get; set; } = [];
        public DateOnly AdventAt { get; set; }
        public int BattlesAtAdvent { get; set; }
    }

    private static int Battles(Player me) => me.Of<Tally>().Counts.GetValueOrDefault("battles");
    private static long Won(Player me, Standing standing) => (long)PointsPerBattle * (Battles(me) - standing.BattlesBefore);

    /// <summary>What the player can spend in each event.</summary>
    internal override object InUser
    {
        get
        {
            var points = Me.Of<Progress>().Events.Select(one =>
                new { eventId = one.Key, iconId = PointItem.ToString(), quantity = Won(Me, one.Value) - one.Value.Spent, dispViewIds = new[] { 1 } }).ToList();
            return new { status = new { eventPoints = points, eventItems = points } };
        }
    }

    protected string Id => Called["Event".Length..];
    protected IReadOnlyList<Step> Ladder => World.Tables.Rows<Step>("ladder");

    /// <summary>The player's standing, after the prizes that are due have been handed over.</summary>
    protected Standing Mine
    {
        get
        {
            var events = Me.Of<Progress>().Events;
            if (!events.TryGetValue(Id, out var standing)) events[Id] = standing = new() { BattlesBefore = Battles(Me) };
            while (standing.Steps < Ladder.Count && Ladder[standing.Steps].Points <= Won(Me, standing))
                Me.Receive(Ladder[standing.Steps++].Gives);
            return standing;
        }
    }
}
