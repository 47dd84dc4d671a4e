namespace Tarnesk;

/// <summary>What an advertising service can be told. This build has none of them and tells nobody anything.</summary>
public interface IAdTracking
{
    void Init(string appId, string channel, string custom) { }
    void Register(string account, string invitation) { }
    void Login(string account) { }
    void DeepLink(string link) { }
    void CreateRole(string role) { }
    void LevelPass(string account, string level) { }
    void GuideFinished(string account, string content) { }
    void Pay(string account, string order, int amount, string currency, string payType) { }

    static IAdTracking Current { get; set; } = new Nobody();
    sealed class Nobody : IAdTracking;
}

public static class TDConst
{
    /// <summary>Of the game at the tracking service.</summary>
    public static string APPID => CipherKeys.Of("Tracking").Key;

    public static readonly Dictionary<string, string> ChannelId2Name = new()
    {
        ["1"] = "UC九游", ["2"] = "百度", ["3"] = "360", ["4"] = "小米", ["5"] = "PPS", ["6"] = "新浪平台", ["7"] = "178平台", ["15"] = "当乐", ["16"] = "豌豆荚",
        ["17"] = "OPPO", ["18"] = "优酷", ["19"] = "拇指玩", ["20"] = "布卡", ["21"] = "4399", ["22"] = "37", ["23"] = "vivo", ["24"] = "vostrani",
    };
}

/// <summary>Reports the player's first steps and payments to the tracking service. No screen does so yet.</summary>
public static class TDAdTrackingScript
{
    static (string Account, string Order, int Amount, string Currency, string PayType) pending = ("", "", 0, "", "");

    static IAdTracking Service => IAdTracking.Current;

    public static void OnInit() => Service.Init(TDConst.APPID, TDConst.ChannelId2Name["24"], "vost");
    public static void OnRegister(string name, string id) => Service.Register(name, id == "" ? null : id);
    public static void OnLogin(string name) => Service.Login(name);
    public static void OnReceiveDeepLink(string link) => Service.DeepLink(link);
    public static void OnCreateRole(string role) => Service.CreateRole(role);
    public static void OnLevelPass(string account, string levelid) => Service.LevelPass(account, levelid);
    public static void OnGuideFinished(string account, string content) => Service.GuideFinished(account, content);

    public static void OnStartPay(string account, string orderId, int amount, string currencyType, string payType) => pending = (account, orderId, amount, currencyType, payType);

    /// <summary>The payment that was started last has been made.</summary>
    public static void OnPay()
    {
        var (account, order, amount, currency, payType) = pending;
        if (account == "" && order == "") return;
        if (ConfigService.Instance.General.channel == Configs.General.ChannelEnum.Vost) Service.Pay(account, order, amount, currency, payType);
        pending = ("", "", 0, "", "");
    }
}

/// <summary>The names under which an analytics service counts events. It sends none.</summary>
public class KPIService : Singleton<KPIService>
{
    public enum EventId { Test, PayMonay, BuySuccess, BuyInvalid, IAPSecurityException }

    static readonly Dictionary<EventId, string> EventBuff = Enum.GetValues<EventId>().ToDictionary(id => id, id => CipherKeys.Of("Event" + id).Key);

    public void SendEvent(EventId eId) { }
    public string GetId2Token(EventId id) => EventBuff[id];
    public bool IsUsableNetwork() => System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable();
}

/// <summary>
/// Asks a vendor's offer wall whether it is open for this player: first the advertising id, then the wall's conversion, then its state.
/// The vendor answers by the methods that begin with On. There is no vendor in this build, so no answer comes.
/// </summary>
public class QePControlService : SingletonComponent<QePControlService>
{
    /// <summary>A request to the vendor by its name and value.</summary>
    public Action<string, string> Vendor { get; set; } = (_, _) => { };

    public bool IsEnable => true;
    public bool IsEnableOfferWall { get; private set; }

    public void Initialize() => GetAdvertisingId();
    public void GetAdvertisingId() => Ask("advertisingId");
    public void WallConversion() => Ask("wallConversion");
    public void CheckOfferWall() => Ask("checkOfferWall");

    void Ask(string request, string value = "") => ConnectionService.Instance.SafeConnection(() => Vendor(request, value));

    public void OnGetAdvertisingId(string advertisingId)
    {
        Log.Info("OnGetAdvertisingId");
        Vendor("appId", CipherKeys.Of("OfferWall").Key);
        Vendor("userId", advertisingId);
        Vendor("sandbox", "true");
        WallConversion();
    }

    public void OnWallConversion(string message)
    {
        Log.Info("OnWallConversion:" + message);
        CheckOfferWall();
    }

    public void OnCheckOfferWall(string message)
    {
        Log.Info("OnCheckOfferWall:" + message);
        if (Json.Deserialize(message)?.GetObject("success") is { } isOpen) IsEnableOfferWall = (bool)isOpen;
    }

    public void OnGetIncentiveSuccess(string message)
    {
        var incentives = Json.Deserialize(message)?.GetObject("incentives")?.collection;
        if (incentives is not { Count: > 0 }) Log.Info("OnGetIncentiveSuccess: incentive does not exist");
        foreach (var incentive in incentives ?? []) Log.Info($"OnGetIncentiveSuccess fromAppId:{incentive["fromAppId"]}");
    }

    public void OnGetIncentiveNoConversion(string message) => Log.Info("OnGetIncentiveNoConversion:" + message);
    public void OnGetIncentiveError(string message) => Log.Info("OnGetIncentiveError:" + message);
}
