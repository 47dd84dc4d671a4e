namespace Tarnesk;

/// <summary>
/// Tells a screen on which something can be done once a day that another day has begun, as soon as nothing lies over it:
/// <code>NewDay.On(this, () => Run(Load()));</code>
/// It is the server's day: the home screen asks when it ends.
/// </summary>
public static class NewDay
{
    public static void On(ViewBase view, Action then) => view.Run(Follow(view, then));

    /// <summary>What the server says is right to a second or two. An end that was known before stays, or midnight would come twice.</summary>
    public static void EndsIn(long seconds)
    {
        var (status, end) = (UserService.Instance.status, World.Current.Clock.Now.AddSeconds(seconds + 1));
        if (status.dayEnds is { } known && Math.Abs(Math.IEEERemainder((end - known).TotalDays, 1)) < TimeSpan.FromMinutes(1).TotalDays) return;
        status.dayEnds = end;
    }

    static IEnumerator Follow(ViewBase view, Action then)
    {
        while (true)
        {
            var before = World.Current.Clock.Now;
            yield return Wait.Until(() => HasBegunSince(before) && ViewService.Instance.IsFree(view));
            then();
        }
    }

    static bool HasBegunSince(DateTime before) => UserService.Instance.status?.dayEnds is { } end && DaysAfter(end, World.Current.Clock.Now) > DaysAfter(end, before);
    static double DaysAfter(DateTime end, DateTime time) => Math.Floor((time - end).TotalDays);
}
