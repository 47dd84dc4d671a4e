namespace Tarnesk;

/// <summary>
/// Lets something fit the window, now and whenever the player changes its shape. A screen is 1024 units wide, the window may show more.
/// <code>WindowSize.On(Object, window => picture.Size = window);</code>
/// </summary>
public class WindowSize : Component
{
    Action<Vector2> fit;
    Vector2 fitted;

    public static void On(SceneObject thing, Action<Vector2> fit)
    {
        var follower = thing.Get<WindowSize>() ?? thing.Add<WindowSize>();
        follower.fit += fit;
        follower.fitted = World.Current.Screen;
        fit(follower.fitted);
    }

    protected override void Frame()
    {
        if (fitted == World.Current.Screen) return;
        fitted = World.Current.Screen;
        fit?.Invoke(fitted);
    }
}
