using System.Runtime.CompilerServices;
using System.Text;

namespace Tarnesk;

// Finds the files of movies and their pictures in the loaded bundles.
public static class VAMBundleLoader
{
    const string SkillFolder = "SkillVam", Data = ".bytes", Picture = ".png";

    static readonly Dictionary<string, byte[]> bytes = [];
    static readonly Dictionary<string, Texture> textures = [];
    static string baseUri;

    // All movies that show a picture share it, and what was made of it.
    static readonly ConditionalWeakTable<Texture, PictureSprite> sprites = [];

    // Takes the place of every other skill, to look at one of them.
    public static long skillId { get; set; } = -1;

    // From now on all movies come from here.
    public static void Install() => World.Current.Movies = new(TextOf, path => TextureLoader(path) is { } texture ? sprites.GetValue(texture, static texture => new(texture)) : BundleScenes.Missing(path)) { GoesOn = true };

    // Loads the bundles of all pictures that the movies of a file show.
    public static IEnumerator LoadPictures(string path)
    {
        // This library only writes down what is asked for.
        var pictures = new List<string>();
        new MovieLibrary(TextOf, picture => { pictures.Add(picture + Picture); return BundleScenes.Nothing; }) { GoesOn = true }.Names(path);
        var assets = AssetBundleService.Instance;
        foreach (var bundle in pictures.Select(assets.GetAssetBundleName).Distinct().ToArray()) yield return assets.LoadAssetBundleAsync(bundle);
    }

    // Films ship with the program.
    static string TextOf(string path)
    {
        var film = Path.Combine(PathHelper.GetStreamingAssets(), path + ".movie");
        return File.Exists(film) ? File.ReadAllText(film) : DataLoader(path) is { } data ? Encoding.UTF8.GetString(data) : null;
    }

    public static byte[] DataLoader(string fileName) =>
        bytes.GetValueOrDefault(fileName) ?? Load<byte[]>(fileName.Replace(Data, "") + Data);

    public static Texture TextureLoader(string fileName) =>
        textures.GetValueOrDefault(fileName) ?? Load<Texture>(fileName.Replace(Picture, "") + Picture);

    public static string GetSkillVamPath(long skillId) => Skill(VAMBundleLoader.skillId > 0 ? VAMBundleLoader.skillId : skillId) + Data;
    public static string GetSkillTexturePath(long skillId) => Skill(skillId) + Picture;

    // The rest is for looking at skills before they are in a bundle.

    public static void SetupUri() => baseUri = PathHelper.Combine(ConfigService.Instance.General.AssetUri, "vam");
    public static string GetUri(string fileName) => $"{baseUri}/{fileName}";

    public static IEnumerator LoadBytes(string fileName) => Fetch(bytes, fileName, fileName, transfer => transfer.Bytes);
    public static IEnumerator LoadTexture(string fileName) => Fetch(textures, PathHelper.GetPathWithoutExtension(fileName), fileName, transfer => transfer.Texture);

    static string Skill(long skillId) => $"{skillId}/{skillId}";

    static T Load<T>(string path) where T : class =>
        AssetBundleService.Instance?.LoadAsset<T>(path) ?? AssetBundleService.Instance?.LoadAsset<T>(PathHelper.Combine(SkillFolder, path));

    // Each file is asked for once, also when that has failed.
    static IEnumerator Fetch<T>(Dictionary<string, T> known, string key, string fileName, Func<WebTransfer, T> read)
    {
        if (!known.TryAdd(key, default)) yield break;
        using var transfer = WebTransfer.Get(GetUri(fileName));
        yield return Wait.Until(() => transfer.IsDone);
        if (transfer.Error == null) known[key] = read(transfer); else Log.Info(transfer.Error);
    }
}
