namespace Tarnesk;

/// <summary>The way home that headers and pop-ups carry, drawn as a movie that plays under the pointer.</summary>
public class HomeButton : Component, IPointerEnter, IPointerExit
{
    [Scene] protected Button? homeButton;
    [Scene] protected UIVAMPlayer? homeButtonVam;

    bool isLoad, isOverButton;

    public Action onClickEvent;

    protected override void Created() => homeButton?.Clicked += () => onClickEvent?.Invoke();

    public void Setup() => Load(takesTouches: true);

    protected void Load(bool takesTouches) => homeButtonVam?.Load(_ => homeButtonVam.Root.OnceRendered(() =>
    {
        isLoad = true;
        homeButtonVam.SetRayCast(takesTouches);
    }));

    public void PointerEnter(PointerEvent e) => Hover(true);
    public void PointerExit(PointerEvent e) => Hover(false);

    void Hover(bool isOver)
    {
        if (!isLoad || isOver == isOverButton) return;
        isOverButton = isOver;
        if (isOver) homeButtonVam.GotoAndPlay("on"); else homeButtonVam.GotoAndStop("normal");
    }
}

/// <summary>The same, or a plain picture where the scene has a template for it.</summary>
public class HomeButtonSub : HomeButton
{
    [Scene] SpHomeButton? spButtonTemplate;
    [Scene] int spButtonType;

    public Button Button => homeButton;
    public UIVAMPlayer HomeButtonVam => homeButtonVam;

    public void Setup(int _type)
    {
        if (spButtonTemplate == null) { Load(takesTouches: false); return; }
        homeButtonVam?.Object.Active = false;
        spButtonTemplate.Object.Copy(Object).Get<SpHomeButton>().SetSprite(spButtonType);
    }
}

/// <summary>A button that closes, leads back, or can do neither.</summary>
public class HomeCloseButton : Component
{
    public enum CloseButtonType { None, InActive, Close, Back }

    [Scene] Button inActive, close, back;

    /// <summary>Shows the one that is wanted and gives it to the caller, who says what it does.</summary>
    public Button Setup(CloseButtonType _type)
    {
        foreach (var other in new[] { inActive, close, back }) other.Object.Active = false;
        var button = _type switch { CloseButtonType.InActive => inActive, CloseButtonType.Close => close, CloseButtonType.Back => back, _ => null };
        if (button == null) return null;
        button.Object.Active = true;
        button.Usable = _type != CloseButtonType.InActive;
        button.ClearClicked();
        return button;
    }
}
