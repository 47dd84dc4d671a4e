namespace Server;

/// <summary>Parts of the event quests that the player opens by himself: for an hour, and only so many times a day (column "opens" of places.txt).</summary>
sealed class HourParts
{
    const int Hour = 3600, VictoriesForOne = 8;

    public sealed class Opening
    {
        public DateOnly Day { get; set; }
        /// <summary>On that day.</summary>
        public int Times { get; set; }
        public ReadyAt Until { get; set; } = new();
    }

    public Dictionary<int, Opening> Opened { get; set; } = [];

    public static Place? Find(World world, Quest quest) =>
        world.Places.FirstOrDefault(place => place is { Chapter: 0, Opens: > 0 } && (place.Kind, place.Part) == (quest.Kind, quest.Part));

    /// <summary>Seconds until the part closes again; 0 when it is closed.</summary>
    public int Left(int part) => Opened.GetValueOrDefault(part)?.Until.Left ?? 0;

    /// <summary>How often the player may still open it today.</summary>
    public int TimesLeft(Place part) => part.Opens - (Opened.GetValueOrDefault(part.Part) is { } opening && opening.Day == Clock.Today ? opening.Times : 0);

    /// <summary>A won quest opens one by itself now and then: its first stage, which the result tells of, or 0. That is none of the day's times.</summary>
    public int Appear(Player me)
    {
        if (!me.IsOpen("weekday") || Luck.Of(VictoriesForOne, me.Of<Tally>().Counts["quests"]) != 0) return 0;
        var stage = me.World.Quests.Values.FirstOrDefault(quest => Find(me.World, quest) != null);
        if (stage is null || Left(stage.Part) > 0) return 0;
        if (!Opened.TryGetValue(stage.Part, out var opening)) Opened[stage.Part] = opening = new();
        opening.Until = ReadyAt.In(Hour);
        return stage.Id;
    }

    public void Open(Place part) =>
        Opened[part.Part] = new() { Day = Clock.Today, Times = part.Opens - TimesLeft(part) + 1, Until = ReadyAt.In(Hour) };
}
