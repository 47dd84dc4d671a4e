using Server;
using Mission = Tarnesk.Models.Mission;

namespace Tests;

[Collection("game")]
public class MissionTests
{
    static IEnumerable<Mission> Rows(Game game) => game.Host.World.FindAll<MissionFrame>().Where(row => row.Mission != null).Select(row => row.Mission);
    static bool IsWaiting(Mission mission) => mission.attained && !mission.confirmed;
    static void Receive(Game game, int id)
    {
        game.Until(() => game.Play.IsIdle && game.Host.World.FindAll<MissionFrame>().Any(row => row.Mission?.missionId == id), $"mission {id}");
        game.Host.Click(game.Host.World.FindAll<MissionFrame>().First(row => row.Mission?.missionId == id).Object.Find("achievementButton")!);
        game.Play.Rest(0.5);
    }

    [Fact]
    public void OneIsReceivedThenThePageAndWhatHasNoRoomWaits()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Enter();
        game.Server.Change(me =>
        {
            // Those for missions done come with the second day.
            me.Profile.BornAt = Server.Clock.Now;
            me.Count("quests", 3);
            me.Count("battles", 15);
            me.Count("gifts");
            me.Bag.Items[16010001] = Item.Most;
            return 0;
        });
        game.Tap("missionButton", 1);
        // Whatever waits is shown first; on this Monday nothing is secret.
        Assert.Null(game.Host.World.Find("Secret"));
        Assert.All(Rows(game), mission => Assert.True(IsWaiting(mission)));
        game.Tap("Daily");
        Assert.Equal([2001, 2002, 2003, 2004], Rows(game).Select(mission => mission.missionId));

        long coins = UserService.Instance.resource.battleCoin;
        Receive(game, 2004);
        Assert.Equal("MissionPrizeView", game.Shown);
        game.TapOnTop("closeButton", 1);
        Assert.Equal((coins + 20, 4), (UserService.Instance.resource.battleCoin, Rows(game).Count()));

        // Exactly those that are seen; two bring sweets, of which no more can be carried.
        game.Tap("receiveAllButton");
        game.Tap("okButton");
        Assert.Equal(("MissionReceivingAllView", 2), (game.Shown, game.Host.Find("resultContainer").GetAllBelow<MissionFrame>().Count(row => row.Object.Active)));
        game.TapOnTop("closeButton", 1);
        Assert.Equal("MissionUnreceivingAllView", game.Shown);
        game.TapOnTop("closeButton", 1);
        Assert.Equal(coins + 30, UserService.Instance.resource.battleCoin);
        game.Until(() => Rows(game).Count(IsWaiting) == 2, "the list anew");
        Assert.Equal([2002, 2007], Rows(game).Where(IsWaiting).Select(mission => mission.missionId));

