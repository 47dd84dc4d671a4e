using Tarnesk.Models;
using static Tarnesk.SaveDataKeys;
using static Tarnesk.Tutorial.ModalTutorial.Constants;

namespace Tarnesk;

/// <summary>The quest menu: a tab each for the main, the weekday and the event quests. One of their windows is there at a time.</summary>
public class MenuWindow : Component
{
    public const int TabType1 = 0, TabType2 = 1, TabType3 = 2;
    const int NoTab = -1, EventBadge = 3, EventPass = 3601, StoryKey = 3803;

    [Scene] MainWindow mainTemplate;
    [Scene] WeekWindow weekTemplate;
    [Scene] FestivalWindow festivalTemplate;
    [Scene] QuestTabBackButton TabButton1, TabButton2, TabButton3;
    [Scene] UIVAMPlayer tabButton1Badge, tabButton2Badge, tabButton3Badge;
    [Scene] SceneObject parentObject;

    QuestInfo questInfo;
    WeekInfo weekInfo;
    FestivalInfo festivalInfo;
    int badgeQuestType, selectTabType = NoTab;
    QuestTabBackButton[] tabList;
    QuestTabWindow window;
    // The window has told by itself what the map shows.
    bool isBackGround;

    // Of the event parts that are open for a while, in seconds.
    long rectCountMax, rectCount;
    Routine loop;

    public event Action<QuestStage> onClickFormationSelectEvent;
    /// <summary>Whether a stage is shown, the tab, the stage.</summary>
    public event Action<bool, int, QuestStage> changeMapEvent;

    public int GetTabType() => selectTabType;

    protected override void Created()
    {
        tabList = [TabButton1, TabButton2, TabButton3];
        foreach (var tab in tabList) tab.onClickEvent += OnClickTab;
        TabButton3.Object.Active = UserService.Instance.status.isEventQuest;
    }

    public IEnumerator Setup(QuestView.SelectMemory memory, QuestView.QuestData questData)
    {
        bool isTutorial = TutorialService.Instance.already;
        if (!isTutorial && UserService.Instance.status.tutorialIds.Exists(open => open.tutorialId == IdTutorialQuest))
            isTutorial = CacheDataService.Instance.tutorialStep2NeedHomeGet = true;

        int tab = isTutorial ? TabType1 : (int)SaveDataService.Instance.GetValue(SelectKeyQuestTab);
        if (!isTutorial && memory is { tabId: >= 0 }) SaveDataService.Instance.SetValue(SelectKeyQuestTab, tab = memory.tabId);
        // The event may be over since, and a server may name a tab that this version lacks.
        if (tab is < TabType1 or > TabType3 || tab == TabType3 && !TabButton3.Object.Active) tab = TabType1;
        foreach (var (i, button) in tabList.Index()) button.Setup(i, i == tab);

        if (questData != null)
        {
            (questInfo, weekInfo, festivalInfo, badgeQuestType) = (questData.questInfo, questData.weekInfo, questData.festivalInfo, questData.badgeQuestType);
            if (festivalInfo == null && TabButton3.Object.Active) yield return GetEventQuests();
        }
        yield return RequestWindow(tab);
        SetWindow(tab, memory);
        UpdateTabBackCount();
        if (badgeQuestType == EventBadge) PlayBadge(tabButton3Badge);
    }

    public bool OnBackButtonClick() => window?.OnClickReturnButton() == true;

    /// <summary>The player has used an item out of the side menu. A pass and a key open event quests.</summary>
    public void UseItem(JsonObject item)
    {
        if (item?.dictionary is { } raw && new ItemBox(raw).subCategory is EventPass or StoryKey) Run(ShowNewFestival());
    }

    IEnumerator ShowNewFestival()
    {
        yield return GetEventQuests();
        selectTabType = NoTab;
        foreach (var key in new[] { SelectKeyFestivalPart, SelectKeyFestivalChapter, SelectKeyFestivalStage }) SaveDataService.Instance.SetValue(key, null);
        // It may be the first that there is.
        TabButton3.Object.Active = true;
        TabButton3.SetState(true);
        yield return ChangeTabClick(TabType3);
    }

    void OnClickTab(bool isButton, int tab)
    {
        if (isButton) OnBackButtonClick(); else Run(ChangeTabClick(tab), nameof(ChangeTabClick));
    }

    IEnumerator ChangeTabClick(int tab)
    {
        yield return RequestWindow(tab);
        foreach (var (i, button) in tabList.Index()) button.SetState(i == tab);
        SetWindow(tab, null);
        UpdateTabBackCount();
        SaveDataService.Instance.SetValue(SelectKeyQuestTab, tab);
        SoundService.Instance.PlaySe("_10670001");
    }

