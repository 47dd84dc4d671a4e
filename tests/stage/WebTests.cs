using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tests;

public sealed class WebTests : IDisposable
{
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    readonly List<string> requests = [];
    readonly TaskCompletionSource end = new();

    public WebTests()
    {
        server.Start();
        _ = Serve();
    }

    string Address => $"http://127.0.0.1:{((IPEndPoint)server.LocalEndpoint).Port}/";

    public void Dispose()
    {
        end.TrySetResult();
        server.Stop();
    }

    // One request for each connection; "/slow" never gets to its end.
    async Task Serve()
    {
        while (true)
        {
            using var client = await server.AcceptTcpClientAsync();
            var stream = client.GetStream();
            var bytes = new byte[65536];
            var text = "";
            while (!text.Contains("\r\n\r\n") || text.Contains("POST") && !text.EndsWith("end") && !text.EndsWith("--\r\n"))
                text += Encoding.UTF8.GetString(bytes, 0, await stream.ReadAsync(bytes));
            requests.Add(text);
            var answer = text.Contains("/bad") ? "HTTP/1.1 500 Internal Server Error\r\nContent-Length: 3\r\n" : "HTTP/1.1 200 OK\r\nX-Own: yes\r\nContent-Length: " + (text.Contains("/slow") ? "9\r\n" : "3\r\n");
            await stream.WriteAsync(Encoding.UTF8.GetBytes(answer + "Connection: close\r\n\r\nあ"));
            if (text.Contains("/slow")) await end.Task;
        }
    }

    static WebTransfer Wait(WebTransfer transfer)
    {
        Assert.True(SpinWait.SpinUntil(() => transfer.IsDone, 60_000));
        return transfer;
    }

    [Fact]
    public void RequestsAreAnswered()
    {
        var got = Wait(WebTransfer.Get(Address + "a", new Dictionary<string, string> { ["X-Key"] = "k1" }));
        Assert.Equal((null, "あ", 1f, "yes", 200), (got.Error, got.Text, got.Progress, got.Headers["x-own"], got.Status));
        Assert.Contains("X-Key: k1", requests[^1]);

        Wait(WebTransfer.Post(Address, "raw end"u8.ToArray()));
        Assert.EndsWith("\r\n\r\nraw end", requests[^1]);

        var form = new WebForm();
        form.Add("user", "a&b");
        form.Add("picture", [65, 66], "p.png", "image/png");
        Wait(WebTransfer.Post(Address, form));
        Assert.Contains("multipart/form-data; boundary=", requests[^1]);
        Assert.Contains("a&b", requests[^1]);
        Assert.Contains("filename=p.png", requests[^1]);

        Assert.Equal("500 Internal Server Error", Wait(WebTransfer.Get(Address + "bad")).Error);
        Assert.NotNull(Wait(WebTransfer.Get("file:///etc/hostname")).Error);
    }

    [Fact]
    public void ATransferThatStallsCanBeDroppedAndAMissingServerGotNothing()
    {
        var slow = WebTransfer.Get(Address + "slow");
        Assert.True(SpinWait.SpinUntil(() => slow.Progress > 0, 60_000));
        Assert.False(slow.IsDone);
        slow.Dispose();
        Assert.NotNull(Wait(slow).Error);

        var address = Address;
        server.Stop();
        var lost = Wait(WebTransfer.Post(address, [1]));
        Assert.NotNull(lost.Error);
        Assert.False(lost.WasSent);
    }
}
