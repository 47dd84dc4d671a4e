using Tarnesk.Models;
using static Tarnesk.AllUnitComponet;

namespace Tarnesk;

/// <summary>The hero's side of a change of equipment: the four slots, and on three pages what the chosen thing would make of values, elements and runes.</summary>
public class AllUnitEquipmentsCharDetailPanel : Component
{
    static readonly (Func<Card, long> Card, Func<Equipments, long> Item, string Unit)[] values =
    [
        (card => card.maxHp, item => item.hp, ""), (card => card.attack, item => item.attack, ""), (card => card.defense, item => item.defense, ""), (card => card.evasion, item => item.evasion, "%"),
        (card => card.mattack, item => item.mattack, ""), (card => card.mdefense, item => item.mdefense, ""), (card => card.critical, item => item.critical, "%"),
    ];

    [Scene] CardSlotIcon[] emptyIcons, runeIcons, changeRuneIcons;
    [Scene] Button removeButton, pagerLeftButton, pagerRightButton;
    [Scene] ScrollRectFlicker pages;
    [Scene] Text pageName;
    [Scene] string[] pageNames;
    [Scene] Text[] valueTexts, changeTexts;
    [Scene] AllUnitElementValues elementValues;

    Card cardInfo;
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
        (cardInfo, equipmentsInfo) = (card, card.equipmentList?.Find(item => item.partSlot == (long)part));
        foreach (var (slot, icon) in emptyIcons.Index())
        {
            icon.Setup(card.equipmentList?.Find(item => item.partSlot == slot));
            icon.SetActiveSelectFrame(slot == (int)part);
        }
        removeButton.Usable = equipmentsInfo != null;
        foreach (var (i, value) in values.Index()) (valueTexts[i].Value, changeTexts[i].Value) = ($"{value.Card(card)}{value.Unit}", "");
        elementValues.Setup(card);
        ShowRunes(runeIcons, equipmentsInfo);
        ShowRunes(changeRuneIcons, null);
    }

    /// <summary>What it would be with this thing in the slot.</summary>
    public void SetEquipments(Equipments item)
    {
        foreach (var (i, value) in values.Index())
        {
            long now = value.Card(cardInfo);
            SetChangeParamBaseText(changeTexts[i], now, now - (equipmentsInfo == null ? 0 : value.Item(equipmentsInfo)) + value.Item(item));
        }
        elementValues.Preview(equipmentsInfo, item, item.partType == Equipments.Constants.PartTypeWeapon);
        ShowRunes(changeRuneIcons, item);
    }

    static void ShowRunes(CardSlotIcon[] icons, Equipments item)
    {
        foreach (var (i, icon) in icons.Index()) icon.Setup(item?.runeList.ElementAtOrDefault(i));
    }
}
