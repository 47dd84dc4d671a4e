using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Red against white: each side has its own points, prizes and tasks. White joins later.</summary>
public class Event18022801MainPageView : EventPage<Event18022801MainPageView>
{
    const long FirstWeek = 1, News = 2, RedLeader = 10115001, WhiteLeader = 10815001;
    public const string NotYet = "まもなく始まります";

    [Scene] Event18022801RewardWindow rewardWindow1, rewardWindow2;
    [Scene] Button rewardAll1Button, rewardAll2Button, panelMission1Button, panelMission2Button, rankingButton, storyButton, questButton;
    [Scene] SceneObject panelExclamation1, panelExclamation2, storyExclamation;
    [Scene] WebViewButton descriptionButton;
    [Scene] UICharacter figure1, figure2;

    Event18022801 data;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        rewardAll1Button.Clicked += () => OnClickRewardAllButton(1);
        rewardAll2Button.Clicked += () => OnClickRewardAllButton(2);
        panelMission1Button.Clicked += () => OnClickPanelMissionButton(new Event18022801PanelMissionLokiView.Context { badgeStatus1 = data.badgeStatus1, badgeStatus2 = data.badgeStatus2 });
        panelMission2Button.Clicked += () => OnClickPanelMissionButton(new Event18022801PanelMissionThorView.Context { badgeStatus1 = data.badgeStatus1, badgeStatus2 = data.badgeStatus2 });
        rankingButton.Clicked += () => ViewService.Instance.AddModalView(new Event18022801RankingPopup.Context { weekStatus = data.weekStatus });
        // A story ends on its page, and that leads back here.
        storyButton.Clicked += () => ViewService.Instance.ChangeView(nameof(Event18022801StoryView));
        yield return figure1.Load(RedLeader, 1, "joy");
        yield return figure2.Load(WhiteLeader, 1, "joy");
        yield return Refresh();
        if (data?.stageId == 1) Explains = descriptionButton.ShowWebView;
    }

    public override void OnReturned() => Run(Refresh(), nameof(Refresh));

    // The screen before may be the stories, which lead back here.
    protected override void OnClickCloseButton() => ViewService.Instance.ChangeView(new HomeView.Context());

    IEnumerator Refresh() => Fetch(Commands.Event18022801.GetEventData(), body =>
    {
        data = new(body.dictionary);
        descriptionButton.SetAction(data.action);
        rewardWindow1.SetUp(data.nextPrize1, data.nowQuantity1, data.nextQuantity1);
        rewardWindow2.SetUp(data.nextPrize2, data.nowQuantity2, data.nextQuantity2);
        questButton.UsableIf(body.dictionary.GetValue("is_period", true), "クエストの期間ではありません");
        bool isOpen = data.weekStatus != FirstWeek;
        rewardWindow2.InactivateWindow(!isOpen);
        rewardAll2Button.UsableIf(isOpen, NotYet);
        panelMission2Button.UsableIf(isOpen, NotYet);
        panelExclamation1.Active = data.badgeStatus1 == News;
        panelExclamation2.Active = data.badgeStatus2 == News;
        storyExclamation.Active = data.questBranchBadgeStatus == News;
    }, "データの取得に失敗しました。");

    static void OnClickRewardAllButton(int side) => ViewService.Instance.AddModalView(new Event18022801PrizesTabPopup.Context { type = side });

    void OnClickPanelMissionButton(ViewContext board) => ViewService.Instance.OpenModalView(board.GetViewName(), OnReturned, board);
}

/// <summary>How one side stands.</summary>
public class Event18022801RewardWindow : RewardWindow
{
    [Scene] Text itemName;

    public override void SetReward(EventPointPrize prize, bool isComplete)
    {
        base.SetReward(prize, isComplete);
        itemName.Value = prize?.GetName() ?? "";
    }
}

public class Event18022801PrizesTabPopup : EventCommonPrizesTabPopupBase<Event18022801PrizesTabPopup, Commands.Event18022801>
{
    [Scene] Text titleText;

    protected override RpcCommand GetEventPrizes()
    {
        titleText.Value = context.type == 2 ? "白組の贈りもの" : "紅組の贈りもの";
        return Commands.Event18022801.GetEventPrizes(context.type);
    }
}

/// <summary>Each side has its own ranking.</summary>
public class Event18022801RankingPopup : EventRankingPopUp<Event18022801RankingPopup, Commands.Event18022801>
{
    public new class Context : ViewContext { public long weekStatus = 1; }

    [Scene] Tabs typeManager;

    Context context;

    protected override string WhyEmpty => info.type == 2 && context.weekStatus == 1 ? Event18022801MainPageView.NotYet : base.WhyEmpty;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        yield return base.OnViewDidLoad(viewLoadEvent);
        typeManager.Setup(tab => { if (info?.type != tab + 1) Run(Load(tab + 1), nameof(Load)); }, (int)(info?.type ?? 1) - 1);
    }
}
