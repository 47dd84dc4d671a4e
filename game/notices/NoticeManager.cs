using Tarnek.Models;

namespace Tarnesk;

/// <summary>Tells in a line at the edge of the screen which rare heroes others have called. It asks the server now and then, from the first home screen on.</summary>
public class NoticeManager : Component
{
    const string Template = "【<color=yellow>{0}</color>】在召唤所通过「Orvalith」获得稀有英杰【<color={1}>{2}</color>】！", SomeName = "Vostrani";
    /// <summary>A world may say it in its own words.</summary>
    const string TemplateId = "309020";

    // Where nothing may disturb.
    static readonly HashSet<string> ViewForbidShow =
    [
        "LoadingView", "TitleView", "MaintenanceView", "TalkView", "Talk3View", "CollectionTalk3View", "DebugLoginView", "DebugGusetView", "DebugMenuView",
        "LoginBonusView", "GuestRegIdView", "GuestRegNameView", "BattleView", "ErrorPopupView", "VersionUpView",
        // The news may be of the very hero who is about to appear.
        nameof(GachaTalkView), nameof(GachaAnimationView), nameof(SummonsMapAnimeView), nameof(SummonsTableAnimeView),
    ];

    readonly Queue<MsgPush> waiting = new();
    NoticeContainer container;
    long secondsLeft;
    int lastId;
    bool hasGameError;

    /// <summary>How long the player has been online, in the server's words.</summary>
    public string UnlineMsg { get; private set; }
    /// <summary>(2, "") when there are new ones.</summary>
    public event Action<int, string> UpdateMsg;

    static bool IsForbidden => ViewForbidShow.Contains(ViewService.Instance.CurrentView) || AntiAddictionManager.Instance?.ForbidPlay == true;
    static long Interval => UserService.Instance.status?.HeartTate ?? 30;

    protected override void Shown()
    {
        GlobalEvent.MsgEvent += ReceiveGameError;
        Run(Tick());
    }

    protected override void Hidden() => GlobalEvent.MsgEvent -= ReceiveGameError;

    // The player must start anew anyway.
    void ReceiveGameError(string msg) => hasGameError |= msg == "GameError";

    IEnumerator Tick()
    {
        yield return Wait.Until(() => ViewService.Instance?.CurrentView == nameof(HomeView) && UserService.Instance.status != null);
        secondsLeft = Interval;
        var thing = ViewService.Library.Build(nameof(NoticeContainer));
        thing.Active = false;
        thing.MoveTo(Object);
        container = thing.Get<NoticeContainer>();
        while (!hasGameError)
        {
            if (!IsForbidden && UserService.Instance.status != null && secondsLeft-- <= 0)
            {
                // The reply may never come: the player can log out meanwhile.
                secondsLeft = Interval;
                RpcService.Instance.CallWithOutWait(Commands.Message.GetCardMessage(lastId), OnGetData);
            }
            yield return Wait.Seconds(1);
        }
    }

    void OnGetData(JsonObject reply)
    {
        secondsLeft = Interval;
        if (reply?.dictionary is not { } body) return;
        if (body.GetObject("unline_message") is { } message)
        {
            UnlineMsg = message.ToString();
            UpdateMsg?.Invoke(2, "");
        }
        var draws = body.GetObject("card_message").Objects().Select(draw => new MsgPush(draw)).ToList();
        if (draws.Count == 0) return;
        if (int.TryParse(draws[0].ID, out var id)) lastId = id;
        foreach (var draw in draws.OrderBy(draw => draw.CreateTime, StringComparer.Ordinal)) waiting.Enqueue(draw);
        if (!container.Object.Active) Run(Play());
    }

    // One line after another. Those that a story or a battle keeps waiting come with the next news.
    IEnumerator Play()
    {
        container.Object.Active = true;
        while (!IsForbidden && waiting.TryDequeue(out var draw)) yield return container.Pass(BuildNoticeString(draw));
        container.Object.Active = false;
    }

    public static string BuildNoticeString(MsgPush draw) =>
        string.Format(CultureInfo.InvariantCulture, StrHelper.ConvertStr(TemplateId) ?? Template, string.IsNullOrEmpty(draw.UserName) ? SomeName : StrHelper.AsWritten(draw.UserName), GetColor(draw.CardRarity), draw.CardName);

    static string GetColor(string rarity) => rarity switch { "5" => "red", "3" or "4" => "yellow", _ => "white" };
}

/// <summary>The window in which one line after another rises, rests, and rises out of sight.</summary>
public class NoticeContainer : Component
{
    const float Way = 50;

    [Scene] Text line;

    internal IEnumerator Pass(string msg)
    {
        var thing = line.Object.Copy();
        thing.Get<Text>().Value = msg;
        float middle = thing.Position.Y;
        thing.Position -= new Vector2(0, Way);
        thing.TweenY(middle, 0.5f, Ease.ExponentialInOut, delay: 0.15f);
        yield return Wait.Seconds(0.65f + 2);
        thing.TweenY(middle + Way, 0.25f, Ease.ExponentialInOut);
        yield return Wait.Seconds(0.25f);
        thing.Destroy();
    }
}

/// <summary>Plain words with a button that closes them.</summary>
public class NoticePopup : Component
{
    [Scene] Text message;
    [Scene] Button? closeButton;

    Action onCloseAction;

    public void Initialize(string msg, Action onCloseAction)
    {
        closeButton?.Clicked += OnClickCloseButton;
        message.Value = msg;
        this.onCloseAction = onCloseAction;
        SetUp();
    }

    protected virtual void SetUp() { }

    protected virtual void OnClickCloseButton()
    {
        onCloseAction?.Invoke();
        Object.Destroy();
    }
}
