using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>One vote a day.</summary>
partial class DatedEvent
{
    const int VotePresent = 16010001;
    const string VotesAsNumbers = "18040201";

    internal const string FirstRound = "17072702";
    const string LastRound = "17080304";
    const int Finalists = 2;

    /// <summary>In the last round the two whom most have named before meet heroes who weren't asked about yet.</summary>
    internal List<Hero> Named => [.. Id != LastRound ? Offered : Offered.OrderByDescending(hero => Votes(hero, FirstRound)).Take(Finalists).Concat(Famous.Skip(Candidates)).Take(Candidates)];

    int Votes(Hero hero, string round) => 100 + hero.Id % 89 + Me.Of<Standings>().Of(round).Votes.GetValueOrDefault(hero.Id);

    public object GetVoteData()
    {
        var standing = Mine;
        var voted = !IsOn || standing.VotedAt == Clock.Today;
        var isFirst = !standing.Visited;
        standing.Visited = true;
        return new
        {
            cards = Named.Select(hero => new { cardId = hero.Id, cardName = hero.Name, jobId = hero.Job, hero.Generation, hero.Tribe, hero.Rarity, voiceActor = "工房",
                voteCount = Votes(hero, Id) }),
            isFirstAccess = isFirst,
            isPeriod = IsOn,
            visitDate = Clock.Today.ToString("yyyy-MM-dd"),
            // One of the pages reads a number here, the others a truth.
            voteStatus = new { voted = Id == VotesAsNumbers ? JsonValue.Create(voted ? 1 : 0) : JsonValue.Create(voted), prizeReceived = standing.VotedAt == Clock.Today, tweetStatus = TweetState },
        };
    }

    /// <summary>After the vote it can be told to others, once a day.</summary>
    int TweetState => Me.Of<Standings>().SharedAt == Clock.Today ? 2 : Mine.VotedAt == Clock.Today ? 1 : 0;

    /// <summary>A bare "false" tells the page that the day has changed.</summary>
    public object Vote(long cardId, string visitDate)
    {
        if (!IsOn || visitDate != Clock.Today.ToString("yyyy-MM-dd") || Mine.VotedAt == Clock.Today || Named.All(hero => hero.Id != cardId)) return JsonValue.Create(false);
        var standing = Mine;
        standing.VotedAt = Clock.Today;
        standing.Votes[(int)cardId] = standing.Votes.GetValueOrDefault((int)cardId) + 1;
        Me.Receive(VotePresent);
        var item = World.Items[VotePresent];
        return new
        {
            items = new[] { new { itemId = item.Id, iconId = item.Icon, itemName = item.Name, item.Description, quantity = 1, receiveFlag = true, prizeType = 1 } },
            tweetStatus = TweetState,
        };
    }

    public object CheckVote(long voteId) => new { isVote = IsOn && Mine.VotedAt != Clock.Today };
    /// <summary>Nobody has missed a vote.</summary>
    public object CheckRecovery() => new { isRecovery = false };
}

/// <summary>The same vote under another name.</summary>
sealed class EventSignatureBoard : CallGroup
{
    public object Vote(string eventId, long cardId, string visitDate) =>
        eventId.Length is 8 or 9 && eventId.All(char.IsAsciiDigit) ? new DatedEvent { Me = Me, World = World, Address = Address, Called = "Event" + eventId }.Vote(cardId, visitDate)
            : throw new Refusal("no such event");

    /// <summary>Nobody has missed a vote.</summary>
    public object CheckRecovery(string eventId, string visitDate) => new { isRecovery = false };
}
