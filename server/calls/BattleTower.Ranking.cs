namespace Server.Calls;

sealed partial class BattleTower
{
    static object Row(Climber climber, int place) => new
    {
        userId = climber.Id,
        nickname = climber.IsAnonymous ? "名もなき旅人" : climber.Name,
        userLevel = climber.Level,
        mainCardId = climber.Hero,
        rarity = climber.Hero / 1000 % 10,
        completeTowerNumber = climber.Floor,
        roundCount = climber.Rounds,
        climber.JobRank,
        anonymousFlag = climber.IsAnonymous,
        rank = place + 1,
    };

    public object GetRanking() => Ranking(lastWeek: false);
    public object GetLastRanking() => Ranking(lastWeek: true);

    object Ranking(bool lastWeek)
    {
        var ranks = Climber.Ranks(Me, lastWeek);
        var mine = ranks.FindIndex(climber => climber.IsMe);
        // Also who has no rank yet may have hidden the name.
        return new { dataStatus = 2, ranking = ranks.Select(Row), myRank = mine >= 0 ? Row(ranks[mine], mine) : new { anonymousFlag = Now.Anonymous } };
    }

    public object GetRankersInfo(long user)
    {
        // On Monday the list that the player still looks at is that of the week before.
        var row = new[] { false, true }.Select(lastWeek => Climber.Ranks(Me, lastWeek)).SelectMany(ranks => ranks.Select((climber, place) => (climber, place)))
            .Where(one => one.climber.Id == user).Select(one => Row(one.climber, one.place)).FirstOrDefault() ?? throw new Overtaken("nobody of that name climbs");
        return new { ranking = row, crew = user == Climber.MyId ? GetCrewsAll() : CrewOf(World.Tables.Rows<Neighbour>("neighbours").First(one => one.Id == user)) };
    }

    IEnumerable<object> CrewOf(Neighbour one) => one.Crew(World).Select(member => new
    {
        cardId = member.Hero.Id, cardName = member.Hero.Name, member.Hero.Rarity, member.Hero.Generation, member.Hero.Tribe, member.Hero.Gender, jobId = member.Hero.Job, jobRank = 1, jobType = Sides.Basis,
        member.Level, maxHp = Cards.Own(member.Hero, member.Level, 1).Life, bgType = Cards.Background(member.Hero.Rarity),
    });

    public object SetAnonymous(int mode)
    {
        Now.Anonymous = mode == 1;
        return new { };
    }
}
