namespace Tests;

[Collection("game")]
public class HeaderTests
{
    [Fact]
    public void Handlers_of_stacked_screens_come_and_go()
    {
        using var stage = new Interface();
        var header = HeaderService.Instance;
        var told = new List<string>();
        List<string> Tell()
        {
            told.Clear();
            header.OnMenuClose();
            header.OnHomeButtonEvent();
            return told;
        }

        header.OnCloseEvent = () => told.Add("full");
        header.OnHomeButtonEvent = () => told.Add("home");
        for (int i = 1; i <= 2; i++)
        {
            int number = i;
            header.ResetEvent(isBg: true);
            header.OnCloseEvent = () => told.Add($"pop{number}");
        }
        header.OnHomeButtonEvent = () => told.Add("home2");

        Assert.Equal(["full", "pop1", "pop2", "home2"], Tell());
        header.SetOldEvent();
        Assert.Equal(["full", "pop1"], Tell());
        header.SetOldEvent();
        Assert.Equal(["full", "home"], Tell());
        header.ResetEvent(isBg: false);
        Assert.Empty(Tell());
    }

    [Theory]
    [InlineData(9_999_999_999, "9999999999"), InlineData(10_000_000_000, "9999999999+")]
    public void Large_amounts_are_capped(long value, string expected) => Assert.Equal(expected, NumberText.Resource(value));

    [Fact]
    public void The_header_follows_the_player_and_stays_below_popups()
    {
        using var stage = new Interface(("PageView", "screen PageView header home close=Back"));
        stage.LogIn();
        HeaderService.Instance.LoadHeaderAndSideMenu();
        stage.Views.ChangeView(new PageView.Context());
        stage.Host.Step(5);
        Assert.Equal("1200", stage.Host.Find<Text>("moneyText").Value);

        UserService.Instance.UpdateUser(Json.Deserialize("""{"resources":{"money":77}}""")!.dictionary!);
        Assert.Equal("77", stage.Host.Find<Text>("moneyText").Value);

        int OrderOf(string name) => (int)stage.Host.Find<Canvas>(name).Order!;
        stage.Views.AddModalView(new DialogView.Context());
        stage.Host.Step(5);
        Assert.InRange(OrderOf("Header"), OrderOf("PageView") + 1, OrderOf("DialogView") - 1);
        Assert.NotNull(stage.Host.World.Find("homeButton"));
    }

    public class PageView : View<PageView>;

    [Fact]
    public void A_tap_on_an_item_in_force_tells_about_all_of_them()
    {
        using var stage = new Interface();
        stage.LogIn();
        UserService.Instance.status.effects = Json.Deserialize("""[{"icon_id":"1","item_name":"灯籠","expire_date":"明日"},{"icon_id":"2","item_name":"札","stack_count":3,"expire_date":"明後日"}]""")!.collection!;
        var thing = ViewService.Library.Build(nameof(SmithyUseItemField));
        thing.MoveTo(null);
        var field = thing.Get<SmithyUseItemField>()!;
        field.Setup();
        stage.Host.Click("useItemButton");
        field.OnOutWindowClickEvent();
        var rows = thing.GetAllBelow<UseItemInfoField>().ToList();
        Assert.Equal(["明日"], rows.Select(row => row.Object.Find("limitText")!).Where(limit => limit.ActiveInTree).Select(limit => limit.Get<Text>()!.Value));

        // News of the player does not disturb whoever reads.
        field.Setup();
        Assert.Equal(rows, thing.GetAllBelow<UseItemInfoField>());
        field.OnOutWindowClickEvent();
        Assert.Empty(thing.GetAllBelow<UseItemInfoField>());
    }
}
