using Desktop;
using Server;

namespace Tests;

/// <summary>
/// A player who taps whatever there is, sometimes twice, while answers get lost and the program ends in the middle.
/// Nothing of that may throw, end on an error, or leave the player where no tap leads on.
/// </summary>
sealed class Restless(Game game, int seed)
{
    const int Remembered = 25, Patience = 250;

    static readonly Fault[] lost = [Fault.Cut, Fault.Dead, Fault.Damaged];

    readonly Random luck = new(seed);
    readonly Queue<string> taps = new();

    /// <summary>Whether the player has something to do on that screen.</summary>
    public Predicate<string> Likes { get; init; } = _ => true;
    /// <summary>Goes there, at first and whenever the player has left.</summary>
    public Action<Random> Go { get; init; } = _ => { };
    /// <summary>Buttons that are tapped more often than others, since they lead on.</summary>
    public string[] Ways { get; init; } = [];
    /// <summary>One tap in so many comes with a lost answer, or after another start of the program.</summary>
    public int Losses { get; init; } = int.MaxValue;
    public int Starts { get; init; } = int.MaxValue;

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
            LeaveTitle();
            if (!IsLiked(game.Play.Screens.FirstOrDefault())) Go(luck);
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
        }
        Log.Written -= Hear;
    }

    /// <summary>Whatever was tapped: who does from now on what the guide says, or else what leads on, gets there.</summary>
    public void Finish(Func<bool> isThere)
    {
        LeaveTitle();
        if (!TutorialService.Instance.already) game.Play.CloseOthers();
        try { new Newcomer(game.Play).Play(isThere); }
        catch (InvalidOperationException error) { Fail(error.Message); }
    }

    // Some menus lead there.
    void LeaveTitle()
    {
        if (game.Play.Screens.Any(view => view is TitleView)) game.Enter();
    }

    void TapAny()
    {
        var all = game.Host.World.FindAll<Button>()
            .Where(button => button.Object.ActiveInTree && IsOnScreen(button.Object.StageRect.Center) && (IsOnTop(button.Object) || luck.Next(20) == 0)).ToList();
        var ways = all.Where(button => IsLiked(game.Play.Top) ? Ways.Contains(button.Object.Name) : button.Object.Name == "closeButton").ToList();
        if (luck.Next(2) == 0 && ways.Count > 0) all = ways;
        // In a lesson little else does anything.
        var pointedAt = TutorialService.Instance is { already: true } ? game.Host.World.Find("areaImage") ?? game.Host.World.Find("zazuduObject") : null;
        if (luck.Next(25) == 0 && game.Host.World.FindAll<Header>().FirstOrDefault()?.Object.Find("closeButton") is { ActiveInTree: true } back) Click(back);
        else if (pointedAt != null && luck.Next(3) == 0) Click(pointedAt);
        else if (all.Count > 0 && luck.Next(10) > 0) Click(all[luck.Next(all.Count)].Object);
        else game.Host.Click(new Vector2(luck.Next(-500, 500), luck.Next(-280, 280)));
    }

    void Click(SceneObject thing)
    {
        Note($"{game.Shown}.{thing.Parent?.Name}/{thing.Name}");
        for (int i = luck.Next(6) == 0 ? 2 : 1; i > 0; i--) game.Host.Click(thing);
    }

    // Questions and web pages lie above all screens. Taps on what is covered are rare, but happen.
    bool IsOnTop(SceneObject thing)
    {
        var hit = HitTest.Find(game.Host.World, Vector2.Transform(thing.Rect.Center, thing.WorldMatrix));
        while (hit != null && hit != thing) hit = hit.Parent;
        return hit != null;
    }

    bool IsLiked(ViewBase? view) => view != null && Likes(view.GetType().Name);
    bool IsOnScreen(Vector2 place) => Vector2.Abs(place) is var away && game.Host.World.Screen / 2 is var edge && away.X < edge.X && away.Y < edge.Y;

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
