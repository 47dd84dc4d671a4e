using System.Text.RegularExpressions;
using Tarnesk.Config;
using Tarnesk.Vost;

namespace Tarnesk;

// The indices, what is loaded at start-up, and pictures that lie outside of bundles.
public partial class AssetBundleService
{
    const float TimeOutSec = 30;
    const int IndexRetryCount = 2, ImageRetryCount = 3;
    const string SizeTable = "VoiceConfig/assetsize_config.txt";

    readonly Dictionary<string, Texture> externalImages = [];
    readonly Dictionary<string, int> fileSizeData = [];

    // In megabytes, of all bundles.
    public float assetBundleSizeSum { get; private set; }

    // Loads what every screen needs. When something is missing the error screen takes over.
    public IEnumerator InitIndexForEngine()
    {
        var modal = ModalService.Instance;
        Engine.Instance?.PushCountTransferFPS();
        modal.OpenLoadingFirst();
        VAMBundleLoader.Install();
        bool isThere = false;
        yield return GetIndex(AssetIndices.INDEX, found => isThere = found);
        if (!isThere) { ShowNoIndex(AssetIndices.INDEX); yield break; }

        yield return LoadCommon("StrList", _ => StrHelper.LoadContent());
        yield return LoadCommon("Common");
        modal.CloseLoadingFirst();
        modal.OpenLoading();
        yield return LoadCommon("Atlas/base");
        yield return LoadCommon("CommonVostv");
        yield return LoadCommon("LoadingCharaBg", _ => AssetCacheService_Vost.CheckThenLoadLoadingSprites());
        foreach (var index in new[] { AssetIndices.INDEX_ASSET, AssetIndices.INDEX_ASSET_SOUND })
        {
            yield return GetIndex(index, found => isThere = found);
            if (!isThere) { ShowNoIndex(index); yield break; }
        }
        modal.CloseLoading();
        Engine.Instance?.PopCountTransferFPS();
    }

    // Downloads one index. The result tells whether it can be used.
    public IEnumerator GetIndex(string indexName, Action<bool> result, bool inside = false)
    {
        yield return Wait.Until(() => DownloadCache.Default.IsReady);
        var network = NetworkConfigHelper.Instance.NetworkModelDataOnline;
        UInt128.TryParse(network.GetIndexHash(indexName), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var hash);
        bool? isThere = null;
        var request = new WWWRequest(this);
        request.Request(AddressOf(indexName, hash, network.GetIndexDir(indexName)), www => isThere = AddIndex(www, indexName), _ => isThere = false,
            TimeOutSec, hash, ShowTimeout, IndexRetryCount, true);
        while (isThere == null) yield return null;
        request.Dispose();
        result(isThere.Value);
    }

    bool AddIndex(WebTransfer www, string indexName)
    {
        var bundle = www.Bundle;
        if (bundle == null || AssetIndex.ConvertByByte(bundle.Load<byte[]>(bundle.Paths.FirstOrDefault() ?? "")) is not { } index)
        {
            Log.Warning($"the index {indexName} is damaged");
            www.Forget();
            return false;
        }
        AssetIndices ??= new();
        AssetIndices.Add(index, indexName);
        return true;
    }

    // Only fetches a bundle, for later.
    public IEnumerator Download(string bundleName, Action<bool> result)
    {
        var manifest = GetMainfest(bundleName);
        bool? isThere = manifest == null ? false : null;
        if (manifest != null)
            new WWWRequest(this).Request(AddressOf(manifest), _ => isThere = true, _ => isThere = false, TimeOutSec, manifest.Hash, _ => isThere = false, AssetBundleLoader.Constants.RetryCount);
        while (isThere == null) yield return null;
        result(isThere.Value);
    }

    public bool IsDownloaded(string bundleName) =>
        GetMainfest(bundleName) is { } manifest && DownloadCache.Default.Has(WWWRequest.CacheName(AddressOf(manifest)), manifest.Hash);

    string AddressOf(Manifest manifest) => AddressOf(manifest.Name, manifest.Hash, manifest.D);

    Routine LoadCommon(string path, LoadedDelegate<AssetBundle> onSuccess = null) => LoadAssetBundleAsync(path, onSuccess, BundleCacheLevel.MAX, true, true);

