using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// The deck of the tower, taken from the crew. The server changes it: each answer is the whole deck.
/// The player picks a hero of the list and a place, or two places, in any order.
/// </summary>
public class BattleTowerFormationView : ViewBase
{
    const long Consent = 10200001, SetOut = 10090001;

    public class Context : ViewContext
    {
        /// <summary>The crew; fetched when there is none.</summary>
        public List<Card> cardList;
        public long battleTowerId, floor;
        public int deckBackgroundId;
    }

    [Scene] Text strategy, deckLevelAvg, deckLevelSum, cardCountText, alert;
    [Scene] StrategyAttributeIcon strategyIcon;
    [Scene] SceneObject fullImage;
    [Scene] SortFilterButton sortFilterButton;
    [Scene] Button deckDetailButton, rotateDeckButton, removeDeckButton, removeDeckAllButton;
    [Scene] Toggle skipBattleToggle;
    [Scene] TooltipShowerExist skipTooltip;
    [Scene] DeckSelectSortieButton startButton;
    [Scene] FormationField places;
    [Scene] BattleTowerSlotPanel[] slotPanels;
    [Scene] FormationCharInfoPopup cardInfoPopUpDeck, cardInfoPopUpList;
    [Scene] PageManager pageManager;
    [Scene] BattleTowerFormationCard card;

    Context context;
    PagedCells<BattleTowerFormationCard> cells;
    List<Card> cardBoxList = [], filteredCardList = [];
    BattleTowerDeck deck = new([]);

    Card selectedBoxCard, mouseOverCard;
    int? selectedSlot;
    bool isEntering;

