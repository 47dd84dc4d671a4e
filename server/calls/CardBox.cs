namespace Server.Calls;

internal sealed class CardBox : CallGroup
{
    public object GetAll() => Box(Me.Roster.Heroes);

    public object GetCards(long[] seqs, bool confirmed = false, bool cleanDirty = false) => Box(Me.Roster.Heroes.Where(hero => seqs.Contains(hero.Seq)));

    /// <summary>Some screens read the lists at the top, others below "list".</summary>
    private object Box(IEnumerable<Owned> heroes)
    {
        var cards = heroes.Select(hero => Cards.Card(Me, hero)).ToList();
        return new { count = new { maxCardCount = Me.Roster.Capacity, maxCrowCount = 50 }, list = new { cards, crows = Array.Empty<object>() }, cards, crows = Array.Empty<object>() };
    }
}
