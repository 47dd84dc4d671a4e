using System.Text.Json.Nodes;
using Server;

namespace Tests.ServerSide;

public sealed class TowerTests
{
    static readonly DateOnly Wednesday = new(2027, 1, 6);

    // Without the strongest, who would not be hurt.
    static async Task<long[]> Choose(TestServer game, int count = 5)
    {
        var seqs = game.Server.Change(me => me.Roster.Heroes.OrderByDescending(hero => hero.Level).Skip(3).Select(hero => hero.Seq).Take(count).ToArray());
        await game.Body("BattleTower.set_crew", $"[[{string.Join(',', seqs)}]]");
        for (var slot = 0; slot < Math.Min(5, count); slot++) await game.Body("BattleTower.set_slot", $"[{slot},{seqs[slot]}]");
        return seqs;
    }

    static async Task<bool> Fight(TestServer game)
    {
        while (true)
        {
            await game.Body("BattleTower.start_round");
            if ((await game.Body("BattleTower.end_round"))["win"] is { } won) return (bool)won;
        }
    }

    static async Task<int> Life(TestServer game) => (await game.Body("BattleTower.get_crews_all")).AsArray().Sum(card => (int)card!["hp"]!);

    static async Task<(int First, int Weekly, int Daily, int Floor, int Chosen)> Look(TestServer game)
    {
        var info = await game.Body("BattleTower.get_information");
        return ((int)info["initial_access"]!, (int)info["weekly_reset_flag"]!, (int)info["daily_reset_flag"]!, (int?)info["monster"]?["tower_number"] ?? 0, (int)info["crew_confirmed"]!);
    }

    [Fact]
    public async Task WoundsLastADayAndTheClimbAWeek()
    {
        await using var game = new TestServer();
        game.Server.Clock.Day = Wednesday;
        await game.Login();
        Assert.Equal((1, 0, 0, 1, 0), await Look(game));
        await Choose(game);
        var fresh = await Life(game);
        await game.Body("BattleTower.enter", "[1]");
        Assert.True(await Fight(game));
        // The program ends before the result was fetched: only that is left to do.
        var home = await game.Body("Home.get");
        var open = await game.Body("BattleTower.restore");
        Assert.Equal((true, false, 0), ((bool)home["has_battle_tower"]!, (bool)open["is_battle"]!, open["base"]!["commands"]!.AsArray().Count));
        var result = await game.Body("BattleTower.finish");
        Assert.Equal((2, 1, 5), ((int)result["next_battle_tower_id"]!, (int)result["is_next"]!, result["cards"]!.AsArray().Count));
        Assert.True(await Life(game) < fresh);
        Assert.Equal((0, 0, 0, 2, 1), await Look(game));

        game.Server.Clock.Day = Wednesday.AddDays(1);
        Assert.Equal((0, 0, 1, 2, 0), await Look(game));
        Assert.Equal((0, 0, 0, 2, 0), await Look(game));
        await Choose(game);
        Assert.Equal(fresh, await Life(game));

        // For a floor that is still being fought for the morning has not come.
        await game.Body("BattleTower.enter", "[2]");
        game.Server.Clock.Day = Wednesday.AddDays(2);
        Assert.Equal((0, 0, 0, 2, 1), await Look(game));
        await game.Body("BattleTower.give_up");
        Assert.Equal((0, 0, 1, 2, 0), await Look(game));
        await Choose(game);

        // A battle over midnight on Sunday ends well; the next floor is another week's.
        game.Server.Clock.Day = Wednesday.AddDays(4);
        await game.Body("BattleTower.enter", "[2]");
        game.Server.Clock.Day = Wednesday.AddDays(5);
        Assert.True(await Fight(game));
        Assert.Equal(3, (int)(await game.Body("BattleTower.finish"))["next_battle_tower_id"]!);
        foreach (var call in new[] { ("enter", "[3]"), ("set_slot", "[0,1]"), ("skip", "[]") }) Assert.Equal("false", (await game.Body($"BattleTower.{call.Item1}", call.Item2)).ToJsonString());
        var info = await game.Body("BattleTower.get_information");
        Assert.Equal((1, 2, 1), ((int)info["weekly_reset_flag"]!, (int)info["last_result"]!["complete_tower_number"]!, (int)info["monster"]!["tower_number"]!));
        Assert.InRange((int)info["last_result"]!["rank"]!, 1, 6);
    }

