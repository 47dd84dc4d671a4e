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

    internal static string Uid
    {
        get
        {
            var kept = Preferences.Current;
            // What is no number is damaged, and no server takes it.
            if (kept.GetInt(UidKey) == 0) kept.Set(UidKey, Random.Shared.Next(10_000_000, int.MaxValue).ToString(CultureInfo.InvariantCulture));
            return kept.GetString(UidKey);
        }
    }

    /// <summary>The account bears the player's name, so that the title greets him by it.</summary>
    public static string UserName
    {
        internal get => Preferences.Current.GetString(NameKey, "旅人");
        set => Preferences.Current.Set(NameKey, value);
    }

    public static string Answer(string method, object[] args)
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
            case "pay": Pay(order: (string)args[6], product: (string)args[7], address: (string)args[10], sign: (string)args[11]); break;
            case "showToast": Toast.Show((string)args[0]); break;
        }
        return null;
    }

    // No money moves, and the player is told so. The game's server hears it first, as from every publisher.
    static void Pay(string order, string product, string address, string sign)
    {
        if (SellsForTest)
            Dialog.Show("お試し購入", $"{product}\nこれはお試しです。お金はかかりません。", "購入する", () => ViewService.Instance.Run(Settle("paid")),
                "やめる", () => ViewService.Instance.Run(Settle("cancelled")));
        else Answer(Failed, "message", "この端末では購入できません。");

        void Answer(int code, string key, string value) =>
            Send("Pay", code, Json.Serialize(new OrderedDictionary<string, string> { ["out_trade_no"] = order, [key] = value }));

        IEnumerator Settle(string result)
        {
            var word = new WebForm();
            foreach (var (name, value) in new[] { ("out_trade_no", order), ("order_sign", sign), ("result", result) }) word.Add(name, value);
            using var transfer = WebTransfer.Post(address, word);
            while (!transfer.IsDone) yield return null;
            if (result != "paid") Answer(Failed, "message", "購入をとりやめました。");
            else if (transfer.Error == null && Json.Deserialize(transfer.Text)?.dictionary?.GetValue("result", "") == "success") Answer(Success, "vx_trade_no", "test-" + order);
            else Answer(Failed, "message", "お支払いができませんでした。");
        }
    }

    static string Account() => Json.Serialize(new OrderedDictionary<string, string>
    {
        ["uid"] = Uid, ["username"] = UserName, ["nickname"] = UserName, ["access_token"] = "local-" + Uid,
        ["lastLoginTime"] = DateTimeOffset.Now.ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture),
    });

    internal static void Send(string type, int code, string data) => PhoneBridge.Reply<VXCallbackListener>((listener, text) => listener.OnVXGameSdkCallback(text),
        Json.Serialize(new OrderedDictionary<string, object> { ["callbackType"] = type, ["code"] = code, ["data"] = data }));
}
