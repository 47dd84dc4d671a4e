using Desktop;
using Tarnesk;

namespace Bench;

/// <summary>Every frame that a new player meets from the title through battles and stories to his first map: none over 50 ms.</summary>
static class Beginning
{
    const int Limit = 50;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        using (var game = new QuickStart(new() { DataFolder = folder, NewPlayer = true }, 1280))
        {
            game.World.IsWatched = true;
            game.Until(() => game.Top is TitleView, "the title");
            var longest = new Dictionary<string, double>();
            int frames = 0, slow = 0;
            double last = Measure.Worked();
            new Newcomer(game)
            {
                Watch = _ =>
                {
                    if (game.World.NeedsDrawing) game.Host.Draw();
                    double time = Measure.Worked() - last;
                    frames++;
                    if (time > Limit) slow++;
                    longest[game.Shown] = Math.Max(longest.GetValueOrDefault(game.Shown), time);
                    last = Measure.Worked();
                },
            }.Play(() => game.Shown == "QuestView");
            Console.WriteLine($"a new player's way to the first map: {slow} of {frames} frames over {Limit} ms, the longest on "
                + string.Join(", ", longest.OrderByDescending(one => one.Value).Take(6).Select(one => $"{one.Key} {one.Value:0}")));
        }
        Directory.Delete(folder, recursive: true);
    }
}
