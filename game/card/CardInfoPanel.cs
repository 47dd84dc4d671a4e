using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// All about one hero on four pages: what the hero can bear, wears and knows, and where the values come from. It asks no server: the screen that holds it hears of the buttons.
/// <code>
/// cardInfo.ClickAutoEquipmentButtonEvent += () => Run(Fetch(Commands.CardBox.AutoEquip(id), Show));
/// cardInfo.CloseWindowEvent += (cards, card, isDirty) => …;      // a screen that changes things has closed
/// cardInfo.Setup(cards, card);
/// </code>
/// </summary>
public class CardInfoPanel : CardPanel
{
    public enum panelStates { baseInfo, marksInfo, abilityInfo, detailInfo }
    public enum eViewType { TypeNone, TypeSkill, TypeEquipments, TypeRune }

    // From left to right.
    static readonly panelStates[] pages = [panelStates.marksInfo, panelStates.baseInfo, panelStates.abilityInfo, panelStates.detailInfo];

    [Scene] ToggleButton[] menuToggles;
    [Scene] ScrollRectFlicker pageScrollRect;
    [Scene] Text forceText;
    [Scene] AllUnitAttributeIconSet attackIconSet;
    [Scene] Text[] defenceAttributeTexts;
    [Scene] CardSlotIcon[] emptyIcons, runeIcons;
    [Scene] CardSlotIcon activeSkillInfo, passiveSkillInfo;
    [Scene] Text specialText, specialPointText, specialDescriptionText;
    [Scene] TribeSetIcon specialTribeSetIcon;
    [Scene] SceneObject specialSkillInfo;
    /// <summary>Around a hero who may change the job.</summary>
    [Scene] SceneObject jobIconVeyVam;
    [Scene] Button skillButton, equimentsButton, runeButton, autoEquipButton, unEquipAllButton;
    [Scene] UVAnimationTester uiAnimeter;
    [Scene] AllUnitInfoDetailPanel detailPanel;

    List<Card> cardAll = [];
    bool isDirty;

    public event Action<List<Card>, Card, bool> CloseWindowEvent;
    public event Action ClickAutoEquipmentButtonEvent, ClickUnEquipAllButtonEvent;

    public string BgKey { get; set; }
    public panelStates GetCurrentState() => pages[pageScrollRect.PageIndex - 1];
    public void ReSetCardAll(List<Card> cardAll) => this.cardAll = cardAll;

    protected override void Created()
    {
        foreach (var (i, toggle) in menuToggles.Index()) toggle.onClickAction = () => OnClickTabButton(pages[i]);
        pageScrollRect.afterMoveCallback += UpdateTabButton;
        autoEquipButton.Clicked += () => ClickAutoEquipmentButtonEvent?.Invoke();
        unEquipAllButton.Clicked += () => ClickUnEquipAllButtonEvent?.Invoke();
        skillButton.Clicked += () => OpenChange(AllUnitChangeView.ViewState.Skill);
        runeButton.Clicked += () => OpenChange(AllUnitChangeView.ViewState.Rune);
        equimentsButton.Clicked += () => OpenChange(AllUnitChangeView.ViewState.Equipment);
        foreach (var (slot, icon) in emptyIcons.Index()) icon.Clicked += () => OpenChange(AllUnitChangeView.ViewState.Equipment, slot);
        UpdateTabButton();
    }

    public void Setup(List<Card> cardAll, Card card)
    {
        this.cardAll = cardAll;
        Setup(card);
    }

    public void OnClickTabButton(panelStates state) => pageScrollRect.ScrollContentForcibly(Array.IndexOf(pages, state) + 1);
    void UpdateTabButton() => menuToggles[pageScrollRect.PageIndex - 1].SetSelectedStateWithoutSound();

