namespace Tarnesk;

/// <summary>The way home, the side menu and two covers as a screen of its own, which others show or hide part by part.</summary>
public class InfoMenuView : ViewBase
{
    public class Context : ViewContext { public Action OnViewDidAdd; }

    [Scene] HomeButtonSub mHomeButton;
    [Scene] HomeCloseButton closeButtonComp;
    [Scene] SideMenu mSideMenu;
    [Scene] SceneObject cover;
    [Scene] Button tutorialCover;

    ViewBase mAboveView;

    public static InfoMenuView instance { get; private set; }
    public HomeButtonSub homeButton => mHomeButton;
    public SideMenu sideMenu => mSideMenu;
    public bool HomeButtonState { get; set; } = true;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        instance = this;
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        mHomeButton.Setup(SpHomeButton.SpriteType.HOME);
        mHomeButton.onClickEvent = () => ViewService.Instance.ChangeView(new HomeView.Context());
        viewLoadEvent.GetContext<Context>()?.OnViewDidAdd?.Invoke();
    }

    /// <summary>Whether the screen takes taps.</summary>
    public void SetActiveRaycast(bool active) => Object.Get<Canvas>().TakesInput = active;

    public Button SetCloseButtonSprite(HomeCloseButton.CloseButtonType type) => closeButtonComp.Setup(type);
    public void SetActiveCover(bool active) => cover.Active = active;
    public void SetActiveMenu(bool active) => mSideMenu.Object.Active = active;

    /// <summary>The cover is for the caller to say what a tap does.</summary>
    public Button SetActiveTutorialCover(bool active)
    {
        tutorialCover.Object.Active = active;
        tutorialCover.ClearClicked();
        return tutorialCover;
    }

    public void ResetParam(bool force)
    {
        if (force)
        {
            SetActiveRaycast(true);
            SetActiveTutorialCover(false);
        }
        mSideMenu.BackOrigPos();
        mSideMenu.onCloseEvent = null;
        mHomeButton.Object.Active = true;
        SetActiveMenu(true);
        SetActiveCover(false);
        SetCloseButtonSprite(HomeCloseButton.CloseButtonType.None);
    }

    /// <summary>The screen that was put above this one, as long as it is there.</summary>
    public ViewBase CheckOnAboveView() => mAboveView = mAboveView?.Object.Exists() == true ? mAboveView : null;
    public ViewBase SetAboveView(ViewBase view) => mAboveView = view;

    /// <summary>Under another object, or back on the stage.</summary>
    public void SetHelper(bool active, SceneObject parent) => Object.MoveTo(active ? parent : null);

    protected override void Destroyed()
    {
        if (instance == this) instance = null;
    }
}
