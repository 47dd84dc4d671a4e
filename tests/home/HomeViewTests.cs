namespace Tests;

/// <summary>The home screen of a whole game, as a player uses it.</summary>
[Collection("game")]
public class HomeViewTests
{
    static readonly Vector2 OnDarkness = new(-300, 60);

    static Vector2 PlaceOf(Game game, string name) => game.Host.Find(name).WorldPosition;
    static SceneObject Sub(Game game, string button) => game.Host.Find(button).Find("subButton")!;

    [Fact]
    public void MenusOpenAboveTheDarknessAndTellWhatIsClosed()
    {
        using var game = new Game();
        game.Enter();
        UserService.Instance.status.isExpeditionOpened = false;
        UserService.Instance.status.garden = new(Json.Deserialize("""{"level":1,"state":"1"}""")!.dictionary!);
        game.Host.Find<HomeMainButtonBase>("homeMainButtonBase").Setup();
        bool IsOpen(string name) => game.Host.World.Find(name) != null;
        void Tap(SceneObject thing) { game.Host.Click(thing); game.Play.Rest(0.6); }

        Tap(Sub(game, "button1"));
        Assert.True(IsOpen("Lore"));
        Assert.False(game.Host.Find<Button>("Expedition").Usable);
        Assert.True(game.Host.Find("Expedition").Find("lockImage")!.ActiveInTree);

        Tap(Sub(game, "button4"));
        Assert.False(IsOpen("Lore"));
        Assert.Equal("改築中です", game.Host.Find("Garden").Find("toolTip")!.GetBelow<Text>()!.Value);

        game.Host.Click(OnDarkness);
        game.Play.Rest(0.6);
        Assert.False(IsOpen("Garden"));

        // The other menus ask, and home hears of it: the work is done, letters were read or have come.
        foreach (var menu in new[] { "sideMenuButton", "Menu" })
        {
            bool hasLetters = menu == "Menu";
            game.Server.Change(me =>
            {
                foreach (var letter in me.Of<Server.Letters>().All) letter.Opened = !hasLetters;
                return 0;
            });
            UserService.Instance.status.garden.state = "1";
            game.Host.Find<HomeMainButtonBase>("homeMainButtonBase").Setup();
            Tap(menu == "Menu" ? game.Host.Find("Header").Find(menu)! : game.Host.Find(menu));
            game.Play.Rest(1);
            if (menu == "Menu") game.TapOnTop("closeButton", restSeconds: 1); else game.Tap(menu, restSeconds: 1);
            game.Until(() => game.Text("zazuduText").Contains("手紙") == hasLetters, "new advice");
            Tap(Sub(game, "button4"));
            Assert.True(game.Host.Find<Button>("Garden").Usable);
            Tap(Sub(game, "button4"));
        }
    }

    [Fact]
    public void TheControlsGoAwayAndComeBackToTheirPlaces()
    {
        using var game = new Game();
        game.Enter();
        game.Play.Rest();
        string[] all = ["homeMainButtonBase", "homeSpButtons", "eventBannerManager", "zazuduObject", "homeChara", "Header"];
        var before = all.Select(name => PlaceOf(game, name)).ToArray();

        game.Tap("homeButton");
        Assert.All(all.SkipLast(2), name => Assert.True(Vector2.Distance(PlaceOf(game, name), before[Array.IndexOf(all, name)]) > 400));
        game.Tap("rotateButton");
        Assert.Equal(90, game.Host.Find("homeChara").Rotation);
        for (int i = 0; i < 2; i++)
        {
            game.Host.Click(new Vector2(300, 200));
            game.Play.Rest(0.6);
        }
        Assert.All(all.Zip(before), place => Assert.Equal(0, Vector2.Distance(place.Second, PlaceOf(game, place.First)), 0.1f));
        Assert.Equal(0, game.Host.Find("homeChara").Rotation);
    }

    [Fact]
    public void TheHeroAnswersAndTheReportsLeadOn()
    {
        using var game = new Game();
        game.Enter();
        bool IsSpeaking() => game.Host.World.Find("SayGo") != null;
        game.Until(IsSpeaking, "a greeting");
        game.Until(() => !IsSpeaking(), "the end of the greeting");
        game.Host.Click("charaButton");
        game.Until(IsSpeaking, "an answer");
        Assert.NotEqual("", game.Text("SayGo"));

        game.Host.Click(game.Host.Find("informationButton").Find("button")!);
        game.Until(() => game.Shown == "HomeInformationPopUp", "the reports");
        game.Play.Rest(0.5);
        Assert.StartsWith("1/", game.Text("_pagerText"));
        game.Tap("closeButton");
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void ALonelyHeroIsGladOfAttention()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now.AddDays(-1));
        // The home screen asks anew when it is opened.
        ViewService.Instance.ChangeView("HomeView");
        game.Play.Rest(0.5);
        Assert.Contains("さびしそう", game.Text("zazuduText"));
        game.Tap("charaButton");
        game.Until(() => game.Host.World.Find("heartGroup") != null, "hearts");
        game.Until(() => !UserService.Instance.status.isTrustHome, "the hero's thanks");
        game.Until(() => !game.Text("zazuduText").Contains("さびしそう"), "other advice");
    }

    [Fact]
    public void WhoseBackgroundIsGoneStandsBeforeTheFirstOfAll()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Of<Server.Backgrounds>().Home = me.Of<Server.Backgrounds>().Town = 99999999);
        foreach (var (screen, first) in new[] { ("HomeView", "32010000"), ("FacilityView", "32020000") })
        {
            ViewService.Instance.ChangeView(screen);
            game.Until(() => game.Shown == screen && game.Play.IsIdle, screen);
            game.Until(() => BackGroundService.Instance.Object.GetAllBelow<Image>().Any(image => image.Sprite?.Name.Contains(first) == true), "a background");
            Assert.Equal(99999999, UserService.Instance.status.background1);
        }
    }

    [Theory]
    [InlineData("[]"), InlineData("""{"report":{"navi":[],"report_list":[null]},"poster":[null],"event":[]}""")]
    public void AServerWithNothingToTellStillHasAListOfEvents(string home)
    {
        using var game = new Game();
        (game.Server.Trouble.Bodies["Home.get"], game.Server.Trouble.Bodies["Report.get_reports"]) = (home, "false");
        game.Enter();
        Assert.Null(game.Host.World.Find("zazuduObject"));
        Assert.Null(game.Host.World.Find("rightButton"));
        game.Host.Click(game.Host.Find("eventBannerManager").Find("informationButton")!.Find("button")!);
        game.Until(() => game.Shown == "BannerListPopUp", "the list");
        game.TapOnTop("closeButton");
        // Nor need there be a main hero.
        UserService.Instance.mainCard = null!;
        game.Tap("sideMenuButton", restSeconds: 1);
        game.Tap("sideMenuButton", restSeconds: 1);
        Assert.Equal("HomeView", game.Shown);
    }

    [Fact]
    public void BannersFollowOneAnotherInARing()
    {
        using var game = new Game();
        game.Enter();
        bool IsSeen(int index) => game.Host.World.FindAll<EventBannerInList>().Any(banner => banner.GetIndex() == index && Math.Abs(banner.Object.Position.X) < 1);
        game.Until(() => game.Host.World.Find("rightButton") != null, "both banners");
        foreach (var button in new[] { null, "rightButton", "leftButton" })
        {
            int next = IsSeen(0) ? 1 : 0;
            if (button != null) game.Host.Click(button);
            game.Until(() => IsSeen(next), "the next banner");
        }
    }
}
