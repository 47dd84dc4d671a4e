using System.Text.Json.Nodes;

namespace Server;

/// <summary>Leads the player through one quest after the other. Calls may come twice; only what has not happened yet is done.</summary>
sealed partial class Guide(Player me)
{
    const int SkipPrice = 1;

    readonly World world = me.World;
    readonly Journey journey = me.Of<Journey>();

    Run Now => journey.Now ?? throw new Overtaken("no quest is under way");
    Quest Quest => world.Quests[Now.Quest];

    /// <summary>Whether the player can go on with a quest. Who left the first battle in the middle of its lesson is led there anew, or would never hear of special skills.</summary>
    public bool IsUnderWay => journey.Now is { } run && !(run is { Quest: FirstBattle, Wave: 0 } && me.Profile.Tutorials.ContainsKey(Calls.Tutorial.FirstBattle));

    /// <summary>A main stage is open when the one before it has been cleared, all others by the player's own road.</summary>
    public bool IsOpen(Quest quest)
    {
        if (quest.Kind == QuestKind.Daily && !(me.IsOpen("weekday") && IsToday(quest))) return false;
        if (quest.Kind == QuestKind.Event && !(quest.Part == Journey.LockedPart ? journey.HasKey : me.Of<Standings>().Lets(me, quest))) return false;
        if (quest.Kind != QuestKind.Main) return IsNext(quest);
        var main = world.Quests.Values.Where(other => other.Kind == QuestKind.Main).ToList();
        var place = main.IndexOf(quest);
        return place == 0 || journey.IsDone(main[place - 1].Id);
    }

    bool IsNext(Quest quest) => quest.Stage == 1 || journey.IsDone(quest.Id - 1);

    /// <summary>Each weekday part has its days; for players who are made up it is always one of them.</summary>
    bool IsToday(Quest quest) => me.Of<Road>().AllOpen || world.Places.First(place => place.Kind == quest.Kind && place.Part == quest.Part).IsOpenToday;

    /// <summary>
    /// Chapters show only when the player has come to them; what he opens by himself can be seen before, and the weekday parts.
    /// Of these the client chooses the last stage that it knows of, so it hears only of those that can be entered.
    /// </summary>
    public bool IsReached(Quest quest)
    {
        if (quest.Kind == QuestKind.Daily) return IsNext(quest);
        bool IsOfItsChapter(Quest other) => other.Part == quest.Part && other.Chapter == quest.Chapter && other.Card == quest.Card;
        return HourParts.Find(world, quest) != null || Opens(quest, IsOfItsChapter);
    }

    // The client's numbers for the frame of a part.
    const int EndsWithEvent = 2, Booster = 3;

    public object Stage(Quest quest)
    {
        var done = journey.Quests.GetValueOrDefault(quest.Id) ?? new();
        // The player may open such a part after he has heard of its stages.
        var hour = HourParts.Find(world, quest);
        var open = hour != null ? IsNext(quest) : IsOpen(quest);
        var left = quest.Kind == QuestKind.Event ? me.Of<Standings>().Left(me, quest) : 0;
        Place? Place(int chapter) => world.Places.FirstOrDefault(place => place.Kind == quest.Kind && place.Part == quest.Part && place.Chapter == chapter);
        return Wire.Join(Common(quest), new
        {
            partName = Place(0)?.Name ?? "",
            chapterName = Place(quest.Chapter)?.Name ?? "",
            description = quest.Id > FirstBattle ? quest.Description + Counsel.On(world, quest) : quest.Description,
            // A chapter is as new as its last stage.
            @new = done.Times == 0 && (open || quest.Card == 0 && IsReached(quest) && !journey.IsDone(FirstBeside(quest).Id)),
            partOpened = quest.Kind == QuestKind.Daily ? me.IsOpen("weekday") : Opens(quest, other => other.Part == quest.Part),
            chapterOpened = quest.Kind == QuestKind.Daily || Opens(quest, other => other.Part == quest.Part && other.Chapter == quest.Chapter),
            opened = open,
            isDisable = quest.Kind == QuestKind.Daily && !(me.IsOpen("weekday") && IsToday(quest)),
            scenarioFlg = quest.Waves.Count == 0 ? 1 : 0,
            aprilfoolFlg = quest.Id == Calls.DemoBattle.AprilStory ? 1 : 0,
            canSkip = done.Times > 0 ? 1 : 0,
            battleSkipFlag = done.Times > 0 && quest.Waves.Count > 0,
            // Parts of the event quests close with their event's week.
            openType = hour != null ? 1 : quest.Kind == QuestKind.Event && me.Of<Standings>().HasTime(me, quest) ? 2 : 0,
            openLimitCount = hour == null ? 0 : me.Of<HourParts>().TimesLeft(hour),
            openPopupDescription = hour == null ? "" : $"「{hour.Name}」を開放しますか？\n一時間のあいだ、何度でも遊べます。",
            questRestTime = left,
            // Until the event is over the part's own frame tells how long, and whether somebody is stronger there.
            periodType = hour != null || left == 0 ? 0 : Favours.HelpIn(world, quest) ? Booster : EndsWithEvent,
            boostWord = "攻撃上昇",
            mapImage = Place(quest.Chapter)?.Map ?? "bg_japan",
            posX = -300 + 130 * quest.Stage,
            posY = quest.Stage % 2 == 0 ? 40 : -40,
            target = quest.Waves.Count == 0 ? [] : Targets.All.Select(target => new { targetId = target.Id.ToString(), targetDescription = target.Text,
                targetClear = done.Targets.Contains(target.Id) ? "1" : "0" }),
            rankPrize = quest.Waves.Count == 0 ? [] : Targets.PrizeJson(world, Targets.Prizes),
            rareDrops = quest.Rare.Select((item, i) => new { displayIndex = (i + 1).ToString(), questId = quest.Id.ToString(), itemId = item.ToString(),
                itemName = world.Items[item].Name,
                itemIconId = world.Items[item].Icon.ToString(), rarity = 3 }),
            cardName = quest.Card == 0 ? "" : world.Heroes[quest.Card].Name,
            jobId = (quest.Card / 100000).ToString(),
            generation = quest.Card / 10000 % 10,
            rarity = quest.Card / 1000 % 10,
            tribe = quest.Card == 0 ? 0 : world.Heroes[quest.Card].Tribe,
            jobRank = 1,
        });
    }