    // Answers got lost, and the player stands before what he has done already.
    [Fact]
    public async Task WhatWasWonStaysWonAndWhoHasNotFoughtMayChangeHisMind()
    {
        await using var game = new TestServer();
        game.Server.Clock.Day = Wednesday.AddDays(4);
        await game.Login();
        await Look(game);
        var seqs = await Choose(game);
        Assert.Equal(5, (await game.Body("BattleTower.set_crew", $"[[{string.Join(',', seqs)}]]")).AsArray().Count);
        await game.Body("BattleTower.enter", "[1]");
        Assert.Equal(4, (await game.Body("BattleTower.unset_slot", $"[4,{seqs[4]}]"))["cards"]!.AsArray().Count);
        Assert.Equal(4, (await game.Body("BattleTower.enter", "[1]"))["units"]!.AsArray().Count(unit => (long?)unit!["card_seq_id"] > 0 && seqs.Contains((long)unit["card_seq_id"]!)));
        Assert.True(await Fight(game));
        await game.Body("BattleTower.give_up");
        Assert.Equal(2, game.Server.Change(me => me.Of<Climb>().Floor));
        game.Server.Change(me => me.Of<Climb>().Record = 12);
        await game.Body("BattleTower.enter", "[2]");
        Assert.Equal(7, (int)(await game.Body("BattleTower.skip"))["tower_number"]!);

        // On Sunday night the ranking is open; on Monday somebody of it is tapped.
        var rankers = (await game.Body("BattleTower.get_ranking"))["ranking"]!.AsArray().Select(row => (long)row!["user_id"]!).ToList();
        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        foreach (var user in rankers) Assert.Equal(user, (long)(await game.Body("BattleTower.get_rankers_info", $"[{user}]"))["ranking"]!["user_id"]!);
    }

    [Fact]
    public async Task AnOpenFloorIsHandedOutAsItStands()
    {
        await using var game = new TestServer();
        await game.Login();
        await Choose(game, 1);
        game.Server.Change(me => me.Of<Climb>().Floor = 70);
        await game.Body("BattleTower.enter", "[70]");
        await game.Body("BattleTower.start_round");
        await game.Body("BattleTower.end_round");
        var hurt = (await game.Body("BattleTower.restore"))["base"]!["units"]!.ToJsonString();
        Assert.Equal(hurt, (await game.Body("BattleTower.enter", "[70]"))["units"]!.ToJsonString());
        Assert.True((bool)(await game.Body("BattleTower.give_up"))["is_crew_dead"]! || await Life(game) > 0);
        Assert.Equal(500, await game.Status("BattleTower.set_slot", "[0,999]"));
    }

    [Fact]
    public async Task AfterTheTopNothingIsLeftToFightOrToWin()
    {
        await using var game = new TestServer();
        await game.Login();
        await Choose(game);
        game.Server.Change(me => (me.Of<Climb>().Floor, me.Of<Climb>().Record) = (Tower.Top - 9, Tower.Top + 4));
        var deck = await game.Body("BattleTower.get_deck");
        Assert.Equal((true, Tower.Top - 1), ((bool)deck["skip_flag"]!, (int)deck["skip_tower_number"]!));
        var skipped = await game.Body("BattleTower.skip");
        Assert.Equal((Tower.Top - 1, 1), ((int)skipped["tower_number"]!, (int)skipped["is_next"]!));
        Assert.NotEmpty(skipped["skip_prizes"]!.AsArray());
        Assert.Equal(500, await game.Status("BattleTower.skip"));
        game.Server.Change(me => me.Of<Climb>().Floor = Tower.Top + 1);
        Assert.Equal(0, (await Look(game)).Floor);
        Assert.Equal(500, await game.Status("BattleTower.enter", $"[{Tower.Top + 1}]"));
    }

    [Fact]
    public async Task TheShopSellsWhatItShows()
    {
        await using var game = new TestServer();
        await game.Login();
        game.Server.Change(me => me.Of<Climb>().Amulets = 50);
        async Task<JsonNode> Ware(int id) => (await game.Body("BattleTower.get_all_lineup")).AsObject().SelectMany(shelf => shelf.Value!.AsArray()).First(ware => (string)ware!["item_shop_id"]! == $"{id}")!;
        Assert.Equal((true, 2), ((bool)(await Ware(6))["new"]!, (int)(await Ware(6))["can_purchase_count"]!));
        Assert.Equal("false", (await game.Body("BattleTower.buy", """[6,2,{"amulets":30}]""")).ToJsonString());
        Assert.Equal("false", (await game.Body("BattleTower.buy", """[6,3,{"amulets":60}]""")).ToJsonString());
        Assert.Equal(10, (int)(await game.Body("BattleTower.buy", """[6,2,{"amulets":40}]"""))["amulets_count"]!);
        // What is sold out is no news any more, also before the player leaves the shop.
        Assert.Equal((false, true), ((bool)(await Ware(6))["new"]!, (bool)(await Ware(6))["sold_out_flg"]!));
    }

