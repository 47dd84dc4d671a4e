/*
 * Shows the background listed under a key and returns the card ids on it, from which LoadingView
 * picks the voice.
 */
using Tarnesk.Vost;

namespace Tarnesk;

/// <summary>The picture behind a loading screen. It tells which heroes are on it.</summary>
public class LoadBackGround : Component
{
    [Scene]
    public class LoadBackGroundData
    {
        public string key, spriteName;
        public int[] cardId;
        public int rotationZ;
    }

    [Scene] Image bg;
    [Scene] Image? logo, copyright;
    [Scene] List<LoadBackGroundData> list = [];

    public int[] ChangeBackGround(string key)
    {
        // An unknown key changes nothing on screen and returns a single 0, not an empty array.
        if (list.Find(entry => entry.key == key) is not { } data) return [0];
        if (AssetCacheService_Vost.loadingSprites.GetValueOrDefault(data.spriteName) is { } sprite) (bg.Sprite, bg.Object.Size) = (sprite, sprite.Size);
        bg.Object.Rotation = data.rotationZ;
        return data.cardId;
    }
}
