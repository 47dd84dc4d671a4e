namespace Tarnesk.Models;

/// <summary>What has become of one opened mail.</summary>
public class ResultOfOpening : Model
{
    public long mailId;
    [Absent(1)] public long isPeriod;
    public bool received { get; set; }

    public ResultOfOpening() { }
    public ResultOfOpening(JsonDictionary raw) : base(raw) => received = raw.GetValue("received", "") == "1";

    public static class Constants { public const long PeriodInvalid = 0, PeriodEffective = 1; }
}

/// <summary>The answer to opening mails.</summary>
public class ResultsOfOpening : Model
{
    public int remainCount;
    [Always] public List<ResultOfOpening> statusList = [];
    public long openedCount { get; set; }
    public long receivedCount { get; set; }
    public long[] cardSeqIds { get; set; } = [];

    public ResultsOfOpening() { }

    public ResultsOfOpening(JsonDictionary raw) : base(raw)
    {
        openedCount = Count(raw.GetValue("opened_count", ""));
        receivedCount = Count(raw.GetValue("received_count", ""));
        cardSeqIds = [.. (raw.GetObject("card_seq_ids")?.collection ?? []).Select(id => (long)id)];
    }

    static long Count(string text) => long.TryParse(text, CultureInfo.InvariantCulture, out var count) ? count : 0;
}
