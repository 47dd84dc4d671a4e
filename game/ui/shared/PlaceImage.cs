namespace Tarnesk;

/// <summary>A picture of a place, fetched when it is first seen. In a scene: <c>PlaceImage 560x252 place=tower</c></summary>
public class PlaceImage : Component
{
    [Scene] Image image;
    [Scene] string? place;

    protected override void Shown()
    {
        if (image.Sprite != null) return;
        image.Enabled = false;
        AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetBackground(place), sprite =>
        {
            if (!Object.Exists()) return;
            image.Sprite = sprite;
            image.Enabled = sprite != null;
        });
    }
}