    // Each list is fetched when its tab is first opened.
    IEnumerator RequestWindow(int tab)
    {
        switch (tab)
        {
            case TabType1 when questInfo == null: yield return Request(Commands.Quest.MainQuests(), rows => (questInfo = new()).SetQuestData(rows)); break;
            case TabType2 when weekInfo == null:
                yield return Request(Commands.Quest.DailyQuests(), rows => (weekInfo = new()).SetWeekData(rows));
                if (weekInfo is { isBadge: true }) PlayBadge(tabButton2Badge);
                break;
            case TabType3 when festivalInfo == null: yield return GetEventQuests(); break;
        }
    }

    IEnumerator GetEventQuests()
    {
        yield return Request(Commands.Quest.EventQuests(), rows => (festivalInfo = new()).SetFestivalData(rows), keepsWhenEmpty: true);
        StartRestTime();
    }

    IEnumerator Request(RpcCommand command, Func<JsonCollection, IEnumerator> read, bool keepsWhenEmpty = false) => Fetch(command, body => Read(body.dictionary, read, keepsWhenEmpty), "301272");

    IEnumerator Read(JsonDictionary reply, Func<JsonCollection, IEnumerator> read, bool keepsWhenEmpty)
    {
        var quests = reply?.GetObject("quests");
        if (keepsWhenEmpty && quests is { collection.Count: 0 } or { dictionary.Count: 0 }) yield break;
        // Until its pictures are there, too, nobody goes on in the tab that is about to close.
        if (quests?.collection is { } rows) yield return ModalService.Instance.Loading(this, read(rows));
        if (reply?.GetObject("quest_badge")?.dictionary is { } badge) badgeQuestType = (int)badge.GetValue("quest_type", 0);
    }

    void SetWindow(int tab, QuestView.SelectMemory memory)
    {
        if (selectTabType == tab) return;
        isBackGround = false;
        selectTabType = tab;
        foreach (var old in parentObject.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        switch (tab)
        {
            case TabType1: Open(mainTemplate).Setup(questInfo, memory); break;
            case TabType2: Open(weekTemplate).Setup(weekInfo, memory); break;
            case TabType3:
                var festival = Open(festivalTemplate);
                festival.UpdateRestTimeEvent += _ => UpdateMaxTime();
                festival.Setup(festivalInfo, memory);
                break;
        }
        if (!isBackGround) OnChangeMap(false, null);
    }

    T Open<T>(T template) where T : QuestTabWindow
    {
        var opened = template.Object.Copy(parentObject).Get<T>();
        opened.onClickFormationSelectEvent += OnClickFormationSelectButton;
        opened.changeMapEvent += OnChangeMap;
        opened.onClickEvent += UpdateTabBackCount;
        window = opened;
        return opened;
    }

    void OnChangeMap(bool isChange, QuestStage stage)
    {
        if (changeMapEvent == null) return;
        isBackGround = true;
        changeMapEvent(isChange, selectTabType, stage);
        UpdateTabBackCount();
    }

    /// <summary>The open tab leads back as often as its window has levels above the shown one.</summary>
    public void UpdateTabBackCount()
    {
        if (selectTabType != NoTab) tabList[selectTabType].SetRemaiinWindow(window?.GetReturnClickCount() ?? 0);
    }

    public void OnClickFormationSelectButton(QuestStage stage)
    {
        if (stage == null) return;
        onClickFormationSelectEvent?.Invoke(stage);
        var questData = new QuestView.QuestData
        {
            questInfo = questInfo, weekInfo = weekInfo, badgeQuestType = badgeQuestType,
            // Times that run down are asked for again on the way back.
            festivalInfo = festivalInfo is { restCount: > 0 } ? null : festivalInfo,
        };
        switch ((QuestStage.QuestType)stage.questType)
        {
            case QuestStage.QuestType.Main: ViewService.Instance.ChangeView(new DeckSelectView.Context { questData = questData, data = stage }); break;
            case QuestStage.QuestType.Daily: ViewService.Instance.ChangeView(new DeckSelectWeekView.Context { questData = questData, data = stage }); break;
            case QuestStage.QuestType.Event: ViewService.Instance.ChangeView("DeckSelectFestivalView", new DeckSelectWeekView.Context { questData = questData, data = stage }); break;
        }
    }

    static void PlayBadge(UIVAMPlayer badge) => badge.Load(_ => badge.Root.OnceRendered(() => badge.SetRayCast(false)));

    /// <summary>Counts the event parts down from what they show now.</summary>
    public void UpdateMaxTime()
    {
        festivalInfo.ResetTime();
        StartRestTime();
    }

    public void StopRestTime()
    {
        loop?.Stop();
        loop = null;
    }

    void StartRestTime()
    {
        rectCount = 0;
        if (festivalInfo is not { restCount: > 0 }) return;
        rectCountMax = festivalInfo.restCount;
        loop ??= Run(Loop());
    }

    IEnumerator Loop()
    {
        while (rectCount < rectCountMax)
        {
            yield return Wait.RealSeconds(1);
            rectCount++;
            ShowRestTime(rectCount);
        }
        loop = null;
        ShowRestTime(rectCountMax);
    }

    void ShowRestTime(long passed)
    {
        festivalInfo.UpdateTime(passed);
        (window as FestivalWindow)?.UpdateTimeCount();
    }
}
