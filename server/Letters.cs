namespace Server;

/// <summary>A letter of content/world: it comes at the start, on a day of the player's stay ("day 3") after a quest ("quest 10010105") or as an event's week ends ("event 16122802"), and can be received for some days.</summary>
sealed record Due(string When, string Subject, string Text, Goods? Gives, int Until)
{
    public bool IsDue(Player me) => When.Split(' ') switch
    {
        ["start"] => true,
        ["day", var day] => me.Calendar.Day >= int.Parse(day),
        ["quest", var quest] => me.Of<Journey>().IsDone(int.Parse(quest)),
        ["event", var festival] => me.Calendar.HasRungOut(festival),
        _ => throw new FormatException($"no letter comes at '{When}'"),
    };
}

sealed class Letter
{
    public int Id { get; set; }
    public string Subject { get; set; } = "";
    public string Text { get; set; } = "";
    /// <summary>What it brings, if anything; its picture shows one thing.</summary>
    public Good? Gives { get; set; }
    /// <summary>It holds what found no room. More of the same joins it.</summary>
    public bool Keeps { get; set; }
    public bool Opened { get; set; }
    public DateTime At { get; set; } = Clock.Now;
    /// <summary>When the player opened it.</summary>
    public DateTime? OpenedAt { get; set; }
    /// <summary>When what it brings is lost; never, without one.</summary>
    public DateTime? Until { get; set; }

    public bool IsLate => Until < Clock.Now;

    /// <summary>What it hands over now: of what it holds, as much as finds room.</summary>
    public Good? Comes(Player me) => Keeps && Gives?.Room(me) is > 0 and var room && room < Gives.Count ? Gives with { Count = room } : Gives;

    /// <summary>True when it had room. What is left stays in the letter.</summary>
    public bool Receive(Player me)
    {
        var comes = Comes(me);
        if (comes is not null && !me.HasRoom(comes)) return false;
        if (comes == Gives) Open(); else Gives = Gives! with { Count = Gives.Count - comes!.Count };
        if (comes is not null) me.Receive(comes);
        return true;
    }

    public void Open() => (Opened, OpenedAt) = (true, Clock.Now);
}

sealed class Letters
{
    static readonly TimeSpan Kept = TimeSpan.FromDays(60);

    public List<Letter> All { get; set; } = [];
    /// <summary>The subjects of the letters of content/world that have come.</summary>
    public HashSet<string> Came { get; set; } = [];

    /// <summary>Each kind of goods comes in a letter of its own.</summary>
    public void Post(string subject, string text, Goods? gives = null, DateTime? until = null)
    {
        foreach (var good in (gives ?? Goods.None).All.DefaultIfEmpty<Good?>(null))
            All.Add(new() { Id = (All.Count == 0 ? 0 : All[^1].Id) + 1, Subject = subject, Text = text, Gives = good, Until = until });
    }

    /// <summary>Brings what is due, and puts away what the player has had for long.</summary>
    public void Sort(Player me)
    {
        foreach (var due in me.World.Tables.Rows<Due>("letters").Where(due => !Came.Contains(due.Subject) && due.IsDue(me)))
        {
            Came.Add(due.Subject);
            Post(due.Subject, due.Text, due.Gives, due.Gives is null ? null : Clock.Now.AddDays(due.Until));
        }
        All.RemoveAll(letter => (letter.Opened || letter.IsLate) && Clock.Now - (letter.OpenedAt ?? letter.Until ?? letter.At) > Kept);
    }

    /// <summary>Nothing runs out while the player is away for long, or when the machine's date was behind and is right again.</summary>
    public void Wait(int days)
    {
        foreach (var letter in All.Where(letter => !letter.Opened)) letter.Until = letter.Until?.AddDays(days);
    }

    /// <summary>Holds what found no room, until the player has made some: all of a kind that can be counted in one letter.</summary>
    public void Keep(Good good)
    {
        if (All.Find(letter => letter is { Keeps: true, Opened: false, Gives: { IsCounted: true } kept } && (kept.Kind, kept.Id) == (good.Kind, good.Id)) is { Gives: { } more } same)
        {
            same.Gives = good with { Count = more.Count + good.Count };
            return;
        }
        for (var left = good.IsCounted ? 1 : good.Count; left > 0; left--)
        {
            Post("お預かりしています", "置き場がいっぱいで、お渡しできませんでした。\n空きができたら、受け取ってください。", good.IsCounted ? good : good with { Count = 1 });
            All[^1].Keeps = true;
        }
    }
}
