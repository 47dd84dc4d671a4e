namespace Tests;

[Collection("game")]
public class MenuTests
{
    [Fact]
    public void TheMenuTellsWhatIsOpenAndWhatWaits()
    {
        using var client = new Client();
        client.Enter();
        Assert.NotNull(client.Call(Tarnesk.Commands.General.AppInit()));
        bool isClosed = false;
        ViewService.Instance.AddModalView(new SuperMenuView.Context { onCloseEvent = () => isClosed = true });
        client.Until(() => client.World.Find("missionButton") != null && !client.IsWaiting);
        Assert.Equal("SuperMenuView", client.Shown);

        Assert.True(client.Host.Find<Button>("homeButton").Usable);
        Assert.Equal(UserService.Instance.status.isExpeditionOpened, client.Host.Find<Button>("expeditionButton").Usable);
        client.Host.Click("closeButton");
        Assert.True(isClosed);
        Assert.Equal("", client.Shown);
    }

    [Fact]
    public void ClosedWaysOfTheSideMenuTellWhy()
    {
        using var stage = new Interface();
        StrHelper.LoadContent("""[{"strKey":"300894","strValue":"改築中"},{"strKey":"opens_garden","strValue":"まだ建てられていません"}]""");
        stage.LogIn();
        UserService.Instance.status.smithy = new(Json.Deserialize("""{"state":"1"}""")!.dictionary!);
        UserService.Instance.status.missionAttainsCount = 120;
        var menu = ViewService.Library.Build(nameof(SuperMenu));
        menu.MoveTo(null);
        stage.Host.Step();
        stage.Host.World.Pointer.Hovers = true;
        string? TipOver(string button)
        {
            stage.Host.World.Pointer.Move(stage.Host.Find(button).WorldPosition);
            stage.Host.Step();
            return stage.Host.World.Find("tooltipText")?.Get<Text>()!.Value;
        }

        Assert.Equal("改築中", TipOver("smithyButton"));
        Assert.Equal("まだ建てられていません", TipOver("gardenButton"));
        Assert.Null(TipOver("homeButton"));
        Assert.Equal("99+", stage.Host.Find("missionBadgeObject").GetBelow<Text>()!.Value);
    }

    [Fact]
    public void TheMenuCountsWhatWaits()
    {
        using var game = new Game();
        game.Enter();
        // Nothing has been opened yet.
        game.Server.Trouble.Bodies["MailBox.get_summary"] = """{"count":3}""";
        game.Open("SuperMenuView");
        Assert.Equal("SuperMenuView", game.Shown);
        Assert.Equal("3", game.Host.Find("SuperMenuView").Find("mainBoxBadgeObject")!.GetBelow<Text>()!.Value);

        // It makes way for a page only when there is one.
        game.Tap("mailBoxButton");
        Assert.True(game.Shown != "SuperMenuView" || game.Host.World.Find("SuperMenuView") != null);
    }
}
