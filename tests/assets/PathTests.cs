using Tarnesk;
using Tarnesk.AssetBundleManager;

namespace Tests;

public class PathTests
{
    [Theory]
    [InlineData("a/b", "a/", "/b/", "")]
    [InlineData("/a/", "/a/")]
    [InlineData("http://host/x/asset", "http://host/", "x", "", "/asset")]
    public void JoinsPartsOfAnAddress(string expected, params string[] parts) => Assert.Equal(expected, PathHelper.Combine(parts));

    [Fact]
    public void PutsTheVersionFolderBeforeTheContent()
    {
        Assert.Equal("http://h/v7/asset/bundle/", PathHelper.GetAssetUriWithDir("http://h/asset/bundle/", "v7"));
        Assert.Equal("http://h/v7/img/img/", PathHelper.GetAssetUriWithDir("http://h/img/img/", "v7"));
        Assert.Equal("http://h/other", PathHelper.GetAssetUriWithDir("http://h/other", "v7"));
    }

    [Theory]
    [InlineData("Assets/Bundles/Atlas/Base", "atlas-base")]
    [InlineData("StrList", "strlist")]
    [InlineData("atlas-base", "atlas-base")]
    public void NamesTheBundleOfAPath(string path, string bundle) => Assert.Equal(bundle, AssetBundleHelper.PathToAssetBundleName(path));

    public static TheoryData<string, string> Pictures => new()
    {
        { "QuestTitles2/PartImages/1005/1005.png", ImageHelper.GetPartButtonIconPath(5) },
        { "QuestTitles2/EventPartImages/3012/3012.png", ImageHelper.GetFestivalPartButtonIconPath(12) },
        { "Characters/chara_r_s/Raw/11215671_3.png", ImageHelper.GetCardIconSPath(41235671, 0, 0) },
        { "Characters/chara_r2_s/Raw/11234672_0_1.png", ImageHelper.GetCardIconSPath(11234672, 0, 0, 2) },
        { "Characters/chara_r2_s/Raw/11234672_4_3.png", ImageHelper.GetCardIconSPath(11234672, 5, 1, 3) },
        { "CharactersFullDiced/11234672_1/out.png", ImageHelper.GetCharacterFullPath(11234672, 3, false) },
        { "CharactersSpecial/41234672/Raw/chara_special.png", ImageHelper.GetCharacterSpecial(41234672, 2) },
        { "GachaPoster/poster/file.png", ImageHelper.GetGachaPosterPicPath("folder/file.png?v=3") },
        { "6", ImageHelper.GetEquipmentRarityBoxPicPath("10029001") },
        { "6", ImageHelper.GetEquipmentRarityBoxPicPath("70021001") },
        { "3", ImageHelper.GetEquipmentRarityBoxPicPath("10023001") },
        { "", ImageHelper.GetEquipmentRarityBoxPicPath("1") },
    };

    [Theory, MemberData(nameof(Pictures))]
    public void FindsThePictureOfAnId(string expected, string path) => Assert.Equal(expected, path);

    [Theory]
    [InlineData(1, RaritySize.LARGE, "l_2")]
    [InlineData(7, RaritySize.SMALL, "s_5")]
    [InlineData(3, RaritySize.MID, "m_4")]
    public void FramesACardByItsRarity(int rarity, RaritySize size, string ending) =>
        Assert.EndsWith($"chara_icon_quality_{ending}.png", ImageHelper.GetCardRarityPath(rarity, size));
}
