using System.Text.Json.Nodes;
using JsonObject = System.Text.Json.Nodes.JsonObject;

namespace Tests.ServerSide;

/// <summary>Quests and their battles, played as the client plays them.</summary>
public sealed class QuestTests
{
    static JsonArray Stages(JsonNode map) => map["quests"]!.AsArray();

    static async Task<JsonNode> Enter(TestServer game, string quest) => await game.Body("Quest.main_enter", $"[{quest},0,false,0,0,0,false]");

    /// <summary>Fights until the battle is decided; the rounds go to the list.</summary>
    static async Task<JsonNode> Fight(TestServer game, List<JsonNode> rounds)
    {
        while (true)
        {
            rounds.Add(await game.Body("Quest.start_round"));
            var end = await game.Body("Quest.end_round");
            if (end["win"] is not null) return end;
        }
    }

    [Fact]
    public void WhoHasFallenAndIsRaisedAgainHasStillFallen()
    {
        static Server.Fighter Leader(string side, int life, int attack) => new() { Side = side, Leader = true, MaxLife = life, Life = life, Soul = 3, Attack = attack, Speed = 1 };
        var battle = new Server.Battle(new() { Seed = 1, Start = [Leader("right", 1, 1), Leader("left", 1000, 100)] });
        for (bool? won = null; won is null; won = battle.EndRound()) battle.StartRound();
        battle.Retry();
        Assert.True(battle.Units[0].Up);
        Assert.Equal((1, true), (battle.Fallen, battle.LeaderFell));
    }

    /// <summary>Who comes back to a round has yet to see the skill that won it.</summary>
    [Fact]
    public void NobodySpendsASkillOnEnemiesWhoHaveFallen()
    {
        static Server.Fighter Striker(string side, int slot) => new() { Side = side, Slot = slot, MaxLife = 1, Life = 1, Attack = 100, Special = 1101 };
        var battle = new Server.Battle(new() { Vitality = Server.Battle.Full, Start = [Striker("right", 0), Striker("right", 1), Striker("left", 0)] });
        battle.StartRound();
        battle.UseSkill(0, 0);
        Assert.Throws<Server.Overtaken>(() => battle.UseSkill(1, 0));
    }

    [Theory, InlineData(Server.Battle.Full, 0), InlineData(Server.Battle.Full - 1, 200)]
    public async Task NobodyPaysForAGaugeThatIsFull(int gauge, int price)
    {
        await using var game = new TestServer();
        await game.Login();
        game.Server.Change(me => me.Of<Server.Journey>().Quests[10010101] = new() { Times = 1 });
        await Enter(game, "10010102");
        await game.Body("Quest.battle");
        game.Server.Change(me => me.Of<Server.Journey>().Now!.Battle!.Vitality = gauge);
        var magic = game.Server.Change(me => me.Purse.Magic);
        await game.Body("Quest.start_round");
        await game.Body("Quest.recover_vitality", "[0]");
        Assert.Equal(magic - price, game.Server.Change(me => me.Purse.Magic));
        // Who comes back to this round finds it as it was paid for.
        Assert.Equal(Server.Battle.Full, (int)(await game.Body("Quest.start_round"))["before_vitality"]!);
    }

