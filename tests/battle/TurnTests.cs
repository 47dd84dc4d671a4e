using Tarnesk.Battle;
namespace Tests;

[Collection("game")]
public sealed class TurnTests
{
    const string Long = """{"command_type":"wait","break_type":"manual","frame":30}""";

    /// <summary>Does not hold up the turn that follows.</summary>
    const string LongBeside = """{"command_type":"chain","break_type":"none","children":[{"command_type":"wait","break_type":"manual","frame":30}]}""";

    static string Turn(int chara, int index, string command, string more = "") =>
        $$"""{"command_type":"turn","chara":{{chara}},"index":{{index}},"add_vitality":5,{{more}}"command":{{command}} }""";

    static string Motion(int chara) => $$"""{"command_type":"chain","break_type":"none","children":[{"command_type":"animation","chara":{{chara}},"animation_name":"attack"}]}""";

    [Fact]
    public void ATurnStartsWhenItsUnitsAreFree()
    {
        using var arena = new Arena(20010101);
        arena.Open();
        // The second turn, and whether it starts while the first one still plays.
        foreach (var (first, second, overlaps) in new[]
        {
            (Turn(0, 0, Long), Turn(1, 1, Long), false),
            (Turn(0, 0, LongBeside), Turn(1, 1, Long), true),
            (Turn(0, 0, LongBeside), Turn(0, 1, Long), false),
            (Turn(0, 0, Motion(0)), Turn(1, 1, Long, "\"targets\":[0],"), false),
            (Turn(0, 0, Motion(0)), Turn(1, 1, Long, "\"targets\":[2],"), true),
            (Turn(0, 0, Motion(0)), Turn(-1, 1, Long), false),
        })
        {
            arena.Play(first, second);
            arena.Step(4);
            Assert.True(overlaps == (Arena.Engine.CommandManager.currentTurnIndex == 2), second);
            arena.Step(100);
            Assert.Equal(2, Arena.Engine.CommandManager.currentTurnIndex);
        }
    }

    [Fact]
    public void APauseIsReachedBetweenTurnsAndHoldsThemBack()
    {
        using var arena = new Arena(20010101);
        arena.Open();
        var manager = Arena.Engine.CommandManager;
        var reached = new List<int>();
        int before = Arena.Engine.Vitality;

        arena.Play(Turn(0, 0, Long), Turn(1, 1, Long), Turn(2, 2, Long));
        arena.Step(5);
        manager.Pause(() => reached.Add(1));
        manager.Pause(() => reached.Add(2));
        arena.Step(10);
        Assert.Empty(reached);
        arena.Step(100);
        Assert.Equal([1], reached);
        Assert.Equal((1, before + 5), (manager.currentTurnIndex, Arena.Engine.Vitality));
        manager.Resume();
        arena.Step(3);
        Assert.Equal([1, 2], reached);
        manager.Resume();
        arena.Step(45);
        Assert.Equal((3, true), (manager.currentTurnIndex, manager.isFinalTurn));

        // Behind the last turn it comes at once, and the number of the next turn stays what it was.
        manager.LazyPause(() => reached.Add(4));
        manager.Pause(() => reached.Add(3));
        arena.Step(2);
        Assert.Equal([1, 2, 3], reached);
        Assert.Equal(3, manager.currentTurnIndex);
        manager.Resume();
        arena.Step(40);
        Assert.False(manager.Update());

        // This one has waited for the next round.
        arena.Play(Turn(0, 0, Long));
        arena.Step(3);
        Assert.Equal([1, 2, 3, 4], reached);
        manager.Resume();
    }

    /// <summary>As when the player gives up while a special skill is chosen or the next round is fetched.</summary>
    [Fact]
    public void APauseThatWasNotReachedWaitsInTheNextScript()
    {
        using var arena = new Arena(20010101);
        arena.Open();
        arena.Play(Turn(0, 0, Long), Turn(1, 1, Long));
        arena.Step(3);
        bool isReached = false;
        Arena.Engine.CommandManager.Pause(() => isReached = true);
        arena.Step(3);
        Assert.False(isReached);
        arena.Play(Turn(0, 0, Long));
        arena.Step(3);
        Assert.True(isReached);
        Arena.Engine.CommandManager.Resume();
    }

    /// <summary>A skill is chosen by what the last blow leaves, and not at all when it has settled the battle.</summary>
    [Fact]
    public void ThePlayerIsAskedWhenTheLastBlowHasFallen()
    {
        using var arena = new Arena(20010101);
        arena.Open();
        foreach (bool isSettled in new[] { false, true })
        {
            var struck = isSettled ? Arena.Units.Where(unit => unit.isLeft).ToArray() : [Arena.Hero()];
            var blows = struck.Select(unit => $$"""{"command_type":"damage","chara":{{Array.IndexOf(Arena.Units, unit)}},"value":{{unit.nowLife}},"soul":1,"stun":true,"critical":false,"effect_name":"hit"}""");
            arena.Play(Turn(-1, 0, $$"""{"command_type":"chain","children":[{{Long}},{{string.Join(',', blows)}}]}"""));
            arena.Step(3);
            long? life = null;
            Arena.Engine.BattleUI.EnableGiveupButton = false;
            Arena.Engine.PauseToAsk(() => life = struck[0].nowLife);
            arena.Step(2);
            Assert.True(life == null && struck[0].nowLife > 0);
            arena.Step(200);
            // Whoever gets no question can tap the button again: others may come.
            Assert.Equal((isSettled ? null : 0L, !isSettled, isSettled), (life, Arena.Engine.CommandManager.Update(), Arena.Engine.BattleUI.EnableGiveupButton));
        }
    }

    [Fact]
    public void AnnouncementsAreShownOnlyToThoseWhoLikeThem()
    {
        using var arena = new Arena(20010101);
        arena.Open();
        var hero = Arena.Hero();
        var effects = UIEffectSpawner.Instance;
        foreach (var (key, announce) in new (string, Action)[]
                 {
                     (SaveDataKeys.EnableSpecialSkillEffect, () => Engine.Instance.Run(effects.SpawnSpecialSkillEffect(hero.cardId, 1, 1211))),
                     (SaveDataKeys.EnableDeadEffect, () => effects.SpawnKOEffect(hero.cardId, 1, () => { })),
                 })
            foreach (int isOn in new[] { 0, 1 })
            {
                SaveDataService.Instance.SetValue(key, isOn);
                announce();
                arena.Step(3);
                Assert.Equal((key, isOn), (key, arena.Game.Host.World.FindAll<CutIn>().Count()));
                arena.Game.Until(() => !arena.Game.Host.World.FindAll<CutIn>().Any(), "its end");
            }
    }
}
