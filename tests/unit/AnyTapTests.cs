namespace Tests;

/// <summary>Somebody taps whatever there is, and goes back now and then. Where that leads away from the heroes, the list opens again.</summary>
[Collection("game")]
public class AnyTapTests
{
    static readonly string[] elsewhere = ["HomeView", "QuestView", "GachaView"];

    [Theory, InlineData(2), InlineData(4)]
    public void NoTapOnTheScreensOfHeroesEndsOnAnError(int seed)
    {
        using var game = new Game();
        game.Server.Change(me =>
        {
            foreach (var (i, hero) in me.Roster.Heroes.Index())
            {
                (hero.Rank, hero.Exp) = i % 2 == 0 ? (2, Server.Growth.Start(50)) : (1, Server.Growth.Start(20));
                (hero.Law, hero.Chaos) = me.World.Heroes[hero.Id].Side == "law" ? (100, 0) : (0, 100);
            }
            for (int i = 0; i < 4; i++) me.Give(10415001);
            for (int i = 0; i < 10; i++) me.GiveCrow(1 + i % 3);
            // Enough for two classes.
            return me.Purse.Money = 7000;
        });
        game.Enter();
        game.Open("AllUnitView");
        Random random = new(seed);
        List<string> taps = [];
        for (int tap = 0; tap < 300; tap++)
        {
            Assert.False(game.Shown.StartsWith("Error"), string.Join(" > ", taps.TakeLast(10)));
            if (elsewhere.Contains(game.Shown)) game.Open("AllUnitView");
            var buttons = game.Play.Top!.Object.GetAllBelow<Button>().Where(button => button.Object.ActiveInTree).ToList();
            if (buttons.Count == 0 || random.Next(25) == 0) HeaderService.Instance.OnHeaderCloseEvent();
            else
            {
                var button = buttons[random.Next(buttons.Count)];
                taps.Add($"{game.Shown}.{button.Object.Parent?.Name}/{button.Object.Name}");
                // Some tap twice.
                for (int i = random.Next(6) == 0 ? 2 : 1; i > 0; i--) game.Host.Click(button.Object);
            }
            game.Play.Rest(random.Next(3) == 0 ? 0.1 : 0.8);
        }
    }
}
