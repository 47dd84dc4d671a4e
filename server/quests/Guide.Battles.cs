namespace Server;

// Who meets in the battles of a quest.
sealed partial class Guide
{
    /// <summary>The battle of this moment; made when it is first looked at.</summary>
    public Battle Fight()
    {
        if (Now.Battle is null)
        {
            if (Quest.Waves.Count == 0) throw new Overtaken("nobody is fought here");
            var wave = Math.Min(Now.Wave, Quest.Waves.Count - 1);
            Now.Battle = new() { Seed = Quest.Id + wave + 7919 * (journey.BattlesWon + journey.BattlesLost), Vitality = Now.Vitality, Start = [.. Heroes(me.Decks[Now.Deck], Quest), .. Enemies(world, Quest, wave)] };
        }
        return new(Now.Battle);
    }

    IEnumerable<Fighter> Heroes(Formation deck, Quest quest)
    {
        for (var slot = 0; slot < deck.Slots.Length; slot++)
        {
            if (deck.Slots[slot] == 0) continue;
            var owned = me.Hero(deck.Slots[slot]);
            var hero = world.Heroes[owned.Id];
            var (values, force) = (Strategy.Raise(world, deck.Strategy, hero, Cards.Full(me, owned)), Favours.Force(me, quest, owned));
            yield return Fighter(world, hero, slot, slot == deck.Leader, values with { Attack = values.Attack * force / 100, Magic = values.Magic * force / 100 }, owned, Cards.ElementsOf(me, owned));
        }
    }

    /// <summary>The active skill in use says how the hero fights; without one it is plain blows.</summary>
    static Fighter Fighter(World world, Hero hero, int slot, bool leads, Cards.Values values, Owned owned, Elements elements) => new()
    {
        Side = "right", Slot = slot, Leader = leads, CardId = hero.Id, Seq = owned.Seq, Name = hero.Name, Gender = hero.Gender, Rank = owned.Rank,
            Level = owned.Level, Element = hero.Element,
        Style = world.Skills.GetValueOrDefault(Skills.Active(world, owned))?.Style ?? "Slash", Skill = Skills.Active(world, owned), Special = hero.Special,
        JobType = Sides.JobType(hero, owned.Rank), Strikes = elements.Attack, Guards = elements.Defence, MaxLife = values.Life, MaxSoul = Owned.MaxSoul,
        // Who has lost all souls in the battle before does not come along to the next one.
        Life = owned.Soul > 0 ? values.Life : 0,
        Soul = owned.Soul, Attack = Math.Max(values.Attack, values.Magic) * Skills.Force(world, owned) / 100, Defence = (values.Defence + values.MagicDefence) / 2, Speed = values.Speed,
    };

    /// <summary>A hero with the life that is left of an earlier fight.</summary>
    public static Fighter Fighter(Player me, Owned owned, int slot, bool leads, int life, int strategy)
    {
        var hero = me.World.Heroes[owned.Id];
        var fighter = Fighter(me.World, hero, slot, leads, Strategy.Raise(me.World, strategy, hero, Cards.Full(me, owned)), owned, Cards.ElementsOf(me, owned));
        fighter.Life = Math.Min(life, fighter.MaxLife);
        return fighter;
    }

    /// <summary>A hero whom nobody owns, for battles that are told; strength multiplies its life.</summary>
    public static Fighter Fighter(World world, Hero hero, int slot, int level, double strength)
    {
        var values = Cards.Own(hero, level, 1);
        return Fighter(world, hero, slot, slot == 0, values with { Life = (int)(values.Life * strength) }, new() { Id = hero.Id, Exp = Growth.Start(level) }, new());
    }

    /// <summary>Power, in percent, is what the stage makes of its enemies; strength multiplies their life alone.</summary>
    public static Fighter Fighter(Enemy enemy, int slot, bool leads, int level, double strength = 1, int power = 100)
    {
        int Grown(int value) => value * (20 + level) / 21;
        var life = (int)(Grown(enemy.Life) * strength * power / 100);
        return new()
        {
            Side = "left", Slot = slot, Leader = leads, CardId = enemy.Id, Name = enemy.Name, Gender = enemy.Gender, Level = Math.Max(1, level),
                Element = enemy.Element, Style = enemy.Style,
            Skill = enemy.Skill, MaxLife = life, Life = life, Attack = Grown(enemy.Attack) * power / 100, Defence = Grown(enemy.Defence), Speed = enemy.Speed,
        };
    }

    public static IEnumerable<Fighter> Enemies(World world, Quest quest, int wave) =>
        quest.Waves[wave].Select((place, i) => Fighter(world.Enemies[place.Enemy], place.Slot, i == 0, quest.Level, power: quest.Power));

    /// <summary>
    /// The first battle of all is told. The player's own heroes fight it, their first one uses a special skill in the second round, and the
    /// third one ends it with something to take home: the enemies' strength and luck are chosen for that.
    /// </summary>
    public BattleRecord LessonStart()
    {
        var quest = world.Quests[journey.Now?.Quest ?? FirstBattle];
        var heroes = Heroes(me.Decks[journey.Now?.Deck ?? 0], quest).ToList();
        if (quest.Waves.Count == 0 || heroes.Count == 0) throw new Refusal("nobody is there to fight");
        // Who is alone, and heals rather than fights, needs gentle enemies, and the second one weaker.
        var starts = from seed in Enumerable.Range(0, 40)
                     from isGentle in new[] { false, true }
                     from tenths in Enumerable.Range(4, 80)
                     select new BattleRecord
                     {
                         Seed = seed, Vitality = Battle.Full, Start = [.. heroes, .. quest.Waves[0].Select((place, i) => Enemy(place, i, tenths / 10.0, isGentle))],
                     };
        return starts.FirstOrDefault(GoesAsTold) ?? throw new Refusal("they would not win as the lesson tells it");

        Fighter Enemy((int Slot, int Enemy) place, int i, double size, bool isGentle) =>
            Fighter(world.Enemies[place.Enemy], place.Slot, i == 0, quest.Level, isGentle && i > 0 ? size * 0.3 : size, isGentle ? 30 : 100);
    }

    static bool GoesAsTold(BattleRecord start)
    {
        if (Play(start, LessonSkillRound, LessonSkillRound).Won is not null) return false;
        return Play(start, LessonRounds, LessonSkillRound) is { Won: true, Fallen: 0 } battle && battle.Units.Any(unit => unit.Drop > 0);
    }

    public const int LessonRounds = 3, LessonSkillRound = 2;
    public const int FirstBattle = 10010102;

    /// <summary>The first rounds of a battle that is told; in one of them the first hero uses the special skill.</summary>
    public static Battle Play(BattleRecord start, int rounds, int skillRound)
    {
        var battle = new Battle(new() { Start = start.Start, Seed = start.Seed, Vitality = start.Vitality });
        for (var i = 1; i <= rounds && battle.Won is null; i++)
        {
            battle.StartRound();
            if (i == skillRound) battle.UseSkill(battle.Units[0].Slot, 0);
            battle.EndRound();
        }
        return battle;
    }
}
