using Tarnesk.Sdk;

namespace Tarnesk;

/// <summary>Stands in for the union channel's closed part of the phone: one account, whichever login is chosen, and nothing for sale.</summary>
public static class UnionStandIn
{
    const int Success = KWCallbackListener.StatusCode_Success, Failed = KWCallbackListener.StatusCode_Fail;

    public static string Answer(string method, object[] args)
    {
        switch (method)
        {
            case "init": return "1";
            case "getChannelId": return IntentManager.GetChannelId(SDKConst.Kw);
            case "login": Send("Login", Success, Account()); break;
            case "qqLogin" or "wxLogin": Send(method, Success, Account()); break;
            case "logout": Send("Logout", Success, ""); break;
            case "pay": Send("Pay", Failed, "この端末では購入できません。"); break;
            case "makeToast": Toast.Show((string)args[0]); break;
        }
        return "";
    }

    static string Account() => Json.Serialize(new OrderedDictionary<string, string>
    {
        ["uid"] = PublisherStandIn.Uid, ["channel_user_id"] = PublisherStandIn.Uid, ["access_token"] = "local-" + PublisherStandIn.Uid, ["session_id"] = "local",
        ["username"] = PublisherStandIn.UserName,
    });

    static void Send(string type, int code, string data) => PhoneBridge.Reply<KWCallbackListener>((listener, text) => listener.OnKWGameSdkCallback(text),
        Json.Serialize(new OrderedDictionary<string, object> { ["callbackType"] = type, ["code"] = code, ["data"] = data }));
}
