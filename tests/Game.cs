using Desktop;
using Server;

namespace Tests;

/// <summary>
/// The whole game with a sample server of its own, played without a window: <c>game.Enter(); game.Open("MissionView"); game.Tap("closeButton");</c>
/// </summary>
sealed class Game : IDisposable
{
    readonly SessionOptions options;
    public string Folder { get; } = Directory.CreateTempSubdirectory("tarnesk-game").FullName;

    public Game(bool newPlayer = false, Greetings greets = Greetings.None)
    {
        options = new() { DataFolder = Folder, NewPlayer = newPlayer, Greets = greets, Clock = FirstDay.Clock() };
        Play = new(options);
    }

    /// <summary>Ends the program and starts it once more. The server's clock goes on.</summary>
    public void StartAgain()
    {
        var device = Host.World.Preferences;
        Play.Dispose();
        Play = new(options);
        Host.World.Preferences = device;
    }

    public QuickStart Play { get; private set; }
    public HeadlessHost Host => Play.Host;
    public SampleServer Server => Play.Server;

    /// <summary>The class of the topmost screen that the player sees.</summary>
    public string Shown => Play.Shown;

    /// <summary>Logs in and stands on the home screen.</summary>
    public void Enter() => Play.Enter();

    /// <summary>Opens a screen as the tools do, and waits until it rests.</summary>
    public void Open(string screen) => Play.Open(screen);

    /// <summary>Taps an object as soon as a player could, and lets happen what then happens.</summary>
    public void Tap(string name, double restSeconds = 0.5)
    {
        Play.Tap(name);
        Play.Rest(restSeconds);
    }

    /// <summary>The same in the topmost screen alone, for names that those below it use, too.</summary>
    public void TapOnTop(string name, double restSeconds = 0.5)
    {
        SceneObject? thing = null;
        Play.Until(() => Play.IsIdle && (thing = Play.Top?.Object.Find(name)) is { ActiveInTree: true } && thing.Get<Button>() is not { TakesClicks: false }, name);
        Host.Click(thing!);
        Play.Rest(restSeconds);
    }

    /// <summary>Taps the first shown component of a class that fits, in the middle of its button.</summary>
    public void TapAt<T>(Predicate<T> fits, double restSeconds = 0.5) where T : Component
    {
        T? found = null;
        Play.Until(() => Play.IsIdle && (found = Host.World.FindAll<T>().FirstOrDefault(thing => fits(thing))) != null, typeof(T).Name);
        Host.Click(found!.Object.GetBelow<Button>()?.Object ?? found.Object);
        Play.Rest(restSeconds);
    }

    /// <summary>Nobody can tap what waits beside the window.</summary>
    public bool IsOnScreen(SceneObject thing) =>
        thing.ActiveInTree && Vector2.Abs(thing.StageRect.Center) is var away && Host.World.Screen / 2 is var edge && away.X < edge.X && away.Y < edge.Y;

    /// <summary>Questions and web pages lie above all screens.</summary>
    public bool IsOnTop(SceneObject thing)
    {
        var hit = HitTest.Find(Host.World, Vector2.Transform(thing.Rect.Center, thing.WorldMatrix));
        while (hit != null && hit != thing) hit = hit.Parent;
        return hit != null;
    }

    /// <summary>As a player would who looks for the way out first, and then tries everything. Tells whether the screen has gone.</summary>
    public bool Leave(string screen)
    {
        string[] ways = ["close", "back", "cancel", "noButton", "stop", "home", "top", "ok", "confirm", "next"];
        bool IsGone() => Play.Screens.All(view => view.GetType().Name != screen);
        int Rank(Button button) => Array.FindIndex(ways, way => button.Object.Name.Contains(way, StringComparison.OrdinalIgnoreCase));
        for (int tries = 1; tries < 12; tries++)
        {
            // The first taps may only close what lies above: a question, and what comes of it. Then everything is tried, which may ask again.
            bool triesAll = tries % 4 == 0;
            foreach (var button in Host.World.FindAll<Button>().Where(button => (triesAll || Rank(button) >= 0) && button.Usable && IsOnScreen(button.Object)).OrderBy(Rank).ToList())
            {
                if (!button.Object.Exists() || !IsOnScreen(button.Object) || !IsOnTop(button.Object)) continue;
                Host.Click(button.Object);
                Play.Rest(0.2);
                if (IsGone()) return true;
            }
            // Some show first what they have to tell.
            Play.Rest(1);
            if (IsGone()) return true;
        }
        // Some end by themselves.
        for (int tenths = 0; tenths < 12 && !IsGone(); tenths++) Play.Rest(10);
        return IsGone();
    }

    public string Text(string name) => Play.Find(name)?.GetBelow<Text>()?.Value ?? throw new InvalidOperationException($"no text {name} on {Shown}");
    public void Until(Func<bool> condition, string what) => Play.Until(condition, what);

    public void Dispose()
    {
        Play.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
