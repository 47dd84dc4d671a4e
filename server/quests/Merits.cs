namespace Server;

/// <summary>What each hero has done at the player's side, by hero id.</summary>
sealed class Merits
{
    public Dictionary<int, int> Quests { get; set; } = [];
    public Dictionary<int, int> Led { get; set; } = [];
    public Dictionary<int, int> Felled { get; set; } = [];

    public void Fight(IEnumerable<Fighter> heroes)
    {
        foreach (var hero in heroes.Where(hero => hero.Felled > 0)) Add(Felled, (int)hero.CardId, hero.Felled);
    }

    public void Finish(Player me, Formation deck)
    {
        foreach (var (slot, seq) in deck.Slots.Index())
        {
            if (me.Find(seq) is not { } hero) continue;
            Add(Quests, hero.Id, 1);
            if (slot == deck.Leader) Add(Led, hero.Id, 1);
        }
    }

    static void Add(Dictionary<int, int> counts, int hero, int count) => counts[hero] = counts.GetValueOrDefault(hero) + count;
}
