namespace Tarnesk;

// The second of two quick taps must not answer a question that the first one has only just opened.
public partial class ViewService
{
    // Nobody has read it sooner.
    const double DeafSeconds = 0.3;

    // Its first picture may take long to draw; what was tapped meanwhile comes with the next frame.
    static IEnumerator Listen(ViewParam param)
    {
        yield return null;
        param.hearsFrom = World.Current.Clock.RealTime + DeafSeconds;
    }

    bool IsNew(SceneObject thing) => thing.GetAbove<ViewBase>() is { } view && open.Find(param => param.view == view) is { } param && World.Current.Clock.RealTime < param.hearsFrom;
}
