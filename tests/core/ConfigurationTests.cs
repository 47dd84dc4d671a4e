using Tarnesk.Config;
using Tarnesk.ConfigModel;
using Tarnesk.Configs;

namespace Tests.Core;

/// <summary>What a build is made for, and what start-up learns about the servers.</summary>
public class ConfigurationTests
{
    [Fact]
    public void ARunChangesItsOwnCopyOfTheSettings()
    {
        var config = new ConfigService();
        config.SetupUri("http://a", "", "http://c", "http://d");
        config.SetupUri("", "http://b", "", "");
        var general = config.General;
        Assert.Equal(("http://a", "http://b", "http://c", ""), (general.ApiUri, general.AssetUri, general.ImgUri, config.general.ApiUri));
        Assert.Equal(("0.1.3_10", "android", "android", true), (general.GetClientVersionString(), general.OSPlatformPath, general.OSPlatformAssetPath, general.IsSP()));
        general.OSPlatform = Platform.Browser;
        Assert.Equal(("", "webgl", false), (general.OSPlatformPath, general.OSPlatformAssetPath, general.IsSP()));
    }

    [Fact]
    public void TheShippedSettingsTakeTheRoadOfThePhones()
    {
        var general = ConfigService.Instance.general;
        Assert.Equal((General.ChannelEnum.Vost, General.EnviromentEnum.Product, true, false), (general.channel, general.environment, general.EncryptionNetwork, general.IsDevelopment));
    }

    static NetworkModelOnline Lines(params string[] lines)
    {
        var model = new NetworkModelOnline();
        Assert.True(model.ParseNetworkConfigJson($$"""{"list":[{{string.Join(',', lines)}}]}"""));
        return model;
    }

    [Theory]
    [InlineData("https://b:1", "http://c"), InlineData("b:1", "http://c"), InlineData("http://c", "http://a"), InlineData("http://x", "http://a")]
    public void BehindTheLastServerLineComesTheFirst(string old, string next) =>
        Assert.Equal(next, Lines("""{"ser":"http://a","cdn":"x"}""", """{"ser":"http://b:1"}""", "{}", """{"ser":"http://c/"}""").getNextApiHostLine(old));

    [Theory]
    [InlineData("http://b/v2/", "http://a/", "v2/"), InlineData("https://a/v2/", "http://b/", "v2/"), InlineData("http://x/v2/", "http://a/", "")]
    public void TheNextContentLineKeepsTheVersionFolder(string old, string next, string rest) =>
        Assert.Equal(new(next, rest), Lines("""{"ser":"s"}""", """{"cdn":"http://a/"}""", """{"cdn":"http://b/"}""").getNextAssetHostLine(old));

    [Fact]
    public void ALaterStartTakesTheNewLinesAndAUselessAnswerNone()
    {
        var model = Lines("""{"ser":"http://old","cdn":"http://old"}""");
        foreach (var useless in new[] { "", "[]", "{}", """{"list":[]}""", """{"list":[{"ser":"http://a"}]}""", "oops" }) Assert.False(model.ParseNetworkConfigJson(useless));
        Assert.Equal(["http://old"], model.ser);
        Assert.True(model.ParseNetworkConfigJson("""{"list":[{"ser":"http://new","cdn":"http://new"}]}"""));
        Assert.Equal(["http://new"], model.cdn);
    }

    [Fact]
    public void IndicesAndTheNewestVersionAreReplacedAsAWhole()
    {
        var model = new NetworkModelOnline();
        model.ParseResourcesConfigJson("""{"index_asset_unit":{"name":"index_asset_unit_0af","dir":"v2"},"index":{"name":"plain"}}""");
        Assert.Equal(("0af", "v2", "plain"), (model.GetIndexHash("index_asset_unit"), model.GetIndexDir("index_asset_unit"), model.GetIndexHash("index")));
        model.ParseResourcesConfigJson("{}");
        Assert.Null(model.GetIndexInfo("index"));
        model.ParseOtherConfigInfo("""{"error":"0","url":"u","update":2}""");
        Assert.Equal((0, "", "u", "", 2), (model.error, model.message, model.AppUri, model.ClientVersion, model.UpdateType));
    }
}
