namespace Tarnesk;

/// <summary>Draws the eye to a badge by letting it breathe: <c>badge +Pulse</c> in the scene.</summary>
public class Pulse : Component
{
    [Scene] float seconds = 1.8f, by = 0.12f;

    protected override void Frame() =>
        Object.Scale = new(1 + by * (0.5f - 0.5f * MathF.Cos(World.Current.Clock.UnscaledTime / seconds * MathF.Tau)));
}
