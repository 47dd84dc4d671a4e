namespace Tarnesk;

/// <summary>Tells again and again, ever faster, that a widget is held down.</summary>
public class ObservableLongPointerDownTrigger : Component, IPointerDown, IPointerUp
{
    public const float LongPressSecond = 0.5f;
    const float frictionCoefficient = 0.8f, shortestInterval = 0.02f, ClickSeconds = 0.4f;

    [Scene] public float IntervalSecond { get; set; } = 0.2f;

    /// <summary>Whether it tells at once.</summary>
    [Scene] public bool FirstPress { get; set; } = true;
    [Scene] public bool RepeatPress { get; set; } = true;

    public event Action OnLongPointerDown;

    /// <summary>Whether the latest press was a long one. What follows its release is no tap.</summary>
    public bool WasHeld { get; private set; }

    public void PointerDown(PointerEvent e)
    {
        WasHeld = false;
        Run(Hold(), nameof(Hold));
    }

    public void PointerUp(PointerEvent e) => StopRoutine(nameof(Hold));

    IEnumerator Hold()
    {
        if (FirstPress) OnLongPointerDown?.Invoke();
        float interval = IntervalSecond;
        // A calm click is still one click.
        if (FirstPress) yield return Wait.RealSeconds(Math.Max(0, ClickSeconds - interval));
        do
        {
            yield return Wait.RealSeconds(Math.Max(shortestInterval, interval));
            WasHeld = true;
            OnLongPointerDown?.Invoke();
            interval *= frictionCoefficient;
        }
        while (RepeatPress);
    }
}

public static class LongPress
{
    /// <summary>Once, after half a second: <c>LongPress.On(icon, ShowDetails)</c>.</summary>
    public static ObservableLongPointerDownTrigger On(SceneObject thing, Action then) => Add(thing, then, ObservableLongPointerDownTrigger.LongPressSecond, repeats: false);

    /// <summary>At once, and then ever faster while it is held: <c>LongPress.Repeat(plusButton, AddOne)</c>.</summary>
    public static void Repeat(SceneObject thing, Action then) => Add(thing, then, 0.2f, repeats: true);

    static ObservableLongPointerDownTrigger Add(SceneObject thing, Action then, float interval, bool repeats)
    {
        var trigger = thing.Get<ObservableLongPointerDownTrigger>() ?? thing.Add<ObservableLongPointerDownTrigger>();
        (trigger.IntervalSecond, trigger.FirstPress, trigger.RepeatPress) = (interval, repeats, repeats);
        trigger.OnLongPointerDown += then;
        return trigger;
    }
}

/// <summary>Hands on all that the pointer does to an object: <c>EventTriggerListener.Get(thing).onClick = Choose</c>.</summary>
public class EventTriggerListener : Component, IPointerClick, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    public delegate void VoidDelegate(SceneObject thing);

    public VoidDelegate onClick { get; set; }
    public VoidDelegate onDown { get; set; }
    public VoidDelegate onUp { get; set; }
    public VoidDelegate onEnter { get; set; }
    public VoidDelegate onExit { get; set; }
    /// <summary>After half a second; then the release is no click.</summary>
    public VoidDelegate onLongPress { get; set; }

    bool longPressTriggerd;

    public static EventTriggerListener Get(SceneObject thing) => thing.Get<EventTriggerListener>() ?? thing.Add<EventTriggerListener>();

    public void PointerEnter(PointerEvent e) => onEnter?.Invoke(Object);
    public void PointerExit(PointerEvent e) => onExit?.Invoke(Object);

    public void PointerDown(PointerEvent e)
    {
        longPressTriggerd = false;
        onDown?.Invoke(Object);
        if (onLongPress != null) Run(Hold(), nameof(Hold));
    }

    public void PointerUp(PointerEvent e)
    {
        onUp?.Invoke(Object);
        StopRoutine(nameof(Hold));
    }

    public void PointerClick(PointerEvent e)
    {
        if (!longPressTriggerd) onClick?.Invoke(Object);
    }

    IEnumerator Hold()
    {
        yield return Wait.Seconds(ObservableLongPointerDownTrigger.LongPressSecond);
        longPressTriggerd = true;
        onLongPress?.Invoke(Object);
    }
}
