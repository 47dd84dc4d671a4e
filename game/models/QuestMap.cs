namespace Tarnesk.Models;

/// <summary>
/// A quest map. Replies bring it as one flat array of stage rows, each with the keys of its part and chapter beside its own.
/// Rows belong together by number, wherever they stand.
/// </summary>
public abstract class QuestMap : OptionalModel
{
    public List<QuestPart> parts { get; protected set; }

    protected QuestMap() { }
    protected QuestMap(JsonDictionary raw) : base(raw) { }
    protected override void Initialize(JsonDictionary raw) { }

    public QuestPart getPart(string partId) => parts?.Find(part => part.partId == partId);

    protected static bool Has(JsonDictionary row, string key) => row.GetValue(key, "") != "";

    protected static IEnumerable<IGrouping<long, JsonDictionary>> GroupBy(IEnumerable<JsonDictionary> rows, string key) =>
        rows.GroupBy(row => row.GetValue(key, 0)).Where(group => group.Key >= 0);

    protected static List<QuestStage> ReadStages(IEnumerable<JsonDictionary> rows, QuestPart part)
    {
        List<QuestStage> stages = [.. rows.Select(row => new QuestStage(row) { isRestTime = part.isRestTime })];
        foreach (var stage in stages)
        {
            if (stage.isNew) continue;
            if (stage.scenarioFlg) stage.rank = Constants.typeRankMatu;
            else stage.DeriveRank();
        }
        return stages;
    }

    /// <summary>Loads the pictures ahead of the screens that show them, two at a time.</summary>
    protected static IEnumerator LoadImages(IEnumerable<string> paths)
    {
        var service = AssetBundleService.Instance;
        var loader = new CoroutineUnifier(service);
        try
        {
            foreach (var path in paths)
                if (service.CheckLoadAssetBundle(path, null, BundleCacheLevel.MAX, true))
                    loader.Add(service.LoadAssetBundleAsyncCoroutine(path, null, BundleCacheLevel.MAX, true));
            if (loader.GetWaitCount() > 0) yield return loader.Wait();
        }
        finally { loader.Dispose(); }
    }

    /// <summary>Ranks: the marks of a stage (plum, bamboo, pine), then those of a part, chapter or stage.</summary>
    public static class Constants
    {
        public const int typeRankUme = 0, typeRankTake = 1, typeRankMatu = 2;
        public const int typeRankNon = 0, typeRankClear = 1, typeRankGreatClear = 2;
        public const int typeLoreRankNon = 0, typeLoreRankNew = 1, typeLoreRankClear = 2, typeLoreRankGreatClear = 3;
    }
}

/// <summary>A quest map with chapters.</summary>
public abstract class ChapterMap : QuestMap
{
    /// <summary>By part id.</summary>
    public OrderedDictionary<string, List<QuestChapter>> chapters { get; private set; }
    /// <summary>By part id, then by chapter id.</summary>
    public OrderedDictionary<string, OrderedDictionary<string, List<QuestStage>>> stages { get; private set; }

    protected ChapterMap() { }
    protected ChapterMap(JsonDictionary raw) : base(raw) { }

    public List<QuestChapter> getChapters(string partId) => partId == null ? null : chapters?.GetValueOrDefault(partId);
    public QuestChapter getChapter(string partId, string chapterId) => getChapters(partId)?.Find(chapter => chapter.chapterId == chapterId);
    public List<QuestStage> getStages(string partId, string chapterId) =>
        partId == null || chapterId == null ? null : stages?.GetValueOrDefault(partId)?.GetValueOrDefault(chapterId);

    protected void Fill(IEnumerable<JsonDictionary> rows)
    {
        (parts, chapters, stages) = ([], [], []);
        foreach (var partRows in GroupBy(rows, "part_id"))
        {
            var part = new QuestPart(partRows.First());
            var partStages = ReadStages(partRows, part);
            part.Sum(partStages, stage => stage.partOpened && stage.chapterOpened);
            parts.Add(part);
            chapters[part.partId] = [];
            stages[part.partId] = [];
            foreach (var chapterRows in GroupBy(partRows, "chapter_id"))
            {
                var chapter = new QuestChapter(chapterRows.First()) { isRestTime = part.isRestTime };
                var chapterStages = partStages.FindAll(stage => stage.chapterId == chapterRows.Key);
                chapter.Sum(chapterStages, stage => stage.chapterOpened);
                chapters[part.partId].Add(chapter);
                stages[part.partId][chapter.chapterId] = chapterStages;
            }
        }
    }
}

/// <summary>What the parts and chapters of a map share: marks that sum up their stages.</summary>
public abstract class QuestGroup(JsonDictionary raw) : Model(raw)
{
    /// <summary>How it opens.</summary>
    [Key("open_type")] public int type;
    /// <summary>How often the player may still open it.</summary>
    public int openLimitCount;

    public bool isNew { get; set; }
    public bool isOpen { get; set; }
    public bool isDisable { get; set; }
    public bool isRestTime { get; set; }
    public int rank { get; set; }

    internal void Sum(List<QuestStage> stages, Func<QuestStage, bool> isOpened)
    {
        isNew = stages[^1].isNew;
        isOpen = stages.TrueForAll(stage => isOpened(stage));
        rank = stages.Exists(stage => stage.isNew) ? QuestMap.Constants.typeRankNon
            // A great clear shows as a plain one while something is closed.
            : isOpen && stages.TrueForAll(stage => stage.rank == QuestMap.Constants.typeRankMatu) ? QuestMap.Constants.typeRankGreatClear
            : QuestMap.Constants.typeRankClear;
    }
}

public class QuestPart(JsonDictionary raw) : QuestGroup(raw)
{
    public string partId, partName;
    public int questType;
    /// <summary>Seconds left of a part that is open for a while.</summary>
    public long questRestTime;
    public string openPopupDescription;
    public long periodType, periodBadgeType;
    public string boostWord;

    /// <summary>The rest time as it is counted down on the screen.</summary>
    public long questRestTimeView { get; set; }

    protected override void Initialize(JsonDictionary raw)
    {
        base.Initialize(raw);
        questRestTimeView = questRestTime;
        isRestTime = questRestTime > 0;
    }

    /// <summary>Counts down; true when the time has just run out.</summary>
    /// <param name="restTime">Seconds since the reply or the last <see cref="ResetTime"/>.</param>
    public bool UpdateTime(long restTime)
    {
        if (questRestTimeView <= 0) return false;
        questRestTimeView = questRestTime - restTime;
        return questRestTimeView <= 0;
    }

    public long ResetTime() => questRestTime = questRestTimeView;

    public static class Constants
    {
        public const long PeriodTypeDefault = 0, PeriodTypeUserOpen = 1, PeriodTypeEndEvent = 2, PeriodTypeBooster = 3;
        public const long PeriodBadgeTypeNone = 0, PeriodBadgeTypeLeft = 1, PeriodBadgeTypeRight = 2;
    }
}

public class QuestChapter(JsonDictionary raw) : QuestGroup(raw)
{
    [Absent("0")] public string chapterId;
    public string partId, chapterName;
}
