using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What one area offers. While a deck is away there, the others can be read but not begun.</summary>
public class ExpeditionMainWindow : Component
{
    [Scene] SceneObject buttonList;
    [Scene] ExpeditionButton buttonTemplate;

    List<ExpeditionButton> expeditionButtons = [];
    bool isExpedition;

    /// <summary>Which one was chosen, and whether a deck is away in its area.</summary>
    public event Action<ExpeditionModel, bool> onClickEvent;

    /// <summary>-1 for none.</summary>
    public int SelectIndex { get; private set; } = -1;

    public void Setup(List<ExpeditionModel> expeditions, QuestExpedition.Status status)
    {
        SelectIndex = -1;
        isExpedition = status != null;
        expeditionButtons = Rows.Fill(buttonList, buttonTemplate, expeditions, (button, info) =>
        {
            button.Setup(info, status);
            button.onClickEvent += () => SelectButton(expeditionButtons.IndexOf(button));
        });
    }

    public void ResetSelectButton() => Mark(-1);

    public void SelectButton(int index)
    {
        if (index == SelectIndex || index < 0 || index >= expeditionButtons.Count) return;
        Mark(index);
        onClickEvent?.Invoke(expeditionButtons[index].info, isExpedition);
    }

    void Mark(int index)
    {
        SelectIndex = index;
        foreach (var (i, button) in expeditionButtons.Index()) button.ChangeClickButton(i == index);
    }
}

public class ExpeditionButton : Component
{
    [Scene] Button button;
    [Scene] Text titleText, difficultyText, timeText, stateText;
    [Scene] SceneObject selectObject;
    [Scene] BadgeAnimatorObject badgeAnimation;

    public ExpeditionModel info { get; private set; }
    public event Action onClickEvent;

    protected override void Created() => button.Clicked += () => onClickEvent?.Invoke();

    /// <summary>With the deck that is away in this area, if there is one.</summary>
    public void Setup(ExpeditionModel info, QuestExpedition.Status status)
    {
        this.info = info;
        titleText.Value = info.expeditionName;
        difficultyText.Value = $"{info.Difficulty}";
        timeText.Value = NumberText.Clock(info.needTime);
        bool isThis = status?.expeditionId == info.expeditionId;
        stateText.Value = isThis ? StrHelper.ConvertFormatStr(status.IsAway ? "301252" : "308700", status.DeckName) : "";
        titleText.Color = Color.White with { A = status == null || isThis ? 1 : 0.6f };
        badgeAnimation.Object.Active = info.badge is >= QuestExpedition.Constants.BadgeTypeNew and <= QuestExpedition.Constants.BadgeTypeGreat;
        if (!badgeAnimation.Object.Active) return;
        badgeAnimation.Setup(info.badge - 1);
        badgeAnimation.PlayAnimation();
    }

    public void ChangeClickButton(bool isClick) => selectObject.Active = isClick;
}
