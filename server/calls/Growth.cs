namespace Server.Calls;

/// <summary>Feeds heroes to a hero.</summary>
internal sealed class Synthesis : CallGroup
{
    private const int Cost = 100;

    private (Owned Hero, List<Owned> Food) Chosen(long seq, long[] food)
    {
        var heroes = food.Distinct().Select(Me.Hero).ToList();
        if (heroes.Count == 0 || heroes.Any(hero => hero.Seq == seq || Me.Needs(hero))) throw new Refusal("a hero among them is needed");
        return (Me.Hero(seq), heroes);
    }

    private long Experience(IEnumerable<Owned> food) => food.Sum(hero => 80L * World.Heroes[hero.Id].Rarity * (3 + hero.Level));

    public object Simulate(long seq, long[] food)
    {
        var (hero, heroes) = Chosen(seq, food);
        var experience = Experience(heroes);
        var after = hero.Copy();
        after.Exp = Math.Min(hero.Exp + experience, Server.Growth.Start(hero.MaxLevel));
        return new { synthesisExp = experience, synthesisCost = Cost * heroes.Count, needMoney = Cost * heroes.Count, diff = Difference(hero, after),
            simulateCard = Cards.Card(Me, after) };
    }

    public object Synthesize(long seq, long[] food)
    {
        var (hero, heroes) = Chosen(seq, food);
        Me.PayMoney(Cost * heroes.Count);
        Me.Count("growth");
        foreach (var one in heroes) Me.Part(one);
        var lapis = heroes.Count * 2;
        Me.Purse.LapisLazuli += lapis;
        var grown = Wire.Node(Cards.Grow(Me, hero, Experience(heroes)));
        return new { diff = grown["diff"]!.DeepClone(), card = grown["card"]!.DeepClone(),
            lapisLazuli = new { iconId = 60030001, nowQuantity = Me.Purse.LapisLazuli, addQuantity = lapis, colorCode = "default" } };
    }

    private object Difference(Owned before, Owned after) =>
        Cards.Difference(before, Cards.Own(World.Heroes[before.Id], before.Level, before.Rank), Cards.Own(World.Heroes[after.Id], after.Level, after.Rank),
            after.Exp - before.Exp, after.Level - before.Level);
}

/// <summary>What one step of a hero's career needs, changes and costs. The wire names are misspelt and stay so.</summary>
internal abstract class Career : CallGroup
{
    protected object Change(Owned before, Owned after) =>
        Cards.Difference(before, Cards.Own(World.Heroes[before.Id], before.Level, before.Rank), Cards.Own(World.Heroes[after.Id], after.Level, after.Rank));

    protected object Done(Owned hero)
    {
        Me.Count("growth");
        Me.Changed(hero.Seq);
        return Cards.Card(Me, hero);
    }
}

internal sealed class Classup : Career
{
    private const int Scroll = 17010001, Bell = 17010002, Fang = 17010003, Cost = 3000, LastRank = 3, Needed = 1;

    /// <summary>Those nearer to order ring the bell, the others wear the fang.</summary>
    private static int Way(Owned hero) => hero.Law >= hero.Chaos ? Bell : Fang;

    private static int Level(Owned hero) => hero.Rank * 20;

    public object Simulate(long seq)
    {
        var hero = Me.Hero(seq);
        var after = hero.Copy();
        after.Rank = Math.Min(LastRank, hero.Rank + 1);
        Item scroll = World.Items[Scroll], way = World.Items[Way(hero)];
        return new
        {
            cost = Cost,
            classItemId = scroll.Id,
            classItemIconId = scroll.Icon,
            classItemName = scroll.Name,
            classItemNeedQuantity = Needed,
            classItemQuantity = Me.Bag.Count(scroll.Id),
            chaosLawItemId = way.Id,
            chaosLawItemIconId = way.Icon,
            chaosLawItemName = way.Name,
            chaosLawItemNeedQuantity = Needed,
            chaosLawItemQuantity = Me.Bag.Count(way.Id),
            diff = Change(hero, after),
            simulateCard = Cards.Card(Me, after),
        };
    }

    public object GetCondition(long seq)
    {
        var hero = Me.Hero(seq);
        Item scroll = World.Items[Scroll], way = World.Items[Way(hero)];
        return new
        {
            word = $"レベル{Level(hero)}になると昇級できます。",
            is_condition_1 = hero.Level >= Level(hero),
            is_condition_2 = hero.Rank < LastRank,
            is_condition_3 = Me.Bag.Count(scroll.Id) >= Needed,
            is_condition_4 = Me.Bag.Count(way.Id) >= Needed,
            classItemIconId = scroll.Icon,
            classItemName = scroll.Name,
            classItemQuantity = Me.Bag.Count(scroll.Id),
            classItemNeedQuantity = Needed,
            chaosLawItemIconId = way.Icon,
            chaosLawItemName = way.Name,
            chaosLawItemQuantity = Me.Bag.Count(way.Id),
            chaosLawItemNeedQuantity = Needed,
        };
    }

