namespace Server;

sealed record BuildingKind(string Id, string Name, int Price, string Description, string Ability, string? Work, string? Guard);

sealed record Seed(int Id, int Grows, int Count, int Minutes);

/// <summary>The player's home base.</summary>
sealed class Town
{
    /// <summary>Resources for one more fruit; harvests after which one bed glows.</summary>
    public const int ForOneMore = 400, OneInGlows = 4;

    const int SavedForSkill = 4, SoulResources = 30;

    public const int Beds = 4, GuardSeconds = 600, GuardBrings = 40, HighestLevel = 10, MostWorkers = 4, BestBed = 3;

    public Dictionary<string, House> Houses { get; set; } = [];
    public List<Room> Pavilion { get; set; } = [];
    public List<Bed> Garden { get; set; } = [new(), new()];
    public List<Travel> Travels { get; set; } = [];
    /// <summary>The best result of each expedition that a deck has set out for.</summary>
    public Dictionary<int, int> Journeys { get; set; } = [];
    public HashSet<int> Strategies { get; set; } = [Strategy.First];

    /// <summary>The beds that each room of the pavilion begins with.</summary>
    static readonly int[][] FirstBeds = [[1, 1], [1, 0], [1, 0], [0, 0]];

    [System.Text.Json.Serialization.JsonIgnore]
    public List<Room> Wards
    {
        get
        {
            while (Pavilion.Count < FirstBeds.Length) Pavilion.Add(new() { Levels = [.. FirstBeds[Pavilion.Count]] });
            return Pavilion;
        }
    }

    internal sealed class House
    {
        public int Level { get; set; } = 1;
        public ReadyAt? ReadyAt { get; set; }
        public List<long> Workers { get; set; } = [];
        public int Capacity { get; set; } = 2;
        public List<long> Guards { get; set; } = [];
        public ReadyAt? GuardedUntil { get; set; }

        /// <summary>How well the work goes: each worker counts as much as a level.</summary>
        [System.Text.Json.Serialization.JsonIgnore]
        public int Skill => Level + Workers.Count;

        /// <summary>It has been raised, and the player hasn't looked at it yet.</summary>
        [System.Text.Json.Serialization.JsonIgnore]
        public bool IsReady => ReadyAt is { Left: 0 };

        /// <summary>0 idle, 1 being raised, 2 guarded; texts on the wire.</summary>
        public string State => ReadyAt is not null ? "1" : GuardedUntil is not null ? "2" : "0";
    }

    internal sealed class Room
    {
        public int[] Levels { get; set; } = [1, 1];
        public long[] Heroes { get; set; } = new long[2];
        public ReadyAt? ReadyAt { get; set; }
    }

    internal sealed class Bed
    {
        public bool Locked { get; set; }
        public int Seed { get; set; }
        public ReadyAt? ReadyAt { get; set; }
        /// <summary>Fruits beyond what the seed gives by itself, for the resources that were used.</summary>
        public int More { get; set; }
        /// <summary>What grows next gives twice as much.</summary>
        public bool Glows { get; set; }

        public int Yield(Seed seed) => (seed.Count + More) * (Glows ? 2 : 1);
    }

    /// <summary>A deck that travels on its own.</summary>
    internal sealed class Travel
    {
        public int Id { get; set; }
        public int Deck { get; set; }
        public ReadyAt BackAt { get; set; } = new();
    }

    /// <summary>All that takes time here.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public IEnumerable<ReadyAt> Ends => Houses.Values.SelectMany(house => new[] { house.ReadyAt, house.GuardedUntil }).Concat(Pavilion.Select(room => room.ReadyAt))
        .Concat(Garden.Select(bed => bed.ReadyAt)).Concat(Travels.Select(travel => travel.BackAt)).OfType<ReadyAt>();

    public bool IsAway(int deck) => Travels.Any(travel => travel.Deck == deck);

    /// <summary>Somebody is in the deck, and nobody of it is exhausted, resting or busy in the town.</summary>
    public bool CanSetOut(Player me, int deck)
    {
        if (deck < 0 || deck >= me.Decks.Count || IsAway(deck)) return false;
        var members = me.Decks[deck].Members.Select(me.Hero).ToList();
        return members.Count > 0 && members.TrueForAll(hero => hero.Soul > 0 && Where(hero.Seq) == 0);
    }

    /// <summary>Neither busy in the town nor on the road.</summary>
    public bool IsHere(Player me, Owned hero) => Where(hero.Seq) == 0 && !IsAway(me.Decks.FindIndex(deck => deck.Slots.Contains(hero.Seq)));

    /// <summary>Those who could lie down, the weariest first.</summary>
    public IEnumerable<Owned> Tired(Player me) => me.Roster.Heroes.Where(hero => hero.Soul < Owned.MaxSoul && IsHere(me, hero)).OrderBy(hero => hero.Soul);

    /// <summary>Seconds that a seed takes: a skilled garden saves a part of them, and on some days the sun does half of the work (badges.txt).</summary>
    public int Ripening(Seed seed) =>
        seed.Minutes * 60 * (100 - SavedForSkill * (Of("garden").Skill - 1)) / 100 / (Clock.Today.DayOfWeek is DayOfWeek.Monday or DayOfWeek.Saturday ? 2 : 1);

    /// <summary>Seconds for one soul, by the level of the bed.</summary>
    static readonly int[] SoulSeconds = [0, 30, 20, 10];

    /// <summary>How much of each resource a hero's sleep takes, and how long.</summary>
    public static (int Cost, int Seconds) Rest(int bed, int soul, int most)
    {
        var souls = Math.Max(0, most - soul);
        return (SoulResources * souls, SoulSeconds[Math.Clamp(bed, 1, BestBed)] * souls);
    }

    public House Of(string id) => Houses.TryGetValue(id, out var house) ? house : Houses[id] = new();

    /// <summary>Where a hero is busy, in the client's numbers; 0 when it is free.</summary>
    public int Where(long seq) =>
        Of("smithy").Workers.Contains(seq) ? 2 : Of("garden").Workers.Contains(seq) ? 3 : Of("smithy").Guards.Contains(seq) ? 4 : Of("garden").Guards.Contains(seq) ? 5
        : Pavilion.Any(room => room.Heroes.Contains(seq)) ? 6 : 0;
}
