using Tarnesk;

namespace Tests;

public class UVAnimatorTests
{
    // A row of frames, each ten pixels wide and two high in a source of 20 x 20; the red part of each is one pixel further.
    static string Sheet(int frames) => "{\"fs\":{" + string.Join(',', Enumerable.Range(0, frames).Select(i =>
        $"\"f{i}\":{{\"f\":{{\"x\":{i * 10},\"y\":0,\"w\":10,\"h\":2}},\"r\":false,\"sss\":{{\"x\":0,\"y\":4,\"w\":10,\"h\":2}},\"ss\":{{\"w\":20,\"h\":20}}}}")) + "},\"m\":{\"si\":{\"w\":400,\"h\":400}}}";

    static T Make<T>(HeadlessHost host, int frames, int limit) where T : UVAnimatorBase, new()
    {
        var thing = new SceneObject(typeof(T).Name);
        var animator = thing.Add<T>();
        thing.MoveTo(null);
        animator.SetSpritesJson(Json.Deserialize(Sheet(frames))!.dictionary!, limit);
        host.Step();
        return animator;
    }

    [Fact]
    public void PlaysOnceAndTellsSoOnce()
    {
        using var host = new HeadlessHost();
        var animator = Make<UVAnimator>(host, 30, 30);
        int ends = 0;
        animator.PlayForChecker(0, 0, 0, false, () => ends++);
        host.Run(0.9);
        Assert.True(animator.isPlay);
        host.Run(0.3);
        Assert.Equal((false, 1), (animator.isPlay, ends));
    }

    [Fact]
    public void PlaysToItsEndAndThenRepeatsTheBeginning()
    {
        using var host = new HeadlessHost();
        var animator = Make<UVAnimator>(host, 40, 10);
        animator.Play(2, 30, 5, false);
        host.Run(0.2);
        Assert.Equal((2, 5), (animator.loop, animator.offsetFrame));
        host.Run(0.5);
        Assert.Equal((1, 0), (animator.loop, animator.offsetFrame));
        Assert.InRange(animator.currentFrame, 0, 10);
    }

    [Theory, InlineData(false, 7), InlineData(true, 5)]
    public void ASlowFrameTakesEveryOrderOnItsWay(bool onScreen, int expected)
    {
        using var host = new HeadlessHost();
        UVAnimatorBase animator = onScreen ? Make<UVAnimatorUI>(host, 30, 30) : Make<UVAnimator>(host, 30, 30);
        // Frames are counted from one. Only the battle's animator passes through the third.
        animator.SetOrders(100, 5, new() { [3] = 7 });
        Assert.Equal(105, animator.Order);
        animator.Play(1, 0, 0, false);
        for (int i = 0; i < 8; i++) host.World.Step(0.14);
        Assert.Equal(100 + expected, animator.Order);
    }

    [Fact]
    public void HigherLayersAreDrawnOnTop()
    {
        using var host = new HeadlessHost();
        var unit = new SceneObject("unit");
        unit.MoveTo(null);
        var (sword, body) = (new SceneObject("sword", unit).Add<UVAnimatorUI>(), new SceneObject("body", unit).Add<UVAnimatorUI>());
        sword.SetOrders(10, 10, null);
        body.SetOrders(10, 0, null);
        Assert.Equal(["body", "sword"], unit.Children.Select(child => child.Name));
    }

    [Fact]
    public void ColourAndAlphaAreSetApart()
    {
        using var host = new HeadlessHost();
        var animator = Make<UVAnimator>(host, 1, 1);
        animator.alpha = 0.5f;
        animator.color = new(1, 0, 0, 0.2f);
        animator.tint = new(0, 1, 0, 0.2f);
        Assert.Equal((new Color(1, 0, 0, 0.5f), new Color(0, 1, 0, 1)), (animator.Color, animator.tint));
        animator.Reset();
        Assert.Equal((0, false), (animator.alpha, animator.Valid));
    }

    // The sheet holds the same picture twice, upright and lying on its right side: its upper half is red.
    [Theory, InlineData(false), InlineData(true)]
    public void ShowsWhatLiesInTheSheetUpright(bool isTurned)
    {
        using var host = new HeadlessHost();
        using var surface = SkiaSharp.SKSurface.Create(new SkiaSharp.SKImageInfo(100, 100));
        void Box(int x, int y, int w, int h, SkiaSharp.SKColor color) => surface.Canvas.DrawRect(x, y, w, h, new() { Color = color });
        Box(0, 0, 20, 20, SkiaSharp.SKColors.Red);
        Box(0, 20, 20, 20, SkiaSharp.SKColors.Blue);
        Box(40, 0, 20, 20, SkiaSharp.SKColors.Blue);
        Box(60, 0, 20, 20, SkiaSharp.SKColors.Red);
        var animator = Make<UVAnimatorUI>(host, 1, 1);
        animator.SetTexture(new("sheet", surface.Snapshot()), 1, 0, 0);
        var sheet = """{"fs":{"a":{"f":{"x":0,"y":0,"w":20,"h":40},"r":false,"sss":{"x":0,"y":0,"w":20,"h":40},"ss":{"w":100,"h":40}}}}""";
        if (isTurned) sheet = sheet.Replace("false", "true").Replace("\"f\":{\"x\":0", "\"f\":{\"x\":40");
        animator.SetSpritesJson(Json.Deserialize(sheet)!.dictionary!, 1);
        animator.Play(1, 0, 0, false);
        host.Step();
        host.Draw();
        // Cut out at the left of a wide source, and standing 67 units above its object.
        Assert.Equal((Color.FromBits(0xff0000ff), Color.FromBits(0x0000ffff)), (host.PixelAt(new(-40, 77)), host.PixelAt(new(-40, 57))));
    }
}
