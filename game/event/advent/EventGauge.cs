namespace Tarnesk;

/// <summary>
/// Lamps in a row, one for each battle that has been won: <c>gauge.Show(3)</c>. The scene says how many there are, and whether somebody walks along them:
/// <c>.gauge max=8 walks</c>
/// </summary>
public class EventGauge : Component
{
    public const int Full = int.MaxValue;

    [Scene] int max = 5;
    [Scene] bool walks;
    [Scene] EventLamp lampTemplate;

    public int Max => max;

    public void Show(int lit) => Rows.Fill(Object, lampTemplate, Enumerable.Range(1, max), (lamp, place) => lamp.Show(place <= lit, walks && place == Math.Clamp(lit, 1, max)));
}

public class EventLamp : Component
{
    [Scene] SceneObject light, walker;

    public void Show(bool isLit, bool isHere) => (light.Active, walker.Active) = (isLit, isHere);
}
