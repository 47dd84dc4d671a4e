using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The player chooses up to twenty heroes for the tower.</summary>
public class BattleTowerSelectCardView : ViewBase
{
    public const int MaxSelectCardNum = 20;
    const string Failed = "一覧の取得に失敗しました";

    public class Context : ViewContext
    {
        public long battleTowerId;
        public int towerNumber, deckBackgroundId;
    }

    [Scene] SortFilterButton sortFilterButton;
    [Scene] PageManager pageManager;
    [Scene] BattleTowerCardIcon cardTemplate;
    [Scene] BattleTowerCardSmallIcon smallCardTemplate;
    [Scene] SceneObject smallCardListImage;
    [Scene] FormationCharInfoPopup cardDetailWindow;
    [Scene] Button okButton, autoButton;
    [Scene] Text cardCountText, crewCountText;

    Context context;
    PagedCells<BattleTowerCardIcon> cells;
    List<BattleTowerCardSmallIcon> places;
    List<Card> allCardList = [], showCards = [];
    /// <summary>In the order of choice.</summary>
    readonly List<Card> chosen = [];

    bool IsFull => chosen.Count >= MaxSelectCardNum;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        yield return TowerPlace.Show(context.deckBackgroundId);
        HeaderService.Instance.OnHeaderCloseEvent = () => ViewService.Instance.ChangeView(new BattleTowerView.Context());
        HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView(new HomeView.Context());
        yield return DeckEditor.Refresh();

        cells = new(pageManager, cardTemplate, Fill, keepsEmpty: true);
        foreach (var cell in cells.Cells)
        {
            cell.Clicked += Toggle;
            cell.LongPressed += OpenCharacterDetail;
        }
        places = Rows.Fill(smallCardListImage, smallCardTemplate, Enumerable.Range(0, MaxSelectCardNum), (icon, _) =>
        {
            icon.Clicked += Toggle;
            icon.LongPressed += OpenCharacterDetail;
            icon.MouseOver += (card, _) => cardDetailWindow.Setup(card);
            icon.MouseOut += () => cardDetailWindow.SetActive(false);
        });
        sortFilterButton.SetupCard(SaveDataKeys.SelectFilterSortBattleTowerSelectCard, () => ShowList(keepsPage: false));
        okButton.Clicked += () => ViewService.Instance.AddModalView(new BattleTowerCheckSelectCardView.Context { selectCardInfoList = [.. chosen], onCloseAction = () => Run(SetCrew(), nameof(SetCrew)) });
        autoButton.Clicked += () => Run(Fetch(Commands.BattleTower.GetRecommended(), Choose, Failed), nameof(autoButton));
        TakeCards();
        yield return Fetch(Commands.BattleTower.GetCrew(), Choose, Failed);
    }

    void TakeCards()
    {
        allCardList = CacheDataService.Instance.CardListDeepCopy.FindAll(card => !card.provisional);
        int owned = allCardList.Count, most = CacheDataService.Instance.MaxCardCount;
        cardCountText.Value = $"{owned}/{most}";
        cardCountText.Color = owned > most ? Palette.Red : Color.White;
    }

    void Choose(JsonObject crew) => Choose([.. ModelHelper.GetList<BattleTowerCrew>(crew.collection).Select(member => member.cardSeqId)]);

    void Choose(long[] seqIds, bool keepsPage = false)
    {
        chosen.Clear();
        chosen.AddRange(seqIds.Select(id => allCardList.Find(card => card.cardSeqId == id)).Where(card => card != null).Take(MaxSelectCardNum));
        ShowList(keepsPage);
    }

    void ShowList(bool keepsPage)
    {
        showCards = sortFilterButton.Arrange(allCardList);
        cells.Show(showCards.Count, keepsPage);
        ShowChosen();
    }

    void Fill(BattleTowerCardIcon cell, int index)
    {
        cell.Setup(index < 0 ? null : showCards[index]);
        Mark(cell);
    }

    // With twenty chosen the others can't be.
    void Mark(BattleTowerCardIcon cell)
    {
        bool isChosen = cell.cardInfo != null && chosen.Contains(cell.cardInfo);
        cell.SetSelectFrameActive(isChosen);
        cell.SetGrayOut(cell.cardInfo != null && IsFull && !isChosen);
    }

    void ShowChosen()
    {
        foreach (var cell in cells.Cells) Mark(cell);
        for (int i = 0; i < places.Count; i++) places[i].Setup(chosen.ElementAtOrDefault(i));
        crewCountText.Value = $"{chosen.Count}/{MaxSelectCardNum}";
        okButton.Rest(unless: chosen.Count > 0, "塔に登る英傑を選んでください");
    }

    void Toggle(Card card)
    {
        if (!chosen.Remove(card) && !IsFull) chosen.Add(card);
        cardDetailWindow.SetActive(false);
        ShowChosen();
    }

    public void OpenCharacterDetail(Card card)
    {
        var cardBoxAll = new CardBoxAll();
        cardBoxAll.SetCardAll(allCardList);
        ViewService.Instance.AddModalView(new AllUnitInfoView.Context
        {
            selectCardSeq = card.cardSeqId, selectCard = card, cardBoxAll = cardBoxAll, subButtonEnable = false, isNoShowSoul = true,
            closeWindow = (_, isDirty) => { if (isDirty) Run(OnViewInFront()); },
        });
    }

    /// <summary>Heroes may have come, or wear other things now.</summary>
    public override IEnumerator OnViewInFront()
    {
        yield return DeckEditor.Refresh();
        var ids = chosen.Select(card => card.cardSeqId).ToArray();
        TakeCards();
        Choose(ids, keepsPage: true);
    }

    IEnumerator SetCrew() => Fetch(Commands.BattleTower.SetCrew([.. chosen.Select(card => card.cardSeqId)]), OnRpcSetCrew,
        refused: BattleTowerTimeOverUpdateView.Open, overtaken: TowerText.LookAgain, lost: () =>
        {
            // The tower tells whether they were chosen.
            TipsHelper.Instance.OpenTip(TowerText.Lost);
            ViewService.Instance.ChangeView(new BattleTowerView.Context());
        });

    void OnRpcSetCrew(JsonObject result)
    {
        foreach (var member in ModelHelper.GetList<BattleTowerCrew>(result.collection)) chosen.Find(card => card.cardSeqId == member.cardSeqId)?.hp = member.hp;
        // Who comes along can't be given away meanwhile; who stays can again.
        CacheDataService.Instance.SetDirtyIds([.. allCardList.Where(card => card.location == Card.Constants.LocationTypeBattleTower).Union(chosen).Select(card => JsonObject.Create(card.cardSeqId))]);
        ViewService.Instance.ChangeView(new BattleTowerFormationView.Context
            { cardList = [.. chosen], battleTowerId = context.battleTowerId, floor = context.towerNumber, deckBackgroundId = context.deckBackgroundId });
    }
}

/// <summary>Asks whether these are to go.</summary>
public class BattleTowerCheckSelectCardView : ViewBase
{
    public class Context : ViewContext
    {
        public List<Card> selectCardInfoList = [];
        public Action onCloseAction;
    }

    [Scene] Button okButton, cancelButton;
    [Scene] SceneObject cardSetGrid;
    [Scene] BattleTowerCardSmallIcon smallCardTemplate;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        okButton.Clicked += () => Close(context.onCloseAction);
        cancelButton.Clicked += RemoveSelf;
        Rows.Fill(cardSetGrid, smallCardTemplate, context.selectCardInfoList, (icon, card) => icon.Setup(card));
        yield break;
    }
}
