using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The player's favourites, whom he has liked, and who has liked him. Each of them can be visited from here.</summary>
public class WorshipRecordPopUp : ViewBase
{
    public static class Constants { public const int TabTypeFavorite = 0, TabTypeLiked = 1, TabTypeBeLiked = 2; }

    public class Context : ViewContext
    {
        public WorshipView.PublishingStatus publishingStatus;
        /// <summary>Who is being visited. He is told when he has become a favourite or is none any more.</summary>
        public WorshipView.FreindData freindData;
        public Action<WorshipView.FreindData> onCloseEvent;
        public Action<JsonObject> visitEvent;
    }

    static readonly string[] Empty = ["お気に入りの部屋は、まだありません。", "いいねを贈った部屋は、まだありません。", "いいねをくれた旅人は、まだいません。"];

    [Scene] Button closeButton;
    [Scene] TabButton favoriteButton, likedButton, beLikedButton;
    [Scene] Text favoriteText, praiseText, praisedText, informationText, emptyText;
    [Scene] PageManager pageManager;
    [Scene] WorshipFavoriteFrame framePrefab;

    readonly List<WorshipUser>[] userList = [[], [], []];
    Context context;
    PagedCells<WorshipFavoriteFrame> cells;
    int selectTabType;
    long favoriteMax;
    bool isLimit;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(() => context.onCloseEvent?.Invoke(context.freindData));
        yield return Fetch(Commands.Palace.GetAllTargetUsers(), body =>
        {
            SetFavorites(body.dictionary);
            userList[Constants.TabTypeLiked] = UsersOf(body.dictionary, "liked");
            userList[Constants.TabTypeBeLiked] = UsersOf(body.dictionary, "be_liked");
            favoriteMax = body.dictionary.GetValue("favorite_max", 0);
        });
        var tabs = new[] { favoriteButton, likedButton, beLikedButton };
        foreach (var (type, tab) in tabs.Index())
        {
            tab.Setup(type, type == selectTabType);
            tab.onClickEvent += (_, _) =>
            {
                foreach (var other in tabs) if (other != tab) other.SetState(false);
                selectTabType = type;
                Show(keepsPage: false);
            };
        }
        var status = context.publishingStatus ?? new(null);
        (praiseText.Value, praisedText.Value) = (NumberText.Capped(status.likeTotal, WorshipMainFavoriteFrame.MostLikes), NumberText.Capped(status.beLikedTotal, WorshipMainFavoriteFrame.MostLikes));
        cells = new(pageManager, framePrefab, (cell, i) => cell.Setup(userList[selectTabType][i], selectTabType, status.status));
        foreach (var cell in cells.Cells) (cell.visitEvent, cell.favoriteEvent) = (user => Run(Visit(user)), ChangeFavorite);
        Show(keepsPage: false);
    }

    static List<WorshipUser> UsersOf(JsonDictionary body, string key) => ModelHelper.GetList<WorshipUser>(body.GetObject(key)?.collection);

    void SetFavorites(JsonDictionary body)
    {
        userList[Constants.TabTypeFavorite] = UsersOf(body, "favorites");
        isLimit = SoundService.Instance.isFavoriteLimit = (bool)body.GetObject("limit_flag");
    }

    void Show(bool keepsPage)
    {
        favoriteText.Value = $"{userList[Constants.TabTypeFavorite].Count}/{favoriteMax}";
        informationText.Object.Active = selectTabType != Constants.TabTypeFavorite;
        emptyText.Object.Active = userList[selectTabType].Count == 0;
        emptyText.Value = Empty[selectTabType];
        cells.Show(userList[selectTabType].Count, keepsPage);
    }

    IEnumerator Visit(WorshipUser user) => Fetch(Commands.Palace.GetTargetInfo(user.targetUserId, user.division), body =>
    {
        if (WorshipView.IsOpen(body)) Close(() => context.visitEvent?.Invoke(body));
        else Tell(WorshipCheckPopUp.Constants.TypeWindowVisit);
    });

    static void Tell(int windowType) => ViewService.Instance.AddModalView(new WorshipCheckPopUp.Context { windowType = windowType });

    void ChangeFavorite(WorshipUser user)
    {
        if (user.favoriteFlag)
            ViewService.Instance.AddModalView(new WorshipCheckPopUp.Context
            {
                windowType = WorshipCheckPopUp.Constants.TypeWindowFavorite, targetUserId = user.targetUserId, onConfirmEvent = body => SetFavorite(user, false, body),
            });
        else if (isLimit) Tell(WorshipCheckPopUp.Constants.TypeWindowLimit);
        else Run(Fetch(Commands.Palace.AddFavoriteUser(user.targetUserId, user.division), body => SetFavorite(user, true, body), refused: () => Tell(WorshipCheckPopUp.Constants.TypeWindowFalse)));
    }

    void SetFavorite(WorshipUser user, bool isFavorite, JsonObject body)
    {
        foreach (var same in userList.SelectMany(list => list).Where(other => other.targetUserId == user.targetUserId)) same.favoriteFlag = isFavorite;
        if (context.freindData?.userAppendix is { } host && host.targetUserId == user.targetUserId) host.favoriteFlag = isFavorite;
        if (body.dictionary is { Count: > 0 }) SetFavorites(body.dictionary);
        Show(keepsPage: true);
    }
}

/// <summary>One of them.</summary>
public class WorshipFavoriteFrame : Component
{
    // By tab: in purple, yellow and green.
    static readonly (string Text, Color Frame)[] Kinds = [("301406", Color.FromBits(0xb8a8ffff)), ("301407", Color.FromBits(0xffdf7eff)), ("301408", Color.FromBits(0xa8e0a0ff))];

    [Scene] Button visitButton;
    [Scene] WorshipFavoriteButton favoriteButton;
    [Scene] Text favoriteTimeText, userName, changeLavel;
    [Scene] Image userImage, changeImage;

    WorshipUser userData;

    public Action<WorshipUser> visitEvent, favoriteEvent;

    protected override void Created()
    {
        visitButton.Clicked += () => visitEvent(userData);
        favoriteButton.onClickFavoriteEvent += _ => favoriteEvent(userData);
    }

    public void Setup(WorshipUser userData, int tabType, bool isPublic)
    {
        this.userData = userData;
        visitButton.Rest(unless: isPublic, StrHelper.ConvertStr("301411"));
        favoriteTimeText.Value = userData.createAt.ToString("MM/dd HH：mm", CultureInfo.InvariantCulture);
        userName.Value = userData.nickname;
        (changeLavel.Value, changeImage.Color) = (StrHelper.ConvertStr(Kinds[tabType].Text), Kinds[tabType].Frame);
        userImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(userData.mainCardId, userData.rarity, userData.colorType, userData.jobRank));
        favoriteButton.Setup(userData.favoriteFlag);
    }
}
