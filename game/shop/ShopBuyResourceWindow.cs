namespace Tarnesk;

/// <summary>Resources, each in up to three sizes. Set up like <see cref="ShopBuyItemWindow"/>.</summary>
public class ShopBuyResourceWindow : ShopBuyWindow
{
    [Scene] ShopBuyResourceField resourcePrefab;

    PagedCells<ShopBuyResourceField> fields;
    List<Good[]> resources = [];

    public override int Category => Models.Shop.Constants.TypeCategoryResource;

    protected override void Fill(bool keepsPage)
    {
        resources = [.. goods.GroupBy(good => good.Shop.iconId).SelectMany(same => same.Chunk(ShopBuyResourceField.Sizes))];
        if (fields == null && goods.Count > 0)
        {
            fields = new(pageManager, resourcePrefab, (field, index) => field.Setup(resources[index]));
            foreach (var field in fields.Cells) field.Chosen += good => Ask(new(good, 1));
        }
        fields?.Show(resources.Count, keepsPage);
    }

    public override void Refresh() => fields?.Refresh();
}

public class ShopBuyResourceField : Component
{
    public const int Sizes = 3;

    [Scene] ItemIconCommon itemIcon;
    [Scene] Text itemName, haveText;
    [Scene] ShopBuyResourceData[] datas;

    public event Action<Good> Chosen;

    protected override void Created()
    {
        foreach (var data in datas) data.Clicked += good => Chosen?.Invoke(good);
    }

    public void Setup(Good[] sizes)
    {
        itemIcon.Show(sizes[0].Thing);
        itemName.Value = sizes[0].Thing.Name;
        haveText.Value = Currency.ByGoodsType.Values.FirstOrDefault(currency => $"{currency.ItemId}" == sizes[0].Shop.iconId) is { } store ? $"所持 {store.Have}" : "";
        for (int i = 0; i < datas.Length; i++) datas[i].Setup(sizes.ElementAtOrDefault(i));
    }
}

/// <summary>So many for that price.</summary>
public class ShopBuyResourceData : Component
{
    [Scene] Text resourceCountText, needMagicText;
    [Scene] Image moneyImage;
    [Scene] Button changeButton;

    Good good;

    public event Action<Good> Clicked;

    protected override void Created() => changeButton.Clicked += () => Clicked?.Invoke(good);

    public void Setup(Good? good)
    {
        this.good = good;
        Object.Active = good != null;
        if (good == null) return;
        resourceCountText.Value = good.Bundle + StrHelper.ConvertStr("300686");
        moneyImage.Sprite = good.Currency?.Icon;
        changeButton.UsableIf(needMagicText.ShowCost(good.Price, good.Currency?.Have ?? 0) && good.IsForSale, good.IsSoldOut ? "置き場がいっぱいです" : $"{good.Currency?.Name}が足りません");
        changeButton.Object.GetBelow<Text>().Value = good.IsSoldOut ? "満杯" : "買う";
    }
}
