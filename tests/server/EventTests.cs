using System.Text.Json.Nodes;
using Server;
using Tarnesk.Models;

namespace Tests.ServerSide;

/// <summary>The events of the sample server, each in its week.</summary>
public sealed class EventTests
{
    /// <summary>The player was born on a Monday; it is a day of one of the eight weeks.</summary>
    static async Task<TestServer> In(int week, int day = 0)
    {
        var game = new TestServer();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Server.Clock.Day = new DateOnly(2027, 1, 4).AddDays((week - 1) * 7 + day);
        await game.Login();
        return game;
    }

    static async Task<JsonNode> Status(TestServer game) => (await game.Call("General.app_init"))["user"]!["status"]!;

    [Theory, InlineData(3, 5, false), InlineData(3, 6, true), InlineData(4, 0, true)]
    public async Task AsAnEventEndsItsLetterComes(int week, int day, bool hasCome)
    {
        await using var game = await In(week, day);
        Assert.Equal(hasCome, game.Server.Change(me => { me.Of<Letters>().Sort(me); return me.Of<Letters>().Came.Contains("圓より、年のはじめに"); }));
    }

    static async Task<JsonNode> Win(TestServer game, int quest)
    {
        await game.Body("Quest.event_enter", $"[{quest},0,false,1,false]");
        await game.Body("Quest.battle");
        do await game.Body("Quest.start_round");
        while ((await game.Body("Quest.end_round"))["win"] is null);
        await game.Body("Quest.next");
        return await game.Body("Quest.finish");
    }

    /// <summary>Several events count at once, and the result has room for one.</summary>
    [Theory, InlineData(3, 60190101, "祭事点"), InlineData(3, 60580101, "潮の宝珠"), InlineData(5, 60260101, "鍋の具")]
    public async Task AResultTellsOfTheEventInWhosePartTheQuestIs(int week, int quest, string points)
    {
        await using var game = await In(week, 1);
        game.Server.Change(me => { foreach (var hero in me.Roster.Heroes) hero.Exp = Growth.Start(40); return 0; });
        var told = (await Win(game, quest))["event_point"]!;
        Assert.Equal((points, 20), ((string)told["word"]!, (int)told["quantity"]!));
    }

    [Fact]
    public async Task PointsClimbTheLadderAndStayWonWhenTheyAreSpent()
    {
        await using var game = await In(1);
        var result = await Win(game, 60500101);
        var won = result["event_point_prizes"]!.AsArray().Single(prize => (int)prize!["event_item_id"]! == 11050013)!;
        Assert.Equal((20, 20, 60), ((int)result["event_point"]!["quantity"]!, (int)won["now_quantity"]!, (int)won["next_prize"]!["total_point"]!));
        Assert.NotEmpty((string)won["event_name"]!);

        var data = await game.Body("Event17063001.get_event_data");
        Assert.Equal((20, 40, 1), ((int)data["now_quantity"]!, (int)data["next_quantity"]!, (int)data["stage_id"]!));
        Assert.Equal(1, (int)(await game.Body("Event17063001.get_event_prizes"))[0]!["received"]!);

        Assert.Equal(2, (int)(await game.Body("Event17063001.buy", """[1002,1,{"11050013":40}]"""))["status_code"]!);
        game.Server.Change(me => me.Of<Standings>().Of("17063001").Left += 20);
        Assert.Equal(2, (int)(await game.Body("Event17063001.buy", """[1002,1,{"11050013":39}]"""))["status_code"]!);
        Assert.Equal(1, (int)(await game.Body("Event17063001.buy", """[1002,1,{"11050013":40}]"""))["status_code"]!);
        var status = await Status(game);
        int Shown(string list) => (int)status[list]!.AsArray().Single(row => (string)row!["event_id"]! == "17063001")!["quantity"]!;
        Assert.Equal((20, 0), (Shown("event_points"), Shown("event_items")));
    }

