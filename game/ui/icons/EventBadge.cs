using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Tells on a screen that an event is on there. The server names event, screen and place; each screen knows where its places are.</summary>
public abstract class EventBadge : Component
{
    [Scene] Image eventImage;

    /// <summary>The picture of the event, unseen until it is there.</summary>
    protected Image Picture => eventImage;

    /// <summary>Null for a badge that has nothing to do here.</summary>
    protected abstract Vector2? PlaceOf(UserStatus.EventBadge badgeInfo);

    protected virtual void OnPictured(UserStatus.EventBadge badgeInfo) { }

    protected override void Created() => eventImage.Enabled = false;

    public IEnumerator Setup(UserStatus.EventBadge badgeInfo)
    {
        if (PlaceOf(badgeInfo) is not { } place) yield break;
        Sprite picture = null;
        var path = ImageHelper.GetEventBadgPath(badgeInfo.eventId, badgeInfo.viewId, badgeInfo.setId);
        yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(path, sprite => picture = sprite, BundleCacheLevel.MIN, true);
        if (picture == null)
        {
            Object.Destroy();
            yield break;
        }
        Object.Position = place;
        eventImage.Sprite = picture;
        eventImage.SetNativeSize();
        eventImage.Enabled = true;
        OnPictured(badgeInfo);
    }
}

/// <summary>Where the next quests of an event open soon, their count-down stands in place of the picture.</summary>
public abstract class CountedEventBadge : EventBadge
{
    [Scene] Image? countDownImage;
    [Scene] RestTimeViewer? countText;

    protected Image? CountDownGround => countDownImage;

    protected void CountDown(long seconds)
    {
        ShowCountDown(seconds > 0);
        countText?.Format = left => $"{(int)left / 60:00}:{(int)left % 60:00}";
        if (seconds > 0) countText?.Setup("", seconds, () => ShowCountDown(false));
    }

    void ShowCountDown(bool isShown)
    {
        Picture.Object.Active = !isShown;
        countDownImage?.Object.Active = isShown;
        countText?.Object.Active = isShown;
    }
}

/// <summary>One whose places stand in the scene.</summary>
public abstract class PlacedEventBadge : EventBadge
{
    [Scene]
    public class PositionSet
    {
        public int setId;
        public float setX, setY;
    }

    [Scene] PositionSet[] positionSets;

    protected override Vector2? PlaceOf(UserStatus.EventBadge badgeInfo) => positionSets.FirstOrDefault(set => set.setId == badgeInfo.setId) is { } set ? new(set.setX, set.setY) : Vector2.Zero;
}