    Card At(int? slot) => deck.cards.Find(member => member.slot == slot);
    bool Has(Card hero) => deck.cards.Exists(member => member.cardSeqId == hero.cardSeqId);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        yield return TowerPlace.Show(context.deckBackgroundId);
        HeaderService.Instance.OnHeaderCloseEvent = () => ViewService.Instance.ChangeView(new BattleTowerView.Context());
        HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView(new HomeView.Context());
        // What is no crew and no deck is an empty one.
        cardBoxList = context.cardList ?? [];
        if (context.cardList == null) yield return Fetch(Commands.BattleTower.GetCrewsAll(), body => cardBoxList = ModelHelper.GetList<Card>(body.collection));
        yield return Fetch(Commands.BattleTower.GetDeck(), body => deck = new(body.dictionary ?? []));
        Bind();
        OnDeckChanged(deck);
    }

    void Bind()
    {
        skipBattleToggle.Usable = deck.skipFlag;
        skipBattleToggle.Object.SetGray(!deck.skipFlag);
        skipTooltip.Object.Active = !deck.skipFlag;
        cells = new(pageManager, card, (cell, index) => cell.Setup(index < 0 ? null : filteredCardList[index], deck), keepsEmpty: true, most: BattleTowerSelectCardView.MaxSelectCardNum);
        foreach (var cell in cells.Cells)
        {
            cell.Clicked += OnClickBoxCard;
            cell.LongPressed += OpenCharacterDetail;
            cell.MouseOver += (over, _) => { mouseOverCard = over; ShowInfo(); };
            cell.MouseOut += () => { mouseOverCard = null; ShowInfo(); };
        }
        places.Clicked += OnClickDeckCard;
        places.Hovered += ShowInfo;
        sortFilterButton.SetupCard(SaveDataKeys.SelectFilterSortBattleTowerFormationCard, () => SetSortFilter(keepsPage: false));
        deckDetailButton.Clicked += () => ViewService.Instance.AddModalView(new BattleTowerDeckDetailView.Context { deck = deck, callback = OnDeckChanged });
        rotateDeckButton.Clicked += () => { places.Turn(); Initialize(); };
        removeDeckButton.Clicked += () => Change(Commands.BattleTower.UnsetSlot(selectedSlot.Value, At(selectedSlot).cardSeqId));
        removeDeckAllButton.Clicked += () => Change(Commands.BattleTower.UnsetAll());
        startButton.onClickEvent += OnClickStartButton;
        startButton.SetRetry(false);
    }

    // ---- what is seen

    void OnDeckChanged(BattleTowerDeck deck)
    {
        this.deck = deck;
        // The deck's members know their place, the crew's only themselves.
        cardBoxList = [.. cardBoxList.Select(hero => deck.cards.Find(member => member.cardSeqId == hero.cardSeqId) ?? hero)];
        (selectedBoxCard, selectedSlot, mouseOverCard) = (null, null, null);
        SetSortFilter(keepsPage: true);
        Initialize();
    }

    void SetSortFilter(bool keepsPage)
    {
        filteredCardList = sortFilterButton.Arrange(cardBoxList);
        cardCountText.Value = $"{filteredCardList.Count}/{cardBoxList.Count}";
        cells.Show(filteredCardList.Count, keepsPage);
    }

    void Initialize()
    {
        strategy.Value = deck.strategyName;
        strategyIcon.ChangeTexture(deck.strategyId[..1]);
        (deckLevelAvg.Value, deckLevelSum.Value) = (deck.GetDeckLevelAvg(), deck.GetDeckLevelSum());
        places.Show(deck.cards);
        foreach (var (i, panel) in slotPanels.Index()) panel.Setup(places.Panels[i].Card);
        bool isAnyDead = deck.cards.Exists(member => member.hp <= 0), isCrewDead = cardBoxList.Count > 0 && cardBoxList.TrueForAll(hero => hero.hp <= 0);
        startButton.ChangeActive(deck.cards.Count > 0 && !isAnyDead);
        alert.Value = isCrewDead ? StrHelper.ConvertStr("300444") : isAnyDead ? StrHelper.ConvertStr("300445") : deck.cards.Count == 0 ? StrHelper.ConvertStr("300599") : "";
        alert.Object.Parent.Active = alert.Value != "";
        ShowState();
    }

    void ShowState()
    {
        foreach (var panel in places.Panels)
        {
            bool isBarred = deck.IsFull && panel.Card == null && selectedBoxCard != null && !Has(selectedBoxCard);
            panel.SetState(!isBarred, selectedSlot == panel.Slot);
        }
        places.Suit(selectedBoxCard ?? At(selectedSlot));
        foreach (var cell in cells.Cells) cell.SetSelectFrameActive(selectedBoxCard != null && cell.cardInfo == selectedBoxCard);
        fullImage.Active = deck.IsFull && (selectedBoxCard != null ? !Has(selectedBoxCard) : selectedSlot != null && At(selectedSlot) == null);
        removeDeckButton.Rest(unless: At(selectedSlot) != null, "外す英傑を、陣形の上から選んでください");
        removeDeckAllButton.Usable = selectedSlot == null && selectedBoxCard == null && deck.cards.Count > 0;
        ShowInfo();
    }

    void ShowInfo()
    {
        if (selectedSlot != null) cardInfoPopUpDeck.Setup(At(selectedSlot));
        else if (places.Over?.Card is { } over) cardInfoPopUpDeck.Setup(over);
        else cardInfoPopUpDeck.SetActive(false);

        if ((mouseOverCard ?? selectedBoxCard) is { } hero) cardInfoPopUpList.Setup(hero);
        else if (selectedSlot != null && places.Over != null && places.Over.Slot != selectedSlot) cardInfoPopUpList.Setup(places.Over.Card);
        else cardInfoPopUpList.SetActive(false);
        places.TintFigures(selectedSlot);
    }

    // ---- what the player does

    void OnClickBoxCard(Card chosen)
    {
        if (selectedSlot is { } slot) { Put(chosen, slot); return; }
        selectedBoxCard = selectedBoxCard == chosen ? null : chosen;
        ShowState();
    }

    void OnClickDeckCard(FormationDeckCard panel)
    {
        if (selectedBoxCard != null) Put(selectedBoxCard, panel.Slot);
        else if (selectedSlot == panel.Slot) Pick(null);
        else if (At(selectedSlot) is { } picked) Put(picked, panel.Slot);
        else if (selectedSlot is { } empty && panel.Card != null) Put(panel.Card, empty);
        else Pick(panel.Slot);
    }

    void Pick(int? slot)
    {
        selectedSlot = slot;
        ShowState();
    }

    void Put(Card hero, int slot)
    {
        // The picture already says that the deck is full.
        if (deck.IsFull && At(slot) == null && !Has(hero)) return;
        Change(Commands.BattleTower.SetSlot(slot, hero.cardSeqId), () => SoundService.Instance.LoadAndPlay_Voice(hero.cardId, Consent, SoundService.AudioSourceChannel.VOICE_01));
    }

    // Only another week refuses.
    void Change(RpcCommand command, Action then = null) => Run(Fetch(command, body =>
    {
        then?.Invoke();
        OnDeckChanged(body.dictionary is { Count: > 0 } changed ? new(changed) : deck);
    }, refused: BattleTowerTimeOverUpdateView.Open, overtaken: TowerText.LookAgain), nameof(Change));

    public void OpenCharacterDetail(Card hero)
    {
        if (TutorialService.Instance is { already: true }) return;
        var cardBoxAll = new CardBoxAll();
        cardBoxAll.SetCardAll(cardBoxList);
        ViewService.Instance.AddModalView(new AllUnitInfoView.Context
        {
            selectCardSeq = hero.cardSeqId, selectCard = hero, cardBoxAll = cardBoxAll, subButtonEnable = false, isNoShowSoul = true,
            closeWindow = (_, isDirty) => { if (isDirty) Run(OnViewInFront()); },
        });
    }

    /// <summary>The heroes may have learned from a book, or wear other things now.</summary>
    public override IEnumerator OnViewInFront()
    {
        var (slot, hero) = (selectedSlot, selectedBoxCard);
        yield return Fetch(Commands.BattleTower.GetCrewsAll(), body => cardBoxList = ModelHelper.GetList<Card>(body.collection), "300384");
        yield return Fetch(Commands.BattleTower.GetDeck(), body => OnDeckChanged(new(body.dictionary)), "300384");
        (selectedSlot, selectedBoxCard) = (slot, cardBoxList.Find(card => card.cardSeqId == hero?.cardSeqId));
        ShowState();
    }

    void OnClickStartButton()
    {
        if (skipBattleToggle.On) ViewService.Instance.AddModalView(new BattleTowerSkipCheckPopUp.Context { skipTowerNumber = deck.skipTowerNumber });
        else if (!isEntering)
        {
            isEntering = true;
            Run(EnterBattleTower());
        }
    }

    IEnumerator EnterBattleTower() => Fetch(Commands.BattleTower.Enter(context.battleTowerId), body => Run(BattleTowerEnter(body)),
        refused: BattleTowerTimeOverUpdateView.Open, overtaken: TowerText.LookAgain, lost: () =>
        {
            // Whoever tries again finds the floor as it was left.
            TipsHelper.Instance.OpenTip(TowerText.Lost);
            isEntering = false;
        });

    IEnumerator BattleTowerEnter(JsonObject result)
    {
        if (deck.cards.Find(member => member.leader) is { } leader)
        {
            SoundService.Instance.LoadAndPlay_Voice(leader.cardId, SetOut, SoundService.AudioSourceChannel.VOICE_01);
            yield return SoundService.Instance.WaitFinishPlayingSoundEffect(SoundService.AudioSourceChannel.VOICE_01);
        }
        BattleTowerBattleView.Open(result, context.battleTowerId);
    }
}

/// <summary>A member of the crew. Who stands in the deck or has fallen can't be picked.</summary>
public class BattleTowerFormationCard : BattleTowerCardIcon
{
    const int InDeck = 1, Fallen = 9;

    [Scene] StatusText statisText;

    public void Setup(Card card, BattleTowerDeck deck)
    {
        Setup(card);
        bool isMember = card != null && deck.cards.Exists(member => member.cardSeqId == card.cardSeqId);
        statisText.SetStatusSelect(IsDead ? Fallen : isMember ? InDeck : 0);
        SetGrayOut(IsDead || isMember);
    }
}

/// <summary>At the feet of a hero in the deck: level, and the life that is left.</summary>
public class BattleTowerSlotPanel : Component
{
    [Scene] Text level;
    [Scene] ExpGuage hpGuage;

    public void Setup(Card card)
    {
        Object.Active = card != null;
        if (card == null) return;
        level.Value = $"Lv.{card.level}";
        hpGuage.SetExpInfo(card.hp, card.maxHp);
    }
}
