using Tarnesk.Vost;

namespace Tests;

public class AssetIndexTests
{
    static readonly Manifest Atlas = new() { Name = "atlas-base", HashString = "00000000000000000000000000000abc", AssetPathPrefix = "Assets/Bundles/Atlas/Base/", AssetShortPaths = { "a.png", "b/c.png" }, D = "v7" };

    [Fact]
    public void IsReadAsItWasWritten()
    {
        var index = new AssetIndex { List = { Atlas, new() } };
        var bytes = AssetIndex.ConvertToByte(index);
        Assert.Equal([0x0A, 10, .. "atlas-base"u8], bytes[2..14]);
        Assert.Empty(new Manifest().ToByteArray());
        Assert.Equal(index, AssetIndex.ConvertByByte(bytes));
        Assert.Equal((UInt128)0xabc, AssetIndex.ConvertByByte(bytes).List[0].Hash);
        Assert.Empty(AssetIndex.ConvertByByte([0x7A, 1, 65]).List);
    }

    [Fact]
    public void IsNothingWhenDamaged()
    {
        Assert.Null(AssetIndex.ConvertByByte([]));
        Assert.Null(AssetIndex.ConvertByByte(AssetIndex.ConvertToByte(new() { List = { Atlas } })[..^3]));
    }

    [Fact]
    public void TellsTheBundleOfAnAsset()
    {
        var indices = new AssetIndices();
        indices.Add(new() { List = { new() { Name = "screen-home", AssetNames = { "/HomeView.plexa" } }, new() { Name = "screen-quest", AssetPathPrefix = "Assets/Scenes/QuestView.plexa" } } }, "index");
        indices.Add(new() { List = { Atlas, new() { Name = "other", AssetShortPaths = { "Assets/Bundles/Atlas/Base/a.png", "Assets/Bundles/x.png" } }, new() { Name = "stillunitimages-1-p0" } } }, "index_asset");
        indices.Add(new() { List = { new() { Name = "late", AssetShortPaths = { "Assets/Bundles/y.png" } } } }, "index_asset");

        Assert.Equal("atlas-base", indices.TyrGetAssetBundleName("Assets/Bundles/Atlas/Base/a.png"));
        Assert.Equal("other", indices.TyrGetAssetBundleName("Assets/Bundles/x.png"));
        Assert.Equal("", indices.TyrGetAssetBundleName("Assets/Bundles/y.png"));
        Assert.Equal("stillunitimages-1-p0", indices.TyrGetAssetBundleName("Assets/Bundles/StillUnitImages/1/p0/pause_p0.png"));
        Assert.Equal("", indices.TyrGetAssetBundleName("Assets/Bundles/UnitImages/1/p0/idle_p0.png"));
        Assert.Equal("screen-home", indices.GetABNameFromIndexByViewName("/HomeView.plexa"));
        Assert.Equal("screen-quest", indices.GetABNameFromIndexByViewName("/QuestView.plexa"));
        Assert.Null(indices.GetABNameFromIndexByViewName("/NoView.plexa"));
    }
}
