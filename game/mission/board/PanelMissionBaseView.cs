using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// A board of missions in several sheets. What was done since the last look is stamped and handed over one by one; a full sheet is celebrated and the next one comes.
/// The player can leave at any time, for whatever is stamped is theirs already.
/// <code>
/// public class BeginnerMainPageView : PanelMissionBaseView&lt;BeginnerMainPageView, BeginnerPrizeReceivingView&gt;
/// {
///     protected override RpcCommand Ask(int sheet) => Commands.Event16111701.GetEventData();
/// }
/// </code>
/// </summary>
/// <typeparam name="TPrize">The pop-up that hands over one prize.</typeparam>
public abstract class PanelMissionBaseView<TSelf, TPrize> : EventPage<TSelf> where TSelf : ViewBase where TPrize : ViewBase
{
    const string StampSound = "_10350001", FullSound = "_10130001";
    const float PauseSeconds = 0.6f, StampSeconds = 0.8f, FullSeconds = 2.5f, FadeSeconds = 0.5f;

    [Scene] SceneObject panelGrid, fullFrame;
    [Scene] MissionPanel panelTemplate;
    [Scene] Tabs sheets;
    [Scene] Text hintText, fullText;
    [Scene] SceneObject unreleasedText;
    [Scene] SceneObject? storyButton;

    readonly HashSet<long> celebrated = [];
    List<MissionPanel> panels = [];

    protected PanelMission Board { get; private set; }

    /// <summary>The call for a sheet. A board on which one sheet follows the other leaves that to the server.</summary>
    protected abstract RpcCommand Ask(int sheet);
    /// <summary>Whether the player may look at any sheet.</summary>
    protected virtual bool ChoosesSheet => false;
    /// <summary>Whether it was done since the last look.</summary>
    protected virtual bool IsNew(PanelMissionData mission) => mission is { completed: true, received: false };
    /// <summary>Own rows for <see cref="Destination"/>.</summary>
    protected virtual IReadOnlyDictionary<int, Destination> Destinations => BoardDestinations.All;
    /// <summary>A sheet is full: applause, and the next one.</summary>
    protected virtual IEnumerator OnFull()
    {
        yield return Applaud();
        yield return Refresh(sheets.Selected + 1);
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        sheets.Object.Touch = ChoosesSheet ? Touch.Block : Touch.Pass;
        if (ChoosesSheet) sheets.Setup(sheet => Restart(sheet + 1)); else Restart(1);
        yield return Wait.Until(() => Board != null);
    }

    /// <summary>Something was done in a pop-up over the board.</summary>
    public override void OnReturned() => Restart(sheets.Selected + 1);

    void Restart(int sheet) => Run(Refresh(sheet), nameof(Refresh));

    IEnumerator Refresh(int sheet)
    {
        yield return Fetch(Ask(sheet), body =>
        {
            PanelMission board = new(body.dictionary);
            // The answer to a choice need not say which one it is.
            if (ChoosesSheet) board.nowPanelId = sheet;
            Show(board);
        }, "300459");
        yield return HandOver();
    }

    void Show(PanelMission board)
    {
        Board = board;
        if (!ChoosesSheet) sheets.Select((int)Math.Min(board.nowPanelId, sheets.Count) - 1);
        panels = Rows.Fill(panelGrid, panelTemplate, board.missionDataList, (panel, mission) => panel.Setup(mission, board.inactiveStatus ? null : Destination.Of(mission.destination, Destinations), OnReturned, ShowHint));
        unreleasedText.Active = panels.Count == 0;
        storyButton?.Active = board.nowPanelId > 1;
        ShowHint(board.missionDataList.Find(mission => !mission.completed));
    }

    void ShowHint(PanelMissionData mission)
    {
        hintText.Object.Parent.Active = !string.IsNullOrEmpty(mission?.tooltip);
        hintText.Value = mission?.tooltip?.Replace("\\n", "\n") ?? "";
    }

    IEnumerator HandOver()
    {
        foreach (var panel in panels.Where(panel => IsNew(panel.Mission)))
        {
            yield return Wait.Seconds(PauseSeconds);
            SoundService.Instance?.PlaySe(StampSound);
            panel.Stamp();
            yield return Wait.Seconds(StampSeconds);
            foreach (var prize in Board.missionPrizes.Where(prize => prize.missionId == panel.Mission.missionId)) yield return Hand(prize);
        }
        bool isFull = panels.Count > 0 && panels.TrueForAll(panel => panel.Mission.completed) && (Board.missionPrizes.Count > 0 || Board.isPanelCleared);
        if (isFull && celebrated.Add(Board.nowPanelId)) yield return OnFull();
    }

    protected IEnumerator Applaud()
    {
        SoundService.Instance?.PlaySe(FullSound);
        fullText.Value = StrHelper.ConvertFormatStr("309541", Board.nowPanelId);
        fullFrame.Active = true;
        fullFrame.Get<Group>().Alpha = 0;
        fullFrame.TweenAlpha(1, FadeSeconds);
        yield return Wait.Seconds(FullSeconds);
        fullFrame.TweenAlpha(0, FadeSeconds, then: () => fullFrame.Active = false);
    }

    protected virtual Wait Hand(PanelMissionPrize prize) => ViewService.Instance.OpenModalView(new BoardPrizeView<TPrize>.Context { prize = prize });
}

/// <summary>Where the missions of boards lead, beside what all have in common.</summary>
public static class BoardDestinations
{
    const int Worship = 7, Altars = 8, FirstAltar = 9, SecondAltar = 10, Missions = 23, FirstShop = 33, Tower = 40, FirstStory = 43, SecondStory = 44, Home = 45;

    static Destination Altar => Destination.Of(Altars);

    public static readonly IReadOnlyDictionary<int, Destination> All = new Dictionary<int, Destination>
    {
        [Worship] = Destination.To("礼拝堂へ", "WorshipView"),
        [FirstAltar] = Altar,
        [SecondAltar] = Altar,
        [Missions] = Destination.Above("任務へ", "MissionView", "selectGroupType", 1),
        [FirstShop] = Shop(1), [FirstShop + 1] = Shop(2), [FirstShop + 2] = Shop(3), [FirstShop + 3] = Shop(4),
        [Tower] = Destination.To("塔へ", "BattleTowerView", closed: () => UserService.Instance.status.isBattleTowerOpened ? null : Closed.Why("tower")),
        [FirstStory] = Story(1), [SecondStory] = Story(2),
        [Home] = Destination.To("ホームへ", nameof(HomeView)),
    };

    /// <summary>Where "home" means that there is nothing to do elsewhere.</summary>
    public static readonly IReadOnlyDictionary<int, Destination> AwayFromHome = All.Where(way => way.Key != Home).ToDictionary();

    // Of one of the two sides.
    static Destination Story(int tab) => Destination.To("催しの物語へ", nameof(Event18022801StoryView), () => new QuestBranchMainPageView.Context { tabId = tab });

    static Destination Shop(int tab) => Destination.Above("商店へ", "ShopView", "TabType", tab);
}
