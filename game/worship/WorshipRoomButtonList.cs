namespace Tarnesk;

/// <summary>The six rooms, three on a page.</summary>
public class WorshipRoomButtonList : PageSlider
{
    public const int MaxRoomButtonCount = 6;
    const int RoomsOnPage = 3;

    [Scene] WorshipRoomButton roomButtonPrefab;
    [Scene] Button deckPagerLeft, deckPagerRight;

    WorshipRoomButton[] roomButtons;

    /// <summary>With the place of the room, and whether it is still to be opened.</summary>
    public Action<int, bool> onClickRoomButton;

    protected override void Created()
    {
        roomButtons = [.. Enumerable.Range(0, MaxRoomButtonCount).Select(i => roomButtonPrefab.Object.Copy(content.Children[i / RoomsOnPage]).Get<WorshipRoomButton>())];
        foreach (var (i, button) in roomButtons.Index()) button.onClick = isLock => onClickRoomButton(i, isLock);
        deckPagerLeft.Clicked += () => MoveTo(Page - 1);
        deckPagerRight.Clicked += () => MoveTo(Page + 1);
        OnMove(0);
    }

    /// <summary>Rooms beyond the opened ones can be opened up to a number; in the rooms of others none can.</summary>
    public void Setup(int opened, int mostRooms, int selectIndex)
    {
        foreach (var (i, button) in roomButtons.Index()) button.Setup(i, isLock: i >= opened, canOpen: i < mostRooms, isSelected: i == selectIndex);
        MoveTo(selectIndex / RoomsOnPage);
    }

    protected override void OnMove(int page) => (deckPagerLeft.Usable, deckPagerRight.Usable) = (page > 0, page < Count - 1);
}

public class WorshipRoomButton : Component
{
    static readonly string[] roomIds = ["300012", "300013", "300014", "300015", "300016", "300017"];

    [Scene] Button button;
    [Scene] Text titleText;
    [Scene] SceneObject lockImage;

    public Action<bool> onClick;

    protected override void Created() => button.Clicked += () => onClick(lockImage.Active);

    public void Setup(int index, bool isLock, bool canOpen, bool isSelected)
    {
        titleText.Value = StrHelper.ConvertFormatStr("301400", StrHelper.ConvertStr(roomIds[index]));
        lockImage.Active = isLock;
        button.Chosen = isSelected;
        if (!isSelected) button.Usable = !isLock || canOpen;
    }
}
