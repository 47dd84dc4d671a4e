namespace Tarnesk;

/// <summary>Backgrounds to choose from; the one that is tapped is shown large, with its price. Set up like <see cref="ShopBuyItemWindow"/>.</summary>
public class ShopBuyBackGroundWindow : ShopBuyWindow
{
    [Scene] ShopBuyBackGroundItemButton itemPrefab;
    [Scene] ShopBuyItemField operationField;
    [Scene] Image preview;
    [Scene] SceneObject hint;

    PagedCells<ShopBuyBackGroundItemButton> buttons;
    Good selected;

    public override int Category => Models.Shop.Constants.TypeCategoryBackGround;

    protected override void Fill(bool keepsPage)
    {
        if (buttons == null && goods.Count > 0)
        {
            buttons = new(pageManager, itemPrefab, (button, index) => button.Setup(goods.ElementAtOrDefault(index), selected), keepsEmpty: true);
            foreach (var button in buttons.Cells) button.Clicked += good => Select(good == selected ? null : good);
            operationField.Chosen += Ask;
        }
        buttons?.Show(goods.Count, keepsPage);
        Select(null);
    }

    public override void Refresh()
    {
        if (selected != null) operationField.Refresh();
    }

    void Select(Good good)
    {
        selected = good;
        buttons?.Refresh();
        operationField.Setup(good);
        hint.Active = good == null && goods.Count > 0;
        preview.Object.Active = false;
        if (good != null) ShowPicture(good);
    }

    // The latest one wins.
    void ShowPicture(Good good) =>
        AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetBackGroundPath(ImageHelper.IdOf(good.Shop.iconId)), sprite =>
        {
            if (good != selected || sprite == null || !preview.Object.Exists()) return;
            preview.Sprite = sprite;
            preview.Object.Active = true;
        }, BundleCacheLevel.MAX, force: true);
}

/// <summary>A place for a background. Null leaves it empty.</summary>
public class ShopBuyBackGroundItemButton : Component
{
    [Scene] Button itemButton;
    [Scene] SceneObject soldOutObject, selectFrame;
    [Scene] UIVAMPlayer newMark;

    Good good;

    public event Action<Good> Clicked;

    protected override void Created() => itemButton.Clicked += () => Clicked?.Invoke(good);

    public void Setup(Good? good, Good? selected)
    {
        this.good = good;
        itemButton.Object.Active = good != null;
        (soldOutObject.Active, selectFrame.Active, newMark.Object.Active) = (good is { IsSoldOut: true }, good != null && good == selected, good is { IsNew: true });
        if (good == null) return;
        itemButton.Face.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(good.Thing.Picture);
        if (good.IsNew) newMark.Load(null);
    }
}
