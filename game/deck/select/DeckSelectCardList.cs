using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The members of the deck in a row. A tap on one opens the list of those who may take the place; a second tap lets them go.</summary>
public class DeckSelectCardList : Component
{
    public static class Constants { public const int MaxCardNum = 5, SortTypeLv = 0, SortTypeHeisyu = 1, SortTypeRace = 2, SortTypeMax = 3; }

    [Scene] Text StrategyText;
    [Scene] DeckCard[] deckCards;
    [Scene] SceneObject selectCardBase;
    [Scene] PageManager pageManager;
    [Scene] DeckCardChangeField field;
    [Scene] Button resetButton, closeButton;
    [Scene] Button[] sortButtons;

    PagedCells<DeckCardChangeField> fields;
    List<Card> cardList = [];
    List<QuestStage.SpecialEffect> specialEffects = [];
    Deck deckData;
    string questId = "";
    int selectIndex = -1, selectSortType;
    bool isChange = true;

    /// <summary>A hero for a place; a member who goes; the list has opened or closed.</summary>
    public event Action<int, Card> changeEvent;
    public event Action<Card> deleteUnitEvent;
    public event Action<bool> changeUnitActiveEvent;

    /// <summary>Taps wait until the figures are there.</summary>
    public bool is3Dloading { get; set; }

    protected override void Created()
    {
        selectCardBase.Active = false;
        resetButton.Clicked += OnCancelSelect;
        closeButton.Clicked += OnCancelSelect;
        foreach (var (type, button) in sortButtons.Index()) button.Clicked += () => OnSortClick(type);
        foreach (var (index, card) in deckCards.Index())
        {
            card.Index = index;
            card.Tapped += OnCardClick;
        }
    }

    public void Setup(Deck deck, List<QuestStage.SpecialEffect> specialEffects, string questId)
    {
        (this.specialEffects, this.questId) = (specialEffects ?? [], questId);
        UpdateDeckCard(deck);
    }

    public void UpdateDeckCard(Deck deck)
    {
        if (deck == null) return;
        selectIndex = -1;
        Close();
        Renew(deck);
    }

    /// <summary>The members and the open list as they are now; what is chosen stays.</summary>
    public void Renew(Deck deck)
    {
        (deckData, isChange) = (deck, !deck.IsAway());
        StrategyText.Value = deck.strategyName;
        foreach (var (index, place) in deckCards.Index())
        {
            var card = deck.cards.ElementAtOrDefault(index);
            place.Setup(card, card == null ? null : [.. specialEffects.Where(effect => Concerns(effect, card))], card?.GetSpecialEquipmentEffect(questId));
            place.SetSelectFrameActive(index == selectIndex);
        }
        if (selectCardBase.Active) Sort(keepsPage: true);
    }

    static bool Concerns(QuestStage.SpecialEffect effect, Card card) => effect.EffectArea == Card.SpecialEffect.EffectAreaType.All || effect.CardId == card.cardId;

    void OnCardClick(DeckCard place)
    {
        if (is3Dloading || !isChange) return;
        TutorialService.Instance?.OnCheckPoint();
        if (selectIndex == place.Index)
        {
            var member = place.cardInfo;
            OnCancelSelect();
            // The first deck keeps its last member.
            if (member != null && (deckData.deckIndex != 0 || deckData.cards.Count > 1)) deleteUnitEvent?.Invoke(member);
            return;
        }
        if (selectIndex >= 0) deckCards[selectIndex].SetSelectFrameActive(false);
        selectIndex = place.Index;
        place.SetSelectFrameActive(true);
        Open();
    }

    void Open()
    {
        bool isNew = !selectCardBase.Active;
        selectCardBase.Active = true;
        if (fields == null)
        {
            fields = new(pageManager, field, Fill);
            foreach (var cell in fields.Cells) cell.Clicked += OnCardLictClick;
        }
        Sort();
        if (isNew) changeUnitActiveEvent?.Invoke(true);
    }

    void Fill(DeckCardChangeField cell, int index)
    {
        var card = cardList[index];
        cell.Setup(card);
        cell.SetGrayOut(!MayJoin(card));
        cell.SetSpecialCard(specialEffects.Exists(effect => Concerns(effect, card)) || card.CheckSpecialEquipmentEffect(questId));
    }

    bool MayJoin(Card card) => DeckCardChangeField.MayJoin(card, deckData, deckCards[selectIndex].cardInfo);

    // Those who may come stand first.
    void Sort(bool keepsPage = false)
    {
        foreach (var (type, button) in sortButtons.Index()) button.Chosen = type == selectSortType;
        var cards = CacheDataService.Instance.CardList.Where(card => card.May(Duty.Fight)).OrderByDescending(MayJoin);
        cardList = [.. selectSortType switch
        {
            Constants.SortTypeHeisyu => cards.ThenBy(card => card.jobId).ThenByDescending(card => card.level),
            Constants.SortTypeRace => cards.ThenBy(card => card.tribe).ThenByDescending(card => card.level),
            _ => cards.ThenByDescending(card => card.level).ThenBy(card => card.jobId),
        }];
        fields.Show(cardList.Count, keepsPage);
    }

    void OnSortClick(int type)
    {
        selectSortType = type;
        Sort();
    }

    void OnCardLictClick(Card card)
    {
        int slot = deckCards[selectIndex].cardInfo is { } member ? (int)member.slot : FreeSlot();
        Close();
        changeEvent?.Invoke(slot, card);
    }

    int FreeSlot() => Enumerable.Range(0, DeckEditor.Slots).First(slot => deckData.At(slot) == null);

    public void OnCancelSelect()
    {
        if (selectIndex >= 0) deckCards[selectIndex].SetSelectFrameActive(false);
        selectIndex = -1;
        Close();
    }

    void Close()
    {
        if (!selectCardBase.Active) return;
        selectCardBase.Active = false;
        changeUnitActiveEvent?.Invoke(false);
    }
}
