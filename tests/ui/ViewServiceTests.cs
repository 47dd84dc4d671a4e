namespace Tests;

[Collection("game")]
public class ViewServiceTests
{
    static readonly List<string> Told = [];

    // Tells what happens to it.
    public abstract class Page<TSelf> : View<TSelf> where TSelf : ViewBase
    {
        void Tell(string what) => Told.Add($"{GetType().Name} {what}");

        public override IEnumerator OnViewDidLoad(ViewLoadEvent e)
        {
            Assert.NotNull(e.GetContext<Context>());
            yield return null;
            Tell("loaded");
        }
        public override void OnViewDidAdd(ViewLoadEvent e) => Tell("added");
        public override void OnViewWillChange() => Tell("leaves");
        public override void OnViewWillRemove() => Tell("removed");
        public override void OnViewDidChange() => Tell("changed");
    }

    public class HomeView : Page<HomeView>;
    public class FirstView : Page<FirstView>;
    public class OtherView : Page<OtherView>;

    public class PrizePopUp : ViewBase
    {
        public class Context : ViewContext
        {
            public int number;
            public Action? onClose;
        }

        Context context = new();

        public override IEnumerator OnViewDidLoad(ViewLoadEvent e)
        {
            context = e.GetContext<Context>();
            Told.Add($"prize {context.number}");
            yield break;
        }

        public override void OnViewWillRemove() => Told.Add($"removed {context.number}");
        public void Take() => Close(context.onClose);
    }

    // Waits for something that ends with it.
    public class SlowView : View<SlowView>
    {
        public override IEnumerator OnViewDidLoad(ViewLoadEvent e)
        {
            yield return Run(Steps());
        }

        static IEnumerator Steps()
        {
            yield return Wait.Seconds(1);
        }
    }

    static Interface Open()
    {
        Told.Clear();
        return new(("FirstView", "screen FirstView"), ("OtherView", "screen OtherView popup"), ("HomeView", "screen HomeView"), ("SlowView", "screen SlowView popup"),
            ("PrizePopUp", "screen PrizePopUp popup"));
    }

    [Fact]
    public void AChangeReplacesAllScreensInAFixedOrder()
    {
        using var stage = Open();
        bool isDone = false;
        stage.Views.ChangeView(new FirstView.Context());
        stage.Host.Step(5);
        Told.Clear();
        stage.Views.ChangeView(new OtherView.Context(), () => isDone = true);
        stage.Host.Step(5);

        Assert.Equal(["FirstView leaves", "FirstView removed", "OtherView loaded", "OtherView added", "OtherView changed"], Told);
        Assert.True(isDone);
        Assert.Equal("OtherView", stage.Views.CurrentView);
        Assert.Equal(["OtherView"], stage.Views.GetViews<ViewBase>().Select(view => view.Object.Name));
    }

    [Fact]
    public void GoingBackReturnsToTheScreenBeforeAndInTheEndHome()
    {
        using var stage = Open();
        foreach (var name in new[] { "HomeView", "FirstView", "OtherView" })
        {
            stage.Views.ChangeView(name, null);
            stage.Host.Step(5);
        }
        Assert.Equal("FirstView", stage.Views.PreviousView);
        foreach (var expected in new[] { "FirstView", "HomeView", "HomeView" })
        {
            stage.Views.BackView(null);
            stage.Host.Step(5);
            Assert.Equal(expected, stage.Views.CurrentView);
        }
    }

    [Fact]
    public void TheScreenBeforeOpensAsItDid()
    {
        using var stage = Open();
        foreach (var context in new ViewContext[] { new PrizePopUp.Context { number = 7 }, new OtherView.Context() })
        {
            stage.Views.ChangeView(context);
            stage.Host.Step(5);
        }
        Told.Clear();
        stage.Views.BackView();
        stage.Host.Step(5);
        Assert.Equal("prize 7", Told.Last());
    }

    [Fact]
    public void AStackedScreenClosesAndLeavesTheOneBelow()
    {
        using var stage = Open();
        stage.Views.ChangeView(new FirstView.Context());
        stage.Host.Step(5);
        var closedFor = new List<string>();
        stage.Views.OpenModalView("OtherView", () => closedFor.Add("screen"), new OtherView.Context());
        stage.Host.Step(5);
        Assert.Equal("OtherView", stage.Views.CurrentPop);
        Assert.Equal("FirstView", stage.Views.CurrentView);

        // Once more from a menu that lies above everything: it is there already.
        stage.Views.OpenModalView("OtherView", () => closedFor.Add("menu"), new OtherView.Context());
        stage.Host.Step(5);
        Assert.Equal(["FirstView", "OtherView"], stage.Views.GetViews<ViewBase>().Select(view => view.Object.Name));

        stage.Views.GetView<OtherView>().RemoveSelf();
        Assert.Equal("", stage.Views.CurrentPop);
        Assert.Null(stage.Views.GetView<OtherView>());
        Assert.Equal(["screen", "menu"], closedFor);
        Assert.DoesNotContain("FirstView removed", Told);
    }

