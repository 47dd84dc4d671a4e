namespace Tarnesk;

/// <summary>The first look at the tower: from its foot up to its top. There it stays until it is told to fade.</summary>
public class BattleTowerInitAnimatorObject : Component
{
    const float RiseSeconds = 5, FadeSeconds = 0.6f;

    [Scene] SceneObject heights, title;

    protected override void Created() => Object.Active = false;

    public void PlayAnimation()
    {
        Object.Active = true;
        Object.Get<Group>().Alpha = 1;
        float top = heights.Position.Y - heights.Size.Y + Stage.World.Size.Y;
        heights.TweenY(top, RiseSeconds, Ease.CubicInOut);
        title.TweenAlpha(0, FadeSeconds, delay: RiseSeconds / 2);
    }

    /// <summary>Also when it has not come to its end.</summary>
    public void PlayFadeoutAnimation() => Object.TweenAlpha(0, FadeSeconds, then: Object.Destroy);
}
