using Desktop;

namespace Tests;

/// <summary>While a player watches, screens are built beside the frames.</summary>
[Collection("game")]
public class WatchedTests
{
    static string Told(SceneObject thing) =>
        string.Join("\n", thing.Branch(hiddenToo: true).Select(part => $"{part.Name} {part.Size} {string.Join(' ', part.Components.Select(component => component.GetType().Name))} {part.Get<Text>()?.Value} {part.Get<Image>()?.Sprite?.Name}"));

    static string Told(Task<SceneObject> building) => Told(building.Result);

    [Fact]
    public void ScreensThatAreBuiltAtTheSameTimeAreThoseThatAreBuiltAlone()
    {
        using var game = new Game();
        game.Enter();
        var screens = Samples.Screens().Where((_, at) => at % 10 == 0).ToArray();
        foreach (var screen in screens) ViewService.Instance.Run(ViewService.Instance.LoadViewAsset(screen));
        game.Play.Rest();
        game.Host.World.IsWatched = true;
        var beside = screens.Select(screen => World.Aside(() => ViewService.Library.Build(screen))).ToArray();
        for (int i = 0; i < screens.Length; i++) Assert.Equal(Told(ViewService.Library.Build(screens[i])), Told(beside[i]));
        game.Open("AllUnitView");
        Assert.Equal("AllUnitView", game.Shown);
    }

    // Whatever has started the stage may be over when a screen is opened.
    [Fact]
    public async Task WhatIsDoneBesideTheFramesKnowsItsStage()
    {
        var before = ExecutionContext.Capture()!;
        using var game = new Game();
        game.Host.World.IsWatched = true;
        Task<World>? asked = null;
        ExecutionContext.Run(before, _ => asked = World.Aside(() => World.Current), null);
        Assert.Same(game.Host.World, await asked!);
    }

    [Fact]
    public void ALargeScreenStillComesBeforeTheSmallOneThatWasAskedForAfterIt()
    {
        using var game = new Game();
        game.Enter();
        game.Host.World.IsWatched = true;
        ViewService.Instance.AddModalView("MissionView");
        ViewService.Instance.AddModalView(new MessageBoxView.Context { message = "" });
        game.Until(() => game.Play.Screens.Count() == 3 && game.Shown == "MessageBoxView", "the small one above the large one");
    }

    public class UnmadeDialog : DeckErrorDialog
    {
        public UnmadeDialog() => throw new InvalidOperationException("this screen can't be made");
    }

    public class UnboundDialog : DeckErrorDialog
    {
        [Scene] public Button? HomeButton { get => null; set => throw new InvalidOperationException("this screen takes no button"); }
    }

    [Theory]
    [InlineData(nameof(UnmadeDialog), false), InlineData(nameof(UnmadeDialog), true), InlineData(nameof(UnboundDialog), false), InlineData(nameof(UnboundDialog), true)]
    public void AScreenThatCannotBeBuiltLeadsToTheErrorScreen(string screen, bool isPopup)
    {
        using var game = new Game();
        game.Enter();
        game.Host.World.IsWatched = true;
        ViewService.Library = new(new Content(), typeof(WatchedTests).Assembly, typeof(ViewService).Assembly);
        if (isPopup) ViewService.Instance.AddModalView(screen); else ViewService.Instance.ChangeView(screen);
        Await(nameof(ErrorPopupView));
        game.Host.Click(Vector2.Zero);
        Await(nameof(TitleView));

        void Await(string next)
        {
            for (var patience = new Patience(); game.Shown != next || !game.Play.IsIdle; game.Play.Step()) Assert.False(patience.IsOver, $"{next} does not come; shown: {game.Shown}");
        }
    }
}
