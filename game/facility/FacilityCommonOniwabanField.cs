using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// The two heroes who go on their rounds for a building, on its screen, from their choice to their return.
/// <code>
/// oniwabanField.onChangeEvent = levelField.Setup;     // a building can't be raised meanwhile
/// oniwabanField.Setup(building);
/// </code>
/// </summary>
public class FacilityCommonOniwabanField : Component
{
    const string Idle = "--:--:--", Ended = "00:00:00", ReturnSound = "_10760001";
    const string Failure = "データの取得に失敗しました";
    const int FullLove = 99;

    enum FieldType { Non, Play, Comp }

    [Scene] FacilityCharaData[] oniwabanCharas;
    [Scene] Button compButton;
    [Scene] RestTimeViewer restTimeText;

    TimeOverNotice timeOver;
    FacilityBuilding buildingData;

    public Action<FacilityBuilding> onChangeEvent;

    // A server may not tell who they are.
    List<Card> Guards => buildingData.guard?.guardCards ?? [];
    BuildingOfHeroes Building => BuildingOfHeroes.Of(buildingData.buildingId);
    FieldType State => buildingData.current.state != FacilityView.Constants.StateBuildingOniwaban ? FieldType.Non : buildingData.RestSeconds > 0 ? FieldType.Play : FieldType.Comp;

    protected override void Created()
    {
        timeOver = new(Object.GetAbove<ViewBase>(), typeof(FacilityImmediateExecutionPopUp), typeof(FacilityOniwabanStopPopUp));
        compButton.Clicked += OnCompClick;
        timeOver.Follow(Object, () => buildingData != null && State == FieldType.Play ? News : null);
    }

    /// <summary>Shows everything as the record has it.</summary>
    public void Setup(FacilityBuilding building)
    {
        if (building?.current == null) return;
        buildingData = building;
        var state = State;
        bool isIdle = state == FieldType.Non;
        FacilityCardArea.Fill(oniwabanCharas, isIdle ? [] : Guards, oniwabanCharas.Length);
        restTimeText.StopRestTime();
        if (state == FieldType.Play) restTimeText.Setup(Ended, building.RestSeconds, OnEndCount); else restTimeText.SetText(isIdle ? Idle : Ended, !isIdle);
        ShowStage();
    }

    void ShowStage()
    {
        if (State != FieldType.Non) foreach (var chara in oniwabanCharas) chara.ShowStage(isBack: State == FieldType.Comp);
        compButton.Object.GetBelow<Text>().Value = StrHelper.ConvertStr(State switch { FieldType.Non => "300758", FieldType.Play => "300759", _ => "300760" });
        compButton.Rest(unless: buildingData.current.state != FacilityView.Constants.StateBuildingLevelUp, StrHelper.ConvertStr("300894"));
    }

    void Change(FacilityBuilding building)
    {
        Setup(building);
        onChangeEvent?.Invoke(building);
    }

    /// <summary>A tap on one of the two: they are chosen, or called back.</summary>
    public void OnOniwabanButtonClick()
    {
        if (State == FieldType.Play) ViewService.Instance.AddModalView(new FacilityOniwabanStopPopUp.Context { data = buildingData, onClickStopEvent = Change });
        else if (compButton.Usable) OnCompClick();
    }

    void OnCompClick()
    {
        switch (State)
        {
            case FieldType.Non: ViewService.Instance.ChangeView(new FacilityOniwabanWindow.Context { OpenView = buildingData.buildingId, data = buildingData }); break;
            case FieldType.Play: ViewService.Instance.AddModalView(new FacilityImmediateExecutionPopUp.Context { data = buildingData, onConfirmEvent = Change }); break;
            case FieldType.Comp: Run(Complete(), nameof(Complete)); break;
        }
    }

    void OnEndCount()
    {
        ShowStage();
        timeOver.Tell(News, () => State != FieldType.Non);
    }

    TimeOverUpdatePopUp.Context News => new() { windowType = TimeOverUpdatePopUp.eWindowType.Building, building = buildingData, onClickConfirmEvent = json => Change(new(json.dictionary)) };

