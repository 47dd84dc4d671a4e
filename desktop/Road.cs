using System.Diagnostics;
using Tarnesk;

namespace Desktop;

/// <summary>Plays from the start of the program to the home screen in a real window, and tells how long each step takes.</summary>
static class Road
{
    public static int Walk()
    {
        using var process = Process.GetCurrentProcess();
        var last = process.StartTime;
        void Tell(string step)
        {
            Console.WriteLine($"{step,-24}{(DateTime.Now - last).TotalSeconds,6:0.00} s");
            last = DateTime.Now;
        }

        var world = new World();
        using var window = new WindowHost(world, "Tarnesk");
        Tell("window");
        using var session = new Session(world, new() { DataFolder = FreshFolder.Make() });
        session.Begin();
        var player = new WindowPlayer(window);

        player.Until(() => player.Top is TitleView, "the title");
        Tell("title");
        player.Until(() => world.Find("startButton")?.Get<Button>() is { Usable: true } && player.IsIdle, "the start button");
        Tell("start button");
        player.Tap("startButton");
        player.Until(() => player.Top is AgreementView, "the terms");
        player.Tap("_confirmBt");
        Tell("terms");
        player.Until(() => player.Top is LoadingView, "the loading screen");
        Tell("login");
        player.Tap("coverButton");
        Tell("loading");
        player.Until(() => player.Shown == "HomeView" && player.IsIdle, "the home screen");
        Tell("home screen");
        return 0;
    }

    sealed class WindowPlayer(WindowHost window) : Walker
    {
        public override World World => window.World;
        public override void Step() => window.Step();
    }
}
