using System.Globalization;

namespace Server;

internal sealed record Mission(int Id, string What, int Need, int Money, int Magic, int Item, int Count, string Text);

/// <summary>How often the player did something, and the missions that were rewarded for it.</summary>
internal sealed class Tally
{
    public Dictionary<string, int> Counts { get; set; } = [];
    public HashSet<int> Rewarded { get; set; } = [];

    public int Of(Player me, string what) => what switch
    {
        "heroes" => me.Roster.Heroes.Count,
        "level" => Growth.Level(me.Profile.Exp),
        _ => Counts.GetValueOrDefault(what),
    };
}

internal sealed class Letter
{
    public int Id { get; set; }
    public string Subject { get; set; } = "";
    public string Text { get; set; } = "";
    /// <summary>What it brings: money, magic or an item; none for a message.</summary>
    public string Kind { get; set; } = "";
    public int Item { get; set; }
    public int Count { get; set; }
    public bool Opened { get; set; }
    public DateTime At { get; set; } = DateTime.Now;
}

internal sealed class Letters
{
    public List<Letter> All { get; set; } = [];

    public void Post(string subject, string text, string kind = "", int item = 0, int count = 0) =>
        All.Add(new() { Id = All.Count + 1, Subject = subject, Text = text, Kind = kind, Item = item, Count = count });
}

internal static class Dates
{
    public static string Wire(this DateTime time) => time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