        Receive(game, 2002);
        Assert.Contains("いっぱい", game.Play.Top!.Object.Find("messageText")!.Get<Text>()!.Value);
        game.TapOnTop("closeButton", 1);
        game.Server.Change(me => me.Bag.Items[16010001] = 0);
        // No answer comes, but the list knows.
        game.Server.Trouble.Next("_c=Mission.confirm", Fault.Cut, 4);
        Receive(game, 2002);
        game.Until(() => Rows(game).Count(IsWaiting) == 1 && game.Play.IsIdle, "the list anew");
        Assert.Equal([2007], Rows(game).Where(IsWaiting).Select(mission => mission.missionId));
        game.TapOnTop("closeButton");
        Assert.Equal("HomeView", game.Shown);
    }

    // It was done, midnight came, and the page is still open.
    [Fact]
    public void WhatWasDoneYesterdayIsPaidByLetter()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Enter();
        game.Server.Change(me =>
        {
            me.Count("quests", 3);
            return 0;
        });
        game.Tap("missionButton", 1);
        game.Tap("Daily");
        Receive(game, 2001);
        game.TapOnTop("closeButton", 1);
        game.Server.Clock.Day = new(2027, 1, 5);
        Receive(game, 2002);
        Assert.Contains("手紙", game.Play.Top!.Object.Find("messageText")!.Get<Text>()!.Value);
        game.TapOnTop("closeButton", 1);
        Assert.DoesNotContain(Rows(game), IsWaiting);
        Assert.Equal(["magic*5", "16010001"], game.Server.Change(me => me.Of<Letters>().All.Where(letter => letter.Subject.EndsWith("ごほうび")).Select(letter => $"{letter.Gives}")));
        game.Server.Clock.Day = new(2027, 1, 6);
        Assert.Equal(2, game.Server.Change(me => me.Of<Letters>().All.Count(letter => letter.Subject.EndsWith("ごほうび"))));
    }

    [Fact]
    public void ThePageThatIsSeenIsTheOneThatIsReceived()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Clock.Day = new(2027, 1, 8);
        game.Server.Change(me =>
        {
            foreach (var what in new[] { "quests", "battles", "enemies", "draws", "gifts", "growth" }) me.Count(what, 100);
            return 0;
        });
        game.Tap("missionButton", 1);
        game.Tap("Secret");
        Assert.Equal(3, Rows(game).Count(IsWaiting));
        game.Tap("Daily");
        game.Host.Click(game.Host.Find("pageManager").Find("rightButton")!);
        game.Play.Rest(0.5);
        var seen = Rows(game).Select(mission => mission.missionId).ToList();
        // It is still open after a look at another tab.
        game.Tap("Secret");
        game.Tap("Daily");
        game.Tap("receiveAllButton");
        game.Tap("okButton");
        Assert.Equal(seen, game.Host.Find("resultContainer").GetAllBelow<MissionFrame>().Where(row => row.Object.Active).Select(row => row.Mission.missionId));
        game.TapOnTop("closeButton", 1);
        Assert.Equal("Daily", game.Host.World.FindAll<Tab>().First(tab => tab.Button.Chosen).Object.Name);
    }

    [Theory]
    [InlineData(4, "2017-03-05 23:59:00", "03月05日(日) 23:59まで")]
    [InlineData(1, "0000-00-00 00:00:00", "")]
    [InlineData(12, "", "")]
    public void WhatWasReceivedSaysUntilWhenItWaitsWhateverItsKind(int kind, string end, string told)
    {
        using var game = new Game();
        game.Enter();
        ViewService.Instance.AddModalView(new MissionUnreceivingAllView.Context { noGetConfirmList = [new(Json.Deserialize($$"""{"mission_id":1,"mission_type":{{kind}},"expire_date":"{{end}}","need_count":1}""").dictionary)] });
        game.Until(() => game.Shown == "MissionUnreceivingAllView", "the list");
        Assert.Equal(told, game.Text("limitText"));
    }

    [Fact]
    public void HeroesOnceGatheredMayLeaveAndTheCrowsHaveABoxOfTheirOwn()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me =>
        {
            while (me.Roster.Heroes.Count < 15) me.Give(10123001);
            while (me.Roster.Crows.Count < me.Roster.CrowCapacity) me.GiveCrow(1);
            me.Count("growth");
            return Server.Mission.Waiting(me).Count();
        });
        game.Server.Change(me => me.Roster.Heroes.RemoveAll(hero => me.Roster.Heroes.IndexOf(hero) > 9));
        game.Tap("missionButton", 1);
        Assert.Contains(Rows(game), mission => mission is { missionId: 1010, attained: true, keepCount: 15 });
        Receive(game, 1009);
        Assert.Contains("鴉がいっぱい", game.Play.Top!.Object.Find("messageText")!.Get<Text>()!.Value);
    }

    [Fact]
    public void DaysAndWeeksBeginAnew()
    {
        using var game = new Game();
        game.Enter();
        int[] Waiting() => game.Server.Change(me => Server.Mission.Waiting(me).Select(mission => mission.Id).Where(id => id is 2001 or 2002 or 3001 or 1002).ToArray());
        game.Server.Clock.Day = new(2027, 1, 9);
        game.Server.Change(me => { me.Count("quests", 20); return 0; });
        Assert.Equal([1002, 2001, 2002, 3001], Waiting());
        game.Server.Clock.Day = new(2027, 1, 10);
        Assert.Equal([1002, 3001], Waiting());
        game.Server.Change(me => { me.Count("quests"); return 0; });
        Assert.Equal([1002, 2001, 3001], Waiting());
        game.Server.Clock.Day = new(2027, 1, 11);
        Assert.Equal([1002], Waiting());
    }
}
