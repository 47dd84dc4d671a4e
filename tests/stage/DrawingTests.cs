namespace Tests;

public sealed class DrawingTests : IDisposable
{
    static readonly Color Red = new(1, 0, 0), Blue = new(0, 0, 1);

    readonly HeadlessHost host = new();
    readonly SceneObject square = new("square") { Size = new(100) };

    public DrawingTests()
    {
        square.Add<Image>().Color = Red;
        square.MoveTo(null);
    }

    public void Dispose() => host.Dispose();

    Color Middle()
    {
        host.Draw();
        return host.PixelAt(square.Position);
    }

    // The header's places are made for a few digits, and some servers give many.
    [Fact]
    public void ALongNumberStaysInItsPlace()
    {
        square.Get<Image>()!.Enabled = false;
        var text = square.Add<Text>();
        (text.Fit, text.Wrap, text.Value) = (true, false, "99999999999999");
        host.Draw();
        bool IsDrawn(int from, int to) => Enumerable.Range(from, to - from).Any(x => Enumerable.Range(-8, 16).Any(y => host.PixelAt(new(x, y)) != Color.Black));
        Assert.Equal((false, true, true, false), (IsDrawn(-70, -52), IsDrawn(-50, -40), IsDrawn(40, 50), IsDrawn(52, 70)));
    }

    [Fact]
    public void MaterialsAndFiltersChangeTheColours()
    {
        var image = square.Get<Image>()!;
        image.Sprite = new PictureSprite(Snapshot.Of(square));
        image.Color = Color.White;
        Assert.Equal(Red, Middle());
        image.Material = new() { Tint = new(0.5f, 1, 1), Added = new(0, 0, 1) };
        Assert.Equal((0.5f, 1f), (MathF.Round(Middle().R, 2), Middle().B));
        image.Material = new() { Tint = new(1, 1, 1, 0) };
        Assert.Equal(Color.Black, Middle());
        image.Material = null;
        square.Add<Filter>().Monochrome = true;
        Assert.Equal(0.3f, Middle().G, 0.01f);
        square.Get<Filter>()!.Monochrome = false;
        Assert.Equal(Red, Middle());
    }

    [Fact]
    public void AFlippedPictureShowsItsOtherSide()
    {
        new SceneObject("half", square) { Size = new(50, 100), Position = new(25, 0) }.Add<Image>().Color = Blue;
        var picture = new SceneObject("picture") { Size = new(100), Position = new(200, 10) };
        picture.Add<Image>().Sprite = new PictureSprite(Snapshot.Of(square));
        picture.MoveTo(null);
        (Color, Color) Sides() { host.Draw(); return (host.PixelAt(new(151, 10)), host.PixelAt(new(248, 10))); }
        Assert.Equal((Red, Blue), Sides());
        picture.Scale = new(-1, 1);
        Assert.Equal((Blue, Red), Sides());
        // Off its middle it turns about the pivot.
        (picture.Pivot, picture.Position) = (new(0, 0.5f), new(250, 10));
        Assert.Equal((Blue, Red), Sides());
    }

    // A bar at its beginning, or a caption that opens.
    [Theory]
    [InlineData(0.3f, 40), InlineData(40, 0.3f), InlineData(0, 40)]
    public void WhatIsSmallerThanAPixelHoldsNothingUp(float width, float height)
    {
        foreach (var look in new[] { "look/shade", "look/fill" }) new SceneObject(look, square) { Size = new(width, height), Position = new(30, 0) }.Add<Image>().Sprite = Theme.Sprite(look);
        Assert.Equal(Red, Middle());
    }

    [Fact]
    public void WhatIsPaintedAheadIsSharpAtFirstSight()
    {
        for (int x = -50; x < 50; x += 2) new SceneObject("line", square) { Size = new(1, 100), Position = new(x + 0.5f, 0) }.Add<Image>().Color = Blue;
        SceneObject Show(int y)
        {
            var picture = new SceneObject("picture") { Size = new(30), Position = new(200, y) };
            picture.Add<Image>().Sprite = new PictureSprite(Snapshot.Of(square));
            picture.Add<Group>().Alpha = 0;
            picture.MoveTo(null);
            return picture;
        }
        (Color[] First, Color[] Later) Look(SceneObject picture)
        {
            picture.Get<Group>()!.Alpha = 1;
            Color[] Row() { host.Draw(); return [.. Enumerable.Range(-10, 20).Select(x => host.PixelAt(picture.Position + new System.Numerics.Vector2(x, 0)))]; }
            return (Row(), Row());
        }
        host.Draw();
        var (soft, sharp) = Look(Show(0));
        Assert.NotEqual(sharp, soft);

        var ahead = Show(100);
        var painting = ahead.Get<Group>()!.Run(Ahead.Paint(ahead));
        Assert.True(SpinWait.SpinUntil(() => { host.Step(); return painting.IsDone; }, 60_000));
        host.Step();
        Assert.Equal(sharp, Look(ahead).First);
    }

    [Fact]
    public void BesideTheStageAWindowIsBlack()
    {
        host.Resize(600, 900);
        host.Draw();
        Assert.Equal((Color.Black, Color.Black), (host.PixelAt(new(0, 700)), host.PixelAt(new(0, -700))));
    }

    [Fact]
    public void PiecesOfATextureArePutTogether()
    {
        new SceneObject("half", square) { Size = new(50, 100), Position = new(25, 0) }.Add<Image>().Color = Blue;
        var mosaic = new SceneObject("mosaic") { Position = new(300, 0) }.Add<Mosaic>();
        mosaic.Texture = Snapshot.Of(square);
        mosaic.Tiles = [new(new(new(60, 0), new(20)), new(new(-40, 0), new(40))), new(new(new(0, 0), new(20)), new(default, new(40)))];
        mosaic.Object.MoveTo(null);
        host.Draw();
        Assert.Equal((Blue, Red, Color.Black), (host.PixelAt(new(280, 20)), host.PixelAt(new(320, 20)), host.PixelAt(new(320, -20))));
    }

    [Fact]
    public void ThePictureCanBeKept()
    {
        square.Position = new(-462, -238);
        var corner = Snapshot.Of(host.World, new Rect(default, new(50, 40)));
        Assert.Equal(new Vector2(50, 40), corner.Size);
        Assert.Equal(Red, PixelOf(corner, 25, 20));
        Assert.Equal(new Vector2(10, 20), corner.Scaled(10, 20).Size);
        Assert.Equal([0xFF, 0xD8], corner.ToJpeg()[..2]);

        static Color PixelOf(Texture texture, int x, int y)
        {
            using var picture = SkiaSharp.SKBitmap.Decode(texture.ToPng());
            var color = picture.GetPixel(x, y);
            return new(color.Red / 255f, color.Green / 255f, color.Blue / 255f);
        }
    }

    [Fact]
    public void APictureFarLargerThanTheScreenIsDrawn()
    {
        using var host = new HeadlessHost();
        var thing = new SceneObject("thing") { Size = new(100000, 100000) };
        thing.Add<Image>().Sprite = new PictureSprite(Snapshot.Of(thing, 0.0001f));
        thing.MoveTo(null);
        for (int i = 0; i < 3; i++) host.Draw();
    }
}
