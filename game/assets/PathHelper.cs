using Tarnesk.Configs;

namespace Tarnesk;

// Puts addresses together.
public static class PathHelper
{
    const string BundleFolder = "asset/bundle", ImageFolder = "img/img";

    // Slashes inside a part stay, so the two after "http:" do.
    public static string Combine(params string[] paths) => paths.Length < 2
        ? paths.FirstOrDefault()
        : string.Join('/', paths.Select(path => path?.Trim('/')).Where(path => !string.IsNullOrEmpty(path)));

    // Puts a version folder before the folder of bundles or of images.
    public static string GetAssetUriWithDir(string srcUri, string versionDir)
    {
        foreach (var folder in new[] { BundleFolder, ImageFolder })
            if (srcUri.IndexOf(folder, StringComparison.Ordinal) is >= 0 and var at) srcUri = srcUri.Insert(at, versionDir + "/");
        return srcUri;
    }

    // The root of all bundles: on the content server, in a version folder if one is given, or in the program itself.
    public static string GetAssetPath(bool insideApp, string versionDir = "")
    {
        if (insideApp) return Combine(new Uri(GetStreamingAssets()).AbsoluteUri, GetPlatformName());
        var uri = Settings.AssetUri;
        return Combine(string.IsNullOrEmpty(versionDir) ? uri : GetAssetUriWithDir(uri, versionDir), GetPlatformName());
    }

    // Files that ship with the program.
    public static string GetStreamingAssets() => Path.Combine(AppContext.BaseDirectory, "app");

    // Where the configuration of this edition lies: on the API server, and on the one that the build starts with.
    public static string GetGsAssetPath(bool insideApp) => insideApp ? GetAssetPath(true)
        : Combine(Settings.ApiUri, EditionFolder(Settings.channel, "asset/vost/qa/"), GetPlatformName());

    public static string GetGsInitAssetPath(bool insideApp) => insideApp ? GetAssetPath(true)
        : Combine(Settings.initUrl, EditionFolder(Settings.initUrl.Contains("kw") ? General.ChannelEnum.KW : Settings.channel, "asset/dev/"), GetPlatformName());

    public static string GetHotPackageAssetUrl(string versionDir, string urlPart) => Combine(Settings.AssetUri, "hppackage", versionDir, urlPart);

    public static string GetAssetBundleOnline(string url) => Combine(url, BundleFolder + "/");
    public static string GetImgImgOnline(string url) => Combine(url, ImageFolder + "/");
    public static string GetPlatformName() => "android";

    public static string GetPathWithoutExtension(string path) => Path.ChangeExtension(path, null);

    static General Settings => ConfigService.Instance.General;

    static string EditionFolder(General.ChannelEnum channel, string other) => Settings switch
    {
        { IsVoVodu: true } => "asset/vost/ts/",
        { IsFairvane: true } => "asset/fairvane/",
        { IsVazTest: true } => "asset/yc/",
        _ => channel switch
        {
            General.ChannelEnum.Quillora => "asset/quillora/",
            General.ChannelEnum.KW => "asset/kw/",
            General.ChannelEnum.Vost => "asset/vost/",
            _ => other,
        } + Settings.environment switch
        {
            General.EnviromentEnum.Dev => "dev/",
            General.EnviromentEnum.Test => "qa/",
            General.EnviromentEnum.Product => "prod/",
            _ => "",
        },
    };

    // The first two folders.
    public static string AssetPathToBundlePath(string assetPath) => string.Join('/', assetPath.Trim('/').Split('/').Take(2));

    public static string Pluck(string fullPath, string pref) => fullPath.Contains(pref) ? fullPath[pref.Length..] : "";
}
