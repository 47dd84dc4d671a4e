namespace Tarnesk;

/// <summary>
/// A thing that can be won, bought or needed: picture, number, perhaps a job.
/// <code>
/// icon.Setup(new() { iconImage = picture, quantity = "3" });
/// icon.Show(Prize.Item(itemId, 3));      // with all that a tap tells about the item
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
    [Scene] Text? quantity, nameText;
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

    public void Show(Prize prize)
    {
        Setup(new() { iconImage = AssetBundleService.Instance.LoadAsset<Sprite>(prize.Picture), quantity = prize.CountText });
        quantity?.Color = prize.Color;
        nameText?.Value = prize.Name;
        ItemInforTipView.Bind(Object, prize.TipId, prize.CardId, prize.EquipmentId);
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
