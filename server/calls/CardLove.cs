namespace Server.Calls;

/// <summary>The affection between two heroes. Those of one tribe get on with each other.</summary>
internal sealed class CardLove : CallGroup
{
    private const int Needed = 100;

    internal sealed class Bonds
    {
        public Dictionary<string, int> Love { get; set; } = [];
    }

    public static IEnumerable<(Hero One, Hero Other)> Pairs(Player me)
    {
        var heroes = me.Roster.Heroes.Select(owned => me.World.Heroes[owned.Id]).DistinctBy(hero => hero.Id).OrderBy(hero => hero.Id).ToList();
        return from one in heroes from other in heroes where one.Id < other.Id && one.Tribe == other.Tribe select (one, other);
    }

    public object GetLoveList(int id) => Pairs(Me).Where(pair => pair.One.Id == id || pair.Other.Id == id).Select(Json);

    public object GetLove(int one, int other) =>
        World.Heroes.TryGetValue(Math.Min(one, other), out var first) && World.Heroes.TryGetValue(Math.Max(one, other), out var second) ? Json((first, second))
            : throw new Refusal("no such pair");

    public object ReceiveLoveBonus() => System.Text.Json.Nodes.JsonValue.Create(false);

    private object Json((Hero One, Hero Other) pair) => new
    {
        card_id_1 = pair.One.Id,
        card_id_2 = pair.Other.Id,
        cardLove = Me.Of<Bonds>().Love.GetValueOrDefault($"{pair.One.Id}-{pair.Other.Id}"),
        needLove = Needed,
        conversationId = "",
        hasQuest = false,
        questList = Array.Empty<object>(),
    };
}
