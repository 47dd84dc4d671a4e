using Tarnesk.Models;

namespace Tarnesk.Development;

/// <summary>Logs in by a platform id, without the publisher.</summary>
public class DebugLoginView : DeveloperView
{
    const string DebugId = "DebugId";

    public class Context : ViewContext { public string NextView = "HomeView"; }

    [Scene] Button loginButton;
    [Scene] TextInput platformIdField;
    [Scene] Text version;

    string nextView;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        nextView = viewLoadEvent.GetContext<Context>().NextView;
        platformIdField.Value = Preferences.Current.GetString(DebugId);
        version.Value = $"Version : {ConfigService.Instance.General.AndroidClientVersion}";
        loginButton.Clicked += () =>
        {
            Preferences.Current.Set(DebugId, platformIdField.Value);
            if (platformIdField.Value != "") Run(Login());
        };
        yield break;
    }

    // Two presses are one login.
    IEnumerator Login()
    {
        loginButton.Usable = false;
        IntentManager.GetChannelId(SDKConst.Vost);
        yield return UserService.Instance.DebugLogin(platformIdField.Value);
        bool isBarred = true;
        if (UserService.Instance.isLoggedin)
        {
            yield return Engine.Instance.AppInit();
            yield return Engine.Instance.ForbidLogin(result => isBarred = result, 0);
        }
        loginButton.Usable = true;
        if (isBarred) yield break;
        var next = Engine.Instance.GetNextContext(0);
        if (next is LoadingView.Context loading && nextView != "HomeView") loading.onCompletedLoaded = () => ViewService.Instance.ChangeView(nextView);
        ViewService.Instance.ChangeView(next);
    }
}

/// <summary>What is known of the guest account.</summary>
public class DebugGuestView : DeveloperView
{
    public class Context : ViewContext;

    [Scene] Text accountText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return Wait.Until(() => GuestService.Valid);
        Refresh();
    }

    public void OnCreate() => Run(Then(GuestService.Instance.Create(null)));
    public void OnLogin() => Run(Then(GuestService.Instance.Login(null)));

    IEnumerator Then(IEnumerator step)
    {
        yield return step;
        Refresh();
    }

    public void Refresh()
    {
        var guest = GuestService.Instance;
        accountText.Value = $"guest: {guest.GuestId}\ntoken: {(string.IsNullOrEmpty(guest.LoginToken) ? "-" : "***")}\nrestore code: {guest.RestoreCode}\nuser: {guest.UserId}\nsession: {(string.IsNullOrEmpty(guest.SessionId) ? "-" : "***")}";
    }
}

/// <summary>Ways straight to many screens.</summary>
public class DebugMenuView : DeveloperView
{
    public class Context : ViewContext;

    static readonly (string Name, string View)[] screens =
    [
        ("title", "TitleView"), ("home", "HomeView"), ("all units", "AllUnitView"), ("talk", "TalkView"), ("battle", nameof(TestSelectView)), ("battle result", "QuestResultView"),
        ("gacha", "GachaView"), ("mail box", "MailBox2View"), ("card sale", "CardSaleBulkView"), ("skills", nameof(SkillChecker)), ("gift", "CardGiftSelectCardView"),
        ("prologue", "PrologueView"), ("loading", "LoadingView"), ("opening movie", "MovieView"), ("payment", "MagicView"), ("worship", "WorshipView"),
        ("figures", nameof(UVAnimatorCheckerView)), ("guest", nameof(DebugGuestView)), ("layout", nameof(LayoutTestView)),
    ];

    [Scene] Button buttonTemplate;
    [Scene] SceneObject list;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        foreach (var (name, view) in screens) Add(name, () => ViewService.Instance.ChangeView(view));
        Add("error", () => ErrorService.Instance.ShowError(ErrorCode.Default));
        yield break;
    }

    void Add(string name, Action onClick)
    {
        var button = buttonTemplate.Object.Copy(list);
        button.GetBelow<Text>().Value = name;
        button.Get<Button>().Clicked += onClick;
    }
}

/// <summary>Plays any quest with any deck.</summary>
public class TestSelectView : DeveloperView
{
    public class Context : ViewContext
    {
        /// <summary>With a quest it begins at once.</summary>
        public string questId;
        public int deckNo = 1;
    }

    [Scene] TextInput questIdUI, deckNoUI;
    [Scene] Button button, HomeButton;
    [Scene] Toggle SkipTpggle;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        HomeButton.Clicked += () => ViewService.Instance.ChangeView("HomeView");
        button.Clicked += () => Run(Begin());
        (questIdUI.Value, deckNoUI.Value) = (context.questId ?? "", $"{context.deckNo}");
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (questIdUI.Value != "") Run(Begin());
    }

    // The quest that is under way is given up for the next one, not for a look at this screen.
    IEnumerator Begin()
    {
        if (!int.TryParse(deckNoUI.Value, out int deck)) yield break;
        bool hasQuest = false;
        yield return Fetch(Commands.Quest.HasQuest(), body => hasQuest = (bool)body);
        if (hasQuest) yield return Do(Commands.Quest.GiveUp());
        yield return Fetch(Commands.Quest.DebugEnter(questIdUI.Value, deck - 1), body =>
            ViewService.Instance.ChangeView(new TalkView.Context(new QuestShared(body.dictionary, SkipTpggle.On, deck - 1, null)) { showInfoMenuOnChangeView = false }));
    }
}

/// <summary>On things that only developers may see.</summary>
public class DebugComponent : Component
{
    protected override void Created()
    {
        if (!ConfigService.Instance.General.IsDevelopment) Object.Destroy();
    }
}
