using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Battles that are won fill a gauge; who empties it opens the last chapter of the event's part for a while.</summary>
partial class DatedEvent
{
    const int Done = 1, Failed = 2, Over = 3;
    const int NotYet = 1, CanOpen = 2, IsOpenNow = 3;

    Gauge? Gauge => Standings.GaugeOf(World, Id);

    int GaugeState => !IsOn ? NotYet : Mine.IsOpen ? IsOpenNow : Mine.Wins >= (Gauge ?? throw new Refusal($"event {Id} has no gauge")).Wins ? CanOpen : NotYet;

    JsonObject Way => Gauge is not { } gauge ? [] : IsAdvent(Me, Id) ? Wire.Join(new
    {
        statusCode = Done,
        eventItemId = Point.Id,
        quantity = Mine.Left,
        boostPoint = Mine.Wins,
        useType = GaugeState,
        useTitle = gauge.Title,
        description = gauge.Text,
    }) : Wire.Join(new
    {
        word = Point.Name,
        questPoint = Mine.Wins,
        openStatus = GaugeState,
        restTime = Mine.OpenUntil?.Left ?? 0,
        openTitle = gauge.Title,
        openDescription = gauge.Text,
    });

    /// <summary>Whoever asks again finds it open.</summary>
    bool Open()
    {
        if (GaugeState == CanOpen) (Mine.Wins, Mine.OpenUntil) = (0, ReadyAt.In(Gauge!.Hours * 3600));
        return GaugeState == IsOpenNow;
    }

    public object UsePoint() => new { statusCode = !IsOn ? Over : Open() ? Done : Failed };

    /// <summary>A bare "false" says that it could not be opened.</summary>
    public object OpenQuest() => Open() ? new { restTime = Mine.OpenUntil?.Left ?? 0 } : JsonValue.Create(false);
}

sealed class Event17113001 : DatedEvent
{
    public new object GetEventPrizes(long type = 0) => new { prizes = Prizes(Mine), word = Point.Name, nowQuantity = Mine.Won };
}
