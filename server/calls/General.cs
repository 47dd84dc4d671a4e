using System.Text.Json.Nodes;

namespace Server.Calls;

sealed class General : CallGroup
{
    public object AppInit() => new
    {
        jobs = World.Jobs.Select(job => new { jobId = job.Id, jobRank = job.Rank, jobName = job.Name }),
        jobAnimations = Nest(4, Motions.ToDictionary(motion => motion.Name, motion => (object)new { motion.Frames, motion.Loop })),
        jobEquipmentLayers = new { },
        specialSkills = World.SpecialSkills.Values.Select(skill => new
        {
            specialSkillId = skill.Id,
            specialSkillName = skill.Name,
            specialSkillRuby = skill.Ruby,
            specialSkillPoint = 50,
            skill.Tribe,
            parent1_tribe = 0,
            parent2_tribe = 0,
            skill.Description,
            specialSkillType = skill.Id / 100 % 10,
            periodType = "round",
            periodCount = 3,
            effect_value_1 = 0,
            effect_value_2 = 0,
            effect_value_3 = 0,
        }),
        activeSkillsRange = Names("range", "active_skill_range_type", "active_skill_range_name"),
        activeSkillCondition = Names("condition", "active_skill_condition_type", "active_skill_condition_name"),
        activeSkillAttackType = Names("attack", "active_skill_attack_type", "active_skill_attack_name"),
        activeSkillType = Names("type", "active_skill_type", "active_skill_type_name"),
        activeSkillDistanceType = Names("distance", "active_skill_distance_type", "active_skill_distance_name"),
        passiveSkillConditionsType = Names("passive", "passive_skill_conditions_type", "passive_skill_conditions_name"),
        userSettings = User.Settings(Me),
    };

    /// <summary>The motions of battle figures with their length in thirtieths of a second; one set serves all.</summary>
    static readonly (string Name, int Frames, int Loop)[] Motions =
    [
        ("idle", 30, 1), ("idle_action", 20, 0), ("damage", 10, 0), ("death", 24, 0), ("run", 16, 1), ("backjump_in", 10, 0), ("backjump_out", 24, 0),
        ("attack", 20, 0), ("cast", 24, 0), ("shoot", 18, 0),
    ];

    /// <summary>The rows stand below card, job, rank and gender; 0 means any.</summary>
    static object Nest(int levels, object rows) => levels == 0 ? rows : new Dictionary<string, object> { ["_0"] = Nest(levels - 1, rows) };

    IEnumerable<JsonObject> Names(string table, string type, string name) =>
        World.Names.Where(row => row.Table == table).Select(row => new JsonObject { [type] = row.Type, [name] = row.Name });
}
