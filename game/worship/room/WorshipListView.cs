using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The furniture in the player's box. What is chosen comes into the room to be placed.</summary>
public class WorshipListView : ViewBase
{
    public class Context : ViewContext { public Action<Figurine, string> onCloseEvent; }

    [Scene] PageManager pageManager;
    [Scene] WorshipListItem itemTemplate;
    [Scene] Button setButton, closeButton;
    [Scene] Text nameText, infoText;

    List<Ornament> ornaments = [];
    PagedCells<WorshipListItem> cells;
    Ornament selected;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return ServerCalls.Fetch(Commands.Palace.GetObjects(true), body => ornaments = ModelHelper.GetList<Ornament>(body["list"].collection), "301405");
        cells = new(pageManager, itemTemplate, (cell, i) => cell.Setup(ornaments[i], ornaments[i] == selected, Select));
        cells.Show(ornaments.Count);
        Select(null);
        closeButton.Clicked += RemoveSelf;
        setButton.Clicked += () => Close(() => ((Context)viewLoadEvent.Context).onCloseEvent(FigurineOf(selected), selected.itemId));
    }

    void Select(Ornament ornament)
    {
        selected = ornament == selected ? null : ornament;
        setButton.Usable = selected != null;
        (nameText.Value, infoText.Value) = (selected?.itemName ?? "", selected?.description ?? "");
        cells.Refresh();
    }

    static Figurine FigurineOf(Ornament ornament) => new()
    {
        figurineId = ornament.figurineId, iconId = ornament.iconId, figurineName = ornament.itemName, description = ornament.description, gridWidth = ornament.gridWidth,
        gridDepth = ornament.gridDepth, gridHeight = ornament.gridHeight, heightPixel = ornament.heightPixel, passing = ornament.passing, type = ornament.type,
        animationFlg = ornament.animationFlg, isCarpet = ornament.objectType == Ornament.Constants.ObjectTypeCarpet,
    };
}

public class WorshipListItem : Component
{
    [Scene] Button button;
    [Scene] Image itemImage, selectedImage;
    [Scene] Text quantityText;

    Ornament ornament;
    Action<Ornament> onClick;

    public string Name => ornament.itemName;

    protected override void Created() => button.Clicked += () => onClick(ornament);

    public void Setup(Ornament ornament, bool isSelected, Action<Ornament> onClick)
    {
        (this.ornament, this.onClick) = (ornament, onClick);
        itemImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(long.Parse(ornament.iconId, CultureInfo.InvariantCulture)));
        selectedImage.Object.Active = isSelected;
        quantityText.Value = $"{ornament.quantity}";
    }
}
