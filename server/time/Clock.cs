using System.Globalization;

namespace Server;

/// <summary>
/// The server's clock. Nothing of the game asks the machine's: <c>Clock.Now</c> for ends and starts, <c>Clock.Today</c> for what happens once a day,
/// <c>Clock.Monday</c> for what happens once a week. Days begin at midnight where the player lives.
/// <code>server.Clock.Day = new(2027, 1, 4);  server.Clock.Advance(TimeSpan.FromHours(8));</code>
/// </summary>
public sealed class Clock
{
    [ThreadStatic] private static Clock? running;
    TimeSpan ahead, held;
    DateTime latest = DateTime.MaxValue;

    /// <summary>The day that it is on this server. Setting it keeps the time of day.</summary>
    public DateOnly Day
    {
        get => Local(ahead + held);
        set => (ahead, held) = (ahead + TimeSpan.FromDays(value.DayNumber - Local(ahead).DayNumber), default);
    }

    public void Advance(TimeSpan time) => ahead += time;

    /// <summary>Stays on a day when the machine's date is set back to one that is over. Tells whether time has run back all the same.</summary>
    internal static bool Turns(Days days)
    {
        if (running is not { } clock) return false;
        var date = Local(clock.ahead);
        clock.held = TimeSpan.FromDays(days.Of(date).DayNumber - date.DayNumber);
        var before = clock.latest;
        return (clock.latest = Now) < before;
    }

    /// <summary>The rules that run on this thread go by this clock until the end of the scope.</summary>
    internal Scope Run()
    {
        var before = running;
        running = this;
        return new(before);
    }

    internal readonly ref struct Scope(Clock? before)
    {
        public void Dispose() => running = before;
    }

    static DateOnly Local(TimeSpan ahead) => DateOnly.FromDateTime((DateTime.UtcNow + ahead).ToLocalTime());

    /// <summary>In universal time, as everything that is saved.</summary>
    internal static DateTime Now => DateTime.UtcNow + Ahead;
    internal static DateOnly Today => Local(Ahead);
    static TimeSpan Ahead => running is { } clock ? clock.ahead + clock.held : default;
    internal static DateOnly Monday => Today.Monday();

    /// <summary>Seconds until then, 0 when it is over or was never set.</summary>
    internal static int Left(DateTime? end) => end is null ? 0 : Math.Max(0, (int)Math.Ceiling((end.Value - Now).TotalSeconds));
}

static class Dates
{
    /// <summary>How the client reads that there is no date.</summary>
    public const string Never = "0000-00-00 00:00:00";

    public static string Wire(this DateTime time) =>
        (time.Kind == DateTimeKind.Utc ? time.ToLocalTime() : time).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>The first day of its week.</summary>
    public static DateOnly Monday(this DateOnly day) => day.AddDays(-(((int)day.DayOfWeek + 6) % 7));

    /// <summary>The moment at which a day begins.</summary>
    public static DateTime Begins(this DateOnly day) => day.ToDateTime(TimeOnly.MinValue, DateTimeKind.Local).ToUniversalTime();
}
