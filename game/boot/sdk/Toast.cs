namespace Tarnesk.Sdk;

/// <summary>A few words of the device itself. It needs nothing that has to be loaded.</summary>
public class Toast : Component
{
    const float ShownSeconds = 2.5f, FadeSeconds = 0.3f;

    static SceneObject latest;

    [Scene] Text message;

    public static void Show(string text)
    {
        if (latest.Exists()) latest.Destroy();
        latest = ViewService.Library.Build(nameof(Toast));
        latest.Get<Toast>().message.Value = text;
        latest.MoveTo(null);
    }

    protected override void Started() => Run(Pass());

    IEnumerator Pass()
    {
        Object.TweenAlpha(1, FadeSeconds);
        yield return Wait.Seconds(ShownSeconds);
        Object.TweenAlpha(0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        Object.Destroy();
    }
}
