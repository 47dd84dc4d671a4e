namespace Tarnesk;

/// <summary>A button of a menu whose states are moved by an animator.</summary>
public class MoveButton : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    const int Normal = 0, Highlighted = 1, Pressed = 2, Disabled = 3;

    [Scene] Button subButton;
    [Scene] MenuAnimatorObject animationObject;

    bool isOverButton, isActive;

    public Action onClickEvent;

    protected override void Created() => subButton.Clicked += OnClick;

    public void OnClick() => onClickEvent?.Invoke();

    public void SetActive(bool isActive)
    {
        this.isActive = subButton.Usable = isActive;
        animationObject.ChangeState(isActive ? Normal : Disabled);
    }

    public void PointerEnter(PointerEvent e) => Hover(true, Highlighted);
    public void PointerExit(PointerEvent e) => Hover(false, Normal);
    public void PointerDown(PointerEvent e) => Hover(false, Pressed);

    public void PointerUp(PointerEvent e)
    {
        if (isActive) animationObject.ChangeState(isOverButton ? Highlighted : Normal);
    }

    void Hover(bool isOver, int state)
    {
        if (!isActive || isOverButton == isOver) return;
        isOverButton = isOver;
        animationObject.ChangeState(state);
    }
}

/// <summary>A button that is a part of a larger movie. It can be used while that is open.</summary>
public class SideMoveButton : Component, IPointerEnter, IPointerExit
{
    [Scene] Button subButton;

    Movie movieClip;
    bool isOverButton;

    public bool isOpen { get; private set; }
    public Action onClickEvent;

    protected override void Created()
    {
        subButton.Clicked += OnClick;
        SetOpenFlag(false);
    }

    public void Setup(Movie movieClip) => this.movieClip = movieClip;
    public void OnClick() => onClickEvent?.Invoke();

    public void SetOpenFlag(bool open)
    {
        isOpen = open;
        isOverButton &= open;
        subButton.Object.Touch = open ? Touch.Auto : Touch.Pass;
    }

    public void PointerEnter(PointerEvent e) => Hover(true);
    public void PointerExit(PointerEvent e) => Hover(false);

    void Hover(bool isOver)
    {
        if (movieClip == null || !isOpen || isOver == isOverButton) return;
        isOverButton = isOver;
        movieClip.GotoAndPlay(isOver ? "on" : "normal");
    }
}
