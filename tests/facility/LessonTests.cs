using Desktop;
using Commands = Tarnesk.Commands;

namespace Tests;

/// <summary>Lessons that begin with a new place. The player does what the guide says.</summary>
[Collection("game")]
public sealed class LessonTests : IDisposable
{
    readonly Game game = new();
    readonly Newcomer player;

    public LessonTests()
    {
        game.Enter();
        player = new(game.Play);
    }

    public void Dispose() => game.Dispose();

    /// <summary>From the last page of a quest's result on.</summary>
    void PlayAfterQuest(int lesson)
    {
        game.Play.Ask(Commands.Home.Get(false));
        game.Open("QuestResultDeckView");
        player.Play(() => TutorialService.Instance.already || game.Shown == "DeckSelectView");
        Assert.Equal(lesson, TutorialService.Instance.GetTutorialId());
        player.Play(() => !TutorialService.Instance.already);
        Assert.False(game.Server.Change(me => me.Profile.Tutorials.ContainsKey(lesson)));
    }

    [Fact]
    public void AFirstWeaponCostsNothingAndHasRoomForTheFirstRune()
    {
        game.Server.Change(me =>
        {
            (me.Profile.Tutorials[8], me.Profile.Tutorials[9], me.Purse.Money) = (1, 1, 0);
            me.Bag.Items.Clear();
            me.Roster.Pieces.Clear();
            return true;
        });
        PlayAfterQuest(8);
        game.Until(() => game.Shown == "HomeView", "home");
        Assert.Equal(1, game.Server.Change(me => me.Roster.Pieces.Count(piece => piece.Level > 0)));

        // The next one waits for a better smithy, and for all that a rune takes.
        game.Play.Ask(Commands.Home.Get(false));
        Assert.Empty(UserService.Instance.status.tutorialIds);
        game.Server.Change(me => (me.Of<Server.Town>().Of("smithy").Level, me.Purse.Money, me.Bag.Items[1002]) = (2, 1000, 1));
        PlayAfterQuest(9);
        Assert.Equal([1002], game.Server.Change(me => me.Roster.Pieces.Single(piece => piece.Level > 0).Runes));
    }

    [Fact]
    public void ThoseWhoStayAtHomeGoOnTheFirstExpedition()
    {
        game.Server.Change(me =>
        {
            me.Profile.Tutorials[4] = 1;
            Array.Clear(me.Decks[1].Slots);
            return true;
        });
        PlayAfterQuest(4);
        game.Until(() => game.Shown == "HomeView", "home");
        var (travel, members) = game.Server.Change(me => (me.Of<Server.Town>().Travels.Single(), me.Decks[1].Slots.Count(seq => seq != 0)));
        Assert.Equal((1, 1, 5), (travel.Id, travel.Deck, members));
        // The next battle is for those who are still here.
        Assert.Equal(0, (int)SaveDataService.Instance.GetValue(SaveDataKeys.SelectKeyDeckSelectTab));
    }

    [Fact]
    public void AHeroAtTheHighestLevelLeadsToTheWaysBeyond()
    {
        game.Server.Change(me =>
        {
            var leader = me.Hero(me.Decks[0].Slots.First(seq => seq != 0));
            leader.Exp = Server.Growth.Start(leader.MaxLevel) - 1;
            return true;
        });
        PlayAfterQuest(29);
        Assert.Equal("AllUnitInfoView", game.Shown);
    }

    [Fact]
    public void WhoHasLostASoulIsLedToABedInTheTownAndWakesAtOnce()
    {
        game.Server.Change(me =>
        {
            me.Profile.Tutorials[6] = 1;
            Array.Clear(me.Purse.Resources);
            return me.Purse.Magic = 0;
        });
        game.Play.Ask(Commands.Home.Get(false));
        Assert.Empty(UserService.Instance.status.tutorialIds);
        void Tire()
        {
            game.Server.Change(me =>
            {
                me.Changed(me.Roster.Heroes[0].Seq);
                return (me.Roster.Heroes[0].Soul, me.Roster.Heroes[0].TiredAt) = (2, Server.Clock.Now);
            });
            ViewService.Instance.ChangeView("HomeView");
            game.Until(() => TutorialService.Instance.already, "the way to the town");
        }
        // Who recovers while the player is in another window needs no bed any more.
        Tire();
        game.Host.World.Machine.TellFocus(false);
        game.Server.Clock.Advance(TimeSpan.FromMinutes(10));
        game.Host.World.Machine.TellFocus(true);
        game.Until(() => !TutorialService.Instance.already, "the end of the way");
        Tire();
        player.Play(() => TutorialService.Instance.GetTutorialId() == 6);
        // Who is on the way to the bed waits for the player.
        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        player.Play(() => game.Shown == "PavilionManagementPopUp" && !TutorialService.Instance.already);
        Assert.Equal(3, game.Server.Change(me => me.Roster.Heroes[0].Soul));
        Assert.Empty(UserService.Instance.status.tutorialIds);
    }

    [Fact]
    public void TheGuideLeadsFromHomeIntoTheTower()
    {
        game.Server.Change(me => me.Profile.Tutorials[31] = 1);
        ViewService.Instance.ChangeView("HomeView");
        player.Play(() => game.Play.Screens.Any(view => view is BattleTowerView));
        // First the tower is seen and explained.
        game.Until(() => game.Shown == "BattleTowerDescriptionPopUp", "the rules");
        game.TapOnTop("closeButton");
        game.TapOnTop("okButton");
        player.Play(() => game.Shown == "BattleTowerFormationView" && !TutorialService.Instance.already);
        Assert.Empty(UserService.Instance.status.tutorialIds);
        Assert.NotEmpty(game.Play.Ask(Commands.BattleTower.GetCrew()).collection);
    }
}
