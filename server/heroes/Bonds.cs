namespace Server;

/// <summary>The affection between two heroes. Those of one tribe get on with each other, and so do those who have a story together. The one with the lower number stands first.</summary>
sealed class Bonds
{
    public const int Full = 100;
    const int FirstStory = 50, NextStory = 25, PerFight = 2;

    /// <summary>What has come to the love that they began with.</summary>
    public Dictionary<string, int> Love { get; set; } = [];

    /// <summary>Pairs whose gift the player has.</summary>
    public HashSet<string> Thanked { get; set; } = [];

    static string Key(int one, int other) => $"{one}-{other}";

    public void Grow(int one, int other, int by) => Love[Key(one, other)] = Love.GetValueOrDefault(Key(one, other)) + by;

    /// <summary>Who fights side by side grows closer.</summary>
    public void Fight(IEnumerable<int> heroes)
    {
        var side = heroes.Distinct().Order().ToList();
        foreach (var one in side)
            foreach (var other in side.Where(other => one < other)) Grow(one, other, PerFight);
    }

    public static IEnumerable<(Hero One, Hero Other)> Pairs(Player me)
    {
        var heroes = me.Roster.Heroes.Select(owned => me.World.Heroes[owned.Id]).DistinctBy(hero => hero.Id).OrderBy(hero => hero.Id).ToList();
        return from one in heroes from other in heroes where one.Id < other.Id && (one.Tribe == other.Tribe || Stories(me.World, one, other).Any()) select (one, other);
    }

    public static IEnumerable<Pair> Stories(World world, Hero one, Hero other) =>
        world.Tables.Rows<Pair>("pairs").Where(pair => (pair.One, pair.Other) == (one.Id, other.Id) || (pair.One, pair.Other) == (other.Id, one.Id));

    // Those who have a story together knew each other before.
    public int Of(World world, Hero one, Hero other) =>
        Math.Min(Full, (Stories(world, one, other).Any() ? FirstStory : (one.Id + other.Id) % 30) + Love.GetValueOrDefault(Key(one.Id, other.Id)));

    /// <summary>Who love each other fully and still have a gift for the player.</summary>
    public IEnumerable<(Hero One, Hero Other)> Grateful(Player me) =>
        Pairs(me).Where(pair => Of(me.World, pair.One, pair.Other) == Full && !Thanked.Contains(Key(pair.One.Id, pair.Other.Id)));

    /// <summary>They give it. False when they have done so before.</summary>
    public bool Thank(Hero one, Hero other) => Thanked.Add(Key(one.Id, other.Id));

    /// <summary>The love that the first, second … story of a pair needs.</summary>
    public static int Needed(int story) => FirstStory + NextStory * story;

    public int OpenStories(Player me) => Pairs(me).Sum(pair => Stories(me.World, pair.One, pair.Other).Where((_, i) => Of(me.World, pair.One, pair.Other) >= Needed(i)).Count());
}
