namespace Server.Calls;

/// <summary>Formations are learned, and the player gets room for more.</summary>
sealed partial class Facility
{
    IReadOnlyList<Strategy> AllStrategies => World.Tables.Rows<Strategy>("strategies");
    int Points => Town.Of("strategy").Level * 2 - AllStrategies.Where(one => Town.Strategies.Contains(one.Id)).Sum(one => one.Points);

    public object GetStrategies() => AllStrategies.Select(one => new { strategyId = one.Id.ToString(), strategyName = one.Name, needPoint = one.Points,
        strategyCategory = one.Kind, effect = one.Effect, owned = Town.Strategies.Contains(one.Id) });

    public object AddStrategy(string id)
    {
        var strategy = AllStrategies.FirstOrDefault(one => one.Id.ToString() == id) ?? throw new Refusal($"no strategy {id}");
        if (strategy.Points > Points || !Town.Strategies.Add(strategy.Id)) throw new Overtaken("it cannot be learned now");
        Me.Learned(Tutorial.FirstStrategy);
        return new { strategyData = Capacities(), strategies = GetStrategies() };
    }

    public bool CanLearn => AllStrategies.Any(one => one.Points <= Points && !Town.Strategies.Contains(one.Id));

    public object SetStrategy(string id, string command1, string command2) => new { };

    const int FirstHeroes = 100, MostHeroes = 300, FirstDecks = 3, FirstPieces = 200, MostPieces = 400;

    object Capacities() => new
    {
        strategyPoint = Points,
        maxExpandableCardCapacity = MostHeroes,
        maxExpandableCardTimes = (MostHeroes - FirstHeroes) / CardStep,
        nowExpandedCardCapacity = Me.Roster.Capacity,
        nowExpandedCardTimes = (Me.Roster.Capacity - FirstHeroes) / CardStep,
        needMagicExpandCard = World.Price("places"),
        updateCardCapacity = CardStep,
        maxExpandableDeckCapacity = MostDecks,
        maxExpandableDeckTimes = MostDecks - FirstDecks,
        nowExpandedDeckCapacity = Me.Decks.Count,
        nowExpandedDeckTimes = Me.Decks.Count - FirstDecks,
        needMagicExpandDeck = World.Price("deck"),
        updateDeckCapacity = 1,
        maxExpandableEquipmentCapacity = MostPieces,
        maxExpandableEquipmentTimes = (MostPieces - FirstPieces) / EquipmentStep,
        nowExpandedEquipmentCapacity = Me.Roster.PieceCapacity,
        nowExpandedEquipmentTimes = (Me.Roster.PieceCapacity - FirstPieces) / EquipmentStep,
        needMagicExpandEquipment = World.Price("places"),
        updateEquipmentCapacity = EquipmentStep,
    };

    /// <summary>Crows get as much more room as heroes.</summary>
    public object ExpandCardCapacity(int step) => Expand("places", step == CardStep && Me.Roster.Capacity < MostHeroes, () =>
    {
        Me.Roster.Capacity += step;
        Me.Roster.CrowCapacity += step;
    });

    public object ExpandEquipmentCapacity(int step) => Expand("places", step == EquipmentStep && Me.Roster.PieceCapacity < MostPieces, () => Me.Roster.PieceCapacity += step);

    public object ExpandDeckCapacity(int step) => Expand("deck", step == 1 && Me.Decks.Count < MostDecks, () =>
    {
        Me.Decks.Add(new());
        Me.DeckChanged(Me.Decks.Count - 1);
    });

    object Expand(string what, bool can, Action more)
    {
        if (!can) throw new Overtaken("there is no room for more");
        Me.Pay(World.Price(what));
        more();
        return GetBuilding("strategy");
    }
}
