using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Events that let the player choose: a hero to keep, a hero to vote for, the moment to call an advent.</summary>
internal sealed partial class DatedEvent
{
    private const int Candidates = 5, AdventBattles = 5, PlainVoteItem = 16010001;
    private const string VotesAsNumbers = "18040201";

    private static DateOnly Today => DateOnly.FromDateTime(DateTime.Now);
    private IEnumerable<Hero> Offered => World.Heroes.Values.Where(hero => hero.Rarity >= 4).Take(Candidates);

    // ---- a hero to keep, one in each event

    public object GetDatas() => new
    {
        crowMessage = Mine.Chosen == 0 ? "里に迎えられるのは、ひとりだけだ。よく選べよ。" : "もう、ひとり迎えたな。大事にしてやれよ。",
        cards = Offered.Select((hero, i) => new
        {
            cardId = hero.Id,
            cardName = hero.Name,
            hero.Rarity,
            displayOrder = i + 1,
            jobId = hero.Job,
            hero.Tribe,
            message = hero.Born,
            description = World.Skills[hero.Skill].Description,
            illustrator = "工房",
            voiceActor = "工房",
            crowDetailMessage = $"{hero.Name}を里に迎えるか？",
        }),
    };

    public object Confirm(long cardId)
    {
        var standing = Mine;
        if (standing.Chosen != 0 || Offered.FirstOrDefault(hero => hero.Id == cardId) is not { } hero) return JsonValue.Create(false);
        standing.Chosen = hero.Id;
        return new { cardId, cardName = hero.Name, cardMessage = hero.Born, cardSeqId = Me.Give(hero.Id).Seq };
    }

    // ---- one vote a day

    public object GetVoteData()
    {
        var standing = Mine;
        var voted = standing.VotedAt == Today;
        var first = standing.VotedAt == default;
        return new
        {
            cards = Offered.Select(hero => new { cardId = hero.Id, cardName = hero.Name, jobId = hero.Job, hero.Generation, hero.Tribe, hero.Rarity, voiceActor = "工房",
                voteCount = 100 + hero.Id % 89 + standing.Votes.GetValueOrDefault(hero.Id) }),
            isFirstAccess = first,
            visitDate = Today.ToString("yyyy-MM-dd"),
            // One of the pages reads a number here, the others a truth.
            voteStatus = new { voted = Id == VotesAsNumbers ? JsonValue.Create(voted ? 1 : 0) : JsonValue.Create(voted), prizeReceived = voted },
        };
    }

    /// <summary>A bare "false" tells the page that the day has changed.</summary>
    public object Vote(long cardId, string visitDate)
    {
        var standing = Mine;
        if (visitDate != Today.ToString("yyyy-MM-dd") || standing.VotedAt == Today || Offered.All(hero => hero.Id != cardId)) return JsonValue.Create(false);
        standing.VotedAt = Today;
        standing.Votes[(int)cardId] = standing.Votes.GetValueOrDefault((int)cardId) + 1;
        Me.Receive(PlainVoteItem);
        var item = World.Items[PlainVoteItem];
        return new { items = new[] { new { itemId = item.Id, iconId = item.Icon, itemName = item.Name, item.Description, quantity = 1, receiveFlag = true, prizeType = 1 } } };
    }

    /// <summary>Votes for pairs of heroes are over.</summary>
    public object Vote(long card1, long card2, long quantity) => JsonValue.Create(false);

    // ---- the advent: a few battles fill the gauge, which opens the way for a day

    private void AddAdvent(JsonNode data, Standing standing)
    {
        var boost = Math.Min(AdventBattles, Battles(Me) - Math.Max(standing.BattlesBefore, standing.BattlesAtAdvent));
        data["status_code"] = 1;
        data["event_item_id"] = PointItem;
        data["quantity"] = Won(Me, standing) - standing.Spent;
        data["boost_point"] = boost;
        data["use_type"] = standing.AdventAt == Today ? 3 : boost == AdventBattles ? 2 : 1;
        data["use_title"] = "降臨の刻";
        data["description"] = $"戦いに{AdventBattles}回勝つと、降臨の道が一日だけ開きます。";
    }

    public object UsePoint()
    {
        var standing = Mine;
        if (standing.AdventAt == Today || Battles(Me) - Math.Max(standing.BattlesBefore, standing.BattlesAtAdvent) < AdventBattles) return new { statusCode = 2 };
        (standing.AdventAt, standing.BattlesAtAdvent) = (Today, Battles(Me));
        return new { statusCode = 1 };
    }

    // ---- small questions

    public object ConfirmEffect() => new { };
    public object SetForce() => new { };
    public object GetTweetStatus() => new { tweetStatus = 0 };
    public object IsFirstAccess() => new { isFirstAccess = !Me.Of<Progress>().Events.ContainsKey(Id) };
    public object GetEventProgress() => new { eventCurrencyCounts = Won(Me, Mine) - Mine.Spent, totalEventCurrencyCounts = Won(Me, Mine) };
    public object IsCompleteMagicQuantity() => new { isComplete = false, magicCampaignQuantity = 0 };
}
