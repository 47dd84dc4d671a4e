using Desktop;

namespace Tests;

/// <summary>Plays as somebody who has never seen the game: does what the guide says, or else whatever leads on.</summary>
[Collection("game")]
public class NewPlayerTests
{
    [Fact]
    public void FromThePrologueToTheFirstVictoryAndTheFirstGifts()
    {
        using var game = new Game(newPlayer: true, greets: Server.Greetings.Gifts);
        game.Enter();
        new Newcomer(game.Play).Play(() => game.Shown == "GachaAnimationView");
        // Who leaves in the middle comes back to where the lesson was.
        game.StartAgain();
        game.Enter();
        Assert.Equal("GachaSelectGenerationContinuityView", game.Shown);
        var player = new Newcomer(game.Play);
        player.Play(() => game.Shown == "QuestResultDeckView");
        player.Play(() => game.Shown == "QuestView" && !TutorialService.Instance.already);
        // What is left waits at the places that have opened.
        Assert.All(UserService.Instance.status.tutorialIds, open => Assert.True(open.tutorialId > 3));
        Assert.Equal(Newcomer.Name, game.Text("nameText"));

        // Nothing came between the player and the first quest. Now there is one greeting.
        TutorialService.Instance.OnCloseTutorial();
        ViewService.Instance.ChangeView("HomeView");
        game.Until(() => game.Shown == "LoginBonusBeginnerView", "the first gift");
        player.Play(() => game.Shown == "HomeView");
        Assert.False((bool)game.Play.Ask(Tarnesk.Commands.Home.Get(false)).dictionary["unread_login_bonus"]);

        // All other gifts begin on the next day, and with their first one.
        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        var tomorrow = game.Play.Ask(Tarnesk.Commands.LoginBonus.GetUnreadInfo()).dictionary;
        Assert.Equal([2, 1, 1], new[] { "beginners_bonus", "regular_bonus", "month_bonus" }.Select(page => tomorrow.GetObject(page).collection.FindIndex(day => day.dictionary.GetValue("state", 0) == 1) + 1));
        Assert.False((bool)game.Play.Ask(Tarnesk.Commands.Home.Get(false)).dictionary["unread_login_bonus"]);
    }

    [Fact]
    public void EachVictoryOfTheFirstChapterLeadsToThePlaceItOpens()
    {
        using var game = new Game(newPlayer: true);
        game.Enter();
        const int Infirmary = 6;
        List<int> lessons = [];
        var player = new Newcomer(game.Play)
        {
            Watch = taps =>
            {
                if (TutorialService.Instance.GetTutorialId() is not 0 and var lesson && lessons.LastOrDefault() != lesson) lessons.Add(lesson);
                // Strong heroes, so that no bad luck in a battle ends the way. And one who is tired, as after a fall, until the guide has led to the infirmary.
                if (taps) game.Server.Change(me =>
                {
                    me.Roster.Heroes.ForEach(hero => hero.Exp = Math.Max(hero.Exp, Server.Growth.Start(12)));
                    if (!lessons.Contains(Infirmary) && me.Roster.Heroes.Count > 0) (me.Roster.Heroes[0].Soul, me.Roster.Heroes[0].TiredAt) = (2, Server.Clock.Now);
                    return 0;
                });
            },
        };
        player.Play(() => game.Shown == "HomeView" && !TutorialService.Instance.already && game.Server.Change(me => me.Of<Server.Journey>().IsDone(10010105)));
        Assert.Equal([1, 2, 3, 24, Infirmary, 8, 4, 7], lessons);
    }

    [Fact]
    public void ALessonGoesWithTheScreenItBeganOn()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Profile.Tutorials[2] = 1);
        // Before the map loads, while it loads, and when it is there.
        foreach (int frames in new[] { 0, 4, 60 })
        {
            ViewService.Instance.ChangeView("HomeView");
            game.Until(() => UserService.Instance.status.tutorialIds.Count == 1 && game.Shown == "HomeView" && game.Play.IsIdle, "the home screen");
            ViewService.Instance.ChangeView(new QuestView.Context());
            for (int i = 0; i < frames; i++) game.Play.Step();
            ViewService.Instance.ChangeView("HomeView");
            game.Until(() => game.Shown == "HomeView" && game.Play.IsIdle, "the home screen again");
            game.Play.Rest(0.5);
            Assert.NotEqual(2, TutorialService.Instance.GetTutorialId());
        }
        ViewService.Instance.ChangeView(new QuestView.Context());
        game.Until(() => TutorialService.Instance.GetTutorialId() == 2, "the lesson");
    }
}
