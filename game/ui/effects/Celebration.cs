namespace Tarnesk;

/// <summary>
/// A great moment: rays, a large title and a hero. The screen puts beside it what there is to win:
/// <code>
/// Celebration "レベルアップ"                    // the player's own hero
/// .celebration "信頼が深まりました"              // celebration.Show(card.cardId, card.jobRank)
/// </code>
/// </summary>
public class Celebration : Component
{
    const float RaysTurn = -30, TurnSeconds = 4, TitleSeconds = 0.35f, PassingSeconds = 2.2f, FadeSeconds = 0.4f, EndSeconds = 0.15f;

    [Scene] SceneObject rays, title;
    [Scene] UICharacter hero;

    protected override void Shown()
    {
        // It comes to rest, so that the screen can.
        rays.Rotation = 0;
        rays.TweenRotation(RaysTurn, TurnSeconds, Ease.CubicOut);
        title.Scale = new(1.7f);
        title.TweenScale(1, TitleSeconds, Ease.CubicOut);
        if (hero.currentId == 0 && UserService.Instance?.mainCard is { mainCardId: > 0 } card) Show(card.mainCardId, card.jobRank);
    }

    public void Show(long cardId, long jobRank)
    {
        if (cardId > 0) hero.ShowCharacter(cardId, jobRank);
    }

    public bool IsLoaded() => hero.CheckLoad();

    public bool IsPassing => Object.ActiveInTree;

    /// <summary>Before its time.</summary>
    public void End() => Object.TweenAlpha(0, EndSeconds, then: () => Object.Active = false);

    /// <summary>Over a screen, which it leaves by itself.</summary>
    public void Pass(long cardId)
    {
        Object.Active = true;
        Object.Get<Group>().Alpha = 1;
        Show(cardId, 0);
        Object.TweenAlpha(0, FadeSeconds, delay: PassingSeconds, then: () => Object.Active = false);
    }
}
