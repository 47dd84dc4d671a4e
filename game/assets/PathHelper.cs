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

    public static string GetAssetBundleOnline(string url) => Combine(url, BundleFolder + "/");
    public static string GetImgImgOnline(string url) => Combine(url, ImageFolder + "/");
    public static string GetPlatformName() => "android";

    public static string GetPathWithoutExtension(string path) => Path.ChangeExtension(path, null);

    // The first two folders.
    public static string AssetPathToBundlePath(string assetPath) => string.Join('/', assetPath.Trim('/').Split('/').Take(2));

    public static string Pluck(string fullPath, string pref) => fullPath.Contains(pref) ? fullPath[pref.Length..] : "";
}
