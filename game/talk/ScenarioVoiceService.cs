using System.Text;
using Tarnesk.AssetBundleManager;
using Tarnesk.Vost;

namespace Tarnesk;

// The spoken lines of stories: which line has which voice, and the packs that players may download ahead.
public class ScenarioVoiceService
{
    const string _voicePrefix = "scenariovoice-", Silent = "no_voice_id", SizeFile = "VoiceConfig/voice_config_android.txt";

    // These come with the game.
    static readonly string[] defaultQuests = ["10010100", "10010101"];
    static ScenarioVoiceService _instance;

    readonly Dictionary<string, List<VoiceModel>> _dataMap = [];
    string _questId = "", _voiceVersion;

    // Packs by the name of their bundle: kilobytes, the version on the server, and the one that the player has.
    readonly Dictionary<string, int> _fileSizeData = [];
    readonly Dictionary<string, string> _remoteConfig = [], _localConfig = [];
    readonly List<string> _downFiles = [];
    bool hasRecord;

    public static ScenarioVoiceService Instance => _instance ??= new();
    public static void Release() => _instance = null;

    static AssetBundleService Assets => AssetBundleService.Instance;

    // Digits of the quest id.
    string PartId => _questId[2..4];
    string ChapterId => _questId[4..6];
    string Pack => $"{_voicePrefix}part{PartId}-chapter{ChapterId}";
    bool IsDefault => defaultQuests.Contains(_questId);

    // Makes a quest the current one and learns the voices of its lines. What follows an underscore belongs to a line.
    public IEnumerator LoadConfig(string id)
    {
        id = id.Split('_')[0];
        if (id == "") yield break;
        _questId = id;
        if (_dataMap.ContainsKey(id)) yield break;
        yield return Assets.LoadAssetAsyncCoroutine<string>($"ScenarioJson/{id}/{id}.txt", InitData, BundleCacheLevel.MIN, true);
    }

    public string GetQuestId() => _questId;

    // Empty for a line without one.
    public string GetVoiceId(string recordId) => _dataMap.GetValueOrDefault(_questId)?.Find(voice => voice.Id == recordId)?.Key ?? "";

    public void PlayFullVoice(string questId, string key)
    {
        if (IsSpoken(key)) SoundService.Instance.PlayScenarioVoice(questId, key);
    }

    // False when nothing plays: the line is silent, or its pack was never downloaded.
    public bool PlayVoice(string recordId, Action complete)
    {
        var key = GetVoiceId(recordId);
        if (!IsSpoken(key) || !IsDefault && !_localConfig.ContainsKey(Pack)) return false;
        SoundService.Instance.PlayScenarioVoice(PartId, ChapterId, _questId, key, complete);
        return true;
    }

    public bool IsPlayVoice() => true;

    public IEnumerator LoadVoice()
    {
        if (IsDefault || _localConfig.ContainsKey(Pack)) yield return Assets.LoadAssetBundleAsync(Pack);
    }

    static bool IsSpoken(string key) => !string.IsNullOrEmpty(key) && !key.Contains(Silent);

    void InitData(string text)
    {
        if (text == null) Log.Info("load scenario config json is failed");
        foreach (var (quest, voices) in Json.Deserialize(text)?.dictionary ?? [])
        {
            if (voices?.collection == null) continue;
            if (!_dataMap.TryGetValue(quest, out var list)) _dataMap[quest] = list = [];
            list.AddRange(voices.collection.Select(voice => new VoiceModel(voice?.dictionary?.GetValue("id", ""), voice?.dictionary?.GetValue("key", ""))));
        }
    }

    public sealed record VoiceModel(string Id, string Key);

    // Packs

    // Learns which packs there are and which of them the player has.
    public IEnumerator LoadConfig()
    {
        yield return Assets.LoadAssetAsyncCoroutine<string>(SizeFile, ReadVoiceSizeData, BundleCacheLevel.MIN, true);
        foreach (var manifest in Assets.AssetIndices?.GetAssetIndexByName(AssetIndices.INDEX_ASSET_SOUND)?.List ?? [])
            if (manifest.Name.Contains(_voicePrefix)) _remoteConfig[manifest.Name] = manifest.HashString;
        ReadLocalConfigFile();
    }

    // Whether there is something that the player does not have yet.
    public bool IsNew => !hasRecord || _remoteConfig.Any(pack => _localConfig.GetValueOrDefault(pack.Key) != pack.Value);
    public string GetVoiceVersion() => _voiceVersion;

    // In megabytes.
    public float GetDownloadedSize() => _fileSizeData.Where(pack => Assets.IsDownloaded(pack.Key)).Sum(pack => pack.Value) / 1024f;
    public float GetAllPartSize() => _fileSizeData.Values.Sum() / 1024f;

    // Tells its progress as everybody can hear it. Stops when a pack cannot be had.
    public IEnumerator DownloadAll()
    {
        int count = 0;
        foreach (var pack in _fileSizeData.Keys.ToArray())
        {
            // The table may still tell of packs that are gone.
            bool isThere = Assets.GetMainfest(pack) == null;
            if (!isThere) yield return Assets.Download(pack, found => isThere = found);
            if (!isThere) yield break;
            if (++count < _fileSizeData.Count) GlobalEvent.DispatchProgressDownload((float)count / _fileSizeData.Count, pack);
        }
        GlobalEvent.DispatchCompleteDownload(_fileSizeData.Keys.LastOrDefault() ?? "");
    }

    public void FinishAdd(string bundleName)
    {
        if (!string.IsNullOrEmpty(bundleName) && !_downFiles.Contains(bundleName)) _downFiles.Add(bundleName);
    }

    // Writes down what the player has now.
    public void CreateFinishConfig(int part)
    {
        var path = RecordPath(part);
        try
        {
            if (File.Exists(path)) File.Delete(path);
            var packs = _downFiles.Where(_remoteConfig.ContainsKey).Select(name => new Dictionary<string, string> { ["name"] = name, ["hash"] = _remoteConfig[name] });
            if (_downFiles.Count > 0) SafeFile.Write(path, GzipHelper.Compress(Encoding.UTF8.GetBytes(Json.Serialize(packs.ToArray()))));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning("Save Scenario voice config exception:" + error.Message); }
        ReadLocalConfigFile();
    }

    static string RecordPath(int part) => Path.Combine(UserFolder.Path, "voice_config", $"config_p{part}_v1.bin");

    void ReadVoiceSizeData(string text)
    {
        if (Json.Deserialize(text)?.dictionary is not { } config) { Log.Info("load voice config json is failed"); return; }
        _voiceVersion = config.GetValue("version", "1.0");
        foreach (var (name, size) in config.GetObject("data")?.dictionary ?? []) _fileSizeData[_voicePrefix + name] = (int)size;
    }

    void ReadLocalConfigFile()
    {
        _localConfig.Clear();
        if (!(hasRecord = File.Exists(RecordPath(0)))) return;
        try
        {
            foreach (var pack in Json.Deserialize(Encoding.UTF8.GetString(GzipHelper.Decompress(File.ReadAllBytes(RecordPath(0)))))?.collection ?? [])
                _localConfig[pack.dictionary.GetValue("name", "")] = pack.dictionary.GetValue("hash", "");
        }
        catch (Exception error) { Log.Warning("Read Scenario voice config exception:" + error.Message); }
    }
}
