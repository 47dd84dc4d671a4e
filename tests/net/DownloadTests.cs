using Server;
using Tarnesk;
using Tarnesk.Config;

namespace Tests;

[Collection("game")]
public class DownloadTests
{
    // The first line fails as told; content then comes from the second, and stays in the cache.
    [Theory]
    [InlineData(Fault.Dead)]
    [InlineData(Fault.Cut)]
    [InlineData(Fault.Stalled)]
    public void GoesToAnotherLineAndKeepsWhatCame(Fault fault)
    {
        using var client = new Client();
        DownloadCache.Default = new(Path.Combine(client.Sample.Folder, "downloads"));
        Assert.True(client.Start());
        client.Sample.Server.Trouble.Next("/asset/bundle/", fault);
        Assert.Equal("index.bytes", Assert.Single(Download(client).Bundle!.Paths));
        Assert.StartsWith(client.Sample.Server.Lines[1], Client.General.AssetUri);

        client.Sample.Server.Trouble.Next("/asset/bundle/", Fault.Dead, 100);
        Assert.Null(Download(client).Error);
    }

    [Fact]
    public void EndsWhenEveryLineHasFailed()
    {
        using var client = new Client();
        DownloadCache.Default = new(Path.Combine(client.Sample.Folder, "downloads"));
        Assert.True(client.Start());
        client.Sample.Server.Trouble.Next("/asset/bundle/", Fault.Dead, 4);
        Assert.NotNull(Download(client).Error);
        Assert.Null(Download(client).Error);
    }

    [Fact]
    public void WaitsForAServerThatComesBack()
    {
        var server = new CannedServer(_ => null);
        using var client = new Client(server);
        WebTransfer? got = null;
        using var request = new WWWRequest(NetworkService.Instance);
        request.Request(server.Address + "/asset/config.json", www => got = www, retryCount: 3, isCdn: false);
        client.Until(() => server.Requests > 0);
        server.Dispose();
        using var again = new CannedServer(_ => "back", server.Port);
        client.Until(() => got != null);
        Assert.Equal("back", got!.Text);
    }

    static WebTransfer Download(Client client)
    {
        WebTransfer? got = null;
        var hash = UInt128.Parse(NetworkConfigHelper.Instance.NetworkModelDataOnline.GetIndexHash("index"), System.Globalization.NumberStyles.HexNumber);
        using var request = new WWWRequest(NetworkService.Instance);
        request.Request(PathHelper.Combine(PathHelper.GetAssetPath(false, ""), "index"), www => got = www, www => got = www, 20, hash, www => got = www, 3);
        client.Until(() => got != null, secondsAFrame: 0.3);
        return got!;
    }
}
