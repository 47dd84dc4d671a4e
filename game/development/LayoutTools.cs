namespace Tarnesk.Development;

/// <summary>Things to line up, to size and to listen to, on one screen.</summary>
public class LayoutTestView : DeveloperView
{
    public class Context : ViewContext;

    [Scene] Button homeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        homeButton.Clicked += () => ViewService.Instance.ChangeView(nameof(DebugMenuView));
        yield break;
    }
}

/// <summary>A grid of 80 lines each way, as large as the line that it copies is long.</summary>
public class GridShower : Component
{
    const int Lines = 40;

    [Scene] SceneObject prefab;
    [Scene] float size = 40;

    protected override void Started()
    {
        for (int i = -Lines; i < Lines; i++)
        {
            Add(i * size, 0, 0);
            Add(0, i * size, 90);
        }
    }

    void Add(float x, float y, float angle)
    {
        var line = prefab.Copy(Object);
        (line.AnchoredPosition, line.Rotation) = (new(x, y), angle);
    }
}

/// <summary>Nudges its object, by one of three steps.</summary>
public class Mover : Component
{
    static readonly float[] steps = [1, 3, 10];

    // Its name is known to scenes.
#pragma warning disable CS8981
    public enum direction { left, right, up, down }
#pragma warning restore CS8981

    [Scene] Button leftButton, rightButton, upButton, downButton;
    [Scene] DropDown moveScale;

    protected override void Started()
    {
        moveScale.Options = [.. steps.Select(step => $"{step}")];
        foreach (var (way, button) in new[] { leftButton, rightButton, upButton, downButton }.Index()) button.Clicked += () => MoveAction((direction)way);
    }

    public void MoveAction(direction dir) => Object.AnchoredPosition += steps[moveScale.Value] * dir switch
    {
        direction.left => new Vector2(-1, 0), direction.right => new(1, 0), direction.up => new(0, 1), _ => new(0, -1),
    };
}

/// <summary>Makes its target larger or smaller, from 0.3 to 3.</summary>
public class Scaler : Component
{
    const float Least = 0.3f, Most = 3, Step = 0.1f, ScrollStep = 0.02f;

    [Scene] SceneObject target;
    [Scene] Button minusButton, plusButton;

    protected override void Started()
    {
        minusButton.Clicked += () => Scale(-Step);
        plusButton.Clicked += () => Scale(Step);
    }

    public void ChangeScale(float scroll) => Scale(Math.Sign(scroll) * ScrollStep);

    void Scale(float by) => target.Scale = Vector2.Clamp(target.Scale + new Vector2(by), new(Least), new(Most));
}

/// <summary>Plays the sounds of buttons, each press the next one.</summary>
public class TestSounds : SingletonComponent<TestSounds>
{
    [Scene] string[] decides = [], cancels = [];

    int index;

    public void PlayNextDecideSound() => Play(GetNextDecideSound());
    public void PlayNextCancelSound() => Play(GetNextCancelSound());

    // Both lists are counted together.
    public string GetNextDecideSound() => Next(decides);
    public string GetNextCancelSound() => Next(cancels);

    string Next(string[] sounds)
    {
        if (++index >= sounds.Length) index = 0;
        return sounds.ElementAtOrDefault(index);
    }

    static void Play(string sound)
    {
        if (sound != null) SoundService.Instance.PlaySe(sound);
    }
}

public class TestSoundDecideButton : Component
{
    protected override void Started() => Object.Get<Button>().Clicked += () => { if (TestSounds.Valid) TestSounds.Instance.PlayNextDecideSound(); };
}

public class TestSoundCancelButton : Component
{
    protected override void Started() => Object.Get<Button>().Clicked += () => { if (TestSounds.Valid) TestSounds.Instance.PlayNextCancelSound(); };
}
