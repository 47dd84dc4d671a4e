namespace Server.Calls;

/// <summary>The affection between two heroes. Those of one tribe get on with each other, and so do those who have a story together.</summary>
internal sealed class CardLove : CallGroup
{
    private const int Full = 100, Story = 50;

    internal sealed class Bonds
    {
        public Dictionary<string, int> Love { get; set; } = [];

        /// <summary>Who fights side by side grows closer.</summary>
        public void Fight(IEnumerable<int> heroes)
        {
            var side = heroes.Distinct().Order().ToList();
            foreach (var one in side)
                foreach (var other in side.Where(other => one < other)) Love[Key(one, other)] = Love.GetValueOrDefault(Key(one, other)) + 2;
        }

        public static string Key(int one, int other) => $"{one}-{other}";
    }

    public static IEnumerable<(Hero One, Hero Other)> Pairs(Player me)
    {
        var heroes = me.Roster.Heroes.Select(owned => me.World.Heroes[owned.Id]).DistinctBy(hero => hero.Id).OrderBy(hero => hero.Id).ToList();
        return from one in heroes from other in heroes where one.Id < other.Id && (one.Tribe == other.Tribe || Stories(me.World, one, other).Any()) select (one, other);
    }

    public object GetLoveList(int id) => Pairs(Me).Where(pair => pair.One.Id == id || pair.Other.Id == id).Select(Json);

    public object GetLove(int one, int other) =>
        World.Heroes.TryGetValue(Math.Min(one, other), out var first) && World.Heroes.TryGetValue(Math.Max(one, other), out var second) ? Json((first, second))
            : throw new Refusal("no such pair");

    public object ReceiveLoveBonus() => System.Text.Json.Nodes.JsonValue.Create(false);

    private static IEnumerable<Pair> Stories(World world, Hero one, Hero other) =>
        world.Tables.Rows<Pair>("pairs").Where(pair => (pair.One, pair.Other) == (one.Id, other.Id) || (pair.One, pair.Other) == (other.Id, one.Id));

    private object Json((Hero One, Hero Other) pair)
    {
        var stories = Stories(World, pair.One, pair.Other).ToList();
        // Those who have a story together knew each other before.
        var love = Math.Min(Full, (stories.Count > 0 ? Story : (pair.One.Id + pair.Other.Id) % 30) + Me.Of<Bonds>().Love.GetValueOrDefault(Bonds.Key(pair.One.Id, pair.Other.Id)));
        return new
        {
            card_id_1 = pair.One.Id,
            card_id_2 = pair.Other.Id,
            cardLove = love,
            needLove = Full,
            conversationId = "",
            hasQuest = stories.Count > 0,
            questList = stories.Select((story, i) => new { questId = story.Id.ToString(), questName = story.Name, needLove = Story + 25 * i, questOpened = love >= Story + 25 * i }),
        };
    }
}
