namespace Tests.ServerSide;

public sealed class ClockTests
{
    // 2027-01-04 is a Monday.
    [Theory]
    [InlineData("2027-01-04", "2027-01-10", 1)]
    [InlineData("2027-01-06", "2027-01-11", 2)]
    [InlineData("2027-01-07", "2027-01-07", 1)]
    [InlineData("2027-01-07", "2027-01-17", 1)]
    [InlineData("2027-01-04", "2027-02-28", 8)]
    [InlineData("2027-01-04", "2027-03-01", 1)]
    public async Task EveryNewcomerMeetsTheSameWeeks(string born, string day, int week)
    {
        await using var game = new TestServer();
        game.Server.Clock.Day = DateOnly.Parse(born);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Server.Clock.Day = DateOnly.Parse(day);
        Assert.Equal(week, game.Server.Change(me => me.Calendar.Week));
    }

    // Born on a Thursday: the first event goes on until the Sunday after next, with all that was won in it, and its last day promises no gift for tomorrow.
    [Fact]
    public async Task TheDaysBeforeTheFirstMondayBelongToTheFirstWeek()
    {
        const string Event = "17063001";
        await using var game = new TestServer();
        game.Server.Clock.Day = new(2027, 1, 7);
        game.Server.Change(me => (me.Profile.BornAt = Server.Clock.Now, me.Of<Server.Standings>().Of(Event).Won = 30));
        (long, bool, int) On(int day)
        {
            game.Server.Clock.Day = new(2027, 1, day);
            return game.Server.Change(me => (me.Of<Server.Standings>().Of(Event).Won, me.Calendar.IsOn(Event), me.Calendar.DaysLeft));
        }
        Assert.Equal([(30, true, 10), (30, true, 7), (30, true, 1), (30, false, 7)], [On(8), On(11), On(17), On(18)]);
    }

    // A machine that had lost its date and finds it again.
    [Fact]
    public async Task WhoeverRestedInTheFutureRestsFromNowOn()
    {
        await using var game = new TestServer();
        game.Server.Clock.Advance(TimeSpan.FromDays(1000));
        game.Server.Change(me =>
        {
            me.Purse.Spend(5);
            (me.Roster.Heroes[0].Soul, me.Roster.Heroes[0].TiredAt) = (0, Server.Clock.Now);
            return me.Of<Server.Draws>().UsedAt[1] = Server.Clock.Now;
        });
        game.Server.Clock.Advance(TimeSpan.FromDays(-1000));
        var stones = game.Server.Change(me => me.Purse.Stones);
        game.Server.Clock.Advance(TimeSpan.FromHours(9));
        Assert.Equal((true, Server.Owned.MaxSoul, 0), game.Server.Change(me => (me.Purse.Stones > stones, me.Roster.Heroes[0].Soul, me.Of<Server.Draws>().Rest(1))));
    }

    [Fact]
    public async Task DaysAndWeeksBeginAnewAndWhatWasLeftToGrowHasGrown()
    {
        await using var game = new TestServer(greets: Server.Greetings.Gifts);
        await game.Login();
        game.Server.Clock.Day = new(2027, 1, 9);
        await game.Body("LoginBonus.get_unread_info");
        game.Server.Change(me => { me.Purse.Spend(5); return (me.Of<Server.Climb>().Week, me.Of<Server.Climb>().Floor) = (Server.Clock.Monday, 7); });
        Assert.False((bool)(await game.Body("Home.get"))["unread_login_bonus"]!);
        game.Server.Clock.Advance(TimeSpan.FromDays(2));
        var home = await game.Body("Home.get");
        Assert.Equal((true, 82), ((bool)home["unread_login_bonus"]!, (int)home["quest_bet_status"]!));
        Assert.Equal(1, (int)(await game.Body("BattleTower.get_information"))["monster"]!["tower_number"]!);
    }

