namespace Server.Calls;

/// <summary>Battles that are told, not fought: the prologue's two and the first lesson. Each number is one round.</summary>
internal sealed class DemoBattle : CallGroup
{
    // The client ends the first battle of the prologue after its second round and the other one after its fourth, whatever stands.
    private static readonly (int[] Heroes, int[] Enemies)[] Prologue =
    [
        ([10815001, 10315001, 10215001, 10515001], [30300000, 30111001, 30111001]),
        ([10115001, 10715001, 10415001, 10615001], [29000002, 30400000]),
    ];
    private const int Pupil = 10621001;

    public object GetScenario() => World.Stories.Read("10010100").All;
    public object GetAprilfoolScenario() => GetScenario();
    public object GetTutorialScenario() => World.Stories.Read("10010102").All;

    public object GetBattle(int number)
    {
        if (number is < 1 or > 4) throw new Refusal($"no round {number}");
        var (heroes, enemies) = Prologue[(number - 1) / 2];
        return Rounds(heroes, enemies, 8, 8, (number - 1) % 2 + 1, 0);
    }

    public object GetAprilfoolBattle(int number) => GetBattle(Math.Clamp(number, 1, 4));

    /// <summary>Three rounds. In the second the pupil uses her special skill, in the third the enemies fall.</summary>
    public object GetTutorialBattle(int number)
    {
        if (number is < 1 or > 3) throw new Refusal($"no round {number}");
        int[] heroes = [Pupil, 10123001, 10114002], enemies = [30111001, 30111001];
        bool? Outcome(double strength, int rounds) => Play(Start(heroes, enemies, 1, strength), rounds, 2).Won;
        var strength = Enumerable.Range(4, 60).Select(tenths => tenths / 10.0).First(strength => Outcome(strength, 2) is null && Outcome(strength, 3) == true);
        return Rounds(heroes, enemies, 1, strength, number, 2);
    }

    private object Rounds(int[] heroes, int[] enemies, double ours, double theirs, int number, int skillRound)
    {
        var battle = Play(Start(heroes, enemies, ours, theirs), number - 1, skillRound);
        var round = battle.StartRound();
        if (number != skillRound) return round;
        // The player is still to use the skill whose work this round shows.
        var told = battle.UseSkill(0, 0);
        foreach (var key in new[] { "before_vitality", "special_skills" }) told[key] = round[key]!.DeepClone();
        return told;
    }

    private static Battle Play(Battle battle, int rounds, int skillRound)
    {
        for (var i = 1; i <= rounds && battle.Won is null; i++)
        {
            battle.StartRound();
            if (i == skillRound) battle.UseSkill(0, 0);
            battle.EndRound();
        }
        return battle;
    }

    private Battle Start(int[] heroes, int[] enemies, double ours, double theirs) => new(new()
    {
        Seed = heroes[0],
        Vitality = Battle.Full,
        Start =
        [
            .. heroes.Select((id, slot) => Guide.Fighter(World, World.Heroes[id], slot, 20, ours)),
            .. enemies.Select((id, slot) => Guide.Fighter(World.Enemies[id], slot, slot == 0, 5, theirs)),
        ],
    });
}
