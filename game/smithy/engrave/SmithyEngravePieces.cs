using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The player's equipment that can take one more rune. Each part is asked for once.</summary>
public class SmithyEngraveListField : GearList<EquipmentForRune>
{
    [Scene] SortFilterButton sortFilterButton;

    readonly List<EquipmentForRune>[] equipmentDataList = new List<EquipmentForRune>[3];

    protected override void Created()
    {
        base.Created();
        sortFilterButton.SetupSmithyEquipment(SaveDataKeys.SelectFilterSortSmithyEquipment, () => Show(Selected));
    }

    /// <summary>As it was left, with the piece that was chosen then. Ends when the list is there.</summary>
    public Routine Setup(int part, int job, long equipmentSeqId, int page)
    {
        EquipmentForRune chosen = new(null) { equipmentSeqId = equipmentSeqId };
        Routine showing = null;
        Setup(part, job, tab => showing = Run(ShowPart(tab, chosen, page), nameof(ShowPart)));
        return showing;
    }

    // Only what the screen is opened with leads to a piece and a page.
    IEnumerator ShowPart(int part, EquipmentForRune chosen, int page)
    {
        bool isFirst = equipmentDataList.All(list => list == null);
        if (equipmentDataList[part] == null)
            yield return Fetch(Commands.EquipmentBox.GetEquipmentsForRune(part, true),
                body => equipmentDataList[part] = [.. ModelHelper.GetList<EquipmentForRune>(body.collection).Where(item => item.runeList.Count(rune => rune != null) < item.equipmentLevel)]);
        if (isFirst) Show(chosen, page); else Show(null);
    }

    protected override List<EquipmentForRune> GetList(int part) => sortFilterButton.Arrange(equipmentDataList[part] ?? []);
    protected override string JobOf(EquipmentForRune item) => $"{item.job_id}";
    protected override bool IsSame(EquipmentForRune one, EquipmentForRune other) => one.equipmentSeqId == other.equipmentSeqId;
    protected override void Fill(SmithyEquipmentButton button, EquipmentForRune item) => button.Setup(item);
}

/// <summary>The places for runes of one piece or one hero, with what is engraved there. A place can be marked.</summary>
public class SmithyEngraveRuneField : Component
{
    [Scene] CardSlotIcon[] runeIcons;
    [Scene] SceneObject? selectImage;
    [Scene] Text? runeLabelText;

    public void Setup(int slotCount, List<Rune> runes, int marked = -1)
    {
        foreach (var (i, icon) in runeIcons.Index())
        {
            icon.Object.Active = i < slotCount;
            icon.Setup(runes?.ElementAtOrDefault(i));
            icon.SetActiveSelectFrame(i == marked);
        }
    }

    /// <summary>Of a piece, with what it is in front: weapon, armour or jewel, which has a text of its own on some screens.</summary>
    public void Setup(Equipments item, bool marksNext = false, string jewel = "300809")
    {
        runeLabelText?.Value = StrHelper.ConvertStr(item.partType switch
        {
            Equipments.Constants.PartTypeWeapon => "300803", Equipments.Constants.PartTypeArmor => "300804", _ => jewel,
        });
        Setup(item.slotCount, item.runeList, marksNext ? item.runeList.FindLastIndex(rune => rune != null) + 1 : -1);
    }

    /// <summary>The row that the chosen piece belongs to.</summary>
    public bool IsSelect { set => selectImage?.Active = value; }
}

/// <summary>A piece and its places for runes, the next one marked.</summary>
public class SmithyEngraveEquipmentField : Component
{
    [Scene] CardSlotIcon equipmentImage;
    [Scene] Text equipmentNameText, equipmentDescriptionText;
    [Scene] SmithyEngraveRuneField runeContent;

    public void Setup(EquipmentForRune item)
    {
        equipmentImage.Setup(item);
        (equipmentNameText.Value, equipmentDescriptionText.Value) = (item.equipmentName, item.description);
        runeContent.Setup(item, marksNext: true);
    }
}

/// <summary>Who wears the piece, and all runes that this hero carries. What nobody wears stands alone in its row.</summary>
public class SmithyEngraveUnitField : Component
{
    [Scene] SmallCardlIcon smallCard;
    [Scene] Text unitName, unitLevel;
    [Scene] SmithyEngraveRuneField unitRuneContent;
    /// <summary>Weapon, armour and the two accessories.</summary>
    [Scene] SmithyEngraveRuneField[] runeContentList;

    public void Setup(EquipmentForRune item)
    {
        var card = item.card;
        int row = item.partType < Equipments.Constants.PartTypeAccessory ? (int)item.partType
            : card == null || item.partSlot == Equipments.Constants.PartSlotAccessory1 ? Equipments.Constants.PartSlotAccessory1 : Equipments.Constants.PartSlotAccessory2;
        smallCard.Object.Active = unitRuneContent.Object.Active = card != null;
        (unitName.Value, unitLevel.Value) = card == null ? ("誰も装備していません", "") : (card.cardName, $"Lv.{card.level}");
        if (card != null) smallCard.Setup(card, false);
        unitRuneContent.Setup(card?.cardRunes.Count ?? 0, card?.cardRunes);
        (int, List<Rune>)[] slots = card == null ? [] :
            [(card.weaponSlotCount, card.weaponRunes), (card.armorSlotCount, card.armorRunes), (card.accessory1SlotCount, card.accessory1Runes), (card.accessory2SlotCount, card.accessory2Runes)];
        foreach (var (i, content) in runeContentList.Index())
        {
            var (count, runes) = card != null ? slots[i] : i == row ? (item.slotCount, item.runeList) : (0, null);
            content.Setup(count, runes);
            content.IsSelect = i == row;
            content.Object.SetGray(card == null && i != row);
        }
    }
}
