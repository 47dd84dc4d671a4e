using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a hero who is about to call can do.</summary>
public class GachaSkillListView : ViewBase
{
    public class Context : ViewContext { public long cardSeqId; }

    [Scene] PageManager pageManager;
    [Scene] GachaSkillColumn columnTemplate;
    [Scene] Button _backButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        _backButton.Clicked += () => Close(() => TutorialService.Instance?.OnCheckPoint());
        return Fetch(Commands.CardBox.GetCard(viewLoadEvent.GetContext<Context>().cardSeqId), reply =>
        {
            var skills = new Card(reply.dictionary).skillList ?? [];
            new PagedCells<GachaSkillColumn>(pageManager, columnTemplate, (column, i) => column.SetUp(skills[i])).Show(skills.Count);
        }, "データの取得に失敗しました。");
    }
}

/// <summary>One skill and when it works. Those for the battle also tell whom they reach.</summary>
public class GachaSkillColumn : Component
{
    const int HighestLevel = 5;

    [Scene] CardSlotIcon skillIcon;
    [Scene] Text skillName, skillLevel, skillDescription, skillConditionType, skillRange, skilType;

    static List<T> Rows<TQuery, T>() where TQuery : Query<T>, new() where T : Model => MasterService.Instance.Get<TQuery>().rows;

    public void SetUp(Skill skillInfo)
    {
        skillIcon.Setup(skillInfo);
        skillLevel.Value = $"Lv.{skillInfo.level}{(skillInfo.level >= HighestLevel ? StrHelper.ConvertStr("300391") : "")}";
        if (skillInfo.active is { } active)
        {
            (skillName.Value, skillDescription.Value) = (active.activeSkillName, active.activeSkillDescription ?? "");
            skillConditionType.Value = Rows<Queries.ActiveSkillCondition, ActiveSkillCondition>().Find(row => row.activeSkillConditionType == active.activeSkillConditionType)?.activeSkillConditionName;
            skillRange.Value = Rows<Queries.ActiveSkillsRange, ActiveSkillsRange>().Find(row => row.activeSkillRangeType == active.rangeType)?.activeSkillRangeName;
            var distance = Rows<Queries.ActiveSkillDistance, ActiveSkillDistance>().Find(row => row.activeSkillDistanceType == active.distanceType)?.activeSkillDistanceName;
            var attack = Rows<Queries.ActiveSkillAttackType, ActiveSkillAttackType>().Find(row => row.activeSkillAttackType == active.attackType)?.activeSkillAttackName;
            skilType.Value = $"{StrHelper.ConvertStr(active.skillType == 1 ? "300837" : "300838")} {distance} {attack}";
        }
        else
        {
            (skillName.Value, skillDescription.Value) = (skillInfo.passive?.passiveSkillName, skillInfo.passive?.passiveSkillDescription ?? "");
            skillConditionType.Value = Rows<Queries.PassiveSkillConditionsType, PassiveSkillConditionsType>()
                .Find(row => row.passiveSkillConditionsType == skillInfo.passive?.passiveSkillConditionType)?.passiveSkillConditionsName ?? "";
            skillRange.Value = skilType.Value = "";
        }
    }
}
