using Server;

namespace Tests;

/// <summary>What greets the player on the home screen, one after the other.</summary>
[Collection("game")]
public class HomeChainTests
{
    [Fact]
    public void AnnouncementsComeAsAPageAndThenAsPosters()
    {
        using var game = new Game(greets: Greetings.Posters);
        game.Enter();
        game.Until(() => game.Host.World.Find("browserButton") != null, "the page");
        game.Tap("closeButton");
        game.Until(() => game.Shown == "HomePosterView", "the posters");

        Assert.Equal("1 / 3", game.Text("pageText"));
        Assert.False(game.Play.Top!.Object.Find("leftButton")!.Active);
        for (int i = 0; i < 2; i++)
        {
            game.Host.Click(game.Play.Top.Object.Find("rightButton")!);
            game.Play.Rest(0.3);
        }
        Assert.Equal("3 / 3", game.Text("pageText"));
        Assert.False(game.Play.Top.Object.Find("rightButton")!.Active);
        game.Tap("closeButton");
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void HeroesOfAnEventAndPairsWithAGiftComeOnce()
    {
        using var game = new Game(greets: Greetings.Posters);
        int had = game.Server.Change(me =>
        {
            foreach (var poster in me.World.Tables.Rows<Server.Calls.Announcement>("posters")) me.Of<Server.Calls.LoginBonus.Visits>().Posters.Add(poster.Id);
            while (!me.Calendar.IsOn("17072001")) me.Profile.BornAt = me.Profile.BornAt.AddDays(-1);
            var (one, other) = Bonds.Pairs(me).First();
            me.Of<Bonds>().Grow(one.Id, other.Id, Bonds.Full);
            return me.Bag.Count(16010003);
        });
        game.Enter();
        game.Until(() => game.Shown == "HomeEventPopUp", "the heroes");
        Assert.Equal("運命の出会い", game.Text("titleText"));
        game.Tap("closeButton");
        game.Until(() => game.Shown == "HomeConfirmationPopUp", "the gift");
        game.Tap("closeButton");
        game.Until(() => game.Shown == "HomeView", "the home screen");
        Assert.Equal(had + 1, game.Server.Change(me => me.Bag.Count(16010003)));

        ViewService.Instance.ChangeView("HomeView");
        game.Play.Rest(1);
        Assert.Equal("HomeView", game.Shown);
    }

    // A server that has much to tell, of which some leads to pages that are gone.
    const string Home = """
        {"has_quest":false,"unread_login_bonus":true,"love_bonus":[],"main_card_trust_level":7,
         "event":{"event_popup":[{"index":3,"title":"三"},{"index":1,"title":"一"},{"index":2,"title":"二"}]},
         "build_status":{"garden":{"level":0,"state":"0"},"smithy":{"level":2,"state":"1"}}}
        """;

    // Of an event for which this client has no page of its own.
    const string Gifts = """{"event_id":"19990101","special_bonus":[{"index_no":1,"state":1,"money":500}]}""";

    [Fact]
    public void EventsSpeakInTheirOrderAndGiftsThatAreRefusedAreAskedForAgain()
    {
        int refusals = 1;
        using var server = new CannedServer(path => $$"""
            {"status_code":200,"body":{{(path.Contains("Home.get") ? Home : path.Contains("get_unread_info") ? Gifts : path.Contains("receive_love_bonus") ? refusals-- > 0 ? "\"no\"" : "1" : "{}")}}}
            """);
        using var client = Enter(server);
        var status = UserService.Instance.status;
        (status.eventEffectType, status.eventVote) = (1, 19990101);
        ViewService.Instance.ChangeView(new HomeView.Context());
        void Wait(string screen) => client.Until(() => client.Shown == screen && !client.IsWaiting);
        Wait(nameof(EventLoginBonusView));
        while (client.Shown == nameof(EventLoginBonusView)) client.Host.Click("nextButton");

        foreach (var title in new[] { "一", "二", "三" })
        {
            client.Until(() => client.World.Find("titleText")?.Get<Text>()?.Value == title);
            client.Host.Click("closeButton");
        }
        Wait("HomeConfirmationPopUp");
        client.Host.Click("closeButton");
        Wait("RequestErrorPopUp");
        client.Host.Click("confirmButton");
        Wait("HomeView");
        Assert.Null(status.garden);
        Assert.Equal("1", status.smithy.state);
        Assert.Equal(7, status.mainCardTrustLevel);
    }

    [Fact]
    public void TheGuideWaitsForWhoIsInTheShopAlready()
    {
        using var game = new Game();
        game.Enter();
        void Teach()
        {
            // Any answer tells it anew.
            game.Server.Change(me => me.Profile.Tutorials[2] = 1);
            UserService.Instance.status.tutorialIds.Add(new(new(new Hashtable { ["tutorial_id"] = 2 })));
            ViewService.Instance.GetView<HomeView>().ShowStartPopUp();
        }
        game.Open("ShopView");
        Teach();
        game.Play.Rest(1);
        Assert.False(TutorialService.Instance.already);
        game.Tap("closeButton");
        game.Until(() => TutorialService.Instance.already, "the guide");
        TutorialService.Instance.OnCloseTutorial();

        // The menu at the side would lie under his finger.
        var menu = game.Host.World.FindAll<SideMenu>().Single();
        menu.OpenSuperMenu();
        game.Play.Rest(1);
        Assert.True(menu.IsOpen);
        Teach();
        game.Until(() => TutorialService.Instance.already, "the guide");
        Assert.False(menu.IsOpen);
    }

    [Fact]
    public void TheFirstLessonGoesOnWhereThePlayerLeftIt()
    {
        using var server = new CannedServer(path => path.Contains("Tutorial.enter")
            ? """{"status_code":200,"body":{"commands":[{"command_type":"click"}]}}"""
            : """{"status_code":500}""");
        using var client = Enter(server, ""","tutorial_ids":[{"tutorial_id":1,"tutorial_stage":3}]""");
        ViewService.Instance.ChangeView(new HomeView.Context());
        client.Until(() => client.Shown == "HomeView" && client.World.Find("MainQuest") != null);
        Assert.Equal((10123001, 32010000), (UserService.Instance.mainCard.mainCardId, UserService.Instance.status.background1));
    }

    static Client Enter(CannedServer server, string status = "")
    {
        var client = new Client(server);
        var services = new SceneObject("Services");
        services.Add<SaveDataService>();
        services.Add<SoundService>();
        services.Add<TutorialService>();
        services.MoveTo(null);
        UserService.Instance.UpdateUser(Core.Services.User(status: status));
        return client;
    }
}