    [Fact]
    public async Task TheMainStoryCanBePlayed()
    {
        await using var game = new TestServer();
        await game.Login();
        var rounds = new List<JsonNode>();
        for (var stage = 0; stage < 10; stage++)
        {
            game.Server.Change(me => { me.Roster.Heroes.ForEach(hero => (hero.Exp, hero.Soul) = (Server.Growth.Start(45), Server.Owned.MaxSoul)); return me.Purse.Stones = Server.Purse.MaxStones; });
            var map = Stages(await game.Body("Quest.main_quests"));
            Assert.Equal(stage + 1, map.Count(row => (bool)row!["opened"]!));
            var quest = (string)map[stage]!["quest_id"]!;
            var data = await Enter(game, quest);
            Assert.Contains("end", data["commands"]!.AsArray().Select(record => (string)record!["command"]!));
            if ((int)map[stage]!["scenario_flg"]! == 0)
            {
                var more = true;
                while (more)
                {
                    Assert.NotEmpty(data["units"]!.AsArray());
                    await game.Body("Quest.battle");
                    var end = await Fight(game, rounds);
                    Assert.True((bool)end["win"]!, $"{quest} in {rounds.Count} rounds");
                    more = (bool)end["has_next"]!;
                    data = await game.Body("Quest.next");
                    // The transport may ask again when it did not hear the answer.
                    Assert.Equal(data.ToJsonString(), (await game.Body("Quest.next")).ToJsonString());
                }
            }
            var money = (long)(await game.Call("General.app_init"))["user"]!["resources"]!["money"]!;
            var result = await game.Call("Quest.finish");
            Assert.True((bool)result["body"]!["first_attained"]!);
            Assert.True((long)result["user"]!["resources"]!["money"]! > money);
            if (stage > 0) Assert.All(result["body"]!["growth_cards"]!.AsArray(), hero => Assert.True((long)hero!["diff"]!["exp"]! > 0));
            if (stage > 0) Assert.NotEmpty(result["dirty_card_seq_ids"]!.AsArray());
        }
        Assert.Equal(500, await game.Status("Quest.finish"));

        var types = new HashSet<string>();
        void Collect(JsonNode? node)
        {
            if (node is JsonArray list) foreach (var one in list) Collect(one);
            if (node is not JsonObject value) return;
            if ((string?)value["command_type"] is { } type) types.Add(type);
            foreach (var (_, member) in value) Collect(member);
        }
        foreach (var round in rounds) Collect(round);
        string[] all = ["turns", "turn", "commands", "chain", "set", "wait", "show", "move", "forward", "backward", "jump", "animation", "effect", "darken", "lighten", "shake", "sound",
            "voice", "buff", "damage", "recovery"];
        Assert.Empty(all.Except(types));
    }

