using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a skill is, in the words of the master tables. A word that they lack is "--".</summary>
public static class SkillWords
{
    const int HighestLevel = 5;

    public static string Name(Skill skill) => skill?.active?.activeSkillName ?? skill?.passive?.passiveSkillName;
    public static string Description(Skill skill) => skill?.active?.activeSkillDescription ?? skill?.passive?.passiveSkillDescription ?? "";
    public static string Level(Skill skill) => $"Lv.{skill.level}{(skill.level >= HighestLevel ? StrHelper.ConvertStr("300391") : "")}";

    public static string Picture(Skill skill) => skill switch
    {
        { active: { } active } => ImageHelper.GetActiveSkillIconPath((int)active.activeSkillIconId),
        { passive: { } passive } => ImageHelper.GetPassiveSkillIconPath((int)passive.passiveSkillIconId),
        _ => null,
    };

    public static string Condition(Skill skill) => (skill?.active == null
        ? Rows<Queries.PassiveSkillConditionsType, PassiveSkillConditionsType>().Find(row => row.passiveSkillConditionsType == skill?.passive?.passiveSkillConditionType)?.passiveSkillConditionsName
        : Rows<Queries.ActiveSkillCondition, ActiveSkillCondition>().Find(row => row.activeSkillConditionType == skill.active.activeSkillConditionType)?.activeSkillConditionName) ?? "--";

    /// <summary>A passive skill reaches only who knows it.</summary>
    public static string Range(Skill skill) => skill?.active == null ? StrHelper.ConvertStr("300398")
        : Rows<Queries.ActiveSkillsRange, ActiveSkillsRange>().Find(row => row.activeSkillRangeType == skill.active.rangeType)?.activeSkillRangeName ?? "--";

    /// <summary>From how far it works, and how.</summary>
    public static string Kind(Skill skill)
    {
        var distance = Rows<Queries.ActiveSkillDistance, ActiveSkillDistance>().Find(row => row.activeSkillDistanceType == skill?.active?.distanceType)?.activeSkillDistanceName;
        var attack = Rows<Queries.ActiveSkillAttackType, ActiveSkillAttackType>().Find(row => row.activeSkillAttackType == skill?.active?.attackType)?.activeSkillAttackName;
        return distance == null || attack == null ? "--" : $"{distance} {attack}";
    }

    /// <summary>What the hero still has to reach for it; empty for a skill that is known.</summary>
    public static string Release(Skill skill)
    {
        if (skill is not { releaseStatus: 0 }) return "";
        var trust = skill.releaseTrustLevel > 0 ? StrHelper.ConvertStr("300211") + skill.releaseTrustLevel : "";
        var way = skill switch { { releaseType: 2 } => "300393", { releaseJobType: 3 } => "300395", { releaseJobType: 2 } => "300394", _ => null };
        return $"Lv.{skill.releaseLevel}{trust}{(way == null ? "" : StrHelper.ConvertStr(way))}{StrHelper.ConvertStr("300212")}";
    }

    static List<T> Rows<TQuery, T>() where TQuery : Query<T>, new() where T : Model => MasterService.Instance.Get<TQuery>().rows;
}
