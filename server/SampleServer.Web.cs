using System.Net;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Server;

// What is asked for by which address, and what goes wrong with the answer on purpose.
public sealed partial class SampleServer
{
    async Task Answer(HttpContext context)
    {
        var address = $"{context.Request.Host}{context.Request.Path}{context.Request.QueryString}";
        try
        {
            if (!IsFromHere(context.Request))
            {
                context.Response.StatusCode = StatusCodes.Status403Forbidden;
                return;
            }
            var fault = Trouble.For(address);
            if (fault == Fault.Dead)
            {
                context.Abort();
                return;
            }
            if (fault is null && await Packed(context) is { } file)
            {
                // Some are too large to be held in memory.
                context.Response.ContentLength = new FileInfo(file).Length;
                await context.Response.SendFileAsync(file, context.RequestAborted);
                return;
            }
            var answer = await Find(context);
            if (fault is not null) lock (gate) player.Missed();
            await Send(context, answer, fault);
        }
        catch (InvalidDataException e)
        {
            options.Log($"refused {context.Request.Path}: {e.Message}");
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
        }
        catch (Microsoft.AspNetCore.Http.BadHttpRequestException e)
        {
            context.Response.StatusCode = e.StatusCode;
        }
        catch (OperationCanceledException)
        {
            // The client went away.
            lock (gate) player.Missed();
        }
        catch (Exception e)
        {
            options.Log($"{context.Request.Path}: {e}");
            if (!context.Response.HasStarted) context.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
    }

    /// <summary>A page of another site that the player has open could reach this server, too, by its own name or by a name that leads here.</summary>
    bool IsFromHere(HttpRequest request) =>
        (request.Host.Host == "localhost" || IPAddress.TryParse(request.Host.Host, out var host) && IPAddress.IsLoopback(host))
        && (request.Headers.Origin.Count == 0 || Lines.Contains(request.Headers.Origin.ToString()));

    /// <summary>The packed bundle that is asked for.</summary>
    async Task<string?> Packed(HttpContext context)
    {
        var path = context.Request.Path.Value!;
        return HttpMethods.IsGet(context.Request.Method) && path.Contains("/asset/bundle/") ? (await bundles).File(path[(path.LastIndexOf('/') + 1)..]) : null;
    }

    async Task<byte[]?> Find(HttpContext context)
    {
        var path = context.Request.Path.Value!;
        var name = path[(path.LastIndexOf('/') + 1)..];
        if (HttpMethods.IsPost(context.Request.Method))
        {
            if (path == NotifyPath) return Json(new { result = await Hear(context) ? "success" : "refused" });
            if (path.Contains("/guest/")) return Json(Guests.Answer(name, player, OpenSession));
            if (path.EndsWith("/raw")) return await Open(context, Call);
            return path.EndsWith("/login/login_vost") || path.EndsWith("/login/debug_login") ? await Open(context, envelope => envelope.Answer(Login())) : null;
        }
        if (await Packed(context) is { } file) return await File.ReadAllBytesAsync(file);
        if (name.StartsWith("networkConfig_")) return Json(new { list = Lines.Select(line => new { ser = line, cdn = line }) });
        if (name.StartsWith("resourcesConfig_")) return Json((await bundles).Indices.ToDictionary(index => index.Index,
            index => new { name = index.FileName, dir = "" }));
        if (path.StartsWith("/version/getnew/")) return Json(new { error = 0, update = Trouble.Update, url = Trouble.Update == 0 ? "" : Address + "/update" });
        if (path.Contains("/maintenance/")) return Json(Trouble.Maintenance is { } end ? new { endAt = end } : false);
        if (path.StartsWith("/img/img/")) return Loose("img", path["/img/img/".Length..]) ?? (await bundles).Picture(path["/img/img/".Length..]);
        if (name == "tweet") Share(context.Request.Query["param_sb"]);
        var page = path.Replace("/android/", "/").Trim('/');
        return Loose("pages", page + ".html") ?? (page == "events/" + name ? Rules(name) : null);
    }

    /// <summary>The page on which a player would post about an event. Only the player's own visit counts.</summary>
    void Share(string? visitor)
    {
        JsonNode? told;
        try
        {
            told = JsonNode.Parse(Convert.FromBase64String(visitor ?? ""));
        }
        catch (Exception e) when (e is FormatException or JsonException)
        {
            return;
        }
        lock (gate)
            if (told is JsonObject record && record["session_id"]?.ToString() is { } session && sessions.Contains(session) && record["user_id"]?.ToString() == UserId)
                Change(me => me.Of<Standings>().SharedAt = Clock.Today);
    }

    /// <summary>How an event is played that has no page of its own.</summary>
    byte[]? Rules(string id) => world.Tables.Rows<Festival>("events").FirstOrDefault(festival => festival.Id == id) is { Point: > 0 } festival && Loose("pages", "events/any.html") is { } page
        ? Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(page).Replace("{id}", id).Replace("{name}", festival.Name).Replace("{point}", world.Items[festival.Point].Name)) : null;

    static byte[] Json(object value) => JsonSerializer.SerializeToUtf8Bytes(value, Wire.Json);

    byte[]? Loose(string folder, string path)
    {
        folder = Path.GetFullPath(Path.Combine(options.ContentFolder, folder)) + Path.DirectorySeparatorChar;
        var file = Path.GetFullPath(Path.Combine(folder, path));
        return file.StartsWith(folder, StringComparison.Ordinal) && File.Exists(file) ? File.ReadAllBytes(file) : null;
    }

    static async Task Send(HttpContext context, byte[]? answer, Fault? fault)
    {
        if (answer is null)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        context.Response.ContentLength = answer.Length;
        if (context.Request.Path.Value!.EndsWith(".html") || context.Request.Path.Value.EndsWith("/terms")) context.Response.ContentType = "text/html; charset=utf-8";
        if (fault is null)
        {
            await context.Response.Body.WriteAsync(answer, context.RequestAborted);
            return;
        }
        if (fault == Fault.Damaged)
        {
            answer = [.. answer];
            for (var i = answer.Length / 2; i < answer.Length; i++) answer[i] ^= 1;
            await context.Response.Body.WriteAsync(answer, context.RequestAborted);
            return;
        }
        await context.Response.Body.WriteAsync(answer.AsMemory(0, answer.Length / 2), context.RequestAborted);
        await context.Response.Body.FlushAsync(context.RequestAborted);
        if (fault == Fault.Stalled) await Task.Delay(Timeout.Infinite, context.RequestAborted);
        context.Abort();
    }

    async Task<byte[]> Open(HttpContext context, Func<Envelope, byte[]> answer)
    {
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        return answer(new(body.ToArray(), options.TransportKey, options.TransportIv));
    }

    async Task<bool> Hear(HttpContext context)
    {
        if (!context.Request.HasFormContentType) return false;
        var form = await context.Request.ReadFormAsync(context.RequestAborted);
        return Change(me => me.Of<MagicSales>().Hear(me, form["out_trade_no"].ToString(), form["order_sign"].ToString(), form["result"] == "paid"));
    }

    sealed class Application(Func<HttpContext, Task> answer) : IHttpApplication<HttpContext>
    {
        public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);
        public Task ProcessRequestAsync(HttpContext context) => answer(context);
        public void DisposeContext(HttpContext context, Exception? exception) { }
    }
}
