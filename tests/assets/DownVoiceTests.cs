#nullable disable
using Server;
using Tarnesk;

namespace Tests;

[Collection("game")]
public sealed class DownVoiceTests : IDisposable
{
    static readonly (string, string)[] Files =
    [
        ("ScenarioVoice/part01/chapter01/10010199/_1.txt", "a voice"),
        ("ScenarioJson/10010199/10010199.txt", """{"10010199":[{"id":"10010199_1","key":"_1"},{"id":"10010199_2","key":"no_voice_id"}]}"""),
    ];

    static string Record => Path.Combine(UserFolder.Path, "voice_config");

    public DownVoiceTests() => Dispose();

    [Fact]
    public void VoicesAreDownloadedAndThenKnown()
    {
        using var assets = new Assets(Files).Begin();
        var client = assets.Client;
        ViewService.Instance.AddModalView(new DownVoiceConfirm.Context());
        client.Until(() => client.World.Find("_sizeLabel")?.Get<Text>().Value.StartsWith("0.00MB/") == true && !client.IsWaiting);
        client.Host.Click("_confirmBt");
        client.Until(() => client.World.Find("_confirmBt") != null && client.Shown == "DownVoiceLoader");
        Assert.Equal("100%", client.Host.Find<Text>("_percentText").Value);
        client.Host.Click("_confirmBt");

        var voices = ScenarioVoiceService.Instance;
        Assert.Equal((false, "1.0", voices.GetAllPartSize()), (voices.IsNew, voices.GetVoiceVersion(), voices.GetDownloadedSize()));
        Assert.True(voices.GetAllPartSize() > 1);
        assets.Run(voices.LoadConfig("10010199_7"));
        Assert.Equal("_1", voices.GetVoiceId("10010199_1"));
        Assert.True(voices.PlayVoice("10010199_1", null));
        Assert.False(voices.PlayVoice("10010199_2", null));
    }

    [Fact]
    public void ADownloadThatFailsSaysSoAndCanBeLeft()
    {
        using var assets = new Assets(Files).Begin();
        var client = assets.Client;
        assets.Run(ScenarioVoiceService.Instance.LoadConfig());
        assets.Trouble.Next("scenariovoice-part01-chapter01", Fault.Dead, 4);
        ViewService.Instance.AddModalView(new DownVoiceLoader.Context());
        client.Until(() => client.World.Find("_content")?.Get<Text>().Value == ErrorService.GetErrorMessage(ErrorCode.FailedLoadAssetBundle));
        client.Host.Click("_cancelBt");
        client.Until(() => client.Shown == "DialogView" && !client.IsWaiting);
        client.Host.Click(ViewService.Instance.GetView<DialogView>().Object.Find("_confirmBt"));
        client.Until(() => client.Shown == "");
        Assert.True(ScenarioVoiceService.Instance.IsNew);
    }

    [Fact]
    public void APackThatTheServerNoLongerHasHoldsNobodyUp()
    {
        using var assets = new Assets([.. Files, ("VoiceConfig/voice_config_android.txt", """{"data":{"gone":5,"part01-chapter01":7}}""")]).Begin();
        var voices = ScenarioVoiceService.Instance;
        string complete = null;
        void Complete(string pack) => complete = pack;
        GlobalEvent.CompleteDownloadEvent += Complete;
        assets.Run(voices.LoadConfig());
        assets.Run(voices.DownloadAll());
        GlobalEvent.CompleteDownloadEvent -= Complete;
        Assert.Equal("scenariovoice-part01-chapter01", complete);
    }

    public void Dispose()
    {
        ScenarioVoiceService.Release();
        if (Directory.Exists(Record)) Directory.Delete(Record, recursive: true);
    }
}
