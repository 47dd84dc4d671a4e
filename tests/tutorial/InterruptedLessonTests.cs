using Desktop;
using Commands = Tarnesk.Commands;

namespace Tests;

/// <summary>The program ends in the middle of lessons, wherever something has been done, and is begun anew. The player does what the guide says and never skips.</summary>
[Collection("game")]
public sealed class InterruptedLessonTests : IDisposable
{
    const int MostStarts = 10;

    Game game = null!;

    public void Dispose() => game.Dispose();

    // What the server has kept of the work in lessons.
    string Done() => game.Server.Change(me => System.Text.Json.JsonSerializer.Serialize(new { Town = me.Of<Server.Town>(), me.Roster }));

    void Play(Func<bool> isThere) => new Newcomer(game.Play).Play(isThere);

    /// <summary>To where the lesson begins by itself.</summary>
    void Begin(int lesson, string screen)
    {
        if (screen == "QuestResultDeckView")
        {
            game.Play.Ask(Commands.Home.Get(false));
            // What the client has heard of the houses may be old.
            UserService.Instance.status.smithy = UserService.Instance.status.garden = new(Json.Deserialize("""{"state":"1"}""").dictionary);
            game.Open(screen);
        }
        else ViewService.Instance.ChangeView(screen == "Altar" ? new GachaSelectGenerationContinuityView.Context { generation = 2 } : ViewContext.Of(screen, "showInfoMenuOnChangeView", true));
        Play(() => TutorialService.Instance.GetTutorialId() == lesson || game.Shown == "DeckSelectView");
        Assert.Equal(lesson, TutorialService.Instance.GetTutorialId());
    }

    [Theory]
    [InlineData(4, "QuestResultDeckView"), InlineData(7, "QuestResultDeckView"), InlineData(8, "QuestResultDeckView"), InlineData(9, "QuestResultDeckView"), InlineData(29, "QuestResultDeckView")]
    [InlineData(6, "FacilityView"), InlineData(12, "StrategyView"), InlineData(24, "Altar"), InlineData(31, "BattleTowerView")]
    public void EveryLessonComesToItsEnd(int lesson, string screen)
    {
        game = new();
        game.Enter();
        game.Server.Change(me =>
        {
            me.Profile.Tutorials[lesson] = 1;
            (me.Of<Server.Town>().Of("smithy").Level, me.Bag.Items[1002]) = (2, 1);
            if (lesson == 6) (me.Roster.Heroes[0].Soul, me.Roster.Heroes[0].TiredAt) = (0, Server.Clock.Now);
            return me.GiveGear(me.World.Equipment.Values.First(kind => kind.Part == Server.Gear.Weapon && kind.Job == me.World.Jobs[0].Id).Id, 1);
        });
        for (int starts = 0; game.Server.Change(me => me.Profile.Tutorials.ContainsKey(lesson)); starts++)
        {
            Assert.True(starts < MostStarts, "there is no end");
            game.StartAgain();
            game.Enter();
            Begin(lesson, screen);
            var before = Done();
            Play(() => !TutorialService.Instance.already || Done() != before);
        }
        // What is left are his last words.
        Play(() => !TutorialService.Instance.already);
    }

    [Fact]
    public void FromTheFirstStartToTheFirstVictory()
    {
        game = new(newPlayer: true);
        bool IsOver() => game.Server.Change(me => me.Of<Server.Journey>().IsDone(10010102));
        game.Enter();
        // Each time a little later, since nobody gets on who ends after every summoning.
        for (int steps = 1; !IsOver(); steps++)
        {
            Assert.True(steps < MostStarts, "there is no end");
            var seen = Done();
            int changes = 0;
            Play(() => seen != (seen = Done()) && ++changes == steps || IsOver());
            game.StartAgain();
            game.Enter();
        }
    }

    [Fact]
    public void WhoeverHasCalledAHeroIsNotAskedToCallAnotherOne()
    {
        game = new(newPlayer: true);
        game.Server.Change(me =>
        {
            (me.Profile.Nickname, me.Profile.Tutorials[1], me.Of<Server.Calls.Tutorial.Lesson>().Called) = (Newcomer.Name, 6, true);
            return me.Give(10415001);
        });
        game.Enter();
        Play(() => game.Server.Change(me => !me.Profile.Tutorials.ContainsKey(1)));
        Assert.Equal((10415001, 0), game.Server.Change(me => (me.Roster.Heroes[0].Id, me.Of<Server.Draws>().Count)));
    }

    [Fact]
    public void WhoLeavesALessonThatCannotGoOnHasItAgain()
    {
        game = new();
        game.Enter();
        game.Server.Change(me => me.Profile.Tutorials[4] = 1);
        Begin(4, "QuestResultDeckView");
        Tire(soul: 0);
        Play(() => game.Host.World.Find("message")?.Get<Text>()?.Value.Contains("送り出してやりな") == true);
        game.Play.Rest(3);
        game.Host.Click("startButton");
        game.Play.Rest(1);
        Assert.Equal((4, "DeckSelectExpeditionView"), (TutorialService.Instance.GetTutorialId(), game.Shown));
        game.Tap("closeButton", 1);
        Assert.Equal((false, "QuestView"), (TutorialService.Instance.already, game.Shown));
        Tire(soul: 3);
        Begin(4, "QuestResultDeckView");

        void Tire(int soul) => game.Server.Change(me =>
        {
            foreach (var seq in me.Decks[1].Slots.Where(seq => seq != 0)) (me.Hero(seq).Soul, me.Hero(seq).TiredAt) = (soul, Server.Clock.Now);
            me.DeckMoved(1);
            return 0;
        });
    }

    [Fact]
    public void ALessonWaitsUntilItsWorkCanBeDone()
    {
        game = new();
        game.Enter();
        bool Waits(int lesson, Action<Server.Player> change)
        {
            game.Server.Change(me =>
            {
                (me.Profile.Tutorials, me.Decks[0].Slots[0]) = (new() { [lesson] = 1 }, me.Roster.Heroes[0].Seq);
                change(me);
                return 0;
            });
            game.Play.Ask(Commands.Home.Get(false));
            return UserService.Instance.status.tutorialIds.Count == 0;
        }
        static void Raise(Server.Player me, string house, int seconds) => me.Of<Server.Town>().Of(house).ReadyAt = Server.ReadyAt.In(seconds);

        foreach (var (lesson, house) in new[] { (7, "garden"), (8, "smithy"), (12, "strategy") })
        {
            Assert.True(Waits(lesson, me => Raise(me, house, 600)));
            Assert.False(Waits(lesson, me => Raise(me, house, 0)));
        }
        // Without a seed only what grows already can be shown.
        Assert.True(Waits(7, me => me.Bag.Items.Clear()));
        Assert.False(Waits(7, me => (me.Of<Server.Town>().Garden[0].Seed, me.Of<Server.Town>().Garden[0].ReadyAt) = (15010001, Server.ReadyAt.In(600))));
        Assert.False(Waits(4, me => me.Decks[1].Slots[0] = me.Roster.Heroes[^1].Seq));
        Assert.True(Waits(4, me => (me.Roster.Heroes[^1].Soul, me.Roster.Heroes[^1].TiredAt) = (0, Server.Clock.Now)));
    }
}
