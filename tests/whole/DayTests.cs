using Desktop;
using Server;

namespace Tests.Whole;

/// <summary>A day as most players spend it, all of it by taps.</summary>
[Collection("game")]
public sealed class DayTests : IDisposable
{
    readonly Game game = new(greets: Greetings.Gifts);

    public void Dispose() => game.Dispose();

    T See<T>(Func<Player, T> look) => game.Server.Change(look);
    int QuestsWon => See(me => me.Of<Tally>().Counts.GetValueOrDefault("quests"));

    int Waiting => See(me => Server.Mission.Waiting(me).Count());

    void HomeFrom(string screen)
    {
        Assert.Equal(screen, game.Shown);
        game.Tap("homeButton", 1);
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void FromTheGreetingToTheLetters()
    {
        // Whoever has heard all lessons goes where he likes.
        See(me =>
        {
            me.Of<Server.Calls.Tutorial.Lesson>().Begun.UnionWith(Enumerable.Range(1, 40));
            return me.Of<Town>().Garden = [new(), new()];
        });
        game.Enter();
        Assert.Equal("LoginBonusContinueView", game.Shown);
        var player = new Newcomer(game.Play);
        player.Play(() => game.Shown == "HomeView");
        player.Play(() => game.Shown == "QuestView" && QuestsWon > 0);
        HomeFrom("QuestView");

        int waiting = Waiting;
        game.Tap("missionButton", 1);
        game.TapOnTop("achievementButton");
        game.TapOnTop("closeButton", 1);
        game.TapOnTop("closeButton", 1);
        Assert.Equal(("HomeView", waiting - 1), (game.Shown, Waiting));

        long rice = See(me => me.Purse.Resources[0]);
        game.Tap("shopButton", 1);
        game.TapAt<ShopBuyResourceData>(_ => true, 1);
        game.TapOnTop("changeButton", 1);
        game.TapOnTop("completionButton", 1);
        Assert.Equal(rice + 500, See(me => me.Purse.Resources[0]));
        Assert.Equal("ShopView", game.Shown);
        game.Tap("closeButton", 1);

        game.Tap("button4");
        game.TapAt<HomeSubButton>(button => button.Object.GetBelow<Text>()?.Value == "花園", 2);
        game.Tap("viewButton", 2);
        game.Host.Click(game.Host.World.FindAll<GardenArea>().First().Object);
        game.Play.Rest(0.5);
        game.TapAt<GardenSeedButton>(button => button.Name == "杉の種");
        game.Tap("startButton");
        game.Tap("confirmButton", 2);
        Assert.NotEqual(0, See(me => me.Of<Town>().Garden[0].Seed));
        HomeFrom("GardenWindow");

        int letters = See(me => me.Of<Letters>().All.Count(letter => !letter.Opened));
        game.Tap("mailBoxButton", 1);
        game.Tap("receiveAllButton");
        game.Tap("okButton", 1);
        while (game.Shown != "MailBox2View") game.TapOnTop("completeButton", 1);
        game.Tap("closeButton");
        Assert.Equal(("HomeView", true), (game.Shown, See(me => me.Of<Letters>().All.Count(letter => !letter.Opened)) < letters));
        // The navigator has other advice by now.
        game.Until(() => !game.Text("zazuduText").Contains("手紙"), "the next advice");
    }
}
