using Tarnesk.Config;

namespace Tarnesk;

/// <summary>
/// The shop of an event: a keeper, what the player can pay with, and the goods under tabs.
/// <code>
/// public class Event17063001ShopView : EventComonShopView&lt;Event17063001ShopView, Commands.Event17063001&gt;
/// {
///     protected override Dictionary&lt;int, Currency&gt; Currencies => Currency.Only(Points(11050013));      // or { [4] = …, [5] = … }: what its price types mean
/// }
///
/// screen Event17063001ShopView like=EventComonShopView
///   .Festival "夜店"
///   .categories 2,3                                    // of the tabs; it opens on the first
///   .Tabs row top-left @16,-14 gap=4
///     Tab {Item,Furniture} "道具|家具"
///   .keeper card=10122002 lines=#300709,#300710 voices=10030020,10160001
/// </code>
/// </summary>
public abstract class EventComonShopView<TSelf> : EventPage<TSelf> where TSelf : ViewBase
{
    public new class Context : ViewContext
    {
        public Action OnCloseEvent;
        /// <summary>The category on which it opens; 0 for the first.</summary>
        public int TabType;
        public string eventId, beforeViewName;
    }

    [Scene] ShopShelves shelves;
    [Scene] ShopKeeper? keeper;
    [Scene] SceneObject balances;
    [Scene] EventBalance balanceTemplate;

    Context context;

    // What is left of the points can be spent when the event is over, too.
    protected override bool TellsEnd => false;
    protected abstract ShopCalls Calls { get; }

    /// <summary>Shown above the goods.</summary>
    protected virtual IEnumerable<Currency> Balances => Calls.Currencies?.Values.Distinct() ?? [Currency.BattleCoin];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        yield return base.OnViewDidLoad(viewLoadEvent);
        shelves.Changed += UpdateResource;
        UpdateResource();
        yield return shelves.Open(Calls, context.TabType);
    }

    public override IEnumerator OnViewInFront()
    {
        UpdateResource();
        yield break;
    }

    protected override void OnClickCloseButton()
    {
        shelves.Leave();
        base.OnClickCloseButton();
        context?.OnCloseEvent?.Invoke();
    }

    protected void UpdateResource() => Rows.Fill(balances, balanceTemplate, Balances, (balance, currency) => balance.Show(currency));

    /// <summary>What the event counts, by its item.</summary>
    protected static Currency Points(long itemId, Func<long> amount = null)
    {
        var item = ItemConfigHelper.Instance.Get((int)itemId);
        return Currency.Of($"{itemId}", item?.ItemName ?? "", item?.IconId ?? itemId, amount ?? (() => UserService.Instance.status.GetEventItemQuentityByEventId(EventId)));
    }
}

/// <summary>With a group of calls that all shops of events share.</summary>
public abstract class EventComonShopView<TSelf, TEvent> : EventComonShopView<TSelf> where TSelf : ViewBase where TEvent : Commands.IShopEvent
{
    protected virtual Dictionary<int, Currency> Currencies => null;

    protected override ShopCalls Calls => new(TEvent.GetLineup, purchase => TEvent.Buy(purchase.ShopId, purchase.Count, purchase.Costs))
        { AllLineups = TEvent.GetAllLineup, ResetNews = TEvent.ResetNews, Currencies = Currencies };
}

public class EventBalance : Component
{
    [Scene] Image icon;
    [Scene] Text text;

    public void Show(Currency currency)
    {
        icon.Sprite = currency.Icon;
        text.Value = NumberText.Points(currency.Have);
    }
}
