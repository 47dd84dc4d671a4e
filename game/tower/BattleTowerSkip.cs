namespace Tarnesk;

/// <summary>Asks whether to pass over the floors that the player knows.</summary>
public class BattleTowerSkipCheckPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        public long skipTowerNumber;
        public Action onCloseEvent, onStartEvent;
    }

    Context context;
    bool isSkipping;

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        Setup("近道", $"第{context.skipTowerNumber}層まで、戦わずに登りますか？\n近道は、週に一度だけです。", () => Run(OnSkip()), () => Close(context.onCloseEvent));
    }

    IEnumerator OnSkip()
    {
        if (isSkipping) yield break;
        isSkipping = true;
        yield return Fetch(Commands.BattleTower.Skip(), result => ViewService.Instance.AddModalView(new BattleTowerSkipAnimationView.Context
        {
            towerNumber = context.skipTowerNumber,
            CompAnimationEvent = () =>
            {
                context.onStartEvent?.Invoke();
                BattleTowerResultView.Open(result);
            },
        }), refused: BattleTowerTimeOverUpdateView.Open, overtaken: TowerText.LookAgain, lost: () =>
        {
            // The tower tells how high the player stands.
            TipsHelper.Instance.OpenTip(ShopBuyWindow.LostWords);
            ViewService.Instance.ChangeView(new BattleTowerView.Context());
        });
    }
}

/// <summary>The floors rush by. A tap ends it.</summary>
public class BattleTowerSkipAnimationView : ViewBase
{
    const float Seconds = 3;

    public class Context : ViewContext
    {
        public long towerNumber;
        public Action CompAnimationEvent;
    }

    [Scene] Button skipButton;
    [Scene] BattleTowerHeights heights;
    [Scene] Text floorText;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        skipButton.Clicked += End;
        ShowFloor(1);
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        heights.Rise(Seconds);
        Object.TweenNumber(1, context.towerNumber, Seconds, ShowFloor, Ease.CubicInOut, End);
    }

    void ShowFloor(float floor) => floorText.Value = StrHelper.ConvertFormatStr("300425", (int)floor);
    void End() => Close(context.CompAnimationEvent);
}

/// <summary>What the floors have brought that were passed over.</summary>
public class BattleTowerSkipPrizePopup : PrizesViewBase
{
    public class Context : ViewContext
    {
        public List<Models.Prize> prizeList = [];
        public int towerNum, prizeCampaignFlg;
        public Action closeWindow;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("近道で手に入れたもの", $"第{context.towerNum}層までの分です。" + (context.prizeCampaignFlg == 1 ? "今日は二倍です。" : ""), context.prizeList.Select(Prize.Of), context.closeWindow);
    }
}
