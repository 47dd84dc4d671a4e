using System.Text.Json.Nodes;

namespace Tests.ServerSide;

/// <summary>Whether the quests can be won by those who come to them.</summary>
public sealed class BalanceTests
{
    /// <summary>Plays a quest without any skill of the player's; tells whether it was won.</summary>
    private static async Task<bool> Play(TestServer game, int quest)
    {
        game.Server.Change(me =>
        {
            // As after a night's rest.
            me.Roster.Heroes.ForEach(hero => hero.Soul = Server.Owned.MaxSoul);
            return me.Purse.Stones = Server.Purse.MaxStones;
        });
        var data = await (quest >= 20000000 ? game.Body("Quest.daily_enter", $"[{quest},0,false,2,false]") : game.Body("Quest.main_enter", $"[{quest},0,false,0,0,0,false]"));
        for (var more = data["units"] is JsonArray { Count: > 0 }; more;)
        {
            await game.Body("Quest.battle");
            JsonNode end;
            do await game.Body("Quest.start_round");
            while ((end = await game.Body("Quest.end_round"))["win"] is null);
            if (!(bool)end["win"]!)
            {
                await game.Body("Quest.give_up");
                return false;
            }
            more = (bool)end["has_next"]!;
            await game.Body("Quest.next");
        }
        await game.Body("Quest.finish");
        return true;
    }

    [Fact]
    public async Task ANewPlayerReachesTheEndWithSomeTraining()
    {
        await using var game = new TestServer(newPlayer: true);
        await game.Login();
        // The dojo is open.
        game.Server.Clock.Day = new(2027, 1, 3);
        game.Server.Change(me => me.Of<Server.Draws>().Seed = 1);
        await game.Call("Tutorial.enter", """[1,"sp"]""");
        await game.Body("Tutorial.draw_tutorial_2", "[10114002,10314001]");
        await game.Body("Tutorial.decide_tutorial_2");
        await game.Call("Tutorial.complete", "[1]");
        var training = 0;
        var world = new Server.World(Path.Combine(AppContext.BaseDirectory, "content"));
        // The rocks of the north pass ask for more than training.
        foreach (var quest in world.Quests.Keys.Where(id => id < 10010400).Order())
        {
            while (!await Play(game, quest))
            {
                Assert.InRange(++training, 1, 20);
                // The dojo opens behind the first chapter.
                await Play(game, quest > 10010105 ? 20010101 : 10010102);
            }
        }
    }
}
