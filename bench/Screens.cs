using Desktop;
using Tarnesk;

namespace Bench;

/// <summary>
/// What changes of the screen cost once their bundles are there: under 150 ms, also with 1,000 heroes, 1,000 pieces of equipment and 500 letters.
/// After 200 of them the game needs no more memory than after 20.
/// </summary>
static class Screens
{
    const int Heroes = 1000, Pieces = 1000, Letters = 500, Changes = 200, Settled = 20;
    static readonly string[] Lists = ["AllUnitView", "AllUnitInfoView", "SynthesisView", "CardGiftSelectCardView", "CardSaleBulkView", "FormationView",
        "FacilityView", "SmithyView", "StrategyView", "SmithyDevisePopUp", "SmithyEngraveDevisePopUp", "FacilityAssignWindow", "FacilityOniwabanWindow",
        "AllUnitChangeView", "InventoryView", "MailBox2View", "ShopView", "MissionView", "CardCollectionView", "GardenView", "BattleTowerView", "BannerListPopUp"];

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        using (var game = new QuickStart(new() { DataFolder = folder }, 1280))
        {
            game.Enter();
            game.CloseOthers();
            foreach (var screen in Lists) Change(game, screen);
            foreach (var screen in Lists) Report(game, screen, "with a dozen heroes");

            long memory = 0;
            for (int i = 0; i < Changes; i++)
            {
                Change(game, i % 2 == 0 ? Lists[i / 2 % Lists.Length] : "HomeView");
                if (i == Settled) memory = GC.GetTotalMemory(forceFullCollection: true);
            }
            Console.WriteLine($"{Changes} changes of the screen: {(GC.GetTotalMemory(forceFullCollection: true) - memory) / 1e6:+0.0;-0.0} MB since the {Settled}th");

            game.Server.Change(me =>
            {
                var kinds = me.Roster.Heroes.Select(hero => hero.Id).ToList();
                while (me.Roster.Heroes.Count < Heroes) me.Give(kinds[me.Roster.Heroes.Count % kinds.Count]);
                var gear = me.Roster.Pieces.Select(piece => piece.Id).ToList();
                while (me.Roster.Pieces.Count < Pieces) me.GiveGear(gear[me.Roster.Pieces.Count % gear.Count]);
                foreach (var piece in me.Roster.Pieces) piece.Level = 1;
                for (int i = 0; i < Letters; i++) me.Of<Server.Letters>().Post($"{i}", "", Server.Goods.Parse("money"));
                return true;
            });
            // The server names what is new with its next answer.
            game.Ask(Tarnesk.Commands.Deck.GetAll());
            CacheDataService.Instance.Run(CacheDataService.Instance.GetOrCheckCardsAll());
            game.Until(() => CacheDataService.Instance.CardList.Count >= Heroes && game.IsIdle, "the heroes");
            foreach (var screen in Lists) Report(game, screen, "with a full box");
        }
        Directory.Delete(folder, recursive: true);
    }

    static void Report(QuickStart game, string screen, string condition)
    {
        double time = Change(game, screen), slowest = 0;
        for (int i = 0; i < 60; i++)
        {
            double start = Measure.Worked();
            game.Host.Step();
            game.Host.Draw();
            if (i > 0) slowest = Math.Max(slowest, Measure.Worked() - start);
        }
        Console.WriteLine($"{screen} {condition}: there after {time:0} ms, the slowest of its next frames takes {slowest:0.0} ms");
    }

    static double Change(QuickStart game, string screen)
    {
        var context = Samples.ContextOf(screen, game);
        double start = Measure.Worked();
        ViewService.Instance.ChangeView(screen, context);
        game.Until(() => game.Top?.GetType().Name == screen && game.IsIdle, screen);
        return Measure.Worked() - start;
    }
}
