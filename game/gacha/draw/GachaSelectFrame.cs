using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The half of the altar's screen with the heroes to choose from. Two can be chosen.</summary>
public class GachaSelectFrame : Component
{
    const int MaxSelectCard = 2;

    [Scene] Button okButton;
    [Scene] PageManager pageManager;
    [Scene] SortFilterButton sortFilterButton;
    [Scene] GachaCharFrameGenerationCommon cellTemplate;
    [Scene] Text totalCharaText;

    GachaSelectGenerationContinuityView.Context context;
    List<Card> cardList = [], sortFilterCards = [];
    PagedCells<GachaCharFrameGenerationCommon> cells;

    public event Action onOkClickEvent;
    public event Action<Card> onCardClickEvent, onCardOverEvent, onCardOutEvent;

    bool IsFirst => context.generation == 1;
    bool IsFull => cardList.Count(card => card.isSelect) >= MaxSelectCard;

    protected override void Created()
    {
        sortFilterButton.SetupCard(SaveDataKeys.SelectFilterSortCardGacha, Arrange);
        okButton.Clicked += () =>
        {
            onOkClickEvent?.Invoke();
            TutorialService.Instance?.OnCheckPoint();
        };
    }

    public void Setup(GachaSelectGenerationContinuityView.Context context, List<Card> cards)
    {
        this.context = context;
        pageManager.SetViewerPageText(!IsFirst);
        UpdateFrame(cards);
    }

    public void UpdateFrame(List<Card> cards) => cardList = cards;

    /// <summary>It is seen, with the first page.</summary>
    public void SetFrame()
    {
        if (cells == null)
        {
            cells = new(pageManager, cellTemplate, Fill, keepsEmpty: true);
            foreach (var cell in cells.Cells)
            {
                cell.Clicked += FrameClick;
                cell.MouseOver += (card, _) => { if (!card.isSelect && !IsFull) onCardOverEvent?.Invoke(card); };
                cell.MouseOut += () => { if (cell.cardInfo is { isSelect: false } && !IsFull) onCardOutEvent?.Invoke(cell.cardInfo); };
            }
        }
        sortFilterButton.Object.Active = !IsFirst;
        totalCharaText.Value = IsFirst ? "" : StrHelper.ConvertFormatStr("300853", cardList.Count);
        Arrange();
    }

    /// <summary>The hero was chosen before the screen opened.</summary>
    public void SetSelectCard(int index)
    {
        if (!IsFull) cardList.ElementAtOrDefault(index)?.isSelect = true;
    }

    public void ReleaseCard(int index)
    {
        cardList.ElementAtOrDefault(index)?.isSelect = false;
        CheckSeletState();
    }

    /// <summary>Nobody is chosen any more.</summary>
    public void Reset()
    {
        foreach (var card in cardList) card.isSelect = false;
        CheckSeletState();
    }

    // The first altar keeps the order of the server.
    void Arrange()
    {
        sortFilterCards = IsFirst ? cardList : sortFilterButton.Arrange(cardList);
        cells.Show(sortFilterCards.Count);
        CheckSeletState();
    }

    void Fill(GachaCharFrameGenerationCommon cell, int index)
    {
        cell.generationType = context.generation;
        cell.Setup(sortFilterCards.ElementAtOrDefault(index));
    }

    void FrameClick(Card card)
    {
        if (IsFull || card.isSelect) return;
        onCardClickEvent?.Invoke(card);
        card.isSelect = true;
        CheckSeletState();
        TutorialService.Instance?.OnCheckPoint();
    }

    void CheckSeletState()
    {
        okButton.Usable = IsFull;
        foreach (var cell in cells?.Cells ?? []) cell.SetSelectFrameActive(cell.cardInfo is { isSelect: true });
    }
}

/// <summary>A hero who can be chosen. At the second altar, where heroes are the player's own, it tells more.</summary>
public class GachaCharFrameGenerationCommon : CardIconBase
{
    [Scene] VerticalText charNameText;
    [Scene] CardLocationEffect? locationEffect;

    public long generationType { get; set; }

    protected override string PictureOf(Card card) => ImageHelper.GetCardIconMPath(card.cardId, card.rarity, card.colorType, Math.Max(1, card.jobRank));

    protected override void OnSetupCard()
    {
        charNameText.SetInputText(cardInfo?.cardName);
        locationEffect?.SetStatus(cardInfo);
        if (generationType == 2) return;
        levelText?.Value = "";
        foreach (var icon in new Component[] { jobIcon, raceIcon, generationIcon }) icon?.Object.Active = false;
    }
}
