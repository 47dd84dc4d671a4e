using Tarnesk.Development;

namespace Tests;

[Collection("game")]
public sealed class LayoutToolTests
{
    [Fact]
    public void ThingsAreMovedAndSizedAndBothListsOfSoundsShareTheirPlace()
    {
        using var game = new Game();
        game.Enter();
        ConfigService.Instance.General.IsDevelopment = true;
        ViewService.Instance.ChangeView(nameof(LayoutTestView));
        game.Until(() => game.Shown == nameof(LayoutTestView) && game.Play.IsIdle, "the tools");
        var (mover, target) = (game.Host.World.FindAll<Mover>().Single().Object, game.Play.Find("target")!);
        float x = mover.AnchoredPosition.X;
        game.Play.Find("moveScale")!.Get<DropDown>()!.Value = 2;
        game.Tap("rightButton");
        Assert.Equal(x + 10, mover.AnchoredPosition.X, 0.01);
        target.Scale = new(2.95f);
        game.Tap("plusButton");
        Assert.Equal(3, target.Scale.X);

        var sounds = TestSounds.Instance;
        var first = sounds.GetNextCancelSound();
        Assert.Equal("_11630001", sounds.GetNextDecideSound());
        Assert.NotEqual(first, sounds.GetNextCancelSound());
    }
}
