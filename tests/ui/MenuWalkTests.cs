namespace Tests;

/// <summary>Both menus lead everywhere from everywhere, and back.</summary>
[Collection("game")]
public sealed class MenuWalkTests : IDisposable
{
    readonly Game game = new();

    public MenuWalkTests() => game.Enter();
    public void Dispose() => game.Dispose();

    // The open screens, the lowest first.
    string Road => string.Join(" ", game.Play.Screens.Select(view => view.GetType().Name));

    void Tap(string name, string leadsTo)
    {
        game.Tap(name, 0.2);
        Assert.Equal((name, leadsTo), (name, Road));
    }

    // What can be chosen in a menu.
    List<string> WaysOf<T>() where T : Component =>
        [.. game.Host.World.FindAll<T>().Single().Object.GetAllBelow<Button>().Where(way => way.Usable && way.Object.Find("Sign") != null).Select(way => way.Object.Name)];

    void ClosePopup(string leavesOpen) => Tap(game.Play.Top!.Object.Find("endButton") != null ? "endButton" : "closeButton", leavesOpen);

    [Fact]
    public void FromEveryScreenTheMenuLeadsToTheShopAndBackAndOnToTheNextScreen()
    {
        Tap("Menu", "HomeView SuperMenuView");
        foreach (var way in WaysOf<SuperMenuView>().Where(way => way != "titleButton"))
        {
            var from = Road;
            game.Tap(way, 0.2);
            if (Road.StartsWith(from))
            {
                ClosePopup(leavesOpen: from);
                continue;
            }
            from = Road;
            Tap("Menu", $"{from} SuperMenuView");
            Tap("shopButton", $"{from} SuperMenuView ShopView");
            Tap("Menu", $"{from} SuperMenuView");
        }
    }

    [Fact]
    public void InTheShopTheMenuLeadsBackIntoTheShop()
    {
        Tap("shopButton", "HomeView ShopView");
        Tap("Menu", "HomeView ShopView SuperMenuView");
        Tap("missionButton", "HomeView ShopView SuperMenuView MissionView");
        Tap("closeButton", "HomeView ShopView SuperMenuView");
        Tap("shopButton", "HomeView ShopView");
        Tap("Menu", "HomeView ShopView SuperMenuView");
        game.TapOnTop("closeButton");
        Tap("closeButton", "HomeView");
        Tap("Menu", "HomeView SuperMenuView");
    }

    [Fact]
    public void TheSideMenuLeadsEverywhereAndCanBePulledInAgain()
    {
        var menu = PullIn();
        foreach (var way in WaysOf<SuperMenu>().Where(way => way != "subButton"))
        {
            game.Host.Click(menu.Object.Find(way)!);
            game.Play.Rest(0.2);
            if (game.Host.World.FindAll<WebViewWindow>().SingleOrDefault() is { } page)
            {
                game.Host.Click(page.Object.Find("closeButton")!);
                game.Play.Rest(0.2);
            }
            else if (Road.StartsWith("HomeView ")) ClosePopup(leavesOpen: "HomeView");
            else if (way != "homeButton") Tap("homeButton", "HomeView");
            if (!menu.IsOpen) PullIn();
        }
    }

    SideMenu PullIn()
    {
        var menu = game.Host.World.FindAll<SideMenu>().Single();
        game.Tap("sideMenuButton");
        game.Until(() => menu.IsOpen, "the menu");
        return menu;
    }

    [Fact]
    public void WhatStandsAtTheEdgeFollowsTheWindow()
    {
        void Resize(int width)
        {
            game.Host.Resize(width, 576);
            game.Play.Rest(0.3);
        }
        Rect Stands(string name) => game.Host.Find(name).StageRect;

        foreach (var (from, to) in new[] { (1024, 1250), (1250, 1024) })
        {
            Resize(from);
            var menu = PullIn();
            Resize(to);
            Assert.Equal(0, Stands("superMenu").Center.X);
            menu.CloseSuperMenu();
            game.Until(() => !menu.IsOpen, "the closed menu");
            Assert.InRange(Stands("sideMenuButton").Min.X, -515, -500);
            Assert.True(Stands("superMenu").Max.X < -to / 2 + 30);

            Tap("missionButton", "HomeView MissionView");
            Resize(from);
            Assert.Equal(from > 1024, game.Host.World.Find("popupEnds") != null);
            Resize(to);
            Assert.Equal(to > 1024, game.Host.World.Find("popupEnds") != null);
            ClosePopup(leavesOpen: "HomeView");
        }
    }
}
