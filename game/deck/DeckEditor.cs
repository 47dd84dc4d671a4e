using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// Changes the player's decks: the server is asked first, and the decks of the cache follow its answer.
/// The first deck must always keep a leader who is not provisional.
/// </summary>
public static class DeckEditor
{
    /// <summary>Three in front, then three behind. One always stays empty.</summary>
    public const int Slots = 6, MostMembers = 5;
    const string Refused = "300594";

    static List<Deck> Decks => CacheDataService.Instance.decks;

    public static Card At(this Deck deck, long slot) => deck?.cards.Find(card => card.slot == slot);
    public static bool Has(this Deck deck, Card card) => card != null && deck.cards.Exists(member => member.cardSeqId == card.cardSeqId);
    public static bool IsAway(this Deck deck) => deck?.cards.Exists(card => card.location == Card.Constants.LocationTypeExpedition) == true;

    /// <summary>Working, guarding, resting, travelling, or without a soul left.</summary>
    public static bool IsUnavailable(this Card card) =>
        card.soul <= 0 || card.location is >= Card.Constants.LocationTypeAssignSmithy and <= Card.Constants.LocationTypeExpedition;

    /// <summary>Cards and decks that other replies have marked are fetched first.</summary>
    public static IEnumerator Refresh()
    {
        var cache = CacheDataService.Instance;
        if (cache.CheckGetOrCheckCardsAll()) yield return cache.GetOrCheckCardsAll();
        if (cache.CheckGetOrCheckDecksAll()) yield return cache.GetOrCheckDecksAll();
    }

    /// <summary>Puts a hero into a place. From another deck they change places with who stands there; within the deck too.</summary>
    public static IEnumerator Put(Card card, Deck deck, int slot, Action then)
    {
        if (card.deckIndex >= 0 && !deck.Has(card) && Decks.Find(other => other.Has(card)) is { } home)
            return Fetch(Commands.Deck.MoveBetweenDecks(home.deckIndex, (int)card.slot, deck.deckIndex, slot), body => { OnMoved(home, (int)card.slot, deck, slot, body); then(); }, Refused);
        return Fetch(Commands.Deck.SetSlot(deck.deckIndex, slot, card.cardSeqId), body => { OnPlaced(deck, slot, card, body); then(); }, Refused);
    }

    public static IEnumerator Remove(Deck deck, int slot, Action then) => Fetch(Commands.Deck.UnsetSlot(deck.deckIndex, slot), body =>
    {
        Leave(deck, deck.At(slot));
        Follow(deck, body);
        // Somebody always leads.
        if (!deck.cards.Exists(card => card.leader) && deck.cards.Find(card => !card.provisional) is { } next) next.leader = true;
        then();
    }, Refused);

    /// <summary>Whom the server keeps stays: the first deck is never empty.</summary>
    public static IEnumerator RemoveAll(Deck deck, Action then) => Fetch(Commands.Deck.UnsetAll(deck.deckIndex), body =>
    {
        var kept = Entries(body).Select(entry => entry.GetValue("card_seq_id", 0L)).ToHashSet();
        foreach (var card in deck.cards.Where(card => !kept.Contains(card.cardSeqId)).ToArray()) Leave(deck, card);
        Follow(deck, body);
        then();
    }, Refused);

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

    static void OnPlaced(Deck deck, int slot, Card card, JsonObject body)
    {
        var there = deck.At(slot);
        if (deck.Has(card))
        {
            var member = deck.cards.Find(member => member.cardSeqId == card.cardSeqId);
            if (there != null) there.slot = member.slot;
            member.slot = slot;
        }
        else
        {
            Leave(deck, there);
            Join(deck, card, slot);
        }
        Follow(deck, body);
    }

    static void OnMoved(Deck from, int fromSlot, Deck to, int toSlot, JsonObject body)
    {
        var (one, other) = (from.At(fromSlot), to.At(toSlot));
        Leave(from, one);
        Leave(to, other);
        Join(to, one, toSlot);
        Join(from, other, fromSlot);
        foreach (var deck in body.collection ?? [])
            if (Decks.Find(known => known.deckIndex == (int)deck.dictionary.GetValue("deck_index", -1)) is { } known) Follow(known, deck);
    }

    static void Leave(Deck deck, Card card)
    {
        if (card == null) return;
        deck.cards.Remove(card);
        (card.deckIndex, card.slot, card.leader, card.location, card.isSelect) = (-1, 0, false, Card.Constants.LocationTypeNon, false);
    }

    static void Join(Deck deck, Card card, int slot)
    {
        if (card == null) return;
        card = CacheDataService.Instance.CardList.Find(known => known.cardSeqId == card.cardSeqId) ?? card;
        (card.deckIndex, card.slot, card.location) = (deck.deckIndex, slot, Card.Constants.LocationTypeFormation);
        deck.cards.Add(card);
    }

    // The server says who stands where and who leads.
    static void Follow(Deck deck, JsonObject body)
    {
        foreach (var entry in Entries(body))
            if (deck.cards.Find(card => card.cardSeqId == entry.GetValue("card_seq_id", 0L)) is { } member)
                (member.leader, member.slot, member.deckIndex) = (entry.GetValue("leader", false), entry.GetValue("slot", member.slot), deck.deckIndex);
        deck.cards.Sort((one, other) => one.slot.CompareTo(other.slot));
    }

    static IEnumerable<JsonDictionary> Entries(JsonObject body) => (body?.GetObject("cards")?.collection ?? []).Select(entry => entry.dictionary);
}
