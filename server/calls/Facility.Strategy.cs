namespace Server.Calls;

/// <summary>Formations are learned, and the player gets room for more.</summary>
internal sealed partial class Facility
{
    private IReadOnlyList<Strategy> AllStrategies => World.Tables.Rows<Strategy>("strategies");
    private int Points => Town.Of("strategy").Level * 2 - AllStrategies.Where(one => Town.Strategies.Contains(one.Id)).Sum(one => one.Points);

    public object GetStrategies() => AllStrategies.Select(one => new { strategyId = one.Id.ToString(), strategyName = one.Name, needPoint = one.Points,
        strategyCategory = one.Kind, owned = Town.Strategies.Contains(one.Id) });

    public object AddStrategy(string id)
    {
        var strategy = AllStrategies.FirstOrDefault(one => one.Id.ToString() == id) ?? throw new Refusal($"no strategy {id}");
        if (strategy.Points > Points || !Town.Strategies.Add(strategy.Id)) throw new Refusal("it cannot be learned now");
        return new { strategyData = Capacities(), strategies = GetStrategies() };
    }

    public object SetStrategy(string id, string command1, string command2) => new { };

    private object Capacities() => new
    {
        strategyPoint = Points,
        maxExpandableCardCapacity = 300,
        maxExpandableCardTimes = 20,
        nowExpandedCardCapacity = Me.Roster.Capacity,
        nowExpandedCardTimes = (Me.Roster.Capacity - 100) / CardStep,
        needMagicExpandCard = World.Price("places"),
        updateCardCapacity = CardStep,
        maxExpandableDeckCapacity = MostDecks,
        maxExpandableDeckTimes = MostDecks - 3,
        nowExpandedDeckCapacity = Me.Decks.Count,
        nowExpandedDeckTimes = Me.Decks.Count - 3,
        needMagicExpandDeck = World.Price("deck"),
        updateDeckCapacity = 1,
        maxExpandableEquipmentCapacity = 400,
        maxExpandableEquipmentTimes = 20,
        nowExpandedEquipmentCapacity = Me.Roster.PieceCapacity,
        nowExpandedEquipmentTimes = (Me.Roster.PieceCapacity - 200) / EquipmentStep,
        needMagicExpandEquipment = World.Price("places"),
        updateEquipmentCapacity = EquipmentStep,
    };

    public object ExpandCardCapacity(int step) => Expand("places", Me.Roster.Capacity < 300, () => Me.Roster.Capacity += CardStep);
    public object ExpandEquipmentCapacity(int step) => Expand("places", Me.Roster.PieceCapacity < 400, () => Me.Roster.PieceCapacity += EquipmentStep);
    public object ExpandDeckCapacity(int step) => Expand("deck", Me.Decks.Count < MostDecks, () => Me.Decks.Add(new()));

    private object Expand(string what, bool can, Action more)
    {
        if (!can) throw new Refusal("there is no room for more");
        Me.Pay(World.Price(what));
        more();
        return GetBuilding("strategy");
    }
}