    [Fact]
    public async Task WhoClimbsStandsInTheRankingWithOrWithoutAName()
    {
        await using var game = new TestServer();
        await game.Login();
        await game.Body("BattleTower.set_anonymous", "[1]");
        var unranked = (await game.Body("BattleTower.get_ranking"))["my_rank"]!;
        Assert.Equal((null, true), (unranked["user_id"], (bool)unranked["anonymous_flag"]!));
        await Choose(game);
        game.Server.Change(me => me.Of<Climb>().Floor = 60);
        var ranking = await game.Body("BattleTower.get_ranking");
        Assert.Equal((1, 59, "名もなき旅人"), ((int)ranking["my_rank"]!["rank"]!, (int)ranking["my_rank"]!["complete_tower_number"]!, (string)ranking["my_rank"]!["nickname"]!));
        foreach (var row in ranking["ranking"]!.AsArray()) Assert.NotEmpty((await game.Body("BattleTower.get_rankers_info", $"[{row!["user_id"]}]"))["crew"]!.AsArray());
    }

    // Whoever leads the crew takes the five who can still strike hardest.
    [Theory]
    [InlineData(50, 3, false), InlineData(90, 3, true)]
    public async Task AWellGrownCrewReachesTheTopWithinAWeek(int level, int rank, bool reaches)
    {
        await using var game = new TestServer();
        await game.Login();
        Assert.Equal(reaches, game.Server.Change(me =>
        {
            var crew = me.World.Heroes.Values.OrderByDescending(hero => hero.Rarity).Take(20).Select(hero => Grown(me, hero, level, rank)).ToList();
            var (tower, floor, round) = (new Tower(me.World), 1, 0);
            for (var day = 0; day < 7; day++)
            {
                var life = crew.ToDictionary(hero => hero.Seq, hero => Cards.Full(me, hero).Life);
                for (var defeats = 0; floor <= Tower.Top && defeats < 4 && life.Values.Any(left => left > 0);)
                {
                    var deck = crew.Where(hero => life[hero.Seq] > 0).OrderByDescending(hero => life[hero.Seq] * (Cards.Full(me, hero) is var can ? can.Attack + can.Magic : 0)).Take(5)
                        .Select((hero, slot) => Guide.Fighter(me, hero, slot, slot == 0, life[hero.Seq], 1));
                    var battle = new Battle(new() { Seed = floor + 131 * round, Vitality = 40, Start = tower.Affected(floor, [.. deck, .. tower.Enemies(floor)]) });
                    Fight(battle);
                    foreach (var unit in battle.Units.Where(unit => unit.Seq != 0)) life[unit.Seq] = unit.Life;
                    round += battle.Round;
                    if (battle.Won == true) floor++; else defeats++;
                }
            }
            return floor > Tower.Top;
        }));
    }

    /// <summary>As people do: whoever can uses the special skill as soon as the gauge allows it, or only when it is that full.</summary>
    internal static bool Fight(Battle battle, int vitality = Battle.SkillCost)
    {
        do
        {
            var ready = battle.Vitality >= vitality ? battle.Units.Find(unit => !unit.IsLeft && unit.Up && (int)battle.SkillFlags["_" + unit.Slot]! == 1) : null;
            battle.StartRound();
            if (ready is not null) battle.UseSkill(ready.Slot, 0);
        }
        while (battle.EndRound() is null);
        return battle.Won == true;
    }

    // With the gear that such a hero would have by then.
    static Owned Grown(Player me, Hero hero, int level, int rank)
    {
        var owned = me.Give(hero.Id);
        (owned.MaxLevel, owned.Exp, owned.Rank, owned.Law) = (Careers.HighestLimit, Growth.Start(level), rank, Owned.MaxLaw);
        if (rank == 1) return owned;
        foreach (var kind in me.World.Equipment.Values.Where(kind => kind.Owner == 0 && (kind.Job == 0 || kind.Job == hero.Job)).GroupBy(kind => kind.Part).Select(part => part.MaxBy(kind => kind.Rarity)!))
        {
            var piece = kind.Part == Gear.Weapon ? Gear.Worn(me, owned.Seq).First() : me.GiveGear(kind.Id);
            (piece.Id, piece.Level, piece.Wearer, piece.Slot) = (kind.Id, Gear.HighestLevel, owned.Seq, kind.Part);
        }
        return owned;
    }
}