    /// <summary>What the map tells of a stage and the result once more, since the next try begins there.</summary>
    object Common(Quest quest) => new
    {
        partId = quest.Part.ToString(),
        chapterId = quest.Chapter.ToString(),
        stageId = quest.Stage,
        questId = quest.Id.ToString(),
        questName = quest.Name,
        questType = (int)quest.Kind,
        cardId = quest.Card.ToString(),
        targetLv = quest.Level,
        needQuestBet = quest.Stones,
        dailyEventQuestBetCount = quest.Stones,
        needBattleSkipBet = SkipPrice,
        needDeckLv = quest.Level + 5,
        battleFlg = quest.Waves.Count > 0 && !world.Stories.Has(quest.Id.ToString()) ? 1 : 0,
        specialEffects = Favours.Effects(world, quest),
        challengeConditions = Favours.Conditions(world, quest),
    };

    Quest FirstBeside(Quest quest) => world.Quests.Values.First(other => (other.Kind, other.Part, other.Chapter, other.Card) == (quest.Kind, quest.Part, quest.Chapter, quest.Card));

    bool Opens(Quest quest, Func<Quest, bool> same) => IsOpen(world.Quests.Values.First(other => other.Kind == quest.Kind && same(other)));

    public object Enter(Quest quest, int deck, bool skip, int stones, int[] bets, bool skipBattle, bool isTest = false)
    {
        if (!isTest && !IsOpen(quest)) throw new Refusal("the quest is not open");
        // A story needs none, and the client may remember one that is no more.
        if (quest.Waves.Count == 0 && (deck < 0 || deck >= me.Decks.Count)) deck = 0;
        var story = world.Stories.Read(quest.Id.ToString());
        if (skipBattle) stones += SkipPrice;
        if (bets.Any(bet => bet < 0 || bet > me.Purse.Stones) || stones < 0 || stones > me.Purse.Stones) throw new Overtaken("not enough stones");
        if (quest.Waves.Count > 0)
        {
            if (!me.Of<Town>().CanSetOut(me, deck)) throw new Overtaken("the deck cannot fight");
            if (!Favours.LetsIn(world, quest, [.. me.Decks[deck].Members.Select(seq => world.Heroes[me.Hero(seq).Id])])) throw new Overtaken("not all of them may come");
            if (skipBattle && !journey.IsDone(quest.Id)) throw new Refusal("the battle cannot be skipped yet");
        }
        me.Purse.Spend(stones);
        journey.Now = new() { Quest = quest.Id, Deck = deck, Skip = skip, Bets = bets };
        if (skipBattle)
        {
            journey.Now.Wave = quest.Waves.Count;
            return Finish(skipped: true);
        }
        return Data(story.IsEmpty ? Plain(quest) : story.All);
    }

