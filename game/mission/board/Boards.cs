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

    protected override IEnumerator OnFull()
    {
        if (Board.nowPanelId >= LastSheet)
        {
            yield return Hand("300461", "300462", FirstCasket);
            yield return Hand("300464", "300465", SecondCasket);
        }
        yield return base.OnFull();
    }

    static Wait Hand(string title, string description, int icon) => ViewService.Instance.OpenModalView(
        new AllCompleteView<TLast>.Context { prizeTitle = StrHelper.ConvertStr(title), prizeDescription = StrHelper.ConvertStr(description), iconId = icon });
}

public class BeginnerMainPageView : FourSheetsView<BeginnerMainPageView, BeginnerPrizeReceivingView, WelcomeAllCompleteView>;
public class WelcomeMainPageView : FourSheetsView<WelcomeMainPageView, WelcomePrizeReceivingView, WelcomeAllCompleteView>;
public class Event16111701MainPageView : FourSheetsView<Event16111701MainPageView, Event16111701PrizeReceivingView, Event16111701AllCompleteView>;
