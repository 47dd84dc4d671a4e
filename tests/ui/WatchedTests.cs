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
        game.Until(() => game.Play.Screens.Count() == 3 && game.Play.IsIdle, "both");
        Assert.Equal("MessageBoxView", game.Shown);
    }
}
