namespace Tarnesk.Vost;

// The heroes that pass the time on loading screens.
public static class AssetCacheService_Vost
{
    const int Pages = 2;

    public static Dictionary<string, TexturePackerFrame> loadingSpriteMetas { get; } = [];
    public static Dictionary<string, Sprite> loadingSprites { get; } = [];

    public static void CheckThenLoadLoadingSprites()
    {
        if (loadingSprites.Count > 0) return;
        Clear();
        for (int page = 0; page < Pages; page++)
        {
            var frames = TexturePackerFrame.Read(AssetBundleService.Instance.LoadAsset<string>(AssetPathHelper.GetAtlasLoadingCharaTextPath(page)));
            foreach (var frame in frames) loadingSpriteMetas[frame.name] = frame;
            foreach (var sprite in AssetBundleService.Instance.LoadAssetWithSubAssets(AssetPathHelper.GetAtlasLoadingCharaImagePath(page))) loadingSprites[sprite.Name] = sprite;
        }
    }

    public static void Clear()
    {
        loadingSpriteMetas.Clear();
        loadingSprites.Clear();
    }
}

public static class AssetPathHelper
{
    public static string GetAtlasLoadingCharaTextPath(int page) => $"LoadingCharaBg/atlas_loading_chara_{page}.txt";
    public static string GetAtlasLoadingCharaImagePath(int page) => $"LoadingCharaBg/atlas_loading_chara_{page}.png";
}

// Where a picture lies in an atlas: one entry of the list that stands beside it.
public sealed record TexturePackerFrame(string name, Rect frame, bool rotated)
{
    public static List<TexturePackerFrame> Read(string text) =>
        [.. Json.Deserialize(text)?.GetObject("frames")?.dictionary?.Select(entry => new TexturePackerFrame(entry.Key, SpriteData.ReadRect(entry.Value?.GetObject("frame")), (bool)entry.Value?.GetObject("rotated"))) ?? []];
}
