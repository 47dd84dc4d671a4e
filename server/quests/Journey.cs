namespace Server;

/// <summary>What the player has done on the quest maps, and the quest that is under way.</summary>
sealed class Journey
{
    public Dictionary<int, Done> Quests { get; set; } = [];
    public Run? Now { get; set; }
    public int BattlesWon { get; set; }
    /// <summary>Lost or left: the next try has other luck.</summary>
    public int BattlesLost { get; set; }
    /// <summary>The part of the event quests that only a key opens is open.</summary>
    public bool HasKey { get; set; }
    public const int LockedPart = 2;

    public bool IsDone(int quest) => Quests.TryGetValue(quest, out var done) && done.Times > 0;
}

sealed class Done
{
    public int Times { get; set; }
    /// <summary>The targets that were ever met.</summary>
    public HashSet<int> Targets { get; set; } = [];
}

/// <summary>A quest under way: story, battles, story.</summary>
sealed class Run
{
    public int Quest { get; set; }
    public int Deck { get; set; }
    public bool Skip { get; set; }
    /// <summary>Stones laid on more money, experience and better boxes.</summary>
    public int[] Bets { get; set; } = new int[3];
    /// <summary>The number of the battle that is fought or comes next, from 0.</summary>
    public int Wave { get; set; }
    /// <summary>The client has been told to go to this battle.</summary>
    public bool Fighting { get; set; }
    public BattleRecord? Battle { get; set; }
    /// <summary>The gauge of the special skills, which battles hand on.</summary>
    public int Vitality { get; set; } = 40;
    public List<int> Boxes { get; set; } = [];
    /// <summary>Of the longest battle.</summary>
    public int Rounds { get; set; }
    public int Fallen { get; set; }
    /// <summary>In the last battle: what is asked for is asked for there.</summary>
    public int SkillsUsed { get; set; }
    public bool LeaderFell { get; set; }
    /// <summary>Who came out of the last battle with half of the life or less, and who was carried out of it; 0 for nobody.</summary>
    public long Hurt { get; set; }
    public long Beaten { get; set; }
}

/// <summary>The targets of every stage; three ranks need one, three and all six of them.</summary>
static class Targets
{
    public static readonly (int Id, string Text, Func<Run, bool> Met)[] All =
    [
        (1, "クエストをクリアする", _ => true),
        (2, "隊長が倒れずにクリアする", run => !run.LeaderFell),
        (3, "誰も倒れずにクリアする", run => run.Fallen == 0),
        (4, "最後の戦いで必殺技を使う", run => run.SkillsUsed > 0),
        (5, "どの戦いも8ラウンド以内で勝つ", run => run.Rounds <= 8),
        (6, "どの戦いも4ラウンド以内で勝つ", run => run.Rounds <= 4),
    ];

    /// <summary>Rank 3 is reached first and rank 1 last; the client relies on it.</summary>
    public static readonly (int Rank, int Needed, Good Gives)[] Prizes =
        [(3, 1, Good.Parse("money*500")), (2, 3, Good.Parse("16010001*3")), (1, 6, Good.Parse("magic*100"))];

    public static IEnumerable<object> PrizeJson(World world, IEnumerable<(int Rank, int Needed, Good Gives)> prizes) => prizes.Select(prize => Wire.Join(prize.Gives.Json(world), new Goods(prize.Gives).Amounts(), new
    {
        rankId = prize.Rank,
        point = prize.Needed,
        // The results count the kinds of prizes in their own way.
        prizeType = prize.Gives.Kind switch { "money" => 0, "coin" => 1, "magic" => 2, "gear" => 4, "hero" => 5, "recipe" => 6, _ => 3 },
    }));
}
