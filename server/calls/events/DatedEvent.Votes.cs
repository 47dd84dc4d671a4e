using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>One vote a day.</summary>
internal partial class DatedEvent
{
    private const int PlainVoteItem = 16010001;
    private const string VotesAsNumbers = "18040201";

    public object GetVoteData()
    {
        var standing = Mine;
        var voted = standing.VotedAt == Clock.Today;
        var first = standing.VotedAt == default;
        return new
        {
            cards = Offered.Select(hero => new { cardId = hero.Id, cardName = hero.Name, jobId = hero.Job, hero.Generation, hero.Tribe, hero.Rarity, voiceActor = "工房",
                voteCount = 100 + hero.Id % 89 + standing.Votes.GetValueOrDefault(hero.Id) }),
            isFirstAccess = first,
            visitDate = Clock.Today.ToString("yyyy-MM-dd"),
            // One of the pages reads a number here, the others a truth.
            voteStatus = new { voted = Id == VotesAsNumbers ? JsonValue.Create(voted ? 1 : 0) : JsonValue.Create(voted), prizeReceived = voted },
        };
    }

    /// <summary>A bare "false" tells the page that the day has changed.</summary>
    public object Vote(long cardId, string visitDate)
    {
        var standing = Mine;
        if (visitDate != Clock.Today.ToString("yyyy-MM-dd") || standing.VotedAt == Clock.Today || Offered.All(hero => hero.Id != cardId)) return JsonValue.Create(false);
        standing.VotedAt = Clock.Today;
        standing.Votes[(int)cardId] = standing.Votes.GetValueOrDefault((int)cardId) + 1;
        Me.Receive(PlainVoteItem);
        var item = World.Items[PlainVoteItem];
        return new { items = new[] { new { itemId = item.Id, iconId = item.Icon, itemName = item.Name, item.Description, quantity = 1, receiveFlag = true, prizeType = 1 } } };
    }

    /// <summary>Votes for pairs of heroes are over.</summary>
    public object Vote(long card1, long card2, long quantity) => JsonValue.Create(false);
}
