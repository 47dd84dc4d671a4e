using Tarnesk.Models;
using static Tarnesk.SaveDataKeys;
using static Tarnesk.Tutorial.ModalTutorial.Constants;

namespace Tarnesk;

/// <summary>The main quests: parts, the chapters of one part, the stages of one chapter.</summary>
public class MainWindow : QuestTabWindow
{
    [Scene] PartWindow partTemplate;
    [Scene] ChapterWindow chapterTemplate;
    [Scene] StageWindow stageTemplate;

    QuestInfo questInfo;
    string selectPartId, selectChapterId, selectStageId;
    bool isTutorial;

    public void Setup(QuestInfo questInfo, QuestView.SelectMemory selectMemory)
    {
        this.questInfo = questInfo;
        if (questInfo?.parts == null) return;
        isTutorial = TutorialService.Instance.already;
        if (!isTutorial && UserService.Instance.status.tutorialIds.Exists(open => open.tutorialId == IdTutorialQuest))
        {
            isTutorial = CacheDataService.Instance.tutorialStep2NeedHomeGet = true;
            TutorialService.Instance.TutorialStart(IdTutorialQuest);
        }
        if (!isTutorial)
        {
            Remember(selectMemory);
            CheckSelection();
        }
        CreateWindow();
    }

    void Remember(QuestView.SelectMemory memory)
    {
        windowType = SavedNumber(SelectKeyQuestWindow);
        if (memory != null && Keep(memory)) windowType = memory.selectIdType;
        (selectPartId, selectChapterId, selectStageId) = (Saved(SelectKeyQuestPart), Saved(SelectKeyQuestChapter), Saved(SelectKeyQuestStage));
    }

    /// <summary>The map opens there the next time, unless somebody asks for another place.</summary>
    public static bool Keep(QuestView.SelectMemory memory)
    {
        int level = Save(SelectKeyQuestWindow, memory.selectIdType);
        if (level is < PartLevel or > StageLevel) return false;
        Save(SelectKeyQuestPart, memory.partId);
        Save(SelectKeyQuestChapter, level >= ChapterLevel ? memory.chapterId : null);
        Save(SelectKeyQuestStage, level == StageLevel ? memory.stageId : null);
        return true;
    }

    // What was remembered may not be there any more.
    void CheckSelection()
    {
        if (windowType == StageLevel && FindStage(selectStageId) is { } stage)
        {
            ShowOnMap(stage);
            return;
        }
        bool isThere = windowType == ChapterLevel && questInfo.getChapters(selectPartId) != null && selectChapterId != null || windowType == PartLevel && selectPartId != null;
        if (isThere) return;
        RemoveMemory();
        windowType = PartLevel;
    }

    QuestStage FindStage(string stageId) => stageId == null ? null : questInfo.getStages(selectPartId, selectChapterId)?.Find(stage => $"{stage.stageId}" == stageId);

    static void RemoveMemory()
    {
        foreach (var key in new[] { SelectKeyQuestPart, SelectKeyQuestChapter, SelectKeyQuestStage }) Save(key, null);
        Save(SelectKeyQuestWindow, PartLevel);
    }

    void CreateWindow()
    {
        switch (windowType)
        {
            case PartLevel:
                var parts = Show(partTemplate);
                parts.setup(questInfo.parts, selectPartId);
                parts.onClickEvent += OnClickSectionButton;
                break;
            case ChapterLevel:
                var chapters = Show(chapterTemplate);
                chapters.setup(questInfo.getPart(selectPartId), questInfo.getChapters(selectPartId), selectChapterId);
                chapters.onClickEvent += OnClickChapterButton;
                break;
            case StageLevel:
                var stages = Show(stageTemplate);
                stages.setup(questInfo.getChapter(selectPartId, selectChapterId), questInfo.getStages(selectPartId, selectChapterId), selectStageId);
                stages.onClickEvent += OnClickStageButton;
                stages.onClickFormationSelectEvent += OnClickFormationSelectButton;
                break;
        }
    }

    public void OnClickSectionButton(QuestPart part)
    {
        if (part == null) return;
        if (part.partId != selectPartId)
        {
            (selectChapterId, selectStageId) = (null, null);
            RemoveMemory();
        }
        selectPartId = Save(SelectKeyQuestPart, part.partId);
        Enter(ChapterLevel);
    }

    public void OnClickChapterButton(QuestChapter chapter)
    {
        if (chapter == null) return;
        selectChapterId = Save(SelectKeyQuestChapter, chapter.chapterId);
        var stages = questInfo.getStages(selectPartId, selectChapterId) ?? [];
        // Who comes back goes on at the latest stage, who is new begins with the first.
        var stage = FindStage(selectStageId) ?? (isTutorial ? stages.FirstOrDefault() : stages.FindLast(stage => stage.opened) ?? stages.LastOrDefault());
        selectStageId = Save(SelectKeyQuestStage, stage == null ? null : $"{stage.stageId}");
        if (stage != null) ShowOnMap(stage);
        Enter(StageLevel);
    }

    public void OnClickStageButton(QuestStage stage, int index)
    {
        selectStageId = Save(SelectKeyQuestStage, $"{stage.stageId}");
        ShowOnMap(stage);
        TutorialService.Instance.OnCheckPoint();
    }

    public override bool OnClickReturnButton()
    {
        if (windowType == PartLevel) return false;
        bool leavesStages = windowType == StageLevel;
        Save(SelectKeyQuestWindow, --windowType);
        if (leavesStages) LeaveMap();
        CreateWindow();
        return true;
    }

    void Enter(int level)
    {
        windowType = Save(SelectKeyQuestWindow, level);
        CreateWindow();
        TellClick();
        TutorialService.Instance.OnCheckPoint();
    }
}