    public object Excute(long seq)
    {
        var hero = Me.Hero(seq);
        if (hero.Rank >= LastRank || hero.Level < Level(hero)) throw new Refusal("the hero is not ready");
        if (Me.Bag.Count(Scroll) < Needed || Me.Bag.Count(Way(hero)) < Needed) throw new Refusal("an item is missing");
        Me.PayMoney(Cost);
        Me.Use(Scroll, Needed);
        Me.Use(Way(hero), Needed);
        hero.Rank++;
        var card = Wire.Node(Done(hero));
        card["promotion_message"] = $"{World.Jobs.First(job => job.Id == World.Heroes[hero.Id].Job && job.Rank == hero.Rank).Name}の名を、今日から。";
        return card;
    }
}

/// <summary>Raises the level that a hero can reach.</summary>
internal sealed class UpperLevel : Career
{
    private const int Feather = 17110001, Step = 10, Highest = 90;

    public object Simulate(long seq)
    {
        var hero = Me.Hero(seq);
        var after = hero.Copy();
        after.MaxLevel = Math.Min(Highest, hero.MaxLevel + Step);
        var item = World.Items[Feather];
        return new
        {
            cardId = hero.Id,
            needLevel = hero.MaxLevel,
            materialItemId = item.Id,
            materialItemIconId = item.Icon,
            materialItemName = item.Name,
            needMaterialItemQuantity = 1,
            materialItemQuantity = Me.Bag.Count(item.Id),
            needMaterialCardName = World.Heroes[hero.Id].Name,
            needMaterialCardQuantity = 1,
            materialCards = Twins(hero).Select(twin => Cards.Card(Me, twin)),
            checkStatus = hero.Level < hero.MaxLevel || hero.MaxLevel >= Highest ? 2 : Me.Bag.Count(item.Id) == 0 && !Twins(hero).Any() ? 3 : 1,
            diff = Change(hero, after),
            simulateCard = Cards.Card(Me, after),
            addSkills = Array.Empty<object>(),
        };
    }

    private IEnumerable<Owned> Twins(Owned hero) => Me.Roster.Heroes.Where(other => other.Id == hero.Id && other != hero && !Me.Needs(other));

    public object ExcuteByItem(long seq) => Raise(seq, hero => Me.Use(Feather));

    public object ExcuteByCard(long seq, long twin) =>
        Raise(seq, hero => Me.Part(Twins(hero).FirstOrDefault(other => other.Seq == twin) ?? throw new Refusal("that hero cannot help")));

    private object Raise(long seq, Action<Owned> pay)
    {
        var hero = Me.Hero(seq);
        if (hero.Level < hero.MaxLevel || hero.MaxLevel >= Highest) throw new Refusal("the hero is not ready");
        pay(hero);
        hero.MaxLevel = Math.Min(Highest, hero.MaxLevel + Step);
        return Done(hero);
    }
}

/// <summary>Makes a hero shine one grade brighter, once.</summary>
internal sealed class RarityUp : Career
{
    private const int Feather = 17110001, Charm = 17110002, Level = 40, Needed = 2;

    public object Simulate(long seq)
    {
        var hero = Me.Hero(seq);
        Item charm = World.Items[Charm], feather = World.Items[Feather];
        var rarity = World.Heroes[hero.Id].Rarity;
        var after = hero.Copy();
        after.Shines = true;
        return new
        {
            cardId = hero.Id,
            beforeRarity = rarity,
            afterRarity = rarity + 1,
            needLevel = Level,
            tribeItemId = charm.Id,
            tribeItemIconId = charm.Icon,
            tribeItemName = charm.Name,
            tribeItemNeedQuantity = Needed,
            tribeItemQuantity = Me.Bag.Count(charm.Id),
            rarityUpItemId = feather.Id,
            rarityUpItemIconId = feather.Icon,
            rarityUpItemName = feather.Name,
            rarityUpItemNeedQuantity = Needed,
            rarityUpItemQuantity = Me.Bag.Count(feather.Id),
            checkStatus = Status(hero),
            diff = Cards.Difference(hero, Cards.Full(Me, hero), Cards.Full(Me, after)),
            simulateCard = Cards.Card(Me, after),
            addSkills = Array.Empty<object>(),
        };
    }

    // 1 can, 2 level, 3 class, 4 items
    private int Status(Owned hero) =>
        hero.Shines || hero.Level < Level ? 2 : hero.Rank < 2 ? 3 : Me.Bag.Count(Charm) < Needed || Me.Bag.Count(Feather) < Needed ? 4 : 1;

    public object Excute(long seq)
    {
        var hero = Me.Hero(seq);
        if (Status(hero) != 1) throw new Refusal("the hero is not ready");
        Me.Use(Charm, Needed);
        Me.Use(Feather, Needed);
        hero.Shines = true;
        return Done(hero);
    }
}
