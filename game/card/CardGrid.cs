namespace Tarnesk;

/// <summary>
/// Heroes in pages, sorted and filtered as the player likes, of which one is chosen:
/// <code>
/// cardGrid.Setup(SaveDataKeys.SelectFilterSortCardGift, ShowHero);
/// cardGrid.Show(CacheDataService.Instance.CardListDeepCopy, selected);
/// </code>
/// </summary>
public class CardGrid : Component
{
    [Scene] SortFilterButton sortFilterButton;
    [Scene] PageManager pageManager;
    [Scene] CardIcon1 cardIconPrefab;
    [Scene] Text? cardCountText;
    /// <summary>Whether heroes can be locked here.</summary>
    [Scene] public bool locks;
    /// <summary>Whether a second tap on the chosen hero leaves none.</summary>
    [Scene] public bool deselects;

    List<Models.Card> allCardList = [], showCards = [];
    PagedCells<CardIcon1> icons;
    Action<Models.Card> onSelect;

    public Models.Card Selected { get; private set; }

    /// <summary>The setting keeps how the list is sorted. The action hears of the chosen hero, or of null.</summary>
    public void Setup(string settingKey, Action<Models.Card> onSelect)
    {
        this.onSelect = onSelect;
        icons = new(pageManager, cardIconPrefab, ShowIcon, keepsEmpty: true);
        foreach (var icon in icons.Cells) icon.SetEventClick(card => Select(deselects && card == Selected ? null : card));
        sortFilterButton.SetupCard(settingKey, Arrange);
    }

    /// <summary>With the page of the hero who is chosen: the one of the same sequence id.</summary>
    public void Show(List<Models.Card> cards, Models.Card selected = null)
    {
        allCardList = cards;
        cardCountText?.ShowCount(CacheDataService.Instance.CardCount, CacheDataService.Instance.MaxCardCount);
        Arrange();
        Select(cards.Find(card => card.cardSeqId == selected?.cardSeqId));
        if (Selected == null || showCards.IndexOf(Selected) is not (>= 0 and var at)) return;
        pageManager.SetIndex(at);
        icons.Refresh();
    }

    public void Select(Models.Card card)
    {
        Selected = card;
        foreach (var other in allCardList) other.isSelect = other == card;
        foreach (var icon in icons.Cells) icon.SetSelectFrameActive(icon.cardInfo is { isSelect: true });
        onSelect?.Invoke(card);
    }

    /// <summary>After something about the heroes has changed.</summary>
    public void Refresh() => icons.Refresh();

    void Arrange()
    {
        showCards = sortFilterButton.Arrange(allCardList);
        icons.Show(showCards.Count);
    }

    void ShowIcon(CardIcon1 icon, int index)
    {
        icon.cardIndex = index;
        icon.Setup(showCards.ElementAtOrDefault(index), true);
        if (!locks) icon.SetLockDisable();
    }
}
