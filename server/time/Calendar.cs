namespace Server;

/// <summary>
/// An event, a row of events.txt: the week in which it is on, how many days after Monday it begins, the page that its banner opens (none: it can only be looked forward to), the part of the event
/// quests and the item that it counts, how it counts them, the campaign of logins.txt that greets in it, whether its points are ranked, what the list of events says of it,
/// and whether it is all about heroes, who are introduced on the home screen then.
/// </summary>
sealed record Festival(string Id, int Week, int Day, string Name, string View, int Part, int Point, string Counts, string Gifts, int Ranked, string Words, int Heroes)
{
    /// <summary>How the points count: all that were ever won, unless it is one of these.</summary>
    public const string WhatIsLeft = "left", Foods = "foods", Stones = "stones";
}

/// <summary>
/// What is on when. The events come in eight weeks, in turn and counted from the player's birth, so that every newcomer meets the same month;
/// who was born from Thursday on has some days more of the first. <c>Me.Calendar.IsOn("17063001")</c>
/// </summary>
readonly struct Calendar(Player me)
{
    public const int Weeks = 8;

    DateOnly Born => DateOnly.FromDateTime(me.Profile.BornAt.ToLocalTime());
    /// <summary>The player's first day is 1.</summary>
    public int Day => Clock.Today.DayNumber - Born.DayNumber + 1;
    /// <summary>The Monday from which the player's weeks count.</summary>
    DateOnly First => Born.AddDays(4).Monday();

    /// <summary>Weeks since the player's first one, which is 0.</summary>
    public int Passed => PassedOn(Clock.Monday);
    public int PassedOn(DateOnly monday) => Math.Max(0, (monday.DayNumber - First.DayNumber) / 7);
    /// <summary>The week of the calendar, from 1 to 8.</summary>
    public int Week => Passed % Weeks + 1;

    // The days before the first Monday belong to the first week: what is on in it goes on.
    DateOnly Began => Passed == 0 ? Born.Monday() : Clock.Monday;
    DateOnly LastDay => (Passed == 0 ? First : Clock.Monday).AddDays(6);
    public DateTime EndOfWeek => LastDay.AddDays(1).Begins();
    /// <summary>Days on which this week's events are still there, with today.</summary>
    public int DaysLeft => LastDay.DayNumber - Clock.Today.DayNumber + 1;

    public IEnumerable<Festival> Now => All.Where(IsOn);
    public Festival? Find(string id) => All.FirstOrDefault(festival => festival.Id == id);
    public bool IsOn(string id) => Find(id) is { } festival && IsOn(festival);

    /// <summary>Its first week is over, or ends today.</summary>
    public bool HasRungOut(string id) => Find(id) is { Week: var week } && (Passed >= week || Passed == week - 1 && DaysLeft == 1);

    IReadOnlyList<Festival> All => me.World.Tables.Rows<Festival>("events");
    bool IsOn(Festival festival) => festival.Week == Week && Clock.Today >= Began.AddDays(festival.Day);
}
