using System.Text.Json.Serialization;

namespace Server;

/// <summary>A deck: who stands where, and who leads.</summary>
sealed class Formation
{
    public const int Places = 6, MostMembers = 5;

    /// <summary>The sequence id at each place, 0 for none.</summary>
    public long[] Slots { get; set; } = new long[Places];
    public int Leader { get; set; }
    public int Strategy { get; set; }

    [JsonIgnore]
    public IEnumerable<long> Members => Slots.Where(seq => seq != 0);
}

sealed class Formations
{
    public List<Formation> Decks { get; set; } = [];

    /// <summary>Where a hero stands; deck -1 for nowhere.</summary>
    public (int Deck, int Slot) Of(long seq) => Decks.FindIndex(deck => deck.Slots.Contains(seq)) is >= 0 and var index ? (index, Array.IndexOf(Decks[index].Slots, seq)) : (-1, 0);

    /// <summary>Brings heroes to places, 0 for nobody: all at once or, when a rule of the decks is against it, none. They leave the places where they were.</summary>
    public void Place(Player me, params IReadOnlyCollection<(int Deck, int Slot, long Seq)> places)
    {
        var left = places.Where(place => place.Seq != 0).Select(place => Of(place.Seq)).Where(old => old.Deck >= 0).Except(places.Select(place => (place.Deck, place.Slot)));
        var changes = places.Concat(left.Select(old => (old.Deck, old.Slot, 0L))).GroupBy(place => place.Deck).Select(same =>
        {
            var slots = Decks[same.Key].Slots.ToArray();
            foreach (var (_, slot, seq) in same) slots[slot] = seq;
            return (Index: same.Key, Deck: Decks[same.Key], Slots: slots);
        }).ToList();
        foreach (var (index, deck, slots) in changes)
        {
            var (before, after) = (deck.Members.Count(), slots.Count(seq => seq != 0));
            if (me.Of<Town>().IsAway(index)) throw new Overtaken("the deck is away");
            if (after > Math.Max(before, Formation.MostMembers)) throw new Overtaken("the deck is full");
            if (index == 0 && after == 0 && before > 0) throw new Overtaken("somebody has to stay in the first deck");
        }
        foreach (var (index, deck, slots) in changes)
        {
            me.DeckMoved(index);
            deck.Leader = Leader(me, deck, slots);
            deck.Slots = slots;
            me.DeckMoved(index);
        }
    }

    /// <summary>The lead belongs to a place; only to a free one the leader takes it along. Guests lead when nobody else is there.</summary>
    static int Leader(Player me, Formation deck, long[] slots)
    {
        if (slots[deck.Leader] != 0) return deck.Leader;
        var leader = deck.Slots[deck.Leader];
        return Enumerable.Range(0, slots.Length).MinBy(slot => me.Find(slots[slot]) switch { null => 3, { Seq: var seq } when seq == leader => 0, { GuestUntil: 0 } => 1, _ => 2 });
    }
}
