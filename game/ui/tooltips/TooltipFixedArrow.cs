namespace Tarnesk;

/// <summary>A window with an arrow at its lower edge.</summary>
public class TooltipFixedArrow : Component
{
    public enum Side { Left, Center, Right }

    [Scene] SceneObject body, arrow;
    [Scene] Text text;

    public SceneObject Arrow => arrow;

    /// <summary>The side on which the body is tied to the arrow. The anchor tells where the arrow stands, as a part of the width; 0 leaves it to the side.</summary>
    public virtual void SetUp(Side side, string text, float arrowAnchorX)
    {
        this.text.Value = text.Replace("\\n", "\n");
        float edge = side switch { Side.Left => 0, Side.Center => 0.5f, _ => 1 };
        body.AnchorMin = body.AnchorMax = body.Pivot = new(edge, 0);
        arrow.AnchorMin = arrow.AnchorMax = new(arrowAnchorX > 0 ? arrowAnchorX : 0.1f + 0.8f * edge, 0);
    }
}

/// <summary>Explains a widget with a window whose arrow points at it.</summary>
public class TooltipShowerArrowFixed : Component, IPointerEnter, IPointerExit
{
    [Scene] TooltipFixedArrow tooltip;
    [Scene] TooltipFixedArrow.Side side;
    [Scene] Vector2 extraDiff;
    [Scene] SceneObject? overridedArrowTarget;
    [Scene] float overridedArrowAnchorX;

    bool isAvailable;
    string description;

    protected override void Created() => HideTooltip();

    public void SetUp(string description) => (isAvailable, this.description) = (true, description);
    public void HideTooltip() => tooltip.Object.Active = false;

    public void Disable()
    {
        HideTooltip();
        isAvailable = false;
    }

    public void PointerEnter(PointerEvent e)
    {
        if (!isAvailable) return;
        tooltip.Object.Active = true;
        tooltip.SetUp(side, description, overridedArrowAnchorX);
        tooltip.Object.WorldPosition += (overridedArrowTarget ?? Object).WorldPosition - tooltip.Arrow.WorldPosition + extraDiff;
    }

    public void PointerExit(PointerEvent e) => HideTooltip();
}