    [Fact]
    public async Task TheLastStageEndsThePartAndTheGuideStillKnowsWhatToDo()
    {
        await using var game = new TestServer();
        await game.Login();
        game.Server.Change(me =>
        {
            foreach (var quest in me.World.Quests.Values.Where(quest => quest is { Kind: Server.QuestKind.Main, Id: not 10010403 })) me.Of<Server.Journey>().Quests[quest.Id] = new() { Times = 1, Targets = [1, 2, 3, 4, 5, 6] };
            return 0;
        });
        for (var time = 0; time < 2; time++)
        {
            await Enter(game, "10010403");
            game.Server.Change(me => me.Of<Server.Journey>().Now!.Wave = 9);
            var result = await game.Body("Quest.finish");
            Assert.Equal((time == 0, time == 0), ((bool)result["animation_flg"]!, result["next_quest"] is not null));
        }
        Assert.Contains("「山びこ」で松", (await game.Body("Report.get_reports"))["report_list"]!.ToJsonString(new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping }), StringComparison.Ordinal);
    }

    /// <summary>Souls of the first deck's heroes, whether a bed is free and somebody else rested; then where the guide leads and whether he still speaks of the next battle.</summary>
    [Theory]
    [InlineData(2, true, true, 18, true)]
    [InlineData(1, true, true, 2, true)]
    [InlineData(1, false, true, 18, true)]
    [InlineData(0, true, false, 2, false)]
    [InlineData(0, false, true, 16, false)]
    [InlineData(0, false, false, 17, false)]
    public async Task WhoeverHasTiredHeroesIsToldWhatToDo(int souls, bool isBedFree, bool hasOthers, int leadsTo, bool mayFight)
    {
        await using var game = new TestServer();
        await game.Login();
        game.Server.Change(me =>
        {
            var members = me.Decks[0].Slots.ToHashSet();
            foreach (var deck in me.Decks.Skip(1)) Array.Clear(deck.Slots);
            foreach (var hero in me.Roster.Heroes) (hero.Soul, hero.TiredAt, hero.New) = (members.Contains(hero.Seq) ? souls : hasOthers ? 3 : 0, Server.Clock.Now, false);
            if (!isBedFree) me.Of<Server.Town>().Wards.ForEach(room => room.ReadyAt = Server.ReadyAt.In(600));
            return 0;
        });
        var reports = (await game.Body("Report.get_reports"))["report_list"]!.AsArray().Select(report => (int)report!["destination"]!).ToList();
        Assert.Equal(leadsTo, reports.First(where => where is 2 or 16 or 17 or 18));
        Assert.Equal(mayFight, reports.Contains(18));
    }

    [Theory]
    [InlineData(2, 18)]
    [InlineData(3, 19)]
    public async Task TheGuideLetsThoseTrainFirstWhoAreFarBelowTheStory(int below, int destination)
    {
        await using var game = new TestServer();
        await game.Login();
        game.Server.Change(me =>
        {
            var next = me.World.Quests.Values.First(quest => quest is { Kind: Server.QuestKind.Main, Chapter: 3 });
            foreach (var quest in me.World.Quests.Values.TakeWhile(quest => quest != next)) me.Of<Server.Journey>().Quests[quest.Id] = new() { Times = 1 };
            foreach (var hero in me.Roster.Heroes) hero.Exp = Server.Growth.Start(next.Level - below);
            return 0;
        });
        Assert.Equal(destination, (await game.Body("Report.get_reports"))["report_list"]!.AsArray().Select(report => (int)report!["destination"]!).First(where => where is 18 or 19));
    }

    [Fact]
    public async Task ABattleGoesOnAfterTheServerWasClosed()
    {
        await using var game = new TestServer();
        await game.Login();
        await Enter(game, "10010101");
        await game.Body("Quest.finish");
        await Enter(game, "10010102");
        await game.Body("Quest.battle");
        var first = await game.Body("Quest.start_round");
        Assert.True(first["special_skills"]!.AsObject().Count >= 5);
        var skill = await game.Body("Quest.player_skill", "[0,2]");
        Assert.Equal(2, (int)skill["turns"]!["children"]![0]!["index"]!);
        Assert.Equal(0, (int)skill["special_skills"]!["_0"]!);
        Assert.Equal(500, await game.Status("Quest.player_skill", "[0,3]"));

        await game.Restart();
        Assert.True((bool)await game.Body("Quest.has_quest"));
        var restored = await game.Body("Quest.restore");
        Assert.True((bool)restored["is_battle"]!);
        Assert.Equal(["", "village", "bgm_003"], restored["battle_scenario"]!["args"]!.AsArray().Take(3).Select(argument => (string)argument!));
        Assert.Equal(skill.ToJsonString(), (await game.Body("Quest.start_round")).ToJsonString());

        // Bought strength counts at once, also for the turns that are already written.
        Assert.Equal(500, await game.Status("Quest.player_skill", "[1,0]"));
        await game.Body("Quest.recover_vitality");
        // What the first skill has done stays, wherever the second one is said to come.
        Assert.Equal(3, (int)(await game.Body("Quest.player_skill", "[1,0]"))["turns"]!["children"]![0]!["index"]!);
        await game.Body("Quest.give_up");
        Assert.False((bool)await game.Body("Quest.has_quest"));
        Assert.Equal(500, await game.Status("Quest.start_round"));
    }

    [Fact]
    public async Task OnlyWhatIsOpenAndPaidForStarts()
    {
        await using var game = new TestServer();
        await game.Login();
        foreach (var bad in new[] { "[10010105,0,false,0,0,0,false]", "[99,0,false,0,0,0,false]", "[10010101,0,false]" }) Assert.Equal(500, await game.Status("Quest.main_enter", bad));
        await Enter(game, "10010101");
        await game.Body("Quest.finish");
        foreach (var bad in new[] { "[10010102,9,false,0,0,0,false]", "[10010102,0,false,9,0,0,false]", "[10010102,0,false,-3,0,0,false]", "[10010102,0,false,2147483647,1,0,false]", "[10010102,2,false,0,0,0,false]", "[10010102,0,false,0,0,0,true]" })
            Assert.True(await game.Refuses("Quest.main_enter", bad), bad);
        Assert.Equal(82, (int)(await game.Body("Quest.get_quest_bet_status"))["quest_bet_status"]!);
        await Enter(game, "10010102");
        Assert.Equal(82, (int)(await game.Body("Quest.get_quest_bet_status"))["quest_bet_status"]!);
        await game.Body("Quest.main_enter", "[10010102,0,false,1,0,0,false]");
        Assert.Equal(72, (int)(await game.Body("Quest.get_quest_bet_status"))["quest_bet_status"]!);
        var price = (int)(await game.Body("Quest.get_quest_bet_need_magic"))["recovery_need_magic"]!;
        Assert.True((bool)(await game.Body("Quest.quest_bet_recovery", $"[{price - 1}]"))["is_change"]!);
        Assert.False((bool)(await game.Body("Quest.quest_bet_recovery", $"[{price}]"))["is_change"]!);
        Assert.Equal(82, (int)(await game.Body("Quest.get_quest_bet_status"))["quest_bet_status"]!);
    }

    [Fact]
    public async Task TheStoryOpensThePlacesOneAfterTheOther()
    {
        var sunday = new DateOnly(2027, 1, 3);
        await using var game = new TestServer(newPlayer: true);
        game.Server.Clock.Day = sunday;
        await game.Login();
        async Task<(bool Garden, bool Expedition, bool Dojo)> Open()
        {
            var home = await game.Body("Home.get");
            var dojo = (await game.Body("Quest.daily_quests"))["quests"]![0]!;
            Assert.NotEqual((bool)dojo["opened"]!, (bool)dojo["is_disable"]!);
            return (home["build_status"]!["garden"] is not null, (bool)home["user_open"]!["is_expedition_opened"]!, (bool)dojo["opened"]!);
        }
        Assert.Equal((false, false, false), await Open());
        game.Server.Change(me => me.Of<Server.Journey>().Quests[10010104] = new() { Times = 1 });
        Assert.Equal((false, true, false), await Open());
        game.Server.Change(me => me.Of<Server.Journey>().Quests[10010105] = new() { Times = 1 });
        Assert.Equal((true, true, true), await Open());
        // The dojo has its days.
        game.Server.Clock.Day = sunday.AddDays(2);
        Assert.Equal((true, true, false), await Open());
        Assert.False((bool)await game.Body("Quest.daily_enter", "[20010101,0,false,1,false]"));
    }

    // 2027-01-05 is a Tuesday: the mountain is open, and what follows its last stage is not.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AWeekdayStageCanBePlayedAgainUntilItsDayEnds(bool dayEnds)
    {
        await using var game = new TestServer();
        game.Server.Clock.Day = new(2027, 1, 5);
        await game.Login();
        game.Server.Change(me => me.Of<Server.Road>().AllOpen = false);
        game.Server.Change(me => me.Of<Server.Journey>().Quests[10010105] = me.Of<Server.Journey>().Quests[20030102] = new() { Times = 1 });
        await game.Body("Quest.daily_enter", "[20030103,0,false,2,false]");
        if (dayEnds) game.Server.Clock.Day = new(2027, 1, 6);
        game.Server.Change(me => me.Of<Server.Journey>().Now!.Wave = 9);
        Assert.Equal(dayEnds, (bool)(await game.Body("Quest.finish"))["is_top"]!);
    }

    [Fact]
    public async Task AWonBattleStaysWonWhenTheProgramEnds()
    {
        await using var game = new TestServer();
        await game.Login();
        // One battle, and one of two.
        foreach (var (quest, more) in new[] { ("20010101", false), ("10010104", true) })
        {
            game.Server.Change(me => me.Of<Server.Journey>().Quests[10010103] = new() { Times = 1 });
            await (more ? Enter(game, quest) : game.Body("Quest.daily_enter", $"[{quest},0,false,1,false]"));
            await game.Body("Quest.battle");
            Assert.True((bool)(await Fight(game, []))["win"]!);
            await game.Restart();
            var restored = await game.Body("Quest.restore");
            Assert.Equal((false, more), ((bool)restored["is_battle"]!, (bool)restored["has_next"]!));
            if (more) await game.Body("Quest.next");
            else Assert.Equal(1, (int)(await game.Body("Quest.finish"))["daily_event_quest_bet_count"]!);
        }
        await game.Body("Quest.battle");
        Assert.NotNull((await game.Body("Quest.start_round"))["turns"]);
    }

    [Fact]
    public async Task TheLanternAndTheMirrorGiveHalfAsMuchAgain()
    {
        await using var game = new TestServer();
        await game.Login();
        async Task<(int, int)> Play()
        {
            game.Server.Change(me => { me.Of<Server.Journey>().Quests[20010101] = new() { Times = 1 }; me.Roster.Heroes.ForEach(hero => hero.Exp = 0); return me.Purse.Stones = Server.Purse.MaxStones; });
            var result = await game.Body("Quest.daily_enter", "[20010101,0,false,1,true]");
            return ((int)result["card_exp"]!, (int)result["money"]!);
        }
        var (exp, money) = await Play();
        await game.Body("ItemBox.use", "[34020001,1]");
        Assert.Equal((exp * 3 / 2, money), await Play());
        await game.Body("ItemBox.use", "[34030001,1]");
        Assert.Equal((exp * 3 / 2, money * 3 / 2), await Play());
        game.Server.Clock.Advance(TimeSpan.FromMinutes(31));
        Assert.Equal((exp, money), await Play());
        // What is staked must be there, also where nobody fights.
        Assert.True(await game.Refuses("Quest.main_enter", "[10010101,0,false,9,0,0,false]"));
    }
    // Passed over and fought, always the same stage.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task TheBoxesHoldSomethingElseEachTime(bool isSkipped)
    {
        await using var game = new TestServer();
        await game.Login();
        var found = new HashSet<string>();
        for (var i = 0; i < 12; i++)
        {
            game.Server.Change(me =>
            {
                foreach (var id in me.World.Quests.Keys.Where(id => id <= 10010203)) me.Of<Server.Journey>().Quests[id] = new() { Times = 1 };
                me.Roster.Heroes.ForEach(hero => (hero.Exp, hero.Soul) = (Server.Growth.Start(45), Server.Owned.MaxSoul));
                return me.Purse.Stones = Server.Purse.MaxStones;
            });
            var result = await game.Body("Quest.main_enter", $"[10010203,0,false,0,0,0,{(isSkipped ? "true" : "false")}]");
            for (var wave = 0; wave < 2 && !isSkipped; wave++)
            {
                await game.Body("Quest.battle");
                Assert.True((bool)(await Fight(game, []))["win"]!);
                await game.Body("Quest.next");
            }
            if (!isSkipped) result = await game.Body("Quest.finish");
            found.Add(string.Join(' ', result["drop"]!.AsArray().Select(drop => $"{drop!["rarity"]}{drop["item_name"]}{drop["name"]}")));
        }
        Assert.InRange(found.Count, 9, 12);
    }

    /// <summary>What is asked for is asked for where the strongest stands.</summary>
    [Fact]
    public async Task ASpecialSkillCountsInTheLastBattle()
    {
        await using var game = new TestServer();
        await game.Login();
        foreach (var battle in new[] { 0, 1 })
        {
            game.Server.Change(me => me.Of<Server.Journey>().Quests[10010103] = new() { Times = 1 });
            await Enter(game, "10010104");
            for (var wave = 0; wave < 2; wave++)
            {
                await game.Body("Quest.battle");
                await game.Body("Quest.start_round");
                if (wave == battle)
                {
                    await game.Body("Quest.recover_vitality");
                    await game.Body("Quest.player_skill", "[0,0]");
                }
                if ((await game.Body("Quest.end_round"))["win"] is null) await Fight(game, []);
                await game.Body("Quest.next");
            }
            Assert.Equal(battle, (int)(await game.Body("Quest.finish"))["target"]!.AsArray().Single(target => (int)target!["target_id"]! == 4)!["target_clear"]!);
        }
    }
}
