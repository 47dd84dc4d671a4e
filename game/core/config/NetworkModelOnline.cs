namespace Tarnesk.ConfigModel;

/// <summary>
/// What the start-up configuration tells: the server lines, the bundle indices and the newest version.
/// The first line is in use; the others take over when it fails.
/// </summary>
public class NetworkModelOnline
{
    readonly Dictionary<string, IndexInfo> indices = [];

    /// <summary>Addresses of game servers and of content servers; what stands at one place in both is one line.</summary>
    public List<string> ser { get; private set; } = [];
    public List<string> cdn { get; private set; } = [];

    public string AppUri;
    public string ClientVersion = "1.0.0", ClientVersionCode = "1";

    /// <summary>1 the player may update, 2 they must.</summary>
    public int UpdateType;

    /// <summary>Other than 0: this version may not start, and the message says why.</summary>
    public int error;
    public string message;

    public NetworkModelOnline() { }

    /// <summary>From one flat object that holds it all.</summary>
    public NetworkModelOnline(JsonDictionary data)
    {
        if (data == null) return;
        AppUri = data.GetValue("app_uri", AppUri);
        ClientVersion = data.GetValue("client_version", ClientVersion);
        ClientVersionCode = data.GetValue("client_version_code", ClientVersionCode);
        cdn.AddRange((data.GetObject("cdn")?.collection ?? []).Select(line => (string)line));
        ser.AddRange((data.GetObject("ser")?.collection ?? []).Select(line => Address((string)line)));
        UpdateType = (int)data.GetValue("update_type", UpdateType);
    }

    /// <summary>Replaces the lines. False, with the old ones still in place, when there is none that can be used.</summary>
    public bool ParseNetworkConfigJson(string configStr)
    {
        var lines = (Json.Deserialize(configStr)?.GetObject("list")?.collection ?? []).ConvertAll(line => line?.dictionary ?? []);
        var (servers, contents) = (lines.ConvertAll(line => Address(line.GetValue("ser", ""))), lines.ConvertAll(line => line.GetValue("cdn", "")));
        if (!servers.Exists(IsUsable) || !contents.Exists(IsUsable)) return false;
        (ser, cdn) = (servers, contents);
        return true;
    }

    public void ParseResourcesConfigJson(string configStr)
    {
        var config = Json.Deserialize(configStr).dictionary;
        foreach (var key in IndexInfo.Keys)
            indices[key] = config.GetObject(key)?.dictionary is { } info ? IndexInfo.Create(info.GetValue("name", ""), info.GetValue("dir", "")) : null;
    }

    public void ParseOtherConfigInfo(string configStr)
    {
        var config = Json.Deserialize(configStr).dictionary;
        error = (int)config.GetValue("error", 0);
        message = config.GetValue("message", "");
        AppUri = config.GetValue("url", "");
        ClientVersion = config.GetValue("client_version", "");
        ClientVersionCode = config.GetValue("client_version_code", "");
        UpdateType = (int)config.GetValue("update", 0);
    }

    public IndexInfo GetIndexInfo(string _index) => _index == null ? null : indices.GetValueOrDefault(_index);
    public string GetIndexHash(string _index) => GetIndexInfo(_index).name.Split('_')[^1];
    public string GetIndexDir(string _index) => GetIndexInfo(_index).dir;

    /// <summary>The game server of the line behind that of a host.</summary>
    public string getNextApiHostLine(string oldHost) => LineAfter(ser, ser.FindIndex(line => IsUsable(line) && Host(line) == Host(oldHost)));

    /// <summary>The content server of the line behind that of an address, and what follows the host in the address.</summary>
    public KeyValuePair<string, string> getNextAssetHostLine(string oldHost)
    {
        var old = Host(oldHost);
        var at = cdn.FindIndex(line => IsUsable(line) && old.StartsWith(Host(line), StringComparison.Ordinal));
        return new(LineAfter(cdn, at), at < 0 ? "" : old[Host(cdn[at]).Length..]);
    }

    // Calls put a slash and their path behind it.
    static string Address(string line) => line.TrimEnd('/');
    static bool IsUsable(string line) => line != "";
    static string Host(string address) => address[(address.IndexOf("//", StringComparison.Ordinal) is >= 0 and var at ? at + 2 : 0)..];
    static string LineAfter(List<string> lines, int at) => lines.Skip(at + 1).Concat(lines).First(IsUsable);
}
