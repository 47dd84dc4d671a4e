using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// Changes the player's decks: the server is asked, and then tells what has become of them.
/// The first deck must always keep a leader who is not provisional.
/// </summary>
public static class DeckEditor
{
    /// <summary>Three in front, then three behind. One always stays empty.</summary>
    public const int Slots = 6, MostMembers = 5;

    static List<Deck> Decks => CacheDataService.Instance.decks;

    public static Card At(this Deck deck, long slot) => deck?.cards.Find(card => card.slot == slot);
    public static bool Has(this Deck deck, Card card) => card != null && deck.cards.Exists(member => member.cardSeqId == card.cardSeqId);

    /// <summary>Cards and decks that other replies have marked are fetched first.</summary>
    public static IEnumerator Refresh()
    {
        var cache = CacheDataService.Instance;
        if (cache.CheckGetOrCheckCardsAll()) yield return cache.GetOrCheckCardsAll();
        if (cache.CheckGetOrCheckDecksAll()) yield return cache.GetOrCheckDecksAll();
    }

    /// <summary>Puts a hero into a place. From another deck they change places with who stands there; within the deck too.</summary>
    public static IEnumerator Put(Card card, Deck deck, int slot, Action then) =>
        Decks.Find(other => other != deck && other.Has(card)) is { } home
            ? Change(Commands.Deck.MoveBetweenDecks(home.deckIndex, (int)home.cards.Find(member => member.cardSeqId == card.cardSeqId).slot, deck.deckIndex, slot), then, [home, deck])
            : Change(Commands.Deck.SetSlot(deck.deckIndex, slot, card.cardSeqId), then, [deck], card);

    public static IEnumerator Remove(Deck deck, int slot, Action then) => Change(Commands.Deck.UnsetSlot(deck.deckIndex, slot), then, [deck]);

    /// <summary>Whom the server keeps stays: the first deck is never empty.</summary>
    public static IEnumerator RemoveAll(Deck deck, Action then) => Change(Commands.Deck.UnsetAll(deck.deckIndex), then, [deck]);

    static IEnumerator Change(RpcCommand command, Action then, List<Deck> decks, params Card[] comers)
    {
        yield return Fetch(command, reply =>
        {
            if (reply.IsPrimitive) ErrorService.Instance.ShowError(ErrorCode.Default, StrHelper.ConvertStr("300594"));
        }, overtaken: Overtaken, lost: Overtaken);
        // Not every server marks what it was just told to change. Its answer about the heroes names the marked decks anew.
        var cache = CacheDataService.Instance;
        cache.Doubt([.. decks.SelectMany(deck => deck.cards), .. comers]);
        yield return cache.GetOrCheckCardsAll();
        cache.Doubt(decks);
        yield return cache.GetOrCheckDecksAll();
        then();
    }

    // The rules of provisional heroes. Who breaks one is told so, and nothing is sent.

    /// <summary>A provisional hero may not take the leader's place; in decks other than the first only where that is asked for.</summary>
    public static bool Forbids(Card card, Deck deck, int slot, bool everyDeck = false)
    {
        var there = deck.At(slot);
        bool moves = card.deckIndex >= 0 && !deck.Has(card);
        bool isForbidden = card.provisional
            ? there is { leader: true } && !deck.Has(card) && (deck.deckIndex == 0 || everyDeck && !moves)
            : moves && (there == null ? OnlyLeaderIsNotProvisional(card) : card is { deckIndex: 0, leader: true } && there.provisional);
        return Tell(isForbidden);
    }

    public static bool ForbidsRemoving(Card card) => Tell(OnlyLeaderIsNotProvisional(card));

    /// <summary>Leads the first deck, and all others in it are provisional.</summary>
    public static bool OnlyLeaderIsNotProvisional(Card card) =>
        card is { deckIndex: 0, leader: true } && Decks[0].cards.TrueForAll(other => other.cardSeqId == card.cardSeqId || other.provisional);

    static bool Tell(bool isForbidden)
    {
        if (isForbidden) TipsHelper.Instance.OpenTip(TipsWord.IsProvisional);
        return isForbidden;
    }
}
