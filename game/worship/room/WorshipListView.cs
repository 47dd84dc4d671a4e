using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The furniture in the player's box. What is chosen comes into the room to be placed.</summary>
public class WorshipListView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>Of the room on show, where the thing has to find a place.</summary>
        public RoomFloor floor = new();
        /// <summary>With the item that the thing comes from.</summary>
        public Action<Figurine, string> onCloseEvent;
        /// <summary>The page that is shown, and after the end the one that was.</summary>
        public int page = 1;
    }

    static readonly Vector2 PictureRoom = new(210, 130);
    const float LargestPicture = 1.5f;

    [Scene] PageManager pageManager;
    [Scene] WorshipListItem itemTemplate;
    [Scene] SortFilterButton sortFilterButton;
    [Scene] SceneObject infoFrame;
    [Scene] Image itemImage;
    [Scene] Text itemNumText, nameText, infoText, detailText, emptyText;
    [Scene] Button setButton, closeButton;

    List<Ornament> ornamentList = [], showOrnamentList = [];
    PagedCells<WorshipListItem> cells;
    Context context;
    Ornament selected;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += RemoveSelf;
        setButton.Clicked += () => Close(() => context.onCloseEvent?.Invoke(FigurineOf(selected), selected.itemId));
        yield return Fetch(Commands.Palace.GetObjects(true), Read, "301405");
        sortFilterButton.SetupItem(SaveDataKeys.SelectFilterSortWorshipFurniture, ShowItems, SortFilterView.ItemShowConditionType.NotPrice, SortFilterView.ItemShowFilterType.Ornament);
        cells = new(pageManager, itemTemplate, (cell, i) => cell.Setup(i < 0 ? null : showOrnamentList[i], selected), keepsEmpty: true);
        foreach (var cell in cells.Cells) (cell.eventClick, cell.onMouseEvent, cell.offMouseEvent) = (Select, SetInfoPanel, () => SetInfoPanel(selected));
        ShowItems();
        pageManager.SetPage(Math.Clamp(context.page, 1, pageManager.GetMaxPageNum()));
        Select(null);
    }

    public override void OnViewWillRemove() => context.page = pageManager.GetPageNum();

    void Read(JsonObject body)
    {
        var status = UserService.Instance.status;
        if (body.dictionary?.GetObject("count")?.dictionary is { } count)
            (status.furnitureCount, status.maxFurnitureCount) = ((int)count.GetValue("count", 0), (int)count.GetValue("max_count", 0));
        if (body.dictionary?.GetObject("max_count") is { } most) status.maxFurnitureCount = (int)most;
        itemNumText.Value = $"{status.furnitureCount}/{status.maxFurnitureCount}";
        if ((body.GetObject("list") ?? body).collection is { } list) ornamentList = ModelHelper.GetList<Ornament>(list);
    }

    void ShowItems()
    {
        showOrnamentList = sortFilterButton.Arrange(ornamentList);
        emptyText.Object.Active = showOrnamentList.Count == 0 && !sortFilterButton.HidesAll;
        cells.Show(showOrnamentList.Count);
    }

    void Select(Ornament ornament)
    {
        selected = ornament == selected ? null : ornament;
        bool isPlaceable = selected is { setImpossibleFlg: 0 };
        setButton.Rest(unless: isPlaceable && context.floor.PlaceFor(FigurineOf(selected), default) != null, selected == null ? null : StrHelper.ConvertStr(isPlaceable ? "301403" : "301404"));
        SetInfoPanel(selected);
        cells.Refresh();
    }

    void SetInfoPanel(Ornament ornament)
    {
        infoFrame.Active = ornament != null;
        if (ornament == null) return;
        itemImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetFurniturePath(ImageHelper.IdOf(ornament.iconId)));
        if (itemImage.Sprite?.Size is { } size)
        {
            // As large as in the room, or a little larger.
            var natural = size * ((ornament.gridWidth + ornament.gridDepth) * Cell.Width / 2 / size.X);
            itemImage.Object.Size = natural * MathF.Min(LargestPicture, MathF.Min(PictureRoom.X / natural.X, PictureRoom.Y / natural.Y));
        }
        (nameText.Value, infoText.Value, detailText.Value) = (ornament.itemName, ornament.description, $"× {ornament.quantity}");
    }

    static Figurine FigurineOf(Ornament ornament) => new()
    {
        figurineId = ornament.figurineId, iconId = ornament.iconId, figurineName = ornament.itemName, description = ornament.description, gridWidth = ornament.gridWidth,
        gridDepth = ornament.gridDepth, gridHeight = ornament.gridHeight, heightPixel = ornament.heightPixel, passing = ornament.passing, type = ornament.type,
        animationFlg = ornament.animationFlg, isCarpet = ornament.objectType == Ornament.Constants.ObjectTypeCarpet,
    };
}

public class WorshipListItem : Component, IPointerEnter, IPointerExit
{
    [Scene] Button button;
    [Scene] Image itemImage;
    [Scene] SceneObject selectedImage, newIcon, emptyImage;
    [Scene] Text quantityText;

    Ornament ornament;

    public Action<Ornament> eventClick, onMouseEvent;
    public Action offMouseEvent;

    public string Name => ornament?.itemName;

    protected override void Created() => button.Clicked += () => eventClick(ornament);

    public void Setup(Ornament ornament, Ornament selected)
    {
        this.ornament = ornament;
        button.Object.Active = ornament != null;
        emptyImage.Active = ornament == null;
        if (ornament == null) return;
        itemImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(ImageHelper.IdOf(ornament.iconId)));
        (selectedImage.Active, newIcon.Active) = (ornament == selected, ornament.newFlg);
        quantityText.Value = $"{ornament.quantity}";
    }

    // Under a mouse each thing tells about itself.
    public void PointerEnter(PointerEvent e)
    {
        if (World.Current.Pointer.Hovers && ornament != null) onMouseEvent(ornament);
    }

    public void PointerExit(PointerEvent e)
    {
        if (World.Current.Pointer.Hovers) offMouseEvent();
    }
}
