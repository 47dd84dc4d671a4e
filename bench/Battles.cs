using System.Diagnostics;
using Desktop;
using Tarnesk;
using Calls = Tarnesk.Commands;

namespace Bench;

/// <summary>What a frame of a battle with as many units as there can be costs at 1280 × 720: under 16 ms, also without a graphics card.</summary>
static class Battles
{
    const int Foot = 20030101, Summit = 20030102, Frames = 600;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        using (var game = new QuickStart(new() { DataFolder = folder }, 1280))
        {
            game.Enter();
            Win(game, Foot);
            var quest = Ask(game, Calls.Quest.MainEnter(Summit, 0, false, 0, 0, 0, false));
            ViewService.Instance.ChangeView(new BattleView.Context(new(quest.dictionary, false, 0, null!) { BackgroundName = "field", BgmName = "bgm_005" }));
            game.Until(() => BattleEngine.Valid && BattleEngine.Instance is { IsPlay: true, IsLoading: false }, "the battle");

            var times = new List<double>();
            while (times.Count < Frames)
            {
                game.Until(() => !BattleEngine.Instance.IsLoading, "a round");
                long start = Stopwatch.GetTimestamp();
                game.Host.Step();
                game.Host.Draw();
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            times.Sort();
            Console.WriteLine($"a battle of {BattleEngine.Instance.UnitManager.GetAll().Length} units: half of its frames in {times[Frames / 2]:0.0} ms, 95 of 100 in {times[Frames * 95 / 100]:0.0} ms");
        }
        Directory.Delete(folder, recursive: true);
    }

    // Without looking.
    static void Win(QuickStart game, int quest)
    {
        Ask(game, Calls.Quest.MainEnter(quest, 0, false, 0, 0, 0, false));
        Ask(game, Calls.Quest.Battle());
        do Ask(game, Calls.Quest.StartRound());
        while (Ask(game, Calls.Quest.EndRound())["win"] == null);
        Ask(game, Calls.Quest.Next());
        Ask(game, Calls.Quest.Finish());
    }

    static JsonObject Ask(QuickStart game, RpcCommand command)
    {
        JsonObject? answer = null;
        RpcService.Instance.Call(command, body => answer = body);
        game.Until(() => answer != null, "an answer");
        return answer!;
    }
}
