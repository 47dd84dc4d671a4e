namespace Tarnesk;

// The second of two quick taps must not answer a question that the first one has only just opened, nor reach what lies below one that it has closed.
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

    // As far as a hand moves between the two.
    const float Reach = 8;

    (Vector2 Place, double HeardFrom) uncovered;

    void Uncover() => uncovered = (World.Current.Pointer.Position, World.Current.Clock.RealTime + DeafSeconds);

    bool IsNew(SceneObject thing)
    {
        if (thing.GetAbove<LateListener>() is { IsDeaf: true }) return true;
        if (thing.GetAbove<ViewBase>() is not { } view) return false;
        double now = World.Current.Clock.RealTime;
        if (now < uncovered.HeardFrom && Vector2.Distance(World.Current.Pointer.Position, uncovered.Place) < Reach) return true;
        return open.Find(param => param.view == view) is { } param && now < param.hearsFrom;
    }
}

/// <summary>For what comes up within a screen where the player may be tapping: it is deaf at first, as a new screen is.</summary>
public class LateListener : Component
{
    double hearsFrom;

    public bool IsDeaf => World.Current.Clock.RealTime < hearsFrom;

    protected override void Shown() => hearsFrom = World.Current.Clock.RealTime + ViewService.DeafSeconds;
}
