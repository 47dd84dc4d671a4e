using Tarnesk.Config;

namespace Tarnesk;

/// <summary>The same address on the next server line; null when there is none.</summary>
public static class ServerLines
{
    static readonly (string From, string To)[] shortMarkers = [("l3", "l2"), ("l2", "l1"), ("l1", "l3")];
    static readonly (string From, string To)[] longMarkers = [("line3-", "line1-"), ("line1-", "line3-"), ("line2-", "line3-")];

    // A configuration without lines is none.
    static ConfigModel.NetworkModelOnline Lines => NetworkConfigHelper.Instance.NetworkModelDataOnline is { ser.Count: > 0 } model ? model : null;

    public static string NextApi(string url)
    {
        if (Lines == null) return NextMarked(url);
        var line = ApiLine(url);
        return line == url ? null : Lines.getNextApiHostLine(line) + url[line.Length..];
    }

    /// <summary>The line that an address lies on. It may be a folder of its host.</summary>
    public static string ApiLine(string url) =>
        Lines?.ser.FindAll(line => line != "" && url.StartsWith(line + "/", StringComparison.Ordinal)).MaxBy(line => line.Length) ?? Unlisted(url.Split('/'));

    // The first address of a build may be none of the lines. Its folder ends where the configuration's begins.
    static string Unlisted(string[] parts) => string.Join('/', parts.Take(Math.Max(3, Array.IndexOf(parts, "asset"))));

    /// <summary>All later downloads begin on the new line.</summary>
    public static string NextContent(string url)
    {
        // The copy that ships with the program is damaged or gone: the servers have the bundle, too.
        if (url.StartsWith(PathHelper.GetAssetPath(true), StringComparison.Ordinal)) return PathHelper.Combine(PathHelper.GetAssetPath(false), url[(url.LastIndexOf('/') + 1)..]);
        if (Lines == null) return NextMarked(url);
        var general = ConfigService.Instance.General;
        if (Next("/asset/bundle/") is { } bundle)
        {
            general.AssetUri = PathHelper.GetAssetBundleOnline(bundle.Host);
            return bundle.Url;
        }
        if (Next("/img/img/") is { } image)
        {
            general.ImgUri = PathHelper.GetImgImgOnline(image.Host);
            return image.Url;
        }
        return null;

        (string Host, string Url)? Next(string folder)
        {
            if (url.IndexOf(folder, StringComparison.Ordinal) is not (>= 0 and var at)) return null;
            var (host, between) = Lines.getNextAssetHostLine(url[..(at + 1)]);
            return (host, PathHelper.Combine(host, between, url[at..]));
        }
    }

    /// <summary>As long as the lines are not known, the name of the host tells them: "l1-", "line1-".</summary>
    public static string NextMarked(string url, string end = "-")
    {
        foreach (var (from, to) in shortMarkers.Select(marker => (marker.From + end, marker.To + end)).Concat(longMarkers))
            if (url.Contains(from)) return url.Replace(from, to);
        return null;
    }
}