    [Fact]
    public async Task AnEventThatComesBackBeginsAnewAndLeavesWhatItGave()
    {
        await using var game = await In(1);
        const int ticket = 50020001;
        void Win() => game.Server.Change(me => (me.Of<Standings>().Of("17063001").Won, me.Of<Standings>().Of("17063001").Left, me.Of<Standings>().Of("17063001").Steps) = (900, 900, 3));
        async Task<int> Buys(int count) => (int)(await game.Body("Event17063001.buy", $$"""[1001,{{count}},{"11050013":{{300 * count}}}]"""))["status_code"]!;
        async Task<int> Points() => (int)(await game.Body("Event17063001.get_event_data"))["now_quantity"]!;
        int Tickets() => game.Server.Change(me => me.Bag.Count(ticket));
        var before = Tickets();
        Win();
        Assert.Equal(1, await Buys(3));
        Win();
        game.Server.Clock.Advance(TimeSpan.FromDays(8));
        Assert.Equal((2, 900), (await Buys(1), await Points()));

        game.Server.Clock.Advance(TimeSpan.FromDays(8 * 7 - 8));
        Assert.Equal(0, await Points());
        Win();
        Assert.Equal(1, await Buys(1));
        Assert.Equal((before + 4, 900), (Tickets(), await Points()));
    }

    [Fact]
    public async Task StonesOfAnAdventStayWhenItComesBack()
    {
        await using var game = await In(3, 2);
        game.Server.Change(me => me.Of<Standings>().Of("18032201").Left = 100);
        async Task<(int, int)> Stones() => await game.Body("Event18032201.get_all_lineup") is var shop ? ((int)shop["event_item_quantity"]!, (int)shop["event_old_item_quantity"]!) : default;
        Assert.Equal((100, 0), await Stones());
        game.Server.Clock.Advance(TimeSpan.FromDays(8 * 7));
        Assert.Equal((0, 100), await Stones());
        Assert.Equal(1, (int)(await game.Body("Event18032201.buy", """[1333,1,{"11050032":80}]"""))["status_code"]!);
        Assert.Equal((0, 20), await Stones());
    }

    [Theory]
    [InlineData("Event17113001.open_quest", 4, 8, 60930201, "quest_point")]
    [InlineData("Event18032202.use_point", 5, 5, 61020201, "boost_point")]
    public async Task EnoughBattlesOpenAQuestForAWhile(string call, int week, int wins, int quest, string gauge)
    {
        await using var game = await In(week, 2);
        var id = call[5..13];
        game.Server.Change(me => me.Of<Standings>().Of(id).Wins = wins - 1);
        async Task<bool> IsOpen() => (await game.Body("Quest.event_quests"))["quests"]!.AsArray().Any(stage => (string)stage!["quest_id"]! == $"{quest}" && (bool)stage["opened"]!);
        async Task<bool> Opens() => await game.Body(call) is System.Text.Json.Nodes.JsonObject reply && (int?)reply["status_code"] is null or 1;
        Assert.False(await Opens());

        await game.Body("Quest.event_enter", $"[{quest / 10000 * 10000 + 101},0,false,1,false]");
        game.Server.Change(me => me.Of<Journey>().Now!.Wave = 1);
        Assert.True((bool)(await game.Body("Quest.finish"))[gauge]![gauge == "quest_point" ? "is_openable" : "is_usable"]!);
        Assert.False(await IsOpen());
        Assert.True(await Opens());
        // The first answer may have been lost.
        Assert.True(await Opens());
        Assert.True(await IsOpen());
        game.Server.Clock.Advance(TimeSpan.FromHours(25));
        Assert.False(await IsOpen());
        Assert.False(await Opens());
    }

    [Fact]
    public async Task OneHeroIsChosenForGood()
    {
        await using var game = await In(1);
        var cards = (await game.Body("Event17072001.get_datas"))["cards"]!.AsArray();
        Assert.Equal([.. Enumerable.Range(1, cards.Count)], cards.Select(card => (int)card!["display_order"]!));
        var (chosen, other) = ((int)cards[1]!["card_id"]!, (int)cards[2]!["card_id"]!);
        Assert.Equal("false", (await game.Body("Event17072001.confirm", $"[{chosen}]")).ToJsonString());

        async Task<int> Owned() => (await game.Body("CardBox.get_all"))["list"]!["cards"]!.AsArray().Count(card => (int)card!["card_id"]! == chosen);
        var before = await Owned();
        game.Server.Clock.Day = game.Server.Clock.Day.AddDays(7);
        var first = (await game.Body("Event17072001.confirm", $"[{chosen}]")).ToJsonString();
        Assert.Equal(first, (await game.Body("Event17072001.confirm", $"[{chosen}]")).ToJsonString());
        Assert.Equal("false", (await game.Body("Event17072001.confirm", $"[{other}]")).ToJsonString());
        Assert.Equal(before + 1, await Owned());
    }

