using Tarnesk;

namespace Tests;

[Collection("game")]
public class RequestQueueTests
{
    [Fact]
    public void RunsFourAtATimeAndCallsBackOnceUnlessStopped()
    {
        using var gate = new ManualResetEventSlim();
        using var server = new CannedServer(path =>
        {
            gate.Wait();
            return path;
        });
        using var client = new Client(server);
        var heard = new List<string>();
        HttpResponseDelegate hear = (_, response) => heard.Add(response.text);
        var requests = Enumerable.Range(0, 6).Select(i =>
            new HttpWebRequest().Get($"{server.Address}/{i}", [new("name", "a b&c")], [], hear, hear).Request()).ToList();
        requests[0].Request();
        Assert.Equal((6, 4), (HttpRequester.Instance.requestCount, requests.Count(request => request.isRunning)));

        requests[1].Stop();
        Assert.True(requests[1].isDone);
        gate.Set();
        client.Until(() => HttpRequester.Instance.requestCount == 0);
        Assert.Equal(new[] { 0, 2, 3, 4, 5 }.Select(i => $"/{i}?name=a%20b%26c"), heard.Order());
    }
}
