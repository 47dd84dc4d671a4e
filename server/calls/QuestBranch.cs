namespace Server.Calls;

/// <summary>The stories of an event that open one another. They stand in branches.txt.</summary>
sealed class QuestBranch : CallGroup
{
    internal sealed record Branch(int Id, long Event, long Tab, int Disp, string Word, string Name, int[] After, string Condition, string Description);

    internal sealed class Read
    {
        public HashSet<int> Stories { get; set; } = [];
        /// <summary>Those whose opening the player has seen.</summary>
        public HashSet<int> Shown { get; set; } = [];
        /// <summary>Those that a quest's result has told of.</summary>
        public HashSet<int> Told { get; set; } = [];

        public bool IsOpen(Branch story) => (story.After ?? []).All(Stories.Contains);
    }

    Read Log => Me.Of<Read>();

    /// <summary>A story of this week's event that the player can read and hasn't come across yet. Each is told of once.</summary>
    public static object? News(Player me)
    {
        var log = me.Of<Read>();
        var story = me.World.Tables.Rows<Branch>("branches").FirstOrDefault(story =>
            me.Calendar.IsOn($"{story.Event}") && log.IsOpen(story) && !log.Stories.Contains(story.Id) && !log.Shown.Contains(story.Id) && !log.Told.Contains(story.Id));
        if (story is null) return null;
        log.Told.Add(story.Id);
        return new { eventId = $"{story.Event}", tabId = story.Tab, questName = story.Name, description = story.Description };
    }

    List<Branch> Stories(long eventId) => [.. World.Tables.Rows<Branch>("branches").Where(story => story.Event == eventId)];

    public object GetList(long eventId, long tab)
    {
        var stories = Stories(eventId);
        var opened = stories.Where(story => story.Tab == tab && Log.IsOpen(story) && !Log.Shown.Contains(story.Id)).ToList();
        foreach (var story in opened) Log.Shown.Add(story.Id);
        return new
        {
            itemQuantity = Log.Stories.Count * 100,
            // The second tab opens with its first story.
            weekStatus = stories.Any(story => story.Tab == 2 && Log.IsOpen(story)) ? 2 : 1,
            buttons = stories.Select(Button),
            // Nobody has to be shown what was open from the start.
            openDispIds = opened.Where(story => story.After is { Length: > 0 }).Select(story => story.Disp.ToString()),
        };
    }

    public object GetHistory(long eventId, long tab) =>
        new { itemQuantity = 0, weekStatus = 2, buttons = Stories(eventId).Select(Button), openDispIds = Array.Empty<string>() };

    object Button(Branch story) => new
    {
        tabId = story.Tab,
        dispId = story.Disp,
        dispWord = story.Word,
        questId = story.Id.ToString(),
        questName = story.Name,
        questDescription = story.Description,
        isOpen = Log.IsOpen(story),
        isClear = Log.Stories.Contains(story.Id),
        conditionWord = story.Condition ?? "",
    };

    public object Enter(string id) => Me.Of<Reading>().Open(World, id);
    public object Next(string id, int number, string selection) => Me.Of<Reading>().Answer(World, number, selection);

    public object Finish(string id)
    {
        if (int.TryParse(id, out var story)) Log.Stories.Add(story);
        return new { };
    }
}
