namespace Server;

/// <summary>Where a hero's higher classes lead: to law or to chaos.</summary>
static class Sides
{
    public const int Basis = 1, Law = 2, Chaos = 3;

    public static int Number(string side) => side == "law" ? Law : Chaos;

    const int Won = 4;

    /// <summary>Battles that a hero still has to win before the own way is clear.</summary>
    public static int BattlesLeft(Owned owned) => (Owned.MaxLaw - Math.Max(owned.Law, owned.Chaos) + Won - 1) / Won;

    /// <summary>Each battle that a hero wins leads further on the own way.</summary>
    public static void Learn(World world, Owned owned)
    {
        if (world.Heroes[owned.Id].Side == "law") owned.Law = Math.Min(Owned.MaxLaw, owned.Law + Won);
        else owned.Chaos = Math.Min(Owned.MaxChaos, owned.Chaos + Won);
    }

    /// <summary>How a job is told on the wire: 1 until the first class up.</summary>
    public static int JobType(Hero hero, int rank) => rank == 1 ? Basis : Number(hero.Side);

    public static string JobName(World world, Hero hero, int rank) =>
        world.Jobs.First(job => job.Id == hero.Job && job.Rank == rank && (rank == 1 || job.Side == hero.Side)).Name;
}

/// <summary>The three steps of a hero's career: a higher class, a higher rarity, a higher limit of the level. What each needs, in one place.</summary>
static class Careers
{
    public const int Scroll = 17010001, Bell = 17010002, Fang = 17010003, ClassCost = 3000, LastRank = 3, ClassItems = 1, Shrine = 4;
    public const int Feather = 17110001, Charm = 17110002, RarityItems = 2, RarityLevel = 40, HighestRarity = 5;
    public const int LimitStep = 10, HighestLimit = 90;

    public static int Rarity(World world, Owned owned) => world.Heroes[owned.Id].Rarity + (owned.Shines ? 1 : 0);

    // ---- class

    public static int ClassLevel(Owned owned) => owned.Rank * 20;
    public static int WayItem(Hero hero) => hero.Side == "law" ? Bell : Fang;
    public static bool HasSide(Owned owned) => owned.Law >= Owned.MaxLaw || owned.Chaos >= Owned.MaxChaos;

    /// <summary>Money apart, which the screen of the class up shows by itself.</summary>
    public static bool CanClassUp(Player me, Owned owned) => owned.Rank < LastRank && owned.Level >= ClassLevel(owned) && HasSide(owned)
        && me.Bag.Count(Scroll) >= ClassItems && me.Bag.Count(WayItem(me.World.Heroes[owned.Id])) >= ClassItems;

    // ---- rarity: 1 can, 2 level, 3 class, 4 items

    public static bool IsBrightest(World world, Owned owned) => owned.Shines || Rarity(world, owned) >= HighestRarity;

    public static int RarityStatus(Player me, Owned owned) => IsBrightest(me.World, owned) || owned.Level < RarityLevel ? 2 : owned.Rank < 2 ? 3
        : me.Bag.Count(Charm) < RarityItems || me.Bag.Count(Feather) < RarityItems ? 4 : 1;

    // ---- limit

    public static bool HasLimitToBreak(World world, Owned owned) => Rarity(world, owned) >= HighestRarity && owned.MaxLevel < HighestLimit;

    /// <summary>Heroes of the same name who can be given for it.</summary>
    public static IEnumerable<Owned> Twins(Player me, Owned owned) => me.Roster.Heroes.Where(other => other.Id == owned.Id && other != owned && !me.Needs(other));

    public static bool CanBreakLimit(Player me, Owned owned) => HasLimitToBreak(me.World, owned) && owned.Level >= owned.MaxLevel
        && (me.Bag.Count(Feather) > 0 || Twins(me, owned).Any());
}
