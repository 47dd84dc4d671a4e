using Server;

namespace Tests;

[Collection("game")]
public sealed class BirdTests
{
    [Fact]
    public void AStoryIsToldOnceAndItsHeroStays()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Server.Clock.Day = new(2027, 1, 29);
        int Friends() => game.Server.Change(me => me.Roster.Heroes.Count(hero => hero.Id == 10315001));
        int before = Friends();
        game.Enter();
        ViewService.Instance.AddModalView("Event17031602MainPageView");
        game.Until(() => game.Shown == nameof(Talk3View), "the story");
        game.Play.Until(() => game.Play.Top is not Talk3View || Read(game), "its end");
        game.Until(() => game.Shown == nameof(Event17031602UnitJoinPopup), "the new friend");
        Assert.Equal(before + 1, Friends());
        game.Tap("closeButton");
        game.Until(() => game.Shown == nameof(Event17031602DescriptionView), "what the event is");
        game.Tap("closeButton");
        game.Until(() => game.Shown == nameof(Event17031602MainPageView), "the page");
        game.Play.Rest(0.5);
        Assert.Equal(nameof(Event17031602MainPageView), game.Shown);
        game.Tap("closeButton");
        game.Until(() => game.Shown == nameof(HomeView), "home");
    }

    static bool Read(Game game)
    {
        game.Host.Click(new Vector2(0, 150));
        return false;
    }
}
