namespace Server;

/// <summary>
/// The end of whatever takes time. It knows how long that takes, and from no moment on is it longer, whatever has become of the machine's date:
/// <code>house.ReadyAt = ReadyAt.In(600);  house.ReadyAt.Left</code>
/// </summary>
sealed class ReadyAt
{
    /// <summary>In universal time.</summary>
    public DateTime End { get; set; }
    public int Seconds { get; set; }

    public static ReadyAt In(int seconds) => new() { End = Clock.Now.AddSeconds(seconds), Seconds = seconds };

    /// <summary>Seconds that are left, 0 when it is ready.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public int Left
    {
        get
        {
            // The date was ahead when this began.
            if (End - Clock.Now > TimeSpan.FromSeconds(Seconds)) End = Clock.Now.AddSeconds(Seconds);
            return Clock.Left(End);
        }
    }
}
