namespace Tarnesk;

public static class SceneObjectHelper
{
    static readonly Color GreyText = Color.FromBits(0xa7a7a7ff);

    /// <summary>Greys all pictures and texts of a widget, or gives them their colours back: <c>icon.Object.SetGray(true)</c>.</summary>
    public static void SetGray(this SceneObject thing, bool isGray)
    {
        foreach (var graphic in thing.GetAllBelow<Graphic>(hiddenToo: true))
            if (graphic is Text) graphic.Color = isGray ? GreyText : Color.White;
            else graphic.Material = isGray ? Material.Greyed : null;
    }

    /// <summary>A badge with a number up to 99+, hidden when there is nothing to tell: <c>mailBadge.ShowCount(unread)</c>.</summary>
    public static void ShowCount(this SceneObject badge, long count)
    {
        badge.Active = count > 0;
        badge.GetBelow<Text>()?.Value = NumberText.Capped(count, 99);
    }
}
