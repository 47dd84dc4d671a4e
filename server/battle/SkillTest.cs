using System.Text.Json.Nodes;

namespace Server;

/// <summary>One special skill alone, to look at.</summary>
static class SkillTest
{
    const int Level = 20;
    const double Endurance = 8;

    /// <summary>A round in which the first hero does nothing but use the skill. The id may also be that of a hero who has it.</summary>
    public static JsonObject Round(World world, int id)
    {
        var hero = world.Heroes.Values.FirstOrDefault(hero => hero.Id == id || hero.Special == id) ?? throw new InvalidOperationException($"no hero has the special skill {id}");
        var others = world.Heroes.Values.Where(other => other != hero).Take(2);
        var battle = new Battle(new()
        {
            Seed = hero.Id, Vitality = Battle.Full,
            Start =
            [
                .. others.Prepend(hero).Select((one, slot) => Guide.Fighter(world, one, slot, Level, Endurance)),
                .. world.Enemies.Values.Take(3).Select((enemy, slot) => Guide.Fighter(enemy, slot, slot == 0, Level, Endurance)),
            ],
        });
        var round = battle.StartRound();
        var told = battle.UseSkill(battle.Units[0].Slot, 0);
        foreach (var key in new[] { "before_vitality", "special_skills" }) told[key] = round[key]!.DeepClone();
        return new() { ["battle_info"] = told, ["skill_id"] = hero.Special, ["gender"] = hero.Gender };
    }
}
