using Server;
using Tarnesk;
using Tarnesk.Config;

namespace Tests;

[Collection("game")]
public class StartTests
{
    const string Lines = """{"list":[{"ser":"ADDRESS","cdn":"ADDRESS"}]}""";

    [Fact]
    public void LearnsWhereEverythingIs()
    {
        using var client = new Client();
        foreach (var document in new[] { "resourcesConfig", "getnew" }) client.Sample.Server.Trouble.Next(document, Fault.Dead);
        Assert.True(client.Start());
        var model = NetworkConfigHelper.Instance.NetworkModelDataOnline;
        Assert.Equal(client.Sample.Server.Lines, model.ser);
        Assert.Equal(32, model.GetIndexHash("index").Length);
        Assert.Equal(client.Sample.Server.Address, Client.General.ApiUri);
        Assert.Equal("1", IntentManager.ChannelId);
    }

    [Theory]
    [InlineData("HTTP 404", "{}", "{}", "接続できませんでした")]
    [InlineData("""{"list":[]}""", "{}", "{}", "接続できませんでした")]
    [InlineData(Lines, "HTTP 404", "{}", "接続できませんでした")]
    [InlineData(Lines, "{}", """{"error":1,"message":"サービスは終了しました"}""", "サービスは終了しました")]
    public void SaysWhyItCannotStart(string lines, string resources, string version, string message)
    {
        CannedServer? server = null;
        using (server = new(path => (path.Contains("networkConfig") ? lines : path.Contains("resourcesConfig") ? resources : version).Replace("ADDRESS", server!.Address)))
        {
            using var client = new Client(server);
            Client.General.initUrl = server.Address;
            Assert.False(client.Start(secondsAFrame: 0.3));
            Assert.Contains(message, client.Host.Find<Dialog>("Dialog").MessageText.Value);
        }
    }

    [Fact]
    public void AConfigurationWithoutLinesDoesNotStopTheNextAttempt()
    {
        string lines = """{"list":[]}""";
        using var server = new CannedServer(_ => lines);
        using var client = new Client();
        Client.General.initUrl = server.Address;
        Assert.False(client.Start(secondsAFrame: 0.3));
        lines = "HTTP 404";
        Assert.False(client.Start(secondsAFrame: 0.3));
        Assert.Contains("A01002", client.ErrorText);
    }

    [Fact]
    public void StartsAgainOnItsLinesWhenTheFirstAddressIsGone()
    {
        CannedServer? server = null;
        using (server = new(path => !path.StartsWith("/asset/") && !path.StartsWith("/version/") ? "HTTP 404" : path.Contains("networkConfig") ? Lines.Replace("ADDRESS", server!.Address) : "{}"))
        {
            using var client = new Client(server);
            Client.General.initUrl = "http://127.0.0.1:1/folder";
            Assert.True(client.Start(secondsAFrame: 0.3));
        }
    }

    [Fact]
    public void NeedsAKeyForAForeignServer()
    {
        using var client = new Client();
        CipherKeys.Set("Dev", new("", ""));
        Assert.False(client.Start());
        Assert.Contains("keys.json", client.Host.Find<Dialog>("Dialog").MessageText.Value);
    }

    [Theory]
    [InlineData("https://prod-dev.sample", "dev")]
    [InlineData("https://qa-cp.sample", "test")]
    [InlineData("https://game-prod.sample", "product")]
    [InlineData("http://127.0.0.1:80", "dev")]
    public void ChoosesTheKeyByTheAddress(string address, string type)
    {
        using var client = new Client();
        Client.General.ApiUri = address;
        NetworkService.Instance.UpdateMsgKey();
        Assert.Equal(type, NetworkService.Instance.NetType);
    }

    [Theory]
    [InlineData("http://l1-a/x", "http://l3-a/x")]
    [InlineData("http://l3-a/x", "http://l2-a/x")]
    [InlineData("http://line2-a/x", "http://line3-a/x")]
    [InlineData("http://line3-a/x", "http://line1-a/x")]
    [InlineData("http://a/x", null)]
    public void KnowsOtherLinesByTheirNames(string address, string? next) => Assert.Equal(next, ServerLines.NextMarked(address));

    [Fact]
    public void RunsAFewQueuedActionsAStep()
    {
        using var client = new Client();
        var steps = new List<int>();
        for (int i = 0; i < 5; i++) ConnectionService.Instance.SafeConnection(() => steps.Add(client.World.Clock.Frame));
        for (int i = 0; i < 4; i++) client.World.Step(0.0201);
        Assert.Equal([2, 2, 1], steps.GroupBy(frame => frame).Select(step => step.Count()));
    }
}
