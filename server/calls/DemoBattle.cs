namespace Server.Calls;

/// <summary>Battles that are told, not fought: the prologue's two and the first lesson. Each number is one round.</summary>
sealed class DemoBattle : CallGroup
{
    // The client ends the first battle of the prologue after its second round and the other one after its fourth, whatever stands.
    // Who leads the enemies comes first, and is too tall for the hindmost place.
    static readonly (int[] Heroes, (int Slot, int Id)[] Enemies)[] Prologue =
    [
        ([10815001, 10315001, 10215001, 10515001], [(1, 30300000), (0, 30111001), (2, 30111001)]),
        ([10115001, 10715001, 10415001, 10615001], [(1, 29000002), (3, 30400000)]),
    ];

    /// <summary>Nobody falls before the story wants it.</summary>
    const double Endurance = 8;

    public object GetScenario() => World.Stories.Read("10010100").All;
    /// <summary>Told on the first of April, and whenever its event comes round.</summary>
    public const int AprilStory = 61060101;
    public object GetAprilfoolScenario() => World.Stories.Read(AprilStory.ToString()).All;
    public object GetTutorialScenario() => World.Stories.Read("10010102").All;

    public object GetBattle(int number)
    {
        if (number is < 1 or > 4) throw new Refusal($"no round {number}");
        var (heroes, enemies) = Prologue[(number - 1) / 2];
        return Tell(Start(heroes, enemies), (number - 1) % 2 + 1, number <= 2 ? 2 : 0);
    }

    public object GetAprilfoolBattle(int number) => GetBattle(Math.Clamp(number, 1, 4));

    public object GetTutorialBattle(int number)
    {
        if (number is < 1 or > Guide.LessonRounds) throw new Refusal($"no round {number}");
        var start = new Guide(Me).LessonStart();
        return Tell(start, number, Guide.LessonSkillRound);
    }

    static object Tell(BattleRecord start, int number, int skillRound)
    {
        var battle = Guide.Play(start, number - 1, skillRound);
        var round = battle.StartRound();
        if (number != skillRound) return round;
        // The player is still to use the skill whose work this round shows.
        var told = battle.UseSkill(battle.Units[0].Slot, 0);
        foreach (var key in new[] { "before_vitality", "special_skills" }) told[key] = round[key]!.DeepClone();
        return told;
    }

    BattleRecord Start(int[] heroes, (int Slot, int Id)[] enemies) => new()
    {
        Seed = heroes[0],
        Vitality = Battle.Full,
        Start =
        [
            .. heroes.Select((id, slot) => Guide.Fighter(World, World.Heroes[id], slot, 20, Endurance)),
            .. enemies.Select((enemy, i) => Guide.Fighter(World.Enemies[enemy.Id], enemy.Slot, i == 0, 5, Endurance)),
        ],
    };
}
