namespace Tarnesk;

/// <summary>Tells quick strokes of the finger or the mouse.</summary>
public class FlickHandler : Component, IDragBegin, IDrag, IDragEnd
{
    public delegate void OnFlickDelegate(Param param);

    /// <summary>The angle is in degrees: 0 to the right, 90 up, down to -180.</summary>
    public record Param(float distance, float time, float angle, SceneObject flickObj);

    [Scene] public float distance = 50, time = 0.5f;

    OnFlickDelegate m_onFlick;
    float m_startTime;

    public void SetLister(OnFlickDelegate listener) => m_onFlick = listener ?? m_onFlick;
    public void CleanLister() => m_onFlick = null;

    public void DragBegin(PointerEvent e) => m_startTime = World.Current.Clock.Time;
    public void Drag(PointerEvent e) { }

    public void DragEnd(PointerEvent e)
    {
        var way = e.Position - e.Pressed;
        float passed = World.Current.Clock.Time - m_startTime;
        if (way.Length() < distance || passed > time) return;
        m_onFlick?.Invoke(new(way.Length(), passed, MathF.Atan2(way.Y, way.X) * 180 / MathF.PI, Object));
    }

    // Whether the flick goes that way, give or take an angle.
    public static bool isLeft(Param param, float angle) => angle >= 180 - Math.Abs(param.angle);
    public static bool isRight(Param param, float angle) => angle >= Math.Abs(param.angle);
    public static bool isUp(Param param, float angle) => angle >= Math.Abs(90 - param.angle);
    public static bool isDown(Param param, float angle) => angle >= Math.Abs(-90 - param.angle);
}
