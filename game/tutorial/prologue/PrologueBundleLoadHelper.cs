namespace Tarnesk;

/// <summary>What the first battles show, loaded while the prologue is read.</summary>
public class PrologueBundleLoadHelper : AssetBundleLoadHelperBase
{
    // Hero, unit picture standing, the start of the moving ones, skill animation.
    static readonly (long Card, string Unit, string? Moves, long Skill)[] Heroes =
    [
        (10815001, "10825001_3", "10825001_23_m", 90821502), (10315001, "10325001_3", "10325001_22_m", 90321502),
        (10215001, "10225001_3", "10225001_22_m", 90221502), (10515001, "10525001_2", "10525001_22_m", 90521501),
        (10615001, "10625001_2", null, 90622502), (10715001, "10725001_2", "10725001_22_f", 90722501),
        (10115001, "10125001_2", "10125001_22_m", 90121501), (10415001, "10425001_2", "10425001_22_m", 90421501),
    ];

    static readonly string[] Enemies =
    [
        "CharactersFullDiced/30300000", "UnitImages/30300000/enemy", "SkillVam/20300001", "UnitImages/30400000/enemy", "SkillVam/20400011",
        "CharactersFullDiced/29000002", "UnitImages/29000002/enemy", "ExcludeUnitImages", "SkillVam/30010003",
    ];

    public readonly List<LoadInfo> infos = [.. Heroes.SelectMany(Bundles).Concat(Enemies).Select(path => new LoadInfo(path, BundleCacheLevel.MIN, insideApp: true))];

    public override IEnumerator LoadWait()
    {
        if (!AssetBundleService.Instance.IsLoadVoice) infos.RemoveAll(info => info.assetName.StartsWith("Voice/"));
        return LoadWait(infos);
    }

    static IEnumerable<string> Bundles((long Card, string Unit, string? Moves, long Skill) hero)
    {
        yield return $"CharactersFullDiced/{hero.Card}";
        yield return $"Voice/{hero.Card}";
        yield return $"UnitImages/{hero.Unit}/ally";
        for (int i = 0; i < 2 && hero.Moves != null; i++) yield return $"UnitImages/{hero.Moves}_w101_{i}/ally";
        yield return $"SkillVam/{hero.Skill}";
    }
}
