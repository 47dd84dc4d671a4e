namespace Tarnesk;

// The first of April: a story, the film that follows it, and a page on which it can be told to others.

/// <summary>The story is over. Does the player want to see the film?</summary>
public class Event18040101CheckMoviePopup : ConfirmView
{
    public class Context : ViewContext { public bool isForce = true; }

    bool isClicked;

    protected override void Setup(ViewLoadEvent viewLoadEvent) => Setup("嘘つき祭り", "お祭りの終わりに、\n短い映画があります。\nご覧になりますか？", () => Once(Watch), () => Once(GoOn));

    void Once(Action choice)
    {
        if (isClicked) return;
        isClicked = true;
        choice();
    }

    // The pop-up goes with the screen, so the server hears of it first.
    static void Watch() => RpcService.Instance.Call(Commands.Event18040101.SetForce(), _ => ViewService.Instance.ChangeView(new Event18040101MovieView.Context()));
    static void GoOn() => ViewService.Instance.ChangeView(new QuestView.Context());
}

/// <summary>The event's film. It leads to the quests, or back to the stories of past events.</summary>
public class Event18040101MovieView : MovieView
{
    public new class Context : MovieView.Context;

    protected override string FilmName => "april_fool_2018";
    protected override bool AsksToSkip => false;

    protected override void OnEnded(MovieView.Context context)
    {
        if (context.isDemoCollection)
            Run(Fetch(Commands.ScenarioCollection.GetScenarioCollections(),
                body => ViewService.Instance.ChangeView(new FestivalQuestView.Context { quests = body.GetObject("event_quests")?.collection }), "回想中にエラーが発生しました。"));
        else if (context.onCloseEvent != null) context.onCloseEvent();
        else ViewService.Instance.ChangeView(new QuestView.Context());
    }
}

/// <summary>Waits while the player posts about the event in another window, then asks whether that has arrived.</summary>
public class Event18040101TweetPopup : ConfirmView
{
    const int Registered = 2;

    public class Context : ViewContext { public Action onCloseEvent; }

    bool isClickedButton;

    protected override void Setup(ViewLoadEvent viewLoadEvent) => Setup("知らせる", "開いたページで、\nお祭りのことを知らせてください。\n済んだら、閉じてください。", () => OnClickCloseButton(viewLoadEvent.GetContext<Context>().onCloseEvent));

    void OnClickCloseButton(Action onCloseEvent)
    {
        if (isClickedButton) return;
        isClickedButton = true;
        Run(Do(Commands.Event18040101.GetTweetStatus(), answer =>
        {
            bool isRegistered = answer.dictionary?.GetValue("tweet_status", 0) == Registered;
            Close(isRegistered ? () => ViewService.Instance.AddModalView(new Event18040101TweetCompletePopup.Context { onCloseEvent = onCloseEvent }) : onCloseEvent);
        }), nameof(OnClickCloseButton));
    }
}

public class Event18040101TweetCompletePopup : ConfirmView
{
    public class Context : ViewContext { public Action onCloseEvent; }

    protected override void Setup(ViewLoadEvent viewLoadEvent) => Setup("知らせました", "お祭りのことが、\n里の外へ伝わりました。\nありがとうございます。", () => Close(viewLoadEvent.GetContext<Context>().onCloseEvent));
}

/// <summary>The festival of lies is over, and everything is as before.</summary>
public class Event18040101VaroreReturnPopup : ConfirmView
{
    public class Context : ViewContext { public Action onCloseEvent; }

    protected override void Setup(ViewLoadEvent viewLoadEvent) => Setup("嘘つき祭り", "お祭りは終わりました。\n里は、いつもの里に戻っています。", () => Close(viewLoadEvent.GetContext<Context>().onCloseEvent));
}
