using System.Net;
using System.Text;

namespace Tests;

/// <summary>Says what a test tells it to, and counts how often it was asked. Without an answer it closes the connection.</summary>
sealed class CannedServer : IDisposable
{
    readonly HttpListener listener = new();

    public CannedServer(Func<string, string?> answer)
    {
        using (var free = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0))
        {
            free.Start();
            Address = $"http://localhost:{((IPEndPoint)free.LocalEndpoint).Port}";
        }
        listener.Prefixes.Add(Address + "/");
        listener.Start();
        _ = Serve(answer);
    }

    public string Address { get; }
    public int Requests { get; private set; }

    async Task Serve(Func<string, string?> answer)
    {
        while (listener.IsListening)
        {
            HttpListenerContext context;
            try { context = await listener.GetContextAsync(); }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { return; }
            Requests++;
            await context.Request.InputStream.CopyToAsync(Stream.Null);
            if (answer(context.Request.Url!.AbsolutePath) is not { } text) context.Response.Abort();
            else if (text.StartsWith("HTTP "))
            {
                context.Response.StatusCode = int.Parse(text[5..]);
                context.Response.Close();
            }
            else context.Response.Close(Encoding.UTF8.GetBytes(text), false);
        }
    }

    public void Dispose() => listener.Close();
}
