using System.Text.Json.Nodes;

namespace Server.Calls;

sealed class Quest : CallGroup
{
    internal override object InUser => new
    {
        status = new { isEventQuest = World.Quests.Values.Any(quest => quest.Kind == QuestKind.Event), EventParts, questBetStatus = Me.StoneState },
        resources = new { questBet = new { questBetStatus = Me.StoneState } },
    };

    internal override object AtHome => new
    {
        hasQuest = Guide.IsUnderWay,
        questBetStatus = Me.StoneState,
        firstFiveMainQuestComplete = World.Quests.Values.Where(quest => quest.Kind == QuestKind.Main).Take(5).All(quest => Me.Of<Journey>().IsDone(quest.Id)),
    };

    Guide Guide => new(Me);

    /// <summary>Those that can be entered now: pages of events rest their ways to the others.</summary>
    IEnumerable<int> EventParts => EventsOpen.Select(quest => quest.Part);

    /// <summary>The first stage of each event that is open.</summary>
    IEnumerable<Server.Quest> EventsOpen => World.Quests.Values.Where(quest => quest is { Kind: QuestKind.Event, Chapter: 1, Stage: 1 } && Guide.IsOpen(quest));

    IEnumerable<object> Stages(QuestKind kind, Func<Server.Quest, bool>? which = null) =>
        World.Quests.Values.Where(quest => quest.Kind == kind && which?.Invoke(quest) != false && Guide.IsReached(quest)).Select(Guide.Stage);

    /// <summary>The tab of the events is marked while one of its parts is new to the player.</summary>
    object QuestBadge => new { questType = EventsOpen.Any(quest => !Me.Of<Journey>().IsDone(quest.Id)) ? (int)QuestKind.Event : 0 };

    public object AllQuests() => new { mainQuests = Stages(QuestKind.Main), dailyQuests = Stages(QuestKind.Daily), eventQuests = Stages(QuestKind.Event), QuestBadge };
    public object MainQuests() => new { quests = Stages(QuestKind.Main), QuestBadge };
    public object DailyQuests() => new { quests = Stages(QuestKind.Daily), QuestBadge };
    public object EventQuests() => new { quests = Stages(QuestKind.Event), QuestBadge };
    public object CardQuests(int cardId) => Stages(QuestKind.Card, quest => quest.Card == cardId);

    public object GetCardQuestCardsAll()
    {
        var heroes = World.Quests.Values.Where(quest => quest.Kind == QuestKind.Card).Select(quest => quest.Card).ToHashSet();
        var cards = Me.Roster.Heroes.Where(hero => heroes.Contains(hero.Id)).DistinctBy(hero => hero.Id).Select(hero => Cards.Card(Me, hero)).ToList();
        return new { cards, totalCardCount = cards.Count };
    }
    public object GetCardQuestNeedCardsAll() => GetCardQuestCardsAll();

    /// <summary>What a deck selection asks again before it starts: stones, time left and, on request, the decks.</summary>
    public object GetData(int questId, bool withDeck = false)
    {
        var data = Wire.Node(Guide.Stage(Find(questId)));
        data["quest_bet_status"] = Me.StoneState;
        data["need_remainder_time"] = Me.Purse.StoneWait;
        if (withDeck) data["decks"] = Wire.Node(Group<Deck>().GetAll());
        return data;
    }

    /// <summary>Opens a part for an hour, once for each time that the player's screen has shown as left.</summary>
    public object OpenQuest(int kind, long part, int left)
    {
        var first = World.Quests.Values.FirstOrDefault(quest => (int)quest.Kind == kind && quest.Part == part);
        var place = (first is null ? null : HourParts.Find(World, first)) ?? throw new Refusal("the part needs no opening");
        var hours = Me.Of<HourParts>();
        if (left > 0 && hours.TimesLeft(place) == left) hours.Open(place);
        return new { questRestTime = hours.Left(place.Part), openLimitCount = hours.TimesLeft(place) };
    }

    /// <summary>For developers: no quest has to be reached first.</summary>
    public object DebugEnter(string questId, int deck) => Guide.Enter(Find(int.TryParse(questId, out var id) ? id : 0), deck, false, 0, [0, 0, 0], false, isTest: true);
    public object SpecialEnter(int chapter, int stage, int deck, bool skip) => throw new Refusal("there are no special quests");
    public object LabyrinthEnter(int id, int deck, bool skip) => throw new Refusal("there is no labyrinth");
    public object CharacterEnter(int card, int stage, int deck, bool skip) => throw new Refusal("there are no such quests");

