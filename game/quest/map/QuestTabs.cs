namespace Tarnesk;

/// <summary>A tab of the quest menu. The open one leads back one level, as often as there are levels.</summary>
public class QuestTabBackButton : Component, IPointerEnter, IPointerExit, IPointerUp
{
    [Scene] Button defaultButton;
    [Scene] Sprite changeButtonSprite;

    Sprite defaultButtonSprite;
    int buttonType = -1, backCount;
    bool isOverButton, isButton, isActive = true;

    /// <summary>Whether it was the open one, and its type.</summary>
    public event Action<bool, int> onClickEvent;

    protected override void Created() => defaultButton.Clicked += OnClick;

    public void Setup(int buttonType, bool isSelect)
    {
        defaultButtonSprite ??= defaultButton.Face.Sprite;
        this.buttonType = buttonType;
        SetState(isSelect);
    }

    public bool GetIsButton() => isButton;

    public void SetState(bool isButton)
    {
        this.isButton = isButton;
        ChangeButton();
    }

    public void ChangeButton()
    {
        defaultButton.Face.Sprite = isButton ? changeButtonSprite : defaultButtonSprite;
        SetActive(true);
    }

    /// <summary>How many levels lie above the shown one.</summary>
    public void SetRemaiinWindow(int backCount)
    {
        this.backCount = backCount;
        if (isButton) CheckBackCount();
    }

    public void CheckBackCount() => SetActive(backCount > 0);

    public void OnClick()
    {
        if (isButton)
        {
            backCount--;
            CheckBackCount();
        }
        onClickEvent?.Invoke(isButton, buttonType);
    }

    public void PointerEnter(PointerEvent e)
    {
        if (!isActive || isOverButton) return;
        isOverButton = true;
        if (!isButton) defaultButton.Face.Sprite = changeButtonSprite;
    }

    public void PointerExit(PointerEvent e)
    {
        if (!isActive || !isOverButton) return;
        isOverButton = false;
        if (!isButton) defaultButton.Face.Sprite = defaultButtonSprite;
    }

    public void PointerUp(PointerEvent e) { if (ConfigService.Instance.General.IsSP()) PointerExit(e); }

    void SetActive(bool isActive)
    {
        this.isActive = isActive;
        defaultButton.Object.Touch = isActive ? Touch.Block : Touch.Pass;
    }
}

/// <summary>A tab that is open or not.</summary>
public class QuestTabButton : Component
{
    [Scene] Button defaultButton;
    [Scene] Sprite changeButtonSprite;

    Sprite defaultButtonSprite;
    int buttonType = -1;
    bool isButton;

    /// <summary>Whether it was open, and its type.</summary>
    public event Action<bool, int> onClickEvent;

    protected override void Created() => defaultButton.Clicked += OnClick;

    public void Setup(int buttonType, bool isSelect)
    {
        defaultButtonSprite ??= defaultButton.Face.Sprite;
        this.buttonType = buttonType;
        SetState(isSelect);
    }

    public bool GetIsButton() => isButton;

    public void SetState(bool isButton)
    {
        this.isButton = isButton;
        ChangeButton();
    }

    public void ChangeButton()
    {
        defaultButton.Usable = !isButton;
        defaultButton.Face.Sprite = isButton ? changeButtonSprite : defaultButtonSprite;
    }

    public void OnClick()
    {
        onClickEvent?.Invoke(isButton, buttonType);
        SetState(!isButton);
    }
}
