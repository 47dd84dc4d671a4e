using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One thing in the inventory. Null leaves the place empty.</summary>
public class ItemIconSmall : Component, IPointerEnter, IPointerExit
{
    [Scene] Button button;
    [Scene] Image iconImage;
    [Scene] Text quantityText, labelText;
    [Scene] SceneObject newMark, selectFrame, label;

    public InventoryItem Item { get; private set; }

    public event Action<InventoryItem> Clicked, Entered;
    public event Action Left;

    protected override void Created() => button.Clicked += () =>
    {
        if (Item == null) return;
        TutorialService.Instance?.OnCheckPoint();
        newMark.Active = false;
        Clicked?.Invoke(Item);
    };

    public void Setup(InventoryItem? item, bool isNew)
    {
        Item = item;
        button.Usable = item != null;
        iconImage.Sprite = item == null ? null : AssetBundleService.Instance.LoadAsset<Sprite>(item.equipment is { } piece
            ? ImageHelper.GetEquipmentIconPath(piece.iconId) : ImageHelper.GetItemIconPath(ImageHelper.IdOf(item.itembox.iconId)));
        iconImage.Enabled = iconImage.Sprite != null;
        quantityText.Value = item?.equipment is { equipmentLevel: > 0 } worn ? $"+{worn.equipmentLevel}" : item?.itembox is { quantity: > 1 } box ? NumberText.Capped(box.quantity, 999999) : "";
        newMark.Active = isNew;
        // Somebody wears it, or it hangs on a wall.
        labelText.Value = item?.equipment is { cardSeqId: not 0 } ? "装備中" : item?.itembox is { } thing && Hangs(thing.itemId) ? StrHelper.ConvertStr("300911") : "";
        label.Active = labelText.Value != "";
        ShowSelected();
    }

    static bool Hangs(long itemId) => UserService.Instance.status is { } me && (itemId == me.background1 || itemId == me.background2 || itemId == me.background3);

    public void ShowSelected() => selectFrame.Active = Item is { IsSelected: true };

    public void PointerEnter(PointerEvent e)
    {
        if (Item != null) Entered?.Invoke(Item);
    }

    public void PointerExit(PointerEvent e) => Left?.Invoke();
}
