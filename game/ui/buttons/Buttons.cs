namespace Tarnesk;

/// <summary>A button with pictures of its own for each state.</summary>
public class NormalButton : Component, IPointerEnter, IPointerExit
{
    [Scene] Button button;
    [Scene] Sprite onSprite, offSprite, disableSprite;

    public Button GetButton() => button;
    public void OnClickButton() => button.Face.Sprite = onSprite;

    public void SetInteractable(bool isInteractable)
    {
        button.Usable = isInteractable;
        button.Face.Sprite = isInteractable ? offSprite : disableSprite;
    }

    public void PointerEnter(PointerEvent e) => Show(onSprite);
    public void PointerExit(PointerEvent e) => Show(offSprite);

    void Show(Sprite sprite)
    {
        if (button.Usable) button.Face.Sprite = sprite;
    }
}

/// <summary>Lights a picture up while the pointer is there.</summary>
public class OnPointerHighlight : Component, IPointerEnter, IPointerExit
{
    [Scene] Image image;

    public void PointerEnter(PointerEvent e) => image.Material = new() { Added = new(0.1f, 0.1f, 0.1f) };
    public void PointerExit(PointerEvent e) => image.Material = null;
}

/// <summary>Makes way under the finger and swings back after a click.</summary>
public class ButtonScaleAnimation : Component, IPointerDown, IPointerUp, IPointerExit, IPointerClick
{
    [Scene] Button? button;
    [Scene] SceneObject? target;
    [Scene] float scaleValue = 0.1f, duration = 0.1f;
    [Scene] bool isScaleUp;

    bool isDestory;
    Vector2 defaultVec;

    float Way => isScaleUp ? scaleValue : -scaleValue;
    bool IsUsable => !isDestory && button is not { Usable: false };

    protected override void Created()
    {
        target ??= Object;
        defaultVec = target.Scale;
    }

    /// <summary>True switches it off.</summary>
    public void SetButtonActive(bool isActive) => isDestory = isActive;

    public void PointerDown(PointerEvent e)
    {
        if (IsUsable) target.TweenScale(1 + Way, duration, Ease.SineIn);
    }

    public void PointerUp(PointerEvent e) => Restore();

    public void PointerExit(PointerEvent e)
    {
        if (IsUsable) Restore();
    }

    public void PointerClick(PointerEvent e)
    {
        if (IsUsable) target.TweenScale(1 - Way / 2, duration, Ease.ExponentialInOut, () => target.TweenScale(defaultVec.X, duration * 1.25f, Ease.ExponentialOut));
    }

    void Restore() => target.TweenScale(defaultVec.X, 0);
}

/// <summary>One of several tabs. The owner deselects the others.</summary>
public class TabButton : Component
{
    [Scene] Button defaultButton;
    [Scene] Sprite changeButtonSprite;

    Sprite defaultButtonSprite;
    int buttonType = -1;
    bool isButton;

    /// <summary>With the state before the click, and the type.</summary>
    public event Action<bool, int> onClickEvent;

    protected override void Created()
    {
        defaultButtonSprite = defaultButton.Face.Sprite;
        defaultButton.Clicked += () =>
        {
            SoundService.Instance?.PlaySe("_10670001");
            onClickEvent?.Invoke(isButton, buttonType);
            SetState(!isButton);
        };
    }

    public bool GetIsButton() => isButton;

    public void Setup(int buttonType, bool isButton)
    {
        this.buttonType = buttonType;
        SetState(isButton);
    }

    public void SetState(bool isButton)
    {
        this.isButton = isButton;
        defaultButton.Usable = !isButton;
        defaultButton.Face.Sprite = isButton ? changeButtonSprite : defaultButtonSprite;
    }
}

/// <summary>A button that can stay pressed in, like the options of the story player.</summary>
public class ImageWithButtonIncluded : Component, IPointerEnter, IPointerExit, IPointerUp
{
    [Scene] Button Button;
    [Scene] Image Image;
    [Scene] Sprite onSprite, offSprite;

    Action onClickAction;

    public bool IsEmbedded { get; private set; }

    protected override void Created() => Button.Clicked += () => onClickAction?.Invoke();

