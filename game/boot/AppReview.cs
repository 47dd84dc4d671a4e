namespace Tarnesk;

/// <summary>The happy moments after which a player may be asked for a review.</summary>
public enum AppReviewType { GetCard, QuestClear, CardQuestClear, CardLove }

/// <summary>Each kind is asked once for an account, and none after a review or a lasting refusal.</summary>
public class AppReviewService : Singleton<AppReviewService>
{
    static readonly string[] keys =
        [SaveDataKeys.SpAppReviewGetCard, SaveDataKeys.SpAppReviewQuestClear, SaveDataKeys.SpAppReviewCardQuestClear, SaveDataKeys.SpAppReviewCardLove];

    readonly List<AppReviewType> reserves = [];

    public bool Reviewable => ConfigService.Instance.General.IsSP() && !IsSet(SaveDataKeys.SpAppReview);
    public bool CheckReviewable(AppReviewType type) => Reviewable && !(KeyOf(type) is { } key && IsSet(key));
    public bool CheckReserved(AppReviewType type) => Reviewable && reserves.Contains(type);

    public void Reserve(AppReviewType type)
    {
        if (!reserves.Contains(type)) reserves.Add(type);
    }

    /// <summary>Counts as asked from now on.</summary>
    public void Achivement(AppReviewType type)
    {
        if (KeyOf(type) is { } key) SaveDataService.Instance.SetValue(key, 1);
        reserves.Remove(type);
    }

    /// <param name="value">What the question names: a hero, say.</param>
    public void OpenView(AppReviewType type, string value, Action callback)
    {
        Achivement(type);
        ViewService.Instance.AddModalView(new AppReviewView.Context { ReviewType = type, Value = value, OnClose = callback ?? (() => { }) });
    }

    static string KeyOf(AppReviewType type) => keys.ElementAtOrDefault((int)type);
    static bool IsSet(string key) => (bool)SaveDataService.Instance.GetValue(key);
}

public class AppReviewView : ViewBase
{
    public class Context : ViewContext
    {
        public AppReviewType ReviewType;
        public string Value = "";
        public Action OnClose = () => { };
    }

    [Scene] Text mainText, subText;
    [Scene] Button reviewButton, noReviewButton, closeButton;
    [Scene] Toggle displayAgainToggle;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        reviewButton.Clicked += OnReview;
        noReviewButton.Clicked += OnCancel;
        closeButton.Clicked += OnCancel;
        SetMessage(context.ReviewType, context.Value);
        yield break;
    }

    public void SetMessage(AppReviewType reviewType, string value)
    {
        var (main, sub) = reviewType switch
        {
            AppReviewType.GetCard => ("300569", "300570"),
            AppReviewType.QuestClear => ("300571", "300572"),
            AppReviewType.CardQuestClear => ("300573", "300574"),
            AppReviewType.CardLove => ("300575", "300576"),
            _ => (null, null),
        };
        mainText.Value = main == null ? "" : StrHelper.ConvertFormatStr(main, value);
        subText.Value = sub == null ? "" : StrHelper.ConvertFormatStr(sub, value);
    }

    public void OnReview() => Run(Answer(isLast: true, ConfigService.Instance.General.AppReviewUrl));
    public void OnCancel() => Run(Answer(displayAgainToggle.On, ""));

    IEnumerator Answer(bool isLast, string page)
    {
        ModalService.Instance.OpenLoading();
        if (isLast) SaveDataService.Instance.SetValue(SaveDataKeys.SpAppReview, 1);
        yield return SaveDataService.Instance.Save();
        if (page != "") World.Current.Machine.Open(page);
        ModalService.Instance.CloseLoading();
        Close(context.OnClose);
    }
}
