using Server;
using Tarnesk;

namespace Desktop;

/// <summary>A new player's way through the game in pictures: one before each tap, and one a second while something moves.</summary>
static class Diary
{
    public static int Write(string folder, int lastQuest)
    {
        using var game = new QuickStart(new() { DataFolder = FreshFolder.Make(), NewPlayer = true, MakeAhead = true, Greets = Greetings.Posters | Greetings.Gifts });
        game.Until(() => game.Top is TitleView, "the title");
        int pictures = 0;
        double last = 0;
        var player = new Newcomer(game)
        {
            Watch = taps =>
            {
                double now = game.World.Clock.UnscaledTime;
                if (!game.World.NeedsDrawing || now < last + 1 && !taps) return;
                last = now;
                game.Host.SavePicture(Path.Combine(folder, $"{++pictures:0000}-{now:0000}s-{game.Shown}{(taps ? "-tap" : "")}.jpg"));
            },
        };
        player.Play(() => game.Shown is "QuestView" or "HomeView" && !TutorialService.Instance.already && game.Server.Change(me => me.Of<Journey>().IsDone(lastQuest)));
        Console.WriteLine($"{pictures} pictures are in {folder}: {player.Taps} taps in {last / 60:0} minutes");
        return 0;
    }
}
