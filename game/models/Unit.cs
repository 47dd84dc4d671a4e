namespace Tarnesk.Models;

/// <summary>One participant of a battle: a card with its life, soul and states. The battle commands change it while they play.</summary>
public class Unit(JsonDictionary raw) : Card(raw)
{
    public List<string> animations;
    [NullCounts, Absent(1)] public long maxLife, nowLife, nowSoul;
    /// <summary>"right" is the player's side, "left" the enemies'.</summary>
    [NullCounts] public string side;
    [NullCounts] public bool civilian;
    [NullCounts] public long attribute;
    [Always] public List<string> buffs, debuffs;
    [Key("states"), Always] public List<string> badStates;
    public List<BattleSituationResist> badStateResisters, badStateInvalidations, debuffResisters, debuffInvalidations;
    [Always] public List<BattleSituationBuffDetail> buffDetails, debuffDetails;
    [Key("state_details"), Always] public List<BattleSituationBuffDetail> badStateDetails;
    [NullCounts] public string attackAttributeKey;
    [Key("level")] public long UnitLevel;

    public long skillId { get; set; }
    public Proportion proportion { get; set; }

    public Vector2 center => new(proportion.x, proportion.y);
    public Vector2 size => new(proportion.width, proportion.height);
    public bool isLeft => side == "left";
    public bool isStun => nowLife <= 0;
    public bool isDeath => isStun && nowSoul <= 0;

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        if (!raw.ContainsKey("max_soul")) maxSoul = 1;
        skillId = VAMBundleLoader.skillId > 0 ? VAMBundleLoader.skillId : raw.GetValue("skill_id", 0);
        proportion = new(raw.GetObject("proportion")?.dictionary);
    }

    /// <summary>Adds to the life, which stays between 0 and `maxLife`; who falls loses all states.</summary>
    public void CalcLife(long value)
    {
        nowLife += value;
        if (nowLife >= maxLife) nowLife = maxLife;
        else if (nowLife <= 0)
        {
            nowLife = 0;
            ClearEffects();
        }
        // The enemies' leader outlives a demo battle, whose end is told.
        if (nowLife == 0 && isLeft && leader && BattleEngine.Instance.Shared.IsDemo) nowLife = 1;
    }

    /// <summary>Adds to the soul, which has no upper limit in battle.</summary>
    public void CalcSoul(long value) => nowSoul = Math.Max(0, nowSoul + value);

    public void ClearEffects()
    {
        buffs.Clear();
        debuffs.Clear();
        badStates.Clear();
    }

    /// <summary>Makes ready for a retry.</summary>
    public void Reset()
    {
        nowLife = maxLife;
        ClearEffects();
    }

    /// <summary>The recovery that follows gives the life back.</summary>
    public void Revive() => ClearEffects();

    public void SetBuffs(List<string> list) => buffs = list;
    public void SetDebuffs(List<string> list) => debuffs = list;
    public void SetBadStates(List<string> list) => badStates = list;
    /// <summary>What it suffers from already begins anew, and is no second one.</summary>
    public void AddBadStates(List<string> list) => badStates = [.. badStates.Union(list)];
    public void SetBuffDetails(List<BattleSituationBuffDetail> list) => buffDetails = list;
    public void SetDebuffDetails(List<BattleSituationBuffDetail> list) => debuffDetails = list;
    public void SetBadStateDetails(List<BattleSituationBuffDetail> list) => badStateDetails = list;
    public void AddBadStateDetails(List<BattleSituationBuffDetail> list) => badStateDetails = [.. badStateDetails.Where(old => !list.Exists(detail => detail.type == old.type)), .. list];
}

/// <summary>One buff, debuff or bad state as the condition page shows it.</summary>
public class BattleSituationBuffDetail(JsonDictionary raw) : OptionalModel(raw)
{
    [Absent("mdefence")] public string type;
    [Absent("0")] public string value;
    [Absent("round")] public string periodType;
    [Absent("1")] public string periodCount;
    [Key("icon_description"), Absent("--")] public string description;
}

/// <summary>A resistance to all debuffs or all bad states.</summary>
public class BattleSituationResist(JsonDictionary raw) : OptionalModel(raw)
{
    [Absent("--")] public string iconDescription;
}

/// <summary>The box of a unit's figure: its centre and size.</summary>
[Required]
public class Proportion(JsonDictionary raw) : OptionalModel(raw)
{
    public long x = Constants.DefaultCenterX, y = Constants.DefaultCenterY, width = Constants.DefaultWidth, height = Constants.DefaultHeight;

    public static class Constants { public const long DefaultCenterX = 0, DefaultCenterY = 0, DefaultWidth = 360, DefaultHeight = 270; }
}
