namespace Tarnesk.Battle;

/// <summary>
/// A picture over the whole screen that an animator moves: it begins with the trigger "Play" and is over when the animator has been
/// in the playing state and rests again.
/// </summary>
public abstract class CutIn(string playState, string stopState, float longestSeconds) : Component
{
    [Scene] Animator? animator;
    [Scene] protected Image charaImage;

    Action animationEndEvent = () => { };
    Routine moveCoroutine;

    public void SetCharaImage(Stage.Sprite charaSprite)
    {
        if (charaSprite != null) charaImage.Sprite = charaSprite;
        charaImage.Enabled = charaImage.Sprite != null;
    }

    /// <summary>Calls back in any case, so that nobody waits for a picture that does not move.</summary>
    public void PlayEffect(Action animationEndEvent)
    {
        this.animationEndEvent = animationEndEvent ?? this.animationEndEvent;
        animator?.SetTrigger("Play");
        if (moveCoroutine is not { IsRunning: true }) moveCoroutine = Run(Loop());
    }

    public void StopEffect() => animator?.SetTrigger("Stop");

    IEnumerator Loop()
    {
        bool isPlay = false;
        float end = World.Current.Clock.Time + longestSeconds;
        while (World.Current.Clock.Time < end)
        {
            yield return Wait.EndOfFrame;
            isPlay |= animator?.IsIn(playState) == true;
            if (isPlay && animator.IsIn(stopState)) break;
        }
        animationEndEvent();
    }
}

/// <summary>Announces a special skill with its hero and its name.</summary>
public class BattleSkillAnimation() : CutIn("Base Layer.speciall_skill_effect", "Base Layer.empty", 2.5f)
{
    [Scene] Image[] skillImages, textImage;

    /// <summary>What belongs to the kind of skill.</summary>
    public void SetSkillImage(Stage.Sprite[] sprites)
    {
        for (int i = 0; i < skillImages.Length && i < sprites.Length; i++) skillImages[i].Sprite = sprites[i];
    }

    public void SetTextImage(Stage.Sprite textSprite)
    {
        if (textSprite == null) return;
        foreach (var image in textImage)
        {
            image.Sprite = textSprite;
            image.SetNativeSize();
        }
    }
}
