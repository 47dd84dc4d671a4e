using Tarnesk.Models;

namespace Tests.Core;

/// <summary>The player, their cards and decks, and the master data, as replies fill them.</summary>
[Collection("game")]
public sealed class StateTests : IDisposable
{
    readonly Services services = new();
    readonly UserService user = UserService.Instance;
    readonly CacheDataService cache = CacheDataService.Instance;

    public void Dispose() => services.Dispose();

    static JsonObject Read(string json) => Json.Deserialize(json);

    [Fact]
    public void AReplyRefreshesTheSameRecordsAndTellsOnce()
    {
        int updates = 0, backgrounds = 0;
        var observer = services.Add<UserServiceObserver>();
        observer.SetListener(() => updates++);
        user.onBackgroundChanged += () => backgrounds++;

        user.UpdateUser(Read("""{"overflow":{"is_over_card_box":1},"item_effects":[1]}""").dictionary);
        Assert.Equal((1, null), (updates, user.status));
        user.UpdateUser(Services.User(""","resources":{"money":5},"backgrounds":{"background_1":7},"overflow":[]"""));
        var (status, resource) = (user.status, user.resource);
        user.UpdateUser(Services.User(""","resources":{"money":6},"item_effects":[1,2],"backgrounds":{"background_1":7}""", ""","level":9"""));
        Assert.Same(status, user.status);
        Assert.Equal((9, 6L, 2, 7L), (status.level, resource.money, status.effects.Count, cache.homeViewLastBackGroundId));
        Assert.Equal((3, 1), (updates, backgrounds));

        user.UpdateItemEffect(Read("""{"backgrounds":{}}"""));
        Assert.Equal((3, 2), (updates, backgrounds));
        observer.RemoveListener();
        user.UpdateItemEffect(Read("""{"item_effects":[]}"""));
        Assert.Equal((3, 2, 0), (updates, backgrounds, status.effects.Count));
    }

    [Fact]
    public void LoggingOutForgetsThePlayerButNotWhoListens()
    {
        var updates = 0;
        user.onUpdateUserDelegate += () => updates++;
        user.Login("1", "");
        Assert.False(user.isLoggedin);
        user.Login("1", "s");
        user.UpdateUser(Services.User());
        user.loginStatusCode = 200;
        Assert.True(user.isLoggedin);
        user.Logout();
        Assert.Equal((false, null, 200), (user.isLoggedin, user.status, user.loginStatusCode));
        user.UpdateUser([]);
        Assert.Equal(2, updates);
    }

    const string Cards = """{"count":{"max_card_count":100,"max_crow_count":50},"list":{"cards":[{"card_seq_id":1},null,{"card_seq_id":2},{"card_seq_id":2}],"crows":[{"card_seq_id":5,"card_type":8}]}}""";

    [Fact]
    public void TheFirstFillNumbersCardsAndCrowsInOneRow()
    {
        cache.SetCards(Read(Cards));
        var first = cache.CardList[0];
        cache.SetCards(Read(Cards));
        Assert.Same(first, cache.CardList[0]);
        Assert.Equal([(1, 0), (2, 1), (5, 3)], cache.CardList.Concat(cache.CrowList).Select(card => (card.cardSeqId, card.index)));
        Assert.Equal((100, 50), (cache.MaxCardCount, cache.MaxCrowCount));
    }

    [Fact]
    public void AChangedCardIsChangedInEveryDeck()
    {
        cache.SetCards(Read(Cards));
        cache.SetDecks(Read("""[{"deck_index":0,"cards":[{"card_seq_id":1},{"card_seq_id":2}]},{"deck_index":1,"cards":[{"card_seq_id":2}]}]"""));
        cache.UpdateCards(Read("""[{"card_seq_id":2,"level":9},{"card_seq_id":3},{"card_seq_id":4,"card_type":5},{"card_seq_id":5,"card_type":8,"level":7}]"""));
        Assert.Equal([1, 2, 3], cache.CardList.Select(card => card.cardSeqId));
        Assert.Equal(9, cache.CardList[1].level);
        Assert.All(new[] { cache.decks[0].cards[1], cache.decks[1].cards[0] }, card => Assert.Same(cache.CardList[1], card));
        Assert.Equal(7, Assert.Single(cache.CrowList).level);

        cache.UpdateDecks(Read("""[{"deck_index":1,"cards":[]},{"deck_index":2,"cards":[]}]"""));
        Assert.Equal([2, 0, 0], cache.decks.Select(deck => deck.cards.Count));
    }

