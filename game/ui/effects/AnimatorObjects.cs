namespace Tarnesk;

/// <summary>Plays an animation once and tells when it has ended.</summary>
public class AnimatorObject : Component
{
    [Scene] Animator? animator;

    string stateStop;
    bool isPlaying;

    public void Setup(SceneObject parent, string stateStopHash, string statePlayHash)
    {
        stateStop = stateStopHash;
        if (animator == null && AssetBundleService.Instance.LoadAsset<SceneObject>("Common/Animation/ExpeditionFinish_anime/ExpeditionFinish_anime.prefab") is { } template)
            animator = template.Copy(parent).Get<Animator>();
        animator?.Object.MoveTo(parent);
    }

    public void PlayAnimation(Action endActionEvent)
    {
        if (!isPlaying) Run(Play(endActionEvent), nameof(Play));
    }

    public void StopAnimation()
    {
        Forget();
        animator?.SetTrigger("Stop");
    }

    public void DeleteAnimation()
    {
        Forget();
        animator?.Object.Destroy();
        animator = null;
    }

    void Forget()
    {
        StopRoutine(nameof(Play));
        isPlaying = false;
    }

    IEnumerator Play(Action endActionEvent)
    {
        isPlaying = true;
        animator?.SetTrigger("Play");
        yield return null;
        yield return Wait.Until(() => animator == null || animator.IsIn(stateStop));
        isPlaying = false;
        endActionEvent?.Invoke();
    }
}

/// <summary>Plays whatever it is told, and does not look after it.</summary>
public class AnimatorObjectNotSurveillance : Component
{
    [Scene] Animator animation;

    string nowTrigger;

    public int GetState() => animation.StateHash;
    public void ResetAnimation() => animation.ResetTrigger(nowTrigger);
    public void StartAnimation() => ChangeAnimation("Play");
    public void StopAnimation() => ChangeAnimation("Stop");

    public void ChangeAnimation(string trigger)
    {
        if (nowTrigger == trigger) return;
        animation.SetTrigger(nowTrigger = trigger);
    }

    /// <summary>Goes on when that state has been reached.</summary>
    public IEnumerator WaitChangeAnimation(string trigger, string hashStr)
    {
        animation.SetTrigger(trigger);
        yield return Wait.Until(() => animation.IsIn(hashStr));
    }
}

/// <summary>The looks of a menu button: 0 normal, 1 highlighted, 2 pressed, 3 disabled.</summary>
public class MenuAnimatorObject : Component
{
    static readonly string[] StateTrigger = ["Normal", "Highlighted", "Pressed", "Disabled"];

    [Scene] Animator animator;

    int state;

    public void ChangeState(int state)
    {
        if (this.state == state) return;
        animator.SetTrigger(StateTrigger[this.state = state]);
    }
}

public class MenuParentAnimatorObject : Component
{
    [Scene] Animator animator;

    public void PlayAnimation() => animator.SetTrigger("Play");
}
