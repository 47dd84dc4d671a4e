using Tarnesk.Models;

namespace Tests;

/// <summary>Battles that go as the story wants: the prologue's and the first lesson.</summary>
[Collection("game")]
public sealed class ToldBattleTests
{
    static BattleEngine Engine => Arena.Engine;

    static QuestShared Open(Game game, QuestShared shared)
    {
        (shared.BackgroundName, shared.BgmName, shared.Commands, shared.CommandList, shared.RemovedCommandList) = ("field", "bgm_005", [], [], []);
        ViewService.Instance.ChangeView(new BattleView.Context(shared));
        game.Until(() => BattleEngine.Valid && Engine.UnitManager.GetAll().Length > 0, "the battle");
        return shared;
    }

    /// <summary>The first battle of the prologue ends after its second round, the second one after its fourth; both times all heroes lie there.</summary>
    [Theory]
    [InlineData(1, 3), InlineData(3, 5)]
    public void ThePrologueEndsWithTheFallOfAllHeroes(int first, int last)
    {
        using var game = new Game();
        game.Enter();
        var shared = Open(game, new() { IsDemo = true, DemoCount = first });
        var heroes = new List<string>();
        Engine.FinishEvent += _ => heroes = [.. Engine.UnitManager.GetAll("right").Select(hero => hero.currentMotion)];
        if (first == 1)
        {
            // The player's first deed is a special skill.
            game.Until(() => game.Host.World.Find("areaImage") != null, "the way to the skill");
            game.Tap("skillButton");
            game.Until(() => game.Shown == "BattleSituationView" && game.Host.World.Find("areaImage") != null, "the skills");
            game.Tap(BattleSituationSpecialSkill.FirstName);
        }
        game.Until(() => heroes.Count > 0, "the end");
        Assert.Equal(last, shared.DemoCount);
        Assert.All(heroes, motion => Assert.Equal("death", motion));
    }

    /// <summary>On the first of April each battle is one round.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void WhereTheServerHasNoSpecialSkillInMindThePrologueAsksForNone(bool isApril)
    {
        using var game = new Game();
        game.Enter();
        game.Server.Trouble.Bodies[isApril ? "DemoBattle.get_aprilfool_battle" : "DemoBattle.get_battle"] = """{"units":[{"card_id":10815001,"side":"right","special_skill_id":1111},{"card_id":30111001,"side":"left"}],"before_vitality":0}""";
        var shared = Open(game, new() { IsDemo = !isApril, DemoCount = 1, IsAprilfool = isApril, AprilfoolCount = 1 });
        bool isOver = false;
        Engine.FinishEvent += _ => isOver = true;
        game.Until(() => isOver, "the end");
        Assert.Equal(isApril ? (1, 2) : (3, 1), (shared.DemoCount, shared.AprilfoolCount));
    }

    [Fact]
    public void TheFirstLessonLeadsToTheSpecialSkill()
    {
        using var game = new Game();
        game.Enter();
        TutorialService.Instance.LoadLocalTutorial(Json.Deserialize("""[{"command_type":"waiting"}]""").collection);
        var raw = new JsonDictionary { { "units", new(new JsonCollection()) } };
        Open(game, new() { Raw = raw });
        bool isOver = false;
        Engine.FinishEvent += _ => isOver = true;
        var seen = new List<string>();
        for (int frame = 0; !isOver; frame++)
        {
            game.Play.Step();
            Assert.True(frame < 30_000, $"the lesson does not end: {string.Join(" | ", seen)}");
            // Another guide waits behind this one.
            seen = [.. seen.Union(game.Host.World.FindAll<Text>().Where(text => text.Object.Name == "message").Select(text => text.Value))];
            // Taps everywhere that the lesson asks for; it takes no others.
            if (frame % 5 != 0) continue;
            var world = game.Host.World;
            if ((frame % 15 == 5 ? world.Find("skillButton") : frame % 15 == 10 ? world.Find(BattleSituationSpecialSkill.FirstName) : null) is { } thing) game.Host.Click(thing);
            else game.Host.Click(new Vector2(0, 0));
        }
        Assert.All(new[] { "そこを押すんだ", "触れてみな", "すごい技だった" }, part => Assert.Contains(seen, words => words.Contains(part)));
    }

    [Fact]
    public void TheFirstBattleIsWonByWhoeverGoesAlone()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me =>
        {
            foreach (var hero in me.World.Heroes.Values)
            {
                Array.Clear(me.Decks[0].Slots);
                me.Decks[0].Slots[0] = me.Give(hero.Id).Seq;
                var start = new Server.Guide(me).LessonStart();
                Assert.Equal(hero.Id, start.Start[0].CardId);
            }
            return 0;
        });
    }
}
