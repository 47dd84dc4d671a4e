using System.Text.Json.Nodes;

namespace Server;

// What a quest brings when it is won or read to its end.
sealed partial class Guide
{
    /// <summary>The first battle is told by another call while its lesson goes on, so nothing has been won here yet. All others are fought.</summary>
    public object FinishLesson()
    {
        if (me.Profile.Tutorials.ContainsKey(Calls.Tutorial.FirstBattle) && Quest.Id == FirstBattle && Now.Wave < Quest.Waves.Count)
        {
            var battle = Play(LessonStart(), LessonRounds, LessonSkillRound);
            (Now.Wave, Now.Rounds, Now.SkillsUsed) = (Quest.Waves.Count, battle.Round, battle.SkillsUsed);
            Now.Boxes.AddRange(battle.Units.Where(unit => unit.Drop > 0).Select(unit => unit.Drop));
        }
        return Finish();
    }

    public object Finish(bool skipped = false)
    {
        if (Now.Wave < Quest.Waves.Count) throw new Overtaken("the battles are not won");
        var (quest, run) = (Quest, Now);
        var isFought = quest.Waves.Count > 0;
        var deck = me.Decks[run.Deck];
        var done = journey.Quests.TryGetValue(quest.Id, out var before) ? before : journey.Quests[quest.Id] = new();
        var first = done.Times++ == 0;
        me.Count("quests");
        if (isFought)
        {
            me.Of<Merits>().Finish(me, deck);
            // Also when the program ended in the middle of its lesson.
            me.Learned(Calls.Tutorial.FirstBattle);
        }
        if (first) Road.Pass(me, quest.Id);
        // Who passes the battle over meets what was met before.
        bool IsMet((int Id, string Text, Func<Run, bool> Met) target) => skipped ? done.Targets.Contains(target.Id) : target.Met(run);
        HashSet<int> met = isFought ? [.. Targets.All.Where(IsMet).Select(target => target.Id)] : [];
        var (had, old) = (done.Targets.Count, done.Targets.ToHashSet());
        done.Targets.UnionWith(met);
        var prizes = Targets.Prizes.Where(prize => had < prize.Needed && done.Targets.Count >= prize.Needed).ToList();
        foreach (var prize in prizes) me.Receive(prize.Gives);

        var size = (10 + quest.Level) * Math.Max(1, quest.Waves.Count);
        // The vault is there for money.
        var money = Raised(size * (quest is { Kind: QuestKind.Daily, Part: 2 } ? 9 : 3), run.Bets[0], Item.MoneyBoost);
        var experience = Raised(size * Teaches(quest, first) * Lesson(quest, deck) / 10, run.Bets[1], Item.ExpBoost);
        var gained = me.Learn(size * 2);
        me.Receive("money", money);
        me.Purse.BattleCoin += 5 * quest.Waves.Count;
        var gains = isFought ? me.Of<Standings>().Finish(me, quest, run.Bets[0], deck) : [];

        var heroes = isFought ? deck.Members.Select(me.Hero).ToList() : [];
        var growth = heroes.ConvertAll(hero => Cards.Grow(me, hero, experience));
        if (heroes.Count > 0) me.Of<Bonds>().Fight(heroes.Select(hero => hero.Id));
        if (skipped)
        {
            var left = quest.Waves.SelectMany(wave => wave).Select((_, i) => Battle.Box(Luck.Of(100, quest.Id, QuestsDone, i)));
            run.Boxes.AddRange(left.Where(box => box > 0));
        }
        var drops = run.Boxes.Select((box, i) => Open(quest, Math.Min(4, box + run.Bets[2]), i)).ToList();
        var next = world.Quests.Values.SkipWhile(other => other != quest).Skip(1).FirstOrDefault();
        if (next?.Kind != quest.Kind || next.Kind == QuestKind.Card || !IsOpen(next)) next = null;
        // Who has read a part to its end sees its film, and then its chapters.
        var part = world.Quests.Values.Where(other => other.Kind == quest.Kind && other.Part == quest.Part).ToList();
        var ends = first && quest.Kind == QuestKind.Main && part.TrueForAll(other => journey.IsDone(other.Id));
        var joined = first && isFought ? Joining.Meet(me, quest.Id) : null;
        journey.Now = null;
        return Wire.Join(Common(quest), Calls.DatedEvent.Told(me, gains), new
        {
            moneyQuestBetCount = run.Bets[0],
            expQuestBetCount = run.Bets[1],
            boxQuestBetCount = run.Bets[2],
            battleSkip = skipped,
            cardExp = isFought ? experience : 0,
            userExp = size * 2,
            money,
            cardExpColorCode = HasBoost(Item.ExpBoost) || first ? "yellow" : "white",
            moneyColorCode = HasBoost(Item.MoneyBoost) ? "yellow" : "white",
            battleCoin = 5 * quest.Waves.Count,
            growthCards = growth,
            // One of them speaks when nobody has reached a new level.
            halfHpCardId = run.Hurt,
            deadCardId = run.Beaten,
            dropCard = quest.Kind == QuestKind.Event ? null : joined,
            eventGetCard = quest.Kind == QuestKind.Event ? joined : null,
            drop = drops,
            target = isFought ? Targets.All.Select(target => new
            {
                targetId = target.Id,
                targetDescription = target.Text,
                targetClear = old.Contains(target.Id) ? 2 : met.Contains(target.Id) ? 1 : 0,
            }) : [],
            rankPrize = isFought ? Targets.PrizeJson(world, Targets.Prizes) : null,
            userLevel = new { diffUserLevel = gained, isResourceLimit = false },
            firstAttained = first,
            nextQuest = (next ?? (ends ? part[0] : null)) is { } place ? Stage(place) : null,
            battleSkipFlag = isFought,
            scenarioFlg = !isFought,
            animationFlg = ends,
            limitTimeQuestId = isFought ? me.Of<HourParts>().Appear(me) : 0,
            uncheckQuest = isFought ? Calls.QuestBranch.News(me) : null,
            // Back to the list when the stage has closed meanwhile, with its day.
            isTop = !IsOpen(quest),
            deckIndex = run.Deck,
            popupType = first && next is not null ? Opened(quest, next) : 0,
        });
    }

