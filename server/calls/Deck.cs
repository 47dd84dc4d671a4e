namespace Server.Calls;

internal sealed class Deck : CallGroup
{
    public object GetAll() => Me.Decks.Select((_, index) => Json(index));

    public object Get(int index) => Json(Checked(index));

    public object Gets(int[] indices, bool cleanDirty = false) => indices.Select(index => Json(Checked(index)));

    private int Checked(int index) => index >= 0 && index < Me.Decks.Count ? index : throw new Refusal($"no deck {index}");

    private object Json(int index) => new
    {
        deckIndex = index,
        strategyId = Me.Decks[index].Strategy.ToString(),
        strategyName = "",
        maxExpandableDeckCapacity = 10,
        cards = Me.Decks[index].Slots.Where(seq => seq != 0).Select(seq => Cards.Card(Me, Me.Hero(seq))),
    };
}
