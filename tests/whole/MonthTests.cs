using Server;
using Tests.ServerSide;
using Clock = Server.Clock;

namespace Tests.Whole;

/// <summary>The world from a new player's first day on, ten minutes each: nobody gets stuck, and nothing that is won is of no use.</summary>
public sealed class MonthTests : IAsyncDisposable
{
    const int Days = 30;
    static readonly string[] Currencies = ["magic", "money", "coin", "lapis", "resource1", "resource2", "resource3", "resource4"];

    readonly TestServer game = new(newPlayer: true, greets: Greetings.Gifts) { Encipher = false };
    readonly Player me;
    readonly HashSet<string> won = [], spent = [];
    /// <summary>What was lost is tried again on another day.</summary>
    readonly Dictionary<int, DateOnly> lost = [];

    public MonthTests() => me = game.Server.Change(me => me);

    public ValueTask DisposeAsync() => game.DisposeAsync();

    T See<T>(Func<Player, T> look)
    {
        using var now = game.Server.Clock.Run();
        return look(me);
    }

    /// <summary>No call of a sensible player is refused.</summary>
    async Task Do(string call, string arguments = "[]")
    {
        var before = Currencies.Select(one => me.Purse[one]).ToList();
        await game.Body(call, arguments);
        foreach (var (one, had) in Currencies.Zip(before))
            if (me.Purse[one] != had) (me.Purse[one] > had ? won : spent).Add(one);
    }

    List<Owned> Team => [.. me.Roster.Heroes.OrderByDescending(hero => Careers.Rarity(me.World, hero) * 15 + hero.Level).DistinctBy(hero => hero.Id).Take(5)];
    List<Owned> Others => See(me => me.Roster.Heroes.Except(Team).Where(hero => !me.Needs(hero)).OrderByDescending(hero => hero.Level).ToList());

    [Fact]
    public async Task TenMinutesADayLeadToTheEndOfTheStoryAndOn()
    {
        await game.Login();
        game.Server.Clock.Advance(See(_ => new DateOnly(2027, 1, 4).Begins().AddHours(7) - Clock.Now));
        game.Server.Change(me => (me.Of<Draws>().Seed, me.Profile.BornAt) = (1, Clock.Now));
        await Do("Tutorial.enter", """[1,"sp"]""");
        await Do("Tutorial.draw_tutorial_2", "[10114002,10314001]");
        await Do("Tutorial.decide_tutorial_2");
        await Do("Tutorial.complete", "[1]");
        for (var day = 1; day <= Days; day++)
        {
            won.Remove("magic");
            await ComeBack();
            await Grow();
            await Build();
            for (var quests = 0; quests < 4; quests++) await Fight(See(Next));
            await Collect();
            if (See(me => me.IsOpen("expedition") && me.Of<Town>().CanSetOut(me, 0))) await Do("Expedition.depart", "[1,0,100]");
            Assert.True(won.Contains("magic"), $"nothing to win on day {day}");
            game.Server.Clock.Advance(TimeSpan.FromDays(1));
        }
        Assert.DoesNotContain(me.World.Quests.Values, quest => quest.Kind == QuestKind.Main && !me.Of<Journey>().IsDone(quest.Id));
        Assert.Equal(Currencies.Order(), won.Order());
        Assert.Equal(Currencies.Order(), spent.Order());
        Assert.InRange(Team.Min(hero => hero.Level), 25, 60);
    }

    async Task ComeBack()
    {
        await Do("LoginBonus.get_unread_info");
        foreach (var lesson in me.Profile.Tutorials.Keys.ToList()) await Do("Tutorial.complete", $"[{lesson}]");
        foreach (var travel in me.Of<Town>().Travels.ToList()) await Do("Expedition.complete", $"[{travel.Id}]");
        await Do("Gacha.draw_first_single", "[10114002,10314001,0,0]");
        if (me.Purse.Magic >= me.World.Price("heroes")) await Do("Gacha.draw_first_multi", "[10114002,10314001,0,false]");
    }

    async Task Collect()
    {
        await Do("Mission.confirm", $"[[{string.Join(',', See(me => Mission.Waiting(me).Select(mission => mission.Id).ToList()))}]]");
        await Do("MailBox.open", $"[[{string.Join(',', me.Of<Letters>().All.Where(letter => !letter.Opened).Select(letter => letter.Id))}]]");
    }

