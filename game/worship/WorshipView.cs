using Tarnesk.Models;
using Tarnesk.Tutorial;

namespace Tarnesk;

/// <summary>The rooms that the player furnishes, and those of others, which he visits.</summary>
public partial class WorshipView : ViewBase
{
    public class Context : ViewContext;

    public const long FirstBackGround = 32030000;
    const float DoorSeconds = 0.15f;

    [Scene] WorshipGrid worshipGrid;
    [Scene] WorshipRoomButtonList worshipButtonList;
    [Scene] WorshipTransition worshipTransition;
    [Scene] WorshipMainFavoriteFrame favoriteFrame;
    [Scene] Image charaImage;
    [Scene] Text charaNameText;

    List<Room> rooms = [];
    OpenNeedData openNeedData;
    PublishingStatus publishingStatus;
    int roomNumber, friendRoomNumber;

    // Whom the player visits; nobody while he is in his own rooms.
    FreindData friendData;

    bool IsMyRoom => friendData == null;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        HeaderService.Instance.OnHeaderCloseEvent += OnClickReturnButton;
        HeaderService.Instance.OnCloseEvent += worshipTransition.UpdateInformation;
        UserService.Instance.onBackgroundChanged += OnChangedBackground;
        worshipTransition.onClickEvent += OnClickTransitionButton;
        worshipButtonList.onClickRoomButton = OnClickButton;
        worshipGrid.onChangeState = OnChangeState;
        favoriteFrame.onClickEvent = OnFavoriteClick;
        favoriteFrame.onFavoriteClickEvent = OnClickFavorite;

