using System.Text.Json.Nodes;
using static Server.Script;

namespace Server;

// What the units do, and what that does to others.
sealed partial class Battle
{
    JsonObject Hit(Fighter actor, Fighter target, double power, string effect, int use, bool special = false, bool poison = false)
    {
        var dice = Dice(actor, target, use);
        if (!special && dice < 8) return Node("damage", ("chara", target.Index), ("value", 0), ("critical", false), ("effect_name", effect));
        var (critical, advantage) = (dice >= 88, Advantage(actor.Element, target.Element));
        var blow = actor.Attack * power * (actor.Strength > 0 ? 1.3 : 1);
        // No armour holds off more than three quarters.
        var force = Math.Max(blow / 4, blow - target.Defence * 0.5);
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
    static JsonObject? Jolt(JsonObject? hit) => (bool?)hit?["critical"] == true ? Aside(Timed("shake", 7, ("value", 3))) : null;

    JsonObject Wound(Fighter target, int value, string effect, int use, bool poison = false)
    {
        var stood = target.Up;
        target.Life = Math.Max(0, target.Life - value);
        var node = Node("damage", ("chara", target.Index), ("value", value), ("critical", false), ("effect_name", effect), ("blend_mode", "add"),
            ("sound_name", Blow));
        if (target.Up && poison && !target.IsPure)
        {
            target.Poison = 3;
            node["states"] = States.Names(3, "poison");
            node["state_details"] = States.Details(3, "poison");
        }
        if (!stood || target.Up) return node;
        (target.Poison, target.Strength) = (0, 0);
        if (target.Soul > 0)
        {
            target.Soul--;
            node["soul"] = 1;
        }
        node[target.Soul > 0 ? "stun" : "death"] = true;
        if (target.IsLeft && !record.IsBare && Box(Dice(target, target, use + 20)) is > 0 and var box) node["drop"] = target.Drop = box;
        return node;
    }

    static JsonObject Heal(Fighter target, int value, bool revive = false)
    {
        value = Math.Min(value, target.MaxLife - target.Life);
        target.Life += value;
        target.Poison = 0;
        return Node("recovery", ("chara", target.Index), ("value", value), ("revive", revive ? true : null), ("states", new JsonArray()),
            ("state_details", new JsonArray()),
            ("effect_name", "heal"), ("blend_mode", "add"), ("sound_name", "_30200001"));
    }

    static JsonObject Strengthen(Fighter target)
    {
        target.Strength = 3;
        return Node("buff", ("chara", target.Index), ("buffs", States.Names(3, "attack")), ("buff_details", States.Details(3, "attack")), ("sound_name", "_30300001"));
    }

    // ---- what the units do, by their style

    JsonObject Act(Fighter actor, int index)
    {
        var target = Nearest(actor);
        var foes = Foes(actor);
        // A step in front of the target.
        var (x, z) = (target.X, target.Z + (actor.IsLeft ? 1.5 : -1.5));
        switch (actor.Style)
        {
            // Their strength fades, or two of them would keep a battle going for ever.
            case "Heal" when Friends(actor).Where(friend => friend.Life * 4 < friend.MaxLife * 3).MinBy(friend => friend.Life) is { } weak:
                return Turn(actor, index, [weak], Chain(Together(Move(actor, "cast"), Effect(actor, "cast")), Heal(weak, weak.MaxLife * 4 / (9 + Round))), skill: true,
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
                var bite = Hit(actor, target, Reach(actor), "bite", 6);
                return Turn(actor, index, [target], Chain(Together(Forward(actor, 12, x, z), Timed("jump", 12, ("chara", actor.Index), ("height", 1))),
                    Together(Move(actor, "attack"), Chain(Wait(12), bite, Jolt(bite))), Back(actor)));

            default:
                var force = 0.6 * Reach(actor);
                var first = Hit(actor, target, force, "slash", 0);
                var second = target.Up ? Hit(actor, target, force, "cross_slash", 1) : null;
                var critical = (bool?)first["critical"] == true || (bool?)second?["critical"] == true;
                return Turn(actor, index, [target], Chain(Together(Forward(actor, 10, x, z), Timed("animation", 10, ("chara", actor.Index), ("animation_name", "run"))),
                    Voice(actor, "_10060002", critical), Together(Move(actor, "attack"), Chain(Wait(8), Sound(WeaponSound(actor)), Wait(4), first, Jolt(first), Wait(5), second, Jolt(second))),
                        Back(actor, "on")));
        }
    }

    JsonObject Suffer(Fighter actor, int index) => Turn(actor, index, [actor], Wound(actor, Math.Max(1, actor.MaxLife / 12), "poison", 8), state: "poison");

    static JsonObject Arrow(Fighter actor, Fighter target)
    {
        var arrow = Effect(actor, "shot", "normal");
        arrow["to"] = target.Index;
        return Aside(arrow);
    }
}
