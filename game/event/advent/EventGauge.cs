using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// Lamps in a row, one for each battle that has been won: <c>gauge.Show(3)</c>. Somebody may walk along them: <c>gauge.Show(3, hero)</c>.
/// The scene says how many there are: <c>.gauge max=8</c>
/// </summary>
public class EventGauge : Component
{
    public const int Full = int.MaxValue;

    [Scene] int max = 5;
    [Scene] EventLamp lampTemplate;

    public int Max => max;

    public void Show(int lit, Card? walker = null) =>
        Rows.Fill(Object, lampTemplate, Enumerable.Range(1, max), (lamp, place) => lamp.Show(place <= lit, place == Math.Clamp(lit, 1, max) ? walker : null));
}

public class EventLamp : Component
{
    [Scene] SceneObject light;
    [Scene] UVAnimationTester walker;

    public void Show(bool isLit, Card here)
    {
        light.Active = isLit;
        walker.Object.Active = here != null;
        if (here != null) walker.Play(here, 1);
    }
}