        yield return AssetBundleService.Instance.LoadAssetBundleAsync("Furniture", null, BundleCacheLevel.MIN, force: true);
        yield return Fetch(Commands.Palace.GetMapSettings(), body => SetRooms(body.dictionary));
        if (rooms.Count == 0)
        {
            TipsHelper.Instance.OpenTip("今は礼拝堂に入れません");
            ViewService.Instance.ChangeView("HomeView");
            yield break;
        }
        var furniture = WorshipGrid.Read(rooms[roomNumber]);
        yield return GetBackGround(null, SetBackGround);
        yield return furniture;
        Show();
        NewDay.On(this, () => Run(GetLikes()));
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        SoundService.Instance.Play(BgmKeys.MainTheme);
        const int Lesson = ModalTutorial.Constants.IdTutorialWorship;
        if (TutorialService.Instance.already || !UserService.Instance.status.tutorialIds.Exists(open => open.tutorialId == Lesson)) return;
        ViewService.Instance.AddModalView(new WorshipTutorialView.Context { onCloseEvent = () => RpcService.Instance.Call(Commands.Tutorial.Complete(Lesson), _ => { }) });
    }

    public override void OnViewWillRemove() => UserService.Instance.onBackgroundChanged -= OnChangedBackground;

    void SetRooms(JsonDictionary body)
    {
        if (body?.GetObject("room_data")?.collection is not { } list) return;
        rooms = ModelHelper.GetList<Room>(list);
        openNeedData = new(body.GetObject("open_need_data")?.dictionary);
        publishingStatus = body.GetObject("publishing_status")?.dictionary is { } status ? new(status) : null;
    }

    // All rooms of a player have the same walls.
    IEnumerator GetBackGround(FreindData host, Action<Sprite> then)
    {
        if ((host?.rooms ?? rooms).FirstOrDefault() is not { } room) yield break;
        yield return BackGroundService.LoadOwn(room.backgroundId, FirstBackGround, then);
    }

    static void SetBackGround(Sprite picture)
    {
        if (picture != null) BackGroundService.Instance.SetBackGround(picture, isScale: false);
    }

    void OnChangedBackground()
    {
        long id = UserService.Instance.status.background3;
        foreach (var room in rooms) room.backgroundId = id;
        Run(GetBackGround(null, picture => { if (IsMyRoom && id == UserService.Instance.status.background3) SetBackGround(picture); }));
    }

    // The room with all that stands around it.
    void Show()
    {
        var host = IsMyRoom ? MyHost : friendData.host;
        charaImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(host.mainCardId, host.rarity, host.colorType, host.jobRank));
        charaImage.Enabled = charaImage.Sprite != null;
        charaNameText.Value = host.nickname;
        worshipTransition.Setup(IsMyRoom, publishingStatus);
        worshipTransition.UpdateInformation();
        UpdateFavorite();
        ShowRoom();
    }

    void ShowRoom()
    {
        var (shown, index) = IsMyRoom ? (rooms, roomNumber) : (friendData.rooms, friendRoomNumber);
        worshipButtonList.Setup(shown.Count, IsMyRoom ? openNeedData.maxRoomCount : 0, index);
        // Who has no room at all receives guests in an empty one.
        worshipGrid.Setup(index < shown.Count ? shown[index] : new(new()), IsMyRoom);
    }

    static Host MyHost
    {
        get
        {
            var hero = UserService.Instance.mainCard ?? new();
            return new(null)
            {
                mainCardId = hero.mainCardId, rarity = hero.mainCardRarity, colorType = (int)hero.mainCardColorType,
                jobRank = hero.jobRank, nickname = UserService.Instance.status.nickName,
            };
        }
    }

    void OnClickTransitionButton(int type)
    {
        switch (type)
        {
            case WorshipTransition.Constants.ButtonTypeShop:
                ViewService.Instance.OpenModalView(nameof(ShopView), worshipTransition.UpdateInformation, new ShopView.Context { TabType = Shop.Constants.TypeCategoryFurniture });
                break;
            case WorshipTransition.Constants.ButtonTypeAllReceipt: worshipGrid.OnClickPutAllButton(); break;
            case WorshipTransition.Constants.ButtonTypeSetFigurine: worshipGrid.OnClickListButton(); break;
            case WorshipTransition.Constants.ButtonTypeVisit:
                ViewService.Instance.AddModalView(new WorshipRandomVisitPopUp.Context { onConfirmEvent = OnClickVisitConfirmButton });
                break;
            case WorshipTransition.Constants.ButtonTypeSave:
                ViewService.Instance.AddModalView(new WorshipRecordPopUp.Context
                {
                    publishingStatus = publishingStatus, freindData = friendData, onCloseEvent = _ => UpdateFavorite(), visitEvent = body => OnClickVisitConfirmButton(new(body.dictionary)),
                });
                break;
            case WorshipTransition.Constants.ButtonTypeView: ShowPreView(true); break;
            case WorshipTransition.Constants.ButtonTypeShare: StartCaptureShare(); break;
        }
    }

    // ---- from room to room
    void OnClickButton(int index, bool isLock)
    {
        if (isLock) ViewService.Instance.AddModalView(new WorshipExtensionPopUp.Context { data = openNeedData, onDecisionEvent = OnClickExtensionOkButton });
        else Run(Enter(() => { if (IsMyRoom) roomNumber = index; else friendRoomNumber = index; }, ShowRoom));
    }

    void OnClickExtensionOkButton(Room room, OpenNeedData openNeedData)
    {
        this.openNeedData = openNeedData;
        rooms.Add(room);
        worshipButtonList.Setup(rooms.Count, openNeedData.maxRoomCount, roomNumber);
    }

    void OnClickVisitConfirmButton(FreindData freindData) => Run(ChangeRoomType(freindData));

    void OnClickReturnButton()
    {
        if (IsMyRoom) Destination.LeaveBuilding();
        else Run(ChangeRoomType(null));
    }

    // To somebody else, or home.
    IEnumerator ChangeRoomType(FreindData host)
    {
        Sprite walls = null;
        yield return ModalService.Instance.LoadingLight(this, GetBackGround(host, picture => walls = picture));
        yield return Enter(() =>
        {
            (friendData, friendRoomNumber) = (host, 0);
            SetBackGround(walls);
        }, Show);
    }

    // A moment of darkness lies between two rooms. What was being moved goes back first, and the own room is kept as it was left.
    IEnumerator Enter(Action change, Action show)
    {
        worshipGrid.ReleaseSelectFigurine();
        if (IsMyRoom) rooms[roomNumber] = worshipGrid.GetRoomData();
        _blackImg.Active = true;
        _blackImg.TweenAlpha(1, DoorSeconds);
        yield return Wait.Seconds(DoorSeconds);
        change();
        show();
        _blackImg.TweenAlpha(0, DoorSeconds, then: () => _blackImg.Active = false);
    }
}
