namespace Server.Calls;

/// <summary>The summon table: heroes without parents, one or eleven at a time. Each month has a table of its own.</summary>
sealed class SummonsGacha : CallGroup
{
    const int Lesson = 33;

    static DateOnly MonthsEnd => Clock.Today.AddDays(DateTime.DaysInMonth(Clock.Today.Year, Clock.Today.Month) - Clock.Today.Day);

    public object GetStatus()
    {
        // Who stands before it for the first time is told what it is.
        if (Me.Of<Tutorial.Lesson>().Begun.Add(Lesson)) Me.Profile.Tutorials[Lesson] = 1;
        Me.Of<Draws>().TableEnds = MonthsEnd;
        return new { isClosed = false, singleMagic = World.Price("hero"), multipleMagic = World.Price("heroes"), endDate = MonthsEnd.ToDateTime(new(23, 59, 59)).Wire() };
    }

    public object GetDischargeList() => Group<Gacha>().GetDischargeList("");
    public object GetRateList() => Group<Gacha>().GetRateList(3);
    public object Summon(int magic) => Summon(1, World.Price("hero"));
    public object MultiSummon(int magic) => Summon(Draws.Many, World.Price("heroes"));

    object Summon(int count, int price)
    {
        // The month has ended while the player stood before its table.
        if (Me.Of<Draws>().TableEnds is { } end && end < Clock.Today) return new { isClosed = true };
        Me.Pay(price);
        Me.Count("draws", count);
        var drawn = new List<Owned>();
        for (var i = 0; i < count; i++)
        {
            var known = Me.Roster.Heroes.Select(hero => hero.Id).ToHashSet();
            drawn.Add(Me.Give(Me.Of<Draws>().Next(World.Heroes.Values, Me.HasEffect(Draws.Lamp), known, []).Id));
        }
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
