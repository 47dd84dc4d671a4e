using Tarnesk.Helpers;

namespace Tarnesk;

/// <summary>What the phone would say of itself and do for the game, on a desktop.</summary>
static class DeviceStandIn
{
    public static string Answer(string method, object[] args)
    {
        switch (method)
        {
            case "getDeviceIdFromGame": return DeviceHelper.DeviceUniqueIdentifier;
            case "getPackageName": return ConfigService.Instance.General.PackageName;
            case "getAvailableStorage": return $"{UserFolder.FreeBytes >> 20} MB";
            case "getAvailableStorageNum": return UserFolder.FreeBytes.ToString(CultureInfo.InvariantCulture);
            case "copyTextToClipboard":
                World.Current.Machine.Clipboard = (string)args[0];
                return null;
            case "showDialog":
                Dialog.Show((string)args[1], (string)args[2], "もう一度", () => PhoneBridge.Reply<IntentManager>((bridge, text) => bridge.GetMsgFromJava(text), "restart"));
                return null;
            case "getHost2Ip" or "getDeviceInfoFromPlexa" or "getNetInfoFromPlexa" or "getXgDeviceToken": return "NULL";
            // Push notifications and host names are the phone's own affair.
            default: return null;
        }
    }
}