    [Fact]
    public async Task EachDayHasOneVote()
    {
        await using var game = await In(4, 2);
        var votes = await game.Body("Event17072702.get_vote_data");
        var ballot = $"""["17072702",{votes["cards"]![0]!["card_id"]},"{votes["visit_date"]}"]""";
        Assert.Single((await game.Body("EventSignatureBoard.vote", ballot))["items"]!.AsArray());
        Assert.Equal("false", (await game.Body("EventSignatureBoard.vote", ballot)).ToJsonString());
        Assert.True((bool)(await game.Body("Event17072702.get_vote_data"))["vote_status"]!["voted"]!);
        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal("false", (await game.Body("EventSignatureBoard.vote", ballot)).ToJsonString());
        Assert.False((bool)(await game.Body("Event17072702.get_vote_data"))["vote_status"]!["voted"]!);
    }

    [Theory]
    [InlineData(2, 3, 0, 0)]
    [InlineData(2, 4, 3, 0)]
    [InlineData(3, 0, 8, 0)]
    [InlineData(3, 6, 0, 1)]
    [InlineData(4, 0, 0, 10)]
    [InlineData(4, 1, 0, 0)]
    public async Task TwoEventsAreCountedDownTo(int week, int day, int sea, int leaves)
    {
        await using var game = await In(week, day);
        var status = await Status(game);
        Assert.Equal((sea, leaves), ((int)status["event_effect_type"]!, (int)status["event_effect_type_sp"]!));
        await game.Body("Event17072701.confirm_effect");
        await game.Body("Event17111501.confirm_effect");
        status = await Status(game);
        Assert.Equal((0, 0), ((int)status["event_effect_type"]!, (int)status["event_effect_type_sp"]!));
    }

    [Fact]
    public async Task WhoeverGaveGiftsGetsSomethingInReturnAWeekLater()
    {
        await using var game = await In(2);
        game.Server.Change(me => me.Of<Affection>().Points[1] = 60);
        async Task<int> Mark() => (int)(await game.Body("Report.get_reports"))["change_mark_id"]!;
        game.Server.Clock.Day = game.Server.Clock.Day.AddDays(7);
        Assert.Equal(3, await Mark());
        Assert.Equal(2, (await game.Body("Event18030801.get_return_present"))["prizes"]!.AsArray().Count);
        Assert.Equal(1, await Mark());
    }

    // There are fewer heroes than days in a year's weeks of hearts.
    [Fact]
    public async Task WhenAllHeroesHaveSpokenTheyBeginAnewWithTheNextWeekOfHearts()
    {
        await using var game = await In(2, 1);
        var spoke = new List<int>();
        for (var round = 0; round < 4; round++)
        {
            for (var day = 0; day < 6; day++)
            {
                if ((await game.Body("Event17020801.get_main_card_message"))["event_message_info"] is { } message) spoke.Add((int)message["card_id"]!);
                game.Server.Clock.Advance(TimeSpan.FromDays(1));
            }
            game.Server.Clock.Advance(TimeSpan.FromDays(50));
        }
        var heroes = spoke.Distinct().Count();
        Assert.Equal(heroes + 6, spoke.Count);
        Assert.Equal(spoke[..6], spoke[heroes..]);
        Assert.Single((await game.Body("CardBook.get_card_detail", $"[{spoke[^1]},false]"))["messages"]!.AsArray());
    }

    [Fact]
    public async Task TheGaugeForGiftsComesAndGoesWithItsFestivalWhileTheGameRuns()
    {
        await using var game = await In(2);
        foreach (var (days, isOn) in new[] { (0, false), (1, true), (6, false) })
        {
            game.Server.Clock.Advance(TimeSpan.FromDays(days));
            var marked = (await game.Call("Home.get"))["dirty_card_seq_ids"]!.AsArray();
            if (days == 0) continue;
            var hero = (await game.Body("CardBox.get_cards", $"[[{marked[0]}],false,true]"))[0]!;
            Assert.Equal(isOn, hero["valentine_status"] is not null);
        }
    }

