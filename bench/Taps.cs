using System.Diagnostics;
using Desktop;
using Stage;
using Tarnesk;

namespace Bench;

/// <summary>From the tap to the next screen, as in a window: under 150 ms. Other programs run on the machine, too, so the best of several times counts.</summary>
static class Taps
{
    const double Pace = 2.5, Limit = 150;
    const int Times = 5;

    static readonly string[] Screens = ["AllUnitView", "QuestView", "WorshipView", "GachaView", "EventPointsView", "Event17063001MainPageView", "Event17071301MainPageView", "Event17113001MainPageView",
        "FormationView", "FacilityView", "SmithyView", "StrategyView", "ShopView", "MissionView", "GardenView", "AllUnitInfoView", "SynthesisView", "InventoryView", "MailBox2View", "HomeView"];

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        using (var game = new QuickStart(new() { DataFolder = folder }, 1280))
        {
            game.World.IsWatched = true;
            game.Enter();
            game.CloseOthers();
            foreach (var screen in Screens)
            {
                var times = Enumerable.Range(0, Times).Select(_ => Open(game, screen)).ToList();
                var best = times.MinBy(time => time.Passed);
                Console.WriteLine($"{(best.Passed > Limit ? "SLOW " : "")}{screen}: {best.Passed:0} ms in {best.Frames} frames, of which the game's thread worked {best.Worked:0}, the server was asked {best.Asked:0}, pictures were read {best.Read:0}; the first time {times[0].Passed:0}");
            }
        }
        Directory.Delete(folder, recursive: true);
    }

    static (double Passed, int Frames, double Worked, double Asked, double Read) Open(QuickStart game, string screen)
    {
        if (screen != "HomeView") game.CloseOthers();
        else { ViewService.Instance.ChangeView("ShopView"); game.Until(() => game.Shown == "ShopView", "ShopView"); }
        game.Rest(0.5);
        game.Host.Draw();
        var context = Samples.ContextOf(screen, game);
        var watch = Stopwatch.StartNew();
        double worked = Measure.Worked(), last = 0, drawn = 0, asked = 0, read = 0;
        int frames = 0;
        if (Samples.IsPopup(screen)) ViewService.Instance.AddModalView(screen, context); else ViewService.Instance.ChangeView(screen, context);
        while (game.Shown != screen || !game.IsIdle)
        {
            double rest = last + Pace - watch.Elapsed.TotalMilliseconds;
            if (rest > 0) Thread.Sleep(TimeSpan.FromMilliseconds(rest));
            double now = watch.Elapsed.TotalMilliseconds, passed = now - last;
            last = now;
            if (WebTransfer.Running > 0) asked += passed; else if (AssetBundle.Reading > 0) read += passed;
            game.World.Step(passed / 1000);
            frames++;
            if (now > drawn + 16) { game.Host.Draw(); drawn = now; }
        }
        game.Host.Draw();
        return (watch.Elapsed.TotalMilliseconds, frames, Measure.Worked() - worked, asked, read);
    }
}
