namespace Tarnesk;

public abstract class QuestTab : Component
{
    [Scene] protected Button defaultButton;
    [Scene] protected Sprite changeButtonSprite;

    protected Sprite defaultButtonSprite;
    protected bool isButton;
    int buttonType = -1;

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

    public virtual void ChangeButton() => defaultButton.Face.Sprite = isButton ? changeButtonSprite : defaultButtonSprite;

    public virtual void OnClick() => onClickEvent?.Invoke(isButton, buttonType);
}

/// <summary>A tab that is open or not.</summary>
public class QuestTabButton : QuestTab
{
    public override void ChangeButton()
    {
        base.ChangeButton();
        defaultButton.Usable = !isButton;
    }

    public override void OnClick()
    {
        base.OnClick();
        SetState(!isButton);
    }
}

/// <summary>A tab of the quest menu. The open one leads back one level, as often as there are levels.</summary>
public class QuestTabBackButton : QuestTab, IPointerEnter, IPointerExit, IPointerUp
{
    int backCount;
    bool isActive = true;

    public override void ChangeButton()
    {
        base.ChangeButton();
        SetActive(true);
    }

    /// <summary>How many levels lie above the shown one.</summary>
    public void SetRemaiinWindow(int backCount)
    {
        this.backCount = backCount;
        if (isButton) CheckBackCount();
    }

    public void CheckBackCount() => SetActive(backCount > 0);

    public override void OnClick()
    {
        if (isButton)
        {
            backCount--;
            CheckBackCount();
        }
        base.OnClick();
    }

    public void PointerEnter(PointerEvent e) => Light(true);
    public void PointerExit(PointerEvent e) => Light(false);
    public void PointerUp(PointerEvent e) { if (ConfigService.Instance.General.IsSP()) Light(false); }

    void Light(bool isOver)
    {
        if (isActive && !isButton) defaultButton.Face.Sprite = isOver ? changeButtonSprite : defaultButtonSprite;
    }

    void SetActive(bool isActive)
    {
        this.isActive = isActive;
        defaultButton.Object.Touch = isActive ? Touch.Block : Touch.Pass;
    }
}