    /// <summary>What the way has led to: 1 a stage, 2 a chapter, 3 a part.</summary>
    static int Opened(Quest quest, Quest next)
    {
        if (next.Part != quest.Part) return 3;
        return next.Chapter != quest.Chapter ? 2 : 1;
    }

    /// <summary>A stage teaches most when it is won for the first time, and one of the story so much that the next is in reach. Who comes again learns most in the dojo.</summary>
    static int Teaches(Quest quest, bool first)
    {
        if (first) return quest.Kind == QuestKind.Main ? 2 * (10 + quest.Level) : 10;
        return quest is { Kind: QuestKind.Daily, Part: 1 } ? 7 : 3;
    }

    /// <summary>A stone laid on it adds half, and so does an item while it lasts.</summary>
    int Raised(int amount, int stones, int boost) => amount * (2 + stones) / 2 * (HasBoost(boost) ? 3 : 2) / 2;

    int QuestsDone => me.Of<Tally>().Counts["quests"];

    /// <summary>In tenths: who stands above a stage learns less there, by one for every ten levels and never less than half.</summary>
    int Lesson(Quest quest, Formation deck) => 10 - Math.Clamp((int)Math.Ceiling((Level(me, deck) - quest.Level) / 10), 0, 5);

    public static double Level(Player me, Formation deck) => deck.Members.Select(seq => me.Hero(seq).Level).DefaultIfEmpty().Average();

    /// <summary>The lantern and the mirror give half as much again while they last.</summary>
    bool HasBoost(int sub) => me.Bag.Effects.Keys.Any(item => world.Items.GetValueOrDefault(item)?.Sub == sub && me.HasEffect(item));

    /// <summary>What lies in a box is told by drops.txt; the better ones also hold what the stage is known for.</summary>
    object Open(Quest quest, int box, int number)
    {
        var rows = world.Tables.Rows<Drops>("drops").Where(row => row.Box == box).ToList();
        var here = rows.Find(row => row.Kind == quest.Kind && row.Part == quest.Part)
            ?? rows.Find(row => row.Kind == quest.Kind && row.Part == 0)
            ?? rows.First(row => row.Part == 0);
        // Nobody finds a recipe twice.
        var choice = here.Goods.All.Where(good => good.Kind != "recipe" || !me.Bag.Recipes.Contains(good.Id)).ToList();
        if (box >= 3) choice.AddRange(quest.Rare.Select(id => new Good("item", id, 1)));
        var found = choice[Luck.Of(choice.Count, QuestsDone, quest.Id, number)];
        me.Receive(new Goods(found));
        var crow = found.Kind == "crow" ? Wire.Node(new { itemId = found.Icon(world), itemName = found.Name(world) }) : new JsonObject();
        return Wire.Join(found.Json(world), crow, new { displayIndex = number + 1, rarity = box, toolTip = found.Description(world) });
    }
}

/// <summary>What may lie in the boxes of a part of the quests, 1 to 4 by their worth; part 0 is for all others of the kind.</summary>
sealed record Drops(QuestKind Kind, int Part, int Box, Goods Goods);
