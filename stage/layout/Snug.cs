namespace Stage;

// As high as what it holds: parts that hang on its top and on its bottom push the edges apart, and so do the lines of its text.
// A scene file asks for it with a height such as 520x180..440.
public sealed class Snug : LayoutGroup
{
    int seen = -1;
    bool isMeasuring;

    public Snug() => Gap = new(20);

    [Scene] public float Least { get; set; }
    [Scene] public float Most { get; set; }

    // How much higher it could become.
    public float Spare => Most - Object.Size.Y;

    // Everything stays where it hangs.
    protected override Vector2 Arrange(IReadOnlyList<SceneObject> items, Vector2 room, Span<Vector2> corners) => room;

    // What it holds may change anywhere below, so it looks again after every change of the picture.
    internal override void Arrange()
    {
        if (isMeasuring || seen == World.Current.Changes) return;
        isMeasuring = true;
        var needs = new Needs();
        Measure(Object, 0, 0, ref needs);
        // A surface also leaves a margin when nothing hangs on its bottom.
        float gap = needs.Top > 0 && (needs.Bottom > 0 || Object.Get<Image>() != null) ? Gap.Y : 0, height = Math.Clamp(Math.Max(needs.Middle, needs.Top + gap + needs.Bottom), Least, Most);
        if (Object.AnchorMin.Y == Object.AnchorMax.Y && height != Object.SizeValue.Y) Object.SizeValue = Object.SizeValue with { Y = height };
        seen = World.Current.Changes;
        isMeasuring = false;
    }

    // Seen from the upper edge, from the lower one, and around the middle.
    record struct Needs(float Top, float Bottom, float Middle);

    static void Measure(SceneObject holder, float above, float below, ref Needs needs)
    {
        if (holder.Get<Text>() is { Vertical: false } text) needs.Middle = Math.Max(needs.Middle, above + below + text.PreferredSize(holder.Size.X).Y);
        foreach (var item in holder.ChildList)
        {
            if (!item.Active || item.IsTemplate) continue;
            var size = item.SizeValue;
            float place = item.AnchoredPosition.Y, low = place - item.Pivot.Y * size.Y;
            if (item.AnchorMin.Y != item.AnchorMax.Y) Measure(item, above - size.Y / 2 - place, below - size.Y / 2 + place, ref needs);
            // A list that is scrolled stays as long as it is.
            else if (item.AnchorMin.Y == 1) needs.Top = Math.Max(needs.Top, above + Math.Max(size.Y, -low));
            else if (item.AnchorMin.Y == 0) needs.Bottom = Math.Max(needs.Bottom, below + low + size.Y);
            else needs.Middle = Math.Max(needs.Middle, above + below + 2 * Math.Max(-low, low + size.Y));
        }
    }
}
