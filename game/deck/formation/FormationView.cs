using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Edits the decks. The player picks a hero of the list and a place, or two places, in any order.</summary>
public partial class FormationView : ViewBase
{
    const long Consent = 10200001;

    public class Context : ViewContext { public Action<List<Deck>> closeWindow; }

    [Scene] Sprite? bgSprite;
    [Scene] SortFilterButton sortFilterButton;
    [Scene] PageManager pageManager;
    [Scene] FormationCard card;
    [Scene] FormationField places;
    [Scene] FormationCharInfoPopup cardInfoPopUpDeck, cardInfoPopUpList;
    [Scene] DeckSelectButtonList deckSelectButtonList;
    [Scene] Button deckDetailButton, characterDetailButton, changeViewRotate, removeMemberButton, removeAllButton, _inforButton;
    [Scene] Text strategyName, levelSumText, levelAverageText, cardCountText;
    [Scene] StrategyAttributeIcon strategyIcon;
    [Scene] SceneObject deckFullImage, expeditionBanner;

    Context context;
    PagedCells<FormationCard> formationCards;
    List<Card> showCards = [];
    int showedDeckIndex;

    // What is picked: a hero of the list, or a place, which may be in a deck that is no longer shown.
    Card clickCard;
    (int Deck, int Slot)? picked;
    Card mouseOverCard;

    List<Deck> deckInfoList => CacheDataService.Instance.decks;
    Deck ShownDeck => deckInfoList[showedDeckIndex];
    Card PickedMember => picked is { } place ? deckInfoList[place.Deck].At(place.Slot) : null;
    bool IsFull => ShownDeck.cards.Count >= DeckEditor.MostMembers;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        BackGroundService.Instance.SetBackGround(bgSprite, false);
        yield return DeckEditor.Refresh();
        formationCards = new(pageManager, card, Fill, keepsEmpty: true);
        foreach (var cell in formationCards.Cells)
        {
            cell.Clicked += OnClickCard;
            cell.LongPressed += OpenCharacterDetail;
            cell.MouseOver += (over, _) => { mouseOverCard = over; ShowInfo(); };
            cell.MouseOut += () => { mouseOverCard = null; ShowInfo(); };
        }
        places.Clicked += OnClickDeckCard;
        places.Hovered += ShowInfo;
        sortFilterButton.SetupCard(SaveDataKeys.SelectFilterSortCardFormation, () => ShowList(keepsPage: false));
        Bind();
        SoulWatch.On(Object);
        ShowDecks();
        ShowList(keepsPage: false);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        SoundService.Instance.Play(BgmKeys.MainTheme);
        HeaderService.Instance.OnHeaderCloseEvent = OnClickBackButton;
        HeaderService.Instance.OnHomeButtonEvent = OnGoHomeButton;
    }

    void Bind()
    {
        deckDetailButton.Clicked += () => ViewService.Instance.AddModalView(new DeckDetailView.Context { deck = ShownDeck, deckIndex = showedDeckIndex });
        characterDetailButton.Clicked += () => OpenCharacterDetail(null);
        changeViewRotate.Clicked += () => { places.Turn(); ShowDeck(); };
        removeMemberButton.Clicked += () => { if (!DeckEditor.ForbidsRemoving(PickedMember)) Run(DeckEditor.Remove(ShownDeck, picked.Value.Slot, Reset)); };
        removeAllButton.Clicked += () => Run(DeckEditor.RemoveAll(ShownDeck, Reset));
        _inforButton.Clicked += () => ViewService.Instance.AddModalView(new InformationView.Context { Type = 2 });
    }

    /// <summary>Mail may have brought new heroes, the bag may have healed some. Who was picked stays so.</summary>
    public override IEnumerator OnViewInFront()
    {
        yield return DeckEditor.Refresh();
        clickCard = CacheDataService.Instance.CardList.Find(hero => hero.cardSeqId == clickCard?.cardSeqId);
        mouseOverCard = null;
        ShowDecks();
        ShowList(keepsPage: true);
    }

    void OnClickCard(Card chosen)
    {
        TutorialService.Instance?.OnCheckPoint();
        if (picked is { } place && place.Deck == showedDeckIndex)
        {
            Put(chosen, place.Slot, isSpeaking: false);
            return;
        }
        picked = null;
        clickCard = clickCard?.cardSeqId == chosen.cardSeqId ? null : chosen;
        ShowState();
    }

    void OnClickDeckCard(FormationDeckCard panel)
    {
        TutorialService.Instance?.OnCheckPoint();
        var place = (showedDeckIndex, panel.Slot);
        if (clickCard != null) Put(clickCard, panel.Slot);
        else if (picked == place) { picked = null; ShowState(); }
        else if (picked is { } other && other.Deck == showedDeckIndex && PickedMember != null) Put(PickedMember, panel.Slot);
        else if (picked is { } empty && empty.Deck == showedDeckIndex && panel.Card != null) Put(panel.Card, empty.Slot);
        else if (PickedMember != null && picked.Value.Deck != showedDeckIndex && panel.Card != null) Put(PickedMember, panel.Slot);
        else { picked = place; ShowState(); }
    }

    void Put(Card chosen, int slot, bool isSpeaking = true)
    {
        // The picture already says that the deck is full.
        if (IsFull && ShownDeck.At(slot) == null && !ShownDeck.Has(chosen)) return;
        if (DeckEditor.Forbids(chosen, ShownDeck, slot))
        {
            Reset();
            return;
        }
        Run(DeckEditor.Put(chosen, ShownDeck, slot, () =>
        {
            if (isSpeaking && ShownDeck.Has(chosen)) SoundService.Instance.LoadAndPlay_Voice(chosen.cardId, Consent);
            Reset();
        }));
    }

    void OnClickDeckSelectButton(int index)
    {
        (clickCard, showedDeckIndex) = (null, index);
        ShowDecks();
    }

    /// <summary>Of the given hero, or else of the one that is picked.</summary>
    public void OpenCharacterDetail(Card chosen)
    {
        chosen ??= clickCard ?? PickedMember;
        if (chosen == null || TutorialService.Instance is { already: true }) return;
        var cardBoxAll = new CardBoxAll();
        cardBoxAll.SetCardAll(CacheDataService.Instance.CardListDeepCopy);
        ViewService.Instance.AddModalView(new AllUnitInfoView.Context
        {
            selectCardSeq = chosen.cardSeqId, selectCard = chosen, cardBoxAll = cardBoxAll, subButtonEnable = false, bgKey = "formation",
        });
    }

    void OnClickBackButton()
    {
        if (context.closeWindow == null) OnGoHomeButton();
        else Close(() => context.closeWindow(deckInfoList));
    }

    static void OnGoHomeButton() => ViewService.Instance.ChangeView(new HomeView.Context());
}
