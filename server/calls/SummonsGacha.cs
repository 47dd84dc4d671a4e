namespace Server.Calls;

/// <summary>The summon table: heroes without parents, one or eleven at a time.</summary>
sealed class SummonsGacha : CallGroup
{
    public object GetStatus() => new { isClosed = false, singleMagic = World.Price("hero"), multipleMagic = World.Price("heroes"), endDate = Clock.Now.AddMonths(1).Wire() };
    public object GetDischargeList() => Group<Gacha>().GetDischargeList("");
    public object GetRateList() => Group<Gacha>().GetRateList(3);
    public object Summon(int magic) => Summon(1, World.Price("hero"));
    public object MultiSummon(int magic) => Summon(Draws.Many, World.Price("heroes"));

    object Summon(int count, int price)
    {
        Me.Pay(price);
        Me.Count("draws", count);
        var drawn = Enumerable.Range(0, count).Select(_ => Me.Give(Me.Of<Draws>().Next(World.Heroes.Values, Me.HasEffect(Draws.Lamp), Me.Roster.Heroes.Select(hero => hero.Id).ToHashSet(), []).Id)).ToList();
        var heroes = drawn.Select(owned => World.Heroes[owned.Id]).ToList();
        return new
        {
            isClosed = false,
            cards = drawn.Select(owned => Cards.Card(Me, owned)),
            bornMessages = heroes.DistinctBy(hero => hero.Id).Select(hero => Gacha.Line(hero, hero.Born)),
            effectType = 1 + heroes.Max(Draws.Band),
        };
    }
}
