using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Where a hero is chosen.</summary>
public class CardGiftSelectCardEventBadge : EventBadge
{
    protected override Vector2? PlaceOf(UserStatus.EventBadge badgeInfo) => badgeInfo.setId == 1 ? new(244, -42) : default(Vector2);
}

/// <summary>Where the present is chosen.</summary>
public class CardGiftSelectGiftEventBadge : EventBadge
{
    const int EventSetIdUnderHeader = 2;

    protected override Vector2? PlaceOf(UserStatus.EventBadge badgeInfo) => badgeInfo.setId == EventSetIdUnderHeader ? new(-288, 148) : default(Vector2);
}

/// <summary>For the heroes whom the event names.</summary>
public class CardGiftEventCharacterBadge : EventBadge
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
        // A new kind has no picture of its own.
        ChangeTexture(GetSprite($"{campaignType}") == null ? GiftCampaign.CampaignType1 : campaignType);
    }
}

/// <summary>The same, beating, in the collection's menu.</summary>
public class CollectionEventTrustBadge : CardGiftEventTrustBadge;
