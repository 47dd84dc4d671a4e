namespace Server;

/// <summary>A place that the main story opens, a row of openings.txt. A lesson may lead into it.</summary>
sealed record Opening(string What, int Quest, int Lesson, Goods? Gives);

/// <summary>How far the player's road has opened the game.</summary>
sealed class Road
{
    /// <summary>For those who were here before places had to be opened, and for players who are made up.</summary>
    public bool AllOpen { get; set; }

    static IReadOnlyList<Opening> All(World world) => world.Tables.Rows<Opening>("openings");

    public bool IsOpen(Player me, string what) => AllOpen || !All(me.World).Any(place => place.What == what && !me.Of<Journey>().IsDone(place.Quest));

    /// <summary>The first victory in a quest begins the lessons of the places behind it.</summary>
    public static void Pass(Player me, int quest)
    {
        foreach (var place in All(me.World).Where(place => place.Quest == quest))
        {
            if (place.Gives is { } gives) me.Receive(gives);
            if (place.Lesson != 0) me.Teach(place.Lesson);
        }
    }

    /// <summary>Why each place is closed, as texts of the client: opens_garden and so on, and opens_week1 for the days of a weekday part.</summary>
    public static IEnumerable<(string Id, string Text)> Reasons(World world) =>
        [.. All(world).Select(place => ($"opens_{place.What}", $"「{world.Quests[place.Quest].Name}」の後に開きます")),
            .. world.Places.Where(place => place.Days is not null).Select(place => ($"opens_week{place.Part}", $"{place.Weekdays}に開きます"))];
}
