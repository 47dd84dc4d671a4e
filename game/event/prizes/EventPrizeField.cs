using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A row of an event's prizes.</summary>
public abstract class EventPrizeFieldBase : Component
{
    [Scene] ItemIconCommon itemIconCommon;
    [Scene] Text itemName;
    [Scene] SceneObject receivedObject;

    protected void Show(PointPrize prize, bool isGone)
    {
        var thing = Prize.Of(prize);
        itemIconCommon.Object.Active = thing.Picture != null;
        if (thing.Picture != null) itemIconCommon.Show(thing);
        itemName.Value = thing.Name;
        receivedObject.Active = isGone;
        itemIconCommon.ChangeGrayMode(isGone);
    }
}

/// <summary>A prize that comes with some number of points.</summary>
public class EventPrizeField : EventPrizeFieldBase
{
    [Scene] Text totalPointText;
    [Scene] Image totalPointIconImage;
    [Scene] SceneObject pickUpFrame;

    public void SetUp(EventPointPrize eventPointPrize)
    {
        Show(eventPointPrize, eventPointPrize.received);
        totalPointText.Value = $"{eventPointPrize.totalPoint}";
        pickUpFrame.Active = eventPointPrize is { isPickUp: true, received: false };
    }

    public void SetTotalPointIconImage(Sprite sprite)
    {
        if (sprite != null) totalPointIconImage.Sprite = sprite;
    }
}
