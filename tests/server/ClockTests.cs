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
        Assert.Equal((true, 1, 0), game.Server.Change(me => (me.Purse.Stones > stones, me.Roster.Heroes[0].Soul, me.Of<Server.Draws>().Rest(1))));
    }

    [Fact]
    public async Task DaysAndWeeksBeginAnewAndWhatWasLeftToGrowHasGrown()
    {
        await using var game = new TestServer(greets: Server.Greetings.Gifts);
        await game.Login();
        game.Server.Clock.Day = new(2027, 1, 9);
        await game.Body("LoginBonus.get_unread_info");
        game.Server.Change(me => { me.Purse.Spend(5); return (me.Of<Server.Calls.BattleTower.Climb>().Week, me.Of<Server.Calls.BattleTower.Climb>().Floor) = (Server.Clock.Monday, 7); });
        Assert.False((bool)(await game.Body("Home.get"))["unread_login_bonus"]!);
        game.Server.Clock.Advance(TimeSpan.FromDays(2));
        var home = await game.Body("Home.get");
        Assert.Equal((true, 82), ((bool)home["unread_login_bonus"]!, (int)home["quest_bet_status"]!));
        Assert.Equal(1, (int)(await game.Body("BattleTower.get_information"))["monster"]!["tower_number"]!);
    }
}
