namespace Server.Calls;

/// <summary>The shelf of stories that the player has already lived through.</summary>
sealed class ScenarioCollection : CallGroup
{
    IEnumerable<Server.Quest> Known(QuestKind kind) =>
        World.Quests.Values.Where(quest => quest.Kind == kind && World.Stories.Has(quest.Id.ToString()) && (Me.Of<Journey>().IsDone(quest.Id)
            || kind == QuestKind.Event && quest.Part == Journey.LockedPart && Me.Of<Journey>().HasKey));

    string Place(Server.Quest quest, int chapter) =>
        World.Places.FirstOrDefault(place => place.Kind == quest.Kind && place.Part == quest.Part && place.Chapter == chapter)?.Name ?? "";

    object Record(Server.Quest quest) => new
    {
        questId = quest.Id.ToString(),
        partId = quest.Part.ToString(),
        chapterId = quest.Chapter.ToString(),
        stageId = quest.Stage.ToString(),
        cardId = quest.Card.ToString(),
        questName = quest.Name,
        questType = ((int)quest.Kind).ToString(),
        partName = Place(quest, 0),
        chapterName = Place(quest, quest.Chapter),
    };

    /// <summary>Events whose stories open one another: a page of their own shows them.</summary>
    IEnumerable<object> Branching => World.Tables.Rows<QuestBranch.Branch>("branches").Where(story => Me.Of<QuestBranch.Read>().Stories.Contains(story.Id))
        .Select(story => Me.Calendar.Find($"{story.Event}")).OfType<Festival>().Distinct()
        .Select(festival => new { partId = festival.Part, eventId = festival.Id, partName = festival.Name, stages = new { } });

    public object GetScenarioCollections() => new
    {
        mainQuests = Known(QuestKind.Main).GroupBy(quest => quest.Part).ToDictionary(part => part.Key.ToString(), part => new
        {
            partName = Place(part.First(), 0),
            chapters = part.GroupBy(quest => quest.Chapter).ToDictionary(chapter => chapter.Key.ToString(), chapter => new
            {
                chapterName = Place(chapter.First(), chapter.Key),
                stages = chapter.ToDictionary(quest => quest.Stage.ToString(), Record),
            }),
        }),
        cardQuests = Known(QuestKind.Card).GroupBy(quest => quest.Card)
            .ToDictionary(card => card.Key.ToString(), card => card.ToDictionary(quest => quest.Stage.ToString(), Record)),
        eventQuests = Known(QuestKind.Event).GroupBy(quest => quest.Part).Select(part => new
        {
            partId = part.Key,
            eventId = "0",
            partName = Place(part.First(), 0),
            stages = part.ToDictionary(quest => quest.Id.ToString(), Record),
        }).Concat(Branching),
        couplingQuests = World.Tables.Rows<Pair>("pairs").Where(pair => Me.Owns(pair.One) && Me.Owns(pair.Other)).GroupBy(pair => pair.Group)
            .ToDictionary(group => group.Key, group => group.GroupBy(pair => $"{pair.One}_{pair.Other}")
                .ToDictionary(pair => pair.Key, pair => pair.Select(Record).ToList())),
    };

    object Record(Pair pair)
    {
        var (one, other) = (World.Heroes[pair.One], World.Heroes[pair.Other]);
        return new
        {
            questId = pair.Id.ToString(),
            questName = pair.Name,
            card_id_1 = one.Id,
            card_id_2 = other.Id,
            card_name_1 = one.Name,
            card_name_2 = other.Name,
            rarity_1 = one.Rarity,
            rarity_2 = other.Rarity,
            color_type_1 = 0,
            color_type_2 = 0,
            tribe_1 = one.Tribe.ToString(),
            tribe_2 = other.Tribe.ToString(),
            bg_type_1 = Cards.Background(one.Rarity),
            bg_type_2 = Cards.Background(other.Rarity),
        };
    }

    public object GetCardQuests() => new { cards = Me.Roster.Heroes.Where(hero => Known(QuestKind.Card).Any(quest => quest.Card == hero.Id))
        .DistinctBy(hero => hero.Id).Select(hero => Cards.Card(Me, hero)) };
    public object GetQuestRecords() => GetScenarioCollections();
    public object GetMainQuestTitle(string part, int type) =>
        new { partName = World.Places.FirstOrDefault(place => (int)place.Kind == type && place.Part.ToString() == part && place.Chapter == 0)?.Name ?? "" };

    public object MainEnter(string id) => Me.Of<Reading>().Open(World, id);
    public object Next(int number) => Me.Of<Reading>().Answer(World, number);
}

/// <summary>Single stories, such as those that a development tool asks for.</summary>
sealed class Scenario : CallGroup
{
    public object MainEnter(string id) => Me.Of<Reading>().Open(World, id);
    public object Next(int number) => Me.Of<Reading>().Answer(World, number);
    public object Finish() => new { };
}

sealed class CouplingQuest : CallGroup
{
    public object MainEnter(string id) => Me.Of<Reading>().Open(World, id);
    public object Next(int number, string selection) => Me.Of<Reading>().Answer(World, number, selection);
    public object Finish() => new { };
    public object GiveUp() => new { };
}
