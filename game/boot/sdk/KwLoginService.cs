using Tarnesk.Sdk;

namespace Tarnesk;

/// <summary>Logs the player in through the union channel, which stands for several publishers and for outside accounts.</summary>
public class KwLoginService : LoginService
{
    enum Phase { None, Running, Answered }
    enum Account { Own, QQ, WeChat }

    // Publishers behind the union that differ from the others.
    const string ReadyAnyway = "24", KeepsLogin = "53";
    const string Partner = "100";

    KWCallbackListener _kwListener;
    KWGameSdk _kwGameSdk;
    Phase _loginState;
    Account _loginMode;
    /// <summary>The game has asked for a logout itself.</summary>
    bool _logoutState;
    Action _sdkLoginAction;

    protected override string RefusalId => "300299";
    protected override string NotInvitedMessage(string message, string who) => StrHelper.ConvertFormatStr("300352", message, who);

    protected override void Created()
    {
        _kwListener = Object.Get<KWCallbackListener>() ?? Object.Add<KWCallbackListener>();
        _kwGameSdk = Object.Get<KWGameSdk>() ?? Object.Add<KWGameSdk>();
        _sdkParam = new SdkParamKw();
    }

    protected override void Shown()
    {
        GlobalEvent.ShowDialogEvent += ShowDialog;
        GlobalEvent.KwChangeAccountEvent += ChangeAccount;
        GlobalEvent.KwLogoutEvent += CallLogout;
        GlobalEvent.MsgEvent += OnClickHome;
        _kwListener.LoginAction += SdkLoginCallBack;
    }

    protected override void Hidden()
    {
        GlobalEvent.ShowDialogEvent -= ShowDialog;
        GlobalEvent.KwChangeAccountEvent -= ChangeAccount;
        GlobalEvent.KwLogoutEvent -= CallLogout;
        GlobalEvent.MsgEvent -= OnClickHome;
        _kwListener.LoginAction -= SdkLoginCallBack;
    }

    protected override void Started()
    {
        IntentManager.GetDeviceId();
        IntentManager.GetPackageName();
        CreateDeviceInfo();
        _kwGameSdk.InitServer(_sdkParam.ServerId, _sdkParam.Server_Name, Partner, StrHelper.ConvertStr("300354"));
    }

    public override void InitSdk(bool hadInit)
    {
        if (hadInit) _kwGameSdk.InitState = 1;
        else _kwGameSdk.Init();
        _kwGameSdk.GetChannelId();
        _channelId = _kwGameSdk.ChannelId;
    }

    public override void SdkLogin() => Begin(Account.Own, _kwGameSdk.Login);

    public override void QQSdkLogin(Action callBack)
    {
        _sdkLoginAction = callBack;
        Begin(Account.QQ, _kwGameSdk.QQLogin);
    }

    public override void WXSdkLogin(Action callBack)
    {
        _sdkLoginAction = callBack;
        Begin(Account.WeChat, _kwGameSdk.WXLogin);
    }

    void Begin(Account account, Action login)
    {
        if (_kwGameSdk.InitState == 0 && !(account == Account.Own && _channelId == ReadyAnyway))
        {
            _kwGameSdk.MakeToast(StrHelper.ConvertStr("300303"));
            // Whatever was tapped may be tapped again.
            GlobalEvent.DispatchMsgEvent("home");
            return;
        }
        ModalService.Instance.OpenLoading();
        (_loginState, _loginMode) = (Phase.Running, account);
        login();
    }

    void SdkLoginCallBack(LoginData data)
    {
        _loginData = data;
        if (data != null) _kwGameSdk.InitDC(_sdkParam.MerchantId, _sdkParam.AppId, _sdkParam.ServerId, data.Uid, _sdkParam.AppKey);
        _loginState = Phase.Answered;
        ModalService.Instance.CloseLoading();
        _sdkLoginAction?.Invoke();
    }

    public override void Login(Action callBack)
    {
        _loginAction = callBack;
        if (_loginState != Phase.None && _loginData != null) EnterServer();
        else if (_loginMode == Account.Own) SdkLogin();
        else if (_loginMode == Account.QQ) QQSdkLogin(null);
        else WXSdkLogin(null);
    }

    void EnterServer()
    {
        ModalService.Instance.OpenLoading();
        _inServerId = IntentManager.GetInnerServerId(SdkType);
        Run(EnterServer(AndroidLogin, new()
        {
            ["accessKey"] = _loginData.AccessToken, ["deviceInfo"] = _deviceUniqueIdentifier, ["channelId"] = _channelId, ["sessionId"] = _loginData.SessionId,
            ["uid"] = _loginData.Uid, ["channel_user_id"] = _loginData.ChannelUserId, ["uname"] = _loginData.UserName, ["inServerId"] = _inServerId, ["version"] = "1",
            ["channelType"] = IntentManager.GetChannelType(SdkType),
        }));
    }

    protected override void OnEntered(string userId, bool isNew, JsonDictionary reply)
    {
        _loginState = Phase.None;
        _roleCreateTime = reply.GetValue("time", _roleCreateTime ?? "");
        if (isNew) _kwGameSdk.CreateRole(_roleCreateTime, long.Parse(userId, CultureInfo.InvariantCulture), _loginData.UserName, 1);
    }

    /// <summary>Once a login.</summary>
    public override void InitRole(long id, string name, int lv)
    {
        if (_hadInitRole) return;
        _hadInitRole = true;
        _kwGameSdk.InitRole(_roleCreateTime, id, name, lv);
        _kwGameSdk.ChooseServer(_sdkParam.ServerId, _sdkParam.Server_Name, Partner, StrHelper.ConvertStr("300354"));
    }

    public override void RoleLvUp(string lvUpTime, int lv) => _kwGameSdk.LevelUp(lvUpTime, lv);

    /// <summary>A menu of the game leads back to the title.</summary>
    void CallLogout()
    {
        _logoutState = true;
        Log.Info("the union channel logs out");
        _kwGameSdk.Logout();
    }

    /// <summary>The channel has logged somebody in or out.</summary>
    void ChangeAccount(bool isLogout)
    {
        if (_logoutState)
        {
            _logoutState = false;
            return;
        }
        // The game has not come to its title yet.
        if (AssetBundleService.Instance?.AssetIndices == null) return;
        SaveDataService.Instance.Reset();
        HadShowGamePoster = 0;
        CacheDataService.Instance.ClearData();
        ScenarioVoiceService.Release();
        _hadInitRole = false;
        if (isLogout && _channelId != KeepsLogin) _loginData = null;
        else if (ViewService.Instance.GetView<TitleView>() != null) return;
        TutorialService.Instance.OnCloseTutorial();
        ViewService.Instance.ChangeView(new TitleView.Context { OpenType = 1 });
    }

    public override void Pay(string productId, int fee, int game_money, string tradeNo, string subject, string body, string extInfo, string notifyUrl, string orderSign) =>
        _kwGameSdk.Pay(fee, game_money, subject, tradeNo, InServerId, body);

    public override void Pay(int uid, string username, string role, string serverId, string productId, int fee, int game_money, string tradeNo, string extInfo,
        string subject, string body, string notifyUrl, string orderSign) => _kwGameSdk.Pay(fee, game_money, subject, tradeNo, InServerId, body);
}