    internal static void ShowNoIndex(string indexName) =>
        ErrorService.Instance.ShowError(ErrorCode.FailedLoadAssetBundle, $"{indexName} 加载失败 ");

    // On the content server, or in the program when that version was shipped with it.
    internal string AddressOf(string bundleName, UInt128 hash, string dirVersion)
    {
        var address = PathHelper.Combine(PathHelper.GetAssetPath(false, dirVersion), bundleName);
        return ConfigService.Instance.General.ForceStreamingassets && ExistInStreamingAssets(address, hash)
            ? PathHelper.Combine(PathHelper.GetAssetPath(true, ""), bundleName) : address;
    }

    public static bool ExistInStreamingAssets(string path, UInt128? hash)
    {
        if (hash == null) return false;
        var name = path[(path.LastIndexOf('/') + 1)..];
        return ConfigService.Instance.StreamingAssets.files.Contains($"{Path.GetFileNameWithoutExtension(name)}_{hash:x32}{Path.GetExtension(name)}");
    }

    // A picture of the image server, or of any address. The first result of a path is kept until the next screen.
    public IEnumerator LoadExternalAsync(string path, LoadedDelegate<Texture> onDone)
    {
        // Nobody waits for a picture that isn't named.
        if (path is null or "" or "0") { onDone?.Invoke(null); yield break; }
        var uri = Regex.IsMatch(path, "^https?://") ? path : PathHelper.Combine(ConfigService.Instance.General.ImgUri, path);
        Log.Info("uri = " + uri);
        WebTransfer answer = null;
        bool isDone = false;
        var request = new WWWRequest(this);
        request.Request(uri, www => (answer, isDone) = (www, true), _ => isDone = true, TimeOutSec, null,
            www =>
            {
                // There may be no other server to ask for a picture that this one doesn't have. The game goes on without it.
                if (www is not { Status: >= 400 }) ShowTimeout(www);
                isDone = true;
            }, ImageRetryCount, true);
        while (!isDone) yield return null;
        request.Dispose();
        if (onDone == null) yield break;
        // A list may bring fifty at once.
        var reading = AssetBundle.ReadAside(() => answer?.Texture);
        yield return reading;
        var texture = reading.Result;
        externalImages.TryAdd(path, texture);
        Guarded(() => onDone(texture), nameof(LoadExternalAsync));
    }

    public Texture LoadExternal(string path) => externalImages.GetValueOrDefault(path);
    public static Sprite GetSpriteByExternal(Texture texture) => texture == null ? null : new PictureSprite(texture);

    // How large the bundles are, so that a loading screen can tell.
    public IEnumerator LoadAssetSizeConfig() => LoadAssetCoroutine<string>(SizeTable, ReadAssetSizeData, BundleCacheLevel.MIN, true);

    // In kilobytes; 0 when it is not known.
    public int getSize(string bundleName) => fileSizeData.GetValueOrDefault(bundleName);

    void ReadAssetSizeData(string text)
    {
        if (Json.Deserialize(text)?.GetObject("data")?.dictionary is not { } data) { Log.Info("load asset config json is failed"); return; }
        fileSizeData.Clear();
        foreach (var (name, size) in data) fileSizeData.Add(name, (int)size);
        assetBundleSizeSum += fileSizeData.Values.Sum() / 1024f;
    }

    internal const string DiskIsFull = "読み込んだデータを保存できません。\n空き容量か、フォルダーの設定をご確認ください。";

    bool isToldOfDisk;

    // The game goes on, but takes long to start each time.
    protected override void Frame()
    {
        if (isToldOfDisk || !DownloadCache.Default.IsFull) return;
        isToldOfDisk = true;
        Dialog.Show("お知らせ", DiskIsFull);
    }

    static void ShowTimeout(WebTransfer www) => ShowTimeout(StrHelper.ConvertStr("300121"), www);

    internal static void ShowTimeout(string text, WebTransfer www)
    {
        if (www == null) ErrorService.Instance.ShowError(ErrorCode.TimeOut);
        else ErrorService.Instance.ShowError(ErrorCode.TimeOut, $"{text}{www.Address.Split('/')[^1]}\ntip:-1");
    }
}
