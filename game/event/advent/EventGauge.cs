namespace Tarnesk;

/// <summary>Lamps in a row, one for each battle that has been won: <c>gauge.Show(3)</c>. The scene says how many there are: <c>.gauge max=8</c></summary>
public class EventGauge : Component
{
    public const int Full = int.MaxValue;

    [Scene] int max = 5;
    [Scene] EventLamp lampTemplate;

    public void Show(int lit) => Rows.Fill(Object, lampTemplate, Enumerable.Range(0, max), (lamp, index) => lamp.Light.Active = index < lit);
}

public class EventLamp : Component
{
    [Scene] SceneObject light;

    public SceneObject Light => light;
}
