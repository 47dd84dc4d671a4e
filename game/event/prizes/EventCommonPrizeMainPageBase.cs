using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// The main page of an event whose points bring prizes. With a scene file that says where its buttons lead it is one line:
/// <code>
/// public class Event17063001MainPageView : EventCommonPrizeMainPageBase&lt;Event17063001MainPageView, Commands.Event17063001&gt;;
///
/// screen Event17063001MainPageView like=EventCommonPrizeMainPageBase
///   .title "夏火の祭"
///   .questButton part=50
///   .rewardButton view=Event17063001PrizesTabPopup
/// </code>
/// </summary>
public abstract class EventCommonPrizeMainPageBase<TSelf, TEvent> : EventCommonPrizeMainPageBase<TSelf> where TSelf : ViewBase where TEvent : Commands.IPointEvent
{
    protected override RpcCommand GetEventData() => TEvent.GetEventData();
}

/// <summary>Whose calls it asks is left open.</summary>
public abstract class EventCommonPrizeMainPageBase<TSelf> : EventPage<TSelf> where TSelf : ViewBase
{
    public new class Context : ViewContext { public string beforeViewName; }

    /// <summary>Stages of an event. It explains itself when one begins.</summary>
    public static class Constants { public const long StageIdFirstBefore = 1, StageIdFirstAfter = 2, StageIdSecoundBefore = 11, StageIdSecoundAfter = 12, StageIdSpecialDay = 31; }

    [Scene] Button descriptionButton;
    [Scene] protected Button questButton, rewardButton;
    [Scene] protected Button? shopButton;
    [Scene] Text totalQuantity, nextQuantity, itemName, scenarioName, completeText;
    [Scene] Text? shopTotalQuantity;
    [Scene] SceneObject nextFrame, itemFrame, scenarioFrame;
    [Scene] ItemIconCommon itemIconCommon;

    // The page that explains the event.
    string action;

    protected long nowQuantity { get; private set; }
    protected long _endTime { get; private set; }
    protected int _boostPoint { get; private set; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        // The server is asked while its pictures are read.
        var page = Run(base.OnViewDidLoad(viewLoadEvent));
        descriptionButton.Usable = false;
        descriptionButton.Clicked += OnClickDescriptionButton;
        yield return Setup();
        while (page.IsRunning) yield return null;
    }

    protected abstract RpcCommand GetEventData();

    /// <summary>Asks the server how the player stands.</summary>
    protected virtual IEnumerator Setup() => Fetch(GetEventData(), SetResponseData, "300384");

    // A shop has taken points, or the day has changed.
    public override void OnReturned() => Run(Setup(), nameof(Setup));

    /// <summary>A page of the server explains the event, unless it has a pop-up of its own.</summary>
    protected virtual bool IsExplained => action != "";
    protected virtual void OnClickDescriptionButton() => WebViewWindow.Open(WebViewWindow.GetPageUrl(action), Object);

    protected virtual void SetResponseData(JsonObject result)
    {
        var data = result.dictionary;
        nowQuantity = data.GetValue("now_quantity", 0L);
        (_endTime, _boostPoint) = (data.GetValue("event_end_time", 0L), (int)data.GetValue("boost_point", 0L));
        var status = UserService.Instance.status;
        totalQuantity.Value = NumberText.Points(Held(status));
        nextQuantity.Value = $"{data.GetValue("next_quantity", 0L)}";
        shopTotalQuantity?.Value = NumberText.Points(status.GetEventItemQuentityByEventId(PictureId));
        SetupNextPrize(data.GetObject("next_prize"));

        action = data.GetValue("action", "");
        descriptionButton.UsableIf(IsExplained, "説明は、まだありません");
        questButton.UsableIf(data.GetValue("is_period", true), "クエストの期間ではありません");
        if (IsBeginning(data.GetValue("stage_id", 0L)) && IsExplained) Explains = OnClickDescriptionButton;
    }

    /// <summary>What the player has won of the event's points.</summary>
    protected virtual long Held(UserStatus status) => status.eventPointList.Exists(point => point.eventId == PictureId) ? status.GetEventPointQuentityByEventId(PictureId) : nowQuantity;

    protected virtual bool IsBeginning(long stage) => stage is Constants.StageIdFirstBefore or Constants.StageIdSecoundBefore or Constants.StageIdSpecialDay;

    protected void SetupNextPrize(JsonObject nextPrize)
    {
        var next = nextPrize?.dictionary is { Count: > 0 } raw ? new EventPointPrize(raw) : null;
        nextFrame.Active = next != null;
        completeText.Object.Active = next == null;
        itemFrame.Active = next is { prizeType: >= EventPointPrize.Constants.PrizeTypeItem and <= EventPointPrize.Constants.PrizeTypeCard };
        scenarioFrame.Active = next?.quest != null;
        if (itemFrame.Active) itemIconCommon.Show(Prize.Of(next));
        itemName.Value = scenarioName.Value = next?.GetName() ?? "";
    }
}