    [Fact]
    public void TheSecondOfTwoQuickTapsDoesNotAnswerWhatTheFirstHasOpened()
    {
        using var stage = new Interface(("FirstView", "screen FirstView\n  button Ask 100x40"), ("OtherView", "screen OtherView popup\n  button Answer 100x40"));
        stage.Views.ChangeView(new FirstView.Context());
        stage.Host.Run(0.5);
        int answers = 0;
        stage.Host.Find<Button>("Ask").Clicked += () => stage.Views.AddModalView(new OtherView.Context());
        Tap();
        stage.Host.Step(3);
        stage.Host.Find<Button>("Answer").Clicked += () => answers++;
        Tap();
        Assert.Equal(0, answers);
        stage.Host.Run(0.3);
        Tap();
        Assert.Equal(1, answers);

        // Nor does it ask again when the first one has closed the question.
        stage.Host.Find<Button>("Answer").Clicked += () => stage.Views.GetView<OtherView>().RemoveSelf();
        stage.Host.Run(1);
        Tap();
        Tap();
        stage.Host.Step(3);
        Assert.Null(stage.Views.GetView<OtherView>());
        stage.Host.Run(0.3);
        Tap();
        stage.Host.Step(3);
        Assert.NotNull(stage.Views.GetView<OtherView>());

        void Tap()
        {
            stage.Host.World.Pointer.Press(default);
            stage.Host.Step();
            stage.Host.World.Pointer.Release(default);
            stage.Host.Step();
        }
    }

    [Fact]
    public void TheEndOfAPopupMayOpenTheNextOfItsKindOrAnotherScreen()
    {
        using var stage = Open();
        stage.Views.ChangeView(new HomeView.Context());
        stage.Host.Step(5);
        Told.Clear();
        void Show(int number) => stage.Views.AddModalView(new PrizePopUp.Context
        {
            number = number, onClose = () => { if (number < 3) Show(number + 1); else stage.Views.ChangeView(new FirstView.Context()); },
        });
        Show(1);
        for (int i = 1; i <= 3; i++)
        {
            stage.Host.Step(5);
            var prize = stage.Views.GetView<PrizePopUp>();
            prize.Take();
            // A second tap, or a late answer.
            prize.Take();
        }
        stage.Host.Step(5);
        Assert.Equal(["prize 1", "removed 1", "prize 2", "removed 2", "prize 3", "removed 3", "HomeView leaves", "HomeView removed", "FirstView loaded", "FirstView added", "FirstView changed"], Told);
    }

    [Fact]
    public void AScreenThatCannotBeOpenedLeavesNobodyWaiting()
    {
        using var stage = Open();
        ViewService.Library.Build(nameof(ModalService)).MoveTo(null);
        stage.Views.ChangeView("NoSuchView");
        stage.Host.Step();
        stage.Views.AddModalView("NoSuchPopUp");
        stage.Host.Step(5);
        Assert.Null(stage.Host.World.Find("guardObject"));
        Assert.Null(stage.Host.World.Find("loadingLightPrefab"));
        bool isBack = false;
        stage.Views.OpenModalView("NoSuchPopUp", () => isBack = true);
        Assert.True(isBack);

        stage.Views.ChangeView(new FirstView.Context());
        stage.Host.Step(5);
        Assert.NotNull(stage.Views.GetView<FirstView>());
    }

    [Fact]
    public void AScreenThatGoesWhileItLoadsIsNeverShownAndNobodyWaitsForIt()
    {
        using var stage = Open();
        stage.Views.AddModalView(new OtherView.Context());
        stage.Views.AddModalView(new SlowView.Context());
        stage.Views.ChangeView(new FirstView.Context());
        stage.Host.Step(5);
        Assert.False(ModalService.Instance.IsWaiting);
        Assert.DoesNotContain("OtherView added", Told);
        Assert.Null(stage.Host.World.Find("OtherView"));
        Assert.Equal("FirstView", Assert.Single(stage.Views.GetViews<ViewBase>()).Object.Name);
    }

    [Fact]
    public void WaitingMarksStayUntilTheLastOneHasClosedThem()
    {
        using var stage = Open();
        ViewService.Library.Build(nameof(ModalService)).MoveTo(null);
        var modal = ModalService.Instance;
        bool IsShown() => stage.Host.World.Find("loadingLightPrefab") != null;
        modal.CloseLoadingLight();
        modal.OpenLoadingLight();
        modal.OpenLoadingLight();
        modal.CloseLoadingLight();
        Assert.True(IsShown());
        modal.CloseLoadingLight();
        Assert.False(IsShown());
        for (int i = 0; i < 3; i++) modal.OpenLoadingLight();
        GlobalEvent.DispatchMsgEvent("GameError");
        Assert.False(IsShown());
    }

    [Theory]
    [InlineData(1152, 1.125f, true), InlineData(1024, 1, false)]
    public void AWideWindowGetsAWiderGroundAndDarkEndsBesidePopups(int width, float scale, bool hasEnds)
    {
        using var stage = new Interface(width, ("OtherView", "screen OtherView popup"), ("FirstView", "screen FirstView"));
        stage.Views.ChangeView(new FirstView.Context());
        stage.Host.Step(5);
        stage.Views.AddModalView(new OtherView.Context());
        stage.Host.Step(5);
        Assert.Equal(scale, BackGroundService.Instance.GetScale(), 0.001f);
        Assert.Equal(hasEnds, stage.Host.World.Find("popupEnds") != null);
        if (hasEnds) Assert.Equal(153 / 255f, stage.Host.Find("popupEnds").GetBelow<Image>()!.Color.A, 0.001f);
    }

    [Fact]
    public void TheLaterOfTwoChangesWins()
    {
        using var game = Open();
        game.Views.ChangeView(new FirstView.Context());
        game.Views.ChangeView(new OtherView.Context());
        game.Host.Step(10);
        Assert.Equal("OtherView", Assert.Single(game.Views.GetViews<ViewBase>()).GetType().Name);
        Assert.False(ModalService.Instance.IsWaiting);
    }
}
