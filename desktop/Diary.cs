using System.Diagnostics;
using Server;
using Tarnesk;

namespace Desktop;

/// <summary>A new player's way through the game in pictures: one before each tap, and one a second while something moves.</summary>
static class Diary
{
    public static int Write(string folder, int lastQuest)
    {
        using var game = new QuickStart(new() { DataFolder = FreshFolder.Make(), NewPlayer = true, MakeAhead = true, Greets = Greetings.Posters | Greetings.Gifts });
        if (!game.Server.Change(me => me.World.Quests.ContainsKey(lastQuest))) throw new InvalidOperationException($"there is no quest {lastQuest}");
        game.Until(() => game.Top is TitleView, "the title");
        int pictures = 0;
        double last = 0;
        var machine = Stopwatch.StartNew();
        TimeSpan ahead = default;
        var player = new Newcomer(game)
        {
            Watch = taps =>
            {
                // Both sides' time runs alike, and faster than the machine's.
                var lead = TimeSpan.FromSeconds(game.World.Clock.RealTime) - machine.Elapsed;
                game.Server.Clock.Advance(lead - ahead);
                ahead = lead;
                if (game.World.NeedsDrawing && (taps || game.World.Clock.RealTime >= last + 1)) Save(taps ? "-tap" : "");
            },
        };
        player.Play(() => game.Shown is "QuestView" or "HomeView" && !TutorialService.Instance.already && game.Server.Change(me => me.Of<Journey>().IsDone(lastQuest)));
        game.Rest();
        Save("-end");
        Console.WriteLine($"{pictures} pictures are in {folder}: {player.Taps} taps in {last / 60:0} minutes");
        return 0;

        void Save(string mark)
        {
            double now = game.World.Clock.RealTime;
            if (now > last + Newcomer.SleepSeconds) mark = "-after-sleep" + mark;
            last = now;
            game.Host.SavePicture(Path.Combine(folder, $"{++pictures:0000}-{now:0000}s-{game.Shown}{mark}.jpg"));
        }
    }
}
