using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The stories of a tab, in five rows of six places. The scene tells which story stands where.</summary>
public class QuestBranchStoryChart : Component
{
    const int MaxRow = 5, MaxCol = 6;

    [Scene]
    public class QuestBranchStoryData { public long tabId, dispId, row, col; }

    [Scene] QuestBranchStoryData[] buttonData;
    [Scene] QuestBranchStoryButton buttonTemplate;

    readonly List<QuestBranchStoryButton> justOpenedList = [];

    static QuestBranchModel model => QuestBranchModel.Instance;

    public bool HasJustOpened => justOpenedList.Count > 0;

    public void SetUp()
    {
        foreach (var old in Object.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        justOpenedList.Clear();
        for (int place = 0; place < MaxRow * MaxCol; place++)
        {
            var data = Array.Find(buttonData, data => data.tabId == model.TabId && data.row == place / MaxCol && data.col == place % MaxCol);
            if (data == null || model.GetButton(data.dispId) is not { } story)
            {
                // Keeps the place free.
                new SceneObject("Empty", Object);
                continue;
            }
            var button = buttonTemplate.Object.Copy(Object).Get<QuestBranchStoryButton>();
            button.SetUp(story);
            if (model.Data.openDispIds.Contains($"{data.dispId}")) justOpenedList.Add(button);
        }
    }

    public virtual void ReleaseStory(string soundKey)
    {
        if (!HasJustOpened) return;
        SoundService.Instance.PlaySe(soundKey);
        foreach (var button in justOpenedList) button.Release(button == justOpenedList[^1]);
    }
}

/// <summary>One story: closed, open, or opening before the player's eyes.</summary>
public class QuestBranchStoryButton : Component
{
    const float FadeSeconds = 0.2f, RestSeconds = 0.5f;

    [Scene] Image offImage, onImage;
    [Scene] Button offButton, onButton, justOpenedOnButton;
    [Scene] Text onText, openText;
    [Scene] Animator openEffect;
    /// <summary>Marks a story that was not read yet.</summary>
    [Scene] SceneObject exclamation;

    QuestBranchButton button;

    static QuestBranchModel model => QuestBranchModel.Instance;

    public void SetUp(QuestBranchButton button)
    {
        this.button = button;
        bool tells = !model.FromCollection && button.conditionWord != "";
        offImage.Object.Active = !button.isOpen;
        onImage.Object.Active = button.isOpen;
        openEffect.Object.Active = false;
        onText.Value = button.dispWord;
        exclamation.Active = button.isOpen && !button.isClear && !model.FromCollection;
        offButton.Usable = !button.isOpen && tells;
        onButton.Clicked += ShowAlreadyOpenedPopup;
        offButton.Clicked += ShowNotOpenedPopup;
        justOpenedOnButton.Clicked += ShowAlreadyOpenedPopup;
    }

    /// <summary>The last one lets the player go on.</summary>
    public virtual void Release(bool isLastOpened)
    {
        openEffect.Object.Active = true;
        openText.Value = button.dispWord;
        offImage.Object.TweenAlpha(0, FadeSeconds, then: () =>
        {
            offImage.Object.Active = false;
            exclamation.Active = true;
        });
        if (isLastOpened) Run(PlayOpeningAnimation());
    }

    public virtual IEnumerator PlayOpeningAnimation()
    {
        yield return null;
        yield return Wait.Until(() => openEffect.NormalizedTime >= 1);
        yield return Wait.Seconds(RestSeconds);
        model.SetClickGuardState(false);
    }

    public virtual void ShowAlreadyOpenedPopup() => ViewService.Instance.AddModalView(new QuestBranchStoryPopup1.Context { data = button, endCallback = model.endCallback });
    public virtual void ShowNotOpenedPopup() => ViewService.Instance.AddModalView(new QuestBranchStoryPopup3.Context { data = button });
}

/// <summary>Asks whether to read a story.</summary>
public class QuestBranchStoryPopup1 : ViewBase
{
    public class Context : ViewContext
    {
        public QuestBranchButton data;
        public Action endCallback;
    }

    [Scene] Text title, description;
    [Scene] Button okButton, cancelButton;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        title.Value = context.data?.questName;
        description.Value = context.data?.questDescription.Replace("\\n", "\n");
        okButton.Clicked += OnClickOkButton;
        cancelButton.Clicked += RemoveSelf;
        yield break;
    }

    public void OnClickOkButton() => ViewService.Instance.ChangeView(new CollectionTalk3View.Context
    {
        type = QuestBranchModel.Valid && QuestBranchModel.Instance.FromCollection ? CollectionTalk3View.CollectionType.ScenarioCollectionFestival : CollectionTalk3View.CollectionType.BranchScenario,
        questId = context.data.questId,
        endCallback = context.endCallback,
    });
}

/// <summary>A finished quest has opened a story.</summary>
public class QuestBranchStoryPopup2 : ViewBase
{
    public class Context : ViewContext
    {
        public QuestFinish.UncheckQuest data;
        public Action closeAction;
    }

    [Scene] Text title;
    [Scene] Button okButton, cancelButton;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        title.Value = context.data?.questName;
        okButton.Clicked += OnClickOkButton;
        cancelButton.Clicked += () => Close(context.closeAction);
        yield break;
    }

    public void OnClickOkButton() =>
        ViewService.Instance.ChangeView($"Event{context.data.eventId}StoryView", new QuestBranchMainPageView.Context { tabId = (int)context.data.tabId });
}

/// <summary>Tells what would open a story.</summary>
public class QuestBranchStoryPopup3 : ViewBase
{
    public class Context : ViewContext { public QuestBranchButton data; }

    [Scene] Text description;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        description.Value = viewLoadEvent.GetContext<Context>().data?.conditionWord.Replace("\\n", "\n<size=18>");
        closeButton.Clicked += RemoveSelf;
        yield break;
    }
}