    public void SetUp(Action onClickAction) => this.onClickAction = onClickAction;
    public void Push() => Set(!IsEmbedded);
    public void Embed() => Set(true);
    public void Release() => Set(false);
    public void Activate() => Image.Sprite = onSprite;
    public void Inactivate() => Image.Sprite = offSprite;
    public void Refresh() => Image.Sprite = IsEmbedded ? onSprite : offSprite;
    public void Enable() => SetEnabled(true);
    public void Disable() => SetEnabled(false);

    // A finger that slides over it lights it up.
    public void PointerEnter(PointerEvent e)
    {
        if (World.Current.Pointer.Touches > 0) Activate();
    }

    public void PointerExit(PointerEvent e) => Refresh();
    public void PointerUp(PointerEvent e) => Refresh();

    void Set(bool isEmbedded)
    {
        IsEmbedded = isEmbedded;
        Refresh();
    }

    void SetEnabled(bool isEnabled)
    {
        Button.Usable = isEnabled;
        Object.SetGray(!isEnabled);
    }
}

/// <summary>Darkness that falls over a button of the home screen.</summary>
public class BlackEffect : Component, IPointerEnter, IPointerExit, IPointerDown
{
    const float alphaLimit = 0.6f, Seconds = 0.2f;

    [Scene] RawImage image;

    Action overOutWindowEvent, downWindowEvent;
    bool isMask, isOver;

    protected override void Created()
    {
        image.Color = Color.Black with { A = 0 };
        Object.Touch = Touch.Pass;
    }

    public void SetOverEvent(Action action) => overOutWindowEvent = action ?? overOutWindowEvent;
    public void SetDownEvent(Action action) => downWindowEvent = action ?? downWindowEvent;
    public bool GetMouseOver() => isOver;
    public void StopRestTime() => image.Object.TweenAlpha(image.Color.A, 0);

    public void StartAnimation(bool isMask)
    {
        if (this.isMask == isMask) return;
        this.isMask = isMask;
        // What lies below can be tapped as soon as it is light again.
        Object.Touch = isMask ? Touch.Auto : Touch.Pass;
        image.Object.TweenAlpha(isMask ? alphaLimit : 0, Seconds);
    }

    public void PointerEnter(PointerEvent e)
    {
        if (isOver) return;
        isOver = true;
        overOutWindowEvent?.Invoke();
    }

    public void PointerExit(PointerEvent e) => isOver = false;
    public void PointerDown(PointerEvent e) => downWindowEvent?.Invoke();
}

/// <summary>Tells its owner when the list opens (1) and closes (0).</summary>
public class VostDropDown : DropDown
{
    public event Action<int> CallBack;

    protected override void OpenList()
    {
        CallBack?.Invoke(1);
        base.OpenList();
    }

    protected override void CloseList()
    {
        bool wasOpen = IsOpen;
        base.CloseList();
        if (wasOpen) CallBack?.Invoke(0);
    }
}

public static class ButtonPlaces
{
    /// <summary>Hides the other one of a pair, and stands alone in the middle between both.</summary>
    public static void StandAlone(this Button button, Button other)
    {
        button.Object.WorldPosition = (button.Object.WorldPosition + other.Object.WorldPosition) / 2;
        (button.Object.Active, other.Object.Active) = (true, false);
    }
}

/// <summary>A button whose texts fade while it cannot be used, as all do.</summary>
public class FunctionalButton : Button;

/// <summary>Returns to the home screen.</summary>
public class BackHome : Component
{
    [Scene] Button button;

    protected override void Created() => button.Clicked += () =>
    {
        button.Usable = false;
        ViewService.Instance.ChangeView("HomeView");
    };
}

/// <summary>Shows a picture while the pointer is over the object.</summary>
public class MouseOnImageManager : Component, IPointerEnter, IPointerExit
{
    [Scene] Image mouseOnImage;

    protected override void Created() => mouseOnImage.Object.Active = false;
    public void PointerEnter(PointerEvent e) => mouseOnImage.Object.Active = true;
    public void PointerExit(PointerEvent e) => mouseOnImage.Object.Active = false;
}
