using System.Runtime.InteropServices;
using Desktop;
using Server;

namespace Tests;

/// <summary>
/// A player who taps whatever there is, sometimes twice, while answers get lost and the program ends in the middle.
/// Nothing of that may throw, end on an error, or leave the player where no tap leads on.
/// </summary>
sealed class Restless(Game game, int seed)
{
    const int Remembered = 25, Patience = 250, Choice = 3, Sizes = 50, Breaks = 50;

    static readonly Fault[] lost = [Fault.Cut, Fault.Dead, Fault.Damaged];

    readonly Random luck = new(seed);
    readonly Queue<string> taps = new();
    /// <summary>How often each button was tapped: what is new draws the eye.</summary>
    readonly Dictionary<string, int> known = [];

    /// <summary>Whether the player has something to do on that screen.</summary>
    public Predicate<string> Likes { get; init; } = _ => true;
    /// <summary>Goes there, at first and whenever the player has left.</summary>
    public Action<Random> Go { get; init; } = _ => { };
    /// <summary>Buttons that are tapped more often than others, since they lead on.</summary>
    public string[] Ways { get; init; } = [];
    /// <summary>One tap in so many comes with a lost answer, or after another start of the program.</summary>
    public int Losses { get; init; } = int.MaxValue;
    public int Starts { get; init; } = int.MaxValue;
    /// <summary>The same for a walk to somewhere else.</summary>
    public int Walks { get; init; } = int.MaxValue;

    public void Tap(int times)
    {
        string? thrown = null;
        void Hear(string message, string trace, LogKind kind) { if (kind == LogKind.Exception) thrown ??= $"{message}\n{trace}"; }
        var (here, tapsHere) = ("", 0);
        Log.Written += Hear;
        for (int tap = 0; tap < times; tap++)
        {
            if (luck.Next(Starts) == 0)
            {
                Note("another start");
                Log.Written -= Hear;
                game.StartAgain();
                Log.Written += Hear;
                game.Enter();
            }
            if (!IsLiked(game.Play.Screens.FirstOrDefault()) || luck.Next(Walks) == 0) Go(luck);
            if (luck.Next(Sizes) == 0) Resize();
            if (luck.Next(Breaks) == 0) Leave(TimeSpan.FromMinutes(Math.Pow(2, luck.Next(13))));
            if (luck.Next(Losses) == 0 && game.Server.Trouble.IsOver)
            {
                Note("a lost answer");
                game.Server.Trouble.Next("_c=", lost[luck.Next(lost.Length)], luck.Next(1, 3));
            }
            TapAny();
            // What was thrown may be why nothing comes to rest.
            try { game.Play.Rest(luck.Next(4) switch { 0 => 0.1, 1 => 4, _ => 0.8 }); }
            catch (InvalidOperationException error) { Fail(thrown ?? error.Message); }
            (here, tapsHere) = (game.Shown, here == game.Shown ? tapsHere + 1 : 0);
            if (thrown != null) Fail(thrown);
            if (game.Play.Top is ErrorPopupView) Fail(game.Text("textUI"));
            if (tapsHere > Patience) Fail("no way on");
            // Some menus lead there.
            if (game.Play.Screens.Any(view => view is TitleView)) game.Enter();
        }
        Log.Written -= Hear;
    }

    void Resize()
    {
        int width = luck.Next(640, 1500);
        Note($"{width} wide");
        game.Host.Resize(width, 576);
    }

    /// <summary>In another window, or the machine sleeps.</summary>
    void Leave(TimeSpan time)
    {
        Note($"{time} away");
        game.Host.World.Machine.TellFocus(false);
        game.Host.World.Step(time.TotalSeconds);
        game.Server.Clock.Advance(time);
        game.Host.World.Machine.TellFocus(true);
    }

    /// <summary>Whatever was tapped: who does from now on what the guide says, or else what leads on, gets there.</summary>
    public void Finish(Func<bool> isThere)
    {
        try { new Newcomer(game.Play).Play(isThere); }
        catch (InvalidOperationException error) { Fail(error.Message); }
    }

    public bool Fights => game.Play.Screens.Any(view => view is BattleView);

    /// <summary>Whatever was tapped, there is a way back there.</summary>
    public void GoBack(Func<ViewBase?, bool> isThere)
    {
        for (int screens = 0; !isThere(game.Play.Top); screens++)
        {
            Note($"back from {game.Shown}");
            // A story that asks something wants an answer first.
            if (game.Host.World.Find("selectionTrans")?.Children.FirstOrDefault(answer => !answer.IsTemplate) is { } answer) game.Host.Click(answer);
            // A battle comes to an end, which wants taps, too.
            if (game.Play.Top is BattleView) Finish(() => !Fights);
            else if (screens > 20 || !game.Leave(game.Shown)) Fail("no way back");
        }
    }

    void TapAny()
    {
        // Taps on what is covered are rare, but happen.
        bool isWild = luck.Next(20) == 0;
        var all = game.Host.World.FindAll<IPointerClick>().Select(taker => ((Component)taker).Object).Distinct()
            .Where(thing => game.IsOnScreen(thing) && (isWild || game.IsOnTop(thing))).ToArray();
        var ways = all.Where(thing => IsLiked(game.Play.Top) ? Ways.Contains(thing.Name) || Ways.Contains(thing.Parent?.Name) : thing.Name == "closeButton").ToArray();
        if (luck.Next(2) == 0 && ways.Length > 0) all = ways;
        // In a lesson little else does anything.
        var pointedAt = TutorialService.Instance is { already: true } ? game.Host.World.Find("areaImage") ?? game.Host.World.Find("zazuduObject") : null;
        if (luck.Next(25) == 0 && game.Host.World.FindAll<Header>().FirstOrDefault()?.Object.Find("closeButton") is { ActiveInTree: true } back) Click(back);
        else if (pointedAt != null && luck.Next(3) == 0) Click(pointedAt);
        else if (all.Length > 0 && luck.Next(10) > 0) Click(luck.GetItems(all, Choice).MinBy(TimesKnown)!);
        else if (luck.Next(2) == 0) game.Host.Click(Anywhere);
        else
        {
            Note("a pull");
            game.Host.Drag(all.Length > 0 ? all[luck.Next(all.Length)].StageRect.Center : Anywhere, Anywhere);
        }
    }

    Vector2 Anywhere => new(luck.Next(-500, 500), luck.Next(-280, 280));
    static string Name(SceneObject thing) => $"{thing.Parent?.Name}/{thing.Name}";

    // However often, a way out stays one.
    int TimesKnown(SceneObject thing) => thing.Name == "closeButton" ? 1 : known.GetValueOrDefault(Name(thing));

    void Click(SceneObject thing)
    {
        Note($"{game.Shown}.{Name(thing)}");
        CollectionsMarshal.GetValueRefOrAddDefault(known, Name(thing), out _)++;
        for (int i = luck.Next(6) == 0 ? 2 : 1; i > 0; i--) game.Host.Click(thing);
    }

    bool IsLiked(ViewBase? view) => view != null && Likes(view.GetType().Name);

    void Note(string what)
    {
        taps.Enqueue(what);
        if (taps.Count > Remembered) taps.Dequeue();
    }

    void Fail(string why)
    {
        var picture = Path.Combine(Path.GetTempPath(), $"tarnesk-player-{seed}.png");
        game.Host.SavePicture(picture);
        Assert.Fail($"player {seed} on {string.Join(" > ", game.Play.Screens.Select(view => view.GetType().Name))}, see {picture}: {why}\nafter {string.Join(" > ", taps)}");
    }
}
