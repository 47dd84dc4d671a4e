using System.Text.Json.Nodes;
using static Server.Script;

namespace Server;

// What one looks forward to, or fears: a build-up, the strike, and what it leaves behind. The movies are those of Vam/specials.
sealed partial class Battle
{
    /// <summary>The second digit of a special skill's id: 2 heals and revives, 3 strengthens, others strike all.</summary>
    JsonObject Special(Fighter actor, int index)
    {
        var heroes = Units.Where(unit => !unit.IsLeft).ToList();
        var foes = Foes(actor);
        var gather = Together(Sound("_30300001"), Move(actor, "cast"), Below(actor, "seal_" + actor.Element), Effect(actor, "gather_" + actor.Element, "normal"));
        switch (actor.Special / 100 % 10)
        {
            case 2: return Turn(actor, index, [actor], Chain(gather, Together(heroes.Where(hero => hero.Up || hero.Soul > 0).Select(hero => Heal(hero, hero.MaxLife / 2, !hero.Up)))));
            case 3: return Turn(actor, index, [actor], Chain(gather, Together(heroes.Where(hero => hero.Up).Select(hero => Together(Effect(hero, "aura"), Strengthen(hero))))));
        }
        // Each calling comes down on them in its own way. The blows follow one another from near to far.
        var blows = Together(Timed("shake", 16, ("value", 6)), Chain(Timed("lighten", 3, ("value", 0.5)), Timed("lighten", 9, ("value", 0.0))),
            Together(foes.Select((foe, i) => Chain(i > 0 ? Wait(4 * i) : null, Hit(actor, foe, 1.2, "flinch", 10, special: true)))));
        var strike = actor.Style switch
        {
            "Slash" => Chain(Together(Forward(actor, 7, 3, 8), Timed("animation", 7, ("chara", actor.Index), ("animation_name", "run"))),
                Together(Move(actor, "attack"), Chain(Wait(9), Sound(WeaponSound(actor)), Everywhere(actor, "rush"), Wait(3), blows)), Back(actor, "on")),
            "Shot" => Chain(Together(Move(actor, "shoot"), Chain(Wait(13), Sound("_30110001"), Everywhere(actor, "rain"), Wait(8), blows)), Rest(actor)),
            "Guard" => Chain(Together(Forward(actor, 16, 3, 8), Timed("jump", 16, ("chara", actor.Index), ("height", 4.5)), Chain(Wait(6), Move(actor, "attack"))),
                Sound("_30400001"), Everywhere(actor, "slam"), blows, Back(actor, "on")),
            _ => Chain(Together(Move(actor, "cast"), Chain(Wait(6), Everywhere(actor, "heaven"), Wait(10), blows)), Rest(actor)),
        };
        // The light comes back while the ground still burns, and nobody waits for that to end.
        List<Fighter> lit = [.. foes, actor];
        return Turn(actor, index, foes, Chain(Darken(lit), gather, strike, Aside(OnField(actor, "after_" + actor.Element, "field")), Darken(lit)));
    }

    static JsonObject Rest(Fighter actor) => Timed("animation", 2, ("chara", actor.Index), ("animation_name", "idle_action"));

    /// <summary>Over the whole other side.</summary>
    static JsonObject Everywhere(Fighter actor, string strike) => Aside(OnField(actor, $"{strike}_{actor.Element}", "unit"));

    static JsonObject OnField(Fighter actor, string effect, string layer) =>
        Node("effect", ("chara", actor.Index), ("effect_type", layer), ("effect_name", effect), ("to", Point(3, actor.IsLeft ? 3 : 11)));

    /// <summary>What will hurt many is seen coming.</summary>
    static JsonObject Menace(Fighter actor) => Together(Sound("_30300002"), Below(actor, "dread"), Effect(actor, "menace", "normal"), Move(actor, "cast"));

    /// <summary>On the ground under somebody, behind all who stand there.</summary>
    static JsonObject Below(Fighter who, string effect) => Aside(Node("effect", ("chara", who.Index), ("effect_type", "field"), ("effect_name", effect)));
}
