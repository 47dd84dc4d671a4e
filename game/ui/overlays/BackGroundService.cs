namespace Tarnesk;

/// <summary>The picture behind all screens.</summary>
public class BackGroundService : SingletonComponent<BackGroundService>
{
    Image bgImage;

    protected override void OnInitialize()
    {
        bgImage = new SceneObject(nameof(bgImage), Object) { Size = World.Size, Active = false }.Add<Image>();
    }

    /// <summary>The state in which every screen finds it.</summary>
    public void Reset()
    {
        SetDisplay(false);
        SetBgColor(Color.White);
    }

    public void SetBackGround(Sprite bgSprite, bool isScale = true, bool isSlice = false)
    {
        SetSprite(bgSprite, isSlice);
        SetDisplay(true);
    }

    public void SetSprite(Sprite bgSprite, bool isSlice = false)
    {
        if (bgSprite != null) bgImage.Sprite = bgSprite;
    }

    public void SetDisplay(bool isDisplay) => bgImage.Object.Active = isDisplay;
    public void SetBgColor(Color color) => bgImage.Color = color;
    public void SetSideImage(bool isSide) { }
    public void SetPopupSide(bool isPopup, byte backAlpah) { }
    public void SetSideAlpa(byte backAlpah) { }
}
