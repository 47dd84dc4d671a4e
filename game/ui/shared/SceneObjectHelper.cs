namespace Tarnesk;

public static class SceneObjectHelper
{
    /// <summary>Takes the colours from a widget and all that belongs to it, or gives them back: <c>icon.Object.SetGray(true)</c>.</summary>
    public static void SetGray(this SceneObject thing, bool isGray)
    {
        if (thing.Get<Filter>() is { } filter) filter.Monochrome = isGray;
        else if (isGray) thing.Add<Filter>().Monochrome = true;
    }

    /// <summary>A badge with a number up to 99+, hidden when there is nothing to tell: <c>mailBadge.ShowCount(unread)</c>.</summary>
    public static void ShowCount(this SceneObject badge, long count)
    {
        badge.Active = count > 0;
        badge.GetBelow<Text>()?.Value = NumberText.Capped(count, 99);
    }
}
