namespace Server.Calls;

/// <summary>Feeds heroes and crows to a hero.</summary>
sealed class Synthesis : CallGroup
{
    const int Most = 15;

    (Owned Hero, List<Owned> Food, List<OwnedCrow> Crows) Chosen(long seq, long[] food)
    {
        var crows = Me.Roster.Crows.Where(crow => food.Contains(crow.Seq)).ToList();
        var heroes = food.Distinct().Except(crows.Select(crow => crow.Seq)).Select(Me.Hero).ToList();
        if (heroes.Count + crows.Count is 0 or > Most || heroes.Any(hero => hero.Seq == seq || Me.Needs(hero)) || crows.Any(crow => crow.Locked))
            throw new Overtaken("somebody among them is needed");
        return (Me.Hero(seq), heroes, crows);
    }

    public object Simulate(long seq, long[] food)
    {
        var (hero, heroes, crows) = Chosen(seq, food);
        var (experience, cost) = (Food.Worth(World, hero, heroes, crows), Food.Cost(World, heroes, crows));
        var after = hero.Copy();
        after.Exp = Food.Eaten(hero, experience);
        return new { synthesisExp = experience, synthesisCost = cost, needMoney = cost, diff = Difference(hero, after), simulateCard = Cards.Card(Me, after) };
    }

    public object Synthesize(long seq, long[] food)
    {
        var (hero, heroes, crows) = Chosen(seq, food);
        var experience = Food.Worth(World, hero, heroes, crows);
        Me.PayMoney(Food.Cost(World, heroes, crows));
        Me.Count("growth");
        var lapis = Food.Lapis(World, heroes, crows);
        var before = hero.Copy();
        hero.Practice = Math.Min(Skills.MostPractice, hero.Practice + heroes.Count(other => other.Id == hero.Id));
        foreach (var one in heroes) Me.Part(one);
        Me.Part(crows);
        Me.Purse.LapisLazuli += lapis;
        var grown = Wire.Node(Cards.Grow(Me, hero, experience));
        grown["diff"]!["skills"] = Wire.Node(Gains(before, hero));
        return new { diff = grown["diff"]!.DeepClone(), card = grown["card"]!.DeepClone(),
            lapisLazuli = new { iconId = 37010001, nowQuantity = Me.Purse.LapisLazuli, addQuantity = lapis, colorCode = "default" } };
    }

    /// <summary>Skills that have risen, with their levels gained, and those that are new.</summary>
    IEnumerable<object> Gains(Owned before, Owned after)
    {
        var known = World.Heroes[after.Id];
        foreach (var (i, (skill, lesson)) in Skills.All(World, after).Index())
        {
            var (levels, isNew) = (i == 0 ? after.Practice - before.Practice : 0, lesson is not null && !lesson.IsMet(known, before) && lesson.IsMet(known, after));
            if (levels == 0 && !isNew) continue;
            var json = Wire.Node(Skills.Json(World, after, i, skill, lesson));
            (json["level"], json["release_status"]) = (levels, isNew ? 1 : 0);
            yield return json;
        }
    }

    object Difference(Owned before, Owned after) =>
        Cards.Difference(before, Cards.Full(Me, before), Cards.Full(Me, after),
            after.Exp - before.Exp, after.Level - before.Level);
}

/// <summary>What one step of a hero's career needs, changes and costs. The wire names are misspelt and stay so.</summary>
abstract class Career : CallGroup
{
    protected object Change(Owned before, Owned after) =>
        Cards.Difference(before, Cards.Full(Me, before), Cards.Full(Me, after));

    protected object Done(Owned hero)
    {
        Me.Count("growth");
        Me.Changed(hero.Seq);
        return Cards.Card(Me, hero);
    }
}

sealed class Classup : Career
{
    const int Needed = Careers.ClassItems;

    /// <summary>Those who love order ring the bell, the others wear the fang.</summary>
    Item Way(Owned hero) => World.Items[Careers.WayItem(World.Heroes[hero.Id])];

