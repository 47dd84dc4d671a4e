using Tarnesk;

namespace Tests;

[Collection("game")]
public class CaptureTests
{
    [Theory, InlineData(2048, 1024), InlineData(1920, 1920)]
    public void VeryWidePicturesAreHalved(int width, int expected)
    {
        using var host = new HeadlessHost(2048, 1152);
        var thing = new SceneObject("thing") { Size = World.Size };
        thing.Add<Image>().Color = Color.White;
        thing.MoveTo(null);
        var file = Path.Combine(UserData.Folder, "new", "picture.jpg");
        bool isDone = false;
        thing.Get<Image>()!.Run(CaptureHelper.Instance.CaptureByRectCallBack(new(default, new(width, 100)), file, () => isDone = true));
        host.Step(3);
        Assert.Equal((true, expected), (isDone, (int)Texture.FromFile(file).Size.X));
    }

    [Fact]
    public void AFailedPictureLeavesNoOldOne()
    {
        using var host = new HeadlessHost();
        var thing = new SceneObject("thing");
        thing.Add<Image>();
        thing.MoveTo(null);
        var file = Path.GetTempFileName();
        bool isDone = false;
        thing.Get<Image>()!.Run(CaptureHelper.Instance.CaptureByCameraCallBack(null!, new(default, new(100, 100)), file, () => isDone = true));
        host.Step(3);
        Assert.Equal((true, false), (isDone, File.Exists(file)));
    }

    [Fact]
    public void APictureThatCannotBeStoredIsShownAllTheSame()
    {
        using var host = new HeadlessHost();
        var thing = new SceneObject("thing");
        thing.Add<Image>();
        thing.MoveTo(null);
        var noFolder = Path.GetTempFileName();
        Texture? taken = null;
        thing.Get<Image>()!.Run(CaptureHelper.Instance.GetTextureAndSavePic(new(default, new(100, 100)), Path.Combine(noFolder, "x.jpg"), texture => taken = texture));
        host.Step(3);
        Assert.NotNull(taken);
    }
}
