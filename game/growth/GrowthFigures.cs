using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The hero as in battle. Two stand where one stood and step aside: as before, and as grown.</summary>
public class GrowthFigures : Component
{
    const float ArrowSeconds = 1;

    [Scene] GrowthFigure before, after;
    [Scene] SceneObject arrow;

    public IEnumerator Setup(Card before, Card after)
    {
        this.after.Object.Get<Group>().Alpha = 0;
        arrow.Active = false;
        yield return this.before.Setup(before);
        yield return this.after.Setup(after);
    }

    public GrowthFigure Before => before;
    public GrowthFigure After => after;

    public void StepAside(float seconds)
    {
        after.Object.Get<Group>().Alpha = 1;
        before.StepAside(seconds);
        after.StepAside(seconds);
        Object.After(ArrowSeconds, () => arrow.Active = true);
    }
}

public class GrowthFigure : Component
{
    const float JobSeconds = 0.17f, Below = 400;

    [Scene] UVAnimationTester figure;
    [Scene] SceneObject jobFrame;
    [Scene] JobIconManager jobIcon;
    [Scene] Text jobNameText;
    [Scene] float aside;

    public IEnumerator Setup(Card card)
    {
        jobIcon.Setup(card);
        jobNameText.Value = GrowthFlow.JobName(card);
        jobFrame.Get<Group>().Alpha = 0;
        return figure.PlayWait(card, 1, "idle");
    }

    /// <summary>From below.</summary>
    public void Rise(float seconds)
    {
        var place = Object.Position;
        Object.Position = place with { Y = place.Y - Below };
        Object.TweenY(place.Y, seconds, Ease.CubicOut);
    }

    /// <summary>Only as a shape, from black to white.</summary>
    public void ShowShape(float white) => Light(0, white);

    /// <summary>Out of the white shape comes the hero.</summary>
    public void Clear(float seconds, float delay = 0) => Object.TweenNumber(0, 1, seconds, part => Light(part, 1 - part), delay: delay);

    void Light(float own, float added)
    {
        figure.SetAnimatorsTint(new(own, own, own));
        // Weapons lie beside the figure.
        foreach (var part in Object.GetAllBelow<UVAnimatorBase>()) (part.Material ??= new()).Added = new(added, added, added, 0);
    }

    public void StepAside(float seconds)
    {
        Object.TweenX(aside, seconds, Ease.CubicOut);
        jobFrame.TweenAlpha(1, JobSeconds, delay: seconds);
    }
}
