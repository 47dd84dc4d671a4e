using System.Security.Cryptography;
using System.Text;

namespace Tarnesk.AssetBundleManager;

// Names of bundles, and of the assets inside them.
public static class AssetBundleHelper
{
    public const string AssetBundleBasePath = "Assets/Bundles/";

    public enum Platforms { OSX, Win, WebGL, iOS, Android }

    public static string ComplementBasePath(string subPath) => subPath.StartsWith('/') ? subPath : AssetBundleBasePath + subPath;
    public static string RemoveBasePath(string path) => path.Replace(AssetBundleBasePath, "");
    public static string RemoveBacksLashes(string path) => path.Replace(Path.DirectorySeparatorChar, '/');
    public static string AssetPathToBundlePath(string assetPath) => PathHelper.AssetPathToBundlePath(assetPath);
    public static string ComputeHash(string text) => Convert.ToHexStringLower(SHA512.HashData(Encoding.UTF8.GetBytes(text)));

    // "Atlas/Base" is the bundle "atlas-base"; the name of a bundle stays as it is.
    public static string PathToAssetBundleName(string path, string prefix = "", bool hashing = false)
    {
        var name = RemoveBasePath(RemoveBacksLashes(path)).Replace('/', '-');
        return Path.Combine(prefix, hashing ? ComputeHash(name) : name).ToLowerInvariant();
    }
}
