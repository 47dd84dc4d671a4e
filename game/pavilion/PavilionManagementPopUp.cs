using Tarnesk.Models;
using static Tarnesk.Models.FacilityBuilding.Constants;

namespace Tarnesk;

/// <summary>One room of the pavilion at a time: who shall rest in it, what that costs, and its end.</summary>
public partial class PavilionManagementPopUp : ViewBase
{
    const string EndSound = "_10760001", BedSound = "_10130001";

    public class Context : ViewContext
    {
        public FacilityPavilion data;
        /// <summary>From 0.</summary>
        public int openRoom;
    }

    [Scene] Button recoveryButton;
    [Scene] PavilionManagementRoomButton[] tabRoomButtons;
    [Scene] RestTimeViewer roomTimeViewer;
    [Scene] CardGrid cardGrid;

    FacilityPavilion pavilionData;
    PavilionTimeOver timeOver;
    int roomNumber;

    FacilityPavilion.Room Room => pavilionData.rooms[roomNumber];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        (pavilionData, roomNumber) = (context.data ?? new(new FacilityBuilding(new JsonDictionary()) { buildingId = PavilionView.Constants.BuildingId }), context.openRoom);
        HeaderService.Instance.OnHeaderCloseEvent += OnCloseClick;
        recoveryButton.Clicked += OnRecoveryClick;
        timeOver = new(this, pavilionData, ShowRooms);
        SetupBeds();
        yield return AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetBackground("infirmary"), picture => BackGroundService.Instance.SetBackGround(picture), BundleCacheLevel.MIN, force: true);
        yield return Fetch(Commands.Facility.GetAllPavilionRooms(), body => pavilionData.setRooms(body.dictionary ?? []));
        if (roomNumber < 0 || roomNumber >= pavilionData.rooms.Count)
        {
            ViewService.Instance.RemoveEmpty(this);
            yield break;
        }
        yield return pairLove.Load();
        foreach (var (i, tab) in tabRoomButtons.Index())
        {
            tab.Object.Active = i < pavilionData.rooms.Count;
            (tab.onClickEvent, tab.compCountEvent) = (() => Run(ChangeRoom(i)), () => timeOver.Tell(i));
        }
        cardGrid.WhyNot = WhyNot;
        cardGrid.Marks = card => IsRoomFree && pairLove.IsPartner(card);
        cardGrid.Setup(SaveDataKeys.SelectFilterSortCardPavilion, OnCardClick);
        yield return GetCards();
        ShowRooms();
        timeOver.Follow(Object);
    }

    // Only now there is a screen over which two heroes can talk.
    public override void OnViewDidChange() => Run(AutoRecovery());

    // The rooms are as the server says; heroes who were only chosen stay where they can.
    void ShowRooms()
    {
        foreach (var (i, (tab, room)) in tabRoomButtons.Zip(pavilionData.rooms).Index()) tab.Setup(room, i, isSelect: i == roomNumber);
        PavilionMainRoom.Show(roomTimeViewer, Room, null);
        ShowBeds();
    }

    IEnumerator GetCards()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        cardGrid.Show(Tired);
    }

    // Who is not tired has no reason to rest; who works or travels cannot.
    static List<Card> Tired => CacheDataService.Instance.CardListDeepCopy.FindAll(card => card.soul < card.maxSoul && (card.May(Duty.Rest) || card.IsResting()));

    /// <summary>Somebody may have been healed, and there may be more to pay with. Who lies in a bed stays there as long as he is tired.</summary>
    public override IEnumerator OnViewInFront()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        var tired = Tired;
        for (int i = 0; i < chosen.Length; i++)
        {
            var before = chosen[i];
            chosen[i] = tired.Find(card => card.cardSeqId == before?.cardSeqId && card.May(Duty.Rest));
            if (chosen[i]?.soul != before?.soul) yield return Estimate(i);
        }
        cardGrid.Renew(tired);
        ShowBeds();
    }

    IEnumerator ChangeRoom(int room)
    {
        roomNumber = room;
        RemoveAllCard();
        ShowRooms();
        yield return AutoRecovery();
    }

    // Whoever has rested enough gets up as soon as somebody looks in.
    IEnumerator AutoRecovery() => Room.roomStatus == RoomStatusCompletion ? EndRecovery() : Array.Empty<object>().GetEnumerator();

    void OnRecoveryClick()
    {
        switch (Room.roomStatus)
        {
            case RoomStatusCompletion: Run(EndRecovery(), nameof(EndRecovery)); break;
            case RoomStatusRecovery: ViewService.Instance.AddModalView(new PavilionImmediateExecutionPopUp.Context { room = Room, onConfirmEvent = _ => Changed() }); break;
            default:
                var costs = Recovery;
                ViewService.Instance.AddModalView(costs.HasResources
                    ? new PavilionConfirmationPopUp.Context { room = Room, cards = [.. chosen], costs = costs, onConfirmEvent = Begin }
                    : new PavilionMagicConfirmationPopUp.Context { room = Room, cards = [.. chosen], costs = costs, onConfirmEvent = Begin });
                break;
        }
        TutorialService.Instance.OnCheckPoint();
    }

    void Begin(FacilityPavilion.Room room)
    {
        pavilionData.rooms[roomNumber] = room;
        RemoveAllCard();
        Changed();
        Run(GetCards());
    }

    IEnumerator EndRecovery()
    {
        JsonObject reply = null;
        yield return DoAndShow(Commands.Facility.CompleteSoulRecovery(Room.roomNumber), body => Room.SetRoomData((reply = body).dictionary));
        if (reply == null) yield break;
        SoundService.Instance.PlaySe(EndSound);
        Changed();
        yield return GetCards();
        DailyTalkView.Open(reply, DailyTalkView.WindowType.Pavilion);
    }

    void Changed()
    {
        UpdateLocalNotification();
        ShowRooms();
    }

    void UpdateLocalNotification()
    {
        LocalNotificationService.ClearLocalNotification(LocalNotificationService.NotificationType.PavilionAll);
        foreach (var room in pavilionData.rooms.Where(room => room is { RestSeconds: > 0, roomNumber: >= 1 and <= 4 }))
        {
            var text = string.Format(LocalNotificationService.PAVILION_TITLE, StrHelper.ConvertStr($"{300011 + room.roomNumber}"));
            LocalNotificationService.SetLocalNotification(LocalNotificationService.NotificationType.PavilionAll + room.roomNumber, text, text, room.RestSeconds);
        }
    }

    void OnCloseClick()
    {
        ViewService.Instance.ChangeView(new PavilionView.Context { data = pavilionData });
        TutorialService.Instance.OnCheckPoint();
    }
}

/// <summary>A room's tab, with its clock and a mark when a rest is over in there.</summary>
public class PavilionManagementRoomButton : Component
{
    [Scene] Button button;
    [Scene] Text nameText;
    [Scene] RestTimeViewer restTimeViewer;
    [Scene] SceneObject informationVam;

    public Action onClickEvent, compCountEvent;

    protected override void Created() => button.Clicked += () => onClickEvent();

    public void Setup(FacilityPavilion.Room room, int index, bool isSelect)
    {
        button.Chosen = isSelect;
        nameText.Value = PavilionMainRoom.NameOf(index);
        informationVam.Active = !isSelect && room.roomStatus == RoomStatusCompletion;
        PavilionMainRoom.Show(restTimeViewer, room, () => compCountEvent());
    }
}
