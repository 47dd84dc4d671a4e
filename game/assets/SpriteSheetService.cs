/*
 * Gathers the names of sprite sheets, loads them and hands them out by name. Callers queue names
 * through the AddLoadable methods, run LoadWait, which loads them together, and then read them
 * with GetSpriteSheet; LoadSpriteSheet and LoadSpriteSheetWWW load a single sheet without the
 * queue. MotionHelper builds the name for queueing, loading and lookup alike, so directory, motion
 * and layer have to agree in these steps. The data comes from asset bundles or, with isChecker,
 * from the content server, and both ways end in AddSpriteSheets, which fills the shared
 * dictionary.
 */
using Tarnesk.Battle;
using Tarnesk.Models;

namespace Tarnesk;

// Loads and keeps the sheets of moving figures: a picture and the list of its frames for each motion and layer.
// Battles and screens first name what they need, then wait for all of it.
public class SpriteSheetService : SingletonComponent<SpriteSheetService>
{
    const string UnitImages = "UnitImages/", Page = "_p0";

    static string baseUri;

    readonly List<string> loadableList = [];
    /// <summary>
    /// Keyed by the image name alone, without base path or page, so a name loaded from one folder
    /// is not loaded again from another.
    /// </summary>
    readonly Dictionary<string, SpriteSheet> spriteSheets = [];

    // Takes every sheet straight from the content server.
    public bool isChecker { get; set; }

    /// <summary>
    /// Has to run once the configuration is there and before a sheet is taken from the server,
    /// since LoadSpriteSheetWWW builds its addresses on baseUri.
    /// </summary>
    public static void SetupUri() => baseUri = PathHelper.Combine(ConfigService.Instance.General.AssetUri, "unit_image");

    public void AddLoadable(Unit unit, string key) =>
        AddLoadable(unit.cardId, unit.jobId, unit.jobRank, unit.jobType, unit.gender, unit.weaponImageId, unit.side, key);

    // The body and each layer that the unit draws.
    public void AddLoadable(long cardId, long jobId, long jobRank, long jobType, long gender, string weaponImageId, string side, string key)
    {
        if (key == "leave") return;
        AddLoadable(MotionHelper.GetMotionImageName(cardId, jobRank, jobType, side, key));
        foreach (var row in MotionHelper.GetDefaultLayers(cardId, jobId, jobRank, jobType, gender, side))
            AddLoadable(MotionHelper.GetMotionImageName(MotionHelper.GetWeaponDir(cardId, jobId, jobRank, jobType, gender, weaponImageId, side, row.layer), key, row.layer));
    }

    // Without a motion: standing, and lying for those who have fallen already.
    public void AddLoadableAllUnitAssets(JsonDictionary battleJson, string key) => AddLoadable(battleJson, key, side: null);
    public void AddLoadableEnemyUnitAssets(JsonDictionary battleJson, string key) => AddLoadable(battleJson, key, side: "left");

    public void AddLoadableAllUnitAssets(IEnumerable<Unit> units, string key)
    {
        foreach (var unit in units) AddLoadableUnitAssets(unit, key);
    }

    /// <summary>
    /// Queue nothing while this waits: the list is emptied at the end, so a name added meanwhile
    /// would be dropped without being loaded. A name that failed leaves the list too, but can be
    /// queued again because it never reached spriteSheets.
    /// </summary>
    public IEnumerator LoadWait(int childLoadStage = -1)
    {
        using var unifier = new CoroutineUnifier(this, 0) { ChildLoadStage = childLoadStage };
        foreach (var name in loadableList) unifier.Add(LoadSpriteSheetSelector(name, UnitImages));
        yield return unifier.Wait();
        loadableList.Clear();
    }

    public IEnumerator LoadSpriteSheet(string dir, string key, string suffix = "", string basePath = UnitImages) =>
        LoadSpriteSheetSelector(MotionHelper.GetMotionImageName(dir, key, suffix), basePath);

    public IEnumerator LoadSpriteSheetWWW(string dir, string key, string suffix = "") =>
        LoadSpriteSheetWWW(MotionHelper.GetMotionImageName(dir, key, suffix));

