using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What the mighty ones leave behind buys goods; stones of those before buy some, too.</summary>
public class EventAdventShopView : EventComonShopView<EventAdventShopView>
{
    const int StonePrice = 4, OldStonePrice = 5, Stone = 11050031, OldStone = 11050032;
    const string OverText = "終了しました";

    [Scene] RestTimeViewer timerText;

    string eventId;
    EventAdventLineup info = new(new());

    protected override string PictureId => eventId;

    // The balances come with every line-up, and so does what this event counts.
    Dictionary<int, Currency> Stones => field ??= new() { [StonePrice] = Points(Stone, () => info.eventItemQuantity), [OldStonePrice] = Points(OldStone, () => info.eventOldItemQuantity) };

    protected override ShopCalls Calls
    {
        get
        {
            var calls = AdventCalls.Of(eventId);
            return new(calls.GetLineup, purchase => calls.Buy(purchase.ShopId, purchase.Count, purchase.Costs))
                { AllLineups = calls.GetAllLineup, ResetNews = calls.ResetNews, Currencies = Stones, Answered = OnGetLineUp };
        }
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        eventId = AdventCalls.Known(viewLoadEvent.GetContext<Context>().eventId);
        return base.OnViewDidLoad(viewLoadEvent);
    }

    void OnGetLineUp(JsonDictionary reply)
    {
        if (AdventCalls.IsOver(reply)) return;
        info = new(reply);
        Name(StonePrice, info.eventItemId);
        Name(OldStonePrice, info.eventOldItemId);
        timerText.Format = EventBannerInList.RestTime;
        timerText.Setup(OverText, info.eventEndTime);
        UpdateResource();

        void Name(int price, long itemId)
        {
            if (itemId > 0 && Stones[price].Key != $"{itemId}") Stones[price] = Points(itemId, Stones[price].Amount);
        }
    }
}
