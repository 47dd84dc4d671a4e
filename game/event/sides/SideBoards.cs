using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The tasks of one side, sheet by sheet. The first full one brings a hero.</summary>
public abstract class SideBoard<TSelf, TOther> : PanelMissionBaseView<TSelf, PanelMissionPrizeReceivingView> where TSelf : ViewBase where TOther : ViewBase
{
    const long News = 2, BothSides = 2;

    public new class Context : ViewContext { public long badgeStatus1, badgeStatus2; }

    [Scene] int panelType;
    [Scene] Button changePanelTypeButton;
    [Scene] SceneObject exclamation;

    protected override RpcCommand Ask(int sheet) => Commands.Event18022801.GetMissions(panelType);

    protected override IReadOnlyDictionary<int, Destination> Destinations => BoardDestinations.AwayFromHome;

    // What comes with a prize is new, also when it counts as received by then.
    protected override bool IsNew(PanelMissionData mission) => base.IsNew(mission) || Board.missionPrizes.Exists(prize => prize.missionId == mission.missionId);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        exclamation.Active = (panelType == 1 ? context.badgeStatus2 : context.badgeStatus1) == News;
        changePanelTypeButton.Clicked += () =>
        {
            ViewService.Instance.OpenModalView(typeof(TOther).Name, () => ViewService.Instance.GetView<Event18022801MainPageView>()?.OnReturned(),
                new SideBoard<TOther, TSelf>.Context { badgeStatus1 = context.badgeStatus1, badgeStatus2 = context.badgeStatus2 });
            RemoveSelf();
        };
        yield return base.OnViewDidLoad(viewLoadEvent);
        changePanelTypeButton.UsableIf(Board?.weekStatus == BothSides, Event18022801MainPageView.NotYet);
    }

    protected override Wait Hand(PanelMissionPrize prize) => ViewService.Instance.OpenModalView(new PanelMissionPrizeReceivingView.Context { prize = prize.prize });

    protected override IEnumerator OnFull()
    {
        if (Board.dropCard?.card != null)
        {
            bool isThere = true;
            ViewService.Instance.AddView(new DailyTalkView.Context
            {
                dropCard = Board.dropCard, eTalkType = DailyTalkView.TalkType.Single, eWinType = DailyTalkView.WindowType.Quest, onClickClose = () => isThere = false,
            });
            yield return Wait.Until(() => !isThere);
        }
        yield return base.OnFull();
    }
}

public class Event18022801PanelMissionLokiView : SideBoard<Event18022801PanelMissionLokiView, Event18022801PanelMissionThorView>;
public class Event18022801PanelMissionThorView : SideBoard<Event18022801PanelMissionThorView, Event18022801PanelMissionLokiView>;