    // Nothing when it was never loaded, or does not exist.
    public SpriteSheet GetSpriteSheet(string dir, string key, string suffix = "") =>
        spriteSheets.GetValueOrDefault(MotionHelper.GetMotionImageName(dir, key, suffix));

    public void Unload()
    {
        loadableList.Clear();
        spriteSheets.Clear();
    }

    public void UnloadWithBundle()
    {
        var assets = AssetBundleService.Instance;
        // Sheets can share a bundle, hence Distinct. The bundles are found through the names, so
        // Unload may clear these only afterwards.
        foreach (var bundle in spriteSheets.Keys.Select(name => assets.GetAssetBundleName($"{UnitImages}{name}{Page}.png")).Distinct())
            assets.UnloadAsset(bundle, true);
        Unload();
    }

    void AddLoadable(JsonDictionary battleJson, string key, string side)
    {
        foreach (var raw in (JsonCollection)battleJson.GetObject("units") ?? [])
            if (new Unit((JsonDictionary)raw) is var unit && (side == null || unit.side == side)) AddLoadableUnitAssets(unit, key);
    }

    void AddLoadableUnitAssets(Unit unit, string key)
    {
        // An empty key with a life of 0 queues both idle and death; a given key queues that motion
        // alone, whatever the life is.
        AddLoadable(unit, string.IsNullOrEmpty(key) ? "idle" : key);
        if (string.IsNullOrEmpty(key) && unit.nowLife <= 0) AddLoadable(unit, "death");
    }

    void AddLoadable(string motionImageName)
    {
        if (!loadableList.Contains(motionImageName) && !spriteSheets.ContainsKey(motionImageName)) loadableList.Add(motionImageName);
    }

    /// <summary>
    /// The base path counts only for bundles; on the server the name is looked up directly under
    /// baseUri.
    /// </summary>
    IEnumerator LoadSpriteSheetSelector(string name, string basePath) => isChecker ? LoadSpriteSheetWWW(name) : LoadSpriteSheetAssetBundle(name, basePath);

    IEnumerator LoadSpriteSheetAssetBundle(string name, string basePath)
    {
        if (spriteSheets.ContainsKey(name)) yield break;
        var assets = AssetBundleService.Instance;
        var path = basePath + name + Page;
        // For the name a/b the path is UnitImages/a/b_p0 and the bundle UnitImages/a, which is
        // everything before the last slash.
        var bundle = path[..path.LastIndexOf('/')];
        yield return assets.LoadAssetBundleAsync(bundle, null, BundleCacheLevel.DEFAULT, force: true);
        var reading = World.Aside(() => (Texture: assets.LoadAsset<Texture>(bundle, path + ".png"), Text: assets.LoadAsset<string>(bundle, path + ".json")));
        yield return reading;
        AddSpriteSheets(name, reading.Result.Texture, reading.Result.Text);
    }

    IEnumerator LoadSpriteSheetWWW(string name)
    {
        if (spriteSheets.ContainsKey(name)) yield break;
        var address = $"{baseUri}/{name}{Page}";
        using var picture = WebTransfer.Get(address + ".png");
        yield return Wait.Until(() => picture.IsDone);
        // A failed picture ends the load before the frames are asked for, and the name stays free
        // for another try.
        if (picture.Error != null) yield break;
        using var frames = WebTransfer.Get(address + ".json");
        yield return Wait.Until(() => frames.IsDone);
        if (frames.Error == null) AddSpriteSheets(name, picture.Texture, frames.Text);
    }

    // A sheet whose list of frames is missing or damaged counts as missing.
    void AddSpriteSheets(string name, Texture texture, string text)
    {
        if (texture == null) return;
        // Two loads of one name can both pass the check at their start and then wait side by side;
        // TryAdd keeps the first result and ignores the second without an error.
        if ((JsonDictionary)Json.Deserialize(text) is { } json) spriteSheets.TryAdd(name, new(texture, json));
        else Log.Warning($"the sheet {name} has no frames");
    }

    public sealed record SpriteSheet(Texture texture, JsonDictionary json, Texture alphaTexture = null);
}
