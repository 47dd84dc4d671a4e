namespace Tarnesk;

/// <summary>
/// The one door to the game server; screens mostly go through <see cref="ServerCalls"/>.
/// A call that fails ends on the error screen; its callback never runs.
/// </summary>
public class RpcService : SingletonComponent<RpcService>
{
    public class Response
    {
        public JsonObject result;
    }

    RpcCaller m_caller;

    static Configs.General General => ConfigService.Instance.General;

    static string Address => PathHelper.Combine(General.ApiUri, General.OSPlatformPath, General.ApiPath);

    public Response ObtainResponse() => new();

    /// <summary>Shows the waiting mark until the reply is there, and hands its body over.</summary>
    public void Call(RpcCommand command, OnRpcResultDelegate onSucceed = null)
    {
        if (Send(command, onSucceed, isSeen: true)) ModalService.Instance.OpenLoading();
    }

    /// <summary>The same unseen by the player, whose game goes on also when no answer comes, or a plain value, or when time or another device was quicker.</summary>
    public void CallWithOutWait(RpcCommand command, OnRpcResultDelegate onSucceed = null)
    {
        command.onLost ??= () => { };
        command.onOvertaken ??= CacheDataService.Instance.Doubt;
        Send(command, body => { if (body is { IsPrimitive: false }) onSucceed?.Invoke(body); }, isSeen: false);
    }

    /// <summary>To be waited for: <c>yield return RpcService.Instance.CallWait(command, response)</c>. When the call fails it only ends for who can do without an answer.</summary>
    public Routine CallWait(RpcCommand command, Response response = null) => Run(CallWaitCoroutine(command, response));

    IEnumerator CallWaitCoroutine(RpcCommand command, Response response)
    {
        bool isDone = false;
        if (command.onLost != null) command.onLost += () => isDone = true;
        if (command.onOvertaken != null) command.onOvertaken += () => isDone = true;
        Call(command, body =>
        {
            if (response != null) response.result = body;
            isDone = true;
        });
        while (!isDone) yield return null;
    }

    /// <summary>To be called at every login: calls go to the server that the configuration names.</summary>
    public void SetupUri()
    {
        // Replies that the last player still waits for are dropped when they come.
        m_caller ??= new(Address, General.Version);
        (m_caller.Url, m_caller.AnswersOnce) = (Address, false);
    }

    public void UpdateUri(string appUri)
    {
        General.ApiUri = appUri;
        if (m_caller != null) m_caller.Url = Address;
    }

    public void Terminate() => m_caller?.Terminate();

    protected override void Frame() => m_caller?.CallResponses();

    bool Send(RpcCommand command, OnRpcResultDelegate onSucceed, bool isSeen)
    {
        ArgumentNullException.ThrowIfNull(command);
        if (m_caller == null) throw new InvalidOperationException($"{command.command} is called before the login");
        var user = UserService.Instance;
        // A battle or a clock may still run below the words that have logged the player out.
        if (!user.isLoggedin) return false;
        var session = user.sessionId;
        command.onSucceed += onSucceed;
        m_caller.Call(user.userId, session, command, (_, reply) => End(() => OnDone(command, reply)), code => End(command.onLost ?? (() => ErrorService.Instance.ShowError(code))));
        // At once: screens ask one thing after the other, and would lose a frame each time.
        m_caller.CallRequests();
        return true;

        void End(Action then)
        {
            if (isSeen) ModalService.Instance.CloseLoading(false);
            // What belongs to a player who has left must not reach the next one.
            if (session == user.sessionId) then();
        }
    }

    static void OnDone(RpcCommand command, JsonObject reply)
    {
        var raw = reply?.dictionary;
        int status = raw?.GetObject("status_code") is { } code ? (int)code : RpcStatusCode.ERROR;
        switch (status)
        {
            case RpcStatusCode.OK:
                OnResponseTrigger(raw);
                if (raw.GetValue("overtaken", false)) (command.onOvertaken ?? GoHome)();
                else command.onSucceed?.Invoke(raw.GetObject("body") is var body && body?.collection is { Count: 0 } ? new EmptyReply() : body);
                break;
            case RpcStatusCode.SESSION_TIMEOUT:
                ErrorService.Instance.ShowError(status);
                break;
            case RpcStatusCode.VERSION_ERROR:
                var address = raw.GetObject("result")?.dictionary?.GetValue("package_download_url", "") ?? "";
                Log.Info($"package_download_url:{address}");
                if (ViewService.Instance.GetView<VersionUpView>() == null) ViewService.Instance.ChangeView(new VersionUpView.Context { UpdateType = 2, AppUrl = address });
                break;
            case RpcStatusCode.MAINTENANCE:
                ViewService.Instance.ChangeView("MaintenanceView", null);
                break;
            case RpcStatusCode.FORBID_LOGIN:
                ErrorService.Instance.ShowForbidDialog(StrHelper.ConvertStr("300345"));
                break;
            default:
                if (command.onRejected != null) command.onRejected();
                else ShowError(command, status, raw?.GetObject("body")?.dictionary?.GetValue("error", "") ?? "");
                break;
        }
    }

    /// <summary>An empty list, or an object without members, which many servers write as one: only who has asked knows what it is. It also reads as 0 or false.</summary>
    internal sealed class EmptyReply() : JsonObject(new JsonCollection())
    {
        public override JsonDictionary dictionary { get; } = [];
        internal override bool IsEmptyText => true;
        public override string ToString() => "";
    }

    /// <summary>Tells the player to look how things stand, where everything is fetched anew.</summary>
    internal static void GoHome()
    {
        // The steps of a lesson lie above all screens.
        if (TutorialService.Instance is { already: true }) { ErrorService.Instance.ShowError(RpcStatusCode.ERROR); return; }
        // Whoever asked doesn't go on, and closes nothing that he has opened.
        var modal = ModalService.Instance;
        modal.CloseLoading(true);
        modal.CloseLoadingLight(true);
        modal.CloseLoadingTips(true);
        Overtaken();
        ViewService.Instance.ChangeView(new HomeView.Context());
    }

    static void ShowError(RpcCommand command, int status, string error)
    {
        if (General.IsDevelopment)
        {
            ErrorService.Instance.ShowError(status, $"Error: command={command.command}, code={status}, error={error}");
            return;
        }
        ErrorService.Instance.ShowError(status);
        Log.Warning(StrHelper.ConvertFormatStr("300346", command.command, status, error) ?? $"{command.command}: {status} {error}");
    }

    static void OnResponseTrigger(JsonDictionary raw)
    {
        if (raw.GetValue("answers_once", false)) Instance.m_caller.AnswersOnce = true;
        var (user, cards, decks) = (raw.GetObject("user"), raw.GetObject("dirty_card_seq_ids")?.collection, raw.GetObject("dirty_deck_indexs")?.collection);
        if (user != null) UserService.Instance.UpdateUser(user.dictionary);
        CacheDataService.Instance.SetDirtyIds(cards);
        if (CacheDataService.Instance.SetDirtyDeckIds(decks) || user != null || cards is { Count: > 0 }) ViewService.Instance?.TellFront();
    }
}
