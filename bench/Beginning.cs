using Desktop;
using Stage;
using Tarnesk;

namespace Bench;

/// <summary>Every frame that a new player meets from the title through battles and stories to his first map, and on to the end of the first chapter: none over 50 ms.</summary>
static class Beginning
{
    const int Limit = 50, EndOfChapter = 10010105;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        using (var game = new QuickStart(new() { DataFolder = folder, NewPlayer = true }, 1280))
        {
            game.World.IsWatched = true;
            game.Until(() => game.Top is TitleView, "the title");
            var player = new Player(game);
            var newcomer = new Newcomer(player);
            newcomer.Play(() => game.Shown == "QuestView");
            player.Tell("a new player's way to the first map");
            newcomer.Play(() => game.Shown == "QuestView" && game.Server.Change(me => me.Of<Server.Journey>().IsDone(EndOfChapter)));
            player.Tell("his first chapter");
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Looks at every frame of another's game, and at the time that it takes.</summary>
    sealed class Player(QuickStart game) : Walker
    {
        readonly Dictionary<string, double> longest = [];
        int frames, slow;

        public override World World => game.World;

        public override void Step()
        {
            double start = Measure.Worked();
            game.Step();
            if (World.NeedsDrawing) game.Host.Draw();
            double time = Measure.Worked() - start;
            frames++;
            if (time > Limit) slow++;
            longest[Shown] = Math.Max(longest.GetValueOrDefault(Shown), time);
        }

        public void Tell(string way)
        {
            Console.WriteLine($"{way}: {slow} of {frames} frames over {Limit} ms, the longest on "
                + string.Join(", ", longest.OrderByDescending(one => one.Value).Take(6).Select(one => $"{one.Key} {one.Value:0}")));
            longest.Clear();
            frames = slow = 0;
        }
    }
}
