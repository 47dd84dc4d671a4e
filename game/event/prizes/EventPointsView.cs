namespace Tarnesk;

/// <summary>
/// Serves all events with points and prizes that have no page of their own: a server can add one without a new client. The banner names the event, the server its title, quests, shop and whether points are ranked.
/// </summary>
public class EventPointsView : EventCommonPrizeMainPageBase<EventPointsView>
{
    public new class Context : ViewContext { [Needed] public string eventId; }

    [Scene] Text titleText;
    [Scene] Button rankingButton;

    string eventId, part;
    EventPointsShopView.Context shop;

    protected override string PictureId => eventId;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        eventId = viewLoadEvent.GetContext<Context>().eventId;
        // Nobody else is known to belong there.
        Object.GetBelow<EventFrame>().hero = UserService.Instance.mainCard?.mainCardId ?? 0;
        rewardButton.Object.Get<EventLink>().Opens = () => ViewService.Instance.AddModalView(new EventPointsPrizesView.Context { eventId = eventId });
        questButton.Object.Get<EventLink>().Opens = () => ViewService.Instance.ChangeView(new QuestView.Context { memory = new() { tabId = EventLink.FestivalQuests, partId = part } });
        rankingButton.Object.Get<EventLink>().Opens = () => ViewService.Instance.AddModalView(new EventPointsRankingView.Context { eventId = eventId });
        shopButton.Object.Get<EventLink>().Opens = () => ViewService.Instance.OpenModalView(nameof(EventPointsShopView), OnReturned, shop);
        return base.OnViewDidLoad(viewLoadEvent);
    }

    protected override RpcCommand GetEventData() => Commands.AnyEvent.GetEventData(eventId);

    protected override void SetResponseData(JsonObject result)
    {
        base.SetResponseData(result);
        titleText.Value = result.dictionary.GetValue("title", "");
        part = result.dictionary.GetValue("part_id", "0");
        questButton.Object.Active = part != "0";
        rankingButton.Object.Active = result.dictionary.GetValue("is_ranked", false);
        int[] categories = [.. (result.dictionary.GetObject("shop_categories")?.collection ?? []).Select(category => (int)category)];
        shopButton.Object.Active = categories.Length > 0;
        shop = new() { eventId = eventId, categories = categories, TabType = categories.FirstOrDefault(), pointItem = result.dictionary.GetValue("event_item_id", 0L) };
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

public class EventPointsRankingView : EventRankingPopUp<EventPointsRankingView>
{
    public new class Context : ViewContext { [Needed] public string eventId; }

    string eventId;

    protected override string PictureId => eventId;
    protected override RpcCommand GetRanking(long type) => Commands.AnyEvent.GetRanking(eventId);
    protected override RpcCommand SetAnonymous(long status) => Commands.AnyEvent.SetAnonymous(eventId, status);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        eventId = viewLoadEvent.GetContext<Context>().eventId;
        return base.OnViewDidLoad(viewLoadEvent);
    }
}
