using Server;

namespace Tests.ServerSide;

/// <summary>Whether the quests can be won by those who come to them.</summary>
public sealed class BalanceTests
{
    static readonly int[] Companions = [10123001, 10114002, 10314001, 10312002, 10415001];
    const int Tries = 20;

    readonly Server.World world = new(Path.Combine(AppContext.BaseDirectory, "content"));

    IEnumerable<Quest> Story => world.Quests.Values.Where(quest => quest.Kind == QuestKind.Main && quest.Waves.Count > 0);

    [Fact]
    public async Task TheFirstHeroesWinTheFirstChapter()
    {
        await using var game = new TestServer();
        foreach (var quest in Story.Where(quest => quest.Chapter == 1)) Assert.InRange(Won(game, quest, Companions.Select(id => world.Heroes[id])), Tries * 17 / 20, Tries);
    }

    /// <summary>At the level that the stage recommends, in the plainest gear that the smithy makes.</summary>
    [Fact]
    public async Task FromThereOnTheElementsDecide()
    {
        await using var game = new TestServer();
        foreach (var quest in Story.Where(quest => quest.Chapter > 1))
        {
            var foes = quest.Waves.SelectMany(wave => wave).Select(place => world.Enemies[place.Enemy]).ToList();
            var heroes = world.Heroes.Values.Where(hero => hero.Rarity is > 1 and < 5 && hero.Style != "Heal")
                .OrderByDescending(hero => foes.Sum(foe => foe.Life * foe.Attack * Math.Log(Battle.Advantage(hero.Element, foe.Element) / Battle.Advantage(foe.Element, hero.Element)))).ThenByDescending(hero => hero.Rarity).ToList();
            var (right, wrong) = (Won(game, quest, [.. heroes.Take(4), world.Heroes[10612001]]), Won(game, quest, [.. heroes.TakeLast(4), world.Heroes[10612001]]));
            Assert.True(right >= Tries * 17 / 20 && wrong <= Tries / 2, $"{quest.Name}: {right} and {wrong} of {Tries}");
        }
    }

    int Won(TestServer game, Quest quest, IEnumerable<Hero> heroes) => game.Server.Change(me => Enumerable.Range(0, Tries).Count(seed =>
    {
        var vitality = 40;
        return Enumerable.Range(0, quest.Waves.Count).All(wave =>
        {
            var (front, back) = (0, 3);
            var deck = heroes.Select((hero, i) =>
            {
                var owned = me.Give(hero.Id);
                (owned.Exp, owned.Rank) = (Growth.Start(quest.Level), quest.Level >= 36 ? 2 : 1);
                foreach (var worn in quest.Level > 12 ? new[] { 2001001, 3001001 }.Select(id => me.GiveGear(id)) : []) (worn.Wearer, worn.Slot) = (owned.Seq, world.Equipment[worn.Id].Part);
                var fighter = Guide.Fighter(me, owned, front == 3 || hero.Style is "Heal" or "Shot" or "Magic" ? back++ : front++, i == 0, int.MaxValue, 0);
                me.Part(owned);
                return fighter;
            }).ToList();
            var battle = new Battle(new() { Seed = 7919 * seed + quest.Id + wave, Vitality = vitality, Start = [.. deck, .. Guide.Enemies(me.World, quest, wave)] });
            TowerTests.Fight(battle);
            vitality = battle.Vitality;
            return battle.Won == true;
        });
    }));
}
