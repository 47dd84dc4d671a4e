using Server;

namespace Tests;

[Collection("game")]
public sealed class EventRoadTests
{
    /// <summary>Every event of the calendar opens from the list of banners, each of its ways leads somewhere, and one gets home.</summary>
    [Fact]
    public void EveryEventOpensFromItsBannerAndAllItsWaysLeadSomewhere()
    {
        using var game = new Game();
        var pages = game.Server.Change(me =>
        {
            var events = me.World.Tables.Rows<Festival>("events");
            foreach (var festival in events) me.Of<Standings>().Of(festival.Id).Visited = true;
            return events.Select(festival => festival.View).Where(view => view?.EndsWith("MainPageView") == true).ToList();
        });
        game.Enter();
        List<string> dead = [];
        foreach (var page in pages)
        {
            OpenBanner(game, page);
            int ways = Ways(game).Length;
            for (int i = 0; i < ways; i++)
            {
                if (game.Shown != page) OpenBanner(game, page);
                var way = Ways(game)[i];
                if (way.Object.Get<Button>() is { Usable: false }) continue;
                game.Host.Click(way.Object);
                game.Play.Rest(0.1);
                if (game.Shown == page) dead.Add($"{page}: {way.Object.Name}");
                game.Play.CloseOthers();
            }
            if (game.Shown != page) OpenBanner(game, page);
            game.Tap("closeButton", 0.1);
            Assert.True(game.Shown is nameof(BannerListPopUp) or nameof(HomeView), $"{page} leads to {game.Shown}");
            game.Play.CloseOthers();
        }
        Assert.Equal([], dead);
    }

    /// <summary>A quest's result can't be shown again, so an event that it has opened leads on to the map.</summary>
    [Fact]
    public void FromAQuestsResultEveryEventLeadsToTheMapOrHome()
    {
        using var game = new Game();
        var pages = game.Server.Change(me =>
        {
            foreach (var festival in me.World.Tables.Rows<Festival>("events")) me.Of<Standings>().Of(festival.Id).Visited = true;
            return me.World.Tables.Rows<Festival>("events").Select(festival => festival.View).Where(view => view?.EndsWith("MainPageView") == true).Append(nameof(EventAdventView)).ToList();
        });
        game.Enter();
        List<string> lost = [];
        foreach (var page in pages)
        {
            game.Open(nameof(QuestResultDeckView));
            // Nor does a lost answer keep anybody there.
            game.Server.Trouble.Next("_c=Event", Fault.Cut);
            ViewService.Instance.ChangeView(page!);
            game.Until(() => game.Shown == page && game.Play.IsIdle, page!);
            game.TapOnTop("closeButton", 0);
            game.Until(() => game.Play.Top != null && game.Shown != page && game.Play.IsIdle, "the way out");
            if (game.Shown is not ("QuestView" or "HomeView")) lost.Add($"{page}: {game.Shown}");
            game.Play.CloseOthers();
        }
        Assert.Equal([], lost);
    }

    static EventLink[] Ways(Game game) => [.. game.Play.Top!.Object.GetAllBelow<EventLink>()];

    static void OpenBanner(Game game, string page)
    {
        game.Open(nameof(BannerListPopUp));
        game.Host.World.FindAll<EventBannerInList>().First(banner => banner.bannerInfo?.viewName == page && banner.Object.GetAbove<BannerListPopUp>() != null).OnClickEventButton();
        game.Until(() => game.Shown == page && game.Play.IsIdle, page);
    }
}