    public object MainEnter(int questId, int deck, bool skip, int money, int exp, int box, bool battleSkip) =>
        Guide.Enter(Find(questId), deck, skip, money + exp + box, [money, exp, box], battleSkip);

    /// <summary>These have a price; the main quest only takes what is staked.</summary>
    public object DailyEnter(int questId, int deck, bool skip, int bet, bool battleSkip)
    {
        var quest = Find(questId);
        // It was open when the player chose it: the day or the event's week has ended meanwhile.
        if (!Guide.IsOpen(quest)) return JsonValue.Create(false);
        if (bet < quest.Stones) throw new Refusal($"the quest asks for {quest.Stones} stones");
        return Guide.Enter(quest, deck, skip, bet, [bet, bet, 0], battleSkip);
    }

    public object EventEnter(int questId, int deck, bool skip, int bet, bool battleSkip) => DailyEnter(questId, deck, skip, bet, battleSkip);
    public object CardEnter(int questId, int deck, bool skip) => Guide.Enter(Find(questId), deck, skip, 0, [0, 0, 0], false);

    public object HasQuest() => JsonValue.Create(Guide.IsUnderWay);
    public object Restore() => Guide.Restore();
    public object NextScenario(int number, bool red, string selection) => new { commands = Guide.Answer(selection) };

    public object Battle() => new { battleCount = Guide.Begin() };
    public object StartRound() => Guide.Fight().StartRound();
    public object EndRound()
    {
        var won = Guide.Fight().EndRound();
        return new JsonObject { ["win"] = won, ["has_next"] = won == true && Guide.HasNext };
    }
    public object PlayerSkill(int slot, int index) => Guide.Fight().UseSkill(slot, index);
    public object RecoverVitality(int index = 0)
    {
        var battle = Guide.Fight();
        if (battle.CanRecover(index)) Me.Pay(World.Price("gauge"));
        battle.Recover();
        return battle.SkillFlags;
    }
    public object Retry()
    {
        var battle = Guide.Fight();
        if (battle.Won == false) Me.Pay(World.Price("continue"));
        battle.Retry();
        return new { };
    }
    public object Next() => Guide.Next();
    public object Finish() => Guide.Finish();
    public object TutorialFinish() => Guide.FinishLesson();
    public object GiveUp()
    {
        Guide.GiveUp();
        return new { };
    }

    public object GetQuestBetStatus() => new { questBetStatus = Me.StoneState, needRemainderTime = Me.Purse.StoneWait };

    public object GetQuestBetNeedMagic()
    {
        var (one, all) = (StonePrice, FullPrice);
        return new
        {
            recoveryNeedMagic = one,
            isHaveRecoveryNeedMagic = Me.Purse.Magic >= one,
            minusRecoveryNeedMagic = Math.Max(0, Me.Purse.Magic - one),
            fullRecoveryNeedMagic = all,
            isHaveFullRecoveryNeedMagic = Me.Purse.Magic >= all,
            minusFullRecoveryNeedMagic = Math.Max(0, Me.Purse.Magic - all),
        };
    }

    public object QuestBetRecovery(int needMagic) => Recover(needMagic, StonePrice, 1);
    public object QuestBetFullRecovery(int needMagic) => Recover(needMagic, FullPrice, Purse.MaxStones - Me.Purse.Stones);

    int StonePrice => World.Price("jewel");
    int FullPrice => StonePrice * (Purse.MaxStones - Me.Purse.Stones);

    /// <summary>A price that has changed since the player saw it is shown again and not taken.</summary>
    object Recover(int shown, int price, int stones)
    {
        if (Me.Purse.Stones == Purse.MaxStones) return new { isChange = true, useMagic = 0 };
        if (shown != price) return new { isChange = true, useMagic = price };
        Me.Pay(price);
        Me.Purse.Stones += stones;
        return new { isChange = false, useMagic = price };
    }

    Server.Quest Find(int id) => World.Quests.GetValueOrDefault(id) ?? throw new Refusal($"no quest {id}");
}
