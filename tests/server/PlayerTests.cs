using System.Text.Json.Nodes;

namespace Tests.ServerSide;

/// <summary>What the player does between the quests, and the first steps of a new one.</summary>
public sealed class PlayerTests
{
    static async Task<List<JsonNode>> Heroes(TestServer game) => [.. (await game.Body("CardBox.get_all"))["list"]!["cards"]!.AsArray().Select(card => card!)];

    [Fact]
    public async Task ANewPlayerIsLedFromThePrologueToAFirstDeck()
    {
        await using var game = new TestServer(newPlayer: true);
        await game.Login();
        Assert.Equal(1, (int)(await game.Call("General.app_init"))["user"]!["status"]!["tutorial_ids"]![0]!["tutorial_stage"]!);
        Assert.Equal(2, (await game.Body("DemoBattle.get_scenario")).AsArray().Count(record => (string)record!["command"]! == "battle"));
        for (var round = 1; round <= 4; round++) Assert.NotEmpty((await game.Body("DemoBattle.get_battle", $"[{round}]"))["turns"]!["children"]!.AsArray());

        var lesson = await game.Call("Tutorial.enter", """[1,"sp"]""");
        Assert.Contains("waiting", lesson["body"]!["command"]!["commands"]!.AsArray().Select(command => (string)command!["command_type"]!));
        Assert.Equal(6, (int)lesson["user"]!["status"]!["tutorial_ids"]![0]!["tutorial_stage"]!);
        await game.Body("Tutorial.draw_tutorial_2", "[10114002,10314001]");
        var first = (long)(await Heroes(game)).Single()["card_seq_id"]!;
        var again = await game.Call("Tutorial.draw_tutorial_2", "[10114002,10314001]");
        Assert.Single(again["body"]!["cards"]!.AsArray());
        // The one before has gone, which the client has to learn.
        Assert.Contains(first, again["dirty_card_seq_ids"]!.AsArray().Select(seq => (long)seq!));
        Assert.Single(await Heroes(game));
        await game.Body("Tutorial.decide_tutorial_2");
        var end = await game.Call("Tutorial.complete", "[1]");
        // The next lesson waits on the map.
        Assert.Equal(2, (int)end["user"]!["status"]!["tutorial_ids"]!.AsArray().Single()!["tutorial_id"]!);
        Assert.Equal((int)(await Heroes(game))[0]["card_id"]!, (int)end["user"]!["main_card"]!["main_card_id"]!);
        Assert.True((await game.Body("Deck.get", "[0]"))["cards"]!.AsArray().Count >= 4);
        Assert.Equal(500, await game.Status("Tutorial.draw_tutorial_2", "[10114002,10314001]"));
        await game.Body("Quest.main_enter", "[10010101,0,false,0,0,0,false]");
    }

    [Fact]
    public async Task TheFirstLessonEndsWithAWonBattle()
    {
        await using var game = new TestServer();
        await game.Login();
        var rounds = new List<JsonNode>();
        for (var round = 1; round <= 3; round++) rounds.Add(await game.Body("DemoBattle.get_tutorial_battle", $"[{round}]"));
        int Life(JsonNode round, string side) => round["units"]!.AsArray().Where(unit => (string)unit!["side"]! == side).Sum(unit => (int)unit!["now_life"]!);
        Assert.True(Life(rounds[0], "left") > Life(rounds[2], "left") && Life(rounds[2], "left") > 0);
        var deck = (await game.Body("Deck.get", "[0]"))["cards"]!.AsArray().Select(card => (int)card!["card_id"]!).Order();
        Assert.Equal(deck, rounds[1]["units"]!.AsArray().Where(unit => (string)unit!["side"]! == "right").Select(unit => (int)unit!["card_id"]!).Order());
    }

