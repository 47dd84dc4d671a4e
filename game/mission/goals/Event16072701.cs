using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Twelve goals in any order; every fourth brings a prize that the player takes.</summary>
public class Event16072701MainPageView : EventPage<Event16072701MainPageView>
{
    const int Goals = 12, GoalsForAPrize = 4;

    [Scene] SceneObject goalGrid, prizeRow;
    [Scene] Event16072701GoalSet goalTemplate;
    [Scene] Event16072701PrizeIcon prizeTemplate;
    [Scene] Slider prizeGage;
    [Scene] Text countText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        yield return Load();
    }

    IEnumerator Load() => Fetch(Commands.Event16072701.Get(), body => SetUp(new(body.dictionary)), "300384");

    void SetUp(Event16072701 info)
    {
        long done = info.missionCompleteCount;
        prizeGage.Value = (float)done / Goals;
        countText.Value = $"{done} / {Goals}";
        Rows.Fill(goalGrid, goalTemplate, info.mission?.missionList, (row, goal) => row.SetupInfo(goal));
        Rows.Fill(prizeRow, prizeTemplate, info.prize?.prizeList, (icon, prize) => icon.SetupInfo(prize, prize.index * GoalsForAPrize, done, () => Run(Take((int)prize.index))));
    }

    IEnumerator Take(int rank) => Fetch(Commands.Event16072701.GetPrize(rank), body =>
        ViewService.Instance.AddModalView(new Event16072701PrizeView.Context { missionInfo = new(body.dictionary), prizeRank = rank, closeWindow = () => Run(Load()) }),
        refused: LoadAgain, lost: LoadAgain);

    void LoadAgain() => Run(Load());
}

public class Event16072701GoalSet : Component
{
    [Scene] Text descriptionText, progressText;
    [Scene] Slider gage;
    [Scene] SceneObject achivementIcon;

    public void SetupInfo(Event16072701.Mission.MissionChild goal)
    {
        descriptionText.Value = goal.description;
        progressText.Value = $"{goal.progress} / {goal.threshold}";
        gage.Value = goal.threshold > 0 ? (float)goal.progress / goal.threshold : 1;
        achivementIcon.Active = goal.completed;
        progressText.Object.Active = gage.Object.Active = !goal.completed;
    }
}

public class Event16072701PrizeIcon : Component
{
    [Scene] ItemIconCommon icon;
    [Scene] Text needText;
    [Scene] Button recieveButton;
    [Scene] SceneObject recieveImage;

    Action onTake;

    protected override void Created() => recieveButton.Clicked += () => onTake();

    public void SetupInfo(Event16072701.Prize.PrizeChild prize, long need, long done, Action onTake)
    {
        this.onTake = onTake;
        if (prize.prizeList is [var item, ..]) icon.Show(Prize.Item(item.itemId, item.quantity, item.itemName, item.iconId)); else icon.Reset();
        needText.Value = StrHelper.ConvertFormatStr("309544", need);
        recieveImage.Active = prize.recieved;
        recieveButton.Object.Active = !prize.recieved;
        recieveButton.UsableIf(done >= need, StrHelper.ConvertFormatStr("309545", need - done));
    }
}

public class Event16072701PrizeView : PrizesViewBase
{
    public class Context : ViewContext
    {
        public Event16072701GetPrize missionInfo;
        public int prizeRank;
        public Action closeWindow;
    }

    static readonly string[] titles = ["300659", "300660", "300661"];

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var (info, title) = (context.missionInfo, StrHelper.ConvertStr(titles.ElementAtOrDefault(context.prizeRank - 1) ?? "300657"));
        var message = string.IsNullOrEmpty(info?.error) ? StrHelper.ConvertStr(info?.itemLimit == 1 ? "300658" : "300657") : info.error;
        Setup(title, message, info?.prizeList.Select(item => Prize.Item(item.itemId, item.quantity, item.itemName, item.iconId)), context.closeWindow);
    }
}
