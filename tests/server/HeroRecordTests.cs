using System.Text.Json.Nodes;
using Server;

namespace Tests.ServerSide;

/// <summary>What heroes wear, know and become.</summary>
public sealed class HeroRecordTests
{
    const int Sword = 1011001, Bell = 3001001, SilverBell = 3003004, Comb = 3002002, Moon = 1014004, Pole = 1021001;

    [Fact]
    public async Task AGuestOfTheStoryIsNeitherSoldNorPutToWorkAndStaysInTheEnd()
    {
        const int Ferry = 10010301, End = 10010303, Guest = 10615001;
        await using var game = new TestServer();
        await game.Login();
        Assert.NotNull(game.Server.Change(me => Joining.Meet(me, Ferry)));
        var seq = game.Server.Change(me => Of(me, Guest));
        async Task<bool> IsGuest() => (bool?)(await game.Body("CardBox.get_card", $"[{seq}]"))["provisional"] == true;
        Assert.True(await IsGuest());
        Assert.Equal(500, await game.Status("CardBox.sale", $"[[{seq}]]"));
        Assert.Equal(500, await game.Status("Facility.assign", $"[\"smithy\",{seq}]"));
        // Others lead when the leader has gone.
        game.Server.Change(me => (me.Decks[1].Slots, me.Decks[1].Leader) = ([seq, me.Roster.Heroes[8].Seq, me.Roster.Heroes[9].Seq, 0, 0, 0], 2));
        await game.Body("Deck.unset_slot", "[1,2]");
        Assert.Equal(1, game.Server.Change(me => me.Decks[1].Leader));
        await game.Body("Deck.unset_all", "[1]");
        var heroes = game.Server.Change(me => me.Roster.Heroes.Count);
        Assert.NotNull(game.Server.Change(me => Joining.Meet(me, End)));
        Assert.False(await IsGuest());
        Assert.Equal(heroes, game.Server.Change(me => me.Roster.Heroes.Count));
        Assert.Equal(200, await game.Status("Facility.assign", $"[\"smithy\",{seq}]"));
    }

    [Fact]
    public async Task EquipmentGoesOnlyWhereItBelongs()
    {
        await using var game = new TestServer();
        await game.Login();
        var (one, other, strong) = game.Server.Change(me => (Of(me, 10123001), Of(me, 10114002), Of(me, 10213001)));
        game.Server.Change(me =>
        {
            me.Roster.Pieces.Clear();
            return true;
        });
        // The client takes whoever has a list of arms, be it empty, for armed.
        Assert.All((await game.Body("CardBox.get_all"))["list"]!["cards"]!.AsArray(), card => Assert.Null(card!["equipments"]));
        long Give(int kind) => game.Server.Change(me => me.GiveGear(kind).Seq);
        long bell = Give(Bell), silver = Give(SilverBell), comb = Give(Comb), moon = Give(Moon), sword = Give(Sword), pole = Give(Pole);

        foreach (var (hero, piece, slot, fits) in new[]
        {
            (one, bell, 2, true), (one, silver, 3, false), (one, comb, 3, true), (one, silver, 2, true), // in place of the other bell
            (one, pole, 0, false), (one, sword, 1, false), (other, moon, 0, false), (one, moon, 0, true), (other, sword, 0, true),
            (other, bell, 2, true), (other, silver, 3, false),
        }) Assert.Equal((hero, piece, slot, fits ? 200 : 500), (hero, piece, slot, await game.Status("CardBox.equip", $"[{hero},{piece},{slot}]")));

        // The other one cannot hold the moon, so it goes into the box.
        var changes = await game.Body("CardBox.equip", $"[{one},{sword},0]");
        Assert.Equal([one, other], changes["change_cards"]!.AsArray().Select(card => (long)card!["card_seq_id"]!));
        Assert.Equal(0, (long)changes["change_equipments"]!.AsArray().Single(piece => (long)piece!["equipment_seq_id"]! == moon)!["card_seq_id"]!);
        // Two who wear things of one kind exchange them, and lists tell who wears what.
        await game.Body("CardBox.equip", $"[{one},{bell},2]");
        var offered = (await game.Body("EquipmentBox.get_available_equipments_at_part_slot", $"[{one},2]")).AsArray();
        Assert.Equal(other, (long)offered.Single(piece => (long)piece!["equipment_seq_id"]! == silver)!["card"]!["card_seq_id"]!);
        Assert.Null(offered.Single(piece => (long)piece!["equipment_seq_id"]! == bell)!["card"]);
        var worn = (await game.Body("CardBox.auto_equip", $"[{strong}]"))["equipments"]!.AsArray();
        Assert.Equal([pole], worn.Select(piece => (long)piece!["equipment_seq_id"]!));
    }

