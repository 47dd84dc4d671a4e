using Tarnesk.Helpers;
using Tarnesk.Models;
using Tarnesk.Sdk;

namespace Tarnesk;

// What is asked on the way to a login, past the remote calls: accounts of the browser's title screen, and the login of developers.
public partial class UserService
{
    const int IPhone = 1, Android = 2, Success = 200, Failure = 500, Barred = 5012;

    /// <summary>In a browser: the phone system whose account the player has chosen, 1 or 2.</summary>
    public int selectedChannelType { get; set; }

    /// <summary>Whose buttons can be pressed.</summary>
    public List<PlatformInfo> platformInfos { get; private set; }

    /// <summary>The chosen account; null when the server knows none.</summary>
    public RoleInfo roleInfo { get; private set; }

    public record PlatformInfo(int channelType, bool isShow);

    static Configs.General General => ConfigService.Instance.General;

    /// <summary>Asks for the account that a publisher login has on a phone system. Calls back whatever the server answers.</summary>
    public IEnumerator RequestGetRole(LoginData loginData, string ctype, Action onSucceed)
    {
        if (loginData == null) yield break;
        var type = int.Parse(ctype);
        var envelope = new Envelope(GetRoleKey(type), Guid.NewGuid().ToString("N"));
        var url = PathHelper.Combine(General.ApiUri, type == IPhone ? "iphone" : "android", General.LOGIN_GETROLE_PATH);
        yield return Send(new HttpWebRequest().PostBytes(url, envelope.Seal(Json.Serialize(new OrderedDictionary<string, string>
        {
            ["uid"] = loginData.Uid, ["uname"] = loginData.UserName, ["version"] = "1", ["channelType"] = ctype,
        })), null, (_, response) =>
        {
            roleInfo = Json.Deserialize(envelope.Open(response.text))?.dictionary is { } role ? new(role) : null;
            onSucceed?.Invoke();
        }, OnFailed));
    }

    static string GetRoleKey(int type)
    {
        if (type == IPhone) return CipherKeys.Of("Role1").Key;
        if (type == Android) return CipherKeys.Of("Dev").Key;
        Log.Info(" You need other encrypt key ");
        return NetworkService.Instance.ENCRYPT_KEY;
    }

    /// <summary>Asks which accounts the browser's title screen may offer. The answer comes in the clear.</summary>
    public Routine GetPlatFromInfo() => Run(Send(new HttpWebRequest().Get(
        PathHelper.Combine(General.ApiUri, PathHelper.GetPlatformName(), General.LOGIN_PLATFROMINFO_PATH), null, null, (_, response) => platformInfos =
        [
            .. (Json.Deserialize(response.text)?.dictionary ?? []).Values.Objects()
                .Select(info => new PlatformInfo((int)info.GetValue("channel_type", 0), info.GetValue("is_show", false))),
        ], OnFailed)));

    // The waiting mark was opened by whoever asks.
    static IEnumerator Send(HttpRequest request)
    {
        request.Request();
        while (!request.isDone) yield return null;
        ModalService.Instance.CloseLoading();
    }

    static void OnFailed(HttpRequest request, HttpResponse response) => ErrorService.Instance.ShowError(ErrorCode.FailedLogin, response.error);

    /// <summary>Logs a developer in with nothing but an account's id.</summary>
    public Routine DebugLogin(string platformId)
    {
        ArgumentException.ThrowIfNullOrEmpty(platformId);
        ModalService.Instance.OpenLoading();
        var envelope = new Envelope();
        var sdk = SDKConst.Of(General.channel);
        return Run(Send(new HttpWebRequest().PostBytes(
            PathHelper.Combine(General.ApiUri, PathHelper.GetPlatformName(), General.DEBUG_LOGIN_PATH), envelope.Seal(Json.Serialize(new OrderedDictionary<string, string>
            {
                ["platformId"] = platformId,
                ["deviceInfo"] = $"{DeviceHelper.DeviceUniqueIdentifier};{DeviceHelper.OperatingSystem};{DeviceHelper.DeviceModel};{General.PackageName}",
                ["channelId"] = IntentManager.GetChannelId(sdk),
                ["inServerId"] = IntentManager.GetInnerServerId(sdk),
                ["channelType"] = IntentManager.GetChannelType(sdk),
                ["client_version_code"] = General.VersionCode,
            })), null, (_, response) => OnDebugLogin(Json.Deserialize(envelope.Open(response.text))?.dictionary ?? []), (request, response) =>
            {
                OnFailed(request, response);
                loginStatusCode = Failure;
                Forget();
            })));
    }

    void OnDebugLogin(JsonDictionary reply)
    {
        loginStatusCode = (int)reply.GetValue("status_code", Failure);
        if (loginStatusCode == Success)
        {
            Login(reply.GetValue("user_id", ""), reply.GetValue("session_id", ""));
            return;
        }
        if (loginStatusCode is Failure or Barred) ShowDialog(reply.GetValue("message", ""));
        Forget();
    }

    static void ShowDialog(string msg) =>
        ViewService.Instance.AddModalView(new DialogView.Context { Type = 1, Content = msg == "" ? StrHelper.ConvertStr("300357") : msg });
}
