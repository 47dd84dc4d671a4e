using Tarnesk.Models;
using static Tarnesk.Models.FacilityBuilding.Constants;

namespace Tarnesk;

/// <summary>The four rooms in which tired heroes rest.</summary>
public class PavilionView : ViewBase
{
    public static class Constants { public const string BuildingId = "pavilion"; }

    /// <summary>Whoever has the rooms already hands them over.</summary>
    public class Context : ViewContext { public FacilityPavilion data; }

    [Scene] Button managementButton;
    [Scene] PavilionMainRoom[] pavilionRooms;

    FacilityPavilion pavilionData;
    PavilionTimeOver timeOver;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        HeaderService.Instance.OnHeaderCloseEvent += Destination.LeaveBuilding;
        pavilionData = viewLoadEvent.GetContext<Context>().data;
        if (pavilionData == null)
        {
            yield return Fetch(Commands.Facility.GetBuilding(Constants.BuildingId), body => pavilionData = new(body.dictionary));
            yield return Fetch(Commands.Facility.GetAllPavilionRooms(), body => pavilionData.setRooms(body.dictionary));
        }
        timeOver = new(this, pavilionData, UpdateFacility);
        managementButton.Clicked += () => OpenRoom(0);
        foreach (var (i, room) in pavilionRooms.Index()) (room.onClickRoomEvent, room.compCountEvent) = (() => OpenRoom(i), () => timeOver.Tell(i));
        yield return AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetBackground("infirmary"), picture => BackGroundService.Instance.SetBackGround(picture), BundleCacheLevel.MIN, force: true);
        UpdateFacility();
        timeOver.Follow(Object);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);

    void UpdateFacility()
    {
        managementButton.Usable = pavilionData.rooms.Count > 0;
        foreach (var (i, room) in pavilionRooms.Index()) room.Setup(pavilionData.rooms.ElementAtOrDefault(i), i);
    }

    void OpenRoom(int room)
    {
        if (timeOver.IsOpen) return;
        ViewService.Instance.ChangeView(new PavilionManagementPopUp.Context { data = pavilionData, openRoom = room });
        TutorialService.Instance.OnCheckPoint();
    }
}

public class PavilionMainRoom : Component
{
    const string Idle = "-- : -- : --", Ended = "00:00:00";

    [Scene] Button roomButton;
    [Scene] PavilionMainBed[] beds;
    [Scene] Text nameText;
    [Scene] RestTimeViewer restTimeViewer;
    [Scene] SceneObject informationVam;

    public Action onClickRoomEvent, compCountEvent;

    protected override void Created() => roomButton.Clicked += () => onClickRoomEvent();

    /// <summary>What the server doesn't name is not shown.</summary>
    public void Setup(FacilityPavilion.Room room, int index)
    {
        Object.Active = room != null;
        if (room == null) return;
        nameText.Value = NameOf(index);
        foreach (var (bed, record) in beds.Zip(room.beds)) bed.Setup(record);
        informationVam.Active = room.roomStatus == RoomStatusCompletion;
        Show(restTimeViewer, room, () => compCountEvent());
    }

    public static string NameOf(int index) => StrHelper.ConvertFormatStr("301400", StrHelper.ConvertStr($"{300012 + index}"));

    /// <summary>How long a room still rests.</summary>
    public static void Show(RestTimeViewer viewer, FacilityPavilion.Room room, Action ended)
    {
        viewer.StopRestTime();
        if (room.roomStatus == RoomStatusRecovery) viewer.Setup(Ended, Math.Max(1, room.RestSeconds), () => ended?.Invoke());
        else viewer.SetText(room.roomStatus == RoomStatusCompletion ? Ended : Idle, room.roomStatus == RoomStatusCompletion);
    }
}

/// <summary>Tells that a rest is over, and fetches the rooms anew.</summary>
public class PavilionTimeOver(ViewBase view, FacilityPavilion pavilion, Action updated) : TimeOverNotice(view, typeof(PavilionImmediateExecutionPopUp))
{
    public void Tell(int room) => Tell(News(room), () => pavilion.rooms[room].roomStatus == RoomStatusRecovery);

    public void Follow(SceneObject thing) => Follow(thing, () => pavilion.rooms.FindIndex(room => room.roomStatus == RoomStatusRecovery) is >= 0 and var resting ? News(resting) : null);

    TimeOverUpdatePopUp.Context News(int room) => new()
    {
        windowType = TimeOverUpdatePopUp.eWindowType.Pavilion, updateRoomNumber = room,
        onClickConfirmPavilionEvent = (json, _) => { pavilion.setRooms(json.dictionary); updated(); },
    };
}
