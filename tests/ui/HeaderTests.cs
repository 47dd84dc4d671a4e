namespace Tests;

[Collection("game")]
public class HeaderTests
{
    [Fact]
    public void HandlersOfStackedScreensComeAndGo()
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

    static readonly List<string> Heard = [];

    // Listens to the header, and opens the next one as it closes.
    public abstract class Listener<TSelf> : View<TSelf> where TSelf : ViewBase
    {
        public override IEnumerator OnViewDidLoad(ViewLoadEvent e)
        {
            HeaderService.Instance.OnCloseEvent = () => Heard.Add(GetType().Name);
            yield break;
        }

        public void GoOn(ViewContext next) => Close(() => ViewService.Instance.AddModalView(next));
    }

    public class PageView2 : Listener<PageView2>;
    public class AskPopUp : Listener<AskPopUp>;
    public class AnswerPopUp : Listener<AnswerPopUp>;

    [Fact]
    public void APopupThatFollowsAnotherOneKeepsItsHandlers()
    {
        using var stage = new Interface(("PageView", "screen PageView"), ("PageView2", "screen PageView2"), ("AskPopUp", "screen AskPopUp popup"), ("AnswerPopUp", "screen AnswerPopUp popup"));
        List<string> Tell()
        {
            stage.Host.Step(3);
            Heard.Clear();
            HeaderService.Instance.OnMenuClose();
            return Heard;
        }

        stage.Views.ChangeView(new PageView.Context());
        stage.Host.Step(3);
        stage.Views.ChangeView(new PageView2.Context());
        stage.Host.Step(3);
        stage.Views.AddModalView(new AskPopUp.Context());
        Assert.Equal(["PageView2", "AskPopUp"], Tell());
        // Asked for a second time, it is there already.
        stage.Views.AddModalView(new AskPopUp.Context());
        Assert.Equal(["PageView2", "AskPopUp"], Tell());
        stage.Views.GetView<AskPopUp>().GoOn(new AnswerPopUp.Context());
        Assert.Equal(["PageView2", "AnswerPopUp"], Tell());
        stage.Views.AddModalView(new AskPopUp.Context());
        Assert.Equal(["PageView2", "AnswerPopUp", "AskPopUp"], Tell());
        var answer = stage.Views.GetView<AnswerPopUp>();
        answer.RemoveSelf();
        answer.RemoveSelf();
        Assert.Equal(["PageView2", "AskPopUp"], Tell());
        stage.Views.GetView<AskPopUp>().RemoveSelf();
        Assert.Equal(["PageView2"], Tell());
        stage.Views.BackView();
        Assert.Empty(Tell());
    }

    [Fact]
    public void AHeaderThatHasSlidAwayComesBackWithTheNextScreen()
    {
        using var stage = new Interface(("PageView", "screen PageView header home close=Back"));
        stage.LogIn();
        HeaderService.Instance.Run(HeaderService.Instance.LoadHeaderAndSideMenu());
        SceneObject Bar<T>() where T : Component => HeaderService.Instance.Object.GetAllBelow<T>(hiddenToo: true).First().Object;
        var (header, menu) = (Bar<Header>(), Bar<SideMenu>());
        var places = (header.Position, menu.Position);
        HeaderService.Instance.PlayMove(isOutside: true, 50, 10);
        stage.Host.Run(0.2f);
        stage.Views.ChangeView(new PageView.Context());
        stage.Host.Run(1);
        Assert.Equal(places, (header.Position, menu.Position));
    }

    [Theory]
    [InlineData(9_999_999_999, "9999999999"), InlineData(10_000_000_000, "9999999999+")]
    public void LargeAmountsAreCapped(long value, string expected) => Assert.Equal(expected, NumberText.Resource(value));

    [Fact]
    public void TheHeaderFollowsThePlayerAndStaysBelowPopups()
    {
        using var stage = new Interface(("PageView", "screen PageView header home close=Back"));
        stage.LogIn();
        HeaderService.Instance.Run(HeaderService.Instance.LoadHeaderAndSideMenu());
        stage.Views.ChangeView(new PageView.Context());
        stage.Host.Step(5);
        Assert.Equal("1200", stage.Host.Find<Text>("moneyText").Value);

        UserService.Instance.UpdateUser(Json.Deserialize("""{"resources":{"money":77,"quest_bet":{"quest_bet_status":71}}}""")!.dictionary!);
        Assert.Equal(("77", "6/8"), (stage.Host.Find<Text>("moneyText").Value, stage.Host.Find<Text>("_jewelText").Value));

        int OrderOf(string name) => (int)stage.Host.Find<Canvas>(name).Order!;
        stage.Views.AddModalView(new DialogView.Context());
        stage.Host.Step(5);
        Assert.InRange(OrderOf("Header"), OrderOf("PageView") + 1, OrderOf("DialogView") - 1);
        Assert.NotNull(stage.Host.World.Find("homeButton"));
        stage.Views.GetView<DialogView>().RemoveSelf();

        foreach (var name in new[] { "_money", "_battleCoin", "_magic", "Jewel", "Resource1" })
        {
            stage.Host.Step();
            stage.Host.Click(name);
            stage.Host.Step(5);
            Assert.Equal((name, "ItemInforTipView"), (name, stage.Views.GetViews<ViewBase>().Last().GetType().Name));
            stage.Views.GetView<ItemInforTipView>().RemoveSelf();
        }
    }

    public class PageView : View<PageView>;

    [Fact]
    public void ATapOnAnItemInForceTellsAboutAllOfThem()
    {
        using var stage = new Interface();
        stage.LogIn();
        UserService.Instance.status.effects = Json.Deserialize("""[{"icon_id":"1","item_name":"灯籠","expire_date":"明日"},{"icon_id":"2","item_name":"札","stack_count":3,"expire_date":"明後日"}]""")!.collection!;
        var thing = ViewService.Library.Build(nameof(SmithyUseItemField));
        thing.MoveTo(null);
        var field = thing.Get<SmithyUseItemField>()!;
        field.Setup();
        // One more stands for the whole list.
        Assert.Equal(3, thing.GetAllBelow<SmithyUseItemButton>().Count());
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
