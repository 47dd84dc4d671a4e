using Tarnesk.Helpers;
using Tarnesk.Sdk;

namespace Tarnesk;

/// <summary>The login of the browser build: the page around the game knows the player, and hears from time to time that they still play.</summary>
public class WebLoginService : LoginService
{
    const int Ios = 1, Android = 2;

    WebCallbackListener _webListener;
    WebGame _webGame;
    float recRate, timer;

    protected override void Created()
    {
        _webListener = Object.Get<WebCallbackListener>() ?? Object.Add<WebCallbackListener>();
        _webGame = Object.Get<WebGame>() ?? Object.Add<WebGame>();
    }

    protected override void Shown()
    {
        GlobalEvent.OnWebSelectedChannelType += InitSdkParam;
        _webListener.LoginAction += WebLoginCallBack;
        _webListener.TimeConfigAction += OnTimeConfig;
    }

    protected override void Hidden()
    {
        GlobalEvent.OnWebSelectedChannelType -= InitSdkParam;
        _webListener.LoginAction -= WebLoginCallBack;
        _webListener.TimeConfigAction -= OnTimeConfig;
    }

    /// <summary>The player has chosen the phone system whose account to play.</summary>
    public void InitSdkParam(int selectChannelType)
    {
        _sdkParam = selectChannelType switch
        {
            Android => SdkType == SDKConst.Vost ? new SdkParamAndroid() : new SdkParamQuillora(),
            Ios => new SdkParamIos(),
            _ => null,
        };
        if (selectChannelType == Android)
        {
            IntentManager.GetDeviceId();
            IntentManager.GetPackageName();
        }
        CreateDeviceInfo();
        _channelId = IntentManager.GetChannelId(SdkType);
    }

    void WebLoginCallBack(LoginData data)
    {
        _loginData = data;
        ModalService.Instance.CloseLoading();
    }

    public override void SdkLogin() => _webGame.Login();

    public override void Login(Action callBack)
    {
        _loginAction = callBack;
        if (_loginData == null) return;
        ModalService.Instance.OpenLoading();
        Run(EnterServer(PathHelper.Combine(ConfigService.Instance.General.ApiUri, "login/login_vost"), new()
        {
            ["accessKey"] = _loginData.AccessToken, ["deviceInfo"] = _deviceUniqueIdentifier, ["channelId"] = _channelId, ["uid"] = _loginData.Uid, ["uname"] = _loginData.UserName,
            ["version"] = "1", ["inServerId"] = _inServerId, ["lastLoginTime"] = _loginData.LastLoginTime, ["channelType"] = IntentManager.GetChannelType(SdkType),
        }));
    }

    protected override void OnEntered(string userId, bool isNew, JsonDictionary reply)
    {
        if (isNew)
            _webGame.NotifyCreateRole(GetNickName(), userId, _sdkParam?.AppId, _sdkParam?.MerchantId, Number(_sdkParam?.ServerId), 1, 5, 0, null, null, null, null, 0, 0, 0, null, null, null, null, null);
        _webGame.NotifyLogin(1, Number(_cacheData.Uid), _channelId, Number(_sdkParam?.ServerId), _sdkParam?.ServerName, Number(userId), GetNickName(), _sdkParam?.AppId, _sdkParam?.MerchantId);
        _webGame.TimeConfigToPlexa([.. Report("config"), "1"]);
    }

    // What the page passes on to the publisher, in an order that both know.
    object[] Report(string kind) =>
    [
        _cacheData.Uid, Number(_sdkParam?.AppId), Number(_sdkParam?.ServerId), GetTimeStamp(true), _channelId, DeviceHelper.DeviceUniqueIdentifier, 0, 0, 0, null, SdkType, "webGL",
        DeviceHelper.DeviceModel, DeviceHelper.OperatingSystem, $"{World.Current.Machine.Pixels.X:0}*{World.Current.Machine.Pixels.Y:0}", null, _cacheData.Uid, UserService.Instance.userId, 1L, 5L,
        kind, DeviceHelper.DeviceUniqueIdentifier,
    ];

    static int Number(string text) => string.IsNullOrEmpty(text) ? 0 : int.Parse(text, CultureInfo.InvariantCulture);

    string GetNickName() => UserService.Instance.roleInfo?.nickname ?? _cacheData.UserName;

    /// <summary>In seconds, or in thousandths.</summary>
    public static long GetTimeStamp(bool bflag) => (long)Math.Round((DateTime.UtcNow - DateTime.UnixEpoch).TotalMilliseconds / (bflag ? 1000 : 1));

    void OnTimeConfig(int rate) => recRate = timer = rate;

    protected override void Frame()
    {
        if (recRate <= 0 || _cacheData == null || (timer -= World.Current.Clock.Delta) > 0) return;
        timer = recRate;
        _webGame.HeartBeat(Report("heartbeat"));
    }
}
