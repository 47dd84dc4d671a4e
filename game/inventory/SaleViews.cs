using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What all sales have in common: once, with a sound and a word, and then the list is told.</summary>
static class Sales
{
    public const string Sold = "_10690001";

    public static IEnumerator Sell(RpcCommand sale, Action then)
    {
        return Do(sale, _ =>
        {
            SoundService.Instance.PlaySe(Sold);
            TipsHelper.Instance.OpenTip(TipsWord.SaleIsOk);
            then();
        }, overtaken: () => { Overtaken(); then(); }, lost: () =>
        {
            // The list tells what is still there.
            TipsHelper.Instance.OpenTip(ShopBuyWindow.LostWords);
            then();
        });
    }
}

/// <summary>Sells one material of which there are several.</summary>
public class SaleMaterialsView : HowManyView
{
    public class Context : ViewContext
    {
        public InventoryItem item;
        /// <summary>With the ids of what was sold.</summary>
        public Action<int[]> callback;
    }

    bool isSelling;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var box = context.item?.itembox;
        Setup("売る", "売る", box, () =>
        {
            if (isSelling) return;
            isSelling = true;
            int[] ids = [(int)box.itemId];
            Run(Sales.Sell(Commands.ItemBox.Sale(ids, Count), () => Close(() => context.callback?.Invoke(ids))));
        }, count => $"{Currency.OfSale(box.priceType).Name} {box.price} × {count} ＝ {box.price * count}");
        yield break;
    }
}

/// <summary>Sells the last one.</summary>
public class SaleMaterialView : ConfirmView
{
    public class Context : ViewContext
    {
        public InventoryItem item;
        public Action<int[]> callback;
    }

    bool isSelling;

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (context.item?.itembox is not { } box) { Setup("売る", "", RemoveSelf); return; }
        int[] ids = [(int)box.itemId];
        Setup("売る", $"「{box.itemName}」を\n{Currency.OfSale(box.priceType).Name}{box.price}で売りますか？", () =>
        {
            if (isSelling) return;
            isSelling = true;
            Run(Sales.Sell(Commands.ItemBox.Sale(ids, 1), () => Close(() => context.callback?.Invoke(ids))));
        }, RemoveSelf, AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(ImageHelper.IdOf(box.iconId))));
    }
}

/// <summary>Sells all equipment that was chosen, and warns when some of it is precious.</summary>
public class SaleEquipmentsView : ViewBase
{
    const int Precious = 2;

    public class Context : ViewContext
    {
        public List<InventoryItem> itemList;
        /// <summary>With the sequence ids of what was sold.</summary>
        public Action<long[]> callback;
    }

    [Scene] Text price, allCount, alert;
    /// <summary>Of the levels from 0 on; the last one also counts what is higher.</summary>
    [Scene] Text[] typeCount;
    [Scene] Button saleButton, closeButton;

    bool isSelling;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        List<Equipments> pieces = [.. (context.itemList ?? []).Select(item => item.equipment).Where(piece => piece != null)];
        closeButton.Clicked += RemoveSelf;
        for (int level = 0; level < typeCount.Length; level++)
            typeCount[level].Value = $"{pieces.Count(piece => Math.Min(piece.equipmentLevel, typeCount.Length - 1) == level)}";
        allCount.Value = $"{pieces.Count}";
        alert.Object.Active = pieces.Exists(piece => piece.equipmentLevel >= Precious);
        price.Value = $"{pieces.Sum(piece => piece.price)}";
        saleButton.Usable = pieces.Count > 0;
        saleButton.Clicked += () =>
        {
            if (isSelling) return;
            isSelling = true;
            long[] ids = [.. pieces.Select(piece => piece.equipmentSeqId)];
            Run(Sales.Sell(Commands.EquipmentBox.Sale(ids), () => Close(() => context.callback?.Invoke(ids))));
        };
        yield break;
    }
}
