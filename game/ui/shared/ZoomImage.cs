namespace Tarnesk;

/// <summary>A picture that the wheel or two fingers make larger or smaller.</summary>
public class ZoomImage : Component, IWheel
{
    const float Step = 0.02f, Smallest = 0.5f, Largest = 2, Slowness = 30000;

    [Scene] SceneObject image;
    /// <summary>Rests while there are two fingers.</summary>
    [Scene] ScrollView? scrollRect;
    /// <summary>What fingers can reach.</summary>
    [Scene] float maxScale = 1.2f;

    float backDist, touchScale = 1;

    protected override void Created() => World.Current.Pointer.TakesTwo = true;
    protected override void Destroyed() => World.Current.Pointer.TakesTwo = false;

    public void Wheel(PointerEvent e) => ChangeScale(e.Wheel);

    public void ChangeScale(float scroll) =>
        image.Scale = Vector2.Clamp(image.Scale + new Vector2(Step * Math.Sign(scroll)), new(Smallest), new(Largest));

    // It grows for as long as the fingers are further apart than at first.
    protected override void Frame()
    {
        float distance = World.Current.Pointer.Spread;
        scrollRect?.Enabled = distance == 0;
        if (distance == 0 || backDist == 0) backDist = distance;
        else if (distance != backDist)
            image.Scale = new(touchScale = Math.Clamp(touchScale + (distance - backDist) / Slowness * World.Current.Clock.Steps, Smallest, maxScale));
    }
}