    IEnumerator Complete()
    {
        var pair = Guards;
        var stores = Stores;
        return Fetch(Commands.Facility.CompleteGuard(buildingData.buildingId), body =>
        {
            Change(new(body.dictionary));
            // By the server's clock they may still be out.
            if (State != FieldType.Non) return;
            SoundService.Instance.PlaySe(ReturnSound);
            long brought = Stores - stores;
            var love = body.dictionary.GetValue("love_raise", false) && body.GetObject("love")?.dictionary is { } raised ? new Love(raised) : null;
            DailyTalkView.Open(body, Building.Talk, () => Offer(pair, love, brought));
        }, Failure);
    }

    static long Stores => Enumerable.Range(0, Costs.ResourceCount).Sum(Costs.Have);

    // Who can't grow any closer is not asked to go once more.
    void Offer(List<Card> pair, Love love, long brought)
    {
        var news = Enumerable.Range(0, Costs.ResourceCount).Any(Costs.IsFull) ? $"資源を {brought} しまいました。残りは手紙で届きます。" : $"資源を合わせて {brought} 持ち帰りました。";
        if (pair.Count == 0 || love?.cardLove > FullLove) { TipsHelper.Instance.OpenTip(news); return; }
        ViewService.Instance.AddModalView(new OniwabanRetryPopUp.Context
        {
            chara1 = pair.ElementAtOrDefault(0), chara2 = pair.ElementAtOrDefault(1), loveCount = love?.cardLove ?? 0, islove = love != null, message = news,
            OnRetryEvent = () => Run(Start(pair), nameof(Start)),
        });
    }

    IEnumerator Start(List<Card> pair) => DoAndShow(Commands.Facility.StartGuard(buildingData.buildingId, [.. pair.Select(card => card.cardSeqId)]), body =>
    {
        Change(new(body.dictionary));
        Building.Announce(buildingData.RestSeconds);
        DailyTalkView.Open(body, Building.Talk);
    }, overtaken: Overtaken);
}

/// <summary>Asks whether to call two guards back, who then come with nothing.</summary>
public class FacilityOniwabanStopPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        [Needed] public FacilityBuilding data;
        public Action<FacilityBuilding> onClickStopEvent;
        public Action onClickCancelEvent;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        string id = context.data.buildingId;
        Setup("見回り", "見回りの二人を呼び戻しますか？\n資源は持ち帰れません。", () => Run(DoAndShow(Commands.Facility.StopGuard(id), body =>
        {
            BuildingOfHeroes.Of(id).Announce(0);
            Close(() => context.onClickStopEvent?.Invoke(new(body.dictionary)));
        }), nameof(Setup)), () => Close(context.onClickCancelEvent));
    }
}

/// <summary>Two guards are back, and would go once more.</summary>
public class OniwabanRetryPopUp : ViewBase
{
    const int DeepLove = 50;

    public class Context : ViewContext
    {
        public Card chara1, chara2;
        /// <summary>What they are to each other now, if that has changed.</summary>
        public bool islove;
        public int loveCount;
        /// <summary>What they have brought.</summary>
        public string message;
        public Action OnRetryEvent, OnCloseEvent;
    }

    [Scene] OpenLoveCard character1, character2;
    [Scene] Button closeButton, retryButton;
    [Scene] Text loveText, messageText;
    [Scene] UIVAMPlayer loveVamPlayer;
    [Scene] SceneObject loveObject;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.OnCloseEvent);
        retryButton.Clicked += () => Close(context.OnRetryEvent);
        character1.Setup(context.chara1);
        character2.Setup(context.chara2);
        messageText.Value = $"{context.message}\nもう一度、見回りに出しますか？";
        loveObject.Active = context.islove;
        if (!context.islove) yield break;
        loveText.Value = $"{context.loveCount}";
        loveVamPlayer.LoadHidden(movie =>
        {
            loveVamPlayer.SetRayCast(false);
            if (context.loveCount >= DeepLove) loveVamPlayer.OnSetBlendMode("add");
            movie.GotoAndPlay(context.loveCount < DeepLove ? "normal" : "roop");
        });
    }
}
