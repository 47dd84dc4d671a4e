namespace Tarnesk.Models;

/// <summary>The map of the weekday quests, which has no chapters.</summary>
public class WeekInfo : QuestMap
{
    /// <summary>By part id.</summary>
    public OrderedDictionary<string, List<QuestStage>> stages { get; private set; }
    public bool isBadge { get; set; }

    public WeekInfo() { }
    public WeekInfo(JsonDictionary raw) : base(raw) { }

    public List<QuestStage> getStages(string partId) => partId == null ? null : stages?.GetValueOrDefault(partId);

    /// <summary>Reads the map at once, then loads its title pictures.</summary>
    public IEnumerator SetWeekData(JsonCollection collection)
    {
        if (collection == null) yield break;
        Fill(collection.Objects().Where(row => Has(row, "part_id")));
        yield return LoadImages(parts.Select(part => $"QuestTitles2/WeekPartImages/{2000 + WeekPartButton.PictureOf(part)}"));
    }

    void Fill(IEnumerable<JsonDictionary> rows)
    {
        (parts, stages) = ([], []);
        foreach (var partRows in GroupBy(rows, "part_id"))
        {
            var part = new QuestPart(partRows.First());
            var partStages = ReadStages(partRows, part);
            part.Sum(partStages, stage => stage.partOpened && stage.chapterOpened);
            part.isDisable = IsDay(part) ? partStages.TrueForAll(stage => stage.isDisable) : partStages[^1].isDisable;
            parts.Add(part);
            stages[part.partId] = partStages;
        }
    }

    /// <summary>The seven parts of the weekdays share one picture. Each is open while any of its stages is.</summary>
    static bool IsDay(QuestPart part) => long.Parse(part.partId) is >= 15 and <= 21;
}
