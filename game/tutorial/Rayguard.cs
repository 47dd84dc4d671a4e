namespace Tarnesk.Tutorial;

/// <summary>Keeps taps from the screens below with four panels, which can leave a rectangle free.</summary>
public class Rayguard : Component
{
    // The panels cover more than the screen, as windows may be wider. Rectangles are told in the screen, from its top left corner.
    const int SCREEN_DIFF = 113, SCREEN_WIDTH = 1250, SCREEN_HEIGHT = 576;
    const float FrameGap = 5, Far = 2000;

    [Scene] SceneObject left, right, top, bottom;
    [Scene] Button leftButton, rightButton, topButton, bottomButton;
    [Scene] SceneObject maskArea;
    [Scene] Image? areaImage;
    /// <summary>Around a thing that alone can be tapped: left, right, below and above it.</summary>
    [Scene] SceneObject[] shades;

    Button[] buttons;
    bool isButton = true, isButtonActive = true;
    Vector2 areaSize;

    /// <summary>A tap on any panel.</summary>
    public event Action onClickEvent = () => { };

    protected override void Created()
    {
        areaSize = areaImage?.Object.Size ?? default;
        buttons = [leftButton, rightButton, topButton, bottomButton];
        foreach (var button in buttons) button.Clicked += OnClickButton;
        UnsetThroughArea();
        SetFocusActive(false);
    }

    public void OnClickButton() => onClickEvent();

    public void SetThroughArea(Rect area) => SetThroughAreaFilter(area);

    public void SetThroughAreaFilter(Rect area)
    {
        float from = area.Min.X + SCREEN_DIFF, to = from + area.Size.X, under = area.Min.Y + area.Size.Y;
        left.Size = left.Size with { X = from };
        top.Size = top.Size with { Y = area.Min.Y };
        top.Position = top.Position with { Y = SCREEN_HEIGHT - area.Min.Y };
        right.Size = right.Size with { X = SCREEN_WIDTH - to };
        right.Position = right.Position with { X = to };
        bottom.Size = bottom.Size with { Y = SCREEN_HEIGHT - under };
    }

    public void UnsetThroughArea()
    {
        SetThroughAreaFilter(default);
        SetAreaDelete();
    }

    public bool GetButtonInteractable() => isButton;

    public void SetButtonInteractable(bool isButton)
    {
        if (this.isButton == isButton) return;
        this.isButton = isButton;
        foreach (var button in buttons) button.Usable = isButton;
    }

    public void SetButtonActive(bool isActive)
    {
        if (isButtonActive == isActive) return;
        isButtonActive = isActive;
        foreach (var button in buttons) button.Object.Active = isActive;
    }

    public void SetFocusActive(bool isActive) => maskArea.Active = isActive;

    /// <summary>Marks a spot, told from the lower left corner of the screen.</summary>
    public void SetViewArea(float x, float y, float xScale, float yScale)
    {
        if (areaImage == null) return;
        areaImage.Object.Active = true;
        // By its size, so that a wide frame isn't thicker at its sides.
        (areaImage.Object.Position, areaImage.Object.Size) = (new(x, y), areaSize * new Vector2(xScale, yScale));
    }

    /// <summary>Frames a part of the stage and leaves the rest in the shade. Where a tap anywhere will do there is nothing to frame.</summary>
    public void Mark(Rect area)
    {
        if (areaImage == null || area.Size.X >= World.Size.X && area.Size.Y >= World.Size.Y) return;
        var scale = (area.Size + new Vector2(2 * FrameGap)) / areaSize;
        SetViewArea(area.Center.X + World.Size.X / 2, area.Center.Y + World.Size.Y / 2, scale.X, scale.Y);
        Vector2 from = WholePixel(area.Min - new Vector2(FrameGap)), to = WholePixel(area.Max + new Vector2(FrameGap));
        foreach (var (shade, (left, bottom, right, top)) in shades.Zip([(-Far, -Far, from.X, Far), (to.X, -Far, Far, Far), (from.X, -Far, to.X, from.Y), (from.X, to.Y, to.X, Far)]))
        {
            shade.Active = true;
            (shade.Size, shade.Position) = (new(right - left, top - bottom), (new Vector2(left + right, bottom + top) + World.Size) / 2);
        }
    }

    // Else a fine line is seen where two shades meet.
    static Vector2 WholePixel(Vector2 point)
    {
        var pixels = World.Current.Machine.Pixels;
        float scale = Math.Min(pixels.X / World.Size.X, pixels.Y / World.Size.Y);
        return (Vector2.Round(pixels / 2 + point * scale) - pixels / 2) / scale;
    }

    public void SetAreaDelete()
    {
        areaImage?.Object.Active = false;
        foreach (var shade in shades) shade.Active = false;
    }

    public void SetAlpha(float alpha)
    {
        foreach (var button in buttons) button.Face?.Color = button.Face.Color with { A = alpha };
    }
}