    static long Of(Player me, int id) => me.Roster.Heroes.First(hero => hero.Id == id).Seq;

    [Fact]
    public async Task OneActiveAndOnePassiveSkillAreInUse()
    {
        await using var game = new TestServer();
        await game.Login();
        var seq = game.Server.Change(me => Of(me, 10123001));
        async Task<string> Set(string call, int place) => string.Join(' ', (await game.Body(call, $"[{seq},{seq * 10 + place}]"))["skills"]!.AsArray()
            .Where(skill => (int)skill!["equip_status"]! == 1).Select(skill => (long)skill!["skill_seq_id"]! % 10));

        Assert.Equal(500, await game.Status("Skill.set_skill", $"[{seq},{seq * 10 + 2}]"));
        game.Server.Change(me => me.Hero(seq).Exp = Growth.Start(20));
        Assert.Equal("1 2", await Set("Skill.set_skill", 2));
        Assert.Equal("1 2", await Set("Skill.unset_skill", 0));
        Assert.Equal("1", await Set("Skill.unset_skill", 2));
        Assert.Equal("0 1", await Set("Skill.set_skill", 0));
    }

    [Fact]
    public async Task AHeroLearnsFromOneOfTheSameName()
    {
        await using var game = new TestServer();
        await game.Login();
        var (seq, twin) = game.Server.Change(me => (Of(me, 10123001), me.Give(10123001).Seq));
        game.Server.Change(me => (me.Hero(seq).Exp, me.Hero(twin).Exp) = (Growth.Start(19), Growth.Start(40)));
        var fed = await game.Body("Synthesis.synthesize", $"[{seq},[{twin}]]");
        // The inborn skill has risen by one level, and another one is learned at level 20.
        Assert.Equal(["1 0", "0 1"], fed["diff"]!["skills"]!.AsArray().Select(skill => $"{skill!["level"]} {skill["release_status"]}"));
        Assert.Equal(2, (int)fed["card"]!["skills"]![0]!["level"]!);
        Assert.Equal(500, await game.Status("Synthesis.synthesize", $"[{seq},[{seq}]]"));
    }

    [Fact]
    public void AnOldSaveKeepsItsLevelsAndRunes()
    {
        // Level 30 and halfway on; trust 3; a piece of the lowest level with two runes.
        var save = JsonNode.Parse("""
            {"Profile":{"exp":22500},"Roster":{"heroes":[{"idle_skills":[],"max_level":50,"exp":22500,"trust":150,"law":20,"chaos":40}],"pieces":[{"level":1,"runes":[1,8]},{"level":5,"runes":[]}]}}
            """)!.AsObject();
        for (var time = 0; time < 2; time++) OldSaves.Renew(save);
        var hero = save["Roster"]!["heroes"]![0]!;
        Assert.Equal((30, 3), (Growth.Level((long)hero["exp"]!, 50), Trust.Level((long)hero["trust"]!)));
        Assert.InRange((long)save["Profile"]!["exp"]!, Growth.Start(30) + 1, Growth.Start(31) - 1);
        Assert.Equal("""[{"level":2,"runes":[2002,2001]},{"level":3,"runes":[]}]""", save["Roster"]!["pieces"]!.ToJsonString());
    }

    [Fact]
    public void AnOldSaveKeepsItsLove()
    {
        var save = JsonNode.Parse("""{"CardLove.Bonds":{"love":{"10123001-10315001":60}}}""")!.AsObject();
        for (var time = 0; time < 2; time++) OldSaves.Renew(save);
        Assert.Equal("""{"love":{"10123001-10315001":60}}""", save[nameof(Bonds)]!.ToJsonString());
    }

    [Fact]
    public void AnOldSaveKeepsWhatWasDoneBehindTheMist()
    {
        var save = JsonNode.Parse("""{"Journey":{"quests":{"60180101":{"times":2}}}}""")!.AsObject();
        for (var time = 0; time < 2; time++) OldSaves.Renew(save);
        Assert.Equal("""{"60340101":{"times":2}}""", save["Journey"]!["quests"]!.ToJsonString());
    }

    [Fact]
    public void AnOldSaveKeepsWhatWasBoughtAtEvents()
    {
        var save = JsonNode.Parse("""{"Standings":{"events":{"17063001":{"won":400,"bought":{"1001":3},"looked":[1001]}}}}""")!.AsObject();
        for (var time = 0; time < 2; time++) OldSaves.Renew(save);
        Assert.Equal("""{"won":400,"shop":{"bought":{"1001":3},"seen":[1001]}}""", save["Standings"]!["events"]!["17063001"]!.ToJsonString());
    }
}
