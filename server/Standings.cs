namespace Server;

/// <summary>What points of an event bring.</summary>
sealed record Step(int Points, Good Gives, int Tab);

/// <summary>Won battles open the last chapter of an event's part for some hours.</summary>
sealed record Gauge(string Event, int Wins, int Hours, string Title, string Text);

sealed record PairVotes(int One, int Other, long Votes, DateTime At);

/// <summary>What the player has done in one event, or for one side of it.</summary>
sealed class Standing
{
    /// <summary>The Monday of the week in which the event was last on.</summary>
    public DateOnly Began { get; set; }

    /// <summary>All points ever won: they climb the ladder and are never spent.</summary>
    public long Won { get; set; }
    /// <summary>What is left of them for the event's shop.</summary>
    public long Left { get; set; }
    /// <summary>The steps of the ladder whose prizes the player has.</summary>
    public int Steps { get; set; }
    public bool Visited { get; set; }
    public bool Anonymous { get; set; }

    /// <summary>Battles won since the gauge was last emptied.</summary>
    public int Wins { get; set; }
    public ReadyAt? OpenUntil { get; set; }
    [System.Text.Json.Serialization.JsonIgnore]
    public bool IsOpen => OpenUntil is { Left: > 0 };

    /// <summary>The hero that was chosen to stay, or the thing that was taken on the day of the last vote.</summary>
    public int Chosen { get; set; }
    public long ChosenSeq { get; set; }
    public DateOnly VotedAt { get; set; }
    public Dictionary<int, int> Votes { get; set; } = [];
    /// <summary>Pairs of heroes, the one with the lower number first; the last vote stands last.</summary>
    public List<PairVotes> Pairs { get; set; } = [];
    /// <summary>The day on which something that comes once a day was last seen.</summary>
    public DateOnly SeenAt { get; set; }

    /// <summary>How often the event has greeted the player with a gift, and when last.</summary>
    public int Greetings { get; set; }
    public DateOnly GreetedAt { get; set; }

    /// <summary>Of the points that come in several kinds, how much of each is gone.</summary>
    public Dictionary<int, long> Used { get; set; } = [];

    /// <summary>What was taken out of the event's box, and how much has been paid with what the player has done.</summary>
    public Dictionary<int, int> Drawn { get; set; } = [];
    public long Spent { get; set; }

    /// <summary>What the player has bought and seen in the event's shop.</summary>
    public Visits Shop { get; set; } = new();

    /// <summary>The event has come back. Who has joined by its story doesn't come twice, a name stays hidden, and what was paid for stays paid.</summary>
    public Standing Anew(DateOnly monday) => new() { Began = monday, Anonymous = Anonymous, Chosen = ChosenSeq == 0 ? Chosen : 0, Spent = Spent };
}

/// <summary>Points of the events: battles bring them while an event is on, most of them in its own part of the quests.</summary>
sealed class Standings
{
    const int InItsPart = 20, Elsewhere = 5;

    /// <summary>By the event's number; where it has two sides, the second has its own, such as "18022801:2".</summary>
    public Dictionary<string, Standing> Events { get; set; } = [];

    /// <summary>The day on which the player last went to post about an event.</summary>
    public DateOnly SharedAt { get; set; }

    /// <summary>What was left of an advent's stones when it came back.</summary>
    public long OldStones { get; set; }

    /// <summary>An event that comes back after its eight weeks begins anew: points, ladder, gauge, votes, greetings and what its shop has sold. What the player got by them stays.</summary>
    public void Renew(Player me)
    {
        foreach (var (id, standing) in Events.Where(one => one.Value.Began == default || me.Calendar.PassedOn(one.Value.Began) != me.Calendar.Passed).ToList())
        {
            var isOn = me.Calendar.Find(id.Split(':')[0]) is { } festival && me.Calendar.IsOn(festival.Id);
            // Of one that was never counted by weeks nobody knows when it began: one that is on goes on.
            if (standing.Began == default) standing.Began = isOn ? Clock.Monday : Clock.Monday.AddDays(-7);
            else if (isOn)
            {
                if (me.Calendar.Find(id)?.Counts == Festival.Stones) OldStones += standing.Left;
                Events[id] = standing.Anew(Clock.Monday);
                // Gifts for more days than a week has go on where they ended.
                var gifts = me.World.Tables.Rows<Calls.DayGift>("logins").Count(gift => gift.Campaign == me.Calendar.Find(id)?.Gifts);
                if (gifts > 7 && standing.Greetings < gifts) Events[id].Greetings = standing.Greetings;
            }
        }
    }

