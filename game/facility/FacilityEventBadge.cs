using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Tells in the garden that an event is on there: <c>badgeTemplate.ShowAll(UserStatus.EventBadge.Constants.ViewIdGarden)</c>.</summary>
public class FacilityEventBadge : EventBadge
{
    public static class Constants { public const int SetIdRightUnder = 1, SetIdLeftUpper = 2, SetIdLeftDeepUpper = 3; }

    public void ShowAll(int viewId)
    {
        foreach (var info in (UserService.Instance.status.eventBadges ?? []).Where(info => info.viewId == viewId))
        {
            var badge = Object.Copy().Get<FacilityEventBadge>();
            badge.Run(badge.Setup(info));
        }
    }

    protected override Vector2? PlaceOf(UserStatus.EventBadge badgeInfo) => badgeInfo.setId switch
    {
        Constants.SetIdRightUnder => new(398, -240),
        Constants.SetIdLeftUpper => new(-375, 134),
        Constants.SetIdLeftDeepUpper => new(-375, 220),
        _ => default(Vector2),
    };
}