    public object Simulate(long seq)
    {
        var hero = Me.Hero(seq);
        var after = hero.Copy();
        after.Rank = Math.Min(Careers.LastRank, hero.Rank + 1);
        Item scroll = World.Items[Careers.Scroll], way = Way(hero);
        return new
        {
            cost = Careers.ClassCost,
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
        Item scroll = World.Items[Careers.Scroll], way = Way(hero);
        var needsBattles = hero.Level < Careers.ClassLevel(hero) || !Careers.HasSide(hero);
        return new
        {
            word = Missing(hero),
            // Each opens the ways to what is missing: 1 the main quests, 2 gifts, which help nobody here, 3 and 4 the weekday quests.
            is_condition_1 = needsBattles,
            is_condition_2 = false,
            is_condition_3 = needsBattles || Me.Bag.Count(scroll.Id) < Needed,
            is_condition_4 = Me.Bag.Count(way.Id) < Needed,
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

    /// <summary>How much of each is left, and where it is to be had.</summary>
    string Missing(Owned hero)
    {
        var shrine = World.Places.First(place => place is { Kind: QuestKind.Daily, Part: Careers.Shrine });
        return string.Join('\n', new[]
        {
            hero.Level < Careers.ClassLevel(hero) ? $"レベル{Careers.ClassLevel(hero)}まで、あと{Careers.ClassLevel(hero) - hero.Level}です。" : "",
            !Careers.HasSide(hero) ? $"戦にあと{Sides.BattlesLeft(hero)}回勝つと、{(World.Heroes[hero.Id].Side == "law" ? "秩序" : "混沌")}の値が満ちます。" : "",
            Me.Bag.Count(Careers.Scroll) < Needed || Me.Bag.Count(Way(hero).Id) < Needed ? $"昇級の品は{shrine.Name}（{shrine.Weekdays}）と商店にあります。" : "",
        }.Where(line => line != ""));
    }

    public object Excute(long seq)
    {
        var hero = Me.Hero(seq);
        if (!Careers.CanClassUp(Me, hero)) throw new Overtaken("the hero is not ready");
        Me.PayMoney(Careers.ClassCost);
        Me.Use(Careers.Scroll, Needed);
        Me.Use(Way(hero).Id, Needed);
        hero.Rank++;
        var card = Wire.Node(Done(hero));
        card["promotion_message"] = $"{Sides.JobName(World, World.Heroes[hero.Id], hero.Rank)}の名を、今日から。";
        return card;
    }
}

/// <summary>Raises the level that a hero can reach.</summary>
sealed class UpperLevel : Career
{
    public object Simulate(long seq)
    {
        var hero = Me.Hero(seq);
        var after = hero.Copy();
        after.MaxLevel = Math.Min(Careers.HighestLimit, hero.MaxLevel + Careers.LimitStep);
        var item = World.Items[Careers.Feather];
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
            materialCards = Careers.Twins(Me, hero).Select(twin => Cards.Card(Me, twin)),
            // The item's button follows the status, the twins' the list of them.
            checkStatus = !Careers.HasLimitToBreak(World, hero) || hero.Level < hero.MaxLevel ? 2 : Me.Bag.Count(item.Id) == 0 ? 3 : 1,
            diff = Change(hero, after),
            simulateCard = Cards.Card(Me, after),
            addSkills = Array.Empty<object>(),
        };
    }

    public object ExcuteByItem(long seq) => Raise(seq, hero => Me.Use(Careers.Feather));

    public object ExcuteByCard(long seq, long twin) =>
        Raise(seq, hero => Me.Part(Careers.Twins(Me, hero).FirstOrDefault(other => other.Seq == twin) ?? throw new Overtaken("that hero cannot help")));

    object Raise(long seq, Action<Owned> pay)
    {
        var hero = Me.Hero(seq);
        if (!Careers.HasLimitToBreak(World, hero) || hero.Level < hero.MaxLevel) throw new Overtaken("the hero is not ready");
        pay(hero);
        hero.MaxLevel = Math.Min(Careers.HighestLimit, hero.MaxLevel + Careers.LimitStep);
        return Done(hero);
    }
}

/// <summary>Makes a hero shine one grade brighter, once.</summary>
sealed class RarityUp : Career
{
    const int Needed = Careers.RarityItems;

    public object Simulate(long seq)
    {
        var hero = Me.Hero(seq);
        Item charm = World.Items[Careers.Charm], feather = World.Items[Careers.Feather];
        var rarity = World.Heroes[hero.Id].Rarity;
        var after = hero.Copy();
        after.Shines = true;
        return new
        {
            cardId = hero.Id,
            beforeRarity = rarity,
            afterRarity = rarity + 1,
            needLevel = Careers.RarityLevel,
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
            checkStatus = Careers.RarityStatus(Me, hero),
            diff = Cards.Difference(hero, Cards.Full(Me, hero), Cards.Full(Me, after)),
            simulateCard = Cards.Card(Me, after),
            addSkills = Skills.Opened(World, hero, after),
        };
    }

    public object Excute(long seq)
    {
        var hero = Me.Hero(seq);
        if (Careers.RarityStatus(Me, hero) != 1) throw new Overtaken("the hero is not ready");
        Me.Use(Careers.Charm, Needed);
        Me.Use(Careers.Feather, Needed);
        hero.Shines = true;
        return Done(hero);
    }
}
