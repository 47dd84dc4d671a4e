namespace Server;

/// <summary>When heroes learn a skill. All that the row asks for must be met.</summary>
sealed record Lesson
{
    /// <summary>0: heroes of every job.</summary>
    public int Job { get; init; }
    public int Skill { get; init; }
    public int Level { get; init; }
    public int Trust { get; init; }
    public string Side { get; init; } = "";
    /// <summary>1: the rarity must have been raised.</summary>
    public int Awake { get; init; }

    public bool IsMet(Hero hero, Owned owned) =>
        owned.Level >= Level && Cards.TrustLevel(owned) >= Trust && (Awake == 0 || owned.Shines) && (Side == "" || owned.Rank > 1 && Side == hero.Side);
}

/// <summary>What heroes know. Of the skills that they know one active and one passive are in use.</summary>
static class Skills
{
    public const int MostPractice = 4;

    /// <summary>What use and practice of the inborn active skill add to a blow, in percent.</summary>
    public static int Force(World world, Owned owned) => 100 + (Active(world, owned) == world.Heroes[owned.Id].Skill ? 4 * owned.Practice : 0);

    /// <summary>A skill and when it is learned; inborn and inherited ones have no lesson. The order makes the sequence ids.</summary>
    public static List<(Skill Skill, Lesson? Lesson)> All(World world, Owned owned)
    {
        var hero = world.Heroes[owned.Id];
        int[] inborn = owned.Inherited == 0 ? [hero.Skill, hero.Passive] : [hero.Skill, hero.Passive, owned.Inherited];
        return [.. inborn.Select(id => (world.Skills[id], (Lesson?)null)),
            .. world.Lessons.Where(lesson => (lesson.Job == 0 || lesson.Job == hero.Job) && (lesson.Side == "" || lesson.Side == hero.Side))
                .Select(lesson => (world.Skills[lesson.Skill], (Lesson?)lesson))];
    }

    /// <summary>Those that a step of the hero's growth opens.</summary>
    public static IEnumerable<object> Opened(World world, Owned before, Owned after)
    {
        var hero = world.Heroes[after.Id];
        foreach (var (i, (skill, lesson)) in All(world, after).Index())
            if (lesson is not null && !lesson.IsMet(hero, before) && lesson.IsMet(hero, after)) yield return Json(world, after, i, skill, lesson);
    }

    public static bool IsSet(World world, Owned owned, Skill skill) => skill.Id == (skill.IsPassive ? Passive(world, owned) : Active(world, owned));

    /// <summary>The ids of what is in use, 0 for none.</summary>
    public static int Active(World world, Owned owned) => owned.Active ?? world.Heroes[owned.Id].Skill;
    public static int Passive(World world, Owned owned) => owned.Passive ?? world.Heroes[owned.Id].Passive;

    public static object Json(World world, Owned owned, int index, Skill skill, Lesson? lesson)
    {
        var kind = skill.IsPassive ? "passive" : "active";
        var json = new Dictionary<string, object>
        {
            ["skill_seq_id"] = owned.Seq * 10 + index,
            ["card_seq_id"] = owned.Seq,
            ["inheritance_type"] = index == 2 && lesson is null ? 1 : 0,
            ["release_status"] = lesson?.IsMet(world.Heroes[owned.Id], owned) != false ? 1 : 0,
            ["release_level"] = Math.Max(1, lesson?.Level ?? 1),
            ["release_trust_level"] = lesson?.Trust ?? 0,
            ["release_type"] = lesson?.Awake == 1 ? 2 : 0,
            ["release_job_type"] = lesson?.Side is "law" or "chaos" ? Sides.Number(lesson.Side) : 0,
            ["equip_status"] = IsSet(world, owned, skill) ? 1 : 0,
            ["level"] = index == 0 ? 1 + owned.Practice : 1,
            [$"{kind}_skill_id"] = skill.Id,
            [$"{kind}_skill_name"] = skill.Name,
            [$"{kind}_skill_condition_type"] = skill.Condition,
            [$"{kind}_skill_description"] = skill.Description,
            [$"{kind}_skill_icon_id"] = skill.Icon,
        };
        if (skill.IsPassive) new Elements().Add(skill.Element, skill.Guards).AddTo(json);
        else (json["range_type"], json["skill_type"], json["attack_type"], json["distance_type"]) = (skill.Range, skill.Type, skill.Attack, skill.Distance);
        return json;
    }
}
