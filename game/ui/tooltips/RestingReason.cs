namespace Tarnesk;

/// <summary>
/// Says why a button rests: to a mouse while it is there, and to a finger for a moment after the tap.
/// <code>setButton.Rest(unless: hasRoom, StrHelper.ConvertStr("301403"));</code>
/// </summary>
public class RestingReason : Component, IPointerEnter, IPointerExit, IPointerDown
{
    const float Seconds = 2.5f, Gap = 6;

    Button button;
    string reason;
    ReasonBubble bubble;

    public static void Set(Button button, bool isUsable, string reason)
    {
        var own = button.Object.Get<RestingReason>() ?? button.Object.Add<RestingReason>();
        (own.button, own.reason) = (button, reason);
        button.Usable = isUsable;
        own.Hide();
    }

    // What comes under a resting mouse, after a purchase or a pop-up, has not been asked.
    public void PointerEnter(PointerEvent e)
    {
        if (!World.Current.Pointer.Hovers) return;
        if (e.Delta != default) Show();
        else Run(ShowOnceMoved(e.Position), nameof(ShowOnceMoved));
    }

    public void PointerExit(PointerEvent e)
    {
        if (!World.Current.Pointer.Hovers) return;
        StopRoutine(nameof(ShowOnceMoved));
        Hide();
    }

    IEnumerator ShowOnceMoved(Vector2 from)
    {
        yield return Wait.Until(() => World.Current.Pointer.Position != from);
        Show();
    }

    public void PointerDown(PointerEvent e)
    {
        Show();
        if (!World.Current.Pointer.Hovers) bubble?.Object.After(Seconds, Hide);
    }

    protected override void Hidden() => Hide();

    void Hide() => bubble?.Object.Active = false;

    void Show()
    {
        if (button.Usable || string.IsNullOrEmpty(reason)) return;
        if (bubble == null)
        {
            var thing = ViewService.Library.Build(nameof(ReasonBubble));
            thing.MoveTo(Object);
            bubble = thing.Get<ReasonBubble>();
        }
        bubble.Object.Active = true;
        bubble.text.Value = reason;
        // Above the button, and within the screen.
        float edge = (World.Current.Screen.X - bubble.Object.Size.X) / 2 - Gap, top = Object.Rect.Max.Y + bubble.Object.Size.Y / 2 + Gap;
        bubble.Object.Position = new(0, top);
        bubble.Object.WorldPosition = bubble.Object.WorldPosition with { X = Math.Clamp(Object.WorldPosition.X, -edge, edge) };
    }
}

public class ReasonBubble : Component { [Scene] public Text text; }

public static class RestingButton
{
    /// <summary>Lets a button rest and say why, unless it can be used.</summary>
    public static void Rest(this Button button, bool unless, string reason) => RestingReason.Set(button, unless, reason);
}
