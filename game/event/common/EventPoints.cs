using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What the player holds of an event's currency. Only event pages show it; other screens may place it all the same.</summary>
public class EventPointsManager : Component
{
    // Four kinds of food make one pot; they are shown together.
    static readonly string[] nabeIconIds =
        [UserStatus.EventPoints.Constants.IconIdOkome, UserStatus.EventPoints.Constants.IconIdYasai, UserStatus.EventPoints.Constants.IconIdNiku, UserStatus.EventPoints.Constants.IconIdGyokai];

    [Scene] EventPoint? eventPoint;
    [Scene] PotEventPoint? potEventPoint;

    protected override void Created()
    {
        eventPoint?.Object.Active = false;
        potEventPoint?.Object.Active = false;
    }

    public void Setup(int dispViewId, string eventId)
    {
        // What is gone is no longer shown.
        Created();
        if (dispViewId != UserStatus.EventPoints.Constants.DispViewIdEventPage || UserService.Instance.status?.eventPointList is not { Count: > 0 } all) return;
        var shown = all.Where(point => point.dispViewIds.Contains(dispViewId) && point.eventId == eventId).ToArray();
        if (shown.Count(point => nabeIconIds.Contains(point.iconId)) == nabeIconIds.Length && potEventPoint != null)
        {
            potEventPoint.Object.Active = true;
            potEventPoint.Setup([.. shown]);
        }
        if (shown.FirstOrDefault(point => !nabeIconIds.Contains(point.iconId)) is { } other && eventPoint != null)
        {
            eventPoint.Object.Active = true;
            eventPoint.Setup(other);
        }
    }
}

public class EventPoint : Component
{
    [Scene] Image icon;
    [Scene] Text quantityText;

    public void Setup(UserStatus.EventPoints point)
    {
        quantityText.Value = $"{point.quantity}";
        icon.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(long.TryParse(point.iconId, out long id) ? id : 0));
        icon.Enabled = icon.Sprite != null;
    }
}

public class PotEventPoint : Component
{
    [Scene] Text quantity1Text, quantity2Text, quantity3Text, quantity4Text;

    public void Setup(List<UserStatus.EventPoints> eventPointList)
    {
        foreach (var point in eventPointList)
        {
            var text = point.iconId switch
            {
                UserStatus.EventPoints.Constants.IconIdYasai => quantity1Text,
                UserStatus.EventPoints.Constants.IconIdNiku => quantity2Text,
                UserStatus.EventPoints.Constants.IconIdGyokai => quantity3Text,
                UserStatus.EventPoints.Constants.IconIdOkome => quantity4Text,
                _ => null,
            };
            text?.Value = $"{point.quantity}";
        }
    }
}

/// <summary>A hero in the announcement of an event.</summary>
public class EventCard : Component
{
    [Scene] Image cardFrame;
    [Scene] Text nameText;
    [Scene] RaceIcon raceIcon;

    public void Setup(UserStatus.EventPopupCard eventPopupCard)
    {
        var card = eventPopupCard;
        // A frame without a picture would be white.
        cardFrame.Object.Active = false;
        Run(AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(ImageHelper.GetCardIconMPath(card.cardId, card.rarity, card.colorType, card.jobRank),
            sprite => cardFrame.Object.Active = (cardFrame.Sprite = sprite) != null));
        nameText.Value = card.cardName;
        raceIcon.ChangeTexture(card.tribe);
    }
}
