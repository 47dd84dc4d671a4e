namespace Tarnesk;

// The controls slide away, so that the player can look at the hero alone.
public partial class HomeView
{
    const int AnimationCount = 10;
    const float MoveSpeed = 50, SlideSeconds = AnimationCount / 30f, CharaMoveX = 29.3f, CharaMoveVecX = 47;

    public enum MenuState { Menu, UiOff, FullDisp, Rotate }

    /// <summary>A control that slides out of the picture.</summary>
    [Scene]
    public class MoveContext
    {
        public enum Dir { Up, Down, Left, Right }

        public SceneObject transform;
        public Dir dir;
        public bool validPC, validSP;
    }

    [Scene] Button BackGroundButton, rotateButton, fulldispButton;
    [Scene] SceneObject uioffRoot;
    [Scene] MoveContext[] moveList;
    [Scene] float verticalScale = 1;

    MenuState menuState;
    bool isAnimation;

    /// <summary>The controls are there and nothing moves.</summary>
    public bool IsMenuUsable => !isAnimation && menuState == MenuState.Menu;

    void BindMenu()
    {
        // It comes in as the others go out.
        uioffRoot.Position += new Vector2(AnimationCount * MoveSpeed, 0);
        HeaderService.Instance.OnHomeButtonEvent = OnHomeButtonClick;
        BackGroundButton.Clicked += OnBackGroundButtonClick;
        rotateButton.Clicked += () => { if (!isAnimation) Rotate(true); };
        fulldispButton.Clicked += () => { if (!isAnimation) FullDisp(true); };
    }

    void OnHomeButtonClick()
    {
        if (!IsMenuUsable) return;
        homeMainButtonBase.SetBlackEffect(false);
        HeaderService.Instance.SetButtonEnabled(false);
        Run(PlayMenuAnimation(isOut: true));
    }

    void OnBackGroundButtonClick()
    {
        if (isAnimation) return;
        if (menuState == MenuState.Rotate) Rotate(false);
        else if (menuState == MenuState.FullDisp) FullDisp(false);
        else if (menuState == MenuState.UiOff) Run(PlayMenuAnimation(isOut: false));
    }

    IEnumerator PlayMenuAnimation(bool isOut)
    {
        isAnimation = true;
        HeaderService.Instance.PlayMove(isOut, MoveSpeed, AnimationCount);
        float way = AnimationCount * MoveSpeed * (isOut ? 1 : -1);
        foreach (var move in moveList)
        {
            if (!(IsPhone ? move.validSP : move.validPC)) continue;
            var place = move.transform.Position;
            if (move.dir is MoveContext.Dir.Up or MoveContext.Dir.Down) move.transform.TweenY(place.Y + (move.dir == MoveContext.Dir.Up ? way : -way), SlideSeconds);
            else move.transform.TweenX(place.X + (move.dir == MoveContext.Dir.Right ? way : -way), SlideSeconds);
        }
        homeChara.Object.TweenX(isOut ? CharaMoveX : 0, SlideSeconds, Ease.CubicOut);
        yield return Wait.Seconds(SlideSeconds);
        yield return null;
        menuState = isOut ? MenuState.UiOff : MenuState.Menu;
        if (!isOut) HeaderService.Instance.SetButtonEnabled(true);
        markers.Show(!isOut);
        isAnimation = false;
    }

    void FullDisp(bool full) => SetLook(full, MenuState.FullDisp);

    // For a screen that the player turns by a quarter.
    void Rotate(bool rotate)
    {
        SetLook(rotate, MenuState.Rotate);
        var hero = homeChara.Object;
        float v = verticalScale;
        hero.Position = rotate ? new(v * 32 + (v * World.Size.Y - World.Size.X) / 2, v * 48) : new(CharaMoveVecX, 0);
        (hero.Rotation, hero.Scale) = rotate ? (90, new(v)) : (0, Vector2.One);
        BackGroundService.Instance.SetRotate(rotate, v);
    }

    void SetLook(bool isOn, MenuState state)
    {
        menuState = isOn ? state : MenuState.UiOff;
        rotateButton.Object.Active = fulldispButton.Object.Active = !isOn;
    }
}
