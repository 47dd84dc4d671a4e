using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a hero who is about to call can do.</summary>
public class GachaSkillListView : ViewBase
{
    public class Context : ViewContext { [Needed] public long cardSeqId; }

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

/// <summary>One skill. Those for the battle also tell when they work, and whom they reach.</summary>
public class GachaSkillColumn : Component
{
    [Scene] CardSlotIcon skillIcon;
    [Scene] Text skillName, skillLevel, skillDescription, skillConditionType, skillRange, skilType;

    public void SetUp(Skill skillInfo)
    {
        skillIcon.Setup(skillInfo);
        skillName.Value = SkillWords.Name(skillInfo);
        skillLevel.Value = skillInfo.releaseStatus == 0 ? SkillWords.Release(skillInfo) : SkillWords.Level(skillInfo);
        skillDescription.Value = SkillWords.Description(skillInfo);
        (skillConditionType.Value, skillRange.Value, skilType.Value) = skillInfo.active == null ? ("", "", "")
            : (SkillWords.Condition(skillInfo), SkillWords.Range(skillInfo), $"{StrHelper.ConvertStr(skillInfo.active.skillType == 1 ? "300837" : "300838")} {SkillWords.Kind(skillInfo)}");
    }
}
