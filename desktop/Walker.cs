using System.Numerics;
using Tarnesk;

namespace Desktop;

/// <summary>Plays the game by the names of things, as a player would who always finds them. It works on any stage that can be moved on.</summary>
public abstract class Walker
{
    public abstract World World { get; }
    /// <summary>One frame.</summary>
    public abstract void Step();
    /// <summary>Why it makes no sense to wait any longer.</summary>
    protected virtual string? Trouble => null;
    /// <summary>An error screen has come that nobody wanted to see.</summary>
    protected virtual bool HasFailed => Top is ErrorPopupView;

    /// <summary>The screens on the stage, the lowest first.</summary>
    public IEnumerable<ViewBase> Screens => ViewService.Instance?.GetViews<ViewBase>() ?? [];
    public ViewBase? Top => Screens.LastOrDefault();

    /// <summary>The class of the topmost screen that the player sees: one that still loads doesn't count.</summary>
    public string Shown => Screens.LastOrDefault(view => !ViewService.Instance.IsLoading(view))?.GetType().Name ?? "";

    /// <summary>Nothing is under way that keeps the player waiting.</summary>
    public bool IsIdle => WebTransfer.Running == 0 && ModalService.Instance is not { IsWaiting: true };

    public void Until(Func<bool> condition, string what)
    {
        var patience = new Patience();
        for (; !condition(); Step())
        {
            if (WebTransfer.Running > 0) patience.Renew();
            if (Trouble != null) throw new InvalidOperationException(Trouble);
            if (HasFailed) throw new InvalidOperationException($"an error screen came in place of {what}: {World.Find("textUI")?.Get<Text>()?.Value}");
            if (World.Machine.IsQuitting) throw new InvalidOperationException($"the game has ended before {what}");
            if (patience.IsOver) throw new InvalidOperationException($"{what} does not come; shown: {string.Join(" > ", Screens.Select(view => view.GetType().Name))}");
        }
    }

    /// <summary>The first object of that name on the topmost screen, or else anywhere.</summary>
    public SceneObject? Find(string name) => Top?.Object.Branch().FirstOrDefault(thing => thing.Name == name) ?? World.Find(name);

    /// <summary>Taps an object as soon as a player could.</summary>
    public void Tap(string name)
    {
        SceneObject? thing = null;
        Until(() => IsIdle && (thing = Find(name)) != null && thing.Get<Selectable>() is not ({ Usable: false } or Button { TakesClicks: false })
            && !World.Pointer.IsIgnored(World, Middle(thing)), name);
        Click(thing!);
    }

    public void Click(SceneObject thing) => Click(Middle(thing));

    public void Click(Vector2 position)
    {
        while (World.Pointer.IsIgnored(World, position)) Step();
        World.Pointer.Press(position);
        Step();
        World.Pointer.Release(position);
        Step();
    }

    static Vector2 Middle(SceneObject thing) => Vector2.Transform(thing.Rect.Center, thing.WorldMatrix);
}