    protected override void OnSetup()
    {
        var card = cardInfo;
        soul?.Color = SoulColor.Of(card);
        forceText.Value = card.location == Card.Constants.LocationTypeFormation
            ? StrHelper.ConvertStr("300206") + CardLocationEffect.Constants.NameOfDeck(card.deckIndex) + StrHelper.ConvertStr("300207") : "";
        SetAttributes(card);
        for (int slot = 0; slot < emptyIcons.Length; slot++) emptyIcons[slot].Setup(card.equipmentList?.Find(item => item.partSlot == slot));
        for (int index = 0; index < runeIcons.Length; index++) runeIcons[index].Setup(card.runesList?.ElementAtOrDefault(index));
        var skills = card.skillList?.FindAll(skill => skill.equipStatus == 1) ?? [];
        activeSkillInfo.Setup(skills.Find(skill => skill.active != null));
        passiveSkillInfo.Setup(skills.Find(skill => skill.passive != null));
        SetSpecialSkill(card);
        unEquipAllButton.Usable = card.equipmentList is { Count: > 0 };
        uiAnimeter.Play(card, 1, "idle");
        jobIconVeyVam.Active = card.CheckShowJobEffect();
        detailPanel.Setup(card);
    }

    // The defence counts with armour only.
    void SetAttributes(Card card)
    {
        attackIconSet.Setup(AllUnitComponet.GetCardAttackAttribute(card), AllUnitComponet.CheckEquipmentsWeapon(card));
        bool hasArmour = AllUnitComponet.CheckEquipmentsOther(card);
        foreach (var (element, text) in defenceAttributeTexts.Index()) text.Value = hasArmour ? $"{Math.Max(0, AllUnitComponet.Defence(card, element))}" : "0";
    }

    void SetSpecialSkill(Card card)
    {
        var skill = MasterService.Instance.Get<Queries.SpecialSkills>().rows.Find(row => row.specialSkillId == card.specialSkillId);
        specialSkillInfo.Active = skill != null;
        if (skill == null) return;
        specialText.Value = skill.specialSkillName;
        specialText.Color = TribeColor.Of(skill.tribe);
        specialPointText.Value = $"{skill.specialSkillPoint}pt";
        specialDescriptionText.Value = skill.description;
        specialTribeSetIcon.SetTribeInfo($"{skill.tribe}", $"{skill.parent1Tribe}", $"{skill.parent2Tribe}", $"{card.generation}");
    }

    /// <summary>In the tower souls don't count.</summary>
    public void NoShowSoul() => soul?.Object.Active = false;

    void OpenChange(AllUnitChangeView.ViewState state, long slot = 0) => ViewService.Instance.AddModalView(new AllUnitChangeView.Context
    {
        selectCard = cardInfo, cardAll = cardAll, bgKey = BgKey, viewState = state, equipmentPartSlot = slot, closeWindow = OnClosePopUpView,
    });

    void OnClosePopUpView(Card selectCard, eViewType viewType) => OnClosePopUpView(cardAll, selectCard, viewType);

    // One window may lead to the next.
    void OnClosePopUpView(List<Card> cardAll, Card selectCard, eViewType viewType)
    {
        isDirty |= selectCard != cardInfo;
        int at = cardAll.FindIndex(card => card.cardSeqId == selectCard.cardSeqId);
        if (at >= 0) cardAll[at] = selectCard;
        Setup(cardAll, selectCard);
        switch (viewType)
        {
            case eViewType.TypeSkill: ViewService.Instance.AddView(new AllUnitSkillView.Context { selectCard = selectCard, bgKey = BgKey, closeWindow = OnClosePopUpView }); break;
            case eViewType.TypeEquipments: ViewService.Instance.AddView(new AllUnitEquipmentView.Context { selectCard = selectCard, cardAll = cardAll, bgKey = BgKey, closeWindow = OnClosePopUpView }); break;
            case eViewType.TypeRune: ViewService.Instance.AddView(new AllUnitRuneView.Context { selectCard = selectCard, bgKey = BgKey, closeWindow = OnClosePopUpView }); break;
            default: CloseWindowEvent?.Invoke(cardAll, selectCard, isDirty); break;
        }
    }
}
