using Tarnesk.Models;
using static Tarnesk.SaveDataKeys;

namespace Tarnesk;

/// <summary>The weekday quests: parts, and the stages of one part.</summary>
public class WeekWindow : QuestTabWindow
{
    [Scene] WeekPartWindow partPrefub;
    [Scene] WeekStageWindow stagePrefub;

    WeekInfo weekInfo;
    string selectPartId, selectQuestId;

    public override int GetReturnClickCount() => windowType == StageLevel ? 1 : 0;

    public void Setup(WeekInfo weekInfo, QuestView.SelectMemory selectMemory)
    {
        this.weekInfo = weekInfo;
        if (weekInfo?.parts == null) return;
        Remember(selectMemory);
        CheckSelection();
        CreateWindow();
    }

    void Remember(QuestView.SelectMemory memory)
    {
        (selectPartId, selectQuestId, windowType) = (Saved(SelectKeyWeekPart), Saved(SelectKeyWeekStage), SavedNumber(SelectKeyWeekWindow));
        if (memory == null) return;
        Save(SelectKeyWeekWindow, memory.selectIdType);
        if (memory.selectIdType is not (PartLevel or StageLevel)) return;
        windowType = memory.selectIdType;
        selectPartId = Save(SelectKeyWeekPart, memory.partId);
        selectQuestId = Save(SelectKeyWeekStage, windowType == StageLevel ? memory.questId : null);
    }

    void CheckSelection()
    {
        if (windowType == PartLevel && selectPartId != null) return;
        if (windowType == StageLevel && selectQuestId != null)
        {
            if (weekInfo.getPart(selectPartId) is { isDisable: false } && FindStage(selectPartId) is { } stage)
            {
                ShowOnMap(stage);
                return;
            }
            (selectPartId, selectQuestId) = (null, null);
        }
        Save(SelectKeyWeekPart, null);
        Save(SelectKeyWeekStage, null);
        windowType = Save(SelectKeyWeekWindow, PartLevel);
    }

    QuestStage FindStage(string partId) => selectQuestId == null ? null : weekInfo.getStages(partId)?.Find(stage => stage.questId == selectQuestId);

    void CreateWindow()
    {
        if (windowType == StageLevel)
        {
            var stages = Show(stagePrefub);
            stages.setup(weekInfo.getPart(selectPartId), weekInfo.getStages(selectPartId), selectQuestId);
            stages.onClickEvent += OnClickStageButton;
            stages.onClickFormationSelectEvent += OnClickFormationSelectButton;
        }
        else
        {
            var parts = Show(partPrefub);
            parts.setup(weekInfo.parts, selectPartId);
            parts.onClickEvent += OnClickPartButton;
        }
    }

    public void OnClickPartButton(QuestPart part)
    {
        if (part == null) return;
        windowType = Save(SelectKeyWeekWindow, StageLevel);
        var stages = weekInfo.getStages(part.partId) ?? [];
        var stage = FindStage(part.partId) ?? stages.LastOrDefault();
        selectPartId = Save(SelectKeyWeekPart, part.partId);
        selectQuestId = Save(SelectKeyWeekStage, stage?.questId);
        if (stage != null) ShowOnMap(stage);
        CreateWindow();
        TellClick();
    }

    public void OnClickStageButton(QuestStage stage, int index)
    {
        selectQuestId = Save(SelectKeyWeekStage, stage.questId);
        ShowOnMap(stage);
    }

    public override bool OnClickReturnButton()
    {
        if (windowType != StageLevel) return false;
        windowType = Save(SelectKeyWeekWindow, PartLevel);
        LeaveMap();
        CreateWindow();
        return true;
    }
}
