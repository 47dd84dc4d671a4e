namespace Server.Calls;

sealed class CardLove : CallGroup
{
    Bonds Bonds => Me.Of<Bonds>();

    public object GetLoveList(int id) => Bonds.Pairs(Me).Where(pair => pair.One.Id == id || pair.Other.Id == id).Select(Json);

    public object GetLove(int one, int other) =>
        World.Heroes.TryGetValue(Math.Min(one, other), out var first) && World.Heroes.TryGetValue(Math.Max(one, other), out var second) ? Json((first, second))
            : throw new Refusal("no such pair");

    /// <summary>They are fonder of each other, and say so. Nothing when they can't be.</summary>
    internal object? Raise(Owned one, Owned other, int by)
    {
        if (one.Id == other.Id) return null;
        var (first, second) = one.Id < other.Id ? (World.Heroes[one.Id], World.Heroes[other.Id]) : (World.Heroes[other.Id], World.Heroes[one.Id]);
        var before = Bonds.Of(World, first, second);
        Bonds.Grow(first.Id, second.Id, by);
        var love = Bonds.Of(World, first, second);
        if (love == before) return null;
        // A story that this has opened is told of.
        var opened = Bonds.Stories(World, first, second).Select((story, i) => (story.Id, Need: Bonds.Needed(i))).FirstOrDefault(story => story.Need > before && story.Need <= love);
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

    object Json((Hero One, Hero Other) pair)
    {
        var stories = Bonds.Stories(World, pair.One, pair.Other).ToList();
        var love = Bonds.Of(World, pair.One, pair.Other);
        return new
        {
            card_id_1 = pair.One.Id,
            card_id_2 = pair.Other.Id,
            cardLove = love,
            needLove = Bonds.Full,
            conversationId = "",
            hasQuest = stories.Count > 0,
            questList = stories.Select((story, i) => new { questId = story.Id.ToString(), questName = story.Name, needLove = Bonds.Needed(i), questOpened = love >= Bonds.Needed(i) }),
        };
    }
}
