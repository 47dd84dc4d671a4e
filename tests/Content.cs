namespace Tests;

/// <summary>The loose files of the sample content, as the sample server packs them.</summary>
sealed class Content : ISceneSource
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "content");
    static readonly string Bundles = Path.Combine(Folder, "bundles");

    readonly Dictionary<string, string> scenes = Directory.EnumerateFiles(Folder, "*.plexa", SearchOption.AllDirectories)
        .Concat(Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "app"), "*.plexa", SearchOption.AllDirectories))
        .ToDictionary(path => Path.GetFileNameWithoutExtension(path));

    public IEnumerable<string> SceneNames => scenes.Keys.Order();
    public string? SceneText(string name) => scenes.TryGetValue(name, out var path) ? File.ReadAllText(path) : null;

    public static string? MovieText(string path)
    {
        var file = Path.Combine(Bundles, path + ".movie");
        return File.Exists(file) ? File.ReadAllText(file) : null;
    }

    public static IEnumerable<string> MovieFiles =>
        Directory.EnumerateFiles(Bundles, "*.movie", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(Bundles, file), null).Replace('\\', '/')).Order();

    // Logic does not depend on what pictures show.
    public Sprite? Sprite(string path) => Theme.Sprite(path) ?? (path.Contains('/') ? Theme.Sprite("look/frame") : null);
    public IEnumerable<string> SpritesIn(string folder) => [];
    public string Phrase(string id) => "#" + id;
}
