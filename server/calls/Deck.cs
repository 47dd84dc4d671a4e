namespace Server.Calls;

sealed class Deck : CallGroup
{
    Formations Formations => Me.Of<Formations>();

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
        var there = Find(index, slot).Slots[slot];
        Me.Hero(seq);
        var home = Formations.Of(seq);
        // A member who rests keeps his place among the others, or changes it.
        if (home.Deck < 0 && Me.Of<Town>().Where(seq) != 0) throw new Overtaken("the hero is busy");
        // In his own deck he changes places with who stood there.
        if (home.Deck == index) Formations.Place(Me, (index, home.Slot, there), (index, slot, seq));
        else Formations.Place(Me, (index, slot, seq));
        return Members(index);
    }

    public object UnsetSlot(int index, int slot)
    {
        Find(index, slot);
        Formations.Place(Me, (index, slot, 0));
        return Members(index);
    }

    /// <summary>The leader of the first deck stays.</summary>
    public object UnsetAll(int index)
    {
        var deck = Find(index);
        Formations.Place(Me, Enumerable.Range(0, Formation.Places).Where(slot => index != 0 || slot != deck.Leader).Select(slot => (index, slot, 0L)).ToList());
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
        Formations.Place(Me, (from, fromSlot, Find(to, toSlot).Slots[toSlot]), (to, toSlot, Find(from, fromSlot).Slots[fromSlot]));
        return new[] { from, to }.Distinct().Select(Members).ToList();
    }

    public object SetStrategy(int index, int strategy)
    {
        if (strategy != 0 && !Me.Of<Town>().Strategies.Contains(strategy)) throw new Refusal("nobody knows that formation");
        Find(index).Strategy = strategy;
        return Members(index);
    }

    public object SetSecretary(int index, string strategy) => SetStrategy(index, int.TryParse(strategy, out var id) ? id : 0);

    Formation Find(int index, int slot = 0) =>
        index >= 0 && index < Me.Decks.Count && slot is >= 0 and < Formation.Places ? Me.Decks[index] : throw new Refusal($"no place {slot} in deck {index}");

    /// <summary>The members after a change.</summary>
    object Members(int index)
    {
        var deck = Me.Decks[index];
        Me.DeckMoved(index);
        return new { deckIndex = index, cards = deck.Slots.Index().Where(member => member.Item != 0)
            .Select(member => new { cardSeqId = member.Item, leader = deck.Leader == member.Index, slot = member.Index, deckIndex = index }).ToList() };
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
            cards = deck.Members.Select(seq => Cards.Card(Me, Me.Hero(seq))),
            eventEquipmentActivateIds = Favours.ActiveIn(Me, deck),
        };
    }
}
