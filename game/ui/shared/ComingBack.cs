namespace Tarnesk;

/// <summary>
/// Tells when the player comes back from another window, with the seconds he was away:
/// <code>ComingBack.On(Object, away => { if (away > 60) Run(FetchState()); });</code>
/// Count-downs follow by themselves. It stays silent while the object is hidden.
/// </summary>
public class ComingBack : Component
{
    Action<double> then;
    double? left;

    public static void On(SceneObject thing, Action<double> then) => (thing.Get<ComingBack>() ?? thing.Add<ComingBack>()).then += then;

    protected override void Created() => World.Current.Machine.FocusChanged += Follow;
    protected override void Destroyed() => World.Current.Machine.FocusChanged -= Follow;

    void Follow(bool hasFocus)
    {
        double now = World.Current.Clock.RealTime;
        if (!hasFocus) { left = now; return; }
        (double? since, left) = (left, null);
        if (since != null && IsShown) then?.Invoke(now - since.Value);
    }
}
