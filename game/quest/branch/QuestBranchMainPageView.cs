namespace Tarnesk;

/// <summary>
/// The page of an event that tells a story with many branches: a chart of stories on two tabs. An event's own screen derives
/// from it and tells its number.
/// </summary>
public abstract class QuestBranchMainPageView : ViewBase
{
    // The event whose main page lies above this one.
    const string MainPage = "Event18022801MainPageView";

    public class Context : ViewContext
    {
        public bool fromCollection;
        public int tabId = 1;
        /// <summary>The list to return to in the collection.</summary>
        public JsonCollection quests;
    }

    [Scene] protected QuestBranchStoryTab tab;
    [Scene] protected QuestBranchTotalEventPoint point;
    [Scene] protected QuestBranchStoryFrame frame;
    [Scene] protected QuestBranchStoryChart chart;
    /// <summary>Played when stories have opened.</summary>
    [Scene] protected Animator storyReleasedEffect;
    [Scene] protected string storyReleasedSoundKey, buttonReleasedSoundKey;
    [Scene] protected Button closeButton;

    protected Context context;

    protected static QuestBranchModel model => QuestBranchModel.Instance;

    /// <summary>The number of the event, as in the name of its screen.</summary>
    protected abstract long EventId { get; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        // Whoever names no tab means the first.
        context.tabId = Math.Clamp(context.tabId, 1, 2);
        (model.EventId, model.TabId, model.FromCollection) = (EventId, context.tabId, context.fromCollection);
        var viewName = GetType().Name;
        model.endCallback = () => ViewService.Instance.ChangeView(viewName, context);
        storyReleasedEffect.Object.Active = false;
        SoundService.Instance.AddLoadSe([storyReleasedSoundKey, buttonReleasedSoundKey]);
        yield return Initialize();
    }

    public virtual IEnumerator Initialize()
    {
        yield return Refresh();
        closeButton.Clicked += OnClickCloseButton;
    }

    IEnumerator Refresh()
    {
        model.SetClickGuardState(true);
        var command = model.FromCollection ? Commands.QuestBranch.GetHistory(model.EventId, model.TabId) : Commands.QuestBranch.GetList(model.EventId, model.TabId);
        yield return Fetch(command, reply => model.Data = new(reply.dictionary), "データの取得に失敗しました。");
        SetUp();
        yield return ReleaseStory();
    }

    public virtual void SetUp()
    {
        tab.SetUp(OnClickTab);
        point.SetUp();
        frame.SetUp();
        chart.SetUp();
    }

    public override void OnViewDidChange()
    {
        model.IsInit = true;
        model.SetClickGuardState(true);
        Run(ReleaseStory());
    }

    /// <summary>Shows which stories have just opened, once the page itself is there.</summary>
    public virtual IEnumerator ReleaseStory()
    {
        // Those of the other tab are shown there.
        if (!model.IsInit || !chart.HasJustOpened)
        {
            model.SetClickGuardState(false);
            yield break;
        }
        storyReleasedEffect.Object.Active = true;
        SoundService.Instance.PlaySe(storyReleasedSoundKey);
        yield return null;
        yield return Wait.Until(() => storyReleasedEffect.NormalizedTime >= 1);
        storyReleasedEffect.Object.Active = false;
        chart.ReleaseStory(buttonReleasedSoundKey);
    }

    public virtual void OnClickTab()
    {
        model.TabId = context.tabId = model.TabId == 1 ? 2 : 1;
        Run(Refresh(), nameof(Refresh));
    }

    public virtual void OnClickCloseButton()
    {
        if (model.FromCollection) ViewService.Instance.ChangeView(new FestivalQuestView.Context { quests = context.quests });
        else ViewService.Instance.ChangeView(MainPage);
    }
}

/// <summary>The two tabs. The second may still be closed.</summary>
public class QuestBranchStoryTab : Component
{
    const long Closed = 1;

    [Scene] Button[] buttons;
    [Scene] SceneObject[] tabs;
    /// <summary>Tells over the closed tab why it is closed.</summary>
    [Scene] TargetItem? tooltip;
    [Scene] string? panelNotReleasedMessage;

    static QuestBranchModel model => QuestBranchModel.Instance;

    public virtual void SetUp(Action onClickTab)
    {
        Object.Active = true;
        tabs[model.TabId - 1].ToFront();
        foreach (var (i, button) in buttons.Index())
        {
            if (!model.IsInit)
            {
                button.ClearClicked();
                button.Clicked += onClickTab;
            }
            button.Usable = i != model.TabId - 1;
        }
        bool isClosed = model.Data.weekStatus == Closed && model.TabId == 1;
        tabs[1].SetGray(isClosed);
        if (isClosed) buttons[1].Usable = false;
        tooltip?.Object.Active = isClosed && !string.IsNullOrEmpty(panelNotReleasedMessage);
        tooltip?.SetItem(panelNotReleasedMessage);
    }
}

public class QuestBranchStoryFrame : Component
{
    [Scene] SceneObject[] frames;

    public virtual void SetUp()
    {
        Object.Active = true;
        foreach (var (i, frame) in frames.Index()) frame.Active = i + 1 == QuestBranchModel.Instance.TabId;
    }
}

/// <summary>How many points the event has brought.</summary>
public class QuestBranchTotalEventPoint : Component
{
    const long Most = 99999999;

    [Scene]
    public class TotalEventPointFrame
    {
        public int tabId;
        public string label;
    }

    /// <summary>One for each tab.</summary>
    [Scene] TotalEventPointFrame[] totalEventPointFrame;
    [Scene] Text totalEventPointLabel, totalEventPoint;

    public void SetUp()
    {
        var model = QuestBranchModel.Instance;
        Object.Active = !model.FromCollection;
        totalEventPointLabel.Value = totalEventPointFrame[model.TabId - 1].label;
        totalEventPoint.Value = NumberText.Capped(model.Data.itemQuantity, Most);
    }
}
