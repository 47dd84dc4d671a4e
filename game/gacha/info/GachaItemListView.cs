using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Chooses an item for a draw. Lamps are lit at once, others go along with the next draw.</summary>
public class GachaItemListView : ViewBase
{
    public class Context : ViewContext
    {
        public int generationType;
        /// <summary>Lamps, or else what pays for a draw.</summary>
        public bool isToumyou;
        public Action<ItemBox> onCloseEvent;
    }

    [Scene] Button closeButton, useButton;
    [Scene] SceneObject infoFrame, hint;
    [Scene] Image itemImage;
    [Scene] Text titleText, nameText, subCategoryText, infoText, detailText, emptyText;
    [Scene] PageManager pageManager;
    [Scene] GachaListItem itemTemplate;

    List<ItemBox> itemList = [];
    PagedCells<GachaListItem> icons;
    ItemBox selectItem;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        titleText.Value = StrHelper.ConvertStr(context.isToumyou ? "308041" : "308042");
        closeButton.Clicked += () => Close(() => TutorialService.Instance?.OnCheckPoint());
        useButton.Clicked += () => Run(OnClickUseButton(context));
        var command = context.isToumyou ? Commands.ItemBox.GetGachaItemsBoost(context.generationType, true) : Commands.ItemBox.GetGachaItemsOther(context.generationType, true);
        yield return Fetch(command, reply => itemList = ModelHelper.GetList<ItemBox>(reply.collection), "300502");
        icons = new(pageManager, itemTemplate, (icon, i) => icon.Setup(itemList.ElementAtOrDefault(i)), keepsEmpty: true);
        foreach (var icon in icons.Cells)
        {
            icon.Clicked += OnClickIcon;
            icon.onMouseEvent += SetInfoPanel;
            icon.offMouseEvent += () => SetInfoPanel(selectItem);
        }
        icons.Show(itemList.Count);
        emptyText.Object.Active = itemList.Count == 0;
        Select(null);
        TutorialService.Instance?.OnCheckPoint();
    }

    void OnClickIcon(ItemBox item)
    {
        Select(item == selectItem ? null : item);
        if (selectItem != null) TutorialService.Instance?.OnCheckPoint();
    }

    void Select(ItemBox item)
    {
        selectItem = item;
        foreach (var other in itemList) other.isSelect = other == item;
        icons.Refresh();
        useButton.Usable = item is { canUse: true };
        SetInfoPanel(item);
    }

    void SetInfoPanel(ItemBox info)
    {
        infoFrame.Active = info != null;
        hint.Active = info == null && itemList.Count > 0;
        if (info == null) return;
        itemImage.Sprite = info.LoadIcon();
        (nameText.Value, infoText.Value) = (info.itemName, info.description);
        (subCategoryText.Value, detailText.Value) = (ItemSubCategory.TextOf(info.subCategory), $"所持 {info.quantity}");
    }

    IEnumerator OnClickUseButton(Context context)
    {
        useButton.Usable = false;
        if (context.isToumyou)
        {
            yield return Do(Commands.ItemBox.Use((int)selectItem.itemId, 1));
            TipsHelper.Instance.OpenTip(selectItem.itemId, TipsHelper.ItemType.MingDeng);
        }
        Close(() => context.onCloseEvent?.Invoke(selectItem));
    }
}

public class GachaListItem : Component, IPointerEnter, IPointerExit
{
    [Scene] Image itemImage;
    [Scene] SceneObject mouseOverImage, selectedImage, newIcon;
    [Scene] Button button;
    [Scene] Text quentityText;

    ItemBox itemInfo;

    public event Action<ItemBox> Clicked, onMouseEvent;
    public event Action offMouseEvent;

    protected override void Created() => button.Clicked += () => { if (itemInfo != null) Clicked?.Invoke(itemInfo); };

    /// <summary>Null makes it an empty place.</summary>
    public void Setup(ItemBox itemInfo)
    {
        this.itemInfo = itemInfo;
        mouseOverImage.Active = false;
        newIcon.Active = itemInfo is { newFlg: true };
        selectedImage.Active = itemInfo is { isSelect: true };
        quentityText.Value = itemInfo == null ? "" : $"{itemInfo.quantity}";
        itemImage.Sprite = itemInfo?.LoadIcon();
        itemImage.Enabled = itemImage.Sprite != null;
    }

    public void PointerEnter(PointerEvent e) => Hover(true);
    public void PointerExit(PointerEvent e) => Hover(false);

    void Hover(bool isOver)
    {
        if (itemInfo == null) return;
        mouseOverImage.Active = isOver;
        if (isOver) onMouseEvent?.Invoke(itemInfo); else offMouseEvent?.Invoke();
    }
}
