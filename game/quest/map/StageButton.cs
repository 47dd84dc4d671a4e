using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One stage in a list: its name from top to bottom, and the rank that was reached.</summary>
public class StageButton : Component, IPointerEnter, IPointerExit, IPointerUp
{
    protected const int NoBadge = -1;

    [Scene] protected Button button;
    [Scene] protected VerticalText titleText;
    /// <summary>Marks a stage that is not open yet.</summary>
    [Scene] protected SceneObject? stateObject;
    [Scene] protected SceneObject selectObject, overObject;
    [Scene] protected BadgeAnimatorObject badgeAnimation;

    protected QuestStage info;
    protected int index, badgeType = NoBadge;
    protected bool isClickButton, isOverButton, isOpen;

    public event Action<QuestStage, int> onClickEvent;

    protected override void Created()
    {
        button.Clicked += OnClick;
        selectObject.Active = overObject.Active = false;
    }

    public virtual void setup(QuestStage info, int index)
    {
        Show(info, index, info.opened);
        button.UsableIf(isOpen, "ひとつ前のクエストの後に開きます");
    }

    protected void Show(QuestStage info, int index, bool isOpen)
    {
        (this.info, this.index, this.isOpen) = (info, index, isOpen);
        titleText.SetInputText(info.questName);
        stateObject?.Active = !isOpen;
        badgeType = !isOpen ? NoBadge : info.isNew ? BadgeAnimatorObject.Constants.TypeRankNew : info.rank switch
        {
            QuestMap.Constants.typeRankMatu => BadgeAnimatorObject.Constants.TypeRankMatu,
            QuestMap.Constants.typeRankTake => BadgeAnimatorObject.Constants.TypeRankTake,
            QuestMap.Constants.typeRankUme => BadgeAnimatorObject.Constants.TypeRankUme,
            _ => NoBadge,
        };
        SetBadge();
    }

    public void SetBadge() => badgeAnimation.Play(badgeType);

    public virtual void ChangeClickButton(bool isClick)
    {
        isClickButton = isOverButton = selectObject.Active = isClick;
        overObject.Active = false;
    }

    public virtual void OnClick()
    {
        if (!isClickButton) onClickEvent?.Invoke(info, index);
    }

    public virtual void PointerEnter(PointerEvent e)
    {
        if (isOpen && !isClickButton) overObject.Active = isOverButton = true;
    }

    public virtual void PointerExit(PointerEvent e)
    {
        if (isOpen && !isClickButton) overObject.Active = isOverButton = false;
    }

    public virtual void PointerUp(PointerEvent e) { if (ConfigService.Instance.General.IsSP()) PointerExit(e); }
}
