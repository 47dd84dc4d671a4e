using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Points from the quests buy goods; gifts make friends.</summary>
public class Event16122801MainPageView : EventPeriodPage<Event16122801MainPageView>
{
    [Scene] SceneObject shopBadge;
    [Scene] Button giftButton;

    protected override RpcCommand GetPeriod() => Commands.Event16122801.GetEventData();

    protected override void SetPeriod(JsonDictionary data)
    {
        base.SetPeriod(data);
        shopBadge.Active = data.GetValue("is_item_add", false);
        giftButton.UsableIf(UserService.Instance.status.isCardGiftOpened, Closed.Why("gift"));
    }

    public override void OnReturned()
    {
        shopBadge.Active = false;
        ViewService.Instance.GetView<HomeView>()?.OnUpdateEventPoint();
    }
}

/// <summary>Wishing stones, for the market and for the smith.</summary>
public class Event16101301MainPageView : EventPeriodPage<Event16101301MainPageView>
{
    [Scene] Button smithyButton;
    [Scene] EventLink description2Button;
    [Scene] Text stoneCountText, totalStoneCountText;

    protected override RpcCommand GetPeriod() => Commands.Event16101301.IsQuestPeriod();

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        var smithy = Destination.Of(HomeReport.Constants.TypeDestinationSmity);
        smithyButton.UsableIf(smithy.IsOpen, smithy.WhyClosed);
        yield return CurrencyUpdate();
        // Whoever comes for the first time is told what the stones are for.
        yield return Fetch(Commands.Event16101301.IsFirstAccess(), body => { if (body.dictionary?.GetValue("is_first_access", false) == true) description2Button.Open(); });
    }

    public override void OnReturned() => Run(CurrencyUpdate());

    IEnumerator CurrencyUpdate() => Fetch(Commands.Event16101301.GetEventProgress(), body =>
    {
        stoneCountText.Value = $"{body.dictionary?.GetValue("event_currency_counts", 0L)}";
        totalStoneCountText.Value = $"{body.dictionary?.GetValue("total_event_currency_counts", 0L)}";
    });
}

/// <summary>Whoever has got enough magic during the campaign is thanked.</summary>
public class Event16122101MainPageView : EventPage<Event16122101MainPageView>
{
    [Scene] SceneObject noComplete, complete;
    [Scene] Text quantityText;

    bool isComplete;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        yield return Ask();
    }

    public override void OnReturned()
    {
        if (!isComplete) Run(Ask());
    }

    IEnumerator Ask() => Fetch(Commands.Event16122101.IsCompleteMagicQuantity(), body =>
    {
        isComplete = body.dictionary?.GetValue("is_complete", false) ?? false;
        UserService.Instance.status.magicCampaignqQuantity = body.dictionary?.GetValue("magic_campaign_quantity", 0L) ?? 0;
        (noComplete.Active, complete.Active) = (!isComplete, isComplete);
        quantityText.Value = $"{UserService.Instance.status.magicCampaignqQuantity}{StrHelper.ConvertStr("300686")}";
    });
}
