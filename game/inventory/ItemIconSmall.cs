using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One thing in the inventory. Null leaves the place empty.</summary>
public class ItemIconSmall : Component, IPointerEnter, IPointerExit
{
    [Scene] Button button;
    [Scene] Image iconImage;
    [Scene] Text quantityText;
    [Scene] SceneObject newMark, selectFrame, equippedLabel;

    public InventoryItem Item { get; private set; }

    public event Action<InventoryItem> Clicked, Entered;
    public event Action Left;

    protected override void Created() => button.Clicked += () => { if (Item != null) Clicked?.Invoke(Item); };

    public void Setup(InventoryItem? item, bool isNew)
    {
        Item = item;
        button.Usable = item != null;
        iconImage.Sprite = item == null ? null : AssetBundleService.Instance.LoadAsset<Sprite>(item.equipment is { } piece
            ? ImageHelper.GetEquipmentIconPath(piece.iconId) : ImageHelper.GetItemIconPath(long.Parse(item.itembox.iconId, CultureInfo.InvariantCulture)));
        iconImage.Enabled = iconImage.Sprite != null;
        quantityText.Value = item?.equipment is { equipmentLevel: > 0 } worn ? $"+{worn.equipmentLevel}" : item?.itembox is { quantity: > 1 } box ? $"{box.quantity}" : "";
        newMark.Active = isNew;
        equippedLabel.Active = item?.equipment is { cardSeqId: not 0 };
        ShowSelected();
    }

    public void ShowSelected() => selectFrame.Active = Item is { IsSelected: true };

    public void PointerEnter(PointerEvent e)
    {
        if (Item != null) Entered?.Invoke(Item);
    }

    public void PointerExit(PointerEvent e) => Left?.Invoke();
}
