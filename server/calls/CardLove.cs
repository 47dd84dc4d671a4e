namespace Server.Calls;

/// <summary>The affection between two heroes. Those of one tribe get on with each other, and so do those who have a story together.</summary>
sealed class CardLove : CallGroup
{
    const int Full = 100, Story = 50;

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

    /// <summary>They are fonder of each other, and say so. Nothing when they can't be.</summary>
    internal object? Raise(Owned one, Owned other, int by)
    {
        if (one.Id == other.Id) return null;
        var (first, second) = one.Id < other.Id ? (World.Heroes[one.Id], World.Heroes[other.Id]) : (World.Heroes[other.Id], World.Heroes[one.Id]);
        var before = LoveOf(first, second);
        var key = Bonds.Key(first.Id, second.Id);
        Me.Of<Bonds>().Love[key] = Me.Of<Bonds>().Love.GetValueOrDefault(key) + by;
        var love = LoveOf(first, second);
        if (love == before) return null;
        // A story that this has opened is told of.
        var opened = Stories(World, first, second).Select((story, i) => (story.Id, Need: Story + 25 * i)).FirstOrDefault(story => story.Need > before && story.Need <= love);
        return new
        {
            guardGetLove = by,
            pavilionGetLove = by,
            card_1 = Cards.Card(Me, one),
            card_2 = Cards.Card(Me, other),
            message_1 = Words.Of(World, one.Id, "glad"),
            message_2 = Words.Of(World, other.Id, "glad"),
            voice_name_1 = Words.GladVoice,
            voice_name_2 = Words.GladVoice,
            needLove = opened.Need,
            hasQuest = opened.Id == 0 ? 0 : 1,
            questId = opened.Id.ToString(),
            questOpened = opened.Id == 0 ? 0 : 1,
            cardLove = love,
            addValue = love - before,
            loveBonusFlag = false,
        };
    }

    public object ReceiveLoveBonus() => System.Text.Json.Nodes.JsonValue.Create(false);

    static IEnumerable<Pair> Stories(World world, Hero one, Hero other) =>
        world.Tables.Rows<Pair>("pairs").Where(pair => (pair.One, pair.Other) == (one.Id, other.Id) || (pair.One, pair.Other) == (other.Id, one.Id));

    // Those who have a story together knew each other before.
    int LoveOf(Hero one, Hero other) =>
        Math.Min(Full, (Stories(World, one, other).Any() ? Story : (one.Id + other.Id) % 30) + Me.Of<Bonds>().Love.GetValueOrDefault(Bonds.Key(one.Id, other.Id)));

    /// <summary>The love that the first, second … story of a pair needs.</summary>
    static int Needed(int story) => Story + 25 * story;

    internal int OpenStories => Pairs(Me).Sum(pair => Stories(World, pair.One, pair.Other).Where((_, i) => LoveOf(pair.One, pair.Other) >= Needed(i)).Count());

    object Json((Hero One, Hero Other) pair)
    {
        var stories = Stories(World, pair.One, pair.Other).ToList();
        var love = LoveOf(pair.One, pair.Other);
        return new
        {
            card_id_1 = pair.One.Id,
            card_id_2 = pair.Other.Id,
            cardLove = love,
            needLove = Full,
            conversationId = "",
            hasQuest = stories.Count > 0,
            questList = stories.Select((story, i) => new { questId = story.Id.ToString(), questName = story.Name, needLove = Needed(i), questOpened = love >= Needed(i) }),
        };
    }
}
