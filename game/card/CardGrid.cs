namespace Tarnesk;

/// <summary>
/// Heroes in pages, sorted and filtered as the player likes, of which one is chosen:
/// <code>
/// cardGrid.Setup(SaveDataKeys.SelectFilterSortCardGift, ShowHero);
/// cardGrid.WhyNot = card => card.level >= 40 ? card.WhyNot(Duty.Work) : "レベルが足りません";      // who may not be chosen is grey and says why
/// cardGrid.Show(CacheDataService.Instance.CardListDeepCopy, selected);
/// </code>
/// </summary>
public class CardGrid : Component
{
    [Scene] SortFilterButton sortFilterButton;
    [Scene] PageManager pageManager;
    [Scene] CardIcon1 cardIconPrefab;
    [Scene] Text? cardCountText;
    /// <summary>What there is to say when nobody can be chosen.</summary>
    [Scene] Text? emptyText;
    /// <summary>Whether heroes can be locked here.</summary>
    [Scene] public bool locks;
    /// <summary>Whether a second tap on the chosen hero leaves none.</summary>
    [Scene] public bool deselects;
    /// <summary>Whether the first hero is chosen when none is.</summary>
    [Scene] public bool picksFirst;

    /// <summary>Whether the number above tells of those in the list, instead of all whom the player has.</summary>
    [Scene] public bool countsListed;

    /// <summary>Which of the two boxes is counted.</summary>
    public bool isOfCrows { get; set; }

    List<Models.Card> allCardList = [], showCards = [];
    PagedCells<CardIcon1> icons;
    Action<Models.Card> onSelect;

    public Models.Card Selected { get; private set; }

    /// <summary>The tiles of one page, once there is a list.</summary>
    public IReadOnlyList<CardIconBase> Icons => icons.Cells;

    /// <summary>Null for a hero who may be chosen; else the reason. Call Refresh when it has changed its mind.</summary>
    public Func<Models.Card, string> WhyNot { get; set; } = _ => null;

    /// <summary>Who bears a heart. Call Refresh when it has changed its mind.</summary>
    public Predicate<Models.Card> Marks { get; set; } = _ => false;

    /// <summary>Of a hero who is held down; that doesn't choose him.</summary>
    public event Action<Models.Card> Held;

    /// <summary>The setting keeps how the list is sorted. The action hears of the chosen hero, or of null.</summary>
    public void Setup(string settingKey, Action<Models.Card> onSelect)
    {
        this.onSelect = onSelect;
        icons = new(pageManager, cardIconPrefab, ShowIcon, keepsEmpty: true);
        foreach (var icon in icons.Cells)
        {
            icon.SetEventClick(card => Select(deselects && card == Selected ? null : card));
            icon.Refused += card => TipsHelper.Instance.OpenTip(WhyNot(card));
            if (Held != null) icon.LongPressed += Held;
        }
        sortFilterButton.SetupCard(settingKey, () =>
        {
            Arrange();
            if (picksFirst && Selected == null && showCards.Count > 0) Select(showCards[0]);
        });
    }

    /// <summary>With the page of the hero who is chosen: the one of the same sequence id.</summary>
    public void Show(List<Models.Card> cards, Models.Card selected = null)
    {
        allCardList = cards;
        ShowCount(CacheDataService.Instance);
        Arrange();
        Select(cards.Find(card => card.cardSeqId == selected?.cardSeqId) ?? (picksFirst ? showCards.FirstOrDefault() : null));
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

    /// <summary>The heroes anew, on the page that the player looks at. Nobody is chosen any more.</summary>
    public void Update(List<Models.Card> cards)
    {
        allCardList = cards;
        ShowCount(CacheDataService.Instance);
        showCards = sortFilterButton.Arrange(allCardList);
        icons.Show(showCards.Count, keepsPage: true);
        Selected = null;
    }

    /// <summary>The heroes as they are now. The page stays, and so does who is chosen.</summary>
    public void Renew(List<Models.Card> cards)
    {
        long? chosen = Selected?.cardSeqId;
        Update(cards);
        if (chosen != null) Select(cards.Find(card => card.cardSeqId == chosen));
    }

    /// <summary>After something about the heroes has changed.</summary>
    public void Refresh() => icons.Refresh();

    void ShowCount(CacheDataService cache)
    {
        if (isOfCrows) cardCountText?.ShowCount(cache.CrowCount, cache.MaxCrowCount);
        else cardCountText?.ShowCount(countsListed ? allCardList.Count : cache.CardCount, cache.MaxCardCount);
        emptyText?.Object.Active = allCardList.Count == 0;
    }

    void Arrange()
    {
        showCards = sortFilterButton.Arrange(allCardList);
        icons.Show(showCards.Count);
    }

    void ShowIcon(CardIcon1 icon, int index)
    {
        icon.cardIndex = index;
        icon.Setup(showCards.ElementAtOrDefault(index), true);
        icon.SetGrayOut(icon.cardInfo != null && WhyNot(icon.cardInfo) != null);
        icon.SetLoveMark(icon.cardInfo != null && Marks(icon.cardInfo));
        if (!locks) icon.SetLockDisable();
    }
}
