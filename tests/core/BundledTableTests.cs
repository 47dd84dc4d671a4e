#nullable disable
using Tarnesk.Config;
using Tarnesk.ConfigModel;

namespace Tests.Core;

/// <summary>Tables that come in bundles of the sample server.</summary>
[Collection("game")]
public class BundledTableTests
{
    [Fact]
    public void TextsFollowTheLanguage()
    {
        using var assets = new Assets();
        var place = new SceneObject("Words");
        var (text, other) = (place.Add<Text>(), new SceneObject("Other", place).Add<Text>());
        var language = place.Add<LanguageService>();
        place.MoveTo(null);
        Show(place, text, "ok");
        Show(other.Object, other, "nothing");
        assets.Begin();
        assets.Client.Until(() => language.LoadedLanguage);
        Assert.Equal(("決定", "!key [nothing@jp] is not exist"), (text.Value, other.Value));
        language.SwitchLanguage(1);
        Assert.Equal("OK", text.Value);
    }

    static void Show(SceneObject place, Text text, string id)
    {
        var setter = place.Add<TextSetter>();
        typeof(TextSetter).GetField("text", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(setter, text);
        setter.TextId = id;
    }

    [Fact]
    public void TheClientKnowsTheNamesOfCardsItemsAndCurrencies()
    {
        using var assets = new Assets();
        assets.Begin();
        assets.Run(new ClientConfigLoadHelper().GetClientConfigs());
        Assert.NotEqual("", CardConfigHelper.Instance.Get(10123001).CardName);
        Assert.Equal("小判の包み", ItemConfigHelper.Instance.Get(10010001).ItemName);
        Assert.NotEmpty(InformationConfigHelper.Instance.InforData.YingJieModel.InforModel.Pages);
        Assert.All(CoinModel.CoinDatas.Values, coin => Assert.False(string.IsNullOrEmpty(coin.ItemName + coin.ItemDescription)));
    }
}
