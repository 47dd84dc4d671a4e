using Tarnesk.ConfigModel;
using Tarnesk.Config;

namespace Tarnesk;

/// <summary>
/// Explains one thing that the player can receive. Icons open it by themselves once they know what they show:
/// <c>ItemInforTipView.Bind(icon, itemId)</c>
/// </summary>
public class ItemInforTipView : ViewBase
{
    const int FirstItemId = 10;

    public class Context : ViewContext
    {
        public int ItemId;
        public string ItemStrId = "";
        public int CardId, EquipId;
        public Action CloseEvent;
    }

    [Scene] Button _clickArea;
    [Scene] Image _itemIcon;
    [Scene] Text _itemName, _itemCategory, _itemDescription;
    [Scene] List<Sprite> CoinSprites;
    /// <summary>In place of an item's own, for what nobody has seen yet.</summary>
    [Scene] Sprite _rareSp, _normalSp;

    /// <summary>
    /// A tap on the icon tells about an item, a hero or a piece of equipment; about nothing when all are 0. Currencies are items 1 to 8.
    /// An item's picture may be that of any "rare" or "normal" recipe.
    /// </summary>
    public static void Bind(SceneObject icon, int itemId = 0, int cardId = 0, int equipId = 0, string picture = null)
    {
        if (icon.Get<ToolTipWinHandler>() == null) icon.Add<ToolTipWinHandler>();
        var model = icon.Get<SimpleModel>() ?? icon.Add<SimpleModel>();
        (model.IntData, model.CardIdData, model.EquipIdData, model.StringData) = (itemId, cardId, equipId, picture);
    }

    /// <summary>For what the icon is bound to. Ids that nobody knows open nothing.</summary>
    public static void Open(SceneObject icon)
    {
        if (icon.Get<SimpleModel>() is not { } model || (model.IntData, model.CardIdData, model.EquipIdData) == (0, 0, 0)) return;
        var context = new Context { ItemId = model.IntData, ItemStrId = model.StringData, CardId = model.CardIdData, EquipId = model.EquipIdData };
        if (Describe(context) == null) Log.Warning($"道具ID有误 道具详情面板无法显示 id = {Math.Max(model.IntData, Math.Max(model.CardIdData, model.EquipIdData))}");
        else ViewService.Instance.AddModalView(context);
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        _clickArea.Clicked += RemoveSelf;
        if (Describe(context) is not { } thing)
        {
            ViewService.Instance.RemoveEmpty(this);
            yield break;
        }
        (_itemName.Value, _itemCategory.Value, _itemDescription.Value) = (thing.Name, thing.Category, thing.Text);
        _itemIcon.Sprite = context switch
        {
            { EquipId: 0, CardId: 0, ItemId: >= FirstItemId, ItemStrId: "rare" } => _rareSp,
            { EquipId: 0, CardId: 0, ItemId: >= FirstItemId, ItemStrId: "normal" } => _normalSp,
            _ when thing.Picture == null => CoinSprites.ElementAtOrDefault(context.ItemId - 1),
            _ => AssetBundleService.Instance.LoadAsset<Sprite>(thing.Picture),
        };
    }

    // Currencies have no picture of their own path.
    static (string Name, string Category, string Text, string Picture)? Describe(Context context)
    {
        if (context.EquipId > 0)
            return EquipmentConfigHelper.Instance.Get(context.EquipId) is { } equipment
                ? (equipment.EquipmentName, "", equipment.Description, ImageHelper.GetEquipmentIconPath(equipment.IconId)) : null;
        if (context.CardId > 0)
            return CardConfigHelper.Instance.Get(context.CardId) is { Description.Length: > 0 } card
                ? (card.CardName, card.JobName, card.Description, ImageHelper.GetCardIconSPath(card.CardId, card.Rarity, 0, card.JobRank)) : null;
        if (context.ItemId < FirstItemId)
            return CoinModel.CoinDatas.GetValueOrDefault(context.ItemId) is { } coin ? (coin.ItemName, coin.ItemCategory, coin.ItemDescription, null) : null;
        return ItemConfigHelper.Instance.Get(context.ItemId) is { } item ? (item.ItemName, ItemSubCategory.TextOf(item.SubCategory), item.Description, ImageHelper.GetItemIconPath(item.IconId)) : null;
    }
}
