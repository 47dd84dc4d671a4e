using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;

namespace Tests;

/// <summary>Says what a test tells it to, and counts how often it was asked. Without an answer it closes the connection.</summary>
sealed class CannedServer : IDisposable
{
    readonly TcpListener listener;

    /// <param name="answer">From a path to a body, or to a status such as "HTTP 502".</param>
    public CannedServer(Func<string, string?> answer, int port = 0)
    {
        listener = new(IPAddress.Loopback, port);
        listener.Start();
        Port = ((IPEndPoint)listener.LocalEndpoint).Port;
        Task.Run(() => Serve(answer));
    }

    public int Port { get; }
    public string Address => $"http://127.0.0.1:{Port}";
    public int Requests { get; private set; }
    /// <summary>What is no text, by its path.</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    async Task Serve(Func<string, string?> answer)
    {
        while (true)
        {
            try
            {
                using var client = await listener.AcceptTcpClientAsync();
                await Serve(client, answer);
            }
            catch (IOException) { } // the client went away
            catch (Exception e) when (e is SocketException or ObjectDisposedException or InvalidOperationException) { return; }
        }
    }

    async Task Serve(TcpClient client, Func<string, string?> answer)
    {
        using var reader = new StreamReader(client.GetStream(), Encoding.Latin1);
        // A request that was dropped at once leaves a connection without a word.
        if (await reader.ReadLineAsync() is not { } request) return;
        int length = 0;
        while (await reader.ReadLineAsync() is { Length: > 0 } header)
            if (Regex.Match(header, "^Content-Length: (.*)", RegexOptions.IgnoreCase) is { Success: true } match) length = int.Parse(match.Groups[1].Value);
        if (length > 0) await reader.ReadBlockAsync(new char[length]);
        Requests++;
        var path = request.Split(' ')[1];
        string status = "200 OK";
        if (!Files.TryGetValue(path, out var bytes))
        {
            if (answer(path) is not { } text) return;
            if (text.StartsWith("HTTP ")) (status, text) = (text[5..] + " Error", "");
            bytes = Encoding.UTF8.GetBytes(text);
        }
        await client.GetStream().WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {bytes.Length}\r\nConnection: close\r\n\r\n"));
        await client.GetStream().WriteAsync(bytes);
    }

    public void Dispose() => listener.Stop();
}
