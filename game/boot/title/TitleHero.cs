namespace Tarnesk;

/// <summary>A hero beside the title, who comes when the picture is there. The title waits for nobody.</summary>
public class TitleHero : Component
{
    const float Seconds = 0.8f;

    [Scene] Image image;
    [Scene] string picture;
    /// <summary>A dark one leaves only the outline.</summary>
    [Scene] Color tint = Color.White;

    protected override void Started() => Run(Appear());

    IEnumerator Appear()
    {
        image.Color = tint with { A = 0 };
        var pictures = Vost.AssetCacheService_Vost.loadingSprites;
        yield return Wait.Until(() => pictures.ContainsKey(picture));
        image.Sprite = pictures[picture];
        image.Object.TweenAlpha(1, Seconds);
    }
}
