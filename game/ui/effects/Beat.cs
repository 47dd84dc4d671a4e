namespace Tarnesk;

/// <summary>Beats like a heart, again and again: a little smaller, larger, and at rest. <c>badge +Beat after=1.6</c> in the scene.</summary>
public class Beat : Component
{
    const float FlashFrameRate = 30;

    /// <summary>Seconds before the first beat.</summary>
    [Scene] float after;

    protected override void Shown() => Run(Play(), nameof(Play));
    protected override void Hidden() => Object.Scale = Vector2.One;

    IEnumerator Play()
    {
        yield return Wait.Seconds(after);
        while (true)
        {
            yield return Wait.Until(() => !Canvas.IsResting(Object));
            foreach (var (scale, frames, wait) in new[] { (0.95f, 2, 2), (1.15f, 3, 3), (1, 4, 49) })
            {
                Object.TweenScale(scale, frames / FlashFrameRate);
                yield return Wait.Seconds(wait / FlashFrameRate);
            }
        }
    }
}
