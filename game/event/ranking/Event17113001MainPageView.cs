using Tarnesk.Battle;
using Tarnesk.Models;
using static Tarnesk.Models.Event1711300TopData.Constants;

namespace Tarnesk;

/// <summary>Eight won battles bring the player to a gate that opens for an hour. Points are ranked besides.</summary>
public class Event17113001MainPageView : EventCommonPrizeMainPageBase<Event17113001MainPageView, Commands.Event17113001>
{
    const string TimeOver = "門は閉じました";
    const int WinsAStretch = 3;

    /// <summary>The foot of the mountain, half-way, before the gate, and at the gate itself: what it looks like there, and who carries the fans up.</summary>
    static readonly (string Place, long Hero)[] stretches = [(EventId, 10621001), ("230", 10114002), ("231", 10312002), ("231", 10314001)];

    [Scene] EventGauge gauge;
    [Scene] Text questStatusText;
    [Scene] Button questReleaseButton;
    [Scene] RestTimeViewer questRestTimeText;

    Event1711300TopData topData;
    bool isPeriod;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        questReleaseButton.Clicked += OnClickQuestReleaseButton;
        return base.OnViewDidLoad(viewLoadEvent);
    }

    protected override void SetResponseData(JsonObject result)
    {
        base.SetResponseData(result);
        topData = new(result.dictionary);
        isPeriod = result.dictionary.GetValue("is_period", true);
        SetQuestStatus();
    }

    // The page itself knows best.
    protected override long Held(UserStatus status) => nowQuantity;

    void SetQuestStatus()
    {
        // Without time left it counts as closed, whatever the server calls it.
        bool isOpen = topData.openStatus == OpenStatusOpend && topData.restTime > 0, canOpen = topData.openStatus == OpenStatusCanOpen;
        int points = (int)Math.Clamp(topData.questPoint, 0, gauge.Max);
        var (place, hero) = stretches[isOpen || points == gauge.Max ? ^1 : points / WinsAStretch];
        ShowPlace(place);
        gauge.Show(isOpen ? gauge.Max : points, new() { cardId = hero, jobId = MotionHelper.JobOf(hero), jobRank = 1 });
        questStatusText.Value = isOpen ? "門が開いています" : canOpen ? "門の前に着きました" : $"門まで、あと{gauge.Max - points}勝";
        questReleaseButton.Object.Active = !isOpen;
        questReleaseButton.UsableIf(isPeriod && canOpen, isPeriod ? "戦いに勝つと、門に近づきます" : "クエストの期間ではありません");
        questRestTimeText.Object.Active = isOpen;
        if (isOpen) questRestTimeText.Setup("", TimeOver, topData.restTime, () => ViewService.Instance.AddModalView(new Event17113001TimeLimitPopup.Context { closeClickAction = OnReturned }));
    }

    void OnClickQuestReleaseButton() => ViewService.Instance.AddModalView(new EventQuestOpenPopUp.Context
    {
        questName = topData.openTitle, description = topData.openDescription, openClickAction = () => Run(OpenQuest(), nameof(OpenQuest)),
    });

    // For how long, the page itself knows best.
    IEnumerator OpenQuest() => Do(Commands.Event17113001.OpenQuest(), _ => OnReturned(),
        refused: () => ViewService.Instance.AddModalView(new MessageBoxView.Context { message = "門は、まだ開きません。", callback = OnReturned }), lost: OnReturned);
}

/// <summary>The hour is over.</summary>
public class Event17113001TimeLimitPopup : ConfirmView
{
    public class Context : ViewContext { public Action closeClickAction; }

    protected override void Setup(ViewLoadEvent viewLoadEvent) => Setup("紅葉の競い", "門が閉じました。\n八回勝つと、また開きます。", () => Close(viewLoadEvent.GetContext<Context>().closeClickAction));
}

public class Event17113001PrizesTabPopup : EventCommonPrizesTabPopupBase<Event17113001PrizesTabPopup, Commands.Event17113001>;
