namespace Tarnesk;

/// <summary>The main hero at full length, who blinks and answers a tap with a little jump. Event shops use it for their keeper.</summary>
public class HomeChara : Component
{
    const long NeverBlinks = 10134001;
    const float TickSeconds = 0.03f;

    /// <summary>The size in each tick after a tap.</summary>
    static readonly float[] Bounce = [0.98f, 0.98f, 1, 1.02f, 1.02f, 1, 1];

    /// <summary>The faces of a blink and the ticks in which they show, by eye type: slow, twice in a row, twice with a pause.</summary>
    static readonly (int Tick, FacePattern Face)[][] Blinks =
    [
        [(3, FacePattern.Half), (6, FacePattern.Close), (15, FacePattern.Half), (18, FacePattern.Normal)],
        [
            (2, FacePattern.Half), (4, FacePattern.Close), (6, FacePattern.Half), (8, FacePattern.Normal),
            (10, FacePattern.Half), (12, FacePattern.Close), (14, FacePattern.Half), (16, FacePattern.Normal),
        ],
        [
            (2, FacePattern.Half), (4, FacePattern.Close), (6, FacePattern.Half), (8, FacePattern.Normal),
            (17, FacePattern.Half), (19, FacePattern.Close), (21, FacePattern.Half), (23, FacePattern.Normal),
        ],
    ];

    [Scene] Button charaButton;
    [Scene] UICharacterUp uiCharacter;
    [Scene] SceneObject? heartGroup;
    [Scene] float animationWaitTime = 2.2f;

    (int Tick, FacePattern Face)[] blink;
    int blinkTick, blinkStep, bounceTick = Bounce.Length;
    float timerCount;
    long jobRank;
    bool isNormalFace, isLoveAnimation;

    /// <summary>At every tap.</summary>
    public event Action onClickEvent;

    /// <summary>0 until there is a hero.</summary>
    public long CardId { get; set; }

    /// <summary>Whether nobody has to be waited for.</summary>
    public bool IsReady => CardId == 0 || uiCharacter.CheckLoad();

    protected override void Created()
    {
        heartGroup?.Active = false;
        charaButton.Clicked += () =>
        {
            if (bounceTick == Bounce.Length) bounceTick = 0;
            onClickEvent?.Invoke();
        };
    }

    /// <summary>Shows another hero. The one who is there stays as they are.</summary>
    public void Setup(long cardId, long jobRank, long rarity, int colorType, bool isEffect, bool isSad)
    {
        if (cardId == CardId) return;
        (CardId, this.jobRank, isNormalFace) = (cardId, jobRank, !isSad);
        uiCharacter.SetIsEffect(isEffect);
        uiCharacter.ShowCharacter(cardId, jobRank, isSad ? FacePattern.Sorrow : FacePattern.Normal);
        if (rarity is >= 3 and <= 5) uiCharacter.PlayEffect(rarity == 5 ? "rare" : "normal"); else uiCharacter.StopEffect();
    }

    /// <summary>Between the normal face and another one.</summary>
    public void SetFace(FacePattern pattern)
    {
        bool isNormal = pattern == FacePattern.Normal;
        if (isLoveAnimation || isNormal == isNormalFace) return;
        isNormalFace = isNormal;
        uiCharacter.ShowCharacter(CardId, jobRank, pattern);
    }

    public void StartBlink(int eyeBlinkType)
    {
        if (!isNormalFace || isLoveAnimation || blink != null || CardId == NeverBlinks) return;
        (blink, blinkTick, blinkStep) = (Blinks[eyeBlinkType], 0, 0);
    }

    /// <summary>The hero is glad of the attention. The glad face stays until the next blink.</summary>
    public void StartLoveAnimation()
    {
        if (heartGroup != null && !isLoveAnimation) Run(PlayLoveAnimation());
    }

    protected override void Frame()
    {
        if (CardId == 0 || (timerCount += World.Current.Clock.Delta) <= TickSeconds) return;
        timerCount %= TickSeconds;
        if (bounceTick < Bounce.Length) uiCharacter.Object.Scale = new(Bounce[bounceTick++]);
        if (blink == null || ++blinkTick < blink[blinkStep].Tick) return;
        uiCharacter.ChangePattern(blink[blinkStep].Face);
        if (++blinkStep == blink.Length) blink = null;
    }

    IEnumerator PlayLoveAnimation()
    {
        (isNormalFace, isLoveAnimation, blink) = (true, true, null);
        uiCharacter.ChangePattern(FacePattern.Joy);
        heartGroup.Active = true;
        foreach (var player in heartGroup.GetAllBelow<MoviePlayer>()) player.Root.GotoAndPlay(1);
        yield return Wait.Seconds(animationWaitTime);
        heartGroup.Active = isLoveAnimation = false;
    }
}
