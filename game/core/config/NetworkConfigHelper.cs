using System.Text;
using Tarnesk.ConfigModel;

namespace Tarnesk.Config;

/// <summary>Holds the start-up configuration as long as the program runs, restarts of the game included.</summary>
public class NetworkConfigHelper : ConfigHelper
{
    public static NetworkConfigHelper Instance => field ??= new();

    /// <summary>Null until the first configuration has come.</summary>
    public NetworkModelOnline NetworkModelDataOnline { get; set; }

    NetworkModelOnline Model => NetworkModelDataOnline ??= new();

    /// <summary>Takes the server lines and goes to the first one. False when the text names none.</summary>
    public bool GetNetworkConfigJson(string str)
    {
        if (!Model.ParseNetworkConfigJson(str)) return false;
        var (server, content) = (Model.ser.Find(line => line != ""), Model.cdn.Find(line => line != ""));
        ConfigService.Instance.SetupUri(server, PathHelper.GetAssetBundleOnline(content), PathHelper.GetImgImgOnline(content), "");
        return true;
    }

    public void GetResourcesConfigJson(string str) => Model.ParseResourcesConfigJson(str);
    public void GetOtherConfigInfo(string str) => Model.ParseOtherConfigInfo(str);

    /// <summary>Takes a flat record in place of all three.</summary>
    public void GetNetworkModelOnline(byte[] bytes, bool encrypt)
    {
        var record = Json.Deserialize(Encoding.UTF8.GetString(encrypt ? ConvertByEncryptByte(bytes) : bytes));
        if (record == null) Log.Warning("Get NetworkData is null, from NetworkConfigHelper");
        NetworkModelDataOnline = record == null ? null : new(record.dictionary);
    }
}
