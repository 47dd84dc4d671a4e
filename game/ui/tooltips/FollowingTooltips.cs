/*
 * Shows a window beside the pointer while a widget is pointed at. TooltipShowerExist holds the
 * window, its offset and IsOver; entering and leaving go through Show, and Frame moves the window
 * as long as IsOver holds. The derived classes change where the window comes from, what it says,
 * or which touch opens it, and leave the rest to the base.
 */
namespace Tarnesk;

/// <summary>Lets its window follow the pointer.</summary>
public class TooltipShowerExist : Component, IPointerEnter, IPointerExit
{
    [Scene] protected SceneObject? tooptipObject;
    [Scene] protected Vector2 m_viewPosition;

    bool isOnTooltip = true;

    public event Action overEvent, outEvent;
    public bool IsOver { get; private set; }

    protected override void Created() => SetTooltipObject(tooptipObject);

    public Vector2 GetViewPosition() => m_viewPosition;

    public void SetViewPosition(Vector2 position)
    {
        m_viewPosition = position;
        // The same vector serves twice: as the anchored position of the resting window here, and
        // as the distance from the pointer in Frame.
        tooptipObject?.AnchoredPosition = position;
    }

    public void SetTooltipObject(SceneObject window)
    {
        tooptipObject = window;
        if (window == null) return;
        window.AnchoredPosition = m_viewPosition;
        window.Active = false;
    }

    /// <summary>Whether the tooltip may be seen at all.</summary>
    public void SetViewTutorial(bool isOnTooltip)
    {
        this.isOnTooltip = isOnTooltip;
        // Goes straight to Show, so outEvent is not raised when the tooltip is switched off.
        if (!isOnTooltip) Show(false);
    }

    public virtual void PointerEnter(PointerEvent e)
    {
        // IsOver lets overEvent through once until the pointer leaves, even if a second entry is
        // reported meanwhile.
        if (!isOnTooltip || IsOver) return;
        overEvent?.Invoke();
        Show(true);
    }

    public virtual void PointerExit(PointerEvent e)
    {
        if (!isOnTooltip || !IsOver) return;
        outEvent?.Invoke();
        Show(false);
    }

    protected override void Frame()
    {
        // With the pointer at (100, 50) and an offset of (10, 20) the window stands at (110, 70).
        if (IsOver) tooptipObject?.WorldPosition = World.Current.Pointer.Position + m_viewPosition;
    }

    protected void Show(bool isShown)
    {
        IsOver = isShown;
        tooptipObject?.Active = isShown;
    }
}

/// <summary>The window comes later, from code.</summary>
public class TooltipShower : TooltipShowerExist
{
    Action enter;

    public void SetUpWindow(SceneObject window) => SetUpWindow(Object, window);

    public void SetUpWindow(SceneObject parentObject, SceneObject window)
    {
        // The parent comes first, because the anchored position set next is relative to it.
        window.MoveTo(parentObject);
        SetTooltipObject(window);
    }

    public void SetUpPosition(float x, float y) => m_viewPosition = new(x, y);
    public void SetPointDelegate(Action enter) => this.enter = enter;

    public override void PointerEnter(PointerEvent e)
    {
        base.PointerEnter(e);
        enter?.Invoke();
    }
}

/// <summary>Names what its arrow points at.</summary>
public class TooltipShowerExistArrowFixed : TooltipShowerExist
{
    [Scene] Text? nameText;

    public void SetUp(string itemName) => nameText?.Value = itemName;
    public void HideTooltip() => Show(false);
}

/// <summary>Names an item while the mouse is there or a finger rests on it; a click tells all about it.</summary>
public class TooltipShowerExistLonger : TooltipShowerExist, IPointerDown, IPointerUp, IPointerClick
{
    const float _longPressDelay = 0.5f;

    bool isLongPress;

    public override void PointerEnter(PointerEvent e)
    {
        // A finger's entry is ignored here; it opens the window through Press instead.
        if (World.Current.Pointer.Hovers) base.PointerEnter(e);
    }

    public void PointerDown(PointerEvent e)
    {
        isLongPress = false;
        Run(Press(e), nameof(Press));
    }

    public void PointerUp(PointerEvent e)
    {
        // Letting go within half a second stops Press, so isLongPress stays false and the click
        // opens the full view.
        StopRoutine(nameof(Press));
        if (!World.Current.Pointer.Hovers) HideToolTip();
    }

    public void PointerClick(PointerEvent e)
    {
        // isLongPress is reset by the next PointerDown, not by PointerUp, so a click after a long
        // press still finds it set.
        if (!isLongPress) ItemInforTipView.Open(Object);
    }

    public void HideToolTip() => base.PointerExit(default);

    IEnumerator Press(PointerEvent e)
    {
        yield return Wait.Seconds(_longPressDelay);
        isLongPress = true;
        // Calls the base directly to pass the Hovers test above. For a mouse already over the
        // widget, IsOver makes this do nothing.
        base.PointerEnter(e);
    }
}
