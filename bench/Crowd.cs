using System.Diagnostics;
using Desktop;
using Tarnesk;

namespace Bench;

/// <summary>What 5,000 heroes at the highest level cost: the login under 3 s of processor time, no frame of their list over 50 ms, and a call writes only what it has changed.</summary>
static class Crowd
{
    const int Heroes = 5000, Calls = 100;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        SessionOptions options = new() { DataFolder = folder };
        using (var game = new QuickStart(options))
        {
            var before = Environment.CpuUsage.TotalTime;
            game.Enter();
            Console.WriteLine($"a login with a dozen heroes: {(Environment.CpuUsage.TotalTime - before).TotalSeconds:0.0} s of processor time");
            game.Server.Change(me =>
            {
                var kinds = me.Roster.Heroes.Select(hero => hero.Id).ToList();
                me.Roster.Capacity = Heroes;
                while (me.Roster.Heroes.Count < Heroes) me.Give(kinds[me.Roster.Heroes.Count % kinds.Count]);
                foreach (var hero in me.Roster.Heroes) (hero.MaxLevel, hero.Exp) = (Server.Careers.HighestLimit, Server.Growth.Start(Server.Careers.HighestLimit));
                return true;
            });
        }
        Engine.IsFirst = true;
        using (var game = new QuickStart(options, 1280))
        {
            var before = Environment.CpuUsage.TotalTime;
            game.Enter();
            Console.WriteLine($"a login with {Heroes} heroes: {(Environment.CpuUsage.TotalTime - before).TotalSeconds:0.0} s of processor time");
            Console.WriteLine($"to save a call that changes the purse: {Cost(game, me => me.Purse.Money++):0.0} ms of processor time, a hero: {Cost(game, me => me.Roster.Heroes[^1].Exp--):0.0} ms");
            foreach (var time in new[] { "first", "second" }) Open(game, time);
        }
        Directory.Delete(folder, recursive: true);
    }

    static double Cost(QuickStart game, Func<Server.Player, long> change)
    {
        for (int i = 0; i < Calls; i++) game.Server.Change(change);
        // What the login has left to compile would count, too.
        Thread.Sleep(3000);
        var before = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < Calls; i++) game.Server.Change(change);
        return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Calls;
    }

    static void Open(QuickStart game, string time)
    {
        game.World.IsWatched = true;
        game.CloseOthers();
        game.Host.Draw();
        var watch = Stopwatch.StartNew();
        double slowest = 0;
        ViewService.Instance.ChangeView("AllUnitView");
        game.Until(() =>
        {
            double start = Measure.Worked();
            game.Host.Step();
            game.Host.Draw();
            slowest = Math.Max(slowest, Measure.Worked() - start);
            return game.Shown == "AllUnitView" && game.IsIdle;
        }, "the list");
        Console.WriteLine($"their list, the {time} time: there after {watch.Elapsed.TotalMilliseconds:0} ms, its slowest frame takes {slowest:0} ms");
    }
}
