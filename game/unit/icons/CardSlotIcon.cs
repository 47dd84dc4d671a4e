using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// A place for something that a hero wears, carries or knows. Under the mouse, or a resting finger, a window tells all about it.
/// <code>
/// icon.Setup(item);            // equipment, a rune or a skill; null for an empty place
/// icon.Clicked += Choose;
/// </code>
/// Every part but the picture may be left out of the scene.
/// </summary>
public class CardSlotIcon : Component, IPointerEnter, IPointerExit
{
    [Scene] Button button;
    [Scene] protected Image icon;
    [Scene] EquipmentLevelIcon? levelIcon;
    [Scene] EquipmentRarityIcon? rarityIcon;
    [Scene] SceneObject? selectFrame, newIcon;
    [Scene] Text? nameText, descriptionText;
    [Scene] protected Text? levelText;

    object thing;

    public Button Button => button;
    public bool IsKnown => thing != null;
    public event Action Clicked;

    protected override void Created()
    {
        SetActiveSelectFrame(false);
        button.Clicked += () => Clicked?.Invoke();
    }

    protected override void Hidden() => KitTooltip.Hide(this);

    public virtual void Setup(Equipments item)
    {
        Show(item, item == null ? null : ImageHelper.GetEquipmentIconPath(item.iconId), item?.equipmentLevelName ?? item?.equipmentName, "", item?.description);
        levelIcon?.ChangeTexture(item?.equipmentLevel ?? 0);
        newIcon?.Active = item is { newFlg: true };
        rarityIcon?.ChangeTexture(item is { equipmentId: > 0 } ? ImageHelper.GetEquipmentRarityBoxPicPath($"{item.equipmentId}") : "");
    }

    public virtual void Setup(Rune rune) =>
        Show(rune, int.TryParse(rune?.iconId, CultureInfo.InvariantCulture, out int picture) ? ImageHelper.GetRuneIconPath(picture) : null, rune?.runeName, "", "");

    /// <summary>Without an empty place for none.</summary>
    public void SetupOrHide(Rune rune)
    {
        Object.Active = rune != null;
        Setup(rune);
    }

    /// <summary>What is not learned yet is grey.</summary>
    public virtual void Setup(Skill skill)
    {
        bool isKnown = SkillWords.Name(skill) != null;
        Show(isKnown ? skill : null, SkillWords.Picture(skill), SkillWords.Name(skill), $"Lv.{skill?.level}", SkillWords.Description(skill));
        icon.Object.SetGray(skill is { releaseStatus: 0 });
    }

    public void SetActiveSelectFrame(bool active) => selectFrame?.Active = active;
    public bool CheckActiveFrame() => selectFrame is { Active: true };

    void Show(object thing, string picture, string name, string level, string description)
    {
        this.thing = thing;
        icon.Sprite = picture == null ? null : AssetBundleService.Instance.LoadAsset<Sprite>(picture);
        icon.Enabled = icon.Sprite != null;
        levelIcon?.Object.Active = false;
        rarityIcon?.Object.Active = false;
        newIcon?.Active = false;
        nameText?.Value = name ?? "--";
        levelText?.Value = name == null ? "" : level;
        descriptionText?.Value = description ?? "";
    }

    public void PointerEnter(PointerEvent e)
    {
        if (thing != null) KitTooltip.Show(this, thing);
    }

    public void PointerExit(PointerEvent e) => KitTooltip.Hide(this);
}
