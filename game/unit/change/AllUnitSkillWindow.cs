using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Which skills a hero uses: one active and one passive of all that are known.</summary>
public class AllUnitSkillWindow : AllUnitWindow
{
    [Scene] Button changeButton;
    [Scene] AllUnitSkillSetIcon activeSkill, passiveSkill, setIconPrefab;
    [Scene] AllUnitElementValues elementValues;
    [Scene] PageManager scrollPager;

    List<Skill> skills = [];
    PagedCells<AllUnitSkillSetIcon> rows;
    Skill selected;

    Skill Used(bool isActive) => skills.FindLast(skill => skill.equipStatus == 1 && skill.active != null == isActive);

    protected override void Created() => changeButton.Clicked += () => Send(Commands.Skill.SetSkill(card.cardSeqId, selected.skillSeqId), TipsWord.ChangeA);

    protected override IEnumerator Setup()
    {
        if (rows == null)
        {
            rows = new(scrollPager, setIconPrefab, (row, i) => row.Setup(skills[i], skills[i] == selected));
            foreach (var row in rows.Cells) row.Clicked += () => OnClickCard(row.skillInfo);
        }
        if (card.isShort) yield return Fetch(Commands.CardBox.GetCard(card.cardSeqId), body => card.Update(body.dictionary), "データの取得に失敗しました。");
        Show();
    }

    void Show()
    {
        // Inherited ones stand last.
        skills = [.. (card.skillList ?? []).OrderBy(skill => skill.inheritanceType == 1)];
        activeSkill.Setup(Used(true), false);
        passiveSkill.Setup(Used(false), false);
        Select(null);
        rows.Show(skills.Count);
    }

    // A tap on a skill in use takes it off.
    void OnClickCard(Skill skill)
    {
        if (skill.equipStatus == 1) Send(Commands.Skill.UnsetSkill(card.cardSeqId, skill.skillSeqId), StrHelper.ConvertFormatStr("309820", SkillWords.Name(skill)));
        else
        {
            Select(skill == selected ? null : skill);
            rows.Refresh();
        }
    }

    void Select(Skill skill)
    {
        selected = skill;
        changeButton.Rest(unless: skill is { releaseStatus: not 0 }, skill == null ? StrHelper.ConvertStr("309408") : SkillWords.Release(skill));
        elementValues.Setup(card);
        if (skill?.passive != null) elementValues.Preview(Used(false), skill);
    }

    void Send(RpcCommand command, string tip) => Run(Fetch(command, body =>
    {
        if (body.dictionary is { Count: > 0 } told) Take(new Card(told));
        Show();
        TipsHelper.Instance.OpenTip(tip);
    }, "技を変えられませんでした。"), nameof(Send));
}

/// <summary>A skill in a list, with what it takes to learn it. Its frame tells whether it is in use, locked or chosen.</summary>
public class AllUnitSkillSetIcon : Component
{
    [Scene] CardSlotIcon skillIcon;
    [Scene] Button button;
    [Scene] Text nameText, levelText, wordsText, releaseText;
    [Scene] SceneObject usedMark, inheritIcon, selectFrame;

    public Skill skillInfo { get; private set; }
    public event Action Clicked;

    protected override void Created()
    {
        button.Clicked += () => Clicked?.Invoke();
        skillIcon.Clicked += () => Clicked?.Invoke();
    }

    /// <summary>Null for none.</summary>
    public void Setup(Skill skill, bool isSelect)
    {
        skillInfo = skill;
        skillIcon.Setup(skill);
        nameText.Value = SkillWords.Name(skill) ?? "--";
        levelText.Value = skill is { releaseStatus: not 0 } ? SkillWords.Level(skill) : "";
        wordsText.Value = SkillWords.Description(skill);
        releaseText.Value = SkillWords.Release(skill);
        usedMark.Active = skill is { equipStatus: 1 };
        inheritIcon.Active = skill is { inheritanceType: not 0 };
        selectFrame.Active = isSelect;
    }
}
