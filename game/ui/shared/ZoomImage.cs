namespace Tarnesk;

/// <summary>A picture that the wheel makes larger or smaller.</summary>
public class ZoomImage : Component, IWheel
{
    const float Step = 0.02f, Smallest = 0.5f, Largest = 2;

    [Scene] Image image;

    public void Wheel(PointerEvent e) => ChangeScale(e.Wheel);

    public void ChangeScale(float scroll) =>
        image.Object.Scale = Vector2.Clamp(image.Object.Scale + new Vector2(Step * Math.Sign(scroll)), new(Smallest), new(Largest));
}
