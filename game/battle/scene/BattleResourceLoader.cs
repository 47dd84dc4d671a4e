/*
 * Loads skill movies, voices and cut-in pictures for the units of a battle, and plays sounds and
 * voices by key. Skill ids are first queued by AddLoadSkillVam; LoadSkillVamWait then loads the
 * queue along with the usual movies and empties it. Bundles go through Load, which waits until all
 * that it was given are there. Playing goes through ValidateKey and Play, which uses one
 * SoundEffect for each key.
 */
namespace Tarnesk.Battle;

/// <summary>Loads what a battle needs besides the figures, and plays its sounds and voices.</summary>
public class BattleResourceLoader : Component
{
    // What nearly every battle shows.
    static readonly string[] Usual = ["attribute_effect", "battle_start", "round_start", "skill_obi", "enemy_enter", "enemy_down", "soul_descend", "item_box", "win"];

    // Enemies speak too.
    public const bool PlayFullVoice = true;

    const long LastRank = 3;

    [Scene] public BattleUnitBoard unitPrefab;
    [Scene] public SoundEffect soundPrefeb;
    [Scene] public SceneObject subBoardPrefab;

    readonly List<long> loadableSkillIdList = [];
    /// <summary>
    /// An id enters when it is queued, not when it is loaded, and stays after the queue is emptied,
    /// so it is not queued a second time.
    /// </summary>
    readonly HashSet<long> loadedSkillIdList = [];
    readonly Dictionary<string, SoundEffect> list = [];

    /// <summary>
    /// Volumes are read from the settings at each use, so a change counts from the next sound on.
    /// </summary>
    static float SeVolume => (float)Setting(SaveDataKeys.SeVolume);
    static float VoiceVolume => (float)Setting(SaveDataKeys.VoiceVolume);

    /// <summary>Of all units in a reply.</summary>
    public void AddLoadSkillVams(JsonDictionary raw)
    {
        // Units whose skill_id is missing or not a plain value are passed over.
        foreach (var unit in raw["units"].collection)
            if (unit.dictionary.GetObject("skill_id") is { IsPrimitive: true } skill) AddLoadSkillVam((long)skill);
    }

    /// <summary>Each skill is loaded once.</summary>
    public void AddLoadSkillVam(long skillId)
    {
        if (loadedSkillIdList.Add(skillId)) loadableSkillIdList.Add(skillId);
    }

    public IEnumerator LoadSkillVamWait(int stage)
    {
        // The bundles come first, then the movies are read by path. The queue is needed for both
        // steps and is cleared only at the end.
        yield return Load(stage, loadableSkillIdList.Select(id => PathHelper.Combine("SkillVam", $"{id}")));
        var movies = loadableSkillIdList.Select(VAMBundleLoader.GetSkillVamPath).Concat(Usual.Select(name => $"{EffectSpawner.BaseDir}/{name}/{name}")).ToArray();
        // Count is used to call Names for every path; the number it gives is dropped.
        yield return World.Aside(() => movies.Count(path => World.Current.Movies.Names(path) != null));
        loadableSkillIdList.Clear();
    }

    /// <summary>
    /// At volume 0 no bundle is asked for, and the coroutine ends with nothing to wait for.
    /// </summary>
    public IEnumerator LoadVoices(JsonDictionary raw, int stage) => Load(stage, VoiceVolume > 0 ? Voices(Units(raw)) : []);

    public IEnumerator LoadVoicesSide(JsonDictionary raw, bool isAlly, int stage) =>
        Load(stage, VoiceVolume > 0 ? Voices(Units(raw).Where(unit => IsAlly(unit) == isAlly)) : []);

    /// <summary>For the cut-in of a hero's fall.</summary>
    public IEnumerator LoadCharactersKo(JsonCollection units) => Load(1, Characters("CharactersKo", units));

    /// <summary>For the cut-in of a special skill.</summary>
    public IEnumerator LoadCharactersSpecial(JsonCollection units) => Load(1, Characters("CharactersSpecial", units));

    public void LoadAndPlaySound(string key)
    {
        if (ValidateKey(key)) Play(key, $"Sound/{key}.wav", SeVolume);
    }

    /// <summary>The voice that is heard, or nothing.</summary>
    public AudioClip LoadAndPlayVoice(long cardId, string key)
    {
        // Null comes back for an empty key, when sound is switched off, or when there is no such
        // clip.
        if (!ValidateKey(key)) return null;
        long id = CardHelper.ConvertGeneration1(cardId);
        // The player's key holds hero and line, so a hero who repeats a line cuts himself off,
        // while two heroes with the same line are both heard.
        return Play($"{id}{key}", $"Voice/{id}/{key}.ogg", VoiceVolume);
    }

    /// <summary>
    /// EnableSound rules voices as well as sounds, since both ask here first.
    /// </summary>
    public bool ValidateKey(string key) => !string.IsNullOrEmpty(key) && (bool)Setting(SaveDataKeys.EnableSound);

    /// <summary>A sound that comes again cuts itself off; different ones are heard together.</summary>
    public SoundEffect GetPlayer(string key)
    {
        if (list.TryGetValue(key, out var player)) return player;
        player = soundPrefeb.Object.Copy(Object).Get<SoundEffect>();
        player.Object.Name = key;
        return list[key] = player;
    }

    AudioClip Play(string playerKey, string path, float volume)
    {
        // The clip is looked up first, so no player is made for a sound that does not exist.
        var clip = AssetBundleService.Instance.LoadAsset<AudioClip>(path);
        if (clip != null) GetPlayer(playerKey).Play(clip, volume);
        return clip;
    }

    IEnumerator Load(int stage, IEnumerable<string> bundles)
    {
        // All bundles are added before the one wait, so they load as a group; the unifier is
        // disposed when the coroutine ends.
        using var unifier = new CoroutineUnifier(AssetBundleService.Instance) { ChildLoadStage = stage };
        foreach (var bundle in bundles) unifier.Add(AssetBundleService.Instance.LoadAssetBundleAsyncCoroutine(bundle, null, BundleCacheLevel.MIN, true));
        yield return unifier.Wait();
    }

    static JsonObject Setting(string key) => SaveDataService.Instance.GetValue(key);
    static IEnumerable<JsonDictionary> Units(JsonDictionary raw) => (raw.GetObject("units")?.collection ?? []).Select(unit => unit.dictionary);
    static bool IsAlly(JsonDictionary unit) => unit.GetValue("side", "") == "right";
    static long Card(JsonDictionary unit) => CardHelper.ConvertGeneration1((long)unit.GetObject("card_id"));
    static IEnumerable<string> Voices(IEnumerable<JsonDictionary> units) => units.Select(unit => $"Voice/{Card(unit)}");

    /// <summary>
    /// Only units on the right side count, and null units give nothing. A card whose converted id
    /// is 12 gives CharactersKo/12, or CharactersKo/12_1 at job rank 3.
    /// </summary>
    static IEnumerable<string> Characters(string folder, JsonCollection units) =>
        from unit in units ?? [] select unit.dictionary into unit where IsAlly(unit) select $"{folder}/{Card(unit)}{((long)unit.GetObject("job_rank") == LastRank ? "_1" : "")}";
}
