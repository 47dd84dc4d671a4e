using Tarnesk.Models;

namespace Tarnesk.Config;

/// <summary>What characters say in writing while a voice plays. Loaded card by card, when first needed.</summary>
public class CharaSayConfigHelper
{
    readonly Dictionary<long, List<WordModel>> _dataMap = [];

    public static CharaSayConfigHelper Instance => field ??= new();

    public List<WordModel> Get(long cardId) => _dataMap.GetValueOrDefault(cardId);

    /// <summary>Empty when nothing is known.</summary>
    public string GetWord(long cardId, string key) => Get(cardId)?.Find(line => line.Key == key)?.Word ?? "";

    public IEnumerator GetModel(long cardId, string key, Action<bool> onSuccess) => LoadTxtAsset(cardId, key, onSuccess);

    public IEnumerator LoadTxtAsset(long cardId, string key, Action<bool> onSuccess)
    {
        yield return AssetBundleService.Instance.LoadAssetAsync<string>($"Voice/{cardId}/{key}.txt", text =>
        {
            if (text == "") return;
            if (text != null) Add(cardId, Json.Deserialize(text));
            onSuccess?.Invoke(text != null);
        }, BundleCacheLevel.MIN, force: true);
    }

    // One line or a list of them.
    void Add(long cardId, JsonObject lines)
    {
        if (lines == null) return;
        if (!_dataMap.TryGetValue(cardId, out var known)) _dataMap[cardId] = known = [];
        known.AddRange((lines.collection ?? [lines]).Select(line => new WordModel(line?.dictionary)));
    }

    public class WordModel(JsonDictionary raw) : OptionalModel(raw) { public string Key, Word; }
}
