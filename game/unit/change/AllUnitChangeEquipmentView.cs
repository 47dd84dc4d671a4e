using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Takes a thing from another hero, who gets what this one wears there, if that is allowed.</summary>
public class AllUnitChangeEquipmentView : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public Card cardInfo, otherCardInfo;
        /// <summary>What this hero wears in the slot, if anything, and what the other one wears.</summary>
        public Equipments equipmentsInfo, otherEquipmentsInfo;
        public Action closeWindow;
    }

    [Scene] Button yesButton, noButton;
    [Scene] AllUnitChangeEquipmentSide self, other;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        noButton.Clicked += RemoveSelf;
        var context = viewLoadEvent.GetContext<Context>();
        yesButton.Clicked += () => Close(context.closeWindow);
        self.Setup(context.cardInfo, context.equipmentsInfo);
        other.Setup(context.otherEquipmentsInfo.card ?? context.otherCardInfo, context.otherEquipmentsInfo);
        var reason = WhyNot(context);
        yesButton.Rest(unless: reason == null, reason == null ? null : StrHelper.ConvertStr(reason));
        yield break;
    }

    static string WhyNot(Context context)
    {
        var (mine, theirs) = (context.equipmentsInfo, context.otherEquipmentsInfo);
        if (theirs.cardId != 0 && theirs.cardId != context.cardInfo.cardId || mine is { cardId: not 0 } && mine.cardId != context.otherCardInfo.cardId) return "300376";
        if (mine is not { partType: Equipments.Constants.PartTypeAccessory }) return null;
        long facing = theirs.partSlot == Equipments.Constants.PartSlotAccessory1 ? Equipments.Constants.PartSlotAccessory2 : Equipments.Constants.PartSlotAccessory1;
        return context.otherCardInfo.equipmentList?.Exists(item => item.partSlot == facing && item.equipmentType == mine.equipmentType) == true ? "300375" : null;
    }
}

/// <summary>A hero and a thing.</summary>
public class AllUnitChangeEquipmentSide : Component
{
    [Scene] SmallCardlIcon cardIcon;
    [Scene] CardSlotIcon equipmentsIcon;
    [Scene] Text nameText, levelText, soulText, equipmentsText;

    public void Setup(Card card, Equipments item)
    {
        cardIcon.Setup(card, false);
        (nameText.Value, levelText.Value, soulText.Value) = (card.cardName, $"Lv.{card.level}", $"{card.soul}/{card.maxSoul}");
        equipmentsIcon.Setup(item);
        equipmentsText.Value = item?.equipmentName ?? StrHelper.ConvertStr("300045");
    }
}
