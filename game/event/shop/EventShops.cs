namespace Tarnesk;

// What events sell. The first ones take what the player has.

public class EventShopView : EventComonShopView<EventShopView>
{
    protected override string PictureId => "16092901";
    protected override ShopCalls Calls => new(Commands.Event16092901.GetLineup, purchase => Commands.Event16092901.Buy(purchase.ShopId, purchase.Count, purchase.Costs));
}

public class Event16121501ShopView : EventComonShopView<Event16121501ShopView>
{
    protected override ShopCalls Calls => new(Commands.Event16121501.GetLineup, purchase => Commands.Event16121501.Buy(purchase.ShopId, purchase.Count, purchase.Costs));
}

/// <summary>One line-up for wishing stones. A server may count them only in the answers of the event.</summary>
public class Event161013ShopView : EventComonShopView<Event161013ShopView>
{
    const string Event = "16101301";

    /// <summary>Of all that were ever found.</summary>
    [Scene] Text totalCurrencyText;

    long counted;

    static Models.UserStatus Status => UserService.Instance.status;

    protected override string PictureId => Event;
    protected override ShopCalls Calls => new(_ => Commands.Event16101301.GetLineup(), Buy)
        { Currencies = Currency.Only(Points(11050001, () => Status.eventItemList.Exists(item => item.eventId == Event) ? Status.GetEventItemQuentityByEventId(Event) : counted)) };

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return Fetch(Commands.Event16101301.GetEventProgress(), Count);
        yield return base.OnViewDidLoad(viewLoadEvent);
    }

    RpcCommand Buy(Purchase purchase)
    {
        var call = Commands.Event16101301.Buy(purchase.ShopId, purchase.Count, purchase.Costs);
        call.onSucceed += Count;
        return call;
    }

    void Count(JsonObject body)
    {
        if (body?.dictionary is not { } told || !told.ContainsKey("event_currency_counts")) return;
        counted = told.GetValue("event_currency_counts", 0L);
        totalCurrencyText.Value = $"これまでに {told.GetValue("total_event_currency_counts", 0L)}";
    }
}

public class Event16122801ShopView : EventComonShopView<Event16122801ShopView, Commands.Event16122801>
{
    protected override Dictionary<int, Currency> Currencies => Currency.Only(Points(11050002, () => UserService.Instance.status.GetEventPointQuentityByEventId(EventId)));
}

/// <summary>Four kinds of food, each with goods of its own.</summary>
public class Event17011901ShopView : EventComonShopView<Event17011901ShopView, Commands.Event17011901>
{
    protected override Dictionary<int, Currency> Currencies => new() { [4] = Food(11050004), [5] = Food(11050005), [6] = Food(11050006), [7] = Food(11050003) };

    static Currency Food(long itemId) => Points(itemId, () => UserService.Instance.status.GetEventPointQuentityByIconId($"{itemId}"));
}

public class Event17022802ShopView : EventComonShopView<Event17022802ShopView, Commands.Event17022802>;

public class Event17032302ShopView : EventComonShopView<Event17032302ShopView, Commands.Event17032302>
{
    protected override Dictionary<int, Currency> Currencies => new() { [4] = Points(11050008, () => UserService.Instance.status.GetEventPointQuentityByEventId(EventId)) };
}

public class Event17063001ShopView : EventComonShopView<Event17063001ShopView, Commands.Event17063001>
{
    protected override Dictionary<int, Currency> Currencies => Currency.Only(Points(11050013));
}

public class Event17072701ShopView : EventComonShopView<Event17072701ShopView, Commands.Event17072701>
{
    protected override Dictionary<int, Currency> Currencies => Currency.Only(Points(11050017));
}

/// <summary>The shop of any event without a page of its own.</summary>
public class EventPointsShopView : EventComonShopView<EventPointsShopView>
{
    public new class Context : EventComonShopView<EventPointsShopView>.Context
    {
        /// <summary>Of the tabs in the scene those that have goods.</summary>
        [Needed] public int[] categories;
        public long pointItem;
    }

    Context context;

    protected override string PictureId => context.eventId;
    protected override ShopCalls Calls => new(category => Commands.AnyEvent.GetLineup(context.eventId, category), purchase => Commands.AnyEvent.Buy(context.eventId, purchase.ShopId, purchase.Count, purchase.Costs))
    {
        AllLineups = () => Commands.AnyEvent.GetAllLineup(context.eventId), ResetNews = categories => Commands.AnyEvent.ResetNews(context.eventId, categories),
        Currencies = new Dictionary<int, Currency> { [4] = Points(context.pointItem, () => UserService.Instance.status.GetEventItemQuentityByEventId(context.eventId)) },
    };

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        Object.GetBelow<EventFrame>().hero = UserService.Instance.mainCard?.mainCardId ?? 0;
        Object.GetBelow<ShopShelves>().Keep(context.categories);
        return base.OnViewDidLoad(viewLoadEvent);
    }
}

// Questions and thanks by names of their own. The shops above ask with those of all shops.

public class EventShopBuyItemCheckPopUp : ShopCheckView<EventShopBuyItemCheckPopUp>;
public class EventShopBuyBackGroundCheckPopUp : ShopCheckView<EventShopBuyBackGroundCheckPopUp>;
public class EventShopBuyItemCompletionPopUp : ShopThanksView<EventShopBuyItemCompletionPopUp>;
public class EventShopBuyBackGroundCompletionPopUp : ShopThanksView<EventShopBuyBackGroundCompletionPopUp>;
public class EventCommonShopBuyItemCheckPopUp : ShopCheckView<EventCommonShopBuyItemCheckPopUp>;
public class EventCommonShopBuyBackGroundCheckPopUp : ShopCheckView<EventCommonShopBuyBackGroundCheckPopUp>;
public class Event161013ShopBuyItemCheckPopUp : ShopCheckView<Event161013ShopBuyItemCheckPopUp>;
public class Event161013ShopBuyItemCompletionPopUp : ShopThanksView<Event161013ShopBuyItemCompletionPopUp>;
public class Event16121501ShopBuyItemCheckPopUp : ShopCheckView<Event16121501ShopBuyItemCheckPopUp>;
public class Event16122801ShopBuyItemCheckPopUp : ShopCheckView<Event16122801ShopBuyItemCheckPopUp>;
public class Event16122801ShopBuyBackGroundCheckPopUp : ShopCheckView<Event16122801ShopBuyBackGroundCheckPopUp>;
public class Evebt16122801ShopBuyBackGroundCheckPopUp : ShopCheckView<Evebt16122801ShopBuyBackGroundCheckPopUp>;
public class Event17011901ShopBuyItemCheckPopUp : ShopCheckView<Event17011901ShopBuyItemCheckPopUp>;
public class Event17022802ShopBuyItemCheckPopUp : ShopCheckView<Event17022802ShopBuyItemCheckPopUp>;
public class Event17022802ShopBuyBackGroundCheckPopUp : ShopCheckView<Event17022802ShopBuyBackGroundCheckPopUp>;
