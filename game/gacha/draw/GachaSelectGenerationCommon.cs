using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The half of the altar's screen with the two places for the chosen heroes. One of them is the next to be filled.</summary>
public class GachaSelectGenerationCommon : Component
{
    const int SelectNon = 0, SelectLeftCardType = 1, SelectRightCardType = 2;

    [Scene] Button charSelect1Button, charSelect2Button;
    /// <summary>Mark the place that is filled next.</summary>
    [Scene] SceneObject dummyCharSelect1Button, dummyCharSelect2Button;
    [Scene] GachaSelectedFrameGenerationCommon selectedCharFrame1, selectedCharFrame2;
    [Scene] Text informationText, limitedItemText;
    [Scene] SceneObject limitedItem;
    [Scene] Image limitedItemIcon;

    GachaSelectGenerationContinuityView.Context context;
    int cardSelectType;

    /// <summary>A free place was tapped; a hero shall leave a place; the player asks about a hero.</summary>
    public event Action<int> onFrameClickEvent;
    public event Action<Card> onDeleteClickEvent, onDetaileClickEvent;

    public Card GetLeftFrameCard() => CardAt(SelectLeftCardType);
    public Card GetRightFrameCard() => CardAt(SelectRightCardType);

    GachaSelectedFrameGenerationCommon FrameAt(int slot) => slot == SelectLeftCardType ? selectedCharFrame1 : selectedCharFrame2;
    // A hero who is only looked at is not chosen.
    Card CardAt(int slot) => FrameAt(slot).isCardSelect ? FrameAt(slot).cardInfo : null;

    protected override void Created()
    {
        foreach (var (slot, button) in new[] { (SelectLeftCardType, charSelect1Button), (SelectRightCardType, charSelect2Button) })
        {
            button.Clicked += () =>
            {
                if (CardAt(slot) != null) return;
                TutorialService.Instance?.OnCheckPoint();
                onFrameClickEvent?.Invoke(slot);
            };
            MouseOverArea.On(button.Object, () => ShowHover(slot, true), () => ShowHover(slot, false));
            FrameAt(slot).deleteClickEvent += () => SelectFrameDeleteClick(slot);
            FrameAt(slot).LongPressed += card => onDetaileClickEvent?.Invoke(card);
            FrameAt(slot).detaileClickEvent += () => onDetaileClickEvent?.Invoke(CardAt(slot));
        }
        ResetFrame();
    }

    public void Setup(GachaSelectGenerationContinuityView.Context context, GachaGeneration.DispItem dispItem)
    {
        this.context = context;
        selectedCharFrame1.generationType = selectedCharFrame2.generationType = context.generation;
        ShowInformation();
        limitedItem.Active = dispItem != null;
        if (dispItem == null) return;
        limitedItemIcon.Sprite = ItemIcon.Load(dispItem.iconId);
        limitedItemText.Value = $"×{dispItem.quantity}";
        ItemInforTipView.Bind(limitedItemIcon.Object, (int)dispItem.itemId);
    }

    public void ShowInformation() => informationText.Value = StrHelper.ConvertStr((GetLeftFrameCard() != null, GetRightFrameCard() != null) switch
    {
        (true, true) => context.gachaType == 0 ? "308033" : "308032",
        (false, false) => "308031",
        _ => "308034",
    });

    /// <summary>Puts a hero into the next place.</summary>
    public void SelectCard(Card card)
    {
        int slot = cardSelectType == SelectNon ? SelectLeftCardType : cardSelectType;
        if (CardAt(slot) != null) return;
        UpdateSelectCard(card, slot);
        int other = SelectLeftCardType + SelectRightCardType - slot;
        SetFrameSelectState(CardAt(other) == null ? other : SelectNon);
    }

    public void UpdateSelectCard(Card card, int slot)
    {
        FrameAt(slot).Setup(card);
        FrameAt(slot).SetCardSelect(true);
    }

    /// <summary>Shows a hero in the next place while the player looks at him or her.</summary>
    public void DisplayFrameCard(Card card)
    {
        if (cardSelectType != SelectNon) FrameAt(cardSelectType).Setup(card);
    }

    public void DisPlayDeleteFrameCard() => DisplayFrameCard(null);

    /// <summary>Makes a free place the next one.</summary>
    public void SelectFrameCard(int slot)
    {
        if (CardAt(slot) == null) SetFrameSelectState(slot);
    }

    public void ResetFrame()
    {
        selectedCharFrame1.Setup(null);
        selectedCharFrame2.Setup(null);
        SetFrameSelectState(SelectNon);
    }

    void SelectFrameDeleteClick(int slot)
    {
        var card = CardAt(slot);
        FrameAt(slot).Setup(null);
        SetFrameSelectState(slot);
        onDeleteClickEvent?.Invoke(card);
    }

    // A free place lights up below the pointer.
    void ShowHover(int slot, bool isOver)
    {
        if (slot != cardSelectType && CardAt(slot) == null) (slot == SelectLeftCardType ? dummyCharSelect1Button : dummyCharSelect2Button).Active = isOver;
    }

    void SetFrameSelectState(int slot)
    {
        cardSelectType = slot;
        (dummyCharSelect1Button.Active, dummyCharSelect2Button.Active) = (slot == SelectLeftCardType, slot == SelectRightCardType);
        if (context != null) ShowInformation();
    }
}

/// <summary>A chosen hero, or one who is looked at, at large.</summary>
public class GachaSelectedFrameGenerationCommon : CardIconBase
{
    [Scene] VerticalText charNameText;
    [Scene] Button deleteButton, detaileButton, skillListButton;
    [Scene] List<CardSlotIcon> runeIconList;

    public long generationType { get; set; }
    public bool isCardSelect { get; private set; }

    public event Action deleteClickEvent, detaileClickEvent;

    protected override void Created()
    {
        base.Created();
        deleteButton.Clicked += () => deleteClickEvent?.Invoke();
        detaileButton.Clicked += () => detaileClickEvent?.Invoke();
        skillListButton.Clicked += () =>
        {
            ViewService.Instance.AddModalView(new GachaSkillListView.Context { cardSeqId = cardInfo.cardSeqId }, 180);
            TutorialService.Instance?.OnCheckPoint();
        };
    }

    public void SetCardSelect(bool active)
    {
        isCardSelect = active;
        deleteButton.Object.Active = detaileButton.Object.Active = active;
        skillListButton.Object.Active = active && generationType == 2;
    }

    protected override string PictureOf(Card card) => ImageHelper.GetCardIconLPath(card.cardId, card.rarity, card.colorType, Math.Max(1, card.jobRank));

    protected override void OnSetupCard()
    {
        Object.Active = cardInfo != null;
        SetCardSelect(false);
        SetSelectFrameActive(false);
        charNameText.SetInputText(cardInfo?.cardName);
        if (generationType != 2)
        {
            levelText?.Value = "";
            jobIconVeyVam?.Active = false;
        }
        foreach (var (i, icon) in runeIconList.Index())
        {
            icon.Setup(cardInfo?.runesList?.ElementAtOrDefault(i));
            icon.Object.Active = icon.IsKnown;
        }
    }
}
