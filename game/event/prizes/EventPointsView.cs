namespace Tarnesk;

/// <summary>
/// Serves all events with points and prizes that have no page of their own: a server can add one without a new client. The banner names the event, the server its title and quests.
/// </summary>
public class EventPointsView : EventCommonPrizeMainPageBase<EventPointsView>
{
    public new class Context : ViewContext { [Needed] public string eventId; }

    [Scene] Text titleText;

    string eventId, part;

    protected override string PictureId => eventId;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        eventId = viewLoadEvent.GetContext<Context>().eventId;
        // Nobody else is known to belong there.
        Object.GetBelow<EventFrame>().hero = UserService.Instance.mainCard?.mainCardId ?? 0;
        rewardButton.Object.Get<EventLink>().Opens = () => ViewService.Instance.AddModalView(new EventPointsPrizesView.Context { eventId = eventId });
        questButton.Object.Get<EventLink>().Opens = () => ViewService.Instance.ChangeView(new QuestView.Context { memory = new() { tabId = EventLink.FestivalQuests, partId = part } });
        return base.OnViewDidLoad(viewLoadEvent);
    }

    protected override RpcCommand GetEventData() => Commands.AnyEvent.GetEventData(eventId);

    protected override void SetResponseData(JsonObject result)
    {
        base.SetResponseData(result);
        titleText.Value = result.dictionary.GetValue("title", "");
        part = result.dictionary.GetValue("part_id", "0");
        questButton.Object.Active = part != "0";
        if (questButton.Usable) questButton.UsableIf(UserService.Instance.status.CanEnterEventPart(part), "クエストの期間ではありません");
    }
}

public class EventPointsPrizesView : EventCommonPrizesPopupBase<EventPointsPrizesView>
{
    public new class Context : ViewContext { [Needed] public string eventId; }

    string eventId;

    protected override string PictureId => eventId;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        eventId = viewLoadEvent.GetContext<Context>().eventId;
        return base.OnViewDidLoad(viewLoadEvent);
    }

    protected override RpcCommand GetEventPrizes() => Commands.AnyEvent.GetEventPrizes(eventId);
}
