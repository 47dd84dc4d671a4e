using System.Net.NetworkInformation;
using Tarnesk.Config;
using Tarnesk.Configs;
using Tarnesk.Helpers;

namespace Tarnesk;

/// <summary>Learns at the start where the servers are and whether this version may still run.</summary>
public class NetworkService : SingletonComponent<NetworkService>
{
    const string NetDev = "dev", NetTest = "test", NetProduct = "product";
    const string Notice = "お知らせ";
    const int MostLineChanges = 3, Patience = 60, VersionPatience = 20;

    // The first word that the address of the game server holds tells its kind.
    static readonly (string Word, string Type)[] addressWords =
    [
        ("dev", NetDev), ("test", NetTest), ("qa-cp", NetTest), ("cp-do", NetTest),
        ("prod", NetProduct), ("cb", NetProduct), ("kw", NetProduct), ("ts", NetProduct),
    ];

    public string NetType { get; private set; } = NetDev;

    /// <summary>What everything enciphered for the server in use is made with.</summary>
    public string ENCRYPT_KEY => Keys.Key;
    public string ENCRYPT_IV => Keys.Iv;

    CipherKeys.Pair Keys => CipherKeys.Of(NetType == NetProduct ? "Product" : "Dev");
    static General General => ConfigService.Instance.General;

    /// <summary>0 without a network, 1 by phone, 2 by cable or radio. The machine itself can always be reached.</summary>
    public int CheckNetwork() =>
        NetworkInterface.GetIsNetworkAvailable() || Uri.TryCreate(General.initUrl, UriKind.Absolute, out var address) && address.IsLoopback ? 2 : 0;

    /// <summary>Tells whether the game may start. Otherwise the player has been told why.</summary>
    public IEnumerator GetConfigsAndNew(Action<bool> onSuccess)
    {
        if (CheckNetwork() == 0)
        {
            Log.Info("检测网络失败");
            IntentManager.ShowDialog(3, "提示", "当前网络不可用，请检查网络后重新开始游戏");
            onSuccess(false);
            yield break;
        }
        bool isGood = false;
        yield return GetNetworkConfig(result => isGood = result);
        if (!isGood)
        {
            Fail("获取切线文件失败");
            yield break;
        }
        UpdateMsgKey();
        if (General.EncryptionNetwork && ENCRYPT_KEY == "")
        {
            Log.Info($"there is no transport key for a \"{NetType}\" server: keys.json of the data folder has to name it");
            IntentManager.ShowDialog(2, Notice, "サーバーの暗号鍵が設定されていません。\nデータフォルダーの keys.json を確認してください。");
            onSuccess(false);
            yield break;
        }
        yield return GetResourcesConfig(result => isGood = result);
        if (!isGood)
        {
            Fail("获取资源配置文件失败");
            yield break;
        }
        yield return GetNew(result => isGood = result);
        if (!isGood) Log.Info("获取getnew失败");
        onSuccess(isGood);

        void Fail(string what)
        {
            Log.Info(what);
            IntentManager.ShowDialog(2, Notice, "サーバーに接続できませんでした。\n通信環境をご確認のうえ、もう一度お試しください。");
            onSuccess(false);
        }
    }

    public IEnumerator GetNetworkConfig(Action<bool> onSuccess) =>
        GetConfig("networkConfig", PathHelper.GetGsInitAssetPath(false), General.OnlyDevBackNetworkConfig, NetworkConfigHelper.Instance.GetNetworkConfigJson, onSuccess);

    public IEnumerator GetResourcesConfig(Action<bool> onSuccess) =>
        GetConfig("resourcesConfig", PathHelper.GetGsAssetPath(false), General.OnlyDevBackResourcesConfig, text =>
        {
            NetworkConfigHelper.Instance.GetResourcesConfigJson(text);
            return true;
        }, onSuccess);

    IEnumerator GetConfig(string prefix, string folder, string developersText, Func<string, bool> read, Action<bool> onSuccess)
    {
        if (General.OnlyDevForceBackConfig)
        {
            onSuccess(read(developersText));
            yield break;
        }
        while (!DownloadCache.Default.IsReady) yield return null;
        bool isDone = false, isGood = false;
        using var request = new WWWRequest(this);
        request.Request($"{PathHelper.Combine(folder, "config/" + GetConfigName(prefix))}?t={TimeHelper.GetUnixTimeStamp().ToString(CultureInfo.InvariantCulture)}",
            onSuccess: www => (isDone, isGood) = (true, read(www.Text)),
            onFail: _ => isDone = true,
            onTimeout: www =>
            {
                isDone = true;
                OnAssetLoadTimeout(www);
            },
            timeout: Patience, retryCount: 3, isCdn: false);
        while (!isDone) yield return null;
        onSuccess(isGood);
    }

    public string GetConfigName(string _prefix) => $"{_prefix}_{General.Version}_{General.VersionCode}.json";

    public void OnAssetLoadTimeout(WebTransfer www)
    {
        if (www == null) ErrorService.Instance.ShowError(ErrorCode.TimeOut);
        else ErrorService.Instance.ShowError(ErrorCode.TimeOut, $"{StrHelper.ConvertStr("300121")}{www.Address.Split('/')[^1]}\ntip:-1");
    }

    /// <summary>Chooses the transport key by the address of the game server.</summary>
    public void UpdateMsgKey()
    {
        foreach (var (word, type) in addressWords)
        {
            if (!General.ApiUri.Contains(word)) continue;
            NetType = type;
            return;
        }
    }

    /// <summary>Asks whether this version may still run.</summary>
    public IEnumerator GetNew(Action<bool> onSuccess)
    {
        var sdkType = SDKConst.Of(General.channel);
        var url = PathHelper.Combine(General.ApiUri, "version/getnew", IntentManager.GetChannelType(sdkType), IntentManager.GetChannelId(sdkType), General.Version, General.VersionCode);
        WebTransfer answer = null;
        for (int changes = 0; ; changes++)
        {
            yield return GetNewWww(url, www => answer = www);
            if (answer != null) break;
            url = changes < MostLineChanges ? ServerLines.NextMarked(url, end: "") ?? ServerLines.NextApi(url) : null;
            if (url != null) continue;
            ErrorService.Instance.ShowError(ErrorCode.Default);
            yield break;
        }
        NetworkConfigHelper.Instance.GetOtherConfigInfo(answer.Text);
        var model = NetworkConfigHelper.Instance.NetworkModelDataOnline;
        if (model.error != 0) IntentManager.ShowDialog(2, StrHelper.ConvertStr("300341") ?? Notice, model.message);
        onSuccess(model.error == 0);
    }

    /// <summary>Hands over the answer, or nothing when none has come.</summary>
    public IEnumerator GetNewWww(string url, Action<WebTransfer> data)
    {
        using var www = WebTransfer.Get(url);
        var stall = new StallWatch(www, VersionPatience);
        while (!www.IsDone && !stall.IsOver) yield return null;
        data(www is { IsDone: true, Error: null } ? www : null);
    }
}
