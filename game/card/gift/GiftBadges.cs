using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The picture of an event on the gift screens.</summary>
public abstract class GiftEventBadge : Component
{
    [Scene] Image eventImage;

    /// <summary>Null for a badge that has nothing to do here.</summary>
    protected abstract Vector2? PlaceOf(UserStatus.EventBadge badgeInfo);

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
    }
}

/// <summary>Where a hero is chosen.</summary>
public class CardGiftSelectCardEventBadge : GiftEventBadge
{
    protected override Vector2? PlaceOf(UserStatus.EventBadge badgeInfo) => badgeInfo.setId == 1 ? new(244, -42) : default(Vector2);
}

/// <summary>Where the present is chosen.</summary>
public class CardGiftSelectGiftEventBadge : GiftEventBadge
{
    const int EventSetIdUnderHeader = 2;

    protected override Vector2? PlaceOf(UserStatus.EventBadge badgeInfo) => badgeInfo.setId == EventSetIdUnderHeader ? new(-288, 148) : default(Vector2);
}

/// <summary>For the heroes whom the event names.</summary>
public class CardGiftEventCharacterBadge : GiftEventBadge
{
    long cardId;

    public IEnumerator Setup(UserStatus.EventBadge badgeInfo, long cardId)
    {
        this.cardId = cardId;
        return Setup(badgeInfo);
    }

    protected override Vector2? PlaceOf(UserStatus.EventBadge badgeInfo) =>
        badgeInfo is { viewId: 4, setId: 1 } && (badgeInfo.generalId1 == cardId || badgeInfo.generalId2 == cardId) ? Object.Position : null;
}

/// <summary>A time in which gifts count for more, by its kind.</summary>
public class CardGiftEventTrustBadge : SwitchableImage
{
    public void Setup(int campaignType)
    {
        Object.Active = campaignType != 0;
        ChangeTexture(campaignType);
    }
}

/// <summary>The same, beating, in the collection's menu.</summary>
public class CollectionEventTrustBadge : CardGiftEventTrustBadge;
