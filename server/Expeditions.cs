namespace Server;

sealed record Route(int Id, int Tab, string Name, string Area, int Minutes, int Money, int Level, Goods Gives, Goods Great, string Description);

/// <summary>Decks that travel on their own for some time.</summary>
sealed class Expeditions(Player me)
{
    // Results in the client's numbers.
    public const int Failure = 1, Success = 2, GreatSuccess = 3;
    const int SecondDeck = 1, GreatLuck = 25;

    Town Town => me.Of<Town>();

    public IReadOnlyList<Route> Routes => RoutesOf(me.World);
    static IReadOnlyList<Route> RoutesOf(World world) => world.Tables.Rows<Route>("expeditions");
    public static bool IsKnown(World world, int id) => RoutesOf(world).Any(route => route.Id == id);

    public Route Find(int id) => Routes.FirstOrDefault(route => route.Id == id) ?? throw new Refusal($"no expedition {id}");
    public Town.Travel Running(int id) => Town.Travels.Find(travel => travel.Id == id) ?? throw new Overtaken("no deck is there");

    public int Levels(int deck) => deck >= 0 && deck < me.Decks.Count ? me.Decks[deck].Members.Sum(seq => me.Hero(seq).Level)
        : throw new Refusal($"no deck {deck}");

    /// <summary>In hundredths. Nobody comes home from the first journey with empty hands.</summary>
    public int Chance(Route route, int deck)
    {
        var levels = Levels(deck);
        return Town.Journeys.Values.All(best => best == Failure) ? 100 : Math.Min(100, 100 * levels / route.Level);
    }

    /// <summary>One deck at a time goes to each part of the country.</summary>
    public bool CanSetOut(Route route, int deck) => Town.CanSetOut(me, deck) && !Town.Travels.Any(travel => Find(travel.Id).Tab == route.Tab);

    public void SetOut(Route route, int deck)
    {
        me.PayMoney(route.Money);
        Town.Travels.Add(new() { Id = route.Id, Deck = deck, BackAt = ReadyAt.In(route.Minutes * 60) });
        Town.Journeys.TryAdd(route.Id, Failure);
        me.DeckMoved(deck);
    }

    public void Leave(Town.Travel travel)
    {
        Town.Travels.Remove(travel);
        me.DeckMoved(travel.Deck);
    }

    /// <summary>A deck has come home: how it went, and what it brings.</summary>
    public (int Result, Goods Won) Welcome(Town.Travel travel)
    {
        var route = Find(travel.Id);
        Leave(travel);
        me.Count("expeditions");
        var luck = Luck.Of(100, route.Id, me.Of<Tally>().Counts["expeditions"]);
        var result = luck >= Chance(route, travel.Deck) ? Failure : luck < GreatLuck ? GreatSuccess : Success;
        Town.Journeys[route.Id] = Math.Max(result, Town.Journeys.GetValueOrDefault(route.Id));
        return (result, result switch { Failure => Goods.None, Success => route.Gives, _ => route.Gives.With(route.Great) });
    }

    // ---- the lesson

    IEnumerable<Owned> Spare => me.Roster.Heroes.Where(hero => hero.Soul > 0 && Town.Where(hero.Seq) == 0 && !me.Decks.Exists(deck => deck.Slots.Contains(hero.Seq)));

    /// <summary>Whether the first journey can be paid, and a second deck can go.</summary>
    public bool CanBegin => Town.Travels.Count == 0 && me.Purse.Money >= Routes[0].Money && (Town.CanSetOut(me, SecondDeck) || Levels(SecondDeck) == 0 && Spare.Any());

    /// <summary>Fills the second deck with those who are at home, if nobody is in it.</summary>
    public void Prepare()
    {
        if (Levels(SecondDeck) > 0) return;
        foreach (var (slot, hero) in Spare.OrderByDescending(hero => hero.Level).Take(Formation.MostMembers).ToList().Index()) me.Decks[SecondDeck].Slots[slot] = hero.Seq;
        me.DeckMoved(SecondDeck);
    }
}
