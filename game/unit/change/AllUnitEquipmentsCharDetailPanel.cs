using Tarnesk.Development;
using Tarnesk.Models;
using static Tarnesk.AllUnitComponet;

namespace Tarnesk;

/// <summary>The hero's side of a change of equipment: the four slots, and on three pages what the chosen thing would make of values, elements and runes.</summary>
public class AllUnitEquipmentsCharDetailPanel : Component
{
    [Scene] CardSlotIcon[] emptyIcons, runeIcons, changeRuneIcons;
    [Scene] Button removeButton, pagerLeftButton, pagerRightButton;
    [Scene] ScrollRectFlicker pages;
    [Scene] Text pageName;
    [Scene] string[] pageNames;
    [Scene] AllUnitAbilityValues abilityValues;
    [Scene] AllUnitElementValues elementValues;
    [Scene] UVAnimationTester uiAnimeter;

    Equipments equipmentsInfo;

    public event Action<eEquimentsPartSlot> eventIconClick;
    public event Action eventRemoveButtonClick;

    protected override void Created()
    {
        foreach (var (slot, icon) in emptyIcons.Index()) icon.Clicked += () => eventIconClick?.Invoke((eEquimentsPartSlot)slot);
        removeButton.Clicked += () => eventRemoveButtonClick?.Invoke();
        pages.Init(isLoop: true);
        pages.afterMoveCallback += ShowPageName;
        pagerLeftButton.Clicked += () => pages.ScrollContentForcibly((pages.PageIndex + 1) % 3 + 1);
        pagerRightButton.Clicked += () => pages.ScrollContentForcibly(pages.PageIndex % 3 + 1);
        ShowPageName();
    }

    void ShowPageName() => pageName.Value = pageNames[pages.PageIndex - 1];

    /// <summary>Without anything chosen.</summary>
    public void Setup(Card card, eEquimentsPartSlot part)
    {
        equipmentsInfo = card.equipmentList?.Find(item => item.partSlot == (long)part);
        foreach (var (slot, icon) in emptyIcons.Index())
        {
            icon.Setup(card.equipmentList?.Find(item => item.partSlot == slot));
            icon.SetActiveSelectFrame(slot == (int)part);
        }
        removeButton.Usable = equipmentsInfo != null;
        abilityValues.Setup(card);
        elementValues.Setup(card);
        uiAnimeter.PlayNotAnimation(card, 1, "idle");
        ShowRunes(runeIcons, equipmentsInfo);
        ShowRunes(changeRuneIcons, null);
    }

    /// <summary>What it would be with this thing in the slot.</summary>
    public void SetEquipments(Equipments item)
    {
        abilityValues.Preview(equipmentsInfo, item);
        elementValues.Preview(equipmentsInfo, item);
        ShowRunes(changeRuneIcons, item);
    }

    static void ShowRunes(CardSlotIcon[] icons, Equipments item)
    {
        foreach (var (i, icon) in icons.Index()) icon.Setup(item?.runeList.ElementAtOrDefault(i));
    }
}
