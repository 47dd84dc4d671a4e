using Tarnesk.Sdk;

namespace Tarnesk;

/// <summary>
/// Stands in for the publisher's closed part of the phone: one account on this device, made up once, that logs in without a question.
/// </summary>
public static class PublisherStandIn
{
    const string UidKey = "PublisherUid", NameKey = "PublisherName";
    const int Success = VXCallbackListener.StatusCode_Success, Failed = VXCallbackListener.StatusCode_Failed;

    static bool isLoggedIn;

    /// <summary>How the next logins end: 10010 well, 6002 cancelled by the player, anything else refused.</summary>
    public static int LoginCode { get; set; } = Success;

    /// <summary>The server takes orders for which nobody pays. Set for the sample server only.</summary>
    public static bool SellsForTest { get; set; }

    static string Uid
    {
        get
        {
            var kept = Preferences.Current;
            if (!kept.Has(UidKey)) kept.Set(UidKey, Random.Shared.Next(10_000_000, int.MaxValue).ToString(CultureInfo.InvariantCulture));
            return kept.GetString(UidKey);
        }
    }

    static string UserName => Preferences.Current.GetString(NameKey, "旅人");

    internal static string Answer(string method, object[] args)
    {
        switch (method)
        {
            case "init": Send("Init", Success, ""); break;
            case "login":
                isLoggedIn = LoginCode == Success;
                Send("Login", LoginCode, isLoggedIn ? Account() : "");
                break;
            case "getUserInfo": Send("GetUserInfo", isLoggedIn ? Success : Failed, isLoggedIn ? Account() : "not logged in"); break;
            case "logout":
                isLoggedIn = false;
                Send("Logout", Success, "");
                break;
            case "pay": Pay(order: (string)args[6], product: (string)args[7]); break;
            case "showToast": Toast.Show((string)args[0]); break;
        }
        return null;
    }

    // No money moves, and the player is told so.
    static void Pay(string order, string product)
    {
        void Answer(int code, string key, string value) =>
            Send("Pay", code, Json.Serialize(new OrderedDictionary<string, string> { ["out_trade_no"] = order, [key] = value }));

        if (SellsForTest)
            Dialog.Show("お試し購入", $"{product}\nこれはお試しです。お金はかかりません。", "購入する", () => Answer(Success, "vx_trade_no", "test-" + order),
                "やめる", () => Answer(Failed, "message", "購入をとりやめました。"));
        else Answer(Failed, "message", "この端末では購入できません。");
    }

    static string Account() => Json.Serialize(new OrderedDictionary<string, string>
    {
        ["uid"] = Uid, ["username"] = UserName, ["nickname"] = UserName, ["access_token"] = "local-" + Uid,
        ["lastLoginTime"] = DateTimeOffset.Now.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture),
    });

    internal static void Send(string type, int code, string data) => PhoneBridge.Reply<VXCallbackListener>((listener, text) => listener.OnVXGameSdkCallback(text),
        Json.Serialize(new OrderedDictionary<string, object> { ["callbackType"] = type, ["code"] = code, ["data"] = data }));
}
