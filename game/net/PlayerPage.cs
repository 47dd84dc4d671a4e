using System.Text;

namespace Tarnesk;

/// <summary>Web pages that learn who the player is. Their addresses hold the session, so they are never logged.</summary>
public static class PlayerPage
{
    /// <summary>Where the player posts about an event.</summary>
    public static string SharePage => PathHelper.Combine(ConfigService.Instance.General.LoginUri, ConfigService.Instance.General.OSPlatformPath, "tweet");

    /// <summary>In the system's browser, with the values and the player in one parameter.</summary>
    public static void Open(string page, string parameter, params (string Key, string Value)[] values)
    {
        var user = UserService.Instance;
        var all = new OrderedDictionary<string, string>([.. values.Append(("user_id", user.userId)).Append(("session_id", user.sessionId)).Select(value => KeyValuePair.Create(value.Item1, value.Item2))]);
        var text = Uri.EscapeDataString(Convert.ToBase64String(Encoding.UTF8.GetBytes(Json.Serialize(all))));
        World.Current.Machine.Open($"{ChangeHttpUrl(page)}?{parameter}={text}");
    }

    /// <summary>The same address made safe. This machine's own needs no safety and has none.</summary>
    public static string ChangeHttpUrl(string path) =>
        Uri.TryCreate(path, UriKind.Absolute, out var uri) && uri.Scheme == "http" && !uri.IsLoopback ? "https" + path["http".Length..] : path ?? "";
}
