namespace Tarnesk.Sdk;

/// <summary>Of the union channel.</summary>
public class KWCallbackListener : CallbackListener
{
    public const int StatusCode_Success = 1, StatusCode_Fail = 0, StatusCode_CancelLogin = 6001, StatusCode_FailLogin = -104, StatusCode_CloseLogin = -105;
    const string KeepsAccount = "21";

    public KWCallbackListener() => handlers = new()
    {
        ["Login"] = OnLoginCallback, ["qqLogin"] = OnLoginCallback, ["wxLogin"] = OnLoginCallback,
        ["Logout"] = OnLogoutCallback, ["Pay"] = OnPayCallback, ["Init"] = OnInitCallback, ["IsLogin"] = (_, _) => { },
    };

    public int InitState { get; private set; }
    /// <summary>Of the last login; none after a failed one.</summary>
    public LoginData LoginData { get; private set; }

    public event Action<LoginData> LoginAction;
    /// <summary>After a logout and a payment: the code, and which it was.</summary>
    public event Action<int, string> CallBack;

    public void OnKWGameSdkCallback(string jsonstr) => Receive(jsonstr);

    public void OnInitCallback(int code, string data) => InitState = code == StatusCode_Success ? 1 : 0;

    void OnLoginCallback(int code, string data)
    {
        Log.Info($"{StrHelper.ConvertStr(code == StatusCode_Success ? "300296" : "300297")}{code}");
        LoginData = code == StatusCode_Success ? ReadLogin(data) : null;
        if (LoginData == null) GlobalEvent.DispatchShowDialogEvent(data + StrHelper.ConvertStr("300298"));
        LoginAction?.Invoke(LoginData);
        GlobalEvent.DispatchChangeAccountEvent(false);
    }

    static LoginData ReadLogin(string data)
    {
        var account = Read(data);
        var name = account.GetValue("username", "");
        return new()
        {
            Uid = (string)account["uid"], ChannelUserId = (string)account["channel_user_id"], AccessToken = (string)account["access_token"],
            SessionId = (string)account["session_id"], UserName = name, NickName = name,
        };
    }

    void OnLogoutCallback(int code, string data)
    {
        CallBack?.Invoke(code, "logout");
        if (Engine.LsInstance?.ChannelId != KeepsAccount) GlobalEvent.DispatchChangeAccountEvent(true);
    }

    void OnPayCallback(int code, string data)
    {
        bool isPaid = code == StatusCode_Success;
        CallBack?.Invoke(code, isPaid ? "pay" : data);
        GlobalEvent.DispatchPayEvent(isPaid ? 1 : 0, isPaid ? "10010" : data, "", "");
        // It doesn't name the order: there is one at a time.
        PayHelper.OnPaid(isPaid, new() { { "message", new(data) } });
    }
}