    // All that takes time, begun while the machine was a year ahead.
    [Fact]
    public async Task NothingWaitsLongerThanItTakes()
    {
        await using var game = new TestServer();
        await game.Login();
        game.Server.Clock.Advance(TimeSpan.FromDays(365));
        var free = game.Server.Change(me => me.Roster.Heroes.Where(hero => !me.Decks.Exists(deck => deck.Slots.Contains(hero.Seq))).Select(hero => { hero.Soul = 1; return hero.Seq; }).ToList());
        await game.Body("Facility.upgrade_building", """["smithy",2]""");
        await game.Body("Facility.start_guard", $"""["garden",[{free[0]},{free[1]}]]""");
        await game.Body("Facility.start_plant", "[1,15010001,{}]");
        await game.Body("Facility.start_soul_recovery", $"[1,{free[2]},0,{{}}]");
        await game.Body("Expedition.depart", "[1,1,100]");
        var stalls = (await game.Body("MysteryShop.get_list"))["list"]![0]!["reset_at"]!.ToString();
        game.Server.Clock.Advance(TimeSpan.FromDays(-365));
        // The price that was shown before was another one, and the answer says so. Who can't pay it pays nothing.
        var magic = game.Server.Change(me => (me.Purse.Magic, me.Purse.Magic = 5).Item1);
        var refused = await game.Body("Facility.skip_wait", """["smithy",3]""");
        Assert.Equal((3, 0, "1"), ((int)refused["estimate_magic"]!, (int)refused["consume_magic"]!, (string?)refused["current"]!["state"]));
        game.Server.Change(me => me.Purse.Magic = magic);
        var rushed = await game.Body("Facility.skip_wait", """["smithy",3]""");
        Assert.Equal((3, 10, 2), ((int)rushed["estimate_magic"]!, (int)rushed["consume_magic"]!, (int)rushed["current"]!["level"]!));
        Assert.NotEqual(stalls, (await game.Body("MysteryShop.get_list"))["list"]![0]!["reset_at"]!.ToString());
        game.Server.Clock.Advance(TimeSpan.FromMinutes(30));
        Assert.Equal("0", (string?)(await game.Body("Facility.get_building", """["garden"]"""))["current"]!["rest_time"]);
        Assert.Equal(0, (int)(await game.Body("Facility.get_seedbeds"))[0]!["rest_time"]!);
        Assert.Equal(0, (int)(await game.Body("Facility.get_all_pavilion_rooms"))["rooms"]![0]!["rest_time"]!);
        Assert.Equal(0, (int)(await game.Body("Expedition.get_expedition_list"))["status"]![0]!["rest_time"]!);
        // Whoever is called back when he is home already keeps what he brings.
        var before = game.Server.Change(me => me.Purse.Resources[0]);
        Assert.Equal("2", (string?)(await game.Body("Facility.stop_guard", """["garden"]"""))["current"]!["state"]);
        await game.Body("Facility.complete_guard", """["garden"]""");
        Assert.True(game.Server.Change(me => me.Purse.Resources[0]) > before);
    }

    // A machine that had lost its date: what was paid for, and what waits in letters, is still there when the date is right.
    [Fact]
    public async Task NothingRunsOutWhenTheDateWasBehind()
    {
        await using var game = new TestServer();
        var present = game.Server.Change(me =>
        {
            var present = Server.MagicSales.Products(me.World).First(product => product.Kind == "present");
            var (number, sign) = me.Of<Server.MagicSales>().Place(present);
            Assert.True(me.Of<Server.MagicSales>().Hear(me, number, sign, isPaid: true));
            return present;
        });
        List<Server.Letter> Letters() => game.Server.Change(me => me.Of<Server.Letters>().All.FindAll(letter => letter.Subject == present.Name));
        var daily = Letters().Count;
        for (var day = 1; day < present.Days + 3; day++)
        {
            game.Server.Clock.Advance(TimeSpan.FromDays(day == 1 ? 365 : 1));
            Assert.Equal(daily * Math.Min(day + 1, present.Days), Letters().Count);
            if (day == 1) Assert.DoesNotContain(Letters(), letter => letter.Until < game.Server.Change(_ => Server.Clock.Now));
        }
        Assert.True(game.Server.Change(me => me.Of<Server.MagicSales>().MayBuy(present)));
    }

    [Fact]
    public async Task ADateThatGoesToAndFroBringsNoSecondMorning()
    {
        await using var game = new TestServer(greets: Server.Greetings.Gifts);
        await game.Login();
        async Task<bool> IsGreeted()
        {
            var isNew = (bool)(await game.Body("Home.get"))["unread_login_bonus"]!;
            if (isNew) await game.Body("LoginBonus.get_unread_info");
            return isNew;
        }
        var today = game.Server.Clock.Day;
        var greeted = new List<bool>();
        foreach (var day in new[] { 0, 1, 0, 1, 0, 400, 0, 2, 1, 3 })
        {
            game.Server.Clock.Day = today.AddDays(day);
            greeted.Add(await IsGreeted());
        }
        Assert.Equal([true, true, false, false, false, true, false, true, false, true], greeted);
        Assert.Equal(today.AddDays(3), game.Server.Clock.Day);
    }
}
