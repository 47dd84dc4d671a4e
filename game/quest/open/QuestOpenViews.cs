using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Asks before an item is used up that opens a quest.</summary>
public class QuestOpenCheckView : ViewBase
{
    public class Context : ViewContext
    {
        public ItemBox itemBox;
        /// <summary>With null when no answer came, or one that tells nothing.</summary>
        public Action<ItemBoxUse> callback;
    }

    [Scene] Text descriptionText;
    [Scene] Button useButton, closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (context.itemBox is { } item) descriptionText.Value = item.popupDescription;
        useButton.Clicked += () => Run(Do(Commands.ItemBox.Use((int)(context.itemBox?.itemId ?? 0), 1),
            reply => Close(() => context.callback?.Invoke(reply.dictionary is { Count: > 0 } use ? new(use) : null)),
            refused: () => { }, overtaken: () => Close(Overtaken), lost: () => Close(() => context.callback?.Invoke(null))));
        closeButton.Clicked += RemoveSelf;
        yield break;
    }
}

/// <summary>A quest was opened, and can be looked at.</summary>
public class QuestOpenView : ViewBase
{
    public class Context : ViewContext
    {
        public ItemBoxUse itemBoxUse;
        public Action callback;
    }

    [Scene] Text descriptionText;
    [Scene] Button questButton, closeButton;

    string selectPartId = "0";

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (context.itemBoxUse is { } use) (descriptionText.Value, selectPartId) = (use.description, $"{use.partId}");
        questButton.Clicked += () =>
        {
            if (context.itemBoxUse?.type == ItemBoxUse.Constants.TypeEventQuest) Run(Fetch(Commands.ScenarioCollection.GetScenarioCollections(), ShowStories, "一覧の取得に失敗しました"));
        };
        closeButton.Clicked += () => Close(context.callback);
        yield break;
    }

    void ShowStories(JsonObject reply)
    {
        if (reply.GetObject("event_quests")?.collection is { } quests)
            ViewService.Instance.ChangeView(new FestivalQuestView.Context { quests = quests, selectPartId = selectPartId });
    }
}

/// <summary>The quest of the item was open before.</summary>
public class QuestOpenAlreadyView : ViewBase
{
    public class Context : ViewContext { public Action callback; }

    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.callback);
        yield break;
    }
}

/// <summary>Asks before a part is opened that can be opened only so many times.</summary>
public class QuestOpenPopUp : ViewBase
{
    public class Context : ViewContext
    {
        public Action OnOkEvent = () => { }, OnCloseEvent = () => { };
        public int count;
        public string description;
    }

    [Scene] Button okButton, closeButton;
    [Scene] Text countText;
    [Scene] Text? descriptionText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        countText.Value = $"{context.count}";
        descriptionText?.Value = context.description ?? "";
        Answer(okButton, context.OnOkEvent);
        Answer(closeButton, context.OnCloseEvent);
        yield break;
    }

    void Answer(Button button, Action then) => button.Clicked += () => Close(then);
}
