using System.Collections.Concurrent;

namespace Tarnesk.Vost;

// All lists of bundles that have arrived. The first one that knows an answer gives it.
public sealed class AssetIndices
{
    public const string
        INDEX = "index", INDEX_ASSET = "index_asset", INDEX_ASSET_SOUND = "index_asset_sound",
        INDEX_ASSET_UNIT = "index_asset_unit", INDEX_ASSET_ENEMY = "index_asset_enemy",
        INDEX_ASSET_WEAPON11 = "index_asset_weapon11", INDEX_ASSET_WEAPON11_F = "index_asset_weapon11_f",
        INDEX_ASSET_WEAPON22 = "index_asset_weapon22", INDEX_ASSET_WEAPON22_F = "index_asset_weapon22_f",
        INDEX_ASSET_WEAPON23 = "index_asset_weapon23", INDEX_ASSET_WEAPON23_F = "index_asset_weapon23_f",
        INDEX_ASSET_UNIT_PAUSE = "index_asset_unit_pause",
        STILL_UNIT_IMAGES = "StillUnitImages", UNIT_IMAGES = "UnitImages";

    readonly OrderedDictionary<string, AssetIndex> indicesDic = [];

    // Every screen asks hundreds of times, so each answer has its table. Screens are built beside the frames.
    readonly ConcurrentDictionary<string, Manifest> byName = [];
    readonly ConcurrentDictionary<string, string> byPath = [];

    public bool Valid => indicesDic.Count > 0;

    // The first index of a name stays.
    public void Add(AssetIndex index, string indexName)
    {
        if (!indicesDic.TryAdd(indexName, index)) return;
        foreach (var manifest in index.List)
        {
            byName.TryAdd(manifest.Name, manifest);
            if (manifest.AssetPathPrefix != "") byPath.TryAdd(manifest.AssetPathPrefix, manifest.Name);
            foreach (var path in manifest.AssetShortPaths) byPath.TryAdd(manifest.AssetPathPrefix + path, manifest.Name);
        }
    }

    public AssetIndex GetAssetIndexByName(string name) => indicesDic.GetValueOrDefault(name);
    public bool ContainsKey(string bundleName) => byName.ContainsKey(bundleName);
    public Manifest GetIndexManifestFromIndex(string bundleName) => byName.GetValueOrDefault(bundleName);

    // The bundle that holds an asset; empty when none does.
    public string TyrGetAssetBundleName(string assetFullPath)
    {
        foreach (var folder in new[] { STILL_UNIT_IMAGES, UNIT_IMAGES })
            if (assetFullPath.Contains($"/{folder}/")) return BundleOfFigure(assetFullPath, folder);
        return byPath.GetValueOrDefault(assetFullPath) ?? "";
    }

    // The pictures of figures are so many that their bundles are named by rule.
    string BundleOfFigure(string path, string folder)
    {
        var parts = path[path.IndexOf(folder, StringComparison.Ordinal)..].Split('/');
        var name = string.Join('-', parts.Take(3)).ToLowerInvariant();
        if (ContainsKey(name)) return name;
        Log.Info($"警告!!!!!!!!!!!!!!!!!!! 计算出的ABName与数据中不一致. tABName = {name}, assetFullPath = {path}");
        return "";
    }

    // The bundle that holds a screen: "/HomeView.plexa".
    public string GetABNameFromIndexByViewName(string key) =>
        indicesDic[INDEX].List.Find(manifest => manifest.AssetNames.Count > 0 ? manifest.AssetNames.Contains(key) : manifest.AssetPathPrefix.EndsWith(key))?.Name;

    // The full paths of all assets below a folder.
    public IEnumerable<string> PathsBelow(string folder) => byPath.Keys.Where(path => path.StartsWith(folder, StringComparison.Ordinal)).Order(StringComparer.Ordinal);
}
