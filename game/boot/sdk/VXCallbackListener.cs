namespace Tarnesk.Sdk;

/// <summary>Of the publisher's own edition.</summary>
public class VXCallbackListener : CallbackListener
{
    public const int StatusCode_Success = 10010, StatusCode_Failed = 200, StatusCode_Error = 300, StatusCode_CancelRegister = 6001, StatusCode_CancelLogin = 6002;
    /// <summary>What a login event answers.</summary>
    public const int Login = 0, UserInformation = 1;
    /// <summary>The token of a login that has failed.</summary>
    public const string NoToken = "null";

    public VXCallbackListener() => handlers = new()
    {
        ["Login"] = OnLoginCallback, ["GetUserInfo"] = OnGetUserInfoCallback, ["Logout"] = OnLogoutCallback, ["Pay"] = OnPayCallback, ["Init"] = OnInitCallback,
        ["Register"] = (code, _) => { if (code == StatusCode_Success) VXGameSdk.login(); },
        ["AccountInvalid"] = (code, data) => { if (code == StatusCode_Success) VXGameSdk.showToast("OnAccountInvalidCallbackSuccess " + data); },
        ["IsLogin"] = (code, data) => VXGameSdk.showToast(code == StatusCode_Success
            ? "OnIsLoginCallbackSuccess  isLogin: " + data : $"OnIsLoginCallbackError  code: {code} message: +{data}"),
        ["IsRealNameAuth"] = (_, _) => { },
        ["NotPayExit"] = (_, data) => VXGameSdk.showToast("OnNotPayExitCallback - message: +" + data),
        ["Exit"] = (_, data) => OnExitCallback(data),
    };

    public void OnVXGameSdkCallback(string jsonstr) => Receive(jsonstr);

    /// <summary>There is no network.</summary>
    public void OnErrorCallback(string str)
    {
        Log.Info("OnErrorCallback");
        ViewService.Instance.ChangeView(new ErrorPopupView.Context { message = StrHelper.ConvertStr("300284") });
    }

    public virtual void OnInitCallback(int code, string data) => GlobalEvent.DispatchSdkInitEvent(code == StatusCode_Success ? 1 : 0);

    public virtual void OnExitCallback(string data)
    {
        VXGameSdk.showToast(data);
        World.Current.Machine.Quit();
    }

    void OnLoginCallback(int code, string data)
    {
        if (code != StatusCode_Success)
        {
            VXGameSdk.showToast(StrHelper.ConvertStr(code == LoginData.SdkErrorCode.UserCancelLogin ? "300280" : "300281"));
            GlobalEvent.DispatchLoginEvent(Login, Failure(code, data));
            return;
        }
        var account = Read(data);
        VXGameSdk.getUserInfo();
        GlobalEvent.DispatchLoginEvent(Login, new()
        {
            UserName = (string)account["username"], Uid = (string)account["uid"], NickName = (string)account["nickname"], AccessToken = (string)account["access_token"],
        });
    }

    void OnGetUserInfoCallback(int code, string data)
    {
        if (code != StatusCode_Success)
        {
            GlobalEvent.DispatchLoginEvent(UserInformation, Failure(code, data));
            return;
        }
        var account = Read(data);
        var login = new LoginData
        {
            Uid = int.Parse((string)account["uid"], CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture),
            UserName = (string)account["username"], AccessToken = (string)account["access_token"], LastLoginTime = (string)account["lastLoginTime"],
        };
        VXGameSdk.showToast(login.UserName + StrHelper.ConvertStr("300283"));
        GlobalEvent.DispatchLoginEvent(UserInformation, login);
    }

    void OnLogoutCallback(int code, string data)
    {
        if (code == StatusCode_Success) VXGameSdk.showToast(StrHelper.ConvertStr("300282"));
        GlobalEvent.DispatchMsgEvent("logout:" + code.ToString(CultureInfo.InvariantCulture));
    }

    void OnPayCallback(int code, string data) => PayHelper.OnPaid(code == StatusCode_Success, Read(data));
    static LoginData Failure(int code, string data) => new() { AccessToken = NoToken, ErrorCode = code, ErrorMsg = data };
}
