namespace Tarnesk;

/// <summary>A passing picture over a story scene: rain, fire, smoke.</summary>
public class EffectBase : Component
{
    [Scene] Image image;

    /// <summary>What the effect does until it fades. It is brought to its end then.</summary>
    protected Tween startAnimation, moveAnimation, moveAnimation2;
    bool isEnding;

    public Image Image => image ??= Object.Get<Image>();
    public bool IsFinished { get; set; }

    public void Finish(string pattern, float requiredSeconds)
    {
        if (isEnding || Image == null) return;
        isEnding = true;
        Image.Object.TweenAlpha(0, requiredSeconds, then: () =>
        {
            foreach (var tween in new[] { startAnimation, moveAnimation, moveAnimation2 }) tween?.Finish();
            Image.Object.Destroy();
        });
    }
}

/// <summary>One drop of rain.</summary>
public class Rain : EffectBase
{
    const float FallSeconds = 1;

    public void Initialize(string pattern, float requiredSeconds)
    {
        PlayPatternWhileFading(requiredSeconds);
        moveAnimation = Image.Object.TweenY(-World.Size.Y / 2 - 200, FallSeconds, then: () => Finish("fade", 0));
    }

    public void PlayPatternWhileFading(float requiredSeconds)
    {
        Image.Object.Position = new((Random.Shared.NextSingle() - 0.5f) * World.Size.X, World.Size.Y);
        Image.Color = Image.Color with { A = 0 };
        startAnimation = Image.Object.TweenAlpha(1, requiredSeconds);
    }
}

/// <summary>Shows a window with a little jump.</summary>
public class ObjectScaleAnimation : Component
{
    [Scene] SceneObject? target;
    [Scene] float scaleValue = 0.1f, duration = 0.1f;
    [Scene] bool isScaleUp;

    float defaultScale;

    protected override void Created()
    {
        target ??= Object;
        defaultScale = target.Scale.X;
    }

    public void SetIsActive(bool isActive) => target.Active = isActive;

    public void StartWindow()
    {
        target.Active = true;
        target.TweenScale(1 + (isScaleUp ? -scaleValue : scaleValue) / 2, duration, Ease.ExponentialInOut,
            () => target.TweenScale(defaultScale, duration * 1.25f, Ease.ExponentialOut));
    }
}

/// <summary>Fades from one picture, text or group of things to the next, for ever.</summary>
public class SwitchableGraphicsAnimation : Component
{
    [Scene] SceneObject[]? graphics;
    [Scene] Image? image;
    [Scene] Sprite[]? sprites;
    [Scene] Text? text;
    [Scene] string[]? messages;
    [Scene] float duration = 0.5f, waitingTime = 3;

    public void Initialize()
    {
        if (image != null && sprites is { Length: > 0 }) Run(Cycle(image, sprites.Length, i => image.Sprite = sprites[i]));
        if (text != null && messages is { Length: > 0 }) Run(Cycle(text, messages.Length, i => text.Value = messages[i]));
        if (graphics is { Length: > 0 }) Run(CycleGraphics());
    }

    IEnumerator Cycle(Graphic graphic, int count, Action<int> show)
    {
        for (int i = 0; ; i = (i + 1) % count)
        {
            show(i);
            yield return Fade([graphic], 1);
            yield return Wait.Seconds(waitingTime);
            yield return Fade([graphic], 0);
        }
    }

    IEnumerator CycleGraphics()
    {
        for (int i = 0; ; i = (i + 1) % graphics.Length)
        {
            foreach (var thing in graphics) thing.Active = thing == graphics[i];
            var shown = graphics[i].GetAllBelow<Graphic>().ToArray();
            yield return Fade(shown, 1);
            yield return Wait.Seconds(waitingTime);
            yield return Fade(shown, 0);
        }
    }

    Wait Fade(Graphic[] all, float alpha)
    {
        foreach (var graphic in all) graphic.FadeTo(alpha, duration);
        return Wait.Seconds(duration);
    }
}
