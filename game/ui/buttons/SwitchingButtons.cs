namespace Tarnesk;

/// <summary>Changes its picture with each click.</summary>
public class SwitchingColorButton : Component
{
    [Scene] Button defaultButton;
    [Scene] Sprite changeButtonSprite;

    Sprite defaultButtonSprite;
    bool isButton;

    public event Action<bool> onClickEvent;

    protected override void Created()
    {
        defaultButtonSprite = defaultButton.Face.Sprite;
        defaultButton.Clicked += OnClick;
    }

    public bool GetIsButton() => isButton;
    public void ChangeClickButton() => Show(true);

    public void OnClick()
    {
        Show(!isButton);
        onClickEvent?.Invoke(isButton);
    }

    void Show(bool isButton)
    {
        this.isButton = isButton;
        defaultButton.Face.Sprite = isButton ? changeButtonSprite : defaultButtonSprite;
    }
}

/// <summary>A setting that is on (1) or off (0). Every change is told with the type it was set up with, also the first.</summary>
public abstract class SwitchingButton : Component
{
    protected int buttonType = -1, buttonState = 1;

    public event Action<int, int> onClickEvent;

    public int GetIsButton() => buttonState;

    public void Setup(int buttonType, int buttonState)
    {
        this.buttonType = buttonType;
        SetButton(buttonState);
    }

    public void SetButton(int buttonState)
    {
        this.buttonState = buttonState;
        ChangeButton();
        onClickEvent?.Invoke(buttonState, buttonType);
    }

    public abstract void ChangeButton();
}

/// <summary>One button that says what it is set to.</summary>
public class SwitchingSwapButton : SwitchingButton
{
    [Scene] Button defaultButton;
    [Scene] Sprite? changeButtonOffSprite;
    [Scene] Text buttonText;

    Sprite defaultButtonOffSprite;

    protected override void Created()
    {
        defaultButtonOffSprite = defaultButton.Face.Sprite;
        buttonText.Value = StrHelper.ConvertStr("300193");
        defaultButton.Clicked += () => SetButton(buttonState == 1 ? 0 : 1);
    }

    public override void ChangeButton()
    {
        buttonText.Value = StrHelper.ConvertStr(buttonState == 0 ? "300193" : "300195");
        defaultButton.Face.Sprite = buttonState == 0 ? defaultButtonOffSprite : changeButtonOffSprite ?? defaultButtonOffSprite;
    }
}

/// <summary>Two buttons side by side, of which the one that is set cannot be clicked.</summary>
public class SwitchingSwapOnOffButton : SwitchingButton
{
    [Scene] Button defaultOffButton, defaultOnButton;

    protected override void Created()
    {
        defaultOffButton.Clicked += () => SetButton(0);
        defaultOnButton.Clicked += () => SetButton(1);
    }

    public override void ChangeButton()
    {
        defaultOffButton.Chosen = buttonState == 0;
        defaultOnButton.Chosen = buttonState != 0;
    }
}
