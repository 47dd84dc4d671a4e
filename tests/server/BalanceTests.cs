using Server;

namespace Tests.ServerSide;

/// <summary>Whether the quests can be won by those who come to them, at the level that each recommends.</summary>
public sealed class BalanceTests
{
    static readonly int[] Companions = [10123001, 10114002, 10314001, 10312002, 10415001];
    const int Tries = 60, FirstDays = 14;

    readonly Server.World world = new(Path.Combine(AppContext.BaseDirectory, "content"));

    IEnumerable<Quest> Battles => world.Quests.Values.Where(quest => quest.Waves.Count > 0);

    [Fact]
    public async Task TheFirstHeroesWinTheFirstChapter()
    {
        await using var game = new TestServer();
        foreach (var quest in Battles.Where(quest => quest is { Kind: QuestKind.Main, Chapter: 1 })) Assert.InRange(Won(game, quest, _ => [.. Companions.Select(id => world.Heroes[id])]), Tries - 1, Tries);
    }

    [Fact]
    public async Task FromThereOnTheElementsDecide()
    {
        await using var game = new TestServer();
        var odd = new List<string>();
        foreach (var quest in Battles.Where(quest => quest.Level > 3))
        {
            var (right, wrong) = (Won(game, quest, i => Choose(quest, i, heed: 0.7)), Won(game, quest, i => Choose(quest, i, heed: -0.7)));
            if (right < Tries * 3 / 4 || wrong > right - Tries / 5) odd.Add($"{quest.Name} ({quest.Id}, level {quest.Level}): {right} and {wrong} of {Tries}");
        }
        Assert.True(odd.Count == 0, string.Join('\n', odd));
    }

    /// <summary>In the first days a player sends the strongest.</summary>
    [Fact]
    public async Task WhoKnowsNothingOfElementsYetWinsMostOfTheTime()
    {
        await using var game = new TestServer();
        var hard = Battles.Where(quest => quest.Level is > 3 and <= FirstDays).Select(quest => (quest.Name, quest.Id, Won: Won(game, quest, i => Choose(quest, i, heed: 0)))).Where(quest => quest.Won < Tries * 2 / 3).ToList();
        Assert.True(hard.Count == 0, string.Join('\n', hard));
    }

    /// <summary>Nobody has to train, feed or forge before the fourth chapter.</summary>
    [Fact]
    public async Task WhoOnlyFollowsTheStoryKeepsUpWithIt()
    {
        await using var game = new TestServer();
        game.Server.Change(me =>
        {
            me.Decks[0].Slots = [.. Companions.Select(id => me.Give(id).Seq), 0];
            foreach (var quest in Battles.Where(quest => quest is { Kind: QuestKind.Main, Chapter: < 4 }))
            {
                Assert.InRange(Guide.Level(me, me.Decks[0]), quest.Level - 4, quest.Level + 4);
                var guide = new Guide(me);
                guide.Enter(quest, 0, false, 0, [0, 0, 0], false, isTest: true);
                me.Of<Journey>().Now!.Wave = quest.Waves.Count;
                guide.Finish();
            }
            return 0;
        });
    }

    /// <summary>Four whose elements suit the enemies, or do not, and one who heals, out of what a player may have. Nobody has raised all heroes alike.</summary>
    List<Hero> Choose(Quest quest, int player, double heed)
    {
        var foes = quest.Waves.SelectMany(wave => wave).Select(place => world.Enemies[place.Enemy]).ToList();
        double Edge(Hero hero) => foes.Sum(foe => foe.Life * foe.Attack * Math.Log(Battle.Advantage(hero.Element, foe.Element) / Battle.Advantage(foe.Element, hero.Element))) / foes.Sum(foe => (double)foe.Life * foe.Attack);
        double Strength(Hero hero) => Cards.Own(hero, quest.Level, 1) is var own ? own.Life / 4.0 + Math.Max(own.Attack, own.Magic) + own.Defence : 0;
        // Each hero has a luck of his own, so that one more in the world leaves the others as they are.
        int Luck(Hero hero, int what) => Server.Luck.Of(100, player, hero.Id, what);
        var owned = world.Heroes.Values.Where(hero => Favours.LetsIn(world, quest, [hero])).Where(hero => Luck(hero, 0) < (Companions.Contains(hero.Id) ? 100 : hero.Rarity < 5 ? 88 : quest.Level < 30 ? 12 : 40)).ToList();
        var best = owned.OrderByDescending(hero => Math.Log(Strength(hero) * (0.85 + Luck(hero, 1) * 0.003)) + heed * Edge(hero)).ToList();
        return [.. best.Where(hero => hero.Style != "Heal").Take(4), best.First(hero => hero.Style == "Heal")];
    }

