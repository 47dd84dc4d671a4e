namespace Tarnesk;

/// <summary>The way up along the tower: its foot, the clouds half way, and the stars over its top, one passing into the next.</summary>
public class BattleTowerHeights : Component
{
    const float Way = 55;

    /// <summary>From below.</summary>
    [Scene] SceneObject[] pictures;

    protected override void Created()
    {
        foreach (var picture in pictures) (picture.Position, picture.Get<Image>().Color) = (new(0, Way), Color.White with { A = picture == pictures[0] ? 1 : 0 });
    }

    public void Rise(float seconds)
    {
        float part = seconds / pictures.Length;
        foreach (var (i, picture) in pictures.Index())
        {
            picture.TweenY(-Way, part * 2, i == 0 ? Ease.SineIn : Ease.SineOut, delay: part * i - (i == 0 ? 0 : part / 2));
            if (i > 0) picture.TweenAlpha(1, part / 2, delay: part * i - part / 2);
        }
    }
}

/// <summary>The first look at the tower: from its foot up to its top. There it stays until it is told to fade.</summary>
public class BattleTowerInitAnimatorObject : Component
{
    const float RiseSeconds = 5, FadeSeconds = 0.6f;

    [Scene] BattleTowerHeights heights;
    [Scene] SceneObject title;

    public void PlayAnimation()
    {
        Object.Active = true;
        heights.Rise(RiseSeconds);
        title.TweenAlpha(0, FadeSeconds, delay: RiseSeconds / 2);
    }

    /// <summary>Also when it has not come to its end.</summary>
    public void PlayFadeoutAnimation() => Object.TweenAlpha(0, FadeSeconds, then: Object.Destroy);
}
