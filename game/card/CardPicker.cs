using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// Heroes and crows behind two tabs, of which the player gathers some in a strip: to sell them, or to feed them to another.
/// <code>
/// picker.Changed += ShowPrice;
/// picker.Setup(SaveDataKeys.SelectFilterSortCardSale, box, most: 20);      // the setting keeps how the list is sorted
/// foreach (var card in picker.Chosen) …
/// </code>
/// </summary>
public class CardPicker : Component
{
    [Scene]
    public class MenuToggle
    {
        public AllUnitView.CardType state;
        public ToggleButtonMouseOn button;
    }

    [Scene] Text cardCountLabel, cardCountText;
    [Scene] SceneObject salecardListImage, emptyMessage;
    [Scene] SortFilterButton sortFilterButton;
    [Scene] CardSaleFrame saleFramePrefab;
    [Scene] CardIcon2 cardIconPrefab;
    [Scene] PageManager pageManager;
    [Scene] SynthesisCardTooltip tooltipCardInfo;
    [Scene] MenuToggle[] menuToggles;

    readonly List<CardSaleFrame> saleFrameList = [];
    PagedCells<CardIcon2> icons;
    List<Card> showCards = [];
    AllUnitView.CardType cardType = AllUnitView.CardType.Card;
    int most;

    public CardBoxAll cardBoxAll { get; private set; }

    /// <summary>In the order in which they were chosen.</summary>
    public List<Card> Chosen => [.. saleFrameList.Select(frame => frame.cardInfo)];
    public bool IsFull => saleFrameList.Count >= most;

    public event Action Changed;

    public void Setup(string settingKey, CardBoxAll box, int most)
    {
        this.most = most;
        foreach (var toggle in menuToggles) toggle.button.onClickAction = () => OnClickTabButton(toggle.state);
        menuToggles.First(toggle => toggle.state == cardType).button.SetSelectedStateWithoutSound();
        icons = new(pageManager, cardIconPrefab, ShowCard, keepsEmpty: true);
        foreach (var icon in icons.Cells)
        {
            icon.SetEventClick((card, _) => OnClickCard(card));
            icon.LongPressed += OpenCharacterDetail;
        }
        cardBoxAll = box;
        sortFilterButton.SetupCard(settingKey, SetSortFilter);
        Refill(box);
    }

    /// <summary>Another box, of which nobody is chosen.</summary>
    public void Refill(CardBoxAll box)
    {
        foreach (var frame in saleFrameList) frame.Object.Destroy();
        saleFrameList.Clear();
        cardBoxAll = box;
        Forget();
        ShowTab();
        Changed?.Invoke();
    }

    /// <summary>Takes the marks off the cards, before they go on to another screen.</summary>
    public void Forget()
    {
        foreach (var card in cardBoxAll.GetAll()) card.isSelect = false;
    }

    void ShowTab()
    {
        ShowCount();
        SetSortFilter();
    }

    void ShowCount()
    {
        bool isCrow = cardType == AllUnitView.CardType.Crow;
        var cache = CacheDataService.Instance;
        var (count, max) = isCrow ? (cache.CrowCount, cache.MaxCrowCount) : (cache.CardCount, cache.MaxCardCount);
        cardCountLabel.Value = StrHelper.ConvertStr(isCrow ? "300373" : "300372");
        cardCountText.ShowCount(count, max);
        emptyMessage.Active = cardBoxAll.GetAllByCardType(cardType).Count == 0;
    }

    void SetSortFilter()
    {
        showCards = sortFilterButton.Arrange(cardBoxAll.GetAllByCardType(cardType));
        icons.Show(showCards.Count);
    }

    void ShowCard(CardIcon2 icon, int index)
    {
        icon.cardIndex = index;
        icon.Setup(showCards.ElementAtOrDefault(index));
    }

    void OnClickTabButton(AllUnitView.CardType type)
    {
        if (cardType == type) return;
        cardType = type;
        ShowTab();
    }

    void OnClickCard(Card card)
    {
        if (card.isSelect) Remove(card);
        else if (!IsFull) Choose(card);
    }

    void Choose(Card card)
    {
        var frame = saleFramePrefab.Object.Copy(salecardListImage).Get<CardSaleFrame>();
        frame.Setup(card);
        frame.SetEventClick(Remove);
        tooltipCardInfo.ShowOver(frame);
        saleFrameList.Add(frame);
        Mark(card, true);
    }

    void Remove(Card card)
    {
        if (saleFrameList.Find(frame => frame.cardInfo == card) is not { } frame) return;
        saleFrameList.Remove(frame);
        frame.Object.Destroy();
        tooltipCardInfo.Object.Active = false;
        Mark(card, false);
    }

    void Mark(Card card, bool isSelect)
    {
        card.isSelect = isSelect;
        icons.Cells.FirstOrDefault(icon => icon.cardInfo == card)?.SetSelectFrameActive(isSelect);
        Changed?.Invoke();
    }

    /// <summary>By a long press on a hero.</summary>
    public void OpenCharacterDetail(Card card)
    {
        if (card.cardType == Card.Constants.CardTypeSynthesis) return;
        ViewService.Instance.AddModalView(new AllUnitInfoView.Context
        {
            cardBoxAll = cardBoxAll, selectCardSeq = card.cardSeqId, selectCard = card, closeWindow = (cards, isDirty) => { if (isDirty) Renew(cards); },
            closeType = AllUnitInfoView.CloseButtonType.Window,
        });
    }

    /// <summary>All of them as they are now: some may have come or left. Who is chosen stays so.</summary>
    public void Renew(CardBoxAll box)
    {
        var there = box.GetAll().ToDictionary(card => card.cardSeqId);
        foreach (var card in Chosen.Where(card => !there.ContainsKey(card.cardSeqId))) Remove(card);
        foreach (var frame in saleFrameList)
        {
            frame.SetCardInfo(there[frame.cardInfo.cardSeqId]);
            frame.cardInfo.isSelect = true;
        }
        cardBoxAll = box;
        ShowCount();
        Rearrange();
    }

    /// <summary>Heroes may wear other things now, or be locked.</summary>
    public void Renew(List<Card> changed)
    {
        var cards = cardBoxAll.cards;
        foreach (var now in changed.ToArray())
        {
            int at = cards.FindIndex(old => old.cardSeqId == now.cardSeqId);
            if (at < 0) continue;
            var card = now.Clone();
            card.isSelect = cards[at].isSelect;
            cards[at] = card;
            saleFrameList.Find(frame => frame.cardInfo.cardSeqId == card.cardSeqId)?.SetCardInfo(card);
        }
        Rearrange();
    }

    void Rearrange()
    {
        showCards = sortFilterButton.Arrange(cardBoxAll.GetAllByCardType(cardType));
        icons.Show(showCards.Count, keepsPage: true);
        // Who is needed now is no longer to be had.
        foreach (var card in Chosen.Where(card => !card.May(Duty.Leave))) Remove(card);
        Changed?.Invoke();
    }
}
