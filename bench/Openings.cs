using Desktop;
using Tarnesk;

namespace Bench;

/// <summary>The longest frame of a change of screen, when it is opened for the first time and when it is opened again: none over 50 ms. Measured is how long the game's own thread works, since other programs run on the machine, too.</summary>
static class Openings
{
    static readonly string[] Screens = ["AllUnitView", "AllUnitInfoView", "SynthesisView", "FormationView", "FacilityView", "SmithyView", "StrategyView", "InventoryView", "MailBox2View", "ShopView", "MissionView",
        "CardCollectionView", "GardenView", "BattleTowerView", "BannerListPopUp", "QuestView", "GachaView", "WorshipView", "Event17063001MainPageView", "Event17071301MainPageView", "Event17113001MainPageView"];

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        using (var game = new QuickStart(new() { DataFolder = folder }, 1280))
        {
            game.World.IsWatched = true;
            game.Enter();
            foreach (var time in new[] { "first", "second" })
            {
                var frames = Screens.Select(screen => (Screen: screen, Longest: Open(game, screen))).OrderBy(one => one.Longest).ToList();
                Console.WriteLine($"the {time} opening of {frames.Count} screens: longest frame {frames[frames.Count / 2].Longest:0} ms in the middle, "
                    + string.Join(", ", frames.TakeLast(5).Reverse().Select(one => $"{one.Longest:0} {one.Screen}")));
            }
        }
        Directory.Delete(folder, recursive: true);
    }

    static double Open(QuickStart game, string screen)
    {
        game.CloseOthers();
        game.Rest(0.5);
        game.Host.Draw();
        var context = Samples.ContextOf(screen, game);
        double longest = 0;
        int rest = 20;
        if (Samples.IsPopup(screen)) ViewService.Instance.AddModalView(screen, context); else ViewService.Instance.ChangeView(screen, context);
        game.Until(() =>
        {
            double start = Measure.Worked();
            game.Host.Step();
            game.Host.Draw();
            longest = Math.Max(longest, Measure.Worked() - start);
            return game.Screens.Any(view => view.GetType().Name == screen) && game.IsIdle && --rest < 0;
        }, screen);
        return longest;
    }
}
