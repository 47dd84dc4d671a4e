namespace Server.Calls;

sealed class Deck : CallGroup
{
    public const int MostMembers = 5;

    public object GetAll() => Gets([.. Enumerable.Range(0, Me.Decks.Count)], true);
    public object Get(int index) => Json(index);

    public object Gets(int[] indices, bool cleanDirty = false)
    {
        if (cleanDirty) foreach (var index in indices) Me.DeckFetched(index);
        return indices.Select(Json);
    }

    public object GetSecretary() => new { strategies = Array.Empty<object>() };

    public object SetSlot(int index, int slot, long seq)
    {
        var deck = Changeable(index, slot);
        Me.Hero(seq);
        var (town, home) = (Me.Of<Town>(), Me.Decks.FindIndex(other => other.Slots.Contains(seq)));
        // A member who rests keeps his place among the others, or changes it.
        if (home < 0 && town.Where(seq) != 0 || town.IsAway(home)) throw new Overtaken("the hero is busy");
        var before = Array.IndexOf(deck.Slots, seq);
        if (before < 0 && deck.Slots[slot] == 0 && deck.Slots.Count(member => member != 0) >= MostMembers) throw new Overtaken("the deck is full");
        // The lead belongs to a place; only to a free one the leader takes it along.
        if (before == deck.Leader && deck.Slots[slot] == 0) deck.Leader = slot;
        // A hero stands in one deck only, and who stood there takes the free place.
        if (before >= 0) (deck.Slots[before], deck.Slots[slot]) = (deck.Slots[slot], seq);
        else
        {
            if (home >= 0) KeepOne(home, Array.IndexOf(Me.Decks[home].Slots, seq));
            foreach (var other in Me.Decks.Where(other => other != deck)) Leave(other, seq);
            Me.Changed(deck.Slots[slot]);
            deck.Slots[slot] = seq;
        }
        return Members(index);
    }

    public object UnsetSlot(int index, int slot)
    {
        var deck = Changeable(index, slot);
        KeepOne(index, slot);
        Leave(deck, deck.Slots[slot]);
        return Members(index);
    }

    /// <summary>The leader of the first deck stays.</summary>
    public object UnsetAll(int index)
    {
        var deck = Changeable(index);
        foreach (var seq in deck.Slots.Where((seq, slot) => seq != 0 && (index != 0 || slot != deck.Leader)).ToList()) Leave(deck, seq);
        return Members(index);
    }

    public object SetLeader(int index, int slot)
    {
        var deck = Find(index, slot);
        if (deck.Slots[slot] == 0) throw new Overtaken("nobody stands there");
        deck.Leader = slot;
        return Members(index);
    }

    public object MoveBetweenDecks(int from, int fromSlot, int to, int toSlot)
    {
        var (one, other) = (Changeable(from, fromSlot), Changeable(to, toSlot));
        if (one != other && other.Slots[toSlot] == 0) KeepOne(from, fromSlot);
        var grows = one != other && one.Slots[fromSlot] != 0 && other.Slots[toSlot] == 0;
        if (grows && other.Slots.Count(seq => seq != 0) >= MostMembers) throw new Overtaken("the deck is full");
        (one.Slots[fromSlot], other.Slots[toSlot]) = (other.Slots[toSlot], one.Slots[fromSlot]);
        return new[] { from, to }.Distinct().Select(Members).ToList();
    }

    public object SetStrategy(int index, int strategy)
    {
        if (strategy != 0 && !Me.Of<Town>().Strategies.Contains(strategy)) throw new Refusal("nobody knows that formation");
        Find(index).Strategy = strategy;
        return Members(index);
    }

    public object SetSecretary(int index, string strategy) => SetStrategy(index, int.TryParse(strategy, out var id) ? id : 0);

    void KeepOne(int index, int slot)
    {
        if (index == 0 && !Me.Decks[0].Slots.Where((seq, other) => seq != 0 && other != slot).Any()) throw new Overtaken("somebody has to stay in the first deck");
    }

    Formation Changeable(int index, int slot = 0) => Me.Of<Town>().IsAway(index) ? throw new Overtaken("the deck is away") : Find(index, slot);

    Formation Find(int index, int slot = 0) =>
        index >= 0 && index < Me.Decks.Count && slot is >= 0 and < 6 ? Me.Decks[index] : throw new Refusal($"no place {slot} in deck {index}");

    void Leave(Formation deck, long seq)
    {
        var slot = Array.IndexOf(deck.Slots, seq);
        if (seq == 0 || slot < 0) return;
        Me.Changed(seq);
        deck.Slots[slot] = 0;
    }

    /// <summary>The members after a change; somebody always leads.</summary>
    object Members(int index)
    {
        var deck = Me.Decks[index];
        if (deck.Slots[deck.Leader] == 0) deck.Leader = Enumerable.Range(0, deck.Slots.Length).MinBy(slot => Me.Find(deck.Slots[slot]) switch { null => 2, { GuestUntil: 0 } => 0, _ => 1 });
        foreach (var seq in deck.Slots) Me.Changed(seq);
        Me.DeckChanged(index);
        return new { deckIndex = index, cards = deck.Slots.Select((seq, slot) => (seq, slot)).Where(member => member.seq != 0)
            .Select(member => new { cardSeqId = member.seq, leader = deck.Leader == member.slot, member.slot, deckIndex = index }).ToList() };
    }

    object Json(int index)
    {
        var deck = Find(index);
        return new
        {
            deckIndex = index,
            strategyId = deck.Strategy.ToString(),
            strategyName = World.Tables.Rows<Strategy>("strategies").FirstOrDefault(one => one.Id == deck.Strategy)?.Name ?? "",
            maxExpandableDeckCapacity = 10,
            cards = deck.Slots.Where(seq => seq != 0).Select(seq => Cards.Card(Me, Me.Hero(seq))),
            eventEquipmentActivateIds = Favours.ActiveIn(Me, deck),
        };
    }
}
