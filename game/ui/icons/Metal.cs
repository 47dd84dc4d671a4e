namespace Tarnesk;

/// <summary>The rim of silver, gold or rainbow with its stars, which tells how rare a hero is. Grounds of cards and panels of heroes put it on by themselves.</summary>
public static class Metal
{
    static readonly string[] looks = ["silver", "gold", "rainbow", "rainbow"];

    /// <summary>By the card's bgType. Around the holder, or else around one of the things it holds.</summary>
    public static void Show(int bgType, SceneObject holder, SceneObject? around = null, int order = 0)
    {
        var name = around?.Name + nameof(Metal);
        var image = holder.Children.FirstOrDefault(child => child.Name == name)?.Get<Image>();
        var sprite = bgType > 0 && bgType <= looks.Length ? Theme.Sprite("look/" + looks[bgType - 1]) : null;
        if (image == null && sprite == null) return;
        image ??= Make(name, holder, around, order);
        image.Sprite = sprite;
        image.Object.Active = sprite != null;
    }

    static Image Make(string name, SceneObject holder, SceneObject? around, int order)
    {
        var thing = new SceneObject(name, holder) { Touch = Touch.Pass, Order = order };
        if (around == null) (thing.AnchorMin, thing.AnchorMax, thing.SizeValue) = (Vector2.Zero, Vector2.One, default);
        else (thing.AnchorMin, thing.AnchorMax, thing.Pivot, thing.SizeValue, thing.AnchoredPosition) = (around.AnchorMin, around.AnchorMax, around.Pivot, around.SizeValue, around.AnchoredPosition);
        return thing.Add<Image>();
    }
}
