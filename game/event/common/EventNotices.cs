namespace Tarnesk;

/// <summary>A vote came too late: the day has changed meanwhile.</summary>
public class EventCommonTimeLimitPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        public bool isDraw;
        public Action OnCloseEvent = () => { };
    }

    public static class Constants { public const string MessageVote = "応募に失敗しました\n日付が変わったため本殿へ戻ります"; }

    protected override void Setup(ViewLoadEvent viewLoadEvent) =>
        Setup("お知らせ", Constants.MessageVote, () => Close((viewLoadEvent.Context as Context)?.OnCloseEvent));
}

/// <summary>Stands over the vote while the player tells others of it on a page outside the game.</summary>
public class EventCommonTweetPopUp : ConfirmView
{
    public class Context : ViewContext { public Action OnCloseEvent = () => { }; }

    protected override void Setup(ViewLoadEvent viewLoadEvent) =>
        Setup("お知らせ", "開いたページで、\n推しの英傑を紹介してください。", () => Close((viewLoadEvent.Context as Context)?.OnCloseEvent));
}
