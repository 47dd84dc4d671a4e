namespace Tarnesk.Models;

/// <summary>The map of the main quests.</summary>
public class QuestInfo : ChapterMap
{
    public QuestInfo() { }
    public QuestInfo(JsonDictionary raw) : base(raw) { }

    /// <summary>Reads the map at once, then loads its title pictures.</summary>
    public IEnumerator SetQuestData(JsonCollection collection)
    {
        if (collection == null) yield break;
        Fill(collection.Objects().Where(row => Has(row, "part_id") && Has(row, "chapter_id")));
        yield return LoadImages(parts.SelectMany(Images));
    }

    IEnumerable<string> Images(QuestPart part)
    {
        var number = long.Parse(part.partId);
        return [$"QuestTitles2/PartImages/{number + 1000}",
            .. chapters[part.partId].Select(chapter => $"QuestTitles2/ChapterImages/{number * 1000 + long.Parse(chapter.chapterId) + 1000000}")];
    }
}

/// <summary>The quest-bet stones, which are spent to enter quests and come back with time.</summary>
public class QuestJewel(JsonDictionary raw) : OptionalModel(raw)
{
    /// <summary>Seconds until the next stone is back.</summary>
    [Key("need_remainder_time"), Kept] public int RemainTime;
    public List<Jewel> jewels { get; private set; }
    public Recovery recovery { get; private set; }

    protected override void Initialize(JsonDictionary raw) => UpdateJewel(raw);

    public void UpdateJewel(JsonDictionary raw)
    {
        if (raw == null) return;
        FieldReader.Read(this, raw);
        // Tens: stones; units: the state of the last one.
        var status = (int)raw.GetValue("quest_bet_status", 0);
        var (count, last) = (status / 10, status % 10);
        jewels = [.. Enumerable.Range(0, Math.Max(0, count)).Select(i => new Jewel(i, i < count - 1 ? Constants.JewelTypeFull : last))];
        if (count >= Constants.MaxJewelNum && last == Constants.JewelTypeFull) RemainTime = 0;
    }

    public void SetRecovery(JsonDictionary raw) { if (raw != null) recovery = new(raw); }

    public record Jewel(int position, int status);

    /// <summary>What it costs to have stones back at once.</summary>
    public class Recovery(JsonDictionary raw) : OptionalModel(raw)
    {
        public int recoveryNeedMagic;
        public bool isHaveRecoveryNeedMagic;
        public int minusRecoveryNeedMagic, fullRecoveryNeedMagic;
        public bool isHaveFullRecoveryNeedMagic;
        public int minusFullRecoveryNeedMagic;
    }

    public static class Constants
    {
        public const int JewelTypeBlack = 0, JewelTypeSmall = 1, JewelTypeFull = 2, JewelTypeNon = 3;
        public const long MaxJewelNum = 8, OneRecoveryJewelSec = 1800;
    }
}
