using Tarnesk;
using Tarnesk.Models;

namespace Tests.Models;

/// <summary>The records that every reply refreshes in place.</summary>
[Collection("game")]
public class UserTests
{
    static JsonDictionary Status(string more = "") => Raw.Object($$"""
        {"nickname":"a","deck_max":3,"deck_cost_max":9,"exp":5,"level":2,"start_exp":1,"next_exp":8,"tutorial_stage":0,"is_event_quest":0,"request_at":"now"{{more}}}
        """);

    [Fact]
    public void ARefreshKeepsWhatItLacksOnlyWhereItMay()
    {
        var status = new UserStatus(Status(""","status":0,"is_adult":2,"max_weapon_count":4,"events":[1],"event_badge":[{}],"event_points":[{"icon_id":"7","quantity":3}]"""));
        Assert.Equal((0, 2, 3), (status.StatusValue, status.IsAdult, status.GetEventPointQuentity("7")));
        status.Update(Status(""","status":1"""));
        Assert.Equal((0, -1, 4, 0), (status.StatusValue, status.IsAdult, status.maxWeaponCount, status.GetEventPointQuentity("7")));
        Assert.Null(status.events);
        Assert.Single(status.eventBadges);
    }

    [Fact]
    public void AFailingRefreshLeavesWhatItHasRead()
    {
        var status = new UserStatus(Status());
        var raw = Status();
        raw["level"] = JsonObject.Create(3L);
        raw["tutorial_stage"] = JsonObject.Create(4L);
        raw["exp"] = JsonObject.Create("many");
        Assert.Throws<FormatException>(() => status.Update(raw));
        Assert.Equal((3, 5, 0), (status.level, status.exp, status.tutorialStage));
    }

    [Fact]
    public void CountsComeFromTheWholeUserObject()
    {
        var status = new UserStatus(Status());
        status.UpdateCount(Raw.Object("""{"mail":{"count":3},"mission":{"attains_count":2}}"""));
        var mail = status.mailBoxCount;
        status.UpdateCount(Raw.Object("""{"mail":{"count":4,"received_count":1},"mission":[]}"""));
        Assert.Equal((4, 1, 2), (mail.count, mail.receivedCount, status.missionAttainsCount));

        status.UpdateOverFlow(Raw.Object("""{"weapon_count":7}"""));
        Assert.Equal(0, status.weaponCount);
        Assert.Throws<KeyNotFoundException>(() => status.UpdateOverFlow(Raw.Object("""{"is_over_card_box":1}""")));
        Assert.True(status.isOverCardBox);
    }

    [Fact]
    public void EffectsAndLightsAreFound()
    {
        var status = new UserStatus(Status(""","event_light_buttons":[5,{"light_buttons":["2"]}]"""));
        Assert.False(status.HasEffect(1));
        status.effects = Raw.Array("""[{"effect_type":1,"value":6},{"effect_type":2,"sub_category":4}]""")!;
        Assert.Equal(6, (int)status.GetEffect(1)["value"]);
        Assert.Equal(2, (int)status.GetEffectSubCategory(4)["effect_type"]);
        Assert.Equal((true, false), (status.CheckLightButton(2), status.CheckLightButton(1)));
    }

    [Theory]
    [InlineData(32, 3)]
    [InlineData(31, 2)]
    [InlineData(10, 0)]
    [InlineData(0, -1)]
    public void FullStonesAreCounted(int status, int count)
    {
        var resource = new UserResource(Raw.Object($$$"""{"money":5,"quest_bet":{"quest_bet_status":{{{status}}}}}"""));
        resource.Update(Raw.Object("""{"quest_bet":null}"""));
        Assert.Equal((0, count), (resource.money, resource.JewelCount));
    }

    [Fact]
    public void OnlyTheCommonNameTellsTheClient()
    {
        var status = new UserStatus(Status());
        List<string> names = [];
        GlobalEvent.ChangeNameEvent += names.Add;
        status.nickName = "b";
        status.commonName = "c";
        GlobalEvent.ChangeNameEvent -= names.Add;
        Assert.Equal(["c"], names);
        Assert.Equal("c", status.nickName);
    }

    [Theory]
    [InlineData(0, "0")]
    [InlineData(60, "1m")]
    [InlineData(61, "2m")]
    [InlineData(3600, "1h")]
    [InlineData(86401, "2d")]
    [InlineData(-59, "0m")]
    public void TheRestTimeIsToldInItsLargestUnit(long seconds, string text)
    {
        StrHelper.LoadContent("""[{"strKey":"300251","strValue":"d"},{"strKey":"300252","strValue":"h"},{"strKey":"300253","strValue":"m"}]""");
        Assert.Equal(text, new UserStatus(Status()) { questRestTime = seconds }.questRestTimeString);
    }
}
