namespace Tarnesk.Sdk;

/// <summary>What the publisher's closed part of the phone can be asked for. Its answers come later, to <see cref="VXCallbackListener"/>.</summary>
public static class VXGameSdk
{
    public const string SDK_JAVA_CLASS = "com.vxgamesdk.android.VXGameSdkCenter";

    public static void init(bool debug, string merchant_id, string app_id, string server_id, string app_key) => Call("init", debug, merchant_id, app_id, server_id, app_key);
    public static void login() => Call("login");
    public static void checkLogin() => Call("checkLogin");
    public static void isRealNameAuth() => Call("isRealNameAuth");
    public static void register() => Call("register");
    public static void logout() => Call("logout");
    public static void getUserInfo() => Call("getUserInfo");
    public static void notifyZone(string server_id, string server_name, string role_id, string role_name) => Call("notifyZone", server_id, server_name, role_id, role_name);
    public static void createRole(string role_name, string role_id) => Call("createRole", role_name, role_id);
    public static void InitDC(string merchantId, string appId, string serverId, string uid, string appKey) => Call("initDC", merchantId, appId, serverId, uid, appKey);
    public static void StopDC() => Call("stopDC");
    public static void showToast(string content) => Call("showToast", content);

    /// <summary>The product is not passed on: the order number stands for it.</summary>
    public static void pay(int uid, string username, string role, string serverId, string productId, int total_fee, int game_money, string out_trade_no,
        string subject, string body, string extension_info, string notify_url, string order_sign) =>
        Call("pay", uid, username, role, serverId, total_fee, game_money, out_trade_no, subject, body, extension_info, notify_url, order_sign);

    static void Call(string method, params object[] args) => PhoneBridge.Call(SDK_JAVA_CLASS, method, args);
}
