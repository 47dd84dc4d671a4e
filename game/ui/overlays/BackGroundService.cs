namespace Tarnesk;

/// <summary>The picture behind all screens, and what stands beside them in a window that is wider than they are.</summary>
public class BackGroundService : SingletonComponent<BackGroundService>
{
    Image bgImage;
    SceneObject upObjectBase, popupEnds, sideImageObject;
    bool isScale = true, isLeftOver, isSide, isPopup;

    protected override void OnInitialize()
    {
        bgImage = Make(nameof(bgImage)).Add<Image>();
        upObjectBase = Make(nameof(upObjectBase));
        popupEnds = Make(nameof(popupEnds));
        sideImageObject = Make(nameof(sideImageObject));
        foreach (var ends in new[] { popupEnds, sideImageObject })
            for (int i = 0; i < 2; i++) new SceneObject("End", ends).Add<Image>();
        popupEnds.Add<Canvas>();
        Reset();
        upObjectBase.Active = true;
        WindowSize.On(Object, Fit);
    }

    /// <summary>The state in which every screen finds it. The last picture stays while the screen loads, so that nobody looks into the dark.</summary>
    public void Reset()
    {
        isLeftOver = bgImage.Object.Active;
        SetRotate(false);
        SetScale(true);
        SetPopupSide(false, 153);
        SetBgColor(Color.White);
        SetSideImage(false);
        foreach (var child in upObjectBase.Children.ToArray()) child.Destroy();
    }

    public void SetBackGround(Sprite bgSprite, bool isScale = true, bool isSlice = false)
    {
        SetSprite(bgSprite, isSlice);
        SetScale(isScale);
        SetDisplay(true);
    }

    /// <summary>The one that the player has put up. Who has none, or one that is gone, has the <paramref name="first"/> of all.</summary>
    public static IEnumerator LoadOwn(long id, long first, Action<Sprite> then)
    {
        Sprite picture = null;
        foreach (long item in new[] { id, first })
            if (picture == null) yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(ImageHelper.GetBackGroundPath(item), sprite => picture = sprite, BundleCacheLevel.MAX, force: true);
        then(picture);
    }

    /// <summary>One of the places that stories and battles know, such as "tower": <c>yield return BackGroundService.Instance.ShowPlace("tower");</c></summary>
    public IEnumerator ShowPlace(string place) => Show(ImageHelper.GetBackground(place));

    /// <summary>Reads the picture beside the frames.</summary>
    public IEnumerator Show(string path) => AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(path, sprite => SetBackGround(sprite));

    public void SetSprite(Sprite bgSprite, bool isSlice = false)
    {
        if (bgSprite != null) bgImage.Sprite = bgSprite;
    }

    public void SetDisplay(bool isDisplay) => (bgImage.Object.Active, isLeftOver) = (isDisplay, false);

    /// <summary>The screen has loaded. If it has no background of its own, that of the last one goes.</summary>
    public void Settle()
    {
        if (isLeftOver) SetDisplay(false);
    }
    public void SetBgColor(Color color) => bgImage.Color = color;

    /// <summary>How much wider the window is than a screen. Pictures are made larger by that.</summary>
    public float GetScale() => World.Current.Screen.X / World.Size.X;

    /// <summary>Fills the window, or else keeps the picture's own size.</summary>
    public void SetScale(bool isScale)
    {
        this.isScale = isScale;
        Fit(World.Current.Screen);
    }

    /// <summary>Turned by a quarter, and large enough for that.</summary>
    public void SetRotate(bool isRotate, float verticalScale = 1)
    {
        bgImage.Object.Rotation = isRotate ? 90 : 0;
        Fit(World.Current.Screen);
    }

    /// <summary>A decoration over the background, until the screen changes.</summary>
    public void SetUpObject(SceneObject upObject, bool isSlice = false)
    {
        if (upObject == null) return;
        if (isSlice) upObject.Size = World.Size;
        if (isSlice) WindowSize.On(upObject, _ => upObject.Scale = new(GetScale()));
        upObject.MoveTo(upObjectBase);
    }

    /// <summary>Frames beside dated event screens.</summary>
    public void SetSideImage(bool isSide)
    {
        this.isSide = isSide;
        ShowEnds();
        if (!isSide) return;
        var frame = AssetBundleService.Instance?.LoadAsset<Sprite>("Common/Background/frame_iPhonex.png");
        foreach (var image in sideImageObject.GetAllBelow<Image>()) (image.Sprite, image.Enabled) = (frame, frame != null);
    }

    /// <summary>Darkness beside pop-ups, as deep as the one behind them.</summary>
    public void SetPopupSide(bool isPopup, byte backAlpah)
    {
        this.isPopup = isPopup;
        ShowEnds();
        SetSideAlpa(backAlpah);
    }

    /// <summary>The place of that darkness in the order of drawing.</summary>
    public void SetPopupOrder(int order) => popupEnds.Get<Canvas>().Order = order;

    public void SetSideAlpa(byte backAlpah)
    {
        foreach (var image in popupEnds.GetAllBelow<Image>(hiddenToo: true)) image.Color = Color.Black with { A = backAlpah / 255f };
    }

    void Fit(Vector2 window)
    {
        bgImage.Object.Size = isScale || bgImage.Sprite == null ? World.Size : bgImage.Sprite.Size;
        bgImage.Object.Scale = new(bgImage.Object.Rotation != 0 ? window.X / World.Size.Y : isScale ? GetScale() : 1);
        float width = (window.X - World.Size.X) / 2;
        foreach (var ends in new[] { popupEnds, sideImageObject })
            for (int i = 0; i < 2; i++)
                (ends.Children[i].Size, ends.Children[i].AnchoredPosition) = (new(width, World.Size.Y), new((World.Size.X + width) / 2 * (i * 2 - 1), 0));
        ShowEnds();
    }

    void ShowEnds() => (popupEnds.Active, sideImageObject.Active) = (isPopup && GetScale() > 1, isSide && GetScale() > 1);

    SceneObject Make(string name) => new(name, Object) { Size = World.Size, Active = false };
}
