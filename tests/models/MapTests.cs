using Tarnesk;
using Tarnesk.Models;

namespace Tests.Models;

/// <summary>Quest maps, read from flat stage rows.</summary>
public class MapTests
{
    // The first step reads the map; the pictures come after it.
    static void Read(Func<JsonCollection, IEnumerator> load, string rows) => load(Raw.Array($"[{rows}]")).MoveNext();

    // A battle stage with one target and the three ranks at one point each.
    static string Row(string part, string chapter, bool cleared = true, string more = "") => $$$"""
        {"part_id":"{{{part}}}","chapter_id":"{{{chapter}}}","new":false,"target":[{"target_clear":{{{(cleared ? 1 : 0)}}}}],
         "rank_prize":[{"rank_id":3,"point":1},{"rank_id":2,"point":1},{"rank_id":1,"point":1}]{{{more}}}}
        """;

    [Fact]
    public void RowsBelongTogetherWhereverTheyStand()
    {
        var map = new QuestInfo();
        Assert.Null(map.getPart("1"));
        Read(map.SetQuestData, $"{Row("1", "1")},{Row("2", "1")},{Row("01", "2")},{Row("1", "1")},{{\"part_id\":3}},{Row("", "1")}");
        Assert.Equal(["1", "2"], map.parts.Select(part => part.partId));
        Assert.Equal(["1", "2"], map.getChapters("1").Select(chapter => chapter.chapterId));
        Assert.Equal(2, map.getStages("1", "1").Count);
        Assert.Null(map.getStages("1", "9"));
        Assert.Null(map.getChapter("9", "1"));
    }

    [Theory]
    [InlineData("", 2, true, 2)]
    [InlineData(""","part_opened":false""", 1, false, 2)]
    [InlineData(""","scenario_flg":1,"target":[]""", 2, true, 2)]
    [InlineData(""","new":true""", 0, true, -1)]
    [InlineData(""","rank_prize":[]""", 1, true, -1)]
    public void APartSumsUpItsStages(string more, int rank, bool open, int stageRank)
    {
        var map = new QuestInfo();
        Read(map.SetQuestData, $"{Row("1", "1", more: more)},{Row("1", "2")}");
        Assert.Equal((rank, open, false), (map.parts[0].rank, map.parts[0].isOpen, map.parts[0].isNew));
        Assert.Equal(stageRank, map.getStages("1", "1")[0].rank);
    }

    [Fact]
    public void AWeekdayIsOpenOnItsOwnDay()
    {
        string Disabled(bool value) => $",\"is_disable\":{(value ? 1 : 0)}";
        var map = new WeekInfo();
        Read(map.SetWeekData, $"{Row("3", "0", more: Disabled(true))},{Row("15", "0", more: Disabled(true))},{Row("16", "0", more: Disabled(false))},{Row("16", "0", more: Disabled(true))},{Row("22", "0")}");
        Assert.Equal([true, true, false, false], map.parts.Select(part => part.isDisable));
        Assert.Equal(2, map.getStages("16").Count);
    }

    [Fact]
    public void FestivalPartsCountDownAndOpen()
    {
        var map = new FestivalInfo();
        Read(map.SetFestivalData, $"{Row("5", "2", more: ",\"quest_rest_time\":30")},{Row("6", "1", more: ",\"quest_rest_time\":120")},{{\"part_id\":7}}");
        Assert.Equal(120, map.restCount);
        Assert.NotNull(map.getChapter("7", "0"));
        Assert.Equal((false, true, false), (map.UpdateTime(29), map.UpdateTime(30), map.UpdateTime(31)));
        map.ResetTime();
        Assert.Equal(89, map.restCount);

        var part = map.UpdateLockData("5", Raw.Object("""{"quest_rest_time":60}"""));
        Assert.Equal((60, 1, true), (part.questRestTimeView, part.openLimitCount, map.getStages("5", "2")[0].isRestTime));
        Assert.Null(map.UpdateLockData("9", Raw.Object("{}")));
    }
}
