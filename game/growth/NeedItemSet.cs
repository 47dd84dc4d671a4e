namespace Tarnesk;

/// <summary>An item that a step of growth needs: what it is, how many it takes and how many there are.</summary>
public class NeedItemSet : Component
{
    [Scene] ItemIconCommon icon;
    [Scene] Text nameText, quantityText;

    /// <summary>Tells whether there are enough. Without an icon nothing is needed.</summary>
    public bool Setup(long iconId, string name, long have, long need)
    {
        Object.Active = iconId != 0;
        if (iconId == 0) return true;
        icon.SetIconSprite(AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(iconId)));
        nameText.Value = name;
        bool isEnough = quantityText.ShowCost(need, have);
        quantityText.Value = $"必要 {need}　所持 {have}";
        return isEnough;
    }
}
