namespace Tarnesk;

/// <summary>Sparks wherever the player taps, and the news of every tap.</summary>
public class TapEffectService : SingletonComponent<TapEffectService>
{
    public delegate void OnTapDelegate();

    const float Seconds = 0.6f;

    readonly List<OnTapDelegate> delegates = [];

    [Scene] public bool IsEnable { get; set; } = true;

    public void SetListener(OnTapDelegate listener)
    {
        if (listener != null && !delegates.Contains(listener)) delegates.Add(listener);
    }

    public void RemoveListener(OnTapDelegate listener) => delegates.Remove(listener);
    public void RemoveAllListener() => delegates.Clear();

    /// <summary>Before a picture is taken.</summary>
    public void PutOut()
    {
        foreach (var spark in Object.Children.ToArray()) spark.Active = false;
    }

    protected override void Frame()
    {
        // While the game starts there are no sparks yet.
        if (!IsEnable || !World.Current.Pointer.WentUp || !ViewService.Library.Has(nameof(TapParticle))) return;
        var effect = ViewService.Library.Build(nameof(TapParticle));
        effect.MoveTo(Object);
        effect.WorldPosition = World.Current.Pointer.Position;
        effect.After(Seconds, effect.Destroy);
        foreach (var listener in delegates.ToArray()) listener();
    }
}

/// <summary>What is seen of a tap.</summary>
public class TapParticle : Component
{
    const float Seconds = 0.5f;

    [Scene] Image ring;

    protected override void Started()
    {
        ring.Object.Scale = new(0.3f);
        ring.Object.TweenScale(1.2f, Seconds, Ease.CubicOut);
        ring.Object.TweenAlpha(0, Seconds);
    }
}
