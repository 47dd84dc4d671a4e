using Desktop;
using Tarnesk;

namespace Bench;

/// <summary>What it costs to look at a screen for a second at 1280 × 720, in processor time. Where nothing moves nothing is drawn.</summary>
static class Still
{
    const int Seconds = 5, FramesASecond = 60;
    static readonly string[] Screens = ["HomeView", "FacilityView", "WorshipView", "AllUnitView", "AllUnitInfoView", "QuestView", "Talk3View", "FormationView", "SynthesisView", "ShopView", "GachaView", "InventoryView", "GardenView", "Event17063001MainPageView"], PopUps = ["MissionView", "MailBox2View"];

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        using (var game = new QuickStart(new() { DataFolder = folder }, 1280))
        {
            game.Enter();
            foreach (var screen in Screens.Concat(PopUps))
            {
                game.CloseOthers();
                if (screen != "HomeView") game.Open(screen);
                game.Rest(4);
                var (milliseconds, drawn) = Look(game);
                Console.WriteLine($"{screen}, looked at for a second: {milliseconds:0} ms of processor time, {drawn:0} pictures");
            }
        }
        Directory.Delete(folder, recursive: true);
    }

    static (double Milliseconds, double Drawn) Look(QuickStart game)
    {
        int drawn = 0;
        var before = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < Seconds * FramesASecond; i++)
            game.World.Step(1.0 / FramesASecond, () =>
            {
                if (!game.World.NeedsDrawing) return;
                game.Host.Draw();
                drawn++;
            });
        return ((Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Seconds, (double)drawn / Seconds);
    }
}
