using System.Text.Json.Nodes;
using Server;
using Server.Calls;
using Clock = Server.Clock;
using Good = Server.Good;

namespace Tests.ServerSide;

/// <summary>What greets the player on the home screen, day by day.</summary>
public sealed class WelcomeTests
{
    static int Count(JsonNode? list) => (list as JsonArray)?.Count ?? 0;
    static int Any(JsonNode? list) => Math.Sign(Count(list));

    /// <summary>How much of it is in the purse, in the bag and in letters.</summary>
    static long Has(Player me, Good good) => me.Of<Letters>().All.Select(letter => letter.Gives).OfType<Good>().Where(other => (other.Kind, other.Id) == (good.Kind, good.Id)).Sum(other => other.Count)
        + good.Kind switch { "item" => me.Bag.Count(good.Id), "recipe" => me.Bag.Recipes.Contains(good.Id) ? 1 : 0, "hero" => 0, _ => me.Purse[good.Kind] };

    [Fact]
    public async Task InTheFirstTwoWeeksNoDayHasMoreThanThreePagesAndEveryGiftArrives()
    {
        await using var game = new TestServer(newPlayer: true, greets: Greetings.Posters | Greetings.Gifts);
        game.Server.Clock.Day = new(2027, 1, 4);
        var rows = game.Server.Change(me =>
        {
            // No other letters come.
            me.Of<Letters>().Came.UnionWith(me.World.Tables.Rows<Due>("letters").Select(due => due.Subject));
            me.Profile.BornAt = Clock.Now;
            me.Profile.Tutorials.Clear();
            return me.World.Tables.Rows<DayGift>("logins");
        });
        await game.Login();
        var kinds = rows.SelectMany(row => row.Gives.All).DistinctBy(good => (good.Kind, good.Id)).ToList();
        Dictionary<(string, int), long> came = [];
        HashSet<string> seen = [];
        for (var day = 1; day <= 14; day++)
        {
            // The gifts come first, the notices when the player is home again.
            Assert.True((bool)(await game.Body("Home.get", "[false]"))["unread_login_bonus"]!);
            var before = game.Server.Change(me => kinds.ConvertAll(good => Has(me, good)));
            var reply = await game.Call("LoginBonus.get_unread_info");
            var gifts = reply["body"]!;
            Assert.Equal((day, day), ((int)gifts["total_count"]!, (int)gifts["seq_count"]!));
            foreach (var (good, had) in kinds.Zip(before)) came[(good.Kind, good.Id)] = came.GetValueOrDefault((good.Kind, good.Id)) + game.Server.Change(me => Has(me, good)) - had;
            var home = await game.Body("Home.get", "[false]");
            Dictionary<string, int> pages = new()
            {
                ["beginner"] = Any(gifts["beginners_bonus"]), ["event"] = Any(gifts["special_bonus"]), ["week"] = Any(gifts["regular_bonus"]), ["month"] = Any(gifts["month_bonus"]),
                ["posters"] = 2 * Any(home["poster"]), ["heroes"] = Count(home["event"]!["event_popup"]), ["countdown"] = Math.Sign((int)(await game.Call("General.app_init"))["user"]!["status"]!["event_effect_type"]!),
            };
            Assert.InRange(pages.Values.Sum(), 1, day == 1 ? 1 : 3);
            seen.UnionWith(pages.Where(page => page.Value > 0).Select(page => page.Key));
            if (pages["heroes"] > 0) await game.Body("Event.confirm_popup");
            game.Server.Clock.Advance(TimeSpan.FromDays(1));
        }
        Assert.Equal(7, seen.Count);

        var greeted = game.Server.Change(me => me.Of<Standings>().Events.ToDictionary(standing => standing.Key, standing => standing.Value.Greetings));
        // The first day has only the beginner's gift; the others begin with the second one, and the week begins anew after seven days.
        long Due(DayGift row) => row.Campaign switch { "week" => row.Day < 7 ? 2 : 1, "month" => 1, "beginner" or "total" => row.Day <= 14 ? 1 : 0, var id => row.Day <= greeted.GetValueOrDefault(id) ? 1 : 0 };
        Assert.True(greeted.Values.Sum() >= 13);
        foreach (var good in kinds.Where(good => good.Kind != "hero"))
            Assert.Equal((good, rows.Sum(row => Due(row) * row.Gives.All.Where(other => (other.Kind, other.Id) == (good.Kind, good.Id)).Sum(other => other.Count))), (good, came[(good.Kind, good.Id)]));
    }
}
