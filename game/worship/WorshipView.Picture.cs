namespace Tarnesk;

// The room alone: to look at, and as a picture to be shared.
public partial class WorshipView
{
    const int FramePreView = 20, MovePreView = 20, FrameBar = 5;
    const float PreViewSeconds = FramePreView / 30f, BarWay = 120, BarSeconds = FrameBar / 30f;

    // Where the owner's name stands in a picture.
    static readonly Vector2 _charSetPos = new(-340, -240);

    [Scene] SceneObject charaObject, _blackImg;
    [Scene] Button preViewButton;
    [Scene] RawImage _shareImg;
    [Scene] ShareBox _shareBox;

    readonly Dictionary<SceneObject, float> places = [];
    Vector2 _charInitPos;

    protected override void Created()
    {
        base.Created();
        preViewButton.Clicked += () => ShowPreView(false);
    }

    // Up or down from its place, and back there.
    void Slide(SceneObject panel, float way, float seconds)
    {
        if (!places.TryGetValue(panel, out float place)) places[panel] = place = panel.Position.Y;
        panel.TweenY(place + way, seconds, Ease.SineInOut);
    }

    // The buttons of the chosen piece take the place of the others.
    void OnChangeState(WorshipGrid.State state)
    {
        worshipTransition.SetReceipt(worshipGrid.IsFurnished);
        bool isBusy = state is WorshipGrid.State.Select or WorshipGrid.State.Move;
        foreach (var bar in new[] { worshipTransition.Object, worshipButtonList.Object }) Slide(bar, isBusy ? -BarWay : 0, BarSeconds);
        // What is lifted in the far corner is seen whole, and nobody leaves without saying where it goes.
        HeaderService.Instance.PlayMove(state == WorshipGrid.State.Move, MovePreView, FrameBar);
    }

    // A touch anywhere brings the panels back.
    void ShowPreView(bool isOut)
    {
        worshipGrid.ReleaseSelectFigurine();
        preViewButton.Object.Active = isOut;
        HeaderService.Instance.PlayMove(isOut, MovePreView, FramePreView);
        float way = isOut ? FramePreView * MovePreView : 0;
        foreach (var bar in new[] { worshipTransition.Object, worshipButtonList.Object }) Slide(bar, -way, PreViewSeconds);
        Slide(charaObject, way, PreViewSeconds);
    }

    void StartCaptureShare()
    {
        worshipGrid.ReleaseSelectFigurine();
        _charInitPos = charaObject.Position;
        SetOtherUiVisible(false);
        Run(CaptureHelper.Instance.GetTextureAndSavePic(new(default, World.Current.Machine.Pixels), Path.Combine(UserFolder.Path, "worship.jpg"), texture =>
        {
            _shareImg.Texture = texture;
            _shareImg.Object.Active = true;
            _shareBox.OnInit(SetOtherUiVisible);
        }));
    }

    void SetOtherUiVisible(bool show)
    {
        HeaderService.Instance.SetHeaderActive(show);
        HeaderService.Instance.SetSidemenu(show && viewParam.isSideMenu);
        HeaderService.Instance.SetButtonEnabled(show);
        charaObject.Position = show ? _charInitPos : _charSetPos;
        worshipTransition.Object.Active = worshipButtonList.Object.Active = favoriteFrame.Object.Active = show;
        _shareImg.Object.Active = false;
        if (show) UpdateFavorite();
    }
}
