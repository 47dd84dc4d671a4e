using Tarnesk.Models;
using static Tarnesk.SaveDataKeys;

namespace Tarnesk;

/// <summary>The event quests: parts, chapters and stages. Some parts have to be opened, some are open only for a while.</summary>
public class FestivalWindow : QuestTabWindow
{
    const string NoChapter = "0";

    [Scene] FestivalPartWindow partPrefub;
    [Scene] FestivalChapterWindow chapterPrefub;
    [Scene] FestivalStageWindow stagePrefub;
    [Scene] EventPointsManager? eventPointsManager;

    FestivalInfo festivalInfo;
    string selectPartId, selectChapterId, selectQuestId;
    FestivalPartWindow partWindow;

    /// <summary>A part was opened.</summary>
    public event Action<FestivalInfo> UpdateRestTimeEvent = _ => { };

    protected override bool IsLevel(SceneObject child) => child != eventPointsManager?.Object;

    public void Setup(FestivalInfo festivalInfo, QuestView.SelectMemory selectMemory)
    {
        this.festivalInfo = festivalInfo;
        if (festivalInfo?.parts == null) return;
        Remember(selectMemory);
        CheckSelection();
        CreateWindow();
        eventPointsManager?.Setup(UserStatus.EventPoints.Constants.DispViewIdQuest, "");
    }

    void Remember(QuestView.SelectMemory memory)
    {
        (selectPartId, selectChapterId, selectQuestId) = (Saved(SelectKeyFestivalPart), Saved(SelectKeyFestivalChapter), Saved(SelectKeyFestivalStage));
        windowType = SavedNumber(SelectKeyFestivalWindow);
        if (memory == null) return;
        Save(SelectKeyFestivalWindow, memory.selectIdType);
        if (memory.selectIdType is < PartLevel or > StageLevel) return;
        windowType = memory.selectIdType;
        selectPartId = Save(SelectKeyFestivalPart, memory.partId);
        selectChapterId = Save(SelectKeyFestivalChapter, windowType >= ChapterLevel ? memory.chapterId : null);
        selectQuestId = Save(SelectKeyFestivalStage, windowType == StageLevel ? memory.questId : null);
    }

    void CheckSelection()
    {
        switch (windowType)
        {
            // An event's page names its part alone.
            case StageLevel when selectQuestId == null && festivalInfo.getPart(selectPartId) is { } part && MayEnter(part):
                selectChapterId = festivalInfo.getChapters(selectPartId)?.FirstOrDefault()?.chapterId ?? NoChapter;
                ChooseStage(Stages(selectPartId, selectChapterId), stage => $"{stage.partId}" == selectPartId);
                return;
            case PartLevel when selectPartId != null:
            case ChapterLevel when selectChapterId != null:
                return;
            case StageLevel when selectQuestId != null && festivalInfo.getPart(selectPartId) is { } part && MayEnter(part):
                selectChapterId ??= NoChapter;
                if (Stages(selectPartId, selectChapterId).Find(stage => stage.questId == selectQuestId) is not { } stage) break;
                ShowOnMap(stage);
                return;
        }
        RemoveMemory();
        windowType = PartLevel;
    }

    void RemoveMemory()
    {
        (selectPartId, selectQuestId) = (null, null);
        foreach (var key in new[] { SelectKeyFestivalPart, SelectKeyFestivalChapter, SelectKeyFestivalStage }) Save(key, null);
        Save(SelectKeyFestivalWindow, PartLevel);
    }

    static bool IsLocked(QuestPart part) => part.type == QuestStage.Constants.TypePartCardManualTime && !part.isRestTime;

    // The list doesn't lead into a part whose time is over, so nothing else does.
    static bool MayEnter(QuestPart part) => part.isRestTime || part.type is not (QuestStage.Constants.TypePartCardManualTime or QuestStage.Constants.TypePartCardUsePoint);

    List<QuestStage> Stages(string partId, string chapterId) => festivalInfo.getStages(partId, chapterId) ?? [];

