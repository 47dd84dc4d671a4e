namespace Tarnesk.Models;

/// <summary>One skill of a card: active or passive, never both.</summary>
public class Skill(JsonDictionary raw) : OptionalModel(raw)
{
    public long skillSeqId, cardSeqId, inheritanceType, releaseStatus, equipStatus, level, releaseLevel, releaseTrustLevel;
    public long releaseJobType, releaseJobRank, releaseType;
    public Active active { get; set; }
    public Passive passive { get; set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        if (raw.GetValue("active_skill_id", 0) != 0) active = new(raw);
        else if (raw.GetValue("passive_skill_id", 0) != 0) passive = new(raw);
    }

    public class Active(JsonDictionary raw) : OptionalModel(raw)
    {
        public long activeSkillId;
        public string activeSkillName;
        public long rangeType, activeSkillConditionType, skillType, attackType, distanceType;
        public string activeSkillDescription;
        public long activeSkillIconId;
        [Key("attack_type")] public long allyType;
    }

    public class Passive(JsonDictionary raw) : Elements(raw)
    {
        public long passiveSkillId;
        public string passiveSkillName;
        public long passiveSkillConditionType;
        public string passiveSkillDescription;
        public long passiveSkillIconId;
    }
}

/// <summary>A card's parameters without equipment and runes.</summary>
public class Base(JsonDictionary raw) : OptionalModel(raw)
{
    public long attack, defense, mattack, mdefence, evasion, critical, maxHp, str, inte, vit, pie, agi, luk;
}
