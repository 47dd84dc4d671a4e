namespace Tarnesk;

// Everything that is seen follows from the decks and from what is picked.
public partial class FormationView
{
    /// <summary>After every change, and when one is refused.</summary>
    void Reset()
    {
        (clickCard, picked, mouseOverCard) = (null, null, null);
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
        strategyIcon.Object.Active = deck.strategyName != "";
        strategyIcon.ChangeTexture(deck.strategyId);
        levelSumText.Value = deck.cards.Count == 0 ? "--" : $"{deck.cards.Sum(member => member.level)}";
        levelAverageText.Value = deck.cards.Count == 0 ? "--" : $"{deck.cards.Sum(member => member.level) / deck.cards.Count}";
        expeditionBanner.Active = deck.IsAway();
        places.Show(deck.cards);
        ShowState();
    }

    void ShowState()
    {
        var deck = ShownDeck;
        bool isPickedHere = picked?.Deck == showedDeckIndex;
        foreach (var panel in places.Panels)
        {
            bool isOneTooMany = panel.Card == null && IsFull && !deck.Has(clickCard);
            bool wouldLead = showedDeckIndex == 0 && clickCard is { provisional: true } && panel.Card is { leader: true };
            bool isBarred = clickCard != null && (isOneTooMany || wouldLead);
            panel.SetState(!isBarred && !deck.IsAway(), isPickedHere && picked.Value.Slot == panel.Slot);
        }
        places.Suit(clickCard ?? (isPickedHere ? PickedMember : null));
        foreach (var cell in formationCards?.Cells ?? []) ShowState(cell);
        // Nobody joins a full deck: who is there can change places with the hero, or move.
        deckFullImage.Active = IsFull && !deck.IsAway() && (clickCard != null ? !deck.Has(clickCard) : isPickedHere && PickedMember == null);

        bool isFirst = showedDeckIndex == 0, isNothingPicked = clickCard == null && !isPickedHere;
        characterDetailButton.Usable = clickCard != null || PickedMember != null;
        removeMemberButton.Usable = isPickedHere && PickedMember != null && !deck.IsAway() && (!isFirst || deck.cards.Count > 1)
            && !(isFirst && !PickedMember.provisional && deck.cards.Count(member => !member.provisional) == 1);
        removeAllButton.Usable = isNothingPicked && !deck.IsAway() && deck.cards.Count > (isFirst ? 1 : 0);
        changeViewRotate.Usable = clickCard == null;
        deckDetailButton.Usable = !deck.IsAway();
        ShowInfo();
    }

    // Left the place in focus, right whom to compare: under the pointer, or picked in the list.
    void ShowInfo()
    {
        if (picked != null) cardInfoPopUpDeck.Setup(PickedMember);
        else if (places.Over?.Card is { } over) cardInfoPopUpDeck.Setup(over);
        else cardInfoPopUpDeck.SetActive(false);

        if ((mouseOverCard ?? clickCard) is { } hero) cardInfoPopUpList.Setup(hero);
        else if (picked != null && places.Over != null && (showedDeckIndex, places.Over.Slot) != picked) cardInfoPopUpList.Setup(places.Over.Card);
        else cardInfoPopUpList.SetActive(false);
        places.TintFigures(picked?.Deck == showedDeckIndex ? picked.Value.Slot : null);
    }
}
