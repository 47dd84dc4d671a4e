using System.Text.Json.Nodes;

namespace Server.Calls;

sealed class CardLove : CallGroup
{
    /// <summary>What two heroes give who love each other fully.</summary>
    const int Thanks = 16010003;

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
        var isFull = love == Bonds.Full && Bonds.Thank(first, second);
        if (isFull) Me.Receive(Thanks);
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
            loveBonusFlag = isFull,
            loveBonus = isFull ? Gift : null,
        };
    }

    JsonObject Gift => Wire.Join(Good.Parse($"{Thanks}").Json(World), new { itemQuantity = 1, World.Items[Thanks].Description });

    /// <summary>Those whom battles have brought together wait on the home screen with it.</summary>
    internal override object? AtHome => !Group<LoginBonus>().MayTell(Welcome.Thanks) || Bonds.Grateful(Me).ToList() is not { Count: > 0 } pairs ? null : new
    {
        loveBonus = pairs.Select(pair => Wire.Join(Gift, Named(pair.One, "_1"), Named(pair.Other, "_2"))),
    };

    JsonObject Named(Hero hero, string place)
    {
        var owned = Me.Roster.Heroes.First(owned => owned.Id == hero.Id);
        return new()
        {
            ["card_id" + place] = hero.Id, ["card_name" + place] = hero.Name, ["job_id" + place] = hero.Job, ["tribe" + place] = hero.Tribe, ["rarity" + place] = Careers.Rarity(World, owned),
            // These two names are different.
            [place == "_1" ? "job_rank" : "job_rank2"] = owned.Rank,
        };
    }

    public object ReceiveLoveBonus()
    {
        foreach (var (one, other) in Bonds.Grateful(Me).ToList())
            if (Bonds.Thank(one, other)) Me.Receive(Thanks);
        return JsonValue.Create(true);
    }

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
