using System.Text.Json.Nodes;
using static Server.Script;

namespace Server;

/// <summary>What must be kept of a battle to go on with it later: its start and what the player did since.</summary>
sealed class BattleRecord
{
    public List<Fighter> Start { get; set; } = [];
    public int Seed { get; set; }
    public int Vitality { get; set; }
    public List<int[]> Steps { get; set; } = [];
    /// <summary>Beaten enemies leave no boxes.</summary>
    public bool IsBare { get; set; }
}

/// <summary>
/// One battle. Nothing in it is left to chance: the same record always gives the same battle, so a request that comes twice, or after
/// a restart, gets the same answer.
/// </summary>
sealed partial class Battle
{
    enum Step { Start, End, Skill, Retry, Recover }

    public const int SkillCost = 50, Full = 100;

    /// <summary>Only a fight that would never end meets it.</summary>
    public const int LastRound = 40;

    static readonly string[] Ring = ["fire", "wind", "earth", "thunder", "water"];

    sealed record Moment(List<Fighter> Units, int Vitality, List<int> Waiting);

    readonly BattleRecord record;
    readonly HashSet<int> spent = [], fallen = [];
    // A special skill in the middle of a round goes back to the moment before that turn.
    readonly List<Moment> moments = [];
    Moment? end;
    JsonObject? round;
    int firstRound;
    /// <summary>The first turn of this round that can still be another one: what a special skill has done stays.</summary>
    int open;

    public Battle(BattleRecord record)
    {
        this.record = record;
        // The client counts the player's heroes from the start of the list.
        Units = [.. record.Start.OrderBy(unit => unit.IsLeft).ThenBy(unit => unit.Slot).Select(unit => unit.Copy())];
        for (var i = 0; i < Units.Count; i++) Units[i].Index = i;
        Vitality = record.Vitality;
        foreach (var step in record.Steps) Do(step);
    }

    public List<Fighter> Units { get; private set; }
    public int Vitality { get; private set; }
    public int Round { get; private set; }
    public int SkillsUsed { get; private set; }
    /// <summary>Heroes who have been down, also those who got up again. What a special skill has prevented doesn't count.</summary>
    public int Fallen => fallen.Count;
    public bool LeaderFell => Units.Any(unit => !unit.IsLeft && unit.Leader && fallen.Contains(unit.Slot));
    /// <summary>None while the battle goes on.</summary>
    public bool? Won { get; private set; }

    public JsonArray UnitsJson => [.. Units.Select(unit => unit.Json())];
    public JsonObject SkillFlags
    {
        get
        {
            var flags = new JsonObject();
            foreach (var unit in Units.Where(unit => !unit.IsLeft)) flags["_" + unit.Slot] = spent.Contains(unit.Slot) || unit.Special == 0 ? 0 : 1;
            return flags;
        }
    }

    public JsonObject StartRound()
    {
        if (Won is not null) throw new Overtaken("the battle is over");
        if (round is null) Take([(int)Step.Start]);
        return (JsonObject)round!.DeepClone();
    }

    public bool? EndRound()
    {
        if (round is not null) Take([(int)Step.End]);
        return Won;
    }

    /// <summary>The hero at the slot uses its special skill as turn <paramref name="index"/> of this round; the answer holds the rest of the round.</summary>
    public JsonObject UseSkill(int slot, int index)
    {
        index = Math.Max(index, open);
        if (round is null || index > moments.Count || spent.Contains(slot)) throw new Overtaken("the skill cannot be used now");
        var now = At(index);
        // What has felled the last enemy may still be to be seen.
        var canUse = now.Units.Any(unit => unit.IsLeft && unit.Up) && now.Units.Any(unit => !unit.IsLeft && unit.Slot == slot && unit.Up && unit.Special != 0);
        if (now.Vitality < SkillCost || !canUse) throw new Overtaken("the hero cannot use it now");
        Take([(int)Step.Skill, slot, index]);
        return (JsonObject)round!.DeepClone();
    }

    public void Retry()
    {
        if (Won != false) throw new Overtaken("the battle is not lost");
        Take([(int)Step.Retry]);
    }

    /// <summary>Whether the gauge or a skill can be refilled before that turn. The client offers it also when heroes are only down.</summary>
    public bool CanRecover(int index) => spent.Count > 0 || (round is null ? Vitality : At(Math.Max(index, open)).Vitality) < Full;

    public void Recover() => Take([(int)Step.Recover]);

    Moment At(int index) => index < moments.Count ? moments[index] : end!;

    void Take(int[] step)
    {
        Do(step);
        record.Steps.Add(step);
    }

    void Do(int[] step)
    {
        switch ((Step)step[0])
        {
            case Step.Start:
                Round++;
                moments.Clear();
                open = 0;
                var order = Units.Where(unit => unit.Up).OrderByDescending(unit => unit.Speed).ThenBy(unit => unit.Index).Select(unit => unit.Index).ToList();
                Write(order, 0, []);
                break;
            case Step.End:
                round = null;
                fallen.UnionWith(moments.Append(end!).SelectMany(moment => moment.Units).Where(unit => !unit.IsLeft && !unit.Up).Select(unit => unit.Slot));
                Won = !Units.Any(unit => unit.IsLeft && unit.Up) ? true : !Units.Any(unit => !unit.IsLeft && unit.Up) || Round - firstRound >= LastRound ? false : null;
                break;
            case Step.Skill:
                UseSkillNow(step[1], step[2]);
                break;
            case Step.Retry:
                foreach (var unit in Units.Where(unit => !unit.IsLeft && unit.Soul > 0)) (unit.Life, unit.Poison) = (unit.MaxLife, 0);
                (Won, firstRound) = (null, Round);
                break;
            case Step.Recover:
                Vitality = Full;
                spent.Clear();
                // The round may be under way, and the skill is used at one of its moments.
                for (var i = 0; i < moments.Count; i++) moments[i] = moments[i] with { Vitality = Full };
                end = end is null ? null : end with { Vitality = Full };
                // Also for who comes back to this round.
                if (round is not null) (round["before_vitality"], round["special_skills"]) = (Full, SkillFlags);
                break;
        }
    }

