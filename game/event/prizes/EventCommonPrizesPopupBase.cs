using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// All prizes of an event's points, from the first that the player has not got:
/// <code>
/// public class Event17051102PrizesPopup : EventCommonPrizesPopupBase&lt;Event17051102PrizesPopup, Commands.Event17051102&gt;;
/// public class Event17063001PrizesTabPopup : EventCommonPrizesTabPopupBase&lt;Event17063001PrizesTabPopup, Commands.Event17063001&gt;;
/// </code>
/// </summary>
public abstract class EventCommonPrizesPopupBase<TSelf, TEvent> : EventCommonPrizesPopupBase<TSelf> where TSelf : ViewBase where TEvent : Commands.IPointEvent
{
    protected override RpcCommand GetEventPrizes() => TEvent.GetEventPrizes();
}

/// <summary>Whose calls it asks is left open.</summary>
public abstract class EventCommonPrizesPopupBase<TSelf> : EventPage<TSelf> where TSelf : ViewBase
{
    [Scene] Image pointIcon;
    [Scene] Text wordText, pointText, emptyText;
    [Scene] PageManager pager;
    [Scene] EventPrizeField prizeTemplate;

    PagedCells<EventPrizeField> rows;
    List<EventPointPrize> shown = [];

    protected List<EventPointPrize> eventPointPrizes { get; private set; } = [];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        var coin = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(long.Parse(PictureId)));
        pointIcon.Sprite = coin;
        rows = new(pager, prizeTemplate, (row, index) => row.SetUp(shown[index]));
        foreach (var row in rows.Cells) row.SetTotalPointIconImage(coin);
        emptyText.Object.Active = false;
        yield return Initialize();
    }

    protected abstract RpcCommand GetEventPrizes();

    protected virtual IEnumerator Initialize() => Fetch(GetEventPrizes(), body =>
    {
        // Some events tell more than the prizes.
        eventPointPrizes = [.. (body.GetObject("prizes") ?? body).Objects().Select(prize => new EventPointPrize(prize))];
        wordText.Value = body.dictionary?.GetValue("word", "") ?? "";
        pointText.Value = NumberText.Points(body.dictionary?.GetValue("now_quantity", 0L) ?? UserService.Instance.status.GetEventPointQuentityByEventId(PictureId));
        OnPrizes();
    }, "300384");

    // A prize of category 0 isn't listed.
    protected virtual void OnPrizes() => CreateList(eventPointPrizes.Where(prize => prize.tabCategory != 0));

    protected void CreateList(IEnumerable<EventPointPrize> prizes)
    {
        shown = [.. prizes];
        emptyText.Object.Active = shown.Count == 0;
        rows.Show(shown.Count);
        int next = shown.FindIndex(prize => !prize.received);
        pager.SetIndex(next >= 0 ? next : Math.Max(0, shown.Count - 1));
        rows.Refresh();
    }
}

/// <summary>With a tab for each kind of prizes: easy, normal and hard ones, unless the event sorts them otherwise.</summary>
public abstract class EventCommonPrizesTabPopupBase<TSelf, TEvent> : EventCommonPrizesPopupBase<TSelf, TEvent> where TSelf : ViewBase where TEvent : Commands.IPointEvent
{
    public new class Context : ViewContext
    {
        public int type = 1;
        public string beforeViewName;
    }

    [Scene] Tabs tabs;

    protected Context context { get; private set; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        return base.OnViewDidLoad(viewLoadEvent);
    }

    /// <summary>Whether the prize stands on a tab, counted from 0.</summary>
    protected virtual bool IsOn(int tab, EventPointPrize prize) => (int)prize.tabCategory == tab + 1;

    // The first tab that holds something to win, or else the last. One without prizes isn't there.
    protected override void OnPrizes()
    {
        var all = Enumerable.Range(0, tabs.Count).ToArray();
        foreach (int tab in all) tabs[tab].Object.Active = eventPointPrizes.Exists(prize => IsOn(tab, prize));
        tabs.Setup(tab => CreateList(eventPointPrizes.Where(prize => IsOn(tab, prize))),
            all.FirstOrDefault(tab => eventPointPrizes.Exists(prize => IsOn(tab, prize) && !prize.received), all.LastOrDefault(tab => tabs[tab].Object.Active)));
    }
}
