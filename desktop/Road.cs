using System.Diagnostics;
using Tarnesk;

namespace Desktop;

/// <summary>Plays from the start of the program to the home screen in a real window, and tells how long each step takes, and how much memory the program and its helper held at most.</summary>
static class Road
{
    public static int Walk()
    {
        using var process = Process.GetCurrentProcess();
        var last = process.StartTime;
        long most = 0, together = 0;
        void Tell(string step)
        {
            Console.WriteLine($"{step,-24}{(DateTime.Now - last).TotalSeconds,6:0.00} s{most >> 20,6} MB, with the helper {together >> 20} MB");
            (last, most, together) = (DateTime.Now, 0, 0);
        }

        var world = new World();
        using var window = new WindowHost(world, "Tarnesk");
        Tell("window");
        using var session = new Session(world, new() { DataFolder = FreshFolder.Make(), MakeAhead = true });
        session.Begin();
        var player = new WindowPlayer(window, () => (most, together) = (Math.Max(most, Environment.WorkingSet), Math.Max(together, Environment.WorkingSet + Artist.Helper.Memory)));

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
        foreach (var screen in new[] { "AllUnitView", "QuestView", "FacilityView", "ShopView", "HomeView" })
        {
            ViewService.Instance.ChangeView(screen);
            player.Until(() => player.Shown == screen && player.IsIdle, screen);
            for (int i = 0; i < 60; i++) player.Step();
        }
        Tell("a look around");
        return 0;
    }

    sealed class WindowPlayer(WindowHost window, Action look) : Walker
    {
        const int LookEvery = 10;

        int frame;

        public override World World => window.World;
        public override void Step()
        {
            window.Step();
            if (++frame % LookEvery == 0) look();
        }
    }
}