    /// <summary>What players of that level wear, every third a step behind the others: rarity of the weapon, armour, charm, their level, class.</summary>
    static (int Weapon, int Armour, int Charm, int Better, int Rank) Gear(int level, bool isBehind) => (level switch { <= 12 => 0, < 30 => 1, < 40 => 2, < 50 => 3, < 70 => 5, _ => 6 } - (isBehind && level > 12 ? 1 : 0)) switch
    {
        0 => (1, 0, 0, 0, 1),
        1 => (1, 2001001, 3001001, 0, 1),
        2 => (3, 2001001, 3001001, 0, 2),
        3 => (3, 2003002, 3003004, 0, 2),
        4 => (4, 2003002, 3003004, 1, 3),
        5 => (4, 2004003, 3003004, 2, 3),
        _ => (4, 2004003, 3003004, 3, 3),
    };

    int Won(TestServer game, Quest quest, Func<int, IEnumerable<Hero>> choose) => game.Server.Change(me => Enumerable.Range(0, Tries).Count(player =>
    {
        // Whoever has little time comes to the end of the story in the plainest gear.
        var deck = Dressed(me, choose(player), quest.Level, Gear(quest.Kind == QuestKind.Main ? Math.Min(quest.Level, 20) : quest.Level, player % 3 == 0));
        var vitality = 40;
        return Enumerable.Range(0, quest.Waves.Count).All(wave =>
        {
            var battle = new Battle(new() { Seed = 7919 * player + quest.Id + wave, Vitality = vitality, Start = [.. deck, .. Guide.Enemies(me.World, quest, wave)] });
            // In the first days many notice a special skill only when its gauge shines.
            TowerTests.Fight(battle, quest.Level <= FirstDays ? Battle.Full : Battle.SkillCost);
            vitality = battle.Vitality;
            return battle.Won == true;
        });
    }));

    List<Fighter> Dressed(Player me, IEnumerable<Hero> heroes, int level, (int Weapon, int Armour, int Charm, int Better, int Rank) gear)
    {
        var (front, back) = (0, 3);
        return [.. heroes.ToList().Select((hero, i) =>
        {
            var owned = me.Give(hero.Id);
            (owned.Exp, owned.Rank, owned.MaxLevel, owned.Shines) = (Growth.Start(level), gear.Rank, Careers.HighestLimit, gear.Rank == Careers.LastRank && hero.Rarity < Careers.HighestRarity);
            var weapon = world.Equipment.Values.Where(kind => kind.Part == Server.Gear.Weapon && kind.Rarity <= gear.Weapon && kind.Owner == 0 && Server.Gear.IsFor(kind, hero)).MaxBy(kind => kind.Rarity)!;
            foreach (var id in new[] { weapon.Id, gear.Armour, gear.Charm }.Where(id => id > 0)) Server.Gear.Wear(me, owned, me.GiveGear(id, gear.Better), world.Equipment[id].Part);
            var fighter = Guide.Fighter(me, owned, front == 3 || back < 6 && hero.Style is "Heal" or "Shot" or "Magic" ? back++ : front++, i == 0, int.MaxValue, 0);
            me.Part(owned);
            me.Roster.Pieces.Clear();
            return fighter;
        })];
    }
}
