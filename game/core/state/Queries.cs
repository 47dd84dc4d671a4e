using Tarnesk.Models;

namespace Tarnesk.Queries;

public class Jobs : Query<Job>
{
    /// <summary>Null when there is none.</summary>
    public Job Get(int jobId, int jobRank) => rows.Find(job => job.jobId == jobId && job.jobRank == jobRank);
}

public class JobAnimations : Query<JobAnimation>;
public class JobEquipmentLayers : Query<JobEquipmentLayer>;
public class JobEquipmentConvertibles : Query<JobEquipmentConvertible>;
public class SpecialSkills : Query<SpecialSkill>;

// Names of the kinds of skills, by their numbers.
public class ActiveSkillsRange : Query<Models.ActiveSkillsRange>;
public class ActiveSkillCondition : Query<Models.ActiveSkillCondition>;
public class ActiveSkillAttackType : Query<Models.ActiveSkillAttackType>;
public class ActiveSkillType : Query<Models.ActiveSkillType>;
public class ActiveSkillDistance : Query<Models.ActiveSkillDistance>;
public class PassiveSkillConditionsType : Query<Models.PassiveSkillConditionsType>;
