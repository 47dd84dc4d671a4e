using Tarnesk.Models;

namespace Tarnesk;

/// <summary>All about one thing of the inventory.</summary>
public class InventoryInfo : Component
{
    const long OnlyWhenNeeded = 3501;

    [Scene] Text itemNameText, subCategoryText, descriptionText, quantityText, priceText, noticeText, valuesText;
    [Scene] Image iconImage, backgroundImage;
    [Scene] JobBasisCharIcon heisyuIcon;
    [Scene] KitTooltip kit;
    [Scene] SceneObject hint;

    InventoryItem item;

    /// <summary>Where the thing lies: materials have a price, of supplies one reads whether they last.</summary>
    public InventoryKind Kind { get; set; }

    /// <summary>Null hides it.</summary>
    public void Show(InventoryItem? item)
    {
        this.item = item;
        foreach (var part in Object.Children) part.Active = item != null;
        hint.Active = item == null;
        if (item == null) return;
        backgroundImage.Object.Active = false;
        kit.Object.Active = valuesText.Object.Active = item.equipment != null;
        heisyuIcon.Object.Active = item.equipment is { job_id: > 0, partType: not 2 };
        if (item.equipment != null) ShowEquipment(item.equipment); else ShowItem(item.itembox);
    }

    void ShowEquipment(Equipments piece)
    {
        iconImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetEquipmentIconPath(piece.iconId));
        itemNameText.Value = piece.equipmentName;
        if (heisyuIcon.Object.Active) heisyuIcon.ChangeTexture($"{piece.job_id}");
        subCategoryText.Value = piece.equipmentLevel > 0 ? $"Lv.{piece.equipmentLevel}" : "";
        descriptionText.Value = quantityText.Value = noticeText.Value = "";
        priceText.Value = $"売値 {Currency.Money.Name}{piece.price}";
        var values = new[] { ("体力", piece.hp, ""), ("攻撃", piece.attack, ""), ("防御", piece.defense, ""), ("術攻", piece.mattack, ""), ("術防", piece.mdefense, ""), ("回避", piece.evasion, "%"), ("会心", piece.critical, "%") };
        valuesText.Value = string.Join("\n", values.Where(value => value.Item2 > 0).Select(value => $"{value.Item1} {value.Item2}{value.Item3}").Chunk(3).Select(line => string.Join("　", line)));
        kit.Tell(piece, isNamed: false);
    }

    void ShowItem(ItemBox box)
    {
        bool isBackground = IsBackground(box);
        iconImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(ImageHelper.IdOf(box.iconId)));
        (itemNameText.Value, descriptionText.Value) = (box.itemName, box.description);
        subCategoryText.Value = ItemSubCategory.TextOf(box.subCategory);
        quantityText.Value = isBackground ? "" : $"所持 {box.quantity}";
        string price = box.canSaleFlg ? $"売値 {Currency.OfSale(box.priceType).Name}{box.price}　全部で{box.price * box.quantity}" : StrHelper.ConvertStr("300943");
        priceText.Value = Kind?.Deed == InventoryKind.Deeds.Sell ? price : "";
        noticeText.Value = Kind == InventoryKind.Supply ? StrHelper.ConvertStr(isBackground ? "300946" : box.subCategory == OnlyWhenNeeded ? "300947" : "300948") : "";
        if (!isBackground) return;
        var shown = item;
        AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetBackGroundPath(box.itemId), sprite =>
        {
            // The latest one wins.
            if (item != shown || sprite == null || !Object.Exists()) return;
            backgroundImage.Sprite = sprite;
            backgroundImage.Object.Active = true;
        }, BundleCacheLevel.MAX, force: true);
    }

    public static bool IsBackground(ItemBox box) => box.subCategory is >= 3200 and <= 3299;
}