    [Fact]
    public void SingleCardsCanBeAddedExchangedAndTakenOut()
    {
        cache.SetCards(Read(Cards));
        cache.Add(new Card { cardSeqId = 2 });
        cache.Add(new Card { cardSeqId = 8, cardType = 8 });
        cache.Refresh([new Card { cardSeqId = 2, level = 4 }, new Card { cardSeqId = 77 }]);
        cache.Delete(new Card { cardSeqId = 1 });
        Assert.Equal([(2L, 4L)], cache.CardList.Select(card => (card.cardSeqId, card.level)));
        Assert.Equal([5, 8], cache.CrowList.Select(card => card.cardSeqId));

        var copies = cache.CrowListDeepCopy;
        Assert.Equal([0, 1], copies.Select(card => card.index));
        Assert.NotSame(cache.CrowList[0], copies[0]);
        cache.ClearData();
        Assert.Equal((0, 0, 100), (cache.CardCount, cache.CrowCount, cache.MaxCardCount));
    }

    const string MasterData = """
        {"jobs":[{"job_id":1,"job_rank":1,"job_name":"a"},{"job_id":1,"job_rank":2,"job_name":"b"}],
         "job_animations":{"_101":{"_1":{"1":{"2":{"idle":{"frames":4,"loop":1},"run":{"frames":6,"loop":0}}}}}},
         "job_equipment_layers":{"100":[],"101":{"1":{"1":{"3":[{"1":{"idle":{"weapon":[5,6]}}}]}}}},
         "job_equipment_convertibles":{"10":["20","30"],"11":"21","12":["22"]},
         "special_skills":[],"active_skills_range":[{"active_skill_range_type":1,"active_skill_range_name":"near"}],
         "active_skill_condition":[],"active_skill_attack_type":[],"active_skill_type":[],"active_skill_distance_type":[],"passive_skill_conditions_type":[],
         "next_maintenance_time":"2018-01-01 15:00:00","is_ts":1,"bgm_player_status":[null,{"disp_id":2}]}
        """;

    [Fact]
    public void MasterDataFillsTheTablesAndTheStatus()
    {
        user.UpdateUser(Services.User());
        var master = MasterService.Instance;
        Assert.Same(master.Get<Tarnesk.Queries.Jobs>(), master.Get<Tarnesk.Queries.Jobs>());
        master.SetAppInit(Read(MasterData).dictionary);
        Assert.Equal("b", master.Get<Tarnesk.Queries.Jobs>().Get(1, 2).jobName);
        Assert.Null(master.Get<Tarnesk.Queries.Jobs>().Get(1, 3));
        Assert.Equal([(101, 2, "idle", 4), (101, 2, "run", 6)], master.Get<Tarnesk.Queries.JobAnimations>().rows.Select(row => (row.cardId, row.gender, row.animationName, row.frames)));
        Assert.Equal([(3, "weapon", 0, 5), (3, "weapon", 1, 6)], master.Get<Tarnesk.Queries.JobEquipmentLayers>().rows.Select(row => (row.jobType, row.layer, row.frame, row.order)));
        Assert.Equal([("10", "20", "30"), ("11", "21", "0"), ("12", "22", "0")], master.Get<Tarnesk.Queries.JobEquipmentConvertibles>().rows.Select(row => (row.baseId, row.convertibleId, row.convertiblePartsId)));
        Assert.Equal("near", Assert.Single(master.Get<Tarnesk.Queries.ActiveSkillsRange>().rows).activeSkillRangeName);
        Assert.Equal(("15:00:00", true, "1_10", 30L, 2), (user.status.nextMaintenanceTime, user.status.IsTs, user.status.CheckPayParam, user.status.HeartTate, user.status.bgmPlayerStatusList[0].dispId));
        master.Clear();
        Assert.Empty(master.Get<Tarnesk.Queries.Jobs>().rows);
    }

    [Theory]
    [InlineData("\"9:30\"", "9:30"), InlineData("false", "before"), InlineData("null", "")]
    public void TheNextMaintenanceMayBeShortOrUnknown(string time, string shown)
    {
        user.UpdateUser(Services.User());
        user.status.nextMaintenanceTime = "before";
        MasterService.Instance.SetAppInit(Read(MasterData.Replace("\"2018-01-01 15:00:00\"", time)).dictionary);
        Assert.Equal(shown, user.status.nextMaintenanceTime);
    }
}
