using Tarnesk.Sdk;

namespace Tarnesk;

/// <summary>
/// Notices between parts that don't know each other. Whoever listens subscribes when shown and unsubscribes when hidden.
/// </summary>
public static class GlobalEvent
{
    // Progress goes from 0 to 1.
    public static event Action<float> BattleResLoadEvent, ProgressLoadEvent, CompleteLoadEvent;
    public static event Action<float, string> ProgressDownloadEvent;
    public static event Action<string> CompleteDownloadEvent;

    public static event Action<int> SdkInitEvent;
    public static event Action<int, LoginData> SdkLoginEvent;
    /// <summary>Kind, the game's order number, the publisher's trade number, a message.</summary>
    public static event Action<int, string, string, string> SdkPayEvent;
    /// <summary>True for a logout.</summary>
    public static event Action<bool> KwChangeAccountEvent;
    public static event Action KwLogoutEvent, BuyFailedEvent;
    public static event Action<int> OnWebSelectedChannelType;

    /// <summary>A word: "GameError", "Maintenance", "VersionUp", "OnViewWillChange", "showModel", "KeybonusSucc", "home", "logout:" with a code.</summary>
    public static event Action<string> MsgEvent;
    public static event Action<string> TipsEvent, ShowDialogEvent, ChangeNameEvent;
    /// <summary>Card id, a colon, the key of the voice.</summary>
    public static event Action<string> HomeSayEvent;

    public static event Action<ShareData> ShareEvent;
    /// <summary>0 failed, 1 shared, 2 cancelled.</summary>
    public static event Action<int> ShareResultEvent;

    public static void DispatchBattleResLoad(float process) => BattleResLoadEvent?.Invoke(process);
    public static void DispatchProgressLoad(float progress) => ProgressLoadEvent?.Invoke(progress);
    public static void DispatchCompleteLoad(float value) => CompleteLoadEvent?.Invoke(value);
    public static void DispatchProgressDownload(float progress, string bundleName) => ProgressDownloadEvent?.Invoke(progress, bundleName);
    public static void DispatchCompleteDownload(string bundleName) => CompleteDownloadEvent?.Invoke(bundleName);
    public static void DispatchSdkInitEvent(int state) => SdkInitEvent?.Invoke(state);
    public static void DispatchLoginEvent(int type, LoginData loginData) => SdkLoginEvent?.Invoke(type, loginData);
    public static void DispatchPayEvent(int type, string orderNo, string vxTradeNo, string msg) => SdkPayEvent?.Invoke(type, orderNo, vxTradeNo, msg);
    public static void DispatchMsgEvent(string msg) => MsgEvent?.Invoke(msg);
    public static void DispatchTipsEvent(string tip) => TipsEvent?.Invoke(tip);
    public static void DispatchShareEvent(ShareData shareData) => ShareEvent?.Invoke(shareData);
    public static void DispatchShareResultEvent(int result) => ShareResultEvent?.Invoke(result);
    public static void DispatchChangeNameEvent(string nikename) => ChangeNameEvent?.Invoke(nikename);
    public static void DispatchHomeSayEvent(string word) => HomeSayEvent?.Invoke(word);
    public static void DispatchChangeAccountEvent(bool isLogout) => KwChangeAccountEvent?.Invoke(isLogout);
    public static void DispatchShowDialogEvent(string msg) => ShowDialogEvent?.Invoke(msg);
    public static void DispatchKWLogoutEvent() => KwLogoutEvent?.Invoke();
    public static void DispatchBuyFailedEvent() => BuyFailedEvent?.Invoke();
    public static void DispatchWebSelectedChannelType(int selectedPlatform) => OnWebSelectedChannelType?.Invoke(selectedPlatform);
}
