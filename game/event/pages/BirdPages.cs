using Tarnesk.Models;

namespace Tarnesk;

// A friend comes with the birds: her story, how she joins, what the event is, and from then on its page.

public class Event17031602MainPageView : EventPage<Event17031602MainPageView>
{
    public new class Context : ViewContext
    {
        /// <summary>The story has just been told.</summary>
        public bool isFirst;
    }

    [Scene] Button descriptionButton;
    [Scene] EventLink shopButton;
    /// <summary>What is said before the market opens, and then.</summary>
    [Scene] Text firstWords, afterWords;

    Context context;
    Event17031602TalkView.Context story;
    bool isOpenShop;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        yield return base.OnViewDidLoad(viewLoadEvent);
        descriptionButton.Clicked += () => ViewService.Instance.AddModalView(new Event17031602DescriptionView.Context { isOpenShop = isOpenShop, fromMainPage = true });
        shopButton.Object.Active = false;
        yield return Fetch(Commands.Event17031602.GetEventData(), body => Show(body.dictionary), "300384");
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (story != null) ViewService.Instance.AddView(story);
    }

    protected override void OnClickCloseButton()
    {
        if (context is { isFirst: true }) ViewService.Instance.ChangeView(new HomeView.Context()); else Leave();
    }

    void Show(JsonDictionary data)
    {
        shopButton.Object.Active = afterWords.Object.Active = isOpenShop = data.GetValue("is_open_shop", false);
        firstWords.Object.Active = !isOpenShop;
        if (data.GetObject("commands")?.collection is { Count: > 0 } commands && data.GetObject("get_cards")?.collection is { Count: > 0 } getCards)
            story = new() { commands = commands, getCards = getCards, isOpenShop = isOpenShop };
    }
}

public class Event17031602TalkView : View<Event17031602TalkView>
{
    public new class Context : ViewContext
    {
        public JsonCollection commands, getCards;
        public bool isOpenShop;
    }

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (context.commands == null) RemoveSelf();
        else ViewService.Instance.AddView(new Talk3View.Context(() => Run(InnerPlay())) { IsCollection = true });
    }

    IEnumerator InnerPlay()
    {
        var player = ViewService.Instance.GetView<Talk3View>();
        player.engine.endCallback = () => ViewService.Instance.AddModalView(new Event17031602UnitJoinPopup.Context { getCards = context.getCards, isOpenShop = context.isOpenShop });
        // Whatever can't be told of it, it comes to its end.
        player.LoadScripts([.. context.commands, Json.Deserialize("""{"command":"end"}""")]);
        yield return player.LoadResources();
        player.Play();
    }
}

public class Event17031602UnitJoinPopup : View<Event17031602UnitJoinPopup>
{
    public new class Context : ViewContext
    {
        public JsonCollection getCards;
        public bool isOpenShop;
    }

    [Scene] Button closeButton;
    [Scene] SceneObject cardGrid;
    [Scene] EventCard cardTemplate;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(() => ViewService.Instance.AddModalView(new Event17031602DescriptionView.Context { isOpenShop = context.isOpenShop }));
        Rows.Fill(cardGrid, cardTemplate, context.getCards.Objects().Select(card => new UserStatus.EventPopupCard(card)), (card, hero) => card.Setup(hero));
        yield break;
    }
}

public class Event17031602DescriptionView : View<Event17031602DescriptionView>
{
    public new class Context : ViewContext
    {
        public bool isOpenShop;
        /// <summary>Else the story has led here, and the page comes next.</summary>
        public bool fromMainPage;
        public Action onCloseWindow;
    }

    [Scene] Button closeButton;
    [Scene] SceneObject shopPage;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () =>
        {
            if (context.fromMainPage) Close(context.onCloseWindow);
            else ViewService.Instance.ChangeView(new Event17031602MainPageView.Context { isFirst = true });
        };
        if (!context.isOpenShop) shopPage.Destroy();
        yield break;
    }
}
