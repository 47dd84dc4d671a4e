namespace Tarnesk;

/// <summary>
/// A thing that can be won, bought or needed: picture, number, perhaps a job.
/// <code>
/// icon.Setup(new() { iconImage = picture, quantity = "3" });
/// icon.ShowItem(itemId, 3);      // with all that a tap tells about the item
/// </code>
/// </summary>
public class ItemIconCommon : Component
{
    public class ItemIconCommonData
    {
        public Sprite? iconImage, jobIconImage;
        public string? quantity;
        public bool showPrizeTitle;
    }

    [Scene] SwitchableImage? icon;
    [Scene] Image iconImage;
    [Scene] Text? quantity;
    [Scene] JobIcon? jobIcon;
    [Scene] SceneObject? prizeTitle;

    public bool IsUseSprite() => iconImage.Sprite != null;

    public void Setup(ItemIconCommonData data)
    {
        SetIconSprite(data.iconImage);
        quantity?.Object.Active = data.quantity != null;
        quantity?.Value = data.quantity is null or "0" ? "" : data.quantity;
        ChangeJobIconActive(data.jobIconImage != null);
        if (data.jobIconImage != null) jobIcon?.Image.Sprite = data.jobIconImage;
        prizeTitle?.Active = data.showPrizeTitle;
    }

    public void ShowItem(long itemId, long count)
    {
        var item = Config.ItemConfigHelper.Instance.Get(itemId);
        Setup(new() { iconImage = item == null ? null : AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(item.IconId)), quantity = $"{count}" });
        VxToolHelper.BindMono(Object, true).IntData = (int)itemId;
    }

    public void Reset() => Setup(new() { quantity = "" });

    /// <summary>By a key of the scene's table, such as "money".</summary>
    public void ChangeTexture(string key) => icon?.ChangeTexture(key);

    public void SetIconSprite(Sprite sprite)
    {
        iconImage.Sprite = sprite;
        iconImage.Enabled = sprite != null;
    }

    public void ChangeJobIconActive(bool isActive) => jobIcon?.Object.Active = isActive;

    public void ChangeJobIconTexture(string key)
    {
        jobIcon?.ChangeTexture(key);
        ChangeJobIconActive(jobIcon?.GetSprite(key) != null);
    }

    public void ChangeGrayMode(bool isGray) => Object.SetGray(isGray);
    public void SetParentSize() => Object.Scale = Object.Parent.Size / Object.Size;
}
