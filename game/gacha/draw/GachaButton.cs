using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// The draw button. Of its two plates, for one hero and for many, the one that is drawn stands in front.
/// The orbs around it fill while the altar rests; when all are full, a draw costs nothing.
/// </summary>
public class GachaButton : Component
{
    const float FrameSeconds = 1 / 30f, ApartSeconds = 0.1f, BackSeconds = 0.08f;
    const int FramesBeforeFlash = 14, FramesAfterFlash = 18;

    static readonly (Vector2 Place, float Scale) Front = (default, 1), Back = (new(148, -38), 0.5f), Passing = (new(110, 16), 0.7f), Leaving = (new(-80, -20), 0.7f);

    [Scene] Button baseButton, backButton;
    [Scene] SceneObject baseObject, plates, base1Rect, base11Rect;
    [Scene] List<GachaButtonOrb> orbs;

    GachaGeneration.GachaData gachaData;
    float restTime;
    int frameType;
    bool isMove, isEtcItem;

    public event Action onClickEvent, onChangeEvent;

    bool HasCharge => gachaData is { needTime: > 0 } && orbs.Count > 0;
    // How many orbs are full; those beyond the row are kept in stock.
    float Charge => (gachaData.needTime - restTime) * orbs.Count / gachaData.needTime;

    SceneObject FrontPlate => frameType == 0 ? base1Rect : base11Rect;
    SceneObject BackPlate => frameType == 0 ? base11Rect : base1Rect;

    protected override void Created()
    {
        baseButton.Clicked += () => onClickEvent?.Invoke();
        backButton.Clicked += () => onChangeEvent?.Invoke();
    }

    protected override void Shown() => Run(Flash(), nameof(Flash));

    public void SetButtonActive(bool isActive)
    {
        baseButton.Usable = isActive;
        baseObject.Active = isActive;
        plates.SetGray(!isActive);
    }

    public void Setup(int frameType)
    {
        this.frameType = frameType;
        ChangeWindow();
    }

    /// <summary>Puts the plates in their places at once.</summary>
    public void ChangeWindow()
    {
        StopRoutine(nameof(Swap));
        isMove = false;
        Move(FrontPlate, Front, 0);
        Move(BackPlate, Back, 0);
        FrontPlate.ToFront();
    }

    /// <summary>There is no other number to change to.</summary>
    public void SetSingle() => base11Rect.Active = backButton.Object.Active = false;

    public void StartAnimation(int frameType)
    {
        if (frameType == this.frameType) return;
        this.frameType = frameType;
        if (isMove) ChangeWindow(); else Run(Swap(), nameof(Swap));
    }

    // They move apart, and pass each other.
    IEnumerator Swap()
    {
        isMove = true;
        Move(FrontPlate, Passing, ApartSeconds);
        Move(BackPlate, Leaving, ApartSeconds);
        yield return Wait.Seconds(ApartSeconds);
        FrontPlate.ToFront();
        Move(FrontPlate, Front, BackSeconds);
        Move(BackPlate, Back, BackSeconds);
        yield return Wait.Seconds(BackSeconds);
        isMove = false;
    }

    static void Move(SceneObject plate, (Vector2 Place, float Scale) to, float seconds)
    {
        plate.TweenX(to.Place.X, seconds);
        plate.TweenY(to.Place.Y, seconds);
        plate.TweenScale(to.Scale, seconds);
    }

    public void SetTime(GachaGeneration.GachaData gachaData)
    {
        this.gachaData = gachaData;
        Rest();
    }

    /// <summary>With an item that pays the charge does not count.</summary>
    public void SetEtcItem(bool isEtcItem)
    {
        if (this.isEtcItem == isEtcItem) return;
        this.isEtcItem = isEtcItem;
        Rest();
    }

    void Rest()
    {
        if (gachaData == null) return;
        restTime = gachaData.overTime + (isEtcItem ? 0 : gachaData.restTime);
        ShowCharge();
    }

    protected override void Frame()
    {
        if (!HasCharge || restTime <= -gachaData.overLimtTime) return;
        restTime -= World.Current.Clock.Delta;
        ShowCharge();
    }

    void ShowCharge()
    {
        foreach (var (i, orb) in orbs.Index())
            orb.SetState(!HasCharge ? GachaButtonOrb.Constants.StateNone
                : Charge >= i + 1 + orbs.Count ? GachaButtonOrb.Constants.StateStock
                : Charge >= i + 1 ? GachaButtonOrb.Constants.StateMax
                : Charge >= i + 0.5f ? GachaButtonOrb.Constants.StateHalf : GachaButtonOrb.Constants.StateNone);
    }

    // The full ones shine, one after the other.
    IEnumerator Flash()
    {
        while (true)
        {
            yield return Wait.Seconds(FramesBeforeFlash * FrameSeconds);
            foreach (var orb in orbs)
                if (orb.SetPlayAnime()) yield return Wait.Seconds(FrameSeconds);
            yield return Wait.Seconds(FramesAfterFlash * FrameSeconds);
        }
    }
}

public class GachaButtonOrb : Component
{
    public static class Constants { public const int StateNone = 0, StateHalf = 1, StateMax = 2, StateStock = 3; }

    /// <summary>Half full, full, and in stock.</summary>
    [Scene] SceneObject orb_30, orb_60, orb_stock;
    [Scene] Animator orb_addtive_anime;

    int state = -1;

    protected override void Created() => SetState(Constants.StateNone);

    public void SetState(int state)
    {
        if (this.state == state) return;
        this.state = state;
        orb_30.Active = state == Constants.StateHalf;
        orb_60.Active = state == Constants.StateMax;
        orb_stock.Active = state == Constants.StateStock;
    }

    /// <summary>Only full ones shine.</summary>
    public bool SetPlayAnime()
    {
        if (state < Constants.StateMax) return false;
        orb_addtive_anime.SetTrigger("Play");
        return true;
    }
}
