namespace Tarnesk;

/// <summary>What the guards of the garden and those of the smithy have of their own.</summary>
public static class FacilityGuards
{
    public static LocalNotificationService.NotificationType NoticeOf(string buildingId) =>
        buildingId == FacilityView.Constants.IdBuildingGarden ? LocalNotificationService.NotificationType.Oniwaban1 : LocalNotificationService.NotificationType.Oniwaban2;
}
