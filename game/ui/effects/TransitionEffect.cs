namespace Tarnesk;

/// <summary>Covers the picture around a change: <c>yield return effect.In(); Change(); yield return effect.Out();</c></summary>
public interface ITransitionEffect
{
    SceneObject Object { get; }
    IEnumerator In();
    IEnumerator Out();
    void Reset();
}

/// <summary>A backdrop that fades in and out.</summary>
public class TransitionEffect : Component, ITransitionEffect
{
    [Scene] float FadeTime = 0.1f;
    [Scene] RawImage background;

    public IEnumerator In()
    {
        Object.Active = true;
        Reset();
        background.Object.TweenAlpha(1, FadeTime, Ease.CubicInOut);
        yield return Wait.Seconds(FadeTime);
    }

    public IEnumerator Out()
    {
        background.Object.TweenAlpha(0, FadeTime / 2, Ease.CubicIn);
        yield return Wait.Seconds(FadeTime);
        Object.Active = false;
    }

    public void Reset() => background.Object.TweenAlpha(0, 0);
}
