using Tarnesk.Models;
using static Tarnesk.Models.FacilityBuilding.Constants;

namespace Tarnesk;

/// <summary>The bed itself, by what it is used for and its level.</summary>
public class BedVam : KeyedDecoration;

/// <summary>A bed: locked, free, or with the hero who lies in it.</summary>
public class PavilionMainBed : CardIconBase
{
    [Scene] SceneObject lockGameObject, EmptyImage, cardLockImage;
    [Scene] BedVam bedVam;
    [Scene] Text soulText, bedTypeText;

    /// <summary>The names of the levels.</summary>
    static readonly string[] Kinds = ["300776", "300777", "300779"];

    public FacilityPavilion.Bed Bed { get; private set; }

    public static string NameOf(int level) => Kinds.ElementAtOrDefault(level - 1) is { } id ? $"{StrHelper.ConvertStr(id)} Lv.{level}" : $"Lv.{level}";

    /// <summary>With the hero who shall lie in it, as long as it is free.</summary>
    public virtual void Setup(FacilityPavilion.Bed bed, Card chosen = null)
    {
        Bed = bed;
        bool isUsed = bed.bedStatus is StatusBedRecovery or StatusBedCompletion;
        var card = isUsed ? bed.card : bed.bedStatus == StatusBedFree ? chosen : null;
        Setup(card);
        lockGameObject.Active = bed.bedStatus == StatusBedLock;
        EmptyImage.Active = bed.bedStatus == StatusBedFree && card == null;
        soulText.Value = card == null ? "" : StrHelper.ConvertFormatStr("300417", card.soul, card.maxSoul);
        bedTypeText.Value = bed.bedStatus == StatusBedLock ? "" : NameOf(bed.bedLevel);
        cardLockImage.Active = card is { locked: true };
        bedVam.Object.Active = bed.bedStatus != StatusBedLock;
        var use = bed.bedStatus switch { StatusBedRecovery => "resting", StatusBedCompletion => "rested", _ => card == null ? "free" : "made" };
        bedVam.ChangeAnimation(use + bed.bedLevel);
    }
}

/// <summary>A bed that can be opened, made better, and left again by a hero who only was to lie in it.</summary>
public class PavilionManagementBed : PavilionMainBed
{
    [Scene] Button bedLvUpButton, releaseButton, removeButton;
    [Scene] Text cardNameText;
    /// <summary>Over a hero who can't be taken out of his bed.</summary>
    [Scene] SceneObject grayObject;

    public Action onClickLeUpEvent, onClickReleaseEvent, onClickRemoveEvent;

    protected override void Created()
    {
        base.Created();
        bedLvUpButton.Clicked += () => onClickLeUpEvent();
        releaseButton.Clicked += () => onClickReleaseEvent();
        removeButton.Clicked += () => onClickRemoveEvent();
    }

    public void Setup(FacilityPavilion.Bed bed, Card chosen, int maxBedLevel, bool isRoomFree)
    {
        Setup(bed, chosen);
        cardNameText.Value = cardInfo?.cardName ?? "";
        bool isOpen = bed.bedStatus != StatusBedLock;
        releaseButton.Object.Active = !isOpen;
        bedLvUpButton.Object.Active = isOpen;
        bedLvUpButton.Rest(unless: isRoomFree && bed.bedLevel < maxBedLevel, isRoomFree ? StrHelper.ConvertStr("300766") : "休んでいるあいだは、寝床を替えられません");
        removeButton.Object.Active = bed.bedStatus == StatusBedFree && chosen != null;
        grayObject.Active = bed.bedStatus is StatusBedRecovery or StatusBedCompletion;
    }
}
