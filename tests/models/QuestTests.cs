using Tarnesk;
using Tarnesk.Models;
using Tests.Core;

namespace Tests.Models;

[Collection("game")]
public class QuestTests
{
    [Fact]
    public void AQuestIsEnteredAndRestored()
    {
        var entered = new QuestShared(Raw.Object("""{"commands":{"a":"x","b":"y"},"tower_number":-5,"special_effect_description":null,"target":{}}"""),
            skip: true, selectDeckIndex: 2, Raw.Value("""{"args":[0,"field","bgm_002"]}"""));
        Assert.Equal(["x", "y"], entered.Commands.Select(command => (string?)command));
        Assert.Equal((true, 2, -5, "field", "bgm_002"), (entered.Skip, entered.SelectDeckIndex, entered.TowerNumber, entered.BackgroundName, entered.BgmName));
        Assert.Null(entered.SpecialEffectDescription);
        Assert.Empty(entered.questTarget);

        var restored = new QuestShared(Raw.Object("""{"base":{"commands":[1],"battle_tower_id":3,"skip":"true"},"is_battle":1,"lose":0,"battle_count":2}"""));
        Assert.Equal((true, true, false, 2, true, "なし"),
            (restored.Skip, restored.IsBattle, restored.IsLose, restored.BattleGroup, restored.IsBattleTower, restored.SpecialEffectDescription));
        // Without a story and a place of its own.
        var bare = new QuestShared(Raw.Object("""{"base":{"commands":null},"is_battle":1,"lose":0,"battle_count":1,"battle_scenario":[]}"""));
        Assert.Equal((0, null), (bare.Commands.Count, bare.BackgroundName));
        // Nor how its battle stands.
        Assert.Equal((true, false, 0), new QuestShared(Raw.Object("""{"base":{"commands":[]},"is_battle":1}""")) is var told ? (told.IsBattle, told.IsLose, told.BattleGroup) : default);
    }

    [Fact]
    public void SpecialSkillsLoseTheirUnderscores()
    {
        var quest = new QuestShared { SpecialSkills = Raw.Object("""{"a_b_c":1}""") };
        Assert.Equal(["abc"], quest.SpecialSkills.Keys);
        Assert.Throws<ArgumentException>(() => quest.SpecialSkills = Raw.Object("""{"a_1":1,"a1":2}"""));
    }

    [Fact]
    public void LifeStaysInItsBounds()
    {
        var unit = new Unit(Raw.Object("""{"max_life":100,"now_life":80,"now_soul":3,"max_soul":3,"buffs":["attack"],"buff_details":[{}],"side":"right"}"""));
        unit.CalcLife(50);
        Assert.Equal((100, 1), (unit.nowLife, unit.buffs.Count));
        unit.CalcLife(-130);
        Assert.Equal((0, 0, 1), (unit.nowLife, unit.buffs.Count, unit.buffDetails.Count));
        Assert.Equal((true, false), (unit.isStun, unit.isDeath));
        unit.CalcSoul(5);
        Assert.Equal(8, unit.nowSoul);
        unit.CalcSoul(-10);
        Assert.Equal((0, true), (unit.nowSoul, unit.isDeath));
        unit.Reset();
        Assert.Equal((100, 0), (unit.nowLife, unit.nowSoul));
    }

    [Theory]
    [InlineData("left", 1, true, 1)]
    [InlineData("left", 1, false, 0)]
    [InlineData("left", 0, true, 0)]
    [InlineData("right", 1, true, 0)]
    public void TheLeaderOfTheEnemiesOutlivesADemo(string side, int leader, bool demo, long life)
    {
        using var services = new Services();
        services.Add<BattleEngine>().Shared = new() { IsDemo = demo };
        var unit = new Unit(Raw.Object($$"""{"max_life":9,"now_life":9,"side":"{{side}}","leader":{{leader}},"buffs":["attack"]}"""));
        unit.CalcLife(-9);
        Assert.Equal((life, 0), (unit.nowLife, unit.buffs.Count));
    }
}
