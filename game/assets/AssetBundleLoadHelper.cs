using Tarnesk.AssetBundleManager;
using Tarnesk.Vost;
using static Tarnesk.BundleCacheLevel;

namespace Tarnesk;

// Runs a list of bundles and indices, two at a time, and tells how far it is.
public class AssetBundleLoadHelperBase
{
    float loadCount, loadSize;
    int max;

    // The part that is done, and the megabytes.
    public event Action<float, float> ProgressLoadEvent = (_, _) => { };
    public event Action CompleteLoadEvent = () => { };

    public virtual IEnumerator LoadWait()
    {
        yield break;
    }

    // The other routines run beside the list and are not counted.
    public IEnumerator LoadWait(IEnumerable<LoadInfo> infos, params IEnumerator[] adds)
    {
        var list = infos.ToArray();
        (max, loadCount) = (list.Length, 0);
        using var unifier = new CoroutineUnifier(AssetBundleService.Instance);
        foreach (var routine in adds.Concat(list.Select(LoadWait))) unifier.Add(routine);
        yield return unifier.Wait();
    }

    public IEnumerator LoadWait(string assetPath, BundleCacheLevel level, bool force)
    {
        yield return AssetBundleService.Instance.LoadAssetBundleAsync(assetPath, null, level, force);
    }

    IEnumerator LoadWait(LoadInfo info)
    {
        var assets = AssetBundleService.Instance;
        if (info.isIndex)
        {
            bool isThere = assets.AssetIndices.GetAssetIndexByName(info.assetName) != null;
            if (!isThere) yield return assets.GetIndex(info.assetName, found => isThere = found);
            if (!isThere) { AssetBundleService.ShowNoIndex(info.assetName); yield break; }
        }
        else
        {
            yield return assets.LoadAssetBundleAsync(info.assetName, null, info.level, info.force, info.insideApp);
            // Screens are only fetched, so that they open quickly later.
            if (info.level < MAX) assets.Unload(MIN);
        }
        UpdateProgress(assets.getSize(AssetBundleHelper.PathToAssetBundleName(info.assetName)) / 1024f);
    }

    void UpdateProgress(float size)
    {
        loadCount++;
        loadSize += size;
        if (loadCount < max) ProgressLoadEvent(loadCount / max, loadSize); else CompleteLoadEvent();
    }

    public sealed record LoadInfo(string assetName, BundleCacheLevel level = MAX, bool force = true, bool isIndex = false, bool insideApp = false);
}

// What the loading screen brings in before the home screen opens.
public class AssetBundleLoadHelper : AssetBundleLoadHelperBase
{
    public static class Constants
    {
        public const int MaxEnemyType = 6, MaxEnemyAttribute = 7;

        static readonly string[] unitIndices =
        [
            AssetIndices.INDEX_ASSET_UNIT, AssetIndices.INDEX_ASSET_ENEMY, AssetIndices.INDEX_ASSET_WEAPON11, AssetIndices.INDEX_ASSET_WEAPON11_F,
            AssetIndices.INDEX_ASSET_WEAPON22, AssetIndices.INDEX_ASSET_WEAPON22_F, AssetIndices.INDEX_ASSET_WEAPON23, AssetIndices.INDEX_ASSET_WEAPON23_F,
        ];

        // Those of figures that stand still, then the others, in light quality if wanted.
        public static IEnumerable<LoadInfo> UnitIndices(bool useLW) =>
            unitIndices.Select(index => useLW ? index + "_lw" : index).Prepend(AssetIndices.INDEX_ASSET_UNIT_PAUSE).Select(index => new LoadInfo(index, MIN, isIndex: true));

        public static readonly LoadInfo[] infos =
        [
            .. Keep("CommonVost BattleImages specialskill-1 specialskill-2 specialskill-3 specialskill-4"),
            .. Keep("icons/equipmentimages icons/itemimages icons/itemlargeimages icons/runeimages icons/skillimages icons/statusimages"),
            .. Keep("Vam SystemSE Characters/chara_r2_s Characters/chara_r3_m Characters/chara_r3_l"),
            .. Keep("Atlas/Card Atlas/Formation Atlas/Heisyu Atlas/TapEffect ViewsPrefabs VoiceConfig Foreground ScenarioSE Sound"),
            .. "Title SuperMenu AllUnit Home Quest DeckSelect Talk3 Battle QuestResult Gacha Formation Facility".Split(' ').Select(view => new LoadInfo("Views/" + view, MIN, false, insideApp: true)),
            .. UnitIndices(false),
        ];

        // Enough to look at single things while developing.
        public static readonly LoadInfo[] infosLw =
        [
            .. Keep("LoadingTips BattleImages SpecialSkill Icons/EquipmentImages Icons/ItemImages Icons/ItemLargeImages Icons/RuneImages Icons/SkillImages Icons/StatusImages Vam Characters/chara_r2_s"),
        ];

        static IEnumerable<LoadInfo> Keep(string paths) => paths.Split(' ').Select(path => new LoadInfo(path, insideApp: true));
    }

    public override IEnumerator LoadWait()
    {
        yield return LoadWait(Constants.infos, ClientConfigLoadHelper.Instance.GetClientConfigs());
        yield return HeaderService.Instance.LoadHeaderAndSideMenu();
        ModalService.Instance.LoadPrefab();
        ModalService.Instance.LoadedTips = true;
    }

    // For the tools of the developers.
    public IEnumerator LoadWait(bool useLW)
    {
        var infos = ConfigService.Instance.General.IsDebugLogin ? Constants.infosLw : Constants.infos;
        return LoadThenShowTips([.. infos, .. Constants.UnitIndices(useLW)]);
    }

    public IEnumerator ExternalLoadWait(string pageName) => LoadThenShowTips(pageName switch
    {
        "SkillChecker" => [new("LoadingTips"), new("BattleImages"), new("Vam"), .. Constants.UnitIndices(Battle.MotionHelper.Use3dQualityLW())],
        "CardImageChecker" or "VoiceChecker" => [],
        _ => Constants.infosLw,
    });

    IEnumerator LoadThenShowTips(LoadInfo[] infos)
    {
        yield return LoadWait(infos);
        ModalService.Instance.LoadedTips = true;
    }
}