    [Fact]
    public async Task ABoxGivesEachOfItsPrizesOnceAndIsFilledAnew()
    {
        await using var game = await In(1);
        game.Server.Change(me => me.Of<Tally>().Counts["enemies"] = 1199);
        async Task<EventCommonBoxGachaPrizeData> Ask(string call) => new(await Read(game, "Event17100501." + call));
        var full = await Ask("get_prizes");
        Assert.Equal((120, 120, 1199), (full.headData.totalBaseQuantity, full.headData.totalRestQuantity, full.headData.quantity));

        var drawn = new List<EventCommonBoxGachaPrize>();
        for (var i = 0; i < 11; i++) drawn.AddRange((await Ask("draw_multi")).prizes);
        Assert.Equal(500, await game.Status("Event17100501.draw_multi"));
        game.Server.Change(me => me.Of<Tally>().Counts["enemies"] += 1);
        var last = await Ask("draw_multi");
        drawn.AddRange(last.prizes);
        Assert.Equal((0, 0, true), (last.headData.totalRestQuantity, last.headData.quantity, last.isReset));
        Assert.Equal(full.prizes.Select(prize => (prize.gachaId, prize.baseQuantity)), drawn.GroupBy(prize => prize.gachaId).Select(same => (same.Key, (long)same.Count())).OrderBy(same => same.Key));
        game.Server.Change(me => me.Of<Tally>().Counts["enemies"] += 10);
        Assert.Equal(500, await game.Status("Event17100501.draw"));
        Assert.Equal(120, (int)(await game.Body("Event17100501.reset"))["total_rest_quantity"]!);
        Assert.Single((await Ask("draw")).prizes);
        // Another event has a box of its own.
        Assert.Equal(120, (int)(await game.Body("Event18040501.get_reset_data"))["total_rest_quantity"]!);
    }

    static async Task<Tarnesk.JsonDictionary> Read(TestServer game, string call, string arguments = "[]") =>
        Tarnesk.Json.Deserialize((await game.Body(call, arguments)).ToJsonString()).dictionary;

    [Fact]
    public async Task APairIsVotedForWithTicketsThatBattlesBring()
    {
        await using var game = await In(1);
        game.Server.Change(me => me.Of<Tally>().Counts["battles"] = 500);
        var cards = new Event17022201Get(await Read(game, "Event17022201.get")).cardList;
        var (one, other) = (cards[0].cardId, cards[1].cardId);
        var before = new Event17022201VoteResult(await Read(game, "Event17022201.vote_result")).count;

        var vote = new Event17022201Vote(await Read(game, "Event17022201.vote", $"[{one},{other},300]"));
        Assert.Equal((1, 200L), (vote.acquired, vote.ticketCount));
        Assert.Equal(500, await game.Status("Event17022201.vote", $"[{one},{other},201]"));
        Assert.Equal(500, await game.Status("Event17022201.vote", $"[{one},{one},1]"));
        Assert.Equal(0, new Event17022201Vote(await Read(game, "Event17022201.vote", $"[{other},{one},200]")).acquired);

        var pair = Assert.Single(new Event17022201History(await Read(game, "Event17022201.history")).combiList);
        Assert.Equal((Math.Min(one, other), Math.Max(one, other), 500L), (pair.cardId1, pair.cardId2, pair.votes));
        await game.Body("Event17022201.name_setting", "[0]");
        var result = new Event17022201VoteResult(await Read(game, "Event17022201.vote_result"));
        Assert.Equal((before + 500, pair.cardId1, pair.cardId2), (result.count, result.voteResultList[0].cardId1, result.voteResultList[0].cardId2));
        Assert.Equal(("名もなき旅人", 500L), (result.voteResultList[0].userList[0].nickName, result.voteResultList[0].userList[0].votes));
    }

    [Fact]
    public async Task EachDayOneOfThreeThingsIsTaken()
    {
        await using var game = await In(1);
        async Task<string> States() => string.Join(" ", new Event18032901GetItemData(await Read(game, "Event18032901.get_item_data")).itemList.Select(item => item.itemReceived));
        var items = new Event18032901GetItemData(await Read(game, "Event18032901.get_item_data")).itemList;
        int Owned() => game.Server.Change(me => me.Bag.Count((int)items[1].itemId));
        var before = Owned();
        // The first answer may have been lost.
        for (var i = 0; i < 2; i++) await Read(game, "Event18032901.select_item", $"[{items[1].itemId}]");
        Assert.Equal("false", (await game.Body("Event18032901.select_item", $"[{items[0].itemId}]")).ToJsonString());
        Assert.Equal("2 1 2", await States());
        Assert.Equal(before + 1, Owned());

        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Equal("0 0 0", await States());
        await game.Body("Event17103101.select_item", $"[{items[0].itemId}]");
        var earlier = new Event17103101Item(await Read(game, "Event17103101.get_item_data"));
        Assert.Equal((1, true, false), (earlier.loginCount, earlier.item1.itemReceived, earlier.item2.itemReceived));
    }
}
