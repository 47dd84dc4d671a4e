namespace Tarnesk;

/// <summary>
/// Lets the frame of a card glow, and words and pictures about it come and go. A hero whose bond is at work:
/// <c>frameEffect.Setup([new() { showEffectImageSprite = false, showLoveIcon = true }])</c>; <c>Reset</c> ends it.
/// </summary>
public class CardFrameEffect : Component
{
    public class FrameEffect
    {
        public string frameBaseText, frameValueText;
        public Color frameBaseColor, frameValueColor;
        public Sprite effectImageSprite;
        public bool showEffectImageSprite = true, showLoveIcon;
    }

    [Scene] Image frameBaseImage;
    [Scene] Image? effectImage, loveIcon;
    [Scene] Text? effectBase, effectValue;
    /// <summary>For an entry without a picture of its own.</summary>
    [Scene] Sprite? None;

    List<FrameEffect> frameEffects = [];
    int currentIndex;

    IEnumerable<SceneObject> Coming => new Graphic[] { effectValue, effectImage }.Where(graphic => graphic != null).Select(graphic => graphic.Object);

    public void Setup(List<FrameEffect> frameEffects)
    {
        if (frameEffects == null) return;
        (this.frameEffects, currentIndex) = (frameEffects, 0);
        SetEffect();
        Object.Active = true;
        Begin();
    }

    public void Reset()
    {
        frameEffects = [];
        Darken();
    }

    // Hiding it has ended its routines.
    protected override void Shown() => Begin();

    void Begin()
    {
        Darken();
        if (frameEffects.Count == 0 || !IsShown) return;
        Run(Glow(), nameof(Glow));
        if (frameEffects.Exists(effect => effect.frameValueText != null || effect.showEffectImageSprite)) Run(Cycle(), nameof(Cycle));
        if (loveIcon?.Object.Active == true) Run(Blink(), nameof(Blink));
    }

    void Darken()
    {
        StopRoutines();
        foreach (var thing in Coming.Append(frameBaseImage.Object)) thing.TweenAlpha(0, 0);
        loveIcon?.Object.TweenAlpha(0, 0);
    }

    void SetEffect()
    {
        if (currentIndex >= frameEffects.Count) return;
        var effect = frameEffects[currentIndex];
        Show(effectBase, effect.frameBaseText, effect.frameBaseColor);
        Show(effectValue, effect.frameValueText, effect.frameValueColor);
        effectImage?.Enabled = effect.showEffectImageSprite;
        effectImage?.Sprite = effect.effectImageSprite ?? None;
        loveIcon?.Object.Active = effect.showLoveIcon;
    }

    static void Show(Text label, string text, Color color)
    {
        label?.Object.Active = text != null;
        if (text != null && label != null) (label.Value, label.Color) = (text, color);
    }

    IEnumerator Glow()
    {
        while (true)
        {
            yield return Wait.Until(() => !Canvas.IsResting(Object));
            frameBaseImage.Object.TweenAlpha(1, 0.75f, Ease.SineInOut);
            yield return Wait.Seconds(0.75f);
            frameBaseImage.Object.TweenAlpha(0.25f, 0.55f, Ease.SineInOut);
            yield return Wait.Seconds(0.55f);
        }
    }

    IEnumerator Cycle()
    {
        while (frameEffects.Count > 0)
        {
            yield return Wait.Until(() => !Canvas.IsResting(Object));
            yield return Wait.Seconds(0.3f);
            foreach (var thing in Coming) thing.TweenAlpha(1, 0.2f, Ease.CubicInOut);
            yield return Wait.Seconds(1.2f);
            foreach (var thing in Coming) thing.TweenAlpha(0, 0.2f, Ease.CubicInOut);
            yield return Wait.Seconds(0.2f);
            currentIndex = (currentIndex + 1) % frameEffects.Count;
            SetEffect();
        }
    }

    IEnumerator Blink()
    {
        while (true)
        {
            yield return Wait.Until(() => !Canvas.IsResting(Object));
            loveIcon.Object.TweenAlpha(1, 0);
            yield return Wait.Seconds(2.2f);
            loveIcon.Object.TweenAlpha(0.25f, 0.2f, Ease.CubicInOut);
            yield return Wait.Seconds(0.2f);
            loveIcon.Object.TweenAlpha(1, 0.2f, Ease.CubicInOut);
            yield return Wait.Seconds(0.2f);
        }
    }
}

/// <summary>The rarest shine: a gleam runs over them when they come into view. Then they are still, so that a list can rest.</summary>
public class CardEffect : Component
{
    const int Rarest = 5;
    const float Delay = 0.3f, Seconds = 0.8f;

    [Scene] SceneObject image;
    [Scene] float reach;

    long shown;

    public void Setup(Models.Card card)
    {
        if (card?.cardSeqId == shown) return;
        shown = card?.cardSeqId ?? 0;
        Object.Active = false;
        Object.Active = card is { cardId: > 0 } && new CardHelper.CardIdInfo(card.cardId).Rarity - '0' >= Rarest;
    }

    protected override void Shown()
    {
        image.Active = true;
        image.Position = new(-reach, 0);
        image.TweenX(reach, Seconds, Ease.SineInOut, () => image.Active = false, Delay);
    }
}
