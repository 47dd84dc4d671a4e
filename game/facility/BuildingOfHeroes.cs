using static Tarnesk.LocalNotificationService;

namespace Tarnesk;

/// <summary>What differs between the two buildings in which heroes work, and from which they go on their rounds.</summary>
/// <param name="NameId">The text that names it.</param>
/// <param name="AssignSorting">The setting that keeps how the list of workers is sorted.</param>
public record BuildingOfHeroes(string Id, string NameId, string AssignSorting, string GuardSorting, NotificationType Notice, DailyTalkView.WindowType Talk, string Picture, string Screen)
{
    static readonly BuildingOfHeroes
        garden = new(FacilityView.Constants.IdBuildingGarden, "300756", SaveDataKeys.SelectFilterSortCardAssignGarden, SaveDataKeys.SelectFilterSortCardOniwabanGarden,
            NotificationType.Oniwaban1, DailyTalkView.WindowType.Garden, "garden_bg", "GardenView"),
        smithy = new(FacilityView.Constants.IdBuildingSmithy, "300757", SaveDataKeys.SelectFilterSortCardAssignSmithy, SaveDataKeys.SelectFilterSortCardOniwabanSmithy,
            NotificationType.Oniwaban2, DailyTalkView.WindowType.Smithy, "smithy_bg", "SmithyView");

    public static BuildingOfHeroes Of(string id) => id == garden.Id ? garden : smithy;

    public IEnumerator ShowBackground() => BackGroundService.Instance.Show($"CommonVost/BackGround/Facility/BackGround/{Picture}.png");

    /// <summary>Its own screen, which fetches how things stand there.</summary>
    public void Enter() => ViewService.Instance.ChangeView(Screen);

    /// <summary>Lets the device tell when the guards are back; 0 takes that back.</summary>
    public void Announce(int secondsLeft)
    {
        ClearLocalNotification(Notice);
        var text = string.Format(ONIWABAN_TITLE, StrHelper.ConvertStr(NameId));
        if (secondsLeft > 0) SetLocalNotification(Notice, text, text, secondsLeft);
    }
}
