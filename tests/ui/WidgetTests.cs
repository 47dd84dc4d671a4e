namespace Tests;

[Collection("game")]
public class GameWidgetTests
{
    public class Holder : Component
    {
        [Scene] public RestTimeViewer? timer;
        [Scene] public PopupMessage? message;
        [Scene] public ToolTipFixWindowTouch? help;
        [Scene] public ScrollRectFlicker? flicker;
        [Scene] public SceneObject? window;
    }

    static Interface Open(string text, out Holder holder)
    {
        var stage = new Interface(("Holder", "template Holder object 800x500\n" + text));
        var thing = ViewService.Library.Build("Holder");
        thing.MoveTo(null);
        holder = thing.Get<Holder>()!;
        stage.Host.Step();
        return stage;
    }

    [Fact]
    public void AFaceReplacesTilesOfTheBody()
    {
        using var stage = new Interface();
        var image = new SceneObject().Add<DicingImage>();
        image.Initialize(null!, """
            {"info":{"size":"256","crop_size":"128"},"dices":{
              "base":{"a":{"u":"0","v":"0","x":"0","y":"0"},"b":{"u":"1","v":"0","x":"128","y":"0"}},
              "joy":{"b":{"u":"2","v":"1","x":"128","y":"0"}}}}
            """);
        Assert.Equal([new(0, 0), new(128, 0)], image.Tiles.Select(tile => tile.From.Min));
        Assert.Equal([new(-128, 0), new(0, 0)], image.Tiles.Select(tile => tile.To.Min));
        image.SetKey("joy");
        Assert.Equal([new(0, 0), new(256, 128)], image.Tiles.Select(tile => tile.From.Min));
        image.SetKey("Joy");
        Assert.Equal(new(128, 0), image.Tiles[1].From.Min);
    }

    [Fact]
    public void ACountdownStepsBySecondsAndTellsItsEnd()
    {
        using var stage = Open("  .timer\n    .restText", out var holder);
        int ended = 0;
        holder.timer!.Setup("残り", "完了", 3725, () => ended++);
        Assert.Equal("残り 01:02:05", stage.Host.Find<Text>("restText").Value);
        stage.Host.Run(1.1);
        Assert.Equal("残り 01:02:04", stage.Host.Find<Text>("restText").Value);
        holder.timer.Setup("残り", "完了", 2, () => ended++);
        stage.Host.Run(3);
        Assert.Equal(("完了", 1), (stage.Host.Find<Text>("restText").Value, ended));

        // It may end while nobody looks; once it is stopped it stays silent.
        void Hide(double seconds)
        {
            holder.timer.Object.Active = false;
            stage.Host.Run(seconds);
            holder.timer.Object.Active = true;
        }
        holder.timer.Setup("残り", "完了", 5, () => ended++);
        Hide(6);
        Assert.Equal(("完了", 2), (stage.Host.Find<Text>("restText").Value, ended));
        holder.timer.Setup("残り", "完了", 5, () => ended++);
        holder.timer.StopRestTime();
        Hide(1);
        stage.Host.Run(6);
        Assert.Equal(("", 2), (stage.Host.Find<Text>("restText").Value, ended));

        // A machine that slept wakes up in one long frame.
        holder.timer.Setup("残り", "完了", 3725, () => ended++);
        stage.Host.Run(0.5);
        stage.Host.World.Step(3000);
        stage.Host.Step();
        Assert.Equal(("残り 00:12:05", 725), (stage.Host.Find<Text>("restText").Value, holder.timer.RestTime));
        stage.Host.World.Step(3000);
        stage.Host.Step();
        Assert.Equal(("完了", 3), (stage.Host.Find<Text>("restText").Value, ended));
    }

    [Fact]
    public void WhoComesBackFromAnotherWindowIsNoticedWhereSomethingIsShown()
    {
        using var stage = Open("  .window", out var holder);
        var told = new List<double>();
        ComingBack.On(holder.window!, away => told.Add(Math.Round(away)));
        void Leave(double seconds)
        {
            stage.Host.World.Machine.TellFocus(false);
            stage.Host.Run(seconds);
            stage.Host.World.Machine.TellFocus(true);
        }
        stage.Host.World.Machine.TellFocus(true);
        Leave(7);
        holder.window!.Active = false;
        Leave(3);
        holder.window.Destroy();
        Leave(3);
        Assert.Equal([7], told);
    }

    [Fact]
    public void AMessageShowsTheButtonsAskedFor()
    {
        using var stage = Open("""
              .message
                .background block
                .window
                .text
                .buttonRoot
                  button {Yes,No,Ok,Cancel} @0,40|0,80|0,120|0,160
            """, out var holder);
        var clicked = new List<PopupMessage.Type>();
        for (int i = 0; i < 2; i++) holder.message!.Show("?", 5, clicked.Add, () => clicked.Add(0));
        Assert.Equal([true, false, true, false], new[] { "Yes", "No", "Ok", "Cancel" }.Select(name => stage.Host.World.Find(name) != null));
        stage.Host.Click("Ok");
        stage.Host.Click(new Vector2(-300, -200));
        Assert.Equal([PopupMessage.Type.Ok, PopupMessage.Type.None], clicked);
    }

    [Fact]
    public void ATapOnTheIconOpensItsWindowAndTheNextOneAnywhereClosesIt()
    {
        using var stage = Open("  .help\n    .iconButton\n    .toolTip @0,100", out var holder);
        Assert.Null(stage.Host.World.Find("toolTip"));
        void Tap(Action tap)
        {
            tap();
            holder.help!.OnOutWindowClickEvent();
        }
        Tap(() => stage.Host.Click("iconButton"));
        Assert.NotNull(stage.Host.World.Find("toolTip"));
        Tap(() => stage.Host.Click("iconButton"));
        Assert.Null(stage.Host.World.Find("toolTip"));
    }

    [Theory]
    [InlineData(false, -80, 2), InlineData(false, -40, 1), InlineData(false, 80, 1), InlineData(true, 80, 3)]
    public void AStrokeTurnsToTheNextPage(bool isLoop, float way, int expected)
    {
        using var stage = Open("  .flicker 200x100 block\n    .content\n      image {A,B,C} 200x100", out var holder);
        int settled = 0;
        holder.flicker!.afterMoveCallback += () => settled++;
        holder.flicker.Init(isLoop);
        stage.Host.Drag(new(0, 0), new(way, 5));
        stage.Host.Run(0.3);
        Assert.Equal(1, settled);
        Assert.Equal(expected, holder.flicker.PageIndex);
        Assert.Equal(0, stage.Host.Find(new[] { "A", "B", "C" }[expected - 1]).WorldPosition.X, 0.01f);
    }
}
