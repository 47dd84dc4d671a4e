using System.Text.Json.Nodes;
using static Server.Script;

namespace Server;

/// <summary>What must be kept of a battle to go on with it later: its start and what the player did since.</summary>
internal sealed class BattleRecord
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
internal sealed partial class Battle
{
    private enum Step { Start, End, Skill, Retry, Recover }

    public const int SkillCost = 50, Full = 100, LastRound = 20;

    private static readonly string[] Ring = ["fire", "wind", "earth", "thunder", "water"];

    private sealed record Moment(List<Fighter> Units, int Vitality, List<int> Waiting);

    private readonly BattleRecord record;
    private readonly HashSet<int> spent = [];
    // A special skill in the middle of a round goes back to the moment before that turn.
    private readonly List<Moment> moments = [];
    private Moment? end;
    private JsonObject? round;
    private int firstRound;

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
    public int Fallen { get; private set; }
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
        if (Won is not null) throw new Refusal("the battle is over");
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
        if (round is null || index < 0 || index > moments.Count || spent.Contains(slot)) throw new Refusal("the skill cannot be used now");
        var now = index < moments.Count ? moments[index] : end!;
        var canUse = now.Units.Any(unit => !unit.IsLeft && unit.Slot == slot && unit.Up && unit.Special != 0);
        if (now.Vitality < SkillCost || !canUse) throw new Refusal("the hero cannot use it now");
        Take([(int)Step.Skill, slot, index]);
        return (JsonObject)round!.DeepClone();
    }

    public void Retry()
    {
        if (Won != false) throw new Refusal("the battle is not lost");
        Take([(int)Step.Retry]);
    }

    public void Recover() => Take([(int)Step.Recover]);

    private void Take(int[] step)
    {
        Do(step);
        record.Steps.Add(step);
    }

    private void Do(int[] step)
    {
        switch ((Step)step[0])
        {
            case Step.Start:
                Round++;
                moments.Clear();
                var order = Units.Where(unit => unit.Up).OrderByDescending(unit => unit.Speed).ThenBy(unit => unit.Index).Select(unit => unit.Index).ToList();
                Write(order, 0, []);
                break;
            case Step.End:
                round = null;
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
                break;
        }
    }

    private void UseSkillNow(int slot, int index)
    {
        var now = index < moments.Count ? moments[index] : end!;
        Units = [.. now.Units.Select(unit => unit.Copy())];
        Vitality = now.Vitality - SkillCost;
        moments.RemoveRange(index, moments.Count - index);
        var hero = Units.First(unit => !unit.IsLeft && unit.Slot == slot);
        spent.Add(slot);
        SkillsUsed++;
        Remember(now.Waiting);
        var (units, vitality) = (UnitsJson, Vitality);
        Write([.. now.Waiting], index + 1, [Special(hero, index)], units, vitality);
    }

    private void Remember(IEnumerable<int> waiting) => moments.Add(new([.. Units.Select(unit => unit.Copy())], Vitality, [.. waiting]));

    /// <summary>Lets the waiting units act and writes down the round.</summary>
    private void Write(List<int> waiting, int index, JsonArray turns, JsonArray? units = null, int? vitality = null)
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
        Fallen = Math.Max(Fallen, Units.Count(unit => !unit.IsLeft && !unit.Up));
        round = new()
        {
            ["round"] = Round, ["before_vitality"] = vitality, ["special_skills"] = SkillFlags, ["units"] = units,
            ["turns"] = Node("turns", ("children", turns)),
        };
    }

    /// <summary>0 to 99, always the same for the same act.</summary>
    private int Dice(Fighter who, Fighter whom, int use)
    {
        var hash = 2166136261u;
        foreach (var value in (int[])[record.Seed, Round, who.Index, whom.Index, use])
        {
            hash = unchecked((hash ^ (uint)value) * 16777619);
            hash ^= hash >> 13;
        }
        return (int)(hash % 100);
    }

    private static double Advantage(string attacker, string defender)
    {
        if ((attacker, defender) is ("holy", "dark") or ("dark", "holy")) return 1.5;
        int from = Array.IndexOf(Ring, attacker), to = Array.IndexOf(Ring, defender);
        return from < 0 || to < 0 ? 1 : to == (from + 1) % Ring.Length ? 1.5 : from == (to + 1) % Ring.Length ? 0.7 : 1;
    }

    private IEnumerable<Fighter> Friends(Fighter unit) => Units.Where(other => other.IsLeft == unit.IsLeft && other.Up);
    private List<Fighter> Foes(Fighter unit) => [.. Units.Where(other => other.IsLeft != unit.IsLeft && other.Up)];
    private Fighter Nearest(Fighter unit) => Foes(unit).OrderBy(foe => foe.Slot / 3).ThenBy(foe => Math.Abs(foe.X - unit.X)).ThenBy(foe => foe.Index).First();

    private JsonObject Turn(Fighter actor, int index, IEnumerable<Fighter> targets, JsonObject command, bool skill = false, string? state = null,
        IEnumerable<Fighter>? lit = null)
    {
        var gain = actor.IsLeft ? 3 : 8;
        Vitality = Math.Min(Full, Vitality + gain);
        var all = lit?.ToList();
        return Node("turn", ("chara", actor.Index), ("index", index), ("targets", Indices(targets)), ("skill_id", skill ? actor.Skill : 0),
            ("bad_state", state), ("add_vitality", gain),
            ("before_command", all is null ? null : Darken(all)), ("command", command), ("after_command", all is null ? null : Darken(all)));
    }

    // ---- blows and healing

    private JsonObject Hit(Fighter actor, Fighter target, double power, string effect, int use, bool special = false, bool poison = false)
    {
        var dice = Dice(actor, target, use);
        if (!special && dice < 8) return Node("damage", ("chara", target.Index), ("value", 0), ("critical", false), ("effect_name", effect));
        var (critical, advantage) = (dice >= 88, Advantage(actor.Element, target.Element));
        var force = Math.Max(1, actor.Attack * power * (actor.Strength > 0 ? 1.3 : 1) - target.Defence * 0.5);
        var value = force * advantage * actor.EdgeOver(target) * (critical ? 1.5 : 1) * (0.9 + dice % 21 / 100.0);
        var stood = target.Up;
        var node = Wound(target, Math.Max(1, (int)value), effect, use, poison && dice % 3 == 0);
        if (stood && !target.Up) actor.Felled++;
        node["critical"] = critical;
        node["attribute"] = actor.Element;
        node["attribute_bonus"] = advantage > 1 ? 2 : 1;
        node["sound_name"] = special || effect is "blast" or "weaken" ? ElementSound(actor) : critical ? HeavyBlow : Blow;
        if (special) node["is_special"] = true;
        return node;
    }

    /// <summary>The ground trembles under a critical blow.</summary>
    private static JsonObject? Jolt(JsonObject? hit) => (bool?)hit?["critical"] == true ? Aside(Timed("shake", 7, ("value", 3))) : null;

    private JsonObject Wound(Fighter target, int value, string effect, int use, bool poison = false)
    {
        var stood = target.Up;
        target.Life = Math.Max(0, target.Life - value);
        var node = Node("damage", ("chara", target.Index), ("value", value), ("critical", false), ("effect_name", effect), ("blend_mode", "add"),
            ("sound_name", Blow));
        if (target.Up && poison)
        {
            target.Poison = 3;
            node["states"] = States.Names(3, "poison");
            node["state_details"] = States.Details(3, "poison");
            node["debuffs"] = States.Names(1, "defence");
            node["debuff_details"] = States.Details(1, "defence");
        }
        if (!stood || target.Up) return node;
        (target.Poison, target.Strength) = (0, 0);
        if (target.Soul > 0)
        {
            target.Soul--;
            node["soul"] = 1;
        }
        node[target.Soul > 0 ? "stun" : "death"] = true;
        // The better a box, the rarer it is.
        if (target.IsLeft && !record.IsBare && Dice(target, target, use + 20) is < 60 and var luck) node["drop"] = target.Drop = luck switch { < 30 => 1, < 48 => 2, < 57 => 3, _ => 4 };
        return node;
    }

    private static JsonObject Heal(Fighter target, int value, bool revive = false)
    {
        target.Life = Math.Min(target.MaxLife, target.Life + value);
        target.Poison = 0;
        return Node("recovery", ("chara", target.Index), ("value", value), ("revive", revive ? true : null), ("states", new JsonArray()),
            ("state_details", new JsonArray()),
            ("effect_name", "heal"), ("blend_mode", "add"), ("sound_name", "_30200001"));
    }

    private static JsonObject Strengthen(Fighter target)
    {
        target.Strength = 3;
        return Node("buff", ("chara", target.Index), ("buffs", States.Names(3, "attack")), ("buff_details", States.Details(3, "attack")), ("sound_name", "_30300001"));
    }

    // ---- what the units do, by their style

    private JsonObject Act(Fighter actor, int index)
    {
        var target = Nearest(actor);
        var foes = Foes(actor);
        // A step in front of the target.
        var (x, z) = (target.X, target.Z + (actor.IsLeft ? 1.5 : -1.5));
        switch (actor.Style)
        {
            case "Heal" when Friends(actor).Where(friend => friend.Life * 4 < friend.MaxLife * 3).MinBy(friend => friend.Life) is { } weak:
                return Turn(actor, index, [weak], Chain(Together(Move(actor, "cast"), Effect(actor, "cast")), Heal(weak, weak.MaxLife * 2 / 5)), skill: true,
                    lit: new[] { actor, weak }.Distinct());

            case "Guard" when actor.Strength == 0:
                return Turn(actor, index, [actor], Chain(Voice(actor, "_10060003"), Together(Move(actor, "cast"), Effect(actor, "aura")), Strengthen(actor),
                    Timed("show", 6)), skill: true);

            case "Magic":
                return Turn(actor, index, foes, Chain(Voice(actor, "_10060004"), Together(Move(actor, "cast"), Effect(actor, "cast")),
                    Together(foes.Select((foe, i) => Chain(i > 0 ? Wait(4 * i) : null, Hit(actor, foe, 0.7, "blast", 2)))), Wait(12)), skill: true,
                        lit: foes.Append(actor));

            case "Shot":
                return Turn(actor, index, [target], Together(Move(actor, "shoot"),
                    Chain(Wait(14), Sound("_30110001"), Arrow(actor, target), Wait(5), Hit(actor, target, 1, "hit", 3))));

            case "Breath":
                var row = foes.Where(foe => foe.Slot / 3 == target.Slot / 3).ToList();
                JsonObject Step(double by) => Timed("move", 8, ("chara", actor.Index), ("to", Point(0, by)));
                return Turn(actor, index, row, Chain(Menace(actor), Step(0.8), Together(Move(actor, "attack"),
                    Chain(Wait(12), Together(row.Select(foe => Hit(actor, foe, 0.6, "weaken", 4, poison: true))))), Step(-0.8)), skill: true);

            case "Quake":
                return Turn(actor, index, foes, Chain(Menace(actor), Together(Timed("jump", 16, ("chara", actor.Index), ("height", 2.5)), Chain(Wait(5), Aside(Move(actor, "attack")))),
                    Sound("_30400001"), Aside(OnField(actor, "quake", "field")),
                    Together(Timed("shake", 14, ("value", 6)), Chain(Timed("lighten", 6, ("value", 0.6)), Timed("lighten", 12, ("value", 0.0))),
                        Together(foes.Select(foe => Hit(actor, foe, 0.8, "hit", 5)))), Node("set")), skill: true);

            case "Bite":
                var bite = Hit(actor, target, 1, "bite", 6);
                return Turn(actor, index, [target], Chain(Together(Forward(actor, 12, x, z), Timed("jump", 12, ("chara", actor.Index), ("height", 1))),
                    Together(Move(actor, "attack"), Chain(Wait(12), bite, Jolt(bite))), Back(actor)));

            default:
                var first = Hit(actor, target, 0.6, "slash", 0);
                var second = target.Up ? Hit(actor, target, 0.6, "cross_slash", 1) : null;
                var critical = (bool?)first["critical"] == true || (bool?)second?["critical"] == true;
                return Turn(actor, index, [target], Chain(Together(Forward(actor, 10, x, z), Timed("animation", 10, ("chara", actor.Index), ("animation_name", "run"))),
                    Voice(actor, "_10060002", critical), Together(Move(actor, "attack"), Chain(Wait(8), Sound(WeaponSound(actor)), Wait(4), first, Jolt(first), Wait(5), second, Jolt(second))),
                        Back(actor, "on")));
        }
    }

    private JsonObject Suffer(Fighter actor, int index) => Turn(actor, index, [actor], Wound(actor, Math.Max(1, actor.MaxLife / 12), "poison", 8), state: "poison");

    private static JsonObject Arrow(Fighter actor, Fighter target)
    {
        var arrow = Effect(actor, "shot", "normal");
        arrow["to"] = target.Index;
        return Aside(arrow);
    }
}