    void CreateWindow()
    {
        partWindow = null;
        var part = festivalInfo.getPart(selectPartId);
        if (windowType == StageLevel && part != null && festivalInfo.getChapter(selectPartId, selectChapterId) is { } chapter)
        {
            var stages = Show(stagePrefub);
            stages.setup(part, chapter, Stages(selectPartId, selectChapterId), selectQuestId);
            stages.onClickEvent += OnClickStageButton;
            stages.onClickFormationSelectEvent += OnClickFormationSelectButton;
        }
        else if (windowType == ChapterLevel && part != null && festivalInfo.getChapters(selectPartId) is { } list)
        {
            var chapters = Show(chapterPrefub);
            chapters.setup(part, list, selectChapterId);
            chapters.onClickEvent += OnClickChapterButton;
        }
        else
        {
            windowType = PartLevel;
            partWindow = Show(partPrefub);
            partWindow.setup(festivalInfo.parts, selectPartId);
            partWindow.onClickEvent += OnClickPartButton;
        }
    }

    public void OnClickPartButton(QuestPart part)
    {
        if (part == null) return;
        if (part.partId != selectPartId)
        {
            selectChapterId = null;
            RemoveMemory();
        }
        if (IsLocked(part))
        {
            ViewService.Instance.AddModalView(new QuestOpenPopUp.Context { count = part.openLimitCount, description = part.openPopupDescription, OnOkEvent = () => Run(OpenPart(part)) });
            return;
        }
        // A part whose first chapter has no number has no chapters to choose from.
        selectChapterId = Save(SelectKeyFestivalChapter, festivalInfo.getChapters(part.partId)?.FirstOrDefault()?.chapterId ?? NoChapter);
        bool hasChapters = long.Parse(selectChapterId) > 0;
        if (!hasChapters) ChooseStage(Stages(part.partId, selectChapterId), stage => $"{stage.partId}" == selectPartId);
        selectPartId = Save(SelectKeyFestivalPart, part.partId);
        Enter(hasChapters ? ChapterLevel : StageLevel);
    }

    public void OnClickChapterButton(QuestChapter chapter)
    {
        if (chapter == null) return;
        var stages = Stages(selectPartId, chapter.chapterId);
        if (stages.Count > 0) ChooseStage(stages, stage => $"{stage.chapterId}" == selectChapterId);
        selectChapterId = Save(SelectKeyFestivalChapter, chapter.chapterId);
        Enter(StageLevel);
        TutorialService.Instance.OnCheckPoint();
    }

    // The one that was chosen here before, or else the latest that is open.
    void ChooseStage(List<QuestStage> stages, Predicate<QuestStage> isHere)
    {
        var stage = stages.Find(stage => stage.questId == selectQuestId && isHere(stage)) ?? stages.FindLast(stage => stage.opened) ?? stages.FirstOrDefault();
        selectQuestId = Save(SelectKeyFestivalStage, stage?.questId);
        if (stage != null) ShowOnMap(stage);
    }

    void Enter(int level)
    {
        windowType = Save(SelectKeyFestivalWindow, level);
        CreateWindow();
        TellClick();
    }

    public void OnClickStageButton(QuestStage stage, int index)
    {
        selectQuestId = Save(SelectKeyFestivalStage, stage.questId);
        ShowOnMap(stage);
    }

    IEnumerator OpenPart(QuestPart part) => DoAndShow(Commands.Quest.OpenQuest(part.questType, long.Parse(part.partId), part.openLimitCount), reply =>
    {
        if (festivalInfo.UpdateLockData(part.partId, reply.dictionary) is { } opened) partWindow?.UpdatePartButton(opened);
        UpdateRestTimeEvent(festivalInfo);
    });

    /// <summary>Once a second, after the times have been counted down.</summary>
    public void UpdateTimeCount() => partWindow?.UpdateTimeCount();

    public override bool OnClickReturnButton()
    {
        if (windowType == PartLevel) return false;
        bool leavesStages = windowType == StageLevel;
        windowType = Save(SelectKeyFestivalWindow, leavesStages && long.TryParse(selectChapterId, out long chapter) && chapter > 0 ? ChapterLevel : PartLevel);
        if (leavesStages) LeaveMap();
        CreateWindow();
        return true;
    }
}

/// <summary>The event is over.</summary>
public class EndFestivalPopUp : View<EndFestivalPopUp>
{
    [Scene] Button homeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        homeButton.Clicked += () => ViewService.Instance.ChangeView(new HomeView.Context());
        yield break;
    }
}
