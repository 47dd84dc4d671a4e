using Tarnesk.Sdk;

namespace Tarnesk;

/// <summary>
/// The login of a publisher channel. What a channel does not know it ignores.
/// </summary>
public partial class LoginService : Component
{
    public const string AgreementKey = "isConfirmationAgreement";

    protected LoginData _loginData, _cacheData;
    protected SdkParam _sdkParam;
    protected string _roleCreateTime, _deviceUniqueIdentifier, _inServerId, _channelId;
    protected bool _hadInitRole;

    public long HadShowGamePoster { get; set; }
    /// <summary>The home screen has seen to the push notifications.</summary>
    public bool CheckXgOnce { get; set; }
    /// <summary>The publisher's login has been answered, so the terms may be asked about.</summary>
    public bool IsLoginAgreement;

    /// <summary>Of the login that is under way.</summary>
    public LoginData GetLoginData => _loginData;
    /// <summary>Of the last login at the game server.</summary>
    public LoginData LoginData => _cacheData;
    public SdkParam LoginSdkParam => _sdkParam;
    public string SdkType { get; set; }
    public string InServerId => _inServerId;
    public string ChannelId => _channelId;

    /// <summary>The terms are still to be agreed to on this device.</summary>
    public bool isConfirmationAgreement => Preferences.Current.GetString(AgreementKey) == "";

    /// <param name="hadInit">The publisher's side has been set up by an earlier run of the same program.</param>
    public virtual void InitSdk(bool hadInit) { }
    /// <summary>Calls back once the game server has let the player in.</summary>
    public virtual void Login(Action callBack) { }
    public virtual void QQSdkLogin(Action callBack) { }
    public virtual void WXSdkLogin(Action callBack) { }
    /// <summary>Opens the publisher's own login.</summary>
    public virtual void SdkLogin() { }
    public virtual void WebGlLogin() { }
    public virtual void RoleLvUp(string lvUpTime, int lv) { }
    public virtual void InitRole(long id, string name, int lv) { }

    public virtual void Pay(int uid, string username, string role, string serverId, string productId, int fee, int game_money, string tradeNo, string extInfo,
        string subject, string body, string notifyUrl, string orderSign) { }

    /// <summary>The player is filled in.</summary>
    public virtual void Pay(string productId, int fee, int game_money, string tradeNo, string subject, string body, string extInfo, string notifyUrl, string orderSign) { }

    protected void CreateDeviceInfo() => _deviceUniqueIdentifier = IntentManager.GetDeviceInfo();
}
