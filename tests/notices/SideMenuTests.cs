using Server;
using Tarnesk.Models;

namespace Tests.House;

[Collection("game")]
public class SideMenuTests
{
    static SideMenu Show(Client client)
    {
        client.Enter();
        client.Call(Tarnesk.Commands.General.AppInit());
        HeaderService.Instance.Run(HeaderService.Instance.LoadHeaderAndSideMenu());
        HeaderService.Instance.SetSidemenu(true);
        client.Host.Step(2);
        return client.Host.Find<SideMenu>("SideMenu");
    }

    [Fact]
    public void TheTabPullsTheMenuInAndOut()
    {
        using var client = new Client();
        var menu = Show(client);
        int closed = 0;
        HeaderService.Instance.OnCloseEvent = () => closed++;
        Assert.InRange(client.Host.Find("sideMenuButton").WorldPosition.X, -512, -480);

        client.Host.Click("sideMenuButton");
        client.Until(() => menu.IsOpen);
        Assert.Equal(0, client.Host.Find("superMenu").WorldPosition.X);
        client.Host.Click("sideMenuButton");
        client.Until(() => !menu.IsOpen);
        Assert.Equal(1, closed);
        Assert.Null(client.World.Find("background"));

        // A pull opens it before the finger is lifted; a short one lets it fall back.
        var tab = client.Host.Find("sideMenuButton").WorldPosition;
        client.Host.Drag(tab, tab + new Vector2(120, 0));
        client.Until(() => menu.IsOpen);
        HeaderService.Instance.ResetEvent(isBg: false);
        Assert.False(menu.IsOpen);
        client.Host.Drag(tab, tab + new Vector2(30, 0), frames: 10);
        client.Host.Run(0.5);
        Assert.False(menu.IsOpen);
        Assert.InRange(client.Host.Find("sideMenuButton").WorldPosition.X, -512, -480);
    }

    [Fact]
    public void APageThatStillLoadsGoesWithTheScreenAndNobodyWaitsForIt()
    {
        using var client = new Client();
        var menu = Show(client);
        client.Host.Click("sideMenuButton");
        client.Until(() => menu.IsOpen);
        client.Sample.Server.Trouble.Next("/information", Fault.Stalled);
        client.Host.Click("newsButton");
        Assert.True(ModalService.Instance.IsWaiting);
        HeaderService.Instance.ResetEvent(isBg: false);
        client.Host.Step();
        Assert.False(ModalService.Instance.IsWaiting);
        Assert.Empty(menu.Object.GetAllBelow<WebViewWindow>(hiddenToo: true));
    }

    [Fact]
    public void InABroadWindowTheTabStaysAtTheScreen()
    {
        using var stage = new Interface(1280);
        stage.LogIn();
        HeaderService.Instance.Run(HeaderService.Instance.LoadHeaderAndSideMenu());
        HeaderService.Instance.SetSidemenu(true);
        stage.Host.Step(2);
        Assert.InRange(stage.Host.Find("sideMenuButton").WorldPosition.X, -512, -480);
    }

    [Theory]
    [InlineData("""{"status":{"is_garden_opened":true}}""", "1", "0")]
    [InlineData("""{"building":{"smithy":{"state":"1"},"garden":{"state":"0"}}}""", "0", "1")]
    [InlineData("{}", "1", null)]
    public void TheServerTellsWhatIsOpen(string body, string garden, string? smithy)
    {
        using var stage = new Interface();
        stage.LogIn();
        var status = UserService.Instance.status;
        status.garden = new(Json.Deserialize("""{"state":"1"}""").dictionary);
        if (body.Contains("status")) status.smithy = new(Json.Deserialize("{}").dictionary);
        SideMenu.TakeOpened(status, Json.Deserialize(body.Replace("\"is_garden_opened\":true", "\"is_garden_opened\":true,\"is_smithy_opened\":true")).dictionary);
        Assert.Equal((garden, smithy), (status.garden.state, status.smithy?.state));
    }

    [Fact]
    public void CountsFollowTheServer()
    {
        using var stage = new Interface();
        stage.LogIn();
        var status = UserService.Instance.status;
        status.mailBoxCount = new(Json.Deserialize("""{"count":7,"received_count":1}""").dictionary);
        SideMenu.TakeOpened(status, Json.Deserialize("""{"status":{},"count":{"mail_remain_count":0}}""").dictionary);
        Assert.Equal((7, 0), (status.mailBoxCount.receivedCount, status.missionAttainsCount));
        // Less than none means that it doesn't tell.
        SideMenu.TakeOpened(status, Json.Deserialize("""{"status":{},"count":{"mail_remain_count":-1,"mission_attains_count":-1}}""").dictionary);
        Assert.Equal((7, 0), (status.mailBoxCount.receivedCount, status.missionAttainsCount));
    }
}