    public Standing Of(string id)
    {
        if (!Events.TryGetValue(id, out var standing)) Events[id] = standing = new();
        return standing;
    }

    /// <summary>What a battle or two have brought in one event.</summary>
    public sealed record Gain(Festival Festival, long Points, bool IsMore, IReadOnlyList<Step> Prizes, int Wins);

    /// <summary>A quest has ended well. More stones on one of the event's own quests bring more.</summary>
    public List<Gain> Finish(Player me, Quest quest, int stones, Formation deck)
    {
        var gains = new List<Gain>();
        var leader = me.Find(deck.Slots[deck.Leader]);
        foreach (var festival in me.Calendar.Now.Where(festival => festival.Point != 0).ToList())
        {
            var isHere = quest.Kind == QuestKind.Event && quest.Part == festival.Part;
            var points = quest.Waves.Count * (isHere ? InItsPart * Math.Max(1, stones) : Elsewhere);
            var standing = Of(SideOf(me.World, festival.Id, leader));
            standing.Won += points;
            standing.Left += points;
            var prizes = Climb(me, standing);
            var gauge = GaugeOf(me.World, festival.Id);
            var wins = gauge is null || standing.IsOpen ? 0 : Math.Clamp(gauge.Wins - standing.Wins, 0, quest.Waves.Count);
            standing.Wins += wins;
            gains.Add(new(festival, points, isHere && stones > 1, prizes, wins));
        }
        return gains;
    }

    /// <summary>Hands over what the ladder owes.</summary>
    static List<Step> Climb(Player me, Standing standing)
    {
        var ladder = me.World.Tables.Rows<Step>("ladder");
        var due = ladder.Skip(standing.Steps).TakeWhile(step => step.Points <= standing.Won).ToList();
        foreach (var step in due) me.Receive(step.Gives);
        standing.Steps += due.Count;
        return due;
    }

    public static Gauge? GaugeOf(World world, string id) => world.Tables.Rows<Gauge>("gauges").FirstOrDefault(gauge => gauge.Event == id);

    public const string TwoSides = "18022801";

    /// <summary>Red wins with leaders of the law, white, as soon as it has begun, with those of chaos.</summary>
    static string SideOf(World world, string id, Owned? leader) =>
        id == TwoSides && IsSecondHalf && leader is not null && world.Heroes[leader.Id].Side == "chaos" ? id + ":2" : id;

    /// <summary>From Thursday on some events bring more than before.</summary>
    public static bool IsSecondHalf => Clock.Today.DayNumber - Clock.Monday.DayNumber >= 3;

    /// <summary>Whether a stage can be entered, as far as its event decides that: the first part always, others in their weeks, what a gauge opens while it is open.</summary>
    public bool Lets(Player me, Quest quest)
    {
        if (quest.Part == 1) return true;
        if (HourParts.Find(me.World, quest) != null) return me.Of<HourParts>().Left(quest.Part) > 0;
        if (quest.Part == Boards.StoryPart) return me.Of<Boards>().Of(Boards.Beginners).Now > 1;
        if (quest.Part == Boards.LettersPart) return me.Calendar.IsOn(Affection.Event) && me.Of<Boards>().HasFullSheet(me, Affection.Event);
        return me.Calendar.Now.FirstOrDefault(festival => festival.Part == quest.Part) is { } festival
            && (quest.Chapter == 1 || GaugeOf(me.World, festival.Id) is null || Of(festival.Id).IsOpen);
    }

    /// <summary>Seconds until the part closes; 0 when it is closed or always open.</summary>
    public int Left(Player me, Quest quest)
    {
        if (HourParts.Find(me.World, quest) != null) return me.Of<HourParts>().Left(quest.Part);
        var isOfThisWeek = quest.Part != 1 && me.Calendar.Now.Any(festival => festival.Part == quest.Part);
        var hasLetters = quest.Part == Boards.LettersPart && Lets(me, quest);
        return isOfThisWeek || hasLetters ? Clock.Left(me.Calendar.EndOfWeek) : 0;
    }

    /// <summary>Whether the part can only be entered while its time runs.</summary>
    public bool HasTime(Player me, Quest quest) => quest.Part > Journey.LockedPart && !(quest.Part == Boards.StoryPart && Lets(me, quest));
}
