using System.Diagnostics;
using Server;
using Tarnesk;

namespace Desktop;

/// <summary>
/// Plays from the start of the program to the home screen in a real window. It tells how long each step takes, the processor time that the program and its
/// helper need for it, and how much memory they hold at most.
/// </summary>
sealed class Road : Walker
{
    const int LookEvery = 10;

    readonly WindowHost window;
    DateTime last;
    TimeSpan worked, helped;
    long most, together;
    int frame;

    Road()
    {
        using (var process = Process.GetCurrentProcess()) last = process.StartTime;
        window = new(new(), "Tarnesk");
    }

    public override Stage.World World => window.World;

    public override void Step()
    {
        window.Step();
        if (++frame % LookEvery != 0) return;
        long mine = Environment.WorkingSet;
        (most, together) = (Math.Max(most, mine), Math.Max(together, mine + Artist.Helper.Cost.Memory));
    }

    void Tell(string step)
    {
        var (now, work, help) = (DateTime.Now, Environment.CpuUsage.TotalTime, Artist.Helper.Cost.Work);
        Console.WriteLine($"{step,-24}{(now - last).TotalSeconds,6:0.00} s, of the processor {(work - worked).TotalSeconds,5:0.0} s and {(help - helped).TotalSeconds,5:0.0} s; {most >> 20,4} MB, with the helper {together >> 20,4} MB");
        (last, worked, helped, most, together) = (now, work, help, 0, 0);
    }

    public static int Walk(bool isNew)
    {
        var road = new Road();
        using var window = road.window;
        road.Tell("window");
        using var session = new Session(road.World, new() { DataFolder = FreshFolder.Make(), MakeAhead = true, NewPlayer = isNew, Greets = isNew ? Greetings.Posters | Greetings.Gifts : default });
        session.Begin();
        road.Until(() => road.Top is TitleView, "the title");
        road.Tell("title");
        if (isNew) road.Learn(); else road.Enter();
        return 0;
    }

    // As fast as somebody can who taps whatever leads on.
    void Learn()
    {
        string before = Shown;
        new Newcomer(this).Play(() =>
        {
            if (Shown == "" || Shown == before) return false;
            Tell(before);
            before = Shown;
            return Shown == "HomeView";
        });
    }

    void Enter()
    {
        Until(() => World.Find("startButton")?.Get<Button>() is { Usable: true } && IsIdle, "the start button");
        Tell("start button");
        Tap("startButton");
        Until(() => Top is AgreementView, "the terms");
        Tap("_confirmBt");
        Tell("terms");
        Until(() => Top is LoadingView, "the loading screen");
        Tell("login");
        Tap("coverButton");
        Tell("loading");
        Until(() => Shown == "HomeView" && IsIdle, "the home screen");
        Tell("home screen");
        foreach (var screen in new[] { "AllUnitView", "QuestView", "FacilityView", "ShopView", "HomeView" })
        {
            ViewService.Instance.ChangeView(screen);
            Until(() => Shown == screen && IsIdle, screen);
            for (int i = 0; i < 60; i++) Step();
        }
        Tell("a look around");
    }
}
