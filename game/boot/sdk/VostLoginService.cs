using Tarnesk.Sdk;

namespace Tarnesk;

/// <summary>Logs the player in at the publisher, and with what that says at the game server.</summary>
public class VostLoginService : LoginService
{
    enum Cancel { Idle = -1, Cancelled, Asked, Answered }
    enum Waiting { Idle = -1, ForLogin, ForInformation, ForServer }

    int _sdkInitState;
    Cancel _cancelLoginStatus = Cancel.Idle;
    Waiting _loginDataNullStatus = Waiting.Idle;

    protected override bool KnowsMaintenance => true;

    protected override void Shown()
    {
        GlobalEvent.SdkInitEvent += OnSdkInitCallback;
        GlobalEvent.SdkLoginEvent += OnLoginCallback;
        GlobalEvent.MsgEvent += OnLogoutCallback;
        GlobalEvent.MsgEvent += OnClickHome;
    }

    protected override void Hidden()
    {
        GlobalEvent.SdkInitEvent -= OnSdkInitCallback;
        GlobalEvent.SdkLoginEvent -= OnLoginCallback;
        GlobalEvent.MsgEvent -= OnLogoutCallback;
        GlobalEvent.MsgEvent -= OnClickHome;
    }

    public override void InitSdk(bool hadInit)
    {
        ModalService.Instance.OpenLoading();
        _sdkParam = SdkType == SDKConst.Vost ? new SdkParamAndroid() : new SdkParamQuillora();
        if (hadInit) OnSdkInitCallback(1);
        else VXGameSdk.init(false, _sdkParam.MerchantId, _sdkParam.AppId, _sdkParam.ServerId, _sdkParam.AppKey);
        IntentManager.GetDeviceId();
        IntentManager.GetPackageName();
        CreateDeviceInfo();
        _channelId = IntentManager.GetChannelId(SdkType);
    }

    void OnSdkInitCallback(int state)
    {
        ModalService.Instance.CloseLoading();
        Log.Info($"OnSdkInitCallback state = {state}");
        _sdkInitState = state;
    }

    public override void SdkLogin()
    {
        if (_sdkInitState == 0)
        {
            VXGameSdk.showToast(StrHelper.ConvertStr("300303"));
            GlobalEvent.DispatchMsgEvent("home");
            return;
        }
        ModalService.Instance.OpenLoading();
        VXGameSdk.login();
    }

    public override void Login(Action callBack)
    {
        _loginAction = callBack;
        if (_cancelLoginStatus == Cancel.Cancelled || _loginData == null)
        {
            (_cancelLoginStatus, _loginDataNullStatus) = (Cancel.Asked, Waiting.ForLogin);
            SdkLogin();
        }
        else if (string.IsNullOrEmpty(_loginData.LastLoginTime))
        {
            _loginDataNullStatus = Waiting.ForInformation;
            ModalService.Instance.OpenLoading();
            VXGameSdk.getUserInfo();
        }
        else if (_loginDataNullStatus != Waiting.ForServer)
        {
            ModalService.Instance.OpenLoading();
            EnterServer();
        }
    }

    void OnLoginCallback(int type, LoginData loginData)
    {
        if (type == VXCallbackListener.Login) OnLoggedIn(loginData);
        if (type == VXCallbackListener.UserInformation) OnInformation(loginData);
    }

    void OnLoggedIn(LoginData loginData)
    {
        if (loginData.AccessToken == VXCallbackListener.NoToken)
        {
            ModalService.Instance.CloseLoading();
            if (loginData.ErrorCode is LoginData.SdkErrorCode.UserCancelLogin or LoginData.SdkErrorCode.UserCancelRegister) _cancelLoginStatus = Cancel.Cancelled;
            _loginDataNullStatus = Waiting.Idle;
            return;
        }
        _loginData = loginData;
        VXGameSdk.InitDC(_sdkParam.MerchantId, _sdkParam.AppId, _sdkParam.ServerId, loginData.Uid, _sdkParam.AppKey);
        if (_cancelLoginStatus == Cancel.Asked) _cancelLoginStatus = Cancel.Answered;
        if (_loginDataNullStatus == Waiting.ForLogin) _loginDataNullStatus = Waiting.ForInformation;
    }

    void OnInformation(LoginData loginData)
    {
        if (loginData.AccessToken != VXCallbackListener.NoToken && _loginData != null) _loginData.LastLoginTime = loginData.LastLoginTime;
        if (_loginDataNullStatus == Waiting.ForInformation && _loginData != null && !isConfirmationAgreement)
        {
            EnterServer();
            return;
        }
        IsLoginAgreement = true;
        ModalService.Instance.CloseLoading();
        // A late answer must not disturb a login that is under way at the server, or done.
        if (_loginDataNullStatus == Waiting.ForServer || UserService.Instance.isLoggedin) return;
        // The start button goes on from here.
        _loginDataNullStatus = Waiting.Idle;
        GlobalEvent.DispatchMsgEvent("home");
    }

    void EnterServer()
    {
        _loginDataNullStatus = Waiting.ForServer;
        _inServerId = IntentManager.GetInnerServerId(SdkType);
        Run(EnterServer(AndroidLogin, new()
        {
            ["accessKey"] = _loginData.AccessToken, ["deviceInfo"] = _deviceUniqueIdentifier, ["channelId"] = _channelId, ["uid"] = _loginData.Uid, ["version"] = "1",
            ["inServerId"] = _inServerId, ["lastLoginTime"] = _loginData.LastLoginTime, ["channelType"] = IntentManager.GetChannelType(SdkType),
        }));
    }

    protected override void OnAttemptEnded() => _loginDataNullStatus = Waiting.Idle;

    protected override void OnEntered(string userId, bool isNew, JsonDictionary reply)
    {
        _cancelLoginStatus = Cancel.Idle;
        if (isNew) VXGameSdk.createRole(_cacheData.UserName, userId);
        VXGameSdk.notifyZone(_sdkParam.ServerId, _sdkParam.ServerName, userId, _cacheData.UserName);
    }

    // The word, then the publisher's code.
    void OnLogoutCallback(string msg)
    {
        if (!msg.Contains("logout")) return;
        ModalService.Instance.CloseLoading();
        if (msg.Split(':') is not [_, "10010", ..])
        {
            ErrorService.Instance.ShowError(ErrorCode.SdkLogoutFailed);
            return;
        }
        _loginData = null;
        UserService.Instance.Logout();
        VXGameSdk.getUserInfo();
    }

    public override void Pay(string productId, int fee, int game_money, string tradeNo, string subject, string body, string extInfo, string notifyUrl, string orderSign) =>
        Pay(int.Parse(LoginData.Uid, CultureInfo.InvariantCulture), LoginData.UserName, LoginData.NickName, _sdkParam.ServerId, productId, fee, game_money, tradeNo, extInfo,
            subject, body, notifyUrl, orderSign);

    /// <summary>The publisher is told the inner server in place of the caller's own words.</summary>
    public override void Pay(int uid, string username, string role, string serverId, string productId, int fee, int game_money, string tradeNo, string extInfo,
        string subject, string body, string notifyUrl, string orderSign) =>
        VXGameSdk.pay(uid, username, role, serverId, productId, fee, game_money, tradeNo, subject, body, InServerId, notifyUrl, orderSign);
}
