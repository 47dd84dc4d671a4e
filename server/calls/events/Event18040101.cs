namespace Server.Calls;

/// <summary>The film at the end of the festival of lies. Whoever has seen it is told at home when the festival is over.</summary>
sealed class Event18040101 : DatedEvent
{
    const string Film = "18040101", Festival = "18040201";

    // The event's standing only notes that the film was seen and its end not yet told.
    internal override object AtHome
    {
        get
        {
            var seen = Me.Of<Standings>().Events.GetValueOrDefault(Film) is { Visited: true } standing ? standing : null;
            var isOver = seen is not null && !Me.Calendar.IsOn(Festival);
            if (isOver) seen!.Visited = false;
            return new { aprilfoolForce = seen is null, aprilfoolExit = isOver };
        }
    }

    public object SetForce()
    {
        Mine.Visited = true;
        return new { };
    }
}
