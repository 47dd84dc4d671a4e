using Server;
using Tarnesk.Battle;

namespace Tests;

/// <summary>
/// Battles that nobody has thought up, of a player who stops them, uses skills, fills the gauge and tries again. Each has a number:
/// <c>TARNESK_BATTLES=100-1100 ./test -class Tests.RandomBattleTests</c> plays a thousand others.
/// </summary>
[Collection("game")]
public sealed class RandomBattleTests
{
    const int Quest = 20010103, SkillCost = 50;
    const double LongestRound = 240;

    static BattleEngine Engine => Arena.Engine;

    static IEnumerable<int> Numbers()
    {
        var range = (Environment.GetEnvironmentVariable("TARNESK_BATTLES") ?? "5-13").Split('-').Select(int.Parse).ToArray();
        return Enumerable.Range(range[0], range[1] - range[0]);
    }

    [Fact]
    public void WhatThePlayerSeesIsWhatTheServerHas()
    {
        using var arena = new Arena(Quest, me => me.Purse.Magic = 1_000_000);
        foreach (int number in Numbers())
        {
            var luck = new Random(number);
            string units = arena.Game.Server.Change(me =>
            {
                me.Of<Journey>().Now = new() { Quest = Quest, Battle = Draw(me.World, luck) };
                return new Guide(me).Fight().UnitsJson.ToJsonString();
            });
            arena.Shared.Raw = Json.Deserialize($$"""{"units":{{units}}}""").dictionary;
            arena.Shared.Viality = arena.Server(battle => battle.Vitality);
            arena.Open();
            bool isRetried = false;
            for (int round = 1; ; round++)
            {
                Play(arena, luck, $"battle {number}, round {round}");
                arena.Game.Until(() => !Engine.IsLoading || arena.Server(battle => battle.Won) != null, "the next round");
                if (arena.Server(battle => battle.Won) == null) continue;
                arena.Game.Until(() => arena.Game.Shown is not ("BattleView" or "") && arena.Game.Play.IsIdle, "the end");
                if (isRetried || arena.Game.Shown != "BattleContinueView" || luck.Next(2) == 0) break;
                isRetried = true;
                arena.Game.Tap("decideButton");
                arena.Game.Until(() => !Engine.IsLoading, "another try");
            }
        }
    }

    static BattleRecord Draw(Server.World world, Random luck)
    {
        var (heroes, enemies) = (world.Heroes.Values.ToArray(), world.Enemies.Values.ToArray());
        int level = luck.Next(1, 60);
        int[] Slots() => [.. Enumerable.Range(0, 6).OrderBy(_ => luck.Next()).Take(luck.Next(1, 7))];
        Fighter Hero(int slot, int i)
        {
            var hero = Guide.Fighter(world, heroes[luck.Next(heroes.Length)], slot, level, 1 + 4 * luck.NextDouble());
            hero.Soul = luck.Next(1, hero.MaxSoul + 1);
            // Some have lost all souls in a battle before.
            if (i > 0 && luck.Next(12) == 0) (hero.Life, hero.Soul) = (0, 0);
            return hero;
        }
        return new()
        {
            Seed = luck.Next(), Vitality = luck.Next(101),
            Start = [.. Slots().Select(Hero), .. Slots().Select((slot, i) => Guide.Fighter(enemies[luck.Next(enemies.Length)], slot, i == 0, level, 0.5 + luck.NextDouble()))],
        };
    }

    static void Play(Arena arena, Random luck, string what)
    {
        var (engine, game) = (Engine, arena.Game);
        foreach (var unit in Arena.Units.Where(unit => !unit.isDeath))
            Assert.Equal((what, unit.cardName, unit.model.isStun ? "death" : "idle", true, Color.White, true),
                (what, unit.cardName, unit.currentMotion, unit.visible, unit.board.Color, Vector3.Distance(unit.board.Position, unit.defaultPosition) < 0.001f));
        Assert.DoesNotContain(Arena.Units, unit => unit.isDeath && unit.visible);

        double frame = new[] { 1 / 60.0, 1 / 30.0, 0.11 }[luck.Next(3)], idea = luck.NextDouble() * 30;
        var (refills, resumes, whose) = (luck.Next(4) == 0, luck.Next(4) == 0, luck.Next(6));
        // While something is transferred the frames are shorter.
        var clock = game.Host.World.Clock;
        double begin = clock.UnscaledTime;
        // While the answer to a skill is on its way there is still something to play.
        while (!engine.IsLoading || engine.CommandManager.Update())
        {
            double time = clock.UnscaledTime - begin;
            if (time > LongestRound) Assert.Fail($"{what} does not end");
            if (time >= idea && engine.BattleUI.EnableSkillButton)
            {
                engine.BattleUI.EnableSkillButton = false;
                engine.PauseToAsk(() =>
                {
                    if (refills) BattleUI.RecoverVitality(Tarnesk.Commands.Quest.RecoverVitality(engine.CommandManager.currentTurnIndex), GoOn);
                    else GoOn();
                });
            }
            // What is transferred needs real time.
            if (WebTransfer.Running > 0 || AssetBundle.Reading > 0) game.Play.Step(); else game.Host.World.Step(frame);
        }
        var (fighters, vitality) = arena.Server(battle => (battle.Units.Select(unit => (unit.Life, unit.Soul)).ToArray(), battle.Vitality));
        Assert.Equal((what, string.Join(' ', fighters), vitality),
            (what, string.Join(' ', Arena.Units.Select(unit => ((int)Math.Max(0, unit.nowLife), (int)unit.nowSoul))), engine.Vitality));
        Assert.Equal(Color.White, engine.Background.Color);

        void GoOn()
        {
            var able = engine.UnitManager.GetAll("right").Where(hero => hero.nowLife > 0 && engine.Vitality >= SkillCost && (bool)engine.Shared.SpecialSkills[$"{hero.slot}"]).ToArray();
            if (resumes || able.Length == 0) engine.CommandManager.Resume(); else engine.InvokeSpecialSkill(able[whose % able.Length].slot);
        }
    }
}
