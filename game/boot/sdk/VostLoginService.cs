using Tarnesk.Sdk;

namespace Tarnesk;

/// <summary>Logs the player in at the publisher, and with what that says at the game server.</summary>
public class VostLoginService : LoginService
{
    enum Cancel { Idle = -1, Cancelled, Asked, Answered }
    enum Waiting { Idle = -1, ForLogin, ForInformation, ForServer }

    const int Success = 200, Failure = 500, Refused = 5012, NotInvited = 5009, Maintenance = 5010;

    Action _loginAction;
    int _sdkInitState;
    Cancel _cancelLoginStatus = Cancel.Idle;
    Waiting _loginDataNullStatus = Waiting.Idle;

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
            Run(InnerLogin(_loginData));
        }
    }

    void OnLoginCallback(int type, LoginData loginData)
    {
        if (type == 0) OnLoggedIn(loginData);
        if (type == 1) OnInformation(loginData);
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
        if (_loginDataNullStatus != Waiting.ForInformation || isConfirmationAgreement)
        {
            // The start button goes on from here.
            IsLoginAgreement = true;
            ModalService.Instance.CloseLoading();
            return;
        }
        _loginDataNullStatus = Waiting.ForServer;
        Run(InnerLogin(_loginData));
    }

    IEnumerator InnerLogin(LoginData loginData)
    {
        if (loginData == null)
        {
            Log.Info("GameError: SDK LoginData is null LoginService");
            ModalService.Instance.CloseLoading();
            yield break;
        }
        _cacheData = loginData;
        _inServerId = IntentManager.GetInnerServerId(SdkType);
        var envelope = new Envelope();
        var request = new HttpWebRequest().PostBytes(PathHelper.Combine(ConfigService.Instance.General.ApiUri, PathHelper.GetPlatformName(), "login/login_vost"),
            envelope.Seal(Json.Serialize(new OrderedDictionary<string, string>
            {
                ["accessKey"] = loginData.AccessToken, ["deviceInfo"] = _deviceUniqueIdentifier, ["channelId"] = _channelId, ["uid"] = loginData.Uid, ["version"] = "1",
                ["inServerId"] = _inServerId, ["lastLoginTime"] = loginData.LastLoginTime, ["channelType"] = IntentManager.GetChannelType(SdkType),
            })), null, (_, response) => OnReply(Json.Deserialize(envelope.Open(response.text))?.dictionary), (_, response) => OnFailed(response)).Request();
        while (!request.isDone) yield return null;
    }

    void OnReply(JsonDictionary reply)
    {
        if (reply == null)
        {
            Forget();
            ShowDialog("");
            return;
        }
        int status = (int)reply.GetValue("status_code", reply.GetValue("code", Failure));
        UserService.Instance.loginStatusCode = status;
        var message = reply.GetValue("message", "");
        switch (status)
        {
            case Success: Enter(reply.GetValue("user_id", ""), reply.GetValue("session_id", ""), reply.GetValue("new_user", 0) == 1); break;
            case Failure or Refused:
                Forget();
                ShowDialog(message);
                break;
            case NotInvited:
                _loginDataNullStatus = Waiting.Idle;
                var who = StrHelper.ConvertStr("300304") + _cacheData.Uid + StrHelper.ConvertStr("300305") + _channelId;
                IntentManager.CopyToClipboard(who);
                ShowDialog($"{message}\n\n{StrHelper.ConvertStr("300306")}<color=#ff3300ff>{who}</color>");
                break;
            case Maintenance:
                _loginDataNullStatus = Waiting.Idle;
                ModalService.Instance.CloseLoading();
                ViewService.Instance.ChangeView(nameof(MaintenanceView));
                break;
            default:
                Forget();
                ShowDialog(string.Format(StrHelper.ConvertStr("300307") ?? "{0}", message));
                break;
        }
    }

    void Enter(string userId, string sessionId, bool isNew)
    {
        if (userId == "" || sessionId == "")
        {
            Forget();
            ShowDialog("");
            return;
        }
        UserService.Instance.Login(userId, sessionId);
        var name = _loginData?.UserName ?? _cacheData.UserName;
        if (isNew) VXGameSdk.createRole(name, userId);
        VXGameSdk.notifyZone(_sdkParam.ServerId, _sdkParam.ServerName, userId, name);
        Forget();
        _cancelLoginStatus = Cancel.Idle;
        ModalService.Instance.CloseLoading();
        _loginAction?.Invoke();
    }

    void OnFailed(HttpResponse response)
    {
        Forget();
        UserService.Instance.loginStatusCode = Failure;
        UserService.Instance.Logout();
        ModalService.Instance.CloseLoading();
        ErrorService.Instance.ShowError(ErrorCode.FailedLogin, response?.error ?? "");
    }

    // The next tap on the start button begins with the publisher again.
    void Forget() => (_loginData, _loginDataNullStatus) = (null, Waiting.Idle);

    // Its button gives the start button back.
    static void ShowDialog(string msg)
    {
        ViewService.Instance.AddModalView(new DialogView.Context
        {
            Type = 1, Content = string.IsNullOrEmpty(msg) ? StrHelper.ConvertStr("300308") : msg, OnConfirm = () => GlobalEvent.DispatchMsgEvent("home"),
        });
        UserService.Instance.Logout();
        ModalService.Instance.CloseLoading();
    }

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

    void OnClickHome(string msg)
    {
        if (msg == "home" && ViewService.Instance.CurrentView == nameof(TitleView)) ModalService.Instance.CloseLoading();
    }
}
