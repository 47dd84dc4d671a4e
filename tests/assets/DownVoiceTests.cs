#nullable disable
using Server;
using Tarnesk;

namespace Tests;

[Collection("game")]
public sealed class DownVoiceTests : IDisposable
{
    static readonly (string, string)[] Files =
    [
        ("VoiceConfig/voice_config_android.txt", """{"version":"2.1","data":{"part01-chapter01":1024,"part01-chapter02":2048}}"""),
        ("ScenarioVoice/part01/chapter01/10010101/_1.txt", "a voice"),
        ("ScenarioVoice/part01/chapter02/10010201/_1.txt", "a voice"),
        ("ScenarioJson/10010201/10010201.txt", """{"10010201":[{"id":"10010201_1","key":"_1"},{"id":"10010201_2","key":"no_voice_id"}]}"""),
    ];

    static string Record => Path.Combine(UserFolder.Path, "voice_config");

    public DownVoiceTests() => Dispose();

    [Fact]
    public void VoicesAreDownloadedAndThenKnown()
    {
        using var assets = new Assets(Files).Begin();
        var client = assets.Client;
        ViewService.Instance.AddModalView(new DownVoiceConfirm.Context());
        client.Until(() => client.World.Find("_sizeLabel")?.Get<Text>().Value == "0.00MB/3.00MB" && !client.IsWaiting);
        client.Host.Click("_confirmBt");
        client.Until(() => client.World.Find("_confirmBt") != null && client.Shown == "DownVoiceLoader");
        Assert.Equal("100%", client.Host.Find<Text>("_percentText").Value);
        client.Host.Click("_confirmBt");

        var voices = ScenarioVoiceService.Instance;
        Assert.Equal((false, "2.1", 3f), (voices.IsNew, voices.GetVoiceVersion(), voices.GetDownloadedSize()));
        assets.Run(voices.LoadConfig("10010201_7"));
        Assert.Equal("_1", voices.GetVoiceId("10010201_1"));
        Assert.True(voices.PlayVoice("10010201_1", null));
        Assert.False(voices.PlayVoice("10010201_2", null));
    }

    [Fact]
    public void ADownloadThatFailsSaysSoAndCanBeLeft()
    {
        using var assets = new Assets(Files).Begin();
        var client = assets.Client;
        assets.Run(ScenarioVoiceService.Instance.LoadConfig());
        assets.Trouble.Next("scenariovoice-part01-chapter02", Fault.Dead, 4);
        ViewService.Instance.AddModalView(new DownVoiceLoader.Context());
        client.Until(() => client.World.Find("_content")?.Get<Text>().Value == ErrorService.GetErrorMessage(ErrorCode.FailedLoadAssetBundle));
        client.Host.Click("_cancelBt");
        client.Until(() => client.Shown == "DialogView" && !client.IsWaiting);
        client.Host.Click(ViewService.Instance.GetView<DialogView>().Object.Find("_confirmBt"));
        client.Until(() => client.Shown == "");
        Assert.True(ScenarioVoiceService.Instance.IsNew);
    }

    public void Dispose()
    {
        ScenarioVoiceService.Release();
        if (Directory.Exists(Record)) Directory.Delete(Record, recursive: true);
    }
}
