namespace Tests.House;

[Collection("game")]
public class BannerListTests
{
    [Fact]
    public void TheSideMenuLeadsToWhatGoesOn()
    {
        using var game = new Game();
        game.Enter();
        game.Tap("sideMenuButton");
        game.Host.Click(game.Host.Find("superMenu").Find("_eventInforBt")!.Find("button")!);
        game.Until(() => game.Shown == "BannerListPopUp", "the list");
        game.Play.Rest(1);
        Assert.True(game.Host.Find("BannerListPopUp").GetAllBelow<EventBannerInList>().Count() > 40);

        // The one that the pointer was on stands large beside them.
        var banners = game.Host.Find("BannerListPopUp").GetAllBelow<EventBannerInList>().ToList();
        Assert.Equal(banners[0].bannerInfo.toolTip, game.Text("pickupText"));
        banners[1].PointerEnter(default);
        Assert.Equal(banners[1].bannerInfo.toolTip, game.Text("pickupText"));

        // Only a closed one says why.
        var closed = banners[0];
        closed.PointerEnter(default);
        Assert.Null(game.Host.World.Find("tooltip"));
        (closed.bannerInfo.disabled, closed.bannerInfo.toolTip) = (1, "もうすぐ開きます");
        closed.PointerEnter(default);
        Assert.Equal("もうすぐ開きます", game.Text("tooltip"));
        closed.PointerExit(default);
        Assert.Null(game.Host.World.Find("tooltip"));
    }

    [Fact]
    public void SomeBannersLeadToPagesInTheGameOrInTheBrowser()
    {
        using var game = new Game();
        game.Enter();
        game.Open("BannerListPopUp");
        void Tap(string page) => game.Host.World.FindAll<EventBannerInList>().First(banner => banner.bannerInfo?.action == page).OnClickEventButton();
        Tap("glossary");
        Assert.Contains("/glossary?key=", game.Host.World.Machine.Opened.Single());
        Assert.Empty(game.Host.World.FindAll<WebViewWindow>());
        Tap("serial");
        Assert.Single(game.Host.World.FindAll<WebViewWindow>());
    }
}
