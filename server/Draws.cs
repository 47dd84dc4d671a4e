namespace Server;

/// <summary>What the player has drawn, and the two altars, which draw for nothing when they have rested long enough.</summary>
sealed class Draws
{
    public const int Many = 11, TicketsForMany = 10, RestSeconds = 8 * 3600;
    /// <summary>The altars: at the first one heroes are called by those known by name, at the second by two of the player's own, from whom they inherit.</summary>
    public const int Blossoms = 1, Pairs = 2;
    public const int Lamp = 50010001, Ticket = 50020001, Kindling = 50044101, Haste = 50030001;

    public sealed record Drawn(int Id, int Hero, DateTime At);

    /// <summary>Which two heroes called another one.</summary>
    public sealed record Birth(long Seq, int Hero, int One, int Other, DateTime At);

    const int MostBirths = 500, MostTold = 3, NewWeight = 12;

    public int Count { get; set; }
    public int Seed { get; set; } = Random.Shared.Next();
    /// <summary>The latest of the rarest, which are told of.</summary>
    public List<Drawn> Best { get; set; } = [];
    public List<Birth> Births { get; set; } = [];
    public Dictionary<int, DateTime> UsedAt { get; set; } = [];

    /// <summary>The last day of the summon table that the player has seen.</summary>
    public DateOnly? TableEnds { get; set; }

    /// <summary>Percent of silver, gold and rainbow heroes; a burning lamp brings better ones.</summary>
    public static int[] Chances(bool lamp) => lamp ? [38, 54, 8] : [43, 53, 4];

    public int Rest(int altar) => UsedAt.TryGetValue(altar, out var at) ? Math.Max(0, RestSeconds - (int)(Clock.Now - at).TotalSeconds) : 0;

    /// <summary>Whom a summoning can bring. The blossoms of the first altar wake the first generation only.</summary>
    public static IEnumerable<Hero> Called(World world, int altar) => world.Heroes.Values.Where(hero => altar != Blossoms || hero.Generation == 1);

    public static int Band(Hero hero) => Cards.Background(hero.Rarity) - 1;

    /// <summary>Heroes of the parents' callings come more often, and much more often those whom the player doesn't know yet.</summary>
    static int Weight(Hero hero, IReadOnlySet<int> known, IEnumerable<Hero> parents) => (parents.Any(parent => parent.Job == hero.Job) ? 3 : 1) * (known.Contains(hero.Id) ? 1 : NewWeight);

    /// <summary>Percent of one hero among all that can come, before anybody has been chosen to call.</summary>
    public static double Chance(Hero hero, IEnumerable<Hero> heroes, bool lamp, IReadOnlySet<int> known) =>
        Chances(lamp)[Band(hero)] * Weight(hero, known, []) / (double)heroes.Where(other => Band(other) == Band(hero)).Sum(other => Weight(other, known, []));

    public Hero Next(IEnumerable<Hero> heroes, bool lamp, IReadOnlySet<int> known, params IEnumerable<Hero> parents)
    {
        var luck = new Random(unchecked(Seed + 7919 * ++Count));
        var (chances, roll) = (Chances(lamp), luck.Next(100));
        var band = roll < chances[0] ? 0 : roll < chances[0] + chances[1] ? 1 : 2;
        var pool = heroes.Where(hero => Band(hero) == band).SelectMany(hero => Enumerable.Repeat(hero, Weight(hero, known, parents))).ToList();
        var hero = pool[luck.Next(pool.Count)];
        if (band == 2) Best = [.. Best.TakeLast(MostTold - 1), new(Count, hero.Id, Clock.Now)];
        return hero;
    }

    public Birth? BirthOf(long seq) => Births.Find(birth => birth.Seq == seq);

    public void Remember(Owned born, Hero one, Hero other, DateTime at)
    {
        Births.Add(new(born.Seq, born.Id, one.Id, other.Id, at));
        if (Births.Count > MostBirths) Births.RemoveAt(0);
    }
}