    [Fact]
    public async Task DrawnHeroesStandInTheCardBoxAndArePaidFor()
    {
        await using var game = new TestServer();
        await game.Login();
        var before = (await Heroes(game)).Count;
        var altar = await game.Body("Gacha.get_first_generation");
        var parents = string.Join(',', altar["cards"]!.AsArray().Take(2).Select(card => (int)card!["card_id"]!));
        Assert.Equal(0, (int)altar["gacha_data"]!["need_magic"]!);
        Assert.Equal(0, (int)(await game.Body("Gacha.draw_first_single", $"[{parents},0,0]"))["need_magic"]!);
        var price = (int)(await game.Body("Gacha.get_magic", "[2,0]"))["need_magic"]!;
        var magic = (int)(await game.Call("General.app_init"))["user"]!["resources"]!["magic"]!;
        var many = await game.Call("Gacha.draw_first_multi", $"[{parents},0,false]");
        var cards = many["body"]!["cards"]!.AsArray();
        Assert.Equal((11, magic - 3000), (cards.Count, (int)many["user"]!["resources"]!["magic"]!));
        Assert.All(cards, card => Assert.Contains((long)card!["card_seq_id"]!, many["dirty_card_seq_ids"]!.AsArray().Select(seq => (long)seq!)));
        Assert.All(cards, card => Assert.NotEmpty((string)card!["born_message"]!["message"]!));
        Assert.True(price > 0);
        Assert.Equal(before + 12, (await Heroes(game)).Count);
        // Twelve pieces of kindling are enough for one free draw of eleven.
        Assert.Equal(0, (int)(await game.Body("Gacha.draw_first_multi", $"[{parents},0,true]"))["need_magic"]!);
        Assert.Equal(500, await game.Status("Gacha.draw_first_multi", $"[{parents},0,true]"));
        Assert.Equal(500, await game.Status("Gacha.draw_second_single", "[999,1,0,0]"));

        // Only who is called by two of the player's own inherits from them, and may be of the second generation.
        var own = string.Join(',', (await Heroes(game)).Take(2).Select(card => (long)card["card_seq_id"]!));
        bool Inherits(JsonNode? card) => card!["skills"]!.AsArray().Any(skill => (int?)skill!["inheritance_type"] == 1);
        Assert.All(cards, card => Assert.Equal((1, false), ((int)card!["generation"]!, Inherits(card))));
        Assert.Contains((await game.Body("Gacha.draw_second_multi", $"[{own},0,false]"))["cards"]!.AsArray(), Inherits);
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public async Task ThePageOfChancesTellsHowOftenEachHeroComes(int altar)
    {
        await using var game = new TestServer();
        await game.Login();
        var told = (await game.Body("Gacha.get_rate_list", $"[{altar}]"))["cards"]!.AsArray().ToDictionary(card => (int)card!["card_id"]!, card => double.Parse((string)card!["rate"]!));
        const int Times = 40_000;
        var came = game.Server.Change(me =>
        {
            var (draws, known) = (new Server.Draws { Seed = 1 }, me.Roster.Heroes.Select(hero => hero.Id).ToHashSet());
            return Enumerable.Range(0, Times).Select(_ => draws.Next(Server.Draws.Called(me.World, altar), false, known, []).Id).CountBy(id => id).ToDictionary();
        });
        Assert.All(told, hero => Assert.Equal(hero.Value, 100.0 * came.GetValueOrDefault(hero.Key) / Times, 1.0));
    }

    [Fact]
    public async Task DecksKeepTheirRules()
    {
        await using var game = new TestServer();
        await game.Login();
        var heroes = (await Heroes(game)).Select(card => (long)card["card_seq_id"]!).ToList();
        var free = (await Heroes(game)).First(card => (int)card["deck_index"]! < 0)["card_seq_id"]!;
        Assert.False((bool)await game.Body("Deck.set_slot", $"[0,5,{free}]")); // a sixth member
        var changed = await game.Call("Deck.set_slot", $"[0,0,{free}]");
        Assert.Contains(changed["body"]!["cards"]!.AsArray(), member => (long)member!["card_seq_id"]! == (long)free && (int)member["slot"]! == 0);
        // Told with every answer until it has been fetched.
        Assert.Contains(0, Told(changed));
        Assert.Contains(0, Told(await game.Call("Home.get", "[]")));
        Assert.DoesNotContain(0, Told(await game.Call("Deck.gets", "[[0],true]")));
        var moved = await game.Body("Deck.move_between_decks", "[0,0,2,3]");
        Assert.Equal(2, moved.AsArray().Count);
        var card = (await Heroes(game)).Single(card => (long)card["card_seq_id"]! == (long)free);
        Assert.Equal((2, 3, 1, true), ((int)card["deck_index"]!, (int)card["slot"]!, (int)card["location"]!, (bool)card["leader"]!));
        Assert.Equal(500, await game.Status("CardBox.sale", $"[[{free}]]"));
        await game.Body("Deck.unset_all", "[2]");
        await game.Body("CardBox.sale", $"[[{free}]]");
        Assert.Equal(heroes.Count - 1, (await Heroes(game)).Count);
        // Somebody stays in the first one, wherever he is wanted.
        var last = (await game.Body("Deck.unset_all", "[0]"))["cards"]![0]!["card_seq_id"];
        Assert.False((bool)await game.Body("Deck.set_slot", $"[2,0,{last}]"));

        static IEnumerable<int> Told(JsonNode reply) => reply["dirty_deck_indexs"]!.AsArray().Select(index => (int)index!);
        foreach (var bad in new[] { "[0,9,1]", "[-1,0,1]", "[0,0,99999]" }) Assert.Equal(500, await game.Status("Deck.set_slot", bad));
    }

    [Fact]
    public async Task EquipmentChangesHandsAndFitsOnlyWhereItBelongs()
    {
        await using var game = new TestServer();
        await game.Login();
        var card = (await Heroes(game))[0];
        var seq = (long)card["card_seq_id"]!;
        var fitting = (await game.Body("EquipmentBox.get_available_equipments_at_part_slot", $"[{seq},1]")).AsArray();
        var better = fitting.First(piece => (long)piece!["card_seq_id"]! != seq && (int)piece["rarity"]! == 3)!;
        var changes = await game.Body("CardBox.equip", $"[{seq},{better["equipment_seq_id"]},1]");
        Assert.Equal(2, changes["change_equipments"]!.AsArray().Count);
        Assert.True((int)changes["change_cards"]![0]!["defense"]! > (int)card["defense"]!);
        Assert.Equal(500, await game.Status("CardBox.equip", $"[{seq},{better["equipment_seq_id"]},0]"));
        Assert.Equal(500, await game.Status("EquipmentBox.sale", $"[[{better["equipment_seq_id"]}]]"));
        await game.Body("CardBox.unequip", $"[{seq},{better["equipment_seq_id"]},1]");
        await game.Body("EquipmentBox.sale", $"[[{better["equipment_seq_id"]}]]");
    }

    [Fact]
    public async Task RewardsAreGivenOnce()
    {
        await using var game = new TestServer();
        await game.Login();
        await game.Body("Quest.main_enter", "[10010101,0,false,0,0,0,false]");
        await game.Body("Quest.finish");
        async Task<long> Money() => (long)(await game.Call("General.app_init"))["user"]!["resources"]!["money"]!;
        var before = await Money();
        Assert.Single((await game.Body("Mission.confirm", "[[1001,1002]]"))["mission_list"]!.AsArray());
        Assert.Equal(before + 1000, await Money());
        Assert.Empty((await game.Body("Mission.confirm", "[[1001]]"))["mission_list"]!.AsArray());
        Assert.Equal(before + 1000, await Money());
        var letters = (await game.Body("MailBox.get_subjects")).AsArray().Select(letter => (int)letter!["mail_id"]!).ToList();
        Assert.Equal(letters.Count, (int)(await game.Body("MailBox.open", $"[[{string.Join(',', letters)}]]"))["opened_count"]!);
        Assert.Equal(0, (int)(await game.Body("MailBox.open", $"[[{string.Join(',', letters)}]]"))["opened_count"]!);
    }

    [Fact]
    public async Task TheHomeBaseTakesResourcesAndTimeOrMagic()
    {
        await using var game = new TestServer();
        await game.Login();
        async Task<JsonNode> Purse() => (await game.Call("General.app_init"))["user"]!["resources"]!;
        var before = await Purse();
        var smithy = await game.Body("Facility.upgrade_building", """["smithy",2]""");
        Assert.Equal("1", (string)smithy["current"]!["state"]!);
        Assert.Equal((int)before["resource_1"]! - 150, (int)(await Purse())["resource_1"]!);
        Assert.Equal(500, await game.Status("Facility.upgrade_building", """["smithy",2]"""));
        Assert.Equal("1", (string)(await game.Body("Facility.complete_upgrade", """["smithy"]"""))["current"]!["state"]!);
        Assert.Equal(2, (int)(await game.Body("Facility.skip_wait", """["smithy",10]"""))["current"]!["level"]!);
        Assert.Equal((int)before["magic"]! - 10, (int)(await Purse())["magic"]!);

        Assert.Equal(1, (int)(await game.Body("Facility.start_plant", """[1,"15010001",{}]"""))["seedbed_state"]!);
        Assert.Null((await game.Body("Facility.harvest", "[1]"))["finish_item"]);
        await game.Body("Facility.skip_wait_plant", "[1,30]");
        Assert.Equal("14010001", (string)(await game.Body("Facility.harvest", "[1]"))["finish_item"]!["item_id"]!);

        async Task<int> Badge() => (int)(await game.Body("Expedition.get_expedition_list"))["expeditions"]![0]!["badge"]!;
        Assert.Equal(1, await Badge());
        Assert.Single((await game.Body("Expedition.depart", "[1,0,100]")).AsArray());
        Assert.Equal(0, await Badge());
        Assert.False((bool)await game.Body("Expedition.depart", "[2,1,200]"));
        Assert.Null((await game.Body("Expedition.complete", "[1]"))["result"]);
        await game.Body("Expedition.skip_wait", "[1,10]");
        var result = (await game.Body("Expedition.complete", "[1]"))["result"]!;
        Assert.Equal(5, result["growth_cards"]!.AsArray().Count);
        Assert.Equal((int)result["result_id"]!, await Badge());
    }

    [Fact]
    public async Task FurnitureTakesItsPlace()
    {
        await using var game = new TestServer();
        await game.Login();
        var thing = (await game.Body("Palace.get_objects", "[false]"))["list"]![0]!["item_id"]!;
        await game.Body("Palace.set_object", $"[1,{thing},0,0,false]");
        Assert.Equal(500, await game.Status("Palace.set_object", $"[1,{thing},0,0,false]"));
        // What stands in a room can't be sold.
        Assert.Equal(500, await game.Status("ItemBox.sale", $"[[{thing}],1]"));
    }

    [Fact]
    public async Task EachDayGreetsOnceWithGiftsAndEachPosterOnce()
    {
        await using var game = new TestServer(greets: Server.Greetings.Posters | Server.Greetings.Gifts);
        await game.Login();
        var home = await game.Body("Home.get", "[false]");
        Assert.True((bool)home["unread_login_bonus"]!);
        Assert.Empty(home["poster"]!.AsArray());
        var magic = (int)(await game.Call("General.app_init"))["user"]!["resources"]!["magic"]!;
        async Task<Tarnesk.Models.LoginBonus> Gifts() => new(Tarnesk.Json.Deserialize((await game.Body("LoginBonus.get_unread_info")).ToJsonString()).dictionary);
        var gifts = await Gifts();
        Assert.Equal((1L, "圓"), (gifts.beginnersBonusList[0].state, gifts.beginnersBonusList[0].characterName));
        await Gifts();
        Assert.Equal(magic + 100, (int)(await game.Call("General.app_init"))["user"]!["resources"]!["magic"]!);
        home = await game.Body("Home.get", "[false]");
        Assert.False((bool)home["unread_login_bonus"]!);
        Assert.NotEmpty(home["poster"]!.AsArray());
        foreach (var poster in home["poster"]!.AsArray().Concat((await game.Body("Gacha.get_select_data"))["posters"]!.AsArray()))
        {
            Assert.NotNull(await game.Bytes("/img/img/" + poster!["image_url"]));
            Assert.NotNull(await game.Bytes("/android/" + poster["url"]));
        }
        Assert.Empty((await game.Body("Home.get", "[false]"))["poster"]!.AsArray());
        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        home = await game.Body("Home.get", "[false]");
        Assert.Equal((true, 0), ((bool)home["unread_login_bonus"]!, home["poster"]!.AsArray().Count));
        // The posters have left no room for them on the first day.
        gifts = await Gifts();
        Assert.Equal((14, 1), (gifts.legularBonusList.Count, gifts.legularBonusList.Count(day => day.state == 1)));
        Assert.Contains(gifts.monthBonusList, day => day.state == Tarnesk.Models.LoginBonus.MonthBonus.State.CurrentGet);
    }

    // Who comes on the last day but one of the month and of the event sees two gifts of each.
    [Fact]
    public async Task NoGiftIsPromisedThatCannotBeReached()
    {
        await using var game = new TestServer(greets: Server.Greetings.Gifts);
        game.Server.Clock.Day = new(2027, 1, 25);
        game.Server.Change(me => (me.Profile.BornAt, me.Of<Server.Calls.LoginBonus.Visits>().Total) = (Server.Clock.Now, 10));
        game.Server.Clock.Day = new(2027, 1, 30);
        await game.Login();
        var gifts = await game.Body("LoginBonus.get_unread_info");
        Assert.Equal((2, 2), (gifts["month_bonus"]!.AsArray().Count, gifts["special_bonus"]!.AsArray().Count));
    }

    // The smithy's level, what was used, and how good the next piece is at least.
    [Theory]
    [InlineData(1, 30010001, 1), InlineData(7, 30010001, 2), InlineData(7, 31010001, 3)]
    public async Task IncenseAndInkMakeTheNextPieceBetterThanItWouldHaveBeen(int smithy, int item, int least)
    {
        await using var game = new TestServer();
        await game.Login();
        var (level, isUsedUp) = game.Server.Change(me =>
        {
            me.Of<Server.Town>().Of("smithy").Level = smithy;
            me.Bag.Effects[item] = Server.ReadyAt.In(60);
            return (Server.Smithy.Quality(me), !me.Bag.Effects.ContainsKey(item));
        });
        Assert.InRange(level, least, Server.Gear.HighestLevel);
        Assert.True(isUsedUp);
    }

    [Fact]
    public async Task NobodyEngravesBeforeTheSmithyCan()
    {
        await using var game = new TestServer();
        await game.Login();
        var seq = game.Server.Change(me =>
        {
            me.Bag.Items[1002] = 1;
            return me.GiveGear(1011001, 2).Seq;
        });
        var engrave = $$"""["{{seq}}","1002",{}]""";
        game.Server.Change(me => me.Of<Server.Town>().Of("smithy").Level = 1);
        Assert.Equal(500, await game.Status("Facility.set_rune", engrave));
        game.Server.Change(me => me.Of<Server.Town>().Of("smithy").Level = 2);
        Assert.Single((await game.Body("Facility.set_rune", engrave))["runes"]!.AsArray());
    }
}
