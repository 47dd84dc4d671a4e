using Tarnesk.Models;
using Tarnesk.Tutorial;

namespace Tarnesk;

/// <summary>Before the tower: its floors, who waits on them, and the ways to the climb, the ranking and the shop.</summary>
public class BattleTowerView : View<BattleTowerView>
{
    const byte DeepBackAlpha = 180;
    const float ViewSeconds = 3;

    [Scene] Button rankingButton, startButton, helpButton, detailButton, shopButton;
    [Scene] Text startButtonText, pointText;
    [Scene] EnemyWindow enemyWindow;
    [Scene] BattleTowerHierarchyManager hierarchyManager;
    [Scene] BattleTowerRemainTimeField remainField;
    [Scene] BattleTowerGuage towerGuage;
    [Scene] BattleTowerInitAnimatorObject animationObject;

    BattleTowerTop info;
    /// <summary>The one to fight next; none when all are done.</summary>
    BattleTowerInfo now;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        HeaderService.Instance.OnHeaderCloseEvent = HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView(new HomeView.Context());
        rankingButton.Clicked += () => ViewService.Instance.AddModalView(new BattleTowerRankingPopUp.Context());
        startButton.Clicked += ChangeSelectCardView;
        helpButton.Clicked += () => ViewService.Instance.AddModalView(new BattleTowerDescriptionPopUp.Context());
        detailButton.Clicked += () => ViewService.Instance.AddModalView(new BattleTowerEnemyPopUp.Context { info = info, showingBattleTowerId = hierarchyManager.ShowingBattleTowerId });
        shopButton.Clicked += () => ViewService.Instance.AddModalView(new BattleTowerShopView.Context { amuletsCount = info.amuletsCount, OnCloseEvent = ShowAmulets });
        hierarchyManager.Selected += floor => enemyWindow.Setup(floor.monster, floor);
        NewDay.On(this, () => ViewService.Instance.ChangeView(new Context()));
        yield return TowerPlace.Show(1);
        yield return Fetch(Commands.BattleTower.GetInformation(), body => SetWindow(new(body.dictionary ?? [])), "300442");
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        SoundService.Instance.Play(BgmKeys.ScenarioTower, "", 0, false);
        if (info == null) return;
        if (info.towerList.Count == 0)
        {
            TipsHelper.Instance.OpenTip("塔はいま閉じています");
            ViewService.Instance.ChangeView(new HomeView.Context());
            return;
        }
        if (info.isInitialAccess) Run(SetupInitWindow());
        else if (info.weeklyResetFlag == 1)
            ViewService.Instance.AddModalView(new BattleTowerWeeklyResetPopUp.Context { resultInfo = info.lastResult, resetAt = info.resetAt, okClick = ChangeSelectCardView });
        else if (info.dailyResetFlag == 1) ViewService.Instance.AddModalView(new BattleTowerDailyResetPopUp.Context { resetAt = info.resetAt });
        else StartLesson();
    }

    static void StartLesson() => TutorialService.Instance.StartOpen(ModalTutorial.Constants.IdTutorialBattleTower);

    void SetWindow(BattleTowerTop top)
    {
        info = top;
        now = info.towerList.Find(floor => floor.status == BattleTowerInfo.Constants.StatusNow);
        ShowAmulets(info.amuletsCount);
        remainField.Setup(info.resetRestTime);
        startButton.Usable = now != null;
        startButtonText.Value = now != null ? StrHelper.ConvertFormatStr("300443", now.towerNumber) : "踏破しました";
        var shown = now ?? info.towerList.LastOrDefault();
        detailButton.Usable = shown != null;
        enemyWindow.Setup(info.monster ?? shown?.monster, shown);
        hierarchyManager.Setup(info);
        towerGuage.SetUp(now?.towerNumber ?? info.towerList.Count, info.towerList.Count);
    }

    void ShowAmulets(long count)
    {
        info.UpdateAmuletsCount(count);
        pointText.Value = $"{count}";
    }

    /// <summary>To the choice of the crew, or to the deck when there is a crew.</summary>
    void ChangeSelectCardView()
    {
        if (now == null) return;
        if (info.crewConfirmed != 0)
            ViewService.Instance.ChangeView(new BattleTowerFormationView.Context { battleTowerId = now.battleTowerId, floor = now.towerNumber, deckBackgroundId = now.deckBackgroundId });
        else
            ViewService.Instance.ChangeView(new BattleTowerSelectCardView.Context { battleTowerId = now.battleTowerId, towerNumber = now.towerNumber, deckBackgroundId = now.deckBackgroundId });
    }

    /// <summary>The first time: the tower itself, then what one does there.</summary>
    IEnumerator SetupInitWindow()
    {
        animationObject.PlayAnimation();
        yield return Wait.Seconds(ViewSeconds);
        ViewService.Instance.AddModalView(new BattleTowerDescriptionPopUp.Context
        {
            onCloseAction = () => ViewService.Instance.AddView(new BattleTowerNoticePopup.Context { onCloseAction = () =>
            {
                animationObject.PlayFadeoutAnimation();
                StartLesson();
            } }),
        }, DeepBackAlpha);
    }
}
