namespace Tests;

/// <summary>
/// Every test begins on the same Wednesday at noon, whatever the machine's date: other weekdays bring other things, and midnight changes much.
/// </summary>
static class FirstDay
{
    static readonly DateTime noon = new(2026, 12, 30, 12, 0, 0, DateTimeKind.Local);

    public static Server.Clock Clock()
    {
        Server.Clock clock = new();
        clock.Advance(noon - DateTime.Now);
        return clock;
    }
}
