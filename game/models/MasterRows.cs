namespace Tarnesk.Models;

// The rows of the master tables. What the server leaves out of them ends the start of the game.

[Required]
public class ActiveSkillAttackType(JsonDictionary raw) : Model(raw)
{
    public int activeSkillAttackType;
    public string activeSkillAttackName;
}

[Required]
public class ActiveSkillCondition(JsonDictionary raw) : Model(raw)
{
    public int activeSkillConditionType;
    public string activeSkillConditionName;
}

[Required]
public class ActiveSkillDistance(JsonDictionary raw) : Model(raw)
{
    public int activeSkillDistanceType;
    public string activeSkillDistanceName;
}

[Required]
public class ActiveSkillsRange(JsonDictionary raw) : Model(raw)
{
    public int activeSkillRangeType;
    public string activeSkillRangeName;
}

[Required]
public class ActiveSkillType(JsonDictionary raw) : Model(raw)
{
    [Key("active_skill_type")] public int activeSkillType;
    public string activeSkillTypeName;
}

[Required]
public class PassiveSkillConditionsType(JsonDictionary raw) : Model(raw)
{
    public int passiveSkillConditionsType;
    public string passiveSkillConditionsName;
}

/// <summary>A skill that a unit can call when the battle's vitality reaches its points.</summary>
[Required]
public class SpecialSkill(JsonDictionary raw) : Model(raw)
{
    [Required] public int specialSkillId;
    [Required] public string specialSkillName, specialSkillRuby;
    [Required] public int specialSkillPoint, tribe;
    [Key("parent1_tribe"), Required] public int parent1Tribe;
    [Key("parent2_tribe"), Required] public int parent2Tribe;
    [Required] public string description;
    [Required] public int specialSkillType;
    [Required] public string periodType;
    [Required] public int periodCount, effectValue1, effectValue2, effectValue3;
}

/// <summary>One rank of one job.</summary>
[Required]
public class Job(JsonDictionary raw) : Model(raw)
{
    [Required] public long jobId, jobRank;
    [Required] public string jobName;
    public long priceItemImageId { get; set; }
    public string priceItemName { get; set; }
    public int priceItemQuantity { get; set; }

    /// <summary>The next rank, or null.</summary>
    public Job GetNextJob() => MasterService.Instance.Get<Queries.Jobs>().Get((int)jobId, (int)jobRank + 1);
}

/// <summary>Tables keyed by id may carry a "_" before each number.</summary>
public abstract class KeyedRow(JsonDictionary raw) : Model(raw)
{
    public static int GetInt(string text) => int.Parse(text.Replace("_", ""), NumberStyles.Integer, CultureInfo.InvariantCulture);
    protected static int GetInt(JsonDictionary raw, string key) => GetInt(raw[key].ToString());
}

/// <summary>How a card in a job makes one motion.</summary>
[Required]
public class JobAnimation(JsonDictionary raw) : KeyedRow(raw)
{
    public string animationName;
    public int frames, loop;
    public int cardId { get; set; } = GetInt(raw, "card_id");
    public int jobId { get; set; } = GetInt(raw, "job_id");
    public int jobRank { get; set; } = GetInt(raw, "job_rank");
    public int gender { get; set; } = GetInt(raw, "gender");
}

/// <summary>Where a piece of equipment is drawn in one frame of a motion.</summary>
[Required]
public class JobEquipmentLayer(JsonDictionary raw) : KeyedRow(raw)
{
    public string animationName, layer;
    public int cardId { get; set; } = GetInt(raw, "card_id");
    public int jobId { get; set; } = GetInt(raw, "job_id");
    public int jobRank { get; set; } = GetInt(raw, "job_rank");
    public int jobType { get; set; } = GetInt(raw, "job_type");
    public int gender { get; set; } = GetInt(raw, "gender");
    /// <summary>1 for units on the "right", 2 for the others, 0 for both.</summary>
    public int side { get; set; } = GetInt(raw, "side");
    public int frame { get; set; } = GetInt(raw, "frame");
    public int order { get; set; } = GetInt(raw, "order");
}

/// <summary>A weapon picture that stands in for another one.</summary>
public class JobEquipmentConvertible(JsonDictionary raw) : Model(raw)
{
    [Required] public string baseId;
    [Required] public string convertibleId;
    [Key("parts_id"), Absent("0")] public string convertiblePartsId;
}
