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
        if (!isOnTooltip) Show(false);
    }

    public virtual void PointerEnter(PointerEvent e)
    {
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
        if (IsOver) tooptipObject?.WorldPosition = World.Current.Pointer.Position + m_viewPosition;
    }

    protected void Show(bool isShown)
    {
        IsOver = isShown;
        tooptipObject?.Active = isShown;
    }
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

/// <summary>The window comes later, from code.</summary>
public class TooltipShower : TooltipShowerExist
{
    Action enter;

    public void SetUpWindow(SceneObject window) => SetUpWindow(Object, window);

    public void SetUpWindow(SceneObject parentObject, SceneObject window)
    {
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
        if (World.Current.Pointer.Hovers) base.PointerEnter(e);
    }

    public void PointerDown(PointerEvent e)
    {
        isLongPress = false;
        Run(Press(e), nameof(Press));
    }

    public void PointerUp(PointerEvent e)
    {
        StopRoutine(nameof(Press));
        if (!World.Current.Pointer.Hovers) HideToolTip();
    }

    public void PointerClick(PointerEvent e)
    {
        if (!isLongPress) ItemInforTipView.Open(Object);
    }

    public void HideToolTip() => base.PointerExit(default);

    IEnumerator Press(PointerEvent e)
    {
        yield return Wait.Seconds(_longPressDelay);
        isLongPress = true;
        base.PointerEnter(e);
    }
}

/// <summary>A click on an icon tells all about what it shows.</summary>
public class ToolTipWinHandler : Component, IPointerClick
{
    public void PointerClick(PointerEvent e) => ItemInforTipView.Open(Object);
}
