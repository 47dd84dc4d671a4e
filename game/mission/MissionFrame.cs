using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One mission: what it asks for, how far the player has come, what it gives.</summary>
public class MissionFrame : Component
{
    // From the first letter to the last prize.
    const float Width = 544, Gap = 10, NameWidth = 400, LimitWidth = 260, LimitIndent = 30, MostOfPrizes = 300;

    [Scene] SwitchableImage missionIcon;
    [Scene] TagPics typeImage;
    [Scene] Text missionNameText, limitText, countText;
    [Scene] SceneObject prizeGrid, degreeImage, settledImage;
    [Scene] ItemIconCommon prizeSetTemplate;
    [Scene] Slider degree;
    [Scene] Button achievementButton;

    Action<Mission> eventAchievementClick;

    public Mission Mission { get; private set; }

    protected override void Created() => achievementButton.Clicked += () => eventAchievementClick(Mission);

    /// <summary>Without an action it only tells of the mission.</summary>
    public void Setup(Mission mission, Action<Mission> onReceive)
    {
        (Mission, eventAchievementClick) = (mission, onReceive);
        missionIcon.ChangeTexture(mission.categoryType);
        // One of another kind has no sign.
        typeImage.ChangeTexture(mission.missionType switch { 1 => "daily", 2 => "special", 3 => "secret", 4 => "weekly", _ => null });
        missionNameText.Value = mission.description;
        // The other kinds end together, and the screen with the tabs says when.
        limitText.Value = mission.missionType == (int)MissionView.eGroupType.GroupSecret || onReceive == null ? MissionDeadline.WithWeekday(mission) : "";
        Rows.Fill(prizeGrid, prizeSetTemplate, Prize.Of(mission), (icon, prize) => icon.Show(prize));
        Rows.Fit(prizeGrid, MostOfPrizes);
        // Many prizes leave less room for the words.
        float room = Width - prizeGrid.Size.X * prizeGrid.Scale.X - Gap;
        SetWidth(missionNameText.Object, Math.Min(NameWidth, room));
        SetWidth(limitText.Object, Math.Min(LimitWidth, room - LimitIndent));
        settledImage.Active = mission.attained && mission.confirmed && onReceive != null;
        achievementButton.Object.Active = mission.attained && !mission.confirmed && onReceive != null;
        degreeImage.Active = !mission.attained;
        degree.Value = (float)mission.keepCount / Math.Max(1, mission.needCount);
        countText.Value = $"{mission.keepCount} / {mission.needCount}";
    }

    // The left edge stays.
    static void SetWidth(SceneObject words, float width)
    {
        words.Position += new Vector2((width - words.Size.X) * words.Pivot.X, 0);
        words.Size = words.Size with { X = width };
    }
}

/// <summary>Until when missions can be received.</summary>
static class MissionDeadline
{
    public static string Of(Mission mission) => Read(mission) is { } time ? StrHelper.ConvertFormatStr("301169", $"{time:MM}", $"{time:dd}", $"{time:HH}", $"{time:mm}") : "";

    public static string WithWeekday(Mission mission) => Read(mission) is { } time
        ? StrHelper.ConvertFormatStr("301194", $"{time:MM}", $"{time:dd}", StrHelper.ConvertStr("301171")[(int)time.DayOfWeek], $"{time:HH}", $"{time:mm}") : "";

    /// <summary>For a whole tab: the first end of each kind that it shows.</summary>
    public static string LineOf(MissionView.eGroupType group, List<Mission> missions)
    {
        var parts = missions.GroupBy(mission => mission.missionType).Select(same => same.Key switch
        {
            // Each secret one says it by itself.
            (int)MissionView.eGroupType.GroupSecret when group == MissionView.eGroupType.GroupSecret => "",
            (int)MissionView.eGroupType.GroupSpecial => StrHelper.ConvertStr("301170"),
            var kind and >= 1 and <= 4 when same.Select(Of).FirstOrDefault(end => end != "") is { } end => StrHelper.ConvertStr(kind switch { 1 => "301175", 3 => "301176", _ => "301177" }) + end,
            _ => "",
        });
        return string.Join(" / ", parts.Where(part => part != ""));
    }

    static DateTime? Read(Mission mission) => DateTime.TryParse(mission.expireDate, CultureInfo.InvariantCulture, out var time) ? time : null;
}
