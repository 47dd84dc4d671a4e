using Desktop;
using Server;
using Tarnesk.Models;

namespace Tests;

/// <summary>The pages that greet the player after a day's first login.</summary>
[Collection("game")]
public class LoginTests
{
    static void Next(Game game, int times)
    {
        for (int i = 0; i < times; i++) game.TapOnTop("nextButton", 1.5);
    }

    [Fact]
    public void TheyFollowEachOtherOnceADayAndEverythingIsInThePurseFromTheStart()
    {
        using var game = new Game(greets: Greetings.Gifts);
        game.Enter();
        game.Until(() => game.Shown == "LoginBonusContinueView", "the month");
        long magic = UserService.Instance.resource.magic;
        // Long enough to see what came.
        Assert.False(game.Play.Top!.Object.Find("closeButton")!.Get<Button>()!.Usable);
        game.Until(() => game.Play.Top.Object.Find("closeButton")!.Get<Button>()!.Usable, "the end of the month's page");
        game.TapOnTop("closeButton");
        game.Until(() => game.Shown == "LoginBonusView", "the week");
        game.TapOnTop("infoButton");
        Assert.Contains(game.Host.World.FindAll<Text>(), text => text.Value.Contains("手紙で届きます"));
        game.Host.Click(game.Host.World.FindAll<WebViewWindow>().Single().Object.Find("closeButton")!);
        game.Until(() => !game.Host.World.FindAll<WebViewWindow>().Any(), "the week again");
        Next(game, 1);
        game.Until(() => game.Shown == "LoginBonusGetPopUp", "the gift");
        game.TapOnTop("closeButton");
        Assert.Contains("魔石×50", game.Text("balloonText"));
        Next(game, 1);
        game.Until(() => game.Shown == "LoginBonusBeginnerView", "the hero");
        Assert.Equal("圓", game.Play.Top!.Object.Find("nameText")!.Get<Text>()!.Value);
        Next(game, 3);
        Assert.Equal(("HomeView", magic), (game.Shown, UserService.Instance.resource.magic));

        ViewService.Instance.ChangeView("HomeView");
        game.Until(() => game.Shown == "HomeView" && game.Play.IsIdle, "home");
        game.Play.Rest(1);
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void WhoeverIsAtHomeAtMidnightIsGreeted()
    {
        using var game = new Game(greets: Greetings.Gifts);
        game.Server.Clock.Advance(new TimeSpan(11, 59, 0));
        game.Server.Change(me => me.Of<Server.Calls.LoginBonus.Visits>().Last = Server.Clock.Today);
        game.Enter();
        Assert.Equal("HomeView", game.Shown);
        game.Server.Clock.Advance(TimeSpan.FromMinutes(1));
        game.Until(() => game.Shown == "LoginBonusContinueView", "the gifts of the new day");
    }

    // The first of a week greets until it has given all, then the next one follows.
    [Fact]
    public void EveryWeekIsGreetedByItsEvents()
    {
        DateOnly first = new(2027, 1, 4);
        using var game = new Game(greets: Greetings.Gifts);
        game.Server.Clock.Day = first;
        var events = game.Server.Change(me =>
        {
            me.Profile.BornAt = Server.Clock.Now;
            // They come when the gifts for beginners are over.
            me.Of<Server.Calls.LoginBonus.Visits>().Total = 10;
            return me.World.Tables.Rows<Festival>("events").Where(festival => festival.Gifts is { Length: > 0 }).ToList();
        });
        List<(string Id, DateOnly Day)> greeters = [];
        for (var day = 0; day < Calendar.Weeks * 7; day++)
            if (events.Find(festival => festival.Week == day / 7 + 1 && festival.Day <= day % 7 && greeters.TrueForAll(greeter => greeter.Id != festival.Id)) is { } next)
                greeters.Add((next.Id, first.AddDays(day)));
        Assert.Equal(Calendar.Weeks, greeters.DistinctBy(greeter => greeter.Day.Monday()).Count());
        foreach (var (id, day) in greeters)
        {
            if (day != first) game.StartAgain();
            game.Server.Clock.Day = day;
            game.Enter();
            game.Until(() => game.Shown != nameof(HomeView), "the first gifts");
            List<string> pages = [];
            new Newcomer(game.Play).Play(() =>
            {
                if (game.Shown is ['E', ..] view && view.EndsWith("LoginBonusView", StringComparison.Ordinal) && !pages.Contains(view)) pages.Add(view);
                return game.Shown == nameof(HomeView);
            });
            Assert.Equal([ViewService.Library.ClassOf($"Event{id}LoginBonusView") != null ? $"Event{id}LoginBonusView" : nameof(EventLoginBonusView)], pages);
            game.Server.Change(me => me.Of<Standings>().Of(id).Greetings = 99);
        }
    }

    static List<LoginBonus.Bonus> Days(int count, int today) => [.. Enumerable.Range(1, count).Select(day =>
        new LoginBonus.Bonus(Json.Deserialize($$"""{"index_no":{{day}},"money":{{day * 10}},"state":{{(day < today ? 2 : day == today ? 1 : 0)}}}""").dictionary))];

    static LoginBonus.TotalBonus Total(int days, int state) => new(Json.Deserialize($$"""{"login_total":{{days}},"magic":{{days}},"state":{{state}}}""").dictionary);

    [Fact]
    public void TheLastDayOfAWeekShowsTheNextOneAndARoundNumberOfDaysIsCelebrated()
    {
        using var game = new Game();
        game.Enter();
        bool isClosed = false;
        ViewService.Instance.AddModalView(new LoginBonusView.Context
        {
            loginBonusInfo = new(Json.Deserialize("{}").dictionary) { legularBonusList = Days(14, 7), totalBonusList = [Total(5, 1), Total(10, 0)] }, onCloseEvent = () => isClosed = true,
        });
        game.Until(() => game.Shown == "LoginBonusView" && game.Play.IsIdle, "the page");
        Next(game, 1);
        game.TapOnTop("closeButton", 2);
        Assert.Equal(["8日目", "9日目"], game.Play.Top!.Object.GetAllBelow<LoginBonusIcon>().Where(icon => icon.Object.Active).Take(2).Select(icon => icon.Object.Find("dayText")!.Get<Text>()!.Value));
        Next(game, 2);
        game.TapOnTop("closeButton", 2);
        Assert.Contains("魔石×10", game.Text("specialItemNameText"));
        Next(game, 1);
        Assert.True(isClosed);
    }

    [Fact]
    public void TheHeroesWhoMayStayHandOverADaysGiftBeforeTheirSecondWord()
    {
        const string Page = nameof(Event17072001LoginBonusView);
        using var game = new Game();
        game.Enter();
        LoginBonus.SpecialBonus today = new(Json.Deserialize("""{"index_no":1,"state":1,"money":500,"image_id":10415001}""").dictionary) { message1 = "ようこそ", message2 = "またあした" };
        ViewService.Instance.AddModalView(Page, ViewContext.Of(Page, "specialBonusList", new List<LoginBonus.SpecialBonus> { today }));
        game.Until(() => game.Shown == Page && game.Play.IsIdle, "the page");
        game.TapOnTop("nextButton");
        game.Until(() => game.Shown == nameof(Event17072001LoginBonusGetPopUp), "the gift");
        Assert.Equal("ようこそ", game.Text("talkText"));
        game.TapOnTop("closeButton");
        game.Until(() => game.Shown == Page && game.Text("talkText") == "またあした", "the second word");
        game.TapOnTop("nextButton");
        game.Until(() => game.Shown == "HomeView", "home");
    }

    [Theory, InlineData("Event17063001LoginBonusView", 5), InlineData("Event16122801LoginBonusView", 6), InlineData("Event16101301LoginBonusView", 7)]
    public void AnEventTellsHowManyGiftsStandInARow(string page, int count)
    {
        using var game = new Game();
        game.Enter();
        List<LoginBonus.SpecialBonus> days = [.. Enumerable.Range(1, 14).Select(day => new LoginBonus.SpecialBonus(Json.Deserialize($$"""{"index_no":{{day}},"state":0,"money":500,"image_id":10415001}""").dictionary))];
        ViewService.Instance.AddModalView(page, ViewContext.Of(page, "specialBonusList", days));
        game.Until(() => game.Shown == page && game.Play.IsIdle, "the page");
        var gifts = game.Play.Top!.Object.GetAllBelow<LoginBonusIcon>().Where(icon => icon.Object.ActiveInTree).Select(icon => icon.Object).ToList();
        Assert.Equal(count, gifts.FindIndex(gift => gift.Position.Y < gifts[0].Position.Y));
    }

    [Theory]
    [InlineData("LoginBonusView"), InlineData("LoginBonusContinueView"), InlineData("LoginBonusBeginnerView")]
    public void APageThatKnowsNothingCanBeLeft(string page)
    {
        using var game = new Game();
        game.Enter();
        ViewService.Instance.AddModalView(page);
        game.Play.Rest();
        if (game.Shown == page) game.TapOnTop(page == "LoginBonusContinueView" ? "closeButton" : "nextButton");
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void ALongMonthShowsTheDayOfTodayAndAHeroBeforeAnItem()
    {
        using var game = new Game();
        game.Enter();
        var days = Enumerable.Range(1, 23).Select(day => $$"""{"index_no":{{day}},"state":{{(day < 16 ? 2 : day == 16 ? 1 : 0)}},"card":{"card_id":10114002,"card_name":"朱里"},"item_1":{"item_id":"16010001","item_name":"金平糖"},"quantity_1":2}""");
        ViewService.Instance.AddModalView(new LoginBonusContinueView.Context { loginBonusInfo = new(Json.Deserialize($$"""{"month_bonus":[{{string.Join(',', days)}}]}""").dictionary) });
        game.Until(() => game.Shown == "LoginBonusContinueView", "the month");
        game.Play.Rest(0.5);
        Assert.Equal("朱里", game.Text("centerItemName"));
        var icons = game.Play.Top!.Object.GetAllBelow<LoginBonusIcon>().ToList();
        Assert.Equal(23, icons.Count);
        var (list, today) = (icons[15].Object.GetAbove<ScrollView>()!.Object, icons[15].Object);
        Assert.True(list.Rect.Contains(System.Numerics.Vector2.Transform(today.Rect.Center, today.WorldMatrix) - list.Position));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void InTheFifthWeekAQuestionComesBetweenAndIsAskedUntilItIsAnswered(bool isAnswerLost)
    {
        using var game = new Game(greets: Greetings.Gifts);
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Server.Clock.Advance(TimeSpan.FromDays(4 * 7));
        game.Enter();
        game.Until(() => game.Shown == "Event17092802MainPageView", "the question");
        int tea = game.Server.Change(me => me.Bag.Count(16010003));
        if (isAnswerLost) game.Server.Trouble.Next("_c=Event17092802.vote", Server.Fault.Cut, 4);
        game.TapOnTop("answerButton2", 1.5);
        // What is on record is shown.
        if (isAnswerLost) game.Until(() => game.Play.Top!.Object.Find("receivedStamp")!.Active, "the stamp");
        else
        {
            game.Until(() => game.Shown == "LoginVoteCompleteBasePopup", "the thanks");
            game.TapOnTop("twitterButton");
            Assert.Contains("/tweet?eventid=17092802&voteid=1&answerid=answer2%", game.Host.World.Machine.Opened.Single());
        }
        game.TapOnTop("closeButton", 1);
        // The greetings go on.
        game.Until(() => game.Shown == "LoginBonusView", "the week");
        Assert.Equal(tea + 1, game.Server.Change(me => me.Bag.Count(16010003)));
        // A server need not say that it has nothing to ask.
        game.Server.Trouble.Meddle = (call, reply) => { if (call == "Home.get") { reply["body"] = reply["body"]!.DeepClone(); reply["body"]!.AsObject().Remove("event_vote"); } };
        game.Play.Top!.RemoveSelf();
        ViewService.Instance.ChangeView("HomeView");
        game.Until(() => game.Shown == "HomeView" && game.Play.IsIdle, "home");
        game.Play.Rest(1);
        Assert.Equal("HomeView", game.Shown);
    }
}
