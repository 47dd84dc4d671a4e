namespace Tarnesk;

// The second of two quick taps must not answer a question that the first one has only just opened.
public partial class ViewService
{
    // Nobody has read it sooner.
    internal const double DeafSeconds = 0.3;

    // Its first picture may take long to draw; what was tapped meanwhile comes with the next frame.
    static IEnumerator Listen(ViewParam param)
    {
        yield return null;
        param.hearsFrom = World.Current.Clock.RealTime + DeafSeconds;
    }

    bool IsNew(SceneObject thing) => thing.GetAbove<LateListener>() is { IsDeaf: true } || thing.GetAbove<ViewBase>() is { } view && open.Find(param => param.view == view) is { } param && World.Current.Clock.RealTime < param.hearsFrom;
}

/// <summary>For what comes up within a screen where the player may be tapping: it is deaf at first, as a new screen is.</summary>
public class LateListener : Component
{
    double hearsFrom;

    public bool IsDeaf => World.Current.Clock.RealTime < hearsFrom;

    protected override void Shown() => hearsFrom = World.Current.Clock.RealTime + ViewService.DeafSeconds;
}
