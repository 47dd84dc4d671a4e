namespace Tarnesk.Talk;

/// <summary>Makes something again and again, as long as it exists.</summary>
public class EffectProducer : Component
{
    public const string Name = "producer";

    public void Begin(float seconds, Action produce) => Run(Produce(seconds, produce));

    static IEnumerator Produce(float seconds, Action produce)
    {
        float due = seconds;
        while (true)
        {
            yield return null;
            for (due -= World.Current.Clock.Delta; due <= 0; due += seconds) produce();
        }
    }
}

public static class EffectPieces
{
    /// <summary>Lets a picture appear from nothing.</summary>
    public static Tween Appear(this SceneObject picture, float alpha, float seconds, Action? then = null)
    {
        var image = picture.Get<Image>();
        image.Color = image.Color with { A = 0 };
        return picture.TweenAlpha(alpha, seconds, then: then);
    }

    public static float Between(float from, float to) => from + (to - from) * Random.Shared.NextSingle();
}

/// <summary>A spark that flies up and away.</summary>
public class EffectSpark : Component
{
    const float Reach = 100, Flight = 200, FlightSeconds = 5, FadeSeconds = 2.5f;

    public void Initialize(float requiredSeconds)
    {
        Object.Position = new(EffectPieces.Between(-Reach, Reach), EffectPieces.Between(-Reach, Reach));
        Object.TweenX(Object.Position.X + Flight, FlightSeconds);
        Object.TweenY(Object.Position.Y + Flight, FlightSeconds);
        Object.Appear(1, requiredSeconds, () => Object.TweenAlpha(0, FadeSeconds, then: Object.Destroy));
    }
}

/// <summary>Of two flames one stands (type 1), the other flares up again and again.</summary>
public class EffectFire : Component
{
    const float StandingAlpha = 0.8f, WideScale = 2;

    public void Initialize(float requiredSeconds, int type)
    {
        (Object.Position, Object.Scale) = (default, Vector2.One);
        if (type == 1) Object.Appear(StandingAlpha, requiredSeconds); else Flare(Math.Max(requiredSeconds, 0.1f));
    }

    void Flare(float seconds)
    {
        Object.TweenNumber(1, WideScale, 2 * seconds, width => Object.Scale = new(width, 1), then: () => Flare(seconds));
        Object.Appear(1, seconds, () => Object.TweenAlpha(0, seconds));
    }
}

public class EffectRain : Component
{
    const float FallSeconds = 1, Beyond = 200;

    public void Initialize(float requiredSeconds)
    {
        var screen = World.Current.Screen;
        Object.Position = new(EffectPieces.Between(-screen.X / 2, screen.X / 2), screen.Y);
        Object.Appear(1, requiredSeconds);
        Object.TweenY(-screen.Y / 2 - Beyond, FallSeconds, then: Object.Destroy);
    }
}

/// <summary>Fog or smoke that crosses the picture.</summary>
public abstract class DriftingEffect : Component
{
    const float DriftSeconds = 15;

    public void Initialize(string pattern, float requiredSeconds)
    {
        var screen = World.Current.Screen;
        Object.Position = new(EffectPieces.Between(-screen.X, 0), EffectPieces.Between(-screen.Y / 2, screen.Y / 2));
        Object.Scale = new(EffectPieces.Between(0.8f, 1.5f), EffectPieces.Between(0.8f, 1.5f));
        Object.Appear(1, requiredSeconds);
        Object.TweenX(Object.Position.X + 2 * screen.X, DriftSeconds, then: Object.Destroy);
    }
}

public class EffectBlackFog : DriftingEffect;
public class EffectBlackSmoke : DriftingEffect;

/// <summary>Its children are the pictures of the splash, one after the other. A long one stays on its last.</summary>
public class EffectBloodSplash : Component
{
    const float PictureSeconds = 0.02f;
    const int LongestSplash = 20;

    public void Initialize(string pattern, float requiredSeconds) => Run(Play(requiredSeconds));

    IEnumerator Play(float requiredSeconds)
    {
        foreach (var child in Object.Children) child.Active = false;
        yield return Stage.Wait.Seconds(requiredSeconds);
        for (int pos = 0; pos < LongestSplash; pos++)
        {
            for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].Active = i == pos;
            if (pos >= Object.Children.Count) Object.Destroy();
            yield return Stage.Wait.Seconds(PictureSeconds);
        }
    }
}
