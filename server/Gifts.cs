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

internal sealed class Letter
{
    public int Id { get; set; }
    public string Subject { get; set; } = "";
    public string Text { get; set; } = "";
    /// <summary>One thing that it brings, or none; its picture shows one.</summary>
    public Goods Gives { get; set; } = Goods.None;
    /// <summary>It holds what found no room. More of the same joins it.</summary>
    public bool Keeps { get; set; }
    public bool Opened { get; set; }
    public DateTime At { get; set; } = Clock.Now;
}

internal sealed class Letters
{
    public List<Letter> All { get; set; } = [];

    /// <summary>Each kind of goods comes in a letter of its own.</summary>
    public void Post(string subject, string text, Goods? gives = null)
    {
        foreach (var good in gives is null or { IsEmpty: true } ? [null] : gives.All.ToArray<Good?>())
            All.Add(new() { Id = All.Count + 1, Subject = subject, Text = text, Gives = good is null ? Goods.None : new(good) });
    }

    /// <summary>Holds what found no room, until the player has made some.</summary>
    public void Keep(Good good)
    {
        while (good.Count > 0)
        {
            var letter = All.Find(letter => letter is { Keeps: true, Opened: false } && letter.Gives.First is var kept && (kept.Kind, kept.Id) == (good.Kind, good.Id)
                && kept.Count < kept.MostAtOnce);
            var held = letter?.Gives.First.Count ?? 0;
            var more = Math.Min(good.Count, good.MostAtOnce - held);
            if (letter is null)
            {
                Post("お預かりしています", "置き場がいっぱいで、お渡しできませんでした。\n空きができたら、受け取ってください。", new(good));
                (letter = All[^1]).Keeps = true;
            }
            letter.Gives = new(good with { Count = held + more });
            good = good with { Count = good.Count - more };
        }
    }
}
