namespace Server.Calls;

/// <summary>The player's records page.</summary>
sealed class History : CallGroup
{
    public object GetAll()
    {
        var journey = Me.Of<Journey>();
        var tally = Me.Of<Tally>();
        var last = World.Quests.Values.Where(quest => quest.Kind == QuestKind.Main && journey.IsDone(quest.Id)).MaxBy(quest => quest.Id);
        var owned = Me.Roster.Heroes.Select(hero => hero.Id).ToHashSet();
        object Collected(Func<Hero, bool> which) => new { collectCount = World.Heroes.Values.Count(hero => which(hero) && owned.Contains(hero.Id)),
            totalCount = World.Heroes.Values.Count(which) };
        // Nobody yet has no record at all.
        object? Best(Dictionary<int, int> counts) => counts.Count == 0 ? null
            : counts.MaxBy(hero => hero.Value) is var (id, count) ? new { cardId = id.ToString(), questCount = count, cardName = World.Heroes[id].Name } : null;
        var merits = Me.Of<Merits>();
        var climb = Me.Of<Climb>();
        var cards = Enumerable.Range(101, 8).ToDictionary(job => job.ToString(), job => Collected(hero => hero.Job == job));
        cards["total"] = Collected(_ => true);
        return new
        {
            Me.Profile.Nickname,
            level = Server.Growth.Level(Me.Profile.Exp),
            createAt = Me.Profile.BornAt.Wire(),
            // The first day counts, however late it began.
            dateDiff = 1 + Clock.Today.DayNumber - DateOnly.FromDateTime(Me.Profile.BornAt.ToLocalTime()).DayNumber,
            questCount = tally.Counts.GetValueOrDefault("quests"),
            expeditionFinishCount = tally.Counts.GetValueOrDefault("expeditions"),
            recipeCount = tally.Counts.GetValueOrDefault("forged"),
            cardQuestOpenedCount = journey.Quests.Keys.Count(id => World.Quests[id].Kind == QuestKind.Card),
            couplingQuestOpenedCount = Me.Of<Bonds>().OpenStories(Me),
            battleTowerHighNumber = climb.Record,
            battleTowerTotalNumber = tally.Counts.GetValueOrDefault("floors"),
            monsterAllKillCount = tally.Counts.GetValueOrDefault("enemies"),
            mainCardName = Me.Find(Me.Profile.MainCard) is { } main ? World.Heroes[main.Id].Name : "",
            questProgress = new { partId = last?.Part ?? 0, chapterId = last?.Chapter ?? 0, stageId = last?.Stage ?? 0 },
            questTargetCount = new
            {
                rank_1_count = journey.Quests.Values.Count(done => done.Targets.Count == 6),
                rank_2_count = journey.Quests.Values.Count(done => done.Targets.Count is >= 3 and < 6),
                rank_3_count = journey.Quests.Values.Count(done => done.Targets.Count is 1 or 2),
            },
            collectCardCounts = cards,
            cardQuestCount = Best(merits.Quests),
            cardLeaderQuestCount = Best(merits.Led),
            cardMonsterKillCount = Best(merits.Felled),
        };
    }
}

/// <summary>Gift codes, each good for one time.</summary>
sealed class Keybonus : CallGroup
{
    sealed record Code(string Word, Goods Gives);

    internal sealed class Used
    {
        public HashSet<string> Words { get; set; } = [];
    }

    public object Use(string word)
    {
        var code = World.Tables.Rows<Code>("codes").FirstOrDefault(code => code.Word.Equals(word.Trim(), StringComparison.OrdinalIgnoreCase));
        if (code is null) return new { errno = 1, errmsg = "合言葉が違います。もう一度お確かめください。" };
        if (!Me.Of<Used>().Words.Add(code.Word)) return new { errno = 2, errmsg = "この合言葉はもう使いました。" };
        Me.Of<Letters>().Post("合言葉の贈りもの", "里の門番が、約束の品を預かっていました。", code.Gives);
        return new { errno = 0, errmsg = "贈りものを手紙に添えて届けました。" };
    }
}

/// <summary>Small secrets of the heroes for the player to find.</summary>
sealed class CardSecret : CallGroup
{
    public object GetSecret() => new { secrets = Array.Empty<object>() };
}
