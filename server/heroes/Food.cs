namespace Server;

/// <summary>What heroes learn from others in a synthesis. The client promises the same figures.</summary>
static class Food
{
    public static int Base(int rarity) => 400 * rarity;
    public static int Cost(int rarity) => 100 * rarity;

    /// <summary>The other's own experience counts for a part: most for the same hero, more for the same calling; rare heroes pass on more.</summary>
    public static long Worth(World world, Owned hero, Owned other)
    {
        var factor = other.Id == hero.Id ? 0.2 : other.Id / 100000 == hero.Id / 100000 ? 0.08 : 0.05;
        var rate = Careers.Rarity(world, other) switch { 3 or 4 => 1.25, 5 or 6 => 1.5, _ => 1.0 };
        return (long)Math.Ceiling(Base(world.Heroes[other.Id].Rarity) + rate * (other.Exp * factor));
    }

    /// <summary>What a whole meal teaches, costs in money and leaves behind.</summary>
    public static long Worth(World world, Owned hero, List<Owned> food, List<OwnedCrow> crows) =>
        food.Sum(other => Worth(world, hero, other)) + crows.Sum(crow => (long)Crows.Exp(world, crow));
    public static int Cost(World world, List<Owned> food, List<OwnedCrow> crows) =>
        food.Sum(other => Cost(world.Heroes[other.Id].Rarity)) + crows.Sum(crow => Cost(world.Crows[crow.Kind].Rarity));
    public static int Lapis(World world, List<Owned> food, List<OwnedCrow> crows) => food.Sum(other => world.Heroes[other.Id].Rarity) + crows.Sum(crow => world.Crows[crow.Kind].Lapis);

    /// <summary>At the highest level nothing more is learned.</summary>
    public static long Eaten(Owned hero, long experience) => Math.Min(hero.Exp + experience, Math.Max(hero.Exp, Growth.Start(hero.MaxLevel)));
}
