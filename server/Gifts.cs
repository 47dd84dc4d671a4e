namespace Server;

internal sealed record Mission(int Id, string What, int Need, Goods Gives, string Text);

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
