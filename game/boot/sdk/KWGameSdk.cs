namespace Tarnesk.Sdk;

/// <summary>What the union channel's closed part can be asked for. Most answers come later, to <see cref="KWCallbackListener"/>.</summary>
public class KWGameSdk : Component
{
    public const string SDK_JAVA_CLASS = "com.vxgamesdk.kw.KWGameSdkCenter";

    /// <summary>Of the publisher behind the union.</summary>
    public string ChannelId { get; private set; }
    /// <summary>1 when it is ready.</summary>
    public int InitState { get; set; }
    public bool SdkIsLogin { get; private set; }

    public void Init() => InitState = int.Parse(Call("init"), CultureInfo.InvariantCulture);
    public void GetChannelId() => ChannelId = Call("getChannelId");
    public void IsLogin() => SdkIsLogin = Call("isLogin") == "true";
    public void Login() => Call("login");
    public void QQLogin() => Call("qqLogin");
    public void WXLogin() => Call("wxLogin");
    public void CheckLogin() => Call("checkLogin");
    public void Logout() => Call("logout");
    public void InitServer(string serverId, string serverName, string cpId, string gameServerName) => Call("initServer", serverId, serverName, cpId, gameServerName);
    public void ChooseServer(string serverId, string serverName, string cpId, string gameServerName) => Call("chooseServer", serverId, serverName, cpId, gameServerName);
    public void CreateRole(string createTime, long id, string name, int lv) => Call("createRole", createTime, id, name, lv);
    public void InitRole(string createTime, long id, string name, int lv) => Call("initRole", createTime, id, name, lv);
    public void LevelUp(string lvUpTime, int lv) => Call("levelUp", lvUpTime, lv);
    public void InitDC(string merchantId, string appId, string serverId, string uid, string appKey) => Call("initDC", merchantId, appId, serverId, uid, appKey);
    public void Pay(int fee, int productCount, string productName, string tradeNo, string extInfo, string subject) => Call("pay", fee, productCount, productName, tradeNo, extInfo, subject);
    public void MakeToast(string content) => Call("makeToast", content);

    static string Call(string method, params object[] args) => PhoneBridge.Call(SDK_JAVA_CLASS, method, args);
}
