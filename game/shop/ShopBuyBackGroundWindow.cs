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

    public override void Setup(Func<Purchase, RpcCommand> buy, Action changed)
    {
        base.Setup(buy, changed);
        if (buttons != null) return;
        buttons = new(pageManager, itemPrefab, (button, index) => button.Setup(goods[index], goods[index] == selected));
        foreach (var button in buttons.Cells) button.Clicked += good => Select(good == selected ? null : good);
        operationField.Chosen += Ask;
    }

    public override void Show(List<Good> goods, bool keepsPage = false)
    {
        base.Show(goods, keepsPage);
        buttons.Show(goods.Count, keepsPage);
        Select(null);
    }

    void Select(Good good)
    {
        selected = good;
        buttons.Refresh();
        operationField.Setup(good);
        hint.Active = good == null && goods.Count > 0;
        preview.Object.Active = false;
        if (good != null) ShowPicture(good);
    }

    // The latest one wins.
    void ShowPicture(Good good) =>
        AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetBackGroundPath(long.Parse(good.Shop.iconId, CultureInfo.InvariantCulture)), sprite =>
        {
            if (good != selected || sprite == null || !preview.Object.Exists()) return;
            preview.Sprite = sprite;
            preview.Object.Active = true;
        }, BundleCacheLevel.MAX, force: true);
}

public class ShopBuyBackGroundItemButton : Component
{
    [Scene] Button itemButton;
    [Scene] SceneObject soldOutObject, selectFrame;
    [Scene] UIVAMPlayer newMark;

    Good good;

    public event Action<Good> Clicked;

    protected override void Created() => itemButton.Clicked += () => Clicked?.Invoke(good);

    public void Setup(Good good, bool isSelected)
    {
        this.good = good;
        itemButton.Face.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(good.Thing.Picture);
        (soldOutObject.Active, selectFrame.Active, newMark.Object.Active) = (good.IsSoldOut, isSelected, good.IsNew);
        if (good.IsNew) newMark.Load(null);
    }
}
