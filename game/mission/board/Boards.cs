using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Four sheets that lead a player through the whole game.</summary>
public abstract class FourSheetsView<TSelf, TPrize, TLast> : PanelMissionBaseView<TSelf, TPrize> where TSelf : ViewBase where TPrize : ViewBase where TLast : ViewBase
{
    const int LastSheet = 4, FirstCasket = 40050011, SecondCasket = 40050012;

    protected override RpcCommand Ask(int sheet) => Commands.Event16111701.GetEventData();

    // Its missions lead here and there; the way out is always the same.
    protected override void OnClickCloseButton()
    {
        if (ViewService.Instance.GetViews<ViewBase>().Length > 1) RemoveSelf(); else ViewService.Instance.ChangeView(new HomeView.Context());
    }

    /// <summary>Whether the two caskets for all sheets come before the applause for the last one.</summary>
    protected virtual bool CasketsComeFirst => false;

    protected override IEnumerator OnFull()
    {
        // Somebody who has them all may stand on a fifth sheet.
        if (CasketsComeFirst && Board.nowPanelId > LastSheet) yield break;
        bool isLast = Board.nowPanelId >= LastSheet;
        if (isLast && CasketsComeFirst) yield return HandCaskets();
        yield return base.OnFull();
        if (isLast && !CasketsComeFirst) yield return HandCaskets();
    }

    static IEnumerator HandCaskets()
    {
        yield return Hand("300461", "300462", FirstCasket);
        yield return Hand("300464", "300465", SecondCasket);
    }

    static Wait Hand(string title, string description, int icon) => ViewService.Instance.OpenModalView(
        new AllCompleteView<TLast>.Context { prizeTitle = StrHelper.ConvertStr(title), prizeDescription = StrHelper.ConvertStr(description), iconId = icon });
}

public class BeginnerMainPageView : FourSheetsView<BeginnerMainPageView, BeginnerPrizeReceivingView, WelcomeAllCompleteView> { protected override bool CasketsComeFirst => true; }
public class WelcomeMainPageView : FourSheetsView<WelcomeMainPageView, WelcomePrizeReceivingView, WelcomeAllCompleteView>;
public class Event16111701MainPageView : FourSheetsView<Event16111701MainPageView, Event16111701PrizeReceivingView, Event16111701AllCompleteView>;
public class BeginnerDescriptionView : EventPage<BeginnerDescriptionView>;
public class WelcomeDescriptionView : EventPage<WelcomeDescriptionView>;

/// <summary>Three sheets to choose from, in a week of gifts.</summary>
public class Event17020801PanelMissionView : PanelMissionBaseView<Event17020801PanelMissionView, Event17020801PrizeReceivingView>
{
    const int FullSheet = 2;

    protected override bool ChoosesSheet => true;
    protected override RpcCommand Ask(int sheet) => Commands.Event17020801.GetMissions(sheet);

    protected override IEnumerator OnFull()
    {
        yield return Applaud();
        if (Board.missionPrizes.Find(prize => prize.prizeType == FullSheet) is { } prize)
            yield return ViewService.Instance.OpenModalView(new Event17020801CompletePrizeReceivingView.Context { prize = prize });
    }
}

/// <summary>A full sheet has opened a quest, too.</summary>
public class Event17020801CompletePrizeReceivingView : BoardPrizeBase
{
    public class Context : ViewContext
    {
        public PanelMissionPrize prize;
        public Action onCloseAction;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(context.prize?.message?.Replace("\\n", "\n"), context.prize?.prize, context.onCloseAction);
    }
}

public class Event17020801MainPageView : EventPage<Event17020801MainPageView>
{
    [Scene] Button giftButton, gardenButton, shopButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        Lead(giftButton, HomeReport.Constants.TypeDestinationCardGift);
        Lead(gardenButton, HomeReport.Constants.TypeDestinationGarden);
        Lead(shopButton, HomeReport.Constants.TypeDestinationShopItem);
    }

    // A place that is closed says why.
    static void Lead(Button button, int code)
    {
        var place = Destination.Of(code);
        button.UsableIf(place.IsOpen, place.WhyClosed);
        button.Clicked += () => place.Open();
    }
}
