namespace Server.Calls;

/// <summary>Votes for pairs of heroes: every battle won is a ticket, and each day's first vote brings a present. The neighbours have a favourite each.</summary>
partial class DatedEvent
{
    const int ByVotes = 1, ByPeople = 2, BestPairs = 5;

    sealed record Voter(long Id, string Name, long Votes);
    sealed record Couple(Hero One, Hero Other, List<Voter> Voters)
    {
        public long Votes => Voters.Sum(voter => voter.Votes);
    }

    IEnumerable<Couple> Couples
    {
        get
        {
            var heroes = Offered.OrderBy(hero => hero.Id).ToList();
            var pairs = heroes.SelectMany((one, i) => heroes.Skip(i + 1).Select(other => new Couple(one, other, []))).ToList();
            foreach (var (i, neighbour) in World.Tables.Rows<Neighbour>("neighbours").Index()) pairs[i % pairs.Count].Voters.Add(new(neighbour.Id, neighbour.Name, neighbour.Floor));
            foreach (var vote in Mine.Pairs)
                pairs.Find(pair => (pair.One.Id, pair.Other.Id) == (vote.One, vote.Other))?.Voters.Add(new(long.Parse(SampleServer.UserId), Mine.Anonymous ? "名もなき旅人" : Me.Profile.Nickname, vote.Votes));
            return pairs.OrderByDescending(pair => pair.Votes);
        }
    }

    static object Json(Hero one, Hero other, long votes) => new
    {
        cardId_1 = one.Id, cardName_1 = one.Name, jobId_1 = one.Job, generation_1 = one.Generation, rarity_1 = one.Rarity, tribe_1 = one.Tribe,
        cardId_2 = other.Id, cardName_2 = other.Name, jobId_2 = other.Job, generation_2 = other.Generation, rarity_2 = other.Rarity, tribe_2 = other.Tribe,
        votes,
    };

    public object GetPageInfomation() => Wire.Join(Page, new { isPeriod = true, ticketCount = Spare("battles") });

    public object Get() => new
    {
        cards = Offered.Select(hero => new { cardId = hero.Id, cardName = hero.Name, jobId = hero.Job, jobRank = 1, hero.Generation, hero.Tribe, hero.Rarity }),
        victoryCombinations = Couples.Take(1).Select(pair => new { cardId_1 = pair.One.Id, cardId_2 = pair.Other.Id }),
        isNameSetting = Mine.Anonymous ? 0 : 1,
        isEnableHistory = 1,
        isEnableVoteResult = 1,
    };

    /// <summary>Whether the player's name stands among the voters.</summary>
    public object NameSetting(int shown)
    {
        Mine.Anonymous = shown == 0;
        return new { };
    }

    /// <summary>The order of the two says nothing.</summary>
    public object Vote(long card1, long card2, long quantity)
    {
        var (one, other) = ((int)Math.Min(card1, card2), (int)Math.Max(card1, card2));
        if (one == other || !Offered.Select(hero => hero.Id).Intersect([one, other]).Skip(1).Any()) throw new Refusal("there is no such pair");
        if (quantity < 1 || quantity > Spare("battles")) throw new Overtaken("there are not so many tickets");
        Mine.Spent += quantity;
        var before = Mine.Pairs.Find(vote => (vote.One, vote.Other) == (one, other));
        if (before is not null) Mine.Pairs.Remove(before);
        Mine.Pairs.Add(new(one, other, (before?.Votes ?? 0) + quantity, Clock.Now));
        var acquired = Mine.VotedAt == Clock.Today ? 0 : 1;
        if (acquired > 0) Me.Receive(VotePresent);
        Mine.VotedAt = Clock.Today;
        var words = $"{World.Heroes[one].Name}と{World.Heroes[other].Name}に{quantity}票入れました。";
        return new { itemIconId = World.Items[VotePresent].Icon, acquired, ticketCount = Spare("battles"), twitter = words, line = words };
    }

    public object History() => new
    {
        voteCombinations = Mine.Pairs.AsEnumerable().Reverse().Select(vote => Wire.Join(Json(World.Heroes[vote.One], World.Heroes[vote.Other], vote.Votes), new { updateAt = vote.At.Wire() })),
    };

    public object VoteResult()
    {
        var all = Couples.ToList();
        IEnumerable<object> Best(int type, Func<Couple, long> by) => all.OrderByDescending(by).Take(BestPairs).Select((pair, i) => Wire.Join(Json(pair.One, pair.Other, pair.Votes), new
        {
            type, rank = i + 1, voters = pair.Voters.Count,
            users = pair.Voters.OrderByDescending(voter => voter.Votes).Select((voter, rank) => new { userId = voter.Id, nickname = voter.Name, voter.Votes, rank = rank + 1 }),
        }));
        return new { count = all.Sum(pair => pair.Votes), voteResult = Best(ByVotes, pair => pair.Votes).Concat(Best(ByPeople, pair => pair.Voters.Count)) };
    }
}
