#nullable disable
using Tarnesk;

namespace Tests;

[Collection("game")]
public class SpriteSheetTests
{
    static string Unit(long card, string side, int life) =>
        $$"""{"card_id":{{card}},"job_id":101,"job_rank":1,"job_type":1,"gender":2,"weapon_image_id":"110201","side":"{{side}}","now_life":{{life}}}""";

    static readonly JsonDictionary Battle = Json.Deserialize($$"""{"units":[{{Unit(10114002, "right", 0)}},{{Unit(30111001, "left", 9)}},{{Unit(30111001, "left", 9)}}]}""").dictionary;

    [Fact]
    public void ABattleLoadsWhatItsUnitsNeed()
    {
        using var assets = new Assets().Begin();
        assets.Run(new AssetBundleLoadHelperBase().LoadWait([new("index_asset_unit", isIndex: true), new("index_asset_enemy", isIndex: true)]));
        var sheets = SpriteSheetService.Instance;
        bool Has(string dir, string motion) => sheets.GetSpriteSheet(dir, motion) != null;

        sheets.AddLoadableEnemyUnitAssets(Battle, "");
        assets.Run(sheets.LoadWait());
        Assert.Equal((true, false, false), (Has("30111001/enemy", "idle"), Has("30111001/enemy", "death"), Has("10114002_1/ally", "idle")));

        // One who has fallen lies there. Nobody needs to leave.
        sheets.AddLoadableAllUnitAssets(Battle, "");
        sheets.AddLoadableAllUnitAssets(Battle, "leave");
        assets.Run(sheets.LoadWait());
        Assert.Equal((true, true), (Has("10114002_1/ally", "idle"), Has("10114002_1/ally", "death")));
        Assert.True(SpriteData.Read(sheets.GetSpriteSheet("10114002_1/ally", "idle").json).Count > 1);

        sheets.UnloadWithBundle();
        Assert.False(Has("10114002_1/ally", "idle"));
        Assert.Null(assets.Service.GetAssetBundle("unitimages-10114002_1-ally"));
    }
}
