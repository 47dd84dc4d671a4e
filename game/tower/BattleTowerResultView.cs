using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A floor is done. The next one begins by itself when nobody has fallen and nobody taps.</summary>
public class BattleTowerResultView : ViewBase
{
    const float AutoChangeMin = 10, StampScale = 1.8f, StampSeconds = 0.35f, PanelWidth = 610;
    const long Joy = 10110003;

    public class Context : ViewContext
    {
        /// <summary>The answer to finishing a floor or to skipping some.</summary>
        public JsonObject resultInfo;
    }

    [Scene] Button nextButton, topButton;
    [Scene] SceneObject countDownFrame, cardGrid, itemBases, specialItemBase, campaignBadgeNormal, campaignBadgeSpecial;
    [Scene] Text timeText, roundCountText, recordText;
    [Scene] BattleTowerResultCardIcon cardIconTemplate;
    [Scene] ItemIconCommon itemIconTemplate;
    [Scene] BattleTowerGuage towerGuage;
    [Scene] Text floorText;
    [Scene] Celebration completed;

    BattleTowerResultInfo info;
    /// <summary>The player, or the time, has chosen where to go.</summary>
    bool isOnChange, isCountDown;
    float autoChangeMin = AutoChangeMin;
    long leaderCardId;

    /// <summary>What is no record leads back to the tower.</summary>
    public static void Open(JsonObject result) =>
        ViewService.Instance.ChangeView(result is { IsDictionary: true } ? new Context { resultInfo = result } : new BattleTowerView.Context());

    /// <summary>Fetches what a won floor brings. When no answer comes, the player hears at home whether it still waits.</summary>
    public static IEnumerator Finish() => Fetch(Commands.BattleTower.Finish(), Open, refused: () => Open(null), lost: () =>
    {
        TipsHelper.Instance.OpenTip(ShopBuyWindow.LostWords);
        ViewService.Instance.ChangeView(new HomeView.Context());
    });

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        info = new(viewLoadEvent.GetContext<Context>().resultInfo?.dictionary ?? []);
        // Over the top there is no floor, whatever the server says.
        if (IsTop) info.isNext = 0;
        yield return TowerPlace.Show(info.deckBackgroundId);
        nextButton.Clicked += OnNextTower;
        nextButton.Usable = info.isNext == 1;
        topButton.Clicked += () => Leave(() => ViewService.Instance.ChangeView(new BattleTowerView.Context()));

        floorText.Value = StrHelper.ConvertFormatStr("300425", info.towerNumber) + " 突破";
        towerGuage.SetUp(info.towerNumber, info.maxTowerNumber);
        roundCountText.Value = StrHelper.ConvertStr("300439") + info.totalRoundCount + StrHelper.ConvertStr("300419");
        recordText.Value = StrHelper.ConvertFormatStr("300425", info.towerNumberRecord);
        Rows.Fill(cardGrid, cardIconTemplate, info.cardList, (icon, card) => icon.Setup(card));
        Rows.Fit(cardGrid, PanelWidth);
        bool isFeast = info.prizeCampaignFlg == 1;
        campaignBadgeNormal.Active = ShowPrizes(itemBases, Models.Prize.Constants.PrizeTypeNormal) && isFeast;
        specialItemBase.Parent.Active = ShowPrizes(specialItemBase, Models.Prize.Constants.PrizeTypeSpecial);
        campaignBadgeSpecial.Active = specialItemBase.Parent.Active && isFeast;
        Rows.Fit(itemBases.Parent, PanelWidth);
        countDownFrame.Active = GoesOnByItself;
        ShowTime();
        if (info.cardList?.FindLast(card => card.leader) is not { } leader) yield break;
        leaderCardId = leader.cardId;
        if (IsTop) yield return Celebration.Prepare(leaderCardId);
        SoundService.Instance.LoadAndPlay_Voice(leaderCardId, Joy, SoundService.AudioSourceChannel.VOICE_01);
    }

    bool ShowPrizes(SceneObject places, long type) =>
        Rows.Fill(places, itemIconTemplate, (info.prizeList ?? []).Where(prize => prize.prizeType == type), (icon, prize) => icon.Show(Prize.Of(prize))).Count > 0;

    bool IsTop => info.towerNumber > 0 && info.towerNumber == info.maxTowerNumber;
    bool GoesOnByItself => info is { isDeadCard: 0, isNext: 1 };

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        floorText.Object.Scale = new(StampScale);
        floorText.Object.TweenScale(1, StampSeconds, Ease.CubicOut);
        if (IsTop) completed.Pass(leaderCardId);
        if (info.skipPrizes is { Count: > 0 })
            ViewService.Instance.AddModalView(new BattleTowerSkipPrizePopup.Context
                { prizeList = info.skipPrizes, towerNum = info.towerNumber - 1, prizeCampaignFlg = info.prizeCampaignFlg, closeWindow = StartCountDown });
        else StartCountDown();
    }

    void StartCountDown() => isCountDown = GoesOnByItself;

    protected override void Frame()
    {
        if (!isCountDown || isOnChange) return;
        autoChangeMin -= World.Current.Clock.Delta;
        ShowTime();
        if (autoChangeMin <= 0) OnNextTower();
    }

    void ShowTime() => timeText.Value = (int)MathF.Ceiling(Math.Max(0, autoChangeMin)) + StrHelper.ConvertStr("300254");

    void Leave(Action go)
    {
        if (isOnChange) return;
        isOnChange = true;
        go();
    }

    void OnNextTower() => Leave(() => Run(Fetch(Commands.BattleTower.Enter(info.nextBattleTowerId), body => BattleTowerBattleView.Open(body, info.nextBattleTowerId),
        refused: BattleTowerTimeOverUpdateView.Open, overtaken: TowerText.LookAgain, lost: () =>
        {
            // The player may try again; the time doesn't.
            TipsHelper.Instance.OpenTip(TowerText.Lost);
            (isOnChange, isCountDown, countDownFrame.Active) = (false, false, false);
        })));
}