    /// <summary>What the client keeps of a quest while it runs; the battle screen loads its pictures by the units.</summary>
    object Data(JsonArray commands) => new
    {
        commands,
        questName = Quest.Name,
        Now.Skip,
        units = Quest.Waves.Count == 0 ? [] : Fight().UnitsJson,
        target = Targets.All.Select(target => new { targetId = target.Id.ToString(), targetDescription = target.Text, targetClear = "0" }),
        rankPrize = Targets.PrizeJson(world, Targets.Prizes),
        specialEffectDescription = "なし",
    };

    static JsonArray Plain(Quest quest) =>
    [
        new JsonObject { ["id"] = $"{quest.Id}_001", ["command"] = "show_background", ["args"] = new JsonArray(quest.Field, "", "", "", "300") },
        new JsonObject { ["id"] = $"{quest.Id}_002", ["command"] = "battle", ["args"] = new JsonArray("", quest.Field, "bgm_005") },
        new JsonObject { ["id"] = $"{quest.Id}_003", ["command"] = "end", ["args"] = new JsonArray() },
    ];

    JsonArray After()
    {
        var story = world.Stories.Read(Quest.Id.ToString());
        return story.IsEmpty ? [Plain(Quest)[2]!.DeepClone()] : story.AfterBattle;
    }

    public JsonArray Answer(string selection) =>
        world.Stories.Read(Quest.Id.ToString()).Choices.TryGetValue(selection, out var page) ? page : throw new Refusal($"no choice {selection}");

    public int Begin()
    {
        if (Now.Wave >= Quest.Waves.Count) throw new Overtaken("no battle is left");
        Now.Fighting = true;
        return Now.Wave + 1;
    }

    /// <summary>A won battle is left behind; the next one or the rest of the story follows.</summary>
    public object Next()
    {
        if (Now.Fighting)
        {
            var battle = Fight();
            if (battle.Won != true) throw new Overtaken("the battle is not won");
            Now.Fighting = false;
            Now.Rounds = Math.Max(Now.Rounds, battle.Round);
            Now.SkillsUsed = battle.SkillsUsed;
            Now.Vitality = battle.Vitality;
            Now.Fallen = Math.Max(Now.Fallen, battle.Fallen);
            Now.LeaderFell |= battle.LeaderFell;
            Now.Hurt = battle.Units.Find(unit => !unit.IsLeft && unit.Up && 2 * unit.Life <= unit.MaxLife)?.CardId ?? 0;
            Now.Beaten = battle.Units.Find(unit => !unit.IsLeft && !unit.Up)?.CardId ?? 0;
            Now.Boxes.AddRange(battle.Units.Where(unit => unit.Drop > 0).Select(unit => unit.Drop));
            journey.BattlesWon++;
            me.Count("battles");
            me.Count("enemies", battle.Units.Count(unit => unit.IsLeft));
            foreach (var hero in battle.Units.Where(unit => unit.Seq != 0).Select(unit => me.Find(unit.Seq)).OfType<Owned>()) Sides.Learn(world, hero);
            me.Of<Merits>().Fight(battle.Units.Where(unit => unit.Seq != 0));
            Tire(battle);
            Now.Wave++;
            if (Now.Wave < Quest.Waves.Count) Now.Battle = null;
        }
        return Data(After());
    }

    public bool HasNext => Now.Wave + 1 < Quest.Waves.Count;

    /// <summary>Souls that were lost in a battle stay lost until they have rested.</summary>
    void Tire(Battle battle)
    {
        foreach (var unit in battle.Units.Where(unit => unit.Seq != 0))
        {
            if (me.Find(unit.Seq) is not { } owned || owned.Soul <= unit.Soul) continue;
            owned.Soul = unit.Soul;
            owned.TiredAt = Clock.Now;
            me.Changed(owned.Seq);
        }
    }

    public void GiveUp()
    {
        if (journey.Now is null) return;
        if (Now.Fighting)
        {
            Tire(Fight());
            journey.BattlesLost++;
        }
        journey.Now = null;
    }

    public object Restore()
    {
        // A battle that was won before the program ended is behind the player.
        if (Now.Fighting && Fight().Won == true) Next();
        var story = world.Stories.Read(Quest.Id.ToString());
        var begun = Now.Fighting || Now.Wave > 0;
        return new
        {
            @base = Data(begun ? After() : story.IsEmpty ? Plain(Quest) : story.All),
            isBattle = Now.Fighting,
            lose = Now.Fighting && Fight().Won == false,
            battleCount = Now.Wave + 1,
            boxes = Now.Boxes,
            hasNext = !Now.Fighting && Now.Wave > 0 && Now.Wave < Quest.Waves.Count,
            battleScenario = new { args = ((story.IsEmpty ? null : story.Main.Find(record => (string)record["command"]! == "battle")) ?? Plain(Quest)[1]!)["args"]!.DeepClone() },
        };
    }
}
