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
        ShowOwnHero();
        Run(Begin(), nameof(Begin));
    }

    void ShowOwnHero()
    {
        if (hero.currentId == 0 && UserService.Instance?.mainCard is { mainCardId: > 0 } card) Show(card.mainCardId, card.jobRank);
    }

    /// <summary>For screens that open with the player's own hero.</summary>
    public Wait UntilOwnHeroIsThere()
    {
        ShowOwnHero();
        return Wait.Until(() => IsReady);
    }

    // Who has no hero doesn't wait for one.
    bool IsReady => hero.currentId == 0 || IsLoaded();

    // All of it together with its hero.
    IEnumerator Begin()
    {
        var group = Object.Get<Group>();
        if (!IsReady)
        {
            group.Alpha = 0;
            yield return Wait.Until(() => IsReady);
        }
        group.Alpha = 1;
        // It comes to rest, so that the screen can.
        rays.Rotation = 0;
        rays.TweenRotation(RaysTurn, TurnSeconds, Ease.CubicOut);
        title.Scale = new(1.7f);
        title.TweenScale(1, TitleSeconds, Ease.CubicOut);
    }

    public void Show(long cardId, long jobRank)
    {
        if (cardId > 0) hero.ShowCharacter(cardId, jobRank);
    }

    public bool IsLoaded() => hero.CheckLoad();

    public bool IsPassing => Object.ActiveInTree;

    /// <summary>Before its time.</summary>
    public void End()
    {
        StopRoutine(nameof(Begin));
        Object.TweenAlpha(0, EndSeconds, then: () => Object.Active = false);
    }

    /// <summary>Before a screen over which it is to pass at once.</summary>
    public static IEnumerator Prepare(long cardId)
    {
        if (cardId > 0) yield return AssetBundleService.Instance.LoadAssetCoroutine<Texture>(ImageHelper.GetCharacterFullPath(cardId, 0, false));
    }

    /// <summary>Over a screen, which it leaves by itself.</summary>
    public void Pass(long cardId)
    {
        Object.Active = true;
        Show(cardId, 0);
        Run(BeginAndLeave(), nameof(Begin));
    }

    IEnumerator BeginAndLeave()
    {
        yield return Begin();
        Object.TweenAlpha(0, FadeSeconds, delay: PassingSeconds, then: () => Object.Active = false);
    }
}
