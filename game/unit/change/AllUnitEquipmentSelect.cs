using Tarnesk.Models;
using static Tarnesk.AllUnitComponet;

namespace Tarnesk;

/// <summary>Everything that fits into a slot, in pages, sorted as the player likes.</summary>
public class AllUnitEquipmentSelect : Component
{
    [Scene] ToggleButton[] partButtons;
    [Scene] AllUnitEquipmentsListIcon iconPrefab;
    [Scene] PageManager pageManager;
    [Scene] SortFilterButton sortFilterButton;
    [Scene] SceneObject emptyMessage;

    List<Equipments> equipmentsList = [], showEquipmentsList = [];
    PagedCells<AllUnitEquipmentsListIcon> icons;
    Card cardInfo;
    eEquimentsPartSlot selectPart;
    Equipments selected;

    public event Action<eEquimentsPartSlot> eventPartChange;
    public event Action<Equipments> eventIconClick;

    protected override void Created()
    {
        foreach (var (slot, button) in partButtons.Index()) button.onClickAction = () => eventPartChange?.Invoke((eEquimentsPartSlot)slot);
        sortFilterButton.SetupEquipment(SaveDataKeys.SelectFilterSortAllUnitEquipment, Arrange, SortFilterView.EquipmentShowFilterType.NotJob);
    }

    /// <summary>From the first page, with nothing chosen.</summary>
    public void Setup(List<Equipments> equipmentsList, Card card, eEquimentsPartSlot part)
    {
        (this.equipmentsList, cardInfo, selectPart, selected) = (equipmentsList, card, part, null);
        icons ??= Cells();
        partButtons[(int)part].SetSelectedStateWithoutSound();
        Arrange();
    }

    PagedCells<AllUnitEquipmentsListIcon> Cells()
    {
        PagedCells<AllUnitEquipmentsListIcon> cells =
            new(pageManager, iconPrefab, (icon, i) => icon.Setup(showEquipmentsList.ElementAtOrDefault(i), cardInfo, selectPart, selected), keepsEmpty: true);
        foreach (var icon in cells.Cells) icon.Clicked += () => Choose(icon.equipmentsInfo);
        return cells;
    }

    void Arrange()
    {
        showEquipmentsList = sortFilterButton.Arrange(equipmentsList);
        emptyMessage.Active = showEquipmentsList.Count == 0 && !sortFilterButton.HidesAll;
        icons.Show(showEquipmentsList.Count);
    }

    void Choose(Equipments item)
    {
        if (item == null || item == selected) return;
        selected = item;
        icons.Refresh();
        eventIconClick?.Invoke(item);
    }
}

/// <summary>One thing among those that fit. Frames tell who wears it.</summary>
public class AllUnitEquipmentsListIcon : CardSlotIcon
{
    [Scene] SceneObject selfFrame, otherFrame, noSelectFrame;

    public Equipments equipmentsInfo { get; private set; }

    /// <summary>Null for an empty place.</summary>
    public void Setup(Equipments item, Card card, eEquimentsPartSlot part, Equipments selected)
    {
        equipmentsInfo = item;
        Setup(item);
        selfFrame.Active = item != null && item.cardSeqId == card.cardSeqId;
        otherFrame.Active = item != null && item.cardSeqId != 0 && item.cardSeqId != card.cardSeqId;
        // Of each kind of accessory a hero wears one.
        var other = part switch { eEquimentsPartSlot.TypeAccesorry1 => 3, eEquimentsPartSlot.TypeAccesorry2 => 2, _ => -1 };
        bool isTaken = item != null && card.equipmentList?.Exists(worn => worn.partSlot == other && worn.equipmentType == item.equipmentType) == true;
        noSelectFrame.Active = isTaken;
        Button.Rest(unless: item != null && !isTaken, isTaken ? StrHelper.ConvertStr("300375") : null);
        SetActiveSelectFrame(item != null && item == selected);
    }
}