    void UseSkillNow(int slot, int index)
    {
        var now = At(index);
        Units = [.. now.Units.Select(unit => unit.Copy())];
        Vitality = now.Vitality - SkillCost;
        moments.RemoveRange(index, moments.Count - index);
        var hero = Units.First(unit => !unit.IsLeft && unit.Slot == slot);
        spent.Add(slot);
        SkillsUsed++;
        open = index + 1;
        Remember(now.Waiting);
        var (units, vitality) = (UnitsJson, Vitality);
        Write([.. now.Waiting], index + 1, [Special(hero, index)], units, vitality);
    }

    void Remember(IEnumerable<int> waiting) => moments.Add(new([.. Units.Select(unit => unit.Copy())], Vitality, [.. waiting]));

    /// <summary>Lets the waiting units act and writes down the round.</summary>
    void Write(List<int> waiting, int index, JsonArray turns, JsonArray? units = null, int? vitality = null)
    {
        units ??= UnitsJson;
        vitality ??= Vitality;
        while (true)
        {
            waiting.RemoveAll(unit => !Units[unit].Up);
            if (waiting.Count == 0 || Units.All(unit => !unit.IsLeft || !unit.Up) || Units.All(unit => unit.IsLeft || !unit.Up)) break;
            Remember(waiting);
            var actor = Units[waiting[0]];
            waiting.RemoveAt(0);
            turns.Add(actor.Poison > 0 && Dice(actor, actor, 9) < 50 ? Suffer(actor, index) : Act(actor, index));
            index++;
        }
        foreach (var unit in Units) (unit.Poison, unit.Strength) = (Math.Max(0, unit.Poison - 1), Math.Max(0, unit.Strength - 1));
        end = new([.. Units.Select(unit => unit.Copy())], Vitality, []);
        round = new()
        {
            ["round"] = Round, ["before_vitality"] = vitality, ["special_skills"] = SkillFlags, ["units"] = units,
            ["turns"] = Node("turns", ("children", turns)),
        };
    }

    /// <summary>0 to 99, always the same for the same act.</summary>
    int Dice(Fighter who, Fighter whom, int use) => Luck.Of(100, record.Seed, Round, who.Index, whom.Index, use);

    /// <summary>The box that a beaten enemy leaves, for a luck of 0 to 99: the better, the rarer; 0 is none.</summary>
    public static int Box(int luck) => luck switch { < 30 => 1, < 48 => 2, < 57 => 3, < 60 => 4, _ => 0 };

    /// <summary>What the elements of both make of a blow.</summary>
    public static double Advantage(string attacker, string defender)
    {
        if ((attacker, defender) is ("holy", "dark") or ("dark", "holy")) return 1.5;
        int from = Array.IndexOf(Ring, attacker), to = Array.IndexOf(Ring, defender);
        return from < 0 || to < 0 ? 1 : to == (from + 1) % Ring.Length ? 1.5 : from == (to + 1) % Ring.Length ? 0.7 : 1;
    }

    /// <summary>A blow from near is weak when it comes from behind others.</summary>
    double Reach(Fighter actor) => actor.Slot >= 3 && Friends(actor).Any(friend => friend.Slot < 3) ? 0.6 : 1;

    /// <summary>The element that is strong against another.</summary>
    public static string Stronger(string element) => element switch { "holy" => "dark", "dark" => "holy", _ => Ring[(Array.IndexOf(Ring, element) + Ring.Length - 1) % Ring.Length] };

    IEnumerable<Fighter> Friends(Fighter unit) => Units.Where(other => other.IsLeft == unit.IsLeft && other.Up);
    List<Fighter> Foes(Fighter unit) => [.. Units.Where(other => other.IsLeft != unit.IsLeft && other.Up)];
    Fighter Nearest(Fighter unit) => Foes(unit).OrderBy(foe => foe.Slot / 3).ThenBy(foe => Math.Abs(foe.X - unit.X)).ThenBy(foe => foe.Index).First();

    JsonObject Turn(Fighter actor, int index, IEnumerable<Fighter> targets, JsonObject command, bool skill = false, string? state = null,
        IEnumerable<Fighter>? lit = null)
    {
        var gain = actor.IsLeft ? 3 : 8;
        Vitality = Math.Min(Full, Vitality + gain);
        var all = lit?.ToList();
        return Node("turn", ("chara", actor.Index), ("index", index), ("targets", Indices(targets)), ("skill_id", skill ? actor.Skill : 0),
            ("bad_state", state), ("add_vitality", gain),
            ("before_command", all is null ? null : Darken(all)), ("command", command), ("after_command", all is null ? null : Darken(all)));
    }
}
