namespace Server;

/// <summary>
/// The days on which the player has been here. None of them begins a second time: whoever sets the machine's date to and fro gets no more gifts, missions and visits by that.
/// </summary>
sealed class Days
{
    const int Most = 60, Sure = 3;

    /// <summary>In the order in which they came, the latest last.</summary>
    public List<DateOnly> Lived { get; set; } = [];

    /// <summary>The day that it is when the machine has this date: after one that was lived before, still the latest.</summary>
    public DateOnly Of(DateOnly date)
    {
        if (!Lived.Contains(date))
        {
            Lived.Add(date);
            if (Lived.Count > Most) Lived.RemoveAt(0);
        }
        return Lived[^1];
    }

    /// <summary>The clock has run back, since the machine's date was ahead before: nothing has happened later than now, and what takes time goes on from here.</summary>
    public void TurnBack(Player me)
    {
        var now = Clock.Now;
        if (me.Purse.StonesAt > now) me.Purse.StonesAt = now;
        foreach (var hero in me.Roster.Heroes.Where(hero => hero.TiredAt > now)) hero.TiredAt = now;
        var used = me.Of<Draws>().UsedAt;
        foreach (var altar in used.Keys.Where(altar => used[altar] > now).ToList()) used[altar] = now;
        foreach (var order in me.Of<MagicSales>().Orders.Values.Where(order => order.At > now)) order.At = now;
        foreach (var end in me.Of<Town>().Ends.Concat(me.Bag.Effects.Values)) _ = end.Left;
        // One wrong day makes nobody younger; several say that the first one was wrong.
        var latest = Lived.TakeLast(Sure).ToList();
        if (latest.Count == Sure && latest.Max() < DateOnly.FromDateTime(me.Profile.BornAt.ToLocalTime())) me.Profile.BornAt = latest.Min().Begins();
    }
}
