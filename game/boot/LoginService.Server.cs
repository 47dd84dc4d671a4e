namespace Tarnesk;

// The second half of every login: at the game server, with what the publisher has said about the player.
public partial class LoginService
{
    const int Success = 200, Failure = 500, Refused = 5012, NotInvited = 5009, Maintenance = 5010;

    protected Action _loginAction;

    /// <summary>For a refusal without a reason.</summary>
    protected virtual string RefusalId => "300308";
    /// <summary>Whether the server may say here that it is closed.</summary>
    protected virtual bool KnowsMaintenance => false;

    /// <summary>The server has let the player in.</summary>
    protected virtual void OnEntered(string userId, bool isNew, JsonDictionary reply) { }
    /// <summary>The server has answered or failed, whatever came of it.</summary>
    protected virtual void OnAttemptEnded() { }

    /// <summary>What only invited players are told; who they are stands on the clipboard.</summary>
    protected virtual string NotInvitedMessage(string message, string who) =>
        $"{message}\n\n{StrHelper.ConvertStr("300306")}<color=#ff3300ff>{who}</color>";

    protected static string AndroidLogin => PathHelper.Combine(ConfigService.Instance.General.ApiUri, PathHelper.GetPlatformName(), "login/login_vost");

    protected IEnumerator EnterServer(string url, OrderedDictionary<string, string> player)
    {
        _cacheData = _loginData;
        var envelope = new Envelope();
        var request = new HttpWebRequest().PostBytes(url, envelope.Seal(Json.Serialize(player)), null,
            (_, response) => OnReply(Json.Deserialize(envelope.Open(response.text))?.dictionary), (_, response) => OnFailed(response)).Request();
        while (!request.isDone) yield return null;
    }

    void OnReply(JsonDictionary reply)
    {
        OnAttemptEnded();
        int status = (int)(reply?.GetValue("status_code", reply.GetValue("code", Failure)) ?? Failure);
        UserService.Instance.loginStatusCode = status;
        var message = reply?.GetValue("message", "") ?? "";
        switch (status)
        {
            case Success when reply.GetValue("user_id", "") != "" && reply.GetValue("session_id", "") != "": Enter(reply); break;
            case Success or Failure or Refused: Refuse(message); break;
            case NotInvited:
                var who = StrHelper.ConvertStr("300304") + _cacheData.Uid + StrHelper.ConvertStr("300305") + _channelId;
                IntentManager.CopyToClipboard(who);
                ShowDialog(NotInvitedMessage(message, who));
                break;
            case Maintenance when KnowsMaintenance:
                ModalService.Instance.CloseLoading();
                ViewService.Instance.ChangeView(nameof(MaintenanceView));
                break;
            default: Refuse(string.Format(StrHelper.ConvertStr("300307") ?? "{0}", message)); break;
        }
    }

    void Enter(JsonDictionary reply)
    {
        var userId = (string)reply["user_id"];
        UserService.Instance.Login(userId, (string)reply["session_id"]);
        OnEntered(userId, reply.GetValue("new_user", false), reply);
        _loginData = null;
        ModalService.Instance.CloseLoading();
        _loginAction?.Invoke();
    }

    // The next attempt begins with the publisher again.
    void Refuse(string message)
    {
        _loginData = null;
        ShowDialog(message);
    }

    void OnFailed(HttpResponse response)
    {
        OnAttemptEnded();
        _loginData = null;
        UserService.Instance.loginStatusCode = Failure;
        UserService.Instance.Logout();
        ModalService.Instance.CloseLoading();
        ErrorService.Instance.ShowError(ErrorCode.FailedLogin, response?.error ?? "");
    }

    /// <summary>Its button gives the title's start button back.</summary>
    protected void ShowDialog(string msg)
    {
        ViewService.Instance.AddModalView(new DialogView.Context
        {
            Type = 1, Content = string.IsNullOrEmpty(msg) ? StrHelper.ConvertStr(RefusalId) : msg, OnConfirm = () => GlobalEvent.DispatchMsgEvent("home"),
        });
        UserService.Instance.Logout();
        ModalService.Instance.CloseLoading();
    }

    /// <summary>The title is free to use again.</summary>
    protected void OnClickHome(string msg)
    {
        if (msg == "home" && ViewService.Instance.CurrentView == nameof(TitleView)) ModalService.Instance.CloseLoading();
    }
}
