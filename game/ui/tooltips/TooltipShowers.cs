namespace Tarnesk;

// Each of these sits on a widget and decides when a window beside it is seen: while the mouse is over the widget,
// or while a finger rests on it.

/// <summary>Runs something when the pointer comes and goes: <c>MouseOverArea.On(icon, ShowInfo, HideInfo)</c>.</summary>
public class MouseOverArea : Component, IPointerEnter, IPointerExit
{
    public event Action m_eventOnPointEnter, m_eventOnPointExit;

    public static MouseOverArea On(SceneObject thing, Action enter, Action exit)
    {
        var area = thing.Get<MouseOverArea>() ?? thing.Add<MouseOverArea>();
        area.SetOnPointEnterDelegate(enter);
        area.SetOnPointExitDelegate(exit);
        return area;
    }

    public void SetOnPointEnterDelegate(Action enter) => m_eventOnPointEnter = enter;
    public void SetOnPointExitDelegate(Action exit) => m_eventOnPointExit = exit;
    public void PointerEnter(PointerEvent e) => m_eventOnPointEnter?.Invoke();
    public void PointerExit(PointerEvent e) => m_eventOnPointExit?.Invoke();
}

/// <summary>Names an item.</summary>
public class ToolTipShowerBase : Component, IPointerEnter, IPointerExit
{
    [Scene] SceneObject toolTipObject;
    [Scene] Text message;
    [Scene] public Vector2 viewPosition;

    public string itemName;
    public Action onPointerEnterAction;

    protected override void Created() => toolTipObject.Active = false;

    public void PointerEnter(PointerEvent e)
    {
        onPointerEnterAction?.Invoke();
        toolTipObject.AnchoredPosition = viewPosition;
        message.Value = itemName;
        toolTipObject.Active = true;
    }

    public void PointerExit(PointerEvent e) => toolTipObject.Active = false;
}

/// <summary>Its window stays where it is, as long as the widget is held down.</summary>
public class TooltipShowerHard : Component, IPointerDown, IPointerUp
{
    [Scene] SceneObject? tooptipObject;
    [Scene] Vector2 viewPosition;

    bool isOnTooltip = true;

    public event Action overEvent, outEvent;

    protected override void Created() => SetTooltipObject(tooptipObject);

    public Vector2 GetViewPosition() => viewPosition;

    public void SetTooltipObject(SceneObject window)
    {
        tooptipObject = window;
        if (window == null) return;
        window.AnchoredPosition = viewPosition;
        window.Active = false;
    }

    public void SetViewTutorial(bool isOnTooltip)
    {
        this.isOnTooltip = isOnTooltip;
        if (!isOnTooltip) tooptipObject?.Active = false;
    }

    public void PointerDown(PointerEvent e) => Show(true, overEvent);
    public void PointerUp(PointerEvent e) => Show(false, outEvent);

    void Show(bool isShown, Action told)
    {
        if (!isOnTooltip) return;
        told?.Invoke();
        tooptipObject?.Active = isShown;
    }
}

/// <summary>Explains why a button cannot be used.</summary>
public class TooltipshowerIfNotInteractable : Component, IPointerEnter, IPointerExit
{
    [Scene] SceneObject informationTooltip;
    [Scene] Button thisButton;

    public bool isEnabled = true;

    public void PointerEnter(PointerEvent e) => informationTooltip.Active = isEnabled && !thisButton.Usable;
    public void PointerExit(PointerEvent e) => informationTooltip.Active = false;
}

/// <summary>Shows its window while the mouse is there. After a tap it stays for three seconds or until the next tap.</summary>
public class TooltipShowerStill : Component, IPointerEnter, IPointerExit
{
    const float Seconds = 3;

    [Scene] SceneObject tooltipObject;
    [Scene] Button button;

    protected override void Created() => button.Clicked += OnButtonClick;

    public void PointerEnter(PointerEvent e)
    {
        if (World.Current.Pointer.Hovers) SetTooltipActive(true);
    }

    public void PointerExit(PointerEvent e)
    {
        if (World.Current.Pointer.Hovers) SetTooltipActive(false);
    }

    public void SetTooltipActive(bool isActive)
    {
        StopRoutine(nameof(CloseLater));
        tooltipObject.Active = isActive;
    }

    void OnButtonClick()
    {
        if (World.Current.Pointer.Hovers) return;
        SetTooltipActive(!tooltipObject.Active);
        if (tooltipObject.Active) Run(CloseLater(), nameof(CloseLater));
    }

    IEnumerator CloseLater()
    {
        yield return Wait.Seconds(Seconds);
        tooltipObject.Active = false;
    }
}

/// <summary>Shows its window at a fixed place: while the mouse is there, or from one tap to the next, wherever that is.</summary>
public class ToolTipFixWindowTouch : Component, IPointerEnter, IPointerExit
{
    [Scene] Button? iconButton;
    [Scene] SceneObject? toolTip;
    [Scene] Vector2? position;

    bool isViewReserveTooltip;

    public event Action overEvent, outEvent, clickEvent;

    protected override void Created()
    {
        toolTip?.Active = false;
        iconButton?.Clicked += OnClickButton;
    }

    public void PointerEnter(PointerEvent e)
    {
        if (World.Current.Pointer.Hovers) Show(true, overEvent);
    }

    public void PointerExit(PointerEvent e)
    {
        if (World.Current.Pointer.Hovers) Show(false, outEvent);
    }

    // The tap on the icon is also one on the screen, which comes right after and opens the window.
    public void OnClickButton() => isViewReserveTooltip = !World.Current.Pointer.Hovers && toolTip is { Active: false };

    /// <summary>To be called for every tap on the screen.</summary>
    public void OnOutWindowClickEvent()
    {
        if (World.Current.Pointer.Hovers) return;
        if (isViewReserveTooltip) Show(true, clickEvent); else toolTip?.Active = false;
        isViewReserveTooltip = false;
    }

    void Show(bool isShown, Action told)
    {
        if (toolTip == null) return;
        toolTip.Active = isShown;
        if (isShown && position is { } place) toolTip.AnchoredPosition = place;
        told?.Invoke();
    }
}

/// <summary>A click on an icon tells all about what it shows.</summary>
public class ToolTipWinHandler : Component, IPointerClick
{
    public void PointerClick(PointerEvent e) => ItemInforTipView.Open(Object);
}
