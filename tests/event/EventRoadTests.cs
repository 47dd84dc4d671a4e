using Desktop;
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

    /// <summary>The week after its own, and on its Saturday.</summary>
    [Theory, InlineData(35, false), InlineData(33, true)]
    public void OutOfItsWeekAPageLeadsToNoQuests(int day, bool isOpen)
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Server.Clock.Advance(TimeSpan.FromDays(day));
        game.Enter();
        game.Open("Event17013101MainPageView");
        Assert.Equal((isOpen, isOpen), (game.Host.Find<Button>("questButton").Usable, game.Host.World.Find("questEndBg") == null));
    }

    /// <summary>From the banner to the quests, with what they bring to the shop, and out again.</summary>
    [Fact]
    public void WhoFightsForTheEventOfTheWeekCanBuyInItsShop()
    {
        const string Page = "Event17063001MainPageView";
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Enter();
        OpenBanner(game, Page);
        // The first visit begins with how it is played.
        game.Host.Click(game.Host.World.FindAll<WebViewWindow>().Single().Object.Find("closeButton")!);
        game.Play.Rest(0.5);
        Assert.Equal("0", game.Text("totalQuantity"));
        game.Tap("questButton");
        game.TapAt<FestivalPartButton>(part => part.GetPartId() == "50");
        game.TapAt<FestivalChapterButton>(_ => true);
        game.Tap("unitButton");
        game.Until(() => game.Shown == nameof(DeckSelectFestivalView), "the decks");
        game.Tap("startButton");
        new Newcomer(game.Play).Play(() => game.Shown == nameof(QuestResultView));

        OpenBanner(game, Page);
        long points = long.Parse(game.Text("totalQuantity"));
        Assert.True(points >= 20, $"{points} points");
        game.Server.Change(me => me.Of<Standings>().Of("17063001").Left = 500);
        game.Tap("shopButton");
        // The goods, the question, the thanks.
        game.Tap("changeButton");
        game.Tap("changeButton");
        game.Tap("completionButton");
        Assert.True(game.Server.Change(me => me.Of<Standings>().Of("17063001").Left) < 500);
        game.TapOnTop("closeButton");
        Assert.Equal(Page, game.Shown);
        // Points that are spent were won all the same.
        Assert.Equal($"{points}", game.Text("totalQuantity"));
        game.TapOnTop("closeButton");
        Assert.Equal(nameof(BannerListPopUp), game.Shown);
    }

    [Fact]
    public void WhatEndsAtMidnightEndsWithAWord()
    {
        using var game = new Game();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Server.Clock.Day = new(2027, 1, 10);
        game.Enter();
        ViewService.Instance.ChangeView(new QuestView.Context { memory = new() { tabId = 2, partId = "50", selectIdType = 2 } });
        game.Until(() => game.Shown == nameof(QuestView), "the event's quests");
        game.Tap("unitButton");
        game.Until(() => game.Shown == nameof(DeckSelectFestivalView), "the decks");
        game.Server.Clock.Day = new(2027, 1, 11);
        game.Tap("startButton");
        game.Until(() => game.Shown == nameof(DeckErrorWeekDialog), "the word");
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
