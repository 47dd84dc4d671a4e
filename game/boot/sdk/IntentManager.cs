using Tarnesk.Configs;

namespace Tarnesk;

/// <summary>The words that name a publisher channel.</summary>
public static class SDKConst
{
    public const string Vost = "vost", Quillora = "quillora", Kw = "kw", IosAppStore = "ios";

    public static string Of(General.ChannelEnum channel) => channel switch
    {
        General.ChannelEnum.KW => Kw,
        General.ChannelEnum.Quillora => Quillora,
        _ => Vost,
    };
}

/// <summary>The bridge to what the device does itself. Some of what it says is kept until the program ends.</summary>
public class IntentManager : Component
{
    public const string ClassName = "com.vostrani.qlvt.util.MessageCenter";
    const string DevelopersAccount = "10010", NoAccount = "null_id";

    public static string DeviceId { get; private set; } = "";
    public static string PackageName { get; private set; } = "";
    /// <summary>Free space: for the player, and in bytes.</summary>
    public static string AvailableStorage { get; private set; } = "";
    public static long AvailableStorageNum { get; private set; }
    /// <summary>Goes with every call to the server.</summary>
    public static string ChannelId { get; private set; }

    public static string GetChannelId(string type) => ChannelId = type switch { SDKConst.Quillora => "10", SDKConst.Kw => "24", _ => "1" };
    public static string GetChannelType(string type) => type switch { SDKConst.Quillora => "3", SDKConst.Kw => "4", _ => "2" };
    public static string GetInnerServerId(string type) => type switch { SDKConst.Quillora => "30001", SDKConst.Kw => "40001", _ => "20001" };

    public static string GetDeviceId() => DeviceId = Call("getDeviceIdFromGame");
    public static string GetPackageName() => PackageName = Call("getPackageName");
    public static string GetAvailableStorage() => AvailableStorage = Call("getAvailableStorage");
    public static long GetAvailableStorageNum() => AvailableStorageNum = long.Parse(Call("getAvailableStorageNum"), CultureInfo.InvariantCulture);

    public static string GetHost2Ip(int type) => Call("getHost2Ip", type);
    public static string GetDeviceInfoFromPlexa() => Call("getDeviceInfoFromPlexa");
    public static string GetNetInfoFromPlexa() => Call("getNetInfoFromPlexa");
    public static void SetHostNames(string hostnames) => Call("hostNames", hostnames);
    public static string GetXgDeviceToken() => Call("getXgDeviceToken");
    public static void GetRunningMemory() => Call("CalcMemory");

    /// <summary>Needs nothing that has to be downloaded. Its button starts the game again.</summary>
    public static void ShowDialog(int code, string title, string content) => Call("showDialog", code, title, content);
    public static void CopyToClipboard(string input) => Call("copyTextToClipboard", input);

    public static void OnInitXgPush(string appid, string appkey)
    {
        Log.Info("Plexa IntentManager OnInitXgPush");
        Call("onInitXgPush", appid, appkey);
    }

    public static void RegisterXgPush() =>
        Call("onRegisterXgPush", ConfigService.Instance.General.IsDevelopment ? DevelopersAccount : Engine.LsInstance?.LoginData?.Uid ?? NoAccount);

    public static void UnregisterXgPush() => Call("onUnregisterXgPush");

    /// <summary>Ask for the device and the package first.</summary>
    public static string GetDeviceInfo() => $"{DeviceId};{Helpers.DeviceHelper.OperatingSystem};{Helpers.DeviceHelper.DeviceModel};{PackageName}";

    /// <summary>What the device says to the game.</summary>
    public void GetMsgFromJava(string msg)
    {
        Log.Info("GetMsgFromJava: " + msg);
        switch (msg)
        {
            case "home": GlobalEvent.DispatchMsgEvent(msg); break;
            case "restart": Engine.Instance.Restart(false); break;
            case "quit": World.Current.Machine.Quit(); break;
        }
    }

    static string Call(string method, params object[] args) => PhoneBridge.Call(ClassName, method, args);
}
