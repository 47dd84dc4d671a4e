namespace Tarnesk;

/// <summary>Buttons that rest, and why.</summary>
public static class Closed
{
    /// <summary>Lets the button rest while something isn't possible; a tap then tells why: <c>payButton.UsableIf(hasMoney, "お金が足りません")</c>.</summary>
    public static void UsableIf(this Button button, bool isPossible, string why)
    {
        button.Usable = isPossible;
        button.Refused = isPossible ? null : () => TipsHelper.Instance.OpenTip(why);
    }

    /// <summary>What opens a place that is still closed: expedition, stories, tower, garden, smithy, strategy, weekday.</summary>
    public static string Why(string place) => StrHelper.ConvertStr($"opens_{place}") ?? StrHelper.ConvertStr("309001") ?? "";
}
