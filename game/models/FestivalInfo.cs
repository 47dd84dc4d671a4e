namespace Tarnesk.Models;

/// <summary>The map of the event quests, some of whose parts are open only for a while.</summary>
public class FestivalInfo : ChapterMap
{
    /// <summary>The longest rest time of the parts, in seconds.</summary>
    public long restCount { get; set; }

    public FestivalInfo() { }
    public FestivalInfo(JsonDictionary raw) : base(raw) { }

    /// <summary>Reads the map at once, then loads its title pictures.</summary>
    public IEnumerator SetFestivalData(JsonCollection collection)
    {
        if (collection == null) yield break;
        Fill(collection.Objects().Where(row => Has(row, "part_id")));
        restCount = parts.Select(part => part.questRestTime).Append(restCount).Max();
        yield return LoadImages(parts.SelectMany(Images));
    }

    IEnumerable<string> Images(QuestPart part)
    {
        var number = long.Parse(part.partId);
        return [$"QuestTitles2/EventPartImages/{number + 3000}", $"QuestTitles2/EventPartBadgeImages/{number + 3000}",
            .. chapters[part.partId].Select(chapter => $"QuestTitles2/EventChapterImages/{number * 1000 + long.Parse(chapter.chapterId) + 3000000}")];
    }

    /// <summary>Counts all parts down; true when the time of one has just run out.</summary>
    public bool UpdateTime(long restTime) => (parts ?? []).Count(part => part.UpdateTime(restTime)) > 0;

    public void ResetTime() => restCount = (parts ?? []).Select(part => part.ResetTime()).Append(0).Max();

    /// <summary>Takes over what opening a part has changed, down to its stages.</summary>
    public QuestPart UpdateLockData(string partId, JsonDictionary raw)
    {
        var part = raw == null ? null : getPart(partId);
        if (part == null) return null;
        part.questRestTime = part.questRestTimeView = raw.GetValue("quest_rest_time", 0);
        part.isRestTime = part.questRestTime > 0;
        part.openLimitCount = (int)raw.GetValue("open_limit_count", 1);
        foreach (var chapter in chapters[partId]) (chapter.isRestTime, chapter.openLimitCount) = (part.isRestTime, part.openLimitCount);
        foreach (var stage in stages[partId].Values.SelectMany(list => list)) (stage.isRestTime, stage.openLimitCount) = (part.isRestTime, part.openLimitCount);
        return part;
    }
}
