using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A list of stages beside what there is to know about the chosen one.</summary>
public abstract class StageListWindow<TButton> : Component where TButton : StageButton
{
    [Scene] protected Text titleMainText;
    [Scene] TButton stageTemplate;
    [Scene] InformationWindow informationWindow;
    [Scene] ScrollQuestPager scrollPager;

    readonly List<TButton> stageButtons = [];
    int selectIndex = -1;

    public event Action<QuestStage, int> onClickEvent;
    public event Action onClickReturnEvent;
    /// <summary>The player wants to set out.</summary>
    public event Action<QuestStage> onClickFormationSelectEvent;

    protected override void Created() => informationWindow.onClickFormationSelectEvent += OnClickFormationSelectButton;

    /// <summary>When none is the selected one, the first is.</summary>
    protected void Fill(List<QuestStage> stages, Predicate<QuestStage> isSelected)
    {
        DestroyButton();
        foreach (var (i, stage) in stages.Index())
        {
            var button = scrollPager.New(stageTemplate);
            button.onClickEvent += OnClickStageButton;
            button.setup(stage, i);
            stageButtons.Add(button);
        }
        selectIndex = Math.Max(0, stages.FindIndex(isSelected));
        informationWindow.Object.Active = stages.Count > 0;
        if (stages.Count > 0)
        {
            informationWindow.setup(stages[selectIndex]);
            stageButtons[selectIndex].ChangeClickButton(true);
        }
        scrollPager.SetIndex(selectIndex);
    }

    public void DestroyButton()
    {
        scrollPager.AllChildDestroy();
        stageButtons.Clear();
    }

    public void OnClickStageButton(QuestStage stage, int index)
    {
        if (selectIndex >= 0) stageButtons[selectIndex].ChangeClickButton(false);
        selectIndex = index;
        stageButtons[index].ChangeClickButton(true);
        onClickEvent?.Invoke(stage, index);
        informationWindow.updateWindow(stage);
    }

    public void OnClickReturnButton() => onClickReturnEvent?.Invoke();
    public void OnClickFormationSelectButton(QuestStage stage) => onClickFormationSelectEvent?.Invoke(stage);
}

/// <summary>The stages of a chapter of the main quests.</summary>
public class StageWindow : StageListWindow<StageButton>
{
    [Scene] Text titleSubText;

    public void setup(QuestChapter chapter, List<QuestStage> stages, string stageId)
    {
        if (stages == null) return;
        if (chapter != null)
        {
            titleMainText.Value = StrHelper.ConvertFormatStr("301280", QuestView.GetKanjiNumber(int.Parse(chapter.partId)), QuestView.GetKanjiNumber(int.Parse(chapter.chapterId)));
            titleSubText.Value = chapter.chapterName;
        }
        Fill(stages, stage => $"{stage.stageId}" == stageId);
    }
}

public class WeekStageButton : StageButton;

/// <summary>The stages of a weekday part.</summary>
public class WeekStageWindow : StageListWindow<WeekStageButton>
{
    public void setup(QuestPart part, List<QuestStage> stageList, string questId)
    {
        if (stageList == null) return;
        if (part != null) titleMainText.Value = part.partName;
        Fill(stageList, stage => stage.questId == questId);
    }
}
