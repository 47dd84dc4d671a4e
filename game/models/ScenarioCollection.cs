namespace Tarnesk.Models;

// The main-quest stories that can be replayed: parts, chapters and stages, each by the name of its member in the reply.

public class ScenarioCollectionMainQuests : Model
{
    public OrderedDictionary<string, ScenarioCollectionMainQuestPart> parts { get; private set; }

    public ScenarioCollectionMainQuests() { }
    public ScenarioCollectionMainQuests(JsonDictionary raw) : base(raw) { }
    protected override void Initialize(JsonDictionary raw) => parts = ReadMembers(raw, member => new ScenarioCollectionMainQuestPart(member));

    /// <summary>One record for each member that is an object.</summary>
    internal static OrderedDictionary<string, T> ReadMembers<T>(JsonDictionary raw, Func<JsonDictionary, T> read)
    {
        OrderedDictionary<string, T> members = [];
        foreach (var (key, value) in raw ?? [])
            if (value?.dictionary is { } member) members.Add(key, read(member));
        return members;
    }
}

public class ScenarioCollectionMainQuestPart : Model
{
    public string partName;
    public OrderedDictionary<string, ScenarioCollectionMainQuestChapter> chapters { get; private set; }

    public ScenarioCollectionMainQuestPart() { }
    public ScenarioCollectionMainQuestPart(JsonDictionary raw) : base(raw) { }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        chapters = ScenarioCollectionMainQuests.ReadMembers(raw.GetObject("chapters")?.dictionary, member => new ScenarioCollectionMainQuestChapter(member));
    }
}

public class ScenarioCollectionMainQuestChapter : Model
{
    public string chapterName;
    public OrderedDictionary<string, ScenarioCollectionMainQuestStage> stages { get; private set; }

    public ScenarioCollectionMainQuestChapter() { }
    public ScenarioCollectionMainQuestChapter(JsonDictionary raw) : base(raw) { }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        stages = ScenarioCollectionMainQuests.ReadMembers(raw.GetObject("stages")?.dictionary, member => new ScenarioCollectionMainQuestStage(member));
    }
}

public class ScenarioCollectionMainQuestStage : Model
{
    public string questId, partId, chapterId, stageId, cardId, questName, questType, partName, chapterName;

    public ScenarioCollectionMainQuestStage() { }
    public ScenarioCollectionMainQuestStage(JsonDictionary raw) : base(raw) { }
}
