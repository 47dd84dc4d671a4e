namespace Tarnesk;

// Gives scene files, and what they name, from the loaded bundles. Those in the folder ship with the program and need no bundle.
public sealed class BundleScenes(string shippedFolder) : ISceneSource
{
    const string Scenes = "Assets/Scenes/", Templates = "Assets/Bundles/", Pictures = "Common/Images/";

    // A screen or template by its class, or a template by its path in the bundles.
    public string SceneText(string name)
    {
        if (name.Contains('/')) return AssetBundleService.Instance?.LoadFullPath<string>(Templates + name);
        var file = Path.Combine(shippedFolder, name + ".plexa");
        return File.Exists(file) ? File.ReadAllText(file) : AssetBundleService.Instance?.LoadFullPath<string>($"{Scenes}{name}.plexa");
    }

    // "icon/money" is a picture of the interface, "look/panel" one of the theme; other paths are whole.
    public Sprite Sprite(string path) => Theme.Sprite(path) ?? Picture(Path.HasExtension(path) ? path : $"{Pictures}{path}.png");

    public IEnumerable<string> SpritesIn(string folder) =>
        AssetBundleService.Instance?.AssetIndices?.PathsBelow(Templates + Pictures + folder).Select(Path.GetFileNameWithoutExtension) ?? [];

    public string Phrase(string id) => StrHelper.ConvertStr(id) ?? "";

    static Sprite Picture(string path) => AssetBundleService.Instance?.LoadAsset<Sprite>(path) ?? Missing(path);

    // Leaves a gap in the place of a picture, and all the rest is shown.
    public static Sprite Missing(string path)
    {
        Log.Warning($"there is no picture {path}");
        return Nothing;
    }

    public static Sprite Nothing { get; } = new DrawnSprite("nothing", new(64), 0, static (_, _, _) => { });
}