    /// <summary>Who isn't needed teaches the weakest of the five who fight.</summary>
    async Task Grow()
    {
        var food = me.Roster.Crows.Select(crow => crow.Seq).Concat(Others.Skip(6).Select(hero => hero.Seq)).Take(15).ToList();
        if (food.Count > 0 && me.Purse.Money > 10_000) await Do("Synthesis.synthesize", $"[{Team.MinBy(hero => hero.Level)!.Seq},[{string.Join(',', food)}]]");
        if (See(_ => Clock.Today.DayOfWeek) == DayOfWeek.Monday) foreach (var hero in Team) await Do("CardBox.auto_equip", $"[{hero.Seq}]");
        if (me.Purse.LapisLazuli >= 20) await Do("ItemShop.buy", """[207,1,{"37010001":20}]""");
        if (me.Purse.BattleCoin >= 40) await Do("ItemShop.buy", """[215,1,{"battle_coin":40}]""");
    }

    async Task Build()
    {
        if (!See(me => me.IsOpen("smithy"))) return;
        var house = me.Of<Town>().Of("smithy");
        if (house.ReadyAt is not null) await Do("Facility.complete_upgrade", """["smithy"]""");
        if (house.GuardedUntil is not null) await Do("Facility.complete_guard", """["smithy"]""");
        var next = (await game.Body("Facility.get_building", """["smithy"]"""))["next"]!;
        if (me.Purse.Money >= (long)next["need_money"]! && me.Purse.Resources.Min() >= (long)next["need_resource_1"]! && (int)next["material_owned"]! >= (int)next["material_quantity"]!)
            await Do("Facility.upgrade_building", $"""["smithy",{next["level"]}]""");
        else if (Others is [.., var one, var other]) await Do("Facility.start_guard", $"""["smithy",[{one.Seq},{other.Seq}]]""");
    }

    /// <summary>The story first, then the best that the event of the week or the weekday offers.</summary>
    Quest Next(Player me)
    {
        var open = me.World.Quests.Values.Where(new Guide(me).IsOpen).Where(quest => lost.GetValueOrDefault(quest.Id) < Clock.Today).ToList();
        return open.Find(quest => quest.Kind == QuestKind.Main && !me.Of<Journey>().IsDone(quest.Id))
            ?? open.Where(quest => quest.Kind is QuestKind.Daily or QuestKind.Event && quest.Waves.Count > 0 && quest.Level <= me.Decks[0].Slots.Where(seq => seq != 0).Average(seq => me.Hero(seq).Level))
                .OrderByDescending(quest => quest.Kind == QuestKind.Event).ThenByDescending(quest => quest.Level).First();
    }

    /// <summary>Those whose elements suit the enemies, and one who heals; whoever strikes from afar stands behind.</summary>
    void Choose(Quest quest) => game.Server.Change(me =>
    {
        var foes = quest.Waves.SelectMany(wave => wave).Select(place => me.World.Enemies[place.Enemy].Element).ToList();
        string Style(Owned hero) => me.World.Heroes[hero.Id].Style;
        double Worth(Owned hero) => hero.Level * foes.Average(foe => Battle.Advantage(me.World.Heroes[hero.Id].Element, foe) / Battle.Advantage(foe, me.World.Heroes[hero.Id].Element));
        var all = me.Roster.Heroes.Where(hero => hero.Soul > 0 && me.Of<Town>().Where(hero.Seq) == 0).OrderByDescending(Worth).DistinctBy(hero => hero.Id).ToList();
        var (slots, front, back) = (new long[6], 0, 3);
        foreach (var hero in all.Where(hero => Style(hero) != "Heal").Take(4).Concat(all.Where(hero => Style(hero) == "Heal").Take(1)))
            slots[front == 3 || back < 6 && Style(hero) is "Heal" or "Shot" or "Magic" ? back++ : front++] = hero.Seq;
        return (me.Decks[0].Slots, me.Decks[0].Leader) = (slots, Array.FindIndex(slots, seq => seq != 0));
    });

    async Task Fight(Quest quest)
    {
        game.Server.Clock.Advance(TimeSpan.FromMinutes(3));
        if (quest.Waves.Count > 0) Choose(quest);
        if (quest.Stones > me.Purse.Stones || me.Decks[0].Slots.Any(seq => seq != 0 && me.Hero(seq).Soul == 0)) return;
        await Do(quest.Kind switch { QuestKind.Main => "Quest.main_enter", QuestKind.Daily => "Quest.daily_enter", _ => "Quest.event_enter" },
            quest.Kind == QuestKind.Main ? $"[{quest.Id},0,false,0,0,0,false]" : $"[{quest.Id},0,false,{quest.Stones},false]");
        foreach (var _ in quest.Waves)
        {
            await Do("Quest.battle");
            if (!game.Server.Change(me => TowerTests.Fight(new Guide(me).Fight())))
            {
                await Do("Quest.give_up");
                lost[quest.Id] = See(_ => Clock.Today);
                return;
            }
            await Do("Quest.next");
        }
        await Do("Quest.finish");
    }
}
