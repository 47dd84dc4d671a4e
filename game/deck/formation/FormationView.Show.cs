using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

// Everything that is seen follows from the decks and from what is picked.
public partial class FormationView
{
    const float FigureScale = 0.55f;

    [Scene] SceneObject uvAnimatorContainer, figure;
    [Scene] SceneObject[] charaPanelTrans;
    [Scene] TroopIconManager troopIconManager;
    [Scene] Color selected3DColor = new(1, 0.88f, 0.55f);

    /// <summary>The figures on show, by place.</summary>
    readonly Dictionary<int, DeckCardInfo> unitList = [];

    sealed record DeckCardInfo(SceneObject instance, long cardSeqId, bool front);

    /// <summary>After every change, and when one is refused.</summary>
    void Reset()
    {
        (clickCard, picked, mouseOverCard, mouseOverPanel) = (null, null, null, null);
        ShowDecks();
        ShowList(keepsPage: true);
    }

    void ShowList(bool keepsPage)
    {
        showCards = sortFilterButton.Arrange(CacheDataService.Instance.CardList);
        cardCountText.Value = $"{CacheDataService.Instance.CardCount}/{CacheDataService.Instance.MaxCardCount}";
        formationCards.Show(showCards.Count, keepsPage);
    }

    void Fill(FormationCard cell, int index)
    {
        cell.Setup(index < 0 ? null : showCards[index]);
        ShowState(cell);
    }

    void ShowState(FormationCard cell)
    {
        if (cell.cardInfo is not { } hero) return;
        // While the leader's place of the first deck is picked, no provisional hero can go there.
        bool isBarred = showedDeckIndex == 0 && hero.provisional && !ShownDeck.Has(hero) && PickedMember is { leader: true, deckIndex: 0 };
        cell.SetState(FormationCard.IsFree(hero, showedDeckIndex) && !isBarred, clickCard?.cardSeqId == hero.cardSeqId);
    }

    void ShowDecks()
    {
        deckSelectButtonList.Setup(deckInfoList, OnClickDeckSelectButton);
        deckSelectButtonList.Select(showedDeckIndex);
        ShowDeck();
    }

    void ShowDeck()
    {
        var deck = ShownDeck;
        strategyName.Value = deck.strategyName;
        strategyIcon.ChangeTexture(deck.strategyId[..1]);
        levelSumText.Value = deck.cards.Count == 0 ? "--" : $"{deck.cards.Sum(member => member.level)}";
        levelAverageText.Value = deck.cards.Count == 0 ? "--" : $"{deck.cards.Sum(member => member.level) / deck.cards.Count}";
        expeditionBanner.Active = deck.IsAway();
        for (int i = 0; i < panels.Length; i++)
        {
            int slot = isFront ? i : DeckEditor.Slots - 1 - i;
            panels[i].Setup(slot, deck.At(slot));
        }
        ShowFigures(deck);
        ShowState();
    }

    void ShowState()
    {
        var deck = ShownDeck;
        bool isPickedHere = picked?.Deck == showedDeckIndex;
        foreach (var panel in panels)
        {
            bool isBarred = clickCard != null && (panel.Card == null && IsFull && !deck.Has(clickCard) || showedDeckIndex == 0 && clickCard.provisional && panel.Card is { leader: true });
            panel.SetState(!isBarred && !deck.IsAway(), isPickedHere && picked.Value.Slot == panel.Slot);
            panel.SetTint((clickCard ?? (isPickedHere ? PickedMember : null)) is { } hero && Suits(hero.jobId, panel.Slot));
        }
        foreach (var cell in formationCards?.Cells ?? []) ShowState(cell);
        deckFullImage.Active = isPickedHere && PickedMember == null && IsFull;

        bool isFirst = showedDeckIndex == 0, isNothingPicked = clickCard == null && picked == null;
        characterDetailButton.Usable = clickCard != null || PickedMember != null;
        removeMemberButton.Usable = isPickedHere && PickedMember != null && !deck.IsAway() && (!isFirst || deck.cards.Count > 1)
            && !(isFirst && !PickedMember.provisional && deck.cards.Count(member => !member.provisional) == 1);
        removeAllButton.Usable = isNothingPicked && !deck.IsAway() && deck.cards.Count > (isFirst ? 1 : 0);
        changeViewRotate.Usable = clickCard == null;
        deckDetailButton.Usable = !deck.IsAway();
        ShowInfo();
        TintFigures();
    }

    static bool Suits(long jobId, int slot) => jobId is AnyPlace or AnyPlaceToo || jobId < AnyPlace == slot < DeckEditor.Slots / 2;

    // Left the place in focus, right whom to compare: under the pointer, or picked in the list.
    void ShowInfo()
    {
        if (picked != null) cardInfoPopUpDeck.Setup(PickedMember);
        else if (mouseOverPanel != null) cardInfoPopUpDeck.Setup(mouseOverPanel.Card);
        else cardInfoPopUpDeck.SetActive(false);

        if ((mouseOverCard ?? clickCard) is { } hero) cardInfoPopUpList.Setup(hero);
        else if (picked != null && mouseOverPanel != null && (showedDeckIndex, mouseOverPanel.Slot) != picked) cardInfoPopUpList.Setup(mouseOverPanel.Card);
        else cardInfoPopUpList.SetActive(false);
        TintFigures();
    }

    // Those who still stand right stay; only the others are made anew.
    void ShowFigures(Deck deck)
    {
        foreach (var (slot, info) in unitList.ToArray())
        {
            if (deck.At(slot)?.cardSeqId == info.cardSeqId && info.front == isFront) continue;
            info.instance.Destroy();
            unitList.Remove(slot);
        }
        troopIconManager.Initialize();
        foreach (var member in deck.cards)
        {
            int slot = (int)member.slot;
            troopIconManager.Setup(slot, isFront, member.leader);
            if (unitList.ContainsKey(slot)) continue;
            var unit = figure.Copy(uvAnimatorContainer);
            (unit.Position, unit.Scale) = (charaPanelTrans[isFront ? slot : DeckEditor.Slots - 1 - slot].Position, new(FigureScale));
            unit.GetBelow<UVAnimationTester>().PlayNotAnimation(member, isFront ? 1 : 0, "idle");
            unitList[slot] = new(unit, member.cardSeqId, isFront);
        }
        // Who stands lower on the picture stands before the others.
        foreach (var info in unitList.Values.OrderByDescending(info => info.instance.Position.Y)) info.instance.ToFront();
    }

    /// <summary>The figure on a place, or none.</summary>
    public UVAnimationTester GetUVAnimator(int slot) => unitList.GetValueOrDefault(slot)?.instance.GetBelow<UVAnimationTester>();

    void TintFigures()
    {
        foreach (var panel in panels)
            GetUVAnimator(panel.Slot)?.SetAnimatorsTint(panel == mouseOverPanel || picked == (showedDeckIndex, panel.Slot) ? selected3DColor : Color.White);
    }
}
