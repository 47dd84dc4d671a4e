namespace Tarnesk;

// Takes pictures of the running game, for players who want to share them. Rectangles are in pixels of the window, from its lower left corner.
public class CaptureHelper : Singleton<CaptureHelper>
{
    const int WidestPicture = 1920;

    public IEnumerator GetCaptureTexture(Rect rect, Action<Texture> callback)
    {
        yield return Wait.EndOfFrame;
        // The tap that has asked for it is no part of it.
        TapEffectService.Instance?.PutOut();
        callback?.Invoke(Snapshot.Of(World.Current, rect));
    }

    public IEnumerator GetTextureAndSavePic(Rect rect, string fileName, Action<Texture> callback) => GetCaptureTexture(rect, texture =>
    {
        Keep(fileName, () => texture);
        callback?.Invoke(texture);
    });

    // Very wide pictures are stored at half their size.
    public IEnumerator CaptureByRect(Rect rect, string fileName) => GetCaptureTexture(rect, texture =>
    {
        bool isWide = rect.Size.X > WidestPicture;
        Keep(fileName, () => isWide ? ScaleTexture(texture, (int)rect.Size.X / 2, (int)rect.Size.Y / 2) : texture);
    });

    public IEnumerator CaptureByRectCallBack(Rect rect, string fileName, Action callback)
    {
        yield return CaptureByRect(rect, fileName);
        yield return Wait.EndOfFrame;
        callback?.Invoke();
    }

    // One part of the stage alone, as wide as the rectangle.
    public IEnumerator CaptureByCameraCallBack(SceneObject camera, Rect rect, string fileName, Action callback)
    {
        yield return Wait.EndOfFrame;
        Keep(fileName, () => Snapshot.Of(camera, rect.Size.X / camera.Size.X));
        yield return Wait.EndOfFrame;
        callback?.Invoke();
    }

    public static Texture ScaleTexture(Texture source, int targetWidth, int targetHeight) => source.Scaled(targetWidth, targetHeight);

    // When that fails there is no file, not even an older one, and whoever waits goes on.
    static void Keep(string fileName, Func<Texture> take)
    {
        try
        {
            if (File.Exists(fileName)) File.Delete(fileName);
            SafeFile.Write(fileName, take().ToJpeg());
        }
        catch (Exception error) { Log.Warning($"no picture could be taken: {error.Message}"); }
    }
}
