using System.IO.Hashing;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;
using Tarnesk.Config;

namespace Tarnesk;

/// <summary>Tells the publisher which line has failed for whom. Without an address for such reports it sends nothing and asks nobody.</summary>
public class TessalManager
{
    public const int GameServer = 1, ContentServer = 2;
    const string Missing = "NULL", Version = "1";
    const uint Unreadable = 10;

    readonly Dictionary<string, string> _serverHost2Ip = [], _assetHost2Ip = [];
    // Goes on from one report to the next.
    readonly Crc32 _crc32 = new();
    string _deviceId = "", _appVersion = "", _appType = "", _machineType = "", _netType = "", _userPublic = Missing, _userPrivate = "", _dns = "";

    public static TessalManager Instance => field ??= new();

    static Configs.General General => ConfigService.Instance.General;

    /// <summary>Gathers what the device says of itself, and tells it whose addresses it should remember.</summary>
    public void InitInfo()
    {
        var device = Parts(IntentManager.GetDeviceInfoFromPlexa());
        if (device.Length > 0) _deviceId = device[0];
        if (device.Length > 1) _appVersion = device[1].Split('|')[0];
        if (device.Length > 2) _appType = device[2];
        if (device.Length > 3) _machineType = device[3];
        if (Parts(IntentManager.GetNetInfoFromPlexa()) is [var net, var address, var dns, ..]) (_netType, _userPrivate, _dns) = (net, address, dns);

        if (NetworkConfigHelper.Instance.NetworkModelDataOnline is not { } network) return;
        IntentManager.SetHostNames($"{Hosts(network.ser.Select(getHost), General.ApiUri)}&{Hosts(network.cdn.Select(getHost).Distinct(), General.AssetUri)}");
    }

    static string Hosts(IEnumerable<string> names, string inUse)
    {
        var hosts = names.ToList();
        if (!hosts.Contains(getHost(inUse))) hosts.Insert(0, getHost(inUse));
        return string.Join(':', hosts);
    }

    static string[] Parts(string text) => text is null or "" or Missing ? [] : text.Split('&');

    /// <summary>With its port.</summary>
    public static string getHost(string url) => url?.Split('/').ElementAtOrDefault(2) ?? "";

    public IEnumerator GetPublicIpUseHttps() => AskForAddress(General.PublicAddressUrl, '"');
    public IEnumerator GetPublicIP() => AskForAddress(General.PublicAddressUrl.Replace("https:", "http:"), '\'');

    // Answers such as {"ip":"203.0.113.5", …}
    IEnumerator AskForAddress(string service, char quote)
    {
        if (service == "") yield break;
        using var www = WebTransfer.Get(service);
        while (!www.IsDone) yield return null;
        if (www.Error == null && www.Text.Split(',')[0].Split(':') is [_, var address, ..]) _userPublic = address.Replace($"{quote}", "").Trim(' ', '}');
    }

    public string GetServerIP() => Find(_serverHost2Ip, GameServer, General.ApiUri);
    public string GetAssetIP() => Find(_assetHost2Ip, ContentServer, General.AssetUri);

    // The device knows them as "host:address&host:address".
    static string Find(Dictionary<string, string> table, int type, string url)
    {
        if (table.Count == 0 && IntentManager.GetHost2Ip(type) is { } text && text.Contains('&'))
            foreach (var entry in text.TrimEnd('&').Split('&'))
                if (entry.LastIndexOf(':') is > 0 and var colon) table.TryAdd(entry[..colon], entry[(colon + 1)..]);
        return table.GetValueOrDefault(getHost(url), Missing);
    }

    /// <param name="time">In seconds.</param>
    public void SendMsg(int type, int lineCode, string url, float time, string errMsg)
    {
        if (General.NetworkReportUrl == "") return;
        var crashTime = Helpers.TimeHelper.GetUnixTimeStamp().ToString("G15", CultureInfo.InvariantCulture);
        _crc32.Append(Encoding.UTF8.GetBytes(Version + _deviceId + _appVersion + crashTime + CipherKeys.Of("Reports").Key));
        var host = type switch { GameServer => GetServerIP(), ContentServer => GetAssetIP(), _ => Missing };
        if (host == Missing) return;
        _userPublic = Short(_userPublic, _userPublic);

        var userId = UserService.Instance?.userId is { Length: > 0 } id ? id : Missing;
        string[] report =
        [
            Version, $"{lineCode}", "0", $"{(long)time}", crashTime, _netType, userId, _deviceId, _appVersion, _appType, _userPublic, _userPrivate, _dns, Short(host, Missing),
            WebUtility.UrlEncode(url), _machineType, errMsg,
        ];
        WebTransfer.Post(General.NetworkReportUrl, Encoding.UTF8.GetBytes("body=" + WebUtility.UrlEncode(string.Join("||", report))), new Dictionary<string, string>
        {
            ["Content-Type"] = "application/x-www-form-urlencoded", ["App-Id"] = "qlvt", ["channel"] = "vost",
            ["vid"] = _crc32.GetCurrentHashAsUInt32().ToString(CultureInfo.InvariantCulture),
        });
    }

    // 192.168.0.1 becomes c0a80001; what is no such address stays as it is.
    static string Short(string address, string forNothing) => Ip2Long(address) switch { 0 => forNothing, Unreadable => address, var number => Ten2Hex(number) };

    /// <summary>10 for a text that is no such address.</summary>
    public static uint Ip2Long(string ip) =>
        ip.Split('.') is { Length: 4 } parts && parts.All(part => byte.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out _))
            ? parts.Aggregate(0u, (number, part) => number << 8 | byte.Parse(part, CultureInfo.InvariantCulture)) : Unreadable;

    public static string Ten2Hex(uint n) => n.ToString("x", CultureInfo.InvariantCulture);

    /// <summary>This machine's own address in its network.</summary>
    public static string GetPrivateIP() => FirstV4(Dns.GetHostAddresses(Dns.GetHostName()));

    public static string DnsGet() => NetworkInterface.GetAllNetworkInterfaces().FirstOrDefault(net => net.NetworkInterfaceType == NetworkInterfaceType.Ethernet) is { } net
        ? FirstV4(net.GetIPProperties().DnsAddresses) : Missing;

    static string FirstV4(IEnumerable<IPAddress> addresses) => addresses.FirstOrDefault(address => address.AddressFamily == AddressFamily.InterNetwork)?.ToString() ?? Missing;
}
